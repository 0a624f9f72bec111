#pragma once

#include "App/Tools/Command.h"

// Opens years, months or days of the catalog by their ids, and prints what they hold and how long it took until the
// photos were there. Without any, the years alone.
int openDate(const Command &command);
