/*
 * Sets up drives with generated photos and a catalog database about them, then runs the duplicate
 * finder on it and puts the result into short texts. The files come first, by write(), and
 * catalogue() then enters what lies on the connected drives; after changes to the files it has to
 * be called again before find(). Decisions and edits go into the database of the photo's own
 * folder, while albums refer to the ids that catalogue() gave out.
 */
#pragma once

#include "Catalog/Database/CatalogDatabase.h"
#include "Catalog/Drives.h"
#include "Catalog/Duplicates/DuplicateFinder.h"
#include "Catalog/PhotoHeader.h"
#include "Files/Identity/RowNames.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Platform/System/Files.h"
#include "Support/PhotoFiles.h"

#include <QDirIterator>
#include <QFile>
#include <QPainter>
#include <QRandomGenerator>

// Photos with detail, which differ by their number alone, and a catalog of those that lie on some drives.
class Copies
{
public:
    explicit Copies(const QStringList &drives) : m_drives(drives)
    {
        m_db = *CatalogDatabase::create(directory());
        // Volume ids are places in the list, from 1. catalogue() counts through the drives in the
        // same way, so both need the same order.
        for (int i = 0; i < drives.size(); ++i)
            exec(QStringLiteral("INSERT INTO volumes (id, key, name, mount_path) VALUES (?, ?, ?, ?)"),
                 {i + 1, QStringLiteral("key-") + drives[i], drives[i], m_drives.path(drives[i])});
    }

    static QImage photo(int number, const QSize &size = {320, 240})
    {
        // The number seeds the generator, so the same number gives the same picture again.
        QRandomGenerator random(quint32(number) + 1);
        const auto any = [&](double most) { return random.generateDouble() * most; };
        QImage image(640, 480, QImage::Format_RGB32);
        image.fill(QColor::fromHsvF(float(any(1)), 0.4f, float(0.3 + any(0.6))));
        QPainter painter(&image);
        for (int i = 0; i < 60; ++i) {
            painter.setPen(Qt::NoPen);
            painter.setBrush(QColor::fromHsvF(float(any(1)), float(any(0.8)), float(any(1))));
            painter.drawRect(QRectF(any(600), any(440), 20 + any(100), 15 + any(80)));
        }
        painter.end();
        // Each size is scaled from the same 640 x 480 drawing. One number in two sizes is
        // therefore one picture, resized, and not two different ones.
        return image.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    }

