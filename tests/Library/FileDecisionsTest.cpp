#include "Files/Metadata/MetadataWriter.h"
#include "Files/Tables/DecisionTable.h"
#include "Images/ImagePipeline.h"
#include "Library/Decisions/BackgroundRating.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Decisions/Rotation.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/PhotoFiles/FileComparison.h"
#include "Library/PhotoFiles/FileOutput.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/PhotoFiles/FileTransfers.h"
#include "Library/PhotoFiles/FileWork.h"
#include "Library/PhotoFiles/PhotoTransfer.h"
#include "Library/Reading/Analysis.h"
#include "Library/StatusNotes.h"
#include "Library/UndoHistory.h"
#include "LibraryFixture.h"
#include "Platform/Metadata/XmpTree.h"
#include "Support/LocklessDrive.h"
#include "Support/PhotoFiles.h"

#include <QDir>
#include <QSemaphore>
#include <sys/stat.h>
#include <unistd.h>

namespace
{
QString text(const char *text)
{
    return QString::fromUtf8(text);
}

class FileDecisionsTest : public LibraryTest
{
protected:
    FileDecisionsTest()
    {
        m_services.metadata = &m_writer;
        m_services.prompts = &m_prompts;
        makeLibrary();
        m_library->visible()->setFilter(Filter::All);
    }
    ~FileDecisionsTest() override { m_library.reset(); } // it needs the writer to its end
    QString save(const char *name, const QByteArray &bytes)
    {
        QDir().mkpath(FileNames::folderOf(path(name)));
        QFile file(path(name));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(bytes);
        return file.fileName();
    }
    QString path(const char *name) const { return m_folder + u'/' + text(name); }
    static QByteArray jpeg() // each is another photo
    {
        static quint32 photos = 0;
        return PhotoFiles::jpeg(PhotoFiles::moment({48, 32}, ++photos), {1});
    }
    void swapNames(const char *a, const char *b)
    {
        ASSERT_TRUE(QFile::rename(path(a), path("aside")));
        ASSERT_TRUE(QFile::rename(path(b), path(a)));
        ASSERT_TRUE(QFile::rename(path("aside"), path(b)));
    }
    // Until it is known what the files say, but for those that say nothing.
    void openPhotos(int unreadable = 0)
    {
        open(m_folder);
        ASSERT_TRUE(eventually(
            [&] { return m_library->fileState()->fileMeta().size() == m_library->photos()->count() - unreadable; }));
    }
    void decide(const char *id, int stars)
    {
        m_library->selection()->setSelectedID(text(id));
        m_library->decisions()->setRating(stars, false);
    }
    void turn(const char *id) { m_library->rotation()->rotate({text(id)}, 1); }
    // Until the command has asked so many questions, reports among them, and its work has ended.
    void waitForQuestions(int count)
    {
        int looks = 0; // the last answer may still be on its way
        ASSERT_TRUE(eventually([&] {
            const bool isCalm = m_prompts.asked.size() >= count && !m_library->fileWork()->isRunning();
            looks = isCalm ? looks + 1 : 0;
            return looks > 3;
        }));
        QTest::qWait(50);
        waitUntilRead();
        EXPECT_EQ(m_prompts.asked.size(), count);
    }
    // With a history, in which photos that were moved are looked for.
    void openTwoPhotos(FolderHistory &history)
    {
        m_services.history = &history;
        makeLibrary();
        for (const char *name : {"a.jpg", "b.jpg"})
            save(name, jpeg());
        openPhotos();
    }
    Photo photo(const char *id) const { return m_library->photos()->find(text(id)); }
    QList<qint64> storedRotations(const char *name)
    {
        m_databases.wait();
        QList<qint64> found;
        const auto db = FolderDatabase::openExisting(m_folder);
        EXPECT_TRUE((*db)->query(text("SELECT rotation FROM decisions WHERE filename = ?"), {text(name)},
                                 [&](const auto &row) { found.append(row.integer(0).value_or(0)); }));
        return found;
    }

    const QImage m_picture = PhotoFiles::fourFields({48, 32});
    const QString m_folder = m_home.filePath(text("photos"));
    MetadataWriter m_writer;
    Prompts m_prompts;
};
} // namespace

TEST_F(FileDecisionsTest, KnowsWhichFilesAreBehind)
{
    save("a.jpg", jpeg());
    save("b.jpg", jpeg());
    save("text.jpg", "no photo");
    openPhotos(1);
    EXPECT_EQ(m_library->fileState()->unsavedCount(), 0);
    decide("a.jpg", 4);
    decide("text.jpg", 4);
    turn("b.jpg");
    EXPECT_TRUE(m_library->fileState()->isUnsavedID(text("a.jpg")));
    EXPECT_TRUE(m_library->fileState()->isUnsavedID(text("b.jpg")));
    EXPECT_FALSE(m_library->fileState()->isUnsavedID(text("text.jpg")));
    m_library->undoHistory()->undo();
    EXPECT_EQ(m_library->fileState()->unsavedIDs(), QSet{text("a.jpg")});
}

TEST_F(FileDecisionsTest, EditsGoIntoTheFilesAndComeFromThem)
{
    save("a.jpg", jpeg());
    save("b.jpg", jpeg());
    openPhotos();
    PhotoEdits *edits = m_library->edits();
    edits->setEnabled(true);
    PhotoEdit edit;
    edit.manual.exposure = 1;
    edit.blackWhite.emplace();
    edits->perform(text("Edit"), {{text("a.jpg"), edit}});
    const FileState &files = *m_library->fileState();
    ASSERT_TRUE(eventually([&] { return files.unsavedIDs() == QSet{text("a.jpg")}; }));
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(2);
    EXPECT_TRUE(eventually([&] { return files.unsavedCount() == 0; }));

    // Somebody who has the file alone sees the edit.
    EXPECT_EQ(files.fileMeta().value(text("a.jpg")).edit, edit);
}

TEST_F(FileDecisionsTest, CropsOfOtherProgramsLieRightWhileTurnsAreWritten)
{
    PhotoEdit cropped;
    cropped.crop = Crop{{0, 0, 0.5, 1}, 0};
    ASSERT_EQ(m_writer.sync({.edit = cropped}, save("a.jpg", jpeg())).kind, MetadataWriter::Outcome::Kind::Written);
    PhotoEdits *edits = m_library->edits();
    edits->setEnabled(true);
    openPhotos();
    ASSERT_TRUE(eventually([&] { return edits->canEdit(photo("a.jpg")); }));
    turn("a.jpg");
    const auto turned = edits->edit(photo("a.jpg"));
    ASSERT_NE(turned, cropped);
    int changes = 0;
    QObject::connect(m_library->photos(), &PhotoStore::changed, m_library.get(), [&] {
        ++changes;
        EXPECT_EQ(edits->edit(photo("a.jpg")), turned);
    });
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(2);
    EXPECT_GT(changes, 0);
    EXPECT_EQ(edits->edit(photo("a.jpg")), turned);
}

