#include "Rendering/Masks/AreaSpread.h"

#include "Platform/Image/Raster.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numeric>
#include <utility>

namespace
{
constexpr int Longest = 512;                         // the small copy on which areas spread
constexpr float Places = 64;                         // cells along its longest side
constexpr float LightStep = 0.04f, TintStep = 0.03f; // from one cell to the next
constexpr float Own = 10;                            // a cell's tie to itself: two for each kind of step
constexpr float Spreading = 50;                      // how much the neighbours count against the network's word
constexpr float OutsideTrust = 0.12f;                // near fine things the network misses more than it adds
constexpr int Passes = 4, Steps = 30;
constexpr float Noise = 1e-4f; // of colours

float dot(const std::vector<float> &a, const std::vector<float> &b)
{
    return float(std::inner_product(a.begin(), a.end(), b.begin(), 0.));
}

QImage smallCopy(const QImage &photo)
{
    const double scale = std::min(1., Longest / double(std::max(photo.width(), photo.height())));
    return scale < 1 ? Raster::scaled(photo, photo.size() * scale) : photo;
}

int radiusOf(const MaskRaster &photo)
{
    return std::max(2, std::max(photo.width(), photo.height()) / 128);
}

// The mean of the product around each pixel.
MaskMap together(const MaskRaster &photo, const MaskMap &a, const MaskMap &b)
{
    MaskMap product(a.size());
    std::ranges::transform(a, b, product.begin(), std::multiplies());
    return photo.boxed(product, radiusOf(photo));
}
} // namespace

AreaSpread::AreaSpread(const MaskRaster &photo) : m_photo(photo), m_small(smallCopy(photo.image()))
{
    findColours();
    findCells();
    // Each cell's ties weigh as much together as it has pixels.
    m_scales.assign(m_sizes.size(), 1);
    for (int pass = 0; pass < 12; ++pass) {
        const Values near = around(m_scales);
        for (size_t i = 0; i < near.size(); ++i)
            m_scales[i] = std::sqrt(m_scales[i] * m_sizes[i] / near[i]);
    }
    m_ties = around(m_scales);
    for (size_t i = 0; i < m_ties.size(); ++i)
        m_ties[i] *= m_scales[i];
}

void AreaSpread::findColours()
{
    const std::array colours = {&m_small.red(), &m_small.green(), &m_small.blue()};
    for (size_t c = 0; c < 3; ++c)
        m_means[c] = m_small.boxed(*colours[c], radiusOf(m_small));
    for (size_t a = 0, k = 0; a < 3; ++a) {
        for (size_t b = a; b < 3; ++b)
            m_spreads[k++] = together(m_small, *colours[a], *colours[b]);
    }
    for (size_t i = 0; i < m_small.luma().size(); ++i) {
        const float r = m_means[0][i], g = m_means[1][i], b = m_means[2][i];
        const float rr = m_spreads[0][i] - r * r + Noise, rg = m_spreads[1][i] - r * g, rb = m_spreads[2][i] - r * b;
        const float gg = m_spreads[3][i] - g * g + Noise, gb = m_spreads[4][i] - g * b;
        const float bb = m_spreads[5][i] - b * b + Noise;
        const std::array inverse = {gg * bb - gb * gb, gb * rb - rg * bb, rg * gb - gg * rb,
                                    rr * bb - rb * rb, rg * rb - rr * gb, rr * gg - rg * rg};
        const float all = rr * inverse[0] + rg * inverse[1] + rb * inverse[2];
        for (size_t k = 0; k < inverse.size(); ++k)
            m_spreads[k][i] = inverse[k] / all;
    }
}

