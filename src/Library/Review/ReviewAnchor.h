#pragma once

#include "Photos/Embeddings.h"
#include "Photos/PhotoList.h"

struct AnchorIndex;

// A photo that the user has rated already, to compare with one that is about to be rated.
struct ReviewAnchor {
    Q_GADGET
    Q_PROPERTY(Photo photo MEMBER photo)
    Q_PROPERTY(QStringList reasons MEMBER reasons)
    Q_PROPERTY(bool elsewhere MEMBER elsewhere)

public:
    Photo photo;
    QStringList reasons;    // at most two, the most telling first
    bool elsewhere = false; // from another folder than the open one

    bool operator==(const ReviewAnchor &other) const
    {
        return photo.path == other.photo.path && photo.rating == other.photo.rating;
    }

    // Those that look most like one of the open photos, best first. Takes a while: call it on a worker thread.
    static QList<ReviewAnchor> find(const Photo &photo, const PhotoList &open, const Embeddings &embeddings,
                                    const AnchorIndex &index, int limit);
};
