/*
 * Keeps the people found in the catalog's photos up to date in the background and hands
 * corrections to the database. Passes and corrections share one serial queue, so they never write
 * at the same time; a second queue answers questions meanwhile. write() stops a running pass and
 * queues its change at once, and endPass() then starts a new pass behind it. Results return to the
 * main thread, where a QPointer tells whether the index is still there. refresh() renews the lists
 * that person() and titleOf() read.
 */
#include "PeopleIndex.h"

#include "Catalog/Catalog.h"
#include "Catalog/CatalogPictures.h"
#include "Catalog/Database/SubjectReader.h"
#include "Catalog/People/LookAlikes.h"
#include "Catalog/People/PeopleChanges.h"
#include "Catalog/People/PeopleDatabase.h"
#include "Catalog/People/PeoplePass.h"
#include "Platform/System/Unsaved.h"
#include "Platform/Vision/Vision.h"

#include <QElapsedTimer>
#include <QPointer>
#include <thread>

namespace
{
constexpr std::chrono::seconds ModelsStay(120);
constexpr std::chrono::seconds CatalogSettles(1);
constexpr int ShownAfter = 1000; // milliseconds: progress that comes and goes at once is only unrest
} // namespace

// Tasks hold a plain pointer to this, so it has to outlive them. Members are destroyed in reverse
// order: each queue goes before the things that its tasks use.
struct PeopleIndex::Workers {
    const QString directory;
    const std::function<MountTable()> mounts;
    Vision &vision;
    const BackgroundGate gate;
    const std::shared_ptr<CatalogPictures> pictures;

    // The queue's own.
    std::shared_ptr<SQLiteDB> db;
    PeopleChanges changes;
    SerialQueue queue{QStringLiteral("catalog.people")};
    // For questions, which don't wait for changes.
    SubjectReader lists;
    SerialQueue reading{QStringLiteral("catalog.people.reading")};

    SQLiteDB *open()
    {
        if (!db) {
            const auto opened = PeopleDatabase::open(directory);
            if (!opened)
                qWarning("People: %s", qPrintable(opened.reason()));
            db = opened ? *opened : nullptr;
        }
        return db.get();
    }
    // After a failure: whether the file was damaged, and is sound now.
    bool mend()
    {
        if (!db || !db->isDamaged())
            return false;
        // The connection has to be closed first, because the file is replaced; the next open()
        // makes a new one.
        db.reset();
        return PeopleDatabase::mend(directory);
    }
};

PeopleIndex::PeopleIndex(Catalog *catalog, Vision &vision, const BackgroundGate &gate,
                         std::function<MountTable()> mounts, QObject *parent)
    : QObject(parent), m_catalog(catalog),
      m_workers(new Workers{.directory = catalog->directory(),
                            .mounts = mounts ? mounts : std::function(&MountTable::now),
                            .vision = vision,
                            .gate = gate,
                            .pictures = catalog->pictures(),
                            .lists = {catalog->directory(), mounts ? mounts : std::function(&MountTable::now)}})
{
    connect(catalog, &Catalog::photosChanged, this,
            [this] { m_catalogChanged.after(CatalogSettles, [this] { run(); }); });
    // Which drives are connected decides who is listed.
    connect(catalog, &Catalog::renewed, this, &PeopleIndex::refresh);
    refresh();
}

PeopleIndex::~PeopleIndex()
{
    m_stopPass.request_stop();
}

void PeopleIndex::setEnabled(bool on)
{
    if (std::exchange(m_isEnabled, on) == on)
        return;
    // A pass that is stopped here isn't started again, since endPass() looks at m_isEnabled first.
    if (!on)
        m_stopPass.request_stop();
    else if (m_catalog->isLoaded()) // one that isn't open yet tells of its photos when it is
        run();
}

void PeopleIndex::run()
{
    if (!m_isEnabled)
        return;
    // However many calls come during a pass, one more pass follows it.
    if (m_isPassing)
        m_passAgain = true;
    else
        startPass();
}

