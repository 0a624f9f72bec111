#pragma once

#include <QObject>

// What edits are made of, by name. In QML these are `Edits.Exposure`, `Edits.Sky` and so on.
// The stored name of a face's part or of a filter is its name here, beginning with a small letter: never rename one.
namespace Edits
{
Q_NAMESPACE

// The sliders of a tone, in the order in which people meet them; those that join later stand at the end.
enum class Adjustment {
    Exposure,
    Contrast,
    Highlights,
    Shadows,
    Whites,
    Blacks,
    Temperature,
    Tint,
    Vibrance,
    Saturation,
    Texture,
    Clarity,
    Dehaze
};
Q_ENUM_NS(Adjustment)

// The areas that the program finds in a photo, in the order in which their edits are applied.
enum class LocalArea { Subject, Background, Sky, Vegetation, People, Faces };
Q_ENUM_NS(LocalArea)

enum class FacePart { Skin, Eyes, Eyebrows, Lips };
Q_ENUM_NS(FacePart)

// What black and white starts from: this photo's own mix, or a glass filter before the lens.
enum class MonochromeFilter { Auto, Neutral, Red, Orange, Yellow, Green, Blue };
Q_ENUM_NS(MonochromeFilter)
} // namespace Edits

using Edits::Adjustment;
using Edits::FacePart;
using Edits::LocalArea;
using Edits::MonochromeFilter;
