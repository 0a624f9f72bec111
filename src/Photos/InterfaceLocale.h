#pragma once

#include <QLocale>

// Formats the dates and numbers that users read: in the language of the program's texts, with the habits of the
// user's region.
QLocale interfaceLocale();
