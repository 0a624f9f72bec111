#pragma once

#include "Catalog/CatalogDate.h"

#include <QDate>
#include <QHash>
#include <QMap>

// Counts photos by the day they were taken on, and makes the years, months and days of them, the newest first.
class DateTree
{
public:
    // Seconds since 1970; nothing for a photo without any date.
    void add(std::optional<double> time);
    QList<CatalogDate> years() const;

private:
    QHash<qint64, QDate> m_days; // by quarters of an hour: no clock is set by less
    QMap<QDate, int> m_counts;
    int m_undated = 0;
};
