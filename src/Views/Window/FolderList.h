#pragma once

#include "Platform/System/Threads.h"

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

// The folders inside a folder, for choosing one. Reads them away from the main thread: until that is done there are
// none, and nothing is known of the folder itself.
class FolderList : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString path READ path WRITE setPath NOTIFY pathChanged)
    Q_PROPERTY(QStringList names READ names NOTIFY namesChanged)
    Q_PROPERTY(bool exists READ exists NOTIFY namesChanged)

public:
    explicit FolderList(QObject *parent = nullptr);

    QString path() const { return m_path; }
    void setPath(const QString &path);
    QStringList names() const { return m_names; }
    bool exists() const { return m_exists; }
    // A new path is read by itself; the first one, and one that may have changed, when this is called.
    Q_INVOKABLE void read();
    Q_INVOKABLE void enter(const QString &name);
    Q_INVOKABLE void leave();
    // Takes the folder, as soon as it is known to exist.
    Q_INVOKABLE void choose();

Q_SIGNALS:
    void pathChanged();
    void namesChanged();
    void chosen(const QString &path);

private:
    void show(bool exists, const QStringList &names);

    QString m_path;
    QStringList m_names;
    bool m_exists = false;
    bool m_isWanted = false;
    Task m_task;
};
