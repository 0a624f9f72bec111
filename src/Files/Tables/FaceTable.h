#pragma once

#include "Files/Databases/Table.h"
#include "Photos/Face.h"

// The table `faces` of a folder's database: those that the analysis found, each with the row of its photo.
namespace FaceTable
{
struct Row {
    qint64 id = 0;
    qint64 photoId = 0;
    std::optional<double> x, y, w, h; // shares of the photo's width and height, as it was turned when it was measured
    std::optional<double> detScore, area;
    std::optional<double> eyesOpen;
    std::optional<double> eyeOpening; // corrects eyesOpen, see Eyes; photos that an older version measured have none
    std::optional<double> smile, sharpness, brightness;
    std::optional<QList<float>> embedding;
    std::optional<qint64> selectionPerson; // of the people index, as scoring saw it

    // Without the embedding. The eyes are judged without comparing them with those in other photos.
    Face face() const;
};
using Members = Table<Row>::Members;
const Table<Row> &table();
} // namespace FaceTable
