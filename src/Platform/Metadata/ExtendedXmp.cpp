#include "ExtendedXmp.h"

#include "Platform/Metadata/ByteReader.h"

#include <QCryptographicHash>

namespace
{
constexpr qsizetype nameLength = 32;
constexpr qsizetype largestPiece = 65400;
constexpr quint64 largestPacket = 100 << 20;
} // namespace

void ExtendedXmp::collect(QByteArrayView segment)
{
    ByteReader reader(segment);
    const QByteArray name = reader.take(nameLength).toByteArray();
    const quint64 full = reader.number(4);
    const quint64 offset = reader.number(4);
    if (!reader.ok() || full > largestPacket || offset > full || quint64(reader.rest().size()) > full - offset)
        return;
    const QByteArrayView piece = reader.rest();
    Parts &parts = m_packets[name];
    // A file can claim much and hold little: room is made only as pieces arrive.
    if (parts.bytes.size() < qsizetype(offset) + piece.size())
        parts.bytes.resize(qsizetype(offset) + piece.size());
    std::copy(piece.begin(), piece.end(), parts.bytes.begin() + qsizetype(offset));
    parts.have += piece.size();
    parts.full = qsizetype(full);
}

QByteArray ExtendedXmp::packet(const QByteArray &name) const
{
    const Parts parts = m_packets.value(name);
    return parts.have == parts.full ? parts.bytes : QByteArray();
}

QByteArray ExtendedXmp::nameOf(const QByteArray &packet)
{
    return QCryptographicHash::hash(packet, QCryptographicHash::Md5).toHex().toUpper();
}

bool ExtendedXmp::isNamed(const QByteArray &segment, const QByteArray &packets)
{
    const QByteArray name = segment.mid(Identifier.size(), nameLength);
    return segment.startsWith(Identifier) && name.size() == nameLength && packets.contains(name);
}

QList<QByteArray> ExtendedXmp::segments(const QByteArray &packet)
{
    QList<QByteArray> segments;
    for (qsizetype at = 0; at < packet.size(); at += largestPiece) {
        QByteArray segment = Identifier.toByteArray() + nameOf(packet);
        appendNumber(segment, packet.size(), 4);
        appendNumber(segment, at, 4);
        segments.append(segment + packet.mid(at, largestPiece));
    }
    return segments;
}
