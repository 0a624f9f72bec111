/*
 * Parses the item tables of a HEIC file and answers questions about its items. read() first walks
 * the outer boxes, loads `meta` alone into memory and hands each of its children to the reader for
 * its type. The lookups then join the tables by item number: references lead to describing items,
 * locations to their bytes, associations to their properties. Heads, widths and whole entries are
 * kept beside the parsed values so that the tables can be written again in the same form.
 */
#include "HeicTables.h"

#include "Platform/Metadata/ByteReader.h"

namespace
{
constexpr qint64 largestMeta = 64 << 20;

// The widths that a location table may give its fields; 0 means that the field is absent.
bool isFullWidth(int width)
{
    return width == 0 || width == 4 || width == 8;
}
} // namespace

// Indexed by the orientation, 1 to 8, with 0 treated like 1. Orientation 6 becomes 5 when left and
// right are swapped, and 7 when top and bottom are.
int Orientation::mirrored(int orientation, bool leftAndRight)
{
    constexpr int sides[] = {1, 2, 1, 4, 3, 6, 5, 8, 7};
    constexpr int ends[] = {1, 4, 3, 2, 1, 8, 7, 6, 5};
    return leftAndRight ? sides[orientation] : ends[orientation];
}

bool HeicTables::isHeic(const ByteSource &source)
{
    // Skips the size of the first box and reads its type and the main brand, 4 bytes each.
    const auto start = source.read(4, 8);
    if (!start || !start->startsWith("ftyp"))
        return false;
    // Canon's raw files and videos are built of the same boxes, but hold no items.
    const QByteArray brand = start->mid(4);
    return brand != "crx " && brand != "qt  ";
}

// Splits bytes that are in memory into boxes. One damaged box makes the whole answer empty, and no
// bytes at all give an empty list.
std::optional<QList<IsoBox>> HeicTables::boxes(QByteArrayView bytes)
{
    QList<IsoBox> found;
    ByteReader reader(bytes);
    while (!reader.atEnd()) {
        IsoBox box;
        box.at = reader.position();
        quint64 size = reader.number(4);
        box.type = quint32(reader.number(4));
        // A size of 1 announces a size of 8 bytes behind the type, which makes the head 16 bytes
        // long; 0 means up to the end.
        if (size == 1)
            size = reader.number(8);
        else if (size == 0)
            size = bytes.size() - box.at;
        box.head = reader.position() - box.at;
        // A size below that of the head is refused. The upper bound subtracts instead of adding,
        // so a huge size can't overflow.
        if (!reader.ok() || size < quint64(box.head) || size > quint64(bytes.size() - box.at))
            return std::nullopt;
        box.size = qint64(size);
        box.body = reader.take(box.size - box.head);
        found.append(box);
    }
    return found;
}

// Reads just the heads of the outer boxes, so `body` stays unset here and coded pictures aren't
// loaded.
Result<QList<IsoBox>> HeicTables::boxes(const ByteSource &source)
{
    constexpr int most = 10000;
    QList<IsoBox> found;
    // A box is at least as long as its head, so each step moves forward. The limit bounds the work
    // on a file made of tiny boxes.
    for (qint64 at = 0; at < source.size() && found.size() < most; at += found.last().size) {
        const auto head = source.read(at, std::min<qint64>(16, source.size() - at));
        if (!head)
            return Failure{QStringLiteral("unreadable")};
        ByteReader reader(*head);
        IsoBox box;
        box.at = at;
        quint64 size = reader.number(4);
        box.type = quint32(reader.number(4));
        if (size == 1)
            size = reader.number(8);
        else if (size == 0)
            size = source.size() - at;
        box.head = reader.position();
        if (!reader.ok() || size < quint64(box.head) || size > quint64(source.size() - at)) {
            // Some phones leave notes of their own behind the last box. Pictures that are cut off are something else.
            if (!found.isEmpty() && box.type != boxType("mdat"))
                break;
            return Failure{QStringLiteral("damaged container")};
        }
        box.size = qint64(size);
        found.append(box);
    }
    return found;
}

