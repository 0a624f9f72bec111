#include "CataloguedPersons.h"

#include "Catalog/Database/AnalyzedPhotos.h"
#include "Catalog/People/PeopleDatabase.h"

BurstPersonEvidence cataloguedPersons(const QString &directory, const std::function<MountTable()> &mounts)
{
    return BurstPersonEvidence(PeopleDatabase::path(directory), [directory, mounts](const QString &folder) {
        QHash<QString, BurstPersonEvidence::CatalogFile> files;
        const auto catalog = CatalogDatabase::open(directory);
        if (!catalog)
            return files;
        const auto found = AnalyzedPhotos(**catalog, mounts()).files(folder);
        for (auto file = found.cbegin(); file != found.cend(); ++file)
            files[file.key()] = {file->id, file->stamp.size, file->stamp.mtime};
        return files;
    });
}
