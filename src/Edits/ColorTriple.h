#pragma once

// Red, green and blue, or the three values of another colour space.
struct ColorTriple {
    double x = 0;
    double y = 0;
    double z = 0;

    bool operator==(const ColorTriple &) const = default;
};
