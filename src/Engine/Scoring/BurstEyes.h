#pragma once

#include "Engine/Scoring/FolderMeasures.h"

// Compares eyes between photos that follow each other closely: the better eyes of a person should win.
namespace BurstEyes
{
// Lowers eyesOpen where the same person's eyes are clearly wider open in neighbours; elsewhere only plainly shut ones
// pass for closed. The rows stand in capture order; a gap of more seconds ends a series.
void compare(QList<FolderMeasures::Row> &rows, const PhotoVectors &vectors, double longestGap);
} // namespace BurstEyes
