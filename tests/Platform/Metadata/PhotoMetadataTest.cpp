#include "Platform/Metadata/PhotoMetadata.h"

#include "Platform/Formats/ImageFile.h"
#include "Platform/Metadata/ByteReader.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/Metadata/ExtendedXmp.h"
#include "Platform/Metadata/HeicTables.h"
#include "Platform/Metadata/JpegSegments.h"
#include "Support/ExifTool.h"
#include "Support/PhotoFiles.h"

#include <QDir>
#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
const XmpName rating{Xmp::Basic, "Rating"};
const XmpName title{Xmp::DublinCore, "title"};

QImage photo()
{
    return PhotoFiles::fourFields({47, 33}).scaled(94, 66);
}

QByteArray edited(const QByteArray &file, const MetadataChange &change)
{
    const auto pieces = MetadataEditor::edit(ByteSource(file), change);
    EXPECT_TRUE(pieces) << pieces.reason().toStdString();
    QByteArray result;
    for (const FilePiece &piece : pieces ? *pieces : QList<FilePiece>())
        result += piece.bytes + file.mid(piece.from, piece.length);
    return result;
}

// The compressed picture as it stands in the file.
QByteArray codedPicture(const QByteArray &file)
{
    const ByteSource source(file);
    if (const auto head = JpegSegments::head(source))
        return file.sliced(head->end);
    const auto tables = HeicTables::read(source);
    return tables ? tables->itemData(source, tables->primary).value_or(QByteArray()) : QByteArray();
}

QByteArray shown(const QByteArray &file)
{
    const auto image = ImageFile::fromBytes(file);
    return image ? PhotoFiles::fields(image->decode(94)) : QByteArray();
}

// "RGBW" after a quarter turn clockwise.
QByteArray turned(QByteArray fields, int turns)
{
    for (; turns > 0; --turns)
        fields = QByteArray(1, fields[2]) + fields[0] + fields[3] + fields[1];
    return fields;
}

QByteArray segment(quint8 marker, const QByteArray &data)
{
    QByteArray bytes("\xFF");
    bytes += char(marker);
    appendNumber(bytes, data.size() + 2, 2);
    return bytes + data;
}

void save(const QString &path, const QByteArray &bytes)
{
    QFile file(path);
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write(bytes);
}

QByteArray load(const QString &path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}
} // namespace

TEST(PhotoMetadata, EveryOrientationTurnsAndThePixelsStay)
{
    for (int orientation = 1; orientation <= 8; ++orientation) {
        for (const QByteArray &file :
             {PhotoFiles::jpeg(photo(), {orientation}), PhotoFiles::heic(photo(), orientation)}) {
            const QByteArray before = shown(file);
            ASSERT_FALSE(before.contains('?')) << orientation;
            for (int turns = 0; turns < 4; ++turns) {
                XmpTree tree;
                tree.set(rating, QStringLiteral("4"));
                const QByteArray after = edited(file, {&tree, turns});
                EXPECT_EQ(shown(after), turned(before, turns)) << orientation << " turned by " << turns;
                EXPECT_EQ(codedPicture(after), codedPicture(file));
                const auto read = PhotoMetadata::read(ByteSource(after));
                ASSERT_TRUE(read && read->xmp);
                EXPECT_EQ(read->xmp->text(rating), QStringLiteral("4"));

                const QByteArray back = edited(after, {nullptr, 4 - turns});
                EXPECT_EQ(shown(back), before) << orientation << " turned by " << turns << " and back";
                EXPECT_EQ(PhotoMetadata::read(ByteSource(back))->xmp->text(rating), QStringLiteral("4"));
            }
        }
    }
}

