/*
 * Tries every number of columns to find the arrangement in which photos of one shape come out
 * largest, and turns it into a rectangle for each pane. A new library, photos, room, board, gap or
 * zoom arrives as changed(), which runs arrange(); sizes that the pipeline finds later lead there
 * through a delayed call. arrange() weighs the board below against the board beside, and emits
 * arranged() only when the outcome differs.
 */
#include "Views/Compare/ShotLayout.h"

#include "Images/ImagePipeline.h"
#include "Library/Library.h"

#include <algorithm>
#include <cmath>

ShotLayout::Rows ShotLayout::rows(int photos, const QSizeF &room, double aspect, double gap)
{
    // Without photos, or without room for them, this stays at one column and one row, so place()
    // can divide by both.
    Rows best;
    for (int columns = 1; columns <= photos; ++columns) {
        const int count = (photos + columns - 1) / columns;
        // There is a gap at both edges as well as between panes. Three photos of aspect 1.5 in
        // 1000 × 500 with a gap of 10 get widths of 230, 352.5 and 320 in one, two and three
        // columns, so two columns win with panes of 352.5 × 235.
        const double width = (room.width() - gap) / columns - gap;
        const double height = (room.height() - gap) / count - gap;
        const double fitting = std::max(0., std::min(width, height * aspect));
        // A pixel more isn't worth another arrangement.
        if (fitting > best.pane.width() + 1)
            best = {columns, count, QSizeF(fitting, fitting / aspect)};
    }
    return best;
}

QList<QRectF> ShotLayout::place(int photos, const QSizeF &room, double aspect, double gap, bool zoomed)
{
    const Rows rows = ShotLayout::rows(photos, room, aspect, gap);
    const QSizeF pane =
        !zoomed ? rows.pane
                : QSizeF((room.width() - gap) / rows.columns - gap, (room.height() - gap) / rows.count - gap);
    const double top = (room.height() - rows.count * (pane.height() + gap) + gap) / 2;
    QList<QRectF> places;
    for (int photo = 0; photo < photos; ++photo) {
        const int row = photo / rows.columns;
        // Three photos in two columns leave one for the second row, which then starts further
        // right than the full row above it.
        const int inRow = std::min(rows.columns, photos - row * rows.columns);
        const double left = (room.width() - inRow * (pane.width() + gap) + gap) / 2;
        const QPointF corner(left + photo % rows.columns * (pane.width() + gap), top + row * (pane.height() + gap));
        places.append(QRectF(corner, pane).toRect());
    }
    return places;
}

ShotLayout::ShotLayout(QObject *parent) : QAbstractListModel(parent)
{
    connect(this, &ShotLayout::changed, this, &ShotLayout::arrange);
}

QVariant ShotLayout::data(const QModelIndex &index, int role) const
{
    return checkIndex(index, CheckIndexOption::IndexIsValid) && role == PhotoRole ? m_photos[index.row()] : QVariant();
}

void ShotLayout::setLibrary(Library *library)
{
    m_library = library;
    readShapes();
    Q_EMIT changed();
}

void ShotLayout::setPhotos(const QVariantList &photos)
{
    const QVariantList before = m_photos;
    // Rows up to here stay and at most report other data; going from two photos to four inserts
    // only rows 2 and 3.
    const int kept = int(std::min(before.size(), photos.size()));
    // Those that come find their places ready.
    const auto take = [&] {
        m_photos = photos;
        readShapes();
        Q_EMIT changed();
    };
    if (photos.size() > kept) {
        beginInsertRows({}, kept, int(photos.size()) - 1);
        take();
        endInsertRows();
    } else if (before.size() > kept) {
        beginRemoveRows({}, kept, int(before.size()) - 1);
        take();
        endRemoveRows();
    } else {
        take();
    }
    for (int row = 0; row < kept; ++row) {
        if (photos[row] != before[row])
            Q_EMIT dataChanged(index(row), index(row));
    }
}

void ShotLayout::readShapes()
{
    m_sizes.clear();
    ImagePipeline *pipeline = m_library ? m_library->services().pipeline : nullptr;
    for (const QVariant &entry : std::as_const(m_photos)) {
        const auto photo = entry.value<Photo>();
        if (pipeline && pipeline->cachedPixelSize(photo.path, photo.rotation).isEmpty())
            m_sizes.push_back(pipeline->pixelSize(photo.path, [this](const QSize &) {
                m_shaped.after(std::chrono::milliseconds(0), [this] { arrange(); });
            }));
    }
}

double ShotLayout::aspect() const
{
    std::vector<double> shapes;
    const ImagePipeline *pipeline = m_library ? m_library->services().pipeline : nullptr;
    for (const QVariant &entry : m_photos) {
        const auto photo = entry.value<Photo>();
        const QSize size = pipeline ? pipeline->cachedPixelSize(photo.path, photo.rotation) : QSize();
        if (!size.isEmpty())
            shapes.push_back(double(size.width()) / size.height());
    }
    if (shapes.empty())
        return 1.5;
    // The median, so that one panorama among ordinary photos doesn't decide the shape. Photos of
    // unknown size don't count, and of an even number the upper middle is taken.
    const auto middle = shapes.begin() + std::ptrdiff_t(shapes.size() / 2);
    std::nth_element(shapes.begin(), middle, shapes.end());
    return std::clamp(*middle, 0.25, 4.);
}

void ShotLayout::arrange()
{
    const int count = int(m_photos.size());
    const double shape = aspect();
    const QSizeF over(m_room.width(), m_room.height() - m_board.height());
    const QSizeF besideIt(m_room.width() - m_board.width(), m_room.height());
    const auto width = [&](const QSizeF &room) { return rows(count, room, shape, m_gap).pane.width(); };
    // Panes have the same shape both ways, so the wider one is the larger. A tie leaves the board
    // below.
    const bool beside = !m_board.isEmpty() && width(besideIt) > width(over);
    QVariantList panes;
    const auto places = place(count, beside ? besideIt : over, shape, m_gap, m_zoomed);
    for (const QRectF &place : places)
        panes.append(place);
    if (beside == m_beside && panes == m_panes)
        return;
    m_beside = beside;
    m_panes = panes;
    Q_EMIT arranged();
}
