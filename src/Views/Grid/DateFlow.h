#pragma once

#include "Catalog/CatalogDate.h"
#include "Photos/Photo.h"

#include <functional>

// Splits the photos of a year, month or day into the next shorter period: months, days, or moments of a day, which are
// photos taken close together. The photos come in the order of the grid.
namespace DateFlow
{
struct Section {
    QString id; // the period's; two undated runs share theirs
    QString title;
    int first = 0;
    int end = 0;
    std::optional<CatalogDate> date; // of sections that are a period of their own

    int count() const { return end - first; }
};

using PhotoAt = std::function<const Photo &(int)>;

QList<Section> sections(int count, const PhotoAt &photoAt, const QString &period, const QLocale &locale);

// The period of the same length before (-1) or after (1) among those that hold photos.
std::optional<CatalogDate> adjacent(const QString &period, const QList<CatalogDate> &tree, int offset);
// The year, month and day that a period lies in, itself the last.
QList<CatalogDate> ancestors(const QString &period, const QList<CatalogDate> &tree);
// The shorter periods of a year or month, in the order of time.
QList<CatalogDate> parts(const QString &period, const QList<CatalogDate> &tree);
} // namespace DateFlow
