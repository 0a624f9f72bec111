#include "Platform/Metadata/ExifReader.h"
#include "Platform/Metadata/IptcRecords.h"
#include "Platform/Metadata/PhotoMetadata.h"
#include "Platform/Metadata/RawFiles.h"
#include "Support/Damage.h"
#include "Support/PhotoFiles.h"

#include <gtest/gtest.h>

namespace
{
// Metadata of every kind, so that damage finds something to hit.
QByteArray withMetadata(const QByteArray &photo)
{
    XmpTree tree;
    tree.set({Xmp::DublinCore, "title"}, QString(70000, u'x'));
    const auto pieces = MetadataEditor::edit(ByteSource(photo), {&tree, 1});
    QByteArray file;
    for (const FilePiece &piece : *pieces)
        file += piece.bytes + photo.mid(piece.from, piece.length);
    return file;
}

void readAndEdit(const QByteArray &file)
{
    ExifReader::read(file);
    const ByteSource source(file);
    auto metadata = PhotoMetadata::read(source);
    if (!metadata)
        return;
    XmpTree tree = metadata->xmp ? std::move(*metadata->xmp) : XmpTree();
    tree.set({Xmp::Basic, "Rating"}, QStringLiteral("3"));
    MetadataChange change{&tree, 1};
    change.iptcKeywords = QStringList{QStringLiteral("lake")};
    change.rating = 3;
    const auto pieces = MetadataEditor::edit(source, change);
    for (const FilePiece &piece : pieces ? *pieces : QList<FilePiece>()) {
        ASSERT_GE(piece.from, 0);
        ASSERT_GE(piece.length, 0);
        ASSERT_LE(piece.from + piece.length, file.size());
    }
}
} // namespace

TEST(MetadataFuzz, DamagedPhotosNeitherCrashNorHang)
{
    const QImage photo = PhotoFiles::fourFields({48, 32});
    const QByteArray jpeg = PhotoFiles::jpeg(photo, {6, PhotoFiles::jpeg(photo.scaled(16, 12)), true});
    const QByteArray heic = PhotoFiles::heic(photo, 5);
    Damage::fuzz(RawFiles::all() << jpeg << withMetadata(jpeg) << heic << withMetadata(heic)
                                 << PhotoFiles::dng(photo, 6, 32),
                 readAndEdit);
}

TEST(MetadataFuzz, DamagedPacketsAndRecordsNeitherCrashNorHang)
{
    XmpTree tree;
    tree.set({Xmp::DublinCore, "subject"},
             XmpValue::list(XmpValue::Kind::Bag, {QStringLiteral("family"), QStringLiteral("lake")}));
    IptcRecords records;
    records.setTexts(IptcRecords::Keywords, {QStringLiteral("family"), QStringLiteral("lake")});
    Damage::fuzz({tree.packet(0), records.segment()}, [](const QByteArray &bytes) {
        if (const auto damaged = XmpTree::parse(bytes))
            damaged->value({Xmp::DublinCore, "subject"});
        IptcRecords(bytes).texts(IptcRecords::Keywords);
    });
}
