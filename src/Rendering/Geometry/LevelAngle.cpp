/*
 * Finds how far a photo is turned from the angles of its edges. Where PlumbLines gives a usable
 * fit, that decides, even when its answer is none. Otherwise nearly level and nearly upright edges
 * go into two histograms, and the peak of their sum must be strong and clearly higher than the
 * value at 0 degrees. Results have the opposite sign of the lean, since they undo it.
 */
#include "LevelAngle.h"

#include "Rendering/Geometry/PlumbLines.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <numbers>
#include <set>

namespace
{
constexpr int Bins = 241; // -12 to 12 degrees in steps of 0.1

struct Histogram {
    std::array<double, Bins> values{};

    // An angle of 0 goes to bin 120 and 1.5 to bin 135; what lies outside the range is dropped.
    void add(double angle, double weight)
    {
        const int bin = int(std::floor((angle + 12) * 10 + 0.5));
        if (bin >= 0 && bin < Bins)
            values[size_t(bin)] += weight;
    }
    Histogram smoothed() const
    {
        Histogram result;
        for (int i = 0; i < Bins; ++i) {
            // The weights fall from 1 in the middle to 1/6 at half a degree. They aren't divided
            // by their sum, so a peak is the edge weight gathered around it and can be compared
            // with the total.
            for (int k = -5; k <= 5; ++k) {
                if (i + k >= 0 && i + k < Bins)
                    result.values[size_t(i)] += values[size_t(i + k)] * (1 - std::abs(k) / 6.);
            }
        }
        return result;
    }
    double peak() const { return *std::ranges::max_element(values); }
    // The first of equal peaks wins, so an empty histogram answers -12.
    double angle() const { return double(std::ranges::max_element(values) - values.begin()) / 10 - 12; }
};

double rounded(double angle)
{
    // Adding 0 turns -0 into 0.
    return std::round(angle * 10) / 10 + 0.;
}

// How much of the width one straight line at this angle covers: a horizon covers all of it, a wall rarely.
double longestLine(const EdgeField &field, double angle)
{
    constexpr int columns = 32;
    const double slope = std::tan(angle * std::numbers::pi / 180);
    int covered = 0;
    // Taking away the slope puts the points of one line into one row, 4 pixels high. The second
    // round shifts the rows by half, for lines that straddle a border. The set sorts by row and
    // drops duplicates, so count is the number of columns with an edge: 29 of 32 reach the 0.9
    // that the caller asks for, 28 don't.
    for (const double shift : {0., 0.5}) {
        std::set<std::pair<int, int>> cells;
        for (const auto &edge : field.edges) {
            if (std::abs(edge.angle - angle) <= 1)
                cells.emplace(int(std::floor((edge.y - edge.x * slope) / 4 + shift)),
                              int(edge.x) * columns / field.width);
        }
        int count = 0;
        int row = 0;
        for (const auto &cell : cells) {
            count = cell.first == row && count > 0 ? count + 1 : 1;
            row = cell.first;
            covered = std::max(covered, count);
        }
    }
    return double(covered) / columns;
}

// Clear upright lines decide alone: walls in perspective, signs and sails pass for horizons.
std::optional<double> byPlumbLines(const PlumbLines &lines, const Histogram &level)
{
    const double lean = -std::atan(lines.lean.tilt) * 180 / std::numbers::pi;
    const double flat = level.angle();
    const bool isConfirmed = std::abs(flat - lean) <= 1 || (std::abs(lean) >= 2 && std::abs(flat) >= 0.5);
    const bool isTilted = std::abs(lean) >= 0.5 && lines.near(0) < lines.near(lean) / 2;
    return isTilted && isConfirmed ? std::optional(rounded(-lean)) : std::nullopt;
}
} // namespace

std::optional<double> LevelAngle::of(const EdgeField &field)
{
    Histogram level, plumb;
    double total = 0;
    for (const auto &edge : field.edges) {
        total += edge.weight;
        // An upright edge turned by 2 degrees has the angle -88 and becomes 2, like a level edge
        // turned as far. The total also counts slanting edges, which lowers the share of a peak.
        if (std::abs(edge.angle) < 12)
            level.add(edge.angle, edge.weight);
        else if (std::abs(edge.angle) > 78)
            plumb.add(edge.angle - (edge.angle > 0 ? 90 : -90), edge.weight / 2);
    }
    if (total == 0)
        return {};
    level = level.smoothed();
    plumb = plumb.smoothed();
    const auto lines = PlumbLines::of(field);
    if (lines && lines->kept > 0.4 && lines->lean.convergence > -0.05 && lines->lean.convergence <= 0.4)
        return byPlumbLines(*lines, level);

    Histogram both;
    std::ranges::transform(level.values, plumb.values, both.values.begin(), std::plus());
    const double angle = both.angle();
    const double share = both.peak() / total;
    if (qEnvironmentVariableIsSet("PICKFRAME_EDIT_DEBUG"))
        printf("   level: edge peak %+.1f°, share %.3f, vs level %.2f\n", angle, share,
               both.values[Bins / 2] / std::max(both.peak(), 1e-9));
    // The tiny addition absorbs rounding errors when peaks lie exactly one degree apart.
    const bool agree = std::max(std::abs(level.angle() - angle), std::abs(plumb.angle() - angle)) <= 1 + 1e-9;
    const bool isClear = share > 0.05 && (agree || share > 0.12 || longestLine(field, angle) >= 0.9);
    const bool isTilted = std::abs(angle) > 0.49 && both.values[Bins / 2] < both.peak() / 2;
    return isClear && isTilted ? std::optional(rounded(-angle)) : std::nullopt;
}
