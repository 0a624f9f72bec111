#include "Library/Decisions/Decisions.h"

#include "Catalog/CatalogNeighbour.h"
#include "Library/Decisions/Rotation.h"
#include "Library/Decisions/Suggestions.h"
#include "Library/StatusNotes.h"
#include "Library/UndoHistory.h"

#include "LibraryFixture.h"
#include "Support/RefusedRows.h"
#include <QSignalSpy>

namespace
{
class DecisionsTest : public LibraryTest
{
protected:
    DecisionsTest() { begin(); }
    void begin()
    {
        m_library->visible()->setFilter(Filter::All);
        open(m_folder);
        select("a.jpg");
    }
    // With somebody who can be asked, and cancels.
    void restart(Prompts &prompts)
    {
        prompts.reply.cancelled = true;
        m_services.prompts = &prompts;
        makeLibrary();
        begin();
    }
    Decisions &decisions() { return *m_library->decisions(); }
    UndoHistory &undo() { return *m_library->undoHistory(); }
    void select(const char *id) { m_library->selection()->setSelectedID(QString::fromLatin1(id)); }
    QString selected() const { return m_library->selection()->selectedID(); }
    // Stars and flag as on the screen.
    QString shownDecision(const char *id) const
    {
        const Photo photo = m_library->photos()->find(QString::fromLatin1(id));
        return QString::number(photo.rating) + photo.flagText();
    }
    // Stars, flag and where both come from, as in the database.
    QString storedDecision(const char *id)
    {
        m_databases.wait();
        QString found;
        const auto db = FolderDatabase::openExisting(m_folder);
        if (!db || !*db)
            return QStringLiteral("no database");
        const QString sql = QStringLiteral("SELECT coalesce(rating, '') || coalesce(flag, '') || ' ' || "
                                           "coalesce(source, '') || ' ' || coalesce(rating_source, '') || "
                                           "coalesce(' ' || rotation, '') FROM decisions WHERE filename = ?");
        EXPECT_TRUE((*db)->query(sql, {QString::fromLatin1(id)}, [&](const auto &row) { found = *row.string(0); }));
        return found;
    }
    // Each decision with 4 stars fails from now on, as with a full disk.
    void refuseFourStars() { store(m_folder, refuseRows("decisions", "rating = 4")); }
    void waitForAnswers()
    {
        m_databases.wait();
        QCoreApplication::processEvents();
    }
    static QString text(const char *text) { return QString::fromLatin1(text); }

    const QString m_folder = folder(QStringLiteral("photos"), {text("a.jpg"), text("b.jpg"), text("c.jpg")});
};
} // namespace

TEST_F(DecisionsTest, FlagsFollowStarsUntilTheUserSetsThem)
{
    struct Case {
        std::function<void()> decide;
        const char *shown;
        const char *stored;
    };
    const QList<Case> cases{
        {[&] { decisions().setRating(5, false); }, "5pick", "5pick suggested user"},
        {[&] { decisions().setRating(1, false); }, "1reject", "1reject suggested user"},
        {[&] { decisions().setRating(3, false); }, "3", "3 suggested user"},
        {[&] { decisions().setFlag(FlagMark::Pick, false); }, "3pick", "3pick user user"},
        {[&] { decisions().setRating(1, false); }, "1pick", "1pick user user"},
        {[&] { decisions().toggleFlag(text("a.jpg"), FlagMark::Reject); }, "1reject", "1reject user user"},
        {[&] { decisions().toggleFlag(text("a.jpg"), FlagMark::Reject); }, "1", "1 user user"},
        {[&] { decisions().setRating(0, false); }, "0", "0 user user"},
    };
    for (const Case &step : cases) {
        step.decide();
        EXPECT_EQ(shownDecision("a.jpg"), text(step.shown));
        EXPECT_EQ(storedDecision("a.jpg"), text(step.stored));
    }
    EXPECT_EQ(storedDecision("b.jpg"), QString()) << "nobody decided on it";
    for (qsizetype i = cases.size() - 1; i > 0; --i) {
        undo().undo();
        EXPECT_EQ(shownDecision("a.jpg"), text(cases[i - 1].shown));
        EXPECT_EQ(storedDecision("a.jpg"), text(cases[i - 1].stored));
    }
}

