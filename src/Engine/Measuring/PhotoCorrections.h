#pragma once

#include "Engine/Measuring/Exposure.h"
#include "Platform/Vision/Vision.h"

#include <QList>
#include <optional>

// Measures that set the others right where their verdict is plainly wrong. Photos that an older version measured have
// none until the next analysis, and are judged without.
struct PhotoCorrections {
    // Another one whenever their rules change: the next analysis then renews them.
    static constexpr int version = 5;

    std::optional<double> focus;
    NativeQuality::Lights lights;
    // That of the photo turned upright, by which bursts are found. OddFrames later replaces it where a frame only seems
    // to show something else than its neighbours. Empty without the photo model.
    QList<float> uprightEmbedding;
    QList<std::optional<double>> faceSharpness; // of the faces that an earlier analysis found

    // Focus and lights. `detail` is the same photo in grey, fitted into the size for focus(). An image that is moved
    // here gives its memory back before focus() needs some.
    static PhotoCorrections measure(QImage image, const NativeQuality::Plane &detail);
    // The upright embedding. `small` comes from NativeCLIP::small(), and so many quarter turns make it upright.
    static QList<float> upright(const Vision &vision, const QImage &small, int turns);
};