Result<HeicTables> HeicTables::read(const ByteSource &source)
{
    HeicTables tables;
    auto top = boxes(source);
    if (!top)
        return top.failure();
    tables.top = *top;
    if (tables.top.isEmpty() || tables.top.first().type != boxType("ftyp"))
        return Failure{QStringLiteral("not a HEIC file")};
    for (const IsoBox &box : std::as_const(tables.top)) {
        // The first `meta` counts; later ones stay among the outer boxes.
        if (box.type == boxType("meta") && tables.meta.size == 0)
            tables.meta = box;
    }
    const qint64 length = tables.meta.size - tables.meta.head;
    // Four bytes are the least, because version and flags are cut off before the children are
    // split. A file without `meta` fails here as well.
    const auto body =
        length >= 4 && length <= largestMeta ? source.read(tables.meta.at + tables.meta.head, length) : std::nullopt;
    const auto children = body ? boxes(QByteArrayView(*body).sliced(4)) : std::nullopt;
    if (!children)
        return Failure{QStringLiteral("damaged container")};
    // Kept whole, since the editor copies the version bytes and the children it doesn't change
    // from here.
    tables.metaBody = *body;
    tables.children = *children;
    for (const IsoBox &box : std::as_const(tables.children)) {
        if (!tables.readChild(box))
            return Failure{QStringLiteral("damaged container")};
    }
    if (tables.primary == 0)
        return Failure{QStringLiteral("no primary picture")};
    return tables;
}

bool HeicTables::readChild(const IsoBox &box)
{
    ByteReader reader(box.body);
    switch (box.type) {
    case boxType("pitm"):
        // The inner call runs first and takes version and flags; the version then decides whether
        // the number has 2 or 4 bytes.
        primary = quint32(reader.number(reader.number(4) >> 24 ? 4 : 2));
        return reader.ok();
    case boxType("idat"):
        itemDataBox = box.body;
        return true;
    case boxType("iloc"):
        return readLocations(box.body);
    case boxType("iinf"):
        return readItems(box.body);
    case boxType("iref"):
        return readReferences(box.body);
    case boxType("iprp"):
        return readProperties(box.body);
    // Other children are no error: they stay in `children` and are copied when the tables are
    // written.
    default:
        return true;
    }
}

// The version decides the layout: methods and index fields exist from version 1, 4-byte item
// numbers and counts from version 2.
bool HeicTables::readLocations(QByteArrayView body)
{
    ByteReader reader(body);
    widths.version = int(reader.number(4) >> 24);
    const int sizes = int(reader.number(1));
    const int more = int(reader.number(1));
    // Each byte holds two widths: 0x44 means 4 bytes for the offset and 4 for the length.
    widths.offset = sizes >> 4;
    widths.length = sizes & 15;
    widths.base = more >> 4;
    widths.index = widths.version > 0 ? more & 15 : 0;
    if (widths.version > 2 || !isFullWidth(widths.offset) || !isFullWidth(widths.length) || !isFullWidth(widths.base) ||
        !isFullWidth(widths.index))
        return false;
    const int idWidth = widths.version < 2 ? 2 : 4;
    // The count comes from the file, so the loop also ends as soon as the bytes run out.
    for (quint64 count = reader.number(idWidth); count > 0 && reader.ok(); --count) {
        Location location;
        location.id = quint32(reader.number(idWidth));
        location.method = widths.version > 0 ? int(reader.number(2) & 15) : 0;
        location.reference = int(reader.number(2));
        location.base = reader.number(widths.base);
        const int extents = int(reader.number(2));
        // Extents without any field take up no bytes, so the reader would never run out and a few
        // bytes could ask for thousands of them.
        if (extents > 1 && widths.offset + widths.length + widths.index == 0)
            return false;
        for (int i = 0; i < extents && reader.ok(); ++i) {
            Extent extent;
            extent.index = reader.number(widths.index);
            extent.offset = reader.number(widths.offset);
            extent.length = reader.number(widths.length);
            location.extents.append(extent);
        }
        locations.append(location);
    }
    return reader.ok();
}

