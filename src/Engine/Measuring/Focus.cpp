#include "Engine/Measuring/Focus.h"

#include "Platform/System/ProcessorVersions.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>
#include <numbers>
#include <numeric>

namespace
{
using NativeQuality::Plane;

// The photo is divided into fields. In each, the slopes (first derivatives, squared) say how strong the edges are, and
// the bends (second ones, squared) how suddenly they begin and end. Blur takes more of the bends: bends against slopes
// say how sharp a field is. What the smoothest fields show is noise, and subtracted from all.
constexpr int Fields = 16; // in each direction
constexpr int Directions = 8;
constexpr int Counted = 4;           // the sharpest fields: a petal may be all that is sharp
constexpr double LeastDetail = 0.15; // a field with lower slopes is empty
constexpr double MostNoise = 4;      // higher slopes are detail, also in the smoothest fields
constexpr double NoiseShare = 0.05;  // of the fields: the smoothest, which show nothing but noise
constexpr double Noisy = 0.5;        // slopes of the noise: half of all photos have less than 0.1, noisy ones 0.8
constexpr size_t AsLight = 32;       // so many fields of about the same light have the same noise
constexpr size_t Smoothest = 3;      // of these, the fourth smoothest shows nothing else
constexpr int Few = 40;              // with detail in no more fields, the subject is small: a bird in the sky, the moon
constexpr int Around = 5;            // fields in each direction that are looked at for a small subject
constexpr double Faint = 60;         // a photo in fog has a lower contrast()
constexpr double Plain = 4;          // so has a clear sky

using Values = std::array<double, Fields * Fields>;

// Sums of products of the first and second derivatives in one field: from these, those of any direction follow.
struct Field {
    double xx = 0, xy = 0, yy = 0;                         // slopes
    double aa = 0, bb = 0, cc = 0, ab = 0, ac = 0, bc = 0; // bends: a across, b mixed, c down
    double count = 0;
    double light = 0;

    double slope(double c, double s) const { return (c * c * xx + 2 * c * s * xy + s * s * yy) / count; }
    double bend(double c, double s) const
    {
        const double c2 = c * c, s2 = s * s, cs = c * s;
        return (c2 * c2 * aa + 4 * cs * cs * bb + s2 * s2 * cc + 4 * c2 * cs * ab + 2 * cs * cs * ac +
                4 * cs * s2 * bc) /
               count;
    }
};

using AllFields = std::array<Field, Fields * Fields>;

Plane derivative(const Plane &plane, bool vertical)
{
    static const QList<float> slope = {-0.5f, 0, 0.5f}, calm = {3 / 16.f, 10 / 16.f, 3 / 16.f};
    return NativeQuality::filter1D(NativeQuality::filter1D(plane, slope, vertical), calm, !vertical);
}

// Adds up the products of the derivatives in a part of a row, eight of each at a time.
FOR_EACH_PROCESSOR void add(const float *const *rows, int first, int last, Field &field)
{
    using Eight = float __attribute__((vector_size(32), aligned(4)));
    Eight sums[9] = {};
    const auto take = [&](int i, int count) {
        Eight values[5] = {};
        for (int row = 0; row < 5; ++row)
            std::memcpy(&values[row], rows[row] + i, sizeof(float) * size_t(count));
        const auto &[dx, dy, da, db, dc] = values;
        sums[0] += dx * dx, sums[1] += dx * dy, sums[2] += dy * dy;
        sums[3] += da * da, sums[4] += db * db, sums[5] += dc * dc;
        sums[6] += da * db, sums[7] += da * dc, sums[8] += db * dc;
    };
    int i = first;
    for (; i + 8 <= last; i += 8)
        take(i, 8);
    take(i, last - i);
    double *const totals[] = {&field.xx, &field.xy, &field.yy, &field.aa, &field.bb,
                              &field.cc, &field.ab, &field.ac, &field.bc};
    for (int sum = 0; sum < 9; ++sum) {
        for (int place = 0; place < 8; ++place)
            *totals[sum] += sums[sum][place];
    }
    field.count += last - first;
}

AllFields measure(const Plane &plane)
{
    constexpr int Band = 64; // rows at a time, so that all derivatives stay in the processor's cache
    constexpr int Reach = 2; // rows beyond that the second ones depend on
    AllFields fields;
    for (int top = 0; top < plane.height; top += Band) {
        const int first = std::max(0, top - Reach), bottom = std::min(plane.height, top + Band);
        Plane part(plane.width, std::min(plane.height, bottom + Reach) - first);
        std::copy_n(plane.row(first), part.values.size(), part.row(0));
        const Plane x = derivative(part, false), y = derivative(part, true);
        const Plane a = derivative(x, false), b = derivative(x, true), c = derivative(y, true);
        for (int row = top; row < bottom; ++row) {
            const int i = row - first;
            const float *const rows[] = {x.row(i), y.row(i), a.row(i), b.row(i), c.row(i)};
            for (int column = 0; column < Fields; ++column) {
                const int from = plane.width * column / Fields, to = plane.width * (column + 1) / Fields;
                Field &field = fields[size_t(row * Fields / plane.height * Fields + column)];
                add(rows, from, to, field);
                field.light += std::accumulate(part.row(i) + from, part.row(i) + to, 0.f);
            }
        }
    }
    return fields;
}

double noise(Values values)
{
    std::ranges::sort(values);
    const double place = NoiseShare * double(values.size() - 1);
    const auto below = size_t(place);
    return std::lerp(values[below], values[below + 1], place - double(below));
}

// What noise adds to each field. It is stronger in the shadows than in a light sky, where the smoothest fields are, and
// would pass for detail there.
struct Noise {
    Values slopes, bends;

