#pragma once

#include "Platform/System/Threads.h"

#include <QStringList>

// Goes through a list of photos one by one, on a thread of its own. Each list replaces the one before. Belongs to the
// main thread.
class ReadAhead
{
public:
    explicit ReadAhead(std::function<void(const QString &photo)> read) : m_read(std::move(read)) {}
    // Waits for the photo that is being read.
    ~ReadAhead() { stop(); }

    void start(const QStringList &photos);
    void stop() { m_stop.request_stop(); }

private:
    const std::function<void(const QString &)> m_read;
    std::stop_source m_stop;
    SerialQueue m_queue{QStringLiteral("read ahead")};
};
