#include "Engine/Analysis/NativeAnalyzer.h"
#include "Engine/FakeMeasurer.h"
#include "Files/DatabaseWriter.h"
#include "Files/Identity/GonePhotos.h"
#include "Files/Identity/PhotoMoves.h"
#include "Files/Identity/RenamedFiles.h"
#include "Files/Identity/RowNames.h"
#include "Files/Identity/SeenPhoto.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Platform/Metadata/ExifReader.h"
#include "Support/PhotoFiles.h"

#include <QDir>
#include <QTemporaryDir>
#include <gtest/gtest.h>
#include <numeric>
#include <random>

namespace
{
// Photos are known again by their dates and pixels, too.
class DatingMeasurer : public FakeMeasurer
{
    Result<NativeMeasurement> measure(const QString &path, int rotation, bool withPhotoModel) override
    {
        auto photo = FakeMeasurer::measure(path, rotation, withPhotoModel);
        if (const auto exif = ExifReader::read(path); exif && photo) {
            photo->capturedAt = ExifReader::captureTime(*exif);
            photo->width = photo->height = 32;
        }
        return photo;
    }
};

// Somebody works on photos in the folders a, b and c. After each thing that he does to the files, the program looks at
// all folders: each photo must still have its own stars.
class PhotoWorld
{
public:
    static inline const QStringList Folders{"a", "b", "c"};
    struct Shot {
        QString path; // as "a/1.jpg"
        int stars = 0;
    };

    explicit PhotoWorld(int firstLook) : m_firstLook(firstLook)
    {
        qputenv("XDG_DATA_HOME", m_home.path().toUtf8());
        for (const QString &folder : Folders)
            EXPECT_TRUE(Files::makeFolder(full(folder)));
    }
    ~PhotoWorld() { qputenv("XDG_DATA_HOME", m_dataHome); }

    // "shoot 1 a/1.jpg", "rate 1 5", "analyse a", "move 1 b/2.jpg", "swap 1 2" (their names), "copy 1 b/3.jpg" or
    // "delete 1". Other programs "write 1" (a caption), "retouch 1", "clock 1" (sets its date right) and "export 1
    // b/4.jpg". With "close b", nobody looks at that folder until "open b". "wait 40" is in days, and with "upgrade"
    // all was stored by an earlier version.
    void perform(const QString &step)
    {
        m_steps << step;
        const QStringList words = step.split(u' ');
        const QString &what = words.first(), &last = words.last();
        if (what == "analyse")
            return m_analyzer.analyze(full(last), {}, {}, [](const auto &) {});
        if (what == "close" || what == "open")
            return void(m_closed = what == "close" ? last : QString());
        if (what == "wait")
            return everywhere(QStringLiteral("UPDATE gone_photos SET gone_at = gone_at - %1 * 86400").arg(last));
        if (what == "upgrade")
            return everywhere("UPDATE photos SET imprint = NULL, imprint_time = NULL");
        const int number = words[1].toInt();
        if (what == "rate")
            return rate(m_shots[number], last.toInt());
        if (what == "shoot") {
            const QDateTime taken = QDateTime(QDate(2024, 5, 1), QTime(8, 0)).addSecs(number * 5003);
            PhotoFiles::shoot(full(last), taken, 0);
            EXPECT_TRUE(QFile::resize(full(last), 4000 + number % 4 / 3 * 3000)); // most are equally large
            setTime(full(last), taken.addSecs(2));
            m_shots[number] = {last};
            m_taken[number] = taken;
        } else if (what == "retouch" || what == "clock") {
            const bool isClock = what == "clock";
            m_taken[number] = m_taken[number].addSecs(isClock ? 3600 * 5 + 7 : 0);
            const QDateTime shown = isClock ? m_taken[number].addSecs(-3600 * 5 - 7) : m_taken[number].addYears(1);
            PhotoFiles::shoot(full(m_shots[number].path), shown, 0, m_taken[number]); // another picture, or date
            setTime(full(m_shots[number].path), QDateTime::currentDateTime());
        } else if (what == "copy") {
            EXPECT_TRUE(QFile::copy(full(m_shots[number].path), full(last)));
        } else if (what == "write") { // another program adds a caption
            write(full(m_shots[number].path));
        } else if (what == "move") {
            move(number, last);
        } else if (what == "export") { // which renames and rewrites it in one go
            move(number, last);
            write(full(last));
        } else if (what == "swap") {
            const int other = last.toInt();
            const QString path = m_shots[number].path, otherPath = m_shots[other].path;
            move(number, "aside");
            move(other, path);
            move(number, otherPath);
        } else {
            EXPECT_TRUE(what == "delete" && QFile::remove(full(m_shots.take(number).path)));
        }
        for (qsizetype i = 0; i < 2 * Folders.size(); ++i) // what one has given away may concern those before it
            look(Folders[(m_firstLook + i) % Folders.size()]);
    }

