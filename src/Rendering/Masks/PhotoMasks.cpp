#include "PhotoMasks.h"

#include <algorithm>

const QImage &FaceRegionMasks::part(FacePart part) const
{
    switch (part) {
    case FacePart::Eyes:
        return eyes;
    case FacePart::Eyebrows:
        return eyebrows;
    case FacePart::Lips:
        return lips;
    case FacePart::Skin:
        break;
    }
    return skin;
}

bool FaceRegionMasks::operator==(const FaceRegionMasks &other) const
{
    const auto same = [](const QImage &a, const QImage &b) { return a.cacheKey() == b.cacheKey(); };
    return rect == other.rect && same(skin, other.skin) && same(eyes, other.eyes) && same(eyebrows, other.eyebrows) &&
           same(lips, other.lips);
}

std::optional<AreaMask> PhotoMasks::mask(LocalArea area) const
{
    switch (area) {
    case LocalArea::Subject:
        return subject;
    case LocalArea::Background:
        return subject ? std::optional(AreaMask{subject->image, 1 - subject->coverage, true}) : std::nullopt;
    case LocalArea::Sky:
        return sky ? std::optional(AreaMask{sky->image, sky->coverage, false}) : std::nullopt;
    case LocalArea::Vegetation:
        return vegetation;
    case LocalArea::People:
        return people;
    case LocalArea::Faces:
        return faces;
    }
    return {};
}

bool PhotoMasks::offers(LocalArea area) const
{
    return mask(area).has_value() && !(area == LocalArea::Subject && subjectIsPeople);
}

bool PhotoMasks::sameArea(const AreaMask &one, const AreaMask &other)
{
    if (one.image.isNull() || one.image.size() != other.image.size())
        return false;
    const QImage a = one.image.convertToFormat(QImage::Format_Grayscale8);
    const QImage b = other.image.convertToFormat(QImage::Format_Grayscale8);
    qint64 both = 0;
    qint64 either = 0;
    for (int y = 0; y < a.height(); ++y) {
        const uchar *const left = a.constScanLine(y);
        const uchar *const right = b.constScanLine(y);
        for (int x = 0; x < a.width(); ++x) {
            const int first = one.inverted ? 255 - left[x] : left[x];
            const int second = other.inverted ? 255 - right[x] : right[x];
            both += std::min(first, second);
            either += std::max(first, second);
        }
    }
    return either > 0 && double(both) >= 0.9 * double(either);
}
