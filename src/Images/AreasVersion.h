#pragma once

#include <QString>

namespace AreasVersion
{
// How areas are found in photos: the method, and the networks that are installed for it. Stored masks, and pictures
// drawn with them, are valid for one version. Safe from every thread.
const QString &current();
} // namespace AreasVersion
