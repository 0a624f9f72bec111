#include "Files/PhotoNames.h"

#include "Files/GonePhotos.h"
#include "Files/StampNotes.h"

#include <QSet>

namespace
{
// The keys of the notes on a file in `meta`.
const QString AreNotes = QStringLiteral("key IN ('changed:' || ?, 'unreadable:' || ?, 'turning:' || ?)");

} // namespace

SeenPhoto SeenPhoto::now(const QString &path)
{
    const auto file = Files::status(path);
    return {path, file ? FileStamp::of(*file) : FileStamp()};
}

QList<NotedFile> NotedFile::read(SQLiteDB &db, const QString &table, const QString &condition,
                                 const SQLiteDB::Values &values)
{
    QList<NotedFile> files;
    const auto add = [&](const SQLiteDB::Row &row) {
        const FileStamp first{row.integer(1).value_or(-1), row.number(2).value_or(-1)};
        const auto changed = row.string(4);
        files.append({row.string(0).value_or(QString()), first, changed ? StampNotes::stampFrom(*changed) : first,
                      row.integer(3) == 1, row.number(5),
                      QSize(int(row.integer(6).value_or(0)), int(row.integer(7).value_or(0)))});
    };
    (void)db.query(QStringLiteral("SELECT filename, file_size, mtime, analyzed, "
                                  "(SELECT value FROM meta WHERE key = 'changed:' || filename), "
                                  "captured_at, width, height FROM %1 %2")
                       .arg(table, condition),
                   values, add);
    return files;
}

bool FormerNames::isGone(const QString &name)
{
    if (Files::isGone(FileNames::join(m_folder, name)))
        return true;
    if (!m_names) {
        m_names.emplace();
        const auto names = Files::regularNames(m_folder);
        for (const QString &now : names ? *names : QStringList())
            m_names->insert(now.toLower(), now);
    }
    return m_names->contains(name.toLower()) && !m_names->contains(name.toLower(), name);
}

QString PhotoNames::claim(const SeenPhoto &photo)
{
    takeOverSpelling(m_transaction, photo.path);
    const QString own = FileNames::nameOf(photo.path);
    const auto first = firstOf(own); // nearly always all that has to be asked, which counts for 50,000 photos at once
    if (first && first->isSame(photo.file))
        return own;
    const auto noted = first ? find(own) : std::nullopt;
    if (noted && noted->isLike(photo.file))
        return own;
    const FileStamp now = SeenPhoto::now(photo.path).file;
    const FileStamp file = photo.file.size >= 0 ? photo.file : now;
    if (file.size < 0 || (photo.isOld && !file.isSame(now)))
        return own;
    return note({photo.path, file}, noted, now);
}

QString PhotoNames::note(const SeenPhoto &photo)
{
    const QString own = FileNames::nameOf(photo.path);
    const auto noted = find(own);
    return noted && noted->isLike(photo.file) ? own : note(photo, noted, SeenPhoto::now(photo.path).file);
}

QString PhotoNames::note(const SeenPhoto &photo, const std::optional<NotedFile> &noted, const FileStamp &there)
{
    const QString own = FileNames::nameOf(photo.path);
    if (noted && noted->isLike(photo.file))
        return own;
    const auto isThere = [&](const QString &name) {
        return SeenPhoto::now(FileNames::join(FileNames::folderOf(photo.path), name)).file.isSame(photo.file);
    };
    // Another photo may be as large and from the same moment. Else the rows just don't have the new name yet.
    const QString other = !noted && there.isSame(photo.file) ? own : nameOf(own, photo.file);
    if (other != own && !(there.isSame(photo.file) && isThere(other)))
        return other;
    if (noted && noted->isLike(there)) // the next photo has its name, and its rows may have been put away for that
        return GonePhotos::nameOf(photo.file, m_transaction.database()).value_or(own);
    if (noted && noted->isMeasured)
        ChangedFiles.note(m_transaction, own, photo.file);
    else
        PhotoTable::noteFile(m_transaction, own, photo.file);
    return own;
}

