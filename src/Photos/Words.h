#pragma once

#include <QStringList>

// Turns what the program stores into what people read.
namespace Words
{
// The text for a stored reason code; a code that isn't ours stays as it is.
QString reason(const QString &code);
// "A, B and C" in the interface's language.
QString list(const QStringList &items);
// With its first character in upper case, the rest unchanged.
QString capitalized(const QString &text);
} // namespace Words
