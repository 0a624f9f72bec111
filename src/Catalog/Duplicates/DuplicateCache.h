#pragma once

#include "Catalog/Duplicates/DuplicateGroup.h"
#include "Catalog/Duplicates/SecondLook.h"
#include "Files/Databases/SQLiteDB.h"

// duplicates.db: what was once found out about the catalog's files, so that the next search reads none of them again.
// One thread at a time.
class DuplicateCache
{
public:
    struct Marks {
        std::optional<quint64> print;
        QString sha;
    };
    struct Look {
        int a = 0; // positions among the files
        int b = 0;
        SecondLook::Verdict verdict = SecondLook::Verdict::Different;
    };

    struct Shot {
        int a = 0;
        int b = 0;
        double likeness = 0; // as SameShot says it
    };

    // In the catalog's directory; made when it is missing. Where it can't be, nothing is kept for the next search.
    static Result<std::unique_ptr<DuplicateCache>> open(const QString &directory);

    // Of those files that are still what they were; a read error only means more work.
    QHash<qint64, Marks> marks(const QList<DuplicateFile> &files);
    void storePrints(const QList<DuplicateFile> &files, const QList<std::optional<quint64>> &prints,
                     const QList<int> &which);
    void storeHashes(const QList<DuplicateFile> &files, const QList<QString> &hashes, const QList<int> &which);
    // By the positions of the two files, the smaller one first.
    QHash<std::pair<int, int>, SecondLook::Verdict> looks(const QList<DuplicateFile> &files);
    void storeLooks(const QList<DuplicateFile> &files, const QList<Look> &looks);
    QHash<std::pair<int, int>, double> shots(const QList<DuplicateFile> &files);
    void storeShots(const QList<DuplicateFile> &files, const QList<Shot> &shots);

private:
    // What a table says of pairs of files.
    QHash<std::pair<int, int>, double> pairs(const QString &table, const QList<DuplicateFile> &files);
    void storePairs(const QString &table, const QList<DuplicateFile> &files, const QList<Shot> &pairs);

    explicit DuplicateCache(std::shared_ptr<SQLiteDB> db) : m_db(std::move(db)) {}

    const std::shared_ptr<SQLiteDB> m_db;
};
