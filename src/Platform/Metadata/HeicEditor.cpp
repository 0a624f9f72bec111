/*
 * Rewrites the item tables of a HEIC file for a new turn, new EXIF values or a new XMP packet, and
 * answers the new file as pieces of the old one mixed with fresh bytes. The setters change a
 * private copy of the tables or collect patches; pieces() then builds a new `meta` box from them,
 * so it comes last. Positions in the tables and patches stay those of the old file until
 * locationsBox() moves them by the shift that pieces() works out. A new packet gets an `mdat` of
 * its own right behind `meta`.
 */
#include "HeicEditor.h"

#include "Platform/Metadata/ByteReader.h"

#include <QCoreApplication>
#include <algorithm>
#include <array>

namespace
{
// The size in the head counts the 8 bytes of the head too: a body of 1 byte makes a box of 9.
QByteArray box(quint32 type, QByteArrayView body)
{
    QByteArray bytes;
    appendNumber(bytes, body.size() + 8, 4);
    appendNumber(bytes, type, 4);
    return bytes.append(body);
}

// The bytes of the old file from one place to another, with the patches that fall between them.
void keep(QList<FilePiece> &pieces, qint64 from, qint64 to, QList<ExifEditor::Patch> patches)
{
    std::sort(patches.begin(), patches.end(), [](const auto &a, const auto &b) { return a.at < b.at; });
    for (const ExifEditor::Patch &patch : std::as_const(patches)) {
        // `from` moves behind each patch that was taken, so this also drops one that overlaps its
        // predecessor. pieces() hands over the same list for both parts of the file, and each call
        // picks those in its own range.
        if (patch.at < from || patch.at + patch.bytes.size() > to)
            continue;
        pieces.append(FilePiece::kept(from, patch.at - from));
        pieces.append(FilePiece::fresh(patch.bytes));
        // A patch overwrites as many old bytes as it has itself, so nothing behind it moves.
        from = patch.at + patch.bytes.size();
    }
    pieces.append(FilePiece::kept(from, to - from));
}
} // namespace

// m_properties runs parallel to m_tables.properties: property number n stands at index n - 1 in
// both. Changes go to m_properties alone, while the tables keep the types and sizes that were
// read.
HeicEditor::HeicEditor(const ByteSource &source, const HeicTables &tables) : m_source(source), m_tables(tables)
{
    for (const IsoBox &property : std::as_const(m_tables.properties))
        m_properties.append(box(property.type, property.body));
}

bool HeicEditor::isTurn(quint32 property) const
{
    // Numbers count from 1, and 0 means no property. Numbers that propertyFor() appended lie
    // beyond the old list and answer false.
    if (property == 0 || property > quint32(m_tables.properties.size()))
        return false;
    const quint32 type = m_tables.properties[property - 1].type;
    return type == boxType("irot") || type == boxType("imir");
}

bool HeicEditor::isUsed(quint32 property) const
{
    // Looks through the rows of all items, since items may share a property. The answer changes as
    // turn() takes properties out of the rows and puts new ones in.
    return std::any_of(m_tables.associations.begin(), m_tables.associations.end(), [&](const auto &association) {
        return std::any_of(association.properties.begin(), association.properties.end(),
                           [&](const auto &used) { return used.first == property; });
    });
}

// Works in four steps whose order matters: note the wanted orientation of each item, strip the old
// turns from the rows, add the new ones, then rename what is left unused. Stripping comes first so
// that propertyFor() finds the old places free. It is made for one call per editor, because
// m_tables.orientation() doesn't see properties that exist in m_properties alone.
void HeicEditor::turn(int quarterTurns)
{
    QHash<quint32, int> wanted;
    const auto turned = [&](quint32 id) {
        // Has to be worked out before the rows are stripped, because orientation() reads the turn
        // from them.
        wanted[id] = Orientation::turned(m_tables.orientation(id), quarterTurns);
        const bool known = std::any_of(m_tables.associations.begin(), m_tables.associations.end(),
                                       [&](const auto &association) { return association.id == id; });
        // An item without properties has no row yet; the empty one gives the loop below a place
        // for the turn.
        if (!known)
            m_tables.associations.append(HeicTables::Association{id, {}});
    };
    turned(m_tables.primary);
    for (const HeicTables::Reference &reference : std::as_const(m_tables.references)) {
        // These references lead from the thumbnail or auxiliary picture to the picture it belongs
        // to, so the primary one is looked for in `to`.
        const bool follows = reference.type == boxType("thmb") || reference.type == boxType("auxl");
        if (follows && reference.to.contains(m_tables.primary) && !wanted.contains(reference.from))
            turned(reference.from);
    }
    for (HeicTables::Association &association : m_tables.associations) {
        if (wanted.contains(association.id))
            association.properties.removeIf([&](const auto &property) { return isTurn(property.first); });
    }
    // Shared by the items of this call: a primary picture and a thumbnail that need the same turn
    // point to one property.
    QHash<quint64, quint32> made;
    for (HeicTables::Association &association : m_tables.associations) {
        // An item may have several rows; one of them gets the turn.
        if (const auto orientation = wanted.constFind(association.id); orientation != wanted.constEnd()) {
            setOrientation(association, *orientation, made);
            // Once erased, further rows of the same item get nothing, otherwise the turn would
            // count twice.
            wanted.erase(orientation);
        }
    }
    // Properties are counted by position: one that nobody uses now keeps its place under a name that says so.
    for (quint32 property = 1; property <= quint32(m_tables.properties.size()); ++property) {
        // A place that propertyFor() filled again is in use by now and keeps its new content.
        // Bytes 4 to 7 of a box are its type, so the size stays and the numbers behind it remain
        // right.
        if (isTurn(property) && !isUsed(property))
            m_properties[property - 1].replace(4, 4, "free");
    }
}

