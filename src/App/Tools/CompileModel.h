#pragma once

#include "App/Tools/Command.h"

// Tries whether this computer can run a network, and puts it in its place.
int compileModel(const Command &command);
