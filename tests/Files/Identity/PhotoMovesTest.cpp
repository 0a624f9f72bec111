#include "Files/Identity/PhotoMoves.h"
#include "Files/Identity/RowNames.h"

#include "Files/DatabaseWriter.h"
#include "Files/Identity/GonePhotos.h"
#include "Files/Identity/KeptWork.h"
#include "Files/Identity/RenamedFiles.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/MetaTable.h"
#include "Files/Tables/PhotoTable.h"
#include "Platform/Metadata/Imprint.h"
#include "Support/PhotoFiles.h"
#include "Support/RefusedRows.h"

#include <QDateTime>
#include <QFile>
#include <QTemporaryDir>
#include <QThread>
#include <filesystem>
#include <gtest/gtest.h>

namespace
{
class PhotoMovesTest : public testing::Test
{
protected:
    PhotoMovesTest()
    {
        qputenv("XDG_DATA_HOME", home.path().toLocal8Bit());
        EXPECT_TRUE(Files::makeFolder(from) && Files::makeFolder(to));
        for (const char *name : {"a.jpg", "b.jpg"})
            analyse(from, QString::fromLatin1(name));
    }
    void analyse(const QString &folder, const QString &name)
    {
        const QString path = FileNames::join(folder, name);
        EXPECT_TRUE(Files::writeAtomically(path, name.toUtf8()));
        run(folder,
            QStringLiteral("INSERT INTO photos (filename, file_size, mtime, embedding, group_id, category, imprint, "
                           "imprint_time) VALUES (?, ?, ?, ?, 7, 'best', ?, ?)"),
            {name, Files::status(path)->size, Files::status(path)->modified, QByteArray(8, 'x'), Imprint::read(path),
             Files::status(path)->modified});
        run(folder, QStringLiteral("INSERT INTO faces (photo_id, x) SELECT id, id FROM photos WHERE filename = ?"),
            {name});
        run(folder, QStringLiteral("INSERT INTO decisions (filename, flag, rating) VALUES (?, 'pick', 5)"), {name});
        run(folder, QStringLiteral("INSERT INTO edits VALUES (?, '{}')"), {name});
    }
    void run(const QString &folder, const QString &sql, const SQLiteDB::Values &values = {})
    {
        const Result<void> done =
            writer.writeAndWait(folder, [&](auto &transaction) { transaction.exec(sql, values); });
        EXPECT_TRUE(done) << qPrintable(done.reason());
    }
    void move(const QString &name) const
    {
        EXPECT_TRUE(Files::moveWithoutReplacing(FileNames::join(from, name), FileNames::join(to, name)));
    }
    QHash<QString, FileStamp> newFiles() const
    {
        QHash<QString, FileStamp> files;
        for (const FolderEntry &entry : *Files::regularFiles(to))
            files.insert(entry.name, FileStamp::of(entry.status));
        return files;
    }
    PhotoMoves::Adoption adopt()
    {
        return PhotoMoves::adopt(newFiles(), to, {to + QStringLiteral("/."), from}, writer);
    }
    // How many photos, faces, decisions and edits the folder's database has.
    static QString rows(const QString &folder)
    {
        QString rows;
        const auto db = FolderDatabase::open(folder);
        const QString sql = QStringLiteral("SELECT (SELECT count(*) FROM photos) || (SELECT count(*) FROM faces) || "
                                           "(SELECT count(*) FROM decisions) || (SELECT count(*) FROM edits)");
        EXPECT_TRUE((*db)->query(sql, {}, [&](const SQLiteDB::Row &row) { rows = *row.string(0); }));
        return rows;
    }
    void setAside(const QString &name)
    {
        const auto forget = [&](SQLiteDB::Transaction &transaction) { GonePhotos::setAside({name}, transaction); };
        ASSERT_TRUE(writer.writeAndWait(from, forget));
    }

    QTemporaryDir home;
    QString from = home.filePath(QStringLiteral("from"));
    QString to = home.filePath(QStringLiteral("to"));
    DatabaseWriter writer;
};
} // namespace

TEST_F(PhotoMovesTest, AMovedPhotoTakesItsRowsAlong)
{
    move(QStringLiteral("a.jpg"));
    const PhotoMoves::Adoption adoption = adopt();
    EXPECT_EQ(adoption.count, 1);
    EXPECT_EQ(adoption.givers, QSet<QString>{from});
    EXPECT_EQ(rows(from), QStringLiteral("1111"));
    EXPECT_EQ(rows(to), QStringLiteral("1111"));
    const auto db = FolderDatabase::open(to);
    const QString sql =
        QStringLiteral("SELECT count(*) FROM photos JOIN faces ON photo_id = photos.id "
                       "WHERE group_id IS NULL AND category = 'best' AND typeof(photos.embedding) = 'blob'");
    EXPECT_TRUE((*db)->query(sql, {}, [](const SQLiteDB::Row &row) { EXPECT_EQ(row.integer(0), 1); }));
    EXPECT_EQ(adopt().count, 0);
}