// Translates an orientation of 1 to 8 into at most two properties, the reverse of
// HeicTables::orientation(). Orientation 5 gives `irot` 3 and `imir` 1: read back, three turns
// anticlockwise make 6, and swapping left and right makes 5. Orientation 1 needs no property.
void HeicEditor::setOrientation(HeicTables::Association &association, int orientation, QHash<quint64, quint32> &made)
{
    // Quarter turns anticlockwise, then a mirror: 1 swaps left and right, 0 top and bottom, 2 stands for none.
    constexpr std::array<int, 9> turns{0, 0, 0, 2, 0, 3, 3, 3, 1};
    constexpr std::array<int, 9> mirrors{2, 2, 1, 2, 0, 1, 2, 0, 2};
    const auto add = [&](quint32 type, int value) {
        // Type and value together are the key. A new entry starts at 0, which is no valid number
        // and so means not made yet.
        quint32 &property = made[quint64(type) << 8 | value];
        if (property == 0)
            property = propertyFor(type, value);
        association.properties.append({property, true});
    };
    // The rotation has to go in before the mirror: properties take effect in the order of the row,
    // and the two tables above are made for that order.
    if (turns[orientation] != 0)
        add(boxType("irot"), turns[orientation]);
    if (mirrors[orientation] < 2)
        add(boxType("imir"), mirrors[orientation]);
}

// Prefers the place of an unused old turn or `free` box of the same size, so that the tables don't
// grow. Otherwise the property goes to the end, where it leaves the old numbers alone. The caller
// has to put the number into a row before it asks again, or the same place could be given out
// twice.
quint32 HeicEditor::propertyFor(quint32 type, int value)
{
    // A head of 8 bytes and one byte of content.
    constexpr qint64 size = 9;
    const QByteArray content = box(type, QByteArray(1, static_cast<char>(value)));
    for (quint32 property = 1; property <= quint32(m_tables.properties.size()); ++property) {
        const IsoBox &old = m_tables.properties[property - 1];
        const bool fits = (old.type == type || old.type == boxType("free")) && old.size == size;
        if (fits && !isUsed(property)) {
            m_properties[property - 1] = content;
            return property;
        }
    }
    m_properties.append(content);
    return quint32(m_properties.size());
}

// Changes the EXIF block in place through patches of bytes, so the item keeps its length and its
// row in the tables. Without an EXIF item for the primary picture nothing happens.
void HeicEditor::setExif(const ExifEditor::Values &values)
{
    const quint32 id = m_tables.describing(boxType("Exif"));
    const HeicTables::Location *place = id ? m_tables.location(id) : nullptr;
    // One extent is required because a position in the item is turned into a position in the file
    // by one addition.
    if (!place || place->reference != 0 || place->extents.size() != 1)
        return;
    const QByteArray item = m_tables.itemData(m_source, id).value_or(QByteArray());
    ByteReader reader(item);
    // The item starts with a 4-byte count of the bytes to skip before the block. With an extent at
    // 1000 and a count of 6, the reader stands at 10 and the block begins at 1010.
    reader.take(qsizetype(reader.number(4)));
    if (!reader.ok())
        return;
    const qint64 blockAt = qint64(place->base + place->extents.first().offset) + reader.position();
    for (ExifEditor::Patch patch : ExifEditor::patches(reader.rest().toByteArray(), values)) {
        // Method 1 counts from the start of the `idat` content, which metaBox() writes; the other
        // patches are places in the file, which pieces() hands to keep().
        patch.at += blockAt;
        (place->method == 1 ? m_dataPatches : m_patches).append(patch);
    }
}

