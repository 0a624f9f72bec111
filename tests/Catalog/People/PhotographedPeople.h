/*
 * Puts small files on test drives and takes them through the crawler and the people pass to the
 * index. write() makes a file, analyze() records its faces in the database of its folder, and
 * update() carries them into the catalog and from there into the people index, where faces() reads
 * them. What was written or analysed therefore shows in faces() only after update(). The drives
 * can change between calls, since their mounts are asked for anew each time.
 */
#pragma once

#include "Catalog/CatalogCrawler.h"
#include "Catalog/Drives.h"
#include "Catalog/People/Crowd.h"
#include "Catalog/People/PeopleDatabase.h"
#include "Catalog/People/PeoplePass.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Platform/Vision/Vision.h"

#include <fstream>

// Photos on drives, with what an analysis found on them, and the catalog and people index that know them. Everything
// happens when it's called.
class PhotographedPeople
{
public:
    struct Face {
        QList<float> print;
        QRectF rect;
    };

    explicit PhotographedPeople(unsigned seed, const QStringList &drives = {QStringLiteral("home")})
        : crowd(seed), drives(drives)
    {
        // The parameter holds names and hides the member of the same name, which turns them into
        // paths.
        for (const QString &drive : drives)
            roots << this->drives.path(drive);
        crawler.open();
        crawler.add(roots, true, [](const auto &) {});
        crawler.wait();
        people = open();
    }

    Crowd crowd;
    Drives drives;
    QStringList roots;
    // Members are initialised in the order of their declaration: this needs drives, thumbs needs
    // this, and the crawler needs mounts and thumbs as well. Keep them in that order.
    QString catalog{drives.home() + QStringLiteral("/.catalog")};
    const std::function<MountTable()> mounts{[this] { return drives.mounts(); }};
    CatalogThumbs thumbs{catalog};
    CatalogCrawler crawler{catalog, mounts, thumbs, {[](auto &) {}, [] {}, [](auto &) {}}};
    std::shared_ptr<SQLiteDB> people;
    const Vision vision{QStringList()};

    std::shared_ptr<SQLiteDB> open() const
    {
        const auto db = PeopleDatabase::open(catalog);
        EXPECT_TRUE(db) << db.reason().toStdString();
        // Failure is recorded, not thrown, and leaves the caller with a null pointer.
        return db ? *db : nullptr;
    }

    // Writes a file that differs from all others.
    void write(const QString &path)
    {
        QDir().mkpath(FileNames::folderOf(path));
        // The size alone sets files apart, 101 bytes for the first and 102 for the next, so a
        // rewrite shows even if the time of change is the same.
        std::ofstream(path.toStdString()) << std::string(size_t(100 + ++m_bytes), 'x');
    }
    // Leaves what the program's analysis would leave.
    void analyze(const QString &path, const QList<Face> &faces, int turns = 0) const
    {
        const auto db = FolderDatabase::open(FileNames::folderOf(path));
        ASSERT_TRUE(db);
        // The file must exist. Its present size and time go into the row, so a later write()
        // leaves the row with an outdated stamp.
        const FileStamp stamp = FileStamp::of(*Files::status(path));
        SQLiteDB::Transaction transaction(**db);
        PhotoTable::Row photo{.filename = FileNames::nameOf(path), .fileSize = stamp.size, .mtime = stamp.mtime};
        photo.analyzed = 1;
        photo.rotation = turns;
        // Replaces the row of an earlier analysis in the same transaction, so the name isn't
        // listed twice.
        PhotoTable::remove(transaction, photo.filename);
        using Row = PhotoTable::Row;
        PhotoTable::table().insert({&Row::filename, &Row::fileSize, &Row::mtime, &Row::analyzed, &Row::rotation})(
            transaction, photo);
        // Has to be read before the faces are inserted, as each insert changes it.
        const qint64 id = (*db)->lastInsertRowID();
        for (const Face &face : faces) {
            using Found = FaceTable::Row;
            Found row{.photoId = id};
            row.x = face.rect.x();
            row.y = face.rect.y();
            row.w = face.rect.width();
            row.h = face.rect.height();
            row.area = face.rect.width() * face.rect.height();
            // Without a print the embedding stays unset, and faces() returns an empty list for it.
            if (!face.print.isEmpty())
                row.embedding = face.print;
            FaceTable::table().insert({&Found::photoId, &Found::x, &Found::y, &Found::w, &Found::h, &Found::area,
                                       &Found::embedding})(transaction, row);
        }
        ASSERT_TRUE(transaction.commit());
    }
    void photograph(const QString &path, const QList<Face> &faces)
    {
        write(path);
        analyze(path, faces);
    }
    // The catalog looks at the disks, and the people index at the catalog.
    bool update()
    {
        crawler.scanAll();
        // The pass reads the catalog, so the scan has to be finished first.
        crawler.wait();
        return pass();
    }
    bool pass()
    {
        // Becomes true if the pass reports a change at least once. The callback refers to this
        // local variable, so it must not be called after pass() returns.
        bool isChanged = false;
        PeoplePass::Services services{catalog, drives.mounts(), vision, &thumbs};
        services.changed = [&] { isChanged = true; };
        const auto done = PeoplePass(services).run(*people);
        EXPECT_TRUE(done) << done.reason().toStdString();
        return isChanged;
    }

    // A face without a person has 0 here, and one without an embedding has an empty print.
    struct Stored {
        qint64 id = 0;
        qint64 person = 0;
        bool manual = false;
        QList<float> print;
    };
    // The faces of a photo, from left to right.
    QList<Stored> faces(const QString &path) const
    {
        const auto db = CatalogDatabase::open(catalog);
        // Attached to the catalog's connection so that one query can join faces with files,
        // folders and volumes.
        QList<Stored> found;
        (*db)->attach(PeopleDatabase::path(catalog), QStringLiteral("peopledb"));
        const MountTable connected = drives.mounts();
        const Volume *volume = connected.holding(path);
        // A photo is found by its volume's key and the folder relative to the mount, not by its
        // full path.
        const QString key = volume ? volume->key : QString();
        const QString folder = volume ? MountTable::relative(FileNames::folderOf(path), volume->mount) : QString();
        EXPECT_TRUE((*db)->connection().query(
            QStringLiteral("SELECT pf.id, pf.person_id, pf.manual, pf.embedding FROM peopledb.faces pf "
                           "JOIN files f ON f.id = pf.file_id JOIN folders d ON d.id = f.folder_id "
                           "JOIN volumes v ON v.id = d.volume_id WHERE f.name = ? AND d.rel_path = ? AND v.key = ? "
                           "ORDER BY pf.x"),
            {FileNames::nameOf(path), folder, key}, [&](const SQLiteDB::Row &row) {
                found.append({*row.integer(0), row.integer(1).value_or(0), row.integer(2) == 1,
                              row.floats(3).value_or(QList<float>())});
            }));
        return found;
    }
    qint64 count(const QString &sql) const
    {
        // Stays -1 if there is no row or the value is null, which can't be mistaken for a count of
        // 0.
        qint64 number = -1;
        EXPECT_TRUE(people->query(sql, {}, [&](const SQLiteDB::Row &row) { number = row.integer(0).value_or(-1); }));
        return number;
    }

private:
    int m_bytes = 0;
};
