// One command for 50,000 selected photos: stars, a turn, an edit, and the way back. What the main thread spends on it
// is what the user feels: `longestStepMs` in one piece, `mainMs` in all, until everything is stored.

#include "ThreadTime.h"

#include "Editing/EditedPictures.h"
#include "Editing/PhotoEditor.h"
#include "Images/ImagePipeline.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Decisions/Rotation.h"
#include "Library/Library.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/Selection.h"
#include "Library/UndoHistory.h"
#include "Platform/System/SettingsStore.h"

#include <QElapsedTimer>
#include <QFile>
#include <QGuiApplication>
#include <QTemporaryDir>
#include <QThread>
#include <benchmark/benchmark.h>

namespace
{
constexpr int Count = 50'000;

double longest = 0; // step of the main thread, in milliseconds

// Commands called directly and events from notify() both go through here, so the longest of either
// kind is kept.
void step(const std::function<void()> &work)
{
    longest = std::max(longest, threadTime(work));
}

class Application : public QGuiApplication
{
public:
    using QGuiApplication::QGuiApplication;

    bool notify(QObject *receiver, QEvent *event) override
    {
        bool isHandled = false;
        step([&] { isHandled = QGuiApplication::notify(receiver, event); });
        return isHandled;
    }
};

// Looks again every millisecond instead of waiting for an event, so it also notices a condition
// that comes true without one. The sleep costs no processor time and so hardly shows in the
// counters.
void runUntil(const std::function<bool()> &condition)
{
    while (!condition()) {
        QCoreApplication::processEvents();
        QThread::msleep(1);
    }
}

// An open folder of photo files that hold nothing, all of them selected.
struct OpenFolder {
    OpenFolder()
    {
        qputenv("XDG_DATA_HOME", home.path().toLocal8Bit());
        QDir().mkpath(folder);
        for (int i = 0; i < Count; ++i) {
            QFile file(folder + QStringLiteral("/%1.jpg").arg(i));
            (void)(file.open(QIODevice::WriteOnly) && file.putChar('.'));
        }
        // All photos must be visible, because the selection below goes from the first visible one
        // to the one at Count - 1.
        library.visible()->setFilter(Filter::All);
        library.loading()->open(folder, false);
        runUntil([this] { return library.photos()->count() == Count && !library.reloading()->isReading(); });
        // The edits must be loaded before the first command, or their loading would be counted as
        // part of it.
        library.edits()->setEnabled(true);
        runUntil([this] { return !library.edits()->isLoading(); });
        library.selection()->setSelectedID(library.visible()->at(0).id);
        library.selection()->select(library.visible()->at(Count - 1).id, false, true);
    }
    // Does it, and waits until nothing is left to do.
    void run(benchmark::State &state, const std::function<void()> &command, const std::function<bool()> &isDone)
    {
        // isDone only says that the change can be seen in the model. After that the databases
        // finish writing, and 300 ms of further events catch what still follows. All of this
        // counts in mainMs, but as processor time, so that idle waiting adds next to nothing.
        longest = 0;
        const double before = threadTime();
        step(command);
        runUntil(isDone);
        databases.wait();
        QElapsedTimer rest;
        rest.start();
        runUntil([&] { return rest.elapsed() > 300; });
        state.counters["mainMs"] = threadTime() - before;
        state.counters["longestStepMs"] = longest;
    }
    // The conditions look at this one photo, as going through all 50,000 each millisecond would
    // itself add to mainMs.
    const Photo &last() const { return library.photos()->list()[Count - 1]; }

    // Each member uses some of those above it, so the order must stay: the library gets pointers
    // to the settings, databases and pipeline, the editor one to the library, and the pictures one
    // to each of the last two and the pipeline.
    QTemporaryDir home;
    const QString folder = home.filePath(QStringLiteral("shoot"));
    SettingsStore settings;
    DatabaseWriter databases;
    ImagePipeline pipeline{home.filePath(QStringLiteral("cache"))};
    Library library{{.settings = &settings, .databases = &databases, .pipeline = &pipeline}};
    PhotoEditor editor{&library, [](const auto &...) { return Request(); }};
    EditedPictures pictures{&library, &editor, &pipeline};
};

std::unique_ptr<OpenFolder> folder; // until the benchmarks end

// Made at the first call, when the application exists, and then kept: each step starts from the
// state that the one before it left.
OpenFolder &open()
{
    if (!folder)
        folder = std::make_unique<OpenFolder>();
    return *folder;
}

// Undoes the latest command, so it must run directly after the benchmark whose work it takes back.
void takeBack(benchmark::State &state, const std::function<bool()> &isDone)
{
    for (auto _ : state)
        open().run(
            state, [] { open().library.undoHistory()->undo(); }, isDone);
}

void rate(benchmark::State &state)
{
    for (auto _ : state)
        open().run(
            state, [] { open().library.decisions()->setRating(3, false); }, [] { return open().last().rating == 3; });
}
void unrate(benchmark::State &state)
{
    takeBack(state, [] { return open().last().rating == 0; });
}

// Expects photos with a rotation of 0. If they were already turned, the rotation would not end at
// 1 and the wait would not end either.
void turn(benchmark::State &state)
{
    for (auto _ : state)
        open().run(
            state, [] { open().library.rotation()->rotate(open().library.decisions()->targets(), 1); },
            [] { return open().last().rotation == 1; });
}
void turnBack(benchmark::State &state)
{
    takeBack(state, [] { return open().last().rotation == 0; });
}

void paste(benchmark::State &state)
{
    Library &library = open().library;
    CurrentEdit *edit = open().editor.edit();
    // The edit to copy is made on the current photo before the loop, so that only the pasting is
    // measured.
    edit->perform(QStringLiteral("Crop"), [](PhotoEdit &edit) {
        edit.manual.exposure = 1;
        edit.crop = Crop{{0, 0, 0.5, 1}};
    });
    open().editor.clipboard()->copySettings();
    for (auto _ : state)
        open().run(
            state, [] { open().editor.clipboard()->pasteToSelection(); },
            [&] { return library.edits()->all().size() == Count; });
}
void unpaste(benchmark::State &state)
{
    // Only the paste is undone. The crop made before it stays on its photo, so one edit is left
    // and not none.
    takeBack(state, [] { return open().library.edits()->all().size() == 1; });
}
// Needs the paste to be the command undone last, so no other command may come between unpaste and
// this.
void pasteAgain(benchmark::State &state)
{
    for (auto _ : state)
        open().run(
            state, [] { open().library.undoHistory()->redo(); },
            [] { return open().library.edits()->all().size() == Count; });
}

// In this order: a name with “Edited” finds an edit on each photo.
#define STEP(function) BENCHMARK(function)->Iterations(1)->Unit(benchmark::kMillisecond)
// The benchmarks run in the order in which they are registered. One iteration each, as a second
// one would find its condition already met.
STEP(rate);
STEP(unrate);
STEP(turn);
STEP(turnBack);
STEP(paste);
STEP(unpaste);
STEP(pasteAgain);
BENCHMARK(turn)->Name("turnEdited")->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK(turnBack)->Name("turnBackEdited")->Iterations(1)->Unit(benchmark::kMillisecond);
} // namespace

int main(int argc, char **argv)
{
    // Must be set before the application is made, which is when Qt chooses its platform.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    Application application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
    // The library and pipeline must go while the application still exists; as a global, the folder
    // would otherwise be destroyed after main() has ended.
    folder.reset();
    return 0;
}
