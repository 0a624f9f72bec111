#include "PageFits.h"

#include "Albums/BookGeometry.h"
#include "Albums/PageTemplates.h"
#include "Albums/SlotCrop.h"

#include <algorithm>
#include <numeric>

namespace
{
using namespace AlbumPlanner;

bool hasLargeSlot(PageTemplate layout)
{
    return layout == PageTemplate::HeroTopTwo || layout == PageTemplate::HeroSideTwo ||
           layout == PageTemplate::HeroTopThree;
}

// The cheapest order of the photos, whatever is said about it beside their shapes.
template <typename Extra>
Fit bestOrder(PageTemplate layout, const QList<double> &aspects, BookFormat format, Extra extra)
{
    if (layout == PageTemplate::Single)
        return {layout, 0.12, {0}};
    const QList<double> slots = slotAspects(layout, format);
    QList<int> order(aspects.size());
    std::iota(order.begin(), order.end(), 0);
    Fit best{layout, std::numeric_limits<double>::infinity(), order};
    bool isFirst = true;
    do {
        double sum = 0;
        for (qsizetype i = 0; i < std::min(slots.size(), order.size()); ++i)
            sum += mismatch(slots[i], aspects[order[i]]);
        const double mean = sum / double(std::max<qsizetype>(1, aspects.size()));
        const double cost = 1.5 * (mean + (isFirst ? 0 : 0.02)) + extra(slots, order);
        if (cost < best.cost)
            best = {layout, cost, order};
        isFirst = false;
    } while (std::next_permutation(order.begin(), order.end()));
    if (layout == PageTemplate::TwoColumnsBleed || layout == PageTemplate::TwoRowsBleed)
        best.cost += 0.05;
    return best;
}

template <typename FitOne>
QList<Fit> sortedFits(qsizetype photos, FitOne fitOne)
{
    QList<Fit> found;
    for (const PageTemplate layout : PageTemplates::with(int(photos)))
        found.append(fitOne(layout));
    std::stable_sort(found.begin(), found.end(), [](const Fit &a, const Fit &b) { return a.cost < b.cost; });
    return found;
}
} // namespace

QList<AlbumPlanner::Fit> AlbumPlanner::fits(const QList<double> &aspects, BookFormat format)
{
    return sortedFits(aspects.size(), [&](PageTemplate layout) { return fit(layout, aspects, format); });
}

AlbumPlanner::Fit AlbumPlanner::fit(PageTemplate layout, const QList<double> &aspects, BookFormat format)
{
    return bestOrder(layout, aspects, format, [](const auto &, const auto &) { return 0.0; });
}

QList<AlbumPlanner::Fit> AlbumPlanner::photoFits(std::span<const AlbumCandidate> photos, BookFormat format)
{
    QList<double> aspects;
    double bestScore = 0;
    for (const AlbumCandidate &photo : photos) {
        aspects.append(photo.photo.aspect);
        bestScore = std::max(bestScore, photo.photo.score);
    }
    return sortedFits(aspects.size(), [&](PageTemplate layout) {
        return bestOrder(layout, aspects, format, [&](const QList<double> &slots, const QList<int> &order) {
            double cost = hasLargeSlot(layout) ? bestScore - photos[order.first()].photo.score : 0;
            for (qsizetype i = 0; i < order.size(); ++i)
                cost += damage(photos[order[i]], slots[i]);
            return cost;
        });
    });
}

QList<double> AlbumPlanner::slotAspects(PageTemplate layout, BookFormat format)
{
    QList<double> aspects;
    if (layout != PageTemplate::Single) {
        for (const QRectF &slot : BookGeometry::slots(layout, format, true, {}, false))
            aspects.append(slot.width() / slot.height());
    }
    return aspects;
}

double AlbumPlanner::mismatch(double aspect, double other)
{
    return aspect > 0 && other > 0 ? 1 - std::min(aspect, other) / std::max(aspect, other) : 0;
}

double AlbumPlanner::damage(const AlbumCandidate &photo, double slot)
{
    const double aspect = photo.photo.aspect;
    if (!(aspect > 0 && slot > 0))
        return 0;
    const double bearable = aspect < slot ? 0.25 : 0.4;
    double damage = 2 * std::max(0.0, mismatch(aspect, slot) - bearable);
    if (photo.heads) {
        const QRectF shown = SlotCrop::shown(aspect, slot, 1, photo.photo.focus).adjusted(-0.01, -0.01, 0.01, 0.01);
        damage += shown.contains(*photo.heads) ? 0 : 1.2;
    }
    return damage;
}
