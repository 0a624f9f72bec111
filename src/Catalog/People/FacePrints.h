#pragma once

#include "Catalog/Database/AnalyzedPhotos.h"

#include <QRectF>
#include <stop_token>

class Vision;

// Makes the identity prints that the analysis of a folder didn't leave, from the photos themselves.
class FacePrints
{
public:
    // Called before each photo: time for others to write, and to wait while there is more urgent work.
    using Pause = std::function<void()>;
    using Progress = std::function<void(int done, int total)>;

    FacePrints(SQLiteDB &people, AnalyzedPhotos &photos, const Vision &vision)
        : m_people(people), m_photos(photos), m_vision(vision)
    {
    }

    // Answers how many prints there are more. Without the models nothing happens, and a photo that can't be read now
    // is tried again another time.
    int fingerprint(const Pause &pause, const Progress &progress, const std::stop_token &stop);

private:
    struct Face {
        qint64 id = 0;
        QRectF rect;
        int turns = 0;
    };
    QHash<qint64, QList<Face>> pending();
    int printFaces(const QString &path, const QList<Face> &faces);

    SQLiteDB &m_people;
    AnalyzedPhotos &m_photos;
    const Vision &m_vision;
};
