#pragma once

#include <QByteArray>
#include <QString>

// A folder of files that can be made again, kept below a size. Failures are silent: what can't be stored is made anew.
class CacheFolder
{
public:
    CacheFolder(const QString &path, qint64 maxBytes) : m_path(path), m_maxBytes(maxBytes) {}

    QString file(const QString &name) const { return m_path + u'/' + name; }
    // A reader sees the old file or the whole new one, also with several writers.
    void write(const QString &name, const QByteArray &bytes) const;
    // Above its size, deletes the oldest files until a fifth of the room is free.
    void prune() const;

    // Names a photo file as it is now: another size or time gives another slot. Empty when the file can't be read.
    static QString slot(const QString &photo, const QString &variant = {});

private:
    QString m_path;
    qint64 m_maxBytes;
};