TEST_F(DecisionsTest, TheSelectionMovesOnWhenAskedAndWhenThePhotoLeaves)
{
    decisions().setRating(3, true);
    EXPECT_EQ(selected(), text("b.jpg"));
    undo().undo();
    EXPECT_EQ(selected(), text("a.jpg")) << "what was undone is shown";
    select("c.jpg");
    decisions().setRating(3, true);
    EXPECT_EQ(selected(), text("c.jpg"));

    undo().undo();
    m_library->visible()->setFilter(Filter::Unrated);
    for (const auto &[photo, next] :
         {std::pair("a.jpg", "b.jpg"), std::pair("c.jpg", "b.jpg"), std::pair("b.jpg", "")}) {
        select(photo);
        decisions().setRating(2, false);
        EXPECT_EQ(selected(), text(next));
    }
}

TEST_F(DecisionsTest, WhatCannotBeStoredIsTakenBackAndSaid)
{
    refuseFourStars();
    decisions().setRating(2, false);
    waitForAnswers();
    decisions().setRating(4, false);
    EXPECT_EQ(shownDecision("a.jpg"), text("4pick")) << "shown before it is stored";
    const quint64 failed = undo().newest();
    QSignalSpy forgotten(&undo(), &UndoHistory::forgotten);
    waitForAnswers();
    EXPECT_EQ(shownDecision("a.jpg"), text("2"));
    EXPECT_TRUE(m_library->status()->note().contains(text("overflow")));
    ASSERT_EQ(forgotten.size(), 1);
    EXPECT_EQ(forgotten.first().first().toULongLong(), failed);

    // The last word counts, whatever became of those before it.
    for (const auto &[ratings, held] : std::initializer_list<std::pair<QList<int>, const char *>>{
             {{4, 3}, "3"}, {{4, 3, 4}, "3"}, {{5, 4}, "5pick"}, {{4, 4, 1, 4}, "1reject"}}) {
        for (const int rating : ratings)
            decisions().setRating(rating, false);
        waitForAnswers();
        EXPECT_EQ(shownDecision("a.jpg"), text(held));
        EXPECT_TRUE(storedDecision("a.jpg").startsWith(text(held)));
    }
}

TEST_F(DecisionsTest, WhatAnotherProgramLocksOutStaysAndIsStoredLater)
{
    Prompts prompts;
    restart(prompts);
    decisions().setRating(2, false);
    waitForAnswers();
    EXPECT_TRUE(m_library->mayEnd());
    const auto other = FolderDatabase::open(m_folder);
    ASSERT_TRUE((*other)->exec(QStringLiteral("BEGIN IMMEDIATE")));
    m_databases.setPatience(std::chrono::milliseconds(50));

    decisions().setRating(4, true);
    decisions().setFlag(FlagMark::Pick, false);
    m_library->rotation()->rotate({text("c.jpg")}, 1);
    waitForAnswers();
    EXPECT_TRUE(m_library->status()->note().contains(text("keeps your changes")));
    EXPECT_FALSE(m_library->mayEnd());
    EXPECT_EQ(prompts.asked.size(), 1);
    open(folder(text("other"), {text("a.jpg")}));
    EXPECT_EQ(shownDecision("a.jpg"), text("0"));
    open(m_folder);
    EXPECT_EQ(shownDecision("a.jpg"), text("4pick")) << "as it was left";
    EXPECT_EQ(shownDecision("b.jpg"), text("0pick"));
    EXPECT_EQ(photo(text("c.jpg")).rotation, 1);
    select("b.jpg");
    decisions().setRating(1, false);
    decisions().setRating(5, false);
    undo().undo();

    ASSERT_TRUE((*other)->exec(QStringLiteral("COMMIT")));
    m_databases.release(m_folder);
    EXPECT_EQ(storedDecision("a.jpg"), text("4pick suggested user"));
    EXPECT_EQ(storedDecision("b.jpg"), text("1pick user user"));
    EXPECT_TRUE(storedDecision("c.jpg").endsWith(text(" 1")));
    waitForAnswers();
    EXPECT_TRUE(m_library->mayEnd());
    m_library.reset();
}

TEST_F(DecisionsTest, WhatIsLockedOutWhileTheFolderIsReadStaysOnShow)
{
    decisions().setRating(2, false);
    waitForAnswers();
    const auto other = FolderDatabase::open(m_folder);
    ASSERT_TRUE((*other)->exec(QStringLiteral("BEGIN IMMEDIATE")));
    m_databases.setPatience(std::chrono::milliseconds(300));
    decisions().setRating(4, false);
    m_library->reloading()->reload();
    waitUntilRead();
    EXPECT_EQ(shownDecision("a.jpg"), text("4pick"));
    ASSERT_TRUE((*other)->exec(QStringLiteral("COMMIT")));
}

