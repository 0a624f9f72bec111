#pragma once

#include "Platform/System/FileNames.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/MountTable.h"

#include <QDir>
#include <QMutex>
#include <QTemporaryDir>
#include <gtest/gtest.h>

// Drives that a test can plug in and out. Like real ones, each leaves an empty folder where it was.
class Drives
{
public:
    explicit Drives(const QStringList &names) : m_names(names)
    {
        for (const QString &name : names) {
            QDir().mkpath(path(name));
            m_connected << name;
        }
    }
    // Where it is mounted, or was last.
    QString path(const QString &drive) const
    {
        return FileNames::resolved(m_home.path()) + u'/' + m_places.value(drive, drive);
    }
    QString home() const { return m_home.path(); }
    const QStringList &names() const { return m_names; }
    bool isConnected(const QString &drive) const { return m_connected.contains(drive); }

    void disconnect(const QString &drive)
    {
        const QMutexLocker locker(&m_lock);
        ASSERT_TRUE(QDir().rename(path(drive), aside(drive)) && QDir().mkdir(path(drive)));
        m_connected.removeAll(drive);
    }
    void connect(const QString &drive)
    {
        const QMutexLocker locker(&m_lock);
        ASSERT_TRUE(QDir().rmdir(path(drive)) && QDir().rename(aside(drive), path(drive)));
        m_connected << drive;
    }
    // From now on it is mounted in another folder, maybe on another drive.
    void moveTo(const QString &drive, const QString &place)
    {
        const bool wasConnected = isConnected(drive);
        if (wasConnected)
            disconnect(drive);
        m_places[drive] = place;
        QDir().mkpath(path(drive));
        if (wasConnected)
            connect(drive);
    }
    MountTable mounts() const
    {
        const QMutexLocker locker(&m_lock);
        QList<Volume> volumes;
        for (const QString &drive : m_connected) {
            if (!HangingDrives::instance()->contains(path(drive)))
                volumes.append({QStringLiteral("key-") + drive, drive, path(drive)});
        }
        return MountTable(volumes);
    }

private:
    QString aside(const QString &drive) const
    {
        return FileNames::resolved(m_home.path()) + QStringLiteral("/.") + drive;
    }

    const QStringList m_names;
    QHash<QString, QString> m_places;
    QTemporaryDir m_home;
    mutable QMutex m_lock;
    QStringList m_connected;
};
