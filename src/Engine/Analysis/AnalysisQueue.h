#pragma once

#include "Platform/System/Threads.h"

#include <QObject>
#include <QStringList>

// Which folder is being analysed and which wait, for the views. Only the runner writes it.
class AnalysisQueue : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString current READ current NOTIFY currentChanged)
    Q_PROPERTY(QStringList waiting READ waiting NOTIFY waitingChanged)
public:
    using QObject::QObject;

    // Empty when no analysis runs.
    QString current() const { return m_current; }
    QStringList waiting() const { return m_waiting; }
    Q_INVOKABLE bool isAnalyzing(const QString &folder) const;
    Q_INVOKABLE bool isWaiting(const QString &folder) const;

Q_SIGNALS:
    void currentChanged();
    void waitingChanged();

private:
    friend class EngineRunner;
    void setCurrent(const QString &folder);
    void setWaiting(const QStringList &folders);

    // Clean paths.
    QString m_current;
    QStringList m_waiting;
    DelayedCall m_telling;
};
