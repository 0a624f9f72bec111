#include "Library/LibraryFixture.h"

#include "Edits/EditJson.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Files/Tables/DecisionTable.h"
#include "Images/ImagePipeline.h"
#include "Library/Decisions/Decisions.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/UndoHistory.h"
#include "Platform/System/Files.h"
#include "Platform/System/NewFile.h"
#include "Support/PhotoFiles.h"

#include <QSemaphore>
#include <fcntl.h>
#include <sys/stat.h>

using testing::ElementsAre;

class RescanTest : public LibraryTest
{
protected:
    // The file's row, as an analysis would have left it.
    void storeAnalyzed(const QString &folder, const QString &name)
    {
        const auto status = Files::status(FileNames::join(folder, name));
        store(folder,
              "INSERT OR REPLACE INTO photos (filename, file_size, mtime, analyzed, score_overall) VALUES (?, ?, ?, 1, "
              "77)",
              {name, status->size, status->modified});
    }
    Rescan *m_rescan = m_library->rescan();
};

TEST_F(RescanTest, NewFilesShowTwoSecondsLater)
{
    const QString path = folder("a", {"a.jpg"});
    ASSERT_TRUE(Files::writeAtomically(path + "/c.jpg", "nor is this one"));
    storeAnalyzed(path, "a.jpg");
    open(path);
    ASSERT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 1; }));
    m_library->selection()->setSelectedID("c.jpg");
    int resets = 0;
    QObject::connect(m_library->visible(), &VisiblePhotos::reset, [&] { ++resets; });
    ASSERT_TRUE(Files::writeAtomically(path + "/b.jpg", "not a.jpg under another name"));
    QFile::remove(path + "/a.jpg");
    ASSERT_TRUE(eventually([this] { return shown() == QStringList{"b.jpg", "c.jpg"}; }));
    EXPECT_EQ(resets, 0) << "nothing else on screen moves";
    EXPECT_EQ(m_library->selection()->selectedID(), "c.jpg");
    ASSERT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 2; }));
}

TEST_F(RescanTest, NewFilesShowWhileAnotherProgramGoesOn)
{
    const QString path = folder("a", {"a.jpg"});
    open(path);
    EXPECT_TRUE(eventually([&] {
        EXPECT_TRUE(Files::writeAtomically(path + "/b.jpg", "written again and again"));
        return shown().size() == 2;
    }));
}

TEST_F(RescanTest, APhotoThatWasReplacedWhileAnotherFolderWasOpenShowsItsNewPicture)
{
    ImagePipeline pipeline(m_home.filePath(QStringLiteral("cache")));
    m_services.pipeline = &pipeline;
    makeLibrary();
    const QString first = folder(QStringLiteral("first"), {}), second = folder(QStringLiteral("second"), {});
    const QString path = first + QStringLiteral("/a.jpg");
    const QImage picture = PhotoFiles::fourFields({48, 32});
    const auto shown = [&] {
        std::optional<QByteArray> fields;
        const Request request =
            pipeline.thumbnail(path, [&](const QImage &image) { fields = PhotoFiles::fields(image); });
        EXPECT_TRUE(eventually([&] { return fields.has_value(); }));
        return fields.value_or(QByteArray());
    };
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(picture)));
    open(first);
    EXPECT_EQ(shown(), "RGBW");
    open(second);
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(picture.mirrored())));
    open(first);
    EXPECT_TRUE(eventually([&] { return shown() == "BWRG"; }));
    m_library.reset(); // it needs the pipeline to its end
}

// A Windows share may go away just when a new file takes a photo's place, which has stepped aside for it.
TEST_F(RescanTest, APhotoThatHadSteppedAsideReturnsAlsoWhenItsFolderIsOneOfMany)
{
    const QString path = folder("trip", {"a.jpg"});
    const QString hidden = NewFile::hiddenName("b.jpg").chopped(3) + "b.jpg";
    ASSERT_TRUE(Files::writeAtomically(FileNames::join(path, hidden), "b"));
    QTest::qWait(6000); // until then, somebody may be writing
    m_catalog.known = CatalogListing{.path = path, .entries = {entry({}, "a.jpg")}};
    m_library->loading()->openCollection({LibraryCollection::Topic, "sky", "Sky"});
    EXPECT_TRUE(eventually([&] { return Files::exists(path + "/b.jpg"); }));
}

