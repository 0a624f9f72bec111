#pragma once

#include "Platform/System/MountWatcher.h"
#include "Platform/System/Threads.h"

#include <QObject>
#include <QSet>

class QSocketNotifier;

// Says which entries directly inside one folder were made, written, renamed or removed, at most every half second.
// Changes made by other computers on a network share aren't seen.
class FolderEvents : public QObject
{
    Q_OBJECT
public:
    explicit FolderEvents(const QString &folder, QObject *parent = nullptr);
    ~FolderEvents() override;

Q_SIGNALS:
    // No names: too much has happened to tell, or something happened to the folder itself.
    void changed(const QSet<QString> &names);

private:
    void watch();
    void watches(int found);
    void read();
    void report();

    const QString m_folder;
    const int m_events;
    MountWatcher m_mounts; // for drives that come and go
    QSocketNotifier *m_notifier = nullptr;
    int m_watch = -1; // of the folder that has the name now
    bool m_isNew = true;
    DelayedCall m_again;
    QSet<QString> m_names;
    bool m_unknown = false;
    DelayedCall m_report;
};
