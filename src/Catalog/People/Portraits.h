#pragma once

#include "Catalog/People/FacePrints.h"

// Finds out which way up the face is that stands for each person: the photo may lie on its side, or the person.
class Portraits
{
public:
    Portraits(SQLiteDB &people, AnalyzedPhotos &photos, const Vision &vision)
        : m_people(people), m_photos(photos), m_vision(vision)
    {
    }

    struct Outcome {
        int seen = 0; // looked at for the first time
        int turned = 0;
    };
    Outcome straighten(const FacePrints::Pause &pause, const std::stop_token &stop);

private:
    struct Portrait {
        qint64 face = 0;
        qint64 file = 0;
        QRectF rect;
        int turns = 0; // of the photo in which it lies there
    };
    QList<Portrait> waiting();
    // Further ones; nothing when the photo can't be read now.
    std::optional<int> turnsOf(const Portrait &portrait, const QString &path) const;

    SQLiteDB &m_people;
    AnalyzedPhotos &m_photos;
    const Vision &m_vision;
};
