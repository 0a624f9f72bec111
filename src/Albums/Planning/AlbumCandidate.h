#pragma once

#include "Albums/AlbumPhoto.h"

#include <QHash>
#include <QRectF>

// A catalogued photo that a book could use, with all that the planner weighs: nobody opens the photo for that.
struct AlbumCandidate {
    AlbumPhoto photo;
    std::optional<double> quality; // 0 to 1; nothing for a photo that wasn't analysed
    int rating = 0;
    bool picked = false;
    bool rejected = false;
    bool damaged = false; // it can't be read to the end
    bool away = false;    // its file isn't where the catalog saw it last
    double pixels = 0;    // of the whole photo
    double left = 1;      // of them, in the user's crop
    bool valued = false;  // picked, starred or improved by the user's own hand: what the analysis says counts less
    bool worst = false;
    bool best = false;
    QString group;                // of its burst, unique in the catalog; empty for none
    qint64 analysis = 0;          // its row in the folder's database
    QList<float> embedding;       // of length 1; empty until AlbumGatherer::addLooks()
    QList<float> face;            // likewise: the identity print of the largest face
    bool isOdd = false;           // likewise: it lies on its side, or is much too dark or bright
    std::optional<QRectF> heads;  // around the faces that matter and their hair, in shares of the photo as shown
    QHash<qint64, double> people; // those that the brief names, each with the area of their largest face
    std::optional<double> eyes;   // how open the least open ones are
    bool pinned = false;          // put into the album by hand: the plan keeps it
    bool kept = false;            // in the album already
};
Q_DECLARE_TYPEINFO(AlbumCandidate, Q_RELOCATABLE_TYPE);
