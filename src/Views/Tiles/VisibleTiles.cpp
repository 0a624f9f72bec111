/*
 * Presents the library's visible photos as model rows, one row per position in VisiblePhotos.
 * Little is stored here: a copy of the row count, the hovered position and the two pointers, while
 * data() looks each value up when a view asks. follow() turns the library's signals into row
 * insertions, removals and resets, or into dataChanged for just the roles concerned, which makes
 * views call data() again. key() and positionOf() translate between rows and photo ids.
 */
#include "Views/Tiles/VisibleTiles.h"

#include "Engine/Analysis/EngineRunner.h"
#include "Library/Library.h"
#include "Library/PhotoFiles/FileState.h"

#include "Library/People/PeopleCorrections.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Platform/System/FileNames.h"
#include "Views/Tiles/PhotoTile.h"

// A null library leaves an empty model. follow() is skipped then because it dereferences the
// library.
void VisibleTiles::setLibrary(Library *library)
{
    if (library == m_library)
        return;
    m_library = library;
    beginResetModel();
    // rowCount() answers from this copy, not from the live list, so views see the number change
    // only between a begin and an end call.
    m_count = library ? library->visible()->count() : 0;
    endResetModel();
    if (library)
        follow();
    Q_EMIT libraryChanged();
}

void VisibleTiles::follow()
{
    const VisiblePhotos *visible = m_library->visible();
    // A new row can move the start or end of a bracket next to it. Inserted at 3, it has rows 2 to
    // 4 read their bracket again.
    connect(visible, &VisiblePhotos::inserted, this, [this](int position) {
        beginInsertRows({}, position, position);
        ++m_count;
        endInsertRows();
        changed(position - 1, position + 1, {BracketRole});
    });
    // The rows on both sides of the gap are neighbours now: after removing 3, these are rows 2 and
    // 3. At 0 the range starts at -1, which changed() clamps.
    connect(visible, &VisiblePhotos::removed, this, [this](int position) {
        beginRemoveRows({}, position, position);
        --m_count;
        endRemoveRows();
        changed(position - 1, position, {BracketRole});
    });
    // No roles are named, which tells views that any of them may differ.
    connect(visible, &VisiblePhotos::changed, this, [this](int position) { changed(position, position); });
    connect(visible, &VisiblePhotos::reset, this, [this] {
        beginResetModel();
        m_count = m_library->visible()->count();
        endResetModel();
    });
    connect(visible, &VisiblePhotos::onePerGroupChanged, this, [this] { allChanged({CollapsedRole}); });
    const Selection *selection = m_library->selection();
    // Nothing here says which rows are affected, so all of them are announced, but only for the
    // roles that depend on the selection.
    connect(selection, &Selection::selectedChanged, this, [this] { allChanged({SelectedRole, CurrentRole}); });
    connect(selection, &Selection::multiSelectionChanged, this, [this] { allChanged({SelectedRole}); });
    connect(m_library->fileState(), &FileState::unsavedChanged, this, [this] { allChanged({UnsavedRole}); });
    const PeopleCorrections *people = m_library->people();
    connect(people, &PeopleCorrections::movedOutChanged, this, [this] { allChanged({MovedRole}); });
    connect(people, &PeopleCorrections::facesChanged, this, [this] { allChanged({FaceRole}); });
    connect(people, &PeopleCorrections::showFacesChanged, this, [this] { allChanged({FaceRole}); });
}

void VisibleTiles::setEngine(EngineRunner *engine)
{
    if (engine == m_engine)
        return;
    m_engine = engine;
    if (engine) {
        connect(engine, &EngineRunner::runningChanged, this, [this] { allChanged({AnalysisRole}); });
        connect(engine, &EngineRunner::stateChanged, this, [this](const QString &) { allChanged({AnalysisRole}); });
    }
    // Runs for a null engine too, so that marks of the previous one go away.
    allChanged({AnalysisRole});
    Q_EMIT engineChanged();
}

