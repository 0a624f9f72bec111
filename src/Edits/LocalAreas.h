#pragma once

#include "Edits/Names.h"

#include <QList>
#include <QString>
#include <optional>

// What belongs to each area of a photo.
namespace LocalAreas
{
const QList<LocalArea> &all();
// "sky": in databases.
QString nameOf(LocalArea area);
// "Pickframe Sky": how its correction is called in photo files.
QString correctionName(LocalArea area);
// The sliders that it offers.
const QList<Adjustment> &adjustments(LocalArea area);

// In the language of the program.
QString titleOf(LocalArea area);
// How another photo program finds the same area.
QString noteOf(LocalArea area);
struct Ends {
    QString left;
    QString right;
};
// The words at the two ends of its automatic adjustment.
Ends intentsOf(LocalArea area);
} // namespace LocalAreas
