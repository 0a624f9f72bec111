#include "Views/Editing/CropDrag.h"

#include <algorithm>
#include <cmath>

namespace
{
constexpr double Reach = 18;    // within which a side is held
constexpr double Smallest = 40; // side of a frame

// How many pixels a frame reaches out of the photo, less than none inside it.
double overhang(const Crop &crop, const QSizeF &photo)
{
    double most = -std::max(photo.width(), photo.height());
    for (const QPointF &corner : crop.corners(photo))
        most = std::max({most, -corner.x(), corner.x() - photo.width(), -corner.y(), corner.y() - photo.height()});
    return most;
}
} // namespace

void CropDrag::setCrop(CropEditing *crop)
{
    if (crop == m_crop)
        return;
    m_crop = crop;
    connect(crop, &CropEditing::changed, this, &CropDrag::frameChanged);
    connect(crop, &CropEditing::photoSizeChanged, this, &CropDrag::frameChanged);
    Q_EMIT frameChanged();
}

void CropDrag::setPhoto(const QRectF &photo)
{
    if (photo == m_photo)
        return;
    m_photo = photo;
    Q_EMIT frameChanged();
}

// About the middle of the photo, clockwise on the screen.
QPointF CropDrag::turned(const QPointF &point, double angle) const
{
    const double turn = angle * M_PI / 180;
    const QPointF way = point - m_photo.center();
    return m_photo.center() + QPointF(way.x() * std::cos(turn) - way.y() * std::sin(turn),
                                      way.x() * std::sin(turn) + way.y() * std::cos(turn));
}

QRectF CropDrag::frame() const
{
    if (!m_crop || m_photo.isEmpty())
        return m_photo;
    const QRectF kept = m_crop->rect();
    const QPointF center(m_photo.x() + kept.center().x() * m_photo.width(),
                         m_photo.y() + kept.center().y() * m_photo.height());
    QRectF frame(0, 0, kept.width() * m_photo.width(), kept.height() * m_photo.height());
    frame.moveCenter(turned(center, m_crop->angle()));
    return frame;
}

Crop CropDrag::cropAt(const QRectF &frame) const
{
    const QPointF center = turned(frame.center(), -m_before.angle) - m_photo.topLeft();
    Crop crop{QRectF(0, 0, frame.width() / m_photo.width(), frame.height() / m_photo.height()), m_before.angle};
    crop.rect.moveCenter({center.x() / m_photo.width(), center.y() / m_photo.height()});
    return crop;
}

CropDrag::Handle CropDrag::handleAt(const QPointF &point) const
{
    const QRectF frame = this->frame();
    const bool isBeside = point.y() > frame.top() - Reach && point.y() < frame.bottom() + Reach;
    const bool isAbove = point.x() > frame.left() - Reach && point.x() < frame.right() + Reach;
    const auto isNear = [](double a, double b) { return std::abs(a - b) < Reach; };
    int handle = Move;
    if (isBeside && isNear(point.x(), frame.left()))
        handle |= Left;
    else if (isBeside && isNear(point.x(), frame.right()))
        handle |= Right;
    if (isAbove && isNear(point.y(), frame.top()))
        handle |= Top;
    else if (isAbove && isNear(point.y(), frame.bottom()))
        handle |= Bottom;
    return Handle(handle);
}

void CropDrag::press(const QPointF &point)
{
    if (!m_crop || m_crop->photoSize().isEmpty() || m_photo.isEmpty())
        return;
    m_held = handleAt(point);
    m_from = point;
    m_start = frame();
    m_before = {m_crop->rect(), m_crop->angle()};
    Q_EMIT heldChanged();
}

// The side that isn't held stays where it is, however small the frame becomes.
QRectF CropDrag::wanted(const QPointF &way) const
{
    if (m_held == Move)
        return m_start.translated(way);
    QRectF frame = m_start;
    if (m_held & Left)
        frame.setLeft(std::min(frame.left() + way.x(), frame.right() - Smallest));
    if (m_held & Right)
        frame.setRight(std::max(frame.right() + way.x(), frame.left() + Smallest));
    if (m_held & Top)
        frame.setTop(std::min(frame.top() + way.y(), frame.bottom() - Smallest));
    if (m_held & Bottom)
        frame.setBottom(std::max(frame.bottom() + way.y(), frame.top() + Smallest));
    return withRatio(frame);
}

QRectF CropDrag::withRatio(const QRectF &frame) const
{
    const double ratio = m_crop->ratio(m_start.height() <= m_start.width());
    if (ratio == 0)
        return frame;
    const bool isSide = m_held == Left || m_held == Right;
    const bool isWide = isSide || (m_held != Top && m_held != Bottom && frame.width() > ratio * frame.height());
    const QSizeF size =
        isWide ? QSizeF(frame.width(), frame.width() / ratio) : QSizeF(frame.height() * ratio, frame.height());
    QRectF result(m_start.center() - QPointF(size.width(), size.height()) / 2, size);
    if (m_held & Left)
        result.moveRight(m_start.right());
    if (m_held & Right)
        result.moveLeft(m_start.left());
    if (m_held & Top)
        result.moveBottom(m_start.bottom());
    if (m_held & Bottom)
        result.moveTop(m_start.top());
    return result;
}

void CropDrag::drag(const QPointF &point)
{
    if (m_held == None)
        return;
    const QRectF end = wanted(point - m_from);
    // Rounding moves the corners of a frame that touches the photo's edge: by a hair, or by less than a pixel when it
    // is straightened. That must not hold the frame, and is taken back at the end.
    constexpr double hair = 0.01;
    constexpr double halfPixel = 0.5;
    const QSizeF photo = m_crop->photoSize();
    const double before = overhang(m_before, photo);
    const double room = m_before.angle == 0 ? std::max(before, hair) : std::max(before + 1, halfPixel);
    QPointF share; // of the way there, across and down
    const auto at = [&](const QPointF &part) {
        const auto between = [](double from, double to, double part) { return from + (to - from) * part; };
        return cropAt({between(m_start.x(), end.x(), part.x()), between(m_start.y(), end.y(), part.y()),
                       between(m_start.width(), end.width(), part.x()),
                       between(m_start.height(), end.height(), part.y())});
    };
    const auto goOn = [&](const QPointF &to) {
        const QPointF from = share;
        double low = 0;
        double high = 1;
        for (double middle = 1; high - low > 1e-4; middle = (low + high) / 2) {
            const QPointF next = from + (to - from) * middle;
            const bool fits = overhang(at(next), photo) <= room;
            (fits ? low : high) = middle;
            if (fits)
                share = next;
        }
    };
    // As far as the photo goes, and then along its edge.
    goOn({1, 1});
    if (m_held == Move || m_crop->ratio(true) == 0) {
        goOn({1, share.y()});
        goOn({share.x(), 1});
    }
    const Crop crop = at(share).shrunkToFit(photo);
    m_crop->setCropLive(crop.rect, crop.angle);
}

bool CropDrag::release()
{
    if (m_held == None)
        return false;
    m_held = None;
    Q_EMIT heldChanged();
    return true;
}