TEST_F(PhotoMovesTest, OnlyTheSameFileWhoseOriginalIsGoneIsAdopted)
{
    ASSERT_TRUE(Files::copyWithoutReplacing(from + QStringLiteral("/a.jpg"), to + QStringLiteral("/a.jpg")));
    ASSERT_TRUE(Files::remove(from + QStringLiteral("/b.jpg")));
    ASSERT_TRUE(Files::writeAtomically(to + QStringLiteral("/b.jpg"), "other"));
    const PhotoMoves::Adoption adoption = adopt();
    EXPECT_EQ(adoption.count, 0);
    EXPECT_EQ(adoption.waiting, QSet<QString>{QStringLiteral("a.jpg")});
    EXPECT_FALSE(Files::exists(to + QStringLiteral("/.pickframe-native.db")));
    ASSERT_TRUE(Files::remove(from + QStringLiteral("/a.jpg"))); // the second half of a move between drives
    EXPECT_EQ(adopt().count, 1);
}

TEST_F(PhotoMovesTest, PhotosOnADriveThatCutsTimesOffAreKnown)
{
    run(from, QStringLiteral("UPDATE photos SET analyzed = 1, mtime = 1700000001.128"));
    for (const auto &[name, time] : {std::pair("a.jpg", 1'700'000'001'120), std::pair("b.jpg", 1'700'000'000'000)}) {
        move(QString::fromLatin1(name));
        QFile moved(FileNames::join(to, QString::fromLatin1(name)));
        ASSERT_TRUE(moved.open(QIODevice::ReadWrite) &&
                    moved.setFileTime(QDateTime::fromMSecsSinceEpoch(time), QFileDevice::FileModificationTime));
    }
    EXPECT_EQ(adopt().count, 2);
    const auto db = FolderDatabase::open(to);
    const auto files = newFiles();
    for (const NotedFile &photo : NotedFile::read(**db, QStringLiteral("photos")))
        EXPECT_TRUE(photo.isMeasuredAs(files[photo.name]));
}

TEST_F(PhotoMovesTest, RowsOfVanishedPhotosWaitThirtyDays)
{
    move(QStringLiteral("a.jpg"));
    setAside(QStringLiteral("a.jpg"));
    run(from, QStringLiteral("UPDATE gone_photos SET gone_at = gone_at - 29 * 86400"));
    setAside(QStringLiteral("none"));
    EXPECT_EQ(rows(from), QStringLiteral("1122"));
    EXPECT_EQ(adopt().count, 1);
    EXPECT_EQ(rows(from), QStringLiteral("1111"));
    EXPECT_EQ(rows(to), QStringLiteral("1111"));

    move(QStringLiteral("b.jpg"));
    setAside(QStringLiteral("b.jpg"));
    run(from, QStringLiteral("UPDATE gone_photos SET gone_at = gone_at - 31 * 86400"));
    setAside(QStringLiteral("none"));
    EXPECT_EQ(adopt().count, 1);
    EXPECT_EQ(rows(to), QStringLiteral("2122")) << "what somebody did waits longer";
}

TEST_F(PhotoMovesTest, PhotosThatWentBeforeTheirDatabaseWasDamagedTakeTheirStars)
{
    move(QStringLiteral("a.jpg"));
    setAside(QStringLiteral("a.jpg"));
    writer.release(from);
    writer.wait();
    const auto db = SQLiteDB::open(FolderDatabase::path(from));
    ASSERT_TRUE(db && (*db)->writeFile(QByteArray(64, 'x')));
    ASSERT_TRUE(writer.repair(from));
    EXPECT_EQ(adopt().count, 1);
    EXPECT_EQ(rows(to), QStringLiteral("1111"));
}

TEST_F(PhotoMovesTest, EachVanishedPhotoIsKeptWhateverNumberItsRowHad)
{
    move(QStringLiteral("b.jpg"));
    setAside(QStringLiteral("b.jpg"));
    analyse(from, QStringLiteral("c.jpg")); // its row takes the number that b.jpg had
    move(QStringLiteral("c.jpg"));
    setAside(QStringLiteral("c.jpg"));
    EXPECT_EQ(adopt().count, 2);
    EXPECT_EQ(rows(to), QStringLiteral("2222"));
}

TEST_F(PhotoMovesTest, DecisionsOnPhotosThatWereNeverMeasuredMoveToo)
{
    const auto decide = [this](const QString &name) {
        ASSERT_TRUE(Files::writeAtomically(FileNames::join(from, name), name.toUtf8()));
        run(from, QStringLiteral("INSERT INTO decisions (filename, rating) VALUES (?, 3)"), {name});
    };
    const auto file = [this](const QString &name) { return SeenPhoto::now(FileNames::join(from, name)).file; };
    const QString now = QStringLiteral("now.jpg");
    const QString earlier = QStringLiteral("before.jpg"); // stored by a version that left no row
    const QString changed = QStringLiteral("changed.jpg");
    for (const QString &name : {now, earlier, changed})
        decide(name);
    for (const QString &name : {now, changed}) {
        const QString path = FileNames::join(from, name);
        ASSERT_TRUE(writer.writeAndWait(from, [&](auto &transaction) { RowNames(transaction).claim({path}); }));
    }
    ASSERT_TRUE(Files::writeAtomically(FileNames::join(from, changed), "other bytes"));
    run(from, QStringLiteral("ALTER TABLE edits RENAME TO hidden")); // nor did it know edits
    RenamedFiles::settle(from, writer);
    run(from, QStringLiteral("ALTER TABLE hidden RENAME TO edits"));
    for (const QString &name : {now, earlier, changed})
        move(name);
    EXPECT_EQ(adopt().count, 3);
    EXPECT_EQ(rows(from), QStringLiteral("2222"));
    EXPECT_EQ(rows(to), QStringLiteral("3030"));
}

