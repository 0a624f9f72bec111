#include "Files/Tables/FaceTable.h"

#include "Photos/Eyes.h"

const Table<FaceTable::Row> &FaceTable::table()
{
    static const Table<Row> table(
        "faces", {{"id", "INTEGER PRIMARY KEY", &Row::id},
                  {"photo_id", "INTEGER NOT NULL REFERENCES photos(id) ON DELETE CASCADE", &Row::photoId},
                  {"x", "REAL", &Row::x},
                  {"y", "REAL", &Row::y},
                  {"w", "REAL", &Row::w},
                  {"h", "REAL", &Row::h},
                  {"det_score", "REAL", &Row::detScore},
                  {"area", "REAL", &Row::area},
                  {"eyes_open", "REAL", &Row::eyesOpen},
                  {"eye_opening", "REAL", &Row::eyeOpening},
                  {"smile", "REAL", &Row::smile},
                  {"sharpness", "REAL", &Row::sharpness},
                  {"brightness", "REAL", &Row::brightness},
                  {"embedding", "BLOB", &Row::embedding},
                  {"selection_person", "INTEGER", &Row::selectionPerson}});
    return table;
}

Face FaceTable::Row::face() const
{
    auto open = Eyes::open(eyesOpen, eyeOpening);
    if (open && eyeOpening)
        open = Eyes::openBeside(*open, *eyeOpening, {});
    return {.rect = QRectF(x.value_or(0), y.value_or(0), w.value_or(0), h.value_or(0)),
            .eyesOpen = open,
            .smile = smile,
            .sharpness = sharpness,
            .selectionPerson = selectionPerson ? std::optional(int(*selectionPerson)) : std::nullopt};
}
