/*
 * Keeps a pool of items for tiles and another for extras. show() retires the tiles outside the
 * wanted range to the spares, serves missing positions from these before creating more, and lastly
 * empties the spares that are left over. After the model was reset or its rows moved, rearrange()
 * has to come first, since show() takes a tile found at a position to be the right one.
 */
#include "Views/Tiles/TileShelf.h"

#include "Views/Tiles/TileModel.h"

#include <QQmlEngine>

TileShelf::TileShelf(QQuickItem *root, QQmlComponent *tile, QQmlComponent *extra)
    : m_root(root), m_tileComponent(tile), m_extraComponent(extra)
{
}

TileShelf::~TileShelf()
{
    // The items are children of the root and go with it. If something else deleted the root
    // earlier, the QPointer is null and this does nothing.
    delete m_root;
}

QQuickItem *TileShelf::create(QQmlComponent *component) const
{
    QQmlContext *context = component->creationContext();
    QObject *object = component->beginCreate(context ? context : component->engine()->rootContext());
    auto *item = qobject_cast<QQuickItem *>(object);
    if (!item) {
        qWarning("A tile can't be made: %s", qUtf8Printable(component->errorString()));
        delete object;
        return nullptr;
    }
    // The parents are set between beginCreate() and completeCreate(), so they are in place when
    // the component's completion handlers run.
    item->setParent(m_root);
    item->setParentItem(m_root);
    component->completeCreate();
    return item;
}

void TileShelf::place(QQuickItem *item, const QRectF &frame) const
{
    item->setPosition(frame.topLeft());
    item->setSize(frame.size());
}

void TileShelf::fill(QQuickItem *item, const TileModel &model, int position, const QList<int> &roles)
{
    const QMetaObject *type = item->metaObject();
    // Looked up once, from the first tile filled: all tiles come from one component, so the
    // property indexes hold for each of them. Roles without a property of that name are left out.
    if (m_properties.isEmpty()) {
        const QHash<int, QByteArray> names = model.roleNames();
        for (auto name = names.begin(); name != names.end(); ++name) {
            if (const int property = type->indexOfProperty(name.value().constData()); property >= 0)
                m_properties.insert(name.key(), property);
        }
    }
    const QModelIndex index = model.index(position);
    for (auto property = m_properties.cbegin(); property != m_properties.cend(); ++property) {
        // An empty list of roles stands for all of them, as in dataChanged.
        if (roles.isEmpty() || roles.contains(property.key()))
            type->property(property.value()).write(item, model.data(index, property.key()));
    }
}

void TileShelf::rearrange(const TileLayout &layout, const TileModel &model)
{
    QHash<int, Tile> tiles;
    for (const Tile &tile : std::as_const(m_tiles)) {
        const int position = model.positionOf(tile.key);
        // If two tiles lead to the same position, the first keeps it and the other becomes a
        // spare, so no item is lost.
        if (position >= 0 && !tiles.contains(position))
            tiles.insert(position, tile);
        else
            m_spareTiles.append(tile.item);
    }
    m_tiles = tiles;
    for (auto tile = m_tiles.cbegin(); tile != m_tiles.cend(); ++tile) {
        place(tile->item, layout.frame(tile.key()));
        fill(tile->item, model, tile.key());
    }
}

bool TileShelf::show(const TileLayout &layout, const TileModel &model, TileLayout::Range range, bool fromEnd)
{
    for (auto tile = m_tiles.begin(); tile != m_tiles.end();) {
        if (range.contains(tile.key())) {
            ++tile;
        } else {
            m_spareTiles.append(tile->item);
            tile = m_tiles.erase(tile);
        }
    }
    constexpr int newInFrame = 60; // more than most windows show
    int made = 0;
    for (int i = range.first; i < range.end && made < newInFrame; ++i) {
        // With a range from 10 up to 14, counting from the end gives 13, 12, 11, 10.
        const int position = fromEnd ? range.first + range.end - 1 - i : i;
        if (m_tiles.contains(position))
            continue;
        // Only created items count towards the limit; used ones are free.
        made += m_spareTiles.isEmpty();
        QQuickItem *item = m_spareTiles.isEmpty() ? create(m_tileComponent) : m_spareTiles.takeLast();
        // The emptied spares lie at the front and are taken last, so a tile that still holds its
        // old content is used first. With 5 spares of which 3 are empty, the third one taken
        // lowers the count to 2.
        m_emptyTiles = std::min(m_emptyTiles, m_spareTiles.size());
        // True although the range isn't filled: a component that fails would fail again, and false
        // would have the caller keep trying.
        if (!item)
            return true;
        place(item, layout.frame(position));
        fill(item, model, position);
        item->setVisible(true);
        m_tiles.insert(position, {item, model.key(position)});
    }
    putAway();
    // Exactly 60 new tiles give false even if they fill the range; the next call then makes none
    // and gives true.
    return made < newInFrame;
}

// What a tile had been waiting for, nobody waits for any more.
void TileShelf::putAway()
{
    for (qsizetype i = std::min(m_emptyTiles, m_spareTiles.size()); i < m_spareTiles.size(); ++i) {
        QQuickItem *item = m_spareTiles[i];
        item->setVisible(false);
        for (const int index : std::as_const(m_properties)) {
            const QMetaProperty property = item->metaObject()->property(index);
            // A QVariant of the property's type without a value writes that type's default, such
            // as an empty string.
            property.write(item, QVariant(property.metaType()));
        }
    }
    m_emptyTiles = m_spareTiles.size();
}

void TileShelf::showExtras(const QList<TileLayout::Extra> &extras)
{
    if (!m_extraComponent)
        return;
    QHash<int, QQuickItem *> before = std::exchange(m_extras, {});
    // Items whose index is still wanted are claimed first, so that none of them is handed to
    // another index below.
    for (const TileLayout::Extra &extra : extras) {
        if (QQuickItem *item = before.take(extra.index))
            m_extras.insert(extra.index, item);
    }
    m_spareExtras.append(before.values());
    for (const TileLayout::Extra &extra : extras) {
        QQuickItem *&item = m_extras[extra.index];
        if (!item) {
            item = m_spareExtras.isEmpty() ? create(m_extraComponent) : m_spareExtras.takeLast();
            if (!item) {
                // The reference above has already inserted a null entry, which users of extras()
                // would trip over.
                m_extras.remove(extra.index);
                return;
            }
            item->setProperty("index", extra.index);
            item->setZ(1);
            item->setVisible(true);
        }
        place(item, extra.frame);
    }
    for (QQuickItem *item : std::as_const(m_spareExtras))
        item->setVisible(false);
}

void TileShelf::refresh(const TileModel &model, int first, int last, const QList<int> &roles)
{
    // Goes through the existing tiles, not the rows, so a change of a very long range costs no
    // more than a short one.
    for (auto tile = m_tiles.cbegin(); tile != m_tiles.cend(); ++tile) {
        if (tile.key() >= first && tile.key() <= last)
            fill(tile->item, model, tile.key(), roles);
    }
}
