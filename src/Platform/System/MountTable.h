#pragma once

#include <QHash>
#include <QList>
#include <QSet>
#include <QString>

// A drive, a share or another file system that is connected now.
struct Volume {
    QString key; // the same at every start, wherever it is mounted
    QString name;
    QString mount; // the folder in which it begins

    bool operator==(const Volume &) const = default;
};

// Which folders lie on which drive, as the system knows it: reading it never waits for a drive.
class MountTable
{
public:
    static MountTable now();

    MountTable() = default;
    explicit MountTable(const QList<Volume> &volumes, const QSet<QString> &mountPoints = {});

    QList<Volume> volumes() const { return m_volumes; }
    // Null when it isn't connected.
    const Volume *withKey(const QString &key) const;
    // The drive that holds a standardized path. Null for what holds no files, such as /proc.
    const Volume *holding(const QString &path) const;
    // Whether a drive begins in this folder.
    bool hasDrive(const QString &folder) const { return m_byMount.contains(folder); }
    // The same for any file system.
    bool isMountPoint(const QString &folder) const { return m_mountPoints.contains(folder); }

    // The path below the folder in which the volume begins; empty for that folder.
    static QString relative(const QString &path, const QString &mount);
    static QString absolute(const QString &mount, const QString &relative);

private:
    QList<Volume> m_volumes;
    QSet<QString> m_mountPoints; // of all file systems
    QHash<QString, int> m_byMount;
};
