#pragma once

#include "App/Tools/Command.h"

// Who the people index finds in the catalog, without a window.
namespace PeopleModes
{
// Looks through the analysed photos and counts the people with most faces. With PICKFRAME_PEOPLE_REGROUP=1 all faces
// are grouped anew, except those that the user has placed.
int find(const Command &command);
// Draws the people with most faces, a row for each, as a PNG file.
int drawSheet(const Command &command);
} // namespace PeopleModes
