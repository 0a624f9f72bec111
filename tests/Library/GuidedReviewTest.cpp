#include "Library/Review/GuidedReview.h"
#include "Library/Review/ConfidentRest.h"
#include "Library/Review/GroupQuestions.h"

#include "Library/Decisions/Decisions.h"
#include "Library/Decisions/Suggestions.h"
#include "Library/UndoHistory.h"
#include "LibraryFixture.h"
#include "Support/PhotoFiles.h"

namespace
{
// A folder with one doubtful photo, a burst of two close shots, one of five, a borderline reject and a confident photo.
class GuidedReviewTest : public LibraryTest
{
protected:
    GuidedReviewTest()
    {
        const auto photo = [&](const char *name, double overall, const char *category, int group, int rank) {
            store(
                m_folder,
                QStringLiteral(
                    "INSERT INTO photos (filename, file_size, analyzed, captured_at, score_overall, score_base, "
                    "category, reasons, "
                    "reasons_base, group_id, group_rank, embedding) VALUES (?, 5, 1, ?, ?, ?, ?, '[]', '[]', ?, ?, ?)"),
                {text(name), 1000 + group * 1000 + rank, overall, overall, text(category), group, rank,
                 embedding(group)});
        };
        photo("solo.jpg", 66, "maybe", 1, 1);
        photo("other.jpg", 40, "maybe", 2, 1);
        photo("a1.jpg", 66, "maybe", 3, 1);
        photo("a2.jpg", 64, "maybe", 3, 2);
        for (int i = 1; i <= 5; ++i)
            photo(("b" + std::to_string(i) + ".jpg").c_str(), 72 - i, "maybe", 4, i);
        photo("reject.jpg", 32, "worst", 5, 1);
        open(m_folder);
        start();
    }
    void start()
    {
        review().startReview();
        ASSERT_TRUE(eventually([&] { return review().isRunning(); }));
    }
    static QString text(const char *text) { return QString::fromLatin1(text); }
    static QList<float> embedding(int group)
    {
        QList<float> values(8, 0);
        values[group] = 1;
        return values;
    }
    GuidedReview &review() { return *m_library->review(); }
    GroupQuestions &burst() { return *m_library->groupQuestions(); }
    ConfidentRest &others() { return *m_library->confidentRest(); }
    void undo() { m_library->undoHistory()->undo(); }
    QString question() { return review().currentStep() ? review().currentStep()->photoIDs.join(u' ') : text("end"); }
    QString stars(const char *ids) const
    {
        QStringList all;
        for (const QString &id : text(ids).split(u' ')) {
            const Photo photo = m_library->photos()->find(id + QStringLiteral(".jpg"));
            all.append(QString::number(photo.rating) + text(photo.ratingAuto ? "?" : photo.ratingConfirmed ? "!" : ""));
        }
        return all.join(u' ');
    }
    // Answers until the question about this photo is open.
    void goTo(const char *id)
    {
        while (review().currentStep() && !question().contains(text(id)))
            review().reviewSkip();
        ASSERT_TRUE(review().currentStep()) << id;
    }

    const QString m_folder = folder(
        QStringLiteral("shoot"),
        QStringLiteral("solo.jpg other.jpg a1.jpg a2.jpg b1.jpg b2.jpg b3.jpg b4.jpg b5.jpg reject.jpg").split(u' '));
};
} // namespace

TEST_F(GuidedReviewTest, PlaysThroughToTheEnd)
{
    const int questions = review().session()->steps.size();
    ASSERT_GE(questions, 4);
    for (int answered = 0; review().currentStep() && answered < 20; ++answered) {
        if (review().currentStep()->kind == ReviewStep::Kind::Group)
            review().reviewAccept();
        else
            review().reviewAnswer(review().currentStep()->kind == ReviewStep::Kind::Reject ? 1 : 5);
    }
    EXPECT_EQ(question(), text("end"));
    EXPECT_EQ(review().session()->progress(), 1);
    EXPECT_EQ(review().given().value(0), 1) << "one photo was rejected";
    EXPECT_EQ(stars("reject"), text("1"));
    EXPECT_FALSE(stars("solo a1 a2 b1 b5").contains(u'?'));
    review().exitReview();
    EXPECT_FALSE(review().isPaused());
}

