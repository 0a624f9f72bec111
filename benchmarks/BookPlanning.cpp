// A book of 60 pages out of 10,000 photos, from the databases to the last page: at most 5 times reading what the photo
// folders' databases hold of them.
#include "Albums/Planning/AlbumReplan.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Platform/System/FileNames.h"

#include <QDir>
#include <QElapsedTimer>
#include <QFile>
#include <QTemporaryDir>
#include <algorithm>
#include <benchmark/benchmark.h>
#include <cmath>
#include <random>

namespace
{
// Fills a temporary directory with a made-up library, one catalog for the whole and one database
// per folder, and times the planning of a book from it. Each round first reads the stored
// embeddings alone, then gathers and plans, so that the quotient compares times taken side by
// side. Catalog and folder databases must agree on the names of folders and files. A setup that
// fails ends the program; a book of the wrong length only marks the run as failed.
constexpr int Folders = 40;
constexpr int PhotosInFolder = 250;

// A year of photos: bursts of four, a few dozen subjects in a folder, every third photo with a face.
class Year
{
public:
    // One catalog transaction spans all folders. fill() adds the file rows to it, after the row of
    // the folder they point to, but commits each folder's own database by itself.
    Year()
    {
        const auto catalog = CatalogDatabase::create(m_home.path());
        if (!catalog)
            qFatal("no catalog");
        SQLiteDB::Transaction rows((*catalog)->connection());
        rows.exec(QStringLiteral("INSERT INTO volumes (id, key, mount_path) VALUES (1, 'disk', '')"));
        for (int i = 0; i < Folders; ++i) {
            const QString name = QStringLiteral("Folder %1").arg(i);
            rows.exec(QStringLiteral("INSERT INTO folders (id, volume_id, rel_path, name) VALUES (?, 1, ?, ?)"),
                      {i, name, name});
            fill(i, rows);
        }
        if (!rows.commit())
            qFatal("no catalog");
    }
    QString directory() const { return m_home.path(); }
    QString folder(int i) const { return m_home.filePath(QStringLiteral("Folder %1").arg(i)); }
    // The key must be the one in the catalog's volume row, since the folders' relative paths hang
    // on that volume.
    MountTable mounts() const { return MountTable({{QStringLiteral("disk"), {}, FileNames::resolved(m_home.path())}}); }

private:
    // The squares of the two weights add up to one, so the values keep a variance of one whatever
    // the likeness: 0.9 goes with about 0.44, 0.95 with about 0.31. A likeness beyond 1 would take
    // the root of a negative number.
    QList<float> embedding(int length, int seed, float likeness)
    {
        std::mt19937 subject(seed);
        std::normal_distribution<float> normal;
        QList<float> values(length);
        for (float &value : values)
            value = likeness * normal(subject) + std::sqrt(1 - likeness * likeness) * normal(m_random);
        return values;
    }
    void fill(int folder, SQLiteDB::Transaction &catalog)
    {
        QDir().mkpath(this->folder(folder));
        const auto db = FolderDatabase::open(this->folder(folder));
        if (!db)
            qFatal("no folder");
        SQLiteDB::Transaction rows(**db);
        using Photo = PhotoTable::Row;
        using Face = FaceTable::Row;
        static const auto addPhoto =
            PhotoTable::table().insert({&Photo::id, &Photo::filename, &Photo::analyzed, &Photo::embedding,
                                        &Photo::scoreOverall, &Photo::groupId, &Photo::category});
        static const auto addFace = FaceTable::table().insert(
            {&Face::photoId, &Face::x, &Face::y, &Face::w, &Face::h, &Face::area, &Face::embedding});
        for (int i = 0; i < PhotosInFolder; ++i) {
            const QString name = QStringLiteral("IMG_%1.JPG").arg(i);
            // The temporary QFile leaves an empty file behind and closes it at once: the name
            // exists, but there is no picture to decode.
            if (!QFile(FileNames::join(this->folder(folder), name)).open(QIODevice::WriteOnly))
                qFatal("no photo");
            const char *const category = i % 4 == 0 ? "best" : i % 4 == 1 ? "maybe" : "worst";
            // Eight photos in a row, two bursts, share a seed. i / 8 ends at 31, below the step of
            // 100, so no two folders share one: photo 20 of folder 3 gets 302.
            addPhoto(rows, {.id = i + 1,
                            .filename = name,
                            .analyzed = 1,
                            .embedding = embedding(768, folder * 100 + i / 8, 0.9f),
                            .scoreOverall = double(m_random() % 100),
                            .groupId = i / 4,
                            .category = QString::fromLatin1(category)});
            // Among multiples of three, i % 9 is only 0, 3 or 6, and the folder isn't part of the
            // seed: the same three faces return in every folder.
            if (i % 3 == 0)
                addFace(rows, {.photoId = i + 1,
                               .x = 0.4,
                               .y = 0.2,
                               .w = 0.2,
                               .h = 0.3,
                               .area = 0.06,
                               .embedding = embedding(128, i % 9, 0.95f)});
            // Folders lie 8e5 apart and each spans less than 1e5, so they never overlap. Photo 120
            // of folder 2 gets 1.7e9 + 1.6e6 + 4e4 + 2400. The ids stay unique as long as a folder
            // holds at most 1000 photos.
            catalog.exec(QStringLiteral("INSERT INTO files (id, folder_id, name, captured_at, width, height) "
                                        "VALUES (?, ?, ?, ?, 6000, 4000)"),
                         {folder * 1000 + i, folder, name, 1.7e9 + folder * 8e5 + (i / 50) * 2e4 + i * 20});
        }
        if (!rows.commit())
            qFatal("no folder");
    }

