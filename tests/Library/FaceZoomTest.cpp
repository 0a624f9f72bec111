#include "Library/Shown/FaceZoom.h"

#include "Library/Decisions/Decisions.h"
#include "Library/Decisions/Suggestions.h"
#include "Library/People/BurstMerges.h"
#include "Library/People/FaceIdentities.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/People/SamePerson.h"
#include "Library/Shown/ViewState.h"
#include "Library/UndoHistory.h"
#include "LibraryFixture.h"
#include "Photos/BurstPeople.h"

namespace
{
// A burst of three frames: Anna on the left in all of them, Ben on the right until he turns away.
class FaceZoomTest : public LibraryTest
{
protected:
    FaceZoomTest()
    {
        for (int frame = 1; frame <= 3; ++frame) {
            store(m_folder,
                  QStringLiteral("INSERT INTO photos (id, filename, file_size, analyzed, captured_at, score_overall, "
                                 "score_base, category, "
                                 "reasons_base, embedding) VALUES (?, ?, 5, 1, ?, 60, ?, 'maybe', '[]', ?)"),
                  {frame, QStringLiteral("%1.jpg").arg(frame), frame, 60 - frame, QList<float>{1, 0}});
            face(frame, 0.2, 0.05, print(0));
            face(frame, 0.8, 0.04, print(frame < 3 ? 1 : 2));
        }
        open(m_folder);
        m_library->selection()->setSelectedID(QStringLiteral("1.jpg"));
    }
    void face(int photo, double x, double area, const QList<float> &print)
    {
        const double side = std::sqrt(area);
        store(m_folder,
              QStringLiteral("INSERT INTO faces (photo_id, x, y, w, h, area, eyes_open, sharpness, embedding) VALUES "
                             "(?, ?, 0.4, ?, ?, ?, 0.9, 0.9, ?)"),
              {photo, x - side / 2, side, side, area, print});
    }
    void join(const SamePerson &rows)
    {
        rows.make({m_library->burstMerges(), m_library->people(), m_library->peopleIndex(), m_library->identities(),
                   m_library->undoHistory()});
    }
    static QList<float> print(int person)
    {
        QList<float> values(4, 0);
        values[person] = 1;
        return values;
    }
    ViewState &view() { return *m_library->view(); }
    FaceZoom &zoom() { return *m_library->faceZoom(); }
    bool zoomedOn(int target, double x)
    {
        return eventually([&] {
            return view().loupeZoomed() && view().zoomTarget() == target &&
                   std::abs(view().zoomCenter().x() - x) < 0.01;
        });
    }

    const QString m_folder =
        folder(QStringLiteral("burst"), {QStringLiteral("1.jpg"), QStringLiteral("2.jpg"), QStringLiteral("3.jpg")});
};
} // namespace

TEST_F(FaceZoomTest, StepsThroughTheFacesOfAPhotoAndThePeopleOfABurst)
{
    ASSERT_EQ(m_library->selection()->burst().size(), 3);
    zoom().toggleFaceZoom();
    EXPECT_TRUE(view().loupe());
    EXPECT_TRUE(zoomedOn(0, 0.2));
    zoom().nextFace(-1);
    EXPECT_TRUE(zoomedOn(1, 0.8)) << "round from the first to the last";
    zoom().toggleFaceZoom();
    EXPECT_FALSE(view().loupeZoomed());

    view().toggleCompare();
    zoom().nextFace(1);
    EXPECT_TRUE(zoomedOn(0, 0.2));
    EXPECT_EQ(view().zoomFocus().size(), 3) << "Anna is in every frame";
    zoom().nextFace(1);
    EXPECT_TRUE(zoomedOn(1, 0.8));
    EXPECT_EQ(view().zoomFocus().size(), 2) << "Ben in two";
}

TEST_F(FaceZoomTest, WhoLeavesTheComparisonMeanwhileIsNotZoomedIn)
{
    struct Catalog : FakeCatalog {
        using Answer = std::function<void(QHash<QString, QList<IndexedFace>>)>;
        void peopleOf(const QStringList &, Answer answer) override { people = std::move(answer); }
        Answer people;
    } catalog;
    m_services.catalog = &catalog;
    m_settings.set(Setting::peopleEnabled, true);
    makeLibrary();
    open(m_folder);
    view().toggleCompare();
    zoom().toggleFaceZoom();
    ASSERT_TRUE(catalog.people);
    view().setViewMode(ViewState::ViewMode::Grid);
    catalog.people({});
    bool isLoaded = false;
    m_library->identities()->load(m_library->selection()->burst(), [&] { isLoaded = true; });
    ASSERT_TRUE(eventually([&] { return isLoaded; }));
    EXPECT_FALSE(view().loupeZoomed());
    m_library.reset();
}

TEST_F(FaceZoomTest, GoesRoundInsideABurstOnly)
{
    const auto selected = [&] { return m_library->selection()->selectedID(); };
    zoom().move(-1);
    EXPECT_EQ(selected(), QStringLiteral("1.jpg"));
    view().setLoupe(true);
    view().setFilmstripFocus(true);
    zoom().move(-1);
    EXPECT_EQ(selected(), QStringLiteral("3.jpg"));
    zoom().move(1);
    EXPECT_EQ(selected(), QStringLiteral("1.jpg"));

    open(folder(QStringLiteral("others"), {QStringLiteral("1.jpg"), QStringLiteral("2.jpg")}));
    ASSERT_TRUE(view().filmstripFocus());
    zoom().move(1);
    EXPECT_EQ(selected(), QStringLiteral("2.jpg")) << "there is no burst to stay in";
    view().setFilmstripHidden(true);
    EXPECT_FALSE(view().filmstripFocus()) << "the strip alone shows that there is a lock";
}

