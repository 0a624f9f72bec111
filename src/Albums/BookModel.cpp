#include "BookModel.h"

#include "Albums/AlbumStore.h"
#include "Albums/BookPages.h"
#include "Albums/PageFiller.h"

#include <QPointer>
#include <algorithm>

namespace
{
constexpr std::chrono::seconds toastLasts(4), wayBackLasts(10);
}

BookModel::BookModel(qint64 albumID, const BookServices &services, QObject *parent)
    : QObject(parent), m_albumID(albumID), m_services(services),
      m_filler(new PageFiller(this, services.candidates, services.looks))
{
    connect(m_filler, &PageFiller::pagesChanged, this, &BookModel::fillingChanged);
}

BookModel::~BookModel() = default;

template <typename T>
void BookModel::set(T &member, const T &value, void (BookModel::*changed)())
{
    if (member == value)
        return;
    member = value;
    Q_EMIT(this->*changed)();
}

// The store answers in the order of the questions: with the last one all are there.
void BookModel::load(const std::function<void()> &done)
{
    const auto stored = std::make_shared<Stored>();
    m_services.store->photos(m_albumID, [stored](const auto &photos) { stored->photos = photos; });
    m_services.store->brief(m_albumID, [stored](const auto &brief) { stored->brief = brief; });
    m_services.store->book(m_albumID, [self = QPointer(this), stored, done, before = m_changes](const auto &book) {
        stored->book = book;
        if (self && self->m_changes != before)
            return self->load(done); // what was read is older than what is on the screen
        if (self)
            self->take(*stored);
        if (self && done)
            done();
    });
    lookForFormerBook();
}

void BookModel::keep()
{
    forgetLeftBooks();
    m_services.store->keepBook(m_albumID);
    lookForFormerBook();
}

void BookModel::lookForFormerBook()
{
    m_services.store->hasFormerBook(m_albumID, [self = QPointer(this)](const Result<bool> &has) {
        if (self && has)
            self->set(self->m_hasFormerBook, *has, &BookModel::hasFormerBookChanged);
    });
}

void BookModel::bringBackBook()
{
    exchangeBook(&AlbumStore::bringBackBook);
}

void BookModel::leaveFormerBook()
{
    if (m_leftBooks > 0)
        exchangeBook(&AlbumStore::leaveFormerBook);
}

void BookModel::forgetLeftBooks()
{
    m_leftBooks = 0;
    if (m_hasWayBack)
        say({});
}

void BookModel::exchangeBook(Exchange exchange)
{
    if (!beginWork(tr("Bringing back the former book…")))
        return;
    setSelectedSlot({});
    setNotes({});
    set(m_isLoading, true, &BookModel::loadingChanged);
    ++m_changes;
    show({}); // whoever still works on the present one, or reads it, must not store it over the other
    const int left = m_leftBooks + (exchange == &AlbumStore::bringBackBook ? 1 : -1);
    const auto answer = [self = QPointer(this), left](const Result<void> &done) {
        if (!self)
            return;
        self->endWork();
        if (done)
            self->m_leftBooks = left;
        if (!done)
            self->say(tr("The former book couldn't be brought back: %1").arg(done.reason()));
        else if (left > 0)
            self->say(tr("The former book is back. The one that was here is kept in its place."), true);
        else
            self->say({});
        self->load();
    };
    (m_services.store->*exchange)(m_albumID, answer);
}

void BookModel::take(const Stored &stored)
{
    QString problem = stored.book.reason();
    // Without its photos the book would seem empty: it stays as it is known.
    if (!stored.photos)
        problem = m_book ? QString() : stored.photos.reason();
    if (stored.photos) {
        const BookPhotos photos(*stored.photos);
        const bool differ = photos.ordered() != m_photos.ordered();
        m_photos = photos;
        m_brief = stored.brief ? *stored.brief : std::nullopt;
        if (differ)
            Q_EMIT photosChanged();
        std::optional<Book> book;
        if (stored.book) {
            book = stored.book->value_or(emptyBook());
            QSet<qint64> known;
            for (const AlbumPhoto &photo : photos.ordered())
                known.insert(photo.id);
            BookPages::keepOnly(*book, known);
        }
        show(book);
    }
    setSpread(m_spread);
    set(m_problem, problem, &BookModel::problemChanged);
    set(m_isLoading, false, &BookModel::loadingChanged);
}

Book BookModel::emptyBook() const
{
    const auto album = m_services.store->album(m_albumID);
    return {.format = m_brief ? m_brief->format : BookFormat::StandardLandscape,
            .title = album ? album->name : QString()};
}

void BookModel::show(const std::optional<Book> &book)
{
    const std::optional<BookSlot> selected = slot(m_selectedSlot);
    set(m_book, book, &BookModel::bookChanged);
    // It may be on another page now, and whoever presses Delete means the photo.
    if (const auto now = slot(m_selectedSlot); selected && (!now || now->fileID != selected->fileID))
        setSelectedSlot(locationOf(selected->fileID));
}

