#pragma once

#include "Platform/Metadata/ByteSource.h"

#include <QByteArray>
#include <QList>
#include <QSize>

// A marker segment of a JPEG with what stands behind its length.
struct JpegSegment {
    quint8 marker = 0;
    QByteArray data;
};

// All segments in front of the first scan. Metadata mostly comes first, but some programs put it behind the picture's
// tables.
struct JpegHead {
    QList<JpegSegment> segments;
    qint64 end = 0; // where the scan begins, or what can't be understood behind the tables
    int gaps = 0;   // places between the segments with bytes that belong to none

    // What follows the identifier in the first such segment; null when there is none.
    QByteArray block(quint8 marker, QByteArrayView identifier) const;
    // From the frame header, empty when there is none.
    QSize pictureSize() const;
};

namespace JpegSegments
{
constexpr quint8 App0 = 0xE0;
constexpr quint8 App1 = 0xE1;
constexpr quint8 App2 = 0xE2;
constexpr quint8 App13 = 0xED;
constexpr QByteArrayView JfifIdentifier("JFIF\0", 5);
constexpr QByteArrayView ExifIdentifier("Exif\0\0", 6);
constexpr QByteArrayView XmpIdentifier("http://ns.adobe.com/xap/1.0/\0", 29);
constexpr QByteArrayView ProfileIdentifier("ICC_PROFILE\0", 12);

bool isJpeg(const ByteSource &source);
Result<JpegHead> head(const ByteSource &source);
} // namespace JpegSegments