// Takes over the item that describes the primary picture, or adds one, and points it to the new
// packet. The packet itself is placed by pieces().
Result<void> HeicEditor::setXmp(const QByteArray &packet)
{
    m_xmp = packet;
    m_xmpItem = m_tables.describing(boxType("mime"), HeicTables::XmpContentType);
    const bool isNew = m_xmpItem == 0;
    // The new number is one above the highest in use. Locations are searched too, since a row
    // there may name an item that the item list lacks.
    if (isNew) {
        for (const HeicTables::Item &item : std::as_const(m_tables.items))
            m_xmpItem = std::max(m_xmpItem, item.id);
        for (const HeicTables::Location &location : std::as_const(m_tables.locations))
            m_xmpItem = std::max(m_xmpItem, location.id);
        ++m_xmpItem;
    }
    // A number above 0xFFFF needs 4 bytes, which the location table has from version 2 and the
    // reference table from version 1. Their versions are kept as they are, so the change is
    // refused instead.
    const bool wide = m_xmpItem > 0xFFFF;
    if (wide && (m_tables.widths.version < 2 || !(m_tables.referencesHead >> 24)))
        return Failure{QCoreApplication::translate("MetadataWriter", "no item number left")};

    // The entry is written anew in any case: the old packet may have been a compressed one.
    constexpr quint32 hidden = 1;
    QByteArray entry;
    // Version 3 of the entry has room for a 4-byte number, version 2 for 2 bytes.
    appendNumber(entry, (wide ? 3u : 2u) << 24 | hidden, 4);
    appendNumber(entry, m_xmpItem, wide ? 4 : 2);
    appendNumber(entry, 0, 2);
    appendNumber(entry, boxType("mime"), 4);
    // The first zero ends an empty name. No encoding follows the content type, which marks the
    // packet as stored plainly.
    entry += QByteArray(1, '\0') + HeicTables::XmpContentType.toByteArray() + '\0';
    entry = box(boxType("infe"), entry);
    if (isNew) {
        m_tables.items.append({m_xmpItem, boxType("mime"), HeicTables::XmpContentType.toByteArray(), {}, entry});
        // This reference ties the packet to the primary picture; without it describing() wouldn't
        // find the item at the next reading.
        m_tables.references.append({boxType("cdsc"), m_xmpItem, {m_tables.primary}});
        m_tables.locations.append(HeicTables::Location{m_xmpItem});
    }
    for (HeicTables::Item &item : m_tables.items) {
        if (item.id == m_xmpItem)
            item.box = entry;
    }
    for (HeicTables::Location &location : m_tables.locations) {
        if (location.id != m_xmpItem)
            continue;
        // An old packet in one piece in the file is remembered, so that restAt() can leave it out.
        // One in `idat` or in several extents stays where it is, without a row that points to it.
        if (location.method == 0 && location.reference == 0 && location.extents.size() == 1)
            m_oldXmp = {0, location.base + location.extents.first().offset, location.extents.first().length};
        // The offset 0 holds the place: locationsBox() puts in the real one, which is known once
        // the size of the tables is.
        location = {m_xmpItem, 0, 0, 0, {{0, 0, quint64(packet.size())}}};
        return {};
    }
    // The item was listed but had no location row that could be changed.
    return Failure{QCoreApplication::translate("MetadataWriter", "damaged container")};
}

// Where the bytes begin that stay behind the tables: a packet of ours that stood there is left out.
qint64 HeicEditor::restAt() const
{
    const qint64 behind = m_tables.meta.at + m_tables.meta.size;
    for (const IsoBox &top : m_tables.top) {
        // The old packet must fill the whole `mdat` right behind `meta`. With tables that end at
        // 500, a box of 108 bytes there and a packet of 100 bytes at 508, the rest begins at 608.
        // Repeated changes so replace the packet instead of piling up copies.
        const bool isOld = !m_xmp.isEmpty() && top.at == behind && top.type == boxType("mdat") &&
                           quint64(top.at + top.head) == m_oldXmp.offset &&
                           quint64(top.size - top.head) == m_oldXmp.length;
        if (isOld)
            return behind + top.size;
    }
    return behind;
}

