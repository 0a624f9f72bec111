#pragma once

#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/FileStamp.h"

// Where a photo was seen, and what somebody did with it there.
struct PhotoPlace {
    QString folder;
    QString drive; // the folder in which it begins
    QString name;
    FileStamp file = {};
    std::optional<qint64> imprint = {}; // earlier versions told photos by their files
    DecisionTable::Row decision = {};
    std::optional<QString> edit = {};
    double decidedAt = 0;

    bool isDecided() const { return !decision.isOnlySuggested() || decision.rotation; }
    bool isNothing() const { return !isDecided() && !edit; }
    // The folder or its database. Nothing while its drive is away.
    std::optional<bool> hasGone() const;
};
