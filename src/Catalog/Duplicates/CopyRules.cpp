#include "CopyRules.h"

#include "Catalog/CatalogDate.h"
#include "Photos/Photo.h"
#include "Platform/System/FileNames.h"

#include <algorithm>
#include <cmath>

CopyRules::Name CopyRules::Name::of(const QString &name)
{
    constexpr qsizetype Long = 3; // digits of a counter
    Name result{.start = name.toLower(), .isRaw = Photo::rawExtensions().contains(FileNames::extensionOf(name))};
    qsizetype begin = 0;
    const auto isDigit = [](QChar c) { return c >= u'0' && c <= u'9'; };
    while (begin < name.size()) {
        qsizetype end = begin;
        while (end < name.size() && isDigit(name[end]))
            ++end;
        if (end - begin >= Long) {
            if (result.numbers.isEmpty())
                result.start.truncate(begin);
            result.numbers << name.mid(begin, end - begin);
        }
        begin = std::max(end, begin + 1);
    }
    return result;
}

bool CopyRules::areApart(const Name &a, const Name &b)
{
    return a.isRaw != b.isRaw || (a.start == b.start && a.numbers.size() == b.numbers.size() && a.numbers != b.numbers);
}

bool CopyRules::isSameTime(const DuplicateFile &a, const DuplicateFile &b)
{
    if (!a.capturedAt || !b.capturedAt)
        return true;
    // Many programs leave the fraction of a second out of what they write. Where both have one, it tells frames apart.
    const double first = std::floor(*a.capturedAt), second = std::floor(*b.capturedAt);
    const bool isRough = first == *a.capturedAt || second == *b.capturedAt;
    return CatalogDate::isOneMoment(isRough ? first - second : *a.capturedAt - *b.capturedAt);
}

qint64 CopyRules::momentOf(const DuplicateFile &file)
{
    constexpr qint64 Step = 900'000;
    return file.capturedAt ? (qRound64(*file.capturedAt * 1000) % Step + Step) % Step : -1;
}

bool CopyRules::isSameFraming(const DuplicateFile &a, const DuplicateFile &b)
{
    if (a.pixels() <= 0 || b.pixels() <= 0)
        return true;
    const double first = double(*a.width) / double(*a.height), second = double(*b.width) / double(*b.height);
    return std::abs(first - second) / std::max(first, second) <= 0.02;
}

bool CopyRules::areCloseEnough(const DuplicateFile &a, const DuplicateFile &b, int bits)
{
    // The frames of a burst are alike, too, but none was taken in the same part of a second.
    const bool isOneShot = a.capturedAt && a.capturedAt == b.capturedAt && *a.capturedAt != std::floor(*a.capturedAt);
    return bits <= (a.hasSizeOf(b) && !isOneShot ? 2 : 6);
}

bool CopyRules::mayBeRetouched(const DuplicateFile &a, const DuplicateFile &b)
{
    constexpr qint64 Least = 400;
    const auto longest = [](const DuplicateFile &file) {
        return std::max(file.width.value_or(0), file.height.value_or(0));
    };
    return !a.hasSizeOf(b) && longest(a) >= Least && longest(b) >= Least && isSameTime(a, b);
}
