#include "Engine/Analysis/AnalysisQueue.h"

#include "Platform/System/FileNames.h"

bool AnalysisQueue::isAnalyzing(const QString &folder) const
{
    return !m_current.isEmpty() && m_current == FileNames::standardized(folder);
}

bool AnalysisQueue::isWaiting(const QString &folder) const
{
    return m_waiting.contains(FileNames::standardized(folder));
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
    // A whole library comes folder by folder: whoever names those that wait does so once.
    m_telling.after(std::chrono::milliseconds(0), [this] { Q_EMIT waitingChanged(); });
}