bool HeicTables::readItems(QByteArrayView body)
{
    ByteReader reader(body);
    itemsHead = quint32(reader.number(4));
    // The stated count is stepped over; the entries themselves are counted, and itemsBox() writes
    // their number.
    reader.take(itemsHead >> 24 ? 4 : 2);
    const QByteArrayView entries = reader.ok() ? reader.rest() : QByteArrayView();
    const auto found = boxes(entries);
    if (!reader.ok() || !found)
        return false;
    for (const IsoBox &box : *found) {
        ByteReader entry(box.body);
        const int version = int(entry.number(4) >> 24);
        // Older entries have no item type, which the lookups depend on.
        if (box.type != boxType("infe") || version < 2)
            return false;
        Item item;
        item.id = quint32(entry.number(version == 2 ? 2 : 4));
        // The protection index, which isn't needed here.
        entry.take(2);
        item.type = quint32(entry.number(4));
        if (!entry.ok())
            return false;
        // The name is read to get past it: the content type stands behind it.
        entry.text();
        if (item.type == boxType("mime")) {
            item.contentType = entry.text();
            item.encoding = entry.text();
        }
        // The entry with its head, so that an unchanged item is written back exactly as it was.
        item.box = entries.sliced(box.at, box.size).toByteArray();
        items.append(item);
    }
    return true;
}

// The type of each inner box is the kind of the reference, and its content is one item that points
// to a list of others.
bool HeicTables::readReferences(QByteArrayView body)
{
    ByteReader reader(body);
    referencesHead = quint32(reader.number(4));
    const int idWidth = referencesHead >> 24 ? 4 : 2;
    const auto found = reader.ok() ? boxes(reader.rest()) : std::nullopt;
    if (!found)
        return false;
    for (const IsoBox &box : *found) {
        ByteReader entry(box.body);
        Reference reference{box.type, quint32(entry.number(idWidth)), {}};
        for (quint64 count = entry.number(2); count > 0 && entry.ok(); --count)
            reference.to.append(quint32(entry.number(idWidth)));
        if (!entry.ok())
            return false;
        references.append(reference);
    }
    return true;
}

bool HeicTables::readProperties(QByteArrayView body)
{
    const auto found = boxes(body);
    if (!found)
        return false;
    bool associated = false;
    for (const IsoBox &box : *found) {
        if (box.type == boxType("ipco")) {
            const auto inside = boxes(box.body);
            if (!inside)
                return false;
            // The position in this list, counted from 1, is the number that associations use.
            properties = *inside;
        } else if (box.type == boxType("ipma")) {
            // A second association table is refused, because there is one list and one head to
            // read into and to write from.
            if (associated || !readAssociations(box.body))
                return false;
            associated = true;
        }
    }
    return true;
}

bool HeicTables::readAssociations(QByteArrayView body)
{
    ByteReader reader(body);
    associationsHead = quint32(reader.number(4));
    const bool wide = associationsHead & 1;
    for (quint64 count = reader.number(4); count > 0 && reader.ok(); --count) {
        Association association{quint32(reader.number(associationsHead >> 24 ? 4 : 2)), {}};
        for (int left = int(reader.number(1)); left > 0 && reader.ok(); --left) {
            const quint32 value = quint32(reader.number(wide ? 2 : 1));
            // The top bit marks an essential property and the rest is its number: 0x85 gives
            // number 5, essential. With flag 1 the same is done with 15 bits.
            association.properties.append({value & (wide ? 0x7FFF : 0x7F), value >> (wide ? 15 : 7)});
        }
        associations.append(association);
    }
    return reader.ok();
}

// Gives the first row of the item. The pointer leads into `locations` and holds as long as that
// list isn't changed.
const HeicTables::Location *HeicTables::location(quint32 id) const
{
    for (const Location &location : locations) {
        if (location.id == id)
            return &location;
    }
    return nullptr;
}

// Finds the first item of this type that describes the primary picture; an empty content type
// accepts any. 0 means that there is none.
quint32 HeicTables::describing(quint32 type, QByteArrayView contentType) const
{
    for (const Item &item : items) {
        if (item.type != type || (!contentType.isEmpty() && item.contentType != contentType))
            continue;
        for (const Reference &reference : references) {
            if (reference.type == boxType("cdsc") && reference.from == item.id && reference.to.contains(primary))
                return item.id;
        }
    }
    return 0;
}

