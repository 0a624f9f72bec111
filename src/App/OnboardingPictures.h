#pragma once

#include "Platform/System/Result.h"

#include <QQmlEngine>

// Draws the pages of the first start into PNG files at twice their size, for checking texts and translations.
// Fails when a picture can't be written, and writes the others all the same.
Result<void> writeOnboardingPictures(QQmlEngine *engine, const QString &folder);