TEST_F(FileDecisionsTest, UndoTakesBackWhatWasWrittenMeanwhile)
{
    PhotoEdit developed, darker; // by another program, and by the user
    developed.manual.exposure = 1;
    darker.manual.exposure = -1;
    save("a.jpg", jpeg());
    ASSERT_EQ(m_writer.sync({.edit = developed}, save("b.jpg", jpeg())).kind, MetadataWriter::Outcome::Kind::Written);
    PhotoEdits *edits = m_library->edits();
    edits->setEnabled(true);
    openPhotos();
    ASSERT_TRUE(eventually([&] { return edits->canEdit(photo("b.jpg")); }));
    edits->perform(text("Exposure"), {{text("a.jpg"), darker}, {text("b.jpg"), darker}});
    const FileState &files = *m_library->fileState();
    ASSERT_TRUE(eventually([&] { return files.unsavedCount() == 2; }));
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(2);
    ASSERT_TRUE(eventually([&] { return files.unsavedCount() == 0; }));

    m_library->undoHistory()->undo();
    EXPECT_TRUE(edits->edit(photo("a.jpg")).value_or(PhotoEdit()).isNeutral());
    EXPECT_EQ(edits->edit(photo("b.jpg")), developed);
    EXPECT_EQ(files.unsavedCount(), 2) << "the files still have the other";
    m_library->undoHistory()->redo();
    EXPECT_EQ(edits->edit(photo("a.jpg")), darker);
    EXPECT_EQ(files.unsavedCount(), 0);
}

TEST_F(FileDecisionsTest, WhatIsTakenBackDuringTheWritingStaysAway)
{
    PhotoEdit darker;
    darker.manual.exposure = -1;
    save("a.jpg", jpeg());
    save("b.jpg", jpeg());
    PhotoEdits *edits = m_library->edits();
    edits->setEnabled(true);
    openPhotos();
    ASSERT_TRUE(eventually([&] { return edits->canEdit(photo("a.jpg")) && edits->canEdit(photo("b.jpg")); }));
    edits->perform(text("Exposure"), {{text("a.jpg"), darker}});
    edits->perform(text("Exposure"), {{text("b.jpg"), darker}});
    const auto takeBack = [&] {
        m_library->undoHistory()->undo();
        edits->perform(text("Reset Edit"), {{text("a.jpg"), PhotoEdit()}});
    };
    QObject::connect(m_library->fileWork(), &FileWork::isRunningChanged, edits, takeBack,
                     Qt::ConnectionType(Qt::QueuedConnection | Qt::SingleShotConnection));
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(2);
    const FileState &files = *m_library->fileState();
    ASSERT_TRUE(eventually([&] { return files.fileMeta().value(text("b.jpg")).edit == darker; }));
    EXPECT_TRUE(edits->edit(photo("a.jpg")).value_or(PhotoEdit()).isNeutral());
    EXPECT_TRUE(edits->edit(photo("b.jpg")).value_or(PhotoEdit()).isNeutral());
    EXPECT_EQ(files.unsavedCount(), 2);
}

// Who took his edit back, by undo or else, leaves the photo to the other program.
TEST_F(FileDecisionsTest, WhatIsDevelopedElsewhereStays)
{
    PhotoEdit developed, darker; // by another program, and by the user
    developed.manual.exposure = 1;
    darker.manual.exposure = -1;
    save("a.jpg", jpeg());
    save("b.jpg", jpeg() + "more"); // equally large files from one tick of the clock would pass for each other
    PhotoEdits *edits = m_library->edits();
    edits->setEnabled(true);
    openPhotos();
    ASSERT_TRUE(eventually([&] { return edits->canEdit(photo("a.jpg")) && edits->canEdit(photo("b.jpg")); }));
    edits->perform(text("Exposure"), {{text("b.jpg"), darker}});
    edits->perform(text("Reset Edit"), {{text("b.jpg"), PhotoEdit()}});
    edits->perform(text("Exposure"), {{text("a.jpg"), darker}});
    XmpTree tree;
    tree.set({Xmp::CameraRaw, "Exposure2012"}, text("+1.00"));
    const QByteArray packet = QByteArray("http://ns.adobe.com/xap/1.0/") + '\0' + tree.packet();
    const quint16 length = quint16(packet.size() + 2);
    const QByteArray segment = QByteArray("\xFF\xE1") + char(length >> 8) + char(length & 0xFF) + packet;
    save("a.jpg", jpeg().insert(2, segment));
    save("b.jpg", jpeg().insert(2, segment) + "more");
    m_library->rescan()->rescanFolder();
    const FileState &files = *m_library->fileState();
    for (const char *name : {"a.jpg", "b.jpg"})
        ASSERT_TRUE(eventually([&] { return files.fileMeta().value(text(name)).edit == developed; }));

    m_library->undoHistory()->undo();
    EXPECT_EQ(edits->edit(photo("a.jpg")), developed);
    EXPECT_EQ(edits->edit(photo("b.jpg")), developed);
    EXPECT_EQ(files.unsavedIDs(), QSet<QString>()) << "the next writing would take it from the file";
}

TEST_F(FileDecisionsTest, AnEditBeginsWithTheOneThatItsFileHolds)
{
    PhotoEdit developed; // by another program
    developed.manual.exposure = 1;
    for (const char *name : {"a.jpg", "b.jpg"})
        ASSERT_EQ(m_writer.sync({.edit = developed}, save(name, jpeg())).kind, MetadataWriter::Outcome::Kind::Written);
    open(m_folder);
    PhotoEdits *edits = m_library->edits();
    // The folder's files take long.
    QThreadPool *const pool = Threads::pool(Urgency::Utility);
    QSemaphore slow;
    for (int thread = 0; thread < pool->maxThreadCount(); ++thread)
        pool->start([&slow] { slow.acquire(); });
    edits->setEnabled(true);
    ASSERT_TRUE(eventually([&] { return edits->canEdit(); }));
    EXPECT_TRUE(eventually([&] { return edits->canEdit(photo("a.jpg")); })) << "is selected";
    EXPECT_EQ(edits->edit(photo("a.jpg")), developed);
    EXPECT_FALSE(edits->canEdit(photo("b.jpg")));
    slow.release(pool->maxThreadCount());
    EXPECT_TRUE(eventually([&] { return edits->canEdit(photo("b.jpg")); }));
    EXPECT_EQ(edits->edit(photo("b.jpg")), developed);
}