TEST_F(RescanTest, PhotosOfATopicThatExchangedTheirNamesShowTheirOwnPictures)
{
    ImagePipeline pipeline(m_home.filePath(QStringLiteral("cache")));
    m_services.pipeline = &pipeline;
    makeLibrary();
    const QString path = folder(QStringLiteral("photos"), {}), a = path + "/a.jpg", b = path + "/b.jpg";
    const QImage picture = PhotoFiles::fourFields({48, 32});
    ASSERT_TRUE(Files::writeAtomically(a, PhotoFiles::jpeg(picture)));
    // Of another size: both may be written in one tick of the clock.
    ASSERT_TRUE(Files::writeAtomically(b, PhotoFiles::jpeg(picture.mirrored()) + "more"));
    const auto listed = [](const QString &path, qint64 id) {
        const auto file = Files::status(path);
        return CatalogListing::Entry{{}, FileNames::nameOf(path), {id, {}, file->size, file->modified}, {}};
    };
    const auto shown = [&] {
        std::optional<QByteArray> fields;
        const Request request = pipeline.thumbnail(a, [&](const QImage &image) { fields = PhotoFiles::fields(image); });
        EXPECT_TRUE(eventually([&] { return fields.has_value(); }));
        return fields.value_or(QByteArray());
    };
    m_catalog.known = CatalogListing{.path = path, .entries = {listed(a, 1), listed(b, 2)}};
    m_library->loading()->openCollection({LibraryCollection::Topic, "sky", "Sky"});
    waitUntilRead();
    ASSERT_TRUE(eventually([this] { return m_library->rescan()->newPhotoCount() == 2; })); // both were looked at
    EXPECT_EQ(shown(), "RGBW");
    ASSERT_TRUE(QFile::rename(a, path + "/x"));
    ASSERT_TRUE(QFile::rename(b, a));
    ASSERT_TRUE(QFile::rename(path + "/x", b));
    m_catalog.known->entries = {listed(a, 2), listed(b, 1)};
    Q_EMIT m_catalog.partsChanged(CatalogNeighbour::Tree);
    EXPECT_TRUE(eventually([&] { return shown() == "BWRG"; }));
    m_library.reset(); // it needs the pipeline to its end
}

TEST_F(RescanTest, PhotosThatCannotBeAnalysedAreNewOnceOnly)
{
    const QString path = folder("a", {"a.jpg", "broken.jpg"});
    open(path);
    ASSERT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 2; }));
    m_rescan->setUnusable(path, {{"broken.jpg", *Files::status(path + "/broken.jpg")}});
    m_rescan->rescanFolder();
    EXPECT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 1; }));
    const timespec times[2] = {{5, 0}, {5, 0}};
    ::utimensat(AT_FDCWD, (path + "/broken.jpg").toLocal8Bit().constData(), times, 0);
    m_rescan->rescanFolder();
    EXPECT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 2; })) << "another file by now";
}

TEST_F(RescanTest, AsksForMetadataOnceAndAfterChanges)
{
    const QString path = folder("a", {"a.jpg", "b.jpg"});
    QHash<QString, double> dates;
    QStringList asked;
    m_rescan->setMetadataDates([&] { return dates; });
    QObject::connect(m_rescan, &Rescan::metadataOutdated, [&](const QList<PhotoFile> &files) {
        for (const PhotoFile &file : files) {
            asked << file.id;
            dates[file.id] = file.stamp.mtime;
        }
    });
    open(path);
    ASSERT_TRUE(eventually([&] { return asked.size() == 2; }));
    asked.clear();
    const timespec times[2] = {{5, 0}, {5, 0}};
    ::utimensat(AT_FDCWD, (path + "/b.jpg").toLocal8Bit().constData(), times, 0);
    m_rescan->rescanFolder();
    ASSERT_TRUE(eventually([&] { return !asked.isEmpty(); }));
    EXPECT_THAT(asked, ElementsAre("b.jpg"));
}

TEST_F(RescanTest, MovedPhotosKeepWhatWasKnown)
{
    const QString from = folder("from", {"a.jpg", "b.jpg"});
    const QString to = folder("to", {"z.jpg"});
    storeAnalyzed(from, "a.jpg");
    storeRating(from, "a.jpg", 4);
    m_catalog.analyzed = {from};
    open(to);
    ASSERT_TRUE(QFile::rename(from + "/a.jpg", to + "/a.jpg"));
    m_rescan->rescanFolder();
    ASSERT_TRUE(eventually([this] {
        const Photo *photo = m_library->photos()->photo("a.jpg");
        return photo && photo->rating == 4;
    }));
    EXPECT_EQ(photo("a.jpg").scores.overall, 77);
    EXPECT_TRUE(m_library->status()->note().contains("kept"));
}

TEST_F(RescanTest, RejectsThatAreMovedBackStandWhereTheyStoodBefore)
{
    const QString path = folder("a", {"a.jpg", "c.jpg"}), rejected = folder("a/_Rejected", {"b.jpg"});
    storeAnalyzed(path, "a.jpg");
    storeAnalyzed(path, "c.jpg");
    storeAnalyzed(rejected, "b.jpg");
    store(path, "UPDATE photos SET captured_at = id * 10");
    store(rejected, "UPDATE photos SET captured_at = 15");
    m_catalog.analyzed = {rejected};
    open(path);
    m_library->selection()->choose(); // from now on photos stay where they are
    ASSERT_TRUE(QFile::rename(rejected + "/b.jpg", path + "/b.jpg"));
    m_rescan->rescanFolder();
    EXPECT_TRUE(eventually([this] { return shown() == QStringList{"a.jpg", "b.jpg", "c.jpg"}; }));
}

TEST_F(RescanTest, PhotosThatKeepComingAreLookedForOneSearchAfterTheOther)
{
    std::atomic<int> searches = 0, most = 0;
    std::atomic<bool> isSlow = true;
    m_services.rescore = [&](const QString &, const GroupingParams &) {
        most = std::max<int>(most, ++searches);
        isSlow.wait(true);
        --searches;
    };
    makeLibrary();
    const QStringList names{"a.jpg", "b.jpg", "c.jpg"};
    const QString from = folder("from", names), to = folder("to", {"z.jpg"});
    m_catalog.analyzed = {from};
    open(to);
    for (const QString &name : names) {
        storeAnalyzed(from, name);
        storeRating(from, name, 4);
        ASSERT_TRUE(QFile::rename(FileNames::join(from, name), FileNames::join(to, name)));
        m_library->rescan()->rescanFolder();
        ASSERT_TRUE(eventually([&] { return m_library->photos()->photo(name) && searches > 0; }));
    }
    QTest::qWait(300); // for a search that mustn't begin
    isSlow = false;
    isSlow.notify_all();
    for (const QString &name : names)
        EXPECT_TRUE(eventually([&] { return photo(name).rating == 4; })) << name.toStdString();
    EXPECT_EQ(most, 1);
    m_library.reset(); // it needs the scoring to its end
}

