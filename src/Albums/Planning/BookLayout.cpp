#include "BookLayout.h"

#include "Albums/BookFormats.h"
#include "Albums/Planning/Chapters.h"
#include "Albums/Planning/PageFits.h"
#include "Albums/Planning/Pagination.h"

#include <algorithm>
#include <limits>
#include <numeric>

namespace
{
using namespace AlbumPlanner;
using Photos = QList<AlbumCandidate>;

// Paper has two sides. A single photo still gets its page.
int even(int pages)
{
    return pages == 1 ? 1 : pages - pages % 2;
}

int leastPages(qsizetype photos)
{
    return int((photos + 3) / 4);
}

int pagesFor(qsizetype photos, const AlbumBrief &brief)
{
    return even(std::min(int(photos), brief.pages));
}

// As few as give each chapter enough photos, and leave room for photos between the title pages.
QList<ChapterPhotos> chaptersOf(const Photos &photos, const AlbumBrief &brief, int titlesEach)
{
    // The user's own photos may need more pages than the brief asks for, however few chapters there are: then as many
    // as are printed, and beyond that it no longer matters.
    const int least = leastPages(photos.size()) + titlesEach;
    const int pages = least <= brief.pages             ? brief.pages
                      : least <= AlbumBrief::mostPages ? AlbumBrief::mostPages
                                                       : std::numeric_limits<int>::max();
    const int most = std::min(pages / (titlesEach ? 3 : 2), int(photos.size()) / (titlesEach ? 14 : 10));
    QList<ChapterPhotos> found = merged(chapters(photos, *brief.chapters), most, *brief.chapters);
    const auto needed = [&] {
        return std::accumulate(found.cbegin(), found.cend(), 0, [&](int sum, const ChapterPhotos &chapter) {
            return sum + leastPages(chapter.photos.size()) + titlesEach;
        });
    };
    // A single photo isn't worth a title page.
    const auto isLonely = [&](const ChapterPhotos &chapter) { return titlesEach && chapter.photos.size() == 1; };
    while (found.size() > 1 && (needed() > pages || std::ranges::any_of(found, isLonely)))
        found = merged(found, int(found.size()) - 1, *brief.chapters);
    return found;
}

// Makes the number of all pages even, where some chapter can spare a page or fill another one.
void balance(QList<int> &pages, const QList<int> &photos, int titles)
{
    if ((std::accumulate(pages.cbegin(), pages.cend(), titles)) % 2 == 0)
        return;
    for (qsizetype i = 0; i < pages.size(); ++i) {
        if (pages[i] < photos[i]) {
            ++pages[i];
            return;
        }
    }
    for (qsizetype i = 0; i < pages.size(); ++i) {
        if (pages[i] > std::max(1, leastPages(photos[i]))) {
            --pages[i];
            return;
        }
    }
}

// Where chapters can swap a page, titles stand on the left and face the first photo.
void alignTitles(QList<int> &pages, const QList<int> &photos)
{
    const auto canGive = [&](qsizetype i) { return pages[i] > std::max(1, leastPages(photos[i])); };
    const auto canTake = [&](qsizetype i) { return pages[i] < photos[i]; };
    int next = 0;
    for (qsizetype i = 0; i + 1 < pages.size(); ++i) {
        next += 1 + pages[i];
        if (!Book::isRight(next))
            continue;
        const int change = canTake(i) && canGive(i + 1) ? 1 : canGive(i) && canTake(i + 1) ? -1 : 0;
        pages[i] += change;
        pages[i + 1] -= change;
        next += change;
    }
}

void layOutChapters(Book &book, const Photos &photos, const AlbumBrief &brief)
{
    book.chapterStyle = brief.chapterStyle.value_or(ChapterStyle::TitlePage);
    const int titlesEach = book.chapterStyle == ChapterStyle::Caption ? 0 : 1;
    const QList<ChapterPhotos> parts = chaptersOf(photos, brief, titlesEach);
    const int titles = int(parts.size()) * titlesEach;
    QList<int> counts;
    for (const ChapterPhotos &part : parts)
        counts.append(int(part.photos.size()));
    QList<int> pages = allocatePages(pagesFor(photos.size() + titles, brief) - titles, counts);
    balance(pages, counts, titles);
    if (titlesEach)
        alignTitles(pages, counts);
    book.chapters.emplace();
    for (int i = 0; i < parts.size(); ++i) {
        if (titlesEach)
            book.pages.append(BookPage{.layout = PageTemplate::Title, .chapter = i});
        for (BookPage page : paginate(parts[i].photos, pages[i], brief.format, int(book.pages.size()))) {
            page.chapter = i;
            book.pages.append(page);
        }
        book.chapters->append(parts[i].chapter);
    }
}

// The best photo that survives the cover's shape; with a face, when most of the book is about people.
qint64 coverOf(const Photos &photos, BookFormat format)
{
    const double shape = BookFormats::width(format) / BookFormats::height(format);
    const auto faces = std::count_if(photos.cbegin(), photos.cend(), [](const auto &c) { return c.heads.has_value(); });
    const double people = double(faces) / double(photos.size());
    const auto value = [&](const AlbumCandidate &photo) {
        return photo.photo.score + 0.1 * double(photo.people.size()) + 0.1 * (1 - mismatch(photo.photo.aspect, shape)) +
               (photo.heads ? 0.2 * people : 0) - damage(photo, shape);
    };
    QList<double> values;
    for (const AlbumCandidate &photo : photos)
        values.append(value(photo));
    return photos[std::max_element(values.cbegin(), values.cend()) - values.cbegin()].photo.id;
}
} // namespace

void AlbumPlanner::layOut(Book &book, const Photos &photos, const AlbumBrief &brief)
{
    if (photos.isEmpty())
        return;
    // What the user added is in the book, however many pages that takes.
    const int pages = std::max(pagesFor(photos.size(), brief), leastPages(photos.size()));
    if (brief.chapters)
        layOutChapters(book, photos, brief);
    else
        book.pages = paginate(photos, pages + (pages > 1 ? pages % 2 : 0), brief.format);
    book.cover = BookSlot{.fileID = coverOf(photos, brief.format)};
}
