#include "Pagination.h"

#include "Albums/Planning/PageFits.h"
#include "Albums/Planning/PhotoOrder.h"

#include <array>

namespace
{
using namespace AlbumPlanner;
constexpr int Most = 4; // photos on a page
constexpr double Never = std::numeric_limits<double>::infinity();

// Finds where to cut the photos into pages. Weighs each possible page once.
class PageCutter
{
public:
    PageCutter(const QList<AlbumCandidate> &photos, int pages, BookFormat format)
        : m_photos(photos), m_pages(pages), m_runs(photos.size())
    {
        std::vector<bool> isHero(photos.size(), false);
        for (const int i : PhotoOrder::byScore(photos).first(std::max<qsizetype>(1, photos.size() / 6)))
            isHero[i] = true;
        for (int start = 0; start < count(); ++start) {
            int heroes = 0, breaks = 0;
            for (int length = 1; length <= std::min(Most, count() - start); ++length) {
                const int last = start + length - 1;
                heroes += isHero[last];
                breaks += length > 1 && isBreak(last);
                Run &run = m_runs[start][length];
                run.fits = photoFits(std::span(photos).subspan(start, length), format);
                run.cost = 1.5 * breaks + 0.25 * std::pow(length - double(count()) / pages, 2) +
                           (length == 1 ? -0.3 : 0.8) * heroes + run.fits.first().cost;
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
                            next(steps[page - 1][start - firstEnd(page - 1)], start, length);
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
    Step next(const std::array<Step, Most + 1> &before, int start, int length) const
    {
        Step best;
        for (int last = 0; last <= Most; ++last) {
            const bool isRepeated = last == length && length > 1 && before[last].cost < Never &&
                                    fitsOf(start - last, last).first().layout == fitsOf(start, length).first().layout;
            const double cost = before[last].cost + m_runs[start][length].cost + (isRepeated ? 0.3 : 0);
            if (cost < best.cost)
                best = {cost, last};
        }
        return best;
    }

    const QList<AlbumCandidate> &m_photos;
    const int m_pages;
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
} // namespace

QList<BookPage> AlbumPlanner::paginate(const QList<AlbumCandidate> &photos, int pages, BookFormat format)
{
    QList<BookPage> result;
    if (pages < 1 || pages > photos.size() || photos.size() > qsizetype(Most) * pages)
        return result;
    const PageCutter cutter(photos, pages, format);
    int start = 0;
    for (const int length : cutter.lengths()) {
        const Fit &fit = fitAfter(cutter.fitsOf(start, length), result);
        BookPage page{.layout = fit.layout};
        for (const int photo : fit.order)
            page.slots.append(BookSlot{.fileID = photos[start + photo].photo.id});
        result.append(page);
        start += length;
    }
    return result;
}
