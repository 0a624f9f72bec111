#pragma once

#include <QByteArray>
#include <QList>
#include <QString>

// The IPTC fields of a JPEG: a list of records inside the first of the blocks of its thirteenth application segment.
// Fields and blocks that aren't touched stay as they are.
class IptcRecords
{
public:
    enum Field : quint16 { CharacterSet = 0x015A, Urgency = 0x020A, Keywords = 0x0219, Caption = 0x0278 };

    IptcRecords() = default;
    // Reads the whole content of a segment; isPresent() says whether it had IPTC fields.
    explicit IptcRecords(const QByteArray &segment);

    bool isPresent() const { return m_present; }
    QStringList texts(Field field) const;
    void setTexts(Field field, const QStringList &texts);
    // The content of the segment with the changed fields.
    QByteArray segment() const;
    // MD5 of the records in capital hexadecimal digits, by which other programs notice changes.
    QByteArray digest() const;

private:
    struct Record {
        quint16 field = 0;
        QByteArray value;
    };
    bool isUtf8() const;
    void readRecords(QByteArrayView bytes);
    QByteArray recordBytes() const;
    static void renewDigest(QByteArray &blocks, const QByteArray &old, const QByteArray &now);

    bool m_present = false;
    QByteArray m_before; // blocks in front of the records
    QByteArray m_after;
    QByteArray m_stored; // the records as they were read
    QList<Record> m_records;
};
