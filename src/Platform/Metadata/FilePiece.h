#pragma once

#include <QByteArray>
#include <QList>

// A part of a file that is about to be written: new bytes, or a range of the old file, which is copied inside the
// file system and never passes through memory.
struct FilePiece {
    QByteArray bytes;
    qint64 from = 0;
    qint64 length = 0; // of the old file; 0 with new bytes

    static FilePiece fresh(const QByteArray &bytes) { return {bytes}; }
    static FilePiece kept(qint64 from, qint64 length) { return {{}, from, length}; }
    qint64 size() const { return bytes.size() + length; }
};
