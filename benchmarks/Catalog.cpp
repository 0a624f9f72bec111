// The catalog of a life: hard links to a few photos in thousands of folders. The first walk against `find` reading the
// same attributes, a start where nothing has changed, reloading what the sidebar shows, and the longest step of the
// main thread meanwhile. QUIRN_CATALOG_PHOTOS says how many photos; 300,000 unless it does.

#include "ThreadTime.h"

#include "Catalog/Catalog.h"
#include "Catalog/CatalogCrawler.h"
#include "Catalog/CatalogSnapshot.h"
#include "Platform/System/FileNames.h"

#include <QCoreApplication>
#include <QDir>
#include <QElapsedTimer>
#include <QFile>
#include <QTemporaryDir>
#include <benchmark/benchmark.h>
#include <malloc.h>
#include <unistd.h>

namespace
{
// Builds one tree of links that all benchmarks share, and a catalog of it that passes from one to
// the next: FirstWalk writes it, StartWithoutChanges scans it again and Reload loads it, so they
// need this order. The two walks are set against a single measurement of `find`. Times are taken
// by hand, since the crawler works on threads of its own and the preparations of a round mustn't
// count.
constexpr int PhotosInFolder = 60;

// In processor time of the main thread: a busy machine must not count.
double longestStep = 0;

class Application : public QCoreApplication
{
public:
    using QCoreApplication::QCoreApplication;

    // Every event the application delivers passes through here. The benchmarks run straight from
    // main() and not from within an event, so a step is one delivery, along with those nested in
    // it.
    bool notify(QObject *receiver, QEvent *event) override
    {
        const double start = threadTime();
        const bool result = QCoreApplication::notify(receiver, event);
        longestStep = std::max(longestStep, threadTime() - start);
        return result;
    }
};

struct World {
    World()
    {
        const int wanted = qEnvironmentVariableIntValue("QUIRN_CATALOG_PHOTOS");
        // Rounded down to full folders: 1000 becomes 960, and fewer than 60 leaves none. A
        // variable that is missing or no number reads as 0 and gives the default.
        photos = (wanted > 0 ? wanted : 300'000) / PhotosInFolder * PhotosInFolder;
        QList<QByteArray> sources;
        // File systems limit the links to one file; 300,000 spread over 200 sources are 1500 each.
        // The sizes run from 100 to 299 bytes.
        for (int i = 0; i < 200; ++i) {
            QFile file(home.filePath(QStringLiteral("source%1").arg(i)));
            if (!file.open(QIODevice::WriteOnly))
                qFatal("no room");
            file.write(QByteArray(100 + i, 'x'));
            sources << file.fileName().toLocal8Bit();
        }
        for (int i = 0; i < photos; ++i) {
            const int number = i / PhotosInFolder;
            // Three levels with up to 20 folders in each of the lower two: folder 4321 becomes
            // 10/16/1.
            const QString folder =
                root + QStringLiteral("/%1/%2/%3").arg(number / 400).arg(number / 20 % 20).arg(number % 20);
            if (i % PhotosInFolder == 0)
                QDir().mkpath(folder);
            const QByteArray name = QStringLiteral("%1/IMG_%2.JPG").arg(folder).arg(i % PhotosInFolder).toLocal8Bit();
            if (::link(sources[i % sources.size()].constData(), name.constData()) != 0)
                qFatal("no links here");
        }
    }
    // Declared first because the two paths below are built from it; its destructor removes the
    // whole tree.
    QTemporaryDir home;
    QString root = home.filePath(QStringLiteral("life"));
    QString directory = home.filePath(QStringLiteral("catalog"));
    int photos = 0;
};

// Built at the first call, so a run that only lists the benchmarks creates no files.
World &world()
{
    static World world;
    return world;
}

// It steps back from the processors as the crawler does, or else a busy machine would measure who is more polite.
double findAlone()
{
    QElapsedTimer timer;
    timer.start();
    const QByteArray command =
        "nice -n 10 find '" + world().root.toLocal8Bit() + "' -name '*.JPG' -printf '%p %s %T@ %i\\n' > /dev/null";
    if (std::system(command.constData()) != 0)
        qFatal("no find");
    return double(timer.nsecsElapsed()) / 1e9;
}

double reference()
{
    // The first run only warms the caches and its time is dropped; the faster of the next two
    // counts. Being static, it is measured once for all benchmarks.
    static const double seconds = (findAlone(), std::min(findAlone(), findAlone()));
    return seconds;
}

// The crawler alone, until the photos are in the catalog; reading their headers isn't part of it.
double walk(const std::function<void(CatalogCrawler &, const std::function<void()> &done)> &work)
{
    CatalogThumbs thumbs(world().directory);
    // Declared before the crawler, as `thumbs` is, so that both outlive it: its callbacks raise
    // the flag from another thread.
    std::atomic<bool> isDone = false;
    QElapsedTimer timer;
    CatalogCrawler crawler(world().directory, &MountTable::now, thumbs,
                           {[](const CatalogProgress &) {}, [&] { isDone = true; }, [](const QString &) {}});
    crawler.open();
    crawler.wait();
    // Opening may already have raised the flag. It is lowered before the clock starts, or the wait
    // below could end too early.
    isDone = false;
    timer.start();
    work(crawler, [&] { isDone = true; });
    while (!isDone)
        ::usleep(500);
    return double(timer.nsecsElapsed()) / 1e9;
}

void FirstWalk(benchmark::State &state)
{
    const double plain = reference();
    double total = 0;
    for (auto _ : state) {
        // Each round must begin without a catalog, or it would measure a walk without changes.
        // This happens outside the time that walk() returns.
        QDir(world().directory).removeRecursively();
        std::atomic<bool> isDone = false;
        const double seconds = walk([&](CatalogCrawler &crawler, const std::function<void()> &) {
            crawler.add({world().root}, true, [&](const auto &) { isDone = true; });
            while (!isDone)
                ::usleep(500);
        });
        state.SetIterationTime(seconds);
        total += seconds;
    }
    const auto db = CatalogDatabase::open(world().directory);
    const auto catalog = CatalogSnapshot::load(**db, MountTable::now());
    // A walk that skipped photos would look fast, so the total of the top folder has to match the
    // links that were made.
    if (!catalog || catalog->folders.value(catalog->tree.value(0)).totalCount != world().photos)
        qFatal("photos are missing");
    state.counters["ofFind"] = total / double(state.iterations()) / plain;
}
BENCHMARK(FirstWalk)->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);

void StartWithoutChanges(benchmark::State &state)
{
    const double plain = reference();
    double total = 0;
    for (auto _ : state) {
        const double seconds = walk([](CatalogCrawler &crawler, const auto &) { crawler.scanAll(); });
        state.SetIterationTime(seconds);
        total += seconds;
    }
    state.counters["ofFind"] = total / double(state.iterations()) / plain;
}
BENCHMARK(StartWithoutChanges)->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);

