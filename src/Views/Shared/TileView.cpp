/*
 * Shows a model's tiles where a layout puts them, with items only for those in or near the view.
 * Changes mark the arrangement as stale and call polish(); updatePolish() then arranges if needed,
 * fills tiles and extras, and looks again at what lies under the pointer. Items that go out of
 * view wait in spare lists for their next use. So that the view doesn't jump, rememberAnchors()
 * notes by key where tiles stand before a new arrangement, and keepPlace() brings one of them back
 * there afterwards.
 */
#include "Views/Shared/TileView.h"

#include <QQmlContext>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QScopedValueRollback>

TileView::TileView(QQuickItem *parent) : ScrollPane(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton | Qt::RightButton);
    setAcceptHoverEvents(true);
    connect(this, &ScrollPane::positionChanged, this, [this] { polish(); });
    connect(this, &TileView::componentsChanged, this, &TileView::arrangeLater);
}

TileView::~TileView() = default;

void TileView::setModel(TileModel *model)
{
    if (model == m_model)
        return;
    if (m_model)
        m_model->disconnect(this);
    m_model = model;
    // Role numbers belong to the model, so fill() has to look up the properties again.
    m_properties.clear();
    if (model) {
        // Has to come before the reset: once arrangeLater() has marked the view as stale, no
        // anchors are taken.
        connect(model, &QAbstractItemModel::modelAboutToBeReset, this, &TileView::rememberAnchors);
        connect(model, &QAbstractItemModel::modelReset, this, &TileView::arrangeLater);
        connect(model, &QAbstractItemModel::dataChanged, this,
                [this](const QModelIndex &first, const QModelIndex &last, const QList<int> &roles) {
                    refresh(first.row(), last.row(), roles);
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
    // The anchors are measured with the old layout, so this comes before it is replaced.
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
    const bool wider = now.width() != before.width();
    // Taken before the base class bounds the position to the new size, which may move the content.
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
    if (change == ItemVisibleHasChanged && data.boolValue)
        polish();
}

// Several changes before the next frame cost one arrangement, as polish() only asks for
// updatePolish() to run then.
void TileView::arrangeLater()
{
    m_stale = true;
    polish();
}

void TileView::updatePolish()
{
    if (!isComponentComplete() || !m_layout || !m_model || !m_tileComponent)
        return;
    if (m_stale)
        arrange();
    fillTiles();
    fillExtras();
    followPointer();
}

// Does the waiting work at once, for callers that need valid frames now and not at the next frame.
void TileView::settle()
{
    updatePolish();
}

void TileView::arrange()
{
    // Cleared first, so that a settle() from a handler of the signals sent below doesn't arrange a
    // second time.
    m_stale = false;
    m_layout->arrange(size(), m_model->rowCount());
    const QSizeF content = m_layout->contentSize();
    // The length comes before keepPlace(), whose position is bounded by it: with the old length, a
    // place far down in grown content would be cut off.
    setContentLength(isVertical() ? content.height() : content.width());
    keepPlace();

    // Tiles keep their pictures: they follow their photos to the new positions, the others wait to be used again.
    QHash<int, Tile> tiles;
    for (const Tile &tile : std::as_const(m_tiles)) {
        const int position = m_model->positionOf(tile.key);
        // A key that is gone has a negative position. If two tiles come to the same position, the
        // first keeps it and the other's item becomes spare.
        if (position >= 0 && !tiles.contains(position))
            tiles.insert(position, tile);
        else
            m_spareTiles.append(tile.item);
    }
    m_tiles = tiles;
    for (auto tile = m_tiles.begin(); tile != m_tiles.end(); ++tile) {
        const QRectF frame = m_layout->frame(tile.key());
        tile->item->setPosition(frame.topLeft());
        tile->item->setSize(frame.size());
        // No roles means all of them: after a reset any value may be another.
        fill(tile->item, tile.key(), {});
    }
    Q_EMIT arranged();
}

void TileView::rememberAnchors()
{
    // Anchors already taken stay until arrange() uses them, as they describe what the user last
    // saw.
    if (!m_anchors.isEmpty() || m_stale || !m_layout)
        return;
    const TileLayout::Range tiles = m_layout->tilesIn(viewport());
    for (int position = tiles.first; position < tiles.end; ++position) {
        const auto tile = m_tiles.constFind(position);
        if (tile == m_tiles.constEnd())
            continue;
        const Anchor anchor{tile->key, startOf(position) - this->position()};
        // The steady tile goes to the front, because keepPlace() takes the first anchor that the
        // model still has.
        if (anchor.key == m_steady)
            m_anchors.prepend(anchor);
        else
            m_anchors.append(anchor);
    }
}

void TileView::keepPlace()
{
    // Emptied even if no anchor is found again, so that the next change can take new ones.
    const QList<Anchor> anchors = std::exchange(m_anchors, {});
    for (const Anchor &anchor : anchors) {
        const int position = m_model->positionOf(anchor.key);
        if (position < 0)
            continue;
        // A tile that began at 900 with the view at 850 has an offset of 50; if it now begins at
        // 1200, the view goes to 1150. Without any anchor left, the position stays as it is.
        setPosition(startOf(position) - anchor.offset);
        return;
    }
}

double TileView::startOf(int position) const
{
    const QRectF frame = m_layout->frame(position);
    return isVertical() ? frame.top() : frame.left();
}

void TileView::fillTiles()
{
    // The length of the first tile is the margin on both sides, so that a short scroll finds its
    // tiles ready.
    const double ahead = isVertical() ? m_layout->frame(0).height() : m_layout->frame(0).width();
    const QMarginsF margin = isVertical() ? QMarginsF(0, ahead, 0, ahead) : QMarginsF(ahead, 0, ahead, 0);
    const TileLayout::Range range =
        size().isEmpty() ? TileLayout::Range() : m_layout->tilesIn(viewport().marginsAdded(margin));
    // Tiles out of range are given up before new ones are needed, so that their items can be used
    // at once.
    for (auto tile = m_tiles.begin(); tile != m_tiles.end();) {
        if (range.contains(tile.key())) {
            ++tile;
        } else {
            m_spareTiles.append(tile->item);
            tile = m_tiles.erase(tile);
        }
    }
    for (int position = range.first; position < range.end; ++position) {
        if (m_tiles.contains(position))
            continue;
        QQuickItem *item = m_spareTiles.isEmpty() ? create(m_tileComponent) : m_spareTiles.takeLast();
        // A new item is only made when no spare is left, so a failure leaves none to hide.
        if (!item)
            return;
        const QRectF frame = m_layout->frame(position);
        item->setPosition(frame.topLeft());
        item->setSize(frame.size());
        // Filled while still hidden if it was a spare, so that it doesn't appear with its former
        // photo.
        fill(item, position, {});
        item->setVisible(true);
        m_tiles.insert(position, {item, m_model->key(position)});
    }
    // Hidden only now, as most spares may have been used again by the loop above.
    for (QQuickItem *item : std::as_const(m_spareTiles))
        item->setVisible(false);
}

void TileView::fillExtras()
{
    if (!m_extraComponent)
        return;
    const QList<TileLayout::Extra> extras = m_layout->extrasIn(viewport());
    QHash<int, QQuickItem *> before = std::exchange(m_extras, {});
    QList<TileLayout::Extra> missing;
    const auto put = [this](const TileLayout::Extra &extra, QQuickItem *item) {
        item->setPosition(extra.frame.topLeft());
        item->setSize(extra.frame.size());
        m_extras.insert(extra.index, item);
    };
    // Extras that stay in view keep their items. Only after this pass is it known which of the old
    // items are free for the missing ones.
    for (const TileLayout::Extra &extra : extras) {
        if (QQuickItem *item = before.take(extra.index))
            put(extra, item);
        else
            missing.append(extra);
    }
    m_spareExtras.append(before.values());
    for (const TileLayout::Extra &extra : std::as_const(missing)) {
        QQuickItem *item = m_spareExtras.isEmpty() ? create(m_extraComponent) : m_spareExtras.takeLast();
        if (!item)
            return;
        item->setProperty("index", extra.index);
        // Above the tiles, which fits at(): a point on an extra hits no tile.
        item->setZ(1);
        item->setVisible(true);
        put(extra, item);
    }
    for (QQuickItem *item : std::as_const(m_spareExtras))
        item->setVisible(false);
}

QQuickItem *TileView::create(QQmlComponent *component)
{
    QQmlContext *context = component->creationContext();
    // The context in which the component was declared lets its bindings reach the names there;
    // that of the view stands in if there is none.
    QObject *object = component->beginCreate(context ? context : qmlContext(this));
    auto *item = qobject_cast<QQuickItem *>(object);
    if (!item) {
        qWarning("A tile can't be made: %s", qUtf8Printable(component->errorString()));
        delete object;
        return nullptr;
    }
    // The view owns the item, while the content item shows and scrolls it. Both are set before
    // completeCreate(), so that the item has its parent when it is completed.
    item->setParent(this);
    item->setParentItem(content());
    component->completeCreate();
    return item;
}

void TileView::fill(QQuickItem *item, int position, const QList<int> &roles)
{
    const QMetaObject *type = item->metaObject();
    // Finds once, by name, which property takes which role, and keeps the indexes for later calls.
    // Roles without a property of that name are left out.
    if (m_properties.isEmpty()) {
        const QHash<int, QByteArray> names = m_model->roleNames();
        for (auto name = names.begin(); name != names.end(); ++name) {
            if (const int property = type->indexOfProperty(name.value().constData()); property >= 0)
                m_properties.insert(name.key(), property);
        }
    }
    const QModelIndex index = m_model->index(position);
    for (auto property = m_properties.cbegin(); property != m_properties.cend(); ++property) {
        if (roles.isEmpty() || roles.contains(property.key()))
            type->property(property.value()).write(item, m_model->data(index, property.key()));
    }
}

void TileView::refresh(int first, int last, const QList<int> &roles)
{
    // The rows may no longer match the tiles, and arrange() fills them all anyway.
    if (m_stale)
        return;
    // Goes through the tiles instead of the rows, so a change of the whole model costs no more
    // than the items that exist.
    for (auto tile = m_tiles.cbegin(); tile != m_tiles.cend(); ++tile) {
        if (tile.key() >= first && tile.key() <= last)
            fill(tile->item, tile.key(), roles);
    }
}

void TileView::reveal(int position)
{
    settle();
    if (!m_layout || !m_model || position < 0 || position >= m_model->rowCount())
        return;
    const QRectF frame = m_layout->frame(position);
    const double start = startOf(position);
    const double length = isVertical() ? frame.height() : frame.width();
    const double before = isVertical() ? m_layout->pinnedHeight() : 0;
    // Moves no further than needed. With a view of 600 at 0 and 40 pinned, a tile from 1000 to
    // 1200 leads to min(960, 600) = 600, its end at the lower edge. A tile too long for the view
    // shows its start instead.
    if (start - before < this->position())
        setPosition(start - before);
    else if (start + length > this->position() + viewLength())
        setPosition(std::min(start - before, start + length - viewLength()));
}

void TileView::center(int position, bool gliding)
{
    settle();
    if (!m_layout || !m_model || position < 0 || position >= m_model->rowCount())
        return;
    const QPointF middle = m_layout->frame(position).center();
    // Near the ends of the content the position is bounded, so the tile then lies off the middle.
    const double target = (isVertical() ? middle.y() : middle.x()) - viewLength() / 2;
    if (gliding)
        glideTo(target);
    else
        setPosition(target);
}

// Names the first tile in view and how far the view is past its start, for goTo() to return to
// even if tiles have moved. Empty while an arrangement is due, which goTo() answers with false.
QVariantMap TileView::place()
{
    if (m_stale || !m_layout || !m_model)
        return {};
    const TileLayout::Range tiles = m_layout->tilesIn(viewport());
    if (tiles.first >= tiles.end)
        return {};
    return {{QStringLiteral("key"), m_model->key(tiles.first)},
            {QStringLiteral("offset"), position() - startOf(tiles.first)}};
}

bool TileView::goTo(const QVariantMap &place)
{
    settle();
    const QString key = place.value(QStringLiteral("key")).toString();
    const int position = m_model && m_layout && !key.isEmpty() ? m_model->positionOf(key) : -1;
    if (position < 0)
        return false;
    // The offset counts from the tile to the view, the other way round than in an anchor: 30 past
    // a tile that now begins at 1200 gives 1230.
    setPosition(startOf(position) + place.value(QStringLiteral("offset")).toDouble());
    return true;
}

QRectF TileView::tileRect(int position)
{
    settle();
    // Frames lie in the content; this turns them into coordinates of the view.
    return m_layout ? m_layout->frame(position).translated(-viewport().topLeft()) : QRectF();
}

QQuickItem *TileView::tileItem(int position) const
{
    return m_tiles.value(position).item;
}

int TileView::at(const QPointF &point) const
{
    // Until the next arrangement the frames may not match the model, so no tile is hit.
    if (m_stale || !m_layout || !contains(point))
        return -1;
    const QPointF place = point + viewport().topLeft();
    for (const QQuickItem *extra : m_extras) {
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
    // The press is used up by the menu, so its release can't become a click.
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
    // A click needs press and release on the same tile; moving off it in between cancels it.
    if (pressed < 0 || event->button() != Qt::LeftButton || at(event->position()) != pressed)
        return;
    const int modifiers = event->modifiers();
    Q_EMIT clicked(pressed, modifiers);
    if (std::exchange(m_double, false))
        Q_EMIT doubleClicked(pressed, modifiers);
}

void TileView::mouseUngrabEvent()
{
    // Another item has taken over the mouse, so no click may follow.
    m_pressed = -1;
}

void TileView::hoverEnterEvent(QHoverEvent *event)
{
    hoverMoveEvent(event);
}

void TileView::hoverMoveEvent(QHoverEvent *event)
{
    // Kept in coordinates of the view, so that updatePolish() can find the new tile when the
    // content moves under a resting pointer.
    m_pointer = event->position();
    followPointer();
    // Lets items behind the view follow the pointer, too.
    event->ignore();
}

void TileView::hoverLeaveEvent(QHoverEvent *)
{
    m_pointer.reset();
    followPointer();
}

void TileView::followPointer()
{
    const int hovered = m_pointer ? at(*m_pointer) : -1;
    if (hovered == m_hovered)
        return;
    m_hovered = hovered;
    Q_EMIT hoveredChanged();
}
