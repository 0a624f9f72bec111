#pragma once

#include "Edits/PhotoEdit.h"
#include "Edits/StoredPicture.h"

#include <functional>

// The develop settings that photo programs keep in a photo's XMP: light, colour, frame and looks of the whole photo.
namespace DevelopSettings
{
using Value = std::pair<QByteArray, QString>;

// What is written for an edit into a file that stores its picture like that.
QList<Value> xmpValues(const PhotoEdit &edit, const StoredPicture &picture);

// What a file says. Nothing when it has no such settings, or when its pixels already contain them. Looks aren't read.
using Lookup = std::function<std::optional<QString>(const QByteArray &name)>;
std::optional<PhotoEdit> fromXMP(const StoredPicture &picture, const Lookup &lookup);
// Whether the pixels already contain the settings.
bool isApplied(const Lookup &lookup);

// A finite number as programs write it, whatever the locale.
std::optional<double> number(const std::optional<QString> &text);
// The hue that other programs show for one of OKLab.
double lightroomHue(double hue);
} // namespace DevelopSettings
