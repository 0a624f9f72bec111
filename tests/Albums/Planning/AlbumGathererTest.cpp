#include "Albums/Planning/AlbumGatherer.h"
#include "Albums/Planning/AlbumReplan.h"
#include "Albums/Planning/PhotoChoice.h"

#include "Edits/EditJson.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/PhotoTable.h"
#include "Files/Tables/StampNotes.h"
#include "PhotoCatalog.h"

#include <QTimeZone>
#include <gmock/gmock.h>

using testing::UnorderedElementsAre;

namespace
{
class AlbumGathererTest : public PhotoCatalog
{
protected:
    AlbumGatherer gatherer() const
    {
        return AlbumGatherer(m_drives.home(), [this] { return m_drives.mounts(); });
    }
    QList<qint64> found(const AlbumBrief &brief, const std::optional<QList<qint64>> &within = {})
    {
        QList<qint64> ids;
        const auto found = gatherer().candidates(brief, within);
        EXPECT_TRUE(found) << qPrintable(found.reason());
        for (const AlbumCandidate &candidate : found->candidates)
            ids << candidate.photo.id;
        return ids;
    }
    AlbumCandidate described(qint64 id)
    {
        auto found = gatherer().describe({id});
        if (!found || found->candidates.size() != 1)
            return {};
        gatherer().addLooks(found->candidates);
        return found->candidates.first();
    }
};
} // namespace

TEST_F(AlbumGathererTest, FindsWhatTheBriefMeans)
{
    add({.id = 1, .captured = 100});
    add({.id = 2, .captured = 200});
    add({.id = 3, .name = QStringLiteral("IMG_20240309_120000.jpg")});
    add({.id = 4, .mtime = 150});
    add({.id = 5});
    add({.id = 6, .folder = 3, .captured = 100});
    addPeople(QStringLiteral("(1, 7, 0.1), (1, 7, 0.2), (1, 8, 0.1), (2, 7, 0.3), (6, 7, 0.3)"));

    EXPECT_THAT(found({}), UnorderedElementsAre()) << "neither people nor dates";
    EXPECT_THAT(found({}, QList<qint64>{1, 5, 6, 99}), UnorderedElementsAre(1, 5));
    EXPECT_THAT(found({.from = 100}), UnorderedElementsAre(1, 2, 3, 4));
    EXPECT_THAT(found({.from = 100, .to = 200}), UnorderedElementsAre(1, 4));
    EXPECT_THAT(found({.to = 200}, QList<qint64>{1, 2}), UnorderedElementsAre(1));
    EXPECT_THAT(found({.people = {7, 8}}), UnorderedElementsAre(1, 2));
    EXPECT_THAT(found({.people = {7, 8}, .requireAll = true}), UnorderedElementsAre(1));
    EXPECT_THAT(found({.people = {7}, .to = 150}), UnorderedElementsAre(1));
    EXPECT_THAT(found({.people = {9}}), UnorderedElementsAre());
    const auto persons = gatherer().candidates({.people = {7}});
    ASSERT_TRUE(persons && persons->candidates.size() == 2);
    for (const AlbumCandidate &candidate : persons->candidates)
        EXPECT_EQ(candidate.people, (QHash<qint64, double>{{7, candidate.photo.id == 1 ? 0.2 : 0.3}}));
}

TEST_F(AlbumGathererTest, FindsWhoWasMergedSinceUnderTheFormerNumber)
{
    for (qint64 id = 1; id < 4; ++id)
        add({.id = id});
    addPeople(QStringLiteral("(1, 9, 0.2), (2, 9, 0.1), (2, 5, 0.3), (3, 5, 0.1)"));
    run(QStringLiteral("ATTACH DATABASE ? AS peopledb"),
        {FileNames::join(m_drives.home(), QStringLiteral("people.db"))});
    run(QStringLiteral("CREATE TABLE peopledb.merged (person_id INTEGER PRIMARY KEY, into_id INTEGER)"));
    run(QStringLiteral("INSERT INTO peopledb.merged VALUES (7, 8), (8, 9)"));
    EXPECT_THAT(found({.people = {7}}), UnorderedElementsAre(1, 2));
    EXPECT_THAT(found({.people = {7, 5}, .requireAll = true}), UnorderedElementsAre(2));
    EXPECT_THAT(found({.people = {7, 9}, .requireAll = true}), UnorderedElementsAre(1, 2)) << "one and the same";
}

