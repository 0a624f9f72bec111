#include "BookGeometry.h"

#include "Albums/BookFormats.h"
#include "Albums/PageTemplates.h"

namespace
{
constexpr double heroShare = 0.62;

QList<QRectF> columns(const QRectF &area, int count, double gap = BookGeometry::gap)
{
    QList<QRectF> parts;
    const double width = (area.width() - (count - 1) * gap) / count;
    for (int i = 0; i < count; ++i)
        parts.append(QRectF(area.x() + i * (width + gap), area.y(), width, area.height()));
    return parts;
}

QList<QRectF> rows(const QRectF &area, int count, double gap = BookGeometry::gap)
{
    QList<QRectF> parts;
    const double height = (area.height() - (count - 1) * gap) / count;
    for (int i = 0; i < count; ++i)
        parts.append(QRectF(area.x(), area.y() + i * (height + gap), area.width(), height));
    return parts;
}

QRectF fitted(const QRectF &box, std::optional<double> aspect)
{
    if (!aspect || !(*aspect > 0))
        return box;
    const bool isNarrow = *aspect < box.width() / box.height();
    const QSizeF size =
        isNarrow ? QSizeF(*aspect * box.height(), box.height()) : QSizeF(box.width(), box.width() / *aspect);
    return {box.x() + (box.width() - size.width()) / 2, box.y() + (box.height() - size.height()) / 2, size.width(),
            size.height()};
}

QList<QRectF> heroOnTop(const QRectF &box, int below)
{
    const double height = (box.height() - BookGeometry::gap) * heroShare;
    const QRectF hero(box.x(), box.y(), box.width(), height);
    const double top = height + BookGeometry::gap;
    return QList{hero} + columns(box.adjusted(0, top, 0, 0), below);
}

// The large photo stands on the outer side of the page, away from the spine.
QList<QRectF> heroBesideTwo(const QRectF &box, bool right)
{
    const double width = (box.width() - BookGeometry::gap) * heroShare;
    const double rest = box.width() - width - BookGeometry::gap;
    const QRectF hero(right ? box.x() + box.width() - width : box.x(), box.y(), width, box.height());
    const QRectF strip(right ? box.x() : box.x() + width + BookGeometry::gap, box.y(), rest, box.height());
    return QList{hero} + rows(strip, 2);
}

QList<QRectF> grid(const QRectF &box)
{
    QList<QRectF> parts;
    for (const QRectF &row : rows(box, 2))
        parts.append(columns(row, 2));
    return parts;
}
} // namespace

QList<QRectF> BookGeometry::slots(PageTemplate layout, BookFormat format, bool right,
                                  const QList<std::optional<double>> &aspects, bool caption)
{
    const QSizeF page = BookFormats::size(format);
    const double bottom = page.height() - (caption ? captionBand : 0);
    const QRectF whole(0, 0, page.width(), bottom);
    const QRectF box(right ? gutter : outerMargin, outerMargin, BookFormats::textWidth(format),
                     (caption ? bottom : page.height() - outerMargin) - outerMargin);
    switch (layout) {
    case PageTemplate::FullBleed:
        return {whole};
    case PageTemplate::TwoColumnsBleed:
        return columns(whole, 2, 0);
    case PageTemplate::TwoRowsBleed:
        return rows(whole, 2, 0);
    case PageTemplate::Single:
        return {fitted(box, aspects.value(0))};
    case PageTemplate::TwoColumns:
        return columns(box, 2);
    case PageTemplate::TwoRows:
        return rows(box, 2);
    case PageTemplate::ThreeColumns:
        return columns(box, 3);
    case PageTemplate::HeroTopTwo:
        return heroOnTop(box, 2);
    case PageTemplate::HeroTopThree:
        return heroOnTop(box, 3);
    case PageTemplate::HeroSideTwo:
        return heroBesideTwo(box, right);
    case PageTemplate::Grid4:
        return grid(box);
    case PageTemplate::Title:
        break;
    }
    return {};
}
