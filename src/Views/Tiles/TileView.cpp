/*
 * Joins model, layout and shelf in one scrolling item. Changes to the list, the layout or the
 * width mark the arrangement as stale and schedule a polish; updatePolish() then arranges if need
 * be, restores the scroll position, fills the tiles in view and looks again at what lies under the
 * pointer. Between a change and that polish, layout and shelf still describe the old list, so much
 * of the code checks m_stale before relating positions to the model. Anchors, the keys of visible
 * tiles with their offsets, carry the scroll position across a change.
 */
#include "Views/Tiles/TileView.h"

#include <algorithm>

TileView::TileView(QQuickItem *parent) : ScrollPane(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton | Qt::RightButton);
    setAcceptHoverEvents(true);
    connect(this, &ScrollPane::positionChanged, this, [this] { polish(); });
    connect(this, &TileView::componentsChanged, this, [this] {
        // The items were made from the earlier components, so the whole shelf goes; arrange()
        // builds the next one.
        m_shelf.reset();
        arrangeLater();
    });
}

TileView::~TileView() = default;

void TileView::setModel(TileModel *model)
{
    if (model == m_model)
        return;
    if (m_model)
        m_model->disconnect(this);
    m_model = model;
    m_shelf.reset();
    if (model) {
        // Anchors have to be taken before the rows change, while the tiles' positions and the
        // layout still agree.
        for (const auto before :
             {&QAbstractItemModel::rowsAboutToBeInserted, &QAbstractItemModel::rowsAboutToBeRemoved})
            connect(model, before, this, &TileView::rememberAnchors);
        for (const auto after : {&QAbstractItemModel::rowsInserted, &QAbstractItemModel::rowsRemoved})
            connect(model, after, this, &TileView::arrangeLater);
        connect(model, &QAbstractItemModel::modelAboutToBeReset, this, &TileView::rememberAnchors);
        connect(model, &QAbstractItemModel::modelReset, this, &TileView::arrangeLater);
        connect(model, &QAbstractItemModel::dataChanged, this,
                [this](const QModelIndex &first, const QModelIndex &last, const QList<int> &roles) {
                    // Nothing is lost by skipping this while stale: rearrange() fills every tile
                    // it keeps with all roles.
                    if (isReady() && !m_stale)
                        m_shelf->refresh(*m_model, first.row(), last.row(), roles);
                });
    }
    arrangeLater();
    Q_EMIT modelChanged();
}

void TileView::setTileLayout(TileLayout *layout)
{
    if (layout == m_layout)
        return;
    if (m_layout)
        m_layout->disconnect(this);
    rememberAnchors();
    m_layout = layout;
    if (layout)
        connect(layout, &TileLayout::changed, this, [this] {
            rememberAnchors();
            arrangeLater();
        });
    arrangeLater();
    Q_EMIT tileLayoutChanged();
}

void TileView::componentComplete()
{
    ScrollPane::componentComplete();
    arrangeLater();
}

void TileView::geometryChange(const QRectF &now, const QRectF &before)
{
    // True for a narrower view as well. Height alone doesn't call for a new arrangement, only for
    // other tiles to be shown.
    const bool wider = now.width() != before.width();
    // Judged with the old size and collected over several resizes, until the next polish uses it.
    if (!m_stale)
        m_wasSteadyInView |= isSteadyIn({viewport().topLeft(), before.size()});
    if (wider && !m_stale)
        rememberAnchors();
    ScrollPane::geometryChange(now, before);
    if (wider)
        arrangeLater();
    else
        polish();
}

void TileView::itemChange(ItemChange change, const ItemChangeData &data)
{
    ScrollPane::itemChange(change, data);
    // Arranging is put off while the item is invisible, so it has to be caught up on now.
    if (change == ItemVisibleHasChanged && data.boolValue)
        polish();
}

void TileView::arrangeLater()
{
    m_stale = true;
    polish();
}

