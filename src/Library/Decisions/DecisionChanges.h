#pragma once

#include "Library/Decisions/DecisionStorage.h"
#include "Photos/PhotoList.h"
#include "Platform/System/Threads.h"

#include <QMap>
#include <QSet>

class Loading;
class PhotoStore;
class StatusNotes;
class UndoHistory;

// Changes the decisions on the open photos. A change shows at once and is stored soon after; when that fails, it is
// taken back and said.
class DecisionChanges : public QObject
{
    Q_OBJECT
public:
    using Change = std::function<void(Photo &)>;

    struct Parts {
        PhotoStore *photos;
        FolderSources *sources;
        UndoHistory *undoHistory;
        StatusNotes *status;
        Loading *loading;
    };
    explicit DecisionChanges(const Parts &parts, QObject *parent = nullptr);

    // Changes decisions as one step that can be undone. The answer is its number in the undo history, 0 when there was
    // nothing to change, and nothing when it was refused, which the user was told. With more than 200 photos the change
    // runs on a worker, perhaps twice, and shows a moment later.
    std::optional<quint64> undoable(const QString &label, const QStringList &photoIDs, const Change &change);

    // Changes any number of photos on a worker, perhaps twice. It answers the positions that it changed.
    using Work = std::function<QList<int>(PhotoList &)>;
    // As one step that can be undone.
    std::optional<quint64> undoableMany(const QString &label, const Work &work);
    // Changes decisions that the program found by itself, without an undo step; done() gets the number of photos once
    // they show. When the photos go before that, nothing happens: the program will find the same again.
    // Photos whose decisions couldn't be read stay as they are: nothing may be put in the place of what is stored.
    // What photo files say replaces nothing that another computer has decided meanwhile, and makes no database.
    enum class Found { Suggestions, InFiles };
    void changeMany(Work work, Found found, std::function<void(int)> done = {});

    using Changes = QMap<int, QList<DecisionChange>>; // by source
    // Changes photos for somebody who registers the undo step himself. He gets what comes of it right before it shows,
    // a moment later with more than 200 photos, and in any case before the photos go.
    using Ready = std::function<void(const Changes &)>;
    // What an undo step brings back; filled when the change is worked out.
    using Step = std::shared_ptr<QList<DecisionChange>>;
    void change(const QStringList &photoIDs, const Change &change, quint64 step, const Ready &ready,
                const Step &undone = {});

    // Hands what the user asked for and is still being worked out to the databases' writer, before the photos go.
    void finish();

    DecisionStorage *storage() const { return m_storage; }

Q_SIGNALS:
    // Undo or redo has changed this photo alone.
    void restored(const QString &photoID);
    // Decisions of this folder's photos were stored, a moment ago.
    void stored(const QString &folder);

private:
    // A change of many photos that is being worked out.
    struct Bulk {
        struct Order {
            Work work;
            FolderSources::Missing missing = FolderSources::Missing::Create;
            quint64 step = 0;
            bool isWanted = false; // by the user, who must not find it undone
            std::function<void(Bulk &)> done = {};
            Ready ready = {};
            bool isImported = false; // from the photos' files
            Step undone = {};        // that this takes back
        };
        const Order order;
        Changes changes = {};
        QList<DecisionChange> undoable = {}; // of those, for a step

        void run(PhotoList &photos);
    };

    bool canShowAtOnce(qsizetype photos) const;
    // The same change for photos by their ids, as work.
    static Work each(const QStringList &photoIDs, const Change &change);
    Changes patch(const QStringList &photoIDs, const Change &change);
    void start(const Bulk::Order &order);
    static void announce(const Bulk &bulk);
    void end(Bulk &bulk);
    void save(const Changes &changes, FolderSources::Missing missing, quint64 step = 0);
    quint64 remember(const QString &label, const Step &step);
    void restore(const Step &step, bool before);
    void takeBack(const QList<DecisionChange> &photos, const QList<quint64> &steps, const QString &reason);
    // Photos show what their databases hold: `after`.
    void showHeld(const QList<DecisionChange> &photos);
    void tellStored(const QString &folder);

    const Parts m_parts;
    DecisionStorage *m_storage;
    QList<std::shared_ptr<Bulk>> m_running;
    QSet<QString> m_storedFolders;
    DelayedCall m_pause;
};
