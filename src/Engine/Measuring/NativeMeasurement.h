#pragma once

#include "Engine/Measuring/Exposure.h"
#include "Engine/Measuring/NativeFaces.h"
#include "Engine/Measuring/PhotoCorrections.h"

// Everything that the analysis measures on one photo.
struct NativeMeasurement {
    QString path;
    int width = 0; // of the whole photo as shown
    int height = 0;
    std::optional<double> capturedAt; // seconds since 1970
    double sharpGlobal = 0;
    NativeQuality::Exposure exposure;
    PhotoCorrections corrections;
    std::optional<double> aesthetic;
    QList<float> embedding;  // empty without the photo model
    QList<NativeFace> faces; // largest first
    int rotation = 0;        // clockwise quarter turns by which the user had turned the photo
    int rotationHint = 0;    // further ones that would make it upright

    // Without the photo model there are no aesthetic score and no embedding; a model that fails fails the photo.
    static Result<NativeMeasurement> measure(const Vision &vision, const QString &path, int rotation,
                                             bool withPhotoModel = true);
};
