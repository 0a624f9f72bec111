#include "Files/Identity/RowNames.h"

#include "Files/Identity/GonePhotos.h"
#include "Files/Identity/PhotoRows.h"
#include "Files/Identity/SamePhoto.h"
#include "Files/Tables/PhotoTable.h"
#include "Files/Tables/StampNotes.h"
#include "Platform/Metadata/Imprint.h"

#include <cmath>

QString RowNames::claim(const SeenPhoto &photo)
{
    PhotoRows::takeOverSpelling(m_transaction, photo.path);
    const QString own = FileNames::nameOf(photo.path);
    const auto first = firstOf(own); // nearly always all that has to be asked, which counts for 50,000 photos at once
    if (first && first->isSame(photo.file))
        return first->isExactly(photo.file) ? own : exactNameOf(own, photo.file);
    const auto noted = first ? NotedFile::find(m_transaction.database(), own) : std::nullopt;
    const FileStamp there = SeenPhoto::now(photo.path).file;
    const FileStamp file = photo.file.size >= 0 ? photo.file : there;
    if (file.size < 0 || (noted && noted->isLike(file)) || (photo.isOld && !file.isSame(there)))
        return own;
    if (!file.isSame(there)) // it has left its name
        return nameOf(own, file);
    const auto imprint = noted ? Imprint::read(photo.path) : std::nullopt;
    if (imprint && imprint != noted->imprint) {
        if (const QString other = formerNameOf(photo, *imprint); !other.isEmpty())
            return other;
    }
    if (noted && SamePhoto::isAnother(*noted, photo.path, imprint)) {
        GonePhotos::setAside({own}, m_transaction);
    } else if (noted && noted->isMeasured) {
        ChangedFiles.note(m_transaction, own, file);
        return own;
    }
    PhotoTable::noteFile(m_transaction, own, file);
    return own;
}

// Of a photo that was renamed just now, while its rows still have the name. Else nothing.
QString RowNames::formerNameOf(const SeenPhoto &photo, qint64 imprint)
{
    const QString own = FileNames::nameOf(photo.path), folder = FileNames::folderOf(photo.path);
    for (const NotedFile &other :
         NotedFile::read(m_transaction.database(), PhotoTable::table().name(),
                         QStringLiteral("WHERE imprint = ? AND filename != ?"), {imprint, own})) {
        if (other.imprint == imprint && !other.isLike(SeenPhoto::now(FileNames::join(folder, other.name)).file))
            return other.name;
    }
    return {};
}

QString RowNames::nameOf(const QString &name, const FileStamp &file)
{
    SQLiteDB &db = m_transaction.database();
    const auto own = NotedFile::find(db, name);
    if (file.size < 0 || (own && (own->isLike(file) || own->first.size < 0))) // older versions noted no files
        return name;
    for (QList<NotedFile> like : {NotedFile::read(db, PhotoTable::table().name()), GonePhotos::read(db)}) {
        like.removeIf([&](const NotedFile &photo) { return !photo.isLike(file); });
        if (like.size() == 1)
            return like.first().name;
    }
    return name;
}

// Photos of a burst are equally large and written within a moment: the rows of this name may be a neighbour's already.
QString RowNames::exactNameOf(const QString &name, const FileStamp &file)
{
    if (std::abs(std::remainder(file.mtime, 0.01)) < 1e-6) // cut off on another drive
        return name;
    const QString areEqual = QStringLiteral("WHERE file_size = ? AND mtime BETWEEN ? AND ?");
    const auto exact = NotedFile::read(m_transaction.database(), PhotoTable::table().name(), areEqual,
                                       {file.size, file.mtime - 1e-5, file.mtime + 1e-5});
    return exact.size() == 1 ? exact.first().name : name;
}

bool RowNames::isAnothers(const QString &name, const FileStamp &file)
{
    const auto noted = NotedFile::find(m_transaction.database(), name);
    return noted && !noted->isLike(file);
}

std::optional<FileStamp> RowNames::firstOf(const QString &name)
{
    std::optional<FileStamp> first;
    m_transaction.query(QStringLiteral("SELECT file_size, mtime FROM photos WHERE filename = ?"), {name},
                        [&](const SQLiteDB::Row &row) {
                            first = {row.integer(0).value_or(-1), row.number(1).value_or(-1)};
                        });
    return first;
}
