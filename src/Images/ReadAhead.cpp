/*
 * Runs each list on the serial queue; a stopped list ends before its next photo.
 */
#include "ReadAhead.h"

void ReadAhead::start(const QStringList &photos)
{
    stop();
    // A requested stop can't be taken back, so each list needs a fresh source.
    m_stop = std::stop_source();
    m_queue.async([this, photos, stop = m_stop.get_token()] {
        for (const QString &photo : photos) {
            if (stop.stop_requested())
                return;
            m_read(photo);
        }
    });
}
