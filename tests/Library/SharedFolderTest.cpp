#include "Library/LibraryFixture.h"

#include "Engine/Analysis/EngineRunner.h"
#include "Engine/FakeMeasurer.h"
#include "Files/Identity/NotedFile.h"
#include "Files/Identity/RowNames.h"
#include "Files/Tables/PhotoTable.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Decisions/Rotation.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/PhotoFiles/FileTransfers.h"
#include "Library/PhotoFiles/FileWork.h"
#include "Library/Reading/Analysis.h"
#include "Platform/System/Files.h"
#include "Support/PhotoFiles.h"

#include <atomic>
#include <random>

namespace
{
// Two computers show one folder, while another program gives its photos new names. They rate, turn, edit and analyse
// the photos, move rejects, look at the folder now and then, and are closed and opened, all in an order that only the
// seed knows. The photos are told by their sizes.
class SharedFolderTest : public LibraryTest, public testing::WithParamInterface<unsigned>
{
protected:
    static constexpr int Photos = 6;
    struct Work {
        int stars = 0;
        int turns = 0;
        int exposure = 0;
        bool operator==(const Work &) const = default;
    };
    struct Computer {
        DatabaseWriter databases;
        std::unique_ptr<EngineRunner> engine;
        std::unique_ptr<Library> library;
        QHash<QString, int> shown; // numbers of the photos, by the ids under which the user sees them

        const Photo *photo(const QString &id) const { return library->photos()->photo(id); }
    };

    ~SharedFolderTest() override
    {
        for (Computer &computer : m_computers)
            computer.library.reset();
    }

    void SetUp() override
    {
        m_measurer.onMeasure = [this](const QString &) { m_isMeasuring = true; };
        for (int number = 1; number <= Photos; ++number) {
            m_names << QStringLiteral("%1.jpg").arg(number);
            QByteArray photo = PhotoFiles::jpeg(PhotoFiles::moment({48, 32}, quint32(number)));
            while (numberOf(photo.size()) != number)
                photo += 'x';
            ASSERT_TRUE(Files::writeAtomically(path(m_names.last()), photo));
        }
        for (Computer &computer : m_computers)
            start(computer);
        rate(m_computers[0], "1.jpg");
        settle();
    }

    static int exposureOf(const PhotoEdit &edit) { return qRound(edit.manual.exposure * 10); }
    // The database says what each file is like: only so are photos known again.
    bool areFilesKnown() const
    {
        const auto db = FolderDatabase::openExisting(m_folder);
        const QList<NotedFile> noted = db && *db ? NotedFile::read(**db, "photos") : QList<NotedFile>();
        return std::all_of(m_names.begin(), m_names.end(), [&](const QString &name) {
            return std::any_of(noted.begin(), noted.end(), [&](const NotedFile &file) {
                return file.name == name && file.isLike(SeenPhoto::now(path(name)).file);
            });
        });
    }
    int upTo(int end) { return int(m_random() % unsigned(end)); }
    QString path(const QString &name) const { return m_folder + u'/' + name; }
    static int numberOf(qint64 size) { return int(size - 1) % Photos + 1; }
    int numberOf(const QString &name) const { return numberOf(QFile(path(name)).size()); }

    void start(Computer &computer)
    {
        computer.library.reset();
        computer.engine = std::make_unique<EngineRunner>(
            AnalysisParts{computer.databases, m_measurer, BurstPersonEvidence(), m_home.path()});
        LibraryServices services = m_services;
        services.engine = computer.engine.get();
        services.databases = &computer.databases;
        services.prompts = &m_prompts;
        services.history = &m_history;
        computer.shown.clear();
        computer.library = std::make_unique<Library>(services);
        const Library *library = computer.library.get();
        const PhotoStore *photos = library->photos();
        QObject::connect(photos, &PhotoStore::renamed, library,
                         [&computer](const RenamedPhotos &renamed) { renamed.follow(computer.shown); });
        QObject::connect(photos, &PhotoStore::published, library, [this, &computer, photos] {
            QHash<QString, int> shown;
            for (const Photo &photo : photos->list())
                shown[photo.id] = computer.shown.contains(photo.id) ? computer.shown[photo.id] : numberOf(photo.id);
            computer.shown = shown;
        });
        library->edits()->setEnabled(true);
        library->loading()->open(m_folder, false);
        const auto isRead = [&] {
            return photos->count() == Photos && !library->reloading()->isReading() && library->reloading()->job().seen;
        };
        ASSERT_TRUE(eventually(isRead));
    }

