#include "Library/Shown/VisiblePhotos.h"

#include "Photos/Setting.h"

#include <algorithm>
#include <numeric>

namespace
{
constexpr int MostSteps = 200;   // more photos that come and go are shown at once
constexpr int MostSorted = 2000; // by confidence, on the main thread

QList<int> byConfidence(const PhotoList &photos, QList<int> order, const VisiblePhotos::Confidence &confidenceOf)
{
    QList<double> confidence;
    confidence.reserve(photos.size());
    for (const Photo &photo : photos)
        confidence << confidenceOf(photo.path);
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return confidence[a] > confidence[b]; });
    return order;
}
} // namespace

VisiblePhotos::VisiblePhotos(PhotoStore *photos, SettingsStore *settings, QObject *parent)
    : QObject(parent), m_photos(photos), m_settings(settings), m_onePerGroup(settings->get(Setting::onePerGroup))
{
    connect(photos, &PhotoStore::aboutToPublish, this, &VisiblePhotos::prepare);
    connect(photos, &PhotoStore::published, this, &VisiblePhotos::install);
    connect(photos, &PhotoStore::changed, this, &VisiblePhotos::follow);
}

Photo VisiblePhotos::photo(int index) const
{
    return index >= 0 && index < count() ? at(index) : Photo();
}

int VisiblePhotos::indexOfPosition(int position) const
{
    if (position < 0)
        return -1;
    const int index = placeOf(position);
    return index < count() && m_positions.at(index) == position ? index : -1;
}

int VisiblePhotos::placeOf(const QString &id) const
{
    const int position = m_photos->position(id);
    return position < 0 ? 0 : placeOf(position);
}

int VisiblePhotos::placeOf(int position) const
{
    const auto place = std::lower_bound(m_positions.begin(), m_positions.end(), position,
                                        [this](int a, int b) { return m_rank.at(a) < m_rank.at(b); });
    return int(place - m_positions.begin());
}

QList<Photo> VisiblePhotos::inOrder(QList<Photo> burst) const
{
    const auto rank = [this](const Photo &photo) { return m_rank.value(m_photos->position(photo.id)); };
    if (m_orderRule == Order::Bursts)
        std::stable_sort(burst.begin(), burst.end(), [&](const Photo &a, const Photo &b) { return rank(a) < rank(b); });
    return burst;
}

std::optional<GroupBracket> VisiblePhotos::bracket(int index) const
{
    if (index < 0 || index >= count())
        return {};
    const Photo &photo = at(index);
    const auto sameGroup = [&](int other) {
        return other >= 0 && other < count() && at(other).groupID == photo.groupID;
    };
    if (!photo.groupID || photo.groupSize < 2 || (!sameGroup(index - 1) && !sameGroup(index + 1)))
        return {};
    return GroupBracket{!sameGroup(index - 1), !sameGroup(index + 1)};
}

void VisiblePhotos::setFilter(Filter filter)
{
    if (m_filter == filter)
        return;
    m_filter = filter;
    takeNewOrder();
    refresh();
    Q_EMIT filterChanged();
}

void VisiblePhotos::setOnePerGroup(bool on)
{
    m_settings->set(Setting::onePerGroup, on);
    if (m_onePerGroup == on)
        return;
    m_onePerGroup = on;
    takeNewOrder();
    refresh();
    Q_EMIT onePerGroupChanged();
}

void VisiblePhotos::setOrder(Order order, const Confidence &confidence)
{
    if (m_orderRule == order && order != Order::Confident)
        return;
    m_orderRule = order;
    m_confidence = confidence;
    if (isSortedLater(m_photos->list()))
        return sortLater();
    m_sorting.cancel();
    setOrderOfPhotos(shownOrder(m_photos->list(), m_photos->indexes()));
    refresh();
}

bool VisiblePhotos::isSortedLater(const PhotoList &photos) const
{
    return m_orderRule == Order::Confident && photos.size() > MostSorted;
}

void VisiblePhotos::sortLater()
{
    const auto sort = [photos = m_photos->list(), order = m_photos->indexes().order,
                       confidence = m_confidence](std::stop_token) { return byConfidence(photos, order, confidence); };
    m_sorting.start(Threads::pool(Urgency::User), sort, [this](const QList<int> &order) {
        setOrderOfPhotos(order);
        refresh();
    });
}

