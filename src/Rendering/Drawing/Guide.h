#pragma once

#include "Rendering/Drawing/Channel.h"

#include <memory>

namespace Drawing
{
constexpr int Piece = 512; // pixels worked on at a time: with their guides they stay in the fastest cache

// Room for a piece that is read from a guide.
struct GuideSpace {
    float values[Piece + 8];
};

// A channel of a small copy, read as if it had the size of the picture that is being drawn.
class Guide
{
public:
    Guide() = default;
    explicit Guide(std::shared_ptr<const Channel> channel) : m_channel(std::move(channel)) {}
    explicit Guide(Channel channel) : Guide(std::make_shared<const Channel>(std::move(channel))) {}

    bool isEmpty() const { return !m_channel; }
    // Call before row(), once for each size of picture.
    void fit(int width, int height);
    // `count` values from column x of row y.
    const float *row(int x, int y, int count, GuideSpace &space) const;

private:
    std::shared_ptr<const Channel> m_channel;
    Channel m_points; // each row stretched: a point for every `m_step` pixels
    int m_width = 0;
    int m_height = 0;
    int m_step = 1;
};
} // namespace Drawing
