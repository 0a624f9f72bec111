/*
 * Serves the filmstrip as a list model with two sources: the visible photos by position, or one
 * burst by its ids. Reading goes through one lookup by position, which depends on the mode, the
 * ids and the count, so these must be up to date before edges are sought. Single arrivals and
 * departures in the full strip are patched in place; in a burst they cause a rebuild. Selecting
 * and toggling only write to the library, whose signals then bring the change back here.
 */
#include "Views/Loupe/StripTiles.h"

#include "Library/Library.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/Shown/VisiblePhotos.h"

#include <algorithm>

// A beginning wins over an end: where one burst directly follows another, the edge is Begins. A
// burst followed by a single photo gives Ends, and two shots of the same burst give None. Without
// a photo before it, a burst of two or more still begins.
StripTiles::Edge StripTiles::edgeBetween(const Photo *before, const Photo &photo)
{
    if (photo.groupSize >= 2 && photo.groupID && (!before || before->groupID != photo.groupID))
        return Edge::Begins;
    return before && before->groupSize >= 2 && before->groupID != photo.groupID ? Edge::Ends : Edge::None;
}

void StripTiles::setLibrary(Library *library)
{
    if (library == m_library)
        return;
    m_library = library;
    if (library) {
        const VisiblePhotos *visible = library->visible();
        connect(visible, &VisiblePhotos::inserted, this, &StripTiles::inserted);
        connect(visible, &VisiblePhotos::removed, this, &StripTiles::removed);
        connect(visible, &VisiblePhotos::reset, this, &StripTiles::reset);
        connect(visible, &VisiblePhotos::changed, this, [this](int position) {
            if (!m_isBurst)
                changed(position);
        });
        // A burst has shots that a filter hides.
        connect(library->photos(), &PhotoStore::changed, this, [this](int position) {
            // The store counts positions differently from the strip, so the id translates between
            // them. A photo outside the burst gives -1, which changed() drops.
            if (m_isBurst)
                changed(positionOf(m_library->photos()->list().at(position).id));
        });
        connect(library->photos(), &PhotoStore::published, this, &StripTiles::followBurst);
        connect(library->view(), &ViewState::filmstripFocusChanged, this, &StripTiles::reset);
        connect(library->selection(), &Selection::selectedChanged, this, &StripTiles::selectionChanged);
    }
    reset();
    Q_EMIT libraryChanged();
}

void StripTiles::reset()
{
    beginResetModel();
    m_isBurst = m_library && m_library->view()->filmstripFocus();
    m_burst.clear();
    if (m_isBurst) {
        for (const Photo &photo : m_library->selection()->burst())
            m_burst.append(photo.id);
    }
    m_count = m_isBurst ? int(m_burst.size()) : m_library ? m_library->visible()->count() : 0;
    // Needs the new mode, ids and count, since the lookup behind it reads all three.
    setEdges(findEdges(0, m_count));
    endResetModel();
    Q_EMIT selectedChanged();
}

void StripTiles::inserted(int position)
{
    // The position counts visible photos and means nothing among the shots of a burst.
    if (m_isBurst)
        return reset();
    beginInsertRows({}, position, position);
    // The count grows before the edges are sought, or a photo added at the end would be out of
    // range.
    ++m_count;
    updateEdges(position, 1);
    endInsertRows();
    Q_EMIT selectedChanged();
}

void StripTiles::removed(int position)
{
    if (m_isBurst)
        return reset();
    beginRemoveRows({}, position, position);
    --m_count;
    updateEdges(position, -1);
    endRemoveRows();
    Q_EMIT selectedChanged();
}

QList<int> StripTiles::findEdges(int first, int end) const
{
    QList<int> edges;
    // For first = 0 this is null, so a burst at the very start gets its edge at 0.
    const Photo *before = at(first - 1);
    for (int position = first; position < std::min(end, m_count); ++position) {
        const Photo *photo = at(position);
        if (!photo)
            continue;
        if (edgeBetween(before, *photo) != Edge::None)
            edges.append(position);
        before = photo;
    }
    return edges;
}

// One photo came, went or changed: only the edges on its two sides can be others than before.
void StripTiles::updateEdges(int position, int came)
{
    // The old edges fall into three parts: those before the position stay, those next to it are
    // sought anew, and those behind it move by `came`. The count must already be the new one.
    const auto first = std::lower_bound(m_edges.cbegin(), m_edges.cend(), position);
    // For position 5, an insertion drops the old edge 5, seeks 5 and 6, and moves old 6 to 7. A
    // removal drops 5 and 6, seeks 5, and moves old 7 to 6. A mere change drops and seeks 5 and 6,
    // and moves nothing.
    const auto last = std::lower_bound(first, m_edges.cend(), position + (came > 0 ? 1 : 2));
    QList<int> edges(m_edges.cbegin(), first);
    edges += findEdges(position, position + (came < 0 ? 1 : 2));
    std::transform(last, m_edges.cend(), std::back_inserter(edges), [came](int edge) { return edge + came; });
    setEdges(edges);
}

