#include "Pagination.h"

#include "Albums/BookFormats.h"
#include "Albums/Planning/Likeness.h"
#include "Albums/Planning/PageFits.h"
#include "Albums/Planning/PhotoOrder.h"

#include <array>

namespace
{
using namespace AlbumPlanner;
constexpr int Most = 4;             // photos on a page
constexpr double SameSubject = 0.8; // where two photos that are seen at once show it
constexpr double Never = std::numeric_limits<double>::infinity();

// How often two photos that follow each other closely show one subject.
class SubjectPairs
{
public:
    explicit SubjectPairs(const QList<AlbumCandidate> &photos) : m_counts(photos.size())
    {
        for (qsizetype last = 0; last < photos.size(); ++last) {
            int count = 0; // with the last photo
            for (qsizetype first = last - 1; first >= 0 && last - first < 2 * Most; --first) {
                count += Likeness::showSameSubject(photos[first], photos[last]);
                m_counts[first][last - first] = m_counts[first][last - first - 1] + count;
            }
        }
    }
    // Among so many photos from that one on.
    int within(int first, int count) const { return count > 1 ? m_counts[first][count - 1] : 0; }

private:
    std::vector<std::array<int, 2 * Most>> m_counts; // by the first photo and the steps to the last one
};

// Finds where to cut the photos into pages. Weighs each possible page once.
class PageCutter
{
public:
    PageCutter(const QList<AlbumCandidate> &photos, int pages, BookFormat format, int before)
        : m_photos(photos), m_pages(pages), m_before(before), m_pairs(photos), m_isHero(photos.size(), false),
          m_runs(photos.size())
    {
        // The best that can fill a page.
        QList<AlbumCandidate> rated = photos;
        for (AlbumCandidate &photo : rated)
            photo.photo.score -= damage(photo, BookFormats::width(format) / BookFormats::height(format));
        for (const int i : PhotoOrder::byScore(rated).first(std::max<qsizetype>(1, photos.size() / 6)))
            m_isHero[i] = true;
        for (int start = 0; start < count(); ++start) {
            int heroes = 0, breaks = 0;
            for (int length = 1; length <= std::min(Most, count() - start); ++length) {
                const int last = start + length - 1;
                heroes += m_isHero[last];
                breaks += length > 1 && isBreak(last);
                Run &run = m_runs[start][length];
                run.fits = photoFits(std::span(photos).subspan(start, length), format);
                run.cost = 1.5 * breaks + 0.25 * std::pow(length - double(count()) / pages, 2) +
                           (length == 1 ? -0.3 : 0.8) * heroes + SameSubject * m_pairs.within(start, length) +
                           run.fits.first().cost;
            }
        }
    }

    // The number of photos on each page.
    QList<int> lengths() const
    {
        // For each page and each end of it, by its number of photos: what all pages until there cost, and how many
        // photos the page before has. Only ends that leave enough and not too many photos for the other pages count.
        std::vector<std::vector<std::array<Step, Most + 1>>> steps(m_pages + 1);
        steps[0] = {{Step{0, 0}}};
        for (int page = 1; page <= m_pages; ++page) {
            steps[page].resize(lastEnd(page) - firstEnd(page) + 1);
            for (int end = firstEnd(page); end <= lastEnd(page); ++end) {
                for (int length = 1; length <= std::min(end, Most); ++length) {
                    const int start = end - length;
                    if (start >= firstEnd(page - 1) && start <= lastEnd(page - 1))
                        steps[page][end - firstEnd(page)][length] =
                            next(steps[page - 1][start - firstEnd(page - 1)], start, length, page);
                }
            }
        }
        const auto &ends = steps[m_pages].back();
        int length = int(std::min_element(ends.begin(), ends.end()) - ends.begin());
        QList<int> lengths(m_pages);
        for (int page = m_pages, end = count(); page > 0; --page) {
            lengths[page - 1] = length;
            const int before = steps[page][end - firstEnd(page)][length].before;
            end -= length;
            length = before;
        }
        return lengths;
    }

    const QList<Fit> &fitsOf(int start, int length) const { return m_runs[start][length].fits; }
    bool isHero(int photo) const { return m_isHero[photo]; }

private:
    struct Run {
        QList<Fit> fits;
        double cost = 0;
    };
    struct Step {
        double cost = Never;
        int before = 0;
        bool operator<(const Step &other) const { return cost < other.cost; }
    };

