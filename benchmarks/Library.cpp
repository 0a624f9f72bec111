// The live model with an analysed folder of 50,000 photos: how long opening, a decision, another filter, order or
// grouping, confirming all suggestions and reading all files take, against reading the same rows with plain SQLite, and
// the longest step that the main thread took. An open photo takes at most 2 KB of memory.

#include "ThreadTime.h"

#include "Engine/Measuring/NativeStore.h"
#include "Engine/Scoring/NativeScorer.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Files/Tables/FolderDatabase.h"
#include "Library/Decisions/Suggestions.h"
#include "Library/Library.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/Grouping.h"
#include "Library/Shown/Selection.h"
#include "Platform/System/SettingsStore.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QImage>
#include <QTemporaryDir>
#include <benchmark/benchmark.h>
#include <fcntl.h>
#include <malloc.h>
#include <random>
#include <sys/stat.h>
#include <unistd.h>

namespace
{
constexpr int PhotoCount = 50'000;

// How long the main thread was busy without a pause, in processor time: a busy machine must not count.
class Steps
{
public:
    template <typename Call>
    auto measure(Call call)
    {
        // The end of the step is taken in a destructor, so it comes after call() has run and its
        // result, whatever its type or void, can be returned directly. When measured calls are
        // nested, the outer one includes the inner, and the maximum keeps the outer.
        struct Step {
            double start = threadTime();
            double &longest;
            ~Step() { longest = std::max(longest, threadTime() - start); }
        } step{.longest = longest};
        return call();
    }
    double longest = 0; // milliseconds
};
// Shared by all benchmarks here: notify() and the benchmarks add to it, and measure() sets it back
// before each round.
Steps steps;

class Application : public QCoreApplication
{
public:
    using QCoreApplication::QCoreApplication;

