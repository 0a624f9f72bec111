#include "Catalog/CatalogFaces.h"
#include "Catalog/Database/SubjectReader.h"
#include "Catalog/People/CataloguedPersons.h"
#include "Catalog/People/PeopleChanges.h"
#include "Catalog/People/PhotographedPeople.h"
#include "Catalog/People/Portraits.h"
#include "Engine/Measuring/NativeFaces.h"
#include "Platform/Image/Raster.h"
#include "Support/FacePhotos.h"
#include "Support/PhotoFiles.h"

#include <QTest>

namespace
{
const QRectF Left{0.1, 0.2, 0.2, 0.3}, Right{0.6, 0.2, 0.2, 0.3};

struct PeoplePassTest : testing::Test {
    PhotographedPeople world{1, {QStringLiteral("home"), QStringLiteral("card")}};
    PeopleChanges changes;
    const QString trip = world.drives.path(QStringLiteral("home")) + QStringLiteral("/Trip/");
    const QList<float> anna = world.crowd.anyone(), ben = world.crowd.anyone();

    PhotographedPeople::Face of(const QList<float> &person, const QRectF &rect)
    {
        return {world.crowd.again(person), rect};
    }
    qint64 personAt(const QString &path, int face = 0)
    {
        const auto faces = world.faces(path);
        return face < faces.size() ? faces[face].person : -1;
    }
    // Four photos of both.
    void takePhotos()
    {
        for (const char *name : {"1.jpg", "2.jpg", "3.jpg", "4.jpg"})
            world.photograph(trip + QLatin1String(name), {of(anna, Left), of(ben, Right)});
        EXPECT_TRUE(world.update());
    }
    std::optional<PeopleLists> lists() { return SubjectReader(world.catalog, world.mounts).lists(); }
    // What somebody does while a pass waits for more urgent work; once.
    FacePrints::Pause swapping(const QString &one, const QString &other, bool isNoticed = true)
    {
        return [=, this, isDone = false]() mutable {
            if (std::exchange(isDone, true))
                return;
            const QString aside = trip + QStringLiteral("aside.jpg");
            EXPECT_TRUE(QFile::rename(one, aside) && QFile::rename(other, one) && QFile::rename(aside, other));
            if (!isNoticed)
                return;
            world.crawler.scanAll();
            world.crawler.wait();
        };
    }
    void write(const QString &path, const QImage &picture)
    {
        world.write(path);
        std::ofstream(path.toStdString()) << PhotoFiles::jpeg(picture).toStdString();
    }
};
} // namespace

TEST_F(PeoplePassTest, GroupsWhatWasAnalyzedAndEndsWhenNothingIsNew)
{
    takePhotos();
    world.write(trip + QStringLiteral("new.jpg")); // nobody has analysed it
    EXPECT_FALSE(world.update());
    EXPECT_EQ(world.count(QStringLiteral("SELECT COUNT(*) FROM persons")), 2);
    EXPECT_EQ(personAt(trip + QStringLiteral("1.jpg")), personAt(trip + QStringLiteral("4.jpg")));
    EXPECT_NE(personAt(trip + QStringLiteral("1.jpg")), personAt(trip + QStringLiteral("1.jpg"), 1));

    ASSERT_TRUE(changes.rename(*world.people, personAt(trip + QStringLiteral("1.jpg")), QStringLiteral("  Anna ")));
    const auto all = lists();
    ASSERT_TRUE(all);
    ASSERT_EQ(all->people.size(), 2);
    EXPECT_EQ(all->people[0].name, QStringLiteral("Anna"));
    EXPECT_EQ(all->people[0].count, 4);
    world.drives.disconnect(QStringLiteral("home"));
    EXPECT_TRUE(lists()->people.isEmpty()) << "their drive is away";
    EXPECT_FALSE(world.pass());
    EXPECT_EQ(world.count(QStringLiteral("SELECT COUNT(*) FROM faces")), 8);
}

