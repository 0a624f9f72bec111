#pragma once

#include "Platform/System/NewFile.h"

#include <QImage>
#include <QSize>
#include <atomic>

// Finished photos wait here, as JPEG, until the book is written: a file without a name, so that a book of any length
// needs the memory of the photos in work, and a crash leaves nothing behind.
class PrintStore
{
public:
    struct Entry {
        QSize size; // empty: no photo
        QByteArray profile;
        qint64 at = 0;
        qint64 length = 0;
    };

    // On the drive of the target, which has room for a book anyway.
    explicit PrintStore(const QString &target) : m_file(target, 0600) {}

    bool isOpen() const { return m_file.file() >= 0; }
    // Safe from every thread. Nothing when the drive is full; an entry without a size when the picture is no picture.
    std::optional<Entry> add(QImage image);
    // Empty when it can't be read back.
    QByteArray jpeg(const Entry &entry) const;

private:
    NewFile m_file;
    std::atomic<qint64> m_end = 0;
};
