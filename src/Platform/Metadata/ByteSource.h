#pragma once

#include "Platform/System/Files.h"

#include <memory>
#include <optional>

// Random access to the bytes of a photo file or of a block in memory. Files are read, not mapped: one that shrinks or
// lies on a drive that goes away is a failed read, where a mapping would end the program. One thread at a time.
class ByteSource
{
public:
    static Result<ByteSource> open(const QString &path);
    explicit ByteSource(const QByteArray &bytes);

    qint64 size() const { return m_size; }
    // Exactly that many bytes, or nothing.
    std::optional<QByteArray> read(qint64 at, qint64 length) const;
    // A range as a source of its own; one that reaches beyond the end is cut off there.
    ByteSource part(qint64 at, qint64 length) const;
    // The open file, or -1 for a block in memory.
    int descriptor() const;
    // The file's status when it was opened.
    FileStatus status() const;
    // Whether its drive kept back some of the bytes that it had then. What was made of the others may be wrong.
    bool hasFailed() const;

private:
    ByteSource() = default;
    bool readFile(qint64 at, QByteArray &into) const;

    class Descriptor;
    std::shared_ptr<Descriptor> m_file;
    qint64 m_start = 0; // of a part inside its file
    qint64 m_size = 0;
    mutable qint64 m_windowAt = 0; // headers are read in small steps: those come from here
    mutable QByteArray m_window;
};
