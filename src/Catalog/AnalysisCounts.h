#pragma once

#include "Files/Tables/FileStamp.h"

#include <QHash>
#include <functional>
#include <optional>

// How far the photos of a folder are, as its own database says. Those that can't be read keep none from being done.
struct AnalysisCounts {
    int analyzed = 0;
    int rated = 0;    // of those, by the user: suggestions don't count
    double stamp = 0; // which state of the database this is
    // Some files aren't those that it knows by their names: the next card's, or written into by other programs.
    bool isUnsettled = false;

    // The folder's files, as far as somebody knows them: the disk is only asked for others.
    using Stamps = QHash<QString, FileStamp>;
    // Nothing when the database can't be read now. alive() is called now and then.
    static std::optional<AnalysisCounts> read(
        const QString &folder, const Stamps &files = {}, const std::function<void()> &alive = [] {});
    // Another value: somebody has written into the folder's database.
    static double stampOf(const QString &folder);
};
