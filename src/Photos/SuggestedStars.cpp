#include "SuggestedStars.h"

#include "Photos/Reason.h"
#include "Photos/ReviewQuestions.h"

#include <algorithm>

namespace
{
bool isChosenFromBurst(const Photo &photo)
{
    const bool isFaulty = std::ranges::any_of(photo.reasons, Reason::isFault); // nothing better is there
    return (photo.groupSize >= 2 && photo.groupRank == 1 && !isFaulty) || photo.reasons.contains(Reason::keeper);
}
} // namespace

int SuggestedStars::autoRating(const Photo &photo, double middleMedian)
{
    if (photo.category == Category::Worst)
        return 1;
    if (photo.category == Category::Best || isChosenFromBurst(photo))
        return 4;
    return photo.scores.overall.value_or(0) >= middleMedian ? 3 : 2;
}

QHash<int, double> SuggestedStars::middleMedians(const PhotoList &photos)
{
    QHash<int, QList<double>> scores;
    for (const Photo &photo : photos) {
        if (photo.analyzed && photo.category == Category::Maybe && photo.scores.overall && !isChosenFromBurst(photo))
            scores[photo.source].append(*photo.scores.overall);
    }
    QHash<int, double> medians;
    for (auto source = scores.begin(); source != scores.end(); ++source) {
        const auto middle = source->begin() + source->size() / 2;
        std::nth_element(source->begin(), middle, source->end());
        medians.insert(source.key(), *middle);
    }
    return medians;
}

bool SuggestedStars::isOpen(const Photo &photo)
{
    return photo.analyzed && photo.category && (photo.rating == 0 || photo.ratingAuto);
}

bool SuggestedStars::areUnconfirmed(const Photo &photo)
{
    return photo.ratingAuto && photo.rating > 0 && !ReviewQuestions::isRejectedByHand(photo);
}

QList<int> SuggestedStars::refresh(PhotoList &photos, Refresh which)
{
    const QHash<int, double> medians = middleMedians(photos);
    QList<int> changed;
    for (int position = 0; position < photos.size(); ++position) {
        const Photo &photo = photos[position];
        if (!isOpen(photo) || (which == Refresh::Missing && photo.rating > 0))
            continue;
        const int stars = autoRating(photo, medians.value(photo.source));
        if (photo.ratingAuto && photo.rating == stars)
            continue;
        Photo &edited = photos.edit(position);
        edited.rating = stars;
        edited.ratingAuto = true;
        edited.ratingConfirmed = false;
        changed.append(position);
    }
    return changed;
}
