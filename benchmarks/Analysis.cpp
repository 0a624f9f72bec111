// A folder is analysed at the speed of its decoding and networks, and its size makes no difference to the memory.
#include "DemoPhotos.h"
#include "PeakMemory.h"

#include "Engine/Analysis/NativeAnalyzer.h"
#include "Engine/Measuring/FaceIdentity.h"
#include "Engine/Measuring/NativeCLIP.h"
#include "Engine/Measuring/NativeImage.h"
#include "Engine/Measuring/PhotoMeasurer.h"
#include "Files/DatabaseWriter.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/MemoryPools.h"
#include "Platform/System/Threads.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QTemporaryDir>
#include <QThread>
#include <benchmark/benchmark.h>
#include <sys/resource.h>

namespace
{
constexpr int Photos = 64;

// A folder of its own with links to the photos that QUIRN_PHOTOS names, each as often as needed.
struct Folder {
    explicit Folder(int count)
    {
        const QStringList photos = demoPhotos();
        for (int i = 0; i < count && !photos.isEmpty(); ++i) {
            const QString link = directory.filePath(QStringLiteral("%1.jpg").arg(i, 5, 10, QLatin1Char('0')));
            if (QFile::link(photos[i % photos.size()], link))
                paths.append(link);
        }
    }

    QTemporaryDir directory;
    QStringList paths;
};

// What all threads of this program have worked, in seconds: neighbours on the machine hardly change it.
double work()
{
    rusage usage;
    ::getrusage(RUSAGE_SELF, &usage);
    const auto seconds = [](const timeval &time) { return double(time.tv_sec) + double(time.tv_usec) / 1e6; };
    return seconds(usage.ru_utime) + seconds(usage.ru_stime);
}

// Decoding and networks alone, on all processors.
double reference(const Vision &vision, const QStringList &paths)
{
    QElapsedTimer clock;
    clock.start();
    Threads::parallel(int(paths.size()), QThread::idealThreadCount(), [&](int i) {
        const auto photo = NativeImage::decode(paths[i], 0);
        if (!photo)
            return;
        (void)NativeCLIP::score(vision, NativeCLIP::small(photo->image));
        for (const FoundFace &face : vision.faces(photo->image))
            (void)FaceIdentity::embed(vision, FaceIdentity::align(photo->image, FaceIdentity::points(face)));
    });
    return double(clock.nsecsElapsed()) / 1e9;
}

// Seconds, or nothing when photos were left out.
std::optional<double> analyze(PhotoMeasurer &measurer, const Folder &folder)
{
    DatabaseWriter databases;
    const QTemporaryDir taste;
    const NativeAnalyzer analyzer({databases, measurer, BurstPersonEvidence(), taste.path()});
    QElapsedTimer clock;
    clock.start();
    bool complete = false;
    analyzer.analyze(folder.directory.path(), {.force = true}, {}, [&](const NativeAnalyzer::Event &event) {
        if (const auto *done = std::get_if<NativeAnalyzer::Done>(&event))
            complete = done->failed == 0;
    });
    return complete ? std::optional(double(clock.nsecsElapsed()) / 1e9) : std::nullopt;
}

// The two run in turn, so that both meet the same neighbours on the machine. `ratio` should stay below 1.2.
void analysis(benchmark::State &state)
{
    const Folder folder(Photos);
    if (folder.paths.isEmpty())
        return state.SkipWithError("QUIRN_PHOTOS must name a folder of sound JPEG photos");
    Vision vision;
    VisionMeasurer measurer(vision);
    reference(vision, folder.paths.first(8));
    Threads::stepBack(Urgency::Background); // as the analysis does
    QList<double> ratios;
    double seconds = 0, workAlone = 0, workWhole = 0;
    for (auto _ : state) {
        const double start = work();
        const double alone = reference(vision, folder.paths);
        const double middle = work();
        const auto whole = analyze(measurer, folder);
        workAlone += middle - start;
        workWhole += work() - middle;
        if (!whole)
            return state.SkipWithError("the analysis left photos out: is PICKFRAME_NATIVE_MODELS set?");
        ratios.append(*whole / alone);
        seconds += *whole;
    }
    std::sort(ratios.begin(), ratios.end());
    state.counters["ratio"] = ratios[ratios.size() / 2];
    state.counters["work_ratio"] = workWhole / workAlone;
    state.counters["lowest"] = ratios.first();
    state.counters["highest"] = ratios.last();
    state.counters["photos_per_second"] = double(Photos * ratios.size()) / seconds;
}
BENCHMARK(analysis)->Iterations(5)->Unit(benchmark::kSecond);

// `growth` is the peak with eight times as many photos against that with the fewer.
void memory(benchmark::State &state)
{
    const Folder few(Photos / 2);
    const Folder many(Photos * 4);
    if (few.paths.isEmpty())
        return state.SkipWithError("QUIRN_PHOTOS must name a folder of sound JPEG photos");
    Vision vision;
    VisionMeasurer measurer(vision);
    for (auto _ : state) {
        analyze(measurer, few);
        peakMemory();
        analyze(measurer, few);
        const double small = peakMemory();
        analyze(measurer, many);
        const double large = peakMemory();
        state.counters["megabytes"] = large;
        state.counters["growth"] = large / small;
    }
}
BENCHMARK(memory)->Iterations(1)->Unit(benchmark::kSecond);
} // namespace

int main(int argc, char **argv)
{
    limitMemoryPools(); // as the program does
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
