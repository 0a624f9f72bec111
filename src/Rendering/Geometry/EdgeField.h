#pragma once

#include <QImage>
#include <vector>

// Where a photo has clear straight edges, and which way they run: what horizons, walls and poles leave in it.
struct EdgeField {
    struct Edge {
        double x = 0; // in pixels of the field
        double y = 0;
        double angle = 0; // degrees above -90 up to 90; 0 is level, edges that fall to the right are positive
        double weight = 0;
    };
    int width = 0; // at most 640 pixels on the longer side
    int height = 0;
    std::vector<Edge> edges;

    explicit EdgeField(const QImage &photo);
};