    void raise(const Values &allSlopes, const Values &allBends, const std::array<size_t, Fields * Fields> &byLight)
    {
        const auto smoothest = [&](const Values &values, size_t first) {
            std::array<double, AsLight> near;
            std::transform(&byLight[first], &byLight[first] + AsLight, near.begin(),
                           [&](size_t i) { return values[i]; });
            std::ranges::nth_element(near, near.begin() + Smoothest);
            return near[Smoothest];
        };
        for (size_t place = 0; place < byLight.size(); ++place) {
            const size_t first = std::min(std::max(place, AsLight / 2) - AsLight / 2, byLight.size() - AsLight);
            const double found = smoothest(allSlopes, first), slope = std::min(found, MostNoise);
            if (slope > slopes[byLight[place]]) {
                slopes[byLight[place]] = slope;
                bends[byLight[place]] = smoothest(allBends, first) * slope / found;
            }
        }
    }
};

// How steep each field is along its edges and across them.
struct Edges {
    Values along, across;

    explicit Edges(const AllFields &fields)
    {
        for (size_t i = 0; i < fields.size(); ++i) {
            const Field &field = fields[i];
            const double middle = (field.xx + field.yy) / 2, away = std::hypot((field.xx - field.yy) / 2, field.xy);
            along[i] = (middle - away) / field.count;
            across[i] = (middle + away) / field.count;
        }
    }
};

// Blinds, masts, a horizon: nothing says how sharp the picture is along them.
bool runsOneWay(const Edges &edges)
{
    const double none = std::min(noise(edges.along), MostNoise);
    int detailed = 0, oneWay = 0;
    for (size_t i = 0; i < edges.along.size(); ++i) {
        const bool hasDetail = edges.across[i] > std::max(2 * none, LeastDetail);
        detailed += hasDetail;
        oneWay += hasDetail && edges.along[i] - none < 0.02 * (edges.across[i] - none);
    }
    return oneWay > 0.9 * detailed;
}

bool isNearlyEmpty(const Edges &edges)
{
    const double least = std::max(3 * std::min(noise(edges.across), MostNoise), LeastDetail);
    return std::ranges::count_if(edges.across, [&](double slope) { return slope > least; }) <= Few;
}

bool isTooSmall(const Plane &plane)
{
    return std::min(plane.width, plane.height) < 2 * Fields;
}

// How steep the photo is at its steepest places when it gets so small that no blur shows.
double contrast(const Plane &plane)
{
    const Plane small = NativeQuality::fitted(plane, NativeQuality::focusSide / 4);
    if (isTooSmall(small))
        return Faint;
    Values slopes = Edges(measure(NativeQuality::gaussian(small, 0.6))).across;
    std::ranges::nth_element(slopes, slopes.end() - Counted);
    return slopes[slopes.size() - Counted];
}

// A black or a white photo is no sky.
bool isLit(const Plane &plane)
{
    const double light = std::accumulate(plane.values.begin(), plane.values.end(), 0.) / double(plane.values.size());
    return light > 40 && light < 240;
}

// The surroundings of the field with the finest detail.
Plane subject(const Plane &plane, const AllFields &fields)
{
    const auto detail = [](const Field &field) { return (field.aa + 2 * field.bb + field.cc) / field.count; };
    const auto finest = int(std::ranges::max_element(fields, {}, detail) - fields.begin());
    const auto start = [](int length, int field) {
        return length * std::clamp(field - Around / 2, 0, Fields - Around) / Fields;
    };
    const int left = start(plane.width, finest % Fields), top = start(plane.height, finest / Fields);
    Plane part(plane.width * Around / Fields, plane.height * Around / Fields);
    for (int y = 0; y < part.height; ++y)
        std::copy_n(plane.row(top + y) + left, part.width, part.row(y));
    return part;
}

// How much all fields change in one direction.
struct Changes {
    Values slopes, bends;

