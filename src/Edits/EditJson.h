#pragma once

#include "Edits/PhotoEdit.h"

// The text in which databases, caches and photo files keep an edit. The same edit always gives the same text.
namespace EditJson
{
// Nothing when a number isn't finite.
std::optional<QString> json(const PhotoEdit &edit);
// Nothing for a text that is no edit. Face parts of a later version are left out; a frame beyond the photo is cut.
std::optional<PhotoEdit> read(const QString &text);

QString json(const QList<FaceAdjustment> &adjustments);
std::optional<QList<FaceAdjustment>> readFaces(const QString &text);
} // namespace EditJson
