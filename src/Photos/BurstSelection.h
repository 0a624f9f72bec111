#pragma once

#include "Photos/PhotoList.h"
#include "Photos/PhotoVectors.h"

// Finds the frames of a burst that are worth keeping beside its best one, because each shows something that the
// frames kept so far lack.
namespace BurstSelection
{
struct Member {
    int index = 0; // position among the photos
    double quality = 0;
    bool hasReasons = false; // something speaks against it, or it is softer than others
};

struct Pick {
    int index = 0;
    double bonus = 0; // score points, at most 12
    QStringList reasons;
    bool recommended = false; // good enough to be suggested as a keeper in its own right
};

QList<Pick> additions(const PhotoList &photos, QList<Member> members, const PhotoVectors &vectors);

// Whether these are portraits of other people than those who are shown already.
bool areStrangers(const QList<Face> &faces, const QList<Face> &shown);

// From 0 for a face that covers 0.05 % of the photo or less to 1 from 0.5 %.
double sizeWeight(double area);
double sizeWeight(const Face &face);
} // namespace BurstSelection