// Whether an item other than the packet that is replaced has bytes there.
bool HeicEditor::standsBetween(qint64 from, qint64 to) const
{
    for (const HeicTables::Location &location : m_tables.locations) {
        // Rows that count within `idat` or another item are no places in the file.
        if (location.method != 0 || location.reference != 0 || (!m_xmp.isEmpty() && location.id == m_xmpItem))
            continue;
        for (const HeicTables::Extent &extent : location.extents) {
            const quint64 at = location.base + extent.offset;
            // A length of 0 means up to the end of the file.
            const quint64 end = extent.length ? at + extent.length : quint64(m_source.size());
            if (at < quint64(to) && end > quint64(from))
                return true;
        }
    }
    return false;
}

// Lays the file out as the old bytes before `meta`, the new `meta`, the new packet if there is
// one, and the old bytes from restAt() on.
Result<QList<FilePiece>> HeicEditor::pieces() const
{
    constexpr qint64 boxHead = 8;
    const qint64 rest = restAt();
    const qint64 metaAt = m_tables.meta.at;
    // The size has to be known before the offsets inside are. It is the same for any arguments,
    // because locationsBox() chooses its field widths without looking at them.
    const qint64 metaSize = metaBox(0, 0).size();
    const qint64 xmpSize = m_xmp.isEmpty() ? 0 : m_xmp.size() + boxHead;
    // How far the rest moves. With `meta` at 32, a new size of 510, a packet box of 1008 and a
    // rest from 532 on, it is 32 + 510 + 1008 - 532 = 1018.
    const qint64 shift = metaAt + metaSize + xmpSize - rest;
    for (const IsoBox &top : m_tables.top) {
        // Sequences keep file positions in tables of their own, which aren't rewritten here. They
        // would point to wrong bytes as soon as the rest moves.
        if (shift != 0 && (top.type == boxType("moov") || top.type == boxType("moof")))
            return Failure{QCoreApplication::translate("MetadataWriter", "image sequences can't be changed")};
    }
    // The bytes between are replaced, so an item stored there would lose its data.
    if (standsBetween(metaAt, rest))
        return Failure{QCoreApplication::translate("MetadataWriter", "damaged container")};
    QList<FilePiece> pieces;
    keep(pieces, 0, metaAt, m_patches);
    pieces.append(FilePiece::fresh(metaBox(shift, metaAt + metaSize + boxHead)));
    if (!m_xmp.isEmpty())
        pieces.append(FilePiece::fresh(box(boxType("mdat"), m_xmp)));
    keep(pieces, rest, m_source.size(), m_patches);
    return pieces;
}

// Keeps the order of the old children and copies those it doesn't know byte by byte.
QByteArray HeicEditor::metaBox(qint64 shift, qint64 xmpAt) const
{
    // The version and flags of the box, which stand before its children.
    QByteArray body = m_tables.metaBody.first(4);
    bool hasReferences = false;
    for (const IsoBox &child : m_tables.children) {
        if (child.type == boxType("iinf"))
            body += itemsBox();
        else if (child.type == boxType("iprp"))
            body += propertiesBox(child.body);
        else if (child.type == boxType("iloc"))
            body += locationsBox(shift, xmpAt);
        else if (child.type == boxType("iref")) {
            hasReferences = true;
            body += referencesBox();
        } else {
            // Child positions count from behind those four bytes.
            QByteArray same = m_tables.metaBody.mid(4 + child.at, child.size);
            if (child.type == boxType("idat")) {
                // Patches here count from the content of `idat`, so the length of its head is
                // added.
                for (const ExifEditor::Patch &patch : m_dataPatches)
                    same.replace(child.head + patch.at, patch.bytes.size(), patch.bytes);
            }
            body += same;
        }
    }
    // A file without references gets the table when setXmp() has added the first one.
    if (!hasReferences && !m_tables.references.isEmpty())
        body += referencesBox();
    return box(boxType("meta"), body);
}

QByteArray HeicEditor::itemsBox() const
{
    QByteArray body;
    appendNumber(body, m_tables.itemsHead, 4);
    // The count has 2 bytes in version 0 and 4 in later ones; readItems() steps over it by the
    // same rule.
    appendNumber(body, m_tables.items.size(), m_tables.itemsHead >> 24 ? 4 : 2);
    for (const HeicTables::Item &item : m_tables.items)
        body += item.box;
    return box(boxType("iinf"), body);
}

