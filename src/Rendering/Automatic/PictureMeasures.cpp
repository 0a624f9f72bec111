#include "PictureMeasures.h"

#include "Edits/OKLab.h"
#include "Platform/Image/Raster.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace
{
constexpr int LongestSide = 256;
constexpr double SmallestFace = 0.002; // of the photo

constexpr double MostBurnt = 0.01; // share of the pixels that may turn white for the sake of the others

double centre(size_t bin)
{
    return (double(bin) + 0.5) / 255;
}

ColorTriple colorOf(QRgb pixel)
{
    return {qRed(pixel) / 255., qGreen(pixel) / 255., qBlue(pixel) / 255.};
}

void addLight(ColorTriple &sum, QRgb pixel)
{
    static const auto light = [] {
        std::array<double, 256> table{};
        for (size_t i = 0; i < table.size(); ++i)
            table[i] = OKLab::decoded(double(i) / 255);
        return table;
    }();
    sum.x += light[size_t(qRed(pixel))];
    sum.y += light[size_t(qGreen(pixel))];
    sum.z += light[size_t(qBlue(pixel))];
}

// Without the sides that are beyond it or, with shares below 0, a part of what lies inside.
bool contains(const QRectF &rect, const QPointF &at, double across = 0, double down = 0)
{
    const double dx = across * rect.width();
    const double dy = down * rect.height();
    return at.x() >= rect.left() - dx && at.x() < rect.right() + dx && at.y() >= rect.top() - dy &&
           at.y() < rect.bottom() + dy;
}
} // namespace

void Brightness::add(double light)
{
    ++m_bins[size_t(std::clamp(int(255 * light), 0, 255))];
    ++m_count;
}

double Brightness::percentile(double share) const
{
    const int target = int(share * m_count);
    int sum = 0;
    for (size_t bin = 0; bin < m_bins.size(); ++bin) {
        sum += m_bins[bin];
        if (sum > target)
            return centre(bin);
    }
    return 1;
}

double Brightness::brighter(double limit, double ev) const
{
    int sum = 0;
    for (size_t bin = 0; bin < m_bins.size(); ++bin)
        sum += Light::shifted(centre(bin), ev) > limit ? m_bins[bin] : 0;
    return double(sum) / std::max(1, m_count);
}

double Brightness::darker(double limit, double ev) const
{
    int sum = 0;
    for (size_t bin = 0; bin < m_bins.size(); ++bin)
        sum += Light::shifted(centre(bin), ev) < limit ? m_bins[bin] : 0;
    return double(sum) / std::max(1, m_count);
}

double Brightness::unburnt(double wanted, double before) const
{
    const double most = brighter(Light::White, before) + MostBurnt;
    while (wanted > 0 && brighter(Light::White, before + wanted) > most)
        wanted = std::max(0., wanted - 0.05);
    return wanted;
}

// Where a pixel lies.
struct PictureMeasures::Zone {
    bool isFace = false;   // in the middle of one
    bool isAround = false; // beside one

    static Zone of(const QPointF &at, const QList<QRectF> &faces)
    {
        Zone zone;
        bool isWithin = false;
        for (const QRectF &face : faces) {
            zone.isFace |= contains(face, at, -0.22, -0.22);
            zone.isAround |= contains(face, at, 0.6, 0.4);
            isWithin |= contains(face, at);
        }
        zone.isAround &= !isWithin;
        return zone;
    }
};

