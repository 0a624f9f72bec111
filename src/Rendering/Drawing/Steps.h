#pragma once

#include "Rendering/Drawing/Guide.h"
#include "Rendering/Drawing/Kernels.h"

#include <array>

namespace Drawing
{
// A copy of the photo, in linear light, on which filters measure what lies around a pixel.
struct SmallCopy {
    enum Size { Broad = 640, Fine = 1280 }; // longer side; less when the photo is smaller
    Size size;
    std::array<Channel, 3> channels;

    int width() const { return channels[0].width; }
    int height() const { return channels[0].height; }
    Kernels::Row row(int x, int y, int count)
    {
        return {channels[0].row(y) + x, channels[1].row(y) + x, channels[2].row(y) + x, count};
    }
};

// One filter. What it must know of a pixel's surroundings it measures on a small copy; after that it changes every
// pixel by itself. So any part of the photo can be drawn alone, at any size, and looks the same.
class Step
{
public:
    virtual ~Step() = default;
    virtual bool needs(SmallCopy::Size) const { return false; }
    virtual void measure(const SmallCopy &) {} // for the size it needs: the photo as the steps before left it
    virtual void change(Kernels::Row row, const float *const *guides) const = 0;

    std::vector<Guide> guides; // at most 6
};

using Cube = std::shared_ptr<const std::vector<float>>; // 33 points an axis, four floats each, red fastest

namespace Steps
{
std::unique_ptr<Step> exposure(double ev);
// highlights: 0 to 0.85 pulls bright zones down; shadows: -0.9 to 0.9 darkens or lifts dark ones.
// ev: the exposure before it, so that highlights can bring back what it pushed beyond white.
std::unique_ptr<Step> highlightsShadows(double highlights, double shadows, double ev);
std::unique_ptr<Step> colorCube(Cube cube);
std::unique_ptr<Step> clarity(double amount);
std::unique_ptr<Step> texture(double amount);
std::unique_ptr<Step> depth(double amount);
// Lays a colour over the picture; red, green and blue as pixels have them.
std::unique_ptr<Step> veil(const std::array<double, 3> &color, double opacity);
} // namespace Steps
} // namespace Drawing