// Whoever plans a book of them must know which ones were rejected.
TEST_F(RescanTest, PhotosThatMoveElsewhereInTheLibraryTakeAlongWhatWasKnown)
{
    const QString from = folder("from", {"a.jpg", "b.jpg"}), to = folder("to", {});
    storeAnalyzed(from, "a.jpg");
    storeRating(from, "a.jpg", 4);
    open(folder("shown", {"z.jpg"}));
    ASSERT_TRUE(QFile::rename(from + "/a.jpg", to + "/a.jpg"));
    const auto ratingOf = [&](const char *name) -> std::optional<qint64> {
        const auto db = FolderDatabase::openExisting(to);
        const auto row = db && *db ? DecisionTable::find(**db, name) : std::nullopt;
        return row ? row->rating : std::nullopt;
    };
    const auto file = FileStamp::of(*Files::status(to + "/a.jpg"));
    Q_EMIT m_catalog.photosMoved({{to, {{"a.jpg", file}}, {from}}});
    ASSERT_TRUE(eventually([&] { return ratingOf("a.jpg") == 4; }));
    // And once more, to another name.
    ASSERT_TRUE(QFile::rename(to + "/a.jpg", to + "/c.jpg"));
    Q_EMIT m_catalog.photosMoved({{to, {{"c.jpg", file}}, {to}}});
    EXPECT_TRUE(eventually([&] { return ratingOf("c.jpg") == 4; }));
    // The next card's photo has the name now.
    PhotoFiles::shoot(to + "/c.jpg", QDateTime(QDate(2025, 3, 2), QTime(10, 0)));
    Q_EMIT m_catalog.photosMoved({{to, {}, {to}}});
    EXPECT_TRUE(eventually([&] { return !ratingOf("c.jpg"); }));
}

TEST_F(RescanTest, WhoeverQuitsDoesNotWaitUntilAllMovedPhotosAreFollowed)
{
    constexpr int Folders = 30;
    QSemaphore followed;
    m_services.rescore = [&](const QString &, const GroupingParams &) {
        followed.release();
        QThread::msleep(50);
    };
    makeLibrary();
    QList<CatalogMove> moves;
    for (int i = 0; i < Folders; ++i) {
        const QString from = folder(QStringLiteral("from%1").arg(i), {"a.jpg"});
        const QString to = folder(QStringLiteral("to%1").arg(i), {});
        storeAnalyzed(from, "a.jpg");
        ASSERT_TRUE(QFile::rename(from + "/a.jpg", to + "/a.jpg"));
        moves.append({to, {{"a.jpg", FileStamp::of(*Files::status(to + "/a.jpg"))}}, {from}});
    }
    Q_EMIT m_catalog.photosMoved(moves);
    followed.acquire();
    m_library.reset();
    EXPECT_LT(followed.available(), Folders);
}

TEST_F(RescanTest, StarsAndEditsBehindALockFollowTheirPhotoToAnotherName)
{
    PhotoEdit brighter;
    brighter.manual.exposure = 1;
    const QString path = folder("a", {});
    ASSERT_TRUE(Files::writeAtomically(path + "/a.jpg", "a"));
    ASSERT_TRUE(Files::writeAtomically(path + "/b.jpg", "bb"));
    storeRating(path, "b.jpg", 2);
    open(path);
    m_library->edits()->setEnabled(true);
    ASSERT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 2; }));
    const auto db = FolderDatabase::openExisting(path);
    SQLiteDB::Transaction anothers(**db);
    m_databases.setPatience(std::chrono::milliseconds(50));
    m_library->selection()->setSelectedID("a.jpg");
    m_library->decisions()->setRating(5, false);
    ASSERT_TRUE(eventually([this] { return m_library->edits()->canEdit(photo("a.jpg")); }));
    m_library->edits()->perform("Exposure", {{"a.jpg", brighter}});
    ASSERT_TRUE(eventually([this] { return !m_databases.locked().isEmpty(); }));
    ASSERT_TRUE(QFile::rename(path + "/a.jpg", path + "/c.jpg"));
    ASSERT_TRUE(QFile::rename(path + "/b.jpg", path + "/a.jpg"));
    ASSERT_TRUE(eventually([this] { return m_library->photos()->photo("c.jpg"); }));
    waitUntilRead();
    EXPECT_EQ(photo("c.jpg").rating, 5);
    EXPECT_EQ(photo("a.jpg").rating, 2) << "which the database still has under its old name";
    ASSERT_TRUE(eventually([this] { return !m_library->edits()->isLoading(); }));
    EXPECT_EQ(m_library->edits()->edit(photo("c.jpg")), brighter);
}

