#pragma once

#include <QList>
#include <QStringList>
#include <compare>

// The photos that the user has decided on, in the folders he has opened.
struct TasteSamples {
    // The burst a photo belongs to; one without a burst stands alone.
    struct Group {
        int folder = 0;
        qint64 burst = 0;
        qsizetype single = -1; // its own number when it has no burst

        auto operator<=>(const Group &) const = default;
    };
    struct Sample {
        QList<float> embedding;
        int preference = 0; // 10 for a pick, less 10 for a reject, and the stars
        int flag = 0;       // 1 for a pick, -1 for a reject that says something about the photo itself
        int rating = 0;
        Group group;
    };

    QList<Sample> samples;
    int unreadable = 0; // folders that gave nothing because their database can't be read

    static TasteSamples collect(const QStringList &folders);
    // A reject whose burst holds something better may have been rejected for that alone: it says less about taste.
    void markRedundantRejects();
};
