#pragma once

#include "Catalog/Database/CatalogDatabase.h"
#include "Catalog/Topics/TopicRules.h"

#include <QSet>

// A topic with the number of connected photos that have it.
struct CatalogTopic {
    QString id;
    int count = 0;

    bool operator==(const CatalogTopic &) const = default;
};

// topics.db: what was found in each photo of the catalog. One thread at a time.
class TopicDatabase
{
public:
    // Raised when photos have to be looked at anew.
    static constexpr int Version = 2;
    struct Stamp {
        qint64 size = -1;
        double mtime = -1;

        bool operator==(const Stamp &) const = default;
    };
    struct Tagged {
        qint64 photo = 0;
        Stamp stamp;
        QList<FoundTopic> topics;
    };

    // In the catalog's directory; made when it is missing.
    static Result<std::unique_ptr<TopicDatabase>> open(const QString &directory);

    // What the catalog and this database don't share. Nothing when one of them can't be read to its end.
    struct Difference {
        QList<CatalogDatabase::PhotoRow> unseen; // nobody has looked at them as they are now, the latest first
        QSet<qint64> before;                     // of those, the ones that the version before this has looked at
        QList<qint64> gone;
    };
    static std::optional<Difference> compare(CatalogDatabase &catalog, const QString &directory);
    Result<void> store(const QList<Tagged> &photos);
    // What the version before this found in them still holds.
    Result<void> confirm(const QList<qint64> &photos);
    Result<void> remove(const QList<qint64> &photos);

    // The topics of photos on these volumes, the most frequent first; rarer ones than `least` are left out. Nothing
    // when they can't be read.
    static std::optional<QList<CatalogTopic>> list(CatalogDatabase &catalog, const QString &directory,
                                                   const QList<qint64> &volumes, int least);

private:
    explicit TopicDatabase(std::shared_ptr<SQLiteDB> db) : m_db(std::move(db)) {}

    const std::shared_ptr<SQLiteDB> m_db;
};