    // Work that starts from an event is timed here. What a benchmark calls directly is no event,
    // so it has to be wrapped in steps.measure() by the benchmark itself.
    bool notify(QObject *receiver, QEvent *event) override
    {
        return steps.measure([&] { return QCoreApplication::notify(receiver, event); });
    }
};

template <typename Condition>
void runUntil(Condition condition)
{
    // This sleeps until an event arrives and only then looks at the condition again. The condition
    // must therefore come true through something that wakes the main thread, or the loop doesn't
    // end.
    while (!condition())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
}

// Normally distributed values, divided by their common length, give a vector of length 1 that
// points in a random direction.
QList<float> randomFloats(std::mt19937 &random, int count)
{
    std::normal_distribution<float> normal;
    QList<float> floats(count);
    float length = 0;
    for (float &value : floats) {
        value = normal(random);
        length += value * value;
    }
    for (float &value : floats)
        value /= std::sqrt(length);
    return floats;
}

// Padding to five digits makes the names sort like the numbers: 7 becomes IMG_00007.JPG, and 50000
// just fits.
QString nameOf(int number)
{
    return QStringLiteral("IMG_%1.JPG").arg(number, 5, 10, QLatin1Char('0'));
}

// Fills the folder and its database together. One tiny picture, kept beside the folder, is
// hard-linked under 50,000 names, so little is written to the disk, and all files share one size
// and one time, which the rows repeat.
void storePhotos(SQLiteDB &db, const QString &folder)
{
    // A fixed seed gives the same photos in each run, so that results can be compared.
    std::mt19937 random(7);
    QList<float> embedding, print;
    const QString picture = folder + QStringLiteral("/../picture.jpg");
    QImage(16, 16, QImage::Format_RGB32).save(picture);
    // The same 1.7e9 seconds go into the mtime column below; both must change together for rows
    // and files to agree.
    const timespec times[2] = {{1'700'000'000, 0}, {1'700'000'000, 0}};
    ::utimensat(AT_FDCWD, picture.toLocal8Bit().constData(), times, 0);
    const qint64 size = QFileInfo(picture).size();
    // One transaction around all rows: otherwise SQLite would commit after each insert, which
    // takes far longer for this many.
    SQLiteDB::Transaction transaction(db);
    for (int number = 1; number <= PhotoCount; ++number) {
        // Three photos in a row share their embedding and their face print: 1 to 3 have the first,
        // 4 to 6 the next.
        if (number % 3 == 1) {
            embedding = randomFloats(random, 768);
            print = randomFloats(random, 128);
        }
        ::link(picture.toLocal8Bit().constData(), (folder + u'/' + nameOf(number)).toLocal8Bit().constData());
        // number / 3 is an integer division, so the capture times come in threes with a second
        // between them: photos 3, 4 and 5 get 60, 61 and 62 seconds after the base, photo 6 gets
        // 120. The aesthetic value lies between 4 and 5.98.
        transaction.exec(
            QStringLiteral("INSERT INTO photos (id, filename, file_size, mtime, captured_at, analyzed, embedding, "
                           "sharp_global, exp_mean, exp_clip_high, exp_clip_low, aesthetic_raw) "
                           "VALUES (?, ?, ?, 1.7e9, ?, 1, ?, ?, 0.5, 0, 0, ?)"),
            {number, nameOf(number), size, 1.7e9 + number / 3 * 60 + number % 3, embedding, double(random() % 1000),
             4 + double(random() % 100) / 50});
        transaction.exec(QStringLiteral("INSERT INTO faces (photo_id, x, y, w, h, area, eyes_open, smile, sharpness, "
                                        "embedding) VALUES (?, 0.4, 0.3, 0.1, 0.15, 0.015, 0.9, 0.5, 0.8, ?)"),
                         {number, print});
        // Each odd photo gets a suggested rating, which works out to 3 here. These 25,000
        // suggestions are what Confirm works on.
        if (number % 2)
            transaction.exec(QStringLiteral("INSERT INTO decisions (filename, rating, source, rating_source) "
                                            "VALUES (?, ?, 'suggested', 'user')"),
                             {nameOf(number), 2 + number % 2});
    }
    if (!transaction.commit())
        qFatal("no database");
}

struct World {
    World()
    {
        // The folder must exist before its database is opened and the pictures are linked into it,
        // and the rows must be stored before the folder can be scored.
        QDir().mkpath(folder);
        qputenv("XDG_DATA_HOME", home.path().toLocal8Bit());
        const auto db = FolderDatabase::open(folder);
        storePhotos(**db, folder);
        const auto store = NativeStore::open(folder, databases);
        if (!store || !NativeScorer(BurstPersonEvidence(), home.path()).scoreFolder(**store, {}, true))
            qFatal("not scored");
    }
    void open()
    {
        // open() is called directly and not through an event, so its step is measured here; the
        // events that follow are measured in notify().
        steps.measure([this] { library.loading()->open(folder, false); });
        runUntil([this] { return library.photos()->count() == PhotoCount && !library.reloading()->isReading(); });
    }

