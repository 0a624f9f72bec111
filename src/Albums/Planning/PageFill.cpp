#include "PageFill.h"

#include "Albums/Planning/PageFits.h"
#include "Albums/Planning/PhotoOrder.h"

namespace
{
constexpr double OneMoment = 5; // seconds within which two photos show the same
constexpr double Infinity = std::numeric_limits<double>::infinity();

// The least sum of differences when the photos from `next` on go into slots that are still free.
double leastSum(const QList<double> &aspects, qsizetype next, const QList<double> &shapes, std::vector<bool> &isTaken)
{
    if (next == aspects.size())
        return 0;
    double least = Infinity;
    for (qsizetype i = 0; i < shapes.size(); ++i) {
        if (isTaken[i])
            continue;
        isTaken[i] = true;
        least = std::min(least, AlbumPlanner::mismatch(aspects[next], shapes[i]) +
                                    leastSum(aspects, next + 1, shapes, isTaken));
        isTaken[i] = false;
    }
    return least;
}

bool isWithin(const AlbumPhoto &a, const AlbumPhoto &b, double seconds)
{
    return a.time && b.time && std::abs(*a.time - *b.time) < seconds;
}

bool hasNeighbour(const AlbumPhoto &photo, const QList<AlbumPhoto> &others, double seconds)
{
    return std::any_of(others.cbegin(), others.cend(),
                       [&](const AlbumPhoto &other) { return isWithin(photo, other, seconds); });
}

// The photos of a page while it fills up.
class Page
{
public:
    Page(const QList<double> &shapes, const QList<AlbumPhoto> &photos, const QList<double> &times)
        : m_shapes(shapes), m_photos(photos), m_times(times)
    {
    }

    double value(const PageFill::Option &option)
    {
        const AlbumPhoto &photo = option.photo;
        return photo.score - 1.5 * lossWith(photo.aspect) - (option.source == PageFill::Source::Library ? 0.04 : 0) -
               (photo.time ? 0 : 0.1) + (hasNeighbour(photo, m_photos, PhotoOrder::eventGap) ? 0.05 : 0) -
               0.4 * farness(photo);
    }
    void add(const AlbumPhoto &photo)
    {
        m_photos.append(photo);
        m_losses.clear();
    }

private:
    // 0 for the moment that the page is about, 1 for another event.
    double farness(const AlbumPhoto &photo) const
    {
        double gap = m_times.isEmpty() ? 0 : PhotoOrder::eventGap;
        for (const double time : photo.time ? m_times : QList<double>())
            gap = std::min(gap, std::abs(*photo.time - time));
        return gap / PhotoOrder::eventGap;
    }
    // Thousands of photos have a handful of shapes.
    double lossWith(double aspect)
    {
        const auto known = m_losses.constFind(aspect);
        if (known != m_losses.cend())
            return *known;
        QList<double> aspects;
        for (const AlbumPhoto &photo : std::as_const(m_photos))
            aspects.append(photo.aspect);
        return *m_losses.insert(aspect, PageFill::loss(aspects << aspect, m_shapes));
    }

    const QList<double> m_shapes;
    QList<AlbumPhoto> m_photos;
    const QList<double> m_times;
    QHash<double, double> m_losses;
};
} // namespace

QList<AlbumPhoto> PageFill::ordered(QList<AlbumPhoto> photos, bool newestFirst)
{
    std::stable_sort(photos.begin(), photos.end(), PhotoOrder::isEarlier);
    if (newestFirst)
        std::reverse(photos.begin(), photos.end());
    return photos;
}

double PageFill::loss(const QList<double> &aspects, const QList<double> &shapes)
{
    if (aspects.isEmpty() || shapes.isEmpty())
        return 0;
    if (aspects.size() > shapes.size())
        return Infinity;
    std::vector<bool> isTaken(shapes.size(), false);
    return leastSum(aspects, 0, shapes, isTaken) / double(aspects.size());
}

PageFill::Window PageFill::period(const QList<double> &own, const QList<double> &before, const QList<double> &after)
{
    const QList<double> times = own.isEmpty() ? before + after : own;
    if (times.isEmpty())
        return {};
    const auto [first, last] = std::minmax_element(times.cbegin(), times.cend());
    return {*first - PhotoOrder::eventGap, *last + PhotoOrder::eventGap};
}

QList<PageFill::Option> PageFill::choose(int count, const QList<double> &shapes, const QList<AlbumPhoto> &onPage,
                                         const QList<Option> &options, const Window &window, const RestOfBook &rest)
{
    const auto showSame = [&](const AlbumPhoto &a, const AlbumPhoto &b) {
        return rest.showSame && rest.showSame(a, b);
    };
    const auto isShown = [&](const AlbumPhoto &photo) {
        const auto isSame = [&](const AlbumPhoto &other) { return showSame(photo, other); };
        return std::ranges::any_of(onPage, isSame) || std::ranges::any_of(rest.shown, isSame);
    };
    QList<const Option *> pool;
    for (const Option &option : options) {
        const auto time = option.photo.time;
        const bool fits =
            !time || (*time >= window.from && *time <= window.to && !hasNeighbour(option.photo, onPage, OneMoment));
        if (fits && !isShown(option.photo))
            pool.append(&option);
    }
    Page page(shapes, onPage, rest.times);
    QList<Option> chosen;
    while (chosen.size() < count && !pool.isEmpty()) {
        const Option *best = pool.first();
        double most = page.value(*best);
        for (const Option *option : std::as_const(pool)) {
            const double value = page.value(*option);
            if (value > most) {
                most = value;
                best = option;
            }
        }
        chosen.append(*best);
        page.add(best->photo);
        pool.removeIf([&](const Option *option) {
            return option == best || isWithin(option->photo, best->photo, OneMoment) ||
                   showSame(option->photo, best->photo);
        });
    }
    return chosen;
}

std::optional<PageFill::Shifted> PageFill::shift(const QList<QList<AlbumPhoto>> &pages, int need)
{
    const auto giving =
        std::find_if(pages.cbegin(), pages.cend(), [&](const auto &page) { return page.size() > need; });
    if (need <= 0 || giving == pages.cend())
        return {};
    QList<AlbumPhoto> row;
    for (auto page = pages.cbegin(); page <= giving; ++page)
        row += *page;
    Shifted shifted{.taken = row.first(need), .pages = {}};
    qsizetype next = need;
    for (auto page = pages.cbegin(); page < giving; next += page->size(), ++page)
        shifted.pages.append(row.sliced(next, page->size()));
    shifted.pages.append(row.sliced(next));
    return shifted;
}
