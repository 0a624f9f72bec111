#pragma once

#include <QByteArray>
#include <QByteArrayView>

// Reads big-endian numbers and pieces from foreign bytes. A read beyond the end gives zeros and is remembered: callers
// check ok() once, and inside every loop whose length the file decides.
class ByteReader
{
public:
    explicit ByteReader(QByteArrayView bytes) : m_bytes(bytes) {}

    bool ok() const { return !m_failed; }
    bool atEnd() const { return m_failed || m_at >= m_bytes.size(); }
    qsizetype position() const { return m_at; }
    QByteArrayView rest() const { return m_bytes.sliced(m_at); }

    QByteArrayView take(qsizetype length)
    {
        if (length < 0 || length > m_bytes.size() - m_at) {
            m_failed = true;
            return {};
        }
        m_at += length;
        return m_bytes.sliced(m_at - length, length);
    }
    quint64 number(int width)
    {
        quint64 value = 0;
        for (const char byte : take(width))
            value = value << 8 | static_cast<unsigned char>(byte);
        return value;
    }
    // Up to a zero byte, which is passed as well, or the end.
    QByteArray text()
    {
        const QByteArrayView left = rest();
        const qsizetype zero = left.indexOf('\0');
        m_at += zero < 0 ? left.size() : zero + 1;
        return left.first(zero < 0 ? left.size() : zero).toByteArray();
    }

private:
    QByteArrayView m_bytes;
    qsizetype m_at = 0;
    bool m_failed = false;
};

inline void appendNumber(QByteArray &bytes, quint64 value, int width)
{
    while (width-- > 0)
        bytes += static_cast<char>(width < 8 ? value >> 8 * width : 0);
}