    int count() const { return int(m_photos.size()); }
    int firstEnd(int page) const { return std::max(page, count() - Most * (m_pages - page)); }
    int lastEnd(int page) const { return std::min(Most * page, count() - (m_pages - page)); }
    bool isBreak(int photo) const
    {
        const auto time = [&](int i) { return m_photos[i].photo.time.value_or(0); };
        return std::abs(time(photo) - time(photo - 1)) >= PhotoOrder::eventGap;
    }
    Step next(const std::array<Step, Most + 1> &before, int start, int length, int page) const
    {
        // In the open book both pages are seen at once: one event, and a quiet page beside a full one.
        const bool isFacing = Book::isRight(m_before + page - 1);
        const double parted = isFacing && start > 0 && isBreak(start) ? 0.4 : 0;
        Step best;
        for (int last = 0; last <= Most; ++last) {
            if (before[last].cost == Never)
                continue;
            const bool isRepeated = last == length && length > 1 &&
                                    fitsOf(start - last, last).first().layout == fitsOf(start, length).first().layout;
            const int across = m_pairs.within(start - last, last + length) - m_pairs.within(start - last, last) -
                               m_pairs.within(start, length);
            const double cost = before[last].cost + m_runs[start][length].cost + (isRepeated ? 0.3 : 0) + parted +
                                (isFacing ? SameSubject * across + ((last == 1) == (length == 1) ? 0.4 : 0) : 0);
            if (cost < best.cost)
                best = {cost, last};
        }
        return best;
    }

    const QList<AlbumCandidate> &m_photos;
    const int m_pages;
    const int m_before;
    const SubjectPairs m_pairs;
    std::vector<bool> m_isHero;
    std::vector<std::array<Run, Most + 1>> m_runs; // by their first photo and their length
};

// The best template, or another one that is nearly as good where it would repeat the page before.
const Fit &fitAfter(const QList<Fit> &fits, const QList<BookPage> &pages)
{
    const Fit &best = fits.first();
    if (pages.size() < 2 || pages.size() % 2 || pages.last().layout != best.layout)
        return best;
    const auto other = std::find_if(fits.cbegin(), fits.cend(), [&](const Fit &fit) {
        return fit.layout != best.layout && fit.cost < best.cost + 0.06;
    });
    return other == fits.cend() ? best : *other;
}

// Whether it may run to the edges: little is cut off, and it prints sharp.
bool fillsPage(const AlbumCandidate &photo, BookFormat format)
{
    const QSizeF page = BookFormats::size(format);
    const double aspect = photo.photo.aspect;
    const double inches = std::max(page.width(), page.height() * aspect); // width of the whole photo
    const bool isSharp = photo.pixels == 0 || photo.pixels * photo.left * aspect >= std::pow(200 * inches, 2);
    return isSharp && !photo.isOdd && damage(photo, page.width() / page.height()) == 0;
}

bool hasBleed(const QList<BookPage> &pages)
{
    return std::ranges::any_of(pages, [](const BookPage &page) { return page.layout == PageTemplate::FullBleed; });
}
} // namespace

QList<BookPage> AlbumPlanner::paginate(const QList<AlbumCandidate> &photos, int pages, BookFormat format, int before)
{
    QList<BookPage> result;
    if (pages < 1 || pages > photos.size() || photos.size() > qsizetype(Most) * pages)
        return result;
    const PageCutter cutter(photos, pages, format, before);
    int start = 0;
    for (const int length : cutter.lengths()) {
        const Fit &fit = fitAfter(cutter.fitsOf(start, length), result);
        BookPage page{.layout = fit.layout};
        if (length == 1) {
            const bool isBleed = cutter.isHero(start) && fillsPage(photos[start], format) &&
                                 !hasBleed(result.last(std::min<qsizetype>(2, result.size())));
            page.layout = isBleed ? PageTemplate::FullBleed : PageTemplate::Single;
        }
        for (const int photo : fit.order)
            page.slots.append(BookSlot{.fileID = photos[start + photo].photo.id});
        result.append(page);
        start += length;
    }
    return result;
}
