#pragma once

#include <QObject>
#include <QVariantMap>

// The desktop's own file chooser, asked once for one folder or one new file. Deletes itself after its answer.
class FilePortal : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;

    // A name makes it ask for a file to write; whoever chooses one that exists has agreed to replace it.
    void open(const QString &title, const QString &button, const QString &name = {});

Q_SIGNALS:
    // An empty path when cancelled.
    void chosen(const QString &path);
    // This desktop has none, or no longer.
    void unavailable();

private:
    void giveUp();
    Q_SLOT void responded(uint response, const QVariantMap &results);
};
