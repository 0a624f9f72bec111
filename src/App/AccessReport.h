#pragma once

#include <QString>

class SettingsStore;

// One line for each folder of the Library: whether it was found, can be read, and lies where it lay before. For finding
// out why a folder doesn't open.
QString accessReport(const SettingsStore &settings);
