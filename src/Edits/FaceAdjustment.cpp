#include "FaceAdjustment.h"

#include <QCoreApplication>
#include <cmath>

namespace
{
constexpr const char *titles[] = {
    QT_TRANSLATE_NOOP("FacePart", "Skin"),
    QT_TRANSLATE_NOOP("FacePart", "Eyes"),
    QT_TRANSLATE_NOOP("FacePart", "Brows"),
    QT_TRANSLATE_NOOP("FacePart", "Lips"),
};

// In units of a size, which may be none.
double distance(const QRectF &a, const QRectF &b, double width, double height)
{
    const QPointF between = a.center() - b.center();
    return std::hypot(between.x() / width, between.y() / height);
}

double areaOf(const QRectF &rect)
{
    return rect.width() * rect.height();
}
} // namespace

QString FaceParts::titleOf(FacePart part)
{
    return QCoreApplication::translate("FacePart", titles[int(part)]);
}

bool FaceTarget::operator==(const FaceTarget &other) const
{
    // QRectF's own comparison lets small differences pass.
    const auto isSame = [](const QRectF &a, const QRectF &b) {
        return a.x() == b.x() && a.y() == b.y() && a.width() == b.width() && a.height() == b.height();
    };
    return part == other.part && rect.has_value() == other.rect.has_value() && (!rect || isSame(*rect, *other.rect));
}

bool FaceTarget::sameScope(const FaceTarget &other) const
{
    if (part != other.part)
        return false;
    if (!rect || !other.rect)
        return !rect && !other.rect;
    const double width = std::min(rect->width(), other.rect->width());
    const double height = std::min(rect->height(), other.rect->height());
    return width > 0 && height > 0 && distance(*rect, *other.rect, width, height) < 0.25 &&
           areaOf(rect->intersected(*other.rect)) > 0.4 * std::min(areaOf(*rect), areaOf(*other.rect));
}

int FaceTarget::regionIndex(const QList<QRectF> &faces) const
{
    if (!rect || faces.isEmpty())
        return -1;
    const double width = std::max(rect->width(), 0.000001);
    const double height = std::max(rect->height(), 0.000001);
    const auto nearest = std::min_element(faces.begin(), faces.end(), [&](const QRectF &a, const QRectF &b) {
        return distance(a, *rect, width, height) < distance(b, *rect, width, height);
    });
    return sameScope({*nearest, part}) ? int(nearest - faces.begin()) : -1;
}