void AreaSpread::findCells()
{
    // Five numbers in one: place, brightness and two colour differences, each with room for a step beyond its ends.
    constexpr std::array<uint32_t, 5> steps = {1, 1 << 7, 1 << 14, 1 << 19, 1 << 25};
    const float place = Places / float(std::max(m_small.width(), m_small.height()));
    m_cellOf.resize(m_small.luma().size());
    for (size_t i = 0; i < m_cellOf.size(); ++i) {
        const float luma = m_small.luma()[i];
        const size_t x = i % size_t(m_small.width()), y = i / size_t(m_small.width());
        const std::array<float, 5> at = {float(x) * place + 1, float(y) * place + 1, luma / LightStep + 1,
                                         (m_small.blue()[i] - luma) / TintStep + 32,
                                         (m_small.red()[i] - luma) / TintStep + 32};
        for (size_t k = 0; k < at.size(); ++k)
            m_cellOf[i] += uint32_t(at[k] + 0.5f) * steps[k];
    }
    std::vector<uint32_t> keys = m_cellOf;
    std::ranges::sort(keys);
    keys.erase(std::unique(keys.begin(), keys.end()), keys.end());
    const auto find = [&](uint32_t key) { return uint32_t(std::ranges::lower_bound(keys, key) - keys.begin()); };
    m_sizes.resize(keys.size());
    uint32_t last = keys.front(), number = 0;
    for (uint32_t &cell : m_cellOf) {
        if (cell != last)
            number = find(last = cell);
        cell = number;
        m_sizes[cell] += 1;
    }
    for (uint32_t cell = 0; cell < keys.size(); ++cell) {
        for (const uint32_t step : steps) {
            const uint32_t next = find(keys[cell] + step);
            if (next < keys.size() && keys[next] == keys[cell] + step)
                m_neighbours.push_back({cell, next});
        }
    }
}

AreaSpread::Values AreaSpread::sums(const MaskMap &map) const
{
    Values result(m_sizes.size());
    for (size_t i = 0; i < map.size(); ++i)
        result[m_cellOf[i]] += map[i];
    return result;
}

AreaSpread::Values AreaSpread::around(const Values &values) const
{
    Values result(values);
    for (float &value : result)
        value *= Own;
    for (const auto &[one, other] : m_neighbours) {
        result[one] += values[other];
        result[other] += values[one];
    }
    return result;
}

// How strongly each cell is held by its neighbours and its own weight.
AreaSpread::Values AreaSpread::pulled(const Values &weights, const Values &values) const
{
    Values scaled(values);
    for (size_t i = 0; i < values.size(); ++i)
        scaled[i] *= m_scales[i];
    Values result = around(scaled);
    for (size_t i = 0; i < values.size(); ++i)
        result[i] = Spreading * (m_ties[i] * values[i] - m_scales[i] * result[i]) + weights[i] * values[i];
    return result;
}

// The smoothest values that keep close to the wish, by conjugate gradients from the values given.
void AreaSpread::settle(const Wish &wish, Values &values) const
{
    const size_t count = values.size();
    Values rest = pulled(wish.weights, values), towards(count);
    for (size_t i = 0; i < count; ++i)
        rest[i] = wish.values[i] - rest[i];
    const auto aim = [&] {
        for (size_t i = 0; i < count; ++i)
            towards[i] = rest[i] / (Spreading * (m_ties[i] - Own * m_scales[i] * m_scales[i]) + wish.weights[i]);
        return dot(rest, towards);
    };
    float error = aim();
    Values direction = towards;
    const float enough = 1e-5f * dot(wish.values, wish.values);
    for (int step = 0; step < Steps && dot(rest, rest) > enough; ++step) {
        const Values change = pulled(wish.weights, direction);
        const float length = error / dot(direction, change);
        for (size_t i = 0; i < count; ++i) {
            values[i] += length * direction[i];
            rest[i] -= length * change[i];
        }
        const float last = std::exchange(error, aim());
        for (size_t i = 0; i < count; ++i)
            direction[i] = towards[i] + error / last * direction[i];
    }
}