    QTemporaryDir m_home;
    std::mt19937 m_random{1};
};

// Adds up the sizes of the embeddings of photos and faces, a null counting as nothing, so that
// each value is really fetched.
qint64 readPlainly(const Year &year)
{
    qint64 bytes = 0;
    for (int i = 0; i < Folders; ++i) {
        const auto db = FolderDatabase::openExisting(year.folder(i));
        const auto count = [&](const SQLiteDB::Row &row) { bytes += row.data(0).value_or(QByteArray()).size(); };
        if (!db || !(*db)->query(QStringLiteral("SELECT embedding FROM photos"), {}, count) ||
            !(*db)->query(QStringLiteral("SELECT embedding FROM faces"), {}, count))
            qFatal("can't read");
    }
    return bytes;
}

void planBook(benchmark::State &state)
{
    const Year year;
    // The span holds every capture time that fill() writes, from 1.7e9 to about 1.7313e9, so the
    // dates exclude no photo.
    const AlbumBrief brief{.from = 1.6e9, .to = 1.8e9, .pages = 60, .chapters = ChapterMode::Event};
    QList<double> ratios;
    for (auto _ : state) {
        QElapsedTimer timer;
        timer.start();
        benchmark::DoNotOptimize(readPlainly(year));
        const double reading = double(timer.nsecsElapsed());
        timer.start();
        AlbumGatherer gatherer(year.directory(), [&] { return year.mounts(); });
        const auto plan = AlbumPlanner::replan(gatherer, {}, brief, {});
        // The ratio of a failed round is still appended below, which keeps the list from being
        // empty when the median is taken.
        if (!plan || plan->book.pages.size() != 60)
            state.SkipWithError("the book isn't full");
        ratios.append(double(timer.nsecsElapsed()) / reading);
        state.counters["seconds"] = double(timer.nsecsElapsed()) / 1e9;
    }
    std::sort(ratios.begin(), ratios.end());
    // The middle of the sorted ratios, the upper one of two if their number is even; one disturbed
    // round hardly moves it.
    state.counters["ratio"] = ratios[ratios.size() / 2];
}
BENCHMARK(planBook)->Unit(benchmark::kMillisecond);
} // namespace

BENCHMARK_MAIN();
