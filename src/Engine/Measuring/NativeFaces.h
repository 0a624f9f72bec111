#pragma once

#include "Platform/Vision/Vision.h"

#include <optional>

// One face of a photo, measured on its analysis image.
struct NativeFace {
    QRectF box; // of the head, as fractions of the picture
    double detScore = 0;
    double area = 0;                                  // share of the picture
    std::optional<double> eyesOpen, smile, sharpness; // 0 to 1
    std::optional<double> eyeOpening;                 // see FoundFace
    double brightness = 0;
    QList<float> embedding; // who it is, of unit length; empty when the face is too small
    // What eyesOpen and smile were made from, for the log by which they are calibrated.
    std::optional<double> eyeRatio, mouthRatio, captureQuality;
};

namespace NativeFaces
{
struct Analysis {
    QList<NativeFace> faces; // largest first
    int rotationHint = 0;
    int facesTurns = 0; // see turnsOf()
};

// 0 to 1, for the box of a head as shares of the picture; nothing when it is too small.
std::optional<double> sharpness(const QImage &image, const QRectF &head);
Analysis analyzeWithHint(const Vision &vision, const QImage &image);
// Clockwise quarter turns that make the photo upright; 0 without clear evidence. The faces are those of the picture
// as it is.
int orientationHint(const Vision &vision, const QImage &image, const QList<FoundFace> &faces);
// Clockwise quarter turns that most of the faces need to stand upright. Somebody may be lying down: good enough to
// compare photos with each other, not to turn one.
int turnsOf(const QList<FoundFace> &faces, const QSize &picture);
} // namespace NativeFaces