TEST_F(PhotoMovesTest, APhotoIsKnownAgainAfterAnotherProgramWroteIntoIt)
{
    const QString name = QStringLiteral("a.jpg");
    run(from, QStringLiteral("UPDATE photos SET analyzed = 1"));
    run(from, QStringLiteral("INSERT INTO meta VALUES ('analysis_version', 'native-1')"));
    ASSERT_TRUE(Files::writeAtomically(FileNames::join(from, name), "with keywords"));
    RenamedFiles::settle(from, writer);
    move(name);
    EXPECT_EQ(adopt().count, 1);
    EXPECT_EQ(rows(to), QStringLiteral("1111"));
    const auto db = FolderDatabase::open(to);
    EXPECT_TRUE((*db)->query(QStringLiteral("SELECT file_size FROM photos"), {},
                             [](const SQLiteDB::Row &row) { EXPECT_EQ(row.integer(0), 5) << "to be measured anew"; }));
    EXPECT_EQ(MetaTable::value(**db, MetaTable::AnalysisVersion), QStringLiteral("native-1"));
}

TEST_F(PhotoMovesTest, NothingLeavesTheOldFolderUnlessTheNewOneHasIt)
{
    move(QStringLiteral("a.jpg"));
    run(to, refuseRows("edits", "filename IS NOT NULL"));
    EXPECT_EQ(adopt().count, 0);
    EXPECT_EQ(rows(from), QStringLiteral("2222"));
    EXPECT_EQ(rows(to), QStringLiteral("0000"));
}

TEST_F(PhotoMovesTest, WhatTheNewFolderSaysItselfStays)
{
    move(QStringLiteral("a.jpg"));
    move(QStringLiteral("b.jpg"));
    run(from, QStringLiteral("UPDATE decisions SET flag = 'reject', rating = 1"));
    run(to, QStringLiteral("INSERT INTO decisions (filename, flag, rating, source, rating_source) VALUES "
                           "('a.jpg', 'pick', 5, 'suggested', 'user'), ('b.jpg', 'pick', 4, 'suggested', 'auto')"));
    run(to, QStringLiteral("INSERT INTO edits VALUES ('a.jpg', 'newer')"));
    EXPECT_EQ(adopt().count, 2);
    QStringList found;
    const auto db = FolderDatabase::open(to);
    const QString sql = QStringLiteral("SELECT rating || flag || settings FROM decisions JOIN edits "
                                       "ON edits.filename = decisions.filename ORDER BY decisions.filename");
    EXPECT_TRUE((*db)->query(sql, {}, [&](const SQLiteDB::Row &row) { found << row.string(0).value_or(QString()); }));
    EXPECT_EQ(found, (QStringList{QStringLiteral("5picknewer"), QStringLiteral("1reject{}")}))
        << "a suggestion is no decision";
    EXPECT_EQ(rows(from), QStringLiteral("0000")) << "the next photos of these names would get it";
}

// Which are taken over as soon as the photo shows in its new folder.
TEST_F(PhotoMovesTest, OlderStarsInItsFileDoNotReplaceTheUsers)
{
    const QString name = QStringLiteral("a.jpg"), path = FileNames::join(from, name);
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(PhotoFiles::fourFields({40, 40}))));
    ASSERT_EQ(MetadataWriter().sync({.rating = 2}, path).kind, MetadataWriter::Outcome::Kind::Written);
    RenamedFiles::settle(from, writer);
    move(name);
    run(to, QStringLiteral("INSERT INTO decisions (filename, rating, source) VALUES ('a.jpg', 2, 'suggested')"));
    EXPECT_EQ(adopt().count, 1);
    EXPECT_EQ(DecisionTable::find(**FolderDatabase::open(to), name)->stars(), 5);
}

TEST_F(PhotoMovesTest, APhotoThatAnotherProgramWroteIntoMovesOnAtOnce)
{
    const QString name = QStringLiteral("a.jpg"), last = home.filePath(QStringLiteral("last"));
    run(from, QStringLiteral("UPDATE photos SET analyzed = 1"));
    ASSERT_TRUE(Files::writeAtomically(FileNames::join(from, name), "with keywords"));
    RenamedFiles::settle(from, writer);
    move(name);
    EXPECT_EQ(adopt().count, 1);
    ASSERT_TRUE(Files::makeFolder(last) &&
                Files::moveWithoutReplacing(FileNames::join(to, name), FileNames::join(last, name)));
    EXPECT_EQ(PhotoMoves::adopt({{name, SeenPhoto::now(FileNames::join(last, name)).file}}, last, {to}, writer).count,
              1);
}

