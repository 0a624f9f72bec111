#include "Catalog/People/PeopleDatabase.h"
#include "Files/DatabaseWriter.h"
#include "Files/FolderAccess.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/PhotoTable.h"
#include "Photos/Setting.h"
#include "Platform/System/Files.h"

#include <QImage>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QProcess>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
struct Answer {
    int status = -1;
    QList<QJsonObject> lines;
    QByteArray errors;

    QStringList events() const
    {
        QStringList names;
        for (const QJsonObject &line : lines)
            names << line["event"].toString();
        return names;
    }
};

// The program as a command, with a home of its own and no display.
struct DeveloperModes : testing::Test {
    QTemporaryDir home;
    QString photos = home.path() + QStringLiteral("/photos");
    QProcess process;

    void SetUp() override
    {
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        for (const char *name : {"XDG_DATA_HOME", "XDG_CONFIG_HOME", "XDG_CACHE_HOME"})
            environment.insert(QString::fromLatin1(name), home.path() + u'/' + QString::fromLatin1(name));
        environment.remove(QStringLiteral("DISPLAY"));
        environment.remove(QStringLiteral("QT_QPA_PLATFORM"));
        process.setProcessEnvironment(environment);
        ASSERT_TRUE(Files::makeFolder(photos));
    }
    void addPhotos(int count)
    {
        QImage image(47, 33, QImage::Format_RGB32);
        for (int i = 0; i < count; ++i) {
            image.fill(QColor::fromHsv(i * 7 % 360, 99, 200));
            ASSERT_TRUE(image.save(photos + QStringLiteral("/%1.jpg").arg(i, 3, 10, QLatin1Char('0'))));
        }
    }
    Answer run(const QStringList &arguments)
    {
        process.start(QStringLiteral(PROGRAM), arguments);
        EXPECT_TRUE(process.waitForFinished(120000));
        Answer answer{.status = process.exitCode(), .errors = process.readAllStandardError()};
        for (const QByteArray &line : process.readAllStandardOutput().split('\n')) {
            if (!line.isEmpty())
                answer.lines << QJsonDocument::fromJson(line).object();
        }
        return answer;
    }
    // As the analysis stores two photos with one face each.
    void measure()
    {
        using PhotoRow = PhotoTable::Row;
        using FaceRow = FaceTable::Row;
        DatabaseWriter databases;
        const auto save = PhotoTable::table().insert({&PhotoRow::filename, &PhotoRow::analyzed, &PhotoRow::capturedAt,
                                                      &PhotoRow::embedding, &PhotoRow::scoreBase});
        const auto saveFace = FaceTable::table().insert({&FaceRow::photoId, &FaceRow::x, &FaceRow::y, &FaceRow::w,
                                                         &FaceRow::h, &FaceRow::area, &FaceRow::embedding});
        ASSERT_TRUE(databases.writeAndWait(photos, [&](SQLiteDB::Transaction &transaction) {
            for (int i = 0; i < 2; ++i) {
                save(transaction, {.filename = QStringLiteral("00%1.jpg").arg(i),
                                   .capturedAt = 100 + i,
                                   .analyzed = 1,
                                   .embedding = QList<float>{1, 0},
                                   .scoreBase = 60});
                saveFace(transaction, {.photoId = transaction.database().lastInsertRowID(),
                                       .x = 0.4,
                                       .y = 0.4,
                                       .w = 0.2,
                                       .h = 0.2,
                                       .area = 0.04,
                                       .embedding = QList<float>{0, 1}});
            }
        }));
    }
    // What an analysis prints that is stopped after some photos.
    QByteArray analyzeUntil(int measured, void (QProcess::*stop)())
    {
        QByteArray output;
        process.start(QStringLiteral(PROGRAM), {"--native-analyze", photos});
        while (count(output) < measured && process.waitForReadyRead(60000))
            output += process.readAllStandardOutput();
        (process.*stop)();
        EXPECT_TRUE(process.waitForFinished());
        return output + process.readAllStandardOutput();
    }
    static int count(const QByteArray &output) { return int(output.count("\"event\":\"progress\"")); }
};
} // namespace

