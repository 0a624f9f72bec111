#pragma once

#include "Engine/Measuring/Exposure.h"
#include "Platform/Vision/Vision.h"

#include <QList>
#include <optional>

// What tells when a verdict of the other measures is plainly wrong. Photos that an older version measured have none,
// and are judged without.
struct PhotoCorrections {
    // Another one whenever their rules change: the next analysis then renews them.
    static constexpr int version = 5;

    std::optional<double> focus;
    NativeQuality::Lights lights;
    // As if all photos stood upright; frames of a burst that are exposed otherwise get that of their neighbours later
    // on. Empty without the photo model.
    QList<float> uprightEmbedding;
    QList<std::optional<double>> faceSharpness; // when faces are known from before: of these

    // All but the embedding. `detail` is the photo's grey in the size for focus(). Whoever hands the photo over spares
    // its memory halfway.
    static PhotoCorrections measure(QImage image, const NativeQuality::Plane &detail);
    // Of the photo's picture for the photo model; the turns make it upright.
    static QList<float> upright(const Vision &vision, const QImage &small, int turns);
};
