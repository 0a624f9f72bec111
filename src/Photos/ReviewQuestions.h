#pragma once

#include "Photos/PhotoList.h"
#include "Photos/ReviewSession.h"

// Finds the photos whose suggested stars are doubtful, and words a question for each.
namespace ReviewQuestions
{
// Each burst's photos by their positions, best first; the score that parts two from three suggested stars, by source.
// Taste has a say when its weight isn't 0, as it is without a model and with one that only guesses.
QList<ReviewStep> build(const PhotoList &photos, const QHash<qint64, QList<int>> &bursts,
                        const QHash<int, double> &medians, double tasteWeight);

// Suggested for rejection, and the user hasn't said otherwise.
bool isSuggestedReject(const Photo &photo);
// Nothing is in doubt about a photo that the user has rejected.
bool isRejectedByHand(const Photo &photo);
// Has suggested stars that the user may confirm without a question.
bool isRest(const Photo &photo);
// The stars are the user's own: no suggestion, and none that was only confirmed among others.
bool hasOwnStars(const Photo &photo);
// These stars reject the photo, because no flag that the user set says otherwise.
bool areRejection(const Photo &photo, int stars);
} // namespace ReviewQuestions
