// The next question of the guided review: from the key that answers one to the photos of the next, sharp. That takes
// one frame, like drawing the same question again, because they were made ready before. A close call is there as soon
// as a single photo. QUIRN_PHOTOS names a folder of photos.
#include "DemoPhotos.h"
#include "ThreadTime.h"

#include "Files/DatabaseWriter.h"
#include "Library/Review/GuidedReview.h"
#include "Library/Shown/PhotoStore.h"
#include "Support/Screen.h"
#include "Views/Shared/PhotoImage.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <benchmark/benchmark.h>
#include <unistd.h>

namespace
{
constexpr int answers = 5;

// Bursts so close that the program asks about each of them; single photos that lie between two numbers of stars.
int fill(const QString &folder, int shots)
{
    const QStringList photos = demoPhotos().mid(0, 10 * shots);
    DatabaseWriter databases;
    (void)databases.writeAndWait(folder, [&](SQLiteDB::Transaction &transaction) {
        for (int i = 0; i < photos.size(); ++i) {
            const QString name = QStringLiteral("%1.jpg").arg(i, 3, 10, QChar(u'0'));
            const QString path = FileNames::join(folder, name);
            if (::link(qPrintable(photos[i]), qPrintable(path)) != 0)
                (void)QFile::copy(photos[i], path);
            QList<float> embedding(64, 0);
            embedding[1 + i / shots] = 1;
            const double score = 80 - i % shots - 0.1 * (i / shots); // close to each other, but not the same
            transaction.exec(QStringLiteral("INSERT INTO photos (filename, file_size, analyzed, captured_at, "
                                            "score_overall, score_base, category, reasons, reasons_base, group_id, "
                                            "group_rank, embedding) VALUES (?, ?, 1, ?, ?, ?, 'maybe', '[]', '[]', ?, "
                                            "?, ?)"),
                             {name, QFileInfo(path).size(), 1000 * (i / shots) + i, score, score, 1 + i / shots,
                              1 + i % shots, embedding});
        }
    });
    return int(photos.size()) / shots;
}

// The pictures below an item, those of the question on show or also those of the next one.
QList<const PhotoImage *> pictures(const QQuickItem *item, bool next)
{
    QList<const PhotoImage *> found;
    for (const QQuickItem *child : item->childItems()) {
        const auto *picture = qobject_cast<const PhotoImage *>(child);
        if (picture && !picture->path().isEmpty() && (next || picture->isVisible()))
            found.append(picture);
        found += pictures(child, next);
    }
    return found;
}

// Whether the question that is asked can be seen: its page waits until its photos are sharp.
bool isShown(Library *library, const QQuickItem *review)
{
    const QString path = library->photos()->find(library->review()->currentStep()->photoIDs.first()).path;
    const auto shown = pictures(review, false);
    return std::any_of(shown.begin(), shown.end(), [&](const PhotoImage *picture) { return picture->path() == path; });
}

bool areSharp(const QQuickItem *review, bool next, int shots)
{
    const auto all = pictures(review, next);
    return all.size() >= (next ? 2 * shots : shots) &&
           std::all_of(all.begin(), all.end(), [](const PhotoImage *picture) { return picture->isLoaded(); });
}

void nextQuestion(benchmark::State &state)
{
    static double single = 0; // milliseconds until a single photo is there
    const int shots = int(state.range(0));
    const QTemporaryDir folder;
    const int questions = fill(folder.path(), shots);
    if (questions < answers + 2)
        return state.SkipWithError("QUIRN_PHOTOS must name a folder of at least 35 sound JPEG photos above 1 MB");
    Screen screen;
    screen.open(folder.path());
    GuidedReview *review = screen.library()->review();
    review->startReview();
    const auto wait = [](const std::function<bool()> &done) {
        while (!done())
            QCoreApplication::processEvents(QEventLoop::AllEvents, 5), usleep(1000);
    };
    wait([&] { return review->isRunning(); });
    screen.engine()->setIncubationController(screen.window()->incubationController());
    const QQuickItem *shown =
        screen.show(QStringLiteral("Loader { source: \"qrc:/qml/Quirn/Review/Review.qml\" }"), {1600, 1000});
    double next = 0;
    double same = 0;
    double slowest = 0;
    double there = 0;
    int count = 0;
    for (auto _ : state) {
        // The user looks at the question for a moment.
        QElapsedTimer thought;
        thought.start();
        wait([&] { return thought.elapsed() > 700 && areSharp(shown, true, shots); });
        screen.window()->grabWindow();
        QElapsedTimer sincePress;
        sincePress.start();
        const double key = threadTime([&] { review->reviewAccept(); });
        while (!isShown(screen.library(), shown))
            QCoreApplication::processEvents(QEventLoop::AllEvents, 1);
        if (!areSharp(shown, false, shots))
            return state.SkipWithError("the next question's pictures weren't there");
        next += key + threadTime([&] { screen.window()->grabWindow(); });
        there += double(sincePress.nsecsElapsed()) / 1e6;
        slowest = std::max(slowest, key);
        for (const PhotoImage *picture : pictures(shown, false))
            const_cast<PhotoImage *>(picture)->update();
        same += threadTime([&] { screen.window()->grabWindow(); });
        ++count;
    }
    state.counters["slowest key (ms, at most 8)"] = slowest;
    state.counters["next question (ms)"] = next / count;
    state.counters["against the same question again"] = next / same;
    single = shots == 1 ? there / count : single;
    state.counters["until it is there, against a single photo"] = there / count / single;
}
BENCHMARK(nextQuestion)->ArgName("shots")->Arg(1)->Arg(5)->Unit(benchmark::kMillisecond)->Iterations(answers);
} // namespace

int main(int argc, char **argv)
{
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