QByteArray HeicEditor::referencesBox() const
{
    // Version 0 has item numbers of 2 bytes, later ones of 4. setXmp() has made sure that a new
    // number fits.
    const int idWidth = m_tables.referencesHead >> 24 ? 4 : 2;
    QByteArray body;
    appendNumber(body, m_tables.referencesHead, 4);
    for (const HeicTables::Reference &reference : m_tables.references) {
        QByteArray row;
        appendNumber(row, reference.from, idWidth);
        appendNumber(row, reference.to.size(), 2);
        for (const quint32 to : reference.to)
            appendNumber(row, to, idWidth);
        body += box(reference.type, row);
    }
    return box(boxType("iref"), body);
}

QByteArray HeicEditor::propertiesBox(QByteArrayView old) const
{
    QByteArray body;
    const auto children = HeicTables::boxes(old).value_or(QList<IsoBox>());
    for (const IsoBox &child : children) {
        // The boxes are joined in the order of their numbers, as rows name a property by its
        // position here.
        if (child.type == boxType("ipco"))
            body += box(child.type, m_properties.join());
        else if (child.type == boxType("ipma"))
            body += associationsBox();
        else
            body += old.sliced(child.at, child.size).toByteArray();
    }
    return box(boxType("iprp"), body);
}

QByteArray HeicEditor::associationsBox() const
{
    constexpr qsizetype mostNarrow = 127;
    // One byte leaves 7 bits for the number, so from 128 properties on flag 1 switches to 2 bytes.
    // A flag that was set already stays.
    const quint32 head = m_tables.associationsHead | (m_properties.size() > mostNarrow ? 1 : 0);
    const int width = head & 1 ? 2 : 1;
    QByteArray body;
    appendNumber(body, head, 4);
    appendNumber(body, m_tables.associations.size(), 4);
    for (const HeicTables::Association &association : m_tables.associations) {
        appendNumber(body, association.id, head >> 24 ? 4 : 2);
        appendNumber(body, association.properties.size(), 1);
        // The top bit says that the property is essential: number 5 becomes 0x85 in one byte,
        // 0x8005 in two.
        for (const auto &[property, essential] : association.properties)
            appendNumber(body, property | (essential ? 1u << (8 * width - 1) : 0), width);
    }
    return box(boxType("ipma"), body);
}

QByteArray HeicEditor::locationsBox(qint64 shift, qint64 xmpAt) const
{
    constexpr qint64 spare = 1 << 20;
    const HeicTables::FieldWidths &widths = m_tables.widths;
    // Decided by the old size, the packet and a reserve for growing tables, not by `shift`: the
    // measuring call in pieces() and the final one must come to the same widths.
    const bool isLarge = m_source.size() + m_xmp.size() + spare > 0xFFFFFFFFLL;
    const int offsetWidth = isLarge ? 8 : std::max(widths.offset, 4);
    const int lengthWidth = isLarge ? 8 : std::max(widths.length, 4);
    const int idWidth = widths.version < 2 ? 2 : 4;
    const qint64 rest = restAt();
    QByteArray body;
    appendNumber(body, quint32(widths.version) << 24, 4);
    appendNumber(body, offsetWidth << 4 | lengthWidth, 1);
    appendNumber(body, widths.base << 4 | widths.index, 1);
    appendNumber(body, m_tables.locations.size(), idWidth);
    for (const HeicTables::Location &location : m_tables.locations) {
        // Offsets that don't count from the start of the file keep their base and aren't shifted.
        const bool inFile = location.method == 0 && location.reference == 0;
        appendNumber(body, location.id, idWidth);
        if (widths.version > 0)
            appendNumber(body, location.method, 2);
        appendNumber(body, location.reference, 2);
        // Extents of one item may lie on both sides of the tables and move differently, which a
        // common base couldn't express.
        appendNumber(body, inFile ? 0 : location.base, widths.base); // folded into the extents below
        appendNumber(body, location.extents.size(), 2);
        for (const HeicTables::Extent &extent : location.extents) {
            qint64 at = qint64(extent.offset);
            quint64 length = extent.length;
            if (inFile && !m_xmp.isEmpty() && location.id == m_xmpItem) {
                at = xmpAt;
            } else if (inFile) {
                at += qint64(location.base);
                // Written out as a number, measured in the old file before `at` is shifted.
                if (length == 0) // to the end of the file
                    length = m_source.size() - at;
                // What lies before the tables stays in place. With a rest from 532 on and a shift
                // of 1018, base 1000 and offset 24 become 2042.
                if (at >= rest)
                    at += shift;
            }
            appendNumber(body, extent.index, widths.index);
            appendNumber(body, at, offsetWidth);
            appendNumber(body, length, lengthWidth);
        }
    }
    return box(boxType("iloc"), body);
}