QList<int> VisiblePhotos::shownOrder(const PhotoList &photos, const PhotoIndexes &indexes) const
{
    QList<int> order = indexes.order;
    if (m_orderRule == Order::Captured) {
        std::iota(order.begin(), order.end(), 0);
    } else if (m_orderRule == Order::Confident) {
        order = byConfidence(photos, order, m_confidence);
    }
    return order;
}

// Long lists by confidence are sorted already, or about to be.
void VisiblePhotos::takeNewOrder()
{
    if (!isSortedLater(m_photos->list()))
        setOrderOfPhotos(shownOrder(m_photos->list(), m_photos->indexes()));
}

// Photos stay where they are; new ones come after all that are before them in the new order, and split no burst.
QList<int> VisiblePhotos::keptOrder(const PhotoStore::Prepared &prepared) const
{
    const int count = int(prepared.photos.size());
    QList<int> next(count + 1, -1); // the last one leads to the first
    QList<int> place(count, -1);
    int last = count;
    for (int i = 0; i < m_order.size(); ++i) {
        const int position = prepared.moved.at(m_order.at(i));
        if (position < 0)
            continue;
        place[position] = i;
        last = next[last] = position;
    }
    last = count;
    int furthest = -1;
    for (const int position : prepared.indexes.order) {
        const bool isNew = place.at(position) < 0;
        if (isNew)
            next[position] = std::exchange(next[last], position);
        if (isNew || place.at(position) > furthest)
            last = position;
        furthest = std::max(furthest, place.at(position));
    }
    QList<int> order;
    order.reserve(count);
    for (int position = next.at(count); position >= 0; position = next.at(position))
        order << position;
    return order;
}

void VisiblePhotos::setOrderOfPhotos(const QList<int> &order)
{
    m_order = order;
    m_rank.resize(order.size());
    for (int rank = 0; rank < order.size(); ++rank)
        m_rank[order.at(rank)] = rank;
}

// A burst is represented by its best photo that the filter lets through, wherever the order puts it, or by the one that
// is held. One that is held and matches no longer stands beside it.
QList<int> VisiblePhotos::select(const PhotoIndexes &indexes, const QList<int> &order, int held) const
{
    const quint16 bit = Filter::bit(m_filter);
    QList<int> result;
    result.reserve(order.size());
    if (!m_onePerGroup) {
        std::copy_if(order.begin(), order.end(), std::back_inserter(result),
                     [&](int position) { return position == held || indexes.matching.at(position) & bit; });
        return result;
    }
    QList<bool> isSeen(indexes.groups, false);
    QList<bool> isShown(order.size(), false);
    const auto take = [&](int position) {
        const int burst = indexes.bursts.at(position);
        const bool isMatching = indexes.matching.at(position) & bit;
        if ((position != held && !isMatching) || (burst >= 0 && isSeen.at(burst)))
            return;
        isShown[position] = true;
        if (burst >= 0 && isMatching)
            isSeen[burst] = true;
    };
    if (held >= 0)
        take(held);
    std::for_each(indexes.order.begin(), indexes.order.end(), take);
    std::copy_if(order.begin(), order.end(), std::back_inserter(result),
                 [&](int position) { return isShown.at(position); });
    return result;
}

// How to get from one list to the other photo by photo; nothing when photos change places, or too many come and go.
std::optional<VisiblePhotos::Steps> VisiblePhotos::steps(const QList<int> &before, const QList<int> &after,
                                                         int photoCount)
{
    QList<bool> wasThere(photoCount, false);
    QList<bool> willBeThere(photoCount, false);
    for (const int position : before) {
        if (position >= 0)
            wasThere[position] = true;
    }
    for (const int position : after)
        willBeThere[position] = true;

    Steps result;
    QList<int> staying;
    staying.reserve(before.size());
    for (int index = 0; index < before.size(); ++index) {
        if (before.at(index) >= 0 && willBeThere.at(before.at(index)))
            staying << before.at(index);
        else
            result.removals.prepend(index);
        if (result.removals.size() > MostSteps)
            return {};
    }
    int next = 0;
    for (int index = 0; index < after.size(); ++index) {
        if (!wasThere.at(after.at(index)))
            result.insertions << index;
        else if (next >= staying.size() || staying.at(next++) != after.at(index))
            return {};
        if (result.insertions.size() > MostSteps)
            return {};
    }
    return result;
}

