// From the pointer to the picture: how long a large photo takes to follow a slider, with everything switched on.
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
#include <benchmark/benchmark.h>

namespace
{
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
    return edit;
}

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
    editor.now = {.kind = ShownEdit::Live, .edit = everything()};
    const auto *live = surface->findChild<LivePhoto *>();

    QElapsedTimer timer;
    double drawn = 0;
    double work = 0;
    double shown = 0;
    QObject::connect(live, &LivePhoto::drawn, [&](double milliseconds) {
        work = milliseconds;
        drawn = double(timer.nsecsElapsed()) / 1e6;
    });
    QObject::connect(screen.window(), &QQuickWindow::frameSwapped, live, [&] {
        if (drawn > 0)
            shown = double(timer.nsecsElapsed()) / 1e6;
    });
    std::vector<double> times, drawing, window;
    const auto step = [&] {
        drawn = shown = 0;
        editor.now.edit.manual.exposure += 0.005;
        timer.start();
        Q_EMIT editor.changed(path);
        while (shown == 0)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    };
    step();
    step();
    for (auto _ : state) {
        step();
        times.push_back(shown);
        drawing.push_back(work);
        window.push_back(shown - drawn);
    }
    state.counters["median ms (at most 25)"] = median(times);
    state.counters["worst ms (at most 50)"] = times.back();
    state.counters["of that the photo"] = median(drawing);
    state.counters["and the window"] = median(window);
}
BENCHMARK(follow)->Unit(benchmark::kMillisecond)->Iterations(120)->UseRealTime();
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
