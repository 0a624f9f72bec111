#pragma once

#include <QObject>
#include <QRectF>
#include <QtQml/qqmlregistration.h>

// Where the tiles of a list of photos lie. Holds no photo and draws nothing: a tile view asks it for the tiles in view,
// in logarithmic time however long the list is. Positions are those of the list.
class TileLayout : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int columns READ columns NOTIFY columnsChanged)
public:
    // Tiles in view are always neighbours in the list: from first up to, but not including, end.
    struct Range {
        int first = 0;
        int end = 0;

        bool contains(int position) const { return position >= first && position < end; }
        bool operator==(const Range &) const = default;
    };
    // Something between the tiles: a heading, a footer, a separator.
    struct Extra {
        int index = 0;
        QRectF frame;
    };

    using QObject::QObject;

    // Computes everything anew for a view of this size and a list of this length.
    virtual void arrange(const QSizeF &view, int count) = 0;

    virtual QSizeF contentSize() const = 0;
    virtual QRectF frame(int position) const = 0;
    virtual Range tilesIn(const QRectF &view) const = 0;
    virtual QList<Extra> extrasIn(const QRectF &) const { return {}; }
    // What covers the upper edge of the view, so that a revealed tile doesn't end up under it.
    virtual double pinnedHeight() const { return 0; }
    // The tile in the row above (-1) or below (1); -1 when there is none.
    virtual int neighbor(int position, int direction) const;
    int tileAt(const QPointF &point) const;

    int columns() const { return m_columns; }

Q_SIGNALS:
    // The layout has to be arranged again: its own settings changed.
    void changed();
    void columnsChanged();

protected:
    void setColumns(int columns);

private:
    int m_columns = 1;
};

// The measures that the grid's two layouts share.
namespace TileSizes
{
constexpr double side = 170; // aimed at
constexpr double gap = 4;
constexpr double inset = 8;
constexpr double smallest = 40;
} // namespace TileSizes
