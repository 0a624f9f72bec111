#include "PageFiller.h"

#include "Albums/BookModel.h"
#include "Albums/PageArranger.h"
#include "Albums/PageNeighbours.h"
#include "Albums/PageTemplates.h"
#include "Albums/Planning/PageFits.h"

#include <algorithm>

PageFiller::PageFiller(BookModel *model, PageSearch::Candidates candidates, PageSearch::Looks looks)
    : QObject(model), m_model(model), m_candidates(std::move(candidates)), m_looks(std::move(looks))
{
    connect(model, &BookModel::bookChanged, this, &PageFiller::pagesChanged);
}

void PageFiller::fill(int page, std::optional<qint64> without)
{
    if (page < 0 || page >= m_model->pageCount())
        return;
    const BookPage &present = m_model->book()->pages.at(page);
    if (filledSlots(present).size() < PageTemplates::photoCount(present.layout))
        add({.page = present, .layout = present.layout, .without = without});
}

void PageFiller::extend(int page, PageTemplate layout)
{
    add({.page = m_model->book()->pages.at(page), .layout = layout, .isExtension = true});
}

QList<int> PageFiller::pages() const
{
    QList<int> pages;
    for (const Job &job : m_jobs) {
        if (const int page = indexOf(job.page); page >= 0)
            pages.append(page);
    }
    return pages;
}

void PageFiller::add(const Job &job)
{
    m_jobs.append(job);
    Q_EMIT pagesChanged();
    if (m_jobs.size() == 1)
        next();
}

// -1 when it isn't there any more, or not as it was.
int PageFiller::indexOf(const BookPage &page) const
{
    return m_model->book() ? int(m_model->book()->pages.indexOf(page)) : -1;
}

void PageFiller::next()
{
    while (!m_jobs.isEmpty()) {
        const int index = indexOf(m_jobs.first().page);
        if (index >= 0) {
            m_search.start(
                Threads::pool(Urgency::User),
                [search = searchFor(m_jobs.first(), index), candidates = m_candidates,
                 looks = m_looks](const std::stop_token &) { return search.run(candidates, looks); },
                [this](const QList<PageFill::Option> &chosen) { take(chosen); });
            return;
        }
        m_jobs.removeFirst();
        Q_EMIT pagesChanged();
    }
}

QSet<qint64> PageFiller::unavailable(const Job &job) const
{
    const QList<qint64> placed = m_model->book()->placed();
    QSet<qint64> photos(placed.cbegin(), placed.cend());
    if (job.without)
        photos.insert(*job.without);
    return photos;
}

PageSearch PageFiller::searchFor(const Job &job, int index) const
{
    const Book &book = *m_model->book();
    const BookPhotos &photos = m_model->photos();
    QList<AlbumPhoto> placed;
    for (const BookPage &page : book.pages)
        placed += photos.on(page);
    const AlbumPhoto *former = job.without ? photos.find(*job.without) : nullptr;
    if (former)
        placed += *former; // or another shot of it would come in its place, and look like it
    const std::optional<double> then = former ? former->time : std::nullopt;
    return {.need = PageTemplates::photoCount(job.layout) - int(filledSlots(job.page).size()),
            .shapes = AlbumPlanner::slotAspects(job.layout, book.format),
            .onPage = photos.on(job.page),
            .window = PageNeighbours::window(book, photos, index, then),
            .album = photos.ordered(),
            .taken = unavailable(job),
            .brief = m_model->brief(),
            .times = PageNeighbours::times(book, photos, index, then),
            .placed = placed};
}

// Nobody has placed them or brought them into the album since the search began.
bool PageFiller::areFree(const Job &job, const QList<PageFill::Option> &chosen) const
{
    const QSet<qint64> taken = unavailable(job);
    return std::none_of(chosen.cbegin(), chosen.cend(), [&](const PageFill::Option &option) {
        const bool isInAlbum = m_model->photos().find(option.photo.id) != nullptr;
        return taken.contains(option.photo.id) || isInAlbum != (option.source == PageFill::Source::Unplaced);
    });
}

void PageFiller::take(const QList<PageFill::Option> &chosen)
{
    const Job job = m_jobs.first();
    const int index = indexOf(job.page);
    if (index < 0 || areFree(job, chosen)) {
        m_jobs.removeFirst();
        if (index >= 0)
            finish(job, index, chosen);
        Q_EMIT pagesChanged();
    }
    next();
}

// The best photo of the album that is on no page, whenever it was taken.
QList<PageFill::Option> PageFiller::anyPhoto(const Job &job) const
{
    const QSet<qint64> taken = unavailable(job);
    QList<PageFill::Option> options;
    for (const AlbumPhoto &photo : m_model->photos().ordered()) {
        if (!taken.contains(photo.id) && !photo.damaged)
            options.append({photo, PageFill::Source::Unplaced});
    }
    return PageFill::choose(1, {}, {}, options, {});
}

void PageFiller::finish(const Job &job, int index, QList<PageFill::Option> chosen)
{
    Book book = *m_model->book();
    const bool newestFirst = m_model->brief() && m_model->brief()->newestFirst;
    const QList<BookSlot> kept = filledSlots(job.page);
    const int need = PageTemplates::photoCount(job.layout) - int(kept.size());

    PageNeighbours::Shifted shifted;
    if (chosen.size() < need) {
        const PageArranger arranger(m_model->photos(), book.format, newestFirst);
        shifted = PageNeighbours::shift(book, m_model->photos(), arranger, index, need - int(chosen.size()))
                      .value_or(PageNeighbours::Shifted());
    }
    if (job.isExtension && chosen.size() + shifted.taken.size() < need) {
        m_model->say(tr("No photos left for “%1” on page %2: the album and the Library have none from this part of "
                        "the story.")
                         .arg(PageTemplates::title(job.layout))
                         .arg(index + 1));
        return;
    }
    if (kept.isEmpty() && chosen.isEmpty() && shifted.taken.isEmpty())
        chosen = anyPhoto(job);

    QList<AlbumPhoto> joining;
    QList<BookSlot> slots = kept;
    for (const PageFill::Option &option : chosen) {
        slots.append(BookSlot{option.photo.id});
        if (option.source == PageFill::Source::Library)
            joining.append(option.photo);
    }
    for (const AlbumPhoto &photo : shifted.taken)
        slots.append(BookSlot{photo.id});
    if (slots.isEmpty())
        return;

    const BookPhotos photos = m_model->photos().with(joining);
    const PageArranger arranger(photos, book.format, newestFirst);
    if (job.isExtension && !shifted.pages.isEmpty())
        m_model->keep();
    PageNeighbours::rearrange(book, shifted, arranger);
    const bool isComplete = slots.size() == kept.size() + need;
    const PageTemplate layout =
        isComplete ? job.layout : arranger.bestLayout(photos.in(slots)).value_or(PageTemplate::Single);
    book.pages[index] = arranger.arranged(job.page, slots, layout);
    m_model->change(book, joining);
}
