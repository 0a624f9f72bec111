#include "Library/Shown/Selection.h"

#include <algorithm>

namespace
{
constexpr int MostCounted = 2000; // photos on show, on the main thread
} // namespace

Selection::Selection(PhotoStore *photos, VisiblePhotos *visible, QObject *parent)
    : QObject(parent), m_photos(photos), m_visible(visible)
{
    connect(visible, &VisiblePhotos::removed, this, &Selection::leave);
    connect(visible, &VisiblePhotos::inserted, this, &Selection::arrive);
    connect(visible, &VisiblePhotos::changed, this, [this](int index) {
        if (index == m_index)
            Q_EMIT photoChanged();
    });
    connect(visible, &VisiblePhotos::reset, this, [this] {
        clampSelection();
        if (!m_isChosen && m_index > 0)
            replace(m_visible->at(0).id);
        Q_EMIT photoChanged();
    });
    connect(visible, &VisiblePhotos::filterChanged, this, [this] {
        // Whoever chooses a filter wants what it lets through, also in place of the burst that stands side by side.
        if (std::exchange(m_wholeBursts, false)) {
            clampSelection();
            m_wholeBursts = true;
        }
        bringBack();
    });
    connect(visible, &VisiblePhotos::onePerGroupChanged, this, &Selection::bringBack);
    connect(visible, &VisiblePhotos::versionChanged, this, [this] {
        if (!m_multiSelection.isEmpty())
            m_countSoon.after(std::chrono::milliseconds(0), [this] { countSelected(); });
    });
    connect(photos, &PhotoStore::aboutToPublish, this, [this] { m_vacant = std::exchange(m_left, -1); });
    connect(photos, &PhotoStore::renamed, this, &Selection::followNames);
    connect(photos, &PhotoStore::published, this, &Selection::settle);
    connect(photos, &PhotoStore::changed, this, [this](int position) {
        m_left = -1;
        if (m_index < 0 && !m_selectedID.isEmpty() && m_photos->list().at(position).id == m_selectedID)
            Q_EMIT photoChanged();
    });
}

void Selection::setWholeBursts(bool on)
{
    if (m_wholeBursts == on)
        return;
    m_wholeBursts = on;
    clampSelection(m_visible->placeOf(m_selectedID));
}

void Selection::setUnfiltered(bool on)
{
    if (m_isUnfiltered == on)
        return;
    m_isUnfiltered = on;
    clampSelection(m_visible->placeOf(m_selectedID));
}

void Selection::setSelectedID(const QString &id)
{
    m_isChosen = !id.isEmpty();
    replace(id);
}

void Selection::selectShown(const QString &id)
{
    if (selectable(id))
        setSelectedID(id);
}

void Selection::reveal(const QString &id)
{
    if (!m_photos->photo(id) || m_visible->indexOf(id) >= 0)
        return;
    m_visible->setFilterKind(Filter::All);
    if (m_visible->indexOf(id) < 0)
        m_visible->setOnePerGroup(false);
    setSelectedID(id);
}

void Selection::replace(const QString &id)
{
    setMultiSelection({});
    assign(id);
}

void Selection::assign(const QString &id)
{
    if (m_selectedID == id)
        return updateIndex();
    m_selectedID = id;
    updateIndex();
    countSelected();
    Q_EMIT selectedChanged();
    Q_EMIT photoChanged();
}

const Photo *Selection::selected() const
{
    return selectable(m_selectedID);
}

const Photo *Selection::selectable(const QString &id) const
{
    const int index = id.isEmpty() ? -1 : m_visible->indexOf(id);
    if (index >= 0)
        return &m_visible->at(index);
    const Photo *hidden = m_wholeBursts || m_isUnfiltered ? m_photos->photo(id) : nullptr;
    if (!hidden || m_isUnfiltered || id == m_selectedID)
        return hidden;
    return burstIDs().contains(id) || shownMember(hidden->groupID) >= 0 ? hidden : nullptr;
}

int Selection::shownMember(std::optional<qint64> group) const
{
    for (const int member : group ? m_photos->indexes().members.value(*group) : QList<int>()) {
        if (const int index = m_visible->indexOfPosition(member); index >= 0)
            return index;
    }
    return -1;
}

Photo Selection::photo() const
{
    const Photo *photo = selected();
    return photo ? *photo : Photo();
}

