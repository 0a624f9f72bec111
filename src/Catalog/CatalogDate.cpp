/*
 * Reads a capture time out of a photo's file name, or falls back on the time of its file, and
 * compares date entries field by field, their children included.
 */
#include "Catalog/CatalogDate.h"

#include <QDateTime>
#include <QRegularExpression>

std::optional<double> CatalogDate::dateInName(const QString &filename)
{
    static const QRegularExpression pattern(QStringLiteral(
        "(19\\d{2}|20\\d{2})[-_.]?(\\d{2})[-_.]?(\\d{2})(?:[-_ T.]?(\\d{2})[-_.:]?(\\d{2})[-_.:]?(\\d{2}))?"));
    const QRegularExpressionMatch match = pattern.match(filename);
    const auto number = [&](int group) { return match.capturedView(group).toInt(); };
    // The pattern only counts digits, so months such as 13 and days such as 45 are turned away
    // here.
    if (!match.hasMatch() || number(2) < 1 || number(2) > 12 || number(3) < 1 || number(3) > 31)
        return {};
    QTime time(12, 0);
    // In 20240309_997512 the hour would be 99, which is no time, so the date stays and noon with
    // it.
    if (match.hasCaptured(4) && QTime::isValid(number(4), number(5), number(6)))
        time = QTime(number(4), number(5), number(6));
    // The 31st of a shorter month is the day after its last one.
    const QDateTime date(QDate(number(1), number(2), 1).addDays(number(3) - 1), time);
    // 86'400'000 milliseconds are one day: a date that far ahead of now, or further, counts as
    // none.
    const bool ahead = QDateTime::currentDateTime().msecsTo(date) >= 86'400'000;
    return ahead ? std::nullopt : std::optional(date.toMSecsSinceEpoch() / 1000.0);
}

std::optional<double> CatalogDate::guess(const QString &filename, double mtime)
{
    const std::optional<double> date = dateInName(filename);
    return date || mtime <= 0 ? date : std::optional(mtime);
}

bool operator==(const CatalogDate &a, const CatalogDate &b)
{
    return a.id == b.id && a.title == b.title && a.longTitle == b.longTitle && a.start == b.start && a.end == b.end &&
           a.count == b.count && a.children == b.children;
}
