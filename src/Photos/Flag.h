#pragma once

#include <QString>
#include <optional>

// The user's word on a photo; a photo without one is unflagged.
enum class Flag { Pick, Reject };

// The form in which a flag is stored; any other text is none.
inline QString textOf(Flag flag)
{
    return flag == Flag::Pick ? QStringLiteral("pick") : QStringLiteral("reject");
}

inline std::optional<Flag> flagFrom(const QString &text)
{
    if (text == QLatin1String("pick"))
        return Flag::Pick;
    if (text == QLatin1String("reject"))
        return Flag::Reject;
    return {};
}

// The flag that goes with a number of stars while the user hasn't set one.
inline std::optional<Flag> flagOfStars(int rating)
{
    if (rating >= 4)
        return Flag::Pick;
    if (rating == 1)
        return Flag::Reject;
    return {};
}
