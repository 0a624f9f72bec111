#pragma once

#include <QString>
#include <optional>

// How far the photos of a folder are, as its own database says. Those that can't be read keep none from being done.
struct AnalysisCounts {
    int analyzed = 0;
    int rated = 0;    // of those, by the user: suggestions don't count
    double stamp = 0; // which state of the database this is

    // Nothing when the database can't be read now, or is still in the state with this stamp.
    static std::optional<AnalysisCounts> read(const QString &folder, double known = -1);
    // Another value: somebody has written into the folder's database.
    static double stampOf(const QString &folder);
};