TEST_F(PeoplePassTest, NobodyIsGoneWhileTheirDatabaseCannotBeRead)
{
    takePhotos();
    world.people.reset();
    const QString file = PeopleDatabase::path(world.catalog), aside = file + QStringLiteral(".aside");
    ASSERT_TRUE(QFile::rename(file, aside));
    EXPECT_TRUE(lists()) << "nobody was ever looked for";
    std::ofstream(file.toStdString()) << std::string(5000, 'x');
    EXPECT_FALSE(lists());
    ASSERT_TRUE(QFile::remove(file) && QFile::rename(aside, file));
    EXPECT_EQ(lists()->people.size(), 2);
}

// Moving a folder to another drive is a new place with the same photos.
TEST_F(PeoplePassTest, WhatWasSaidHoldsWhenPhotosMoveAndChange)
{
    takePhotos();
    const QString first = trip + QStringLiteral("1.jpg"), second = trip + QStringLiteral("2.jpg");
    const qint64 person = personAt(first);
    ASSERT_TRUE(changes.rename(*world.people, person, QStringLiteral("Anna")));
    // Somebody who looks like nobody else, and is Anna all the same.
    const auto strange = world.faces(second)[1];
    ASSERT_TRUE(changes.review(*world.people, {strange.id}, {}, person));

    const auto analyzedAnew = [&](const QString &path, int turns) {
        auto faces = world.faces(path);
        QList<PhotographedPeople::Face> found;
        for (int i = 0; i < faces.size(); ++i)
            found.append({faces[i].print, i == 0 ? Right : Left}); // turned by half
        world.analyze(path, found, turns);
    };
    // The program writes into the file, and the photo is turned and measured once more.
    world.write(second);
    analyzedAnew(second, 2);
    EXPECT_TRUE(world.update());
    auto faces = world.faces(second);
    EXPECT_EQ(faces[0].id, strange.id) << "the same face, now on the left";
    EXPECT_EQ(faces[0].person, person);
    EXPECT_TRUE(faces[0].manual);

    const QString away = world.drives.path(QStringLiteral("card")) + QStringLiteral("/Trip/");
    const QList<PhotographedPeople::Face> kept{{faces[0].print, Left}, {faces[1].print, Right}};
    QDir(trip).removeRecursively();
    world.update();
    EXPECT_EQ(world.count(QStringLiteral("SELECT COUNT(*) FROM faces")), 0);
    world.photograph(away + QStringLiteral("other name.jpg"), kept);
    world.update();
    faces = world.faces(away + QStringLiteral("other name.jpg"));
    ASSERT_EQ(faces.size(), 2);
    EXPECT_EQ(faces[0].person, person);
    EXPECT_TRUE(faces[0].manual);
    EXPECT_EQ(faces[1].person, person) << "recognised";
}

TEST_F(PeoplePassTest, TellsWhoIsListedAndInWhichOrder)
{
    const auto person = [&](const char *name, int photos, int hidden, int unknown) {
        (void)world.people->exec(
            QStringLiteral("INSERT INTO persons (name, hidden, unknown) VALUES (?, ?, ?)"),
            {*name ? SQLiteDB::Value(QString::fromLatin1(name)) : SQLiteDB::Value(), hidden, unknown});
        const qint64 id = world.people->lastInsertRowID();
        for (int i = 1; i <= photos; ++i)
            (void)world.people->exec(QStringLiteral("INSERT INTO faces (file_id, area, person_id) VALUES (?, ?, ?)"),
                                     {i, i == 2 ? 0.9 : 0.1, id});
    };
    for (int i = 0; i < 5; ++i)
        world.write(trip + QString::number(i) + QStringLiteral(".jpg"));
    world.update();
    person("", 2, 0, 0);
    person("", 3, 0, 0);
    person("", 5, 0, 1);
    person("Zoe", 1, 0, 0);
    person("Ben", 4, 1, 0);
    person("Carl", 1, 0, 0);
    const auto all = lists();
    ASSERT_TRUE(all);
    QStringList titles;
    for (const CatalogPerson &each : all->people)
        titles << each.title();
    EXPECT_EQ(titles.join(u' '), QStringLiteral("Carl Zoe Person 2 Unknown"));
    EXPECT_EQ(all->people[2].coverFace, 4) << "the largest";
    ASSERT_EQ(all->hidden.size(), 1);
    EXPECT_EQ(all->hidden[0].name, QStringLiteral("Ben"));
}