TEST_F(DeveloperModes, RefuseWrongCommands)
{
    const Answer unknown = run({"--native-nothing", photos});
    EXPECT_EQ(unknown.status, 2);
    EXPECT_EQ(unknown.errors, "unknown option --native-nothing\n");
    for (const QString &mode : {QStringLiteral("--native-analyze"), QStringLiteral("--native-rescore")}) {
        const Answer empty = run({mode});
        EXPECT_EQ(empty.status, 2);
        EXPECT_TRUE(empty.lines.isEmpty());
    }
    const Answer missing = run({"--native-analyze", photos + QStringLiteral("/missing")});
    EXPECT_EQ(missing.status, 1);
    EXPECT_EQ(missing.events(), QStringList{"error"});
}

TEST_F(DeveloperModes, TellHowTheProgramIsCalled)
{
    process.start(QStringLiteral(PROGRAM), {"--help"});
    ASSERT_TRUE(process.waitForFinished());
    EXPECT_EQ(process.exitCode(), 0);
    const QByteArray usage = process.readAllStandardOutput();
    EXPECT_TRUE(usage.startsWith("usage: quirn"));
    const Answer unknown = run({"-platform", "offscreen", "--nothing", photos});
    EXPECT_EQ(unknown.status, 2);
    EXPECT_TRUE(unknown.errors.endsWith("quirn: unknown option --nothing\n" + usage)) << unknown.errors.toStdString();
}

TEST_F(DeveloperModes, AnalyzeRescoreAndLearn)
{
    addPhotos(3);
    ASSERT_TRUE(Files::writeAtomically(photos + QStringLiteral("/001.jpg"), "no photo"));
    const Answer first = run({"--no-aesthetic", "--native-analyze", photos});
    EXPECT_EQ(first.status, 0);
    EXPECT_EQ(first.events(), (QStringList{"start", "progress", "failed", "progress", "progress", "status", "done"}));
    EXPECT_EQ(first.lines[0], (QJsonObject{{"event", "start"},
                                           {"todo", QJsonArray{"000.jpg", "001.jpg", "002.jpg"}},
                                           {"total", 3},
                                           {"upgrade", false}}));
    EXPECT_EQ(first.lines.last()["failed"], 1);
    const Answer rescored = run({"--native-rescore", photos});
    EXPECT_EQ(rescored.status, 0);
    EXPECT_EQ(rescored.lines[0].keys(), (QStringList{"best", "event", "groups", "maybe", "worst"}));
    EXPECT_EQ(rescored.lines[0]["groups"], 2);

    const Answer taste = run({"--native-train-taste", photos, "--rescore", photos});
    EXPECT_EQ(taste.events(), (QStringList{"taste", "done"}));
    EXPECT_EQ(taste.lines[0]["status"], "not_enough_labels");
    const Answer variants = run({"--native-eval-taste"});
    QStringList settings;
    for (const QJsonObject &line : variants.lines)
        settings << QStringLiteral("%1 %2").arg(line["redundant_rejects"].toBool()).arg(line["cross_share"].toDouble());
    EXPECT_EQ(settings, (QStringList{"0 0", "1 0", "1 0.3", "1 0.6", "1 1"}));
}

TEST_F(DeveloperModes, KeepWhatWasMeasuredWhenKilled)
{
    addPhotos(40);
    const int measured = count(analyzeUntil(5, &QProcess::kill));
    ASSERT_GE(measured, 5);
    ASSERT_LT(measured, 40);
    const Answer next = run({"--native-analyze", photos});
    EXPECT_LE(next.lines[0]["todo"].toArray().size(), 40 - measured);
    EXPECT_FALSE(next.lines[0]["upgrade"].toBool());
    EXPECT_EQ(next.lines.last()["event"], "done");
}

