#pragma once

#include "Platform/System/Result.h"

// Why this user can't open a folder. May wait for a disk.
struct FolderRights {
    enum Kind { Fine, Gone, Forbidden, Failing };

    Kind kind = Fine;
    QString folder; // the one that keeps the user out: it, or one above it
    QString owner;
    bool isMine = false;
    QString reason; // of a disk that fails

    static FolderRights of(const QString &folder);
    // For one's own folder: its owner may read it from now on.
    Result<void> give() const;
};