TEST_F(PeoplePassTest, AnotherTurnOrAPictureOfSomeoneElse)
{
    const QString photo = trip + QStringLiteral("1.jpg");
    world.photograph(photo, {of(anna, Left), {{}, Right}});
    world.update();
    ASSERT_TRUE(changes.newPerson(*world.people, QStringLiteral("Ben"), {world.faces(photo)[1].id}));
    const qint64 person = personAt(photo, 1);
    // Without prints the place tells: a quarter turn clockwise moves what was on the right down.
    world.analyze(photo, {of(anna, {0.5, 0.1, 0.3, 0.2}), {{}, {0.5, 0.6, 0.3, 0.2}}}, 1);
    world.update();
    const auto turned = world.faces(photo);
    ASSERT_EQ(turned.size(), 2);
    EXPECT_EQ(turned[0].person == person || turned[1].person == person, true);
    // The camera began to count anew: another photo of the same name.
    world.photograph(photo, {of(world.crowd.anyone(), Left)});
    world.update();
    EXPECT_NE(personAt(photo), person);
}

// Some faces look rather different in an edited export, and all of them to another network.
TEST_F(PeoplePassTest, WhatWasSaidHoldsForOtherPrintsInTheSamePlace)
{
    takePhotos();
    const QString photo = trip + QStringLiteral("1.jpg");
    const auto before = world.faces(photo);
    const qint64 person = before[0].person;
    ASSERT_TRUE(changes.rename(*world.people, person, QStringLiteral("Anna")));
    ASSERT_TRUE(changes.newPerson(*world.people, QStringLiteral("Carl"), {before[1].id}));
    const qint64 carl = personAt(photo, 1);
    ASSERT_NE(carl, before[1].person);

    const QList<float> edited = world.crowd.again(before[1].print, 0.7f);
    EXPECT_LT(dotProduct(edited, before[1].print), 0.8f);
    world.photograph(photo, {of(anna, Left), {edited, Right}});
    world.update();
    EXPECT_EQ(personAt(photo, 1), carl);
    EXPECT_TRUE(world.faces(photo)[1].manual);

    for (const char *name : {"1.jpg", "2.jpg", "3.jpg", "4.jpg"})
        world.analyze(trip + QLatin1String(name), {of(world.crowd.anyone(), Left.translated(0.01, 0)),
                                                   of(world.crowd.anyone(), Right.translated(0.01, 0))});
    world.update();
    for (const char *name : {"1.jpg", "2.jpg", "3.jpg", "4.jpg"})
        EXPECT_EQ(personAt(trip + QLatin1String(name)), person) << name;
    EXPECT_EQ(personAt(photo, 1), carl);
}

TEST_F(PeoplePassTest, MergedPeopleStayOneWhenTheirPhotosWereAway)
{
    takePhotos();
    const QString photo = trip + QStringLiteral("1.jpg"), aside = world.drives.home() + QStringLiteral("/.aside");
    ASSERT_TRUE(changes.merge(*world.people, personAt(photo, 1), personAt(photo)));
    const qint64 person = personAt(photo);
    ASSERT_TRUE(QDir().rename(trip, aside));
    world.update();
    EXPECT_EQ(world.count(QStringLiteral("SELECT COUNT(*) FROM faces")), 0);
    ASSERT_TRUE(QDir().rename(aside, trip));
    world.update();
    EXPECT_EQ(personAt(photo), person);
    EXPECT_EQ(personAt(photo, 1), person);
}