    // The order matters: folder takes its path from home, and library gets the addresses of
    // settings and databases. Members are destroyed in reverse, so the library goes first and the
    // temporary directory last.
    QTemporaryDir home;
    QString folder = home.filePath(QStringLiteral("shoot"));
    SettingsStore settings;
    DatabaseWriter databases;
    Library library{{&settings, &databases}};
};

// Built at the first call and then shared by all benchmarks, since storing and scoring the photos
// takes long. The first call must come after the application was made.
World &world()
{
    static World world;
    return world;
}

// The reference: every value that the library needs, read with nothing done with it.
double readRows()
{
    QElapsedTimer timer;
    timer.start();
    const auto db = FolderDatabase::openExisting(world().folder);
    // Despite its name this is no size but the sum of what index() returns. Checking it at the end
    // makes the result of the reads count, so that they can't be left out.
    qint64 bytes = 0;
    const auto read = [&](int columns) {
        return [&bytes, columns](const SQLiteDB::Row &row) {
            for (int column = 0; column < columns; ++column)
                bytes += row.value(column).index();
        };
    };
    // The numbers given to read() must match the columns selected: 17, 9 and 6.
    const bool isRead =
        (*db)->query(QStringLiteral("SELECT id, filename, captured_at, score_sharpness, score_eyes, score_smile, "
                                    "score_aesthetic, score_exposure, score_overall, category, reasons, group_id, "
                                    "group_rank, score_base, reasons_base, subject_strength, embedding FROM photos"),
                     {}, read(17)) &&
        (*db)->query(QStringLiteral("SELECT photo_id, x, y, w, h, eyes_open, smile, sharpness, embedding FROM faces "
                                    "ORDER BY photo_id, area DESC"),
                     {}, read(9)) &&
        (*db)->query(QStringLiteral("SELECT filename, flag, rating, source, rating_source, rotation FROM decisions"),
                     {}, read(6));
    if (!isRead || bytes == 0)
        qFatal("no rows");
    return timer.nsecsElapsed() / 1e9;
}

// The faster of two passes, so that a first one with cold caches doesn't count. It is worked out
// once and then used by each benchmark.
double reference()
{
    static const double seconds = std::min(readRows(), readRows());
    return seconds;
}

// Each round reports its own time, how it compares with the reference, and the longest step of the main thread.
template <typename Round>
void measure(benchmark::State &state, Round round)
{
    // Benchmarks can be picked one by one, so each must be able to start with no folder open.
    if (world().library.photos()->count() == 0)
        world().open();
    const double plain = reference();
    double total = 0;
    double longest = 0;
    for (auto _ : state) {
        // Events left over from the last round are handled before the clock starts and before the
        // longest step is set back, so they don't count for this round.
        QCoreApplication::processEvents();
        steps.longest = 0;
        QElapsedTimer timer;
        timer.start();
        round();
        const double seconds = timer.nsecsElapsed() / 1e9;
        // The benchmarks use manual time, so only round() counts, not the events handled before
        // it.
        state.SetIterationTime(seconds);
        total += seconds;
        longest = std::max(longest, steps.longest);
    }
    // The mean time of a round in units of the reference: 3 seconds for 5 rounds against a
    // reference of 0.3 seconds give 2.
    state.counters["ofPlainSQLite"] = total / double(state.iterations()) / plain;
    state.counters["longestMainStepMs"] = longest;
}

void Open(benchmark::State &state)
{
    world().library.loading()->open(world().home.path(), false);
    // Taken after the world was built, so that what its setup keeps on the heap isn't counted as
    // memory of the photos.
    const size_t before = ::mallinfo2().uordblks;
    measure(state, [] { world().open(); });
    QThreadPool *disposal = Threads::pool(Urgency::Background);
    // The background pool must have finished before the heap is read again, or memory that it
    // still holds would count for the photos.
    runUntil([&] { return disposal->waitForDone(10); });
    state.counters["bytesPerPhoto"] = double(::mallinfo2().uordblks - before) / PhotoCount;
}
BENCHMARK(Open)->UseManualTime()->Iterations(5)->Unit(benchmark::kMillisecond);

void Decide(benchmark::State &state)
{
    PhotoStore *photos = world().library.photos();
    int position = 0;
    measure(state, [&] {
        // The rating goes from 1 to 5 and round again, 0 becoming 1, so each patch really changes
        // the photo.
        steps.measure([&] { photos->patch(position, [](Photo &photo) { photo.rating = photo.rating % 5 + 1; }); });
        // 7919 is a prime that doesn't divide 50,000, so the positions jump about and all photos
        // have their turn before one comes again: 0, 7919 and so on to 47514, then 5433.
        position = (position + 7919) % PhotoCount;
    });
}
BENCHMARK(Decide)->UseManualTime()->Unit(benchmark::kMicrosecond);

void Filter(benchmark::State &state)
{
    VisiblePhotos *visible = world().library.visible();
    measure(state, [&] {
        // Going to and fro makes each round a real change. The leading colons name the type, as
        // this function has the same name.
        const ::Filter next = visible->filter() == ::Filter::All ? ::Filter::Stars3 : ::Filter::All;
        steps.measure([&] { visible->setFilter(next); });
    });
    // The world is shared, so the benchmarks that follow must find all photos shown again.
    visible->setFilter(::Filter::All);
}
BENCHMARK(Filter)->UseManualTime()->Unit(benchmark::kMicrosecond);

void Regroup(benchmark::State &state)
{
    Grouping *grouping = world().library.grouping();
    bool isDone = false;
    QObject::connect(grouping, &Grouping::regrouped, qApp, [&] { isDone = true; });
    measure(state, [&] {
        // Set back before the gap changes, so that a signal sent during the call itself isn't
        // lost.
        isDone = false;
        grouping->setMaxGap(grouping->maxGap() == 20 ? 0.5 : 20);
        runUntil([&] { return isDone; });
    });
    // The connected lambda refers to isDone on this stack, so it must not outlive the function.
    QObject::disconnect(grouping, &Grouping::regrouped, qApp, nullptr);
}
BENCHMARK(Regroup)->UseManualTime()->Iterations(5)->Unit(benchmark::kMillisecond);

void Confirm(benchmark::State &state)
{
    Suggestions *suggestions = world().library.suggestions();
    measure(state, [&] {
        // Rounds take turns: one confirms, the next resets. Six rounds are three of each, and the
        // time reported is the mean of both.
        const bool isConfirmed = suggestions->confirmedShown() > 0;
        steps.measure([&] { isConfirmed ? suggestions->resetSuggestions() : suggestions->confirmSuggestedRatings(); });
        runUntil([&] { return (suggestions->confirmedShown() > 0) != isConfirmed; });
    });
}
BENCHMARK(Confirm)->UseManualTime()->Iterations(6)->Unit(benchmark::kMillisecond);

void SortByConfidence(benchmark::State &state)
{
    VisiblePhotos *visible = world().library.visible();
    QHash<QString, double> confidence;
    // A made-up confidence from 0 to 0.999 that depends on the path alone.
    for (const Photo &photo : world().library.photos()->list())
        confidence[photo.path] = double(qHash(photo.path) % 1000) / 1000;
    bool isSorted = false;
    measure(state, [&] {
        isSorted = !isSorted;
        steps.measure([&] {
            // The lambda takes its own copy of the hash, so it doesn't depend on this function
            // still running.
            isSorted ? visible->setOrder(VisiblePhotos::Order::Confident,
                                         [confidence](const QString &path) { return confidence[path]; })
                     : visible->setOrder(VisiblePhotos::Order::Bursts);
        });
        // The version is read after setOrder() has returned, so this waits for a later change that
        // arrives through the event loop. The way back to bursts isn't waited for.
        if (isSorted)
            runUntil([&, version = visible->version()] { return visible->version() != version; });
    });
    visible->setOrder(VisiblePhotos::Order::Bursts);
}
BENCHMARK(SortByConfidence)->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);

// What the files say of each photo, as it is read after a folder was opened.
void FileStates(benchmark::State &state)
{
    MetadataWriter writer;
    // A library of its own, as the shared one was made without a metadata writer. It is declared
    // after the writer and so destroyed before it.
    Library library{{.settings = &world().settings, .databases = &world().databases, .metadata = &writer}};
    measure(state, [&] {
        steps.measure([&] { library.loading()->open(world().folder, false); });
        runUntil([&] { return library.fileState()->fileMeta().size() == PhotoCount; });
    });
}
BENCHMARK(FileStates)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);
} // namespace

int main(int argc, char **argv)
{
    // Must exist before the benchmarks run: runUntil() needs its events, and its notify() measures
    // them.
    Application app(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
