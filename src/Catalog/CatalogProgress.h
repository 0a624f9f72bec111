#pragma once

#include <QString>

// What the catalog is doing; nothing for long stretches.
struct CatalogProgress {
    enum Step { Idle, Adding, Indexing, ReadingPreviews };

    Step step = Idle;
    QString folder; // its name
    int done = 0;
    int total = 0; // 0 when nobody knows
};
