#pragma once

#include "Catalog/Duplicates/DuplicateGroup.h"

// What the names, times and sizes of two files say on whether one may be a copy of the other, before anybody looks at
// the pictures.
namespace CopyRules
{
// What a file's name says, taken apart once for all comparisons.
struct Name {
    QString start; // before the first long number, in lower case
    QStringList numbers;
    bool isRaw = false;

    static Name of(const QString &name);
};
// A raw file belongs to its JPEG, IMG_0012 to the same burst as IMG_0013: neither is a copy.
bool areApart(const Name &a, const Name &b);

// As far as the times say, which may be of several time zones and without the fraction of a second.
bool isSameTime(const DuplicateFile &a, const DuplicateFile &b);
// The same number for files that hold the same time, whatever the time zone in which each was catalogued.
qint64 momentOf(const DuplicateFile &file);
// The same proportions, within 2 %. What isn't known doesn't speak against it.
bool isSameFraming(const DuplicateFile &a, const DuplicateFile &b);
// Whether the prints of two photos may differ in so many bits.
bool areCloseEnough(const DuplicateFile &a, const DuplicateFile &b, int bits);
// Whether one may be a retouched version of the other, as far as their sizes and times tell.
bool mayBeRetouched(const DuplicateFile &a, const DuplicateFile &b);
} // namespace CopyRules