TEST_F(PhotoMovesTest, ACopyBringsItsStarsFromWhereItGotThem)
{
    const QString name = QStringLiteral("a.jpg"), last = home.filePath(QStringLiteral("last"));
    run(from, QStringLiteral("UPDATE photos SET analyzed = 1"));
    run(from, QStringLiteral("DELETE FROM decisions"));
    run(from, QStringLiteral("DELETE FROM edits"));
    ASSERT_TRUE(Files::copyWithoutReplacing(FileNames::join(from, name), FileNames::join(to, name)));
    EXPECT_EQ(adopt().count, 0) << "its original is still there";
    const auto file = *Files::status(FileNames::join(to, name));
    run(to, QStringLiteral("INSERT INTO photos (filename, file_size, mtime) VALUES (?, ?, ?)"),
        {name, file.size, file.modified});
    run(to, QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 4)"));
    ASSERT_TRUE(Files::remove(FileNames::join(from, name)));
    ASSERT_TRUE(Files::makeFolder(last) &&
                Files::moveWithoutReplacing(FileNames::join(to, name), FileNames::join(last, name)));
    EXPECT_EQ(
        PhotoMoves::adopt({{name, SeenPhoto::now(FileNames::join(last, name)).file}}, last, {from, to}, writer).count,
        1);
    EXPECT_EQ(rows(last), QStringLiteral("1010"));
}

TEST_F(PhotoMovesTest, StarsThatWaitForALockMoveToo)
{
    const QString name = QStringLiteral("a.jpg");
    run(from, QStringLiteral("UPDATE photos SET analyzed = 1"));
    run(from, QStringLiteral("DELETE FROM decisions"));
    run(from, QStringLiteral("DELETE FROM edits"));
    const auto db = FolderDatabase::open(from);
    ASSERT_TRUE((*db)->exec(QStringLiteral("BEGIN IMMEDIATE")));
    writer.setPatience(std::chrono::milliseconds(0));
    const SeenPhoto seen = SeenPhoto::now(FileNames::join(from, name));
    writer.write(from, [seen](SQLiteDB::Transaction &transaction) {
        DecisionTable::put(transaction, {.filename = RowNames(transaction).claim(seen), .rating = 3});
    });
    writer.wait();
    move(name);
    EXPECT_EQ(adopt().waiting, QSet<QString>{name});
    ASSERT_TRUE((*db)->exec(QStringLiteral("COMMIT")));
    EXPECT_EQ(adopt().count, 1);
    const auto there = FolderDatabase::open(to);
    const auto row = DecisionTable::find(**there, name);
    EXPECT_TRUE(row && row->rating == 3);
}

// Cameras count anew, and the inbox is empty by then.
TEST_F(PhotoMovesTest, PhotosKeepTheirStarsWhenTheNextOnesHaveTheirNames)
{
    const QDateTime before(QDate(2024, 5, 31), QTime(18, 20)), next(QDate(2024, 6, 2), QTime(9, 47, 41));
    analyse(from, QStringLiteral("c.jpg"));
    int number = 0;
    for (const char *name : {"a.jpg", "b.jpg", "c.jpg"}) {
        const QString file = QString::fromLatin1(name), path = FileNames::join(from, file);
        PhotoFiles::shoot(path, before.addSecs(++number));
        run(from,
            QStringLiteral("UPDATE photos SET analyzed = 1, file_size = ?, mtime = ?, captured_at = ?, "
                           "imprint = ?, imprint_time = ? WHERE filename = ?"),
            {Files::status(path)->size, Files::status(path)->modified,
             double(before.addSecs(number).toSecsSinceEpoch()), Imprint::read(path), Files::status(path)->modified,
             file});
        move(file);
        if (name[0] == 'c') // an analysis found it gone
            setAside(file);
        PhotoFiles::shoot(path, next.addSecs(number));
        if (name[0] != 'b') // somebody looks here before he does in the other folder
            RenamedFiles::settle(from, writer);
    }
    run(from, QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 1)"));
    EXPECT_EQ(adopt().count, 3);
    const auto ratings = [](const QString &folder) {
        QList<std::optional<qint64>> ratings;
        const auto db = FolderDatabase::open(folder);
        for (const char *name : {"a.jpg", "b.jpg", "c.jpg"}) {
            const auto row = DecisionTable::find(**db, QString::fromLatin1(name));
            ratings << (row ? row->rating : std::nullopt);
        }
        return ratings;
    };
    EXPECT_EQ(ratings(to), (QList<std::optional<qint64>>{5, 5, 5}));
    EXPECT_EQ(ratings(from), (QList<std::optional<qint64>>{1, std::nullopt, std::nullopt}));
}

