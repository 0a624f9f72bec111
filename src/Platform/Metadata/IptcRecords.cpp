#include "IptcRecords.h"

#include "Platform/Metadata/ByteReader.h"

#include <QCryptographicHash>
#include <QStringDecoder>
#include <algorithm>

namespace
{
constexpr QByteArrayView identifier("Photoshop 3.0\0", 14);
constexpr QByteArrayView utf8Mark("\x1B%G", 3);
constexpr quint16 recordsBlock = 0x0404;

// Nothing when it isn't UTF-8, which many programs write without saying so.
std::optional<QString> fromUtf8(const QByteArray &bytes)
{
    QStringDecoder decoder(QStringDecoder::Utf8, QStringDecoder::Flag::Stateless);
    const QString text = decoder(bytes);
    return decoder.hasError() ? std::nullopt : std::optional(text);
}

bool isPlain(const QByteArray &bytes)
{
    return std::all_of(bytes.begin(), bytes.end(), [](char c) { return quint8(c) < 0x80; });
}
} // namespace

IptcRecords::IptcRecords(const QByteArray &segment)
{
    if (!segment.startsWith(identifier))
        return;
    ByteReader reader(QByteArrayView(segment).sliced(identifier.size()));
    while (!reader.atEnd()) {
        const qsizetype start = identifier.size() + reader.position();
        const bool known = reader.take(4) == QByteArrayView("8BIM");
        const quint64 id = reader.number(2);
        const quint64 nameLength = reader.number(1);
        reader.take(nameLength + (nameLength % 2 == 0 ? 1 : 0));
        const qsizetype length = reader.number(4);
        const QByteArrayView data = reader.take(length);
        if (length % 2 != 0 && !reader.atEnd())
            reader.take(1);
        if (!reader.ok() || !known)
            return;
        if (id != recordsBlock)
            continue;
        m_present = true;
        m_before = segment.left(start);
        m_after = segment.mid(identifier.size() + reader.position());
        m_stored = data.toByteArray();
        readRecords(data);
        return;
    }
}

void IptcRecords::readRecords(QByteArrayView bytes)
{
    ByteReader reader(bytes);
    while (!reader.atEnd() && reader.number(1) == 0x1C) {
        const quint16 field = quint16(reader.number(2));
        quint64 length = reader.number(2);
        if (length & 0x8000) // a longer value: the length of its length comes first
            length = reader.number(std::min<int>(length & 0x7FFF, 8));
        const QByteArrayView value = reader.take(qsizetype(length));
        if (reader.ok())
            m_records.append({field, value.toByteArray()});
    }
    m_present = reader.ok(); // what wasn't understood to its end must not be written again
}

bool IptcRecords::isUtf8() const
{
    return std::any_of(m_records.begin(), m_records.end(),
                       [](const Record &record) { return record.field == CharacterSet && record.value == utf8Mark; });
}

QStringList IptcRecords::texts(Field field) const
{
    QStringList found;
    for (const Record &record : m_records) {
        if (record.field == field)
            found.append(fromUtf8(record.value).value_or(QString::fromLatin1(record.value)));
    }
    return found;
}

void IptcRecords::setTexts(Field field, const QStringList &texts)
{
    const auto latin = [](const QString &text) { return QString::fromLatin1(text.toLatin1()) == text; };
    const auto isText = [](const Record &record) { return record.field >= 0x0205 && record.field <= 0x02C7; };
    const auto holdsUtf8 = [&](const Record &record) {
        return isText(record) && !isPlain(record.value) && fromUtf8(record.value);
    };
    const bool utf8 = isUtf8() || m_records.isEmpty() || !std::all_of(texts.begin(), texts.end(), latin) ||
                      std::any_of(m_records.begin(), m_records.end(), holdsUtf8);
    if (utf8 && !isUtf8()) {
        // Older texts of the block would read wrongly under the new mark.
        for (Record &record : m_records) {
            if (isText(record) && !fromUtf8(record.value))
                record.value = QString::fromLatin1(record.value).toUtf8();
        }
        erase_if(m_records, [](const Record &record) { return record.field == CharacterSet; });
        m_records.prepend({CharacterSet, utf8Mark.toByteArray()});
    }
    const auto first =
        std::find_if(m_records.begin(), m_records.end(), [&](const Record &record) { return record.field >= field; });
    qsizetype at = first - m_records.begin();
    erase_if(m_records, [&](const Record &record) { return record.field == field; });
    for (const QString &text : texts)
        m_records.insert(at++, {field, utf8 ? text.toUtf8() : text.toLatin1()});
}

QByteArray IptcRecords::recordBytes() const
{
    QByteArray bytes;
    for (const Record &record : m_records) {
        bytes += '\x1C';
        appendNumber(bytes, record.field, 2);
        const bool isLong = record.value.size() > 0x7FFF;
        appendNumber(bytes, isLong ? 0x8004 : record.value.size(), 2);
        if (isLong)
            appendNumber(bytes, record.value.size(), 4);
        bytes += record.value;
    }
    return bytes;
}

QByteArray IptcRecords::digest() const
{
    return QCryptographicHash::hash(recordBytes(), QCryptographicHash::Md5).toHex().toUpper();
}

// The digest has a block of its own, of 16 bytes.
void IptcRecords::renewDigest(QByteArray &blocks, const QByteArray &old, const QByteArray &now)
{
    const QByteArray head = QByteArray("8BIM\x04\x25\0\0\0\0\0\x10", 12);
    const auto md5 = [](const QByteArray &bytes) { return QCryptographicHash::hash(bytes, QCryptographicHash::Md5); };
    const qsizetype at = blocks.indexOf(head + md5(old));
    if (at >= 0)
        blocks.replace(at + head.size(), 16, md5(now));
}

QByteArray IptcRecords::segment() const
{
    const QByteArray records = recordBytes();
    QByteArray bytes = m_before.isEmpty() ? identifier.toByteArray() : m_before;
    QByteArray after = m_after;
    renewDigest(bytes, m_stored, records);
    renewDigest(after, m_stored, records);
    bytes += "8BIM";
    appendNumber(bytes, recordsBlock, 2);
    appendNumber(bytes, 0, 2);
    appendNumber(bytes, records.size(), 4);
    bytes += records;
    if (records.size() % 2 != 0)
        bytes += '\0';
    return bytes + after;
}
