#pragma once

#include "Photos/Photo.h"

#include <optional>

// Says in plain words why a photo was suggested as it was, from what the analysis stored on it and on its similar
// shots.
namespace Explainer
{
struct Explanation {
    QString title;
    QString subtitle; // may be empty
    QStringList lines;

    // All of it, a line each.
    QString text() const;
    bool operator==(const Explanation &) const = default;
};

// Nothing for a photo without scores. The group holds the photo itself; tasteWeight is 0 without a taste model.
std::optional<Explanation> explanation(const Photo &photo, const QList<Photo> &group, double tasteWeight);
} // namespace Explainer
