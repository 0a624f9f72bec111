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
        files->xSetSystemCall(files, "open", nullptr);
        s_keepsLastOnly = false;
    }
    // As Windows shares do: who reads and wants to write is in his own way.
    static void keepTheLastLock()
    {
        giveLocks(false);
        s_keepsLastOnly = true;
    }
    // As desktops do that show network drives in a folder.
    static void keepWhatIsThere()
    {
        sqlite3_vfs *files = sqlite3_vfs_find(nullptr);
        files->xSetSystemCall(files, "open", reinterpret_cast<sqlite3_syscall_ptr>(open));
    }

private:
    static int open(const char *path, int flags, int mode)
    {
        const bool isChange = (flags & O_ACCMODE) != O_RDONLY && QFile::exists(QFile::decodeName(path));
        if (!isChange || !QFile::decodeName(path).startsWith(s_folder))
            return ::open(path, flags, mode);
        errno = EOPNOTSUPP;
        return -1;
    }
    static int control(int file, int command, ...)
    {
        va_list rest;
        va_start(rest, command);
        void *argument = va_arg(rest, void *);
        va_end(rest);
        const QString path = QFile::symLinkTarget(QStringLiteral("/proc/self/fd/%1").arg(file));
        if (command != F_SETLK || !path.startsWith(s_folder))
            return ::fcntl(file, command, argument);
        const auto *lock = static_cast<const struct flock *>(argument);
        if (s_keepsLastOnly && (lock->l_type != F_WRLCK || lock->l_len <= 1))
            return ::fcntl(file, command, argument);
        errno = s_keepsLastOnly ? EAGAIN : ENOLCK;
        return -1;
    }

    static inline QString s_folder;
    static inline bool s_keepsLastOnly = false;
};
