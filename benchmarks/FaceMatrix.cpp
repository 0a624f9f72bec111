// Twelve people in fifteen shots: how long until every face is there, beside cutting them out alone, and whether any
// cell is ever blank while the matrix scrolls.
#include "ThreadTime.h"

#include "Library/Shown/PhotoStore.h"
#include "Support/PhotoFiles.h"
#include "Support/Screen.h"
#include "Views/Faces/BurstFaces.h"

#include <QElapsedTimer>
#include <QFile>
#include <QGuiApplication>
#include <QPainter>
#include <QRandomGenerator>
#include <benchmark/benchmark.h>

namespace
{
// Fills a folder with large made-up photos, gives all of them the same twelve faces as one burst,
// and shows these in a BurstFaceMatrix. First the faces are cut out without a window, as the
// measure; then the matrix is opened and timed until no cell lacks its picture. Last it is
// scrolled in 200 steps, and a grab of the window after each step is searched for cells that show
// the black ground.
constexpr int people = 12;
constexpr int shots = 15;

// Two digits, as in "03.jpg", keep the order of names the same as the order of shots.
QString pathOf(const QString &folder, int shot)
{
    return QStringLiteral("%1/%2.jpg").arg(folder).arg(shot, 2, 10, QChar(u'0'));
}

// Three rows of four people: a group as it stands before the camera.
QList<Face> faces()
{
    QList<Face> faces;
    // Places are fractions of the picture. Person 6 stands in column 2 of row 1, so at x = 0.1 + 2
    // * 0.2 = 0.5 and y = 0.15 + 0.25 = 0.4.
    for (int person = 0; person < people; ++person) {
        // Each person has a 1 at a place of their own, so two people have nothing in common, while
        // the same person is identical in all shots.
        QList<float> print(people, 0);
        print[person] = 1;
        faces.append({.rect = QRectF(0.1 + person % 4 * 0.2, 0.15 + person / 4 * 0.25, 0.06, 0.09),
                      .eyesOpen = person % 3 ? 0.9 : 0.2,
                      .sharpness = 0.8,
                      .identity = print});
    }
    return faces;
}

void fillFolder(const QString &folder)
{
    for (int shot = 0; shot < shots; ++shot) {
        QImage image(6000, 4000, QImage::Format_RGB32);
        QPainter painter(&image);
        painter.fillRect(image.rect(), QColor::fromHsv(shot * 20, 120, 200));
        auto *random = QRandomGenerator::global();
        for (int shape = 0; shape < 3000; ++shape)
            painter.fillRect(random->bounded(6000), random->bounded(4000), 150, 90,
                             QColor::fromHsv(shape % 360, 150, 200));
        // The painter must let go of the image before it is encoded.
        painter.end();
        QFile file(pathOf(folder, shot));
        if (file.open(QIODevice::WriteOnly))
            file.write(PhotoFiles::jpeg(image, {}, 90));
    }
}

// The same work without a screen.
double cropTime(const QString &folder)
{
    QList<QRectF> places;
    for (const Face &face : faces())
        places.append(face.rect);
    QElapsedTimer timer;
    timer.start();
    Threads::parallel(shots, 3, [&](int shot) { (void)FaceCropper::make(pathOf(folder, shot), places, 0); });
    return double(timer.nsecsElapsed()) / 1e6;
}

void open(Screen &screen, const QString &folder)
{
    screen.open(folder);
    bool done = false;
    // The callback sets `done` by reference, so this function has to stay until it was called.
    // Ranks count from 1, so the last shot has rank 15.
    screen.library()->photos()->changeMany(
        [](PhotoList &photos) {
            for (int shot = 0; shot < photos.size(); ++shot) {
                Photo &photo = photos.edit(shot);
                photo.groupID = 1;
                photo.groupSize = shots;
                photo.groupRank = shot + 1;
                photo.faces = faces();
            }
        },
        [&] { done = true; });
    while (!done)
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
}

int blankCells(const BurstFaces &burst)
{
    int blank = 0;
    // Cells are counted shot by shot: cell 30 is shot 2, person 6.
    for (int cell = 0; cell < people * shots; ++cell)
        blank += burst.picture(cell / people, cell % people, false).isNull();
    return blank;
}

// Cells in view whose middle shows the ground behind them.
int groundInView(const QImage &frame, const QPointF &offset, double step, double side, const QRectF &view)
{
    int found = 0;
    for (int cell = 0; cell < people * shots; ++cell) {
        // Shots are columns and people are rows. The point (1, 1) takes back the margin by which
        // the caller has shrunk the view. At a step of 70 and a side of 64, the middle of cell 30
        // lies at (172, 452) in the content, and the scroll offset is subtracted from that.
        const QPointF middle = view.topLeft() - QPointF(1, 1) - offset +
                               QPointF(cell / people * step + side / 2, cell % people * step + side / 2);
        // The view is checked first, so no pixel outside it is read.
        found += view.contains(middle) && frame.pixelColor(middle.toPoint()) == QColor(Qt::black);
    }
    return found;
}

void showAndScroll(benchmark::State &state)
{
    QTemporaryDir folder;
    fillFolder(folder.path());
    // Measured before there is a screen, so that no drawing competes with it.
    const double alone = cropTime(folder.path());
    Screen screen;
    open(screen, folder.path());
    // The black rectangle is the ground that groundInView() looks for. The cell side of 64 has to
    // match the number given to that method below.
    const QString matrix =
        QStringLiteral("Rectangle { color: 'black'; BurstFaceMatrix { width: 600; height: 400; cell: 64\n"
                       "burst: BurstFaces { library: Library; photoIDs: Library.selection.burstIDs } } }");
    screen.show(QStringLiteral("BurstFaceMatrix { burst: BurstFaces {} }")); // QML is read once
    for (auto _ : state) {
        QElapsedTimer timer;
        timer.start();
        const double before = threadTime();
        const QQuickItem *root = screen.show(matrix, {700, 500});
        const double opening = threadTime() - before;
        const auto *burst = screen.find<BurstFaces>();
        while (blankCells(*burst) > 0)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        const double shown = double(timer.nsecsElapsed()) / 1e6;
        screen.settle();

        QQuickItem *cells = nullptr;
        // Found by its class name, because Qt keeps the header of this class private. If there are
        // several, the last one is taken.
        for (QQuickItem *item : root->findChildren<QQuickItem *>()) {
            if (item->inherits("QQuickFlickable"))
                cells = item;
        }
        // One pixel less on each side keeps middles that lie right on the border from being
        // counted.
        const QRectF view = cells->mapRectToScene(cells->boundingRect()).adjusted(1, 1, -1, -1);
        QList<double> frames;
        int blank = 0;
        for (int i = 0; i < 200; ++i) {
            // Odd steps go twice as far to the right as even ones: step 100 is at x = 100 and step
            // 101 at x = 202. So the view jumps back and forth, and ever farther.
            const QPointF offset(i % 2 ? i * 2 : i, i);
            const double start = threadTime();
            cells->setProperty("contentX", offset.x());
            cells->setProperty("contentY", offset.y());
            QCoreApplication::processEvents();
            // Taken before the window is grabbed, since grabbing and searching the picture are no
            // part of scrolling.
            frames.append(threadTime() - start);
            blank += groundInView(screen.window()->grabWindow(), offset, 70, 64, view);
        }
        std::sort(frames.begin(), frames.end());
        state.counters["opening_main_thread_ms"] = opening;
        state.counters["all_faces_ms"] = shown;
        state.counters["ratio_to_cutting_alone"] = shown / alone;
        state.counters["blank_cells_while_scrolling"] = blank;
        state.counters["scroll_step_median_ms"] = frames[frames.size() / 2];
        state.counters["scroll_step_worst_ms"] = frames.last();
    }
}
BENCHMARK(showAndScroll)->Iterations(1)->Unit(benchmark::kMillisecond);
} // namespace

int main(int argc, char **argv)
{
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
