#pragma once

#include <QImage>

// The middle of a picture in a circle of that size, with a soft edge; null when there is nothing to draw.
QImage roundFace(const QImage &picture, const QSize &pixels);
