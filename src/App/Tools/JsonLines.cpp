/*
 * Serialises an event to compact JSON before taking the lock, then writes the whole line to the
 * descriptor under it.
 */
#include "App/Tools/JsonLines.h"

#include <QJsonDocument>
#include <cerrno>
#include <unistd.h>

void JsonLines::emit(const QJsonObject &event)
{
    const QByteArray line = QJsonDocument(event).toJson(QJsonDocument::Compact) + '\n';
    const QMutexLocker locker(&m_lock);
    // One write may take just a part of the line; an interrupted one counts as zero bytes and is
    // tried again.
    for (qsizetype written = 0; written < line.size();) {
        const ssize_t count = ::write(STDOUT_FILENO, line.constData() + written, size_t(line.size() - written));
        if (count < 0 && errno != EINTR)
            return;
        written += std::max<ssize_t>(count, 0);
    }
}