TEST_F(DecisionsTest, WhoQuitsRightAfterADecisionIsAskedWhenItIsLockedOut)
{
    Prompts prompts;
    restart(prompts);
    decisions().setRating(2, false);
    EXPECT_TRUE(eventually([&] { return m_library->mayEnd(); }));
    EXPECT_EQ(storedDecision("a.jpg").left(1), text("2"));
    EXPECT_TRUE(prompts.asked.isEmpty());

    const auto other = FolderDatabase::open(m_folder);
    ASSERT_TRUE((*other)->exec(QStringLiteral("BEGIN IMMEDIATE")));
    decisions().setRating(4, false);
    EXPECT_FALSE(m_library->mayEnd());
    EXPECT_TRUE(eventually([&] { return !m_library->mayEnd() && prompts.asked.size() == 1; }));
    ASSERT_TRUE((*other)->exec(QStringLiteral("COMMIT")));
    m_databases.release(m_folder);
    EXPECT_EQ(storedDecision("a.jpg").left(1), text("4"));
}

TEST_F(DecisionsTest, AnotherFolderIsNotTouchedByAFailureInTheFirst)
{
    refuseFourStars();
    const QString other = folder(text("other"), {text("a.jpg")});
    store(other, QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 3)"));
    decisions().setRating(4, false);
    m_library->loading()->open(other, false);
    waitUntilRead();
    waitForAnswers();
    EXPECT_EQ(shownDecision("a.jpg"), text("3"));
    EXPECT_FALSE(undo().canUndo());
}

TEST_F(DecisionsTest, NothingChangesWhileTheDriveIsAway)
{
    struct Catalog : CatalogNeighbour {
        QString lastKnownPath(qint64) const override { return path; }
        void listing(const Request &, std::function<void(std::optional<CatalogListing>)> answer) override
        {
            answer(CatalogListing{.path = path, .online = false, .entries = {{{}, QStringLiteral("a.jpg"), {}, {}}}});
        }
        QString path;
    } catalog;
    catalog.path = m_home.filePath(text("away"));
    m_services.catalog = &catalog;
    makeLibrary();
    m_library->loading()->openCatalogFolder(1);
    waitUntilRead();
    select("a.jpg");
    undo().registerUndo(
        {}, [] { ADD_FAILURE(); }, [] {});
    const QList<std::function<void()>> refused{
        [&] { decisions().setRating(5, true); },
        [&] { decisions().toggleFlag(text("a.jpg"), FlagMark::Pick); },
        [&] { m_library->suggestions()->confirmSuggestedRatings(); },
        [&] { m_library->rotation()->rotate({text("a.jpg")}, 1); },
        [&] { m_library->rotation()->dismissSuggestedRotation(text("a.jpg")); },
        [&] { undo().undo(); },
    };
    for (const auto &command : refused) {
        m_library->status()->clear();
        command();
        EXPECT_TRUE(m_library->status()->note().startsWith(text("Drive not connected")));
    }
    const Photo photo = m_library->photos()->find(text("a.jpg"));
    EXPECT_EQ(photo.id, text("a.jpg"));
    EXPECT_FALSE(photo.hasDecision || photo.rotationSet || photo.rotation);
    EXPECT_TRUE(undo().canUndo());
    m_library.reset();
}

