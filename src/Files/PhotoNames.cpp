#include "Files/PhotoNames.h"

#include "Files/StampNotes.h"

#include <QSet>

namespace
{
constexpr std::array Work{"decisions", "edits"};

// The keys of the notes on a file in `meta`.
const QString AreNotes = QStringLiteral("key IN ('changed:' || ?, 'unreadable:' || ?, 'turning:' || ?)");

// Unless they belong to a file of their own: second rows would hide what these say.
void takeOverSpelling(SQLiteDB::Transaction &transaction, const QString &path)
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
} // namespace

SeenPhoto SeenPhoto::now(const QString &path)
{
    const auto file = Files::status(path);
    return {path, file ? FileStamp::of(*file) : FileStamp()};
}

QString PhotoNames::claim(const SeenPhoto &photo)
{
    takeOverSpelling(m_transaction, photo.path);
    const QString own = FileNames::nameOf(photo.path);
    if (photo.isOld && !isOf(own, photo.file) && !SeenPhoto::now(photo.path).file.isSame(photo.file))
        return own;
    const bool isSeen = photo.file.size >= 0;
    const auto row = find(own);
    if (row && (isSeen || row->analyzed == 1))
        return isSeen ? note(photo) : own;
    const FileStamp file = SeenPhoto::now(photo.path).file;
    if (isSeen && !photo.file.isSame(file))
        return note(photo); // it has left its name
    if (file.size >= 0)
        PhotoTable::noteFile(m_transaction, own, file);
    return own;
}

QString PhotoNames::note(const SeenPhoto &photo)
{
    const QString own = FileNames::nameOf(photo.path);
    if (isOf(own, photo.file))
        return own;
    const auto row = find(own);
    const auto isThere = [&](const QString &name) {
        return SeenPhoto::now(FileNames::join(FileNames::folderOf(photo.path), name)).file.isSame(photo.file);
    };
    // Another photo may be as large and from the same moment. Else the rows just don't have the new name yet.
    const QString other = nameOf(own, photo.file);
    if (other != own && !(isThere(own) && (!row || isThere(other))))
        return other;
    if (row && row->analyzed == 1)
        ChangedFiles.note(m_transaction, own, photo.file);
    else
        PhotoTable::noteFile(m_transaction, own, photo.file);
    return own;
}

QString PhotoNames::nameOf(const QString &name, const FileStamp &file)
{
    using Row = PhotoTable::Row;
    const auto own = find(name);
    if (file.size < 0 || isOf(name, file) || (own && own->stamp().size < 0)) // older versions noted no files
        return name;
    if (!m_files) {
        m_files.emplace();
        SQLiteDB &db = m_transaction.database();
        (void)PhotoTable::table().read(db, {&Row::filename, &Row::fileSize, &Row::mtime}, {}, {}, [&](const Row &row) {
            m_files->insert(row.stamp().size, {row.filename, row.stamp()});
        });
        const QHash<QString, FileStamp> changed = ChangedFiles.read(db);
        for (auto now = changed.cbegin(); now != changed.cend(); ++now)
            m_files->insert(now->size, {now.key(), *now});
    }
    QSet<QString> names;
    for (auto known = m_files->constFind(file.size); known != m_files->cend() && known.key() == file.size; ++known) {
        if (known->second.isSame(file))
            names.insert(known->first);
    }
    return names.size() == 1 ? *names.cbegin() : name;
}

bool PhotoNames::isOf(const QString &name, const FileStamp &file)
{
    const auto row = find(name);
    const auto changed = [&] {
        return m_all ? m_all->changed.value(name) : ChangedFiles.find(m_transaction.database(), name);
    };
    return row && (row->stamp().isSame(file) || changed().isSame(file));
}

void PhotoNames::readAll()
{
    using Row = PhotoTable::Row;
    SQLiteDB &db = m_transaction.database();
    m_all = All{.changed = ChangedFiles.read(db)};
    (void)PhotoTable::table().read(db, {&Row::filename, &Row::fileSize, &Row::mtime, &Row::analyzed}, {}, {},
                                   [&](const Row &row) { m_all->rows.insert(row.filename, row); });
}

std::optional<PhotoTable::Row> PhotoNames::find(const QString &name)
{
    using Row = PhotoTable::Row;
    if (m_all) {
        const auto row = m_all->rows.constFind(name);
        return row == m_all->rows.cend() ? std::nullopt : std::optional(*row);
    }
    std::optional<Row> row;
    (void)PhotoTable::table().read(m_transaction.database(), {&Row::fileSize, &Row::mtime, &Row::analyzed},
                                   QStringLiteral("WHERE filename = ?"), {name},
                                   [&](const Row &found) { row = found; });
    return row;
}

void PhotoNames::renameWork(SQLiteDB::Transaction &transaction, const QString &before, const QString &now)
{
    for (const char *table : Work)
        transaction.exec(QStringLiteral("UPDATE OR IGNORE %1 SET filename = ? WHERE filename = ?").arg(table),
                         {now, before});
    transaction.exec(QStringLiteral("UPDATE OR REPLACE meta SET key = substr(key, 1, instr(key, ':')) || ? WHERE ") +
                         AreNotes,
                     {now, before, before, before});
}

void PhotoNames::forgetWork(SQLiteDB::Transaction &transaction, const QString &name)
{
    for (const char *table : Work)
        transaction.exec(QStringLiteral("DELETE FROM %1 WHERE filename = ?").arg(table), {name});
    transaction.exec(QStringLiteral("DELETE FROM meta WHERE ") + AreNotes, {name, name, name});
}
