#include "Library/Decisions/Decisions.h"
#include "Library/LibraryFixture.h"

using testing::ElementsAre;
using testing::IsEmpty;

class SelectionTest : public LibraryTest
{
protected:
    SelectionTest()
    {
        open(folder("a", {"1.jpg", "2.jpg", "3.jpg", "4.jpg", "5.jpg"}));
        m_selection->setSelectedID("2.jpg");
    }
    Selection *m_selection = m_library->selection();
    ViewState *m_view = m_library->view();
};

TEST_F(SelectionTest, ClicksSelectOneARangeOrMore)
{
    m_selection->select("4.jpg", false, true);
    EXPECT_THAT(m_selection->selection(), ElementsAre("2.jpg", "3.jpg", "4.jpg"));
    EXPECT_EQ(m_selection->selectedID(), "2.jpg");
    m_selection->select("1.jpg", false, true);
    EXPECT_THAT(m_selection->selection(), ElementsAre("1.jpg", "2.jpg"));
    m_selection->select("5.jpg", true, false);
    EXPECT_THAT(m_selection->selection(), ElementsAre("1.jpg", "2.jpg", "5.jpg"));
    EXPECT_EQ(m_selection->selectedID(), "5.jpg");
    m_selection->select("5.jpg", true, false);
    EXPECT_EQ(m_selection->selectedID(), "1.jpg");
    m_selection->select("3.jpg", false, false);
    EXPECT_THAT(m_selection->selection(), ElementsAre("3.jpg"));
    m_selection->select("3.jpg", true, false);
    EXPECT_THAT(m_selection->selection(), IsEmpty());
    EXPECT_EQ(m_selection->count(), 0);
}

TEST_F(SelectionTest, HiddenPhotosAreNotSelected)
{
    m_selection->select("4.jpg", false, true);
    rate("3.jpg", 1);
    m_library->visible()->setFilter(Filter::Unrated);
    EXPECT_THAT(m_selection->selection(), ElementsAre("2.jpg", "4.jpg"));
    // The photo that a decision takes away hands over to the next one, the last one to the one before.
    m_selection->setSelectedID("4.jpg");
    rate("4.jpg", 1);
    EXPECT_EQ(m_selection->selectedID(), "5.jpg");
    rate("5.jpg", 1);
    EXPECT_EQ(m_selection->selectedID(), "2.jpg");
    // When all are hidden, the place among them isn't forgotten.
    m_library->visible()->setFilter(Filter::Stars5);
    EXPECT_EQ(m_selection->selectedID(), "");
    m_library->visible()->setFilter(Filter::All);
    EXPECT_EQ(m_selection->selectedID(), "2.jpg");
}

TEST_F(SelectionTest, AnOpenBookSelectsWhatAFilterHides)
{
    rate("1.jpg", 5);
    rate("3.jpg", 5);
    m_library->visible()->setFilter(Filter::Stars5);
    m_view->setBookAlbum(7);
    m_selection->setSelectedID("4.jpg");
    EXPECT_EQ(m_selection->photo().id, "4.jpg");
    m_view->setBookAlbum(0);
    EXPECT_EQ(m_selection->selectedID(), "3.jpg");
}

TEST_F(SelectionTest, AShotStaysBesideTheOthersWhicheverStandsForThem)
{
    const QString path = folder("burst", {"0.jpg", "1.jpg", "2.jpg", "3.jpg", "4.jpg"});
    for (int number = 0; number <= 4; ++number)
        storePhoto(path, QStringLiteral("%1.jpg").arg(number), number, 1 + (number > 0) + (number > 3), number);
    open(path);
    m_library->visible()->setOnePerGroup(true);
    m_library->visible()->setFilter(Filter::Unrated);
    m_view->setViewMode(ViewState::ViewMode::Compare);
    rate("1.jpg", 5);
    m_selection->setSelectedID("2.jpg");
    EXPECT_THAT(shown(), ElementsAre("0.jpg", "2.jpg", "4.jpg"));
    rate("1.jpg", 0);
    EXPECT_THAT(shown(), ElementsAre("0.jpg", "1.jpg", "4.jpg"));
    EXPECT_EQ(m_selection->selectedID(), "2.jpg");

    m_library->visible()->setOnePerGroup(false);
    ASSERT_TRUE(QFile::remove(path + "/2.jpg"));
    m_library->reloading()->reload();
    waitUntilRead();
    EXPECT_EQ(m_selection->selectedID(), "3.jpg") << "the one beside it";
}

TEST_F(SelectionTest, StepsStopAtTheEnds)
{
    m_selection->move(-5);
    EXPECT_EQ(m_selection->selectedID(), "1.jpg");
    m_selection->move(99);
    EXPECT_EQ(m_selection->selectedID(), "5.jpg");
    m_selection->setSelectedID("2.jpg");
    QStringList next;
    for (const Photo &photo : m_selection->preloadPhotos())
        next << photo.id;
    EXPECT_THAT(next, ElementsAre("3.jpg", "1.jpg", "4.jpg"));
}

