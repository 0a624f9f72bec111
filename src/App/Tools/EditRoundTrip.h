#pragma once

#include "Edits/PhotoEdit.h"

// For the check of edits: writes one into a copy of the photo in this folder, reads it back and says what came of it.
// The program's status.
int editRoundTrip(const QString &photo, const QString &folder, PhotoEdit edit);