void TileView::updatePolish()
{
    arrange();
    // Still stale when arrange() had to put its work off; the tiles then stay as they are.
    if (!isVisible() || m_stale || !isReady())
        return;
    if (std::exchange(m_wasSteadyInView, false))
        keepSteadyInView();
    showTiles();
    followPointer();
}

void TileView::settle()
{
    updatePolish();
}

void TileView::arrange()
{
    // While held, the arrangement stays stale until turn() lets go of the old tiles.
    if (!m_stale || !isComponentComplete() || !isVisible() || m_held || !m_layout || !m_model || !m_tileComponent)
        return;
    if (!m_shelf)
        m_shelf = std::make_unique<TileShelf>(new QQuickItem(content()), m_tileComponent, m_extraComponent);
    // Cleared before the work, so that a handler of arranged() can call reveal() or center()
    // without arranging once more.
    m_stale = false;
    m_layout->arrange(size(), m_model->rowCount());
    const QSizeF content = m_layout->contentSize();
    setContentLength(isVertical() ? content.height() : content.width());
    // Needs the new frames, so it comes after the layout's arrange().
    keepPlace();
    m_shelf->rearrange(*m_layout, *m_model);
    Q_EMIT arranged();
}

void TileView::showTiles()
{
    // One row more on either side, and while scrolling as far ahead as a few frames will go: pictures take a moment.
    // After a jump, what is in view comes first and the rest with the next frames.
    constexpr double frames = 8;
    const QSizeF tile = m_layout->frame(0).size();
    // The distance scrolled since the last call serves as the speed. Moving down by 50 asks for
    // 400 ahead, at most a view's length, and for one row on the side left behind.
    const double way = position() - std::exchange(m_shownPosition, position());
    const bool jumped = m_isFilling || m_shelf->tiles().isEmpty() || std::abs(way) >= viewLength();
    const double row = jumped ? 0 : isVertical() ? tile.height() : tile.width();
    const double ahead = jumped ? 0 : std::min(std::abs(way) * frames, viewLength());
    const double before = std::max(row, way < 0 ? ahead : 0), after = std::max(row, way > 0 ? ahead : 0);
    const QMarginsF margin = isVertical() ? QMarginsF(0, before, 0, after) : QMarginsF(before, 0, after, 0);
    // Margins can give an empty view an area, so the size is checked by itself.
    const auto range = size().isEmpty() ? TileLayout::Range() : m_layout->tilesIn(viewport().marginsAdded(margin));
    // When scrolling back, the tiles closest to the view are at the end of the range, so they are
    // filled first.
    const bool complete = m_shelf->show(*m_layout, *m_model, range, way < 0 && !jumped);
    m_isFilling = jumped && !complete;
    m_shelf->showExtras(m_layout->extrasIn(viewport()));
    // A completed jump needs one more pass to add the rows around the view. With no tiles at all
    // each pass would count as a jump, and this would repeat forever. The call is queued so that
    // it comes after the present polish.
    if (!complete || (jumped && !m_shelf->tiles().isEmpty()))
        QMetaObject::invokeMethod(this, &QQuickItem::polish, Qt::QueuedConnection);
}

void TileView::catchUp()
{
    if (isReady() && !m_stale)
        showTiles();
}

void TileView::hold()
{
    // Brings the tiles up to the latest scroll position first, since isReady() is false from the
    // next line on and nothing is filled any more.
    catchUp();
    m_held = m_shelf != nullptr;
}

QQuickItem *TileView::turn()
{
    m_held = false;
    // The old shelf lives on here until release() or the next turn().
    m_leaving = std::move(m_shelf);
    if (m_leaving) {
        QQuickItem *old = m_leaving->root();
        old->setParentItem(this);
        // Out of the scrolled content and shifted by the scroll position, the old tiles stay where
        // they were seen: at a position of 500, a tile at 600 still appears at 100 after the view
        // returns to 0.
        old->setPosition(-viewport().topLeft());
    }
    // Otherwise keepPlace() would scroll away from the start again.
    m_anchors.clear();
    m_stale = true;
    setPosition(0);
    polish();
    return m_leaving ? m_leaving->root() : nullptr;
}

