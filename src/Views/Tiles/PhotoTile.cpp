/*
 * Shows one photo as a tile made of three layers: a ground that it paints itself, a child item for
 * the picture and another for the marks. Changes to its properties, the picture's frame or the
 * painter ask for a polish, and updatePolish() then builds the whole list of marks anew from the
 * current state. The painter supplies colours and mark images and is found in componentComplete();
 * until then no marks are made and the ground is black. Hover fades repaint the ground alone,
 * without touching the marks.
 */
#include "Views/Tiles/PhotoTile.h"

#include "Platform/System/StepTimer.h"
#include "Views/Shared/MarkPainter.h"
#include "Views/Shared/PhotoImage.h"
#include "Views/Tiles/TileMarks.h"

#include <QQmlEngine>
#include <QQuickWindow>
#include <QSGRectangleNode>
#include <cmath>

PhotoTile::PhotoTile(QQuickItem *parent)
    : QQuickItem(parent), m_picture(new PhotoImage(this)), m_marks(new TileMarks(this))
{
    // Qt Quick calls updatePaintNode() only for items with this flag.
    setFlag(ItemHasContents);
    m_marks->setZ(1);
    // Several marks sit in the corners of the photo, so they have to move with its frame.
    connect(m_picture, &PhotoImage::frameChanged, this, [this] {
        Q_EMIT frameChanged();
        polish();
    });
    connect(m_picture, &PhotoImage::loadedChanged, this, [this] {
        // The exchange stores the new state and yields the old one, so the marks are rebuilt only
        // when failure begins or ends, not after each load.
        if (m_picture->hasFailed() != std::exchange(m_failed, m_picture->hasFailed()))
            polish();
    });
    if (StepTimer::isEnabled()) {
        connect(m_picture, &PhotoImage::loadedChanged, this, [this] {
            if (m_picture->isLoaded())
                StepTimer::doneOnce(QStringLiteral("grid: first thumbnail shown"));
        });
    }
    connect(this, &PhotoTile::looksChanged, this, &QQuickItem::polish);
    // Compact tiles have other margins, so the picture is placed again; that also asks for the
    // polish.
    connect(this, &PhotoTile::compactChanged, this, &PhotoTile::placePicture);
}

void PhotoTile::componentComplete()
{
    QQuickItem::componentComplete();
    if (QQmlEngine *engine = qmlEngine(this)) {
        m_painter = MarkPainter::of(engine);
        connect(m_painter, &MarkPainter::changed, this, &QQuickItem::polish);
    }
    // Asks for a polish once more, since one that ran before the painter was there did nothing.
    placePicture();
}

void PhotoTile::setPhoto(const Photo &photo)
{
    m_photo = photo;
    showPicture();
    polish();
    Q_EMIT photoChanged();
}

void PhotoTile::showPicture()
{
    m_picture->setTurns(m_photo.rotation);
    // An empty path clears the picture while a face takes its place; setting the face back to 0
    // restores the photo's path.
    m_picture->setPath(m_face ? QString() : m_photo.path);
}

void PhotoTile::setFace(double face)
{
    // QML passes a double, which is exact for whole numbers up to 2^53; a fraction is cut off
    // before comparing.
    if (qint64(face) == m_face)
        return;
    m_face = qint64(face);
    showPicture();
    polish();
    Q_EMIT faceChanged();
}

void PhotoTile::setHover(Hover hover)
{
    if (hover == m_hover)
        return;
    // Has to be read before m_hover changes, as groundColor() depends on it.
    const QColor before = groundColor();
    m_hover = hover;
    // Made on the first change of hover, so tiles that the pointer passes by carry no animation.
    if (!m_fade) {
        m_fade = std::make_unique<QVariantAnimation>();
        m_fade->setEasingCurve(QEasingCurve::OutQuad);
        connect(m_fade.get(), &QVariantAnimation::valueChanged, this, &QQuickItem::update);
    }
    m_fade->stop();
    m_fade->setStartValue(before);
    m_fade->setEndValue(groundColor());
    m_fade->setDuration(m_painter ? m_painter->fadeDuration() : 0);
    m_fade->start();
    // Also leads to a polish, because the outline and the bracket's colour depend on the hover.
    Q_EMIT looksChanged();
}

QColor PhotoTile::groundColor() const
{
    if (!m_painter)
        return Qt::black;
    return m_painter->color(m_hover == Hover::This ? "tileHover" : m_hover == Hover::Group ? "tileGroup" : "tile");
}

QRectF PhotoTile::frame() const
{
    const QRectF frame = m_picture->frame();
    // The picture reports its frame in its own coordinates, and marks need the tile's. While that
    // frame is empty, the picture's whole area stands in, so that the marks still have corners to
    // sit in.
    return frame.isEmpty() ? QRectF(m_picture->position(), m_picture->size()) : frame.translated(m_picture->position());
}

