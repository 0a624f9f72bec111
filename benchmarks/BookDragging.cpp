// A photo in the hand over an open book: the pages show at once how it would lie there, and the hand never waits. Each
// step is held against one beside the pages, where nothing answers.
#include "ThreadTime.h"

#include "Support/Eventually.h"
#include "Views/Book/OpenedBook.h"

#include <QGuiApplication>
#include <benchmark/benchmark.h>

namespace
{
struct Steps {
    double all = 0;
    double slowest = 0; // of what comes before the frame is drawn
    int count = 0;
    int overPlaces = 0;
};

// To and fro with what is in the hand.
Steps move(QQuickWindow *window, const BookModel &book, const QRect &within)
{
    Steps steps;
    for (int i = 0; i < 60; ++i) {
        const QPoint to = within.topLeft() + QPoint(i * 137 % within.width(), i * 31 % within.height());
        const double step = threadTime([&] {
            QTest::mouseMove(window, to);
            QCoreApplication::processEvents();
        });
        steps.slowest = std::max(steps.slowest, step);
        steps.all += step + threadTime([&] { window->grabWindow(); });
        ++steps.count;
        steps.overPlaces += book.dropTarget().isValid();
    }
    return steps;
}

void dragOverPages(benchmark::State &state)
{
    OpenedBook book({3000, 2000});
    book.screen.show(QStringLiteral("BookEditor {}"), {1200, 800});
    (void)QTest::qWaitFor([&] { return book.model().hasBook(); });
    book.model().setSpread(1);
    QTest::qWait(1500); // the pages are there and sharp
    QQuickWindow *window = book.screen.window();
    const QRect pages(100, 200, 1000, 380);
    const QRect strip(100, 710, 1000, 80);
    const QPoint tray(250, 100);
    Steps over, beside;
    for (auto _ : state) {
        QTest::mousePress(window, Qt::LeftButton, {}, tray);
        QTest::mouseMove(window, tray + QPoint(0, 60));
        (void)move(window, book.model(), pages);
        over = move(window, book.model(), pages);
        beside = move(window, book.model(), strip);
        QTest::mouseRelease(window, Qt::LeftButton, {}, {5, 5});
        QTest::qWait(400);
        if (over.overPlaces == 0 || beside.overPlaces > 0)
            return state.SkipWithError("nothing was in the hand");
    }
    state.counters["slowest step (ms, at most 8)"] = over.slowest;
    state.counters["step with its frame (ms)"] = over.all / over.count;
    state.counters["against one beside the pages"] = over.all / beside.all;
}
BENCHMARK(dragOverPages)->Unit(benchmark::kMillisecond)->Iterations(3);
} // namespace

int main(int argc, char **argv)
{
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
