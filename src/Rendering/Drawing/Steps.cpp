/*
 * Builds the filters and measures what they must know of a pixel's surroundings. measure() reads a
 * small copy and leaves its results in guides; change() later gets a row of each guide, in the
 * same order, and hands everything to one kernel. Exposure, cube and veil measure nothing.
 * Highlights, shadows and depth use the lines that bases() fits, clarity and texture a blurred
 * lightness.
 */
#include "Steps.h"

#include "Edits/OKLab.h"
#include "Platform/System/FrameThreads.h"
#include "Rendering/Drawing/Blur.h"

#include <cmath>

namespace Drawing
{
using Kernels::Row;

namespace
{
Channel lightness(const SmallCopy &copy)
{
    Channel channel(copy.width(), copy.height());
    FrameThreads::bands(channel.height, 16, [&](int begin, int end) {
        for (int y = begin; y < end; ++y)
            Kernels::lightness(copy.channels[0].row(y), copy.channels[1].row(y), copy.channels[2].row(y), channel.width,
                               channel.row(y));
    });
    return channel;
}

void square(const float *value, float *square, int size)
{
    for (int i = 0; i < size; ++i)
        square[i] = value[i] * value[i];
}

// From mean and mean square to the slope and offset of a straight line through the values around a pixel.
void fitLine(float *mean, float *square, int size, float edge)
{
    for (int i = 0; i < size; ++i) {
        // Rounding can leave the difference a little below 0.
        const float variance = std::max(square[i] - mean[i] * mean[i], 0.f);
        // Near 1 where values change much, near 0 where they are even. With edge 0.01, variance
        // 0.03 and mean 0.4 the slope is 0.75 and the offset 0.1, so a value of 0.4 stays. edge
        // must be above 0, or an even area would divide 0 by 0.
        const float slope = variance / (variance + edge);
        // Needs the mean, so it comes before the slope takes its place.
        square[i] = mean[i] * (1 - slope);
        mean[i] = slope;
    }
}

// What lies around a pixel, but not across an edge: the guided filter, each channel guided by itself. Returns the
// slopes of all channels, then the offsets: base = slope * value + offset.
std::vector<Guide> bases(std::vector<Channel> channels, double radius, float edge)
{
    const size_t count = channels.size();
    // The second half holds the mean squares, then the offsets. Pointers are taken only once the
    // vector has stopped growing.
    for (size_t i = 0; i < count; ++i)
        channels.emplace_back(channels[0].width, channels[0].height);
    std::vector<Channel *> all;
    for (Channel &channel : channels)
        all.push_back(&channel);
    const auto eachPair = [&](auto work) {
        const int width = channels[0].width;
        FrameThreads::bands(channels[0].height, 16, [&](int begin, int end) {
            // Treats the rows of a band as one long array, so they must follow each other without
            // gaps.
            for (size_t i = 0; i < count; ++i)
                work(channels[i].row(begin), channels[count + i].row(begin), (end - begin) * width);
        });
    };
    const double sigma = radius / std::sqrt(3.); // spreads as far as a square window of that radius

    // The order counts: squares come from the untouched values, the first blur makes means of
    // both, and the second averages the lines of neighbouring pixels.
    eachPair(square);
    blur(all, sigma);
    eachPair([edge](float *mean, float *square, int size) { fitLine(mean, square, size, edge); });
    blur(all, sigma);

    std::vector<Guide> guides;
    for (Channel &channel : channels)
        guides.emplace_back(std::move(channel));
    return guides;
}

struct Exposure : Step {
    float gain;
    // An ev of 1 doubles the light, -1 halves it.
    explicit Exposure(double ev) : gain(float(std::exp2(ev))) {}
    void change(Row row, const float *const *) const override { Kernels::expose(row, gain); }
};

struct HighlightsShadows : Step {
    float highlights, shadows, white;
    // white is 1 without a raised exposure, 1.41 at an ev of 1, and 2 from an ev of 2 on.
    HighlightsShadows(double highlights, double shadows, double ev)
        : highlights(float(highlights)), shadows(float(shadows)), white(float(std::exp2(std::clamp(ev, 0., 2.) / 2)))
    {
    }
    bool needs(SmallCopy::Size size) const override { return size == SmallCopy::Broad; }
    void measure(const SmallCopy &copy) override
    {
        std::vector<Channel> channels;
        channels.push_back(lightness(copy));
        // One channel goes in, so change() finds its slope in guide[0] and its offset in guide[1].
        guides = bases(std::move(channels), .006, .01f);
    }
    void change(Row row, const float *const *guide) const override
    {
        Kernels::highlightsShadows(row, guide[0], guide[1], highlights, shadows, white);
    }
};

struct ColorCube : Step {
    // Shared, so the table lives as long as the step. It must not be null when change() is called.
    Cube cube;
    explicit ColorCube(Cube cube) : cube(std::move(cube)) {}
    void change(Row row, const float *const *) const override { Kernels::colorCube(row, cube->data()); }
};

struct Sharpen : Step {
    SmallCopy::Size size;
    double radius;
    float amount;
    Sharpen(SmallCopy::Size size, double radius, double amount) : size(size), radius(radius), amount(float(amount)) {}
    bool needs(SmallCopy::Size wanted) const override { return wanted == size; }
    void measure(const SmallCopy &copy) override
    {
        Channel around = lightness(copy);
        blur({&around}, radius);
        guides.assign(1, Guide(std::move(around)));
    }
    void change(Row row, const float *const *guide) const override
    {
        if (!guides.empty()) // texture is too fine for the broad copy
            Kernels::sharpen(row, guide[0], amount);
    }
};

struct Depth : Step {
    float amount;
    explicit Depth(double amount) : amount(float(amount)) {}
    bool needs(SmallCopy::Size size) const override { return size == SmallCopy::Broad; }
    void measure(const SmallCopy &copy) override
    {
        // bases() overwrites its channels, so it gets copies. Six guides come back, three slopes
        // and then three offsets, which is why change() passes guide + 3.
        guides = bases({copy.channels.begin(), copy.channels.end()}, .02, .012f);
    }
    void change(Row row, const float *const *guide) const override { Kernels::depth(row, guide, guide + 3, amount); }
};

struct Veil : Step {
    std::array<float, 3> color;
    float opacity;
    Veil(const std::array<double, 3> &pixel, double opacity) : opacity(float(opacity))
    {
        // Rows hold linear light, so the colour is converted too, once here rather than for each
        // row.
        std::ranges::transform(pixel, color.begin(), [](double value) { return float(OKLab::decoded(value)); });
    }
    void change(Row row, const float *const *) const override { Kernels::tint(row, color.data(), opacity); }
};
} // namespace

std::unique_ptr<Step> Steps::exposure(double ev)
{
    return std::make_unique<Exposure>(ev);
}

std::unique_ptr<Step> Steps::highlightsShadows(double highlights, double shadows, double ev)
{
    return std::make_unique<HighlightsShadows>(highlights, shadows, ev);
}

std::unique_ptr<Step> Steps::colorCube(Cube cube)
{
    return std::make_unique<ColorCube>(std::move(cube));
}

std::unique_ptr<Step> Steps::clarity(double amount)
{
    // The same filter as texture(), but with ten times the radius, so the broad copy is fine
    // enough.
    return std::make_unique<Sharpen>(SmallCopy::Broad, .012, amount);
}

std::unique_ptr<Step> Steps::texture(double amount)
{
    return std::make_unique<Sharpen>(SmallCopy::Fine, .0012, amount);
}

std::unique_ptr<Step> Steps::depth(double amount)
{
    return std::make_unique<Depth>(amount);
}

std::unique_ptr<Step> Steps::veil(const std::array<double, 3> &color, double opacity)
{
    return std::make_unique<Veil>(color, opacity);
}
} // namespace Drawing
