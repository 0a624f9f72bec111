#pragma once

#include <QList>
#include <QObject>
#include <cmath>
#include <optional>

// A year, month or day of the catalog's photos, with the shorter periods in it.
struct CatalogDate {
    Q_GADGET
    Q_PROPERTY(QString id MEMBER id)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString longTitle MEMBER longTitle)
    Q_PROPERTY(int count MEMBER count)
public:
    enum class Period { Year, Month, Day };

    QString id; // 2024, 2024-03 or 2024-03-09
    QString title;
    QString longTitle;
    std::optional<double> start, end; // seconds since 1970
    int count = 0;
    QList<CatalogDate> children;

    static Period periodOf(const QString &id)
    {
        return id.size() == 4 ? Period::Year : id.size() == 7 ? Period::Month : Period::Day;
    }
    // The date that cameras and phones write into file names, in seconds since 1970; noon when there is no time with
    // it.
    static std::optional<double> dateInName(const QString &filename);

    // For a photo that carries no capture date: its name tells, or the time of its file.
    static std::optional<double> guess(const QString &filename, double mtime);

    // Whether times so many seconds apart may be those of one photo. Cameras tell no time zone: for a computer that has
    // travelled it was taken some hours earlier or later.
    static bool isOneMoment(double apart, double slack = 0.01)
    {
        constexpr double ZoneStep = 900, MostHours = 26;
        return std::abs(std::remainder(apart, ZoneStep)) < slack && std::abs(apart) <= MostHours * 3600;
    }

    friend bool operator==(const CatalogDate &a, const CatalogDate &b);
};
