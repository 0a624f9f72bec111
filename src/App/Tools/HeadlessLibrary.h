#pragma once

#include "Catalog/Catalog.h"
#include "Files/DatabaseWriter.h"
#include "Library/Library.h"
#include "Platform/System/SettingsStore.h"

#include <functional>

// The library and the catalog without a window, to see how long they take. The user's settings hold, and stay as they
// are whatever is opened; so do the folders' databases, unless that is the point.
class HeadlessLibrary
{
public:
    explicit HeadlessLibrary(DatabaseWriter::Effect effect = DatabaseWriter::Effect::None);

    SettingsStore &settings() { return *m_settings; }
    Catalog &catalog() { return m_catalog; }
    // Made at the first need, with what the settings are then.
    Library &library();

    // Lets the main thread work for so many milliseconds, or until there is nothing to wait for.
    static void run(int milliseconds);
    static void run(int milliseconds, const std::function<bool()> &isWaiting);

private:
    const std::unique_ptr<SettingsStore> m_settings;
    DatabaseWriter m_databases;
    Catalog m_catalog;
    std::unique_ptr<Library> m_library;
};