    void rate(Computer &computer, const QString &id)
    {
        const Photo *photo = computer.photo(id);
        const int stars = 1 + upTo(5);
        if (!photo || (photo->rating == stars && !photo->ratingAuto))
            return; // the stars that it shows would be taken away
        computer.library->selection()->setSelectedID(id);
        computer.library->decisions()->setRating(stars, false);
        m_work[computer.shown[id]].stars = stars;
        log(computer, QStringLiteral("rates %1: %2").arg(id).arg(stars), id);
    }
    void turn(Computer &computer, const QString &id)
    {
        computer.library->rotation()->rotate({id}, 1);
        m_work[computer.shown[id]].turns = computer.photo(id)->rotation;
        log(computer, QStringLiteral("turns %1: %2").arg(id).arg(computer.photo(id)->rotation), id);
    }
    void edit(Computer &computer, const QString &id)
    {
        if (!computer.library->edits()->canEdit())
            return;
        PhotoEdit edit;
        const int exposure = 1 + upTo(9);
        edit.manual.exposure = exposure / 10.;
        computer.library->edits()->perform("Edit", {{id, edit}});
        m_work[computer.shown[id]].exposure = exposure;
        log(computer, QStringLiteral("edits %1: %2").arg(id).arg(exposure), id);
    }

    void rename(const QList<int> &ring)
    {
        QStringList names;
        for (const int name : ring)
            names << m_names[name];
        ASSERT_TRUE(QFile::rename(path(names.last()), path("aside")));
        for (qsizetype name = names.size() - 1; name > 0; --name)
            ASSERT_TRUE(QFile::rename(path(names[name - 1]), path(names[name])));
        ASSERT_TRUE(QFile::rename(path("aside"), path(names.first())));
        m_log << "renamed: " + names.join(" > ");
    }
    void renameAny()
    {
        QList<int> order(Photos);
        std::iota(order.begin(), order.end(), 0);
        std::shuffle(order.begin(), order.end(), m_random);
        if (const int count = 1 + upTo(4); count > 1)
            return rename(order.first(count));
        QString &name = m_names[order.first()];
        const QString fresh = QStringLiteral("trip%1.jpg").arg(m_log.size());
        ASSERT_TRUE(QFile::rename(path(name), path(fresh)));
        m_log << QStringLiteral("renamed: %1 > %2").arg(name, fresh);
        name = fresh;
    }

    // Another program writes keywords, say, into the file: it is larger by the number of photos.
    void write(const QString &name)
    {
        QFile file(path(name));
        ASSERT_TRUE(file.open(QIODevice::Append));
        m_log << QStringLiteral("another program writes into %1 (photo %2)").arg(name).arg(numberOf(name));
        file.write(QByteArray(Photos, 'x'));
    }
    // Another program keeps the database while this photo gets its stars, and others get other names.
    void lock(Computer &computer, const QString &id)
    {
        const auto db = FolderDatabase::openExisting(m_folder);
        ASSERT_TRUE(db && *db);
        std::optional<SQLiteDB::Transaction> transaction(**db);
        computer.databases.setPatience(std::chrono::milliseconds(50));
        m_isLocked = true;
        m_log << "the database is locked";
        if (!id.isEmpty())
            rate(computer, id);
        renameAny();
        QTest::qWait(400);
        m_isLocked = false;
        transaction.reset();
        log(computer, "goes on");
    }

    // Photos may get other names while they are measured.
    void analyze(Computer &computer)
    {
        log(computer, "analyses");
        m_isMeasuring = false;
        computer.library->analysis()->analyze(false);
        EXPECT_TRUE(eventually([&] { return m_isMeasuring || !computer.engine->running(); }));
    }
    // Another program gives photos other names at the last moment, and puts the moved ones back later.
    void moveRejects(Computer &computer)
    {
        if (upTo(2) == 0)
            renameAny();
        const FileWork *work = computer.library->fileWork();
        log(computer, "moves its rejects");
        computer.library->fileTransfers()->moveRejects();
        QTest::qWait(1000);
        ASSERT_TRUE(eventually([&] { return !work->isRunning(); }));
        lookTwice();
        const QDir rejects(path("_Rejected"));
        const QFileInfoList moved = rejects.entryInfoList(QDir::Files);
        for (const QFileInfo &file : moved) {
            const int number = numberOf(file.size());
            EXPECT_EQ(m_work[number].stars, 1) << "photo " << number << " was moved\n"
                                               << m_log.join("\n").toStdString();
            m_log << QStringLiteral("%1 was moved and put back (photo %2)").arg(file.fileName()).arg(number);
            ASSERT_TRUE(QFile::rename(file.filePath(), path(file.fileName())));
        }
        if (!moved.isEmpty())
            lookTwice();
    }
    // Nobody is quicker than that with files.
    void lookTwice()
    {
        for (int second = 0; second < 2; ++second) {
            for (const Computer &computer : m_computers)
                computer.library->rescan()->rescanFolder();
            QTest::qWait(1000);
        }
    }

