#include "Rendering/Masks/MaskRaster.h"

#include "Platform/Image/Raster.h"
#include "Platform/System/Threads.h"
#include "Platform/Vision/SoftMap.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace
{
constexpr int Longest = 1024, Shortest = 16;
using MaskMaps::inBands;

// The sum over each row's window; `counts` has its width.
void sumRow(const float *source, int width, int radius, float *target)
{
    double sum = std::accumulate(source, source + std::min(radius, width), 0.);
    for (int x = 0; x < width; ++x) {
        if (x + radius < width)
            sum += source[x + radius];
        if (x - radius > 0)
            sum -= source[x - radius - 1];
        target[x] = float(sum / (std::min(x + radius, width - 1) - std::max(x - radius, 0) + 1));
    }
}
} // namespace

QSize MaskRaster::workingSize(const QSize &photo)
{
    const double scale = std::min(1., Longest / double(std::max(photo.width(), photo.height())));
    return {std::max(Shortest, int(photo.width() * scale)), std::max(Shortest, int(photo.height() * scale))};
}

MaskRaster::MaskRaster(const QImage &photo)
{
    if (photo.isNull())
        return;
    m_image = Raster::inSrgb(Raster::scaled(photo, workingSize(photo.size()))).convertToFormat(QImage::Format_RGBX8888);
    if (m_image.isNull())
        return;
    const size_t count = size_t(width()) * size_t(height());
    for (MaskMap *plane : {&m_red, &m_green, &m_blue, &m_luma})
        plane->resize(count);
    inBands(height(), [this](int from, int to) {
        for (int y = from; y < to; ++y) {
            const uchar *pixel = m_image.constScanLine(y);
            for (size_t i = size_t(y) * size_t(width()); i < size_t(y + 1) * size_t(width()); ++i, pixel += 4) {
                m_red[i] = float(pixel[0]) / 255;
                m_green[i] = float(pixel[1]) / 255;
                m_blue[i] = float(pixel[2]) / 255;
                m_luma[i] = 0.2126f * m_red[i] + 0.7152f * m_green[i] + 0.0722f * m_blue[i];
            }
        }
    });
}

MaskMap MaskRaster::enlarged(const SoftMap &map) const
{
    return MaskMaps::resized(map.values, {map.width, map.height}, size());
}

MaskMap MaskRaster::boxed(const MaskMap &map, int radius) const
{
    const int w = width(), h = height();
    MaskMap rows(map.size()), result(map.size());
    inBands(h, [&](int from, int to) {
        for (int y = from; y < to; ++y)
            sumRow(map.data() + size_t(y) * size_t(w), w, radius, rows.data() + size_t(y) * size_t(w));
    });
    inBands(h, [&](int from, int to) {
        std::vector<double> sums(size_t(w), 0.);
        const auto add = [&](int y, double sign) {
            const float *row = rows.data() + size_t(y) * size_t(w);
            for (size_t x = 0; x < size_t(w); ++x)
                sums[x] += sign * double(row[x]);
        };
        for (int y = std::max(0, from - radius); y < std::min(h, from + radius); ++y)
            add(y, 1);
        for (int y = from; y < to; ++y) {
            if (y + radius < h)
                add(y + radius, 1);
            if (y > from && y - radius > 0)
                add(y - radius - 1, -1);
            const double count = std::min(y + radius, h - 1) - std::max(y - radius, 0) + 1;
            float *target = result.data() + size_t(y) * size_t(w);
            for (size_t x = 0; x < size_t(w); ++x)
                target[x] = float(sums[x] / count);
        }
    });
    return result;
}

MaskMap MaskRaster::guided(const MaskMap &map, int radius, float epsilon) const
{
    const size_t count = map.size();
    MaskMap product(count), square(count);
    for (size_t i = 0; i < count; ++i) {
        product[i] = m_luma[i] * map[i];
        square[i] = m_luma[i] * m_luma[i];
    }
    const MaskMap guide = boxed(m_luma, radius), mean = boxed(map, radius);
    MaskMap slope = boxed(product, radius), offset = boxed(square, radius);
    for (size_t i = 0; i < count; ++i) {
        slope[i] = (slope[i] - guide[i] * mean[i]) / (offset[i] - guide[i] * guide[i] + epsilon);
        offset[i] = mean[i] - slope[i] * guide[i];
    }
    slope = boxed(slope, radius);
    offset = boxed(offset, radius);
    for (size_t i = 0; i < count; ++i)
        slope[i] = std::clamp(slope[i] * m_luma[i] + offset[i], 0.f, 1.f);
    return slope;
}

QImage MaskRaster::grey(const MaskMap &map) const
{
    return MaskMaps::grey(map, size());
}

void MaskMaps::inBands(int height, const std::function<void(int from, int to)> &body)
{
    constexpr int Workers = 4, Bands = 2 * Workers, Small = 520;
    if (height <= Small) // done before another thread has begun
        return body(0, height);
    Threads::parallel(Bands, Workers, [&](int band) { body(height * band / Bands, height * (band + 1) / Bands); });
}

double MaskMaps::mean(const MaskMap &map)
{
    return map.empty() ? 0 : std::accumulate(map.begin(), map.end(), 0.) / double(map.size());
}

MaskMap MaskMaps::resized(const MaskMap &map, const QSize &from, const QSize &to)
{
    struct Place {
        size_t first = 0, second = 0;
        float share = 0; // of the second
    };
    const auto places = [](int source, int target) {
        std::vector<Place> result;
        for (int i = 0; i < target; ++i) {
            const double at = std::clamp((i + 0.5) * source / target - 0.5, 0., source - 1.);
            const int first = int(at);
            result.push_back({size_t(first), size_t(std::min(first + 1, source - 1)), float(at - first)});
        }
        return result;
    };
    const auto columns = places(from.width(), to.width()), rows = places(from.height(), to.height());
    MaskMap result(size_t(to.width()) * size_t(to.height()));
    inBands(to.height(), [&](int start, int end) {
        MaskMap row(size_t(from.width()));
        for (size_t y = size_t(start); y < size_t(end); ++y) {
            const float *upper = map.data() + rows[y].first * row.size();
            const float *lower = map.data() + rows[y].second * row.size();
            for (size_t x = 0; x < row.size(); ++x)
                row[x] = upper[x] + (lower[x] - upper[x]) * rows[y].share;
            float *target = result.data() + y * columns.size();
            for (size_t x = 0; x < columns.size(); ++x)
                target[x] = row[columns[x].first] + (row[columns[x].second] - row[columns[x].first]) * columns[x].share;
        }
    });
    return result;
}

QImage MaskMaps::grey(const MaskMap &map, const QSize &size)
{
    QImage image(size, QImage::Format_Grayscale8);
    for (int y = 0; y < image.height(); ++y) {
        const float *source = map.data() + size_t(y) * size_t(size.width());
        uchar *target = image.scanLine(y);
        for (int x = 0; x < size.width(); ++x)
            target[x] = uchar(std::clamp(source[x], 0.f, 1.f) * 255 + 0.5f);
    }
    return image;
}