TEST_F(DeveloperModes, EndCleanlyWhenAskedTo)
{
    addPhotos(100);
    const QByteArray output = analyzeUntil(1, &QProcess::terminate);
    EXPECT_TRUE(output.endsWith("{\"event\":\"cancelled\"}\n"));
    EXPECT_EQ(process.exitStatus(), QProcess::CrashExit) << "shells have to hear of the signal";
}

// The window's options as well: the value of one is no folder.
TEST_F(DeveloperModes, LeaveQtItsOptions)
{
    addPhotos(1);
    QProcessEnvironment environment = process.processEnvironment();
    environment.insert(QStringLiteral("PICKFRAME_TIMING"), QStringLiteral("1"));
    process.setProcessEnvironment(environment);
    process.setProcessChannelMode(QProcess::MergedChannels);
    process.start(QStringLiteral(PROGRAM), {"-platform", "offscreen", photos});
    QByteArray output;
    while (!(output += process.readAll()).contains("noteRecent"))
        ASSERT_TRUE(process.waitForReadyRead(60000));
    process.terminate();
    ASSERT_TRUE(process.waitForFinished(60000));
    EXPECT_EQ(process.exitStatus(), QProcess::CrashExit);
    const SettingsStore settings(home.path() + QStringLiteral("/XDG_CONFIG_HOME/Pickframe/settings.json"));
    const auto last = settings.stored(Setting::lastFolder);
    ASSERT_TRUE(last) << "what was on its way to the disk has to get there";
    EXPECT_EQ(FolderAccess::resolve(*last), photos);
}

TEST_F(DeveloperModes, ASecondStartHandsItsFolderToTheOpenWindow)
{
    addPhotos(1);
    const QString other = home.path() + QStringLiteral("/other");
    ASSERT_TRUE(Files::makeFolder(other));
    QProcessEnvironment environment = process.processEnvironment();
    environment.insert(QStringLiteral("PICKFRAME_TIMING"), QStringLiteral("1"));
    process.setProcessEnvironment(environment);
    QProcess first;
    first.setProcessEnvironment(environment);
    first.setProcessChannelMode(QProcess::MergedChannels);
    first.start(QStringLiteral(PROGRAM), {"-platform", "offscreen", photos});
    QByteArray output;
    while (!(output += first.readAll()).contains("window shown"))
        ASSERT_TRUE(first.waitForReadyRead(60000));
    EXPECT_EQ(run({"-platform", "offscreen", other}).status, 0);
    EXPECT_EQ(run({"-platform", "offscreen"}).status, 0) << "without a folder it only shows the window";
    while ((output += first.readAll()).count("noteRecent") < 2)
        ASSERT_TRUE(first.waitForReadyRead(60000));
    first.terminate();
    ASSERT_TRUE(first.waitForFinished(60000));
    const SettingsStore settings(home.path() + QStringLiteral("/XDG_CONFIG_HOME/Pickframe/settings.json"));
    EXPECT_EQ(FolderAccess::resolve(settings.get(Setting::lastFolder)), other);
}

TEST_F(DeveloperModes, PeopleArePrintedBeforeBurstsAreStored)
{
    addPhotos(2);
    measure();
    process.start(QStringLiteral(PROGRAM), {"--dump-groups", photos, "--people"});
    ASSERT_TRUE(process.waitForFinished(60000));
    EXPECT_TRUE(process.readAllStandardOutput().startsWith("2 frames from 000.jpg: 1 people"));
}

