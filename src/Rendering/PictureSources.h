#pragma once

#include "Platform/Image/MemoryCache.h"
#include "Rendering/Drawing/Development.h"

// Photos made ready for drawing: in the pixels that the filters work on, smaller where that is enough, with the small
// copies that the filters measure. What was used lately is kept. Safe from every thread.
class PictureSources
{
public:
    struct Source {
        QImage image;
        std::shared_ptr<const Drawing::SmallCopies> copies; // may be missing
    };

    // At most `maxPixels` long; 0: as it is.
    Source source(const QImage &photo, int maxPixels);
    // The same, smaller by a factor.
    Source scaled(const QImage &photo, const Source &source, double factor);

    // The same, with small copies that are measured in less time.
    Source roughly(const QImage &photo, const Source &source);

    // For one picture that won't be drawn again: nothing is kept, and no small copies are made yet.
    static Source once(QImage photo);

private:
    MemoryCache<QImage> m_images{120'000'000};
    MemoryCache<QImage> m_scaled{40'000'000};
    MemoryCache<std::shared_ptr<const Drawing::SmallCopies>> m_copies{70'000'000};
};
