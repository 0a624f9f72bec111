/*
 * Proposes a tighter crop from face boxes and a subject mask. Faces, with some room around them,
 * and the largest connected parts of the mask make up one region. A frame is laid around it, and
 * dropped if it is too large or cuts into a face or the subject. An unsure part, one at the
 * photo's edge or a small region ends in no suggestion.
 */
#include "CropSuggestion.h"

#include "Platform/Image/Raster.h"

#include <algorithm>
#include <cmath>

namespace
{
// A subject mask often holds only a part of what the photo is about: then it is better to say nothing.
constexpr double LeastConfidence = 0.9;
constexpr double LeastRegion = 0.12; // of the photo
constexpr double LargestCrop = 0.8;  // of the width: with more nobody sees a difference
constexpr double Spared = 0.99;      // of the subject

struct Object {
    double confidence = 0;
    QRectF rect;

    bool isAtEdge() const // it was framed like that
    {
        return std::min({rect.left(), rect.top(), 1 - rect.right(), 1 - rect.bottom()}) < 0.01;
    }
};

// The connected parts of a mask, the three largest.
class Parts
{
public:
    // Reads one byte for each pixel, so the mask must be 8-bit grey. It is held by reference and
    // must outlive this object.
    explicit Parts(const QImage &mask) : m_mask(mask), m_isSeen(size_t(mask.width()) * size_t(mask.height()))
    {
        for (int y = 0; y < mask.height(); ++y) {
            for (int x = 0; x < mask.width(); ++x) {
                if (isNew(x, y))
                    add(QPoint(x, y));
            }
        }
        std::ranges::sort(objects, std::greater(),
                          [](const Object &object) { return object.rect.width() * object.rect.height(); });
        objects.resize(std::min<size_t>(objects.size(), 3));
    }

    std::vector<Object> objects;

private:
    bool isNew(int x, int y) const
    {
        // The bounds are tested first, so neighbours beyond the rim are turned down before memory
        // is read.
        return m_mask.rect().contains(x, y) && m_mask.constScanLine(y)[x] > 127 &&
               !m_isSeen[size_t(y * m_mask.width() + x)];
    }
    void add(const QPoint &start)
    {
        QRect bounds(start, QSize(1, 1));
        double sum = 0;
        int count = 0;
        // Flood fill over eight neighbours, with a list instead of recursion, which large areas
        // could take too deep. Pixels are marked when they are put in, so none is counted twice.
        std::vector<QPoint> open{start};
        m_isSeen[size_t(start.y() * m_mask.width() + start.x())] = true;
        while (!open.empty()) {
            const QPoint at = open.back();
            open.pop_back();
            bounds |= QRect(at, QSize(1, 1));
            sum += m_mask.constScanLine(at.y())[at.x()] / 255.;
            ++count;
            for (int y = at.y() - 1; y <= at.y() + 1; ++y) {
                for (int x = at.x() - 1; x <= at.x() + 1; ++x) {
                    if (isNew(x, y)) {
                        m_isSeen[size_t(y * m_mask.width() + x)] = true;
                        open.emplace_back(x, y);
                    }
                }
            }
        }
        if (count <= 0.005 * m_mask.width() * m_mask.height())
            return;
        const double w = m_mask.width();
        const double h = m_mask.height();
        objects.push_back({sum / count, {bounds.x() / w, bounds.y() / h, bounds.width() / w, bounds.height() / h}});
    }

    const QImage &m_mask;
    std::vector<bool> m_isSeen;
};

double weightOf(const QImage &mask, const QRect &area)
{
    double sum = 0;
    for (int y = area.top(); y <= area.bottom(); ++y) {
        for (int x = area.left(); x <= area.right(); ++x)
            sum += mask.constScanLine(y)[x];
    }
    return sum;
}

bool cuts(const QRectF &crop, const QList<QRectF> &faces, const QImage &mask)
{
    if (std::ranges::any_of(faces, [&](const QRectF &face) { return !crop.contains(face); }))
        return true;
    if (mask.isNull())
        return false;
    const QRectF area(crop.x() * mask.width(), crop.y() * mask.height(), crop.width() * mask.width(),
                      crop.height() * mask.height());
    // Rounded outwards, then held within the mask so that weightOf() reads nothing beyond it.
    const QRect kept = area.toAlignedRect().intersected(mask.rect());
    return weightOf(mask, kept) < Spared * weightOf(mask, mask.rect());
}

// One axis of a frame of the given size.
double placed(double start, double length, double line, double anchor, double size)
{
    const double margin = 0.08 * size;
    const double place = std::max(std::min(start - margin, line - anchor * size), start + length + margin - size);
    return std::clamp(place, 0., 1 - size);
}

double anchorOf(double length, double middle, double size)
{
    // Long things and those near the middle are centred; others go to the third on their side, so
    // a middle of 0.3 gives 1/3.
    if (length > 0.6 * size || (middle >= 0.45 && middle <= 0.55))
        return 0.5;
    return middle < 0.45 ? 1 / 3. : 2 / 3.;
}
} // namespace

std::optional<QRectF> CropSuggestion::find(const QList<QRectF> &faces, const AreaMask *subject)
{
    QRectF region;
    for (const QRectF &face : faces) {
        const double w = face.width();
        const double h = face.height();
        // A face of 0.1 by 0.15 makes a region of 0.22 by 0.39, with 0.5 of its height above and
        // 1.1 below.
        if (w * h >= 0.002)
            region |= QRectF(face.x() - 0.6 * w, face.y() - 0.5 * h, 2.2 * w, 2.6 * h);
    }
    QImage mask;
    std::vector<Object> objects;
    if (subject && !subject->image.isNull()) {
        mask = Raster::fitted(subject->image, 320).convertToFormat(QImage::Format_Grayscale8);
        objects = Parts(mask).objects;
    }
    for (const Object &object : objects) {
        if (object.confidence < LeastConfidence || object.isAtEdge())
            return {};
        region |= object.rect;
    }
    region &= QRectF(0, 0, 1, 1);
    if (region.width() * region.height() < LeastRegion)
        return {};
    const auto crop = around(region, !faces.isEmpty());
    // around() allows up to 0.92, so the size is checked again. Faces too small to shape the
    // region must stay whole as well.
    return crop && crop->width() <= LargestCrop && !cuts(*crop, faces, mask) ? crop : std::nullopt;
}

std::optional<QRectF> CropSuggestion::around(const QRectF &rect, bool eyesHigh)
{
    // One share for both axes keeps the photo's proportions. 0.84 leaves the margins of 0.08 that
    // placed() keeps: a width of 0.63 needs a frame of 0.75.
    const double size = std::max({0.62, rect.width() / 0.84, rect.height() / 0.84});
    if (size > 0.92)
        return {};
    const QPointF middle = rect.center();
    const double left = placed(rect.x(), rect.width(), middle.x(), anchorOf(rect.width(), middle.x(), size), size);
    const double line = eyesHigh ? rect.y() + 0.3 * rect.height() : middle.y();
    const double anchor = !eyesHigh                    ? anchorOf(rect.height(), middle.y(), size)
                          : rect.height() > 0.6 * size ? 0.5
                                                       : 1 / 3.;
    return QRectF(left, placed(rect.y(), rect.height(), line, anchor, size), size, size);
}
