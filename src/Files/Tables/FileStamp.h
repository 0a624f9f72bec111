#pragma once

#include "Platform/System/Files.h"

#include <cmath>

// What a photo file was like when somebody looked: a change of either says that it is another picture now.
struct FileStamp {
    qint64 size = -1;  // of a file that nobody has looked at, which is never the same
    double mtime = -1; // seconds since 1970

    static FileStamp of(const FileStatus &file) { return {file.size, file.modified}; }
    // Databases keep fewer digits of the time, and exFAT cuts it off to hundredths of a second.
    static bool isSameTime(double a, double b) { return std::abs(a - b) < 0.01; }
    bool isSame(const FileStamp &other) const
    {
        return size >= 0 && size == other.size &&
               (isSameTime(mtime, other.mtime) || isCutOff(mtime, other.mtime) || isCutOff(other.mtime, mtime));
    }

    // For names that other photos may have by now: those of a burst may be equally large and only a moment apart.
    bool isExactly(const FileStamp &other) const
    {
        return size >= 0 && size == other.size && std::abs(mtime - other.mtime) < 1e-5;
    }

private:
    // The file was moved to a drive that keeps whole seconds, or every other one as FAT does.
    static bool isCutOff(double time, double there)
    {
        return time != std::floor(time) && (there == std::floor(time) || there == std::floor(time / 2) * 2);
    }
};
