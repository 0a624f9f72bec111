#pragma once

#include "Catalog/Duplicates/DuplicateCache.h"
#include "Catalog/Duplicates/DuplicateInput.h"
#include "Catalog/Duplicates/FileSets.h"
#include "Catalog/Duplicates/VersionFinder.h"

#include <QCoreApplication>
#include <functional>
#include <stop_token>

// Searches the whole catalog for files that show the same photo: byte for byte, saved again, or retouched. A
// fingerprint finds candidates; whether they are copies, both files have to show.
class DuplicateFinder
{
    Q_DECLARE_TR_FUNCTIONS(DuplicateFinder)
public:
    using Progress = std::function<void(const QString &)>; // in words, on the caller's thread
    struct Place {
        QString directory; // of the catalog
        std::function<MountTable()> mounts;
    };

    // Takes seconds to minutes. Empty when it is stopped.
    static DuplicateReport find(const Place &place, const Progress &progress, std::stop_token stop = {});

private:
    DuplicateFinder(DuplicateInput input, DuplicateCache &cache, std::stop_token stop);

    void readPrints(const QString &directory, const Progress &progress);
    void printSome(const QList<int> &some, const QString &directory);
    QList<int> perhapsIdentical() const;
    void findIdentical();
    void findResized(const Progress &progress);
    QList<std::pair<int, int>> likePairs() const;
    // Those that can be looked at now; the others stay for later, or are settled.
    QList<DuplicateCache::Look> takeLooks(QList<std::pair<int, int>> &pairs, const QHash<int, int> &failures) const;
    void look(QList<DuplicateCache::Look> &looks, const QList<int> &which);
    SecondLook::Verdict look(int a, int b) const;
    bool isHere(int file) const;
    void findVersions(const Progress &progress);
    double likeness(const VersionFinder::Pair &pair) const;
    DuplicateGroup group(DuplicateGroup::Kind kind, const QList<int> &members) const;
    QList<DuplicateGroup> copies() const;
    QList<DuplicateGroup> versions() const;

    const DuplicateInput m_input;
    const QList<DuplicateFile> &m_files = m_input.files;
    DuplicateCache &m_cache;
    const std::stop_token m_stop;
    QList<std::optional<quint64>> m_prints;
    QList<QString> m_hashes;
    QList<bool> m_isAlias; // another way to a file that is here already
    FileSets m_copies;
    FileSets m_versions;
};
