#pragma once

#include "Engine/Taste/TasteModel.h"
#include "Photos/Scores.h"

#include <QStringList>

// How good a photo is by itself, worked out from its measurements: before it is compared with its burst.
namespace PhotoScores
{
// One face as measured; the values run from 0 to 1.
struct FaceRow {
    double area = 0; // share of the photo
    std::optional<double> eyesOpen;
    std::optional<double> eyeOpening; // see Eyes
    std::optional<double> smile;
    std::optional<double> sharpness;
    std::optional<double> brightness;
};

struct Measures {
    std::optional<double> sharpGlobal;
    double expMean = 0;
    double expClipHigh = 0;
    double expClipLow = 0;
    // Absent in measurements of older versions.
    std::optional<double> focus;
    std::optional<double> expTop;
    std::optional<double> expBlown;
    std::optional<double> aesthetic;
    std::optional<double> taste; // raw value of the taste model
};

// What the photos are measured against: raw values of the whole folder, ascending.
struct Folder {
    QList<double> aesthetics;
    QList<double> tastes;
    std::optional<TasteModel> taste;
};

struct Base {
    Scores scores; // overall holds the base score
    QStringList reasons;
    double subject = 0; // how much the photo is about faces, 0 to 1
    std::optional<double> subjectSharp;
};

// Faces come largest first.
Base base(const Measures &photo, const QList<FaceRow> &faces, const Folder &folder);

// 0 to 100 each.
double exposureScore(double mean, double clipHigh, double clipLow, std::optional<double> faceBrightness);
// Where the value stands in the ascending list; equal values share the middle.
double percentile(double value, const QList<double> &ascending);
} // namespace PhotoScores
