#pragma once

#include "Platform/Metadata/ByteSource.h"

#include <QList>
#include <QString>
#include <optional>

// The directories and values of a TIFF structure: an EXIF block, or a whole raw file that is built like one.
class TiffReader
{
public:
    struct Entry {
        quint16 tag = 0;
        quint16 type = 0;
        quint32 count = 0;
        qint64 at = 0; // where its values stand
    };
    struct Directory {
        QList<Entry> entries;
        qint64 next = 0; // where the following directory stands, 0 for none
        bool isCutOff = false;

        const Entry *find(quint16 tag) const;
    };

    // Offsets count from `start`. Nothing when no TIFF header stands there.
    static std::optional<TiffReader> open(const ByteSource &source, qint64 start = 0);

    bool isLittleEndian() const { return m_little; }
    qint64 firstDirectory() const { return m_first; }
    Directory directory(qint64 offset) const;
    std::optional<double> number(const Entry *entry, quint32 index = 0) const;
    std::optional<qint64> integer(const Entry *entry, quint32 index = 0) const;
    std::optional<QString> text(const Entry *entry) const;
    std::optional<QByteArray> bytes(qint64 offset, qint64 length) const;

private:
    TiffReader(const ByteSource &source, qint64 start) : m_source(source), m_start(start) {}
    quint64 decode(QByteArrayView bytes) const;

    ByteSource m_source;
    qint64 m_start;
    bool m_little = true;
    qint64 m_first = 0;
};