TEST_F(SelectionTest, TheComparisonGoesBackToWhereItCameFrom)
{
    using Mode = ViewState::ViewMode;
    m_view->setViewMode(Mode::Photo);
    m_view->setFilmstripFocus(true);
    m_view->toggleCompare();
    EXPECT_TRUE(m_view->loupe());
    m_view->toggleCompare();
    EXPECT_EQ(m_view->viewMode(), Mode::Photo);
    EXPECT_TRUE(m_view->filmstripFocus());
    m_view->setLoupe(false);
    EXPECT_FALSE(m_view->filmstripFocus());
    m_view->toggleCompare();
    m_view->setViewMode(Mode::Photo);
    EXPECT_FALSE(m_view->compare());
}

TEST_F(SelectionTest, TheFilterPanelStartsAtTheFilterAndGivesTheKeysBack)
{
    m_library->visible()->setFilter(Filter::Unrated);
    const int before = m_view->focusRequest();
    m_view->setFilterPanelOpen(true);
    EXPECT_EQ(m_view->filterHighlight(), Filter::Unrated);
    EXPECT_EQ(m_view->focusRequest(), before);
    m_view->setFilterPanelOpen(false);
    EXPECT_EQ(m_view->focusRequest(), before + 1);
}

TEST_F(SelectionTest, NobodyLosesTheirPlace)
{
    rate("4.jpg", 5);
    rate("5.jpg", 5);
    m_library->visible()->setFilter(Filter::Stars5);
    EXPECT_EQ(m_selection->selectedID(), "4.jpg") << "what was selected is hidden";
    m_library->visible()->setFilter(Filter::All);
    EXPECT_EQ(m_selection->selectedID(), "2.jpg");
    m_library->visible()->setFilter(Filter::Stars5);
    m_selection->move(1);
    m_library->visible()->setFilter(Filter::All);
    EXPECT_EQ(m_selection->selectedID(), "5.jpg") << "the user has gone on";

    const QString first = m_library->loading()->folder();
    open(folder("b", {"1.jpg", "5.jpg"}));
    EXPECT_EQ(m_selection->selectedID(), "1.jpg");
    open(first);
    EXPECT_EQ(m_selection->selectedID(), "5.jpg");
}

TEST_F(SelectionTest, AnAnalysisTakesNobodyToAnotherPhoto)
{
    rate("4.jpg", 5);
    rate("5.jpg", 5);
    m_library->visible()->setFilter(Filter::Stars5);
    EXPECT_EQ(m_selection->selectedID(), "4.jpg");
    rate("2.jpg", 5); // was selected, and the filter lets it in now
    EXPECT_EQ(m_selection->selectedID(), "4.jpg");
    m_library->visible()->setFilter(Filter::All);
    EXPECT_EQ(m_selection->selectedID(), "2.jpg");
}

TEST_F(SelectionTest, WhenOneOfSeveralLeavesTheOthersStaySelected)
{
    m_library->visible()->setFilter(Filter::Unrated);
    m_selection->select("4.jpg", false, true);
    rate("2.jpg", 3);
    EXPECT_THAT(m_selection->selection(), ElementsAre("3.jpg", "4.jpg"));
    rate("4.jpg", 3);
    rate("3.jpg", 3);
    EXPECT_THAT(m_selection->selection(), ElementsAre("5.jpg")) << "none of them is left";
    m_selection->select("1.jpg", true, false);
    m_library->visible()->setFilter(Filter::All);
    EXPECT_THAT(m_selection->selection(), ElementsAre("1.jpg", "5.jpg"));
    rate("1.jpg", 4);
    m_library->visible()->setFilter(Filter::Unrated);
    EXPECT_THAT(m_selection->selection(), ElementsAre("5.jpg"));
}

TEST_F(SelectionTest, CountsThePhotosThatCommandsApplyTo)
{
    m_selection->select("4.jpg", false, true);
    EXPECT_EQ(m_selection->count(), 3);
    rate("2.jpg", 5);
    m_library->visible()->setFilter(Filter::Stars5);
    EXPECT_TRUE(eventually([this] { return m_selection->count() == 1; }));
    m_library->visible()->setFilter(Filter::All);
    EXPECT_TRUE(eventually([this] { return m_selection->count() == 3; }));
}

TEST_F(SelectionTest, ALongCountEndsWithItsSelection)
{
    PhotoList photos;
    for (int number = 0; number < 3000; ++number)
        photos.append(Photo{.id = QString::number(number)});
    PhotoStore store;
    VisiblePhotos visible(&store, &m_settings);
    Selection selection(&store, &visible);
    store.publish(PhotoStore::prepare(photos, {}));
    selection.setSelectedID(visible.at(0).id);
    selection.select(visible.at(2999).id, false, true);
    EXPECT_TRUE(eventually([&] { return selection.count() == 3000; }));
    selection.select(visible.at(2000).id, false, true);
    selection.setSelectedID(visible.at(7).id);
    Threads::pool(Urgency::User)->waitForDone();
    QCoreApplication::processEvents();
    EXPECT_EQ(selection.count(), 1);
}