TEST_F(RescanTest, ALockOnOneFolderHoldsBackNoNewsOfTheOthers)
{
    const QString root = m_home.filePath("root"), other = folder("root/other", {"c.jpg"});
    const QString path = folder("root/renamed", {});
    ASSERT_TRUE(Files::writeAtomically(path + "/a.jpg", "a"));
    ASSERT_TRUE(Files::writeAtomically(path + "/b.jpg", "bb"));
    storeRating(path, "a.jpg", 1);
    storeRating(path, "b.jpg", 2);
    storeRating(other, "c.jpg", 3);
    PhotoEdit brighter;
    brighter.manual.exposure = 1;
    store(path, "INSERT INTO edits (filename, settings) VALUES ('b.jpg', ?)", {*EditJson::json(brighter)});
    m_library->edits()->setEnabled(true);
    const auto listed = [](const QString &path, qint64 id) {
        const auto file = Files::status(path);
        return CatalogListing::Entry{FileNames::nameOf(FileNames::folderOf(path)),
                                     FileNames::nameOf(path),
                                     {id, {}, file->size, file->modified},
                                     {}};
    };
    m_catalog.known = CatalogListing{
        .path = root, .entries = {listed(path + "/a.jpg", 1), listed(path + "/b.jpg", 2), listed(other + "/c.jpg", 3)}};
    m_library->loading()->openCollection({LibraryCollection::Date, "2024", "2024"});
    waitUntilRead();
    ASSERT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 3; })); // all were looked at

    const auto db = FolderDatabase::openExisting(path);
    std::optional<SQLiteDB::Transaction> anothers(**db);
    m_databases.setPatience(std::chrono::milliseconds(50));
    ASSERT_TRUE(QFile::rename(path + "/a.jpg", path + "/x.jpg"));
    ASSERT_TRUE(QFile::rename(path + "/b.jpg", path + "/a.jpg"));
    m_catalog.known->entries = {listed(path + "/x.jpg", 1), listed(path + "/a.jpg", 2), listed(other + "/c.jpg", 3)};
    Q_EMIT m_catalog.partsChanged(CatalogNeighbour::Tree);
    ASSERT_TRUE(eventually([this] { return m_library->photos()->photo("renamed/x.jpg"); }));
    store(other, "UPDATE decisions SET rating = 5");
    m_library->reloading()->reload();
    EXPECT_TRUE(eventually([this] { return photo("other/c.jpg").rating == 5; }));
    EXPECT_EQ(photo("renamed/x.jpg").rating, 1);
    EXPECT_EQ(photo("renamed/a.jpg").rating, 2) << "which the database still has under its old name";
    ASSERT_TRUE(eventually([this] { return !m_library->edits()->isLoading(); }));
    EXPECT_EQ(m_library->edits()->all(), (PhotoEdits::Edits{{"renamed/a.jpg", brighter}}));

    store(other, "UPDATE decisions SET rating = 4");
    anothers.reset();
    EXPECT_TRUE(eventually([this] { return photo("other/c.jpg").rating == 4; }));
    waitUntilRead();
    EXPECT_EQ(photo("renamed/x.jpg").rating, 1);
    EXPECT_EQ(photo("renamed/a.jpg").rating, 2);
}

TEST_F(RescanTest, DecisionsOfAnotherComputerShow)
{
    const QString path = folder("a", {"a.jpg"});
    storeRating(path, "a.jpg", 1);
    open(path);
    const auto decide = [](SQLiteDB::Transaction &transaction) { transaction.exec("UPDATE decisions SET rating = 5"); };
    EXPECT_TRUE(DatabaseWriter().writeAndWait(path, decide));
    m_rescan->rescanFolder();
    EXPECT_TRUE(eventually([this] { return photo("a.jpg").rating == 5; }));

    const int generation = m_library->reloading()->generation();
    m_library->decisions()->setRating(3, false);
    m_databases.release(path);
    m_databases.wait();
    m_rescan->rescanFolder();
    QTest::qWait(300);
    EXPECT_EQ(m_library->reloading()->generation(), generation) << "what was decided here is known";
}

TEST_F(RescanTest, PhotosThatWereNeverAnalysedKeepTheirStars)
{
    const QString from = folder("from", {"a.jpg", "b.jpg"});
    const QString to = folder("to", {"z.jpg"});
    storeRating(from, "b.jpg", 2); // by an earlier version
    m_catalog.analyzed = {from};
    open(from);
    m_library->selection()->setSelectedID("a.jpg");
    m_library->decisions()->setRating(4, false);
    ASSERT_TRUE(eventually([&] {
        int noted = 0;
        const auto db = FolderDatabase::openExisting(from);
        (void)(*db)->query("SELECT 1 FROM photos", {}, [&](const SQLiteDB::Row &) { ++noted; });
        return noted == 2;
    }));
    for (const char *name : {"/a.jpg", "/b.jpg"})
        ASSERT_TRUE(QFile::rename(from + name, to + name));
    open(to);
    EXPECT_TRUE(eventually([this] { return photo("a.jpg").rating == 4 && photo("b.jpg").rating == 2; }));
}

