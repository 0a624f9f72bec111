#include "Catalog/Copies.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Platform/Metadata/FileReplacement.h"

#include <unistd.h>

namespace
{
QByteArray jpeg(const QImage &image, int quality = 95)
{
    return PhotoFiles::jpeg(image, {}, quality);
}

QImage darker(QImage image)
{
    QPainter painter(&image);
    painter.fillRect(image.rect(), QColor(0, 0, 0, 90));
    return image;
}

// The next frame of a burst: everything is there, some of it a little further.
QImage nextFrame(const QImage &image)
{
    QImage next = image;
    QPainter painter(&next);
    painter.drawImage(QPoint(60, 40), image.copy(54, 36, 90, 70));
    return next;
}

TEST(DuplicateFinderTest, FindsCopiesAndVersionsAndNothingElse)
{
    Copies copies({QStringLiteral("home")});
    const QByteArray first = jpeg(Copies::photo(1));
    copies.write(QStringLiteral("home/a/IMG_0001.jpg"), first);
    copies.write(QStringLiteral("home/b/IMG_0001.jpg"), first);
    copies.write(QStringLiteral("home/a/IMG_0002.jpg"), jpeg(Copies::photo(2)));
    copies.write(QStringLiteral("home/web/small.jpg"), jpeg(Copies::photo(2, {160, 120}), 80));
    copies.write(QStringLiteral("home/a/IMG_0003.jpg"), jpeg(Copies::photo(3)));
    copies.write(QStringLiteral("home/a/evening.jpg"), jpeg(darker(Copies::photo(3))));
    // A burst, in files that say nothing of when they were taken, and one whose names don't help either.
    copies.write(QStringLiteral("home/a/IMG_0010.jpg"), jpeg(Copies::photo(4)));
    copies.write(QStringLiteral("home/a/IMG_0011.jpg"), jpeg(Copies::photo(4), 90));
    copies.write(QStringLiteral("home/a/left.jpg"), jpeg(Copies::photo(5)));
    copies.write(QStringLiteral("home/a/right.jpg"), jpeg(nextFrame(Copies::photo(5))));
    copies.write(QStringLiteral("home/a/IMG_0020.jpg"), jpeg(Copies::photo(6)));
    copies.write(QStringLiteral("home/a/IMG_0020.dng"), PhotoFiles::dng(Copies::photo(6), 1, 320));
    copies.catalogue();

    const DuplicateReport report = copies.find();
    EXPECT_EQ(report.compared, 12);
    EXPECT_EQ(Copies::texts(report.duplicates), (QStringList{QStringLiteral("identical: IMG_0001.jpg* IMG_0001.jpg"),
                                                             QStringLiteral("resized: IMG_0002.jpg* small.jpg")}));
    EXPECT_EQ(Copies::texts(report.edited), QStringList{QStringLiteral("edited: IMG_0003.jpg* evening.jpg")});
}

TEST(DuplicateFinderTest, SearchesAlsoWhereNothingCanBeKept)
{
    Copies copies({QStringLiteral("home")});
    copies.write(QStringLiteral("home/a.jpg"), jpeg(Copies::photo(1)));
    copies.write(QStringLiteral("home/b.jpg"), jpeg(Copies::photo(1)));
    copies.catalogue();
    ASSERT_TRUE(QDir().mkpath(copies.place().directory + QStringLiteral("/duplicates.db")));
    EXPECT_EQ(copies.find().duplicates.size(), 1);

    const QString catalog = CatalogDatabase::path(copies.place().directory);
    ASSERT_TRUE((*SQLiteDB::open(catalog))->exec(QStringLiteral("ALTER TABLE files RENAME TO elsewhere")));
    EXPECT_TRUE(copies.find().isUnreadable) << "not a library without copies";
}

TEST(DuplicateFinderTest, APhotoThatWasMovedAsideIsNoCopyToKeep)
{
    Copies copies({QStringLiteral("home")});
    for (const char *name : {"home/a/_Rejected/photo.jpg", "home/b/photo.jpg"})
        copies.write(QString::fromLatin1(name), jpeg(Copies::photo(1)));
    copies.catalogue();
    EXPECT_TRUE(copies.find().duplicates.isEmpty());
}

TEST(DuplicateFinderTest, WhatOtherProgramsKeepBesideAPhotoCounts)
{
    Copies copies({QStringLiteral("home")});
    for (const char *name : {"home/a/photo.jpg", "home/b/photo copy.jpg"})
        copies.write(QString::fromLatin1(name), jpeg(Copies::photo(1)));
    copies.catalogue();
    for (const char *name : {"photo copy.JPG.xmp", "photo copy.xmp"}) {
        const QString path = QStringLiteral("home/b/") + QLatin1String(name);
        copies.write(path, "edits");
        const DuplicateGroup group = copies.find().duplicates.value(0);
        ASSERT_EQ(group.files.size(), 2);
        EXPECT_EQ(group.keep, group.files[1].id);
        EXPECT_TRUE(group.others(group.files[0].id).isEmpty());
        QFile::remove(copies.path(path));
    }
}

TEST(DuplicateFinderTest, WhatIsKeptForARawPhotoIsNoWorkOnItsJPEG)
{
    Copies copies({QStringLiteral("home")});
    for (const char *name : {"home/a/photo.jpg", "home/b/photo.jpg"})
        copies.write(QString::fromLatin1(name), jpeg(Copies::photo(1)));
    copies.catalogue();
    for (const char *name : {"home/a/photo.DNG", "home/a/photo.xmp", "home/b/photo.DNG", "home/b/photo.xmp"})
        copies.write(QString::fromLatin1(name), name);
    const DuplicateGroup group = copies.find().duplicates.value(0);
    EXPECT_EQ(group.others(group.keep).size(), 1);
}

TEST(DuplicateFinderTest, StarsInThePhotoItselfCount)
{
    Copies copies({QStringLiteral("home")});
    for (const char *name : {"home/a/photo.jpg", "home/b/photo copy.jpg"})
        copies.write(QString::fromLatin1(name), jpeg(Copies::photo(1)));
    const auto written = MetadataWriter().sync({.rating = 4}, copies.path(QStringLiteral("home/b/photo copy.jpg")));
    ASSERT_EQ(written.kind, MetadataWriter::Outcome::Kind::Written);
    copies.catalogue();
    const DuplicateGroup group = copies.find().duplicates.value(0);
    ASSERT_EQ(group.files.size(), 2);
    EXPECT_EQ(group.keep, group.files[1].id);
    EXPECT_EQ(group.files[1].rating, 4);
    EXPECT_TRUE(group.others(group.files[0].id).isEmpty());
}

TEST(DuplicateFinderTest, WhatPeopleNotedInACopyKeepsIt)
{
    constexpr XmpSpace regions{"http://www.metadataworkinggroup.com/schemas/regions/", "mwg-rs"};
    const auto anna = XmpValue::structure({{"Name", QStringLiteral("Anna")}});
    const auto people = XmpValue::structure({{"RegionList", XmpValue::list(XmpValue::Kind::Bag, {anna})}});
    const std::pair<XmpName, XmpValue> notes[] = {
        {{Xmp::Basic, "Label"}, QStringLiteral("Yellow")},
        {{Xmp::DublinCore, "subject"}, XmpValue::list(XmpValue::Kind::Bag, {QStringLiteral("lake")})},
        {{Xmp::DublinCore, "description"}, XmpValue::list(XmpValue::Kind::Alternatives, {QStringLiteral("At last")})},
        {{Xmp::CameraRaw, "Exposure2012"}, QStringLiteral("+1.00")},
        {{regions, "Regions"}, people},
    };
    Copies copies({QStringLiteral("home")});
    const auto write = [&](int i, const QString &name, XmpTree tree) {
        const QString path = QStringLiteral("home/%1/%2").arg(i).arg(name);
        copies.write(path, jpeg(Copies::photo(i)));
        const auto source = ByteSource::open(copies.path(path));
        const auto pieces = MetadataEditor::edit(*source, {.xmp = &tree});
        ASSERT_TRUE(FileReplacement::replace(copies.path(path), *source, *pieces, [](const auto &) { return true; }));
    };
    for (int i = 0; i < int(std::size(notes)); ++i) {
        XmpTree plain, noted;
        plain.set({Xmp::Basic, "CreatorTool"}, QStringLiteral("A camera"));
        noted.set(notes[i].first, notes[i].second);
        write(i, QStringLiteral("photo.jpg"), std::move(plain));
        write(i, QStringLiteral("noted copy.jpg"), std::move(noted));
    }
    copies.catalogue();
    const DuplicateReport report = copies.find();
    ASSERT_EQ(report.duplicates.size(), int(std::size(notes)));
    for (const DuplicateGroup &group : report.duplicates) {
        const bool isFirst = group.files[0].name == u"noted copy.jpg";
        const qint64 noted = group.files[isFirst ? 0 : 1].id, plain = group.files[isFirst ? 1 : 0].id;
        EXPECT_EQ(group.keep, noted) << group.files[0].folder.toStdString();
        EXPECT_TRUE(group.others(plain).isEmpty());
        EXPECT_EQ(group.others(noted).size(), 1) << "what a program says of itself is no work";
    }
}

// Their folders were never analysed.
TEST(DuplicateFinderTest, DecisionsCountWhereverTheyWereMade)
{
    Copies copies({QStringLiteral("home")});
    const QStringList names{QStringLiteral("1"), QStringLiteral("2"), QStringLiteral("3"), QStringLiteral("4")};
    for (const QString &name : names) {
        const QByteArray photo = jpeg(Copies::photo(name.toInt()));
        copies.write(QStringLiteral("home/a/%1.jpg").arg(name), photo);
        copies.write(QStringLiteral("home/b/%1 worked u\u0308.jpg").arg(name), photo);
    }
    const QByteArray raw = PhotoFiles::dng(Copies::photo(5), 1, 320);
    copies.write(QStringLiteral("home/a/5.dng"), raw);
    copies.write(QStringLiteral("home/b/5 worked.dng"), raw);
    copies.write(QStringLiteral("home/b/5 worked.XMP"), "<x:xmpmeta/>"); // by another program
    copies.catalogue();
    const auto worked = [&](int i) {
        return copies.path(QStringLiteral("home/b/%1 worked u\u0308.jpg").arg(names[i]));
    };
    // Stored by a system that writes the same name in another form.
    Copies::decide(worked(0).normalized(QString::NormalizationForm_C), {.decision = {.rating = 5}});
    Copies::decide(worked(1), {.decision = {.flag = Flag::Pick, .flagFollowsStars = false}});
    Copies::edit(worked(2), QStringLiteral("{}"));
    copies.addToAlbum(worked(3), 7);
    Copies::decide(copies.path(QStringLiteral("home/a/1.jpg")), {.decision = {.rating = 5, .ratingAuto = true}});
    const DuplicateReport report = copies.find();
    ASSERT_EQ(report.duplicates.size(), 5);
    for (const DuplicateGroup &group : report.duplicates)
        EXPECT_TRUE(group.file(group.keep)->name.contains(QStringLiteral("worked")));
}

// Other programs rename photos, and nobody has opened their folder since.
TEST(DuplicateFinderTest, DecisionsBelongToThePhotoWhateverItsNameIsNow)
{
    Copies copies({QStringLiteral("home")});
    const auto path = [&](const char *name) { return copies.path(QString::fromLatin1(name)); };
    for (int i = 1; i < 5; ++i) {
        for (const char *name : {"home/a/%1.jpg", "home/b/copy of %1.jpg"})
            copies.write(QString::fromLatin1(name).arg(i), jpeg(Copies::photo(i)));
    }
    Copies::decide(path("home/a/1.jpg"), {.decision = {.rating = 5}});
    Copies::edit(path("home/a/2.jpg"), QStringLiteral("{}"));
    Copies::decide(path("home/a/3.jpg"), {.decision = {.rating = 3}}); // nobody knows the next one yet
    ASSERT_TRUE(QFile::rename(path("home/a/1.jpg"), path("home/a/lake.jpg")));
    ASSERT_TRUE(QFile::rename(path("home/a/2.jpg"), path("home/a/1.jpg")));
    ASSERT_TRUE(QFile::rename(path("home/a/3.jpg"), path("home/a/2.jpg")));
    ASSERT_TRUE(QFile::rename(path("home/a/4.jpg"), path("home/a/3.jpg")));
    copies.catalogue();
    const DuplicateReport report = copies.find();
    ASSERT_EQ(report.duplicates.size(), 4);
    QStringList worked;
    for (const DuplicateGroup &group : report.duplicates) {
        for (const DuplicateFile &file : group.files) {
            if (file.hasDecision())
                worked << FileNames::nameOf(file.folder) + u'/' + file.name;
        }
    }
    worked.sort();
    EXPECT_EQ(worked,
              (QStringList{QStringLiteral("a/1.jpg"), QStringLiteral("a/2.jpg"), QStringLiteral("a/lake.jpg")}));
}

TEST(DuplicateFinderTest, WhatTheCameraMadeIsKept)
{
    Copies copies({QStringLiteral("home")});
    const QByteArray taken = "2024:05:31 18:20:05";
    const QSize size(320, 240), large(640, 480);
    const auto write = [&](const char *name, int photo, const QSize &pixels, const PhotoFiles::Exif &exif,
                           int quality) {
        copies.write(QStringLiteral("home/") + QLatin1String(name),
                     PhotoFiles::jpeg(Copies::photo(photo, pixels), exif, quality));
    };
    // Enlarged with everything that the file said, saved again by a program that writes when, and nothing left of it.
    write("camera1.jpg", 1, size, {.taken = taken, .noted = size}, 90);
    write("1.jpg", 1, large, {.taken = taken, .noted = size}, 99);
    write("camera2.jpg", 2, size, {.taken = taken}, 90);
    write("2.jpg", 2, size, {.taken = taken, .changed = "2024:06:30 10:00:00"}, 99);
    write("camera3.jpg", 3, size, {.taken = taken}, 90);
    write("3.jpg", 3, large, {}, 99);
    // Saved again with everything that the file said: the camera's is as old as the photo, or begins without the header
    // of programs.
    write("camera4.jpg", 4, size, {.taken = taken}, 90);
    write("4.jpg", 4, size, {.taken = taken}, 99);
    QFile old(copies.path(QStringLiteral("home/camera4.jpg")));
    ASSERT_TRUE(old.open(QIODevice::ReadWrite));
    old.setFileTime(QDateTime(QDate(2024, 5, 31), QTime(18, 20, 7)), QFile::FileModificationTime);
    old.close();
    QByteArray bare = PhotoFiles::jpeg(Copies::photo(5, size), {.taken = taken}, 90);
    bare.remove(bare.indexOf("\xFF\xE0"), 18);
    copies.write(QStringLiteral("home/camera5.jpg"), bare);
    write("5.jpg", 5, size, {.taken = taken}, 99);
    copies.catalogue();
    const DuplicateReport report = copies.find();
    ASSERT_EQ(report.duplicates.size(), 5);
    for (const DuplicateGroup &group : report.duplicates)
        EXPECT_TRUE(group.file(group.keep)->name.startsWith(QStringLiteral("camera")));
}

// A copy says the time without its fraction, or was catalogued at home while the original was on a journey.
TEST(DuplicateFinderTest, CopiesOfOneMomentAreFoundHoweverItIsWritten)
{
    Copies copies({QStringLiteral("home"), QStringLiteral("card")});
    const QByteArray taken = "2024:05:31 18:20:05";
    const auto photo = [&](int number, const QSize &size, const QByteArray &part) {
        return PhotoFiles::jpeg(Copies::photo(number, size), {.taken = taken, .part = part});
    };
    copies.write(QStringLiteral("home/1.jpg"), photo(1, {320, 240}, "700"));
    copies.write(QStringLiteral("home/1 small.jpg"), photo(1, {160, 120}, {}));
    copies.write(QStringLiteral("home/2.jpg"), photo(2, {320, 240}, "700"));
    copies.write(QStringLiteral("card/2.jpg"), photo(2, {320, 240}, "700"));
    copies.write(QStringLiteral("home/3.jpg"), photo(3, {320, 240}, "700"));
    copies.write(QStringLiteral("card/3 small.jpg"), photo(3, {160, 120}, {}));
    const QByteArray zone = qgetenv("TZ");
    const auto catalogueIn = [&](const QByteArray &where) {
        where.isEmpty() ? qunsetenv("TZ") : qputenv("TZ", where);
        ::tzset();
        copies.catalogue();
    };
    catalogueIn("Asia/Kathmandu");
    copies.drives().disconnect(QStringLiteral("home"));
    catalogueIn("Europe/Berlin");
    copies.drives().connect(QStringLiteral("home"));
    EXPECT_EQ(Copies::texts(copies.find().duplicates).size(), 3);
    catalogueIn(zone);
}

TEST(DuplicateFinderTest, ReadsNoFileTwice)
{
    Copies copies({QStringLiteral("home")});
    const QByteArray photo = jpeg(Copies::photo(1)), small = jpeg(Copies::photo(1, {160, 120}));
    for (const char *name : {"home/a.jpg", "home/b.jpg"})
        copies.write(QString::fromLatin1(name), photo);
    copies.write(QStringLiteral("home/c.jpg"), small);
    copies.catalogue();
    const QStringList found = Copies::texts(copies.find().duplicates);
    EXPECT_EQ(found, QStringList{QStringLiteral("resized: a.jpg* b.jpg c.jpg")});
    EXPECT_EQ(copies.said().size(), 2);

    for (const char *name : {"home/a.jpg", "home/b.jpg", "home/c.jpg"}) {
        QFile file(copies.path(QString::fromLatin1(name)));
        ASSERT_TRUE(file.open(QIODevice::ReadWrite));
        const QDateTime time = file.fileTime(QFile::FileModificationTime);
        file.write(QByteArray(int(file.size()), 'x'));
        file.flush();
        file.setFileTime(time, QFile::FileModificationTime);
    }
    EXPECT_EQ(Copies::texts(copies.find().duplicates), found);
    EXPECT_EQ(copies.said().size(), 1) << "no fingerprint is missing";
}

TEST(DuplicateFinderTest, ADamagedMemoryIsMadeAnew)
{
    Copies copies({QStringLiteral("home")});
    const QByteArray photo = jpeg(Copies::photo(1));
    for (int i = 0; i < 60; ++i)
        copies.write(QStringLiteral("home/%1.jpg").arg(i), photo);
    copies.catalogue();
    const QStringList found = Copies::texts(copies.find().duplicates);
    QFile file(copies.place().directory + QStringLiteral("/duplicates.db"));
    // From its first byte on, or only somewhere in the middle.
    for (const qint64 place : {qint64(0), qint64(4096)}) {
        ASSERT_TRUE(file.open(QIODevice::ReadWrite) && file.size() > 8192);
        file.seek(place);
        file.write(QByteArray(4096, 'x'));
        file.close();
        EXPECT_EQ(Copies::texts(copies.find().duplicates), found) << place;
        EXPECT_EQ(copies.said().size(), 2) << "all is read anew";
        copies.find();
        EXPECT_EQ(copies.said().size(), 1);
    }
}

TEST(DuplicateFinderTest, TwoWaysToOneFileAreNoCopies)
{
    Copies copies({QStringLiteral("home")});
    copies.write(QStringLiteral("home/a.jpg"), jpeg(Copies::photo(1)));
    ASSERT_EQ(::link(FileNames::toBytes(copies.path(QStringLiteral("home/a.jpg"))),
                     FileNames::toBytes(copies.path(QStringLiteral("home/b.jpg")))),
              0);
    copies.catalogue();
    EXPECT_TRUE(copies.find().duplicates.isEmpty());
}

TEST(DuplicateFinderTest, FilesOfADriveThatIsAwayAreKnownByWhatWasSeen)
{
    Copies copies({QStringLiteral("home"), QStringLiteral("card"), QStringLiteral("other")});
    copies.write(QStringLiteral("home/a.jpg"), jpeg(Copies::photo(1)));
    copies.write(QStringLiteral("card/b.jpg"), jpeg(Copies::photo(1, {160, 120})));
    copies.write(QStringLiteral("card/c.jpg"), jpeg(Copies::photo(2)));
    copies.write(QStringLiteral("home/d.jpg"), jpeg(Copies::photo(2, {160, 120})));
    copies.catalogue();
    const QStringList found = Copies::texts(copies.find().duplicates);
    EXPECT_EQ(found.size(), 2);
    copies.drives().disconnect(QStringLiteral("card"));
    const DuplicateReport away = copies.find();
    EXPECT_EQ(Copies::texts(away.duplicates), found);
    EXPECT_FALSE(away.duplicates[0].files[1].online);
    // What is to be kept can't be reached: the copy at hand stays.
    EXPECT_TRUE(away.duplicates[1].others(away.duplicates[1].keep).isEmpty());

    copies.write(QStringLiteral("other/b.jpg"), jpeg(Copies::photo(3)));
    copies.drives().moveTo(QStringLiteral("other"), QStringLiteral("card"));
    const DuplicateReport replaced = copies.find();
    ASSERT_EQ(replaced.duplicates.size(), 2);
    EXPECT_FALSE(Files::exists(replaced.duplicates[0].files[1].path)) << "it would show another photo";
}

TEST(DuplicateFinderTest, ACatalogThatCannotBeReadHasNoDuplicates)
{
    const QTemporaryDir none;
    const DuplicateReport report =
        DuplicateFinder::find({none.path(), [] { return MountTable(); }}, [](const QString &) {});
    EXPECT_EQ(report.compared, 0);
}
} // namespace
