// One frame of an edited photo while a slider moves, at 2560 pixels, against copying that picture on one processor.
//   benchEditFrame
#include "Edits/LocalAreas.h"
#include "Rendering/EditRenderer.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <algorithm>
#include <benchmark/benchmark.h>
#include <cmath>
#include <cstring>

namespace
{
// Draws a made-up landscape through EditRenderer::renderLive again and again, with a slightly
// different exposure for each frame, and sets the median time against that of a plain memcpy of
// the same picture. frame() asks for the next picture only when the last one has arrived, so
// frames don't overlap. The picture and the sky mask are computed from fixed numbers, which makes
// runs comparable.
QImage landscape(int width, int height)
{
    QImage image(width, height, QImage::Format_RGB32);
    unsigned noise = 1;
    for (int y = 0; y < height; ++y) {
        auto *row = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < width; ++x) {
            // The unsigned product wraps around, as is intended for such a generator. The start
            // value is fixed, so the noise is the same in each run.
            noise = noise * 1664525 + 1013904223;
            const bool isGround = y > height / 2 + height * 0.06 * std::sin(x * 16. / width);
            // The ground brightens from left to right, the sky from top to bottom, and the top
            // four bits of the noise add 0 to 15. A value of 120 becomes the colour (120, 96, 67).
            const int value = (isGround ? 20 + 90 * x / width : 120 + 115 * y / height) + int(noise >> 28);
            row[x] = qRgb(std::min(value, 255), value * 4 / 5, (255 - value) / 2);
        }
    }
    return image;
}

EditMasks softSky()
{
    QImage mask(1024, 683, QImage::Format_Grayscale8);
    for (int y = 0; y < mask.height(); ++y) {
        // The edge of the sky is a wave around half the height, and the factor 8 spreads it over
        // an eighth of the height. Where the sine is 0, rows down to 298 are 255, the middle is
        // about half, and rows from 385 on are 0.
        for (int x = 0; x < mask.width(); ++x)
            mask.scanLine(y)[x] = uchar(255 * std::clamp((.5 + .05 * std::sin(x * .009) - y / 683.) * 8 + .5, 0., 1.));
    }
    return {.areas = {{LocalArea::Sky, {mask, 0.5, false}}}};
}

PhotoEdit typical()
{
    PhotoEdit edit;
    edit.manual = {0.4, 20, -60, 50, 10, -10, 10, 5, 30, 5, 30, 62, 0};
    return edit;
}

PhotoEdit everything()
{
    PhotoEdit edit = typical();
    edit.manual.dehaze = 20;
    edit.areas[LocalArea::Sky].manual = {-0.5, 15, -40, 20, 0, 0, 5, 0, 20, 0, 20, 30, 0};
    edit.depth = 60;
    edit.grade = ColorGrade::presets()[2].grade;
    edit.crop = Crop{{0.03, 0.03, 0.94, 0.94}, 2};
    return edit;
}

// Takes a copy, so the caller's list keeps its order. It must not be empty.
double median(std::vector<double> times)
{
    std::ranges::sort(times);
    return times[times.size() / 2];
}

double millisecondsToCopy(const QImage &picture)
{
    std::vector<double> times;
    // The copy exists before the clock starts, so the loop measures copying without allocating. It
    // is a deep copy, so bits() has nothing to detach.
    QImage copy = picture.copy();
    for (int i = 0; i < 51; ++i) {
        QElapsedTimer timer;
        timer.start();
        std::memcpy(copy.bits(), picture.constBits(), size_t(picture.sizeInBytes()));
        times.push_back(double(timer.nsecsElapsed()) / 1e6);
    }
    return median(times);
}

void frame(benchmark::State &state, const PhotoEdit &edit, double promised)
{
    EditRenderer renderer;
    const QImage picture = landscape(EditRenderer::ProxySide, 1707);
    EditJob job{.image = picture, .edit = edit, .masks = softSky(), .proxy = true};
    const EditRenderer::LiveView view{{0, 0, 1, 1}, edit.outputSize(picture.size()).toSize()};
    const QObject receiver;
    std::vector<double> times;
    // The callback writes to locals by reference, so draw() may not return before it has run. What
    // counts is the time that the renderer reports, without the wait in the event loop.
    const auto draw = [&] {
        bool isThere = false;
        renderer.renderLive(job, view, &receiver, [&](const EditRenderer::LiveFrame &frame) {
            isThere = true;
            times.push_back(frame.milliseconds);
        });
        while (!isThere)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    };
    // The first frame also pays for what the renderer sets up once, so its time is thrown away.
    draw();
    times.clear();
    for (auto _ : state) {
        job.edit.manual.exposure += 0.001; // as a slider would
        draw();
    }
    // Needed for front() and back() below, since median() sorts only its own copy.
    std::ranges::sort(times);
    state.counters["ms"] = median(times);
    state.counters["least ms"] = times.front();
    state.counters["slowest ms"] = times.back();
    state.counters["ratio"] = median(times) / millisecondsToCopy(picture);
    // Only reported beside the measured time: a slower run doesn't fail.
    state.counters["promised"] = promised;
}
BENCHMARK_CAPTURE(frame, everything, everything(), 25)->Unit(benchmark::kMillisecond)->Iterations(60)->UseRealTime();
BENCHMARK_CAPTURE(frame, typical, typical(), 10)->Unit(benchmark::kMillisecond)->Iterations(60)->UseRealTime();
} // namespace

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
