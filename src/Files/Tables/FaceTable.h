#pragma once

#include "Files/Databases/Table.h"
#include "Photos/Face.h"

// The table `faces` of a folder's database: those that the analysis found, in photos by their rows.
namespace FaceTable
{
struct Row {
    qint64 id = 0;
    qint64 photoId = 0;
    std::optional<double> x, y, w, h; // shares of the photo's width and height, as it was turned when it was measured
    std::optional<double> detScore, area;
    std::optional<double> eyesOpen;
    std::optional<double> eyeOpening; // mends eyesOpen; photos that an older version measured have none
    std::optional<double> smile, sharpness, brightness;
    std::optional<QList<float>> embedding;
    std::optional<qint64> selectionPerson; // the burst person that scoring saw in it

    // Without the print, and judged by itself alone.
    Face face() const;
};
using Members = Table<Row>::Members;
const Table<Row> &table();
} // namespace FaceTable
