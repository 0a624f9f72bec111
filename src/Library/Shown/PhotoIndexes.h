#pragma once

#include "Photos/Filter.h"
#include "Photos/PhotoList.h"

#include <QHash>

// All that is derived from a list of photos for quick answers. Made on any thread; a value that costs nothing to copy.
struct PhotoIndexes {
    QHash<QString, int> positions;     // by photo id
    QHash<qint64, QList<int>> members; // of each burst, best first
    QList<int> order;                  // positions as shown: a burst's photos together, where its first one stands
    QList<int> bursts;                 // of each photo, a number from 0 that its whole burst shares; -1 without
    QList<quint16> matching;           // of each photo, the filters that match it
    QHash<int, double> medians;        // of each source, for stars that are suggested anew
    FilterCounts counts;
    int analyzed = 0;
    int groups = 0;
    int multiGroups = 0; // groups of two and more

    static PhotoIndexes of(const PhotoList &photos);
    // Follows one photo whose decisions changed; its id, burst and rank are the same.
    void update(int position, const Photo &photo);
};
