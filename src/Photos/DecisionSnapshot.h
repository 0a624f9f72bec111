#pragma once

#include "Photos/Photo.h"

// A photo's stars and flag with where they came from: what undo brings back.
struct DecisionSnapshot {
    int rating = 0;
    bool ratingAuto = false;
    bool ratingConfirmed = false;
    std::optional<Flag> flag;
    bool flagFollowsStars = true;

    static DecisionSnapshot of(const Photo &photo);
    void applyTo(Photo &photo) const;
    bool operator==(const DecisionSnapshot &) const = default;
};

// What every changed decision ends with: the flag follows the stars until the user sets one.
void settleDecision(Photo &photo);

// What is decided one without the other.
struct DecisionParts {
    bool stars = false;
    bool flag = false;
    bool rotation = false;

    DecisionParts &operator|=(const DecisionParts &more);
};

// All that the user's decisions say of a photo, as its folder's database holds it.
struct StoredDecision {
    DecisionSnapshot decision;
    bool hasDecision = false;
    int rotation = 0;
    bool rotationSet = false;

    static StoredDecision of(const Photo &photo);
    // The face boxes turn with the photo.
    void applyTo(Photo &photo) const;
    bool hasSameStarsAndFlag(const StoredDecision &other) const
    {
        return decision == other.decision && hasDecision == other.hasDecision;
    }
    bool hasSameRotation(const StoredDecision &other) const
    {
        return rotation == other.rotation && rotationSet == other.rotationSet;
    }
    // The parts in which it is another decision. A flag that follows the stars is none of its own.
    DecisionParts differences(const StoredDecision &other) const;
    // Takes these parts over; the rest stays.
    void take(const StoredDecision &other, const DecisionParts &parts);
    bool operator==(const StoredDecision &) const = default;
};