TEST_F(AlbumGathererTest, KnowsPhotosAgainThatTheCatalogHasUnderNewNumbers)
{
    const QString lake = folder() + u'/', moved = QStringLiteral("/media/old/");
    const auto named = [](const char *name) { return QString::fromLatin1(name); };
    add({.id = 101, .name = named("a"), .captured = 1000});
    add({.id = 102, .name = named("b")}); // its date isn't read yet
    add({.id = 103, .name = named("c"), .captured = 5000});
    add({.id = 104, .folder = 2, .name = named("d"), .captured = 7000});
    add({.id = 105, .name = named("twice"), .captured = 8000});
    add({.id = 106, .folder = 2, .name = named("twice"), .captured = 8000});
    add({.id = 7, .name = named("known")});
    run(QStringLiteral("INSERT INTO departed (id, name) VALUES (8, 'a')"));
    PhotoLookup lookup(m_drives.home(), [this] { return m_drives.mounts(); });
    const auto numbers = lookup.newNumbers({{1, lake + named("a"), 1000 - 7200}, // read in another time zone
                                            {2, lake + named("b"), 2000},
                                            {3, lake + named("c"), 5001}, // another photo of the same name
                                            {4, moved + named("d"), 7000},
                                            {5, moved + named("twice"), 8000},
                                            {6, lake + named("twice"), 8000},
                                            {7, lake + named("a"), 1000},
                                            {8, lake + named("a"), 1000}, // changed while it was out of the library
                                            {9, lake + named("gone"), 1000}});
    ASSERT_TRUE(numbers);
    EXPECT_EQ(*numbers, (QHash<qint64, qint64>{{1, 101}, {2, 102}, {4, 104}, {6, 105}, {8, 101}}));
}

TEST_F(AlbumGathererTest, APhotoIsFoundElsewhereWhenAnotherOneHasItsName)
{
    constexpr double spring = 1e9, summer = 1.01e9;
    add({.id = 1, .name = QStringLiteral("IMG_1"), .captured = summer});
    add({.id = 2, .name = QStringLiteral("IMG_2"), .captured = spring + 3600}); // its clock was set right
    add({.id = 3, .name = QStringLiteral("IMG_3"), .captured = summer});        // and here by months
    for (const char *name : {"IMG_1", "IMG_2", "IMG_3"})
        add({.id = 100 + name[4] - '0', .folder = 2, .name = QString::fromLatin1(name), .captured = spring});
    run(QStringLiteral("UPDATE files SET size = CASE id WHEN 1 THEN 4000000 WHEN 3 THEN 5002000 ELSE 5000000 END"));
    PhotoLookup lookup(m_drives.home(), [this] { return m_drives.mounts(); });
    const auto numbers = lookup.newNumbers({{1, folder() + QStringLiteral("/IMG_1"), spring},
                                            {2, folder() + QStringLiteral("/IMG_2"), spring},
                                            {3, folder() + QStringLiteral("/IMG_3"), spring}});
    ASSERT_TRUE(numbers);
    EXPECT_EQ(*numbers, (QHash<qint64, qint64>{{1, 101}}));
}