    Changes(const AllFields &fields, double angle)
    {
        const double c = std::cos(angle), s = std::sin(angle);
        std::ranges::transform(fields, slopes.begin(), [&](const Field &field) { return field.slope(c, s); });
        std::ranges::transform(fields, bends.begin(), [&](const Field &field) { return field.bend(c, s); });
    }

    // Slope and bend that noise makes. Where there is detail everywhere, even the smoothest fields show more.
    std::pair<double, double> noise() const
    {
        const double smoothest = ::noise(slopes), slope = std::min(smoothest, MostNoise);
        return {slope, smoothest > 0 ? ::noise(bends) * slope / smoothest : 0};
    }
};

// The sharpness of the sharpest fields, in the direction that has least. Only fields within reach of the middle count.
// When the fields are those of a part, `photo` are those of the whole: what is noise there is no detail here. A face is
// too small to tell how noisy its lighter and darker places are.
double weakest(const AllFields &fields, const AllFields &photo, double reach = Fields, bool isFace = false)
{
    std::array<size_t, Fields * Fields> byLight;
    std::iota(byLight.begin(), byLight.end(), 0);
    std::ranges::sort(byLight, {}, [&](size_t i) { return fields[i].light / fields[i].count; });
    double least = 1;
    for (int direction = 0; direction < Directions; ++direction) {
        const double angle = std::numbers::pi * direction / Directions;
        const Changes changes(fields, angle);
        const auto &[slopes, bends] = changes;
        const auto [noiseSlope, noiseBend] = std::max(changes.noise(), Changes(photo, angle).noise());
        Noise floor;
        floor.slopes.fill(noiseSlope);
        floor.bends.fill(noiseBend);
        if (!isFace && noiseSlope > Noisy)
            floor.raise(slopes, bends, byLight);
        Values ratios = {};
        for (size_t i = 0; i < ratios.size(); ++i) {
            constexpr double Middle = (Fields - 1) / 2.;
            const bool isNear = std::hypot(double(i % Fields) - Middle, double(i / Fields) - Middle) < reach;
            if (isNear && slopes[i] > std::max(3 * floor.slopes[i], LeastDetail)) // less may be noise that has luck
                ratios[i] = std::max(0., bends[i] - 1.25 * floor.bends[i]) / (slopes[i] - floor.slopes[i]);
        }
        std::ranges::sort(ratios);
        least = std::min(least, std::accumulate(ratios.end() - Counted, ratios.end(), 0.) / Counted);
    }
    return least;
}
} // namespace

double NativeQuality::focus(const Plane &grey)
{
    if (isTooSmall(grey))
        return 0;
    const auto fields = measure(gaussian(grey, 0.6));
    const double least = weakest(fields, fields);
    if (least >= sharpFocus)
        return least;
    const double contrast = ::contrast(grey);
    if (contrast < Plain && isLit(grey)) // nothing is there that could be blurred
        return sharpFocus;
    // Something small, or a shore in the fog, is sharp in too few of the fields that count. How sharp, so little can't
    // tell: frames of one bird differ by its wings.
    const Edges edges(fields);
    if (contrast < Faint || isNearlyEmpty(edges)) {
        const Plane part = subject(grey, fields);
        if (!isTooSmall(part) && weakest(measure(gaussian(part, 0.6)), fields) >= blurredFocus)
            return sharpFocus;
    }
    return runsOneWay(edges) ? std::max(least, blurredFocus) : least;
}

double NativeQuality::faceFocus(const Plane &face)
{
    const Plane small = fitted(face, 256);
    if (isTooSmall(small))
        return 0;
    const auto fields = measure(gaussian(small, 0.6));
    return weakest(fields, fields, Fields / 4., true);
}
