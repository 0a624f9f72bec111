#include "CatalogChanges.h"

#include <QDateTime>

namespace
{
constexpr qsizetype RowsAtOnce = 64;

double now()
{
    return double(QDateTime::currentMSecsSinceEpoch()) / 1000;
}
} // namespace

Result<void> CatalogChanges::commit()
{
    if (m_lastID) {
        m_transaction.exec(QStringLiteral("DELETE FROM last_id"));
        m_transaction.exec(QStringLiteral("INSERT INTO last_id (id) VALUES (?)"), {*m_lastID});
    }
    return m_transaction.commit();
}

qint64 CatalogChanges::noteVolume(const Volume &volume)
{
    qint64 id = 0;
    m_transaction.exec(QStringLiteral("INSERT INTO volumes (key, name, mount_path) VALUES (?, ?, ?) ON CONFLICT(key) "
                                      "DO UPDATE SET name = excluded.name, mount_path = excluded.mount_path"),
                       {volume.key, volume.name, volume.mount});
    m_transaction.query(QStringLiteral("SELECT id FROM volumes WHERE key = ?"), {volume.key},
                        [&](const SQLiteDB::Row &row) { id = row.integer(0).value_or(0); });
    return id;
}

void CatalogChanges::addRoot(qint64 volume, const QString &path, bool recursive)
{
    m_transaction.exec(QStringLiteral("INSERT OR IGNORE INTO roots (volume_id, rel_path, added_at, recursive) "
                                      "VALUES (?, ?, ?, ?)"),
                       {volume, path, now(), int(recursive)});
}

void CatalogChanges::removeRoot(qint64 root)
{
    m_transaction.exec(QStringLiteral("DELETE FROM roots WHERE id = ?"), {root});
}

void CatalogChanges::exclude(qint64 volume, const QString &path)
{
    m_transaction.exec(QStringLiteral("INSERT OR IGNORE INTO excluded (volume_id, rel_path) VALUES (?, ?)"),
                       {volume, path});
}

void CatalogChanges::include(qint64 volume, const QString &path)
{
    m_transaction.exec(QStringLiteral("DELETE FROM excluded WHERE volume_id = ? AND rel_path = ?"), {volume, path});
}

qint64 CatalogChanges::addFolder(qint64 volume, std::optional<qint64> parent, const QString &path, const QString &name)
{
    qint64 id = 0;
    m_transaction.exec(QStringLiteral("INSERT INTO folders (volume_id, parent_id, rel_path, name) VALUES (?, ?, ?, ?) "
                                      "ON CONFLICT(volume_id, rel_path) DO UPDATE SET parent_id = excluded.parent_id"),
                       {volume, parent, path, name});
    m_transaction.query(QStringLiteral("SELECT id FROM folders WHERE volume_id = ? AND rel_path = ?"), {volume, path},
                        [&](const SQLiteDB::Row &row) { id = row.integer(0).value_or(0); });
    return id;
}

void CatalogChanges::moveFolder(qint64 folder, qint64 volume, std::optional<qint64> parent, const QString &path,
                                const QString &name)
{
    m_transaction.exec(
        QStringLiteral("UPDATE folders SET volume_id = ?, parent_id = ?, rel_path = ?, name = ? WHERE id = ?"),
        {volume, parent, path, name, folder});
}

void CatalogChanges::setParent(qint64 folder, std::optional<qint64> parent)
{
    m_transaction.exec(QStringLiteral("UPDATE folders SET parent_id = ? WHERE id = ?"), {parent, folder});
}

void CatalogChanges::removeFolders(const QList<qint64> &folders)
{
    for (const qint64 folder : folders) {
        m_transaction.exec(
            QStringLiteral("INSERT OR REPLACE INTO departed (id, name, size, mtime, inode, imprint, gone_at) "
                           "SELECT id, name, size, mtime, inode, imprint, ? FROM files WHERE folder_id = ?"),
            {now(), folder});
        m_transaction.exec(QStringLiteral("DELETE FROM files WHERE folder_id = ?"), {folder});
        m_transaction.exec(QStringLiteral("DELETE FROM folders WHERE id = ?"), {folder});
    }
}

void CatalogChanges::removeEmptyFolders()
{
    do {
        m_transaction.exec(QStringLiteral("DELETE FROM folders WHERE parent_id IS NOT NULL AND photo_count = 0 AND "
                                          "id NOT IN (SELECT parent_id FROM folders WHERE parent_id IS NOT NULL)"));
    } while (!m_transaction.hasFailed() && m_db.connection().changes() > 0);
}

void CatalogChanges::countPhotos(const QList<qint64> &folders)
{
    for (const qint64 folder : folders)
        m_transaction.exec(QStringLiteral("UPDATE folders SET photo_count = (SELECT COUNT(*) FROM files "
                                          "WHERE files.folder_id = folders.id), analysis_stamp = NULL WHERE id = ?"),
                           {folder});
}

