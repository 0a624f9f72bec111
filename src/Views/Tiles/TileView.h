#pragma once

#include "Views/Shared/ScrollPane.h"
#include "Views/Tiles/TileLayout.h"
#include "Views/Tiles/TileModel.h"
#include "Views/Tiles/TileShelf.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

// Shows a list of any length as tiles, of which only those near the view exist; they are used again while scrolling.
// The layout says where they lie, the model fills their properties: a change of one row touches one tile.
class TileView : public ScrollPane
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(TileModel *model READ model WRITE setModel NOTIFY modelChanged)
    Q_PROPERTY(TileLayout *tileLayout READ tileLayout WRITE setTileLayout NOTIFY tileLayoutChanged)
    // An item with a property for each role of the model.
    Q_PROPERTY(QQmlComponent *tile MEMBER m_tileComponent NOTIFY componentsChanged)
    // Headings and separators: an item with the property `index`.
    Q_PROPERTY(QQmlComponent *extra MEMBER m_extraComponent NOTIFY componentsChanged)
    // The key of the tile that keeps its place when others come, go or move, as long as it is in view.
    Q_PROPERTY(QString steady MEMBER m_steady NOTIFY steadyChanged)
    // The tile under the pointer; -1 for none.
    Q_PROPERTY(int hovered READ hovered NOTIFY hoveredChanged)
    // What floats over the lower edge: revealed tiles come to lie above it.
    Q_PROPERTY(double covered MEMBER m_covered NOTIFY coveredChanged)
public:
    explicit TileView(QQuickItem *parent = nullptr);
    ~TileView() override;

    TileModel *model() const { return m_model; }
    void setModel(TileModel *model);
    TileLayout *tileLayout() const { return m_layout; }
    void setTileLayout(TileLayout *layout);
    int hovered() const { return m_hovered; }

    // Scrolls as little as it takes to show the whole tile, or brings it to the middle.
    Q_INVOKABLE void reveal(int position);
    Q_INVOKABLE void center(int position, bool gliding = false);
    // The place of the first tile in view, to come back to later: its key and how far the view has passed its top.
    Q_INVOKABLE QVariantMap place();
    Q_INVOKABLE bool goTo(const QVariantMap &place);
    // Where a tile lies in the item's coordinates.
    Q_INVOKABLE QRectF tileRect(int position);
    // Brings layout and tiles up to date at once instead of before the next frame.
    Q_INVOKABLE void settle();
    Q_INVOKABLE QQuickItem *tileItem(int position) const;
    int tileCount() const { return m_shelf ? int(m_shelf->tiles().size()) : 0; }

    // Keeps what it shows, whatever happens to the list, until turn(). Clicks go nowhere meanwhile.
    Q_INVOKABLE void hold();
    // Shows the present list from its start. The tiles from before come back as an item to animate away; release() ends
    // it.
    Q_INVOKABLE QQuickItem *turn();
    Q_INVOKABLE void release() { m_leaving.reset(); }
    // All present tiles, to animate together.
    Q_INVOKABLE QQuickItem *allTiles() const { return m_shelf ? m_shelf->root() : nullptr; }
    bool isHeld() const { return m_held; }

Q_SIGNALS:
    void modelChanged();
    void tileLayoutChanged();
    void componentsChanged();
    void steadyChanged();
    void hoveredChanged();
    void coveredChanged();
    // The pointer is over this point of the tile.
    void pointed(QQuickItem *tile, const QPointF &point);
    // Each click, the two of a double click as well.
    void clicked(int position, int modifiers);
    void doubleClicked(int position, int modifiers);
    void menuRequested(int position, const QPointF &point);
    // The layout was arranged anew: sizes and places are those of the present list.
    void arranged();

protected:
    void updatePolish() override;
    void componentComplete() override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void mouseDoubleClickEvent(QMouseEvent *event) override;
    void mouseUngrabEvent() override;
    void hoverEnterEvent(QHoverEvent *event) override;
    void hoverMoveEvent(QHoverEvent *event) override;
    void hoverLeaveEvent(QHoverEvent *event) override;

private:
    struct Anchor {
        QString key;
        double offset = 0; // of the tile from the start of the view
    };

    void arrangeLater();
    // Lays the present list out, unless that is done.
    void arrange();
    void rememberAnchors();
    void keepPlace();
    bool isSteadyIn(const QRectF &view) const;
    // After a change of the view's size.
    void keepSteadyInView();
    double startOf(int position) const;
    bool isReady() const { return m_shelf && m_layout && m_model && !m_held; }
    void showTiles();
    // The view may have scrolled since the last frame.
    void catchUp();
    void followPointer();
    int at(const QPointF &point) const;

    QPointer<TileModel> m_model;
    QPointer<TileLayout> m_layout;
    QQmlComponent *m_tileComponent = nullptr;
    QQmlComponent *m_extraComponent = nullptr;
    std::unique_ptr<TileShelf> m_shelf;
    std::unique_ptr<TileShelf> m_leaving;
    QList<Anchor> m_anchors; // what to keep in place, best first
    QString m_steady;
    bool m_wasSteadyInView = false; // before the view got another size
    double m_shownPosition = 0;
    double m_covered = 0;
    int m_hovered = -1;
    int m_pressed = -1;
    bool m_double = false;
    bool m_stale = true; // the layout has to be arranged
    bool m_held = false;
    bool m_isFilling = false; // after a jump, tiles in view are still to be made
    std::optional<QPointF> m_pointer;
};
