#pragma once

#include "Files/Identity/NotedFile.h"

#include <QSet>

// Which rows of a folder's database belong to which of its photo files. Making it changes nothing, and reads only the
// pictures of files that aren't as somebody has noted them, or that look like a missing one.
struct RenamePlan {
    // This photo's rows belong to the file `now`: one of the same name when the file was only written anew.
    struct Step {
        NotedFile photo;
        bool isAside = false; // its rows were put away
        QString now;
        FileStamp file = {};
        std::optional<qint64> imprint = {};

        bool isRenamed() const { return photo.name != now; }
    };
    QList<Step> steps;
    QStringList replaced;              // photos that have gone, whose names the next ones have
    QHash<QString, FileStamp> unnoted; // files that nobody has noted, in a folder where somebody decided

    bool isAnyOld = false; // an earlier version has put photos away

    bool isEmpty() const { return steps.isEmpty() && replaced.isEmpty() && unnoted.isEmpty() && !isAnyOld; }

    // That somebody has seen happening: new names by former ones.
    using Renames = QHash<QString, QString>;
    static RenamePlan make(const QString &folder, SQLiteDB &db, const Renames &seen = {});
};
