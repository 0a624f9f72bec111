#include "TreeEvents.h"

#include "Platform/System/FileNames.h"

#include <QtDebug>
#include <cerrno>
#include <cstring>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/inotify.h>
#include <unistd.h>

namespace
{
constexpr int Latency = 1000; // milliseconds
constexpr quint32 Wanted = IN_CREATE | IN_CLOSE_WRITE | IN_MOVED_FROM | IN_MOVED_TO | IN_DELETE | IN_ATTRIB |
                           IN_DELETE_SELF | IN_MOVE_SELF | IN_ONLYDIR | IN_DONT_FOLLOW | IN_EXCL_UNLINK;
} // namespace

TreeEvents::TreeEvents(std::function<bool(const QString &name)> isWanted, std::function<void(const Changes &)> report)
    : m_isWanted(std::move(isWanted)), m_report(std::move(report)), m_events(::inotify_init1(IN_NONBLOCK | IN_CLOEXEC)),
      m_end(::eventfd(0, EFD_CLOEXEC))
{
    if (m_events < 0 || m_end < 0)
        qWarning("Folder events: %s", std::strerror(errno));
    else
        m_thread = std::thread([this] { run(); });
}

void TreeEvents::stop()
{
    if (!m_thread.joinable())
        return;
    const quint64 one = 1;
    (void)!::write(m_end, &one, sizeof one);
    m_thread.join();
}

TreeEvents::~TreeEvents()
{
    stop();
    for (const int file : {m_events, m_end}) {
        if (file >= 0)
            ::close(file);
    }
}

bool TreeEvents::watch(const QStringList &folders)
{
    for (const QString &folder : folders) {
        const QByteArray path = FileNames::toBytes(folder);
        // A drive that hangs does so here, where nobody waits for the lock.
        (void)!::access(path.constData(), R_OK);
        // It is held meanwhile: an event must not come before its folder is known.
        const QMutexLocker locker(&m_lock);
        const int watch = m_events < 0 ? -1 : ::inotify_add_watch(m_events, path.constData(), Wanted);
        if (watch >= 0)
            m_folders[watch] = folder;
        else if (m_events < 0 || errno == ENOSPC || errno == ENOMEM)
            return false;
    }
    return true;
}

TreeEvents::Changes TreeEvents::takeNews()
{
    Changes changes;
    if (m_events >= 0)
        read(changes);
    return changes;
}

void TreeEvents::run()
{
    pollfd files[] = {{m_end, POLLIN, 0}, {m_events, POLLIN, 0}};
    while (::poll(files, 2, -1) >= 0 || errno == EINTR) {
        // What belongs together, as the two halves of a move, comes together.
        if (files[0].revents || ::poll(files, 1, Latency) > 0)
            return;
        Changes changes;
        read(changes);
        if (!changes.isEmpty())
            m_report(changes);
    }
}

void TreeEvents::read(Changes &changes)
{
    alignas(inotify_event) char buffer[65536];
    ssize_t size;
    const QMutexLocker locker(&m_lock);
    while ((size = ::read(m_events, buffer, sizeof buffer)) > 0) {
        for (const char *next = buffer; next < buffer + size;) {
            const auto *event = reinterpret_cast<const inotify_event *>(next);
            next += sizeof(inotify_event) + event->len;
            changes.isUnknown |= bool(event->mask & IN_Q_OVERFLOW);
            const QString folder = m_folders.value(event->wd);
            if (event->mask & IN_IGNORED)
                m_folders.remove(event->wd);
            if (folder.isEmpty() || (event->mask & (IN_IGNORED | IN_UNMOUNT)))
                continue;
            const QString name = event->len > 0 ? FileNames::fromBytes(event->name) : QString();
            if (event->mask & (IN_DELETE_SELF | IN_MOVE_SELF)) {
                changes.trees << folder;
            } else if (name.isEmpty() || name.startsWith(u'.')) {
                continue;
            } else if (!(event->mask & IN_ISDIR)) {
                if (m_isWanted(name))
                    changes.folders << folder;
            } else if (!(event->mask & IN_ATTRIB)) {
                changes.trees << FileNames::join(folder, name);
                if (event->mask & IN_MOVED_FROM)
                    forgetBelow(FileNames::join(folder, name));
            }
        }
    }
}

// Their watches would go on under the old names.
void TreeEvents::forgetBelow(const QString &folder)
{
    m_folders.removeIf([&](const auto &watched) {
        const bool isBelow = FileNames::isInside(watched.value(), folder);
        if (isBelow)
            ::inotify_rm_watch(m_events, watched.key());
        return isBelow;
    });
}
