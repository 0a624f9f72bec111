#pragma once

#include "Engine/Exposure.h"
#include "Platform/Vision/Vision.h"

#include <QList>
#include <optional>

// What tells when a verdict of the other measures is plainly wrong. Photos that an older version measured have none,
// and are judged without.
struct PhotoCorrections {
    std::optional<double> focus;
    NativeQuality::Lights lights;
    QList<float> evenEmbedding; // as if all photos were exposed alike and stood upright; empty without the photo model

    // Of a decoded photo. `detail` is its grey in the size for focus(), `small` its picture for the photo model, null
    // to do without; `turns` make it upright.
    static PhotoCorrections measure(const Vision &vision, const QImage &image, const NativeQuality::Plane &detail,
                                    const QImage &small, int turns);
};
