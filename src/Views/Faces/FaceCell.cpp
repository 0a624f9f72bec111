/*
 * Draws one face of a burst, or a placeholder where the person is missing, as a single textured
 * scene graph node. Changes to properties, size, pixel ratio, people or this shot's pictures
 * schedule an update, upon which updatePaintNode() paints the whole cell into an image and makes a
 * texture of it. paint() picks between the placeholder, the enlarged face with its frame, and the
 * plain cell, which gets a frame and badges only if something is wrong. The face and its picture
 * are asked of BurstFaces at each painting, nothing is kept here.
 */
#include "Views/Faces/FaceCell.h"

#include "Photos/FaceLevels.h"
#include "Views/Shared/MarkPainter.h"

#include <QPainter>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QSGImageNode>

namespace
{
constexpr double SmallestBadge = 18;
constexpr double BadgeMargin = 4;

QColor ink(const MarkPainter &marks, Level level)
{
    switch (level) {
    case Level::Good:
        return marks.color("pick");
    case Level::Warn:
        return marks.color("warn");
    case Level::Bad:
        return marks.color("reject");
    case Level::Unknown:
        break;
    }
    // Reached by Unknown, which has no colour of its own kind and is drawn faintly.
    return marks.color("faint");
}

bool isFault(Level level)
{
    return level == Level::Warn || level == Level::Bad;
}

void frame(QPainter &painter, const QRectF &area, const QColor &color, double width, Qt::PenStyle style = Qt::SolidLine)
{
    QPen pen(color, width, style, Qt::FlatCap, Qt::MiterJoin);
    // Dash lengths count in pen widths: at width 1 a dash is 4 long with a gap of 3.
    if (style != Qt::SolidLine)
        pen.setDashPattern({4, 3});
    painter.setPen(pen);
    // A pen is centred on its line, so half of it would fall outside the cell and be cut off. At
    // width 2 a cell of 100 by 100 gets its line from 1 to 99, and the stroke fills 0 to 2 at the
    // edge.
    painter.drawRect(area.adjusted(width / 2, width / 2, -width / 2, -width / 2));
}
} // namespace

FaceCell::FaceCell(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &FaceCell::changed, this, &QQuickItem::update);
}

void FaceCell::setBurst(BurstFaces *burst)
{
    if (m_burst == burst)
        return;
    // Drops the connections from the previous burst, which would otherwise go on repainting this
    // cell.
    if (m_burst)
        m_burst->disconnect(this);
    m_burst = burst;
    if (burst) {
        connect(burst, &BurstFaces::peopleChanged, this, &QQuickItem::update);
        connect(burst, &BurstFaces::picturesChanged, this, [this](int shot) {
            if (shot == m_shot)
                update();
        });
    }
    Q_EMIT changed();
}

void FaceCell::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    // A cell that merely moves, as in scrolling, keeps its texture.
    if (now.size() != before.size())
        update();
}

void FaceCell::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemDevicePixelRatioHasChanged)
        update();
}

QSGNode *FaceCell::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    // The node is built anew each time, so the old one goes first, also when nothing is to be
    // drawn and null is returned.
    delete node;
    const double scale = window()->effectiveDevicePixelRatio();
    // The image has device pixels: an item of 100 by 80 at a ratio of 1.5 gets 150 by 120. With
    // the ratio set on the image, the painter still works in the item's own coordinates.
    const QSize pixels = (size() * scale).toSize();
    QQmlEngine *engine = qmlEngine(this);
    if (!m_burst || pixels.isEmpty() || !engine)
        return nullptr;
    QImage image(pixels, QImage::Format_ARGB32_Premultiplied);
    image.setDevicePixelRatio(scale);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    paint(painter, *MarkPainter::of(engine), scale);
    painter.end();

    QSGImageNode *drawn = window()->createImageNode();
    constexpr QQuickWindow::CreateTextureOptions small =
        QQuickWindow::CreateTextureOptions(QQuickWindow::TextureHasAlphaChannel) | QQuickWindow::TextureCanUseAtlas;
    drawn->setTexture(window()->createTextureFromImage(image, small));
    // The node deletes its texture along with itself; otherwise each repaint would leave one
    // behind.
    drawn->setOwnsTexture(true);
    drawn->setRect(boundingRect());
    return drawn;
}

void FaceCell::paint(QPainter &painter, MarkPainter &marks, double scale) const
{
    const Face *face = m_burst->face(m_shot, m_person);
    if (!face)
        return paintMissing(painter, marks, scale);
    // The background stands in until the picture has arrived, when picture() still returns a null
    // image.
    painter.fillRect(boundingRect(), m_enlarged ? marks.color("shade") : marks.color("fill"));
    const QImage picture = m_burst->picture(m_shot, m_person, m_enlarged);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    if (!picture.isNull())
        painter.drawImage(boundingRect(), picture);
    const Level level = FaceLevels::overall(*face);
    if (m_enlarged)
        frame(painter, boundingRect(), ink(marks, level), 3);
    else if (isFault(level))
        paintMarks(painter, marks, scale, *face);
}

void FaceCell::paintMissing(QPainter &painter, MarkPainter &marks, double scale) const
{
    if (m_enlarged)
        return;
    frame(painter, boundingRect(), marks.color("glassLine"), 1, Qt::DashLine);
    const QImage person = marks.badge(QStringLiteral("person"), marks.color("faint"), Qt::transparent, 16, scale);
    painter.setOpacity(0.6);
    painter.drawImage((boundingRect().center() - QPointF(8, 8)).toPoint(), person);
}

void FaceCell::paintMarks(QPainter &painter, MarkPainter &marks, double scale, const Face &face) const
{
    frame(painter, boundingRect(), ink(marks, FaceLevels::overall(face)), 2);
    // A fifth of the width, but at least 18: a cell 80 wide gets badges of 18, one 150 wide gets
    // 30.
    const double side = std::round(std::max(SmallestBadge, width() * 0.2));
    double x = BadgeMargin;
    const auto badge = [&](Level level, const QString &symbol) {
        if (!isFault(level))
            return;
        painter.drawImage(QPointF(x, height() - BadgeMargin - side),
                          marks.badge(symbol, ink(marks, level), marks.color("glass"), side, scale));
        // Moves on only after a badge was drawn, so a lone focus badge takes the first place. At a
        // side of 30 the two stand at 4 and 37.
        x += side + 3;
    };
    badge(FaceLevels::eyes(face), FaceLevels::eyesLabel(face).symbol);
    badge(FaceLevels::sharpness(face), FaceLevels::sharpnessLabel(face).symbol);
}
