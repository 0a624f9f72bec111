#include "Rendering/Masks/FaceFeatures.h"

#include "Rendering/Masks/Polygons.h"

#include <algorithm>
#include <cmath>

namespace
{
constexpr int Side = FaceFeatures::Side;
constexpr size_t Count = size_t(Side) * Side;

// A filter along the rows and one along the columns: `add` joins a value into a result. Outside the picture its edge
// goes on.
template <typename Add>
MaskMap crossed(const MaskMap &map, int radius, float start, const Add &add)
{
    MaskMap rows(Count, start), result(Count, start);
    std::vector<float> line(Side + 2 * size_t(radius));
    for (size_t y = 0; y < Side; ++y) {
        const float *source = map.data() + y * Side;
        for (int x = -radius; x < Side + radius; ++x)
            line[size_t(x + radius)] = source[std::clamp(x, 0, Side - 1)];
        float *target = rows.data() + y * Side;
        for (int k = -radius; k <= radius; ++k) {
            const float *from = line.data() + k + radius;
            for (int x = 0; x < Side; ++x)
                target[x] = add(target[x], from[x], k);
        }
    }
    for (int y = 0; y < Side; ++y) {
        float *target = result.data() + size_t(y) * Side;
        for (int k = -radius; k <= radius; ++k) {
            const float *from = rows.data() + size_t(std::clamp(y + k, 0, Side - 1)) * Side;
            for (int x = 0; x < Side; ++x)
                target[x] = add(target[x], from[x], k);
        }
    }
    return result;
}

MaskMap dilated(const MaskMap &map, int radius)
{
    return crossed(map, radius, 0, [](float a, float b, int) { return std::max(a, b); });
}

MaskMap blurred(const MaskMap &map, double sigma)
{
    const int radius = int(std::ceil(3 * sigma));
    std::vector<float> weights;
    double sum = 0;
    for (int k = -radius; k <= radius; ++k)
        sum += std::exp(-k * k / (2 * sigma * sigma));
    for (int k = -radius; k <= radius; ++k)
        weights.push_back(float(std::exp(-k * k / (2 * sigma * sigma)) / sum));
    return crossed(map, radius, 0, [&](float a, float b, int k) { return a + b * weights[size_t(k + radius)]; });
}

float quantile(std::vector<float> values, double share)
{
    if (values.empty())
        return 0;
    const double place = share * double(values.size() - 1);
    const auto first = values.begin() + std::ptrdiff_t(place);
    std::nth_element(values.begin(), first, values.end());
    const float next = first + 1 == values.end() ? *first : *std::min_element(first + 1, values.end());
    return *first + float(place - std::floor(place)) * (next - *first);
}

template <typename Measure>
float quantile(const std::vector<size_t> &pixels, double share, const Measure &measure)
{
    std::vector<float> values;
    values.reserve(pixels.size());
    for (const size_t i : pixels)
        values.push_back(measure(i));
    return quantile(std::move(values), share);
}

template <typename Test>
std::vector<size_t> pixelsWhere(const Test &test)
{
    std::vector<size_t> pixels;
    for (size_t i = 0; i < Count; ++i) {
        if (test(i))
            pixels.push_back(i);
    }
    return pixels;
}

MaskMap filled(std::initializer_list<QPolygonF> polygons)
{
    QImage grey(Side, Side, QImage::Format_Grayscale8);
    grey.fill(0);
    for (const QPolygonF &polygon : polygons)
        Polygons::fill(grey, polygon, 255);
    return Polygons::map(grey);
}

struct Colours {
    MaskMap red, green, blue, luma;

