#pragma once

#include "Photos/Flag.h"

#include <QObject>

// A flag where none is a value too, as in QML: Flag.Pick. What QML takes for 0, a misspelt name among it, is none of
// them.
class FlagMark
{
    Q_GADGET
public:
    enum Mark { None = 1, Pick, Reject };
    Q_ENUM(Mark)

    static Mark of(std::optional<Flag> flag) { return !flag ? None : *flag == Flag::Pick ? Pick : Reject; }
    static std::optional<Flag> flag(Mark mark)
    {
        return mark == Pick ? std::optional(Flag::Pick) : mark == Reject ? std::optional(Flag::Reject) : std::nullopt;
    }
};
