#pragma once

#include <QDate>
#include <QLocale>

// A date with exactly the named fields, in the order and with the words of the locale. The fields are those of Unicode
// patterns: "MMMM yyyy" gives "March 2024", "marzo de 2024"; "EEEE d MMMM" gives "Sunday, March 3", "Sonntag, 3. März".
QString dateText(const QDate &date, const QString &fields, const QLocale &locale);