TEST_F(PhotoMovesTest, PhotosTakeNothingFromThoseWhosePlaceTheyTake)
{
    for (const char *file : {"a.jpg", "b.jpg"}) {
        const QString name = QString::fromLatin1(file), path = FileNames::join(to, name);
        analyse(to, name);
        ASSERT_TRUE(Files::writeAtomically(path, QByteArray(100'000, file[0])));
        RenamedFiles::settle(to, writer);
        run(to, QStringLiteral("UPDATE decisions SET rating = 2"));
        run(to, QStringLiteral("UPDATE edits SET settings = '{\"autoAmount\":1}'"));
        ASSERT_TRUE(Files::remove(path));
        move(name);
        if (file[0] == 'b')
            ASSERT_TRUE(QDir(from).removeRecursively());
        RenamedFiles::settle(to, writer);
        EXPECT_EQ(adopt().count, 1);
        const auto there = FolderDatabase::open(to);
        const auto row = DecisionTable::find(**there, name);
        EXPECT_TRUE(row && row->rating == 5) << file;
        QStringList edits;
        EXPECT_TRUE((*there)->query(QStringLiteral("SELECT settings FROM edits WHERE filename = ?"), {name},
                                    [&](const SQLiteDB::Row &row) { edits << *row.string(0); }));
        EXPECT_EQ(edits.value(0), QStringLiteral("{}")) << file;
    }
}

// Whoever moves all photos on deletes the empty folder, and with it the database that he doesn't see.
TEST_F(PhotoMovesTest, StarsAndEditsOutliveTheirDeletedFolder)
{
    const QString changed = QStringLiteral("b.jpg"), other = QStringLiteral("c.jpg");
    run(from, QStringLiteral("UPDATE photos SET analyzed = 1"));
    const QString path = FileNames::join(from, changed);
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(PhotoFiles::fourFields({40, 40}))));
    ASSERT_EQ(MetadataWriter().sync({.rating = 2}, path).kind, MetadataWriter::Outcome::Kind::Written);
    RenamedFiles::settle(from, writer);
    analyse(from, other);
    run(from, QStringLiteral("INSERT INTO meta VALUES ('changed:a.jpg', '5 8')"));
    const QString written = FileNames::join(from, QStringLiteral("a.jpg"));
    ASSERT_TRUE(Files::writeAtomically(written, "with its stars, by this program"));
    ASSERT_TRUE(writer.writeAndWait(from, [&](SQLiteDB::Transaction &transaction) {
        PhotoTable::setStamp(transaction, QStringLiteral("a.jpg"), SeenPhoto::now(written).file);
        PhotoTable::setImprint(transaction, QStringLiteral("a.jpg"), *Imprint::read(written),
                               SeenPhoto::now(written).file);
    }));
    move(QStringLiteral("a.jpg"));
    move(changed);
    ASSERT_TRUE(QDir(from).removeRecursively());
    ASSERT_TRUE(Files::writeAtomically(FileNames::join(to, other), "another photo"));
    run(to, QStringLiteral("INSERT INTO decisions (filename, rating, source) VALUES ('b.jpg', 2, 'suggested')"));
    EXPECT_EQ(adopt().count, 2);
    EXPECT_EQ(rows(to), QStringLiteral("2022"));
    const auto db = FolderDatabase::open(to);
    const auto row = DecisionTable::find(**db, changed);
    EXPECT_TRUE(row && row->rating == 5 && row->flag == QStringLiteral("pick"));
    EXPECT_EQ(adopt().count, 0);
}

TEST_F(PhotoMovesTest, WhatWasTakenBackStaysSoAfterAFolderIsDeletedOrRenamed)
{
    move(QStringLiteral("a.jpg"));
    move(QStringLiteral("b.jpg"));
    ASSERT_TRUE(QDir(from).removeRecursively());
    EXPECT_EQ(adopt().count, 2);
    run(to, QStringLiteral("DELETE FROM edits WHERE filename = 'a.jpg'"));
    run(to, QStringLiteral("UPDATE decisions SET rating = 2"));
    EXPECT_EQ(adopt().count, 0);
    const QString renamed = home.filePath(QStringLiteral("renamed"));
    for (const QString &now : {renamed, home.filePath(QStringLiteral("again"))}) {
        ASSERT_TRUE(QDir().rename(to, now));
        to = now;
        EXPECT_EQ(adopt().count, 0);
        run(to, QStringLiteral("DELETE FROM edits"));
    }
    EXPECT_EQ(adopt().count, 0);
    EXPECT_EQ(rows(to), QStringLiteral("2020"));

    ASSERT_TRUE(Files::remove(FolderDatabase::path(to)));
    from = std::exchange(to, home.filePath(QStringLiteral("last")));
    ASSERT_TRUE(Files::makeFolder(to));
    ASSERT_TRUE(Files::copyWithoutReplacing(from + QStringLiteral("/a.jpg"), to + QStringLiteral("/a.jpg")));
    EXPECT_EQ(adopt().count, 0) << "a copy";
    move(QStringLiteral("b.jpg"));
    EXPECT_EQ(adopt().count, 1);
    EXPECT_EQ(rows(to), QStringLiteral("1010"));
    const auto db = FolderDatabase::open(to);
    const auto row = DecisionTable::find(**db, QStringLiteral("b.jpg"));
    EXPECT_TRUE(row && row->rating == 2);
}

// The new folder may be analysed, and stars be read from its files, before anybody looks where they were.
TEST_F(PhotoMovesTest, SuggestionsAndStarsOfFilesReplaceNothingOfADeletedFolder)
{
    const QString other = QStringLiteral("b.jpg"), path = FileNames::join(from, other);
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(PhotoFiles::fourFields({40, 40}))));
    ASSERT_EQ(MetadataWriter().sync({.rating = 2}, path).kind, MetadataWriter::Outcome::Kind::Written);
    RenamedFiles::settle(from, writer);
    move(QStringLiteral("a.jpg"));
    move(other);
    ASSERT_TRUE(QDir(from).removeRecursively());
    const auto files = newFiles();
    for (auto file = files.begin(); file != files.end(); ++file)
        run(to, QStringLiteral("INSERT INTO photos (filename, file_size, mtime) VALUES (?, ?, ?)"),
            {file.key(), file->size, file->mtime});
    run(to, QStringLiteral("INSERT INTO decisions (filename, rating, source, rating_source) VALUES "
                           "('a.jpg', 3, 'suggested', 'auto'), ('b.jpg', 2, 'suggested', 'user')"));
    EXPECT_EQ(adopt().count, 2);
    const auto db = FolderDatabase::open(to);
    for (const QString &name : {QStringLiteral("a.jpg"), other}) {
        const auto row = DecisionTable::find(**db, name);
        EXPECT_TRUE(row && row->rating == 5) << qPrintable(name);
    }
    EXPECT_EQ(rows(to), QStringLiteral("2022"));
}