void BookModel::change(const Book &book, const QList<AlbumPhoto> &joining)
{
    if (!m_book)
        return; // there may be one that can't be read
    ++m_changes;
    if (!joining.isEmpty()) {
        m_photos = m_photos.with(joining);
        m_services.store->addPhotos(m_albumID, joining);
        Q_EMIT photosChanged();
    }
    show(book);
    m_services.store->saveBook(m_albumID, book, [self = QPointer(this)](const Result<void> &saved) {
        if (saved || !self)
            return;
        self->say(tr("The book couldn't be saved: %1").arg(saved.reason()));
        self->load(); // shows what there is
    });
}

void BookModel::adopt(const QList<AlbumPhoto> &photos, const AlbumBrief &brief, const Book &book)
{
    ++m_changes;
    setSelectedSlot({});
    m_photos = BookPhotos().with(photos);
    m_brief = brief;
    forgetLeftBooks();
    Q_EMIT photosChanged();
    show(book);
    setSpread(0);
    set(m_problem, QString(), &BookModel::problemChanged);
    set(m_isLoading, false, &BookModel::loadingChanged);
    m_services.store->saveBook(m_albumID, book); // the one before may have been written over it since
    lookForFormerBook();
}

int BookModel::placedCount() const
{
    const QList<qint64> placed = m_book ? m_book->placed() : QList<qint64>();
    return int(QSet<qint64>(placed.cbegin(), placed.cend()).size());
}

void BookModel::setSpread(int spread)
{
    set(m_spread, std::clamp(spread, 0, std::max(0, spreadCount() - 1)), &BookModel::spreadChanged);
}

void BookModel::setSelectedSlot(SlotRef slot)
{
    if (slot.isValid())
        setCurrentPage(slot.page);
    set(m_selectedSlot, slot, &BookModel::selectedSlotChanged);
}

void BookModel::setCurrentPage(int page)
{
    set(m_currentPage, page, &BookModel::currentPageChanged);
}

void BookModel::setDropTarget(SlotRef slot)
{
    set(m_dropTarget, slot, &BookModel::dropTargetChanged);
}

void BookModel::setShowOriginal(bool show)
{
    set(m_showOriginal, show, &BookModel::showOriginalChanged);
}

void BookModel::setNotes(const QStringList &notes)
{
    set(m_notes, notes, &BookModel::notesChanged);
}

void BookModel::say(const QString &text, bool hasWayBack)
{
    m_hasWayBack = hasWayBack;
    set(m_toast, text, &BookModel::toastChanged);
    m_toastEnd.after(hasWayBack ? wayBackLasts : toastLasts,
                     [this] { set(m_toast, QString(), &BookModel::toastChanged); });
}

bool BookModel::beginWork(const QString &text)
{
    if (!m_working.isEmpty())
        return false;
    setWorking(text);
    return true;
}

void BookModel::setWorking(const QString &text)
{
    set(m_working, text, &BookModel::workingChanged);
}

void BookModel::autoEditAll()
{
    const QList<AlbumPhoto> photos = m_photos.ordered();
    if (photos.isEmpty() || !beginWork(tr("Auto-editing %Ln photo(s)…", nullptr, int(photos.size()))))
        return;
    const auto progress = [self = QPointer(this)](int done, int total) {
        Threads::onMain([self, done, total] {
            if (self && self->m_work.isRunning())
                self->setWorking(tr("Auto-editing: %L1 of %L2 photos…").arg(done).arg(total));
        });
    };
    m_work.start(
        Threads::pool(Urgency::User),
        [photos, progress, edit = m_services.autoEdit](const std::stop_token &stop) {
            return edit(photos, progress, stop);
        },
        [this](const BookServices::Edited &edited) {
            endWork();
            Q_EMIT editsChanged();
            say(edited.failed > 0
                    ? tr("Auto Edit applied to %Ln photo(s); %L1 couldn't be read (is their drive connected?).",
                         nullptr, edited.applied)
                          .arg(edited.failed)
                    : tr("Auto Edit applied to %Ln photo(s). Your own adjustments and crops stay.", nullptr,
                         edited.applied));
        });
}

void BookModel::removeAutoEdits()
{
    if (!beginWork(tr("Removing Auto Edit…")))
        return;
    m_work.start(
        Threads::pool(Urgency::User),
        [photos = m_photos.ordered(), remove = m_services.removeAutoEdits](const std::stop_token &) {
            return remove(photos);
        },
        [this](int count) {
            endWork();
            Q_EMIT editsChanged();
            say(tr("Auto Edit removed from %Ln photo(s).", nullptr, count));
        });
}
