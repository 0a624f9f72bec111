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
    for (Face &face : photo.faces)
        face.rect = Face::turned(face.rect, rotation - photo.rotation);
    photo.rotation = rotation;
    photo.rotationSet = rotationSet;
}