// Two photos that can't be told apart by their faces: everything still belongs to somebody.
TEST_F(PeoplePassTest, ManyFacesInOnePhotoAreAllDifferentPeople)
{
    QList<PhotographedPeople::Face> crowd;
    for (int i = 0; i < 200; ++i)
        crowd.append(of(anna, {i / 200.0, 0.5, 0.05, 0.05}));
    world.photograph(trip + QStringLiteral("group.jpg"), crowd);
    world.update();
    EXPECT_EQ(world.count(QStringLiteral("SELECT COUNT(DISTINCT person_id) FROM faces")), 200);
}

TEST_F(PeoplePassTest, TellsTheBurstRulesWhoIsWho)
{
    takePhotos();
    const BurstPersonEvidence evidence = cataloguedPersons(world.catalog, world.mounts);
    const QString path = trip + QStringLiteral("3.jpg");
    const auto known = [&] {
        Photo photo;
        photo.path = path;
        photo.faces = {{.rect = Right}, {.rect = Left}};
        PhotoList photos{photo};
        evidence.fill(photos);
        return QList<qint64>{photos[0].faces[0].selectionPerson.value_or(0),
                             photos[0].faces[1].selectionPerson.value_or(0)};
    };
    const qint64 left = personAt(path), right = personAt(path, 1);
    EXPECT_EQ(known(), (QList{right, left}));
    for (const char *state : {"hidden", "unknown"}) {
        const QString set = QStringLiteral("UPDATE persons SET %1 = ? WHERE id = ?").arg(QLatin1String(state));
        ASSERT_TRUE(world.people->exec(set, {1, right}));
        EXPECT_EQ(known(), (QList<qint64>{0, left})) << state;
        ASSERT_TRUE(world.people->exec(set, {0, right}));
    }
    // The catalog has seen that the file is another one, the people index hasn't yet.
    world.write(path);
    world.crawler.scanAll();
    world.crawler.wait();
    EXPECT_EQ(known(), (QList<qint64>{0, 0}));
}

// The file holds no small picture of its own, and nobody has looked at the photo yet.
TEST_F(PeoplePassTest, FacesCanBeSeenOfEveryPhoto)
{
    const QString photo = trip + QStringLiteral("1.jpg");
    write(photo, PhotoFiles::fourFields({640, 480}));
    world.analyze(photo, {of(anna, Left)});
    world.photograph(trip + QStringLiteral("broken.jpg"), {of(anna, Left)});
    world.update();
    CatalogFaces images(world.catalog, world.mounts, std::make_shared<CatalogPictures>(world.catalog, world.mounts));
    std::optional<QImage> seen;
    const Request request = images.image(world.faces(photo)[0].id, [&](const QImage &image) { seen = image; });
    ASSERT_TRUE(eventually([&] { return seen.has_value(); }));
    EXPECT_FALSE(seen->isNull());
    EXPECT_EQ(world.count(QStringLiteral("SELECT SUM(previewed) FROM scanned")), 2) << "neither is tried again";

    // Another program writes into the photo, which takes its small picture away.
    const auto pictures = std::make_shared<CatalogPictures>(world.catalog, world.mounts);
    const qint64 id = pictures->ref(photo)->id;
    std::ofstream(photo.toStdString(), std::ios::app) << "more";
    world.update();
    EXPECT_TRUE(world.thumbs.has(id, QStringLiteral("key-home")));
    world.thumbs.remove({id}, QStringLiteral("key-home"));
    CatalogFaces others(world.catalog, world.mounts, pictures);
    seen.reset();
    const Request again = others.image(world.faces(photo)[0].id, [&](const QImage &image) { seen = image; });
    ASSERT_TRUE(eventually([&] { return seen.has_value(); }));
    EXPECT_FALSE(seen->isNull()) << "made when it is asked for";

    const qint64 face = world.faces(photo)[0].id;
    PhotoFiles::shoot(photo, QDateTime(QDate(2025, 3, 2), QTime(10, 0)));
    seen.reset();
    const Request gone = others.sharpImage(face, 100, [&](const QImage &image) { seen = image; });
    ASSERT_TRUE(eventually([&] { return seen.has_value(); }));
    EXPECT_TRUE(seen->isNull()) << "the next card's photo shows somebody else";
}