void PhotoTile::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        placePicture();
}

void PhotoTile::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    // Put aside until another photo needs it: nobody waits for the picture of this one any more.
    if (change == ItemVisibleHasChanged && !data.boolValue && parentItem() && parentItem()->isVisible())
        m_picture->setPath({});
}

void PhotoTile::placePicture()
{
    const double side = m_compact ? 4 : 8;
    const double below = m_compact ? 15 : 28; // the decision's line
    m_picture->setPosition({side, side});
    // A tile of 200 by 220 leaves 184 by 184 for the picture: 8 at the left, right and top, 28
    // below. Tiles smaller than their margins get a size of 0, not a negative one.
    m_picture->setSize({std::max(0.0, width() - 2 * side), std::max(0.0, height() - side - below)});
    m_marks->setSize(size());
    polish();
}

double PhotoTile::pictureOpacity() const
{
    // The order decides: a photo that was moved away looks the same whatever its flag. A suggested
    // rejection dims less than a decided one, and not at all while suggestions are hidden.
    if (photoIsGone())
        return 0.45;
    if (m_photo.flag != ::Flag::Reject)
        return 1;
    if (m_photo.isOnlySuggested())
        return m_showSuggestions ? 0.6 : 1;
    return 0.35;
}

void PhotoTile::updatePolish()
{
    // The marks need the window too, for its pixel ratio.
    if (!m_painter || !window())
        return;
    m_picture->setOpacity(pictureOpacity());
    QList<TileMarks::Mark> marks;
    addPhotoMarks(marks);
    addProgress(marks);
    addState(marks);
    addBracket(marks);
    // Current wins over selected, and either one over the thin hover outline, so a tile has one
    // outline at most.
    if (m_selected || m_current)
        TileMarks::addOutline(marks, boundingRect(), 3,
                              m_current ? m_painter->color("accent") : faded(m_painter->color("accent"), 0.5));
    else if (m_hover == Hover::This && !m_compact)
        TileMarks::addOutline(marks, boundingRect(), 1, m_painter->color("stageLine"));
    m_marks->show(marks);
    update();
}

void PhotoTile::put(QList<TileMarks::Mark> &marks, const QImage &image, const QPointF &topLeft, const QString &tip)
{
    const double scale = window()->effectiveDevicePixelRatio();
    // Rounds to whole device pixels, which keeps the images sharp: at a scale of 1.5, 10.5 becomes
    // pixel 16, or about 10.67. A null image adds no mark, so callers needn't check for one.
    const QPointF place(std::round(topLeft.x() * scale) / scale, std::round(topLeft.y() * scale) / scale);
    if (!image.isNull())
        marks.append({QRectF(place, image.deviceIndependentSize()), image, {}, tip});
}

void PhotoTile::addPhotoMarks(QList<TileMarks::Mark> &marks)
{
    const double scale = window()->effectiveDevicePixelRatio();
    const QRectF photo = frame();
    const double inset = m_compact ? 2 : 4;
    if (!m_face)
        put(marks, m_painter->category(m_photo, m_hover == Hover::This && !m_compact, m_compact ? 7 : 10, scale),
            photo.topLeft() + QPointF(inset, inset),
            MarkPainter::isBestOfGroup(m_photo) ? tr("Best photo of its group") : QString());
    if (m_collapsed && m_photo.groupSize > 1) {
        const QImage count = m_painter->label(QStringLiteral("burst-filled"), QString::number(m_photo.groupSize),
                                              m_painter->color("glass"), m_painter->color("text"), scale);
        // Placed by its right edge, as its width grows with the digits.
        put(marks, count, photo.topRight() + QPointF(-count.deviceIndependentSize().width() - inset, inset));
    }
    if (m_unsaved)
        put(marks, m_painter->dot(m_painter->color("unsaved"), scale), photo.bottomRight() - QPointF(14, 14),
            tr("Unsaved edits"));

    const QImage decision = m_painter->decision(m_photo, m_showSuggestions, m_compact ? 9 : 14, scale);
    const QSizeF size = decision.deviceIndependentSize();
    const bool suggested = m_photo.rating > 0 && m_photo.ratingAuto && !m_compact;
    put(marks, decision, {(width() - size.width()) / 2, height() - (m_compact ? 8 : 15) - size.height() / 2},
        suggested ? tr("Suggested by Quirn. Press V to accept, or 1–5 to set your own.") : QString());
}

