#include "Guide.h"

#include "Platform/System/FrameThreads.h"
#include "Rendering/Drawing/Kernels.h"

namespace Drawing
{
void Guide::fit(int width, int height)
{
    if (isEmpty() || (m_width == width && m_height == height))
        return;
    m_width = width;
    m_height = height;
    m_step = 8;
    while (m_step > 1 && width < m_step * m_channel->width)
        m_step /= 2;
    m_points = Channel((width + m_step - 1) / m_step + 1, m_channel->height);
    const float scale = float(m_channel->width) / float(width);
    FrameThreads::bands(m_channel->height, 16, [&](int begin, int end) {
        for (int y = begin; y < end; ++y)
            Kernels::stretch(m_points.row(y), m_points.width, m_channel->row(y), m_channel->width, .5f * scale - .5f,
                             float(m_step) * scale);
    });
}

const float *Guide::row(int x, int y, int count, GuideSpace &space) const
{
    const float scale = float(m_channel->height) / float(m_height);
    const float at = std::clamp((float(y) + .5f) * scale - .5f, 0.f, float(m_channel->height - 1));
    const int top = std::min(int(at), m_channel->height - 2);
    const int skipped = x % m_step;
    const float *const above = m_points.row(top) + x / m_step;
    const float *const below = m_points.row(top + 1) + x / m_step;
    count += skipped;
    if (m_step == 1) {
        Kernels::mix(space.values, count, above, below, at - float(top));
    } else {
        float points[Piece];
        Kernels::mix(points, (count + m_step - 1) / m_step + 1, above, below, at - float(top));
        Kernels::ramp(space.values, count, points, m_step);
    }
    return space.values + skipped;
}
} // namespace Drawing