    void act(Computer &computer)
    {
        QStringList ids = computer.shown.keys();
        ids.sort();
        const QString id = ids.value(upTo(Photos));
        switch (upTo(12)) {
        case 0:
            log(computer, "starts again");
            return start(computer);
        case 1:
            log(computer, "looks");
            computer.library->rescan()->rescanFolder();
            return QTest::qWait(400);
        case 2:
            return QTest::qWait(upTo(100));
        case 9:
            return lock(computer, id);
        case 10:
            return analyze(computer);
        case 11:
            return moveRejects(computer);
        case 3:
        case 4:
            return id.isEmpty() ? void() : turn(computer, id);
        case 5:
        case 6:
            return id.isEmpty() ? void() : edit(computer, id);
        default:
            return id.isEmpty() ? void() : rate(computer, id);
        }
    }

    // The photos whose work on this screen isn't what was done to them last.
    QString wrong(const Computer &computer) const
    {
        QString wrong;
        const auto tell = [](const Work &work) {
            return QStringLiteral("%1 stars, %2 turns, exposure %3").arg(work.stars).arg(work.turns).arg(work.exposure);
        };
        for (const QString &name : m_names) {
            const Photo *photo = computer.photo(name);
            const auto edit = photo ? computer.library->edits()->stored(name) : std::nullopt;
            const Work work{!photo              ? -1
                            : photo->ratingAuto ? 0
                                                : photo->rating,
                            photo ? photo->rotation : -1, edit ? exposureOf(*edit) : 0};
            if (const Work right = m_work.value(numberOf(name)); work != right)
                wrong += QStringLiteral("%1 (photo %2) has %3 in place of %4\n")
                             .arg(name)
                             .arg(numberOf(name))
                             .arg(tell(work), tell(right));
        }
        return wrong;
    }
    // The photos that have the measurements of another one.
    QStringList mismeasured() const
    {
        QStringList names;
        const auto db = FolderDatabase::openExisting(m_folder);
        const auto read = [&](const PhotoTable::Row &row) {
            if (m_names.contains(row.filename) && numberOf(qRound(*row.expBlown * 10000)) != numberOf(row.filename))
                names << row.filename;
        };
        EXPECT_TRUE(PhotoTable::table().read(**db, {&PhotoTable::Row::filename, &PhotoTable::Row::expBlown},
                                             PhotoTable::Analyzed, {}, read));
        return names;
    }
    // Both have noticed everything, and nothing changes any more.
    void settle()
    {
        for (const Computer &computer : m_computers)
            ASSERT_TRUE(eventually([&] { return !computer.engine->running(); }));
        for (int round = 0; round < 2; ++round) {
            for (Computer &computer : m_computers) {
                QElapsedTimer clock;
                const auto isRight = [&] {
                    computer.databases.wait();
                    if (!computer.library->reloading()->isReading() && clock.hasExpired(300)) {
                        computer.library->rescan()->rescanFolder();
                        clock.start();
                    }
                    return !computer.library->reloading()->isReading() && wrong(computer).isEmpty();
                };
                clock.start();
                if (!eventually(isRight))
                    FAIL() << "computer " << &computer - m_computers << ":\n"
                           << wrong(computer).toStdString() << "after\n"
                           << m_log.join("\n").toStdString();
            }
        }
        EXPECT_EQ(mismeasured(), QStringList()) << m_log.join("\n").toStdString();
    }
    void waitUntilKnown()
    {
        const auto areKnown = [this] {
            for (Computer &computer : m_computers)
                computer.library->rescan()->rescanFolder();
            QTest::qWait(50);
            return areFilesKnown();
        };
        EXPECT_TRUE(eventually(areKnown)) << m_log.join("\n").toStdString();
    }
    void log(Computer &computer, const QString &what, const QString &id = {})
    {
        m_log << QStringLiteral("computer %1 %2").arg(&computer - m_computers).arg(what) +
                     (id.isEmpty() ? QString() : QStringLiteral(" (photo %1)").arg(computer.shown[id]));
        // What both do to one photo is stored in this order.
        EXPECT_TRUE(eventually([&] {
            computer.databases.wait();
            return m_isLocked || computer.databases.locked().isEmpty();
        }));
    }

    std::mt19937 m_random{GetParam()};
    const QString m_folder = folder("shared", {});
    QStringList m_names, m_log;
    bool m_isLocked = false; // by another program
    QHash<int, Work> m_work; // that was done last, by number
    std::atomic<bool> m_isMeasuring = false;
    FakeMeasurer m_measurer;
    Prompts m_prompts;
    FolderHistory m_history{m_settings};
    Computer m_computers[2];
};
} // namespace

TEST_P(SharedFolderTest, KeepsWorkWithItsPhotosUnderOtherNames)
{
    for (int turn = 0; turn < 4 && !HasFatalFailure(); ++turn) {
        if (upTo(3) == 0)
            write(m_names[upTo(Photos)]);
        waitUntilKnown();
        renameAny();
        for (int count = 0; count < 5; ++count)
            act(m_computers[upTo(2)]);
        settle();
    }
}

INSTANTIATE_TEST_SUITE_P(Seeds, SharedFolderTest, testing::Values(21U, 39U));