TEST_F(FileDecisionsTest, AnAutoEditIsWrittenOnceThePhotoIsMeasured)
{
    save("a.jpg", jpeg());
    save("damaged.jpg", "no photo");
    openPhotos(1);
    PhotoEdits *edits = m_library->edits();
    edits->setEnabled(true);
    PhotoEdit pasted;
    pasted.autoAmount = 1;
    pasted.promised.emplace();
    edits->perform(text("Paste Edit"), {{text("a.jpg"), pasted}, {text("damaged.jpg"), pasted}});
    decide("a.jpg", 4);
    const auto areSaved = [this] { return m_library->fileState()->unsavedCount() == 0; };
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(2);
    EXPECT_TRUE(m_prompts.asked[1].info.startsWith(text("1 photo(s) are still to be measured")));
    EXPECT_EQ(m_prompts.asked[1].details, QStringList{text("damaged.jpg: unreadable")});
    EXPECT_EQ(m_writer.read(path("a.jpg"))->rating, 4);
    EXPECT_FALSE(m_writer.read(path("a.jpg"), true)->edit);
    EXPECT_FALSE(areSaved());
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(4);
    EXPECT_EQ(m_prompts.asked[3].message, text("Updated 0 of 2 files"));

    AutoAdjustment found;
    found.tone.exposure = 1;
    edits->keepPromise(photo("a.jpg"), *pasted.promised, found);
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(6);
    EXPECT_FALSE(m_prompts.asked[5].info.contains(text("to be measured")));
    EXPECT_EQ(m_writer.read(path("a.jpg"), true)->edit->globalTone().exposure, 1);
    EXPECT_TRUE(eventually(areSaved));
}

TEST_F(FileDecisionsTest, WritesDecisionsAndTurnsOnce)
{
    save("a.jpg", jpeg());
    save("b.jpg", jpeg());
    save("raw.dng", PhotoFiles::dng(m_picture, 1, 16));
    openPhotos();
    decide("a.jpg", 5);
    turn("b.jpg");
    turn("raw.dng");
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(2);
    EXPECT_TRUE(m_prompts.asked[0].info.contains(text("not yet in their file: 3.")));
    EXPECT_EQ(m_prompts.asked[1].message, text("Updated 3 of 3 files"));
    EXPECT_FALSE(m_prompts.asked[1].warning);

    EXPECT_EQ(m_writer.read(path("a.jpg"))->rating, 5);
    EXPECT_EQ(PhotoMetadata::read(*ByteSource::open(path("b.jpg")))->orientation, 6);
    EXPECT_EQ(m_writer.read(path("raw.dng"))->orientation, 6);
    EXPECT_EQ(photo("b.jpg").rotation, 0);
    EXPECT_EQ(storedRotations("b.jpg"), QList<qint64>{0});
    EXPECT_EQ(photo("raw.dng").rotation, 1);
    EXPECT_EQ(storedRotations("raw.dng"), QList<qint64>{1});
    EXPECT_TRUE(eventually([this] { return m_library->fileState()->unsavedCount() == 0; }));

    m_library->fileOutput()->writeToFiles();
    waitForQuestions(4);
    EXPECT_EQ(m_prompts.asked[3].message, text("All files are already up to date"));
    EXPECT_EQ(PhotoMetadata::read(*ByteSource::open(path("b.jpg")))->orientation, 6);

    m_library->undoHistory()->undo();
    m_library->undoHistory()->undo();
    EXPECT_EQ(photo("raw.dng").rotation, 0);
    EXPECT_EQ(photo("b.jpg").rotation, 3) << "its file is turned";
    m_library->undoHistory()->redo();
    EXPECT_EQ(photo("b.jpg").rotation, 0);
}

TEST_F(FileDecisionsTest, NamesEveryFileThatMissesADecision)
{
    for (int number = 0; number < 8; ++number)
        save(qPrintable(text("%1.jpg").arg(number)), number < 7 ? "no photo" : jpeg());
    save("undecided.jpg", "nor is this one");
    open(m_folder);
    m_settings.set(Setting::skipWriteConfirm, true);
    for (int number = 0; number < 8; ++number)
        decide(qPrintable(text("%1.jpg").arg(number)), 3);
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(1);
    EXPECT_EQ(m_prompts.asked[0].details.size(), 7);
    EXPECT_TRUE(m_prompts.asked[0].details[6].startsWith(text("6.jpg: ")));
    EXPECT_TRUE(m_prompts.asked[0].warning);
    EXPECT_EQ(m_writer.read(path("7.jpg"))->rating, 3);

    for (int number = 0; number < 7; ++number)
        QFile::remove(path(qPrintable(text("%1.jpg").arg(number))));
    ASSERT_TRUE(eventually([this] { return m_library->photos()->count() == 2; }));
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(2);
    EXPECT_EQ(m_prompts.asked[1].message, text("All files are already up to date"));
}

TEST_F(FileDecisionsTest, TakesOverWhatFilesSayWhereTheUserDecidedNothing)
{
    for (const char *name : {"rated.jpg", "mine.jpg", "plain.jpg"})
        save(name, jpeg());
    ASSERT_EQ(m_writer.sync({Flag::Pick, 3}, path("rated.jpg")).kind, MetadataWriter::Outcome::Kind::Written);
    ASSERT_EQ(m_writer.sync({{}, 5}, path("mine.jpg")).kind, MetadataWriter::Outcome::Kind::Written);
    store(m_folder, text("INSERT INTO decisions (filename, rating, source, rating_source) "
                         "VALUES ('mine.jpg', 2, 'suggested', 'user')"));
    openPhotos();
    ASSERT_TRUE(eventually([this] { return photo("rated.jpg").rating == 3; }));
    EXPECT_EQ(photo("rated.jpg").flag, Flag::Pick);
    EXPECT_FALSE(photo("rated.jpg").ratingAuto);
    EXPECT_EQ(photo("mine.jpg").rating, 2);
    EXPECT_FALSE(photo("plain.jpg").hasDecision);
    EXPECT_TRUE(m_library->status()->note().contains(u'1'));
    EXPECT_FALSE(m_library->undoHistory()->canUndo());

    // The command asks for the rest, and can be undone.
    m_library->fileComparison()->readMetadataFromFiles();
    waitForQuestions(1);
    EXPECT_TRUE(eventually([this] { return photo("mine.jpg").rating == 5; }));
    EXPECT_EQ(photo("rated.jpg").rating, 3);
    m_library->undoHistory()->undo();
    EXPECT_EQ(photo("mine.jpg").rating, 2);
}