TEST_F(RescanTest, ARenamedPhotoKeepsItsStarsWhenTheNextOneHasItsName)
{
    for (const bool isMeasured : {false, true}) {
        const QString path = folder(isMeasured ? "measured" : "new", {});
        ASSERT_TRUE(Files::writeAtomically(path + "/a.jpg", QByteArray(100'000, 'a')));
        if (isMeasured)
            storeAnalyzed(path, "a.jpg");
        open(path);
        m_library->selection()->setSelectedID("a.jpg");
        m_library->decisions()->setRating(4, false);
        m_databases.wait();
        ASSERT_TRUE(QFile::rename(path + "/a.jpg", path + "/best.jpg"));
        ASSERT_TRUE(Files::writeAtomically(path + "/a.jpg", QByteArray(200'000, 'b')));
        m_rescan->rescanFolder();
        EXPECT_TRUE(eventually([this] {
            const Photo *photo = m_library->photos()->photo("best.jpg");
            return photo && photo->rating == 4;
        })) << isMeasured;
    }
}

TEST_F(RescanTest, StarsOutliveAFolderThatIsDeletedOnceItsPhotosHaveMoved)
{
    const QString from = folder("from", {"a.jpg", "b.jpg"});
    const QString to = folder("to", {"z.jpg"});
    {
        const auto db = FolderDatabase::open(from); // b.jpg was rated by an earlier version
        const auto file = *Files::status(from + "/b.jpg");
        ASSERT_TRUE((*db)->exec("INSERT INTO photos (filename, file_size, mtime) VALUES ('b.jpg', ?, ?)",
                                {file.size, file.modified}) &&
                    (*db)->exec("INSERT INTO decisions (filename, rating) VALUES ('b.jpg', 2)"));
    }
    open(from);
    m_library->selection()->setSelectedID("a.jpg");
    m_library->decisions()->setRating(4, false);
    ASSERT_TRUE(eventually([this] {
        int kept = 0;
        const auto db = SQLiteDB::open(m_home.filePath("Pickframe/work.db"));
        return db && (*db)->tableExists("work") &&
               (*db)->query("SELECT DISTINCT filename FROM work WHERE rating IS NOT NULL", {},
                            [&](const SQLiteDB::Row &) { ++kept; }) &&
               kept == 2;
    }));
    for (const char *name : {"/a.jpg", "/b.jpg"})
        ASSERT_TRUE(QFile::rename(from + name, to + name));
    ASSERT_TRUE(QDir(from).removeRecursively());
    open(to);
    EXPECT_TRUE(eventually([this] { return photo("a.jpg").rating == 4 && photo("b.jpg").rating == 2; }));
}

TEST_F(RescanTest, PicturesThatEarlierVersionsDidNotNoteAreNotedOnceTheirFolderIsOpen)
{
    const QString path = folder("a", {"a.jpg", "b.jpg"});
    for (const char *name : {"a.jpg", "b.jpg"})
        storeAnalyzed(path, name);
    open(path);
    EXPECT_TRUE(eventually([&] {
        int noted = 0;
        return (*FolderDatabase::open(path))
                   ->query("SELECT 1 FROM photos WHERE imprint IS NOT NULL", {},
                           [&](const SQLiteDB::Row &) { ++noted; }) &&
               noted == 2;
    }));
}

namespace
{
// Each card has an IMG_0001.
class NextCardTest : public RescanTest
{
protected:
    void shoot(int day) const
    {
        const QDateTime taken = QDateTime(QDate(2024, 5, 31), QTime(18, 20)).addDays(day);
        for (int i = 1; i < 4; ++i)
            PhotoFiles::shoot(m_import + QStringLiteral("/%1.jpg").arg(i), taken.addSecs(i));
    }
    // The first card's photos get 1 to 3 stars, and are moved on.
    void rateAll()
    {
        shoot(0);
        open(m_import);
        for (const char *id : {"1.jpg", "2.jpg", "3.jpg"}) {
            m_library->selection()->setSelectedID(id);
            m_library->decisions()->setRating(id[0] - '0', false);
        }
        m_databases.wait();
    }
    void archive() const
    {
        for (const char *name : {"/1.jpg", "/2.jpg", "/3.jpg"})
            ASSERT_TRUE(QFile::rename(m_import + name, m_archive + name));
    }
    QString stars() const
    {
        QString all;
        for (const Photo &photo : m_library->photos()->list())
            all += QString::number(photo.rating);
        return all;
    }

    const QString m_import = folder("import", {}), m_archive = folder("archive", {});
};
} // namespace

TEST_F(NextCardTest, ItsPhotosAreNewAndThoseBeforeKeepTheirStars)
{
    rateAll();
    open(m_archive);
    archive();
    shoot(2);
    QStringList seen;
    QObject::connect(m_library->photos(), &PhotoStore::published, m_library.get(), [&] { seen << stars(); });
    open(m_import);
    seen.removeAll("000");
    EXPECT_EQ(seen, QStringList()) << "not for a moment";
    EXPECT_EQ(stars(), "000");
    open(m_archive);
    EXPECT_TRUE(eventually([&] { return stars() == "123"; })) << qPrintable(stars());
}

TEST_F(NextCardTest, ItsPhotosStandInTheirOwnOrder)
{
    rateAll();
    store(m_import, "UPDATE photos SET analyzed = 1, captured_at = -filename");
    open(m_import);
    ASSERT_EQ(shown(), (QStringList{"3.jpg", "2.jpg", "1.jpg"}));
    m_library->selection()->choose(); // which holds the order while the same photos are there
    archive();
    shoot(2);
    m_rescan->rescanFolder();
    EXPECT_TRUE(eventually([this] { return shown() == QStringList{"1.jpg", "2.jpg", "3.jpg"}; }));
}

class NextCardFilesTest : public NextCardTest, public testing::WithParamInterface<bool>
{
};

TEST_P(NextCardFilesTest, ItsPhotosHaveTheStarsOfTheirOwnFiles)
{
    MetadataWriter files;
    m_services.metadata = &files;
    makeLibrary();
    const auto write = [&](const QString &name, int stars) {
        (void)files.sync({.rating = stars}, FileNames::join(m_import, name));
    };
    shoot(0);
    write("3.jpg", 3);
    if (GetParam()) // else the folder has no database
        storeRating(m_import, "3.jpg", 3);
    open(m_import);
    ASSERT_TRUE(eventually([this] { return m_library->fileState()->fileMeta().size() == 3; }));
    archive();
    shoot(2);
    write("1.jpg", 5);
    PhotoFiles::shoot(m_import + "/4.jpg", QDateTime(QDate(2024, 6, 3), QTime(9, 0)));
    m_library->rescan()->rescanFolder();
    EXPECT_TRUE(eventually([&] { return stars() == "5000"; })) << qPrintable(stars());
    open(m_archive);
    EXPECT_TRUE(eventually([&] { return stars() == "003"; })) << qPrintable(stars());
    m_library.reset(); // it needs the writer to its end
}
INSTANTIATE_TEST_SUITE_P(Stored, NextCardFilesTest, testing::Bool());

TEST_F(NextCardTest, ItsPhotosShowAlsoWhileAnotherProgramHoldsTheDatabase)
{
    rateAll();
    open(m_archive);
    archive();
    shoot(2);
    const auto db = FolderDatabase::openExisting(m_import);
    std::optional<SQLiteDB::Transaction> anothers(**db);
    m_library->loading()->open(m_import, false);
    EXPECT_TRUE(eventually([this] { return stars() == "000"; }));
    EXPECT_TRUE(m_library->reloading()->isReading());
    anothers.reset();
    waitUntilRead();
    EXPECT_EQ(stars(), "000");
}

TEST_F(NextCardTest, WhatWasDoneBeforeIsTakenBackOnNoneOfItsPhotos)
{
    rateAll();
    PhotoEdit brighter;
    brighter.manual.exposure = 1;
    m_library->edits()->setEnabled(true);
    ASSERT_TRUE(eventually([this] { return m_library->edits()->canEdit(photo("1.jpg")); }));
    m_library->edits()->perform("Exposure", {{"1.jpg", brighter}});
    m_databases.wait();
    archive();
    shoot(2);
    m_rescan->rescanFolder();
    ASSERT_TRUE(eventually([&] { return stars() == "000"; })) << qPrintable(stars());
    for (int step = 0; step < 4; ++step)
        m_library->undoHistory()->undo();
    for (int step = 0; step < 4; ++step)
        m_library->undoHistory()->redo();
    m_databases.wait();
    EXPECT_EQ(stars(), "000");
    EXPECT_TRUE(eventually([this] { return m_library->edits()->all().isEmpty(); }));
    open(m_archive);
    EXPECT_TRUE(eventually([&] { return stars() == "123"; })) << qPrintable(stars());
    open(m_import);
    EXPECT_EQ(stars(), "000");
}

TEST_F(RescanTest, StarsGivenJustAfterARenameStay)
{
    const QString path = folder("a", {"a.jpg", "b.jpg"});
    open(path);
    ASSERT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 2; }));
    ASSERT_TRUE(QFile::rename(path + "/a.jpg", path + "/c.jpg"));
    m_library->selection()->setSelectedID("a.jpg");
    m_library->decisions()->setRating(4, false);
    m_rescan->rescanFolder();
    EXPECT_TRUE(eventually([this] {
        const Photo *photo = m_library->photos()->photo("c.jpg");
        return photo && photo->rating == 4;
    }));
}

// The files are all as large as each other, and nearly as old.
TEST_F(RescanTest, PhotosThatAreNumberedAnewStayWhatTheyAre)
{
    const QString path = folder("a", {"1.jpg", "2.jpg", "3.jpg", "4.jpg", "5.jpg"});
    open(path);
    m_library->edits()->setEnabled(true);
    ASSERT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 5; }));
    const auto rate = [this](const char *id, int stars) {
        m_library->selection()->setSelectedID(id);
        m_library->decisions()->setRating(stars, false);
    };
    for (const char *id : {"1.jpg", "2.jpg", "3.jpg", "4.jpg", "5.jpg"})
        rate(id, id[0] - '0');
    PhotoEdit edit;
    edit.manual.exposure = 1;
    m_library->edits()->perform("Exposure", {{"4.jpg", edit}});
    m_databases.wait();
    DatabaseWriter elsewhere; // in a second window, or on another computer
    LibraryServices services = m_services;
    services.databases = &elsewhere;
    Library another(services);
    another.loading()->open(path, false);
    ASSERT_TRUE(eventually([&] { return another.rescan()->newPhotoCount() == 5; }));

    ASSERT_TRUE(QFile::remove(path + "/2.jpg"));
    for (const char *id : {"3.jpg", "4.jpg", "5.jpg"})
        ASSERT_TRUE(QFile::rename(path + u'/' + id, path + QStringLiteral("/%1.jpg").arg(id[0] - '1')));
    rate("4.jpg", 1); // nobody here has noticed
    m_rescan->rescanFolder();
    another.rescan()->rescanFolder();
    const auto stars = [](const Library &library) {
        QString all;
        for (const Photo &photo : library.photos()->list())
            all += photo.id.at(0) + QStringLiteral(":%1 ").arg(photo.rating);
        return all;
    };
    const auto isRead = [&] { return stars(*m_library) == "1:1 2:3 3:1 4:5 " && stars(another) == stars(*m_library); };
    EXPECT_TRUE(eventually(isRead)) << stars(*m_library).toStdString() << stars(another).toStdString();
    EXPECT_EQ(m_library->selection()->selectedID(), "3.jpg");
    m_library->undoHistory()->undo();
    EXPECT_EQ(stars(*m_library), "1:1 2:3 3:4 4:5 ");
    EXPECT_EQ(m_library->edits()->all(), (PhotoEdits::Edits{{"3.jpg", edit}}));

    makeLibrary();
    open(path);
    EXPECT_EQ(stars(*m_library), "1:1 2:3 3:4 4:5 ") << "and so it is stored";
}

