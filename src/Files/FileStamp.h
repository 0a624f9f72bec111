#pragma once

#include "Platform/System/Files.h"

#include <cmath>

// What a photo file was like when somebody looked: a change of either says that it is another picture now.
struct FileStamp {
    qint64 size = -1;  // of a file that nobody has looked at, which is never the same
    double mtime = -1; // seconds since 1970

    static FileStamp of(const FileStatus &file) { return {file.size, file.modified}; }
    // Databases and other file systems keep fewer digits of the time.
    static bool isSameTime(double a, double b) { return std::abs(a - b) < 0.001; }
    bool isSame(const FileStamp &other) const
    {
        return size >= 0 && size == other.size && isSameTime(mtime, other.mtime);
    }
};
