#include "Engine/AnalysisQueue.h"

#include "Platform/System/FileNames.h"

#include <algorithm>

bool AnalysisQueue::isAnalyzing(const QString &folder) const
{
    return !m_current.isEmpty() && FileNames::standardized(m_current) == FileNames::standardized(folder);
}

bool AnalysisQueue::isWaiting(const QString &folder) const
{
    const QString path = FileNames::standardized(folder);
    return std::any_of(m_waiting.cbegin(), m_waiting.cend(),
                       [&](const QString &other) { return FileNames::standardized(other) == path; });
}

void AnalysisQueue::setCurrent(const QString &folder)
{
    if (m_current == folder)
        return;
    m_current = folder;
    Q_EMIT currentChanged();
}

void AnalysisQueue::setWaiting(const QStringList &folders)
{
    if (m_waiting == folders)
        return;
    m_waiting = folders;
    Q_EMIT waitingChanged();
}