    const QMap<int, Shot> &shots() const { return m_shots; }
    bool has(const QString &path) const { return QFile::exists(full(path)); }
    bool isRight() const
    {
        QStringList wrong;
        for (auto shot = m_shots.cbegin(); shot != m_shots.cend(); ++shot) {
            const auto db = FolderDatabase::openExisting(full(shot->path.first(1)));
            const auto row = db && *db ? DecisionTable::find(**db, shot->path.sliced(2)) : std::nullopt;
            QString edit;
            if (db && *db)
                (void)(*db)->query("SELECT settings FROM edits WHERE filename = ?", {shot->path.sliced(2)},
                                   [&](const SQLiteDB::Row &row) { edit = row.string(0).value_or(QString()); });
            if (const int stars = row ? row->stars() : 0; stars != shot->stars || edit.toInt() != shot->stars)
                wrong << QStringLiteral("%1: %2 stars, edit %3, not %4")
                             .arg(shot.key())
                             .arg(stars)
                             .arg(edit)
                             .arg(shot->stars);
        }
        EXPECT_EQ(wrong, QStringList()) << "looking at " << qPrintable(Folders[m_firstLook]) << " first, after\n"
                                        << qPrintable(m_steps.join(u'\n'));
        return wrong.isEmpty();
    }

private:
    QString full(const QString &path) const { return m_home.filePath(path); }
    static void setTime(const QString &path, const QDateTime &time)
    {
        QFile file(path);
        EXPECT_TRUE(file.open(QIODevice::ReadWrite) && file.setFileTime(time, QFileDevice::FileModificationTime));
    }
    // Adds a comment in front of the picture.
    static void write(const QString &path)
    {
        const QByteArray bytes = *Files::read(path);
        const QByteArray text(1000, 'x');
        EXPECT_TRUE(
            Files::writeAtomically(path, bytes.first(2) + QByteArray("\xFF\xFE\x03\xEA", 4) + text + bytes.sliced(2)));
    }
    void move(int number, const QString &path)
    {
        EXPECT_TRUE(Files::moveWithoutReplacing(full(std::exchange(m_shots[number].path, path)), full(path)));
    }

    void rate(Shot &shot, int stars)
    {
        shot.stars = stars;
        const QString folder = full(shot.path.first(1));
        const auto put = [&](SQLiteDB::Transaction &transaction) {
            DecisionTable::Row row{.filename = RowNames(transaction).claim(SeenPhoto::now(full(shot.path)))};
            row.rating = stars;
            row.ratingSource = "user";
            DecisionTable::put(transaction, row);
            EditTable::put(transaction, {row.filename, QString::number(stars)});
        };
        EXPECT_TRUE(m_databases.writeAndWait(folder, put));
        RenamedFiles::settle(folder, m_databases);
        RenamedFiles::noteImprints(folder, m_databases, m_lending);
    }

    static QHash<QString, FileStamp> files(const QString &folder)
    {
        QHash<QString, FileStamp> files;
        for (const QString &name : QDir(folder).entryList({"*.jpg"}, QDir::Files))
            files.insert(name, SeenPhoto::now(FileNames::join(folder, name)).file);
        return files;
    }
    // In the order of MovedPhotos, with the files that aren't measured.
    void look(const QString &name)
    {
        const QString folder = full(name);
        QHash<QString, FileStamp> news = files(folder);
        const auto db = FolderDatabase::openExisting(folder);
        const auto noted = db && *db ? NotedFile::read(**db, "photos") : QList<NotedFile>();
        for (const NotedFile &photo : noted) {
            if (photo.isMeasuredAs(news.value(photo.name)))
                news.remove(photo.name);
        }
        if (news.isEmpty() || name == m_closed)
            return;
        const QSet<QString> known = RenamedFiles::settle(folder, m_databases).renamed;
        news.removeIf([&](const auto &file) { return known.contains(file.key()); });
        PhotoMoves::adopt(news, folder, {full("a"), full("b"), full("c")}, m_databases);
        RenamedFiles::noteImprints(folder, m_databases, m_lending);
    }

    void everywhere(const QString &sql)
    {
        for (const QString &folder : Folders)
            (void)m_databases.writeAndWait(full(folder),
                                           [&](SQLiteDB::Transaction &transaction) { transaction.exec(sql); });
    }

