// Which photo each file of a large folder is: when nothing has happened, after another program has renamed all of them,
// and after all were moved to another folder. `list` is what looking at the files alone takes.
#include "Files/DatabaseWriter.h"
#include "Files/Identity/PhotoMoves.h"
#include "Files/Identity/RenamedFiles.h"
#include "Files/Identity/SeenPhoto.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/PhotoTable.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QFile>
#include <QTemporaryDir>
#include <benchmark/benchmark.h>

namespace
{
// Measures how photos are recognized after their files got other names or another folder. Shoot
// prepares 20,000 small files with a rating and an imprint each, in a temporary home. A benchmark
// then changes the files through rename(), outside the measured loop, and lets
// RenamedFiles::settle or PhotoMoves::adopt find out what happened; a result with the wrong number
// of photos is an error. Afterwards noteList() adds the time for listing the folder alone.
constexpr int Photos = 20'000;

double milliseconds(const QElapsedTimer &timer)
{
    return double(timer.nsecsElapsed()) / 1e6;
}

// A folder whose photos all have stars, and another one for them to go.
class Shoot
{
public:
    Shoot()
    {
        // Set before anything is written, so that data kept under this path goes into the
        // temporary folder and not among the user's own.
        qputenv("XDG_DATA_HOME", m_home.path().toUtf8());
        for (const QString &path : {before, after})
            (void)Files::makeFolder(path);
        for (int i = 0; i < Photos; ++i) {
            QFile file(nameIn(before, i));
            (void)file.open(QIODevice::WriteOnly);
            // The number makes each content unique, while the lengths repeat: photo 0 has 107
            // bytes and photo 977 has 109. So many files share their size with others, and size
            // alone doesn't tell them apart.
            file.write("photo " + QByteArray::number(i) + QByteArray(100 + i % 977, 'x'));
        }
        // Each file was closed at the end of its round above, so the stamps describe the finished
        // files.
        const auto files = filesIn(before);
        (void)databases.writeAndWait(before, [&](SQLiteDB::Transaction &transaction) {
            for (auto file = files.cbegin(); file != files.cend(); ++file) {
                PhotoTable::noteFile(transaction, file.key(), *file);
                DecisionTable::put(transaction, {.filename = file.key(), .rating = 3, .ratingSource = "user"});
            }
        });
        Lending lending;
        // Comes after the rows for the files were written and before any of them is renamed.
        RenamedFiles::noteImprints(before, databases, lending);
    }

    // The number stays the same under any name, so IMG_00007.jpg becomes trip00007.jpg.
    static QString nameIn(const QString &folder, int number, const char *name = "IMG_")
    {
        return folder + QStringLiteral("/%1%2.jpg").arg(QLatin1String(name)).arg(number, 5, 10, QChar(u'0'));
    }
    // Takes the files from `before` under their first names, so it can work only once for each
    // Shoot.
    void rename(const QString &folder, const char *name) const
    {
        for (int i = 0; i < Photos; ++i)
            (void)QFile::rename(nameIn(before, i), nameIn(folder, i, name));
    }
    static QHash<QString, FileStamp> filesIn(const QString &folder)
    {
        QHash<QString, FileStamp> files;
        const auto all = Files::regularFiles(folder);
        // A folder that can't be listed counts as empty.
        for (const FolderEntry &file : all ? *all : QList<FolderEntry>()) {
            if (file.name.endsWith(QLatin1String(".jpg")))
                files.insert(file.name, FileStamp::of(file.status));
        }
        return files;
    }

private:
    // Has to be declared before the paths below, which are made from it: members are initialized
    // in this order. They are destroyed in reverse, so the databases go before the folder is
    // removed.
    const QTemporaryDir m_home;

public:
    const QString before = m_home.filePath(QStringLiteral("before")), after = m_home.filePath(QStringLiteral("after"));
    DatabaseWriter databases;
};

// Runs after the measured loop, so its time appears only in the counter.
void noteList(benchmark::State &state, const QString &folder)
{
    QElapsedTimer timer;
    timer.start();
    benchmark::DoNotOptimize(Shoot::filesIn(folder));
    state.counters["list_ms"] = milliseconds(timer);
}

void asTheyWere(benchmark::State &state)
{
    Shoot shoot;
    for (auto _ : state) {
        // Since nothing changes the files between rounds, this can be repeated, and any news would
        // be a mistake.
        if (RenamedFiles::settle(shoot.before, shoot.databases).isNews())
            state.SkipWithError("nothing has changed");
    }
    noteList(state, shoot.before);
}
BENCHMARK(asTheyWere)->Iterations(5)->Unit(benchmark::kMillisecond);

void renamed(benchmark::State &state)
{
    Shoot shoot;
    shoot.rename(shoot.before, "trip");
    for (auto _ : state) {
        if (RenamedFiles::settle(shoot.before, shoot.databases).renamed.size() != Photos)
            state.SkipWithError("photos were lost");
    }
    noteList(state, shoot.before);
}
// One round, because the files are renamed only once, ahead of the loop.
BENCHMARK(renamed)->Iterations(1)->Unit(benchmark::kMillisecond);

void moved(benchmark::State &state)
{
    Shoot shoot;
    shoot.rename(shoot.after, "IMG_");
    // Listed before the loop, so the time for it isn't part of adopting.
    const auto files = Shoot::filesIn(shoot.after);
    for (auto _ : state) {
        if (PhotoMoves::adopt(files, shoot.after, {shoot.before}, shoot.databases).count != Photos)
            state.SkipWithError("photos were lost");
    }
    noteList(state, shoot.after);
}
BENCHMARK(moved)->Iterations(1)->Unit(benchmark::kMillisecond);
} // namespace

int main(int argc, char **argv)
{
    QCoreApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