// In a large library, photos that have just been listed are on show for seconds before their databases are read.
TEST_F(FileDecisionsTest, APhotoThatHasJustComeKeepsItsStars)
{
    for (const char *name : {"a.jpg", "new.jpg"})
        save(name, jpeg());
    ASSERT_EQ(m_writer.sync({{}, 2}, path("new.jpg")).kind, MetadataWriter::Outcome::Kind::Written);
    storeRating(m_folder, text("new.jpg"), 5);
    m_catalog.known = CatalogListing{.path = m_folder, .entries = {entry({}, text("a.jpg"))}};
    m_library->loading()->openCollection({LibraryCollection::Topic, text("sky"), text("Sky")});
    waitUntilRead();

    std::atomic<bool> isSlow = true;
    m_library->reloading()->setWaiting([&] { return [&](const auto &) { isSlow.wait(true); }; });
    m_library->reloading()->reload();
    m_catalog.known->entries << entry({}, text("new.jpg"));
    Q_EMIT m_catalog.partsChanged(CatalogNeighbour::Tree);
    QTest::qWait(500); // the next reading then waits as long
    isSlow = false;
    isSlow.notify_all();
    EXPECT_TRUE(eventually([this] { return photo("new.jpg").rating > 0; }));
    waitUntilRead();
    Threads::pool(Urgency::User)->waitForDone(); // the first reading, too
    EXPECT_EQ(photo("new.jpg").rating, 5);
}

// Reading thousands of files takes minutes on a network drive.
TEST_F(FileDecisionsTest, WhatAnotherComputerDecidesWhileFilesAreReadStays)
{
    save("rated.jpg", jpeg());
    ASSERT_EQ(m_writer.sync({{}, 2}, path("rated.jpg")).kind, MetadataWriter::Outcome::Kind::Written);
    store(m_folder, text("DELETE FROM decisions"));
    const auto decideElsewhere = [this] {
        EXPECT_TRUE(DatabaseWriter().writeAndWait(m_folder, [](SQLiteDB::Transaction &transaction) {
            DecisionTable::put(transaction, {.filename = text("rated.jpg"), .rating = 5});
        }));
    };
    QObject::connect(m_library->reloading(), &Reloading::loaded, m_library.get(), decideElsewhere,
                     Qt::SingleShotConnection);
    openPhotos();
    EXPECT_TRUE(eventually([this] { return photo("rated.jpg").rating > 0; }));
    m_databases.wait();
    m_library->rescan()->rescanFolder();
    EXPECT_TRUE(eventually([this] { return photo("rated.jpg").rating == 5; }));
}

TEST_F(FileDecisionsTest, TellsHowManyPhotosAReadingRated)
{
    const auto saveRated = [this](const char *name) {
        save(name, jpeg());
        ASSERT_EQ(m_writer.sync({{}, 3}, path(name)).kind, MetadataWriter::Outcome::Kind::Written);
    };
    for (const char *name : {"a.jpg", "b.jpg", "c.jpg"})
        saveRated(name);
    openPhotos();
    ASSERT_TRUE(eventually([this] { return m_library->status()->note().contains(u'3'); }));
    m_library->status()->clear();

    saveRated("later.jpg");
    m_library->rescan()->rescanFolder();
    EXPECT_TRUE(eventually([this] { return m_library->status()->note().contains(u'1'); }));
}

TEST_F(FileDecisionsTest, TakesOverAgainWhatNoDatabaseKeeps)
{
    save("rated.jpg", jpeg());
    ASSERT_EQ(m_writer.sync({{}, 3}, path("rated.jpg")).kind, MetadataWriter::Outcome::Kind::Written);
    const auto isRated = [this] { return photo("rated.jpg").rating == 3; };
    openPhotos();
    ASSERT_TRUE(eventually(isRated));
    EXPECT_FALSE(m_library->status()->note().isEmpty());
    m_library->status()->clear();
    m_library->reloading()->reload();
    waitUntilRead();
    EXPECT_TRUE(eventually(isRated));
    EXPECT_EQ(m_library->status()->note(), QString()) << "that is no news";
}

TEST_F(FileDecisionsTest, RatesFoldersThatWereAnalysedInTheBackground)
{
    for (const char *name : {"rated.jpg", "mine.jpg", "plain.jpg"})
        save(name, jpeg());
    ASSERT_EQ(m_writer.sync({{}, 5}, path("rated.jpg")).kind, MetadataWriter::Outcome::Kind::Written);
    ASSERT_EQ(m_writer.sync({{}, 5}, path("mine.jpg")).kind, MetadataWriter::Outcome::Kind::Written);
    for (const char *name : {"rated.jpg", "mine.jpg", "plain.jpg"})
        store(m_folder, text("INSERT INTO photos (filename, analyzed, category) VALUES (?, 1, 'worst')"), {text(name)});
    store(m_folder, text("INSERT INTO decisions (filename, rating, source, rating_source) "
                         "VALUES ('mine.jpg', 2, 'suggested', 'user')"));
    int learned = -1;
    QObject::connect(m_library->backgroundRating(), &BackgroundRating::finished,
                     [&](const QString &, int count) { learned = count; });
    Q_EMIT m_library->analysis()->analyzedElsewhere(m_folder);
    ASSERT_TRUE(eventually([&] { return learned >= 0; }));
    EXPECT_EQ(learned, 1);
    EXPECT_EQ(m_settings.get(Setting::tasteNewDecisions), 1);
    m_databases.wait();
    openPhotos();
    EXPECT_EQ(photo("rated.jpg").rating, 5);
    EXPECT_FALSE(photo("rated.jpg").ratingAuto);
    EXPECT_EQ(photo("rated.jpg").flag, Flag::Pick);
    EXPECT_EQ(photo("mine.jpg").rating, 2);
    EXPECT_TRUE(photo("plain.jpg").ratingAuto);
    EXPECT_EQ(photo("plain.jpg").rating, 1);
}

TEST_F(FileDecisionsTest, StarsGivenWhileAFolderIsRatedInTheBackgroundStay)
{
    for (const char *name : {"stars.jpg", "flag.jpg", "file.jpg"}) {
        save(name, jpeg());
        ASSERT_EQ(m_writer.sync({{}, 5}, path(name)).kind, MetadataWriter::Outcome::Kind::Written);
        store(m_folder, text("INSERT INTO photos (filename, analyzed) VALUES (?, 1)"), {text(name)});
    }
    bool isRated = false;
    QObject::connect(m_library->backgroundRating(), &BackgroundRating::finished, [&] { isRated = true; });
    Q_EMIT m_library->analysis()->analyzedElsewhere(m_folder);
    Threads::pool(Urgency::Utility)->waitForDone(); // the files are read, and nothing is stored yet
    ASSERT_FALSE(isRated);
    store(m_folder, text("INSERT INTO decisions (filename, rating, source, rating_source) "
                         "VALUES ('stars.jpg', 2, 'suggested', 'user')"));
    store(m_folder, text("INSERT INTO decisions (filename, flag, source) VALUES ('flag.jpg', 'reject', 'user')"));
    ASSERT_TRUE(eventually([&] { return isRated; }));
    m_databases.wait();
    openPhotos();
    EXPECT_EQ(photo("stars.jpg").rating, 2);
    EXPECT_EQ(photo("flag.jpg").flag, Flag::Reject);
    EXPECT_EQ(photo("file.jpg").rating, 5);
}

