/*
 * Watches one folder with inotify and reports changes in batches. A worker thread looks the folder
 * up and sets the watch, and its answer comes back to the main thread in watches. Events are
 * gathered as names, or as a mark that the names don't suffice, until a delayed call emits both as
 * one signal. A lost or moved folder, or a change of mounts, starts a new lookup.
 */
#include "FolderEvents.h"

#include "Platform/System/FileNames.h"

#include <QPointer>
#include <QSocketNotifier>
#include <QtDebug>
#include <fcntl.h>
#include <sys/inotify.h>
#include <unistd.h>

namespace
{
constexpr std::chrono::milliseconds latency{500};
constexpr std::chrono::seconds pauseWhileGone{2};
constexpr quint32 wanted = IN_CREATE | IN_CLOSE_WRITE | IN_MOVED_FROM | IN_MOVED_TO | IN_DELETE | IN_ATTRIB |
                           IN_DELETE_SELF | IN_MOVE_SELF | IN_ONLYDIR;
} // namespace

FolderEvents::FolderEvents(const QString &folder, QObject *parent)
    : QObject(parent), m_folder(folder), m_events(::inotify_init1(IN_NONBLOCK | IN_CLOEXEC))
{
    if (m_events < 0) {
        qWarning("Folder events: %s", std::strerror(errno));
        return;
    }
    m_notifier = new QSocketNotifier(m_events, QSocketNotifier::Read, this);
    connect(m_notifier, &QSocketNotifier::activated, this, &FolderEvents::read);
    connect(&m_mounts, &MountWatcher::changed, this, &FolderEvents::watch);
    watch();
}

// Follows the name, not the folder: another one may be there now, or a drive that has come back.
void FolderEvents::watch()
{
    // Looking the folder up may wait for a sleeping drive. The worker has its own hold on the event queue.
    const auto look = [self = QPointer(this), events = ::fcntl(m_events, F_DUPFD_CLOEXEC, 0), folder = m_folder,
                       before = m_watch] {
        // For a folder that is already watched, inotify returns the same number again. A different
        // one means that the name now leads elsewhere, and the old watch has to go.
        const int found = ::inotify_add_watch(events, FileNames::toBytes(folder).constData(), wanted);
        if (before >= 0 && found != before)
            ::inotify_rm_watch(events, before);
        ::close(events);
        Threads::onMain([self, found] {
            if (self)
                self->watches(found);
        });
    };
    Threads::pool(Urgency::User)->start(look);
}

void FolderEvents::watches(int found)
{
    if (found < 0)
        m_again.after(pauseWhileGone, [this] { watch(); });
    const bool isFirst = std::exchange(m_isNew, false);
    // The first answer is no change, even if it is a failure. A folder that goes from watch 1 to
    // -1 and comes back as 2 is reported, since its content may differ.
    const bool isAnother = found >= 0 && found != m_watch && !isFirst;
    m_watch = found;
    if (!isAnother)
        return;
    m_unknown = true;
    report();
}

FolderEvents::~FolderEvents()
{
    delete m_notifier;
    if (m_events >= 0)
        ::close(m_events);
}

void FolderEvents::read()
{
    alignas(inotify_event) char buffer[16384];
    ssize_t size;
    while ((size = ::read(m_events, buffer, sizeof buffer)) > 0) {
        for (const char *next = buffer; next < buffer + size;) {
            const auto *event = reinterpret_cast<const inotify_event *>(next);
            next += sizeof(inotify_event) + event->len;
            if (event->mask & (IN_IGNORED | IN_MOVE_SELF))
                watch();
            // This only says that a watch has ended, as it also does after the worker removes an
            // old one.
            if (event->mask & IN_IGNORED)
                continue;
            // Events without a name concern the folder itself or a queue that overflowed. A mere
            // change of the folder's attributes is masked out, together with the flag IN_ISDIR.
            if (event->len > 0)
                m_names.insert(FileNames::fromBytes(event->name));
            else if (event->mask & ~IN_ATTRIB & ~quint32(IN_ISDIR))
                m_unknown = true;
        }
    }
    report();
}

void FolderEvents::report()
{
    // A waiting call isn't put off by new events, so a steady stream of them is still reported.
    if ((m_names.isEmpty() && !m_unknown) || m_report.isWaiting())
        return;
    m_report.after(latency, [this] {
        const QSet<QString> names = std::exchange(m_names, {});
        Q_EMIT changed(std::exchange(m_unknown, false) ? QSet<QString>() : names);
    });
}
