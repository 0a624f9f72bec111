#include "AutoFill.h"

#include "Albums/AlbumStore.h"
#include "Albums/BookModel.h"
#include "Albums/BookModels.h"
#include "Albums/Planning/AlbumReplan.h"

#include <QPointer>

struct AutoFill::Run {
    std::optional<qint64> album;
    QString name;
    AlbumBrief brief;
    std::optional<BookSlot> cover; // that the user chose
    bool isStoring = false;        // too late to stop
};

AutoFill::AutoFill(const Services &services, QObject *parent) : QObject(parent), m_services(services) {}

AutoFill::~AutoFill() = default;

void AutoFill::run(std::optional<qint64> album, const QString &name, const AlbumBrief &brief)
{
    if (m_run)
        return;
    if (album && !m_services.books->of(*album)->beginWork(tr("Looking through the Library…"))) {
        Q_EMIT failed(tr("This album is still being worked on. Try again in a moment."));
        return;
    }
    m_run = std::make_shared<Run>(Run{album, name, brief});
    Q_EMIT workingChanged();
    if (!album) {
        plan({}, name);
        return;
    }
    const auto photos = std::make_shared<Result<QList<AlbumPhoto>>>(Failure());
    m_services.store->photos(*album, [photos](const auto &found) { *photos = found; });
    m_services.store->chosenCover(*album, [run = m_run](const auto &cover) {
        if (cover)
            run->cover = *cover;
    });
    m_services.store->book(*album, [self = QPointer(this), run = m_run, photos](const auto &book) {
        if (!self || self->m_run != run)
            return;
        // Also a book that can't be read is planned anew: the store keeps what was there.
        const QString title = book && *book ? (*book)->title : QString();
        if (*photos)
            self->plan(**photos, title.isEmpty() ? run->name : title);
        else
            self->fail(photos->reason());
    });
}

void AutoFill::cancel()
{
    if (m_run && !m_run->isStoring) {
        m_planning.cancel();
        end();
    }
}

void AutoFill::plan(const QList<AlbumPhoto> &photos, const QString &title)
{
    const auto work = [=, catalog = m_services.catalog, mounts = m_services.mounts, brief = m_run->brief](auto stop) {
        AlbumGatherer gatherer(catalog, mounts, stop);
        return AlbumPlanner::replan(gatherer, photos, brief, title);
    };
    m_planning.start(Threads::pool(Urgency::User), work, [this](const Result<AlbumPlanner::Plan> &plan) {
        if (plan)
            store(*plan);
        else
            fail(plan.reason());
    });
}

void AutoFill::store(const AlbumPlanner::Plan &plan)
{
    m_run->isStoring = true;
    if (m_run->album) {
        replace(*m_run->album, plan);
        return;
    }
    m_services.store->create(m_run->name, m_run->brief, [self = QPointer(this), plan](const Result<qint64> &album) {
        if (self && album)
            self->replace(*album, plan);
        else if (self)
            self->fail(album.reason());
    });
}

void AutoFill::replace(qint64 album, const AlbumPlanner::Plan &plan)
{
    const auto done = [self = QPointer(this), album, plan](const Result<bool> &stored) {
        if (!self)
            return;
        const auto run = self->m_run;
        if (!stored) {
            if (!run->album)
                self->m_services.store->remove(album);
            self->fail(stored.reason());
            return;
        }
        BookModel *const book = self->m_services.books->of(album);
        if (!plan.photos.isEmpty()) {
            book->adopt(plan.photos, run->brief, plan.book);
            if (run->cover)
                book->setCover(*run->cover); // while its photo is in the album
        }
        const QString kept = tr("The book is laid out anew. The one before, with all that you changed in it, is kept.");
        book->setNotes(*stored ? QStringList(kept) + plan.notes : plan.notes);
        self->end();
        Q_EMIT self->finished(album);
    };
    const auto listed = m_services.store->album(album);
    if (m_run->album && listed && listed->name != m_run->name)
        m_services.store->rename(album, m_run->name);
    if (plan.photos.isEmpty())
        done(false); // what the album has stays
    else
        m_services.store->replace(album, plan.photos, m_run->brief, plan.book, done);
}

void AutoFill::end()
{
    if (m_run->album)
        m_services.books->of(*m_run->album)->endWork();
    m_run.reset();
    Q_EMIT workingChanged();
}

void AutoFill::fail(const QString &reason)
{
    end();
    Q_EMIT failed(reason);
}
