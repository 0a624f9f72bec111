#pragma once

#include "Rendering/Drawing/Channel.h"

namespace Drawing
{
// Gaussian blur of channels of one size; `sigma` is a share of their longer side, at least one pixel. Beyond the edge
// the outermost pixels go on. Channels that are blurred widely come back at half their size.
void blur(const std::vector<Channel *> &channels, double sigma);
// The same for one channel at its own size, with `sigma` in pixels and no least value.
void soften(Channel &channel, double sigma);
// Half as wide and high, at least 2 x 2.
Channel halved(const Channel &channel);
} // namespace Drawing
