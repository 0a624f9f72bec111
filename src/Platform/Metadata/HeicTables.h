#pragma once

#include "Platform/Metadata/ByteSource.h"
#include "Platform/Metadata/Orientation.h"

#include <QByteArray>
#include <QList>
#include <QRect>

constexpr quint32 boxType(const char (&name)[5])
{
    return quint32(quint8(name[0])) << 24 | quint8(name[1]) << 16 | quint8(name[2]) << 8 | quint8(name[3]);
}

// One box of an ISO media file. `at` counts from the start of what was listed.
struct IsoBox {
    quint32 type = 0;
    qint64 at = 0;
    qint64 head = 0;
    qint64 size = 0;
    QByteArrayView body; // only for boxes inside a block in memory
};

// The item tables of a HEIC/HEIF still image: what its items are, where they stand, which properties they have.
class HeicTables
{
public:
    static constexpr QByteArrayView XmpContentType{"application/rdf+xml"};

    struct Extent {
        quint64 index = 0;
        quint64 offset = 0;
        quint64 length = 0;
    };
    struct Location {
        quint32 id = 0;
        int method = 0; // 0: in the file, 1: in the box `idat`
        int reference = 0;
        quint64 base = 0;
        QList<Extent> extents;
    };
    struct Item {
        quint32 id = 0;
        quint32 type = 0;
        QByteArray contentType;
        QByteArray encoding;
        QByteArray box; // as it stands in the file
    };
    struct Reference {
        quint32 type = 0;
        quint32 from = 0;
        QList<quint32> to;
    };
    struct Association {
        quint32 id = 0;
        QList<std::pair<quint32, bool>>
            properties; // number of the property, counted from 1, and whether it is essential
    };
    struct FieldWidths {
        int version = 0;
        int offset = 4;
        int length = 4;
        int base = 0;
        int index = 0;
    };

    static bool isHeic(const ByteSource &source);
    static Result<HeicTables> read(const ByteSource &source);
    // The boxes inside a block, or nothing when one reaches beyond its end.
    static std::optional<QList<IsoBox>> boxes(QByteArrayView bytes);
    static Result<QList<IsoBox>> boxes(const ByteSource &source);

    const Location *location(quint32 id) const;
    // The metadata item of that kind which describes the primary picture (others may describe a gain map); 0: none.
    quint32 describing(quint32 type, QByteArrayView contentType = {}) const;
    std::optional<QByteArray> itemData(const ByteSource &source, quint32 id) const;
    // 1 to 8 as in EXIF, from the container's own turn and mirror: the only ones that readers apply.
    int orientation(quint32 id) const;
    // The part of the coded picture that makes the photo, before it is turned: mostly all of it.
    QRect shownPart(quint32 id) const;

    QByteArray metaBody; // what the views below look into
    QList<IsoBox> top;
    IsoBox meta;
    QList<IsoBox> children;
    quint32 primary = 0;
    FieldWidths widths;
    QList<Location> locations;
    quint32 itemsHead = 0;
    QList<Item> items;
    quint32 referencesHead = 0;
    QList<Reference> references;
    QList<IsoBox> properties;
    quint32 associationsHead = 0;
    QList<Association> associations;
    QByteArrayView itemDataBox;

private:
    const IsoBox *property(quint32 id, quint32 type) const;
    QSize codedSize(quint32 id) const;
    bool readChild(const IsoBox &box);
    bool readLocations(QByteArrayView body);
    bool readItems(QByteArrayView body);
    bool readReferences(QByteArrayView body);
    bool readProperties(QByteArrayView body);
    bool readAssociations(QByteArrayView body);
};

namespace Orientation
{
// After a swap of left and right, or else of top and bottom.
int mirrored(int orientation, bool leftAndRight);
} // namespace Orientation
