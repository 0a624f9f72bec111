#include "Platform/Metadata/Imprint.h"

#include "Platform/Metadata/RawFiles.h"
#include "Support/Damage.h"
#include "Support/ExifTool.h"

#include <QTemporaryDir>
#include <gtest/gtest.h>

using RawFiles::big, RawFiles::box, RawFiles::little;

// Photos of every kind, with an encoded picture and what somebody has written around it.
namespace
{
// Cameras may fill the place in front of the picture, and other data may follow it.
template <int width>
QByteArray jpeg(const QByteArray &picture, const QByteArray &note)
{
    const auto segment = [](const char *marker, const QByteArray &data) {
        return marker + big(data.size() + 2, 2) + data;
    };
    return "\xFF\xD8" + segment("\xFF\xFE", note) + segment("\xFF\xC0", big(8, 1) + big(4000, 2) + big(width, 2)) +
           (note.isEmpty() ? "\xFF\xFF" : "") + "\xFF\xDA" + picture + "\xFF\xD9" + note;
}

// Cut into three tiles.
QByteArray heic(const QByteArray &picture, const QByteArray &note)
{
    const auto fullBox = [](const char *type, const QByteArray &body) { return box(type, big(0, 4) + body); };
    const qsizetype tile = picture.size() / 3;
    const auto start = [&](qsizetype at) {
        QByteArray places = big(0x4400, 2) + big(3, 2);
        for (int id = 2; id <= 4; ++id)
            places += big(id, 2) + big(0, 2) + big(1, 2) + big(at + (id - 2) * tile, 4) + big(tile, 4);
        const QByteArray tiles = box("dimg", big(1, 2) + big(3, 2) + big(2, 2) + big(3, 2) + big(4, 2));
        return box("ftyp", "heic") +
               fullBox("meta", fullBox("pitm", big(1, 2)) + fullBox("iloc", places) + fullBox("iref", tiles)) +
               box("free", note);
    };
    return start(start(0).size() + 8) + box("mdat", picture);
}

QByteArray directory(const QList<std::pair<quint16, qint64>> &entries, qint64 next = 0)
{
    QByteArray bytes = little(entries.size(), 2);
    for (const auto &[tag, value] : entries)
        bytes += little(tag, 2) + little(4, 2) + little(1, 4) + little(value, 4);
    return bytes + little(next, 4);
}

// The sensor's data has a directory inside the first one, which describes a preview: here the note, which may be
// longer.
QByteArray nikon(const QByteArray &picture, const QByteArray &note)
{
    constexpr qint64 sensorAt = 8 + 2 + 4 * 12 + 4, dataAt = sensorAt + 2 + 3 * 12 + 4;
    return "II*" + QByteArray(1, '\0') + little(8, 4) +
           directory({{0x0106, 34892}, {0x0111, dataAt}, {0x0117, note.size()}, {0x014A, sensorAt}}) +
           directory({{0x0106, 32803}, {0x0111, dataAt + note.size()}, {0x0117, picture.size()}}) + note + picture;
}

// The second directory holds a thumbnail, or nothing once that was removed.
QByteArray canon(const QByteArray &picture, const QByteArray &note)
{
    const auto second = [&](qint64 next) {
        return note.isEmpty() ? directory({}, next) : directory({{0x0202, note.size()}}, next);
    };
    const qint64 secondAt = 8 + 2 + 12 + 4, thirdAt = secondAt + second(0).size(), dataAt = thirdAt + 2 + 2 * 12 + 4;
    return "II*" + QByteArray(1, '\0') + little(8, 4) + directory({{0x0100, 3504}}, secondAt) + second(thirdAt) +
           directory({{0x0111, dataAt + note.size()}, {0x0117, picture.size()}}) + note + picture;
}

QByteArray newCanon(const QByteArray &picture, const QByteArray &note)
{
    return box("ftyp", "crx ") + box("uuid", note) + box("mdat", picture);
}

QByteArray oldCanon(const QByteArray &picture, const QByteArray &note)
{
    return "II" + little(26, 4) + "HEAPCCDR" + QByteArray(12, '\0') + picture + note;
}

QByteArray fuji(const QByteArray &picture, const QByteArray &note)
{
    return QByteArray("FUJIFILMCCD-RAW ").leftJustified(100, '0') + big(108 + note.size(), 4) + big(picture.size(), 4) +
           note + picture;
}

QByteArray minolta(const QByteArray &picture, const QByteArray &note)
{
    return QByteArray("\0MRM", 4) + big(note.size(), 4) + note + picture;
}

QByteArray panasonic(const QByteArray &picture, const QByteArray &note)
{
    return "IIU" + QByteArray(1, '\0') + little(8, 4) + directory({{0x0118, 26 + note.size()}}) + note + picture;
}

struct Kind {
    const char *name;
    QByteArray (*file)(const QByteArray &picture, const QByteArray &note);
    qint64 imprint; // of the first picture, as databases hold it
};
constexpr qint64 ofLength = 6684066906414584397, ofSensor = -335999671469666299;
constexpr Kind kinds[] = {{"JPEG", jpeg<6000>, -3463872939060715785},
                          {"JPEG of a clear sky", jpeg<12000>, 6084420036781797249},
                          {"HEIC", heic, ofLength},
                          {"NEF", nikon, ofLength},
                          {"CR2", canon, ofLength},
                          {"CR3", newCanon, ofLength},
                          {"RAF", fuji, ofLength},
                          {"CRW", oldCanon, ofSensor},
                          {"MRW", minolta, ofSensor},
                          {"RW2", panasonic, ofSensor}};

// As if it was encoded. Pictures of one sky begin in the same way.
QByteArray picture(quint32 number)
{
    constexpr qsizetype size = 1'200'000, sky = 100'000;
    QByteArray bytes(size, '\0');
    quint32 noise = 1;
    for (qsizetype i = 0; i < size; ++i) {
        noise = (i == sky ? number : noise) * 1664525 + 1013904223;
        bytes[i] = char(noise >> 25);
    }
    return bytes;
}

std::optional<qint64> imprint(const QByteArray &file)
{
    return Imprint::of(ByteSource(file));
}
} // namespace

