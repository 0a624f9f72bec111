#pragma once

// A folder of photos with its databases, watchers and caches needs more open files than many systems allow at first.
// Raises the limit as far as the system lets us, and never lowers it.
void raiseOpenFileLimit();
