/*
 * Copies a photo's stars, flag and rotation out and back in, tells which of these parts differ
 * between two states, and carries single parts over. A flag that follows the stars is worked out
 * from the rating when a decision is settled or parts are taken over.
 */
#include "DecisionSnapshot.h"

DecisionSnapshot DecisionSnapshot::of(const Photo &photo)
{
    return {photo.rating, photo.ratingAuto, photo.ratingConfirmed, photo.flag, photo.flagFollowsStars};
}

void DecisionSnapshot::applyTo(Photo &photo) const
{
    photo.rating = rating;
    photo.ratingAuto = ratingAuto;
    photo.ratingConfirmed = ratingConfirmed;
    photo.flag = flag;
    photo.flagFollowsStars = flagFollowsStars;
}

void settleDecision(Photo &photo)
{
    if (photo.flagFollowsStars)
        photo.flag = flagOfStars(photo.rating);
    photo.hasDecision = true;
}

StoredDecision StoredDecision::of(const Photo &photo)
{
    return {DecisionSnapshot::of(photo), photo.hasDecision, photo.rotation, photo.rotationSet};
}

void StoredDecision::applyTo(Photo &photo) const
{
    decision.applyTo(photo);
    photo.hasDecision = hasDecision;
    // The faces come first, as their turn is the difference to the photo's present rotation, which
    // is overwritten right after.
    for (Face &face : photo.faces)
        face.rect = Face::turned(face.rect, rotation - photo.rotation);
    photo.rotation = rotation;
    photo.rotationSet = rotationSet;
}

DecisionParts &DecisionParts::operator|=(const DecisionParts &more)
{
    stars |= more.stars;
    flag |= more.flag;
    rotation |= more.rotation;
    return *this;
}

DecisionParts StoredDecision::differences(const StoredDecision &other) const
{
    const DecisionSnapshot &a = decision;
    const DecisionSnapshot &b = other.decision;
    // While both flags follow the stars, a difference between them is not counted as the flag's
    // own.
    return {a.rating != b.rating || a.ratingAuto != b.ratingAuto || a.ratingConfirmed != b.ratingConfirmed,
            a.flagFollowsStars != b.flagFollowsStars || (!a.flagFollowsStars && a.flag != b.flag),
            !hasSameRotation(other)};
}

void StoredDecision::take(const StoredDecision &other, const DecisionParts &parts)
{
    if (parts.stars) {
        decision.rating = other.decision.rating;
        decision.ratingAuto = other.decision.ratingAuto;
        decision.ratingConfirmed = other.decision.ratingConfirmed;
    }
    if (parts.flag) {
        decision.flag = other.decision.flag;
        decision.flagFollowsStars = other.decision.flagFollowsStars;
    }
    // Needed even when only the stars were taken: a flag that follows them would still belong to
    // the old rating.
    if (decision.flagFollowsStars)
        decision.flag = flagOfStars(decision.rating);
    if (parts.rotation) {
        rotation = other.rotation;
        rotationSet = other.rotationSet;
    }
    // Once there is a decision, taking parts from a state without one doesn't undo that.
    hasDecision |= other.hasDecision;
}