void PhotoTile::addState(QList<TileMarks::Mark> &marks)
{
    const double scale = window()->effectiveDevicePixelRatio();
    QImage state;
    QString tip;
    // Having been moved outranks being unreadable. With neither, the image stays null and put()
    // adds nothing.
    if (photoIsGone()) {
        state = m_painter->label(QStringLiteral("next"), tr("Moved to %1").arg(m_movedTo), m_painter->color("glass"),
                                 m_painter->color("text"), scale);
        tip = tr("Moved to %1. Open the person again to see their photos without it.").arg(m_movedTo);
    } else if (m_failed) {
        state = m_painter->disc(QStringLiteral("warning"), m_painter->color("soft"), scale);
        tip = tr("%1 can't be read").arg(m_photo.filename);
    }
    const QSizeF size = state.deviceIndependentSize();
    put(marks, state, QPointF(width() - size.width(), height() - size.height()) / 2, tip);
}

// In a corner of the photo: people look at photos and decide on them while they are analysed.
void PhotoTile::addProgress(QList<TileMarks::Mark> &marks)
{
    QString icon;
    const char *ink = "text";
    QString tip;
    if (photoIsGone() || m_failed)
        return;
    if (m_analysis == Analysis::Pending) {
        icon = QStringLiteral("waiting");
        tip = tr("Waiting to be analyzed");
    } else if (m_analysis == Analysis::Processing) {
        tip = tr("Being analyzed"); // something turns in it
    } else if (m_analysis == Analysis::Done && !m_photo.analyzed) {
        // Lasts only until the photo itself counts as analyzed; from then on the tile has no
        // progress mark.
        icon = QStringLiteral("check");
        ink = "pick";
        tip = tr("Analyzed; scores appear when the folder is done");
    } else {
        return;
    }
    const double scale = window()->effectiveDevicePixelRatio();
    const QRectF place = progressFrame();
    put(marks, m_painter->badge(icon, m_painter->color(ink), m_painter->color("glass"), place.width(), scale),
        place.topLeft(), tip);
}

QRectF PhotoTile::progressFrame() const
{
    const double side = m_compact ? 14 : 20;
    const double inset = m_compact ? 2 : 4;
    // Measured up from the photo's lower left corner: a side of 20 and an inset of 4 put the top
    // 24 points above the edge.
    return {frame().bottomLeft() + QPointF(inset, -inset - side), QSizeF(side, side)};
}

void PhotoTile::addBracket(QList<TileMarks::Mark> &marks)
{
    if (!m_bracket || m_selected || m_current)
        return; // it would show through the outline
    const double scale = window()->effectiveDevicePixelRatio();
    // 1.5 points cut to whole device pixels, but at least one: 1 pixel at scale 1, 3 pixels at
    // scale 2.
    const double line = std::max(1.0, std::floor(1.5 * scale)) / scale;
    constexpr double inset = 6, tick = 6;
    constexpr double reach = 2; // half the gap between tiles, so that the lines of neighbours meet
    const QColor ink = m_painter->color(m_hover == Hover::None ? "stageLine" : "stageLineLit");
    // A tile inside the burst draws past both edges to meet its neighbours' lines; at the burst's
    // start or end the line stops 6 points inside.
    const double left = (m_bracket & BracketStarts) ? inset : -reach;
    const double right = width() - ((m_bracket & BracketEnds) ? inset : -reach);
    const double bottom = height() - 1;
    marks.append({QRectF(left, bottom - line, right - left, line), {}, ink, {}});
    // The tick stops where the line begins, so the two don't overlap.
    if (m_bracket & BracketStarts)
        marks.append({QRectF(left, bottom - tick, line, tick - line), {}, ink, {}});
    if (m_bracket & BracketEnds)
        marks.append({QRectF(right - line, bottom - tick, line, tick - line), {}, ink, {}});
}

QVariantMap PhotoTile::markAt(const QPointF &point) const
{
    const auto tip = [](const QRectF &rect, const QString &text) {
        return QVariantMap{{QStringLiteral("rect"), rect}, {QStringLiteral("tip"), text}};
    };
    // Marks come first; elsewhere on a face tile the whole tile answers with the file's name.
    if (const TileMarks::Mark *mark = m_marks->markAt(point))
        return tip(mark->rect, mark->tip);
    return m_face ? tip(boundingRect(), m_photo.filename) : QVariantMap(); // a face doesn't tell from which photo it is
}

QColor PhotoTile::faded(QColor color, double opacity)
{
    color.setAlphaF(float(opacity));
    return color;
}

QSGNode *PhotoTile::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    auto *ground = static_cast<QSGRectangleNode *>(node);
    // There is no node on the first call; later ones get the node that was returned before and
    // reuse it.
    if (!ground)
        ground = window()->createRectangleNode();
    ground->setRect(boundingRect());
    const bool fading = m_fade && m_fade->state() == QAbstractAnimation::Running;
    // Outside a fade the colour comes fresh from the painter, so a change of its colours shows
    // without a new hover.
    ground->setColor(fading ? m_fade->currentValue().value<QColor>() : groundColor());
    return ground;
}