void StripTiles::setEdges(const QList<int> &edges)
{
    if (edges == m_edges)
        return;
    m_edges = edges;
    Q_EMIT edgesChanged();
}

void StripTiles::selectionChanged()
{
    // The selection has left the burst, so the strip is rebuilt around the burst of the new one.
    if (m_isBurst && !m_burst.contains(m_library->selection()->selectedID()))
        return reset();
    // The previously selected position isn't kept, so all rows are told to look again. An empty
    // strip has no rows to name.
    if (m_count > 0)
        Q_EMIT dataChanged(index(0), index(m_count - 1), {CurrentRole});
    Q_EMIT selectedChanged();
}

void StripTiles::changed(int position)
{
    if (position < 0 || position >= m_count)
        return;
    Q_EMIT dataChanged(index(position), index(position), {PhotoRole});
    updateEdges(position, 0);
}

void StripTiles::followBurst()
{
    if (!m_isBurst)
        return;
    // Other ids, or the same in another order, need new rows; with equal ids only the photos
    // behind them may have changed.
    if (m_burst != m_library->selection()->burstIDs())
        reset();
    else if (m_count > 0)
        Q_EMIT dataChanged(index(0), index(m_count - 1), {PhotoRole});
}

const Photo *StripTiles::at(int position) const
{
    if (!m_library || position < 0 || position >= m_count)
        return nullptr;
    // The burst holds ids and not photos, so each lookup gets the present state from the store,
    // hidden shots included.
    if (m_isBurst)
        return m_library->photos()->photo(m_burst.at(position));
    // The count here is updated by signals, so the list itself is asked for its length as well.
    return position < m_library->visible()->count() ? &m_library->visible()->at(position) : nullptr;
}

int StripTiles::selected() const
{
    return m_library ? positionOf(m_library->selection()->selectedID()) : -1;
}

bool StripTiles::beginsBurst(int position) const
{
    const Photo *photo = at(position);
    return photo && edgeBetween(at(position - 1), *photo) == Edge::Begins;
}

void StripTiles::select(int position)
{
    if (const Photo *photo = at(position))
        m_library->selection()->setSelectedID(photo->id);
}

void StripTiles::toggleBurst(int position)
{
    const Photo *photo = at(position);
    // Also ensures that the photo has a group, which the next step reads without asking.
    if (!photo || !beginsBurst(position))
        return;
    // Gathered before the focus changes, because that signal resets the model and flips m_isBurst.
    // When the strip widens again the list stays empty, and so the selection stays as it is.
    const QList<Photo> members = m_isBurst ? QList<Photo>() : m_library->photos()->members(*photo->groupID);
    // First: a shot that the filter hides can only be selected in a strip that shows its whole burst.
    m_library->view()->setFilmstripFocus(!m_isBurst);
    const QString selected = m_library->selection()->selectedID();
    const auto isSelected = [&](const Photo &member) { return member.id == selected; };
    // Toggling a burst that doesn't hold the selected photo moves the selection to its first shot;
    // otherwise the strip would show the burst of another photo.
    if (!members.isEmpty() && std::none_of(members.begin(), members.end(), isSelected))
        m_library->selection()->setSelectedID(members.first().id);
}

QVariant StripTiles::data(const QModelIndex &index, int role) const
{
    const Photo *photo = at(index.row());
    if (!photo)
        return {};
    switch (role) {
    case PhotoRole:
        return QVariant::fromValue(*photo);
    case CurrentRole:
        return photo->id == m_library->selection()->selectedID();
    case CompactRole:
        return true;
    default:
        return {};
    }
}

QHash<int, QByteArray> StripTiles::roleNames() const
{
    return {{PhotoRole, "photo"}, {CurrentRole, "current"}, {CompactRole, "compact"}};
}

QString StripTiles::key(int position) const
{
    const Photo *photo = at(position);
    return photo ? photo->id : QString();
}

int StripTiles::positionOf(const QString &key) const
{
    if (!m_library)
        return -1;
    // A photo that isn't in the burst gives -1, even if the full strip would show it.
    return m_isBurst ? int(m_burst.indexOf(key)) : m_library->visible()->indexOf(key);
}
