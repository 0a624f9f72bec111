#include "ReadAhead.h"

ReadAhead::ReadAhead(std::function<void(const QString &)> read) : m_read(std::move(read))
{
    m_thread.setObjectName(QStringLiteral("read ahead"));
    m_thread.setMaxThreadCount(1);
}

ReadAhead::~ReadAhead()
{
    stop();
    m_thread.waitForDone();
}

void ReadAhead::start(const QStringList &photos)
{
    stop();
    m_stop = std::stop_source();
    m_thread.start([this, photos, stop = m_stop.get_token()] {
        for (const QString &photo : photos) {
            if (stop.stop_requested())
                return;
            m_read(photo);
        }
    });
}
