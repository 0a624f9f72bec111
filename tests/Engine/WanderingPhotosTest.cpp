#include "Engine/FakeMeasurer.h"
#include "Engine/NativeAnalyzer.h"
#include "Files/DatabaseWriter.h"
#include "Files/DecisionTable.h"
#include "Files/FolderDatabase.h"
#include "Files/PhotoMoves.h"
#include "Files/PhotoNames.h"
#include "Files/PhotoRenames.h"
#include "Files/RewrittenPhotos.h"
#include "Platform/Metadata/ExifReader.h"
#include "Support/PhotoFiles.h"

#include <QDir>
#include <QTemporaryDir>
#include <gtest/gtest.h>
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

    // "shoot 1 a/1.jpg", "rate 1 5", "analyse a", "move 1 b/2.jpg", "swap 1 2" (their names) or "delete 1".
    // With "close b", nobody looks at that folder until "open b".
    void perform(const QString &step)
    {
        m_steps << step;
        const QStringList words = step.split(u' ');
        const QString &what = words.first(), &last = words.last();
        if (what == "analyse")
            return m_analyzer.analyze(full(last), {}, {}, [](const auto &) {});
        if (what == "close" || what == "open")
            return void(m_closed = what == "close" ? last : QString());
        const int number = words[1].toInt();
        if (what == "rate")
            return rate(m_shots[number], last.toInt());
        if (what == "shoot") {
            const QDateTime taken = QDateTime(QDate(2024, 5, 1), QTime(8, 0)).addSecs(number * 5003);
            PhotoFiles::shoot(full(last), taken, number * 40'000);
            m_shots[number] = {last};
        } else if (what == "move") {
            move(number, last);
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
            if (const int stars = row ? row->stars() : 0; stars != shot->stars)
                wrong << QStringLiteral("%1: %2 stars, not %3").arg(shot.key()).arg(stars).arg(shot->stars);
        }
        EXPECT_EQ(wrong, QStringList()) << "looking at " << qPrintable(Folders[m_firstLook]) << " first, after\n"
                                        << qPrintable(m_steps.join(u'\n'));
        return wrong.isEmpty();
    }

private:
    QString full(const QString &path) const { return m_home.filePath(path); }
    void move(int number, const QString &path)
    {
        EXPECT_TRUE(Files::moveWithoutReplacing(full(std::exchange(m_shots[number].path, path)), full(path)));
    }

    void rate(Shot &shot, int stars)
    {
        shot.stars = stars;
        const QString folder = full(shot.path.first(1));
        const auto put = [&](SQLiteDB::Transaction &transaction) {
            DecisionTable::Row row{.filename = PhotoNames(transaction).claim(SeenPhoto::now(full(shot.path)))};
            row.rating = stars;
            row.ratingSource = "user";
            DecisionTable::put(transaction, row);
        };
        EXPECT_TRUE(m_databases.writeAndWait(folder, put));
        PhotoMoves::noteFiles(files(folder), folder, m_databases);
        RewrittenPhotos::noteDates(folder, m_databases, m_lending);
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
        const QSet<QString> renamed = PhotoRenames::follow(news, folder, m_databases);
        news.removeIf([&](const auto &file) { return renamed.contains(file.key()); });
        const PhotoMoves::Former former = PhotoMoves::noteFiles(news, folder, m_databases);
        PhotoMoves::adopt(news, folder, {full("a"), full("b"), full("c")}, m_databases);
        if (former != PhotoMoves::Former::None)
            PhotoRenames::follow(news, folder, m_databases);
        RewrittenPhotos::noteDates(folder, m_databases, m_lending);
    }

    const QByteArray m_dataHome = qgetenv("XDG_DATA_HOME");
    const QTemporaryDir m_home;
    const int m_firstLook;
    DatabaseWriter m_databases;
    DatingMeasurer m_measurer;
    const NativeAnalyzer m_analyzer{{m_databases, m_measurer, BurstPersonEvidence(), m_home.path()}};
    Lending m_lending;
    QMap<int, Shot> m_shots;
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
        if (photo != other && path.left(1) == otherPath.left(1))
            steps << QStringLiteral("swap %1 %2").arg(photo).arg(other);
        const QString step = steps[upTo(int(steps.size()))];
        if (!world.has(step.section(u' ', -1)))
            world.perform(step);
    }
}

INSTANTIATE_TEST_SUITE_P(Seeds, WanderingPhotosTest, testing::Values(5U, 9U, 15U, 20U, 23U, 30U, 32U, 66U));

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