TEST_F(GuidedReviewTest, UndoOpensTheQuestionWhoseAnswerItTakesBack)
{
    goTo("solo.jpg");
    const QString first = question();
    const QString before = stars("solo");
    review().reviewAnswer(5);
    const QString second = question();
    ASSERT_NE(second, first);

    // A decision beside the review is taken back by itself.
    m_library->decisionChanges()->undoable(text("Pick"), {text("b1.jpg")}, [](Photo &photo) {
        photo.flag = Flag::Pick;
        photo.flagFollowsStars = false;
    });
    review().reviewUndoLast();
    EXPECT_EQ(question(), second);
    EXPECT_EQ(stars("solo"), text("5"));
    undo(); // the menu's undo is the same
    EXPECT_EQ(question(), first);
    EXPECT_EQ(stars("solo"), before);
    EXPECT_EQ(review().given().value(5), 0);
    m_library->undoHistory()->redo();
    EXPECT_EQ(question(), second);
    EXPECT_EQ(review().given().value(5), 1);
    // Also when the review was left meanwhile.
    review().exitReview();
    undo();
    start();
    EXPECT_EQ(question(), first);

    // The same answer once more changes nothing and leaves no step of its own.
    review().reviewAnswer(5);
    review().reviewBack();
    review().reviewAnswer(5);
    review().reviewUndoLast();
    EXPECT_EQ(question(), first);
    EXPECT_EQ(stars("solo"), text("5"));
}

TEST_F(GuidedReviewTest, SettlesWholeBursts)
{
    goTo("a1.jpg");
    burst().reviewMoveFocus(1);
    burst().reviewBothBest();
    EXPECT_FALSE(review().session()->picked.focusedShot) << "the stars would be for that shot alone";
    review().reviewBack();
    burst().reviewPickBest(text("a2.jpg"));
    review().reviewAccept();
    EXPECT_EQ(stars("a1 a2"), text("3 4")) << "the choice of both was withdrawn";

    goTo("b1.jpg");
    burst().reviewRate(text("b5.jpg"), 2);
    burst().reviewPickBest(text("b1.jpg"));
    burst().reviewGroupStars(5);
    ASSERT_TRUE(question().contains(text("b1.jpg"))) << "a large burst asks for the second best";
    burst().reviewPickSecond(text("b3.jpg"));
    EXPECT_EQ(stars("b1 b2 b3 b4 b5"), text("5 3 4 3 2"));
}

TEST_F(GuidedReviewTest, WhatIsChosenAfterItWasRatedGetsItsNewStars)
{
    goTo("a1.jpg");
    burst().reviewRate(text("a2.jpg"), 2);
    burst().reviewBothBest();
    burst().reviewGroupStars(5);
    EXPECT_EQ(stars("a1 a2"), text("5 5"));
    goTo("b1.jpg");
    burst().reviewRate(text("b3.jpg"), 2);
    burst().reviewPickBest(text("b1.jpg"));
    burst().reviewGroupStars(5);
    burst().reviewPickSecond(text("b3.jpg"));
    EXPECT_EQ(stars("b1 b2 b3"), text("5 3 4"));
}

TEST_F(GuidedReviewTest, LeavesTheStarsThatTheUserGave)
{
    const auto rate = [this](const char *id, int stars) {
        m_library->selection()->setSelectedID(text(id));
        m_library->decisions()->setRating(stars, false);
    };
    rate("a1.jpg", 1);
    rate("b2.jpg", 5);
    rate("b3.jpg", 2);
    m_library->selection()->setSelectedID(text("b5.jpg"));
    m_library->decisions()->setFlag(FlagMark::Reject, false);
    const QString rejected = stars("b5");
    goTo("a1.jpg");
    burst().reviewPickBest(text("a2.jpg"));
    burst().reviewGroupStars(5);
    EXPECT_EQ(stars("a1 a2"), text("1 5"));
    EXPECT_TRUE(review().session()->lastAnswer->text.contains(text("#2"))) << "the one that was chosen";

    goTo("b1.jpg");
    burst().reviewPickBest(text("b1.jpg"));
    burst().reviewGroupStars(5);
    burst().reviewPickSecond(text("b3.jpg"));
    EXPECT_EQ(stars("b1 b2 b3 b4"), text("5 5 4 3")) << "only what was chosen is rated anew";
    EXPECT_EQ(stars("b5"), rejected) << "what was rejected isn't raised with the best one";
}

TEST_F(GuidedReviewTest, SaysAndCountsWhatWasDone)
{
    // A flag set by hand stays: one star doesn't reject the photo.
    goTo("reject.jpg");
    m_library->decisions()->toggleFlag(text("reject.jpg"), FlagMark::Pick);
    review().reviewAccept();
    EXPECT_EQ(review().session()->lastAnswer->text, QStringLiteral("Kept 1★"));
    EXPECT_EQ(review().given().value(0), 0);
    EXPECT_EQ(photo(text("reject.jpg")).flag, Flag::Pick);

    QStringList rest;
    for (const Photo &photo : others().reviewRest())
        rest.append(photo.id);
    const int skipped = int(review().session()->skipped.size());
    ASSERT_GE(skipped, 3);
    others().reviewApplyRest(rest);
    review().reviewSkippedAgain();
    review().reviewAccept();
    EXPECT_EQ(review().answeredCount(), 1);
    EXPECT_TRUE(review().currentStep()) << "the others weren't asked yet, though they were confirmed with the rest";
    while (review().currentStep())
        review().reviewSkip();
    EXPECT_EQ(review().answeredCount(), 1);
}