void TileView::rememberAnchors()
{
    // Of several changes before one arrangement, only the first may set anchors: later ones would
    // mix the old layout with a newer list.
    if (!m_anchors.isEmpty() || m_stale || !isReady())
        return;
    const TileLayout::Range range = m_layout->tilesIn(viewport());
    for (int position = range.first; position < range.end; ++position) {
        const auto tile = m_shelf->tiles().constFind(position);
        // After a jump, tiles in view may not have been made yet.
        if (tile == m_shelf->tiles().constEnd())
            continue;
        const Anchor anchor{tile->key, startOf(position) - this->position()};
        if (anchor.key == m_steady)
            m_anchors.prepend(anchor);
        else
            m_anchors.append(anchor);
    }
}

void TileView::keepPlace()
{
    // Taken out even if no key is found, so that the next change can remember new ones.
    const QList<Anchor> anchors = std::exchange(m_anchors, {});
    for (const Anchor &anchor : anchors) {
        const int position = m_model->positionOf(anchor.key);
        if (position < 0)
            continue;
        // A tile at 340 in a view at 300 has the offset 40; if it now starts at 510, the view goes
        // to 470. Tiles that are gone were skipped, so the next one remembered takes over.
        setPosition(startOf(position) - anchor.offset);
        return;
    }
}

bool TileView::isSteadyIn(const QRectF &view) const
{
    const int position = isReady() && !m_steady.isEmpty() ? m_model->positionOf(m_steady) : -1;
    return position >= 0 && view.contains(m_layout->frame(position));
}

void TileView::keepSteadyInView()
{
    const int position = m_model->positionOf(m_steady);
    const QSizeF tile = m_layout->frame(std::max(position, 0)).size();
    // A view shorter than a tile can't show it whole, so it isn't scrolled. Without a steady tile
    // the position is -1, which reveal() ignores.
    if (!isSteadyIn(viewport()) && viewLength() >= (isVertical() ? tile.height() : tile.width()))
        reveal(position);
}

double TileView::startOf(int position) const
{
    const QRectF frame = m_layout->frame(position);
    return isVertical() ? frame.top() : frame.left();
}

void TileView::reveal(int position)
{
    arrange();
    if (!m_layout || !m_model || position < 0 || position >= m_model->rowCount())
        return;
    const QRectF frame = m_layout->frame(position);
    const double start = startOf(position);
    const double length = isVertical() ? frame.height() : frame.width();
    constexpr double air = TileSizes::gap; // the outline doesn't stick to the edge
    const double before = air + (isVertical() ? m_layout->pinnedHeight() : 0);
    const double after = air + m_covered;
    // Close to the start, the view goes all the way there: a tile at 8 would give 4, which is less
    // than the inset of 8, so 0 is used.
    const double first = start - before < TileSizes::inset ? 0 : start - before;
    if (first < this->position())
        setPosition(first);
    else if (start + length + after > this->position() + viewLength())
        setPosition(std::min(first, start + length + after - viewLength()));
}

void TileView::center(int position, bool gliding)
{
    arrange();
    if (!m_layout || !m_model || position < 0 || position >= m_model->rowCount())
        return;
    const QRectF frame = m_layout->frame(position);
    if (viewLength() < (isVertical() ? frame.height() : frame.width()))
        return; // the window is only being made: there is no middle yet
    const double target = (isVertical() ? frame.center().y() : frame.center().x()) - viewLength() / 2;
    if (gliding)
        glideTo(target);
    else
        setPosition(target);
}

