// From the pointer to the picture: how long a large photo takes to follow a slider, with everything switched on and
// each area edited; alone, and while other programs want every processor.
//   benchEditFollow     (a display gives the time with a graphics card; without one everything is drawn by the
//   processor)
#include "Images/ImageDecoder.h"
#include "Support/Screen.h"
#include "Views/Bridge/Bridge.h"
#include "Views/Shared/LivePhoto.h"
#include "Views/Shared/LoupeSurface.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <algorithm>
#include <atomic>
#include <benchmark/benchmark.h>
#include <thread>

namespace
{
// Times the way from a changed edit to the window frame that shows it. Editor serves the edits to
// a LoupeSurface: a step raises the exposure in `now`, emits `changed` and runs the event loop
// until LivePhoto has reported a drawn picture and the window has then swapped a frame. The step
// and the two slots share the plain variables `drawn`, `work` and `shown`. Ten steps go
// unrecorded, and a second run repeats it all while Neighbours loads the processors.
struct Editor : ShownEdits {
    ShownEdit now;
    EditRenderer drawing;

    ShownEdit shown(const Photo &) const override { return now; }
    EditRenderer *renderer() override { return &drawing; }
};

PhotoEdit everything()
{
    PhotoEdit edit;
    edit.manual = {0.4, 20, -60, 50, 10, -10, 10, 5, 30, 5, 30, 62, 20};
    edit.depth = 60;
    edit.grade = ColorGrade::presets()[2].grade;
    edit.crop = Crop{{0.03, 0.03, 0.94, 0.94}, 2};
    for (const LocalArea area : {LocalArea::Subject, LocalArea::Background, LocalArea::Sky, LocalArea::Vegetation})
        edit.areas[area].manual = {.exposure = 0.2, .highlights = -20, .shadows = 20, .saturation = 10, .clarity = 15};
    return edit;
}

// Each area covers a part of the photo, softly.
EditMasks areas()
{
    EditMasks masks;
    for (const LocalArea area : {LocalArea::Subject, LocalArea::Background, LocalArea::Sky, LocalArea::Vegetation}) {
        QImage image(1024, 683, QImage::Format_Grayscale8);
        for (int y = 0; y < image.height(); ++y) {
            // The mask is 0 at column 256 * area and grows by one per column to either side until
            // it stops at 255. For an area with the value 1, column 256 gives 0, column 300 gives
            // 44, and columns from 511 on give 255.
            for (int x = 0; x < image.width(); ++x)
                image.scanLine(y)[x] = uchar(std::clamp(std::abs(x - 256 * int(area)), 0, 255));
        }
        masks.areas.insert(area, {image, 0.5});
    }
    return masks;
}

// Other programs that never rest, one for each processor.
class Neighbours
{
public:
    // With a count of 0 no thread starts, which is how the quiet run uses this class.
    explicit Neighbours(int count)
    {
        for (int i = 0; i < count; ++i)
            m_threads.emplace_back([this] {
                while (!m_ends.load(std::memory_order_relaxed))
                    benchmark::DoNotOptimize(m_work += 1);
            });
    }
    ~Neighbours()
    {
        // The flag has to be set before joining, or the threads would never return. Joining is
        // needed too: destroying a std::thread that is still joinable ends the program.
        m_ends = true;
        for (std::thread &thread : m_threads)
            thread.join();
    }

private:
    std::atomic<bool> m_ends = false;
    std::atomic<int> m_work = 0;
    std::vector<std::thread> m_threads;
};

// Sorts the caller's list in place, and follow() relies on that. The list must not be empty.
double median(std::vector<double> &times)
{
    std::ranges::sort(times);
    return times[times.size() / 2];
}

void follow(benchmark::State &state)
{
    QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("photo.jpg"));
    QImage picture(3000, 2000, QImage::Format_RGB32);
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x)
            reinterpret_cast<QRgb *>(picture.scanLine(y))[x] = qRgb(x * 255 / 3000, y * 255 / 2000, (x ^ y) & 127);
    }
    picture.save(path, "jpg", 95);
    Screen screen;
    Editor editor;
    Bridge::offer<ShownEdits>(screen.engine(), &editor);
    auto *surface = qobject_cast<LoupeSurface *>(screen.show(QStringLiteral("LoupeSurface {}"), {1600, 1000}));
    Photo photo;
    photo.id = photo.path = path;
    surface->setPhoto(photo);
    editor.now = {.kind = ShownEdit::Live, .edit = everything(), .masks = areas()};
    const Neighbours neighbours(state.range(0) ? int(std::thread::hardware_concurrency()) : 0);
    const auto *live = surface->findChild<LivePhoto *>();

    QElapsedTimer timer;
    double drawn = 0;
    double work = 0;
    double shown = 0;
    QObject::connect(live, &LivePhoto::drawn, [&](double milliseconds) {
        work = milliseconds;
        drawn = double(timer.nsecsElapsed()) / 1e6;
    });
    // Only a swap after the new picture was drawn counts; frames swapped earlier in the step still
    // show the old one. With `live` as context the slot runs in its thread, even if the signal
    // comes from a render thread.
    QObject::connect(screen.window(), &QQuickWindow::frameSwapped, live, [&] {
        if (drawn > 0)
            shown = double(timer.nsecsElapsed()) / 1e6;
    });
    std::vector<double> times, drawing, window;
    const auto step = [&] {
        // Both times go back to 0 before the change, since 0 means "not yet" to the slot above and
        // to the loop below. The timer starts after the edit was altered, so only the way to the
        // screen is measured.
        drawn = shown = 0;
        editor.now.edit.manual.exposure += 0.005;
        timer.start();
        Q_EMIT editor.changed(path);
        while (shown == 0)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    };
    // The first steps also pay for loading and setting up, so they aren't recorded.
    for (int i = 0; i < 10; ++i)
        step();
    for (auto _ : state) {
        step();
        times.push_back(shown);
        drawing.push_back(work);
        // If the picture was drawn after 14 ms and the frame swapped after 20, the window took 6.
        window.push_back(shown - drawn);
    }
    // This must come first: it sorts `times`, and the next two lines read from the sorted list.
    // With 120 steps the median is entry 60 and "one in ten" is entry 108.
    state.counters[state.range(0) ? "median ms (at most 40)" : "median ms (at most 25)"] = median(times);
    state.counters["one in ten ms"] = times[times.size() * 9 / 10];
    state.counters["worst ms"] = times.back();
    state.counters["of that the photo"] = median(drawing);
    state.counters["and the window"] = median(window);
}
BENCHMARK(follow)->ArgName("busy")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->Iterations(120)->UseRealTime();
} // namespace

int main(int argc, char **argv)
{
    if (qEnvironmentVariableIsEmpty("DISPLAY"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    const QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