TEST(PhotoMetadata, OtherProgramsReadWhatWasWritten)
{
    QTemporaryDir folder;
    QStringList paths;
    const QList<QByteArray> files{PhotoFiles::jpeg(photo(), {1}), PhotoFiles::heic(photo(), 1)};
    for (qsizetype i = 0; i < files.size(); ++i) {
        XmpTree tree;
        tree.set(rating, QStringLiteral("2"));
        tree.set(title, QString(200000, u'x')); // more than a JPEG segment holds
        QByteArray file = edited(files[i], {&tree, 0});
        tree = std::move(*PhotoMetadata::read(ByteSource(file))->xmp);
        tree.set(rating, QStringLiteral("4"));
        file = edited(file, {&tree, 1}); // a second time: the first packet must be gone
        EXPECT_LT(file.size(), files[i].size() + 210000);
        paths.append({folder.filePath(QString::number(i)), folder.filePath(QStringLiteral("before%1").arg(i))});
        save(paths[2 * i], file);
        save(paths[2 * i + 1], files[i]);
    }
    const QJsonArray found = ExifTool::read(paths);
    ASSERT_EQ(found.size(), 4);
    const QString validate = QStringLiteral("ExifTool:Validate");
    for (const int i : {0, 2}) {
        const QJsonObject fields = found[i].toObject();
        EXPECT_EQ(fields[QStringLiteral("XMP-xmp:Rating")].toInt(), 4);
        EXPECT_EQ(fields[QStringLiteral("XMP-dc:Title")].toString().size(), 200000);
        EXPECT_EQ(fields[validate], found[i + 1].toObject()[validate]);
    }
    EXPECT_EQ(found[0].toObject()[QStringLiteral("IFD0:Orientation")].toInt(), 6);
    EXPECT_EQ(found[2].toObject()[QStringLiteral("QuickTime:Rotation")].toInt(), 270);
}

TEST(PhotoMetadata, MakersNotesNeitherMoveNorChange)
{
    // A photo without an orientation, whose maker's note says where it stands.
    const QByteArray note = "MAKER-NOTE";
    QByteArray block("MM\0\x2A\0\0\0\x08\0\x01\x92\x7C\0\x07\0\0\0\x0A\0\0\0\x1A\0\0\0\0", 26);
    block += note;
    const QByteArray plain = PhotoFiles::jpeg(photo());
    const QByteArray file = plain.first(2) + segment(0xE1, QByteArray("Exif\0\0", 6) + block) +
                            segment(0xE2, "someone's own") + codedPicture(plain);
    const QByteArray after = edited(file, {nullptr, 3});
    const auto head = JpegSegments::head(ByteSource(after));
    const QByteArray changed = head->block(JpegSegments::App1, JpegSegments::ExifIdentifier);
    EXPECT_EQ(ExifReader::readBlock(changed).orientation, 8);
    EXPECT_EQ(changed.mid(8, block.size() - 8), block.sliced(8));
    EXPECT_EQ(head->segments[1].data, "someone's own");
}

TEST(PhotoMetadata, UnusualExifIsTurnedOrLeftAlone)
{
    const QByteArray plain = PhotoFiles::jpeg(photo());
    const auto withExif = [&](const QByteArray &block) {
        return plain.first(2) + segment(0xE1, QByteArray("Exif\0\0", 6) + block) + plain.sliced(2);
    };
    // The orientation as a signed number of four bytes.
    const QByteArray large =
        withExif(QByteArray("MM\0\x2A\0\0\0\x08\0\x01\x01\x12\0\x09\0\0\0\x01\0\0\0\x06\0\0\0\0", 26));
    EXPECT_EQ(PhotoMetadata::read(ByteSource(edited(large, {nullptr, 1})))->orientation, 3);
    // A directory that claims more entries than there are.
    const QByteArray cut = withExif(QByteArray("MM\0\x2A\0\0\0\x08\0\x07\x01\x0F\0\x02\0\0\0\x03Me\0\0", 22));
    EXPECT_FALSE(MetadataEditor::edit(ByteSource(cut), {nullptr, 1}));
    EXPECT_EQ(edited(cut, {nullptr, 0, {}, 5}), cut);
}

TEST(PhotoMetadata, APictureInsideTheTablesStaysThere)
{
    QByteArray file = PhotoFiles::heic(photo(), 1);
    QByteArray place;
    appendNumber(place, file.indexOf("mdat") + 4, 4);
    ASSERT_EQ(file.count(place), 1);
    EXPECT_TRUE(MetadataEditor::edit(ByteSource(file), {nullptr, 1}));
    file.replace(place, QByteArray("\0\0\0\x28", 4)); // the tables are written anew, so nothing there keeps its place
    EXPECT_FALSE(MetadataEditor::edit(ByteSource(file), {nullptr, 1}));
}

