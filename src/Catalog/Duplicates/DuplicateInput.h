#pragma once

#include "Catalog/Database/CatalogDatabase.h"
#include "Catalog/Duplicates/DuplicateGroup.h"
#include "Platform/System/MountTable.h"

// What a search for duplicates starts from: every catalogued photo, and what the analysis knows of those whose folders
// can be reached.
struct DuplicateInput {
    QList<DuplicateFile> files;
    QList<QList<float>> embeddings; // of unit length, by the files' positions; empty where there is none
    int analyzed = 0;               // photos with one

    // Nothing when the catalog can't be read.
    static std::optional<DuplicateInput> read(CatalogDatabase &db, const MountTable &mounts);

private:
    void readAnalysis(const QString &folder, const QHash<QString, int> &photos);
};
