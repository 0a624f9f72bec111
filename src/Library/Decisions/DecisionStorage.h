#pragma once

#include "Library/Reading/FolderSources.h"
#include "Photos/DecisionSnapshot.h"
#include "Photos/RenamedPhotos.h"

#include <atomic>

// What a write found in the database.
struct ReplacedDecision {
    std::optional<StoredDecision> decision;
    int turns = 0;                     // that the photo didn't show
    std::atomic<bool> isKnown = false; // from then on, the writer leaves it alone
};

struct DecisionChange {
    QString id;
    QString path;
    StoredDecision before;
    StoredDecision after;
    std::shared_ptr<ReplacedDecision> replaced = {}; // of a photo that wasn't read yet
    bool isImported = false;                         // from the photo's file: it never replaces a decision
    // Of a change that this one takes back, perhaps before it was known what the photo had.
    std::shared_ptr<const ReplacedDecision> returned = {};

    // What undo brings back: what the photo showed, or what the database turned out to hold.
    StoredDecision former() const;
    // What the database holds of the photo then; known once this is stored.
    StoredDecision held() const;
};

// Writes decisions into the databases of their folders, in order, and knows what those hold when a write failed.
class DecisionStorage : public QObject
{
    Q_OBJECT
public:
    explicit DecisionStorage(FolderSources *sources, QObject *parent = nullptr);

    // The photos lie in this source. A step says which undo step they belong to as a whole, 0 for none.
    void save(int source, const QList<DecisionChange> &changes, FolderSources::Missing missing, quint64 step = 0);

    // Gives photos that were just read the decisions that wait because their database is locked. For any thread; null
    // when there are none.
    std::function<void(QList<Photo> &)> waiting() const;

    // Other programs gave the open photos these names.
    void followNames(const RenamedPhotos &renamed);

Q_SIGNALS:
    // The folder's database was written, or couldn't be.
    void written(const QString &folder);
    // Decisions couldn't be stored: `after` is what the database holds of each photo.
    void lost(const QList<DecisionChange> &photos, const QList<quint64> &steps, const QString &reason);
    // Undo has brought back other decisions than those on show: `after` is what the database holds.
    void found(const QList<DecisionChange> &photos);
    // These photos, by their ids, had turns that they didn't show: their last one was by so much more than it seemed.
    void turnedMore(const QHash<QString, int> &turns);

private:
    struct Write {
        QList<DecisionChange> changes;
        quint64 step = 0;
        std::optional<Result<void>> result; // nothing while it is on its way
    };
    void answered(const QString &folder, const Result<void> &result);
    void takeBack(const QList<Write> &writes);
    void tellFound(const QString &folder, const QList<DecisionChange> &changes);

    FolderSources *m_sources;
    // By folder, in order, from the first one that isn't known to be stored.
    QHash<QString, QList<Write>> m_writes;
};