TEST(PhotoMetadata, WhatPhonesLeaveBehindThePictureStays)
{
    const QByteArray photoAlone = PhotoFiles::heic(photo(), 1);
    for (const QByteArray &note : {QByteArray("\n"), QByteArray("phone{\"model\":\"X1\"}phone")}) {
        const QByteArray file = photoAlone + note;
        ASSERT_EQ(shown(file), shown(photoAlone));
        XmpTree tree;
        tree.set(rating, QStringLiteral("4"));
        const QByteArray after = edited(file, {&tree, 1});
        EXPECT_EQ(shown(after), turned(shown(photoAlone), 1));
        EXPECT_TRUE(after.endsWith(note));
    }
    EXPECT_FALSE(MetadataEditor::edit(ByteSource(photoAlone.chopped(9)), {nullptr, 1}));
}

TEST(PhotoMetadata, FurtherPicturesAreStillFound)
{
    const QByteArray second = PhotoFiles::jpeg(photo().scaled(16, 16));
    const QByteArray plain = PhotoFiles::jpeg(photo(), {1});
    const auto plainHead = JpegSegments::head(ByteSource(plain));
    const QByteArray metadata = plain.first(plainHead->end);
    const QByteArray coded = plain.sliced(plainHead->end);
    const QByteArray packet = XmpTree().packet();
    const QByteArray xmp = segment(0xE1, JpegSegments::XmpIdentifier.toByteArray() + packet);
    // The index stands in front of the XMP here, so that its distance to the second picture changes.
    const auto index = [&](quint32 size, quint32 offset) {
        QByteArray data("MPF\0MM\0\x2A\0\0\0\x08\0\x01\xB0\x02\0\x07\0\0\0\x20\0\0\0\x1A\0\0\0\0", 30);
        appendNumber(data, 0x20030000, 4);
        appendNumber(data, size, 4);
        data += QByteArray(8, '\0') + QByteArray(4, '\0');
        appendNumber(data, second.size(), 4);
        appendNumber(data, offset, 4);
        return segment(0xE2, data + QByteArray(4, '\0'));
    };
    const qsizetype firstSize = metadata.size() + index(0, 0).size() + xmp.size() + coded.size();
    const qsizetype start = metadata.size() + 8;
    const QByteArray file = metadata + index(firstSize, firstSize - start) + xmp + coded + second;
    const auto pictureAt = [&](const QByteArray &bytes) {
        const qsizetype at = bytes.indexOf(QByteArray("MPF\0", 4)) + 4;
        ByteReader row(QByteArrayView(bytes).sliced(at + 26 + 4));
        const quint64 size = row.number(4);
        row.take(8 + 4 + 4);
        EXPECT_EQ(at + row.number(4), size);
        return bytes.sliced(size);
    };
    ASSERT_EQ(pictureAt(file), second);

    XmpTree tree;
    tree.set(title, QString(30000, u'x'));
    EXPECT_EQ(pictureAt(edited(file, {&tree, 1})), second);
}

TEST(PhotoMetadata, NothingIsLostOrSaidTwiceInAnUnusualOrder)
{
    const XmpName source{Xmp::DublinCore, "source"};
    const auto packet = [](const XmpName &name, const char *text) {
        XmpTree tree;
        tree.set(name, QString::fromLatin1(text));
        tree.set(rating, QString::fromLatin1(text));
        XmpTree more;
        more.set({name.space, name.name + "More"}, QString::fromLatin1(text));
        tree.set({Xmp::Note, "HasExtendedXMP"}, QString::fromLatin1(ExtendedXmp::nameOf(more.body())));
        return segment(0xE1, JpegSegments::XmpIdentifier.toByteArray() + tree.packet(0)) +
               segment(0xE1, ExtendedXmp::segments(more.body()).first());
    };
    // The metadata stands behind the picture's tables, the XMP twice, each with a further packet, and there is a piece
    // of one that none of them names.
    const QByteArray plain = PhotoFiles::jpeg(photo(), {6});
    const auto head = JpegSegments::head(ByteSource(plain));
    const QByteArray scan = plain.sliced(head->end);
    const QByteArray stray = segment(0xE1, ExtendedXmp::segments("<unknown/>").first());
    QByteArray file = "\xFF\xD8";
    for (qsizetype i = 1; i < head->segments.size(); ++i)
        file += segment(head->segments[i].marker, head->segments[i].data);
    file += segment(0xE1, head->segments[0].data) + packet(title, "2") + stray + packet(source, "3") + scan;
    ASSERT_EQ(shown(file), shown(plain));

    auto read = PhotoMetadata::read(ByteSource(file));
    ASSERT_TRUE(read && read->xmp);
    EXPECT_EQ(read->xmp->text(rating), QStringLiteral("2"));
    read->xmp->set(rating, QStringLiteral("4"));
    const QByteArray after = edited(file, {&*read->xmp, 1});
    EXPECT_EQ(after.count(JpegSegments::XmpIdentifier.toByteArray()), 1);
    EXPECT_EQ(after.count("Exif"), 1);
    EXPECT_TRUE(after.contains(stray));
    EXPECT_EQ(shown(after), turned(shown(plain), 1));
    const auto now = PhotoMetadata::read(ByteSource(after));
    EXPECT_EQ(now->xmp->text(rating), QStringLiteral("4"));
    EXPECT_EQ(now->xmp->text(title), QStringLiteral("2"));
    EXPECT_EQ(now->xmp->text(source), QStringLiteral("3"));
    for (const XmpName &name : {title, source})
        EXPECT_TRUE(now->xmp->text({name.space, name.name + "More"})) << name.name.constData();
}