TEST_F(DecisionsTest, TurnsAreStoredWithoutDecidingAnything)
{
    Rotation &rotation = *m_library->rotation();
    const auto turnsOf = [&](const char *id) { return m_library->photos()->find(text(id)).rotation; };
    m_library->photos()->patch(0, [](Photo &photo) {
        photo.faces = {Face{.rect = {0.1, 0.2, 0.3, 0.4}}};
        photo.rotationHint = 3;
    });
    rotation.rotate({text("a.jpg"), text("nowhere")}, -1);
    EXPECT_EQ(turnsOf("a.jpg"), 3);
    EXPECT_EQ(storedDecision("a.jpg"), text("   3"));
    EXPECT_FALSE(m_library->photos()->find(text("a.jpg")).hasDecision);
    const QRectF box = m_library->photos()->find(text("a.jpg")).faces.first().rect;
    EXPECT_NEAR(box.x(), 0.2, 1e-9); // left by a quarter: what was the top is the left side now
    EXPECT_NEAR(box.y(), 0.6, 1e-9);
    rotation.rotate({text("a.jpg")}, 4);
    EXPECT_EQ(turnsOf("a.jpg"), 3);
    rotation.acceptSuggestedRotation(text("a.jpg"));
    EXPECT_EQ(turnsOf("a.jpg"), 3) << "the user has turned it already";
    rotation.dismissSuggestedRotation(text("b.jpg"));
    EXPECT_EQ(storedDecision("b.jpg"), text("   0"));

    decisions().setRating(2, false);
    EXPECT_EQ(storedDecision("a.jpg"), text("2 suggested user 3"));
    waitForAnswers();
    store(m_folder, refuseRows("decisions", "filename = 'a.jpg' AND rotation = 0"));
    rotation.rotate({text("a.jpg")}, 1);
    decisions().setRating(5, false);
    waitForAnswers();
    EXPECT_EQ(turnsOf("a.jpg"), 3);
    EXPECT_EQ(shownDecision("a.jpg"), text("5pick"));
    EXPECT_NEAR(m_library->photos()->find(text("a.jpg")).faces.first().rect.y(), 0.6, 1e-9);
    undo().undo();
    undo().undo();
    EXPECT_EQ(shownDecision("a.jpg"), text("0")) << "the turn that wasn't stored is no step";
    EXPECT_EQ(turnsOf("a.jpg"), 3);
}

namespace
{
// A folder of many photos that the analysis has seen: half of them suggested as picks.
class ManyDecisionsTest : public DecisionsTest
{
protected:
    static constexpr int Count = 500;
    void SetUp() override
    {
        QStringList names;
        for (int i = 0; i < Count; ++i)
            names << QString::number(i) + text(".jpg");
        const QString path = folder(text("many"), names);
        const auto fill = [&](SQLiteDB::Transaction &transaction) {
            for (const QString &name : names)
                transaction.exec(QStringLiteral("INSERT INTO photos (filename, analyzed, category, file_size) "
                                                "VALUES (?, 1, ?, 5)"),
                                 {name, text(names.indexOf(name) % 2 ? "best" : "worst")});
        };
        ASSERT_TRUE(m_databases.writeAndWait(path, fill));
        m_many = path;
        open(path);
        ASSERT_TRUE(eventually([this] { return count("rating_source = 'auto'") == Count; }));
    }
    int count(const char *condition)
    {
        m_databases.wait();
        int rows = -1;
        const auto db = FolderDatabase::openExisting(m_many);
        const QString sql = QStringLiteral("SELECT count(*) FROM decisions WHERE ") + text(condition);
        EXPECT_TRUE((*db)->query(sql, {}, [&](const auto &row) { rows = int(*row.integer(0)); }));
        return rows;
    }
    bool comesTo(const char *condition, int expected)
    {
        return eventually([=, this] { return count(condition) == expected; });
    }
    QString m_many;
};
} // namespace

TEST_F(ManyDecisionsTest, SuggestionsAreConfirmedAndResetInOneStep)
{
    Suggestions &suggestions = *m_library->suggestions();
    EXPECT_EQ(m_library->status()->note(), text("Suggested stars for 500 photo(s)"));
    EXPECT_EQ(count("flag = 'pick' AND rating = 4 AND source = 'suggested'"), Count / 2);
    ASSERT_TRUE(eventually([&] { return suggestions.unconfirmedShown() == Count; }));

    suggestions.confirmSuggestedRatings();
    EXPECT_TRUE(comesTo("rating_source = 'confirmed'", Count));
    EXPECT_EQ(undo().undoLabel(), text("Confirm Suggested Ratings"));
    undo().undo();
    EXPECT_TRUE(comesTo("rating_source = 'auto'", Count));
    undo().redo();
    undo().undo(); // before the redo is worked out
    undo().redo();
    EXPECT_TRUE(comesTo("rating_source = 'confirmed'", Count));
    suggestions.resetSuggestions();
    EXPECT_TRUE(comesTo("rating_source = 'auto'", Count));
}

