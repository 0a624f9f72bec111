#pragma once

#include "Views/Tiles/TileLayout.h"

#include <QHash>
#include <QPointer>
#include <QQmlComponent>
#include <QQuickItem>

class TileModel;

// The items of a tile view: makes them, fills them from the model, and uses them again for other rows.
class TileShelf
{
public:
    struct Tile {
        QQuickItem *item = nullptr;
        QString key;
    };

    // All items lie in `root`, which the shelf deletes when it goes.
    TileShelf(QQuickItem *root, QQmlComponent *tile, QQmlComponent *extra);
    ~TileShelf();

    QQuickItem *root() const { return m_root; }
    const QHash<int, Tile> &tiles() const { return m_tiles; }           // by position
    const QHash<int, QQuickItem *> &extras() const { return m_extras; } // by index

    // After a reset: tiles follow their keys to new positions, with their pictures.
    void rearrange(const TileLayout &layout, const TileModel &model);
    // Shows exactly these. Pictures come in the order in which tiles are filled: from the end when that is nearer.
    // Makes only as many new tiles as a frame has time for: false when another call is to make the rest.
    bool show(const TileLayout &layout, const TileModel &model, TileLayout::Range range, bool fromEnd = false);
    void showExtras(const QList<TileLayout::Extra> &extras);
    void refresh(const TileModel &model, int first, int last, const QList<int> &roles);

private:
    QQuickItem *create(QQmlComponent *component) const;
    void place(QQuickItem *item, const QRectF &frame) const;
    void putAway();
    void fill(QQuickItem *item, const TileModel &model, int position, const QList<int> &roles = {});

    QPointer<QQuickItem> m_root;
    QQmlComponent *m_tileComponent;
    QQmlComponent *m_extraComponent;
    QHash<int, Tile> m_tiles;
    QList<QQuickItem *> m_spareTiles;
    qsizetype m_emptyTiles = 0; // the first of them, which have let go of what they showed
    QHash<int, QQuickItem *> m_extras;
    QList<QQuickItem *> m_spareExtras;
    QHash<int, int> m_properties; // role to property of the tiles
};
