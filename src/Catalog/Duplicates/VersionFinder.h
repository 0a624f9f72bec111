#pragma once

#include "Catalog/Duplicates/CopyRules.h"
#include "Catalog/Duplicates/DuplicateInput.h"
#include "Catalog/Duplicates/FileSets.h"

#include <functional>
#include <stop_token>

// Finds retouched and cropped versions of a photo: what the analysis knows of it names the likeliest, and the pictures
// decide. A version goes to the frame of a burst that it is most like, and never to two.
class VersionFinder
{
public:
    struct Pair {
        int a = 0; // the smaller position
        int b = 0;
        float likeness = 0; // of what they show

        bool operator==(const Pair &) const = default;
    };
    // How exactly each of these pairs shows one shot; 0 for others.
    using Look = std::function<QList<double>(const QList<Pair> &)>;

    // Copies and the versions that are known already; more of those are joined.
    VersionFinder(const DuplicateInput &input, const FileSets &copies, FileSets &versions);

    void find(const Look &look, const std::stop_token &stop);

private:
    QList<Pair> pairs(const std::stop_token &stop) const;
    // These fill in the candidates of each photo, the most alike first.
    void findInTime(const QList<int> &dated, std::vector<QList<Pair>> &best) const;
    void findAnywhere(const QList<int> &undated, const QList<int> &all, std::vector<QList<Pair>> &best,
                      const std::stop_token &stop) const;
    void consider(int a, int b, float least, QList<Pair> &known) const;
    bool areApart(const QList<int> &some, const QList<int> &others) const;

    const DuplicateInput &m_input;
    const FileSets &m_copies;
    FileSets &m_versions;
    FileSets m_families; // of copies and versions together
    QHash<int, QList<int>> m_members;
    QList<CopyRules::Name> m_names;
};
