#pragma once

#include "Albums/Planning/AlbumCandidate.h"

#include <cmath>

// Photos made up for the planner, one a minute unless said otherwise.
namespace SomePhotos
{
inline QList<AlbumCandidate> withScores(const QList<double> &scores)
{
    QList<AlbumCandidate> photos;
    for (const double score : scores) {
        const auto i = photos.size();
        photos.append({.photo = {.id = i + 1, .time = 60.0 * double(i), .score = score}});
    }
    return photos;
}

// Two of them are as alike as the cosine of the angle between them.
inline QList<float> looks(double angle)
{
    return {float(std::cos(angle)), float(std::sin(angle))};
}

inline QList<qint64> ids(const QList<AlbumCandidate> &photos)
{
    QList<qint64> ids;
    for (const AlbumCandidate &photo : photos)
        ids << photo.photo.id;
    return ids;
}
} // namespace SomePhotos
