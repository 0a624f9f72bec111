#include "AnalysisCounts.h"

#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/StampNotes.h"
#include "Platform/System/FileNames.h"

double AnalysisCounts::stampOf(const QString &folder)
{
    const QString database = FolderDatabase::path(folder);
    const auto modified = [](const QString &file) {
        const auto status = Files::status(file);
        return status && status->size > 0 ? status->modified : 0; // whoever reads makes an empty log and removes it
    };
    return std::max(modified(database), modified(database + QStringLiteral("-wal")));
}

std::optional<AnalysisCounts> AnalysisCounts::read(const QString &folder, const Stamps &files,
                                                   const std::function<void()> &alive)
{
    AnalysisCounts counts{.stamp = stampOf(folder)};
    const auto db = FolderDatabase::openExisting(folder);
    if (!db)
        return {};
    if (!*db || !(*db)->tableExists(QStringLiteral("photos")))
        return counts;
    const auto isStill = [&](const QString &name, const FileStamp &then) {
        if (files.value(name).isSame(then))
            return true;
        const auto file = Files::status(FileNames::join(folder, name));
        alive();
        return file && (then.size < 0 || FileStamp::of(*file).isSame(then));
    };
    const QHash<QString, FileStamp> changed = ChangedFiles.read(**db);
    // Photos that went away or were changed since don't count.
    const auto count = [&](const SQLiteDB::Row &row) {
        const QString name = row.string(0).value_or(QString());
        const FileStamp then{row.integer(1).value_or(-1), row.number(2).value_or(-1)};
        const bool isThere = isStill(name, then), isCounted = isThere && row.integer(4) == 1;
        counts.analyzed += isCounted;
        counts.rated += isCounted && row.integer(3) == 1;
        counts.isUnsettled |= !isThere && files.contains(name) && !files[name].isSame(changed.value(name));
    };
    const bool hasDecisions = (*db)->tableExists(QStringLiteral("decisions"));
    const QString isRated = QStringLiteral("(d.rating > 0 AND COALESCE(d.rating_source, 'user') <> 'auto') OR "
                                           "(d.flag = 'reject' AND COALESCE(d.source, 'user') = 'user')");
    const QString sql =
        QStringLiteral("SELECT p.filename, p.file_size, p.mtime, %1, p.analyzed FROM photos p %2")
            .arg(hasDecisions ? isRated : QStringLiteral("0"),
                 hasDecisions ? QStringLiteral("LEFT JOIN decisions d ON d.filename = p.filename") : QString());
    if (!(*db)->query(sql, {}, count))
        return {};
    // The analysis is done with those that can't be read, and there is nothing to rate.
    const QHash<QString, FileStamp> photos = UnreadablePhotos.read(**db);
    for (auto photo = photos.cbegin(); photo != photos.cend(); ++photo) {
        const bool isThere = photo->size >= 0 && isStill(photo.key(), *photo);
        counts.analyzed += isThere;
        counts.rated += isThere;
    }
    return counts;
}