QVariantMap TileView::place()
{
    // From the tiles themselves: the list may be another one already.
    catchUp();
    if (!m_shelf || !m_layout)
        return {};
    const TileLayout::Range range = m_layout->tilesIn(viewport());
    const auto first = m_shelf->tiles().constFind(range.first);
    if (range.first >= range.end || first == m_shelf->tiles().constEnd())
        return {};
    // Positive once the view has passed the tile's start, the opposite sign of an anchor's offset;
    // goTo() therefore adds it.
    return {{QStringLiteral("key"), first->key}, {QStringLiteral("offset"), position() - startOf(range.first)}};
}

bool TileView::goTo(const QVariantMap &place)
{
    arrange();
    const QString key = place.value(QStringLiteral("key")).toString();
    const int position = m_model && m_layout && !key.isEmpty() ? m_model->positionOf(key) : -1;
    if (position < 0)
        return false;
    setPosition(startOf(position) + place.value(QStringLiteral("offset")).toDouble());
    return true;
}

QRectF TileView::tileRect(int position)
{
    settle();
    return m_layout ? m_layout->frame(position).translated(-viewport().topLeft()) : QRectF();
}

QQuickItem *TileView::tileItem(int position) const
{
    return m_shelf ? m_shelf->tiles().value(position).item : nullptr;
}

int TileView::at(const QPointF &point) const
{
    // A position found in an outdated or held arrangement could name another row of the present
    // list.
    if (m_stale || !isReady() || !contains(point))
        return -1;
    const QPointF place = point + viewport().topLeft();
    // Extras are drawn above the tiles, so a point on one belongs to no tile, even if a tile lies
    // beneath.
    for (const QQuickItem *extra : m_shelf->extras()) {
        if (QRectF(extra->position(), extra->size()).contains(place))
            return -1;
    }
    return m_layout->tileAt(place);
}

void TileView::mousePressEvent(QMouseEvent *event)
{
    m_double = false;
    m_pressed = at(event->position());
    stop();
    // Exchanging takes the press back, so the release that follows can't become a click.
    if (event->button() == Qt::RightButton && m_pressed >= 0)
        Q_EMIT menuRequested(std::exchange(m_pressed, -1), event->position());
}

void TileView::mouseDoubleClickEvent(QMouseEvent *event)
{
    // Only noted here: the release sends clicked() first and doubleClicked() after it.
    m_double = event->button() == Qt::LeftButton;
}

void TileView::mouseReleaseEvent(QMouseEvent *event)
{
    const int pressed = std::exchange(m_pressed, -1);
    // A click needs press and release on the same tile.
    if (pressed < 0 || event->button() != Qt::LeftButton || at(event->position()) != pressed)
        return;
    const int modifiers = event->modifiers();
    Q_EMIT clicked(pressed, modifiers);
    if (std::exchange(m_double, false))
        Q_EMIT doubleClicked(pressed, modifiers);
}

void TileView::mouseUngrabEvent()
{
    // Something else has taken over the mouse, so no click may follow.
    m_pressed = -1;
}

void TileView::hoverEnterEvent(QHoverEvent *event)
{
    hoverMoveEvent(event);
}

void TileView::hoverMoveEvent(QHoverEvent *event)
{
    m_pointer = event->position();
    followPointer();
    // Left unaccepted, so that hovering reaches other items too.
    event->ignore();
}

void TileView::hoverLeaveEvent(QHoverEvent *)
{
    m_pointer.reset();
    followPointer();
}

void TileView::followPointer()
{
    // Also called after each polish, because scrolling can bring another tile under a resting
    // pointer. pointed() is sent every time a tile is there, hoveredChanged() only when the
    // position differs.
    const int hovered = m_pointer ? at(*m_pointer) : -1;
    if (QQuickItem *tile = hovered >= 0 ? tileItem(hovered) : nullptr)
        Q_EMIT pointed(tile, tile->mapFromItem(this, *m_pointer));
    if (hovered == m_hovered)
        return;
    m_hovered = hovered;
    Q_EMIT hoveredChanged();
}