MaskMap AreaSpread::spread(const MaskMap &rough) const
{
    const MaskMap marked = MaskMaps::resized(rough, m_photo.size(), m_small.size());
    MaskMap trust(marked.size()), trusted(marked.size()), certain(marked.size());
    for (size_t i = 0; i < marked.size(); ++i) {
        const float clear = (2 * marked[i] - 1) * (2 * marked[i] - 1);
        trust[i] = (marked[i] < 0.5f ? OutsideTrust : 1) * clear + 0.02f;
        trusted[i] = trust[i] * marked[i];
        certain[i] = std::clamp((marked[i] - 0.85f) / 0.1f, 0.f, 1.f);
    }
    const Values sure = sums(certain);
    Wish wish{sums(trust), sums(trusted)};
    Values values(m_sizes.size());
    for (size_t i = 0; i < values.size(); ++i)
        values[i] = wish.values[i] / wish.weights[i];
    // Each pass takes the last one's answer, made clearer, for the network's; only what is sure stays.
    for (int pass = 0; pass < Passes; ++pass) {
        settle(wish, values);
        for (size_t i = 0; i < values.size(); ++i) {
            const float weight = (std::abs(2 * values[i] - 1) / 2 + 0.01f) * m_sizes[i];
            wish.weights[i] = weight + sure[i];
            wish.values[i] = weight * MaskMaps::smooth(values[i], 0.25f, 0.75f) + sure[i];
        }
    }
    MaskMap result(marked.size());
    for (size_t i = 0; i < result.size(); ++i)
        result[i] = std::clamp(values[m_cellOf[i]], 0.f, 1.f);
    return followed(result);
}

double AreaSpread::unclear(const MaskMap &area) const
{
    if (area.empty())
        return 0;
    const MaskMap map = MaskMaps::resized(area, m_photo.size(), m_small.size());
    const MaskMap mean = m_small.boxed(m_small.luma(), radiusOf(m_small));
    const MaskMap square = together(m_small, m_small.luma(), m_small.luma());
    double sum = 0, unclear = 0;
    for (size_t i = 0; i < map.size(); ++i) {
        const bool isPlain = square[i] - mean[i] * mean[i] < 4 * Noise;
        sum += double(map[i]);
        unclear += isPlain ? double(4 * map[i] * (1 - map[i])) : 0;
    }
    return sum > 0 ? unclear / sum : 0;
}

// A guided filter: how the area follows from the colours around each pixel is found in the small copy and holds for
// the fine things of the large one.
MaskMap AreaSpread::followed(const MaskMap &map) const
{
    const std::array colours = {&m_small.red(), &m_small.green(), &m_small.blue()};
    std::array<MaskMap, 4> slopes; // of the three colours, and the offset
    for (size_t c = 0; c < 3; ++c)
        slopes[c] = together(m_small, *colours[c], map);
    slopes[3] = m_small.boxed(map, radiusOf(m_small));
    for (size_t i = 0; i < map.size(); ++i) {
        const float r = slopes[0][i] - m_means[0][i] * slopes[3][i], g = slopes[1][i] - m_means[1][i] * slopes[3][i],
                    b = slopes[2][i] - m_means[2][i] * slopes[3][i];
        slopes[0][i] = m_spreads[0][i] * r + m_spreads[1][i] * g + m_spreads[2][i] * b;
        slopes[1][i] = m_spreads[1][i] * r + m_spreads[3][i] * g + m_spreads[4][i] * b;
        slopes[2][i] = m_spreads[2][i] * r + m_spreads[4][i] * g + m_spreads[5][i] * b;
        for (size_t c = 0; c < 3; ++c)
            slopes[3][i] -= slopes[c][i] * m_means[c][i];
    }
    for (MaskMap &slope : slopes)
        slope = MaskMaps::resized(m_small.boxed(slope, radiusOf(m_small)), m_small.size(), m_photo.size());
    MaskMap result(m_photo.luma().size());
    for (size_t i = 0; i < result.size(); ++i)
        result[i] = std::clamp(slopes[0][i] * m_photo.red()[i] + slopes[1][i] * m_photo.green()[i] +
                                   slopes[2][i] * m_photo.blue()[i] + slopes[3][i],
                               0.f, 1.f);
    return result;
}
