#pragma once

#include "Files/Databases/FolderWriter.h"
#include "Files/OwnWrites.h"
#include "Platform/System/MountTable.h"
#include "Platform/System/Threads.h"

#include <QHash>
#include <QList>
#include <QMutex>
#include <QObject>
#include <QSet>
#include <map>

class KeptWork;
class Unsaved;

// Every write to a folder database goes through here: one thread for each drive, in the order of the calls, one
// transaction each. Keep transactions to a few milliseconds, so that a decision never waits behind a long one. Safe
// from every thread; made and destroyed on the main thread.
class DatabaseWriter : public QObject, public FolderWriter
{
    Q_OBJECT
public:
    using Answer = std::function<void(const Result<void> &)>;

    // For looking at a folder as the user would see it, without a trace: nothing is written, and all of it succeeds.
    enum class Effect { Stored, None };

    explicit DatabaseWriter(Effect effect = Effect::Stored, QObject *parent = nullptr)
        : QObject(parent), m_effect(effect)
    {
    }
    // Waits until everything is written.
    ~DatabaseWriter() override;

    // The folder's database is made when missing. While another program keeps the lock, what is to be written waits, in
    // its order, and is tried again until it is stored: work must bear being run more than once. The answer arrives on
    // the main thread, in order.
    void write(const QString &folder, Work work, Answer answer = {});
    // The same for workers that need to know before they go on: after a while they hear that it is locked.
    Result<void> writeAndWait(const QString &folder, const Work &work) override;
    // How long a lock is waited for: twenty seconds unless told otherwise. To be said while nothing is written.
    void setPatience(std::chrono::milliseconds patience) { m_patience = m_usualPatience = patience; }
    // Somebody needs to know soon what can be stored: locks aren't waited for until this is taken back.
    void setHurried(bool isHurried) { m_patience = isHurried ? std::chrono::milliseconds() : m_usualPatience; }
    // Whether some write is still under way: neither done nor waiting for a lock.
    bool isWriting() const;
    // Folders for which something waits for a lock.
    QStringList locked() const;
    bool isLocked(const QString &folder) override;
    void tellReplaced(const QString &folder, const QStringList &names) override { Q_EMIT replaced(folder, names); }

    // Mends the folder's database if it is damaged, with all that can still be read. Answers whether it was damaged and
    // is sound now. Writes see to that by themselves. For workers.
    bool repair(const QString &folder);

    // Lets go of the databases in this folder and below it, so that a drive can be taken out.
    void release(const QString &folder);
    // Knows what went through here; may be asked after the writer's end as well.
    std::shared_ptr<const OwnWrites> ownWrites() const { return m_own; }
    // Until all that was asked so far is written or waits for a lock, for these folders or for all.
    void wait(const QStringList &folders);
    void wait();

Q_SIGNALS:
    // A damaged database was replaced; the old file is kept.
    void repaired(const QString &folder, const QString &kept);
    // Another program keeps the lock on the folder's database: what is written there waits from now on.
    void lockedOut(const QString &folder);
    // These names belong to other photos now, which have nothing of what was known of the former ones.
    void replaced(const QString &folder, const QStringList &names);

private:
    struct Connection {
        QString folder;
        std::shared_ptr<SQLiteDB> db;
        quint64 device = 0; // and inode: which file it is
        quint64 inode = 0;
        std::shared_ptr<KeptWork> kept;
        OwnWrites::Seen seen = {};

        bool isStill() const;
    };
    struct Write {
        Work work;
        Answer answer;
        std::shared_ptr<const Unsaved> unsaved;
    };
    using Patience = std::atomic<std::chrono::milliseconds>;
    // What one drive gets. When it hangs, the others don't wait with it.
    struct Lane {
        Lane(OwnWrites &writes, const Patience &longest) : own(writes), patience(longest) {}

        OwnWrites &own;
        const Patience &patience;
        QList<Connection> connections;        // the queue's own, least recently used first
        QSet<QString> locked;                 // folders whose database somebody else holds, and doesn't let go
        QHash<QString, QList<Write>> waiting; // by folder
        SQLiteDB::Fault fault = {};           // of the last attempt
        std::atomic<int> underway = 0;        // writes, with the one that is being stored
        SerialQueue queue{QStringLiteral("databases")};

        Result<Connection *> connection(const QString &folder);
        Result<void> attempt(const QString &folder, const Work &work);
        Result<void> attemptOnce(const QString &folder, const Work &work);
        void release(const QString &folder);
        void follow(Connection &open);
        void finish(Connection &open);
    };
    Lane &laneOf(const QString &folder);
    QList<Lane *> lanes() const;
    Result<void> store(Lane &lane, const QString &folder, const Work &work);
    Result<void> storeWaiting(Lane &lane, const QString &folder);
    void setLocked(const QString &folder, bool isLocked);
    bool replaceDamaged(Lane &lane, const QString &folder);
    void releaseSoon();

    const Effect m_effect;
    std::chrono::milliseconds m_usualPatience = std::chrono::seconds(20);
    Patience m_patience = m_usualPatience;
    const std::shared_ptr<OwnWrites> m_own = std::make_shared<OwnWrites>();
    const std::shared_ptr<DelayedCall> m_idle = std::make_shared<DelayedCall>();
    mutable QMutex m_lock;           // for the tables below
    std::map<QString, Lane> m_lanes; // by the folder in which their drive begins
    QHash<QString, Lane *> m_laneOf; // by folder
    QSet<QString> m_locked;          // folders
    MountTable m_mounts;
    std::chrono::steady_clock::time_point m_mountsSeen;
};