TEST_F(GuidedReviewTest, AnAnswerThatIsGivenAgainCountsOnce)
{
    review().reviewAnswer(5);
    review().reviewBack();
    review().reviewAnswer(4);
    EXPECT_EQ(review().answeredCount(), 1);
    EXPECT_EQ(review().given(), (QMap<int, int>{{4, 1}}));
    undo();
    undo();
    EXPECT_EQ(review().given(), (QMap<int, int>()));
}

TEST_F(GuidedReviewTest, WhoAsksForItTwiceGetsOneReview)
{
    review().endReview();
    int begun = 0;
    QObject::connect(&review(), &GuidedReview::changed, [&] {
        if (const auto &session = review().session(); session && session->answered.isEmpty() && ++begun == 1)
            review().reviewAnswer(5);
    });
    review().startReview();
    review().startReview();
    ASSERT_TRUE(eventually([&] { return begun > 0; }));
    QTest::qWait(200);
    EXPECT_EQ(begun, 1);
    EXPECT_EQ(review().answeredCount(), 1) << "the first answer is forgotten";
}

TEST_F(GuidedReviewTest, GivesNoStarsToWhatWasRejected)
{
    for (const char *id : {"b2.jpg", "other.jpg"})
        m_library->decisions()->toggleFlag(text(id), FlagMark::Reject);
    const QString suggested = stars("b2 other");
    ASSERT_EQ(suggested.count(u'?'), 2);
    goTo("solo.jpg");
    m_library->decisions()->toggleFlag(text("solo.jpg"), FlagMark::Reject);
    review().reviewAccept();
    EXPECT_TRUE(stars("solo").contains(u'?'));
    EXPECT_EQ(review().given(), (QMap<int, int>{{0, 1}}));
    goTo("b1.jpg");
    m_library->photos()->patch(m_library->photos()->position(text("b5.jpg")), [](Photo &photo) {
        photo.category = Category::Worst;
        photo.rating = 1;
        photo.flag = Flag::Reject;
    });
    review().reviewAccept();
    EXPECT_EQ(stars("b1 b3").count(u'?'), 0);
    EXPECT_EQ(review().given().value(0), 2) << "the burst's suggested reject is one";
    EXPECT_EQ(review().given().value(1), 0);
    others().reviewApplyRest({text("b2.jpg"), text("other.jpg"), text("a1.jpg")});
    EXPECT_EQ(stars("a1"), text("4!"));
    m_library->suggestions()->confirmSuggestedRatings();
    EXPECT_EQ(stars("b2 other"), suggested);
    EXPECT_FALSE(others().isRestOpen()) << "nobody is asked about them again";
    EXPECT_EQ(m_library->photos()->counts()[Filter::Unconfirmed], 0);
}

TEST_F(GuidedReviewTest, TheRestIsRememberedByItsFolder)
{
    others().setRestMemory({{text("solo.jpg")}, {}});
    EXPECT_EQ(others().restMemory().ids.size(), 1);
    m_catalog.known = CatalogListing{.path = m_folder, .entries = {entry({}, text("solo.jpg"))}};
    m_library->loading()->openCollection({LibraryCollection::Person, text("7"), text("Anna")});
    waitUntilRead();
    others().setRestMemory({{text("other.jpg")}, {}});
    EXPECT_TRUE(others().restMemory().ids.isEmpty()) << "the next person would get this list";
}

TEST_F(GuidedReviewTest, PausesAndPassesOverWhatWasSettledMeanwhile)
{
    goTo("a1.jpg");
    burst().reviewPickBest(text("a1.jpg"));
    review().exitReview();
    EXPECT_TRUE(review().isPaused());
    m_library->decisionChanges()->undoable(text("Rate"), {text("a1.jpg"), text("a2.jpg")}, [](Photo &photo) {
        photo.rating = 2;
        photo.ratingAuto = false;
    });
    start();
    EXPECT_FALSE(question().contains(text("a1.jpg")));
    EXPECT_FALSE(review().session()->picked.best);
    review().endReview();
    EXPECT_FALSE(review().isPaused() || review().isRunning());
}

