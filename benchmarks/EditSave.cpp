// Photos developed at full size and saved, against decoding and encoding them alone.
//   QUIRN_PHOTOS=folder benchEditSave     (a folder of tools/make-demo-folder --megapixels 24)
#include "DemoPhotos.h"

#include "Platform/Formats/JpegWriter.h"
#include "Rendering/EditRenderer.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <benchmark/benchmark.h>

namespace
{
// Decodes, develops and encodes up to twelve photos one after the other, and keeps two sums: the
// time for developing, and the time for decoding and encoding, which a program without edits would
// need as well. Their ratio tells how much longer saving takes because of the edit.
constexpr double Quality = 0.92;

void saving(benchmark::State &state)
{
    const QStringList paths = demoPhotos().mid(0, 12);
    const EditRenderer renderer;
    PhotoEdit edit;
    edit.manual = {0.3, 20, -60, 50, 10, -10, 10, 5, 30, 5, 30, 40, 10};
    edit.crop = Crop{{0.03, 0.03, 0.94, 0.94}, 2};
    double alone = 0;
    double developing = 0;
    for (auto _ : state) {
        for (const QString &path : paths) {
            QElapsedTimer timer;
            timer.start();
            const QImage photo = ImageDecoder::image(path, 100'000);
            double copying = double(timer.nsecsElapsed());
            // Starting the timer again sets it back to zero, so each of the three stages is
            // measured by itself.
            timer.start();
            const QImage developed = renderer.renderNow({.image = photo, .edit = edit});
            developing += double(timer.nsecsElapsed());
            timer.start();
            // Encoding happens inside this condition and belongs to the time taken below. The null
            // check comes first, so encode() isn't called for a picture that wasn't developed.
            if (developed.isNull() || JpegWriter::encode(developed, Quality).isEmpty())
                state.SkipWithError("a photo that wasn't saved");
            copying += double(timer.nsecsElapsed());
            alone += copying;
        }
    }
    // Turns a sum of nanoseconds into milliseconds per photo: twelve photos in three rounds divide
    // it by 36 million.
    const double count = 1e6 * double(paths.size()) * double(state.iterations());
    state.counters["developing ms"] = developing / count;
    state.counters["the rest ms"] = alone / count;
    // With 100 ms for the rest and 25 ms for developing, this is 1.25.
    state.counters["ratio (at most 1.3)"] = (alone + developing) / alone;
}
BENCHMARK(saving)->Unit(benchmark::kMillisecond)->Iterations(3)->UseRealTime();
} // namespace

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
