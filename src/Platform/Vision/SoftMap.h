#pragma once

#include <vector>

// What a network says for each pixel, 0 to 1, row by row from the top.
struct SoftMap {
    int width = 0;
    int height = 0;
    std::vector<float> values;

    bool isNull() const { return values.empty(); }
};

// What a photo shows as a whole, in small squares, and how likely it is that there are people on it.
struct Scenery {
    SoftMap sky, vegetation;
    double people = 0;
};
