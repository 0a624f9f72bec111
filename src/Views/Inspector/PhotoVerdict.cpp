#include "Views/Inspector/PhotoVerdict.h"

#include "Library/Decisions/TasteStatus.h"
#include "Library/Library.h"
#include "Library/Reading/Rescan.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Photos/Explainer.h"
#include "Photos/InterfaceLocale.h"
#include "Platform/System/DateText.h"

#include <QDateTime>
#include <cmath>

namespace
{
QVariant number(const std::optional<double> &value)
{
    return value ? QVariant(*value) : QVariant();
}

QVariantMap score(const QString &label, const std::optional<double> &value, const QString &tip = {})
{
    return {{QStringLiteral("label"), label},
            {QStringLiteral("value"), number(value)},
            {QStringLiteral("relative"), !tip.isEmpty()},
            {QStringLiteral("tip"), tip}};
}

// Seconds belong to the time of a photo: they tell the shots of a burst apart.
QString timeText(const QTime &time, const QLocale &locale)
{
    return locale.toString(time,
                           locale.timeFormat(QLocale::LongFormat).remove(QStringLiteral("(t)")).remove(u't').trimmed());
}
} // namespace

void PhotoVerdict::setLibrary(Library *library)
{
    if (m_library == library)
        return;
    m_library = library;
    connect(library->selection(), &Selection::photoChanged, this, &PhotoVerdict::updateSoon);
    connect(library->photos(), &PhotoStore::groupsChanged, this, &PhotoVerdict::updateSoon);
    connect(library->photos(), &PhotoStore::analyzedChanged, this, &PhotoVerdict::updateSoon);
    connect(library->taste(), &TasteStatus::changed, this, &PhotoVerdict::updateSoon);
    connect(library->rescan(), &Rescan::unusableChanged, this, &PhotoVerdict::updateSoon);
    update();
}

// The photo itself shows first, and what changes together is put into words once.
void PhotoVerdict::updateSoon()
{
    m_soon.after(std::chrono::milliseconds(0), [this] { update(); });
}

void PhotoVerdict::update()
{
    const Photo photo = m_library->selection()->photo();
    QList<Photo> group = m_library->selection()->groupMates();
    compare(photo, group);
    explain(photo, group.isEmpty() ? QList<Photo>{photo} : group);

    m_overall = number(photo.scores.overall);
    m_scores = {score(tr("Sharpness"), photo.scores.sharpness), score(tr("Eyes open"), photo.scores.eyes),
                score(tr("Smile"), photo.scores.smile),
                score(tr("Aesthetic"), photo.scores.aesthetic,
                      tr("Compared with the rest of this folder: 70 means it's rated above 70% of these photos.")),
                score(tr("Exposure"), photo.scores.exposure)};
    if (photo.scores.taste) {
        m_scores.append(
            score(tr("Your taste"), photo.scores.taste,
                  tr("Learned from your picks, rejects and ratings. Compared with the rest of this folder.")));
    }

    const std::optional<TasteInfo> &taste = m_library->taste()->info();
    m_learning = taste && taste->status != QStringLiteral("ok")
                     ? tr("Your taste: learning from your picks (%1 of %2 decisions needed).")
                           .arg(taste->labels)
                           .arg(taste->minLabels)
                     : QString();

    m_isDamaged = !photo.analyzed && m_library->rescan()->isUnusable(photo.path);

    const QLocale locale = interfaceLocale();
    const QDateTime taken = QDateTime::fromMSecsSinceEpoch(qint64(photo.capturedAt.value_or(0) * 1000));
    m_date = photo.capturedAt ? dateText(taken.date(), QStringLiteral("EEEE d MMMM yyyy"), locale) : QString();
    m_time = photo.capturedAt ? timeText(taken.time(), locale) : QString();
    Q_EMIT changed();
}

void PhotoVerdict::explain(const Photo &photo, const QList<Photo> &group)
{
    const auto explanation =
        Explainer::explanation(photo, group, m_library->taste()->weight()).value_or(Explainer::Explanation());
    m_title = explanation.title;
    m_subtitle = explanation.subtitle;
    m_lines = explanation.lines;
}

void PhotoVerdict::compare(const Photo &photo, const QList<Photo> &group)
{
    const bool grouped = photo.groupSize > 1;
    m_isBest = grouped && photo.groupRank == 1 && photo.category != Category::Worst;
    m_rank =
        grouped && photo.groupRank ? tr("#%1 of %2 similar").arg(*photo.groupRank).arg(photo.groupSize) : QString();
    const auto first = std::find_if(group.begin(), group.end(), [](const Photo &mate) { return mate.groupRank == 1; });
    const QString best = group.isEmpty() ? QString() : first == group.end() ? group.first().id : first->id;
    const bool isOther = grouped && photo.groupRank != 1 && best != photo.id;
    m_bestPick = isOther && m_library->visible()->indexOf(best) >= 0 ? best : QString(); // a filter may hide it
}

QString PhotoVerdict::estimate() const
{
    const int count = m_library ? m_library->photos()->unanalyzedCount() : 0;
    const double seconds = count / 5.0 + 4;
    const QString time = seconds < 90 ? tr("about %1 s").arg(int(std::ceil(seconds / 10)) * 10)
                                      : tr("about %1 min").arg(std::lround(seconds / 60));
    return tr("%Ln photo(s) to analyze · %1", nullptr, count).arg(time);
}