void PeopleIndex::startPass()
{
    m_isPassing = true;
    m_passAgain = false;
    // A stop can't be taken back, so each pass needs a source of its own.
    m_stopPass = {};
    m_release.cancel();
    Q_EMIT progressChanged();
    m_workers->queue.async([self = QPointer(this), workers = m_workers.get(), stop = m_stopPass.get_token()] {
        Threads::stepBack(Urgency::Utility);
        PeoplePass::Services services{workers->directory, workers->mounts(), workers->vision};
        services.stop = stop;
        // Looks at the token too while it waits, or a correction behind this pass in the queue
        // would wait for the gate as well.
        services.pause = [&] {
            while (workers->gate.analyzing() && !stop.stop_requested())
                std::this_thread::sleep_for(std::chrono::milliseconds(100));
        };
        QElapsedTimer timer;
        timer.start();
        // The timer starts with the pass itself, not when it is queued: at 999 ms nothing is shown
        // yet, at 1000 ms it is.
        services.progress = [&](int done, int total) {
            if (timer.elapsed() < ShownAfter)
                return;
            Threads::onMain([self, done, total] {
                if (self && self->m_isPassing)
                    self->setProgress(done, total);
            });
        };
        services.usedModels = [&] {
            Threads::onMain([self] {
                if (self)
                    self->m_usedModels = true;
            });
        };
        services.thumbs = &workers->pictures->thumbs();
        services.changed = [&] {
            Threads::onMain([self] {
                if (!self)
                    return;
                self->noteChanged();
                Q_EMIT self->facesChanged();
            });
        };
        services.seen = [&] {
            Threads::onMain([self] {
                if (self)
                    Q_EMIT self->facesSeen();
            });
        };
        // A pass stopped while still in the queue doesn't open the database. Without a database
        // the result counts as good, so nothing is mended and, if no stop was requested, the pass
        // ends as Done.
        SQLiteDB *db = stop.stop_requested() ? nullptr : workers->open();
        const auto done = db ? PeoplePass(services).run(*db) : Result<void>();
        if (!done)
            qWarning("People: %s", qPrintable(done.reason()));
        // Mended comes before Stopped so that endPass() learns of the mending even if a stop was
        // requested. mend() runs only after a failure.
        const Ending ending = !done && workers->mend() ? Ending::Mended
                              : stop.stop_requested()  ? Ending::Stopped
                                                       : Ending::Done;
        Threads::onMain([self, ending] {
            if (self)
                self->endPass(ending);
        });
    });
}

void PeopleIndex::endPass(Ending ending)
{
    m_isPassing = false;
    setProgress(0, -1);
    // A disk that damages the database each time would have it mended for ever.
    const bool isMended = ending == Ending::Mended, isHopeless = isMended && m_wasMended;
    // The first mending in a row leads to another pass; a second directly after it doesn't by
    // itself, though m_passAgain still does. Another ending in between clears the mark.
    m_wasMended = isMended;
    // m_usedModels is reset only if no pass follows, so use of the models by an earlier pass isn't
    // forgotten. Releasing them goes through the queue, where it can't meet a running pass.
    if (m_isEnabled && (m_passAgain || ending == Ending::Stopped || (isMended && !isHopeless)))
        startPass();
    else if (std::exchange(m_usedModels, false))
        m_release.after(ModelsStay,
                        [this] { m_workers->queue.async([workers = m_workers.get()] { workers->vision.release(); }); });
}

void PeopleIndex::setProgress(int done, int total)
{
    m_done = done;
    m_total = total;
    Q_EMIT progressChanged();
}

void PeopleIndex::noteChanged()
{
    refresh();
    Q_EMIT m_catalog->partsChanged(CatalogNeighbour::People);
}

void PeopleIndex::refresh()
{
    // One reading at a time. Calls that come meanwhile leave a mark, and one more reading follows,
    // since the present one may have begun before their change.
    if (std::exchange(m_isRefreshing, true)) {
        m_refreshAgain = true;
        return;
    }
    m_workers->reading.async([self = QPointer(this), workers = m_workers.get()] {
        const auto lists = workers->lists.lists();
        Threads::onMain([self, lists] {
            if (!self)
                return;
            // Cleared before the repeated refresh(), which would otherwise only leave its mark
            // again.
            self->m_isRefreshing = false;
            // A failed reading keeps the old lists, and equal ones cause no signal.
            if (lists && *lists != self->m_lists) {
                self->m_lists = *lists;
                Q_EMIT self->peopleChanged();
            }
            if (std::exchange(self->m_refreshAgain, false))
                self->refresh();
        });
    });
}

// Knows only what the last refresh() read, hidden persons included; anybody else gives an empty
// result.
std::optional<CatalogPerson> PeopleIndex::person(qint64 id) const
{
    for (const QList<CatalogPerson> *list : {&m_lists.people, &m_lists.hidden}) {
        for (const CatalogPerson &person : *list) {
            if (person.id == id)
                return person;
        }
    }
    return {};
}

QString PeopleIndex::titleOf(qint64 person) const
{
    const auto known = this->person(person);
    return known ? known->title() : QString();
}

