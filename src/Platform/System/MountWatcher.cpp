#include "MountWatcher.h"

#include "Platform/System/HangingDrives.h"

#include <QSocketNotifier>
#include <fcntl.h>
#include <unistd.h>

MountWatcher::MountWatcher(QObject *parent)
    : QObject(parent), m_table(::open("/proc/self/mountinfo", O_RDONLY | O_CLOEXEC))
{
    connect(HangingDrives::instance(), &HangingDrives::changed, this, &MountWatcher::changed);
    if (m_table < 0)
        return;
    // The kernel marks the table as exceptional after each change, until somebody has asked.
    m_notifier = new QSocketNotifier(m_table, QSocketNotifier::Exception, this);
    connect(m_notifier, &QSocketNotifier::activated, this, &MountWatcher::changed);
}

MountWatcher::~MountWatcher()
{
    delete m_notifier;
    if (m_table >= 0)
        ::close(m_table);
}
