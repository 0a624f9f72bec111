#pragma once

#include "Albums/AlbumPhoto.h"
#include "Albums/Print/Typesetting.h"

#include <QList>
#include <QSizeF>

// A photo on paper.
struct PrintedPhoto {
    AlbumPhoto photo;
    QRectF area;
    double zoom = 1;
    QPointF focus{0.5, 0.5};
};

// All that stands on a page of a book, or on its cover. Lengths are points from the top left corner of the paper.
struct PrintedPage {
    QSizeF paper; // with what is cut off
    QRectF trim;  // what stays of it; empty on covers, whose fold only the printing service knows
    QList<PrintedPhoto> photos;
    QList<PrintedLine> lines;
    int lost = 0; // places of photos that the album no longer has
};
