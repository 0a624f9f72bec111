#include "Chapters.h"

#include "Albums/Planning/PhotoOrder.h"
#include "Photos/InterfaceLocale.h"
#include "Platform/System/DateText.h"

#include <QCoreApplication>
#include <QDateTime>

namespace
{
using namespace AlbumPlanner;
using Photos = QList<AlbumCandidate>;

constexpr double Hour = 3600;

QDate dayOf(std::optional<double> time)
{
    return time ? QDateTime::fromSecsSinceEpoch(qint64(std::floor(*time))).date() : QDate();
}

QDate monthOf(double time)
{
    const QDate day = dayOf(time);
    return QDate(day.year(), day.month(), 1);
}

bool belongTogether(double a, double b, ChapterMode mode)
{
    return mode == ChapterMode::Month ? monthOf(a) == monthOf(b) : std::abs(a - b) < PhotoOrder::eventGap;
}

QList<ChapterPhotos> named(const QList<Photos> &parts, ChapterMode mode)
{
    QList<ChapterPhotos> chapters;
    for (const Photos &photos : parts)
        chapters.append({chapter(photos, mode, int(chapters.size()) + 1), photos});
    return chapters;
}

QString monthTitle(const QDate &month)
{
    return dateText(month, QStringLiteral("MMMM yyyy"), interfaceLocale());
}
} // namespace

QList<AlbumPlanner::ChapterPhotos> AlbumPlanner::chapters(const Photos &photos, ChapterMode mode)
{
    QList<Photos> parts;
    Photos undated;
    std::optional<double> last;
    for (const AlbumCandidate &photo : photos) {
        const auto time = photo.photo.time;
        if (!time) {
            undated.append(photo);
            continue;
        }
        if (!last || !belongTogether(*last, *time, mode))
            parts.append(Photos());
        parts.last().append(photo);
        last = time;
    }
    if (!undated.isEmpty())
        parts.append(undated);
    return named(parts, mode);
}

QList<AlbumPlanner::ChapterPhotos> AlbumPlanner::merged(const QList<ChapterPhotos> &chapters, int target,
                                                        ChapterMode mode)
{
    QList<Photos> parts;
    for (const ChapterPhotos &chapter : chapters)
        parts.append(chapter.photos);
    QList<int> prices; // of joining a part with its neighbour, for each photo
    for (qsizetype i = 0; i + 1 < parts.size(); ++i)
        prices.append(dayOf(parts[i].last().photo.time) == dayOf(parts[i + 1].first().photo.time) ? 1 : 2);
    while (parts.size() > std::max(target, 1)) {
        const auto price = [&](qsizetype i) { return (parts[i].size() + parts[i + 1].size()) * prices[i]; };
        qsizetype cheapest = 0;
        for (qsizetype i = 1; i < prices.size(); ++i)
            cheapest = price(i) < price(cheapest) ? i : cheapest;
        parts[cheapest] += parts.takeAt(cheapest + 1);
        prices.removeAt(cheapest);
    }
    return named(parts, mode);
}

BookChapter AlbumPlanner::chapter(const Photos &photos, ChapterMode mode, int number)
{
    std::optional<double> first, last;
    for (const AlbumCandidate &photo : photos) {
        if (const auto time = photo.photo.time) {
            first = std::min(first.value_or(*time), *time);
            last = std::max(last.value_or(*time), *time);
        }
    }
    if (!first)
        return {.title = QCoreApplication::translate("AlbumPlanner", "Undated")};
    if (mode == ChapterMode::Event)
        return {.title = QCoreApplication::translate("AlbumPlanner", "Event #%1").arg(number),
                .from = *first - Hour,
                .to = *last + Hour};
    const QDate from = monthOf(*first), to = monthOf(*last);
    const QString title = monthTitle(from);
    return {.title = from == to ? title : title + QStringLiteral(" – ") + monthTitle(to),
            .from = double(from.startOfDay().toSecsSinceEpoch()),
            .to = double(to.addMonths(1).startOfDay().toSecsSinceEpoch())};
}

QList<int> AlbumPlanner::allocatePages(int pages, const QList<int> &photos)
{
    QList<int> result;
    for (const int count : photos)
        result.append(std::max(1, (count + 3) / 4));
    for (int left = pages - std::accumulate(result.cbegin(), result.cend(), 0); left > 0; --left) {
        const auto fullness = [&](qsizetype i) { return double(photos[i]) / result[i]; };
        qsizetype next = -1;
        for (qsizetype i = 0; i < photos.size(); ++i) {
            if (result[i] < photos[i] && (next < 0 || fullness(i) > fullness(next)))
                next = i;
        }
        if (next < 0)
            break;
        ++result[next];
    }
    return result;
}
