#pragma once

#include "Albums/AlbumBrief.h"
#include "Albums/Planning/AlbumPlanner.h"
#include "Platform/System/MountTable.h"
#include "Platform/System/Threads.h"

#include <QObject>

class AlbumStore;
class BookModels;

// Makes an album with its book of a brief, or plans the book of an album anew. Nothing is stored before the whole book
// is planned, so stopping leaves everything as it was. Belongs to the main thread, one run at a time.
class AutoFill : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool working READ isWorking NOTIFY workingChanged)
public:
    struct Services {
        AlbumStore *store = nullptr;
        BookModels *books = nullptr;
        QString catalog; // the directory of its databases
        std::function<MountTable()> mounts;
    };
    explicit AutoFill(const Services &services, QObject *parent = nullptr);
    ~AutoFill() override;

    // Without an album, a new one is made: also when no photo matches, so that the brief isn't lost.
    void run(std::optional<qint64> album, const QString &name, const AlbumBrief &brief);
    Q_INVOKABLE void cancel();
    bool isWorking() const { return m_run != nullptr; }
    AlbumStore *store() const { return m_services.store; }

Q_SIGNALS:
    void workingChanged();
    // The album is as it should be now; its book has notes where it falls short.
    void finished(qint64 album);
    // Nothing was changed.
    void failed(const QString &reason);

private:
    struct Run;
    void plan(const QList<AlbumPhoto> &photos, const QString &title);
    void store(const AlbumPlanner::Plan &plan);
    void replace(qint64 album, const AlbumPlanner::Plan &plan);
    void end();
    void fail(const QString &reason);

    const Services m_services;
    std::shared_ptr<Run> m_run;
    Task m_planning;
};
