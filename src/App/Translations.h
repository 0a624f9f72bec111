#pragma once

#include <QObject>
#include <QString>

// Speaks the user's language from the first text on. English has a file too: the one that tells one photo from many.
void installTranslations(const QString &language, QObject *owner);
