#include "Blur.h"

#include "Platform/System/FrameThreads.h"
#include "Rendering/Drawing/Kernels.h"

#include <cmath>

namespace Drawing
{
static std::vector<float> weightsFor(double sigma)
{
    const int reach = int(std::ceil(3 * sigma));
    std::vector<float> weights;
    double sum = 0;
    for (int i = -reach; i <= reach; ++i)
        sum += std::exp(-i * i / (2 * sigma * sigma));
    for (int i = -reach; i <= reach; ++i)
        weights.push_back(float(std::exp(-i * i / (2 * sigma * sigma)) / sum));
    return weights;
}

Channel halved(const Channel &channel)
{
    Channel half(std::max(2, channel.width / 2), std::max(2, channel.height / 2));
    for (int y = 0; y < half.height; ++y) {
        const float *const above = channel.row(2 * y);
        const float *const below = channel.row(2 * y + 1);
        float *const out = half.row(y);
        for (int x = 0; x < half.width; ++x)
            out[x] = (above[2 * x] + above[2 * x + 1] + below[2 * x] + below[2 * x + 1]) * .25f;
    }
    return half;
}

static void blurRows(const Channel &channel, const std::vector<float> &weights, int begin, int end, Channel &result)
{
    const int size = int(weights.size());
    const int reach = size / 2;
    const int width = channel.width;
    std::vector<const float *> rows(weights.size());
    PictureMemory::Values<float> wide(size_t(width + 2 * reach));
    for (int y = begin; y < end; ++y) {
        for (int k = 0; k < size; ++k)
            rows[size_t(k)] = channel.row(std::clamp(y + k - reach, 0, channel.height - 1));
        Kernels::sumRows(&wide[size_t(reach)], width, rows.data(), weights.data(), size);
        std::fill_n(wide.begin(), reach, wide[size_t(reach)]);
        std::fill_n(wide.end() - reach, reach, wide[size_t(reach + width - 1)]);
        Kernels::sumNeighbours(result.row(y), width, wide.data(), weights.data(), size);
    }
}

// All channels in one round of the threads: each round ends with waiting for the last of them.
static void blur(const std::vector<Channel *> &channels, const std::vector<float> &weights)
{
    constexpr int band = 8;
    const int height = channels[0]->height;
    const int bands = (height + band - 1) / band;
    std::vector<Channel> results;
    for (const Channel *channel : channels)
        results.emplace_back(channel->width, height);
    FrameThreads::bands(bands * int(channels.size()), 1, [&](int begin, int end) {
        for (int i = begin; i < end; ++i) {
            const int first = i % bands * band;
            const auto channel = size_t(i / bands);
            blurRows(*channels[channel], weights, first, std::min(first + band, height), results[channel]);
        }
    });
    for (size_t i = 0; i < channels.size(); ++i)
        *channels[i] = std::move(results[i]);
}

void soften(Channel &channel, double sigma)
{
    blur({&channel}, weightsFor(sigma));
}

void blur(const std::vector<Channel *> &channels, double sigma)
{
    sigma = std::max(1., sigma * channels[0]->longSide());
    if (sigma > 4 && std::min(channels[0]->width, channels[0]->height) >= 4) {
        FrameThreads::bands(int(channels.size()), 1, [&](int begin, int end) {
            for (int i = begin; i < end; ++i)
                *channels[size_t(i)] = halved(*channels[size_t(i)]);
        });
        sigma /= 2;
    }
    blur(channels, weightsFor(sigma));
}
} // namespace Drawing