TEST_F(FaceZoomTest, WhoDecidesInABurstGoesOnToItsNextShot)
{
    m_library->visible()->setOnePerGroup(true);
    view().setFilmstripFocus(true);
    for (const auto mode : {ViewState::ViewMode::Photo, ViewState::ViewMode::Compare}) {
        view().setViewMode(mode);
        m_library->selection()->setSelectedID(QStringLiteral("1.jpg"));
        for (const QString &next : {QStringLiteral("2.jpg"), QStringLiteral("3.jpg"), QStringLiteral("3.jpg")}) {
            m_library->decisions()->setRating(2, true);
            EXPECT_EQ(m_library->selection()->selectedID(), next);
        }
        m_library->selection()->setSelectedID(QStringLiteral("1.jpg"));
        m_library->suggestions()->acceptSuggestedRating();
        EXPECT_EQ(m_library->selection()->selectedID(), QStringLiteral("2.jpg")) << "there was none to accept";
    }
}

TEST_F(FaceZoomTest, TheUserJoinsTwoRowsOfOnePerson)
{
    const QList<Photo> frames = m_library->selection()->burst();
    bool loaded = false;
    m_library->identities()->load(frames, [&] { loaded = true; });
    ASSERT_TRUE(eventually([&] { return loaded; }));
    const auto people = [&] {
        return BurstPeople(m_library->identities()->withIdentities(frames),
                           m_library->burstMerges()->merges(PhotoStore::burstKey(frames)));
    };
    ASSERT_EQ(people().people().size(), 3);
    join({people(), 1, 2, {}, {}});
    EXPECT_EQ(people().people().size(), 2);
    m_library->undoHistory()->undo();
    EXPECT_EQ(people().people().size(), 3);
    m_library->undoHistory()->redo();
    EXPECT_EQ(people().people()[1].faces.size(), 3);
}

namespace
{
struct IndexOfPeople : PeopleNeighbour {
    void correct(const Correction &correction, std::function<void(std::optional<QList<Move>>)> done) override
    {
        corrected = correction.faces;
        done(QList<Move>{{44, 9}}); // a look-alike follows
    }
    void restore(const QList<Move> &moves, std::function<void(bool)> done) override
    {
        for (const Move &move : moves)
            restored << move.face << move.from.value_or(0);
        done(true);
    }
    QList<qint64> corrected, restored;
};
} // namespace

TEST_F(FaceZoomTest, UndoingTheMergesOfABurstTakesBackWhatThePeopleIndexLearned)
{
    IndexOfPeople index;
    m_services.people = &index;
    makeLibrary();
    open(m_folder);
    QList<Photo> frames = m_library->selection()->burst();
    for (Photo &frame : frames) {
        for (int face = 0; face < frame.faces.size(); ++face)
            frame.faces[face].identity = print(face == 0 ? 0 : frame.id == QStringLiteral("3.jpg") ? 2 : 1);
    }
    frames[2].faces[1].people = PeopleMatch{.face = 33, .person = 9};
    const BurstPeople burst(frames);
    ASSERT_EQ(burst.people().size(), 3);
    join({burst, 1, 2, 7, QStringLiteral("Ben")});
    EXPECT_THAT(index.corrected, testing::ElementsAre(33));

    m_library->burstMerges()->resetMerges(PhotoStore::burstKey(frames));
    EXPECT_THAT(index.restored, testing::ElementsAre(33, 9, 44, 9)) << "nobody is called Ben a second time";
    EXPECT_TRUE(m_library->burstMerges()->merges(PhotoStore::burstKey(frames)).isEmpty());
    EXPECT_FALSE(m_library->undoHistory()->canUndo()) << "nothing is left to undo";
}

TEST(FaceIdentities, EachFaceTakesTheNearestThatIsFree)
{
    const auto at = [](double x) { return QRectF(x - 0.1, 0.4, 0.2, 0.2); };
    Face first;
    first.rect = at(0.5);
    Face second;
    second.rect = at(0.55);
    Face far;
    far.rect = at(0.9);
    using Found = CatalogNeighbour::IndexedFace;
    const auto matches = FaceIdentities::match(
        {first, second, far},
        {Found{.face = 1, .person = 7, .personName = QStringLiteral(" "), .rect = at(0.51)},
         Found{.face = 2, .person = 8, .personName = QStringLiteral("Ben"), .rect = at(0.6), .unknown = true}});
    ASSERT_TRUE(matches[0] && matches[1]);
    EXPECT_EQ(matches[0]->face, 1);
    EXPECT_EQ(matches[0]->person, 7);
    EXPECT_FALSE(matches[0]->named) << "a blank is no name";
    EXPECT_FALSE(matches[1]->person || matches[1]->named) << "nobody worth knowing";
    EXPECT_FALSE(matches[2]);
}
