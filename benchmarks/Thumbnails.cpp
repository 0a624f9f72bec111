// Thumbnails of whole photos on all cores, against the JPEG library's own program reducing them to an eighth.
//   QUIRN_PHOTOS=folder benchThumbnails     (a folder of tools/make-demo-folder --megapixels 24)
#include "DemoPhotos.h"

#include "Images/ImageDecoder.h"
#include "Platform/System/Files.h"
#include "Platform/System/Threads.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QProcess>
#include <QThread>
#include <atomic>
#include <benchmark/benchmark.h>

namespace
{
double seconds(const std::function<void()> &work)
{
    QElapsedTimer timer;
    timer.start();
    work();
    return double(timer.nsecsElapsed()) / 1e9;
}

void thumbnailsAgainstTheLibrary(benchmark::State &state)
{
    const QStringList paths = demoPhotos();
    const int cores = QThread::idealThreadCount();
    double ours = 0;
    double theirs = 0;
    for (auto _ : state) {
        std::atomic<int> made = 0;
        ours += seconds([&] {
            Threads::parallel(int(paths.size()), cores, [&](int i) {
                const QImage image = ImageDecoder::image(paths[i], 420);
                made += std::max(image.width(), image.height()) > 0;
            });
        });
        theirs += seconds([&] {
            Threads::parallel(int(paths.size()), cores, [&](int i) {
                QProcess::execute(QStringLiteral("djpeg"),
                                  {QStringLiteral("-scale"), QStringLiteral("1/8"), QStringLiteral("-outfile"),
                                   QStringLiteral("/dev/null"), paths[i]});
            });
        });
        if (made < paths.size() * 9 / 10)
            state.SkipWithError("photos without a thumbnail");
    }
    state.counters["photos"] = double(paths.size());
    state.counters["photos/s"] = double(paths.size()) * double(state.iterations()) / ours;
    state.counters["ratio (at most 1.25)"] = ours / theirs;
}
BENCHMARK(thumbnailsAgainstTheLibrary)->Unit(benchmark::kMillisecond)->Iterations(3)->UseRealTime();
} // namespace

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
