#pragma once

#include "Edits/BlackWhite.h"
#include "Edits/ColorGrade.h"
#include "Edits/Crop.h"
#include "Edits/FaceAdjustment.h"
#include "Edits/Tone.h"

#include <QMap>
#include <QSizeF>

// The automatic adjustment of an area: two ways to go, and how far the program would.
struct AreaIntent {
    Tone left;       // at level -1
    Tone right;      // at level 1
    double pick = 0; // the level that the program recommends

    bool operator==(const AreaIntent &) const = default;
};

struct LocalEdit {
    Tone manual;
    std::optional<Tone> automatic; // counts while there is no intent with a level
    std::optional<AreaIntent> intent;
    std::optional<double> level; // -1 to 1

    bool operator==(const LocalEdit &) const = default;
};

// Straightens verticals that lean towards each other.
struct Upright {
    double convergence = 0; // how much their lean changes across the width
    double tilt = 0;        // tangent of their lean in the middle

    bool operator==(const Upright &) const = default;
};

// What Auto Edit finds in a photo.
struct AutoAdjustment {
    Tone tone;
    bool usedFaces = false;
    QMap<LocalArea, Tone> areas; // at the intent's pick, where that changes anything
    QMap<LocalArea, AreaIntent> intents;

    bool operator==(const AutoAdjustment &) const = default;
};

// An Auto Edit that a photo is still to be measured for.
struct PromisedAuto {
    bool global = true;                            // the light as a whole too
    std::optional<QMap<LocalArea, double>> levels; // of its areas; without them, each goes to the recommended one

    bool operator==(const PromisedAuto &) const = default;
};

// How one photo is edited. A plain value: whoever changes an edit changes a copy of it, and hands that to the editor.
struct PhotoEdit {
    Tone manual;
    std::optional<Tone> automatic; // what Auto Edit found for the whole photo
    double autoAmount = 0;         // its strength, 0 to 1
    std::optional<Crop> crop;
    std::optional<bool> autoCrop;  // the frame is the suggested one
    std::optional<bool> autoAngle; // the angle is
    std::optional<Upright> upright;
    std::optional<Upright> uprightOnceTurned; // that it will have after a quarter turn clockwise
    std::optional<BlackWhite> blackWhite;
    std::optional<double> depth; // -100 to 100
    std::optional<ColorGrade> grade;
    QMap<LocalArea, LocalEdit> areas; // an area without an entry has no edit
    QList<FaceAdjustment> faceAdjustments;
    std::optional<PromisedAuto> promised; // stored with the edit: who quits meanwhile gets it at the next start

    bool operator==(const PhotoEdit &) const = default;

    // Changes nothing at all.
    bool isNeutral() const;
    // Gives the same picture as the other, as far as files can hold it.
    bool looksSame(const PhotoEdit &other) const;
    // In the precision in which edits are kept.
    PhotoEdit quantized() const;
    // For the photo after so many quarter turns clockwise.
    PhotoEdit turned(int turns) const;
    // The size of the finished picture.
    QSizeF outputSize(const QSizeF &photo) const;

    // Manual and automatic values together.
    static Tone resolve(const Tone &manual, const std::optional<Tone> &automatic, double amount);
    Tone globalTone() const { return resolve(manual, automatic, autoAmount); }
    Tone localTone(LocalArea area) const;
    // The automatic part of that.
    Tone areaAuto(LocalArea area) const;
    // The areas that must be known to draw this edit, in the order in which they are applied.
    QList<LocalArea> maskedAreas() const;

    bool hasFaceAdjustments() const;
    // What the sliders of a face target show.
    Tone faceTone(const FaceTarget &target) const;
    void setFaceTone(const Tone &tone, const FaceTarget &target);
    void resetFace(const FaceTarget &target);

    // Takes over what Auto Edit found. Without `levels` every area goes to the recommended one.
    void applyAuto(const AutoAdjustment &found, double amount, const std::optional<QMap<LocalArea, double>> &levels,
                   bool global);
    // The same for what was promised.
    void keepPromise(const AutoAdjustment &found);
    void removeAuto();
    void applyRecommendedAreaAuto(LocalArea area);
};
