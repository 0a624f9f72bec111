#pragma once

#include <QString>

// How areas are found in photos. Raised when that changes: the stored masks are then found again, and so are the
// pictures drawn with them.
inline const QString AreasVersion = QStringLiteral("v5");
