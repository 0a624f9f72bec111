#pragma once

#include "Catalog/CatalogThumbs.h"
#include "Catalog/People/FacePrints.h"

// Brings people.db up to date with the catalog: takes over new faces, lets go of those whose photos went, and gives
// each a person. Runs on the people index's own thread, or alone on the command line.
class PeoplePass
{
public:
    struct Services {
        QString directory; // of the catalog
        MountTable mounts;
        const Vision &vision;
        CatalogThumbs *thumbs = nullptr;       // for pictures of the faces
        std::function<void()> changed = [] {}; // somebody is new, or faces lie elsewhere
        std::function<void()> seen = [] {};    // faces that had no picture have one now
        FacePrints::Pause pause = [] {};
        FacePrints::Progress progress = [](int, int) {};
        std::function<void()> usedModels = [] {};
        std::stop_token stop = {};
    };

    explicit PeoplePass(const Services &services) : m_services(services) {}
    // What failed is done again the next time; nothing is half stored.
    Result<void> run(SQLiteDB &people) const;

private:
    Result<bool> gather(SQLiteDB &people, AnalyzedPhotos &photos) const;
    Result<void> sort(SQLiteDB &people) const;
    static Result<void> finish(SQLiteDB::Transaction &transaction);

    const Services m_services;
};