void Selection::select(const QString &id, bool toggle, bool range)
{
    const int anchor = m_visible->indexOf(m_selectedID);
    const int clicked = m_visible->indexOf(id);
    if (range && anchor >= 0 && clicked >= 0) {
        QSet<QString> ids;
        ids.reserve(std::abs(clicked - anchor) + 1);
        for (int index = std::min(anchor, clicked); index <= std::max(anchor, clicked); ++index)
            ids << m_visible->at(index).id;
        return setMultiSelection(ids);
    }
    if (!toggle)
        return setSelectedID(id);

    m_isChosen = true;
    QSet<QString> ids = m_multiSelection;
    if (!m_selectedID.isEmpty())
        ids << m_selectedID;
    QString selected = id;
    if (ids.remove(id)) {
        selected = ids.contains(m_selectedID) ? m_selectedID : QString();
        for (int index = 0; selected.isEmpty() && !ids.isEmpty() && index < m_visible->count(); ++index) {
            if (ids.contains(m_visible->at(index).id))
                selected = m_visible->at(index).id;
        }
    } else {
        ids << id;
    }
    setMultiSelection(ids.size() >= 2 ? ids : QSet<QString>());
    assign(selected);
}

void Selection::setMultiSelection(const QSet<QString> &ids)
{
    if (m_multiSelection == ids)
        return;
    m_multiSelection = ids;
    countSelected();
    Q_EMIT multiSelectionChanged();
}

QStringList Selection::selection() const
{
    if (m_multiSelection.isEmpty())
        return m_selectedID.isEmpty() ? QStringList() : QStringList{m_selectedID};
    QList<int> indexes;
    const auto add = [&](const QString &id) {
        if (const int index = m_visible->indexOf(id); index >= 0)
            indexes << index;
    };
    for (const QString &id : m_multiSelection)
        add(id);
    if (!m_multiSelection.contains(m_selectedID))
        add(m_selectedID);
    std::sort(indexes.begin(), indexes.end());
    QStringList ids;
    for (const int index : std::as_const(indexes))
        ids << m_visible->at(index).id;
    return ids;
}

// Of several photos, those that a filter hides don't count: no command applies to them.
void Selection::countSelected()
{
    m_counting.cancel();
    if (m_multiSelection.isEmpty())
        return setCount(!m_selectedID.isEmpty());
    const auto count = [photos = m_photos->list(), positions = m_visible->positions(), selected = m_selectedID,
                        several = m_multiSelection](std::stop_token) {
        return int(std::count_if(positions.begin(), positions.end(), [&](int position) {
            const QString &id = photos[position].id;
            return id == selected || several.contains(id);
        }));
    };
    if (m_visible->count() <= MostCounted)
        setCount(count({}));
    else
        m_counting.start(Threads::pool(Urgency::User), count, [this](int count) { setCount(count); });
}

void Selection::setCount(int count)
{
    if (std::exchange(m_count, count) != count)
        Q_EMIT countChanged();
}

void Selection::move(int step)
{
    if (m_wholeBursts && selected()) {
        const QString next = neighbor(step);
        return setSelectedID(next.isEmpty() ? m_selectedID : next);
    }
    if (m_visible->isEmpty())
        return;
    const int target = std::clamp(std::max(m_index, 0) + step, 0, m_visible->count() - 1);
    setSelectedID(m_visible->at(target).id);
}

QString Selection::neighbor(int step) const
{
    const auto isThere = [this](qsizetype index) { return index >= 0 && index < m_visible->count(); };
    if (!m_wholeBursts || !selected())
        return m_index >= 0 && isThere(m_index + step) ? m_visible->at(m_index + step).id : QString();
    const QStringList shots = burstIDs();
    const qsizetype shot = shots.indexOf(m_selectedID) + step;
    if (shot >= 0 && shot < shots.size())
        return shots[shot];
    // By date, the shots of bursts may lie among each other: each burst stands where the first of its shots does.
    int index = m_visible->count();
    for (const QString &id : shots) {
        if (const int place = m_visible->indexOf(id); place >= 0)
            index = std::min(index, place);
    }
    if (index == m_visible->count()) // the filter fits none of them any more
        index = m_visible->placeOf(m_selectedID) - (step > 0 ? 1 : 0);
    const auto isFirst = [this](int place) {
        const std::optional<qint64> group = m_visible->at(place).groupID;
        const QList<int> members = group ? m_photos->indexes().members.value(*group) : QList<int>();
        return std::ranges::none_of(members, [&](int member) {
            const int other = m_visible->indexOfPosition(member);
            return other >= 0 && other < place;
        });
    };
    do
        index += step;
    while (isThere(index) && !isFirst(index));
    if (!isThere(index))
        return {};
    const Photo &next = m_visible->at(index);
    QList<Photo> burst = next.groupID ? m_visible->inOrder(m_photos->members(*next.groupID)) : QList<Photo>{next};
    if (step > 0)
        burst.removeIf([this](const Photo &photo) { return m_visible->indexOf(photo.id) < 0; });
    return step > 0 ? burst.first().id : burst.last().id;
}

