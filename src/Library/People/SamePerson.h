#pragma once

#include "Photos/BurstPeople.h"

class BurstMerges;
class FaceIdentities;
class PeopleCorrections;
class PeopleNeighbour;
class UndoHistory;

// The user says that two rows of a burst are one person. With the catalog's person of the kept row, the people index
// learns it too.
struct SamePerson {
    BurstPeople burst;
    int keep = 0; // rows
    int absorb = 0;
    std::optional<qint64> person;
    QString name; // of that person

    struct Parts {
        BurstMerges *merges;
        PeopleCorrections *people;
        PeopleNeighbour *index;
        FaceIdentities *identities;
        UndoHistory *undoHistory;
    };
    // One undo step.
    void make(const Parts &parts) const;
};