// Joins the extents of an item in their order. One that lies outside its container makes the whole
// answer empty, not just shorter.
std::optional<QByteArray> HeicTables::itemData(const ByteSource &source, quint32 id) const
{
    constexpr qint64 largest = 64 << 20;
    const Location *place = location(id);
    // Methods above 1 and data kept elsewhere aren't followed.
    if (!place || place->reference != 0 || place->method > 1)
        return std::nullopt;
    const qint64 room = place->method == 1 ? itemDataBox.size() : source.size();
    QByteArray data;
    for (const Extent &extent : place->extents) {
        const quint64 at = place->base + extent.offset;
        // Has to come before `room - at` below, which would wrap around to a huge number if `at`
        // were larger.
        if (at > quint64(room))
            return std::nullopt;
        const quint64 length = extent.length ? extent.length : room - at;
        // The limit holds for the sum of the extents, since several may name the same bytes.
        if (length > room - at || qint64(length) + data.size() > largest)
            return std::nullopt;
        const auto piece = place->method == 1 ? std::optional(itemDataBox.sliced(at, length).toByteArray())
                                              : source.read(qint64(at), qint64(length));
        if (!piece)
            return std::nullopt;
        data += *piece;
    }
    return data;
}

// Starts at 1 and applies the turns and mirrors of the item in the order of its rows. `irot` 3 is
// one turn clockwise and gives 6; an `imir` 1 behind it makes that 5.
int HeicTables::orientation(quint32 id) const
{
    int result = 1;
    for (const Association &association : associations) {
        if (association.id != id)
            continue;
        for (const auto &[number, essential] : association.properties) {
            // A number that leads nowhere is passed over, so a damaged row costs the turn but not
            // the file.
            if (number == 0 || number > quint32(properties.size()))
                continue;
            const IsoBox &property = properties[number - 1];
            if (property.body.isEmpty())
                continue;
            if (property.type == boxType("irot")) // counted anticlockwise
                result = Orientation::turned(result, 4 - (property.body[0] & 3));
            else if (property.type == boxType("imir"))
                result = Orientation::mirrored(result, property.body[0] & 1);
        }
    }
    return result;
}

// Gives the first property of this type across the rows of the item, as a pointer into
// `properties`.
const IsoBox *HeicTables::property(quint32 id, quint32 type) const
{
    for (const Association &association : associations) {
        for (const auto &[number, essential] : association.properties) {
            const bool mine = association.id == id && number > 0 && number <= quint32(properties.size());
            if (mine && properties[number - 1].type == type)
                return &properties[number - 1];
        }
    }
    return nullptr;
}

QSize HeicTables::codedSize(quint32 id) const
{
    const IsoBox *extents = property(id, boxType("ispe"));
    // Without the property the reader gets no bytes, so the reads fail and the size comes out
    // invalid.
    ByteReader reader(extents ? extents->body : QByteArrayView());
    reader.take(4);
    const int width = int(reader.number(4));
    const int height = int(reader.number(4));
    return reader.ok() ? QSize(width, height) : QSize();
}

// Works out the part that the clean aperture leaves. Without one, or with one that doesn't lie
// inside the picture, it is the whole coded size.
QRect HeicTables::shownPart(quint32 id) const
{
    const QSize size = codedSize(id);
    const IsoBox *aperture = property(id, boxType("clap"));
    if (!aperture)
        return {QPoint(), size};
    ByteReader reader(aperture->body);
    const auto fraction = [&reader] {
        // The upper number is signed because the middle may lie left of or above that of the
        // picture. The two reads are separate statements so that their order is fixed.
        const double above = qint32(reader.number(4));
        return above / double(reader.number(4));
    };
    // The braces matter: they evaluate from left to right, as the fractions follow each other in
    // the file.
    const QSizeF part{fraction(), fraction()};
    const QPointF middle{fraction(), fraction()}; // counted from the middle of the picture
    // A part of 3000 x 2000 in a picture of 4000 x 3000 with a middle of 0, 0 begins at 500, 500.
    const QRectF shown(middle + QPointF(size.width() - part.width(), size.height() - part.height()) / 2, part);
    // A divisor of 0 gives infinity or no number, which fails at least one of these comparisons.
    const bool isInside = reader.ok() && part.width() >= 1 && part.height() >= 1 && shown.left() >= 0 &&
                          shown.top() >= 0 && shown.right() <= size.width() && shown.bottom() <= size.height();
    return isInside ? QRect(shown.topLeft().toPoint(), part.toSize()) : QRect(QPoint(), size);
}
