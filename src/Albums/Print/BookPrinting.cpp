#include "Albums/Print/BookPrinting.h"

#include "Library/UserPrompts.h"
#include "Platform/System/FileNames.h"

#include <QCoreApplication>
#include <QPointer>
#include <algorithm>

namespace
{
// A title as it can stand in a file's name on any drive.
QString nameable(const QString &title)
{
    constexpr int longest = 80; // with four bytes for each letter there is still room for the rest
    QString name = title.simplified();
    for (QChar &letter : name) {
        if (QStringLiteral("/\\:*?\"<>|").contains(letter) || letter.category() == QChar::Other_Control)
            letter = QLatin1Char('-');
    }
    while (name.startsWith(QLatin1Char('.')))
        name.remove(0, 1);
    if (name.size() > longest)
        name.truncate(name[longest - 1].isHighSurrogate() ? longest - 1 : longest);
    return name.trimmed();
}
} // namespace

BookPrinting::BookPrinting(EditSource edits, UserPrompts *prompts, QObject *parent)
    : QObject(parent), m_export(std::move(edits)), m_prompts(prompts)
{
    m_workers.setObjectName(QStringLiteral("book-export"));
    m_workers.setMaxThreadCount(2);
}

BookPrinting::~BookPrinting()
{
    m_run.cancel();
    m_check.cancel();
    m_workers.waitForDone();
}

void BookPrinting::check(const Book &book, const BookExport::Photos &photos)
{
    if (m_progress >= 0)
        return;
    m_outcome.clear();
    m_failed = false;
    m_warnings.clear();
    Q_EMIT changed();
    m_check.start(
        &m_workers,
        [this, book, photos](std::stop_token stop) {
            return m_export.check(book, photos, [&] { return stop.stop_requested(); });
        },
        [this](const QStringList &warnings) {
            m_warnings = warnings;
            Q_EMIT changed();
        });
}

void BookPrinting::exportPages(const Book &book, const BookExport::Photos &photos)
{
    choose(Part::Pages, book.title, [this, book, photos](const QString &target, const BookExport::Progress &progress) {
        return m_export.exportPages(book, photos, target, progress);
    });
}

void BookPrinting::exportCover(const Book &book, const std::optional<AlbumPhoto> &photo, const QSizeF &size,
                               double spine)
{
    choose(Part::Cover, book.title, [this, book, photo, size, spine](const QString &target, const auto &) {
        return m_export.exportCover(book, photo, size, spine, target);
    });
}

void BookPrinting::choose(Part part, const QString &title, Job job)
{
    if (m_progress >= 0)
        return;
    QString name = nameable(title);
    if (name.isEmpty())
        name = tr("Book");
    name += part == Part::Pages ? QStringLiteral(" – pages.pdf") : QStringLiteral(" – cover.pdf");
    m_prompts->chooseNewFile(tr("Export"), name,
                             [self = QPointer(this), part, job = std::move(job)](const QString &target) {
                                 if (self && !target.isEmpty() && self->m_progress < 0)
                                     self->start(part, target, job);
                             });
}

void BookPrinting::start(Part part, const QString &target, const Job &job)
{
    m_check.cancel();
    m_outcome.clear();
    m_foreseen = m_warnings;
    if (part == Part::Pages)
        m_warnings.clear();
    setProgress(0);
    const auto work = [self = QPointer(this), target, job](std::stop_token stop) {
        return job(target, [&](int done, int count) {
            Threads::onMain([self, stop, share = double(done) / std::max(1, count)] {
                if (self && !stop.stop_requested() && self->m_progress >= 0)
                    self->setProgress(share);
            });
            return !stop.stop_requested();
        });
    };
    m_run.start(&m_workers, work,
                [this, part, target](const BookExport::Outcome &outcome) { finish(part, target, outcome); });
}

void BookPrinting::finish(Part part, const QString &target, const BookExport::Outcome &outcome)
{
    const QString name = FileNames::nameOf(target);
    m_failed = outcome.failed;
    m_warnings = outcome.warnings;
    if (!outcome.failed)
        m_outcome = part == Part::Pages ? tr("Pages exported to %1").arg(name) : tr("Cover exported to %1").arg(name);
    else
        m_outcome = part == Part::Pages ? tr("The pages couldn't be exported.") : tr("The cover couldn't be exported.");
    if (!outcome.reason.isEmpty())
        m_warnings.prepend(outcome.reason);
    setProgress(-1);
    if (!m_isWatched)
        tell(target);
    if (!outcome.failed)
        Q_EMIT written(target);
}

// An older file of that name may still be there and pass for the new one.
void BookPrinting::tell(const QString &target) const
{
    const bool isNews = m_failed || std::ranges::any_of(m_warnings, [this](const QString &warning) {
                            return !m_foreseen.contains(warning);
                        });
    if (isNews)
        m_prompts->ask(
            {.message = m_outcome, .info = m_failed ? target : QString(), .warning = true, .details = m_warnings},
            [](const Answer &) {});
}

bool BookPrinting::mayEnd()
{
    if (m_progress < 0)
        return true;
    if (std::exchange(m_isAsking, true))
        return false;
    const Question question{.message = tr("Stop exporting the book?"),
                            .info = tr("Its PDF isn't finished. If Quirn quits now, there is no new file."),
                            .buttons = {tr("Stop and Quit")},
                            .cancellable = true,
                            .destructive = true};
    m_prompts->ask(question, [self = QPointer(this)](const Answer &answer) {
        if (!self)
            return;
        self->m_isAsking = false;
        if (answer.cancelled)
            return;
        self->m_run.cancel();
        self->m_progress = -1;
        QCoreApplication::quit();
    });
    return false;
}

void BookPrinting::setProgress(double progress)
{
    m_progress = progress;
    Q_EMIT changed();
}
