// A book of 100 pages exported, against decoding, rendering and encoding its photos alone, on all processors.
//   QUIRN_PHOTOS=folder benchBookPrint     (a folder of tools/make-demo-folder --megapixels 24)
#include "DemoPhotos.h"
#include "PeakMemory.h"

#include "Albums/Print/BookExport.h"
#include "Platform/Formats/JpegWriter.h"
#include "Platform/System/FrameThreads.h"
#include "Platform/System/MemoryPools.h"
#include "Platform/System/Threads.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QTemporaryDir>
#include <QThread>
#include <benchmark/benchmark.h>

namespace
{
// Exports a square book and, just before it in each round, makes the same pages' photos without
// the book, so that the ratio shows what the export itself adds. An Album supplies both sides with
// the same photos in the same order. The whole runs once without edits and once with one edit on
// every photo.
constexpr int Pages = 100;
constexpr double Dots = 300;

struct Album {
    Book book{.format = BookFormat::LargeSquare, .title = QStringLiteral("Benchmark")};
    BookExport::Photos photos;

    // Ids are positions in the list of paths, and the pages go round them: with 30 photos, page 42
    // shows photo 12. At least one photo is needed, as the remainder is taken by their number.
    Album()
    {
        const QStringList paths = demoPhotos();
        for (qint64 id = 0; id < paths.size(); ++id) {
            const QSizeF size = ImageDecoder::pixelSize(paths[id]);
            photos[id] = {.id = id, .path = paths[id], .aspect = size.width() / size.height()};
        }
        for (int i = 0; i < Pages; ++i)
            book.pages.append({.layout = PageTemplate::FullBleed, .slots = {BookSlot{i % paths.size()}}});
    }
};

PhotoEdit someEdit()
{
    PhotoEdit edit;
    // The values are given by position, so they depend on the order of the fields in `manual`.
    edit.manual = {0.3, 20, -60, 50, 10, -10, 10, 5, 30, 5, 30, 40, 10};
    return edit;
}

// Each photo as large as the print needs it, and of that the part that the page shows.
void makePhotos(const Album &album, const EditRenderer &renderer, const std::optional<PhotoEdit> &edit)
{
    // 882 / 72 is 12.25 inches, at 300 dots 3675 pixels. The point after 72 matters: whole numbers
    // would give 12 inches and 3600 pixels.
    const int side = int(882 / 72. * Dots);
    Threads::parallel(Pages, QThread::idealThreadCount(), [&](int page) {
        const FrameThreads::Alone alone;
        const AlbumPhoto photo = album.photos[album.book.pages[page].slots[0]->fileID];
        // Landscape 1.5 and portrait 0.67 both give 1.5. Asking for 3675 * 1.5 = 5512 pixels along
        // the longer side leaves about 3675 for the shorter, enough to fill the square.
        const double longer = std::max(photo.aspect, 1 / photo.aspect);
        QImage image = ImageDecoder::image(photo.path, int(side * longer));
        if (edit)
            image = renderer.renderNow({.image = image, .edit = *edit});
        benchmark::DoNotOptimize(JpegWriter::encode(image.copy(0, 0, side, side), 0.92));
    });
}

void exporting(benchmark::State &state, const std::optional<PhotoEdit> &edit)
{
    const Album album;
    const QTemporaryDir folder;
    const BookExport book({.edit = [&](const AlbumPhoto &) { return edit; }});
    const EditRenderer renderer;
    double alone = 0;
    double whole = 0;
    double memory = 0;
    for (auto _ : state) {
        QElapsedTimer timer;
        timer.start();
        makePhotos(album, renderer, edit);
        alone += double(timer.nsecsElapsed());
        // The value is dropped on purpose: the call parts the peak of the photos alone from that
        // of the export, which the next call reports.
        peakMemory();
        timer.start();
        if (book.exportPages(album.book, album.photos, folder.filePath(QStringLiteral("book.pdf")), {}).failed)
            state.SkipWithError("a book that wasn't written");
        whole += double(timer.nsecsElapsed());
        memory = std::max(memory, peakMemory());
    }
    state.counters["book s"] = whole / 1e9 / double(state.iterations());
    state.counters["photos alone s"] = alone / 1e9 / double(state.iterations());
    state.counters["book MB (at most 1000)"] = memory;
    // Both are sums over the same rounds, so their quotient needs no division by the iterations.
    state.counters["ratio (at most 1.5)"] = whole / alone;
}
// The work is done on other threads, so the processor time of this one would say little; real time
// counts.
BENCHMARK_CAPTURE(exporting, plain, std::nullopt)->Unit(benchmark::kSecond)->Iterations(2)->UseRealTime();
BENCHMARK_CAPTURE(exporting, edited, someEdit())->Unit(benchmark::kSecond)->Iterations(1)->UseRealTime();
} // namespace

int main(int argc, char **argv)
{
    limitMemoryPools(); // as the program does
    // Must come before the application object, which picks its platform when it is constructed.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
