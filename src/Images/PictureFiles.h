#pragma once

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QMap>
#include <QMutex>

// Photo files as they were when they were first read; nothing for those that were missing then. Safe from every thread,
// and however many they are, nobody waits for another one.
class PictureFiles
{
    using Seen = std::optional<FileStatus>;

public:
    bool contains(const QString &path) const
    {
        const QMutexLocker locker(&m_lock);
        return m_files.contains(path);
    }
    void insert(const QString &path, const Seen &status)
    {
        const QMutexLocker locker(&m_lock);
        m_files.insert(path, status);
    }
    void remove(const QString &path)
    {
        const QMutexLocker locker(&m_lock);
        m_files.remove(path);
    }
    // Whether it is the file that was read then. Waits for the disk.
    bool isStill(const QString &path) const
    {
        QMutexLocker locker(&m_lock);
        const Seen seen = m_files.value(path);
        locker.unlock();
        return seen && seen == Files::status(path);
    }
    // Those of the folder that aren't as they were. Waits for the disk.
    QStringList changed(const QString &folder) const
    {
        const QString start = FileNames::join(folder, {});
        QStringList changed;
        for (auto files = after(start, start); !files.isEmpty(); files = after(files.last().first, start)) {
            for (const auto &[path, seen] : std::as_const(files)) {
                // What can't be read now may be on a drive that is away: its pictures stay.
                const auto now = FileNames::folderOf(path) == folder ? Files::status(path) : std::nullopt;
                if (now && now != seen)
                    changed.append(path);
            }
        }
        return changed;
    }

private:
    // The next few paths with this start.
    QList<std::pair<QString, Seen>> after(const QString &path, const QString &start) const
    {
        constexpr qsizetype most = 200;
        QList<std::pair<QString, Seen>> files;
        const QMutexLocker locker(&m_lock);
        for (auto file = m_files.upperBound(path);
             file != m_files.cend() && files.size() < most && file.key().startsWith(start); ++file)
            files.append({file.key(), file.value()});
        return files;
    }

    mutable QMutex m_lock;
    QMap<QString, Seen> m_files;
};