TEST(Imprint, IsThatOfThePictureWhateverIsWrittenAroundIt)
{
    const QByteArray one = picture(1), other = picture(2), note(60'000, 'x');
    for (const Kind &kind : kinds) {
        EXPECT_EQ(imprint(kind.file(one, {})), kind.imprint) << kind.name;
        EXPECT_EQ(imprint(kind.file(one, note)), kind.imprint) << kind.name;
        EXPECT_NE(imprint(kind.file(other, {})), kind.imprint) << kind.name;
    }
}

TEST(Imprint, IsThePhotosOrNothingWhileItsFileIsCopied)
{
    for (const Kind &kind : kinds) {
        const QByteArray file = kind.file(picture(1), "a caption");
        for (const qsizetype copied : {qsizetype(1000), file.size() / 4, file.size() * 2 / 5, file.size() * 9 / 10}) {
            const QByteArray part = file.first(copied);
            for (const QByteArray &now : {part, part.leftJustified(file.size(), '\0')}) {
                const auto number = imprint(now);
                EXPECT_EQ(number.value_or(kind.imprint), kind.imprint) << kind.name << ", " << copied << " bytes";
                EXPECT_FALSE(number && copied == 1000) << kind.name;
            }
        }
    }
}

TEST(Imprint, StaysWhenAnotherProgramWritesIntoPhotos)
{
    const QImage photo = PhotoFiles::fourFields({480, 320});
    const QByteArray thumbnail = PhotoFiles::jpeg(photo.scaled(48, 32));
    QTemporaryDir folder;
    for (const auto &[name, bytes] : {std::pair("a.jpg", PhotoFiles::jpeg(photo, {6, thumbnail})),
                                      {"a.heic", PhotoFiles::heic(photo, 6)},
                                      {"a.dng", PhotoFiles::dng(photo, 6, 320)}}) {
        const QString path = folder.filePath(QLatin1String(name));
        QFile file(path);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size());
        file.close();
        const auto before = Imprint::read(path);
        EXPECT_TRUE(before) << name;
        for (const QStringList &change : {QStringList{"-XMP:Title=" + QString(3000, u'x'), "-EXIF:Artist=me"},
                                          {"-Orientation=1", "-n", "-GPSLatitude=46.5"},
                                          {"-ThumbnailImage=", "-XMP:all="}}) {
            const qint64 size = QFileInfo(path).size();
            ExifTool::run(QStringList{"-overwrite_original", "-m"} + change + QStringList{path});
            EXPECT_NE(QFileInfo(path).size(), size) << name << qPrintable(change.first());
            EXPECT_EQ(Imprint::read(path), before) << name << qPrintable(change.first());
        }
    }
}

TEST(Imprint, DamagedPhotosNeitherCrashNorHang)
{
    QList<QByteArray> files;
    for (const Kind &kind : kinds)
        files << kind.file(picture(1), {});
    Damage::fuzz(files, [](const QByteArray &file) { imprint(file); });
}
