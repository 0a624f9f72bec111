#include "RootMemory.h"

#include "Catalog/Catalog.h"
#include "Files/FolderAccess.h"
#include "Files/FolderHistory.h"
#include "Photos/Setting.h"
#include "Platform/System/FileNames.h"

#include <QTimer>

RootMemory::RootMemory(Catalog *catalog, SettingsStore *settings, const FolderHistory *history,
                       std::chrono::milliseconds pause)
    : m_catalog(catalog), m_settings(settings)
{
    connect(catalog, &Catalog::renewed, this, &RootMemory::follow);
    const bool wasThereNone = !settings->stored(Setting::catalogRootBookmarks);
    QTimer::singleShot(pause, this, [this, history, wasThereNone] {
        for (const QString &folder : wasThereNone ? history->recent() : QStringList())
            m_catalog->add(folder, true, {});
        m_catalog->startSync();
    });
}

void RootMemory::follow()
{
    if (!m_catalog->isLoaded())
        return;
    QList<QByteArray> folders;
    for (const QString &root : m_catalog->rootPaths())
        folders << FolderAccess::bookmark(root);
    const QList<QByteArray> before = m_settings->get(Setting::catalogRootBookmarks);
    if (std::exchange(m_isFirst, false) && folders.isEmpty()) {
        for (const QByteArray &folder : before)
            m_catalog->add(FileNames::fromBytes(folder), true, {});
    } else if (before != folders) {
        m_settings->set(Setting::catalogRootBookmarks, folders);
    }
}
