/*
 * Runs one pass over people.db in a fixed order: take over faces and make their prints, give
 * persons to faces that have none, then straighten portraits and make previews. Later steps build
 * on what earlier ones stored. The stop token is handed down to the long steps, and a stop is no
 * failure: the pass returns success and leaves the rest for a later one. Grouping either starts
 * from scratch, when the database asks for it, or goes on from the persons there are.
 */
#include "PeoplePass.h"

#include "Catalog/People/FaceImport.h"
#include "Catalog/People/FacePreviews.h"
#include "Catalog/People/PeopleDatabase.h"
#include "Catalog/People/PersonGroups.h"
#include "Catalog/People/Portraits.h"

Result<void> PeoplePass::run(SQLiteDB &people) const
{
    const auto catalog = CatalogDatabase::open(m_services.directory);
    if (!catalog)
        return catalog.failure();
    AnalyzedPhotos photos(**catalog, m_services.mounts);
    const auto gathered = gather(people, photos);
    if (!gathered || m_services.stop.stop_requested())
        return gathered ? Result<void>() : gathered.failure();
    // An earlier pass that was stopped before sort() can leave prints without a person that
    // gather() no longer counts as new, so the query below asks for them too.
    bool isWaiting = *gathered || PeopleDatabase::needsGrouping(people);
    (void)people.query(QStringLiteral("SELECT 1 FROM faces WHERE person_id IS NULL AND embedding IS NOT NULL LIMIT 1"),
                       {}, [&](const SQLiteDB::Row &) { isWaiting = true; });
    if (isWaiting) {
        if (const auto sorted = sort(people); !sorted)
            return sorted;
        m_services.changed();
    }
    const auto portraits = Portraits(people, photos, m_services.vision).straighten(m_services.pause, m_services.stop);
    if (portraits.seen > 0)
        m_services.usedModels();
    if (portraits.turned > 0)
        m_services.changed();
    if (m_services.thumbs)
        FacePreviews(people, photos, *m_services.thumbs).make(m_services.pause, m_services.seen, m_services.stop);
    return {};
}

// Whether anything is new or gone.
Result<bool> PeoplePass::gather(SQLiteDB &people, AnalyzedPhotos &photos) const
{
    const auto changed = FaceImport(people, photos).run(m_services.progress, m_services.stop);
    if (!changed || m_services.stop.stop_requested())
        return changed;
    const int made = FacePrints(people, photos, m_services.vision)
                         .fingerprint(m_services.pause, m_services.progress, m_services.stop);
    if (made > 0)
        m_services.usedModels();
    return *changed || made > 0;
}

Result<void> PeoplePass::sort(SQLiteDB &people) const
{
    // The version is set in the same transaction as the new groups, so it can't be stored without
    // them.
    if (PeopleDatabase::needsGrouping(people)) {
        SQLiteDB::Transaction transaction(people);
        const bool isDone = PersonGroups::regroup(transaction, true, m_services.stop);
        PeopleDatabase::setVersion(transaction);
        // Stopped, it begins anew next time.
        return isDone || transaction.hasFailed() ? finish(transaction) : Result<void>();
    }
    SQLiteDB::Transaction returning(people);
    PersonGroups::takeBack(returning);
    if (const auto stored = returning.commit(); !stored)
        return stored;
    // Others can write while the faces are compared.
    const auto groups = PersonGroups::group(people, m_services.stop);
    // No value comes back for a stop as well as for a failed read; only the token tells them
    // apart.
    if (!groups)
        return m_services.stop.stop_requested() ? Result<void>() : Failure{people.lastError()};
    SQLiteDB::Transaction transaction(people);
    PersonGroups::assign(transaction, *groups);
    return finish(transaction);
}

Result<void> PeoplePass::finish(SQLiteDB::Transaction &transaction)
{
    PersonGroups::forgetTwins(transaction);
    PersonGroups::fillConfidence(transaction);
    PersonGroups::dropEmpty(transaction);
    return transaction.commit();
}