TEST_F(GuidedReviewTest, WhatWasChosenStaysWithItsQuestion)
{
    goTo("a1.jpg");
    burst().reviewMoveFocus(1);
    review().reviewBack();
    EXPECT_FALSE(review().session()->picked.focusedShot) << "its keys would rate a shot that nobody sees";
    while (review().currentStep())
        review().reviewSkip();
    others().reviewOpenRest(text("other.jpg"));
    m_library->visible()->setFilterKind(Filter::Rejected); // a filter has no say here
    ASSERT_EQ(m_library->view()->framesOnScreen().size(), 1);
    EXPECT_EQ(m_library->view()->framesOnScreen().first().id, text("other.jpg"));
    review().reviewBack();
    EXPECT_FALSE(review().session()->restOpen);
    others().reviewOpenRest(text("b1.jpg"));
    EXPECT_TRUE(m_library->selection()->selected()) << "after the review, no key would have a photo";
}

TEST_F(GuidedReviewTest, ConfirmsTheRestInOneStep)
{
    QStringList rest;
    for (const Photo &photo : others().reviewRest())
        rest.append(photo.id);
    ASSERT_EQ(rest.size(), 10);
    EXPECT_EQ(rest.first(), text("solo.jpg"));
    review().reviewAnswer(5);
    const auto answered = m_library->undoHistory()->newest();
    others().reviewApplyRest(rest);
    EXPECT_EQ(stars("other"), text("2!"));
    EXPECT_TRUE(review().session()->restChecked);
    undo();
    EXPECT_EQ(stars("other"), text("2?"));
    EXPECT_FALSE(review().session()->restChecked) << "the list is there again";
    EXPECT_EQ(m_library->undoHistory()->newest(), answered);
}

TEST_F(GuidedReviewTest, GoesOnWhenThePhotosInQuestionAreGone)
{
    const auto remove = [this](const char *id) {
        QFile::remove(m_folder + u'/' + text(id));
        m_library->rescan()->rescanFolder();
        ASSERT_TRUE(eventually([&] { return !m_library->photos()->photo(text(id)); }));
    };
    goTo("a1.jpg");
    remove("a2.jpg");
    EXPECT_FALSE(question().contains(text("a1.jpg"))) << "a single shot isn't compared with itself";
    EXPECT_FALSE(m_library->status()->note().isEmpty());
    EXPECT_EQ(stars("a1"), text("4?"));
    goTo("b1.jpg");
    burst().reviewPickBest(text("b2.jpg"));
    remove("b3.jpg");
    EXPECT_EQ(review().session()->picked.best, text("b2.jpg")) << "the others are still to be compared";
    // Neither a way back nor undo leads to a question without photos, nor does the second round.
    review().reviewSkip();
    review().reviewAnswer(1);
    remove("b1.jpg");
    remove("b2.jpg");
    remove("b4.jpg");
    remove("reject.jpg");
    remove("solo.jpg");
    EXPECT_FALSE(review().canGoBack());
    review().reviewBack();
    undo();
    EXPECT_EQ(question(), text("end"));
    review().reviewSkippedAgain();
    EXPECT_FALSE(review().isRunning());
}

TEST_F(GuidedReviewTest, AsksNothingAboutTheNextCardsPhotos)
{
    goTo("a1.jpg");
    for (const char *name : {"/a1.jpg", "/a2.jpg"})
        PhotoFiles::shoot(m_folder + text(name), QDateTime(QDate(2024, 6, 1), QTime(9, 0)).addSecs(name[2]));
    m_library->rescan()->rescanFolder();
    EXPECT_TRUE(eventually([&] { return !question().contains(text("a1.jpg")); }));
    EXPECT_EQ(stars("a1 a2"), text("0 0"));
}

TEST_F(GuidedReviewTest, AnswersToALargeBurstHold)
{
    QStringList names;
    for (int i = 100; i < 310; ++i)
        names << QStringLiteral("%1.jpg").arg(i);
    const QString path = folder(text("burst"), names);
    for (int i = 0; i < names.size(); ++i)
        store(path,
              text("INSERT INTO photos (filename, file_size, analyzed, captured_at, score_overall, score_base, "
                   "category, reasons, reasons_base, group_id, group_rank, embedding) "
                   "VALUES (?, 5, 1, ?, ?, ?, 'maybe', '[]', '[]', 1, ?, ?)"),
              {names[i], 1000 + i / 10.0, 80 - i / 10.0, 80 - i / 10.0, i + 1, embedding(1)});
    open(path);
    start();
    const auto accept = [this] {
        ASSERT_TRUE(question().contains(text("100.jpg")));
        review().reviewAccept();
    };
    accept();
    ASSERT_TRUE(eventually([this] { return !stars("309").contains(u'?'); })); // so many take a moment
    const quint64 answered = m_library->undoHistory()->newest();
    review().reviewBack();
    accept();
    ASSERT_TRUE(eventually([&] { return m_library->undoHistory()->newest() == answered; })); // nothing changed
    EXPECT_EQ(question(), text("end"));
    review().reviewUndoLast();
    EXPECT_TRUE(question().contains(text("100.jpg")));
    EXPECT_EQ(m_library->undoHistory()->newest(), answered);
}
