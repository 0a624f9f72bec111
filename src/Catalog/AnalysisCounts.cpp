#include "AnalysisCounts.h"

#include "Files/FolderDatabase.h"
#include "Files/UnreadablePhotos.h"
#include "Platform/System/FileNames.h"

namespace
{
// The analysis is done with them, and there is nothing to rate.
int unreadableIn(SQLiteDB &db, const QString &folder)
{
    int count = 0;
    const QHash<QString, FileStamp> photos = UnreadablePhotos::read(db);
    for (auto photo = photos.cbegin(); photo != photos.cend(); ++photo) {
        const auto file = Files::status(FileNames::join(folder, photo.key()));
        count += file && FileStamp::of(*file).isSame(*photo);
    }
    return count;
}
} // namespace

double AnalysisCounts::stampOf(const QString &folder)
{
    const QString database = FolderDatabase::path(folder);
    const auto modified = [](const QString &file) {
        const auto status = Files::status(file);
        return status && status->size > 0 ? status->modified : 0; // whoever reads makes an empty log and removes it
    };
    return std::max(modified(database), modified(database + QStringLiteral("-wal")));
}

std::optional<AnalysisCounts> AnalysisCounts::read(const QString &folder, double known)
{
    AnalysisCounts counts{.stamp = stampOf(folder)};
    if (counts.stamp == known)
        return {};
    const auto db = FolderDatabase::openExisting(folder);
    if (!db)
        return {};
    if (!*db || !(*db)->tableExists(QStringLiteral("photos")))
        return counts;
    const auto count = [&](const QString &sql) {
        std::optional<int> number;
        const bool isRead =
            (*db)->query(sql, {}, [&](const SQLiteDB::Row &row) { number = int(row.integer(0).value_or(0)); });
        return isRead ? number : std::nullopt;
    };
    const auto analyzed = count(QStringLiteral("SELECT COUNT(*) FROM photos WHERE analyzed = 1"));
    const auto rated = !analyzed || !(*db)->tableExists(QStringLiteral("decisions"))
                           ? std::optional(0)
                           : count(QStringLiteral("SELECT COUNT(*) FROM decisions d JOIN photos p "
                                                  "ON p.filename = d.filename WHERE p.analyzed = 1 AND "
                                                  "((d.rating > 0 AND COALESCE(d.rating_source, 'user') <> 'auto') OR "
                                                  "(d.flag = 'reject' AND COALESCE(d.source, 'user') = 'user'))"));
    if (!analyzed || !rated)
        return {};
    const int unreadable = unreadableIn(**db, folder);
    counts.analyzed = *analyzed + unreadable;
    counts.rated = *rated + unreadable;
    return counts;
}