TEST_F(AlbumGathererTest, PhotosThatMovedToAnotherDriveAreTheirCopies)
{
    add({.id = 101, .name = QStringLiteral("a"), .mtime = 1000});
    add({.id = 102, .name = QStringLiteral("b"), .mtime = 1000});
    add({.id = 103, .folder = 2, .name = QStringLiteral("away"), .mtime = 1000});
    run(QStringLiteral("UPDATE files SET size = 500"));
    run(QStringLiteral("INSERT INTO departed (id, name, size, mtime) VALUES (1, 'a', 500, 1001.7), "
                       "(2, 'b', 501, 1000), (3, 'a', 500, 1000), (4, 'away', 500, 1000)"));
    m_drives.disconnect(QStringLiteral("away"));
    const QString old = QStringLiteral("/media/old/"), kept = folder() + QStringLiteral("/kept");
    ASSERT_TRUE(Files::writeAtomically(kept, "taken out of the library"));
    PhotoLookup lookup(m_drives.home(), [this] { return m_drives.mounts(); });
    const auto numbers = lookup.newNumbers({{1, old + QStringLiteral("former name"), {}},
                                            {2, old + QStringLiteral("b"), {}},
                                            {3, kept, {}},
                                            {4, old + QStringLiteral("away"), {}}});
    ASSERT_TRUE(numbers);
    EXPECT_EQ(*numbers, (QHash<qint64, qint64>{{1, 101}}));
}

TEST_F(AlbumGathererTest, SaysWhatCannotBeReadNow)
{
    add({.id = 1});
    add({.id = 2, .folder = 2});
    m_drives.disconnect(QStringLiteral("away"));
    const auto found = gatherer().describe({1, 2, 3});
    ASSERT_TRUE(found);
    EXPECT_EQ(found->candidates.size(), 1);
    EXPECT_EQ(found->away, QSet<qint64>{2});
    const auto paths = gatherer().paths({1, 2});
    ASSERT_TRUE(paths);
    EXPECT_EQ(*paths, (QHash<qint64, QString>{{1, folder() + QStringLiteral("/1")}}));

    ASSERT_TRUE(Files::writeAtomically(FolderDatabase::path(folder()), QByteArray(4096, 'x')));
    const auto damaged = gatherer().describe({1});
    ASSERT_TRUE(damaged);
    EXPECT_TRUE(damaged->candidates.isEmpty());
    EXPECT_EQ(damaged->away, QSet<qint64>{1});

    ASSERT_TRUE(Files::writeAtomically(FileNames::join(m_drives.home(), QStringLiteral("people.db")), "no database"));
    EXPECT_FALSE(gatherer().candidates({.people = {7}}));
    QTemporaryDir empty;
    EXPECT_FALSE(AlbumGatherer(empty.path(), [] { return MountTable(); }).describe({1}));
}

TEST_F(AlbumGathererTest, ACopyStandsForAPhotoThatIsAway)
{
    const QString name = QStringLiteral("IMG_1.jpg"), copy = folder() + u'/' + name;
    add({.id = 1, .folder = 2, .name = name, .captured = 100});
    add({.id = 2, .name = name, .captured = 100});
    add({.id = 3, .folder = 2, .name = QStringLiteral("IMG_2.jpg"), .captured = 100});
    run(QStringLiteral(
        "INSERT INTO departed (id, name, size, mtime) VALUES (4, 'IMG_1.jpg', 5, 7), (5, 'IMG_1.jpg', 5, 9)"));
    run(QStringLiteral("UPDATE files SET size = 5, mtime = 7"));
    ASSERT_TRUE(Files::writeAtomically(copy, "photo"));
    m_drives.disconnect(QStringLiteral("away"));
    const auto paths = gatherer().paths({1, 3, 4, 5});
    ASSERT_TRUE(paths);
    EXPECT_EQ(*paths, (QHash<qint64, QString>{{1, copy}, {4, copy}}));

    // An album that has the lost one is planned with its copy, and with nothing twice.
    AlbumGatherer planning = gatherer();
    const auto plan =
        AlbumPlanner::replan(planning, {{.id = 1, .path = copy, .time = 100, .manual = true}}, {.from = 1}, {});
    ASSERT_TRUE(plan && plan->photos.size() == 1);
    EXPECT_EQ(plan->photos.first().id, 2);
    EXPECT_TRUE(plan->photos.first().manual);
}

