#pragma once

#include <QString>
#include <charconv>

// The shortest decimal form that reads back as the same number, always with a fraction: 20 is "20.0". For texts that
// are stored to see later whether something has changed, such as a file's time.
inline QString exactNumber(double value)
{
    char text[400];
    const auto end = std::to_chars(text, text + sizeof text, value, std::chars_format::fixed).ptr;
    const QString number = QString::fromLatin1(text, end - text);
    return number.contains(u'.') ? number : number + QStringLiteral(".0");
}
