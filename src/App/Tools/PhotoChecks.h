#pragma once

#include "App/Tools/Command.h"

// Single services of the program tried on given photos, a line for each. A photo that can't be read is named on
// standard error, and the next one follows.
namespace PhotoChecks
{
// Writes a pick, four stars and a quarter turn into each photo, for good, and reads them back.
int sidecars(const Command &command);
// Both write a picture of each photo, before and after, into the folder that comes first.
int looks(const Command &command);
int uprights(const Command &command);
// Times what Auto Edit does with a photo.
int autoEditTime(const Command &command);
} // namespace PhotoChecks
