#pragma once

#include <QImage>

// Brings a picture to the look of another one of the same scene: a photo developed from sensor data to the camera's own
// preview, so that it doesn't change its colours when somebody zooms in.
namespace ToneMatch
{
// Both Format_RGB32; their sizes may differ.
void apply(QImage &image, const QImage &look);
} // namespace ToneMatch