// What the window has of it.
void Reload(benchmark::State &state)
{
    Catalog catalog(world().directory);
    // Starts a refresh and handles events until the catalog reports it. With qApp as context the
    // signal arrives on the main thread, so a plain bool will do; the connection is cut because
    // that bool dies with the call.
    const auto load = [&] {
        bool isDone = false;
        const auto connection = QObject::connect(&catalog, &Catalog::renewed, qApp, [&] { isDone = true; });
        catalog.refresh(Catalog::All);
        while (!isDone)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        QObject::disconnect(connection);
    };
    // The first load fills the catalog and isn't timed. Heap and longest step are noted after it,
    // so the counters speak of repeated loads alone.
    load();
    const size_t before = ::mallinfo2().uordblks;
    longestStep = 0;
    for (auto _ : state) {
        QElapsedTimer timer;
        timer.start();
        load();
        state.SetIterationTime(double(timer.nsecsElapsed()) / 1e9);
    }
    state.counters["longestMainStepMs"] = longestStep;
    // What the heap has gained over all the reloads: 3 MB more with 300,000 photos would be 10
    // bytes each.
    state.counters["bytesPerPhotoMore"] = (double(::mallinfo2().uordblks) - double(before)) / world().photos;
}
BENCHMARK(Reload)->UseManualTime()->Iterations(5)->Unit(benchmark::kMillisecond);
} // namespace

int main(int argc, char **argv)
{
    // Has to be this class and not a plain QCoreApplication, or no step would be measured.
    Application app(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
