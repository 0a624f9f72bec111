#pragma once

#include <QHashFunctions>
#include <QObject>
#include <QPointF>
#include <QString>
#include <optional>

// One photo of an album. Albums take photos from any folder and drive, and know them by their number in the catalog,
// which stays when the file moves.
struct AlbumPhoto {
    qint64 id = 0;              // in the catalog; BookSlot::fileID names the photo by it
    QString path;               // where the file was last seen
    std::optional<double> time; // when it was taken, in seconds since 1970
    double aspect = 1.5;        // width by height, as it is shown
    QPointF focus{0.5, 0.5};    // where crops centre unless told otherwise, as a share of width and height
    int rotation = 0;           // the user's quarter turns
    double score = 0.5;         // higher is better
    bool manual = false;        // put into the album by hand
    bool damaged = false;       // its file can't be read to the end: nothing would be printed; never stored

    bool operator==(const AlbumPhoto &) const = default;
};

// An album as the sidebar lists it.
struct AlbumSummary {
    Q_GADGET
    Q_PROPERTY(double id READ number) // the only kind of number that QML has for ids
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(int count MEMBER count)
public:
    qint64 id = 0;
    QString name;
    int count = 0;
    std::optional<qint64> coverFile; // its best photo, by its number in the catalog

    double number() const { return double(id); }
    bool operator==(const AlbumSummary &) const = default;
};

inline size_t qHash(const AlbumPhoto &photo, size_t seed = 0)
{
    return qHashMulti(seed, photo.id, photo.path, photo.rotation);
}
inline size_t qHash(const AlbumSummary &album, size_t seed = 0)
{
    return qHashMulti(seed, album.id, album.name, album.count);
}