TEST_F(RescanTest, PhotosThatSwapTheirNamesTakeTheirStarsAlong)
{
    const QString path = folder("a", {"1.jpg", "2.jpg", "3.jpg"});
    open(path);
    ASSERT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 3; }));
    m_library->selection()->setSelectedID("1.jpg");
    m_library->decisions()->setRating(5, false);
    ASSERT_TRUE(QFile::rename(path + "/1.jpg", path + "/x"));
    ASSERT_TRUE(QFile::rename(path + "/2.jpg", path + "/1.jpg"));
    ASSERT_TRUE(QFile::rename(path + "/x", path + "/2.jpg"));
    m_rescan->rescanFolder();
    EXPECT_TRUE(eventually([this] { return photo("2.jpg").rating == 5 && photo("1.jpg").rating == 0; }));
    EXPECT_EQ(m_library->selection()->selectedID(), "2.jpg");
}

TEST_F(RescanTest, AReadingInTheMiddleOfARenameMixesNothing)
{
    const QString path = folder("a", {});
    const auto move = [&](const QString &from, const QString &to) {
        ASSERT_TRUE(QFile::rename(path + u'/' + from, path + u'/' + to));
    };
    for (int number = 1; number <= 4; ++number)
        ASSERT_TRUE(Files::writeAtomically(path + QStringLiteral("/%1.jpg").arg(number), QByteArray(number, 'x')));
    open(path);
    ASSERT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 4; }));
    for (int number = 1; number <= 4; ++number) {
        m_library->selection()->setSelectedID(QStringLiteral("%1.jpg").arg(number));
        m_library->decisions()->setRating(number, false);
    }
    m_databases.wait();
    for (int number = 1; number <= 4; ++number) // by way of names that no photo has
        move(QStringLiteral("%1.jpg").arg(number), QStringLiteral("%1.tmp").arg(number));
    move("1.tmp", "4.jpg");
    m_library->reloading()->reload();
    QTest::qWait(100);
    for (int number = 2; number <= 4; ++number)
        move(QStringLiteral("%1.tmp").arg(number), QStringLiteral("%1.jpg").arg(5 - number));
    const auto stars = [this] {
        QString all;
        for (const Photo &photo : m_library->photos()->list())
            all += QString::number(photo.rating);
        return all;
    };
    EXPECT_TRUE(eventually([&] { return stars() == "4321"; })) << stars().toStdString();
}