PictureMeasures::PictureMeasures(const QImage &photo, const QList<QRectF> &faces)
{
    if (photo.isNull())
        return;
    const double scale = std::min(1., double(LongestSide) / std::max(photo.width(), photo.height()));
    const QSize size(std::max(1, int(photo.width() * scale)), std::max(1, int(photo.height() * scale)));
    m_small = Raster::inSrgb(scale < 1 ? Raster::scaled(photo, size) : photo).convertToFormat(QImage::Format_RGB32);
    QList<QRectF> kept;
    for (const QRectF &face : faces) {
        if (const double area = face.width() * face.height(); area >= SmallestFace) {
            kept.append(face);
            m_largestFace = std::max(m_largestFace, area);
        }
    }
    m_count = m_small.width() * m_small.height();
    for (int y = 0; y < m_small.height(); ++y) {
        const auto *const row = reinterpret_cast<const QRgb *>(m_small.constScanLine(y));
        for (int x = 0; x < m_small.width(); ++x)
            add(row[x], Zone::of({(x + 0.5) / m_small.width(), (y + 0.5) / m_small.height()}, kept));
    }
    if (m_count == 0)
        return;
    m_chroma /= m_count;
    std::ranges::sort(m_faceLuma);
    m_usesFaces = !m_faceLuma.isEmpty() && double(m_faceLuma.size()) >= 0.002 * m_count;
    m_skinChroma /= std::max<double>(1, double(m_faceLuma.size()));
    m_isNeutral = m_neutralCount > 0.03 * m_count;
    if (m_surroundCount > 0)
        m_surround = m_surroundSum / m_surroundCount;
}

void PictureMeasures::add(QRgb pixel, const Zone &zone)
{
    const ColorTriple color = colorOf(pixel);
    const double luma = Light::luma(color);
    const double most = std::max({color.x, color.y, color.z});
    const double chroma = most - std::min({color.x, color.y, color.z});
    m_luma.add(luma);
    m_peaks.add(most);
    m_chroma += chroma;
    if (zone.isAround && !zone.isFace) {
        m_surroundSum += luma;
        ++m_surroundCount;
    }
    if (zone.isFace && luma > 0.06 && luma < 0.99 && color.z < color.x && chroma > 0.03) {
        m_faceLuma.append(luma);
        m_skinChroma += chroma;
        addLight(m_skin, pixel);
    } else if (luma > 0.15) {
        if (luma < 0.92)
            addLight(m_middle, pixel);
        // White says most about the colour of the light.
        if (chroma < 0.1) {
            addLight(m_neutral, pixel);
            ++m_neutralCount;
        }
    }
}

double PictureMeasures::face(double share) const
{
    return m_faceLuma[std::min(m_faceLuma.size() - 1, qsizetype(double(m_faceLuma.size()) * share))];
}

double PictureMeasures::faceRoom(double ev) const
{
    return std::max(0., Light::stops(0.85, Light::shifted(face(0.98), ev)));
}

std::optional<PictureMeasures::Area> PictureMeasures::area(const QImage &mask) const
{
    if (mask.isNull() || isEmpty())
        return {};
    const QImage weights = Raster::scaled(mask, m_small.size()).convertToFormat(QImage::Format_Grayscale8);
    Area area;
    double inside = 0;
    for (int y = 0; y < m_small.height(); ++y) {
        const auto *const row = reinterpret_cast<const QRgb *>(m_small.constScanLine(y));
        for (int x = 0; x < m_small.width(); ++x) {
            const ColorTriple color = colorOf(row[x]);
            const double weight = weights.constScanLine(y)[x] / 255.;
            const double luma = Light::luma(color);
            const double most = std::max({color.x, color.y, color.z});
            const double chroma = most - std::min({color.x, color.y, color.z});
            inside += weight;
            area.inside += luma * weight;
            area.outside += luma * (1 - weight);
            area.saturation += chroma / std::max(most, 0.001) * weight;
            (weight > 0.5 ? area.light : area.around).add(luma);
        }
    }
    if (inside <= 1 || m_count - inside <= 1)
        return {};
    area.inside /= inside;
    area.outside /= m_count - inside;
    area.saturation /= inside;
    return area;
}

double Light::luma(const ColorTriple &pixel)
{
    return 0.2126 * pixel.x + 0.7152 * pixel.y + 0.0722 * pixel.z;
}

double Light::shifted(double value, double ev)
{
    return ev == 0 ? value : std::min(1., OKLab::encoded(std::max(0., OKLab::decoded(value) * std::exp2(ev))));
}

double Light::stops(double to, double value)
{
    return std::log2(OKLab::decoded(to) / std::max(0.0001, OKLab::decoded(value)));
}