TEST_F(ManyDecisionsTest, NothingIsLostWhenTheFolderIsLeftAtOnce)
{
    m_library->suggestions()->confirmSuggestedRatings();
    m_library->loading()->open(m_folder, false);
    EXPECT_EQ(count("rating_source = 'confirmed'"), Count);
    open(m_many);
    decisions().clearFlags();
    undo().undo();
    m_library->loading()->open(m_folder, false);
    EXPECT_EQ(count("flag IS NULL"), 0) << "taken back before it was worked out";
    open(m_many);
    decisions().clearFlags();
    m_library.reset(); // as when the program ends
    EXPECT_EQ(count("flag IS NULL AND source = 'user'"), Count);
}

TEST_F(ManyDecisionsTest, AcceptingMakesASuggestionTheUsersOwn)
{
    select("1.jpg");
    const int before = int(m_settings.get(Setting::tasteNewDecisions));
    m_library->suggestions()->acceptSuggestedRating();
    EXPECT_EQ(undo().undoLabel(), text("Accept Rating"));
    EXPECT_EQ(selected(), text("2.jpg"));
    EXPECT_TRUE(comesTo("rating_source = 'user' AND rating = 4", 1));
    select("1.jpg");
    m_library->suggestions()->acceptSuggestedRating();
    EXPECT_EQ(selected(), text("2.jpg")) << "nothing to accept: only moves on";
    EXPECT_EQ(int(m_settings.get(Setting::tasteNewDecisions)), before + 1);
    m_library->suggestions()->refreshSuggestions();
    EXPECT_TRUE(comesTo("rating_source = 'user' AND rating = 4", 1));
}

TEST(UndoHistoryTest, KeepsTwoHundredStepsOfAnyKind)
{
    bool isPossible = true;
    UndoHistory history([&] { return isPossible; });
    QList<int> undone;
    quint64 last = 0;
    for (int i = 0; i <= 200; ++i)
        last = history.registerUndo(
            QString::number(i), [&, i] { undone << i; }, [&, i] { undone.removeAll(i); });
    EXPECT_EQ(history.newest(), last);
    isPossible = false;
    history.undo();
    EXPECT_EQ(history.newest(), last) << "refused, so nothing may have moved";
    isPossible = true;
    for (int i = 0; i < 300; ++i)
        history.undo();
    EXPECT_EQ(undone.size(), 200);
    EXPECT_EQ(undone.last(), 1);
    history.redo();
    EXPECT_EQ(undone.size(), 199);
    EXPECT_EQ(history.undoLabel(), QStringLiteral("1"));
    history.registerUndo(
        QStringLiteral("new"), [] {}, [] {});
    EXPECT_FALSE(history.canRedo());
}

// They are changed on a worker, when the key that asked for it is long forgotten.
TEST_F(DecisionsTest, HundredsOfPhotosAreDecidedOneStepAfterTheOther)
{
    QStringList names;
    for (int i = 100; i < 400; ++i)
        names << QStringLiteral("%1.jpg").arg(i);
    open(folder(text("many"), names));
    select("100.jpg");
    m_library->selection()->select(text("399.jpg"), false, true);
    const auto haveAll = [&](int stars) {
        const auto has = [&](const QString &name) { return photo(name).rating == stars; };
        return eventually([&] { return std::all_of(names.begin(), names.end(), has); });
    };
    decisions().setRating(4, false);
    decisions().setRating(2, false);
    EXPECT_TRUE(haveAll(2));
    undo().undo();
    EXPECT_TRUE(haveAll(4));
    decisions().setRating(3, false);
    select("250.jpg");
    decisions().setRating(5, false);
    ASSERT_TRUE(eventually([&] { return photo(names.first()).rating == 3; }));
    EXPECT_TRUE(eventually([&] { return photo(text("250.jpg")).rating == 5; })) << "it was said last";
}