TEST_F(FileDecisionsTest, TurnsThatAnotherSystemStoredAreTakenOffOnceTheyAreWritten)
{
    const QString name = text("K\u00E4se.jpg");
    save("K\u00E4se.jpg", jpeg());
    openPhotos();
    turn("K\u00E4se.jpg");
    ASSERT_TRUE(m_databases.writeAndWait(m_folder, [&](SQLiteDB::Transaction &transaction) {
        transaction.exec(text("UPDATE decisions SET filename = ?"), {name.normalized(QString::NormalizationForm_D)});
    }));
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(2);
    EXPECT_EQ(PhotoMetadata::read(*ByteSource::open(path("K\u00E4se.jpg")))->orientation, 6);
    EXPECT_EQ(storedRotations("K\u00E4se.jpg"), QList<qint64>{0});
}

TEST_F(FileDecisionsTest, LeavesAFolderAloneThatWasOpenedBeforeItsTurn)
{
    save("a.jpg", jpeg());
    openPhotos();
    const QString other = folder(text("other"), {text("b.jpg")});
    QStringList rated;
    QObject::connect(m_library->backgroundRating(), &BackgroundRating::finished,
                     [&](const QString &folder, int) { rated << folder; });
    Q_EMIT m_library->analysis()->analyzedElsewhere(m_folder);
    Q_EMIT m_library->analysis()->analyzedElsewhere(other);
    ASSERT_TRUE(eventually([&] { return rated.contains(other); }));
    EXPECT_EQ(rated, QStringList{other});
}

TEST_F(FileDecisionsTest, FilesGetWhatAnotherComputerDecidedMeanwhile)
{
    for (const char *name : {"a.jpg", "b.jpg", "c.jpg"})
        save(name, jpeg());
    openPhotos();
    for (const char *id : {"a.jpg", "b.jpg", "c.jpg"})
        decide(id, 1);
    m_databases.wait();
    store(m_folder, text("UPDATE decisions SET rating = 5, flag = 'pick' WHERE filename = 'a.jpg'"));
    decide("b.jpg", 4); // not stored yet
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(2);
    EXPECT_EQ(photo("a.jpg").rating, 5) << "what changed elsewhere shows";
    EXPECT_EQ(m_writer.read(path("a.jpg"), false)->rating, 5);
    EXPECT_EQ(m_writer.read(path("b.jpg"), false)->rating, 4);

    store(m_folder, text("UPDATE decisions SET rating = 1, flag = 'reject' WHERE filename = 'b.jpg'"));
    store(m_folder, text("UPDATE decisions SET rating = 4, flag = 'pick' WHERE filename = 'c.jpg'"));
    m_library->fileTransfers()->moveRejects(); // c.jpg, as far as is known here
    waitForQuestions(3);
    EXPECT_TRUE(eventually([this] { return photo("b.jpg").rating == 1; }));
    EXPECT_TRUE(Files::exists(path("c.jpg"))) << "nobody rejects it any more";
}

TEST_F(FileDecisionsTest, StarsReachTheirPhotosThatWereRenamedAMomentAgo)
{
    for (const char *name : {"a.jpg", "b.jpg", "changed.jpg"})
        save(name, jpeg());
    openPhotos();
    decide("a.jpg", 5);
    decide("b.jpg", 1);
    decide("changed.jpg", 3);
    swapNames("a.jpg", "b.jpg");
    save("changed.jpg", PhotoFiles::jpeg(m_picture, {6}));
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(2);
    EXPECT_EQ(m_prompts.asked[1].message, text("Updated 3 of 3 files"));
    EXPECT_EQ(m_writer.read(path("a.jpg"))->rating, 1);
    EXPECT_EQ(m_writer.read(path("b.jpg"))->rating, 5);
    EXPECT_EQ(m_writer.read(path("changed.jpg"))->rating, 3);
    EXPECT_TRUE(eventually([this] { return m_library->fileState()->unsavedCount() == 0; }));

    swapNames("a.jpg", "b.jpg");
    m_library->fileTransfers()->moveRejects();
    waitForQuestions(3);
    EXPECT_TRUE(eventually([this] { return photo("b.jpg").rating == 1; }));
    EXPECT_TRUE(Files::exists(path("a.jpg"))) << "the photo with five stars";
}

TEST_F(FileDecisionsTest, WhatAFileSaysIsForItsOwnPhotoAlsoWhenThatWasRenamedSince)
{
    for (const char *name : {"a.jpg", "b.jpg"})
        save(name, jpeg());
    ASSERT_EQ(m_writer.sync({{}, 5}, path("a.jpg")).kind, MetadataWriter::Outcome::Kind::Written);
    openPhotos();
    decide("a.jpg", 1);
    decide("b.jpg", 3);
    m_prompts.isSlow = true;
    m_library->fileComparison()->readMetadataFromFiles();
    ASSERT_TRUE(eventually([this] { return bool(m_prompts.pending); }));
    swapNames("a.jpg", "b.jpg");
    m_library->rescan()->rescanFolder();
    ASSERT_TRUE(eventually([this] { return photo("b.jpg").rating == 1 && photo("a.jpg").rating == 3; }));
    m_prompts.pending();
    EXPECT_TRUE(m_library->status()->note().contains(text("renamed")));
    EXPECT_EQ(photo("a.jpg").rating, 3);

    m_prompts.isSlow = false;
    waitUntilRead();
    m_library->fileComparison()->readMetadataFromFiles();
    EXPECT_TRUE(eventually([this] { return photo("b.jpg").rating == 5; }));
    EXPECT_EQ(photo("a.jpg").rating, 0);
}