void CatalogChanges::setAnalysis(qint64 folder, int analyzed, int rated, double stamp)
{
    m_transaction.exec(
        QStringLiteral("UPDATE folders SET analyzed_count = ?, rated_count = ?, analysis_stamp = ? WHERE id = ?"),
        {analyzed, rated, stamp, folder});
}

qint64 CatalogChanges::nextID()
{
    if (!m_lastID) {
        m_lastID = 0;
        m_transaction.query(
            QStringLiteral("SELECT MAX(id) FROM last_id UNION ALL SELECT MAX(id) FROM files "
                           "UNION ALL SELECT MAX(id) FROM departed"),
            {}, [&](const SQLiteDB::Row &row) { m_lastID = std::max(*m_lastID, row.integer(0).value_or(0)); });
    }
    return ++*m_lastID;
}

std::optional<qint64> CatalogChanges::returning(const File &file)
{
    if (!m_hasDeparted) {
        m_hasDeparted = false;
        m_transaction.query(QStringLiteral("SELECT 1 FROM departed LIMIT 1"), {},
                            [&](const SQLiteDB::Row &) { m_hasDeparted = true; });
    }
    std::optional<qint64> id;
    if (!*m_hasDeparted)
        return id;
    // A number alone may be that of a neighbour in a burst, given to a new file. Those who have known a photo that
    // comes back under another name find it by its picture.
    m_transaction.query(
        QStringLiteral(
            "SELECT id FROM departed WHERE size = ? AND mtime = ? AND "
            "((inode = ? AND imprint IS NULL) OR name = ?) ORDER BY 2 * (name = ?) + (inode = ?) DESC, id LIMIT 1"),
        {file.size, file.mtime, file.inode, file.name, file.name, file.inode},
        [&](const SQLiteDB::Row &row) { id = row.integer(0); });
    if (id)
        m_transaction.exec(QStringLiteral("DELETE FROM departed WHERE id = ?"), {*id});
    return id;
}

void CatalogChanges::add(const QList<File> &files)
{
    for (qsizetype first = 0; first < files.size(); first += RowsAtOnce)
        insert({files.constData() + first, size_t(std::min(RowsAtOnce, files.size() - first))});
}

// Many rows in one statement: each costs more than what it stores.
void CatalogChanges::insert(std::span<const File> files)
{
    static const QString row = QStringLiteral("(?,?,?,?,?,?)");
    static const QString start = QStringLiteral("INSERT OR IGNORE INTO files (id, folder_id, name, size, mtime, inode) "
                                                "VALUES ");
    static const QString full = start + QStringList(RowsAtOnce, row).join(u',');
    SQLiteDB::Values values;
    values.reserve(qsizetype(files.size()) * 6);
    for (const File &file : files) {
        const std::optional<qint64> known = returning(file);
        values << (known ? *known : nextID()) << file.folder << file.name << file.size << file.mtime << file.inode;
    }
    const bool isFull = qsizetype(files.size()) == RowsAtOnce;
    m_transaction.exec(isFull ? full : start + QStringList(qsizetype(files.size()), row).join(u','), values);
}

void CatalogChanges::move(const QList<std::pair<qint64, File>> &files)
{
    // Out of the way first, each to a folder that no other photo can be in.
    for (const auto &[id, file] : files)
        m_transaction.exec(QStringLiteral("UPDATE files SET folder_id = -id WHERE id = ?"), {id});
    for (const auto &[id, file] : files)
        m_transaction.exec(QStringLiteral("UPDATE files SET folder_id = ?, name = ?, inode = ? WHERE id = ?"),
                           {file.folder, file.name, file.inode, id});
}

void CatalogChanges::markChanged(qint64 id, const File &file)
{
    m_transaction.exec(QStringLiteral("UPDATE files AS f SET first_mtime = %1, size = ?, mtime = ?, inode = ?, "
                                      "meta_done = 0 WHERE id = ?")
                           .arg(CatalogDatabase::FirstTime),
                       {file.size, file.mtime, file.inode, id});
}

void CatalogChanges::remove(const QList<qint64> &files)
{
    for (const qint64 id : files) {
        m_transaction.exec(
            QStringLiteral("INSERT OR REPLACE INTO departed (id, name, size, mtime, inode, imprint, gone_at) "
                           "SELECT id, name, size, mtime, inode, imprint, ? FROM files WHERE id = ?"),
            {now(), id});
        m_transaction.exec(QStringLiteral("DELETE FROM files WHERE id = ?"), {id});
    }
}

void CatalogChanges::setHeader(const Header &header)
{
    const qint64 imprint = header.imprint.value_or(0); // of a file without a picture
    if (header.isImprintAlone)
        return void(
            m_transaction.exec(QStringLiteral("UPDATE files SET imprint = ? WHERE id = ?"), {imprint, header.id}));
    m_transaction.exec(
        QStringLiteral(
            "UPDATE files SET captured_at = ?, width = ?, height = ?, imprint = ?, meta_done = 1 WHERE id = ?"),
        {header.capturedAt, header.width, header.height, imprint, header.id});
}