TEST_F(RescanTest, ARenameAfterTheLastLookIsFollowedByTheReadingThatFindsIt)
{
    const QString path = folder("a", {"b.jpg"});
    ASSERT_TRUE(Files::writeAtomically(path + "/a.jpg", "picture"));
    open(path);
    Reloading &reloading = *m_library->reloading();
    ASSERT_TRUE(eventually([&] { return m_rescan->newPhotoCount() == 2; }));
    const FileLook look = reloading.job().lookAtAll();
    ASSERT_TRUE(QFile::rename(path + "/a.jpg", path + "/c.jpg"));
    reloading.reload();
    EXPECT_FALSE(reloading.follow(look));
    waitUntilRead();
    EXPECT_THAT(shown(), ElementsAre("b.jpg", "c.jpg"));
}

// Nobody has analysed them, and some came when the others were decided already.
TEST_F(RescanTest, PhotosThatWereNumberedAnewSinceTheyWereOpenAreKnown)
{
    PhotoEdit edit;
    edit.manual.exposure = 1;
    for (const bool isEdited : {false, true}) {
        const QString path = folder(isEdited ? "edited" : "rated", {});
        const auto add = [&](int number) { // each of another size
            ASSERT_TRUE(Files::writeAtomically(path + QStringLiteral("/%1.jpg").arg(number), QByteArray(number, 'x')));
        };
        const auto areNoted = [&](int count) {
            return eventually([&] {
                int noted = 0;
                const auto db = FolderDatabase::openExisting(path);
                if (db && *db)
                    (void)(*db)->query("SELECT 1 FROM photos", {}, [&](const SQLiteDB::Row &) { ++noted; });
                return noted == count;
            });
        };
        for (const int number : {1, 2, 3})
            add(number);
        m_library->edits()->setEnabled(true);
        open(path);
        ASSERT_TRUE(eventually([this] { return m_rescan->newPhotoCount() == 3 && m_library->edits()->canEdit(); }));
        m_library->selection()->setSelectedID("2.jpg");
        if (isEdited)
            m_library->edits()->perform("Exposure", {{"2.jpg", edit}});
        else
            m_library->decisions()->setRating(2, false);
        ASSERT_TRUE(areNoted(3)) << isEdited;
        add(4);
        m_rescan->rescanFolder();
        ASSERT_TRUE(areNoted(4));
        makeLibrary();
        m_rescan = m_library->rescan();
        m_library->edits()->setEnabled(true);
        ASSERT_TRUE(QFile::remove(path + "/2.jpg"));
        ASSERT_TRUE(QFile::rename(path + "/4.jpg", path + "/2.jpg"));
        open(path);
        EXPECT_TRUE(eventually([this] {
            return photo("2.jpg").rating == 0 && m_library->edits()->canEdit() && m_library->edits()->all().isEmpty();
        })) << isEdited;
    }
}

