#pragma once

#include <QList>
#include <QRectF>

// Finds the faces of a photo again after it was measured anew.
namespace FaceMatching
{
struct Face {
    QRectF rect;   // as a share of the picture, turned
    int turns = 0; // clockwise quarters, by which the picture was turned
    QList<float> print;
};
// For each new face the position of the old one that it is, or -1. No old one is given twice. In the same file, the
// place tells of faces whose prints can't: another network may have made them.
QList<int> match(const QList<Face> &old, const QList<Face> &now, bool isSameFile);
} // namespace FaceMatching
