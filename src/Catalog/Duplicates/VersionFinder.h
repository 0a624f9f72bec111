#pragma once

#include "Catalog/Duplicates/CopyRules.h"
#include "Catalog/Duplicates/DuplicateInput.h"
#include "Catalog/Duplicates/FileSets.h"

#include <stop_token>

// Finds retouched and cropped versions of a photo by what the analysis knows of it. The frames of a burst are as much
// alike, so a version goes to the frame that it is most like, and never to two.
class VersionFinder
{
public:
    // Copies and the versions that are known already; more of those are joined.
    VersionFinder(const DuplicateInput &input, const FileSets &copies, FileSets &versions);

    void find(const std::stop_token &stop);

private:
    struct Pair {
        float likeness = 0;
        int a = 0;
        int b = 0;
    };
    QList<Pair> pairs(const std::stop_token &stop) const;
    bool areApart(const QList<int> &some, const QList<int> &others) const;

    const DuplicateInput &m_input;
    const FileSets &m_copies;
    FileSets &m_versions;
    FileSets m_families; // of copies and versions together
    QHash<int, QList<int>> m_members;
    QList<CopyRules::Name> m_names;
};
