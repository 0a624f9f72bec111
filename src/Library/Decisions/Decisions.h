#pragma once

#include "Library/Decisions/DecisionStorage.h"
#include "Photos/FlagMark.h"
#include "Photos/PhotoList.h"
#include "Platform/System/Threads.h"

#include <QMap>
#include <QSet>

class Library;

// The user's stars and flags. A decision shows at once and is stored soon after; when that fails, it is taken back and
// said.
class Decisions : public QObject
{
    Q_OBJECT
public:
    using Change = std::function<void(Photo &)>;

    explicit Decisions(Library *library);

    // What a command changes: all selected photos while the grid shows them, else the one that was meant. From a
    // photo's own menu, that photo alone unless it is one of the selected.
    Q_INVOKABLE QStringList targets(const QString &clickedID = {}) const;
    // For these photos; with advance, the next one on show is selected after a single one.
    Q_INVOKABLE void setRating(int stars, bool advance);
    Q_INVOKABLE void setFlag(FlagMark::Mark flag, bool advance);
    // The same with another label, for any change that is a decision of the user's on the selected photos.
    void decide(const QString &label, const Change &change, bool advance);
    // For a photo anywhere, whatever is selected.
    Q_INVOKABLE void setFlagOf(const QString &photoID, FlagMark::Mark flag);
    // Takes the flag away when it is the user's own already; one that was only suggested becomes the user's.
    Q_INVOKABLE void toggleFlag(const QString &photoID, FlagMark::Mark flag);
    Q_INVOKABLE void clearFlags();

    // Changes decisions as one step that can be undone. The answer is its number in the undo history, 0 when there was
    // nothing to change, and nothing when it was refused, which the user was told. With more than 200 photos the change
    // runs on a worker, perhaps twice, and shows a moment later.
    std::optional<quint64> undoable(const QString &label, const QStringList &photoIDs, const Change &change);

    // Changes decisions that the program found by itself, without an undo step. The work runs on a worker, perhaps
    // twice, and answers the positions that it changed; done() gets their number once they show. When the photos go
    // before that, nothing happens: the program will find the same again.
    // Photos whose decisions couldn't be read stay as they are: nothing may be put in the place of what is stored.
    using Work = std::function<QList<int>(PhotoList &)>;
    void changeMany(Work work, FolderSources::Missing missing, std::function<void(int)> done = {});
    // The same change for photos by their ids, as work.
    static Work each(const QStringList &photoIDs, const Change &change);

    // So many decisions more that the taste hasn't learned from.
    void countForTaste(int decisions = 1);

    // Hands what the user asked for and is still being worked out to the databases' writer, before the photos go.
    void finish();

    DecisionStorage *storage() const { return m_storage; }

Q_SIGNALS:
    // The user decided something by hand; so often since the taste was last learned.
    void decided(int newDecisions);

private:
    using Changes = QMap<int, QList<DecisionChange>>; // by source
    // What an undo step brings back; filled when the change is worked out.
    using Step = std::shared_ptr<QList<DecisionChange>>;
    // A change of many photos that is being worked out.
    struct Bulk {
        Work work;
        FolderSources::Missing missing = FolderSources::Missing::Create;
        quint64 step = 0;
        Changes changes;
        bool isWanted = false; // by the user, who must not find it undone
        Step undo = {};        // gets what follows, on the main thread
        QList<DecisionChange> undoable = {};

        void run(PhotoList &photos);
    };

    std::optional<quint64> undoableMany(const QString &label, const Work &work);
    Changes patch(const QStringList &photoIDs, const Change &change);
    void start(const std::shared_ptr<Bulk> &bulk, std::function<void(int)> done);
    void save(const Changes &changes, FolderSources::Missing missing, quint64 step = 0);
    quint64 remember(const QString &label, const Step &step);
    void restore(const Step &step, bool before);
    void takeBack(const QList<DecisionChange> &photos, const QList<quint64> &steps, const QString &reason);
    void recount(const QString &folder);

    Library *m_library;
    DecisionStorage *m_storage;
    QList<std::shared_ptr<Bulk>> m_running;
    QSet<QString> m_ratedFolders;
    DelayedCall m_recount;
};