// What the program finds out takes no photo away from whoever is at it. What was decided does.
int VisiblePhotos::heldPosition(const QString &id, const PhotoStore::Prepared &prepared) const
{
    const auto decided = [](const Photo &photo) {
        return std::pair(photo.ratingAuto ? 0 : photo.rating, photo.flagFollowsStars ? std::nullopt : photo.flag);
    };
    const int index = indexOf(id);
    const int position = index < 0 ? -1 : prepared.moved.at(m_positions.at(index));
    const bool isMatching = position >= 0 && prepared.indexes.matching.at(position) & Filter::bit(m_filter);
    return isMatching || (position >= 0 && decided(at(index)) == decided(prepared.photos[position])) ? position : -1;
}

void VisiblePhotos::prepare(const PhotoStore::Prepared &prepared)
{
    const QString held = !std::exchange(m_isRenewed, false) && m_hold ? m_hold() : QString();
    m_nextOrder = !held.isEmpty() || isSortedLater(prepared.photos) ? keptOrder(prepared)
                                                                    : shownOrder(prepared.photos, prepared.indexes);
    m_nextPositions = select(prepared.indexes, m_nextOrder, heldPosition(held, prepared));
    QList<int> before;
    before.reserve(m_positions.size());
    for (const int position : std::as_const(m_positions))
        before << prepared.moved.at(position);
    m_steps = m_positions.isEmpty() || m_nextPositions.isEmpty()
                  ? std::nullopt
                  : steps(before, m_nextPositions, int(prepared.photos.size()));
    if (m_steps) {
        for (const int index : std::as_const(m_steps->removals))
            hide(index);
    }
}

void VisiblePhotos::install(const QList<int> &moved, const QList<int> &changedPhotos)
{
    setOrderOfPhotos(std::exchange(m_nextOrder, {}));
    const QList<int> next = std::exchange(m_nextPositions, {});
    m_sorting.cancel();
    if (isSortedLater(m_photos->list()))
        sortLater();
    if (!m_steps) {
        if (!m_positions.isEmpty() || !next.isEmpty())
            replace(next);
        return;
    }
    for (int &position : m_positions)
        position = moved.at(position);
    for (const int index : std::as_const(m_steps->insertions))
        show(next.at(index));
    if (changedPhotos.size() > MostSteps) {
        Q_EMIT reset();
        return;
    }
    for (const int position : changedPhotos) {
        const int index = indexOfPosition(position);
        if (index >= 0)
            Q_EMIT changed(index);
    }
}

void VisiblePhotos::follow(int position, const Photo &before)
{
    const bool matched = m_filter.matches(before);
    const bool matches = m_photos->indexes().matching.at(position) & Filter::bit(m_filter);
    if (m_onePerGroup && matched != matches && m_photos->indexes().bursts.at(position) >= 0)
        return followBurst(position);
    const int index = indexOfPosition(position);
    if (index >= 0 && matches)
        Q_EMIT changed(index);
    else if (index >= 0)
        hide(index);
    else if (matches && !matched)
        show(position);
}

// Another photo of the burst may have to stand for it now.
void VisiblePhotos::followBurst(int position)
{
    const PhotoIndexes &indexes = m_photos->indexes();
    const QList<int> members = indexes.members.value(*m_photos->list()[position].groupID);
    const auto matching = std::find_if(members.begin(), members.end(),
                                       [&](int member) { return indexes.matching.at(member) & Filter::bit(m_filter); });
    const int wanted = matching == members.end() ? -1 : *matching;
    bool isThere = false;
    for (const int member : members) {
        const int index = indexOfPosition(member);
        if (member == wanted)
            isThere = index >= 0;
        else if (index >= 0)
            hide(index);
    }
    if (wanted >= 0 && !isThere)
        show(wanted);
}

void VisiblePhotos::refresh()
{
    const QList<int> positions = select(m_photos->indexes(), m_order);
    if (positions != m_positions)
        replace(positions);
}

void VisiblePhotos::replace(const QList<int> &positions)
{
    const bool otherCount = positions.size() != m_positions.size();
    m_positions = positions;
    ++m_version;
    Q_EMIT reset();
    if (otherCount)
        Q_EMIT countChanged();
    Q_EMIT versionChanged();
}

void VisiblePhotos::show(int position)
{
    const int index = placeOf(position);
    m_positions.insert(index, position);
    ++m_version;
    Q_EMIT inserted(index);
    Q_EMIT countChanged();
    Q_EMIT versionChanged();
}

void VisiblePhotos::hide(int index)
{
    m_positions.removeAt(index);
    ++m_version;
    Q_EMIT removed(index);
    Q_EMIT countChanged();
    Q_EMIT versionChanged();
}