TEST_F(FileDecisionsTest, NothingIsWrittenBeforeTheCatalogKnowsWhichPhotoIsWhich)
{
    save("a.jpg", jpeg());
    save("b.jpg", PhotoFiles::jpeg(PhotoFiles::fourFields({32, 32}), {1}));
    const auto listed = [this](const char *name, qint64 id) {
        const auto file = Files::status(path(name));
        return CatalogListing::Entry{{}, text(name), {id, {}, file->size, file->modified}, {}};
    };
    m_catalog.known = CatalogListing{.path = m_folder, .entries = {listed("a.jpg", 1), listed("b.jpg", 2)}};
    m_library->loading()->setIncludeSubfolders(true);
    openPhotos();
    decide("a.jpg", 5);
    swapNames("a.jpg", "b.jpg");
    m_library->fileOutput()->writeToFiles();
    ASSERT_TRUE(eventually([this] { return m_library->status()->note().contains(text("renamed")); }));
    EXPECT_FALSE(m_writer.read(path("a.jpg"))->rating);

    m_catalog.known->entries = {listed("a.jpg", 2), listed("b.jpg", 1)};
    Q_EMIT m_catalog.partsChanged(CatalogNeighbour::Tree);
    ASSERT_TRUE(eventually([this] { return photo("b.jpg").rating == 5 && photo("a.jpg").rating == 0; }));
    waitUntilRead();
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(3);
    EXPECT_EQ(m_writer.read(path("b.jpg"))->rating, 5);
    EXPECT_FALSE(m_writer.read(path("a.jpg"))->rating);
}

TEST_F(FileDecisionsTest, NoCommandIsForgottenWithoutAWord)
{
    m_settings.set(Setting::skipWriteConfirm, true);
    save("a.jpg", jpeg());
    openPhotos();
    decide("a.jpg", 1);
    m_library->fileOutput()->writeToFiles();
    m_library->fileTransfers()->moveRejects(); // the decisions are still being read for the first one
    waitForQuestions(2);
    EXPECT_EQ(m_writer.read(path("a.jpg"), false)->rating, 1);
    EXPECT_TRUE(m_library->status()->note().contains(text("still working")));
    m_library->fileTransfers()->moveRejects();
    waitForQuestions(3);
    EXPECT_TRUE(eventually([&] { return Files::exists(path("_Rejected/a.jpg")); }));
}

TEST_F(FileDecisionsTest, AnAnswerHoldsForThePhotosThatWereAskedAbout)
{
    for (const char *name : {"other/a.jpg", "other/b.jpg", "a.jpg", "b.jpg"})
        save(name, jpeg());
    m_prompts.folder = folder(text("out"), {});
    for (const QString &place : {path("other"), m_folder}) {
        open(place);
        decide("a.jpg", 5);
        decide("b.jpg", 1);
    }
    const std::function<void()> commands[] = {[this] { m_library->fileOutput()->writeToFiles(); },
                                              [this] { m_library->fileTransfers()->moveRejects(); },
                                              [this] { m_library->fileTransfers()->copyPicks(); }};
    m_prompts.isSlow = true;
    for (const auto &command : commands) {
        open(m_folder);
        m_library->status()->clear();
        command();
        open(path("other")); // by a second start, while the question is there
        m_prompts.pending();
        EXPECT_TRUE(eventually([this] { return m_library->status()->note().contains(text("Nothing was done")); }));
    }
    EXPECT_FALSE(m_writer.read(path("other/a.jpg"))->rating);
    EXPECT_EQ(m_prompts.asked.size(), 3) << "no report";
}

TEST_F(FileDecisionsTest, RejectsGoAsideWithTheirSidecars)
{
    save("a.jpg", jpeg());
    save("b.jpg", jpeg());
    save("_Rejected/b.jpg", "already there");
    save("c.dng", PhotoFiles::dng(m_picture, 1, 16));
    save("C.XMP", XmpTree().packet());
    save("twin.dng", PhotoFiles::dng(m_picture, 1, 16));
    save("twin.nef", PhotoFiles::dng(m_picture, 1, 16));
    save("twin.xmp", XmpTree().packet());
    // Other programs keep a photo's edits beside it under its whole name, further versions with a number.
    for (const char *name : {"a.jpg.xmp", "a_01.jpg.xmp", "twin.dng.xmp", "twin.nef.xmp"})
        save(name, XmpTree().packet());
    openPhotos();
    for (const char *id : {"a.jpg", "b.jpg", "c.dng", "twin.dng"})
        decide(id, 1);
    m_library->fileTransfers()->moveRejects();
    waitForQuestions(2);
    EXPECT_EQ(m_prompts.asked[0].message, text("Move 4 rejected photo(s) to “_Rejected”?"));
    ASSERT_EQ(m_prompts.asked[1].details.size(), 1);
    EXPECT_TRUE(m_prompts.asked[1].details[0].startsWith(text("b.jpg: ")));
    EXPECT_EQ(QDir(m_folder + text("/_Rejected")).entryList(QDir::Files, QDir::Name),
              (QStringList{text("C.XMP"), text("a.jpg"), text("a.jpg.xmp"), text("a_01.jpg.xmp"), text("b.jpg"),
                           text("c.dng"), text("twin.dng"), text("twin.dng.xmp")}));
    EXPECT_TRUE(Files::exists(path("twin.xmp")));
    EXPECT_EQ(Files::status(path("_Rejected/b.jpg"))->size, 13);
    EXPECT_TRUE(eventually([this] { return m_library->photos()->count() == 2; }));
}

TEST_F(FileDecisionsTest, ANeighbourThatGetsTheNameOfARejectStays)
{
    constexpr int Count = 300; // so that the last ones get other names before it is their turn
    const auto name = [](int number) { return QStringLiteral("%1.jpg").arg(number, 3, 10, QLatin1Char('0')); };
    for (int number = 1; number <= Count; ++number)
        save(qPrintable(name(number)), QByteArray(number, 'x'));
    open(m_folder);
    ASSERT_TRUE(eventually([this] { return m_library->rescan()->newPhotoCount() == Count; }));
    m_library->selection()->setSelectedID(name(1));
    m_library->selection()->select(name(Count - 1), false, true);
    m_library->decisions()->setRating(1, false);
    ASSERT_TRUE(eventually([&] { return m_library->photos()->find(name(1)).rating == 1; }));
    QObject::connect(m_library->fileWork(), &FileWork::isRunningChanged, m_library.get(), [&] {
        const QString reject = m_folder + u'/' + name(Count - 1), other = m_folder + u'/' + name(Count);
        if (m_library->fileWork()->isRunning() && QFile::rename(reject, path("aside"))) {
            QFile::rename(other, reject);
            QFile::rename(path("aside"), other);
            save(qPrintable(name(Count - 2)), "from the next card");
        }
    });
    m_library->fileTransfers()->moveRejects();
    waitForQuestions(2);
    EXPECT_EQ(QDir(m_folder + text("/_Rejected")).entryList(QDir::Files).size(), Count - 3);
    EXPECT_EQ(QFile(m_folder + u'/' + name(Count - 1)).size(), Count);
    EXPECT_TRUE(Files::exists(m_folder + u'/' + name(Count - 2)));
}

