#include "Rendering/Masks/FacialSkin.h"

#include "Rendering/Masks/Polygons.h"

#include <algorithm>
#include <cmath>

namespace
{
QImage outlines(const QSize &size, const QList<FoundFace> &faces)
{
    QImage grey(size, QImage::Format_Grayscale8);
    grey.fill(0);
    for (const FoundFace &face : faces) {
        Polygons::fill(grey, face.outline, 255);
        for (const QPolygonF *part : {&face.leftEye, &face.rightEye, &face.leftBrow, &face.rightBrow, &face.outerLips})
            Polygons::fill(grey, Polygons::grown(*part, 1.35, 1.6), 0);
    }
    return grey;
}

float median(std::vector<float> values)
{
    const auto middle = values.begin() + std::ptrdiff_t(values.size() / 2);
    std::nth_element(values.begin(), middle, values.end());
    return *middle;
}

// Whatever hasn't the colour that most of the skin has counts less: glasses, beards, hair over the forehead.
void weighByColour(const MaskRaster &photo, MaskMap &mask)
{
    const auto blueness = [&](size_t i) { return photo.blue()[i] - photo.luma()[i]; };
    const auto redness = [&](size_t i) { return photo.red()[i] - photo.luma()[i]; };
    std::vector<size_t> sample;
    for (size_t i = 0; i < mask.size(); i += 2) {
        if (mask[i] > 0.5f)
            sample.push_back(i);
    }
    constexpr size_t enough = 50;
    if (sample.size() <= enough)
        return;
    const auto typical = [&](const auto &measure) {
        std::vector<float> values;
        for (const size_t i : sample)
            values.push_back(measure(i));
        return median(std::move(values));
    };
    const float blue = typical(blueness), red = typical(redness);
    const float luma = typical([&](size_t i) { return photo.luma()[i]; });
    const auto distance = [&](size_t i) { return std::hypot(redness(i) - red, blueness(i) - blue); };
    const float spread = std::max(2 * 1.48f * typical(distance), 0.06f);
    for (size_t i = 0; i < mask.size(); ++i) {
        if (mask[i] > 0) {
            const float away = distance(i) / spread;
            mask[i] *= std::exp(-0.5f * away * away) * (photo.luma()[i] < 0.5f * luma ? 0.2f : 1.f);
        }
    }
}
} // namespace

MaskMap FacialSkin::find(const MaskRaster &photo, const QList<FoundFace> &faces, const MaskMap &people)
{
    if (faces.isEmpty())
        return {};
    MaskMap mask = Polygons::map(outlines(photo.size(), faces));
    weighByColour(photo, mask);
    for (size_t i = 0; i < people.size(); ++i)
        mask[i] *= std::min(1.5f * people[i], 1.f);
    mask = photo.guided(mask, 3, 0.001f);
    return MaskMaps::mean(mask) > 0.002 ? mask : MaskMap();
}