// A pass makes room for what the user wants, and goes on after that.
template <typename T>
void PeopleIndex::write(std::function<Result<T>(PeopleChanges &, SQLiteDB &)> change,
                        std::function<void(const Result<T> &)> done)
{
    m_stopPass.request_stop();
    m_workers->queue.async(
        [self = QPointer(this), workers = m_workers.get(), change, done, unsaved = std::make_shared<const Unsaved>()] {
            SQLiteDB *db = workers->open();
            Result<T> result = db ? change(workers->changes, *db) : Failure{QStringLiteral("no database")};
            // A failed change has stored nothing, so it can be repeated as it is once the file is
            // mended; there is no third attempt.
            const bool isMended = !result && workers->mend();
            if (isMended && workers->open())
                result = change(workers->changes, *workers->db);
            if (!result)
                qWarning("People: a correction can't be stored: %s", qPrintable(result.reason()));
            Threads::onMain([self, done, result, isMended] {
                // Mending marks the photos for another look, so a pass is needed even if the
                // change itself failed.
                if (self && isMended)
                    self->run();
                if (self && result)
                    self->noteChanged();
                // Called on failure as well, and even if the index is gone by then.
                done(result);
            });
        });
}

void PeopleIndex::write(std::function<Result<void>(PeopleChanges &, SQLiteDB &)> change, Stored stored)
{
    write<void>(std::move(change), [stored](const Result<void> &result) {
        if (stored)
            stored(bool(result));
    });
}

void PeopleIndex::rename(qint64 person, const QString &name, Stored stored)
{
    // The arguments are copied, as the change runs later on the queue and perhaps twice.
    write([=](PeopleChanges &changes, SQLiteDB &db) { return changes.rename(db, person, name); }, stored);
}

void PeopleIndex::merge(qint64 person, qint64 into, Stored stored)
{
    write([=](PeopleChanges &changes, SQLiteDB &db) { return changes.merge(db, person, into); }, stored);
}

void PeopleIndex::markUnknown(qint64 person, Stored stored)
{
    write([=](PeopleChanges &changes, SQLiteDB &db) { return changes.markUnknown(db, person); }, stored);
}

void PeopleIndex::bringBack(qint64 person, Stored stored)
{
    write([=](PeopleChanges &changes, SQLiteDB &db) { return changes.bringBack(db, person); }, stored);
}

void PeopleIndex::hide(qint64 person, Stored stored)
{
    write([=](PeopleChanges &changes, SQLiteDB &db) { return changes.setHidden(db, person, true); }, stored);
}

void PeopleIndex::unhide(qint64 person, Stored stored)
{
    write([=](PeopleChanges &changes, SQLiteDB &db) { return changes.setHidden(db, person, false); }, stored);
}

void PeopleIndex::review(const QList<qint64> &yes, const QList<qint64> &no, qint64 person, Stored stored)
{
    write([=](PeopleChanges &changes, SQLiteDB &db) { return changes.review(db, yes, no, person); }, stored);
}

void PeopleIndex::unmove(const QList<Move> &moves, Stored stored)
{
    write([=](PeopleChanges &changes, SQLiteDB &db) { return changes.unmove(db, moves); }, stored);
}

void PeopleIndex::correct(const Correction &correction, std::function<void(std::optional<QList<Move>>)> done)
{
    const auto change = [correction](PeopleChanges &changes, SQLiteDB &db) -> Result<QList<Move>> {
        // A person given goes before a new name, and with neither the faces become unknown. A name
        // of blanks isn't empty here: it makes a person without a name.
        if (correction.person)
            return changes.assign(db, correction.faces, *correction.person);
        if (!correction.newName.isEmpty())
            return changes.newPerson(db, correction.newName, correction.faces);
        const auto stored = changes.markUnknown(db, correction.faces);
        return stored ? Result(QList<Move>()) : stored.failure();
    };
    write<QList<Move>>(
        change, [done](const Result<QList<Move>> &moves) { done(moves ? std::optional(*moves) : std::nullopt); });
}

void PeopleIndex::restore(const QList<Move> &moves, Stored stored)
{
    write([=](PeopleChanges &changes, SQLiteDB &db) { return changes.restore(db, moves); }, stored);
}

void PeopleIndex::suggestions(qint64 person, std::function<void(QList<Suggestion>)> answer)
{
    m_workers->reading.async([workers = m_workers.get(), person, answer = std::move(answer)] {
        // A connection of its own for reading doesn't have to wait for a pass on the other queue.
        // If it can't be opened, the answer is an empty list, which looks the same as no
        // suggestions.
        const auto db = SQLiteDB::open(PeopleDatabase::path(workers->directory), SQLiteDB::Access::ReadOnly);
        const auto found = db ? LookAlikes::suggestions(**db, person) : QList<Suggestion>();
        Threads::onMain([answer, found] { answer(found); });
    });
}

void PeopleIndex::countSuggestions(qint64 person, std::function<void(int)> answer)
{
    // Makes the whole list only to count it, so it costs as much as suggestions().
    suggestions(person, [answer](const QList<Suggestion> &found) { answer(int(found.size())); });
}
