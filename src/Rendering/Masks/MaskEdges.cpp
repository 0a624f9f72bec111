#include "Rendering/Masks/MaskEdges.h"

#include "Platform/System/Threads.h"

#include <algorithm>
#include <array>

namespace
{
constexpr int Cell = 4; // the colours of a side change slowly: they are gathered in blocks of pixels

// Number of pixels, their colours' sums, and the sum of the colours' squares.
using Sums = std::array<double, 5>;

struct Side {
    int columns = 0, rows = 0;
    std::vector<Sums> cells;

    Side() = default;
    // Each cell gets what lies around it.
    Side(const MaskRaster &photo, int radius, const auto &belongs)
        : columns((photo.width() + Cell - 1) / Cell), rows((photo.height() + Cell - 1) / Cell),
          cells(size_t(columns) * size_t(rows), Sums{})
    {
        size_t i = 0;
        for (int y = 0; y < photo.height(); ++y) {
            Sums *row = cells.data() + size_t(y / Cell) * size_t(columns);
            for (int x = 0; x < photo.width(); ++x, ++i) {
                if (!belongs(i))
                    continue;
                const double r = photo.red()[i], g = photo.green()[i], b = photo.blue()[i];
                Sums &sums = row[x / Cell];
                sums[0] += 1;
                sums[1] += r;
                sums[2] += g;
                sums[3] += b;
                sums[4] += r * r + g * g + b * b;
            }
        }
        blur(columns, 1, rows, columns, radius);
        blur(rows, columns, columns, 1, radius);
    }

private:
    void blur(int count, int step, int lines, int lineStep, int radius)
    {
        std::vector<Sums> line(size_t(count), Sums{});
        for (int n = 0; n < lines; ++n) {
            Sums *first = cells.data() + size_t(n) * size_t(lineStep);
            for (int i = 0; i < count; ++i)
                line[size_t(i)] = first[size_t(i) * size_t(step)];
            Sums sum{};
            const auto add = [&](int i, double sign) {
                for (size_t k = 0; k < sum.size(); ++k)
                    sum[k] += sign * line[size_t(i)][k];
            };
            for (int i = 0; i < std::min(radius, count); ++i)
                add(i, 1);
            for (int i = 0; i < count; ++i) {
                if (i + radius < count)
                    add(i + radius, 1);
                if (i - radius > 0)
                    add(i - radius - 1, -1);
                first[size_t(i) * size_t(step)] = sum;
            }
        }
    }
};

// How a pixel's colour is judged here: colour * weights + offset is 0 on the outside, and the trust on the inside.
struct Judge {
    std::array<float, 3> weights{};
    float offset = 0;
    float trust = 0;

    // Who can't be trusted has no say in it.
    Judge towards(const Judge &other, float share) const
    {
        const auto mixed = [share](float from, float to) { return from + share * (to - from); };
        return {{mixed(weights[0], other.weights[0]), mixed(weights[1], other.weights[1]),
                 mixed(weights[2], other.weights[2])},
                mixed(offset, other.offset),
                mixed(trust, other.trust)};
    }
};

// The two cells whose middles lie around a pixel, and how far it is on the way to the second.
struct Between {
    size_t first, second;
    float share;

    Between(int pixel, int count)
    {
        const float place = std::clamp((float(pixel) + 0.5f) / Cell - 0.5f, 0.f, float(count - 1));
        first = size_t(place);
        second = std::min(first + 1, size_t(count - 1));
        share = place - float(first);
    }
};

Judge judge(const Sums &inside, const Sums &outside, const MaskEdges::Rules &rules)
{
    constexpr double few = 4, noise = 0.002;
    if (inside[0] < few || outside[0] < few)
        return {};
    std::array<double, 3> in, out, away;
    double apart = 1e-6, spreadIn = inside[4] / inside[0], spreadOut = outside[4] / outside[0];
    for (size_t c = 0; c < 3; ++c) {
        in[c] = inside[c + 1] / inside[0];
        out[c] = outside[c + 1] / outside[0];
        away[c] = in[c] - out[c];
        apart += away[c] * away[c];
        spreadIn -= in[c] * in[c];
        spreadOut -= out[c] * out[c];
    }
    const double clearness = apart / (std::max(spreadIn, 0.) + std::max(spreadOut, 0.) / 2 + noise);
    Judge result{.trust = MaskMaps::smooth(float(clearness), rules.clear, rules.distinct)};
    for (size_t c = 0; c < 3; ++c) {
        result.weights[c] = float(away[c] / apart) * result.trust;
        result.offset -= float(out[c] * away[c] / apart) * result.trust;
    }
    return result;
}
} // namespace

MaskMap MaskEdges::followed(const MaskRaster &photo, const MaskMap &map, const Rules &rules)
{
    const int radius = std::max(1, int(rules.radius * float(std::max(photo.width(), photo.height()))) / Cell);
    // Where colours can't tell, the network's blocks would show as steps.
    constexpr int softness = 160;
    const MaskMap soft = photo.boxed(map, std::max(1, std::max(photo.width(), photo.height()) / softness));
    MaskMap result = map;
    for (int pass = 0; pass < rules.passes; ++pass) {
        Side inside, outside;
        Threads::parallel(2, 2, [&](int side) {
            if (side == 0)
                inside = Side(photo, radius, [&](size_t i) { return result[i] > 0.9f; });
            else
                outside = Side(photo, radius, [&](size_t i) { return result[i] < 0.1f; });
        });
        std::vector<Judge> judges(inside.cells.size());
        for (size_t i = 0; i < judges.size(); ++i)
            judges[i] = judge(inside.cells[i], outside.cells[i], rules);
        MaskMaps::inBands(photo.height(), [&](int from, int to) {
            const auto columns = size_t(inside.columns);
            std::vector<Judge> row(columns);
            size_t i = size_t(from) * size_t(photo.width());
            for (int y = from; y < to; ++y) {
                const Between rows(y, inside.rows);
                for (size_t c = 0; c < columns; ++c)
                    row[c] = judges[rows.first * columns + c].towards(judges[rows.second * columns + c], rows.share);
                for (int x = 0; x < photo.width(); ++x, ++i) {
                    const Between cells(x, inside.columns);
                    const Judge here = row[cells.first].towards(row[cells.second], cells.share);
                    const float plain = MaskMaps::smooth(soft[i], 0.15f, 0.85f);
                    const float colour = here.offset + here.weights[0] * photo.red()[i] +
                                         here.weights[1] * photo.green()[i] + here.weights[2] * photo.blue()[i];
                    const float own = MaskMaps::smooth(colour / std::max(here.trust, 1e-6f), 0.3f, 0.8f) *
                                      MaskMaps::smooth(map[i], 0.01f, 0.08f);
                    result[i] = plain + here.trust * (own - plain);
                }
            }
        });
    }
    return result;
}