TEST_F(DeveloperModes, OpenADateOfTheCatalog)
{
    addPhotos(2);
    ASSERT_TRUE(
        QFile::rename(photos + QStringLiteral("/000.jpg"), photos + QStringLiteral("/IMG_20240309_101112.jpg")));
    ASSERT_TRUE(QFile::rename(photos + QStringLiteral("/001.jpg"), photos + QStringLiteral("/IMG_20230101.jpg")));
    QProcessEnvironment environment = process.processEnvironment();
    environment.insert(QStringLiteral("PICKFRAME_CATALOG_ADD"), photos);
    environment.insert(QStringLiteral("PICKFRAME_CATALOG_DIR"), home.path() + QStringLiteral("/some/catalog"));
    process.setProcessEnvironment(environment);
    process.start(QStringLiteral(PROGRAM), {"--native-open-date", "2024-03-09", "--more", "1999"});
    ASSERT_TRUE(process.waitForFinished(60000));
    EXPECT_EQ(process.exitCode(), 0);
    const QString output = QString::fromUtf8(process.readAllStandardOutput());
    const QRegularExpression wanted(QStringLiteral(
        "^2024: 1 photos, 1 months\n2023: 1 photos, 1 months\n.*\\(2024-03-09\\): 1 photos in 1 folder\\(s\\), "
        "grid in \\d+ ms; 0 analyzed, 0 with stars\n1999: not in the tree\n$"));
    EXPECT_TRUE(wanted.match(output).hasMatch()) << output.toStdString();
}

TEST_F(DeveloperModes, TheCatalogKnowsWhatWasJustAnalysed)
{
    addPhotos(2);
    QProcessEnvironment environment = process.processEnvironment();
    environment.insert(QStringLiteral("PICKFRAME_CATALOG_ADD"), photos);
    process.setProcessEnvironment(environment);
    EXPECT_EQ(run({"--native-open-date", "1999"}).status, 0);
    measure();
    const auto output = [this](const QString &mode) {
        process.start(QStringLiteral(PROGRAM), {mode});
        EXPECT_TRUE(process.waitForFinished(60000));
        return process.readAllStandardOutput();
    };
    const QByteArray copies = output(QStringLiteral("--native-duplicates"));
    EXPECT_TRUE(copies.startsWith("2 photos compared (2 analyzed)")) << copies.toStdString();
    const QByteArray people = output(QStringLiteral("--native-people"));
    EXPECT_TRUE(people.contains("\n2 faces, ")) << people.toStdString();
}

TEST_F(DeveloperModes, PeopleAreCountedAndDrawn)
{
    const QString catalog = home.path() + QStringLiteral("/XDG_DATA_HOME/Pickframe/Catalog");
    const QString sheet = home.path() + QStringLiteral("/people.png");
    EXPECT_EQ(run({"--native-people-sheet"}).status, 2);
    EXPECT_EQ(run({"--native-people-sheet", sheet}).status, 2) << "there is no index";
    ASSERT_TRUE(Files::makeFolder(catalog));
    ASSERT_TRUE(PeopleDatabase::open(catalog));
    EXPECT_EQ(run({"--native-people-sheet", sheet}).status, 1) << "there is nobody";
    {
        const auto people = PeopleDatabase::open(catalog);
        SQLiteDB::Transaction transaction(**people);
        for (const int person : {1, 2, 2, 3, 3, 3}) {
            transaction.exec(QStringLiteral("INSERT OR IGNORE INTO persons (id) VALUES (?)"), {person});
            transaction.exec(QStringLiteral("INSERT INTO faces (file_id, person_id) VALUES (7, ?), (8, NULL)"),
                             {person});
        }
        ASSERT_TRUE(transaction.commit());
    }
    EXPECT_EQ(run({"--native-people-sheet", sheet}).status, 0);
    EXPECT_EQ(QImage(sheet).size(), QSize(896, 192));
    EXPECT_EQ(run({"--native-people-sheet", home.path() + QStringLiteral("/no folder/people.png")}).status, 1);
    process.start(QStringLiteral(PROGRAM), {"--native-people"});
    ASSERT_TRUE(process.waitForFinished());
    const QByteArray told = process.readAllStandardOutput();
    EXPECT_TRUE(told.contains("12 faces, 3 groups\n  person 0: 6 faces in 1 photos\n  person 3: 3 faces in 1 photos\n"))
        << told.toStdString();
    EXPECT_TRUE(process.readAllStandardError().contains("people: ")) << "there is no catalog";
}