QString PhotoNames::nameOf(const QString &name, const FileStamp &file)
{
    const auto own = find(name);
    if (file.size < 0 || (own && (own->isLike(file) || own->first.size < 0))) // older versions noted no files
        return name;
    readAll();
    QSet<QString> names;
    for (auto known = m_all->names.constFind(file.size); known != m_all->names.cend() && known.key() == file.size;
         ++known) {
        if (m_all->files[*known].isLike(file))
            names.insert(*known);
    }
    return names.size() == 1 ? *names.cbegin() : name;
}

bool PhotoNames::isOf(const QString &name, const FileStamp &file)
{
    const auto noted = find(name);
    return noted && noted->isLike(file);
}

void PhotoNames::readAll()
{
    if (m_all)
        return;
    m_all.emplace();
    for (const NotedFile &file : NotedFile::read(m_transaction.database(), PhotoTable::table().name())) {
        m_all->files.insert(file.name, file);
        for (const qint64 size : QSet{file.first.size, file.last.size})
            m_all->names.insert(size, file.name);
    }
}

std::optional<NotedFile> PhotoNames::find(const QString &name)
{
    if (m_all) {
        const auto known = m_all->files.constFind(name);
        return known == m_all->files.cend() ? std::nullopt : std::optional(*known);
    }
    const auto known = NotedFile::read(m_transaction.database(), PhotoTable::table().name(),
                                       QStringLiteral("WHERE filename = ?"), {name});
    return known.isEmpty() ? std::nullopt : std::optional(known.first());
}

std::optional<FileStamp> PhotoNames::firstOf(const QString &name)
{
    std::optional<FileStamp> first;
    m_transaction.query(QStringLiteral("SELECT file_size, mtime FROM photos WHERE filename = ?"), {name},
                        [&](const SQLiteDB::Row &row) {
                            first = {row.integer(0).value_or(-1), row.number(1).value_or(-1)};
                        });
    return first;
}

// Unless they belong to a file of their own: second rows would hide what these say.
void PhotoNames::takeOverSpelling(SQLiteDB::Transaction &transaction, const QString &path)
{
    const QString filename = FileNames::nameOf(path);
    for (const auto form : {QString::NormalizationForm_C, QString::NormalizationForm_D}) {
        const QString other = filename.normalized(form);
        if (other == filename)
            continue;
        const auto file = Files::status(FileNames::join(FileNames::folderOf(path), other));
        const auto own = file ? Files::status(path) : std::nullopt;
        if (file && !(own && own->inode == file->inode))
            continue;
        for (const char *table : {"photos", "decisions", "edits"})
            transaction.exec(
                QStringLiteral("UPDATE OR IGNORE %1 SET filename = ? WHERE filename = ?").arg(QLatin1String(table)),
                {filename, other});
    }
}

void PhotoNames::rename(SQLiteDB::Transaction &transaction, const QString &before, const QString &now)
{
    PhotoTable::rename(transaction, before, now);
    renameWork(transaction, before, now);
}

void PhotoNames::renameWork(SQLiteDB::Transaction &transaction, const QString &before, const QString &now)
{
    for (const QString &table : WorkTables)
        transaction.exec(QStringLiteral("UPDATE OR IGNORE %1 SET filename = ? WHERE filename = ?").arg(table),
                         {now, before});
    transaction.exec(QStringLiteral("UPDATE OR REPLACE meta SET key = substr(key, 1, instr(key, ':')) || ? WHERE ") +
                         AreNotes,
                     {now, before, before, before});
}

void PhotoNames::forgetWork(SQLiteDB::Transaction &transaction, const QString &name)
{
    for (const QString &table : WorkTables)
        transaction.exec(QStringLiteral("DELETE FROM %1 WHERE filename = ?").arg(table), {name});
    transaction.exec(QStringLiteral("DELETE FROM meta WHERE ") + AreNotes, {name, name, name});
}