TEST_F(PeoplePassTest, EachFaceKeepsThePictureOfItsPhotoWhenNamesChangeHands)
{
    const QString first = trip + QStringLiteral("1.jpg"), second = trip + QStringLiteral("2.jpg");
    for (const auto &[path, size] : {std::pair(first, QSize(640, 480)), std::pair(second, QSize(480, 640))}) {
        write(path, PhotoFiles::fourFields(size));
        world.analyze(path, {of(anna, Left)});
    }
    world.crawler.scanAll();
    world.crawler.wait();
    PeoplePass::Services services{world.catalog, world.drives.mounts(), world.vision, &world.thumbs};
    services.pause = swapping(first, second, false);
    ASSERT_TRUE(PeoplePass(services).run(*world.people));
    world.update();
    CatalogPictures pictures(world.catalog, world.mounts);
    const auto isUpright = [&](const QString &path) {
        const QImage picture = world.thumbs.load(pictures.ref(path)->id, QStringLiteral("key-home"));
        return picture.height() > picture.width();
    };
    EXPECT_TRUE(isUpright(first));
    EXPECT_FALSE(isUpright(second));
}

TEST_F(PeoplePassTest, PortraitsStandUpright)
{
    if (!FacePhotos::areThere())
        GTEST_SKIP() << "the photos of people aren't installed";
    const QImage portrait = FacePhotos::portraits(0).first().scaledToWidth(400);
    const Vision vision;
    for (int turns = 0; turns < 4; ++turns) {
        const QString photo = trip + QStringLiteral("%1.jpg").arg(turns);
        write(photo, Raster::turned(portrait, turns));
        world.analyze(photo, {of(world.crowd.anyone(), {0.1, 0.1, 0.8, 0.8})});
    }
    world.update();
    ASSERT_TRUE(world.people->exec(QStringLiteral("UPDATE persons SET name = 'John'")));
    const auto catalog = CatalogDatabase::open(world.catalog);
    AnalyzedPhotos photos(**catalog, world.mounts());
    const auto pause = swapping(trip + QStringLiteral("0.jpg"), trip + QStringLiteral("2.jpg"));
    EXPECT_EQ(Portraits(*world.people, photos, vision).straighten(pause, {}).turned, 3);
    EXPECT_EQ(Portraits(*world.people, photos, vision).straighten([] {}, {}).seen, 0) << "once is enough";
    CatalogFaces images(world.catalog, world.mounts, std::make_shared<CatalogPictures>(world.catalog, world.mounts));
    for (int turns = 0; turns < 4; ++turns) {
        std::optional<QImage> seen;
        const QString photo = trip + QStringLiteral("%1.jpg").arg(turns);
        const Request request = images.image(world.faces(photo)[0].id, [&](const QImage &image) { seen = image; });
        ASSERT_TRUE(eventually([&] { return seen.has_value(); }));
        EXPECT_EQ(NativeFaces::turnsOf(vision.faces(*seen), seen->size()), 0) << turns;
    }
}

TEST_F(PeoplePassTest, EachFaceGetsItsOwnPrintWhenNamesChangeHands)
{
    const Vision vision;
    if (!FacePhotos::areThere() || !vision.canIdentify())
        GTEST_SKIP() << "the photos of people or the models aren't installed";
    const auto path = [&](int number) { return trip + QStringLiteral("%1.jpg").arg(number); };
    for (int i = 0; i < 4; ++i) {
        write(path(i), FacePhotos::portraits(i / 2)[i % 2]);
        world.analyze(path(i), {{{}, {0.1, 0.1, 0.8, 0.8}}});
    }
    world.update();
    const auto catalog = CatalogDatabase::open(world.catalog);
    AnalyzedPhotos photos(**catalog, world.mounts());
    const auto pause = swapping(path(1), path(2));
    EXPECT_EQ(FacePrints(*world.people, photos, vision).fingerprint(pause, [](int, int) {}, {}), 4);
    const auto print = [&](int number) { return world.faces(path(number))[0].print; };
    EXPECT_GT(dotProduct(print(0), print(2)), dotProduct(print(0), print(1)));
}
