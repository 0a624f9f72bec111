#pragma once

#include <QImage>
#include <QString>

// Thumbnails that the photo catalog keeps beside its own records, not yet turned by the user's quarter turns.
// Called on worker threads. This one knows no photo: what the pipeline uses while there is no catalog.
class StoredThumbnails
{
public:
    virtual ~StoredThumbnails() = default;

    // Whether the photo is catalogued and its file is still the one that the catalog has seen.
    virtual bool knows(const QString &) { return false; }
    // A null image when there is none.
    virtual QImage load(const QString &) { return {}; }
    virtual void keep(const QString &, const QImage &) {}
};