TEST_F(DecisionsTest, AllSelectedPhotosAreDecidedInOneStep)
{
    Selection *selection = m_library->selection();
    selection->select(text("b.jpg"), true, false);
    decisions().setRating(4, true);
    EXPECT_EQ(shownDecision("a.jpg") + shownDecision("b.jpg") + shownDecision("c.jpg"), text("4pick4pick0"));
    EXPECT_EQ(selection->count(), 2) << "the next key is for the same photos";
    const double counted = m_settings.get(Setting::tasteNewDecisions);
    decisions().toggleFlag(text("a.jpg"), FlagMark::Reject);
    EXPECT_EQ(shownDecision("b.jpg"), text("4reject"));
    EXPECT_EQ(m_settings.get(Setting::tasteNewDecisions), counted) << "only keys count";
    EXPECT_EQ(decisions().targets(text("c.jpg")), QStringList{text("c.jpg")}) << "the menu of a photo beside them";
    undo().undo();
    undo().undo();
    EXPECT_EQ(shownDecision("a.jpg") + shownDecision("b.jpg"), text("00"));

    select("a.jpg");
    selection->select(text("b.jpg"), true, false);
    m_library->view()->setLoupe(true); // the others are out of sight
    decisions().setRating(2, false);
    EXPECT_EQ(shownDecision("a.jpg") + shownDecision("b.jpg"), text("02"));
}

TEST_F(DecisionsTest, TheShotsSideBySideComeOneAfterTheOther)
{
    const QStringList names{text("1.jpg"), text("2.jpg"), text("3.jpg"), text("4.jpg"), text("0.jpg")};
    const QString path = folder(text("burst"), names);
    storePhoto(path, text("0.jpg"), -9);
    for (int shot = 0; shot < 3; ++shot)
        storePhoto(path, names[shot], shot, 1, 3 - shot);
    store(path, text("INSERT INTO groups (id, size) VALUES (1, 3)"));
    open(path);
    m_library->view()->setViewMode(ViewState::Screen::Compare);
    VisiblePhotos *visible = m_library->visible();
    const std::function<void()> ways[] = {[&] { m_library->selection()->move(1); },
                                          [&] { decisions().setRating(3, true); }};
    for (const auto order : {VisiblePhotos::Order::Bursts, VisiblePhotos::Order::Captured}) {
        visible->setOrder(order);
        for (const Filter filter : {Filter::All, Filter::Unrated}) {
            visible->setFilter(filter);
            for (const bool isFolded : {false, true}) {
                visible->setOnePerGroup(isFolded);
                for (const auto &goOn : ways) {
                    select("3.jpg");
                    for (const char *next : {"2.jpg", "1.jpg", "4.jpg"}) {
                        goOn();
                        EXPECT_EQ(selected(), text(next)) << int(order) << filter.kind() << isFolded;
                    }
                }
                for (int shot = 0; shot < 3; ++shot)
                    undo().undo();
            }
        }
    }
    // The filter fits only the first of them: after one decision, they are on show nowhere else.
    rate(text("1.jpg"), 5);
    rate(text("2.jpg"), 5);
    for (const bool isLeft : {false, true}) {
        select("3.jpg");
        for (const char *next : {"2.jpg", "1.jpg"}) {
            decisions().setRating(3, true);
            EXPECT_EQ(selected(), text(next));
        }
        if (isLeft)
            m_library->view()->setViewMode(ViewState::Screen::Grid);
        else
            decisions().setRating(3, true);
        EXPECT_EQ(selected(), text("4.jpg")) << isLeft;
    }
}

// A question about one photo, or a page of a book, lies on the grid: nobody sees what is selected there.
TEST_F(DecisionsTest, WhatLiesOnTheGridMeansOnePhoto)
{
    for (const auto screen : {ViewState::Screen::Review, ViewState::Screen::Book, ViewState::Screen::Duplicates}) {
        for (const char *photo : {"a.jpg", "b.jpg"}) {
            select("a.jpg");
            m_library->selection()->select(text("b.jpg"), true, false);
            ASSERT_EQ(decisions().targets().size(), 2);
            m_library->view()->setOpen(screen, true);
            decisions().toggleFlag(text(photo), FlagMark::Reject);
            EXPECT_EQ(decisions().targets(text(photo)), QStringList{text(photo)});
            EXPECT_EQ(shownDecision("a.jpg") + shownDecision("b.jpg"),
                      text(photo == QByteArray("a.jpg") ? "0reject0" : "00reject"));
            undo().undo();
            m_library->view()->setOpen(screen, false);
        }
    }
}

TEST_F(DecisionsTest, WhatIsNoFlagChangesNothing)
{
    decisions().setFlag(FlagMark::Pick, false);
    decisions().setFlag(FlagMark::Mark(0), false); // a misspelt name in QML
    decisions().toggleFlag(text("a.jpg"), FlagMark::Mark(0));
    EXPECT_EQ(shownDecision("a.jpg"), text("0pick"));
}