TEST_F(FileDecisionsTest, ThePhotosOfACardThatIsCopiedMeanwhileGetNoStars)
{
    constexpr int Count = 40;
    const auto name = [](int number) { return QByteArray::number(100 + number) + ".jpg"; };
    for (int number = 0; number < Count; ++number)
        save(name(number), jpeg());
    openPhotos();
    m_library->selection()->setSelectedID(text(name(0)));
    m_library->selection()->select(text(name(Count - 1)), false, true);
    m_library->decisions()->setRating(5, false);
    QObject::connect(m_library->fileWork(), &FileWork::isRunningChanged, m_library.get(), [&] {
        if (m_library->fileWork()->isRunning())
            save(name(Count - 1), jpeg());
    });
    m_library->fileOutput()->writeToFiles();
    waitForQuestions(2);
    EXPECT_EQ(m_prompts.asked[1].message, text("Updated 39 of 40 files"));
    EXPECT_FALSE(m_writer.read(path(name(Count - 1)))->rating);
}

TEST_F(FileDecisionsTest, RejectsKeepTheirStarsAndEditsWhereverTheyGo)
{
    FolderHistory history(m_settings);
    openTwoPhotos(history);
    m_library->edits()->setEnabled(true);
    PhotoEdit edit;
    edit.manual.exposure = 1;
    m_library->edits()->perform(text("Light"), {{text("a.jpg"), edit}});
    decide("a.jpg", 1);
    m_library->fileTransfers()->moveRejects(); // before anything was written
    ASSERT_TRUE(eventually([this] { return m_library->photos()->count() == 1; }));
    const QString rejects = m_folder + text("/_Rejected");
    open(rejects);
    EXPECT_EQ(photo("a.jpg").rating, 1);
    EXPECT_TRUE(eventually([&] { return m_library->edits()->stored(text("a.jpg")) == edit; }));
    ASSERT_TRUE(QFile::rename(rejects + text("/a.jpg"), path("a.jpg")));
    open(m_folder);
    EXPECT_TRUE(eventually([this] { return photo("a.jpg").rating == 1; })) << "it came back";
    m_library.reset();
}

TEST_F(FileDecisionsTest, ARejectThatIsPutBackAtOnceKeepsItsStars)
{
    FolderHistory history(m_settings);
    openTwoPhotos(history);
    decide("a.jpg", 1);
    bool isBack = false;
    QObject::connect(m_library->fileTransfers(), &FileTransfers::rejectsMoved, m_library.get(),
                     [&] { isBack = QFile::rename(path("_Rejected/a.jpg"), path("a.jpg")); });
    m_library->fileTransfers()->moveRejects();
    ASSERT_TRUE(eventually([&] { return isBack && !m_library->reloading()->isReading(); }));
    EXPECT_TRUE(eventually([this] { return photo("a.jpg").rating == 1; }));
    m_library.reset();
}

// Whoever quits in the middle finds some of them there, and may put them back.
TEST_F(FileDecisionsTest, RejectsKeepTheirStarsWhenTheProgramQuitsWhileTheyAreMoved)
{
    constexpr int Count = 60;
    FolderHistory history(m_settings);
    m_services.history = &history;
    makeLibrary();
    const auto name = [](int number) { return QStringLiteral("%1.jpg").arg(number, 3, 10, QChar(u'0')); };
    for (int number = 0; number <= Count; ++number)
        save(qPrintable(name(number)), QByteArray(number + 1, 'x'));
    open(m_folder);
    ASSERT_TRUE(eventually([this] { return m_library->rescan()->newPhotoCount() == Count + 1; }));
    m_library->selection()->setSelectedID(name(0));
    m_library->selection()->select(name(Count - 1), false, true);
    m_library->decisions()->setRating(1, false);
    m_library->fileTransfers()->moveRejects();
    ASSERT_TRUE(eventually([this] { return m_library->fileWork()->isRunning(); }));
    const QString first = m_folder + text("/_Rejected/") + name(0);
    while (m_library->fileWork()->progress() == 0)
        QThread::msleep(1);
    makeLibrary();
    ASSERT_TRUE(QFile::rename(first, m_folder + u'/' + name(0)));
    open(m_folder);
    EXPECT_TRUE(eventually([&] { return m_library->photos()->find(name(0)).rating == 1; }));
    m_library.reset();
}

TEST_F(FileDecisionsTest, RejectsThatComeBackOnDrivesWithoutLocksKeepTheirNewStars)
{
    const LocklessDrive drive(m_folder);
    FolderHistory history(m_settings);
    openTwoPhotos(history);
    decide("a.jpg", 1);
    m_library->fileTransfers()->moveRejects();
    ASSERT_TRUE(eventually([this] { return m_library->photos()->count() == 1; }));
    const QString rejects = m_folder + text("/_Rejected");
    open(rejects);
    EXPECT_EQ(photo("a.jpg").rating, 1);
    decide("a.jpg", 5);
    m_databases.wait();
    ASSERT_TRUE(QFile::rename(rejects + text("/a.jpg"), path("a.jpg")));
    open(m_folder);
    EXPECT_TRUE(eventually([this] { return photo("a.jpg").rating == 5; }));
    m_library.reset();
}

TEST_F(FileDecisionsTest, StarsLeaveAFolderWithoutLocksThatOtherPhotosTakeOver)
{
    LocklessDrive drive(m_folder, true);
    FolderHistory history(m_settings);
    m_services.history = &history;
    makeLibrary();
    for (const char *name : {"inbox/a.jpg", "trip/b.jpg"})
        save(name, jpeg());
    ASSERT_TRUE(FolderDatabase::open(path("inbox"))) << "by another computer";
    drive.giveLocks(false);
    open(path("inbox"));
    decide("a.jpg", 5);
    m_databases.wait();
    ASSERT_TRUE(QFile::rename(path("inbox/a.jpg"), path("trip/a.jpg")));
    save("inbox/c.jpg", PhotoFiles::jpeg(PhotoFiles::fourFields({32, 32}), {1}));
    open(path("trip"));
    EXPECT_TRUE(eventually([this] { return photo("a.jpg").rating == 5; }));
    m_library.reset();
}

