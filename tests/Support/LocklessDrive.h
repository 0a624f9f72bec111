#pragma once

#include <QFile>
#include <cerrno>
#include <cstdarg>
#include <fcntl.h>
#include <sqlite3.h>

// Plays a network drive that gives no locks on what is in a folder.
class LocklessDrive
{
public:
    explicit LocklessDrive(const QString &folder, bool givesLocks = false)
    {
        s_folder = folder;
        giveLocks(givesLocks);
    }
    ~LocklessDrive() { giveLocks(true); }

    static void giveLocks(bool given)
    {
        sqlite3_vfs *files = sqlite3_vfs_find(nullptr);
        files->xSetSystemCall(files, "fcntl", given ? nullptr : reinterpret_cast<sqlite3_syscall_ptr>(control));
    }

private:
    static int control(int file, int command, ...)
    {
        va_list rest;
        va_start(rest, command);
        void *argument = va_arg(rest, void *);
        va_end(rest);
        const QString path = QFile::symLinkTarget(QStringLiteral("/proc/self/fd/%1").arg(file));
        if (command != F_SETLK || !path.startsWith(s_folder))
            return ::fcntl(file, command, argument);
        errno = ENOLCK;
        return -1;
    }

    static inline QString s_folder;
};
