#include "Rendering/Masks/FaceSegmentation.h"

#include "Platform/Image/Raster.h"
#include "Platform/System/Threads.h"
#include "Platform/Vision/Vision.h"
#include "Rendering/Masks/FaceFeatures.h"
#include "Rendering/Masks/Polygons.h"

#include <algorithm>

namespace
{
constexpr int Workers = 4;
constexpr QSize Square(FaceFeatures::Side, FaceFeatures::Side);
// In smaller faces the network sees nothing but a blur; the crowd in a stadium would take minutes.
constexpr double SmallestFace = 28; // pixels across
constexpr qsizetype MostFaces = 64;

struct Crop {
    QRectF square; // around the face, also beyond the photo's edge
    QRect pixels;  // what of it lies on the photo

    Crop(const QRectF &face, const QSize &photo)
    {
        const double side = 2 * std::max(face.width(), face.height());
        square = QRectF(0, 0, side, side);
        square.moveCenter(face.center() - QPointF(0, 0.1 * face.height()));
        pixels = square.toAlignedRect() & QRect(QPoint(), photo);
    }
    QTransform toSquare() const
    {
        return QTransform::fromTranslate(-pixels.x(), -pixels.y()) *
               QTransform::fromScale(Square.width() / double(pixels.width()),
                                     Square.height() / double(pixels.height()));
    }
};

// The network's map lies over the whole square; this is the part on the photo.
MaskMap cut(const SoftMap &map, const Crop &crop)
{
    const int scale = 4;
    const QSize fine(map.width * scale, map.height * scale);
    const MaskMap whole = MaskMaps::resized(map.values, {map.width, map.height}, fine);
    const QTransform toMap =
        QTransform::fromTranslate(-crop.square.x(), -crop.square.y()) *
        QTransform::fromScale(fine.width() / crop.square.width(), fine.height() / crop.square.height());
    const QRect part = toMap.mapRect(QRectF(crop.pixels)).toRect() & QRect(QPoint(), fine);
    if (part.isEmpty())
        return MaskMap(size_t(Square.width()) * size_t(Square.height()), 0);
    MaskMap values;
    for (int y = part.top(); y <= part.bottom(); ++y) {
        const auto row = whole.begin() + std::ptrdiff_t(y) * fine.width();
        values.insert(values.end(), row + part.left(), row + part.right() + 1);
    }
    return MaskMaps::resized(values, part.size(), Square);
}

// Each pixel keeps the larger value.
void compose(const MaskMap &face, const QRectF &rect, MaskMap &whole, const QSize &size)
{
    const int left = std::max(0, int(rect.left() * size.width())), top = std::max(0, int(rect.top() * size.height()));
    const int right = std::min(size.width(), int(std::ceil(rect.right() * size.width())));
    const int bottom = std::min(size.height(), int(std::ceil(rect.bottom() * size.height())));
    if (right <= left || bottom <= top)
        return;
    const MaskMap small = MaskMaps::resized(face, Square, {right - left, bottom - top});
    auto value = small.begin();
    for (int y = top; y < bottom; ++y) {
        for (int x = left; x < right; ++x, ++value) {
            float &target = whole[size_t(y) * size_t(size.width()) + size_t(x)];
            target = std::max(target, *value);
        }
    }
}

void keepFallback(const QRectF &box, const QSize &photo, const MaskMap &fallback, MaskMap &whole, const QSize &size)
{
    if (fallback.empty())
        return;
    const QRectF place =
        QTransform::fromScale(double(size.width()) / photo.width(), double(size.height()) / photo.height())
            .mapRect(box.adjusted(0, -0.35 * box.height(), 0, 0.05 * box.height()));
    const QRect pixels = place.toAlignedRect() & QRect(QPoint(), size);
    for (int y = pixels.top(); y <= pixels.bottom(); ++y) {
        for (int x = pixels.left(); x <= pixels.right(); ++x) {
            const size_t i = size_t(y) * size_t(size.width()) + size_t(x);
            whole[i] = std::max(whole[i], fallback[i]);
        }
    }
}
} // namespace

void FaceSegmentation::look(const QList<FoundFace> &faces, const std::function<bool()> &cancelled)
{
    QList<int> order;
    const auto size = [&](int i) { return std::max(faces[i].box.width(), faces[i].box.height()); };
    for (int i = 0; i < faces.size(); ++i) {
        m_faces.push_back({.box = faces[i].box});
        if (size(i) >= SmallestFace)
            order.append(i);
    }
    std::ranges::stable_sort(order, std::greater(), size);
    order.resize(std::min(order.size(), MostFaces));
    Threads::parallel(int(order.size()), Workers, [&](int n) { look(faces, order[n], cancelled); });
}

void FaceSegmentation::look(const QList<FoundFace> &faces, int index, const std::function<bool()> &cancelled)
{
    Face &face = m_faces[size_t(index)];
    const Crop crop(face.box, m_photo.size());
    if (crop.pixels.isEmpty() || cancelled())
        return;
    const auto skin = m_vision.faceSkin(m_photo, crop.square);
    face.failed = !skin;
    if (!skin || skin->isNull() || cancelled())
        return;
    const QTransform toSquare = crop.toSquare();
    QList<QRectF> others;
    for (int i = 0; i < faces.size(); ++i) {
        if (i != index)
            others.append(toSquare.mapRect(faces[i].box));
    }
    const QImage picture = Raster::scaled(m_photo.copy(crop.pixels), Square).convertToFormat(QImage::Format_RGBX8888);
    const FoundFace points = Polygons::moved(m_vision.refined(m_photo, faces[index]), toSquare);
    face.maps = FaceFeatures::find(picture, cut(*skin, crop), points, others);
    // A small face has no more to show than twice its pixels, and there may be many.
    face.detail = Square.boundedTo(QSize(128, 128).expandedTo(2 * crop.pixels.size()));
    face.rect = QTransform::fromScale(1. / m_photo.width(), 1. / m_photo.height()).mapRect(QRectF(crop.pixels));
}

bool FaceSegmentation::foundAll() const
{
    return std::ranges::all_of(m_faces, [](const Face &face) { return face.maps.has_value(); });
}

FaceSegmentation::Refined FaceSegmentation::refine(const MaskMap &fallback, const QSize &size) const
{
    Refined refined{.skin = MaskMap(size_t(size.width()) * size_t(size.height()), 0)};
    for (const Face &face : m_faces) {
        refined.complete &= !face.failed;
        if (!face.maps) {
            keepFallback(face.box, m_photo.size(), fallback, refined.skin, size);
            continue;
        }
        const FaceFeatures::Maps &maps = *face.maps;
        compose(maps.skin, face.rect, refined.skin, size);
        const auto grey = [&](const MaskMap &map) {
            return MaskMaps::grey(MaskMaps::resized(map, Square, face.detail), face.detail);
        };
        refined.regions.append({face.rect, grey(maps.skin), grey(maps.eyes), grey(maps.eyebrows), grey(maps.lips)});
    }
    return refined;
}
