#pragma once

#include "App/Tools/Command.h"

// What the program knows of the whole catalog, as lines of text.
namespace CatalogModes
{
int duplicates(const Command &command);
int findTopics(const Command &command);
// Of the photos that the command names, in the catalog or not.
int topicsOf(const Command &command);
} // namespace CatalogModes
