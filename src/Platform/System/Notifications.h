#pragma once

#include <QObject>
#include <QVariantMap>

// News for any part of the program, by name. They arrive on the main thread in the order they were posted.
class Notifications : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;

    // Safe from every thread.
    void post(const QString &name, const QVariantMap &details = {});

Q_SIGNALS:
    void posted(const QString &name, const QVariantMap &details);
};
