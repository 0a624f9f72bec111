/*
 * Divides a run of photos into sections and finds the way through the catalog's tree of dates.
 * sections() walks the photos once and closes a section where the next photo doesn't belong to the
 * one before; months and days are bounded by a calendar span, moments by the gap between
 * neighbours. The other functions work on the tree alone, where the length and the prefix of an id
 * tell a period's level and its parents.
 */
#include "Views/Grid/DateFlow.h"

#include "Platform/System/DateText.h"

#include <QCoreApplication>
#include <QDateTime>
#include <algorithm>

namespace
{
using Period = CatalogDate::Period;

// In seconds, as are the times of the photos: 45 minutes.
constexpr double momentGap = 45 * 60;

// The end is outside the span, so a photo taken at midnight belongs to the new day alone.
struct Span {
    double start = 0, end = 0;
    QDate first;

    bool contains(double time) const { return time >= start && time < end; }
};

// The time of capture wins over a date in the file name; with neither, the photo is undated.
std::optional<double> dateOf(const Photo &photo)
{
    return photo.capturedAt ? photo.capturedAt : CatalogDate::dateInName(photo.filename);
}

QDateTime local(double seconds)
{
    return QDateTime::fromMSecsSinceEpoch(qint64(seconds * 1000));
}

// The month, for a year, or else the day that holds the time.
Span spanAround(double time, Period shown)
{
    // In a year, 14 March gives the span from 1 March to 1 April. Both ends come from
    // startOfDay(), as a day with a clock change doesn't have 24 hours.
    const QDate day = local(time).date();
    const QDate first = shown == Period::Year ? QDate(day.year(), day.month(), 1) : day;
    const QDate next = shown == Period::Year ? first.addMonths(1) : first.addDays(1);
    return {first.startOfDay().toMSecsSinceEpoch() / 1000.0, next.startOfDay().toMSecsSinceEpoch() / 1000.0, first};
}

DateFlow::Section periodSection(const Span &span, Period shown, int first, int end, const QLocale &locale)
{
    const bool month = shown == Period::Year;
    DateFlow::Section section;
    section.first = first;
    section.end = end;
    section.id = span.first.toString(month ? QStringLiteral("yyyy-MM") : QStringLiteral("yyyy-MM-dd"));
    section.title = dateText(span.first, month ? QStringLiteral("MMMM yyyy") : QStringLiteral("EEEE d MMMM"), locale);
    section.date = CatalogDate{section.id, section.title, section.title, span.start, span.end, end - first, {}};
    return section;
}

void collect(const QList<CatalogDate> &tree, qsizetype idLength, QList<CatalogDate> &found)
{
    for (const CatalogDate &date : tree) {
        // Ids of one level are equally long, so the length picks the level. Periods without a
        // start are left out, but their children are still searched.
        if (date.id.size() == idLength && date.start)
            found.append(date);
        collect(date.children, idLength, found);
    }
}

void sortByStart(QList<CatalogDate> &dates)
{
    std::stable_sort(dates.begin(), dates.end(), [](const CatalogDate &a, const CatalogDate &b) {
        return a.start.value_or(0) < b.start.value_or(0);
    });
}
} // namespace

QList<DateFlow::Section> DateFlow::sections(int count, const PhotoAt &photoAt, const QString &period,
                                            const QLocale &locale)
{
    const Period shown = CatalogDate::periodOf(period);
    QList<Section> sections;
    int first = 0;
    // The first photo's time opens the section; "last" follows the photo before the current one.
    std::optional<double> start = count ? dateOf(photoAt(0)) : std::nullopt;
    std::optional<double> last = start;
    Span span = start && shown != Period::Day ? spanAround(*start, shown) : Span();

    // Closes the section that runs from "first" up to, but not including, "end". Undated photos
    // and moments get no date, which marks them as no period of their own.
    const auto finish = [&](int end) {
        if (!start) {
            sections.append({QStringLiteral("undated"), QCoreApplication::translate("DateFlow", "Undated"), first, end,
                             std::nullopt});
        } else if (shown != Period::Day) {
            sections.append(periodSection(span, shown, first, end, locale));
        } else {
            const auto time = [&](double at) { return locale.toString(local(at).time(), QLocale::ShortFormat); };
            sections.append({QStringLiteral("moment-%1").arg(first), time(*start) + QChar(0x2013) + time(*last), first,
                             end, std::nullopt});
        }
    };
    const auto belongs = [&](int position, const std::optional<double> &time) {
        // An undated photo joins only undated ones, and a dated one only dated ones.
        if (!time || !last)
            return !time && !last;
        if (shown != Period::Day)
            return span.contains(*time);
        const Photo &photo = photoAt(position);
        // The gap counts from the photo before, not from the start: 10:00, 10:40 and 11:20 are one
        // moment, and 12:10 begins another. Photos of one group stay together across longer gaps.
        // Both references are in use at once, so photoAt must not return one that its next call
        // makes invalid.
        return *time - *last <= momentGap || (photo.groupID && photo.groupID == photoAt(position - 1).groupID);
    };
    for (int position = 1; position < count; ++position) {
        const std::optional<double> time = dateOf(photoAt(position));
        if (!belongs(position, time)) {
            finish(position);
            first = position;
            start = time;
            if (time && shown != Period::Day)
                span = spanAround(*time, shown);
        }
        last = time;
    }
    // The loop closes a section when the next begins, which leaves the last one open.
    if (count)
        finish(count);
    return sections;
}

std::optional<CatalogDate> DateFlow::adjacent(const QString &period, const QList<CatalogDate> &tree, int offset)
{
    QList<CatalogDate> same;
    collect(tree, period.size(), same);
    sortByStart(same);
    const auto current =
        std::find_if(same.cbegin(), same.cend(), [&](const CatalogDate &date) { return date.id == period; });
    // If the period wasn't found, this number means nothing; the check for the end below comes
    // first. One step back from the first period gives -1 and so no result.
    const qsizetype target = current - same.cbegin() + offset;
    return current != same.cend() && target >= 0 && target < same.size() ? std::optional(same.at(target))
                                                                         : std::nullopt;
}

QList<CatalogDate> DateFlow::ancestors(const QString &period, const QList<CatalogDate> &tree)
{
    QList<CatalogDate> found;
    for (const CatalogDate &date : tree) {
        // An id begins with the ids of its parents: 2021-03-14 lies in 2021-03. If the tree lacks
        // the day itself, the path ends at the month.
        if (period.startsWith(date.id))
            found << date << ancestors(period, date.children);
    }
    return found;
}

QList<CatalogDate> DateFlow::parts(const QString &period, const QList<CatalogDate> &tree)
{
    if (CatalogDate::periodOf(period) == Period::Day)
        return {};
    const QList<CatalogDate> path = ancestors(period, tree);
    // The path may end above the period when the tree doesn't hold it; the children of that parent
    // would be the wrong parts.
    QList<CatalogDate> parts = path.isEmpty() || path.last().id != period ? QList<CatalogDate>() : path.last().children;
    sortByStart(parts);
    return parts;
}
