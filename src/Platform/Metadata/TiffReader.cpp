#include "TiffReader.h"

#include <QStringDecoder>
#include <cmath>
#include <cstring>

namespace
{
enum Type {
    Byte = 1,
    Ascii,
    Short,
    Long,
    Rational,
    SignedByte,
    Undefined,
    SignedShort,
    SignedLong,
    SignedRational,
    Float,
    Double,
    Directory32
};

int widthOf(int type)
{
    constexpr int widths[] = {0, 1, 1, 2, 4, 8, 1, 1, 2, 4, 8, 4, 8, 4};
    return type >= Byte && type <= Directory32 ? widths[type] : 0;
}
} // namespace

const TiffReader::Entry *TiffReader::Directory::find(quint16 tag) const
{
    for (const Entry &entry : entries) {
        if (entry.tag == tag)
            return &entry;
    }
    return nullptr;
}

std::optional<TiffReader> TiffReader::open(const ByteSource &source, qint64 start)
{
    const auto header = source.read(start, 8);
    if (!header || !(header->startsWith("II") || header->startsWith("MM")))
        return std::nullopt;
    TiffReader reader(source, start);
    reader.m_little = header->at(0) == 'I';
    const quint64 magic = reader.decode(QByteArrayView(*header).sliced(2, 2));
    // Besides 42 the marks of two camera makers, whose raw files are built the same way.
    if (magic != 42 && magic != 0x4F52 && magic != 0x5352 && magic != 0x55)
        return std::nullopt;
    reader.m_first = reader.decode(QByteArrayView(*header).sliced(4, 4));
    return reader;
}

quint64 TiffReader::decode(QByteArrayView bytes) const
{
    quint64 value = 0;
    for (qsizetype i = 0; i < bytes.size(); ++i)
        value = value << 8 | static_cast<unsigned char>(bytes[m_little ? bytes.size() - 1 - i : i]);
    return value;
}

TiffReader::Directory TiffReader::directory(qint64 offset) const
{
    Directory found;
    const auto counted = offset > 0 ? bytes(offset, 2) : std::nullopt;
    const qint64 count = counted ? decode(*counted) : 0;
    const auto table = bytes(offset + 2, count * 12);
    found.isCutOff = !counted || !table;
    if (found.isCutOff)
        return found;
    for (qint64 i = 0; i < count; ++i) {
        const QByteArrayView row = QByteArrayView(*table).sliced(i * 12, 12);
        Entry entry{static_cast<quint16>(decode(row.first(2))), static_cast<quint16>(decode(row.sliced(2, 2))),
                    static_cast<quint32>(decode(row.sliced(4, 4)))};
        const bool inside = qint64(widthOf(entry.type)) * entry.count <= 4;
        entry.at = inside ? offset + 2 + i * 12 + 8 : qint64(decode(row.sliced(8, 4)));
        found.entries.append(entry);
    }
    if (const auto next = bytes(offset + 2 + count * 12, 4))
        found.next = decode(*next);
    return found;
}

std::optional<double> TiffReader::number(const Entry *entry, quint32 index) const
{
    const int width = entry ? widthOf(entry->type) : 0;
    if (width == 0 || entry->type == Ascii || index >= entry->count)
        return std::nullopt;
    const auto raw = bytes(entry->at + qint64(width) * index, width);
    if (!raw)
        return std::nullopt;
    const quint64 value = decode(*raw);
    const auto half = [&](int i) { return static_cast<quint32>(decode(QByteArrayView(*raw).sliced(i * 4, 4))); };
    double result = double(value);
    if (entry->type == Rational)
        result = double(half(0)) / half(1);
    else if (entry->type == SignedRational)
        result = double(qint32(half(0))) / qint32(half(1));
    else if (entry->type == SignedByte)
        result = qint8(value);
    else if (entry->type == SignedShort)
        result = qint16(value);
    else if (entry->type == SignedLong)
        result = qint32(value);
    else if (entry->type == Float)
        result = std::bit_cast<float>(quint32(value));
    else if (entry->type == Double)
        result = std::bit_cast<double>(value);
    return std::isfinite(result) ? std::optional(result) : std::nullopt;
}

std::optional<qint64> TiffReader::integer(const Entry *entry, quint32 index) const
{
    const auto value = number(entry, index);
    if (!value || std::abs(*value) > 4294967295.0 || *value != std::floor(*value))
        return std::nullopt;
    return qint64(*value);
}

std::optional<QString> TiffReader::text(const Entry *entry) const
{
    constexpr quint32 longest = 64 * 1024;
    if (!entry || entry->type != Ascii || entry->count > longest)
        return std::nullopt;
    const auto raw = bytes(entry->at, entry->count);
    if (!raw)
        return std::nullopt;
    const QByteArray line = raw->left(qstrnlen(raw->constData(), raw->size()));
    QStringDecoder decoder(QStringDecoder::Utf8, QStringDecoder::Flag::Stateless);
    const QString text = decoder(line);
    return decoder.hasError() ? QString::fromLatin1(line) : text;
}

std::optional<QByteArray> TiffReader::bytes(qint64 offset, qint64 length) const
{
    return offset >= 0 ? m_source.read(m_start + offset, length) : std::nullopt;
}
