#pragma once

#include "Platform/System/FolderEvents.h"

#include <functional>

// Calls back on the main thread when photo files directly inside a folder were made, changed, moved or removed:
// once for all that happened within half a second.
class FolderWatcher
{
public:
    FolderWatcher(const QString &folder, std::function<void()> onChange);

private:
    FolderEvents m_events;
};
