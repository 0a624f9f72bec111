#pragma once

#include "Rendering/Masks/PhotoMasks.h"

#include <functional>

class Vision;

// Finds the areas of a photo: sky, vegetation, what stands out, people, and the parts of their faces. Blocks for up to
// a second; safe from every thread.
class MaskMaker
{
public:
    using Cancelled = std::function<bool()>;

    explicit MaskMaker(const Vision &vision) : m_vision(vision) {}

    // The photo as displayed, about 2048 pixels long. Incomplete when something failed or when it was cancelled.
    PhotoMasks compute(
        const QImage &photo, const Cancelled &cancelled = [] { return false; }) const;

private:
    const Vision &m_vision;
};
