#pragma once

#include <QCollatorSortKey>
#include <QString>

// The order in which people expect names: numbers by their value, letters by the user's language, case last.
namespace NaturalText
{
// Below, equal to or above 0; 0 only for the same text.
int compare(const QString &a, const QString &b);
inline bool isLess(const QString &a, const QString &b)
{
    return compare(a, b) < 0;
}
// Whether the text has that part somewhere, whatever the case and the accents.
bool contains(const QString &text, const QString &part);
// For sorting long lists: make each key once, compare keys. Equal keys still need compare().
QCollatorSortKey key(const QString &text);
} // namespace NaturalText