    const QByteArray m_dataHome = qgetenv("XDG_DATA_HOME");
    const QTemporaryDir m_home;
    const int m_firstLook;
    DatabaseWriter m_databases;
    DatingMeasurer m_measurer;
    const NativeAnalyzer m_analyzer{{m_databases, m_measurer, BurstPersonEvidence(), m_home.path()}};
    Lending m_lending;
    QMap<int, Shot> m_shots;
    QHash<int, QDateTime> m_taken;
    QString m_closed; // a folder
    QStringList m_steps;
};

struct WanderingPhotosTest : testing::TestWithParam<unsigned> {
    std::mt19937 random{GetParam()};
    int upTo(int end) { return int(random() % unsigned(end)); }
};
} // namespace

TEST_P(WanderingPhotosTest, KeepTheirStarsInAnyOrder)
{
    PhotoWorld world(upTo(3));
    for (int turn = 1; turn <= 30 && world.isRight(); ++turn) {
        const QList<int> photos = world.shots().keys();
        const auto any = [&] { return photos.isEmpty() ? 0 : photos[upTo(int(photos.size()))]; };
        const int photo = any(), other = any();
        const QString path = world.shots()[photo].path, otherPath = world.shots()[other].path;
        const QString folder = PhotoWorld::Folders[upTo(3)], name = QStringLiteral("/%1.jpg").arg(upTo(6));
        if (other)
            world.perform(QStringLiteral("rate %1 %2").arg(other).arg(1 + upTo(5)));
        if (upTo(3) == 0)
            world.perform("analyse " + folder);
        QStringList steps(2, QStringLiteral("shoot %1 ").arg(turn) + folder + name); // more often than one is deleted
        const QString move = QStringLiteral("move %1 ").arg(photo);
        if (photo)
            steps << QStringLiteral("delete %1").arg(photo) << move + folder + path.mid(1)
                  << move + path.left(1) + name;
        if (photo && upTo(2) == 0)
            steps << QStringLiteral("write %1").arg(photo) << QStringLiteral("export %1 ").arg(photo) + folder + name;
        if (photo != other && path.left(1) == otherPath.left(1))
            steps << QStringLiteral("swap %1 %2").arg(photo).arg(other);
        const QString step = steps[upTo(int(steps.size()))];
        if (!world.has(step.section(u' ', -1)) || step.startsWith("write"))
            world.perform(step);
    }
}

// WANDERING_SEEDS asks for more.
static std::vector<unsigned> seeds()
{
    std::vector<unsigned> seeds{5, 9, 15, 20, 23, 30, 32, 66};
    if (const int count = qEnvironmentVariableIntValue("WANDERING_SEEDS")) {
        seeds.resize(size_t(count));
        std::iota(seeds.begin(), seeds.end(), 1000U);
    }
    return seeds;
}
INSTANTIATE_TEST_SUITE_P(Seeds, WanderingPhotosTest, testing::ValuesIn(seeds()));