TEST_F(RescanTest, AMoveThatIsACopyFirstIsFoundLater)
{
    const QString from = folder("from", {"a.jpg"});
    const QString to = folder("to", {"z.jpg"});
    storeAnalyzed(from, "a.jpg");
    storeRating(from, "a.jpg", 4);
    m_catalog.analyzed = {from};
    open(to);
    ASSERT_TRUE(Files::copyWithoutReplacing(from + "/a.jpg", to + "/a.jpg"));
    m_rescan->rescanFolder();
    ASSERT_TRUE(eventually([this] { return m_library->photos()->photo("a.jpg"); }));
    QTest::qWait(500);
    EXPECT_EQ(photo("a.jpg").rating, 0);
    QFile::remove(from + "/a.jpg");
    ASSERT_TRUE(eventually([this] { return photo("a.jpg").rating == 4; }));
}

TEST_F(LibraryTest, BatchedWritesReachTheirFoldersTogether)
{
    const QString path = folder("a", {"a.jpg"});
    open(path);
    FolderSources *sources = m_library->sources();
    const auto write = [](SQLiteDB::Transaction &transaction) {
        transaction.exec("INSERT INTO decisions (filename) VALUES ('a.jpg')");
    };
    EXPECT_FALSE(sources->writeDB(0, FolderSources::Missing::Skip, write));
    EXPECT_FALSE(sources->writeDB(1, FolderSources::Missing::Create, write));
    EXPECT_FALSE(QFile::exists(path + "/.pickframe-native.db"));
    QList<bool> answers;
    const auto answer = [&](const Result<void> &result) { answers << bool(result); };
    sources->batched([&] {
        sources->batched([&] { sources->writeDB(0, FolderSources::Missing::Create, write, answer); });
        sources->writeDB(0, FolderSources::Missing::Create, write, answer); // the same row again
    });
    ASSERT_TRUE(eventually([&] { return answers.size() == 2; }));
    EXPECT_THAT(answers, ElementsAre(false, false)) << "all or nothing";
    sources->writeDB(0, FolderSources::Missing::Create, write, answer);
    ASSERT_TRUE(eventually([&] { return answers.size() == 3; }));
    EXPECT_TRUE(answers.last());
    EXPECT_TRUE(sources->writeDB(0, FolderSources::Missing::Skip, write));
}

TEST_F(LibraryTest, RegroupsWithTheNewestParameters)
{
    const QString path = folder("a", {"a.jpg", "b.jpg", "c.jpg"});
    for (const char *name : {"a.jpg", "b.jpg", "c.jpg"}) {
        store(path,
              "INSERT INTO photos (filename, analyzed, captured_at, score_base, embedding) VALUES (?, 1, ?, 60, ?)",
              {QString(name), name[0] * 10.0, QList<float>{1, 0}});
    }
    open(path);
    EXPECT_EQ(m_library->photos()->groupCount(), 1);
    int regroupings = 0;
    QObject::connect(m_library->grouping(), &Grouping::regrouped, [&] { ++regroupings; });
    m_library->grouping()->setMaxGap(15);
    m_library->grouping()->setMaxGap(12);
    m_library->grouping()->setMaxGap(5);
    ASSERT_TRUE(eventually([&] { return regroupings > 0; }));
    EXPECT_EQ(regroupings, 1);
    EXPECT_EQ(m_library->photos()->groupCount(), 3);
    EXPECT_EQ(m_settings.get(Setting::groupMaxGap), 5);
    m_library->grouping()->setMaxGap(5);
    QTest::qWait(60);
    EXPECT_EQ(regroupings, 1);
}

TEST_F(RescanTest, ThePhotosOfTheNextCardShowNoStarsOfThoseThatHadTheirNames)
{
    const QString inbox = folder(QStringLiteral("inbox"), {}), path = inbox + QStringLiteral("/a.jpg");
    const QDateTime taken(QDate(2024, 5, 31), QTime(18, 20, 5));
    PhotoFiles::shoot(path, taken);
    storeAnalyzed(inbox, QStringLiteral("a.jpg"));
    store(inbox, QStringLiteral("UPDATE photos SET captured_at = ?"), {double(taken.toSecsSinceEpoch())});
    storeRating(inbox, QStringLiteral("a.jpg"), 5);
    PhotoFiles::shoot(path, taken.addDays(2).addSecs(444), 100'000);
    open(inbox);
    EXPECT_TRUE(eventually([&] { return photo(QStringLiteral("a.jpg")).rating == 0; }));
}
