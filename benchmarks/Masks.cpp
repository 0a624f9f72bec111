// The masks of a photo take hardly longer than the networks that find them; the second time they come from the disk.
#include "DemoPhotos.h"

#include "Images/ImageDecoder.h"
#include "Platform/Image/Raster.h"
#include "Platform/System/Threads.h"
#include "Platform/Vision/Vision.h"
#include "Rendering/Masks/MaskLoader.h"

#include <QElapsedTimer>
#include <QFile>
#include <QGuiApplication>
#include <QTemporaryDir>
#include <algorithm>
#include <benchmark/benchmark.h>

namespace
{
double milliseconds(const std::function<void()> &work)
{
    QElapsedTimer clock;
    clock.start();
    work();
    return double(clock.nsecsElapsed()) / 1e6;
}

// The networks that a photo needs, those that don't wait for each other side by side.
void networksAlone(const Vision &vision, const QImage &photo, const QImage &small)
{
    QList<FoundFace> faces;
    Threads::parallel(3, 3, [&](int network) {
        if (network == 0)
            (void)vision.subject(small);
        else if (network == 1)
            (void)vision.people(small, faces = vision.faces(photo));
        else
            (void)vision.scenery(small);
    });
    Threads::parallel(int(faces.size()), 4, [&](int i) { (void)vision.faceSkin(photo, faces[i].box); });
}

double median(QList<double> values)
{
    std::ranges::sort(values);
    return values[values.size() / 2];
}

// `ratio` should stay below 1.5: finding the masks of a decoded photo against the networks alone. `first` and `again`
// are the milliseconds from the file to its masks.
void masks(benchmark::State &state)
{
    const QStringList photos = demoPhotos();
    if (photos.isEmpty())
        return state.SkipWithError("QUIRN_PHOTOS must name a folder of sound JPEG photos");
    Vision vision;
    const QTemporaryDir cache;
    const auto work = MaskLoader::photoMasks(vision, cache.path());
    const auto never = [] { return false; };
    work.compute(photos.first(), 3, never); // loads the networks
    QList<double> ratios, first, again;
    for (auto _ : state) {
        for (const QString &photo : photos.first(std::min<qsizetype>(12, photos.size()))) {
            const QImage image = ImageDecoder::image(photo, 2048);
            const QImage small = Raster::fitted(image, 1024);
            const double alone = milliseconds([&] { networksAlone(vision, image, small); });
            const double decoding = milliseconds([&] { (void)ImageDecoder::image(photo, 2048); });
            const int turns = int(state.iterations()) & 3;
            first.append(milliseconds([&] { work.compute(photo, turns, never); }));
            again.append(milliseconds([&] { work.read(photo, turns); }));
            ratios.append((first.last() - decoding) / alone);
        }
    }
    state.counters["ratio"] = median(ratios);
    state.counters["first"] = median(first);
    state.counters["again"] = median(again);
}
BENCHMARK(masks)->Iterations(1)->Unit(benchmark::kSecond);
} // namespace

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