TEST_F(AlbumGathererTest, PhotosThatAreNotWhereTheyWereAreChosenForNoBook)
{
    for (qint64 id = 1; id < 5; ++id)
        add({.id = id, .captured = 20000.0 * double(id)});
    for (const char *name : {"/2", "/3", "/4"})
        ASSERT_TRUE(QFile::remove(folder() + QString::fromLatin1(name)));
    EXPECT_THAT(found({.from = 1}), UnorderedElementsAre(1));

    // What an album has it keeps, each photo once.
    const QString before = folder() + QStringLiteral("/before");
    AlbumGatherer planning = gatherer();
    const auto plan = AlbumPlanner::replan(planning,
                                           {{.id = 2, .path = before, .time = 40000, .manual = true},
                                            {.id = 3, .path = folder() + QStringLiteral("/3"), .time = 60000}},
                                           {.from = 1}, {});
    ASSERT_TRUE(plan);
    EXPECT_THAT(plan->book.placed(), UnorderedElementsAre(1, 2, 3));
}

TEST_F(AlbumGathererTest, DescribesPhotosAsTheUserSeesThem)
{
    // Another system wrote the name in its own form when it copied the photo.
    const QString first = QStringLiteral("Müller.jpg");
    add({.id = 1, .name = first.normalized(QString::NormalizationForm_D), .captured = 100});
    add({.id = 2, .width = {}, .height = {}});
    add({.id = 3});
    add({.id = 4});
    const QString cutOff = folder() + QStringLiteral("/4");
    ASSERT_TRUE(Files::writeAtomically(cutOff, "the first bytes of a photo"));
    analyze([&](SQLiteDB::Transaction &transaction) {
        UnreadablePhotos.note(transaction, QStringLiteral("4"), FileStamp::of(*Files::status(cutOff)));
        using Photo = PhotoTable::Row;
        const auto photo =
            PhotoTable::table().insert({&Photo::id, &Photo::filename, &Photo::analyzed, &Photo::scoreOverall,
                                        &Photo::category, &Photo::groupId, &Photo::embedding});
        photo(transaction, {.id = 11,
                            .filename = first,
                            .analyzed = 1,
                            .embedding = QList<float>{3, 4},
                            .scoreOverall = 130,
                            .groupId = 5,
                            .category = QStringLiteral("best")});
        using Face = FaceTable::Row;
        const auto face = FaceTable::table().insert(
            {&Face::photoId, &Face::x, &Face::y, &Face::w, &Face::h, &Face::area, &Face::eyesOpen, &Face::embedding});
        face(transaction, {.photoId = 11,
                           .x = 0.1,
                           .y = 0.2,
                           .w = 0.2,
                           .h = 0.2,
                           .area = 0.04,
                           .eyesOpen = 0.9,
                           .embedding = QList<float>{0, 2}});
        face(transaction, {.photoId = 11, .x = 0.8, .y = 0.8, .w = 0.1, .h = 0.1, .area = 0.001, .eyesOpen = 0.1});
        using Decision = DecisionTable::Row;
        const auto decision = DecisionTable::table().insert(
            {&Decision::filename, &Decision::flag, &Decision::rating, &Decision::rotation});
        decision(transaction, {.filename = first, .flag = QStringLiteral("pick"), .rating = 4, .rotation = 1});
        decision(transaction, {.filename = QStringLiteral("2"), .flag = QStringLiteral("reject"), .rotation = 3});
        DecisionTable::put(transaction, {.filename = QStringLiteral("3"), // as the program suggests it
                                         .flag = QStringLiteral("reject"),
                                         .rating = 1,
                                         .source = QStringLiteral("suggested"),
                                         .ratingSource = QStringLiteral("auto")});
        PhotoEdit edit;
        edit.depth = 50;
        EditTable::put(transaction, {QStringLiteral("3"), *EditJson::json(edit)});
    });

    const AlbumCandidate turned = described(1);
    EXPECT_NEAR(turned.photo.aspect, 2 / 3.0, 1e-9);
    EXPECT_EQ(turned.photo.rotation, 1);
    EXPECT_EQ(turned.photo.time, 100);
    EXPECT_NEAR(turned.photo.focus.x(), 0.7, 1e-9);
    EXPECT_NEAR(turned.photo.focus.y(), 0.2, 1e-9);
    ASSERT_TRUE(turned.heads);
    EXPECT_NEAR(turned.heads->top(), 0.05, 1e-9);
    EXPECT_EQ(turned.quality, 1);
    EXPECT_EQ(turned.rating, 4);
    EXPECT_TRUE(turned.picked && turned.best && !turned.worst && !turned.rejected);
    EXPECT_EQ(turned.group, folder() + QStringLiteral("#5"));
    EXPECT_EQ(turned.eyes, 0.9) << "a bystander blinked";
    ASSERT_EQ(turned.embedding.size(), 2);
    EXPECT_FLOAT_EQ(turned.embedding[0], 0.6f);
    EXPECT_EQ(turned.face, (QList<float>{0, 1}));

    const auto album = gatherer().photos({1, 2});
    ASSERT_TRUE(album && album->size() == 2);
    for (const AlbumPhoto &photo : *album)
        EXPECT_NEAR(photo.score, photo.id == 1 ? 0.6 + 4 * 0.12 / 5 + 0.08 : 0.5, 1e-9) << "only one was analysed";

    QList<AlbumPhoto> joined{{.id = 1, .path = turned.photo.path, .aspect = 1.5, .score = 0.7}, // before it was turned
                             {.id = 3, .path = folder() + QStringLiteral("/3"), .focus = {0.1, 0.1}},
                             {.id = 4, .path = cutOff}};
    gatherer().followChanges(joined);
    EXPECT_TRUE(joined[2].damaged && !joined[0].damaged);
    EXPECT_EQ(joined[0].rotation, 1);
    EXPECT_NEAR(joined[0].aspect, 2 / 3.0, 1e-9);
    EXPECT_EQ(joined[0].focus, turned.photo.focus);
    EXPECT_EQ(joined[0].score, 0.7);
    EXPECT_EQ(joined[1].focus, QPointF(0.1, 0.1));

    const AlbumCandidate unread = described(2);
    EXPECT_TRUE(unread.rejected);
    EXPECT_NEAR(unread.photo.aspect, 1 / 1.5, 1e-9);
    EXPECT_THAT(found({}, QList<qint64>{1, 2, 3, 4}), UnorderedElementsAre(1, 3)) << "nobody chooses a damaged file";
    const AlbumCandidate plain = described(3);
    EXPECT_TRUE(plain.valued && !plain.rejected) << "the user has improved it";
    EXPECT_TRUE(turned.valued && !unread.valued);
    EXPECT_EQ(plain.photo.focus, QPointF(0.5, 0.42));
    EXPECT_EQ(plain.photo.aspect, 1.5);
    EXPECT_EQ(plain.quality, std::nullopt);
    EXPECT_EQ(plain.photo.time, std::nullopt);
    EXPECT_TRUE(plain.group.isEmpty() && plain.embedding.isEmpty());
}