    explicit Colours(const QImage &crop) : red(Count), green(Count), blue(Count), luma(Count)
    {
        for (size_t i = 0; i < Count; ++i) {
            const uchar *pixel = crop.constScanLine(int(i / Side)) + i % Side * 4;
            red[i] = float(pixel[0]) / 255;
            green[i] = float(pixel[1]) / 255;
            blue[i] = float(pixel[2]) / 255;
            luma[i] = 0.2126f * red[i] + 0.7152f * green[i] + 0.0722f * blue[i];
        }
        luma = blurred(luma, 0.5);
    }
};

// Skin of this face only: near its box, and not nearer to another one.
MaskMap ownSkin(const MaskMap &skin, const QRectF &box, const QList<QRectF> &others)
{
    const QRectF place = box.adjusted(-0.22 * box.width(), -0.3 * box.height(), 0.22 * box.width(), 0.1 * box.height());
    const auto distance = [](const QRectF &from, double x, double y) {
        return std::pow((x - from.center().x()) / std::max(1., from.width()), 2) +
               std::pow((y - from.center().y()) / std::max(1., from.height()), 2);
    };
    MaskMap own(Count, 0);
    for (int y = std::max(0, int(std::ceil(place.top()))); y < Side && y <= place.bottom(); ++y) {
        for (int x = std::max(0, int(std::ceil(place.left()))); x < Side && x <= place.right(); ++x) {
            const double here = distance(box, x, y);
            const size_t i = size_t(y) * Side + size_t(x);
            if (std::ranges::none_of(others, [&](const QRectF &other) { return here > distance(other, x, y) + 1e-6; }))
                own[i] = skin[i];
        }
    }
    return own;
}

// Hairs are darker than the skin around them, or of another colour.
MaskMap eyebrow(const QPolygonF &outline, const QPolygonF &eye, const MaskMap &skin, const Colours &colours)
{
    // The outline is drawn thinner than brows are, along their upper edge.
    const QPointF towardsEye = 0.15 * (eye.boundingRect().center() - outline.boundingRect().center());
    const MaskMap brow = filled({Polygons::grown(outline, 1.1, 1.9).translated(towardsEye)});
    const MaskMap wide = dilated(brow, 6), narrow = dilated(brow, 1);
    const auto around = pixelsWhere([&](size_t i) { return wide[i] - narrow[i] > 0.5f && skin[i] > 0.45f; });
    const auto within = pixelsWhere([&](size_t i) { return brow[i] > 0.5f; });
    MaskMap result(Count, 0);
    if (around.size() < 12 || within.size() < 8)
        return result;
    const float luma = quantile(around, 0.5, [&](size_t i) { return colours.luma[i]; });
    const float spread =
        std::max(0.008f, 1.4826f * quantile(around, 0.5, [&](size_t i) { return std::abs(colours.luma[i] - luma); }));
    const float darkness = quantile(within, 0.85, [&](size_t i) { return luma - colours.luma[i]; });

    const auto redBlue = [&](size_t i) { return colours.red[i] - colours.blue[i]; };
    const auto greenBlue = [&](size_t i) { return colours.green[i] - colours.blue[i]; };
    const float skinRedBlue = quantile(around, 0.5, redBlue), skinGreenBlue = quantile(around, 0.5, greenBlue);
    const auto tinge = [&](size_t i) { return std::hypot(redBlue(i) - skinRedBlue, greenBlue(i) - skinGreenBlue); };
    const float skinTinge = std::max(quantile(around, 0.7, tinge), 0.012f);
    const float browTinge = quantile(within, 0.85, tinge);

    const float clear = std::clamp(std::max(darkness / (2.5f * spread), browTinge / (3 * skinTinge)), 0.f, 1.f);
    for (const size_t i : within) {
        const float dark =
            std::clamp((luma - colours.luma[i] - 0.8f * spread) / std::max(darkness - 0.8f * spread, 0.018f), 0.f, 1.f);
        const float coloured =
            0.65f *
            std::clamp((tinge(i) - 1.25f * skinTinge) / std::max(browTinge - 1.25f * skinTinge, 0.025f), 0.f, 1.f);
        result[i] = std::pow(std::max(dark, coloured), 1.5f) * brow[i] * clear;
    }
    return blurred(result, 0.45);
}

// The outline with what lies between the lips, and the lips, which are redder than the skin around them.
std::pair<MaskMap, MaskMap> mouth(const FoundFace &face, const Colours &colours)
{
    const MaskMap outer = filled({Polygons::grown(face.outerLips, 1.02, 1.05)}), inner = filled({face.innerLips});
    const MaskMap wide = dilated(outer, 7), narrow = dilated(outer, 2);
    MaskMap lips(Count);
    for (size_t i = 0; i < Count; ++i)
        lips[i] = outer[i] * (1 - inner[i]);
    const auto redness = [&](size_t i) { return colours.red[i] - (colours.green[i] + colours.blue[i]) / 2; };
    const auto within = pixelsWhere([&](size_t i) { return lips[i] > 0.5f; });
    if (within.size() >= 8) {
        const auto around = pixelsWhere([&](size_t i) { return wide[i] - narrow[i] > 0.4f; });
        const float skin = quantile(around, 0.5, redness);
        const float range = std::max(quantile(within, 0.75, redness) - skin, 0.035f);
        for (size_t i = 0; i < Count; ++i)
            lips[i] *= 0.55f + 0.45f * std::clamp((redness(i) - skin) / range, 0.f, 1.f);
    }
    return {blurred(outer, 0.65), blurred(lips, 0.6)};
}
} // namespace

FaceFeatures::Maps FaceFeatures::find(const QImage &crop, const MaskMap &skin, const FoundFace &face,
                                      const QList<QRectF> &others)
{
    const Colours colours(crop);
    Maps maps;
    maps.skin = ownSkin(skin, face.box, others);
    // The network takes fair hair for skin; the outline ends at the hairline.
    const MaskMap inside = blurred(filled({Polygons::grown(face.outline, 1.1, 1.08)}), 4);
    for (size_t i = 0; i < Count; ++i)
        maps.skin[i] *= inside[i];
    const MaskMap near = dilated(maps.skin, 3);
    maps.eyes =
        blurred(filled({Polygons::grown(face.leftEye, 1.04, 1.12), Polygons::grown(face.rightEye, 1.04, 1.12)}), 0.65);
    maps.eyebrows = eyebrow(face.leftBrow, face.leftEye, skin, colours);
    const MaskMap rightBrow = eyebrow(face.rightBrow, face.rightEye, skin, colours);
    auto [outerLips, lips] = mouth(face, colours);
    maps.lips = std::move(lips);
    for (size_t i = 0; i < Count; ++i) {
        const float weight = std::min(1.f, 2 * near[i]);
        maps.eyes[i] *= weight;
        maps.eyebrows[i] = std::max(maps.eyebrows[i], rightBrow[i]) * weight;
        maps.lips[i] *= weight;
        maps.skin[i] *= 1 - std::max({maps.eyes[i], maps.eyebrows[i], outerLips[i] * weight});
    }
    return maps;
}
