// 10,000 photos from top to bottom in ten seconds: what a frame costs the main thread, and how long a tile stays
// without its picture, beside the time that reading a thumbnail takes.
#include "ThreadTime.h"

#include "Library/Shown/VisiblePhotos.h"
#include "Support/PhotoFiles.h"
#include "Support/Screen.h"
#include "Views/Shared/PhotoImage.h"
#include "Views/Tiles/TileView.h"

#include <QBuffer>
#include <QElapsedTimer>
#include <QGuiApplication>
#include <QPainter>
#include <QRandomGenerator>
#include <benchmark/benchmark.h>
#include <unistd.h>

namespace
{
// Writes a large folder to disk, opens it in a grid on a screen and drives the view from frame to
// frame while noting main thread time and blank tiles. The view is scrolled through twice, the
// second time with pictures already loaded, and then thrown to scattered places. The time for
// single thumbnails is taken before the folder is opened, so that the grid's own requests don't
// compete with it.
constexpr int photoCount = 10000;
constexpr double seconds = 10;

// Takes its own copy, so sorting leaves the caller's order alone. The index is rounded down: of 20
// values, a share of 0.5 picks index 9, and 1 picks the largest. An empty list gives 0.
double at(QList<double> values, double share)
{
    std::sort(values.begin(), values.end());
    return values.isEmpty() ? 0 : values.at(qsizetype(double(values.size() - 1) * share));
}

// Many names for a few photos, as a camera writes them: large, with a small picture for a first look.
void fillFolder(const QString &folder)
{
    constexpr int different = 100;
    const auto path = [&](int i) { return QStringLiteral("%1/IMG_%2.JPG").arg(folder).arg(i, 5, 10, QChar(u'0')); };
    for (int i = 0; i < photoCount; ++i) {
        // Hard links cost no space for pixels: IMG_00250 is another name for IMG_00050. The first
        // hundred files are complete before the first link needs them.
        if (i >= different) {
            (void)link(qPrintable(path(i % different)), qPrintable(path(i)));
            continue;
        }
        QImage image(i % 3 ? QSize(3000, 2000) : QSize(2000, 3000), QImage::Format_RGB32);
        QPainter painter(&image);
        painter.fillRect(image.rect(), QColor::fromHsv(i * 3, 180, 160));
        for (int shape = 0; shape < 400; ++shape)
            painter.fillRect(QRandomGenerator::global()->bounded(3000), QRandomGenerator::global()->bounded(3000), 200,
                             90, QColor::fromHsv(shape % 360, 150, 200));
        // Painting has to be over before the image is scaled and encoded.
        painter.end();
        QBuffer thumbnail;
        image.scaled(160, 120, Qt::KeepAspectRatio).save(&thumbnail, "JPG");
        QFile file(path(i));
        if (file.open(QIODevice::WriteOnly))
            file.write(PhotoFiles::jpeg(image, {.thumbnail = thumbnail.data()}, 90));
    }
}

// How long tiles in view have no picture at all.
class BlankTiles
{
public:
    // Compares the blank tiles of this moment with those of the last look. A tile keeps the time
    // it was first seen blank; once it has a picture, is hidden or has left the view, its span is
    // recorded: blank at 120, gone at 153, gives 33. Spans are only as fine as the looks are
    // frequent, and a tile still blank at the last look isn't counted.
    void look(const TileView &view, double now)
    {
        QHash<QString, double> blank;
        for (const PhotoImage *picture : view.findChildren<PhotoImage *>()) {
            const QRectF place = picture->mapRectToItem(&view, picture->boundingRect());
            if (!picture->isVisible() || !picture->isBlank() || !place.intersects(view.boundingRect()))
                continue;
            blank.insert(picture->path(), m_since.value(picture->path(), now));
        }
        for (auto tile = m_since.cbegin(); tile != m_since.cend(); ++tile) {
            if (!blank.contains(tile.key()))
                times.append(now - tile.value());
        }
        m_since = blank;
    }
    QList<double> times;

private:
    QHash<QString, double> m_since;
};

// Asks for 20 thumbnails one after another, each only when the last has arrived, and returns the
// median in milliseconds. The callback writes to a local variable, so the loop must not be left
// before it has run.
double thumbnailTime(Screen &screen, const QString &folder)
{
    QList<double> times;
    for (int i = 0; i < 20; ++i) {
        QElapsedTimer timer;
        timer.start();
        bool there = false;
        const Request request =
            screen.pictures()->thumbnail(QStringLiteral("%1/IMG_%2.JPG").arg(folder).arg(9900 + i, 5, 10, QChar(u'0')),
                                         [&](const QImage &) { there = true; });
        while (!there)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        times.append(double(timer.nsecsElapsed()) / 1e6);
    }
    return at(times, 0.5);
}

// Dragging the scroll bar: every frame shows another part of the folder.
qsizetype blankWhileJumping(QQuickWindow *window, TileView *view)
{
    BlankTiles blank;
    QElapsedTimer timer;
    timer.start();
    for (int i = 0; i < 100; ++i) {
        // 37 and 100 share no factor, so the hundred steps visit each hundredth of the length
        // once, far from the one before: 0, 37, 74, 11.
        view->setPosition(view->contentLength() * ((i * 37) % 100) / 100);
        // Grabbing draws the frame at once, so the look that follows sees the tiles of the new
        // position.
        window->grabWindow();
        blank.look(*view, double(timer.nsecsElapsed()) / 1e6);
    }
    return blank.times.size();
}

struct Scrolling {
    QList<double> frames; // what each cost the main thread
    BlankTiles blank;
};

// Each frame triggers the next: the handler notes the cost, moves the view and asks for another
// update. The position follows the clock and not the number of frames, so after 4 of 10 seconds it
// is at 0.4 of the way, and slow frames make larger steps instead of a longer run.
Scrolling scroll(QQuickWindow *window, TileView *view)
{
    Scrolling result;
    QElapsedTimer timer;
    timer.start();
    double before = threadTime();
    const double end = view->contentLength() - view->height();
    const auto next = QObject::connect(window, &QQuickWindow::afterAnimating, [&] {
        const double now = double(timer.nsecsElapsed()) / 1e6;
        result.frames.append(threadTime() - before);
        result.blank.look(*view, now);
        // Read again after the look, so that searching for blank tiles isn't charged to the next
        // frame, while moving the view is.
        before = threadTime();
        view->setPosition(end * now / (seconds * 1000));
        window->update();
    });
    window->update();
    while (timer.elapsed() < seconds * 1000)
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    // The handler refers to local variables and must be gone before they are.
    QObject::disconnect(next);
    return result;
}

void scrollThroughAll(benchmark::State &state)
{
    QTemporaryDir folder;
    fillFolder(folder.path());
    Screen screen;
    const double thumbnail = thumbnailTime(screen, folder.path());
    screen.open(folder.path());
    screen.show(QStringLiteral("Grid {}"), {1400, 900});
    auto *view = screen.find<TileView>();
    Scrolling first, again; // the second time many pictures are in memory
    qsizetype jumping = 0;
    for (auto _ : state) {
        first = scroll(screen.window(), view);
        // Back at the top and settled, the second pass starts from the same place as the first,
        // without work left over from it.
        view->setPosition(0);
        screen.settle();
        again = scroll(screen.window(), view);
        jumping = blankWhileJumping(screen.window(), view);
    }
    state.counters["frames"] = double(first.frames.size());
    state.counters["frame_median_ms"] = at(first.frames, 0.5);
    state.counters["frame_worst_ms"] = at(first.frames, 1);
    state.counters["again_median_ms"] = at(again.frames, 0.5);
    state.counters["again_worst_ms"] = at(again.frames, 1);
    state.counters["blank_tiles"] = double(first.blank.times.size());
    state.counters["blank_tiles_again"] = double(again.blank.times.size());
    state.counters["blank_tiles_jumping"] = double(jumping);
    state.counters["blank_median_ms"] = at(first.blank.times, 0.5);
    state.counters["blank_worst_ms"] = at(first.blank.times, 1);
    state.counters["thumbnail_ms"] = thumbnail;
}
BENCHMARK(scrollThroughAll)->Iterations(1)->Unit(benchmark::kSecond);
} // namespace

int main(int argc, char **argv)
{
    // Set before any window exists. With a render thread of its own, drawing stays out of what is
    // measured on the main thread.
    qputenv("QSG_RENDER_LOOP", "threaded");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