TEST_F(AlbumGathererTest, PhotosHaveTheShapeOfTheirCrop)
{
    add({.id = 1});
    add({.id = 2});
    analyze([&](SQLiteDB::Transaction &transaction) {
        using Photo = PhotoTable::Row;
        PhotoTable::table().insert({&Photo::id, &Photo::filename, &Photo::analyzed})(
            transaction, {.id = 11, .filename = QStringLiteral("1"), .analyzed = 1});
        using Face = FaceTable::Row;
        const auto face =
            FaceTable::table().insert({&Face::photoId, &Face::x, &Face::y, &Face::w, &Face::h, &Face::area});
        for (const double x : {0.2, 0.8})
            face(transaction, {.photoId = 11, .x = x, .y = 0.2, .w = 0.2, .h = 0.2, .area = 0.04});
        PhotoEdit edit;
        edit.crop = Crop{{0.2, 0, 0.4, 1}};
        EditTable::put(transaction, {QStringLiteral("1"), *EditJson::json(edit)});
    });
    QList<AlbumPhoto> joined{{.id = 1, .path = folder() + QStringLiteral("/1")}, // before they were cropped, and whole
                             {.id = 2, .path = folder() + QStringLiteral("/2"), .aspect = 0.6}};
    gatherer().followChanges(joined);
    EXPECT_NEAR(joined[0].aspect, 0.6, 1e-6);
    EXPECT_NEAR(joined[0].focus.x(), 0.25, 1e-6) << "the other face is cut off";
    EXPECT_NEAR(joined[1].aspect, 1.5, 1e-6);

    const auto fileCrop = [](const AlbumPhoto &) { return Crop{{0, 0, 1, 0.5}}; };
    gatherer().followChanges(joined, fileCrop);
    EXPECT_NEAR(joined[0].aspect, 0.6, 1e-6) << "its own edit counts";
    EXPECT_NEAR(joined[1].aspect, 3, 1e-6);
}

