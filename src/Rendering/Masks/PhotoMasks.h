#pragma once

#include "Edits/Names.h"

#include <QImage>
#include <QList>
#include <QRectF>
#include <array>
#include <optional>

// Where an area of a photo lies: a grey picture, 255 where it is fully there. Pictures of masks are never changed once
// they are made; two masks are the same when they share one.
struct AreaMask {
    QImage image;
    double coverage = 0;   // the share of the photo
    bool inverted = false; // the area is what the picture leaves out

    bool operator==(const AreaMask &other) const
    {
        return image.cacheKey() == other.image.cacheKey() && inverted == other.inverted;
    }
};

struct SkyMask {
    QImage image;
    double coverage = 0;
    std::array<double, 3> color{}; // its mean red, green and blue, 0 to 1 as pixels have them
    double luma = 0;
};

// The parts of one face, each a grey picture that is stretched over the box.
struct FaceRegionMasks {
    QRectF rect; // shares of the photo, from the top left corner
    QImage skin, eyes, eyebrows, lips;

    const QImage &part(FacePart part) const;
    bool operator==(const FaceRegionMasks &other) const;
};

// Every area of one photo, as it is displayed.
struct PhotoMasks {
    std::optional<SkyMask> sky;
    std::optional<AreaMask> vegetation, subject, people, faces;
    QList<FaceRegionMasks> faceRegions;
    bool subjectIsPeople = false; // the subject adds nothing to the people
    bool complete = true;         // otherwise a search failed and is worth another try

    std::optional<AreaMask> mask(LocalArea area) const;
    // Whether the photo has this area to edit.
    bool offers(LocalArea area) const;
    // Whether nine tenths of what one or the other covers are covered by both.
    static bool sameArea(const AreaMask &one, const AreaMask &other);
};
