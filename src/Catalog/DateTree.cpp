#include "DateTree.h"

#include "Photos/InterfaceLocale.h"
#include "Platform/System/DateText.h"

#include <QCoreApplication>
#include <QDateTime>
#include <cmath>

namespace
{
constexpr double Quarter = 900;

double startOf(const QDate &date)
{
    return double(date.startOfDay().toSecsSinceEpoch());
}

CatalogDate period(const QString &id, const QString &title, const QString &longTitle, const QDate &start,
                   const QDate &end)
{
    return {id, title, longTitle, startOf(start), startOf(end), 0, {}};
}

CatalogDate year(const QDate &date)
{
    const QString number = QString::number(date.year());
    const QDate first(date.year(), 1, 1);
    return period(number, number, number, first, first.addYears(1));
}

CatalogDate month(const QDate &date)
{
    const QLocale locale = interfaceLocale();
    const QDate first(date.year(), date.month(), 1);
    return period(date.toString(QStringLiteral("yyyy-MM")), dateText(date, QStringLiteral("LLLL"), locale),
                  dateText(date, QStringLiteral("MMMM yyyy"), locale), first, first.addMonths(1));
}

CatalogDate day(const QDate &date)
{
    const QLocale locale = interfaceLocale();
    return period(date.toString(QStringLiteral("yyyy-MM-dd")), dateText(date, QStringLiteral("EEE d"), locale),
                  dateText(date, QStringLiteral("EEEE d MMMM yyyy"), locale), date, date.addDays(1));
}
} // namespace

void DateTree::add(std::optional<double> time)
{
    if (!time || !std::isfinite(*time) || std::abs(*time) > 1e11) {
        ++m_undated;
        return;
    }
    const auto quarter = qint64(std::floor(*time / Quarter));
    auto known = m_days.constFind(quarter);
    if (known == m_days.cend())
        known = m_days.insert(quarter, QDateTime::fromSecsSinceEpoch(quarter * qint64(Quarter)).date());
    ++m_counts[*known];
}

QList<CatalogDate> DateTree::years() const
{
    QList<CatalogDate> years;
    for (auto counted = m_counts.cend(); counted != m_counts.cbegin();) {
        --counted;
        const QDate date = counted.key();
        CatalogDate single = day(date);
        single.count = *counted;
        if (years.isEmpty() || years.last().id != QString::number(date.year()))
            years << year(date);
        CatalogDate &last = years.last();
        if (last.children.isEmpty() || last.children.last().id != single.id.left(7))
            last.children << month(date);
        last.children.last().children << single;
        last.children.last().count += single.count;
        last.count += single.count;
    }
    if (m_undated > 0)
        years << CatalogDate{QStringLiteral("undated"),
                             QCoreApplication::translate("Catalog", "No Date"),
                             QCoreApplication::translate("Catalog", "Photos with no date"),
                             {},
                             {},
                             m_undated,
                             {}};
    return years;
}
