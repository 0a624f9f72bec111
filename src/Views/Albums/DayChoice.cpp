#include "DayChoice.h"

#include "Photos/InterfaceLocale.h"
#include "Photos/Words.h"
#include "Platform/System/DateText.h"

void DayChoice::setDate(const QDate &date)
{
    const QDate possible = std::max(date, m_earliest);
    if (!date.isValid() || possible == m_date)
        return;
    m_date = possible;
    Q_EMIT dateChanged();
    turnBack();
}

void DayChoice::setEarliest(const QDate &date)
{
    m_earliest = date;
    setDate(std::max(m_date, date));
    Q_EMIT dataChanged(index(0), index(rowCount() - 1));
}

QString DayChoice::text() const
{
    return dateText(m_date, QStringLiteral("d MMMM yyyy"), interfaceLocale());
}

QString DayChoice::month() const
{
    return Words::capitalized(dateText(m_month, QStringLiteral("LLLL"), interfaceLocale()));
}

QStringList DayChoice::weekdays()
{
    const QLocale locale = interfaceLocale();
    QStringList names;
    for (int i = 0; i < 7; ++i)
        names << locale.standaloneDayName((int(locale.firstDayOfWeek()) + i - 1) % 7 + 1, QLocale::ShortFormat);
    return names;
}

void DayChoice::turn(int months)
{
    show(m_month.addMonths(months));
}

void DayChoice::turnBack()
{
    show(QDate(m_date.year(), m_date.month(), 1));
}

void DayChoice::pick(int row)
{
    if (dayAt(row) >= m_earliest)
        setDate(dayAt(row));
}

void DayChoice::move(int days, int months)
{
    setDate(m_date.addMonths(months).addDays(days));
}

QVariant DayChoice::data(const QModelIndex &index, int role) const
{
    const QDate day = dayAt(index.row());
    switch (role) {
    case NumberRole:
        return day.day();
    case NameRole:
        return dateText(day, QStringLiteral("EEEE d MMMM yyyy"), interfaceLocale());
    case ChosenRole:
        return day == m_date;
    case TodayRole:
        return day == QDate::currentDate();
    case OutsideRole:
        return day.month() != m_month.month();
    case OfferedRole:
        return day >= m_earliest;
    default:
        return {};
    }
}

QHash<int, QByteArray> DayChoice::roleNames() const
{
    return {{NumberRole, "number"}, {NameRole, "name"},       {ChosenRole, "chosen"},
            {TodayRole, "today"},   {OutsideRole, "outside"}, {OfferedRole, "offered"}};
}

QDate DayChoice::dayAt(int row) const
{
    const int before = (m_month.dayOfWeek() - int(interfaceLocale().firstDayOfWeek()) + 7) % 7;
    return m_month.addDays(row - before);
}

void DayChoice::show(const QDate &month)
{
    m_month = month;
    Q_EMIT monthChanged();
    Q_EMIT dataChanged(index(0), index(rowCount() - 1));
}