TEST(WanderingPhotosTest, KeepTheirStars)
{
    const QList<QStringList> journeys{
        // Of two photos the rated one is deleted, and the other one gets its name.
        {"shoot 1 a/1.jpg", "shoot 2 a/2.jpg", "rate 1 4", "delete 1", "analyse a", "move 2 a/1.jpg"},
        // A photo gets a new name on its way to another folder, and then the camera's next one has that name here.
        {"shoot 1 a/0.jpg", "rate 1 2", "move 1 c/2.jpg", "shoot 2 a/2.jpg"},
        // It is renamed, rated anew, and renamed once more on its way to another folder.
        {"shoot 1 a/2.jpg", "rate 1 2", "move 1 a/5.jpg", "rate 1 3", "move 1 c/4.jpg"},
        // It is renamed on its way there, and again on its way back.
        {"shoot 1 b/1.jpg", "rate 1 3", "move 1 c/0.jpg", "move 1 b/4.jpg"},
        // It is renamed on its way there, rated anew, and comes back under its first name.
        {"shoot 1 b/1.jpg", "rate 1 3", "move 1 c/0.jpg", "rate 1 5", "move 1 b/1.jpg"},
        // It gets the name of another photo on its way there, is rated anew, and comes back when that one has left.
        {"shoot 1 a/2.jpg", "rate 1 2", "shoot 2 a/1.jpg", "move 1 c/1.jpg", "rate 1 3", "move 2 b/1.jpg",
         "move 1 a/1.jpg"},
        {"shoot 1 a/1.jpg", "rate 1 3", "delete 1", "shoot 2 a/0.jpg", "rate 2 5", "move 2 b/1.jpg", "rate 2 4",
         "move 2 a/1.jpg"},
        {"shoot 1 c/5.jpg", "rate 1 5", "shoot 2 c/3.jpg", "move 1 b/3.jpg", "move 1 c/0.jpg"},
        // It comes back after an analysis, and exchanges its name with another one.
        {"shoot 1 c/3.jpg", "rate 1 5", "shoot 2 c/1.jpg", "move 2 b/1.jpg", "analyse c", "move 2 c/1.jpg",
         "shoot 3 c/4.jpg", "rate 2 5", "swap 3 2"},
        // It comes back, is renamed and rated, and gets the name of one that was deleted.
        {"shoot 1 c/1.jpg", "shoot 2 c/5.jpg", "rate 1 1", "move 2 a/5.jpg", "analyse c", "analyse a", "move 2 c/5.jpg",
         "move 2 c/4.jpg", "delete 1", "rate 2 4", "move 2 c/1.jpg"},
        // An unrated photo leaves, and then the camera's next one has its name, is rated and deleted.
        {"shoot 1 a/4.jpg", "rate 1 4", "shoot 2 a/2.jpg", "move 2 b/2.jpg", "analyse a", "shoot 3 a/2.jpg", "rate 3 5",
         "delete 3"},
        // The same before anybody has opened the folder where the first one went, and the next one moves on as well.
        {"close b", "shoot 1 a/2.jpg", "analyse a", "move 1 b/2.jpg", "analyse a", "shoot 2 a/2.jpg", "rate 2 5",
         "open b", "move 2 c/2.jpg"},
        {"close b", "shoot 1 a/2.jpg", "rate 1 2", "analyse a", "move 1 b/2.jpg", "analyse a", "shoot 2 a/2.jpg",
         "rate 2 5", "open b", "move 2 c/2.jpg"},
        // A folder for imports is used again: its photos have moved on or were deleted, and the next card's have their
        // names. At once, after a look or an analysis, and after more than a month.
        {"shoot 1 a/1.jpg", "shoot 2 a/2.jpg", "rate 1 5", "rate 2 1", "close a", "move 1 b/1.jpg", "move 2 b/2.jpg",
         "shoot 3 a/1.jpg", "shoot 4 a/2.jpg", "open a", "shoot 5 c/5.jpg"},
        {"close b", "shoot 1 a/1.jpg", "rate 1 5", "shoot 2 a/2.jpg", "rate 2 1", "move 1 b/1.jpg", "delete 2",
         "analyse a", "wait 40", "analyse a", "shoot 3 a/1.jpg", "shoot 4 a/2.jpg", "analyse a", "open b",
         "shoot 5 c/5.jpg"},
        {"close b", "shoot 1 a/1.jpg", "rate 1 5", "upgrade", "move 1 b/1.jpg", "shoot 3 a/1.jpg", "open b",
         "shoot 5 c/5.jpg"},
        // All are numbered anew, pass their names on, exchange them, or change but the case of their letters.
        {"shoot 1 a/1.jpg", "shoot 2 a/2.jpg", "shoot 3 a/3.jpg", "rate 1 1", "rate 2 2", "rate 3 3", "close a",
         "move 3 a/4.jpg", "move 2 a/3.jpg", "move 1 a/2.jpg", "open a", "swap 1 2", "move 3 a/trip.jpg",
         "move 3 a/Trip.JPG"},
        // Other programs write into them.
        {"shoot 1 a/1.jpg", "rate 1 4", "write 1", "clock 1", "retouch 1", "write 1", "move 1 a/2.jpg",
         "export 1 b/3.jpg"},
        {"shoot 1 a/1.jpg", "rate 1 4", "upgrade", "write 1", "retouch 1", "move 1 b/1.jpg"},
        // Copies beside it, and elsewhere.
        {"shoot 1 a/1.jpg", "rate 1 4", "copy 1 a/1 (2).jpg", "copy 1 b/1.jpg", "analyse b", "move 1 a/2.jpg",
         "move 1 c/2.jpg"},
    };
    for (const QStringList &journey : journeys) {
        for (const bool isAnalyzed : {false, true}) {
            PhotoWorld world(0);
            for (const QString &step : journey) {
                world.perform(step);
                if (isAnalyzed && step.startsWith("shoot"))
                    world.perform("analyse " + step.section(u' ', -1).first(1));
            }
            (void)world.isRight();
        }
    }
}