    // The path begins with a drive.
    QString path(const QString &path) const { return m_drives.path(path); }
    void write(const QString &name, const QByteArray &bytes) const
    {
        QDir().mkpath(FileNames::folderOf(path(name)));
        QFile file(path(name));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size());
    }

    // What the user does with a photo, as the program stores it. The path is a whole one.
    static void decide(const QString &path, const StoredDecision &decision)
    {
        change(path, [&](SQLiteDB::Transaction &transaction) {
            DecisionTable::put(transaction, DecisionTable::Row::of(RowNames(transaction).claim({path}), decision));
        });
    }
    static void edit(const QString &path, const QString &settings)
    {
        change(path, [&](SQLiteDB::Transaction &transaction) {
            EditTable::put(transaction, {RowNames(transaction).claim({path}), settings});
        });
    }
    void addToAlbum(const QString &path, qint64 album) const
    {
        const auto db = SQLiteDB::open(directory() + QStringLiteral("/albums.db"), SQLiteDB::Access::Create);
        ASSERT_TRUE(db);
        ASSERT_TRUE((*db)->exec(QStringLiteral("CREATE TABLE IF NOT EXISTS album_photos (album_id INTEGER NOT NULL, "
                                               "file_id INTEGER NOT NULL, PRIMARY KEY (album_id, file_id))")));
        // The path must be a whole one that catalogue() has seen, since an unknown path gives id
        // 0. Adding a photo twice changes nothing.
        ASSERT_TRUE((*db)->exec(QStringLiteral("INSERT OR IGNORE INTO album_photos VALUES (?, ?)"),
                                {album, m_ids.value(path)}));
    }

    // As the crawler writes it, for all that lies on connected drives.
    void catalogue()
    {
        int number = 0;
        for (const QString &drive : m_drives.names()) {
            // Counts unplugged drives too, or the ones behind them would get the wrong volume:
            // with the second of three drives off, the third is still 3. The rows of an unplugged
            // drive stay as they were.
            ++number;
            if (!m_drives.isConnected(drive))
                continue;
            exec(QStringLiteral("DELETE FROM files WHERE folder_id IN (SELECT id FROM folders WHERE volume_id = ?)"),
                 {number});
            QDirIterator all(path(drive), QDir::Files, QDirIterator::Subdirectories);
            QStringList files;
            while (all.hasNext())
                files << all.next();
            // The iterator promises no order. Sorted, new files get their ids by path, the same on
            // each machine.
            files.sort();
            for (const QString &file : std::as_const(files))
                add(number, MountTable::relative(FileNames::folderOf(file), path(drive)), file);
        }
    }

    DuplicateFinder::Place place()
    {
        // The function holds on to this object, which must live as long as the place is in use.
        return {directory(), [this] { return m_drives.mounts(); }};
    }
    DuplicateReport find()
    {
        m_said.clear();
        return DuplicateFinder::find(place(), [this](const QString &text) { m_said << text; });
    }
    const QStringList &said() const { return m_said; }
    // "identical: a.jpg b.jpg" for each group, a star behind the file to keep.
    static QStringList texts(const QList<DuplicateGroup> &groups)
    {
        QStringList texts;
        for (const DuplicateGroup &group : groups) {
            QStringList names;
            for (const DuplicateFile &file : group.files)
                names << (file.id == group.keep ? file.name + u'*' : file.name);
            // In the order of the values of group.kind, which serves as the index.
            const char *const kinds[] = {"identical", "resized", "edited"};
            texts << QString::fromLatin1(kinds[int(group.kind)]) + QStringLiteral(": ") + names.join(u' ');
        }
        return texts;
    }
    Drives &drives() { return m_drives; }

private:
    QString directory() const { return m_drives.home() + QStringLiteral("/catalog"); }
    // All of it happens in one transaction. If the folder's database can't be opened, the change
    // isn't made and the test fails.
    static void change(const QString &path, const std::function<void(SQLiteDB::Transaction &)> &what)
    {
        const auto db = FolderDatabase::open(FileNames::folderOf(path));
        ASSERT_TRUE(db);
        SQLiteDB::Transaction transaction(**db);
        what(transaction);
        ASSERT_TRUE(transaction.commit());
    }
    void exec(const QString &sql, const SQLiteDB::Values &values)
    {
        ASSERT_TRUE(m_db->connection().exec(sql, values)) << m_db->connection().lastError().toStdString();
    }
    void add(int volume, const QString &folder, const QString &file)
    {
        exec(QStringLiteral("INSERT OR IGNORE INTO folders (volume_id, rel_path, name) VALUES (?, ?, ?)"),
             {volume, folder, FileNames::nameOf(folder)});
        // A photo keeps its number for as long as its path.
        qint64 &id = m_ids[file];
        // The lookup above has already made an entry, with 0 for a new path, so the size counts
        // it: the first file gets 1, the second 2. Entries aren't removed, so the id of a deleted
        // file isn't given out again.
        id = id ? id : m_ids.size();
        const auto status = Files::status(file);
        const auto header = PhotoHeader::read(id, file).header;
        // The folder's id is looked up by volume and relative path, so the folder row has to be
        // there first. Without one, nothing would be inserted and no error reported.
        exec(QStringLiteral("INSERT INTO files (id, folder_id, name, size, mtime, captured_at, width, height) "
                            "SELECT ?, id, ?, ?, ?, ?, ?, ? FROM folders WHERE volume_id = ? AND rel_path = ?"),
             {id, FileNames::nameOf(file), status->size, status->modified, header.capturedAt, header.width,
              header.height, volume, folder});
    }

    // Declared before the database, because directory() needs the drives when the constructor
    // creates it.
    Drives m_drives;
    std::shared_ptr<CatalogDatabase> m_db;
    QHash<QString, qint64> m_ids;
    QStringList m_said;
};
