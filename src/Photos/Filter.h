#pragma once

#include "Photos/Photo.h"

#include <QCoreApplication>
#include <array>

// One of the ways to narrow the photos on show.
class Filter
{
    Q_GADGET
    Q_DECLARE_TR_FUNCTIONS(Filter)
    Q_PROPERTY(Kind kind READ kind)
    Q_PROPERTY(QString id READ id)
    Q_PROPERTY(QString title READ title)
    Q_PROPERTY(QString symbol READ symbol)
public:
    enum Kind {
        All,
        Best,
        Maybe,
        Worst,
        Unconfirmed,
        Picked,
        Rejected,
        Unflagged,
        Stars5,
        Stars4,
        Stars3,
        Stars2,
        Stars1,
        Unrated
    };
    Q_ENUM(Kind)
    static constexpr int Count = Unrated + 1;

    constexpr Filter(Kind kind = All) : m_kind(kind) {}
    // Exactly one of the ids, else nothing.
    static std::optional<Filter> fromId(const QString &id);
    static constexpr std::array<Filter, Count> all()
    {
        return {All,       Best,   Maybe,  Worst,  Unconfirmed, Picked, Rejected,
                Unflagged, Stars5, Stars4, Stars3, Stars2,      Stars1, Unrated};
    }

    constexpr Kind kind() const { return m_kind; }
    // The English title, whatever language is on show.
    QString id() const;
    QString title() const;
    // The name of its icon.
    QString symbol() const;
    bool matches(const Photo &photo) const;
    // All filters that match, one bit each: bit(Filter::Best) and so on.
    static quint16 matching(const Photo &photo);
    static constexpr quint16 bit(Filter filter) { return quint16(1 << filter.m_kind); }

    constexpr bool operator==(const Filter &) const = default;
    friend size_t qHash(Filter filter, size_t seed = 0) { return ::qHash(int(filter.m_kind), seed); }

private:
    Kind m_kind;
};

// How many photos each filter matches.
class FilterCounts
{
public:
    int operator[](Filter filter) const { return m_counts[filter.kind()]; }
    // Counts a photo in, or out with -1, by the filters that match it.
    void add(quint16 matching, int number = 1)
    {
        for (int kind = 0; kind < Filter::Count; ++kind)
            m_counts[kind] += (matching >> kind & 1) * number;
    }
    bool operator==(const FilterCounts &) const = default;

private:
    std::array<int, Filter::Count> m_counts{};
};
