/*
 * Works out where a crop lies on a photo. Frames are kept as shares of the displayed photo, but
 * turning them needs pixels, as a share of the width and one of the height differ in length.
 * corners() does that turn, fits() tests its result, and shrunkToFit() tries sizes until fits()
 * agrees. reoriented() and stored() lead between the pixels as a file has them and the photo as
 * displayed.
 */
#include "Crop.h"

#include <algorithm>
#include <cmath>

namespace
{
constexpr double nearby = 0.0001;

bool isNear(double a, double b)
{
    return std::abs(a - b) < nearby;
}

// From a point of the stored picture to the displayed one, in shares. Orientations 5 to 8 also
// swap the axes: with 6, (0.2, 0.1) becomes (0.9, 0.2). Unknown numbers leave the point where it
// is.
QPointF reoriented(const QPointF &point, int orientation)
{
    const double x = point.x();
    const double y = point.y();
    switch (orientation) {
    case 2:
        return {1 - x, y};
    case 3:
        return {1 - x, 1 - y};
    case 4:
        return {x, 1 - y};
    case 5:
        return {y, x};
    case 6:
        return {1 - y, x};
    case 7:
        return {1 - y, 1 - x};
    case 8:
        return {y, 1 - x};
    default:
        return point;
    }
}
} // namespace

bool Crop::operator==(const Crop &other) const
{
    // QRectF's own comparison lets small differences pass.
    return rect.x() == other.rect.x() && rect.y() == other.rect.y() && rect.width() == other.rect.width() &&
           rect.height() == other.rect.height() && angle == other.angle;
}

bool Crop::isFull() const
{
    return angle == 0 && isNear(rect.x(), 0) && isNear(rect.y(), 0) && isNear(rect.width(), 1) &&
           isNear(rect.height(), 1);
}

bool Crop::isClose(const Crop &other) const
{
    // Angles that are 0.01 apart still pass, so one that was rounded to two decimals does too.
    return std::abs(angle - other.angle) < 0.011 && isNear(rect.left(), other.rect.left()) &&
           isNear(rect.top(), other.rect.top()) && isNear(rect.right(), other.rect.right()) &&
           isNear(rect.bottom(), other.rect.bottom());
}

std::array<QPointF, 4> Crop::corners(const QSizeF &photo) const
{
    const QPointF center(rect.center().x() * photo.width(), rect.center().y() * photo.height());
    const double halfWidth = rect.width() * photo.width() / 2;
    const double halfHeight = rect.height() * photo.height() / 2;
    // The picture turns clockwise inside the frame, so over the unturned picture the frame turns
    // the other way. At 90 degrees its top left corner comes to lie at the bottom left.
    const double turn = -angle * M_PI / 180;
    const auto turned = [&](double x, double y) {
        return center + QPointF(x * std::cos(turn) - y * std::sin(turn), x * std::sin(turn) + y * std::cos(turn));
    };
    return {turned(-halfWidth, -halfHeight), turned(halfWidth, -halfHeight), turned(halfWidth, halfHeight),
            turned(-halfWidth, halfHeight)};
}

bool Crop::fits(const QSizeF &photo) const
{
    constexpr double tolerance = 0.5;
    const auto all = corners(photo);
    return std::all_of(all.begin(), all.end(), [&](const QPointF &corner) {
        return corner.x() >= -tolerance && corner.x() <= photo.width() + tolerance && corner.y() >= -tolerance &&
               corner.y() <= photo.height() + tolerance;
    });
}

std::optional<Crop> Crop::withinPhoto() const
{
    constexpr double steepest = 45;
    const QRectF photo(0, 0, 1, 1);
    const QRectF normal = rect.normalized();
    // A frame that is over the edge by a rounding error stays as it is. Others are cut: from -0.1
    // with width 0.5, 0 to 0.4 remains. The angle plays no part here; turned corners are a matter
    // for fits().
    const bool isInside = photo.adjusted(-nearby, -nearby, nearby, nearby).contains(normal);
    const Crop crop{isInside ? normal : normal.intersected(photo), std::clamp(angle, -steepest, steepest)};
    return crop.rect.width() > 0 && crop.rect.height() > 0 ? std::optional(crop) : std::nullopt;
}

Crop Crop::shrunkToFit(const QSizeF &photo) const
{
    if (fits(photo))
        return *this;
    // Smaller frames also move towards the middle, where there is room.
    const auto at = [&](double scale) {
        const QPointF center = rect.center() + (1 - scale) * (QPointF(0.5, 0.5) - rect.center());
        Crop crop{QRectF(0, 0, rect.width() * scale, rect.height() * scale), angle};
        crop.rect.moveCenter(center);
        return crop;
    };
    // Scale 0 is a point in the middle of the photo and fits. Corners move straight towards it as
    // the scale falls, so below a scale that fits all others fit too, and halving the range finds
    // the limit.
    double low = 0;
    double high = 1;
    for (int step = 0; step < 30; ++step) {
        const double scale = (low + high) / 2;
        (at(scale).fits(photo) ? low : high) = scale;
    }
    // The lower end is the one known to fit.
    return at(low);
}

Crop Crop::reoriented(int orientation) const
{
    const QRectF normal = rect.normalized();
    // Two opposite corners are enough; they may change places, hence the normalizing below. The
    // leading colons choose the function for points.
    const QPointF first = ::reoriented(normal.topLeft(), orientation);
    const QPointF second = ::reoriented(QPointF(normal.right(), normal.bottom()), orientation);
    // In a mirrored picture a clockwise turn becomes an anticlockwise one.
    const bool isMirrored = orientation == 2 || orientation == 4 || orientation == 5 || orientation == 7;
    return {QRectF(first, second).normalized(), isMirrored ? -angle : angle};
}

Crop Crop::stored(int orientation) const
{
    // The two quarter turns undo each other, every other orientation undoes itself.
    return reoriented(orientation == 6 ? 8 : orientation == 8 ? 6 : orientation);
}
