#pragma once

#include "Photos/BurstPeople.h"

class Library;

// The user says that two rows of a burst are one person. With the catalog's person of the kept row, the people index
// learns it too. One undo step.
void samePerson(Library *library, const BurstPeople &burst, int keep, int absorb, std::optional<qint64> person,
                const QString &name);
