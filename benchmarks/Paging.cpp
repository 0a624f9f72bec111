// The next photo by an arrow key: when its picture was made beforehand, it takes one frame, like drawing the same photo
// again. QUIRN_PHOTOS names a folder of photos.
#include "DemoPhotos.h"
#include "ThreadTime.h"

#include "Views/Shared/PhotoImage.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QQuickWindow>
#include <QTemporaryDir>
#include <benchmark/benchmark.h>

namespace
{
constexpr int Photos = 6; // what the memory for such pictures holds at once

double milliseconds(const std::function<void()> &work)
{
    QElapsedTimer timer;
    timer.start();
    work();
    return double(timer.nsecsElapsed()) / 1e6;
}

void wait(const std::function<bool()> &done)
{
    while (!done())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 20);
}

void nextPreparedPhoto(benchmark::State &state)
{
    const QTemporaryDir cache;
    // Declared before the window and the photo, which is destroyed first and so never outlives the
    // pipeline it uses.
    ImagePipeline pipeline(cache.path());
    QQuickWindow window;
    window.resize(1600, 1000);
    window.show();
    PhotoImage photo(window.contentItem());
    photo.setSize({1600, 1000});
    photo.setDetail(PhotoImage::Screen);
    photo.setPipeline(&pipeline);
    // No more paths than the memory holds, or the first pictures could be pushed out by the last
    // and the wait below would not end.
    const QStringList paths = demoPhotos().mid(0, Photos);
    if (paths.isEmpty())
        return state.SkipWithError("QUIRN_PHOTOS must name a folder of sound JPEG photos");
    pipeline.prefetchScreenImages(paths);
    // Paging starts only when all pictures are in memory; otherwise making them would be measured
    // too.
    wait([&] {
        return std::all_of(paths.begin(), paths.end(),
                           [&](const QString &path) { return !pipeline.cachedScreenImage(path).isNull(); });
    });
    double key = 0;
    double next = 0;
    double same = 0;
    int count = 0;
    for (auto _ : state) {
        for (const QString &path : paths) {
            key = std::max(key, threadTime([&] { photo.setPath(path); }));
            // No events are handled after setPath(), so the picture must be there at once, which
            // it only is when it comes from memory.
            if (!photo.isLoaded())
                return state.SkipWithError("the picture wasn't there");
            next += milliseconds([&] { window.grabWindow(); });
            // Marks the item as changed, so that the second grab draws the same photo again. Both
            // grabs include reading the frame back, which makes them comparable.
            photo.update();
            same += milliseconds([&] { window.grabWindow(); });
            ++count;
        }
    }
    // The slowest of all key presses, while the next two counters are built from sums over all
    // photos and rounds.
    state.counters["slowest key (ms, at most 8)"] = key;
    state.counters["next photo (ms)"] = next / count;
    state.counters["against the same photo again"] = next / same;
}
BENCHMARK(nextPreparedPhoto)->Unit(benchmark::kMillisecond)->Iterations(20);
} // namespace

int main(int argc, char **argv)
{
    // A platform that was set by the caller is kept, so this can also run on a real display.
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
