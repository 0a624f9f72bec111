/*
 * Reads the turn and XMP of a HEIC file and turns a requested change into pieces of a new file.
 * Both ways start by parsing the tables anew from the source and pass on its failure. Editing
 * writes nothing itself; it feeds a HeicEditor and answers its pieces.
 */
#include "HeicMetadata.h"

#include "Platform/Metadata/HeicEditor.h"

#include <zlib.h>

namespace
{
// Packets may be stored compressed; a small one can claim to be huge.
QByteArray inflated(const QByteArray &packed)
{
    // 15 allows the largest window, and 32 makes zlib recognise zlib and gzip heads by itself.
    constexpr int anyHeader = 15 + 32;
    constexpr qsizetype largest = 64 << 20;
    z_stream stream{};
    if (inflateInit2(&stream, anyHeader) != Z_OK)
        return {};
    stream.next_in = reinterpret_cast<Bytef *>(const_cast<char *>(packed.constData()));
    stream.avail_in = uInt(packed.size());
    QByteArray result;
    QByteArray block(64 * 1024, Qt::Uninitialized);
    int state = Z_OK;
    // Input that runs out early ends the loop through an error state, and the limit is checked
    // before each block of 64 KiB.
    while (state == Z_OK && result.size() < largest) {
        stream.next_out = reinterpret_cast<Bytef *>(block.data());
        stream.avail_out = uInt(block.size());
        state = inflate(&stream, Z_NO_FLUSH);
        result.append(block.constData(), block.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    // A packet that is cut off or too large gives nothing rather than its first part.
    return state == Z_STREAM_END ? result : QByteArray();
}

void readXmp(PhotoMetadata &metadata, const ByteSource &source, const HeicTables &tables)
{
    const quint32 id = tables.describing(boxType("mime"), HeicTables::XmpContentType);
    if (id == 0)
        return;
    QByteArray packet = tables.itemData(source, id).value_or(QByteArray());
    for (const HeicTables::Item &item : tables.items) {
        // The name of the encoding isn't looked at: any that is given counts as compressed.
        if (item.id == id && !item.encoding.isEmpty())
            packet = inflated(packet);
    }
    metadata.xmp = XmpTree::parse(packet);
    metadata.isDamaged = !metadata.xmp;
}
} // namespace

Result<PhotoMetadata> HeicMetadata::read(const ByteSource &source)
{
    const auto tables = HeicTables::read(source);
    if (!tables)
        return tables.failure();
    PhotoMetadata metadata;
    // The turn comes from the properties of the primary picture, not from the EXIF block.
    metadata.orientation = tables->orientation(tables->primary);
    readXmp(metadata, source, *tables);
    return metadata;
}

Result<QList<FilePiece>> HeicMetadata::edit(const ByteSource &source, const MetadataChange &change)
{
    const auto tables = HeicTables::read(source);
    if (!tables)
        return tables.failure();
    HeicEditor editor(source, *tables);
    ExifEditor::Values values{std::nullopt, change.rating};
    // Four quarter turns change nothing: 4 & 3 is 0, while -1 & 3 is 3 and counts as a turn.
    if (change.turns & 3) {
        // EXIF gets the same orientation that turn() works out from its own copy of the tables, so
        // the two agree.
        values.orientation = Orientation::turned(tables->orientation(tables->primary), change.turns);
        editor.turn(change.turns);
    }
    editor.setExif(values);
    if (change.xmp) {
        if (const auto placed = editor.setXmp(change.xmp->packet()); !placed)
            return placed.failure();
    }
    return editor.pieces();
}
