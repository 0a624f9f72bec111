#pragma once

#include "Edits/ColorTriple.h"

#include <QImage>
#include <vector>

// The colours of a small copy of a photo, in OKLab, row by row.
struct Samples {
    struct Color {
        ColorTriple lab;
        double hue = 0; // degrees
        double chroma = 0;
    };
    int width = 0;
    int height = 0;
    std::vector<Color> colors;

    // `side`: the longer side of the copy, also of a smaller photo.
    Samples(const QImage &photo, int side);

    // A mask in the size of the copy, 0 to 1.
    std::vector<double> maskValues(const QImage &mask) const;
};
