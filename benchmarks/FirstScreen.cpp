// A folder of 10,000 photos that was never opened before: from opening it to a first screen of thumbnails, against
// listing the folder and decoding as many thumbnails on all cores. QUIRN_PHOTOS names a folder of photos.
#include "DemoPhotos.h"

#include "Files/DatabaseWriter.h"
#include "Images/ImageDecoder.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Platform/System/Files.h"
#include "Platform/System/SettingsStore.h"
#include "Views/Shared/PhotoImage.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QQuickWindow>
#include <QTemporaryDir>
#include <QThread>
#include <benchmark/benchmark.h>
#include <unistd.h>

namespace
{
// Compares opening a folder in a Library and filling a window with thumbnails against listing that
// folder and decoding the same number of files directly. The folder is made of hard links, so a
// few photos are enough for 10,000 names. In each round the direct way runs first, then
// showFirstScreen() builds a library with a new cache folder, waits for the whole list, then for
// all tiles, and draws them.
constexpr int Photos = 10'000;
constexpr int OnScreen = 48;

// Hard links to the photos there are, over and over. On the same drive, or there would be none.
bool fill(const QString &folder)
{
    const QStringList photos = demoPhotos();
    // Goes around the photos: with 60 of them, IMG_00060.jpg is the first photo again. The check
    // for an empty list also keeps the remainder below from dividing by zero.
    for (int i = 0; i < Photos && !photos.isEmpty(); ++i) {
        const QString name = folder + QStringLiteral("/IMG_%1.jpg").arg(i, 5, 10, QLatin1Char('0'));
        if (::link(qPrintable(photos[i % photos.size()]), qPrintable(name)) != 0)
            return false;
    }
    return !photos.isEmpty();
}

double seconds(const QElapsedTimer &timer)
{
    return double(timer.nsecsElapsed()) / 1e9;
}

// There is no time limit, so the condition must be one that comes true through events.
void wait(const std::function<bool()> &done)
{
    while (!done())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 5);
}

double showFirstScreen(const QString &folder)
{
    const QTemporaryDir cache;
    // The library holds pointers to the settings, databases and pipeline, so they are declared
    // before it and outlive it. The tiles come after the window for the same reason.
    SettingsStore settings;
    DatabaseWriter databases;
    ImagePipeline pipeline(cache.path());
    Library library({.settings = &settings, .databases = &databases, .pipeline = &pipeline});
    QQuickWindow window;
    window.resize(1600, 1000);
    window.show();
    std::vector<std::unique_ptr<PhotoImage>> tiles;
    QElapsedTimer timer;
    // The window and the library exist by now; the time covers opening, listing, decoding and
    // drawing.
    timer.start();
    library.loading()->open(folder, false);
    // All photos have to be listed before the tiles ask for theirs by index.
    wait([&] { return library.visible()->count() == Photos; });
    for (int i = 0; i < OnScreen; ++i) {
        tiles.push_back(std::make_unique<PhotoImage>(window.contentItem()));
        tiles.back()->setSize({180, 180});
        // Eight tiles to a row: tile 47 is at x = 7 * 190 = 1330 and y = 5 * 190 = 950, so even
        // the last row begins within the window's height of 1000.
        tiles.back()->setPosition({i % 8 * 190.0, i / 8 * 190.0});
        tiles.back()->setPipeline(&pipeline);
        tiles.back()->setPath(library.visible()->at(i).path);
    }
    wait([&] { return std::all_of(tiles.begin(), tiles.end(), [](const auto &tile) { return tile->isLoaded(); }); });
    // Grabbing renders the scene at once, which brings the drawing into the measured time.
    window.grabWindow();
    return seconds(timer);
}

// Needs a folder with at least 48 files, as fill() leaves it.
double decodeAsMany(const QString &folder)
{
    QElapsedTimer timer;
    timer.start();
    const auto files = Files::regularFiles(folder);
    Threads::parallel(OnScreen, QThread::idealThreadCount(), [&](int i) {
        benchmark::DoNotOptimize(ImageDecoder::image(folder + u'/' + files->at(i).name, 420));
    });
    return seconds(timer);
}

void firstScreen(benchmark::State &state)
{
    // Beside the folder of photos, not in the usual place for temporary files, because a hard link
    // can't lead to another file system. Removing the folder takes away the links and leaves the
    // photos.
    const QTemporaryDir folder(demoFolder() + QStringLiteral("-links.XXXXXX"));
    if (!fill(folder.path()))
        return state.SkipWithError("no photos to link to");
    double ours = 0;
    double least = 0;
    for (auto _ : state) {
        least += decodeAsMany(folder.path());
        ours += showFirstScreen(folder.path());
    }
    state.counters["first screen (s)"] = ours / double(state.iterations());
    // Both are sums over the same rounds, so their number cancels out: 3 s against 2 s is 1.5.
    state.counters["ratio (at most 1.5)"] = ours / least;
}
BENCHMARK(firstScreen)->Unit(benchmark::kMillisecond)->Iterations(5);
} // namespace

int main(int argc, char **argv)
{
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
