#pragma once

#include <QByteArray>
#include <QHash>
#include <QList>

// XMP that doesn't fit into one JPEG segment: the rest follows in pieces, named by the MD5 of the whole.
class ExtendedXmp
{
public:
    static constexpr QByteArrayView Identifier{"http://ns.adobe.com/xmp/extension/\0", 35};

    // Takes one segment's content, behind the identifier.
    void collect(QByteArrayView segment);
    // Whether there is any piece of the second packet of that name.
    bool has(const QByteArray &name) const { return m_packets.contains(name); }
    // The complete second packet of that name; empty when pieces are missing.
    QByteArray packet(const QByteArray &name) const;

    static QByteArray nameOf(const QByteArray &packet);
    // Whether a whole segment is a piece of a packet that one of these main packets names.
    static bool isNamed(const QByteArray &segment, const QByteArray &packets);
    static QList<QByteArray> segments(const QByteArray &packet);

private:
    struct Parts {
        QByteArray bytes;
        qsizetype have = 0;
        qsizetype full = 0;
    };
    QHash<QByteArray, Parts> m_packets;
};