TEST(PhotoMetadata, APacketThatIsGoneWhollyIsNoDamage)
{
    XmpTree tree;
    tree.set(title, QString(200000, u'x'));
    const QByteArray file = edited(PhotoFiles::jpeg(photo(), {1}), {&tree, 0});
    const auto without = [&](int pieces) {
        const auto head = JpegSegments::head(ByteSource(file));
        QByteArray bytes = "\xFF\xD8";
        for (const JpegSegment &one : head->segments) {
            if (!one.data.startsWith(ExtendedXmp::Identifier) || pieces-- <= 0)
                bytes += segment(one.marker, one.data);
        }
        return bytes + file.sliced(head->end);
    };
    EXPECT_TRUE(PhotoMetadata::read(ByteSource(without(1)))->isDamaged);
    const QByteArray dropped = without(100);
    auto read = PhotoMetadata::read(ByteSource(dropped));
    ASSERT_TRUE(read && read->xmp && !read->isDamaged);
    read->xmp->set(rating, QStringLiteral("4"));
    EXPECT_FALSE(edited(dropped, {&*read->xmp, 0}).contains("HasExtendedXMP"));
}

TEST(PhotoMetadata, IptcKeywordsFollowWhereTheyAre)
{
    QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("a.jpg"));
    save(path, PhotoFiles::jpeg(photo(), {1}));
    ExifTool::run({QStringLiteral("-IPTC:Keywords=family"), QStringLiteral("-IPTC:Caption-Abstract=On the lake"),
                   QStringLiteral("-IFD0:Rating=2"), QStringLiteral("-overwrite_original"), path});
    const QByteArray file = load(path);
    ASSERT_EQ(PhotoMetadata::read(ByteSource(file))->iptcKeywords, QStringList{QStringLiteral("family")});

    MetadataChange change;
    change.iptcKeywords = QStringList{QStringLiteral("family"), QStringLiteral("Grüße")};
    change.rating = 5;
    save(path, edited(file, change));
    const QJsonObject fields = ExifTool::read({path})[0].toObject();
    EXPECT_EQ(fields[QStringLiteral("IPTC:Keywords")].toArray(),
              (QJsonArray{QStringLiteral("family"), QStringLiteral("Grüße")}));
    EXPECT_EQ(fields[QStringLiteral("IPTC:Caption-Abstract")].toString(), QStringLiteral("On the lake"));
    EXPECT_EQ(fields[QStringLiteral("IFD0:Rating")].toInt(), 5);
    EXPECT_EQ(ExifReader::read(path)->caption, QStringLiteral("On the lake"));

    // Where a careless program added fields of its own, the first ones hold, and its own stay.
    const auto head = JpegSegments::head(ByteSource(file));
    QByteArray block = head->block(JpegSegments::App13, "");
    const QByteArray twice = file.first(2) + segment(JpegSegments::App13, block) +
                             segment(JpegSegments::App13, block.replace("family", "forest")) + file.sliced(2);
    EXPECT_TRUE(edited(twice, change).contains("forest"));

    // A file without such fields gets none.
    const QByteArray plain = PhotoFiles::jpeg(photo(), {1});
    EXPECT_EQ(edited(plain, change), plain);
}
