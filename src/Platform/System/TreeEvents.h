#pragma once

#include <QHash>
#include <QMutex>
#include <QSet>
#include <QStringList>
#include <functional>
#include <thread>

// Says what happens in any of thousands of folders, about a second later and all that happened by then at once. Changes
// made by other computers on a network share aren't seen.
class TreeEvents
{
public:
    struct Changes {
        QSet<QString> folders;  // files directly in them were made, written, renamed or removed
        QSet<QString> trees;    // folders that came or went, with everything in them
        bool isUnknown = false; // too much has happened to tell

        bool isEmpty() const { return folders.isEmpty() && trees.isEmpty() && !isUnknown; }
        void add(const Changes &more)
        {
            folders += more.folders;
            trees += more.trees;
            isUnknown |= more.isUnknown;
        }
    };

    // Only files with wanted names count. The report comes on a thread of its own.
    TreeEvents(std::function<bool(const QString &name)> isWanted, std::function<void(const Changes &)> report);
    ~TreeEvents();

    // Ask for it before the folders are listed, and nothing gets lost in between. Safe from every thread; may wait for
    // a disk. False when the system watches no more folders for this user.
    bool watch(const QStringList &folders);
    // What has happened since the last report, which won't tell it again.
    Changes takeNews();
    // No report comes any more, though somebody may still be watching.
    void stop();

private:
    void run();
    void read(Changes &changes);
    void forgetBelow(const QString &folder);

    const std::function<bool(const QString &)> m_isWanted;
    const std::function<void(const Changes &)> m_report;
    int m_events = -1;
    int m_end = -1;
    QMutex m_lock;
    QHash<int, QString> m_folders; // by their watches
    std::thread m_thread;
};
