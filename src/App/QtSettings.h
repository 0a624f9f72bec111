#pragma once

// What Qt reads from the environment while the program starts. Whatever the user has set there stays.
namespace QtSettings
{
void choose();
// Once the window is there: programs that are started from here have settings of their own.
void forget();
} // namespace QtSettings
