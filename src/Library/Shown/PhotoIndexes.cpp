#include "Library/Shown/PhotoIndexes.h"

#include "Photos/SuggestedStars.h"

#include <algorithm>

namespace
{
// Positions with every burst's members at the place of its first one.
QList<int> displayOrder(const PhotoIndexes &indexes, const QList<const QList<int> *> &burstMembers)
{
    QList<int> order;
    order.reserve(indexes.bursts.size());
    QList<bool> placed(burstMembers.size(), false);
    for (int position = 0; position < indexes.bursts.size(); ++position) {
        const int burst = indexes.bursts[position];
        if (burst < 0) {
            order << position;
        } else if (!placed[burst]) {
            placed[burst] = true;
            order << *burstMembers[burst];
        }
    }
    return order;
}
} // namespace

PhotoIndexes PhotoIndexes::of(const PhotoList &photos)
{
    PhotoIndexes result;
    const int count = int(photos.size());
    result.positions.reserve(count);
    result.bursts.reserve(count);
    result.matching.reserve(count);
    QHash<qint64, int> numbers;
    QList<int> sizes;
    for (int position = 0; position < count; ++position) {
        const Photo &photo = photos[position];
        result.positions[photo.id] = position;
        int burst = -1;
        if (photo.groupID) {
            burst = numbers.value(*photo.groupID, int(numbers.size()));
            if (burst == numbers.size()) {
                numbers[*photo.groupID] = burst;
                sizes << 0;
            }
            sizes[burst] = photo.groupSize;
            result.members[*photo.groupID] << position;
        }
        result.bursts << burst;
        result.matching << Filter::matching(photo);
        result.counts.add(result.matching.last());
        result.analyzed += photo.analyzed;
    }
    result.groups = int(sizes.size());
    result.multiGroups = int(std::count_if(sizes.begin(), sizes.end(), [](int size) { return size >= 2; }));

    QList<const QList<int> *> burstMembers(numbers.size());
    for (auto group = result.members.begin(); group != result.members.end(); ++group) {
        std::stable_sort(group->begin(), group->end(), [&photos](int a, int b) {
            return photos[a].groupRank.value_or(0) < photos[b].groupRank.value_or(0);
        });
        burstMembers[numbers[group.key()]] = &*group;
    }
    result.order = displayOrder(result, burstMembers);
    result.medians = SuggestedStars::middleMedians(photos);
    return result;
}

void PhotoIndexes::update(int position, const Photo &photo)
{
    const quint16 now = Filter::matching(photo);
    if (now == matching.at(position))
        return;
    counts.add(matching.at(position), -1);
    counts.add(now);
    matching[position] = now;
}
