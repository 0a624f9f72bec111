#pragma once

#include "Platform/System/Files.h"

#include <QStringList>

// What lies directly in a folder, for walks through many of them. Hidden entries are left out, links aren't followed.
struct FolderListing {
    enum class State {
        Read,
        Gone,      // there is no such folder
        Unreadable // there may be one: nothing is known of what it holds
    };

    State state = State::Read;
    QString reason;
    QStringList folders;
    QList<FolderEntry> files; // those that were wanted
    QStringList unclear;      // wanted, and there, but nothing more could be read of them

    // May wait for a disk.
    static FolderListing read(const QString &folder, const std::function<bool(const QString &name)> &isWanted);
};
