#pragma once

#include "Catalog/PeopleNeighbour.h"

#include <QStringList>

class PeopleCorrections;
class UndoHistory;

// The user says whose faces these are.
struct FaceChange {
    QList<PeopleNeighbour::Move> faces; // each with the person it belonged to until now
    QStringList photos;                 // of the open person, which leave them for someone else
    std::optional<qint64> person;       // whose they are, if that is somebody known
    QString name;                       // of that person or of a new one; empty for nobody worth knowing

    // One undo step. The photos are marked at once; the marks go again when the people index couldn't keep the change.
    void make(PeopleCorrections *people, PeopleNeighbour *index, UndoHistory *undoHistory) const;
};