TEST_F(PhotoMovesTest, WhatOthersDecidedInAFolderOutlivesItAsWell)
{
    const auto decide = [this](int rating) { // on another computer
        const auto db = FolderDatabase::open(from);
        ASSERT_TRUE((*db)->exec(QStringLiteral("UPDATE decisions SET rating = ?"), {rating}) &&
                    (*db)->exec(QStringLiteral("DELETE FROM edits WHERE filename = 'a.jpg'")));
    };
    writer.release(from);
    writer.wait();
    decide(2);
    KeptWork::keepAll(from);
    decide(3);
    const QString renamed = home.filePath(QStringLiteral("renamed"));
    ASSERT_TRUE(QDir().rename(from, renamed));
    from = renamed;
    KeptWork::keepAll(from);
    move(QStringLiteral("a.jpg"));
    ASSERT_TRUE(QDir(from).removeRecursively());
    EXPECT_EQ(adopt().count, 1);
    EXPECT_EQ(rows(to), QStringLiteral("1010"));
    const auto row = DecisionTable::find(**FolderDatabase::open(to), QStringLiteral("a.jpg"));
    EXPECT_TRUE(row && row->rating == 3);
}

TEST_F(PhotoMovesTest, DecisionsAreKeptOnceNobodyElseLocksWhatIsKept)
{
    {
        const auto kept = SQLiteDB::open(home.filePath(QStringLiteral("Pickframe/work.db")));
        ASSERT_TRUE(kept && (*kept)->exec(QStringLiteral("BEGIN IMMEDIATE")));
        run(from, QStringLiteral("UPDATE decisions SET rating = 2"));
    }
    writer.release(from);
    writer.wait();
    move(QStringLiteral("a.jpg"));
    ASSERT_TRUE(QDir(from).removeRecursively());
    EXPECT_EQ(adopt().count, 1);
    const auto row = DecisionTable::find(**FolderDatabase::open(to), QStringLiteral("a.jpg"));
    EXPECT_TRUE(row && row->rating == 2);
}