TEST_F(FileDecisionsTest, PicksAreCopiedAndNothingIsOverwritten)
{
    save("a.jpg", jpeg());
    save("b.dng", PhotoFiles::dng(m_picture, 1, 16));
    save("b.xmp", XmpTree().packet());
    save("b.dng.xmp", XmpTree().packet());
    openPhotos();
    decide("a.jpg", 5);
    decide("b.dng", 5);
    m_prompts.folder = m_home.filePath(text("out"));
    QDir().mkpath(m_prompts.folder);
    QFile there(m_prompts.folder + text("/a.jpg"));
    ASSERT_TRUE(there.open(QIODevice::WriteOnly));
    QString shown;
    QObject::connect(m_library->fileTransfers(), &FileTransfers::copied,
                     [&](const QString &folder) { shown = folder; });
    m_library->fileTransfers()->copyPicks();
    waitForQuestions(2);
    EXPECT_EQ(shown, m_prompts.folder);
    EXPECT_EQ(m_prompts.asked[1].details.size(), 1);
    EXPECT_EQ(there.size(), 0);
    EXPECT_TRUE(Files::exists(m_prompts.folder + text("/b.dng")));
    EXPECT_TRUE(Files::exists(m_prompts.folder + text("/b.xmp")));
    EXPECT_TRUE(Files::exists(m_prompts.folder + text("/b.dng.xmp")));
    EXPECT_TRUE(Files::exists(path("b.xmp")));

    m_library->fileTransfers()->copyPicks();
    waitForQuestions(4);
    EXPECT_EQ(m_prompts.asked[3].details.size(), 1) << "the other one is there already";
}

TEST_F(FileDecisionsTest, WhoeverQuitsWhilePhotosAreCopiedIsAsked)
{
    QSemaphore begun, slow;
    int done = -1;
    m_library->fileWork()->start({.count = 2,
                                  .step =
                                      [&](int) {
                                          begun.release();
                                          slow.acquire();
                                      },
                                  .finished = [&](int count) { done = count; }});
    begun.acquire();
    for (const bool stays : {true, false}) {
        m_prompts.reply.cancelled = stays;
        EXPECT_FALSE(m_library->mayEnd());
        EXPECT_FALSE(m_library->mayEnd()) << "the question is there";
        QCoreApplication::processEvents();
    }
    EXPECT_EQ(m_prompts.asked.size(), 2);
    EXPECT_TRUE(eventually([&] { return m_library->mayEnd(); }));
    slow.release(2);
    EXPECT_TRUE(eventually([&] { return done >= 0; }));
    EXPECT_EQ(done, 1) << "no other was begun";
}

TEST_F(FileDecisionsTest, PhotosWhoseNamesDifferByLetterCaseKeepTheirOwnSidecars)
{
    const QStringList stay{text("C.dng"), text("C.xmp"), text("a.JPG"), text("a.JPG.xmp")};
    const QString shoot = folder(text("shoot"), stay + QStringList{text("a.jpg"), text("a.jpg.xmp"), text("b.jpg.XMP"),
                                                                   text("b.JPG"), text("c.dng"), text("c.xmp")});
    PhotoTransfer transfer;
    for (const char *name : {"/a.jpg", "/b.JPG", "/c.dng"})
        EXPECT_TRUE(transfer.move(shoot + text(name), shoot + text("/_Rejected")));
    EXPECT_EQ(QDir(shoot).entryList(QDir::Files, QDir::Name), stay);
}

TEST_F(FileDecisionsTest, PhotosThatArentRawTakeTheirSidecarsAlongToo)
{
    // The last one belongs to the raw photo, where there is one.
    const QStringList names{text("a.jpg"), text("a.jpg.pp3"), text("a.xmp"), text("b.heic"), text("b.jpg"),
                            text("b.xmp"), text("c.dng"),     text("c.jpg"), text("c.xmp")};
    const QString shoot = folder(text("shoot"), names), rejects = shoot + text("/_Rejected"),
                  out = shoot + text("/out");
    const auto filesIn = [](const QString &folder) { return QDir(folder).entryList(QDir::Files, QDir::Name); };
    PhotoTransfer transfer;
    for (const char *name : {"/a.jpg", "/b.heic", "/c.jpg"})
        EXPECT_TRUE(transfer.copy(shoot + text(name), out + text(name)));
    EXPECT_EQ(filesIn(out), (QStringList{text("a.jpg"), text("a.jpg.pp3"), text("a.xmp"), text("b.heic"), text("b.xmp"),
                                         text("c.jpg")}));
    for (const char *name : {"/a.jpg", "/b.heic", "/c.jpg"})
        EXPECT_TRUE(transfer.move(shoot + text(name), rejects));
    EXPECT_EQ(filesIn(shoot), (QStringList{text("b.jpg"), text("b.xmp"), text("c.dng"), text("c.xmp")}));
    for (const char *name : {"/c.dng", "/b.jpg"})
        EXPECT_TRUE(transfer.move(shoot + text(name), rejects));
    EXPECT_EQ(filesIn(rejects), names);
}

TEST_F(FileDecisionsTest, NoPhotoPartsFromASidecarThatCannotBeSeen)
{
    ::chmod(qPrintable(m_home.path()), 0755);
    const QString shoot = folder(text("shoot"), {text("a.dng"), text("a.xmp")});
    ::chmod(qPrintable(shoot), 0333); // files can be moved, but not listed
    const uid_t self = ::geteuid();
    constexpr uid_t nobody = 65534; // as root may read everything
    if (self == 0)
        ::seteuid(nobody);
    PhotoTransfer transfer;
    const auto moved = transfer.move(shoot + text("/a.dng"), shoot + text("/_Rejected"));
    ::seteuid(self);
    ::chmod(qPrintable(shoot), 0777);
    EXPECT_FALSE(moved);
    EXPECT_EQ(QDir(shoot).entryList(QDir::AllEntries | QDir::NoDotAndDotDot, QDir::Name),
              (QStringList{text("a.dng"), text("a.xmp")}));
}

// They were given after the ones that its file holds.
TEST_F(FileDecisionsTest, APhotoThatWasMovedKeepsItsStarsWhenItsFileSaysOthers)
{
    for (const bool isOpen : {false, true}) {
        const QString from = folder(isOpen ? "c" : "a", {}), to = folder(isOpen ? "d" : "b", {});
        const QString before = from + "/moved.jpg";
        ASSERT_TRUE(Files::writeAtomically(before, jpeg()));
        ASSERT_EQ(m_writer.sync({{}, 2}, before).kind, MetadataWriter::Outcome::Kind::Written);
        const auto file = Files::status(before);
        store(from, "INSERT INTO photos (filename, file_size, mtime, analyzed) VALUES ('moved.jpg', ?, ?, 1)",
              {file->size, file->modified});
        storeRating(from, "moved.jpg", 5);
        m_catalog.analyzed = {from};
        if (isOpen)
            open(to);
        ASSERT_TRUE(QFile::rename(before, to + "/moved.jpg"));
        isOpen ? m_library->rescan()->rescanFolder() : open(to);
        const auto hasStars = [this] {
            const Photo *photo = m_library->photos()->photo("moved.jpg");
            return photo && photo->rating == 5 && m_library->fileState()->fileMeta().contains("moved.jpg");
        };
        EXPECT_TRUE(eventually(hasStars)) << isOpen;
    }
}
