#pragma once

#include <QObject>
#include <chrono>

class Catalog;
class FolderHistory;
class SettingsStore;

// Keeps the library's folders in the settings too, for a catalog that begins anew: a damaged one gets back those that
// it had, the first one those that the user opened lately. After that the disks are compared.
class RootMemory : public QObject
{
public:
    // The pause is for the window, which shows its first photos before the disks have other work.
    RootMemory(Catalog *catalog, SettingsStore *settings, const FolderHistory *history,
               std::chrono::milliseconds pause = std::chrono::seconds(3));

private:
    void follow();

    Catalog *const m_catalog;
    SettingsStore *const m_settings;
    bool m_isFirst = true; // the catalog hasn't been read yet
};