TEST_F(PhotoMovesTest, APhotoThatTakesTheNameMeanwhileGetsNothing)
{
    const QString name = QStringLiteral("another.jpg");
    analyse(from, name);
    move(name);
    const auto files = newFiles();
    ASSERT_TRUE(Files::moveWithoutReplacing(FileNames::join(to, name), to + "/first.jpg"));
    ASSERT_TRUE(Files::writeAtomically(FileNames::join(to, name), QByteArray(100'000, 'x')));
    PhotoMoves::adopt(files, to, {from}, writer);
    EXPECT_EQ(adopt().count, 1);
    const auto db = FolderDatabase::open(to);
    EXPECT_FALSE(DecisionTable::find(**db, name));
    const auto row = DecisionTable::find(**db, QStringLiteral("first.jpg"));
    EXPECT_TRUE(row && row->rating == 5);
}

TEST_F(PhotoMovesTest, APhotoThatGetsKeywordsMeanwhileKeepsItsStars)
{
    const QDateTime taken(QDate(2024, 5, 31), QTime(18, 20));
    run(from, QStringLiteral("UPDATE photos SET captured_at = ?"), {double(taken.toSecsSinceEpoch())});
    PhotoFiles::shoot(from + "/a.jpg", taken);
    RenamedFiles::settle(from, writer);
    move(QStringLiteral("a.jpg"));
    const auto files = newFiles();
    PhotoFiles::shoot(to + "/a.jpg", taken, 4000);
    EXPECT_EQ(PhotoMoves::adopt(files, to, {from}, writer).count, 1);
    EXPECT_EQ(rows(to), QStringLiteral("1111"));
}

TEST_F(PhotoMovesTest, PhotosThatAreRenamedOnTheirWayKeepTheirStars)
{
    analyse(from, QStringLiteral("another.jpg"));
    ASSERT_TRUE(Files::moveWithoutReplacing(from + "/another.jpg", to + "/2027 a.jpg"));
    ASSERT_TRUE(Files::copyWithoutReplacing(from + "/b.jpg", to + "/2027 b.jpg"));
    EXPECT_EQ(adopt().count, 1) << "the other one was copied";
    EXPECT_EQ(rows(to), QStringLiteral("1111"));
    const auto row = DecisionTable::find(**FolderDatabase::open(to), QStringLiteral("2027 a.jpg"));
    EXPECT_TRUE(row && row->rating == 5);
    ASSERT_TRUE(QDir(from).removeRecursively());
    EXPECT_EQ(adopt().count, 1);
    EXPECT_EQ(rows(to), QStringLiteral("2122")) << "what is measured went with the folder";
}

TEST_F(PhotoMovesTest, PhotosThatAreRenamedAgainOnTheirWayKeepTheirNewestStars)
{
    analyse(from, QStringLiteral("another.jpg"));
    ASSERT_TRUE(Files::moveWithoutReplacing(from + "/another.jpg", from + "/trip.jpg"));
    const auto file = SeenPhoto::now(from + "/trip.jpg").file;
    ASSERT_EQ(RenamedFiles::settle(from, writer).renamed.size(), 1);
    run(from, QStringLiteral("UPDATE decisions SET rating = 2 WHERE filename = 'trip.jpg'"));
    ASSERT_TRUE(Files::moveWithoutReplacing(from + "/trip.jpg", to + "/2027.jpg"));
    EXPECT_EQ(adopt().count, 1);
    const auto row = DecisionTable::find(**FolderDatabase::open(to), QStringLiteral("2027.jpg"));
    EXPECT_TRUE(row && row->rating == 2);
    EXPECT_FALSE(DecisionTable::find(**FolderDatabase::open(from), QStringLiteral("2027.jpg")))
        << "the next photo of that name would get it";
}

// A few with each write, wherever it goes.
TEST_F(PhotoMovesTest, DecisionsOnManyPhotosAreKeptSoonAfterwards)
{
    for (int i = 10; i < 50; ++i)
        analyse(from, QStringLiteral("%1.jpg").arg(i));
    run(from, QStringLiteral("UPDATE decisions SET rating = 2"));
    for (int i = 0; i < 3; ++i)
        run(to, QStringLiteral("INSERT INTO meta VALUES (?, '')"), {QString::number(i)});
    for (const FolderEntry &photo : *Files::regularFiles(from)) {
        if (photo.name.endsWith(QStringLiteral(".jpg")))
            move(photo.name);
    }
    ASSERT_TRUE(QDir(from).removeRecursively());
    EXPECT_EQ(adopt().count, 42);
    EXPECT_TRUE((*FolderDatabase::open(to))
                    ->query(QStringLiteral("SELECT filename FROM decisions WHERE rating <> 2"), {},
                            [](const SQLiteDB::Row &row) { ADD_FAILURE() << qPrintable(*row.string(0)); }));
}

TEST_F(PhotoMovesTest, DecisionsAreKeptAgainAfterDamage)
{
    QStringList names;
    for (int i = 10; i < 30; ++i)
        analyse(from, names.emplace_back(QStringLiteral("%1.jpg").arg(i)));
    run(from, QStringLiteral("UPDATE edits SET settings = ?"), {QString(1000, u'x')});
    writer.release(from);
    writer.wait();
    const QString file = home.filePath(QStringLiteral("Pickframe/work.db"));
    QByteArray bytes = *Files::read(file);
    for (qsizetype at; (at = bytes.indexOf("20.jpg")) >= 0;) // a page of the table, one of its index
        bytes.replace(at / 4096 * 4096, 4096, QByteArray(4096, 'x'));
    ASSERT_TRUE(Files::writeAtomically(file, bytes));
    KeptWork::keepAll(from);
    for (const QString &name : std::as_const(names))
        move(name);
    ASSERT_TRUE(QDir(from).removeRecursively());
    EXPECT_EQ(adopt().count, 20);
}

TEST_F(PhotoMovesTest, WhatIsKeptWaitsAYearFromWhenItsFolderWasThere)
{
    const auto waitDays = [this](int days) {
        const auto kept = SQLiteDB::open(home.filePath(QStringLiteral("Pickframe/work.db")));
        ASSERT_TRUE((*kept)->exec(QStringLiteral("UPDATE folders SET day = day - ?"), {days}));
    };
    ASSERT_TRUE(Files::writeAtomically(FileNames::join(to, QStringLiteral("new.jpg")), "new"));
    writer.release(from);
    writer.wait();
    waitDays(300);
    EXPECT_EQ(adopt().count, 0);
    waitDays(300);
    move(QStringLiteral("a.jpg"));
    move(QStringLiteral("b.jpg"));
    ASSERT_TRUE(QDir(from).removeRecursively());
    const auto files = newFiles();
    EXPECT_EQ(PhotoMoves::adopt({{QStringLiteral("a.jpg"), files[QStringLiteral("a.jpg")]}}, to, {}, writer).count, 1);
    waitDays(100);
    EXPECT_EQ(adopt().count, 0);
}

// Somebody rates the copies of raw photos, has that written beside them, and throws the originals away.
TEST_F(PhotoMovesTest, StarsThatWereWrittenInTheNewFolderStay)
{
    const QString name = QStringLiteral("r.nef"), path = FileNames::join(from, name), copy = FileNames::join(to, name);
    analyse(from, name);
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::dng(PhotoFiles::fourFields({40, 40}), 1, 16)));
    RenamedFiles::settle(from, writer);
    std::filesystem::copy_file(path.toStdString(), copy.toStdString());
    std::filesystem::last_write_time(copy.toStdString(), std::filesystem::last_write_time(path.toStdString()));
    run(to, QStringLiteral("INSERT INTO decisions (filename, rating, source) VALUES ('r.nef', 4, 'suggested')"));
    ASSERT_EQ(MetadataWriter().sync({.rating = 4}, copy).kind, MetadataWriter::Outcome::Kind::Written);
    ASSERT_TRUE(QFile::remove(path));
    EXPECT_EQ(adopt().count, 1);
    EXPECT_EQ(DecisionTable::find(**FolderDatabase::open(to), name)->stars(), 4);
}

// Who empties a folder with a file manager finds the same names on the next card.
TEST_F(PhotoMovesTest, PhotosGetNothingFromThoseThatHadTheirNames)
{
    const QDateTime before(QDate(2024, 5, 31), QTime(18, 20, 5)), next(QDate(2024, 6, 2), QTime(9, 47, 41));
    struct Case {
        const char *name;
        QDateTime taken;
        int more = 0; // bytes
        bool keepsStars = true;
        QDateTime corrected = {};
    };
    const Case cases[] = {
        {"next.jpg", next, 0, false},
        {"next after a look.jpg", next, 0, false},
        {"decided.jpg", next, 100'000},
        {"exported.jpg", before, 100'000},
        {"keywords.jpg", before, 4000},
        {"hour.jpg", before, 100'000, true, before.addSecs(3600)},
        {"clock.nef", before, 0, true, before.addSecs(200)},
    };
    QHash<QString, FileStamp> files;
    for (const Case &photo : cases) {
        const QString name = QString::fromLatin1(photo.name), path = FileNames::join(from, name);
        analyse(from, name);
        PhotoFiles::shoot(path, before);
        const FileStatus former = *Files::status(path);
        run(from,
            QStringLiteral("UPDATE photos SET analyzed = 1, file_size = ?, mtime = ?, captured_at = ?, imprint = ?, "
                           "imprint_time = ? WHERE filename = ?"),
            {former.size, former.modified, double(before.toSecsSinceEpoch()), Imprint::read(path), former.modified,
             name});
        if (name.contains(QStringLiteral("look"))) // an analysis found the folder empty
            setAside(name);
        PhotoFiles::shoot(path, photo.taken, photo.more, photo.corrected);
        files[name] = SeenPhoto::now(path).file;
    }
    // Just now, while the folder is looked at.
    writer.write(from, [this](SQLiteDB::Transaction &transaction) {
        QThread::msleep(200);
        const QString name = RowNames(transaction).claim(SeenPhoto::now(from + QStringLiteral("/decided.jpg")));
        DecisionTable::put(transaction, {.filename = name, .rating = 3});
    });
    EXPECT_FALSE(RenamedFiles::settle(from, writer).replaced.isEmpty());

    const auto db = FolderDatabase::open(from);
    for (const Case &photo : cases) {
        const QString name = QString::fromLatin1(photo.name);
        EXPECT_EQ(DecisionTable::find(**db, name).has_value(), photo.keepsStars) << photo.name;
        const auto noted =
            NotedFile::read(**db, QStringLiteral("photos"), QStringLiteral("WHERE filename = ?"), {name});
        EXPECT_EQ(!noted.isEmpty() && noted.first().isMeasured, photo.taken == before) << photo.name;
        EXPECT_TRUE(noted.isEmpty() || noted.first().isLike(files[name])) << photo.name;
    }
    PhotoFiles::shoot(to + QStringLiteral("/next.jpg"), before); // where the former one went
    EXPECT_EQ(adopt().count, 1);
    EXPECT_TRUE(DecisionTable::find(**FolderDatabase::open(to), QStringLiteral("next.jpg")));
}

namespace
{
// Somebody else comes before each write.
class InterruptedWriter : public FolderWriter
{
public:
    InterruptedWriter(DatabaseWriter &writer, std::function<void(const QString &)> interrupt)
        : m_writer(writer), m_interrupt(std::move(interrupt))
    {
    }
    Result<void> writeAndWait(const QString &folder, const Work &work) override
    {
        m_interrupt(folder);
        return m_writer.writeAndWait(folder, work);
    }
    bool isLocked(const QString &folder) override { return m_writer.isLocked(folder); }
    void tellReplaced(const QString &, const QStringList &) override {}

private:
    DatabaseWriter &m_writer;
    const std::function<void(const QString &)> m_interrupt;
};
} // namespace

TEST_F(PhotoMovesTest, TheNextPhotoOfTheNameKeepsItsRowsWhileTheFormerOnesAreCarried)
{
    move(QStringLiteral("a.jpg"));
    bool hasCome = false;
    InterruptedWriter interrupted(writer, [&](const QString &folder) {
        if (folder != from || std::exchange(hasCome, true))
            return;
        EXPECT_EQ(rows(to), QStringLiteral("1111"));
        setAside(QStringLiteral("a.jpg"));
        analyse(from, QStringLiteral("a.jpg"));
    });
    EXPECT_EQ(PhotoMoves::adopt(newFiles(), to, {from}, interrupted).count, 1);
    EXPECT_TRUE(hasCome);
    const auto db = FolderDatabase::open(from);
    EXPECT_TRUE(NotedFile::find(**db, QStringLiteral("a.jpg")));
    EXPECT_TRUE(DecisionTable::find(**db, QStringLiteral("a.jpg")));
}
