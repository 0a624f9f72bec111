// One key, one decision: as quick in 50,000 photos as in 500, and not held up by others who write to the same database.
#include "Library/Decisions/Decisions.h"
#include "Files/Tables/FolderDatabase.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/Selection.h"
#include "Platform/System/SettingsStore.h"

#include <QElapsedTimer>
#include <QFile>
#include <QGuiApplication>
#include <QTemporaryDir>
#include <benchmark/benchmark.h>
#include <thread>

namespace
{
double milliseconds(const QElapsedTimer &timer)
{
    return double(timer.nsecsElapsed()) / 1e6;
}

// An open folder of empty photo files.
struct OpenFolder {
    explicit OpenFolder(int photos)
    {
        for (int i = 0; i < photos; ++i) {
            QFile file(folder.filePath(QStringLiteral("%1.jpg").arg(i)));
            (void)file.open(QIODevice::WriteOnly);
        }
        library.loading()->open(folder.path(), false);
        while (library.photos()->count() < photos || library.reloading()->isReading())
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        library.selection()->setSelectedID(library.visible()->at(0).id);
    }

    QTemporaryDir folder;
    SettingsStore settings;
    DatabaseWriter databases;
    Library library{{&settings, &databases}};
};

// Writes to the folder's database as fast as it can, a few milliseconds at a time.
class Neighbour
{
public:
    explicit Neighbour(const QString &folder)
        : m_thread([this, folder](const std::stop_token &stop) { run(folder, stop); })
    {
    }
    double slowest() const { return m_slowest; }

private:
    void run(const QString &folder, const std::stop_token &stop)
    {
        const auto db = FolderDatabase::open(folder);
        const QByteArray embedding(4096, 'x');
        while (!stop.stop_requested()) {
            QElapsedTimer timer;
            timer.start();
            SQLiteDB::Transaction transaction(**db);
            for (int i = 0; i < 100; ++i)
                transaction.exec(QStringLiteral("INSERT OR REPLACE INTO photos (filename, embedding) VALUES (?, ?)"),
                                 {QString::number(i), embedding});
            if (transaction.commit())
                m_slowest = std::max(m_slowest.load(), milliseconds(timer));
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    std::atomic<double> m_slowest = 0;
    std::jthread m_thread;
};

// The number of photos must make no difference.
void decide(benchmark::State &state)
{
    OpenFolder open(int(state.range(0)));
    int rating = 0;
    for (auto _ : state)
        open.library.decisions()->setRating(++rating % 6, true);
    open.databases.wait();
}
BENCHMARK(decide)->Arg(500)->Arg(50000)->Iterations(400)->Unit(benchmark::kMicrosecond);

// Ten keys a second. `shown` is what the main thread spends on the slowest, `stored` how long the slowest takes to be
// in the database; `neighbour` is the slowest transaction of the other writer, to compare them with.
void decideBesideAnotherWriter(benchmark::State &state)
{
    constexpr int keys = 1000;
    constexpr double pause = 100;
    OpenFolder open(5000);
    double shown = 0;
    double stored = 0;
    int lost = 0;
    QElapsedTimer sincePress;
    DecisionStorage *storage = open.library.decisionChanges()->storage();
    QObject::connect(storage, &DecisionStorage::written, [&] { stored = std::max(stored, milliseconds(sincePress)); });
    QObject::connect(storage, &DecisionStorage::lost, [&] { ++lost; });
    const Neighbour neighbour(open.folder.path());
    for (auto _ : state) {
        for (int key = 0; key < keys; ++key) {
            sincePress.start();
            open.library.decisions()->setRating(1 + key % 5, true);
            shown = std::max(shown, milliseconds(sincePress));
            while (milliseconds(sincePress) < pause)
                QCoreApplication::processEvents(QEventLoop::AllEvents, 1);
        }
    }
    open.databases.wait();
    QCoreApplication::processEvents();
    state.counters["shown_ms"] = shown;
    state.counters["stored_ms"] = stored;
    state.counters["neighbour_ms"] = neighbour.slowest();
    if (lost > 0)
        state.SkipWithError("decisions were lost");
}
BENCHMARK(decideBesideAnotherWriter)->Iterations(1)->Unit(benchmark::kSecond);
} // namespace

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
