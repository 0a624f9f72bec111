#pragma once

#include "Catalog/People/FacePrints.h"

// Brings people.db up to date with the catalog: takes over new faces, lets go of those whose photos went, and gives
// each a person. Runs on the people index's own thread, or alone on the command line.
class PeoplePass
{
public:
    struct Surroundings {
        QString directory; // of the catalog
        MountTable mounts;
        const Vision &vision;
        FacePrints::Pause pause = [] {};
        FacePrints::Progress progress = [](int, int) {};
        std::stop_token stop = {};
    };

    explicit PeoplePass(const Surroundings &surroundings) : m_around(surroundings) {}
    // Whether anything changed. What failed is done again the next time; nothing is half stored.
    Result<bool> run(SQLiteDB &people);

private:
    Result<bool> gather(SQLiteDB &people);
    Result<void> sort(SQLiteDB &people);

    const Surroundings m_around;
};
