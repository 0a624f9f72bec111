#pragma once

#include <QObject>
#include <QVariantMap>

// The desktop's own file chooser, asked once for one folder. Deletes itself after its answer.
class FolderPortal : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;

    void open(const QString &title, const QString &button);

Q_SIGNALS:
    // An empty path when cancelled.
    void chosen(const QString &path);
    // This desktop has none.
    void unavailable();

private:
    Q_SLOT void responded(uint response, const QVariantMap &results);
};
