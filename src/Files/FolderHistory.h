#pragma once

#include "Platform/System/Threads.h"

#include <QMutex>
#include <QObject>
#include <QSet>
#include <QStringList>

class SettingsStore;

// Which folders the user opened: the recent ones, the last one, and all that have decisions.
class FolderHistory : public QObject
{
    Q_OBJECT
public:
    explicit FolderHistory(SettingsStore &settings, QObject *parent = nullptr);

    // Newest first. It fills shortly after the start.
    QStringList recent() const { return m_recent; }
    // The user opened this folder.
    void opened(const QString &folder);
    // This folder has a database of ours.
    void remember(const QString &folder);
    // Answers on the main thread with the folder to open at the start, or an empty text.
    void lastFolder(std::function<void(const QString &)> answer);
    // The same by its name, though it may not be there any more.
    QString lastName() const;
    // All remembered folders that are there now, oldest first. For workers: it may wait for disks.
    QStringList known() const;
    // With those on drives that are away.
    QStringList knownAnywhere() const;

Q_SIGNALS:
    void recentChanged();

private:
    void merge(const QStringList &loaded);
    void setRecent(const QStringList &recent);
    void saveRecents();
    void saveKnown();

    SettingsStore &m_settings;
    QStringList m_recent;
    Task m_loading;
    QSet<QString> m_queuedKnown;
    QMutex m_lock;
    QList<QByteArray> m_news; // known folders that aren't stored yet
    mutable SerialQueue m_persistence{QStringLiteral("folder-history")};
    SerialQueue m_desktop{QStringLiteral("recent-documents")}; // the desktop's own list takes longer to write
};
