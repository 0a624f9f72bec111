#include "BriefForm.h"

#include "Albums/AlbumStore.h"
#include "Albums/BookFormats.h"
#include "Albums/Planning/AlbumPlanner.h"

#include <QDateTime>

namespace
{
double startOf(const QDate &day)
{
    return double(day.startOfDay().toSecsSinceEpoch());
}

QDate dayOf(double time)
{
    return QDateTime::fromSecsSinceEpoch(qint64(time)).date();
}

template <typename Value>
QVariantMap choice(Value value, const QString &title)
{
    return {{QStringLiteral("value"), int(value)}, {QStringLiteral("title"), title}};
}
} // namespace

BriefForm::BriefForm(QObject *parent) : QObject(parent)
{
    connect(&m_people, &BriefPeople::changed, this, &BriefForm::changed);
    connect(&m_first, &DayChoice::dateChanged, this, [this] { m_last.setEarliest(m_first.date()); });
    m_first.setDate(QDate::currentDate().addYears(-1));
}

void BriefForm::setAutoFill(AutoFill *autoFill)
{
    m_autoFill = autoFill;
    connect(autoFill, &AutoFill::workingChanged, this, &BriefForm::changed);
    connect(autoFill, &AutoFill::finished, this, &BriefForm::finished);
    connect(autoFill, &AutoFill::failed, this, &BriefForm::setProblem);
    Q_EMIT changed();
}

void BriefForm::open(double album)
{
    m_album = qint64(album);
    const auto known = m_album ? m_autoFill->store()->album(m_album) : std::nullopt;
    m_name = known ? known->name : QString();
    m_photosInAlbum = known ? known->count : 0;
    m_isKnown = isNew();
    Q_EMIT changed();
    if (!m_album)
        return;
    m_autoFill->store()->brief(m_album, [self = QPointer(this)](const auto &brief) {
        if (self && brief && *brief)
            self->setBrief(**brief);
        else if (self && !brief)
            self->setProblem(brief.reason());
    });
    // The size may have been changed in the book since.
    m_autoFill->store()->book(m_album, [self = QPointer(this)](const auto &book) {
        if (!self)
            return;
        if (book && *book)
            self->m_format = int((*book)->format);
        self->m_isKnown = true;
        Q_EMIT self->changed();
    });
}

void BriefForm::run()
{
    if (!canRun())
        return;
    setProblem({});
    m_autoFill->run(isNew() ? std::nullopt : std::optional(m_album), m_name.trimmed(), brief());
}

void BriefForm::cancel()
{
    if (m_autoFill)
        m_autoFill->cancel();
}

AlbumBrief BriefForm::brief() const
{
    AlbumBrief brief{.people = m_people.chosen(),
                     .requireAll = m_requireAll,
                     .pages = m_pages,
                     .format = BookFormat(m_format),
                     .density = Density(m_density),
                     .newestFirst = m_newestFirst,
                     .chapterStyle = m_chapterStyle};
    if (m_isDated) {
        brief.from = startOf(m_first.date());
        brief.to = startOf(m_last.date().addDays(1));
    }
    if (m_chapters != NoChapters)
        brief.chapters = ChapterMode(m_chapters);
    return brief;
}

void BriefForm::setBrief(const AlbumBrief &brief)
{
    m_people.setChosen(brief.people);
    m_requireAll = brief.requireAll;
    m_isDated = brief.from || brief.to;
    if (brief.from)
        m_first.setDate(dayOf(*brief.from));
    if (brief.to)
        m_last.setDate(dayOf(*brief.to - 1)); // the brief has the first moment that doesn't count any more
    m_newestFirst = brief.newestFirst;
    m_chapters = brief.chapters ? int(*brief.chapters) : int(NoChapters);
    m_chapterStyle = brief.chapterStyle;
    m_format = int(brief.format);
    m_density = int(brief.density);
    setPages(brief.pages);
    Q_EMIT changed();
}

void BriefForm::setChapterStyle(int style)
{
    m_chapterStyle = ChapterStyle(style);
    Q_EMIT changed();
}

void BriefForm::setPages(int pages)
{
    m_pages = std::clamp(pages, leastPages(), mostPages());
    Q_EMIT changed();
}

int BriefForm::photos() const
{
    return AlbumPlanner::wantedPhotos(m_pages, Density(m_density));
}

bool BriefForm::canRun() const
{
    return m_autoFill && m_isKnown && !isWorking() && !m_name.trimmed().isEmpty() &&
           (m_people.chosenCount() > 0 || m_isDated || m_photosInAlbum > 0);
}

void BriefForm::setProblem(const QString &problem)
{
    m_problem = problem;
    Q_EMIT changed();
}

QVariantList BriefForm::formats()
{
    QVariantList choices;
    for (const BookFormat format : BookFormats::all())
        choices << choice(format, BookFormats::title(format));
    return choices;
}

QVariantList BriefForm::densities()
{
    QVariantList choices;
    for (const Density density : {Density::Airy, Density::Balanced, Density::Full})
        choices << choice(density, AlbumBrief::title(density));
    return choices;
}

QVariantList BriefForm::chapterModes()
{
    return {choice(NoChapters, tr("None")), choice(ChapterMode::Month, AlbumBrief::title(ChapterMode::Month)),
            choice(ChapterMode::Event, AlbumBrief::title(ChapterMode::Event))};
}

QVariantList BriefForm::chapterStyles()
{
    return {choice(ChapterStyle::TitlePage, AlbumBrief::title(ChapterStyle::TitlePage)),
            choice(ChapterStyle::Caption, AlbumBrief::title(ChapterStyle::Caption))};
}