void VisibleTiles::setHovered(int position)
{
    if (position == m_hovered)
        return;
    m_hovered = position;
    // Every row is announced, not just the old and the new one, because hoverOf() also marks the
    // other photos of the hovered group.
    allChanged({HoverRole});
    Q_EMIT hoveredChanged();
}

void VisibleTiles::changed(int first, int last, const QList<int> &roles)
{
    // Callers may pass positions just outside the list. In an empty model last becomes -1, below
    // first, and nothing is emitted.
    first = std::max(first, 0);
    last = std::min(last, m_count - 1);
    if (first <= last)
        Q_EMIT dataChanged(index(first), index(last), roles);
}

// Expects a valid position, which data() has checked. With row 5 hovered in a group of three, row
// 5 gets This, the other two get Group and the rest None.
int VisibleTiles::hoverOf(int position) const
{
    if (position == m_hovered)
        return int(PhotoTile::Hover::This);
    const VisiblePhotos &photos = *m_library->visible();
    // The hovered position isn't adjusted when rows come and go, so it may lie past the end by
    // now.
    if (m_hovered < 0 || m_hovered >= photos.count())
        return int(PhotoTile::Hover::None);
    const Photo &hovered = photos[m_hovered];
    // Without the test for an ID, photos that have none would match each other.
    const bool together = hovered.groupSize >= 2 && hovered.groupID && hovered.groupID == photos[position].groupID;
    return int(together ? PhotoTile::Hover::Group : PhotoTile::Hover::None);
}

QVariant VisibleTiles::data(const QModelIndex &index, int role) const
{
    const int position = index.row();
    // Checked against the live list, since that is what at() reads below.
    if (!m_library || position < 0 || position >= m_library->visible()->count())
        return {};
    const Photo &photo = m_library->visible()->at(position);
    switch (role) {
    case PhotoRole:
        return QVariant::fromValue(photo);
    case SelectedRole:
        return m_library->selection()->contains(photo.id);
    case CurrentRole:
        return photo.id == m_library->selection()->selectedID();
    case HoverRole:
        return hoverOf(position);
    case AnalysisRole:
        // States count only while the engine runs. It looks a photo up by file name and folder,
        // not by id.
        return m_engine && m_engine->running() ? int(m_engine->state(photo.filename, FileNames::folderOf(photo.path)))
                                               : int(EngineRunner::FileState::None);
    case BracketRole:
        // Flags add up: the first photo of a bracket has Bracketed and BracketStarts, one in the
        // middle Bracketed alone.
        if (const std::optional<GroupBracket> bracket = m_library->visible()->bracket(position))
            return PhotoTile::Bracketed | (bracket->starts ? PhotoTile::BracketStarts : 0) |
                   (bracket->ends ? PhotoTile::BracketEnds : 0);
        return 0;
    case CollapsedRole:
        return m_library->visible()->onePerGroup();
    case UnsavedRole:
        return m_library->fileState()->isUnsavedID(photo.id);
    case MovedRole:
        return m_library->people()->movedTo(photo.id);
    case FaceRole:
        // 0 stands for no face, whether faces are switched off or none is known for this photo.
        return m_library->people()->showFaces() ? m_library->people()->faceOf(photo.path).value_or(0) : 0;
    default:
        return {};
    }
}

QHash<int, QByteArray> VisibleTiles::roleNames() const
{
    return {
        {PhotoRole, "photo"},       {SelectedRole, "selected"}, {CurrentRole, "current"},     {HoverRole, "hover"},
        {AnalysisRole, "analysis"}, {BracketRole, "bracket"},   {CollapsedRole, "collapsed"}, {UnsavedRole, "unsaved"},
        {MovedRole, "movedTo"},     {FaceRole, "face"}};
}

// Gives an empty string without a library or for a position outside the list.
QString VisibleTiles::key(int position) const
{
    const VisiblePhotos *visible = m_library ? m_library->visible() : nullptr;
    return visible && position >= 0 && position < visible->count() ? visible->at(position).id : QString();
}

int VisibleTiles::positionOf(const QString &key) const
{
    return m_library ? m_library->visible()->indexOf(key) : -1;
}