void Selection::clampSelection(int place)
{
    if (m_photos->list().isEmpty()) {
        m_hiddenID.clear();
        m_isChosen = false;
    }
    if (selected())
        return updateIndex();
    if (const QString other = otherSelected(0); !other.isEmpty())
        return assign(other);
    if (!isStandIn())
        m_hiddenID = m_photos->list().isEmpty() ? QString() : m_selectedID;
    m_standInID = standIn(place);
    replace(m_standInID);
}

bool Selection::isStandIn() const
{
    return !m_hiddenID.isEmpty() && m_selectedID == m_standInID;
}

// A photo that a filter hid comes back with the next one, unless the user has gone on meanwhile. When an analysis lets
// it in, somebody may be looking at the other one.
void Selection::bringBack()
{
    if (isStandIn() && m_visible->indexOf(m_hiddenID) >= 0)
        replace(std::exchange(m_hiddenID, {}));
}

// For a selected photo that isn't on show.
QString Selection::standIn(int place) const
{
    // A burst that a filter or the folded view changed is still the same burst.
    if (const Photo *hidden = m_photos->photo(m_selectedID)) {
        if (const int member = shownMember(hidden->groupID); member >= 0)
            return m_visible->at(member).id;
    }
    return m_visible->isEmpty() ? QString() : m_visible->at(std::min(place, m_visible->count() - 1)).id;
}

// Of several selected photos, the one nearest to this place that is on show: when one of them leaves, a command is
// still for the others.
QString Selection::otherSelected(int index) const
{
    for (int step = 0; !m_multiSelection.isEmpty() && step < m_visible->count(); ++step) {
        for (const int near : {index + step, index - 1 - step}) {
            if (near >= 0 && near < m_visible->count() && m_multiSelection.contains(m_visible->at(near).id))
                return m_visible->at(near).id;
        }
    }
    return {};
}

// When the selected photo leaves, its neighbour takes over, so that nobody loses their place.
void Selection::leave(int index)
{
    if (index < m_left)
        --m_left;
    if (index != m_index)
        return updateIndex();
    // A burst that stands side by side, and what an open book shows, stay until they are gone from the folder.
    if (selected()) {
        m_left = index;
        return updateIndex();
    }
    if (m_visible->isEmpty())
        return clampSelection();
    if (const QString other = otherSelected(index); !other.isEmpty())
        return assign(other);
    m_left = index;
    replace(m_visible->at(std::min(index, m_visible->count() - 1)).id);
}

// Whoever comes in the same reading to where the selected photo was is what became of it, and nearer than a neighbour.
void Selection::arrive(int index)
{
    clampSelection(std::max(m_vacant, 0));
    if (index == m_vacant && m_index >= 0)
        replace(m_visible->at(std::exchange(m_vacant, -1)).id);
    else if (index < m_vacant)
        ++m_vacant;
}

void Selection::followNames(const RenamedPhotos &renamed)
{
    for (QString *id : {&m_selectedID, &m_hiddenID, &m_standInID})
        renamed.follow(*id);
    renamed.follow(m_multiSelection);
    m_isRenamed = true;
}

void Selection::settle()
{
    const int place = std::max(std::exchange(m_vacant, -1), 0);
    if (!std::exchange(m_isRenamed, false)) {
        if (m_index < 0 && !m_selectedID.isEmpty()) { // no photo on show tells of a change
            clampSelection(place);
            Q_EMIT photoChanged();
        }
        return;
    }
    clampSelection(place);
    Q_EMIT selectedChanged();
    Q_EMIT photoChanged();
    Q_EMIT multiSelectionChanged();
}

void Selection::updateIndex()
{
    const int index = m_selectedID.isEmpty() ? -1 : m_visible->indexOf(m_selectedID);
    if (m_index == index)
        return;
    m_index = index;
    Q_EMIT indexChanged();
}

QList<Photo> Selection::groupMates() const
{
    const Photo *photo = selected();
    const bool isGrouped = photo && photo->groupID && photo->groupSize >= 2;
    return isGrouped ? m_visible->inOrder(m_photos->members(*photo->groupID)) : QList<Photo>();
}

QList<Photo> Selection::burst() const
{
    const QList<Photo> mates = groupMates();
    const Photo *photo = selected();
    return mates.isEmpty() && photo ? QList<Photo>{*photo} : mates;
}

QStringList Selection::burstIDs() const
{
    QStringList ids;
    for (const Photo &photo : burst())
        ids << photo.id;
    return ids;
}

QList<Photo> Selection::preloadPhotos() const
{
    QList<Photo> photos;
    for (const int index : {m_index + 1, m_index - 1, m_index + 2}) {
        if (m_index >= 0 && index >= 0 && index < m_visible->count())
            photos << m_visible->at(index);
    }
    return photos;
}
