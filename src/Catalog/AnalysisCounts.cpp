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
    // Photos that went away or were changed since don't count.
    const auto count = [&](const SQLiteDB::Row &row) {
        const auto file = Files::status(FileNames::join(folder, row.string(0).value_or(QString())));
        const FileStamp stamp{row.integer(1).value_or(-1), row.number(2).value_or(-1)};
        const bool isThere = file && (stamp.size < 0 || FileStamp::of(*file).isSame(stamp));
        counts.analyzed += isThere;
        counts.rated += isThere && row.integer(3) == 1;
    };
    const bool hasDecisions = (*db)->tableExists(QStringLiteral("decisions"));
    const QString isRated = QStringLiteral("(d.rating > 0 AND COALESCE(d.rating_source, 'user') <> 'auto') OR "
                                           "(d.flag = 'reject' AND COALESCE(d.source, 'user') = 'user')");
    const QString sql =
        QStringLiteral("SELECT p.filename, p.file_size, p.mtime, %1 FROM photos p %2 WHERE p.analyzed = 1")
            .arg(hasDecisions ? isRated : QStringLiteral("0"),
                 hasDecisions ? QStringLiteral("LEFT JOIN decisions d ON d.filename = p.filename") : QString());
    if (!(*db)->query(sql, {}, count))
        return {};
    const int unreadable = unreadableIn(**db, folder);
    counts.analyzed += unreadable;
    counts.rated += unreadable;
    return counts;
}
