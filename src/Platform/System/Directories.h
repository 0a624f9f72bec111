#pragma once

#include <QString>

// Where the program keeps what isn't beside the photos, each with its own folder below the desktop's.
namespace Directories
{
QString data();
QString cache();
QString settingsFile();
} // namespace Directories
