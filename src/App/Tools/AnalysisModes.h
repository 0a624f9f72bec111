#pragma once

#include "App/Tools/Command.h"

// The analysis and what it learns, as JSON lines.
namespace AnalysisModes
{
// Analyses a folder and prints its events.
int analyze(const Command &command);
// Judges a folder anew from its stored measurements.
int rescore(const Command &command);
// Learns the user's taste from the folders and keeps it.
int trainTaste(const Command &command);
// Learns it in five ways without keeping it, to compare their reports.
int evaluateTaste(const Command &command);
} // namespace AnalysisModes
