/*
 * Turns grey pictures into weights from 0 to 1 for rows of a picture of any size. The levels of a
 * mask are built once and shared; fit() then picks one that suits the picture's width for the
 * whole mask or for each patch, and row() reads between its values. Patches are laid over zeros,
 * and the greater value wins. Inversion and sparing() only change a factor and an offset, which
 * row() applies last.
 */
#include "Mask.h"

#include "Platform/Image/MemoryCache.h"
#include "Platform/Image/Raster.h"
#include "Rendering/Drawing/Blur.h"

#include <cmath>

namespace Drawing
{
MaskLevels::MaskLevels(Channel channel)
{
    m_levels.push_back(std::make_shared<const Channel>(std::move(channel)));
    // A mask 1000 wide gets levels of 1000, 500, 250 and 125. A small one has only its own size.
    while (m_levels.back()->longSide() > 128)
        m_levels.push_back(std::make_shared<const Channel>(halved(*m_levels.back())));
}

std::shared_ptr<const MaskLevels> MaskLevels::of(const QImage &image)
{
    static MemoryCache<std::shared_ptr<const MaskLevels>> kept(60'000'000);
    if (image.isNull())
        return {};
    const QString key = QString::number(image.cacheKey());
    if (const auto found = kept.value(key))
        return *found;
    QImage grey = image.convertToFormat(QImage::Format_Grayscale8);
    // addRow() reads each value with its right and lower neighbour, so there must be two of each.
    if (grey.width() < 2 || grey.height() < 2)
        grey = Raster::scaled(grey, grey.size().expandedTo({2, 2}));
    Channel channel(grey.width(), grey.height());
    for (int y = 0; y < channel.height; ++y)
        std::transform(grey.constScanLine(y), grey.constScanLine(y) + channel.width, channel.row(y),
                       [](uchar byte) { return float(byte) / 255; });
    soften(channel, 0.6 * std::max(0.5, channel.longSide() / 1024.));
    const auto levels = std::make_shared<const MaskLevels>(std::move(channel));
    // Floats take 4 bytes a value and the halves a third more: about 5.3, counted as 6.
    kept.insert(key, levels, qint64(grey.width()) * grey.height() * 6);
    return levels;
}

const std::shared_ptr<const Channel> &MaskLevels::forWidth(double width) const
{
    size_t level = 0;
    // A picture 600 wide passes over a level of 1000, being below 750, and stays at 500, not being
    // below 375.
    while (level + 1 < m_levels.size() && width < 0.75 * m_levels[level]->width)
        ++level;
    return m_levels[level];
}

Mask::Mask(std::shared_ptr<const MaskLevels> whole, bool inverted)
    : m_whole(std::move(whole)), m_factor(inverted ? -1 : 1), m_offset(inverted ? 1 : 0)
{
}

void Mask::addPatch(const QRectF &rect, std::shared_ptr<const MaskLevels> levels)
{
    m_patches.push_back({rect, std::move(levels), {}});
}

Mask Mask::sparing(double share) const
{
    // 1 - share * (offset + factor * value), sorted by value. Sparing a quarter of an inverted
    // mask gives 0.75 + 0.25 * value.
    Mask mask = *this;
    mask.m_factor = float(-share) * m_factor;
    mask.m_offset = float(1 - share * double(m_offset));
    return mask;
}

void Mask::fit(int width, int height)
{
    // Patches must be added before: with an unchanged size, later ones would stay without a
    // channel.
    if (width == m_width && height == m_height)
        return;
    m_width = width;
    m_height = height;
    if (m_whole) {
        m_guide = Guide(m_whole->forWidth(width));
        m_guide.fit(width, height);
    }
    for (Patch &patch : m_patches)
        patch.channel = patch.levels->forWidth(patch.rect.width() * width);
}

void Mask::addRow(const Patch &patch, int x, int y, int count, float *out) const
{
    const Channel &channel = *patch.channel;
    const double down = ((y + .5) / m_height - patch.rect.y()) / patch.rect.height();
    // Written this way round, it also turns away a patch without height, where the division may
    // give no number.
    if (!(down >= 0 && down < 1))
        return;
    const float row = std::clamp(float(down * channel.height - .5), 0.f, float(channel.height - 1));
    // On the last row this steps back by one and share becomes 1, so below stays inside the
    // channel.
    const int top = std::min(int(row), channel.height - 2);
    const float *const above = channel.row(top);
    const float *const below = channel.row(top + 1);
    const float share = row - float(top);
    // Pixels whose middle lies in the patch: from 0.25 to 0.5 of 10 pixels these are 2, 3 and 4.
    // Patches side by side share no column.
    const int first = std::max(x, int(std::ceil(patch.rect.left() * m_width - .5)));
    const int end = std::min(x + count, int(std::ceil(patch.rect.right() * m_width - .5)));
    const double step = channel.width / (patch.rect.width() * m_width);
    for (int i = first; i < end; ++i) {
        const auto across = float((i + .5 - patch.rect.left() * m_width) * step - .5);
        const float column = std::clamp(across, 0.f, float(channel.width - 1));
        const int left = std::min(int(column), channel.width - 2);
        const float a = above[left] + (column - float(left)) * (above[left + 1] - above[left]);
        const float b = below[left] + (column - float(left)) * (below[left + 1] - below[left]);
        out[i - x] = std::max(out[i - x], a + share * (b - a));
    }
}

const float *Mask::row(int x, int y, int count, GuideSpace &space) const
{
    const float *values = space.values;
    if (m_whole) {
        values = m_guide.row(x, y, count, space);
    } else {
        std::fill_n(space.values, count, 0.f);
        for (const Patch &patch : m_patches)
            addRow(patch, x, y, count, space.values);
    }
    if (m_factor != 1 || m_offset != 0) {
        for (int i = 0; i < count; ++i)
            space.values[i] = m_offset + m_factor * values[i];
        return space.values;
    }
    return values;
}
} // namespace Drawing
