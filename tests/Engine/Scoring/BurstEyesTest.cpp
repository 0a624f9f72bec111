#include "Engine/Scoring/BurstEyes.h"

#include <gtest/gtest.h>

using Row = FolderMeasures::Row;

// Two persons who look alike in nothing, with how far their eyes are open.
static Row photo(double seconds, double anna, double bert)
{
    Row row{.filename = QString::number(seconds), .capturedAt = seconds};
    for (const auto &[opening, print] : {std::pair(anna, QList<float>{1, 0}), std::pair(bert, QList<float>{0, 1})}) {
        row.faceRows.append({.area = 0.05, .eyesOpen = 0.9, .eyeOpening = opening});
        row.faces.append({.eyesOpen = 0.9, .identity = print});
    }
    return row;
}

TEST(BurstEyes, AreComparedWithThoseOfTheSamePerson)
{
    // Bert's eyes are always narrow. Anna's are half closed on the second photo, and on the last, which stands alone.
    QList<Row> rows = {photo(1, 1, 0.5), photo(2, 0.4, 0.5), photo(3, 1, 0.5), photo(4, 0.95, 0.5),
                       photo(60, 0.4, 0.5)};
    BurstEyes::compare(rows, LoadedVectors({}), 20);
    for (qsizetype i = 0; i < rows.size(); ++i) {
        const double anna = *rows[i].faceRows[0].eyesOpen;
        EXPECT_EQ(anna < 0.5, i == 1) << i;
        EXPECT_EQ(rows[i].faces[0].eyesOpen, anna);
        EXPECT_EQ(rows[i].faceRows[1].eyesOpen, 0.9);
    }
    // Alone, lowered ones aren't closed.
    rows = {photo(1, 0.4, 0.5)};
    rows[0].faceRows[0].eyesOpen = 0.1;
    BurstEyes::compare(rows, LoadedVectors({}), 20);
    EXPECT_GT(*rows[0].faceRows[0].eyesOpen, 0.35);
}
