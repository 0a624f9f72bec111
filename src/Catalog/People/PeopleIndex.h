#pragma once

#include "Catalog/People/CatalogPerson.h"
#include "Catalog/PeopleNeighbour.h"
#include "Engine/Analysis/BackgroundGate.h"
#include "Platform/System/MountTable.h"
#include "Platform/System/Result.h"
#include "Platform/System/Threads.h"

#include <QObject>
#include <stop_token>

class Catalog;
class PeopleChanges;
class SQLiteDB;
class Vision;

// Who is on the photos of the catalog: gathers the faces of analysed photos, groups them into persons, and keeps what
// the user says about them. Belongs to the main thread and never waits; answers come on the main thread, in the order
// of the calls, and a failure always says that nothing was changed.
class PeopleIndex : public QObject, public PeopleNeighbour
{
    Q_OBJECT
    // Those to list, in their order: named ones, others, and the faces of nobody worth knowing last.
    Q_PROPERTY(QList<CatalogPerson> people READ people NOTIFY peopleChanged)
    Q_PROPERTY(QList<CatalogPerson> hiddenPeople READ hiddenPeople NOTIFY peopleChanged)
    // Photos, then faces being looked through now; total is -1 while none are, or only a few.
    Q_PROPERTY(int done READ done NOTIFY progressChanged)
    Q_PROPERTY(int total READ total NOTIFY progressChanged)
    // Photos are being looked through, also when there is nothing to recognise.
    Q_PROPERTY(bool running READ running NOTIFY progressChanged)
public:
    // What a correction is told when it's over: whether it was stored.
    using Stored = std::function<void(bool)>;
    using Suggestion = FaceSuggestion;

    // By default the system's mounts; a test has its own. The gate tells when there is more urgent work.
    PeopleIndex(Catalog *catalog, Vision &vision, const BackgroundGate &gate = {},
                std::function<MountTable()> mounts = {}, QObject *parent = nullptr);
    ~PeopleIndex() override;

    // Once the user has asked for people, new faces are looked for at once and whenever the catalog changes.
    void setEnabled(bool on);
    void run();

    const QList<CatalogPerson> &people() const { return m_lists.people; }
    const QList<CatalogPerson> &hiddenPeople() const { return m_lists.hidden; }
    // Listed or hidden; nothing for anyone else.
    std::optional<CatalogPerson> person(qint64 id) const;
    QString titleOf(qint64 person) const override;
    int done() const { return m_done; }
    int total() const { return m_total; }
    bool running() const { return m_isPassing; }

    // A blank name takes the name away.
    void rename(qint64 person, const QString &name, Stored stored = {});
    // The target keeps its own name when it has one.
    void merge(qint64 person, qint64 into, Stored stored = {});
    // All faces of the person are nobody's worth knowing.
    void markUnknown(qint64 person, Stored stored = {});
    // Takes back the merge() or markUnknown() in which this person went away, as long as the program runs.
    void bringBack(qint64 person, Stored stored = {});
    void hide(qint64 person, Stored stored = {});
    void unhide(qint64 person, Stored stored = {});

    // Faces of other named persons that may be this one, the likeliest first.
    void suggestions(qint64 person, std::function<void(QList<Suggestion>)> answer);
    // The user looked through suggestions: `yes` are this person, `no` stay where they are and aren't offered again.
    void review(const QList<qint64> &yes, const QList<qint64> &no, qint64 person, Stored stored = {});
    // Takes back faces that followed a correction by themselves; those that the user placed since then stay.
    void unmove(const QList<Move> &moves, Stored stored = {});

    void correct(const Correction &correction, std::function<void(std::optional<QList<Move>>)> done) override;
    void restore(const QList<Move> &moves, Stored stored = {}) override;
    void countSuggestions(qint64 person, std::function<void(int)> answer) override;

Q_SIGNALS:
    void peopleChanged();
    // Faces of photos were looked for anew: they may be elsewhere.
    void facesChanged();
    // Some that had no picture have one now.
    void facesSeen();
    void progressChanged();

private:
    struct Workers;
    void startPass();
    enum class Ending { Done, Stopped, Mended }; // the last one found the database damaged
    void endPass(Ending ending);
    void setProgress(int done, int total);
    void noteChanged();
    void refresh();
    template <typename T>
    void write(std::function<Result<T>(PeopleChanges &, SQLiteDB &)> change,
               std::function<void(const Result<T> &)> done);
    void write(std::function<Result<void>(PeopleChanges &, SQLiteDB &)> change, Stored stored);

    Catalog *const m_catalog;
    PeopleLists m_lists;
    bool m_isRefreshing = false;
    bool m_refreshAgain = false;
    bool m_isEnabled = false;
    bool m_isPassing = false;
    bool m_passAgain = false;
    bool m_wasMended = false; // in the last pass
    bool m_usedModels = false;
    int m_done = 0;
    int m_total = -1;
    std::stop_source m_stopPass;
    DelayedCall m_release;
    DelayedCall m_catalogChanged;
    const std::unique_ptr<Workers> m_workers; // ends before anything above goes
};
