#pragma once

#include "Rendering/Drawing/Guide.h"

#include <QImage>
#include <QRectF>

namespace Drawing
{
// A mask at its own size and at halves of it, for pictures smaller than the mask.
class MaskLevels
{
public:
    explicit MaskLevels(Channel channel);
    // From a grey picture, a little softened. Masks that were used lately are kept.
    static std::shared_ptr<const MaskLevels> of(const QImage &image);

    const std::shared_ptr<const Channel> &forWidth(double width) const;

private:
    std::vector<std::shared_ptr<const Channel>> m_levels;
};

// Where a change applies, and how much of it: 0 to 1 for every pixel of a picture of any size. Without anything in it,
// it is everywhere.
class Mask
{
public:
    Mask() = default;
    explicit Mask(std::shared_ptr<const MaskLevels> whole, bool inverted = false);

    // A mask that lies over a part of the photo (in shares of it); the strongest counts where several do.
    void addPatch(const QRectF &rect, std::shared_ptr<const MaskLevels> levels);
    // Afterwards 1 - share * mask: all but a part of what was masked.
    Mask sparing(double share) const;

    bool isEverywhere() const { return !m_whole && m_patches.empty(); }
    // Call before row(), once for each size of picture.
    void fit(int width, int height);
    const float *row(int x, int y, int count, GuideSpace &space) const;

private:
    struct Patch {
        QRectF rect;
        std::shared_ptr<const MaskLevels> levels;
        std::shared_ptr<const Channel> channel;
    };
    void addRow(const Patch &patch, int x, int y, int count, float *out) const;

    std::shared_ptr<const MaskLevels> m_whole;
    Guide m_guide;
    std::vector<Patch> m_patches;
    float m_factor = 1;
    float m_offset = 0;
    int m_width = 0;
    int m_height = 0;
};
} // namespace Drawing
