#pragma once

#include "Platform/Metadata/ByteReader.h"
#include "Support/PhotoFiles.h"

#include <QList>
#include <QMap>

// The frames of raw files that aren't built like a TIFF, made after the descriptions of their formats: no camera's own
// file was at hand. All are turned by a quarter.
namespace RawFiles
{
inline QByteArray big(quint64 value, int width)
{
    QByteArray bytes;
    appendNumber(bytes, value, width);
    return bytes;
}

inline QByteArray box(const char *type, const QByteArray &body)
{
    return big(body.size() + 8, 4) + type + body;
}

// A directory with one small number, in a block of its own.
inline QByteArray block(quint16 tag, quint16 value)
{
    return QByteArray("MM\0\x2A\0\0\0\x08\0\x01", 10) + big(tag, 2) + big(3, 2) + big(1, 4) + big(value, 2) + big(0, 6);
}

inline QByteArray fuji()
{
    const QByteArray jpeg = PhotoFiles::jpeg(PhotoFiles::fourFields({48, 32}), {6});
    const QByteArray size = big(1, 4) + big(0x0111, 2) + big(4, 2) + big(4000, 2) + big(6000, 2);
    const QByteArray head = QByteArray("FUJIFILMCCD-RAW ").leftJustified(84, '0') + big(100, 4) + big(jpeg.size(), 4) +
                            big(100 + jpeg.size(), 4);
    return head.leftJustified(100, '\0') + jpeg + size;
}

inline QByteArray canon()
{
    const QByteArray directories("\x85\xC0\xB6\x87\x82\x0F\x11\xE0\x81\x11\xF4\xCE\x46\x2B\x6A\x48", 16);
    return box("ftyp", "crx ") +
           box("moov", box("uuid", directories + box("CMT1", block(0x0112, 6)) + box("CMT2", block(0x8827, 800))));
}

inline QByteArray minolta()
{
    return QByteArray("\0MRM", 4) + big(200, 4) + QByteArray("\0PRD", 4) + big(2, 4) + "xx" + QByteArray("\0TTW", 4) +
           big(30, 4) + block(0x0112, 6);
}

inline QByteArray little(quint64 value, int width)
{
    QByteArray bytes = big(value, width);
    std::reverse(bytes.begin(), bytes.end());
    return bytes;
}

// A part that holds these records, and their list.
inline QByteArray part(const QMap<quint16, QByteArray> &records)
{
    QByteArray bytes, list;
    for (auto record = records.begin(); record != records.end(); ++record) {
        list += little(record.key(), 2) + little(record->size(), 4) + little(bytes.size(), 4);
        bytes += *record;
    }
    return bytes + little(records.size(), 2) + list + little(bytes.size(), 4);
}

inline QByteArray oldCanon()
{
    const QByteArray picture = little(3072, 4) + little(2048, 4) + little(0, 4) + little(90, 4);
    return "II" + little(26, 4) + "HEAPCCDR" + QByteArray(12, '\0') +
           part({{0x300A, part({{0x180E, little(1068485966, 4)}, {0x1810, picture}})}});
}

// Its main directory describes the preview.
inline QByteArray earlyCr2()
{
    const auto entry = [](quint16 tag, int value) {
        return little(tag, 2) + little(4, 2) + little(1, 4) + little(value, 4);
    };
    return "II*" + QByteArray(1, '\0') + little(8, 4) + little(3, 2) + entry(0x0100, 1536) + entry(0x0101, 1024) +
           entry(0x8769, 50) + little(0, 4) + little(2, 2) + entry(0xA002, 3456) + entry(0xA003, 2304) + little(0, 4);
}

inline QByteArray sigma(int version = 2)
{
    const QByteArray head = "FOVb" + little(0, 2) + little(version, 2);
    return head.leftJustified(version < 4 ? 28 : 40, '\0') + little(2268, 4) + little(1512, 4) + little(90, 4);
}

// With the camera's EXIF block in a preview, which a list at the end leads to.
inline QByteArray newSigma()
{
    const QByteArray preview =
        "SECi" + little(2, 4) + little(2, 4) + little(18, 4) + little(0, 12) +
        PhotoFiles::jpeg(PhotoFiles::fourFields({48, 32}), {1, PhotoFiles::jpeg(QImage(8, 8, QImage::Format_RGB32))});
    const QByteArray start = sigma(4);
    const QByteArray list =
        "SECd" + little(2, 4) + little(1, 4) + little(start.size(), 4) + little(preview.size(), 4) + "IMA2";
    return start + preview + list + little(start.size() + preview.size(), 4);
}

inline QByteArray panasonic(quint16 tag, int iso)
{
    return "IIU" + QByteArray(1, '\0') + little(8, 4) + little(1, 2) + little(tag, 2) + little(4, 2) + little(1, 4) +
           little(iso, 4) + little(0, 4);
}

inline QList<QByteArray> all()
{
    return {fuji(), canon(), minolta(), oldCanon(), sigma(), sigma(4), newSigma()};
}
} // namespace RawFiles