TEST_F(SelectionTest, WhatComesInThePlaceOfThePhotoIsSelected)
{
    const QString path = m_library->loading()->folder();
    m_selection->setSelectedID("3.jpg");
    for (const char *gone : {"/1.jpg", "/3.jpg"})
        ASSERT_TRUE(QFile::remove(path + gone));
    for (const char *come : {"/0.jpg", "/00.jpg", "/3 edited.jpg"})
        touch(path + come);
    m_library->reloading()->reload();
    waitUntilRead();
    EXPECT_EQ(m_selection->selectedID(), "3 edited.jpg");
    ASSERT_TRUE(QFile::remove(path + "/3 edited.jpg"));
    m_library->reloading()->reload();
    waitUntilRead();
    EXPECT_EQ(m_selection->selectedID(), "4.jpg");
}

TEST_F(SelectionTest, ThePhotoThatIsLookedAtStandsForItsNewBurst)
{
    m_library->visible()->setOnePerGroup(true);
    const QString path = folder("new", {"1.jpg", "2.jpg", "3.jpg", "4.jpg", "5.jpg"});
    open(path);
    m_selection->setSelectedID("2.jpg");
    for (int number = 1; number <= 4; ++number)
        storePhoto(path, QStringLiteral("%1.jpg").arg(number), number, 1, number);
    const auto read = [this] {
        m_library->reloading()->reload();
        waitUntilRead();
    };
    read();
    EXPECT_EQ(m_selection->selectedID(), "2.jpg") << "a key would be for another photo";
    EXPECT_THAT(shown(), ElementsAre("2.jpg", "5.jpg"));
    m_selection->move(1);
    read();
    EXPECT_THAT(shown(), ElementsAre("1.jpg", "5.jpg"));
}

TEST_F(SelectionTest, NewScoresTakeNoPhotoAwayFromWhoeverIsAtIt)
{
    const QString path = folder("new", {"1.jpg", "2.jpg", "3.jpg", "4.jpg", "5.jpg"});
    for (int number = 1; number <= 5; ++number)
        storePhoto(path, QStringLiteral("%1.jpg").arg(number), number, number, 1);
    store(path, "UPDATE photos SET category = 'maybe'", {});
    open(path);
    m_library->visible()->setFilter(Filter::Maybe);
    m_selection->setSelectedID("2.jpg");
    store(path, "UPDATE photos SET category = 'best' WHERE filename < '4'", {});
    m_library->reloading()->reload(true);
    waitUntilRead();
    EXPECT_EQ(m_selection->selectedID(), "2.jpg");
    EXPECT_THAT(shown(), ElementsAre("2.jpg", "4.jpg", "5.jpg"));
    m_library->decisions()->setRating(3, true);
    EXPECT_THAT(shown(), ElementsAre("4.jpg", "5.jpg"));
    EXPECT_EQ(m_selection->selectedID(), "4.jpg");
}

TEST_F(SelectionTest, TheOrderHoldsWhileSomebodyGoesThroughThePhotos)
{
    const QString path = folder("bursts", {"1.jpg", "2.jpg", "3.jpg", "4.jpg"});
    for (int number = 1; number <= 4; ++number)
        storePhoto(path, QStringLiteral("%1.jpg").arg(number), number, 1, number);
    open(path);
    const auto rank = [&](const char *ranks) { // of the four, as the analysis finds them anew
        for (int i = 0; i < 4; ++i)
            store(path, "UPDATE photos SET group_rank = ? WHERE filename = ?",
                  {ranks[i] - '0', QStringLiteral("%1.jpg").arg(i + 1)});
        m_library->reloading()->reload(true);
        waitUntilRead();
    };
    rank("2134");
    EXPECT_THAT(shown(), ElementsAre("2.jpg", "1.jpg", "3.jpg", "4.jpg")) << "nobody has begun";
    EXPECT_EQ(m_selection->selectedID(), "2.jpg") << "and who begins does so with the first";
    rank("1234");
    EXPECT_THAT(shown(), ElementsAre("1.jpg", "2.jpg", "3.jpg", "4.jpg"));
    EXPECT_EQ(m_selection->selectedID(), "1.jpg");
    rank("2134");
    m_selection->setSelectedID("1.jpg");
    touch(path + "/5.jpg");
    rank("4321");
    EXPECT_THAT(shown(), ElementsAre("2.jpg", "1.jpg", "3.jpg", "4.jpg", "5.jpg"));
    m_library->visible()->setFilter(Filter::Unrated);
    EXPECT_THAT(shown(), ElementsAre("4.jpg", "3.jpg", "2.jpg", "1.jpg", "5.jpg"));
}
