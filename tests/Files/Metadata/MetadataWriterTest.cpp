#include "Files/Metadata/MetadataWriter.h"

#include "Platform/Metadata/Orientation.h"
#include "Platform/System/FileNames.h"
#include "Support/ExifTool.h"
#include "Support/PhotoFiles.h"

#include <QDir>
#include <QFile>
#include <QTemporaryDir>
#include <csignal>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

namespace
{
using Current = MetadataWriter::Current;
using Desired = MetadataWriter::Desired;
using Kind = MetadataWriter::Outcome::Kind;

QString text(const char *latin)
{
    return QString::fromLatin1(latin);
}

Current current(std::optional<qint64> rating, const char *label, const QStringList &keywords)
{
    return {rating, label ? std::optional(text(label)) : std::nullopt, keywords};
}

class MetadataWriterTest : public testing::Test
{
protected:
    QString save(const char *name, const QByteArray &bytes) const
    {
        QFile file(m_folder.filePath(text(name)));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(bytes);
        return file.fileName();
    }
    QByteArray load(const QString &path) const
    {
        QFile file(path);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
    QStringList names() const
    {
        return QDir(m_folder.path()).entryList(QDir::Files | QDir::Hidden | QDir::System, QDir::Name);
    }

    const QImage m_photo = PhotoFiles::fourFields({48, 32});
    const QTemporaryDir m_folder;
    const MetadataWriter m_writer;
};
} // namespace

TEST(MetadataWriter, FilesExpressDecisions)
{
    const QString pick = text("pickframe-pick");
    const QString reject = text("pickframe-reject");
    const struct {
        Current file;
        std::optional<Flag> flag;
        int rating;
    } cases[] = {
        {current(3, "Purple", {text("family"), reject}), Flag::Reject, 3},
        {current(7, nullptr, {reject, pick}), Flag::Pick, 5},
        {current(-1, "Green", {}), Flag::Reject, 0},
        {current({}, "Green", {}), Flag::Pick, 0},
        {current(2, "green", {}), {}, 2},
    };
    for (const auto &one : cases) {
        const Desired decision = MetadataWriter::decision(one.file);
        EXPECT_EQ(decision.flag, one.flag);
        EXPECT_EQ(decision.rating, one.rating);
    }
}

TEST(MetadataWriter, DecisionsAreLaidOverWhatFilesSay)
{
    const QString family = text("family");
    const QString pick = text("pickframe-pick");
    const QString reject = text("pickframe-reject");
    const struct {
        Current file;
        Desired desired;
        Current result;
    } cases[] = {
        {current(3, "Purple", {family, reject}), {Flag::Pick, 4}, current(4, "Green", {family, pick})},
        {current(3, "Purple", {family, reject}), {}, current(3, "Purple", {family})},
        {current(3, "Red", {reject}), {}, current(3, nullptr, {})},
        {current(3, "Red", {family}), {}, current(3, "Red", {family})},
        // Another program's reject gives way to the user's word, and only to that.
        {current(-1, nullptr, {}), {Flag::Pick, 0}, current(0, "Green", {pick})},
        {current(-1, nullptr, {}), {Flag::Reject, 0}, current(-1, "Red", {reject})},
        {current(-1, nullptr, {}), {{}, 0, 0, {}, false}, current(-1, nullptr, {})},
        // A label of another program gives way to a flag that the user chose, not to one that follows the stars.
        {current(5, "Blue", {}), {.flag = Flag::Pick, .rating = 5, .isFlagChosen = false}, current(5, "Blue", {})},
        {current(5, nullptr, {}),
         {.flag = Flag::Pick, .rating = 5, .isFlagChosen = false},
         current(5, "Green", {pick})},
    };
    for (const auto &one : cases)
        EXPECT_EQ(MetadataWriter::merged(one.file, one.desired), one.result);
}

TEST(MetadataWriter, OrientationsTurnAlongTheirRings)
{
    const int rows[9][5] = {{1, 6, 3, 8, 8}, {1, 6, 3, 8, 8}, {2, 7, 4, 5, 5}, {3, 8, 1, 6, 6}, {4, 5, 2, 7, 7},
                            {5, 2, 7, 4, 4}, {6, 3, 8, 1, 1}, {7, 4, 5, 2, 2}, {8, 1, 6, 3, 3}};
    for (int orientation = 0; orientation <= 8; ++orientation) {
        for (int turns = 0; turns < 4; ++turns)
            EXPECT_EQ(Orientation::turned(orientation, turns), rows[orientation][turns]);
        EXPECT_EQ(Orientation::turned(orientation, -1), rows[orientation][4]);
    }
}

TEST_F(MetadataWriterTest, WritesOnceAndNoMore)
{
    for (const QString &path :
         {save("a.JPG", PhotoFiles::jpeg(m_photo, {1})), save("b.heic", PhotoFiles::heic(m_photo, 1)),
          save("c.dng", PhotoFiles::dng(m_photo, 1, 16))}) {
        const auto written = m_writer.sync({Flag::Pick, 4, 1}, path);
        ASSERT_EQ(written.kind, Kind::Written) << written.reason.toStdString();
        const auto status = Files::status(path);
        EXPECT_EQ(written.size, status->size);
        EXPECT_EQ(written.modified, status->modified);
        const auto now = m_writer.read(path);
        EXPECT_EQ(now->rating, 4);
        EXPECT_EQ(now->label, text("Green"));
        EXPECT_EQ(now->keywords, QStringList{text("pickframe-pick")});

        const bool isRaw = path.endsWith(text("dng"));
        EXPECT_EQ(now->orientation, isRaw ? 6 : 1);
        EXPECT_EQ(m_writer.sync({Flag::Pick, 4, isRaw ? 1 : 0}, path).kind, Kind::Unchanged);
        EXPECT_EQ(m_writer.sync({Flag::Pick, 0, isRaw ? 1 : 0}, path).kind, Kind::Unchanged);
        EXPECT_EQ(Files::status(path), status);
    }
    EXPECT_EQ(names(), (QStringList{text("a.JPG"), text("b.heic"), text("c.dng"), text("c.xmp")}));
}

TEST_F(MetadataWriterTest, RawPhotosStayAndTheirSidecarsKeepWhatOthersWrote)
{
    const QByteArray raw = PhotoFiles::dng(m_photo, 6, 16);
    const QString path = save("Img_7.DNG", raw);
    XmpTree foreign;
    foreign.set({Xmp::CameraRaw, "Contrast2012"}, text("+12"));
    foreign.set({Xmp::DublinCore, "subject"}, XmpValue::list(XmpValue::Kind::Bag, {text("family")}));
    const QString sidecar = save("IMG_7.XMP", foreign.packet());
    EXPECT_EQ(m_writer.read(path)->keywords, QStringList{text("family")});
    EXPECT_EQ(m_writer.read(path)->orientation, 6);

    ASSERT_EQ(m_writer.sync({Flag::Reject, 2, 3}, path).kind, Kind::Written);
    EXPECT_EQ(load(path), raw);
    EXPECT_EQ(names(), (QStringList{text("IMG_7.XMP"), text("Img_7.DNG")}));
    const auto tree = XmpTree::parse(load(sidecar));
    ASSERT_TRUE(tree);
    EXPECT_EQ(tree->text({Xmp::CameraRaw, "Contrast2012"}), text("+12"));
    EXPECT_EQ(tree->text({Xmp::Tiff, "Orientation"}), text("1"));
    EXPECT_EQ(tree->text({Xmp::Basic, "Label"}), text("Red"));
    const auto now = m_writer.read(path);
    EXPECT_EQ(now->rawOrientation, 6);
    EXPECT_EQ(now->keywords, (QStringList{text("family"), text("pickframe-reject")}));

    // Who never turned the photo here leaves the turn that stands in the sidecar.
    ASSERT_EQ(m_writer.sync({.flag = Flag::Reject, .rating = 3, .isTurned = false}, path).kind, Kind::Written);
    EXPECT_EQ(m_writer.read(path)->orientation, 1);
}

TEST_F(MetadataWriterTest, WhatCannotBeReadIsNeverReplaced)
{
    const QString raw = save("a.dng", PhotoFiles::dng(m_photo, 1, 16));
    const QString sidecar = save("a.xmp", "<x:xmpmeta>cut off");
    QByteArray damaged = PhotoFiles::jpeg(m_photo, {1});
    const QByteArray packet = QByteArray("http://ns.adobe.com/xap/1.0/\0", 29) + "<not xml";
    damaged.insert(2, QByteArray("\xFF\xE1\0", 3) + char(packet.size() + 2) + packet);
    const QString jpeg = save("b.jpg", damaged);
    const QString note = save("c.jpg", "a text");
    const QStringList before = names();
    for (const QString &path : {raw, jpeg, note, m_folder.filePath(text("gone.jpg"))}) {
        const auto outcome = m_writer.sync({Flag::Pick, 5, 1}, path);
        EXPECT_EQ(outcome.kind, Kind::Failed) << path.toStdString();
        EXPECT_FALSE(outcome.reason.isEmpty());
    }
    EXPECT_EQ(load(sidecar), "<x:xmpmeta>cut off");
    EXPECT_EQ(load(jpeg), damaged);
    EXPECT_EQ(names(), before);
}

TEST_F(MetadataWriterTest, OlderFieldsDoNotContradictTheNewOnes)
{
    const QString path = save("a.jpg", PhotoFiles::jpeg(m_photo, {1}));
    ExifTool::run({text("-overwrite_original"), text("-n"), text("-IPTC:Keywords=lake"), text("-IFD0:Rating=1"),
                   text("-XMP-tiff:Orientation=1"), text("-XMP-microsoft:RatingPercent=1"), path});
    EXPECT_EQ(m_writer.read(path)->keywords, QStringList{text("lake")});
    ASSERT_EQ(m_writer.sync({Flag::Pick, 5, 1}, path).kind, Kind::Written);
    const QJsonObject fields = ExifTool::read({path})[0].toObject();
    const QJsonArray keywords{text("lake"), text("pickframe-pick")};
    EXPECT_EQ(fields[text("IPTC:Keywords")].toArray(), keywords);
    EXPECT_EQ(fields[text("XMP-dc:Subject")].toArray(), keywords);
    EXPECT_EQ(fields[text("IFD0:Rating")].toInt(), 5);
    EXPECT_EQ(fields[text("XMP-microsoft:RatingPercent")].toInt(), 99);
    EXPECT_EQ(fields[text("IFD0:Orientation")].toInt(), 6);
    EXPECT_EQ(fields[text("XMP-tiff:Orientation")].toInt(), 6);
}

// What other programs wrote in two places needn't be the same: only our own keywords follow from one to the other.
TEST_F(MetadataWriterTest, KeywordsOfOtherProgramsStayInBothPlaces)
{
    const QString path = save("a.jpg", PhotoFiles::jpeg(m_photo, {1}));
    // Without a mark that it is UTF-8.
    ExifTool::run({text("-overwrite_original"), text("-charset"), text("iptc=UTF8"), text("-XMP-dc:Subject=a"),
                   text("-IPTC:Keywords=a"), QStringLiteral("-IPTC:Keywords=grün"),
                   QStringLiteral("-IPTC:Caption-Abstract=Schön"), path});
    const auto keywords = [&](const char *field) {
        return ExifTool::read({path})[0].toObject()[text(field)].toVariant().toStringList();
    };
    const QString pick = text("pickframe-pick");
    ASSERT_EQ(m_writer.sync({Flag::Pick, 0}, path).kind, Kind::Written);
    EXPECT_EQ(keywords("XMP-dc:Subject"), (QStringList{text("a"), pick}));
    EXPECT_EQ(keywords("IPTC:Keywords"), (QStringList{text("a"), QStringLiteral("grün"), pick}));
    EXPECT_EQ(keywords("IPTC:Caption-Abstract"), QStringList{QStringLiteral("Schön")});
    ASSERT_EQ(m_writer.sync({}, path).kind, Kind::Written);
    EXPECT_EQ(keywords("IPTC:Keywords"), (QStringList{text("a"), QStringLiteral("grün")}));
}

TEST_F(MetadataWriterTest, PhotosWithoutADecisionLeaveTheFlagsThatAreThere)
{
    const Desired undecided{.isDecided = false, .isTurned = false};
    const QString raw = save("a.arw", PhotoFiles::dng(m_photo, 1, 16));
    const QString other = save("a.dng", PhotoFiles::dng(m_photo, 1, 16)); // with the same sidecar
    ASSERT_EQ(m_writer.sync({.flag = Flag::Pick}, raw).kind, Kind::Written);
    EXPECT_EQ(m_writer.sync(undecided, other).kind, Kind::Unchanged);
    EXPECT_EQ(m_writer.read(raw)->label, text("Green"));
    // The user took his pick back after it was written.
    EXPECT_EQ(m_writer.sync(undecided, raw).kind, Kind::Written);
    EXPECT_FALSE(m_writer.read(raw)->label);
    EXPECT_TRUE(m_writer.read(raw)->keywords.isEmpty());
}

TEST_F(MetadataWriterTest, PhotosWhoseNamesDifferByLetterCaseHaveTheirOwnSidecars)
{
    const QString first = save("a.dng", PhotoFiles::dng(m_photo, 1, 16));
    const QString second = save("A.dng", PhotoFiles::dng(m_photo, 1, 16));
    ASSERT_EQ(m_writer.sync({.rating = 5}, first).kind, Kind::Written);
    ASSERT_EQ(m_writer.sync({.rating = 2}, second).kind, Kind::Written);
    EXPECT_EQ(m_writer.read(first)->rating, 5);
    EXPECT_EQ(m_writer.read(second)->rating, 2);
}

TEST_F(MetadataWriterTest, SidecarsBeginWithWhatTheRawPhotoSays)
{
    const QString path = save("a.dng", PhotoFiles::dng(m_photo, 1, 16));
    ExifTool::run({text("-overwrite_original"), text("-XMP-crs:Exposure2012=+1.5"), text("-XMP-crs:HasSettings=True"),
                   text("-XMP-dc:Description=On the lake"), text("-XMP-xmp:Rating=2"), text("-XMP-dc:Subject=lake"),
                   path});
    const auto before = m_writer.read(path, true);
    ASSERT_EQ(before->edit->manual.exposure, 1.5);
    ASSERT_EQ(m_writer.sync({.rating = 4}, path).kind, Kind::Written);
    const auto now = m_writer.read(path, true);
    EXPECT_EQ(now->edit, before->edit);
    EXPECT_EQ(now->rating, 4);
    EXPECT_EQ(now->keywords, QStringList{text("lake")});
    const auto sidecar = XmpTree::parse(load(m_folder.filePath(text("a.xmp"))));
    EXPECT_EQ(sidecar->value({Xmp::DublinCore, "description"})->items.value(0).text, text("On the lake"));
}

TEST_F(MetadataWriterTest, SquareRawPhotosAreNotCroppedOnceMore)
{
    const QString path = save("a.dng", PhotoFiles::dng(PhotoFiles::fourFields({640, 480}), 1, 400, {80, 0, 480, 480}));
    XmpTree foreign;
    for (const auto &[name, value] :
         {std::pair("HasCrop", "True"), {"CropLeft", "0.125"}, {"CropRight", "0.875"}, {"CropTop", "0"}})
        foreign.set({Xmp::CameraRaw, name}, text(value));
    foreign.set({Xmp::CameraRaw, "CropBottom"}, text("1"));
    const QString sidecar = save("a.xmp", foreign.packet());
    EXPECT_EQ(m_writer.read(path, true)->edit, PhotoEdit());

    PhotoEdit edit;
    edit.crop = Crop{{0, 0, 0.5, 1}};
    ASSERT_EQ(m_writer.sync({{}, 0, 0, edit}, path).kind, Kind::Written);
    EXPECT_EQ(m_writer.read(path, true)->edit, edit);
    const auto tree = XmpTree::parse(load(sidecar));
    EXPECT_EQ(tree->text({Xmp::Tiff, "ImageWidth"}), text("640"));
    EXPECT_EQ(tree->text({Xmp::CameraRaw, "CropRight"}), text("0.500000"));
}

TEST_F(MetadataWriterTest, EditsTravelAndStayWithTheirPhoto)
{
    PhotoEdit edit;
    edit.manual.exposure = 0.35;
    edit.crop = Crop{{0.1, 0.2, 0.5, 0.6}, 1.5};
    edit.blackWhite.emplace();
    edit = edit.quantized();
    const auto holds = [this](const QString &path, int turns, const PhotoEdit &wanted) {
        const auto found = m_writer.read(path, true)->editAfter(turns);
        return found && found->looksSame(wanted);
    };
    for (const QString &path :
         {save("a.jpg", PhotoFiles::jpeg(m_photo, {1})), save("b.dng", PhotoFiles::dng(m_photo, 1, 16))}) {
        const int turns = path.endsWith(text("dng")) ? 1 : 0; // which a raw photo's own file never takes over
        ASSERT_EQ(m_writer.sync({{}, 0, 1, edit}, path).kind, Kind::Written);
        EXPECT_TRUE(holds(path, turns, edit));
        EXPECT_FALSE(m_writer.read(path, false)->edit);
        EXPECT_EQ(m_writer.sync({{}, 0, turns, edit}, path).kind, Kind::Unchanged);
        ASSERT_EQ(m_writer.sync({Flag::Pick, 3, turns}, path).kind, Kind::Written);
        EXPECT_TRUE(holds(path, turns, edit));

        // Turned here, the edit turns with it: the file needs nothing but its new orientation.
        ASSERT_EQ(m_writer.sync({Flag::Pick, 3, turns + 2, edit.turned(2)}, path).kind, Kind::Written);
        EXPECT_TRUE(holds(path, turns ? turns + 2 : 0, edit.turned(2)));

        PhotoEdit colour = edit.turned(2);
        colour.blackWhite.reset();
        ASSERT_EQ(m_writer.sync({{}, 0, turns ? turns + 2 : 0, colour}, path).kind, Kind::Written);
        EXPECT_TRUE(holds(path, turns ? turns + 2 : 0, colour));
    }
}

TEST_F(MetadataWriterTest, WhatOthersMakeOfAnEditStays)
{
    PhotoEdit edit;
    edit.manual.exposure = 0.35;
    const QString path = save("a.jpg", PhotoFiles::jpeg(m_photo, {1}));
    ASSERT_EQ(m_writer.sync({{}, 0, 0, edit}, path).kind, Kind::Written);
    save("a.jpg", load(path).replace("+0.35", "+0.85"));
    const auto exposure = [&] { return m_writer.read(path, true)->edit->manual.exposure; };
    ASSERT_EQ(exposure(), 0.85);
    EXPECT_EQ(m_writer.sync({{}, 0, 0, edit}, path).kind, Kind::Unchanged);
    EXPECT_EQ(m_writer.sync({Flag::Pick, 3, 0, edit}, path).kind, Kind::Written);
    EXPECT_EQ(exposure(), 0.85);
    edit.manual.exposure = 0.5; // until the user goes on here
    EXPECT_EQ(m_writer.sync({Flag::Pick, 3, 0, edit}, path).kind, Kind::Written);
    EXPECT_EQ(exposure(), 0.5);
}

// The program may die at any moment: each photo is whole then, old or new, and nothing is left beside it.
TEST_F(MetadataWriterTest, SurvivesBeingKilled)
{
    constexpr int photos = 200;
    constexpr int rounds = 8;
    const QByteArray jpeg = PhotoFiles::jpeg(m_photo, {1});
    const QByteArray heic = PhotoFiles::heic(m_photo, 1);
    QStringList paths;
    for (int i = 0; i < photos; ++i)
        paths.append(save(qPrintable(text("%1.%2").arg(i).arg(text(i % 2 ? "heic" : "jpg"))), i % 2 ? heic : jpeg));
    int done = 0;
    for (int round = 0; round < rounds; ++round) {
        const pid_t child = ::fork();
        if (child == 0) {
            for (const QString &path : paths)
                m_writer.sync({round % 2 ? Flag::Pick : Flag::Reject, 1 + round % 5}, path);
            ::_exit(0);
        }
        EXPECT_TRUE(eventually([&] {
            const auto first = m_writer.read(paths.first());
            return first && first->rating == 1 + round % 5;
        }));
        ::usleep(1000 * 37 * round);
        ::kill(child, SIGKILL);
        ::waitpid(child, nullptr, 0);
        for (const QString &path : paths) {
            const auto now = m_writer.read(path);
            ASSERT_TRUE(now) << path.toStdString();
            ASSERT_TRUE(!now->rating || now->keywords.size() == 1);
            done += now->rating == 1 + round % 5;
        }
    }
    EXPECT_GT(done, 0);
    EXPECT_LE(names().size(), photos + rounds); // at most the ones that had just got their name
}
