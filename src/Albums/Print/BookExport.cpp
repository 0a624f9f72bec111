#include "Albums/Print/BookExport.h"

#include "Albums/Print/PdfBook.h"
#include "Albums/Print/PrintLayout.h"
#include "Albums/Print/PrintWarnings.h"
#include "Platform/Image/PictureMemory.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/FrameThreads.h"
#include "Platform/System/Threads.h"

#include <QThread>
#include <cerrno>
#include <cstring>
#include <mutex>

namespace
{
// The photos of all pages, made ready on all processors.
class Printing
{
public:
    Printing(const Darkroom &darkroom, const QList<PrintedPage> &pages, const QString &target,
             const BookExport::Progress &progress);

    BookExport::Outcome run(const QString &title);

private:
    struct Job {
        int page;
        int photo;
        Darkroom::Print print = {};
    };

    void develop(Job &job);
    void report();
    void fail(const QString &reason);

    const Darkroom &m_darkroom;
    const QList<PrintedPage> &m_pages;
    const QString m_target;
    const BookExport::Progress &m_progress;
    PrintStore m_store;
    std::vector<Job> m_jobs;
    QList<PdfPage> m_finished;

    std::mutex m_lock;          // for what follows
    QList<qsizetype> m_missing; // photos, by page
    int m_done = 0;
    QString m_reason;
    std::atomic<bool> m_isStopped = false;
};

Printing::Printing(const Darkroom &darkroom, const QList<PrintedPage> &pages, const QString &target,
                   const BookExport::Progress &progress)
    : m_darkroom(darkroom), m_pages(pages), m_target(FileNames::resolved(target)), m_progress(progress),
      m_store(m_target)
{
    for (int page = 0; page < pages.size(); ++page) {
        const qsizetype count = pages[page].photos.size();
        for (int photo = 0; photo < count; ++photo)
            m_jobs.push_back({page, photo});
        m_finished.append({&pages[page], QList<PrintStore::Entry>(count)});
        m_missing.append(count);
        m_done += count == 0;
    }
}

void Printing::report()
{
    // The last page counts once the file is written.
    const int count = int(m_pages.size());
    if (m_progress && count > 0 && !m_progress(std::min(m_done, count - 1), count))
        m_isStopped = true;
}

void Printing::fail(const QString &reason)
{
    const std::lock_guard lock(m_lock);
    m_reason = reason;
    m_isStopped = true;
}

void Printing::develop(Job &job)
{
    if (m_isStopped)
        return;
    const FrameThreads::Alone alone; // the other processors have photos of their own
    const PictureMemory::Sparing sparing;
    job.print = m_darkroom.print(m_pages[job.page].photos[job.photo]);
    std::optional<PrintStore::Entry> entry = PrintStore::Entry();
    if (!job.print.image.isNull())
        entry = m_store.add(std::exchange(job.print.image, {}));
    if (!entry)
        return fail(QString::fromLocal8Bit(std::strerror(errno)));
    const std::lock_guard lock(m_lock);
    m_finished[job.page].photos[job.photo] = *entry;
    if (--m_missing[job.page] == 0 && !m_isStopped) {
        ++m_done;
        report();
    }
}

BookExport::Outcome Printing::run(const QString &title)
{
    if (!m_store.isOpen())
        return {.failed = true, .reason = QString::fromLocal8Bit(std::strerror(errno))};
    report();
    PictureMemory::release(); // the editor's frames: all processors need room now
    Threads::parallel(int(m_jobs.size()), QThread::idealThreadCount(), [&](int i) { develop(m_jobs[size_t(i)]); });
    m_darkroom.release();
    if (m_isStopped)
        return {.failed = true, .reason = m_reason};
    if (const auto written = PdfBook::write(m_target, title, m_finished, m_store); !written)
        return {.failed = true, .reason = written.reason()};
    if (m_progress)
        (void)m_progress(int(m_pages.size()), int(m_pages.size()));
    PrintWarnings warnings(m_pages);
    for (const Job &job : m_jobs)
        warnings.add(job.page, job.photo, job.print);
    return {.warnings = warnings.lines()};
}
} // namespace

BookExport::Outcome BookExport::exportPages(const Book &book, const Photos &photos, const QString &target,
                                            const Progress &progress) const
{
    m_darkroom.renewEdits();
    const QList<PrintedPage> pages = PrintLayout::pages(book, photos);
    return Printing(m_darkroom, pages, target, progress).run(book.title);
}

BookExport::Outcome BookExport::exportCover(const Book &book, const std::optional<AlbumPhoto> &photo,
                                            const QSizeF &size, double spine, const QString &target) const
{
    if (!(size.width() > spine && size.height() > 0 && spine >= 0))
        return {.failed = true, .reason = PrintWarnings::noRoomOnCover()};
    const QList<PrintedPage> pages{PrintLayout::cover(book, photo, size, spine)};
    return Printing(m_darkroom, pages, target, {}).run(book.title);
}

QStringList BookExport::check(const Book &book, const Photos &photos, const std::function<bool()> &isStopped) const
{
    m_darkroom.renewEdits();
    QList<PrintedPage> pages = PrintLayout::pages(book, photos);
    if (book.cover) {
        const auto photo = photos.constFind(book.cover->fileID);
        constexpr double spine = 4;
        pages.append(PrintLayout::cover(book, photo == photos.cend() ? std::nullopt : std::optional(*photo),
                                        PrintLayout::usualCover(book.format, spine), spine));
    }
    PrintWarnings warnings(pages);
    for (int page = 0; page < pages.size(); ++page) {
        for (int photo = 0; photo < pages[page].photos.size() && !isStopped(); ++photo)
            warnings.add(page, photo, m_darkroom.preview(pages[page].photos[photo]));
    }
    return warnings.lines();
}