TEST_F(AlbumGathererTest, ACroppedPhotoIsNoSmallCopyOfItsNeighbours)
{
    add({.id = 1, .captured = 100});
    add({.id = 2, .captured = 101});
    analyze([&](SQLiteDB::Transaction &transaction) {
        using Photo = PhotoTable::Row;
        const auto photo =
            PhotoTable::table().insert({&Photo::filename, &Photo::analyzed, &Photo::scoreOverall, &Photo::groupId});
        for (const QString &name : {QStringLiteral("1"), QStringLiteral("2")})
            photo(transaction, {.filename = name, .analyzed = 1, .scoreOverall = 70, .groupId = 5});
        PhotoEdit edit;
        edit.crop = Crop{{0.1, 0.1, 0.8, 0.8}};
        EditTable::put(transaction, {QStringLiteral("1"), *EditJson::json(edit)});
    });
    const auto found = gatherer().describe({1, 2});
    ASSERT_TRUE(found && found->candidates.size() == 2);
    const QList<AlbumCandidate> best = AlbumPlanner::contenders(found->candidates, {});
    ASSERT_EQ(best.size(), 1);
    EXPECT_EQ(best[0].photo.id, 1) << "the one that the user worked on";
}

TEST_F(AlbumGathererTest, AnAlbumKeepsWhatTheUserPutThere)
{
    const auto at = [](qint64 id, double time, bool manual) {
        return AlbumPhoto{.id = id, .time = time, .aspect = 0.5, .manual = manual};
    };
    // Those with even numbers are on the drive that is away; those above 4 are older than the brief asks for.
    const QList<AlbumPhoto> album{at(1, 1e6, true), at(2, 2e6, true),   at(3, 3e6, false), at(4, 4e6, false),
                                  at(5, 100, true), at(6, 200, true),   at(7, 300, false), at(8, 400, false),
                                  at(9, 5e6, true), at(10, 6e6, false), at(11, 7e6, true)};
    for (const AlbumPhoto &photo : album) {
        if (photo.id < 9) // the last two are gone for good
            add({.id = photo.id, .folder = photo.id % 2 ? 1 : 2, .captured = photo.time});
    }
    add({.id = 11, .captured = 7e6, .width = {}, .height = {}}); // damaged
    m_drives.disconnect(QStringLiteral("away"));

    const auto replanned = [&](const AlbumBrief &brief) {
        AlbumGatherer gatherer = this->gatherer();
        const auto plan = AlbumPlanner::replan(gatherer, album, brief, QStringLiteral("Us"));
        EXPECT_TRUE(plan);
        QList<qint64> manual, others;
        for (const AlbumPhoto &photo : plan->photos)
            (photo.manual ? manual : others) << photo.id;
        for (const qint64 photo : manual)
            EXPECT_EQ(plan->book.placed().contains(photo), photo != 11) << photo;
        return std::pair(manual, others);
    };
    using testing::ElementsAre;
    EXPECT_THAT(replanned({.from = 1000}), testing::Pair(ElementsAre(5, 6, 1, 2, 11), ElementsAre(3, 4)));
    EXPECT_THAT(replanned({}), testing::Pair(ElementsAre(5, 6, 1, 2, 11), ElementsAre(7, 8, 3, 4)));
}
