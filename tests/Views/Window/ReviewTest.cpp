/*
 * Plays the guided review through the real window and checks what the library then holds. Two
 * fixtures write small photos and matching database rows to disk, start the program and open the
 * folder without a new analysis, so that stars, bursts and questions are known beforehand. The
 * scripted tests wait for a question's words and, where a press has to count, until its page is no
 * longer new; other presses come too early on purpose. The last test sends random keys and clicks
 * instead and compares the ratings afterwards.
 */
#include "Files/DatabaseWriter.h"
#include "Files/Tables/FolderDatabase.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/Reading/Rescan.h"
#include "Library/Review/GuidedReview.h"
#include "ProgramFixture.h"
#include "Views/Review/EarlyPresses.h"
#include "Views/Shared/LoupeSurface.h"

#include <QElapsedTimer>
#include <QFileInfo>
#include <random>

namespace
{
// The guided review in the program's window, on a folder with a doubtful photo, two close shots and a confident rest.
class ReviewWindowTest : public ProgramTest
{
protected:
    // The order matters here: photos and rows are on disk before the program starts, and the
    // folder is opened once the window is up. The test bodies therefore begin with five loaded
    // photos.
    ReviewWindowTest()
    {
        // Five photos come out as a.jpg to e.jpg, the names that the rows below refer to. Their
        // pictures are all the same, so what tells them apart is in the rows.
        const QString path = folder(QStringLiteral("photos"), 5);
        DatabaseWriter databases;
        // Writes one analysed row. The embedding has a single 1 at the place of its group: c and
        // d, both in group 3, get equal vectors, while different groups have nothing in common. A
        // group must stay below 8, the length of the vector. The capture times follow suit: 3001
        // and 3002 for c and d, but 1001 for a.
        const auto store = [&](const char *name, double overall, int group, int rank) {
            const QString file = QString::fromLatin1(name) + QStringLiteral(".jpg");
            const qint64 size = QFileInfo(path + u'/' + file).size();
            QList<float> embedding(8, 0);
            embedding[group] = 1;
            const auto stored = databases.writeAndWait(path, [&](SQLiteDB::Transaction &transaction) {
                transaction.exec(
                    QStringLiteral("INSERT INTO photos (filename, file_size, analyzed, captured_at, score_overall, "
                                   "score_base, category, reasons, reasons_base, group_id, group_rank, embedding) "
                                   "VALUES (?, ?, 1, ?, ?, ?, 'maybe', '[]', '[]', ?, ?, ?)"),
                    {file, size, 1000 * group + rank, overall, overall, group, rank, embedding});
            });
            ASSERT_TRUE(stored);
        };
        store("a", 66, 1, 1); // between two and three stars
        store("b", 40, 2, 1);
        // Group 3 is the one group with two shots, one point apart, and so gives the question
        // about the best shot.
        store("c", 84, 3, 1); // a close call
        store("d", 83, 3, 2);
        store("e", 95, 4, 1);
        SettingsStore(Directories::settingsFile()).set(Setting::onboardingDone, true);
        start();
        library()->loading()->open(path, false); // not analysed anew: these scores are to stay
        waitFor([this] { return library()->photos()->isAnalyzed() && library()->visible()->count() == 5; });
        // The buttons beside "Review" change their words, and so its place, once the files have been read.
        waitFor([this] { return library()->fileState()->fileMeta().size() == 5; });
    }

    // A reference to the live review, so what is read through it after a key already includes the
    // effect of that key.
    const GuidedReview &review() const { return *library()->review(); }
    // Looks the photo up anew at each call and returns it by value. A result kept across a key
    // press would still show the old rating.
    Photo photo(const char *name) const
    {
        return library()->photos()->find(QString::fromLatin1(name) + QStringLiteral(".jpg"));
    }
    // As people click: once they can have seen what is there.
    void click(const QString &name)
    {
        // Waits for the words first: before the page exists there is nothing new to wait for, and
        // letThePageCome() would return at once.
        waitFor([&] { return shows(name); });
        letThePageCome();
        ProgramTest::click(name);
    }
    void letThePageCome()
    {
        waitFor([this] { return !hasNewPage(window()->contentItem()); });
    }
    // Searches the tree below the item for a visible page that still counts as new. A hidden item
    // ends the search of its branch, so pages that are not on show can't hold up a test.
    static bool hasNewPage(const QQuickItem *item)
    {
        const auto *place = qobject_cast<const EarlyPresses *>(item);
        // Kept in a variable because childItems() returns a list by value: begin() and end() have
        // to come from the same list.
        const auto children = item->childItems();
        return item->isVisible() &&
               ((place && place->isNew()) || std::any_of(children.begin(), children.end(), &hasNewPage));
    }
    // For a key that is meant to count. Tests of hasty keys call press() directly, without this
    // wait.
    void answer(int key)
    {
        letThePageCome();
        press(key);
    }
    void putOffTheRest()
    {
        const QString later = QStringLiteral("Not Now: Keep Them as Suggestions");
        // A parent no wider than the button means that the row has not been spread out yet, and a
        // click could land on a neighbour.
        waitFor([&] { // its buttons lie on each other until the list has been laid out
            const QQuickItem *button = find(window()->contentItem(), later);
            return button && button->parentItem()->width() > button->width();
        });
        click(later);
    }
    // The first photo on show.
    static const QQuickItem *surface(const QQuickItem *parent)
    {
        for (const QQuickItem *child : parent->childItems()) {
            // Goes depth first, in the order of the children, and passes over hidden branches, so
            // a surface on a hidden page is not taken for the one on show.
            const QQuickItem *found = !child->isVisible()                         ? nullptr
                                      : qobject_cast<const LoupeSurface *>(child) ? child
                                                                                  : surface(child);
            if (found)
                return found;
        }
        return nullptr;
    }
    void waitForText(const char *text)
    {
        waitFor([&] { return shows(QString::fromUtf8(text)); });
        // A failed wait ends waitFor() but not this method. Asking again adds the missing words to
        // the report.
        ASSERT_TRUE(shows(QString::fromUtf8(text))) << text;
    }
};

TEST_F(ReviewWindowTest, GoesToItsEndWithTheKeyboardAlone)
{
    press(Qt::Key_V, Qt::ControlModifier | Qt::AltModifier);
    waitForText("How many stars?");
    answer(Qt::Key_5);
    EXPECT_EQ(photo("a").rating, 5);
    waitForText("Which is the best shot?");
    // Undo takes back the stars and also returns to the question they answered.
    press(Qt::Key_Z, Qt::ControlModifier);
    waitForText("How many stars?");
    EXPECT_TRUE(photo("a").ratingAuto) << "the answer was taken back";

    press(Qt::Key_Space);
    waitFor([this] { return library()->view()->loupeZoomed(); });
    press(Qt::Key_Escape); // leaves the zoom, not the review
    EXPECT_FALSE(library()->view()->loupeZoomed());
    answer(Qt::Key_P);
    EXPECT_EQ(photo("a").flag, Flag::Pick);
    // No wait before either key: the 4 is for the question still on show, and the Return right
    // after it meets the burst's page while that is new. It must leave c with its suggested
    // rating.
    press(Qt::Key_4);
    press(Qt::Key_Return); // once more, before anybody has seen the next question
    EXPECT_TRUE(photo("c").ratingAuto);

    waitForText("Which is the best shot?");
    // The 2 picks d, the second shot, and the next question names it by that number. Return then
    // accepts the stars on offer: d ends with four and c with three, although c scored 84 against
    // 83.
    answer(Qt::Key_2);
    waitForText("How many stars for #2?");
    press(Qt::Key_Return);
    EXPECT_EQ(photo("d").rating, 4);
    EXPECT_EQ(photo("c").rating, 3);

    waitForText("And the rest?");
    press(Qt::Key_Return);
    EXPECT_TRUE(photo("e").ratingAuto) << "a key that comes too soon was meant for a question";
    // The condition itself presses the key. Each round first rests 800 ms so that the page has
    // been on show for a while, and the rounds go on until e has its rating applied.
    waitFor([this] {
        QTest::qWait(800);
        press(Qt::Key_Return);
        return !photo("e").ratingAuto;
    });
    waitForText("All unsure ratings are confirmed");
    waitFor([this] {
        QTest::qWait(800);
        press(Qt::Key_Return);
        return !review().isRunning();
    });
    // Leaving halfway would also stop the review, so this tells a finished review from a paused
    // one.
    EXPECT_FALSE(review().isPaused());
    press(Qt::Key_Return); // the photos have the keys again
    EXPECT_TRUE(library()->view()->loupe());
}

TEST_F(ReviewWindowTest, AKeyPressedTwiceChoosesAShotAndNoStars)
{
    press(Qt::Key_V, Qt::ControlModifier | Qt::AltModifier);
    waitForText("How many stars?");
    // S passes over the question about a, which leaves the burst as the next page.
    answer(Qt::Key_S);
    waitForText("Which is the best shot?");
    letThePageCome();
    QElapsedTimer sinceFirst;
    sinceFirst.start();
    // The first 1 chooses c. Taken as an answer to the page that follows, the second would give it
    // a single star.
    press(Qt::Key_1);
    press(Qt::Key_1);
    // The clock started before the first key, so a short time here proves that the second came
    // within the glance. On a slower run the checks are left out and the test passes without them.
    if (sinceFirst.elapsed() < EarlyPresses::Glance) { // not on a machine too busy for that
        EXPECT_EQ(review().session()->picked.best, QStringLiteral("c.jpg"));
        EXPECT_TRUE(photo("c").ratingAuto) << "the whole burst was rejected";
        press(Qt::Key_4); // who knows the stars needn't wait
        EXPECT_EQ(photo("c").rating, 4);
        EXPECT_FALSE(photo("c").ratingAuto);
    }
}

// What stands under the pointer after an answer isn't what was clicked.
TEST_F(ReviewWindowTest, ADoubleClickAnswersOnce)
{
    // Clicks a button and then up to three times more at the same point, about 60 ms apart. The
    // step reached by the first click must still be the current one at the end.
    const auto clickTwice = [this](const QString &name) {
        letThePageCome();
        const QQuickItem *button = find(window()->contentItem(), name);
        ASSERT_TRUE(button) << name.toStdString();
        // Worked out before the first click, since the button may be gone after it.
        const QPoint point = button->mapToScene({button->width() / 2, button->height() / 2}).toPoint();
        QElapsedTimer sinceClick;
        sinceClick.start();
        QTest::mouseClick(window(), Qt::LeftButton, {}, point);
        // A null id stands for having no step, so the comparison below also works once the
        // questions are over.
        const QUuid next = review().currentStep() ? review().currentStep()->id : QUuid();
        for (int i = 0; i < 3; ++i) {
            QTest::qWait(60);               // the next page comes meanwhile
            if (sinceClick.elapsed() > 300) // on a machine too busy for a double click
                break;
            QTest::mouseClick(window(), Qt::LeftButton, {}, point);
        }
        EXPECT_EQ(review().currentStep() ? review().currentStep()->id : QUuid(), next);
    };
    press(Qt::Key_V, Qt::ControlModifier | Qt::AltModifier);
    waitForText("How many stars?");
    clickTwice(QStringLiteral("Keep 3★"));
    EXPECT_FALSE(photo("a").ratingAuto);
    waitForText("Which is the best shot?");
    // The extra clicks fell on the burst's page and must not have chosen a shot there.
    EXPECT_FALSE(review().session()->picked.best);
    clickTwice(QStringLiteral("Keep Suggested Ratings"));
    waitForText("And the rest?");
    EXPECT_TRUE(photo("e").ratingAuto) << "nobody applied the rest";
}

TEST_F(ReviewWindowTest, GoesToItsEndWithTheMouseAlone)
{
    waitFor([this] { return review().questionsLeft() > 0; });
    click(QStringLiteral("Review"));
    waitForText("How many stars?");
    click(QStringLiteral("Skip"));
    waitForText("Which is the best shot?");
    // Leaving and resuming comes back to the burst, not to the question skipped before it.
    click(QStringLiteral("Exit"));
    click(QStringLiteral("Resume"));
    waitForText("Which is the best shot?");
    // Two clicks look closer, and choose nothing.
    const QQuickItem *shot = surface(window()->contentItem());
    // A photo has no words to click by, so its surface is looked up and the middle of it clicked.
    // The wait for the page has to be made by hand here.
    ASSERT_TRUE(shot);
    letThePageCome();
    QTest::mouseDClick(window(), Qt::LeftButton, {},
                       shot->mapToScene({shot->width() / 2, shot->height() / 2}).toPoint());
    EXPECT_TRUE(library()->view()->loupeZoomed());
    EXPECT_FALSE(review().session()->picked.best);
    press(Qt::Key_Escape);
    click(QStringLiteral("Both Are Great"));
    waitForText("How many stars for both?");
    click(QStringLiteral("4"));
    // One answer gives its stars to both shots.
    EXPECT_EQ(photo("c").rating, 4);
    EXPECT_EQ(photo("d").rating, 4);
    putOffTheRest();
    waitForText("Review done");
    // The one skipped question is the one about a, which now comes back by itself.
    click(QStringLiteral("Review 1 Skipped"));
    waitForText("How many stars?");
    click(QStringLiteral("Keep 3★"));
    putOffTheRest();
    waitFor([this] { return !shows(QStringLiteral("Keep 3★")); }); // it leaves with its photo
    click(QStringLiteral("↩"));
    waitFor([this] { return !review().isRunning(); });
    // The rest was put off twice, so e still has a mere suggestion after the review has ended.
    EXPECT_TRUE(photo("e").ratingAuto);
}

TEST_F(ReviewWindowTest, BeginsOnlyWhereItIsSeen)
{
    int begun = 0;
    QObject::connect(library()->review(), &GuidedReview::starting, window(), [&] { ++begun; });
    // With the duplicates open the shortcut must do nothing; the same key works as soon as they
    // are closed.
    library()->view()->setDuplicatesOpen(true);
    press(Qt::Key_V, Qt::ControlModifier | Qt::AltModifier);
    EXPECT_EQ(begun, 0) << "it would wait behind the duplicates";
    library()->view()->setDuplicatesOpen(false);
    press(Qt::Key_V, Qt::ControlModifier | Qt::AltModifier);
    EXPECT_EQ(begun, 1);
}

// Their ranks change when the photos are scored or grouped anew.
TEST_F(ReviewWindowTest, AKeyChoosesTheShotThatHasItsNumber)
{
    press(Qt::Key_V, Qt::ControlModifier | Qt::AltModifier);
    waitForText("How many stars?");
    answer(Qt::Key_S);
    waitForText("Which is the best shot?");
    library()->photos()->changeMany([](PhotoList &photos) {
        for (int i = 0; i < photos.size(); ++i) {
            if (photos[i].groupSize < 2)
                continue;
            // Swaps the two ranks: 3 - 1 = 2 and 3 - 2 = 1. The stored rank of c is now 2, yet it
            // has to keep the number 1 it had when the question was put.
            photos.edit(i).groupRank = 3 - *photos[i].groupRank;
            // Gives both shots a face, so that the face grid has something to show.
            photos.edit(i).faces = {{.rect = {0.2, 0.2, 0.4, 0.4}, .identity = QList<float>{1, 0}}};
        }
    });
    // Gives 0 for a label that is not on show, which is why the wait below asks for places above
    // 0.
    const auto placeOf = [this](const char *label) {
        const QQuickItem *item = find(window()->contentItem(), QString::fromUtf8(label));
        return item ? item->mapToScene({}).x() : 0;
    };
    waitFor([&] {
        library()->view()->setFaceGrid(true);
        return placeOf("#1") > 0 && placeOf("#2") > 0;
    });
    EXPECT_LT(placeOf("#1"), placeOf("#2"));
    answer(Qt::Key_1);
    // The key goes by the label on the screen. Had it gone by the new ranks, it would have chosen
    // d.
    EXPECT_EQ(review().session()->picked.best, QStringLiteral("c.jpg")) << "the left one";
}

// Another shot of its burst looks so much alike that nobody would notice.
TEST_F(ReviewWindowTest, APhotoThatIsNamedShowsWhateverHidesIt)
{
    // The photo must be selected and also open in the loupe; being selected in the grid is not
    // enough.
    const auto isShown = [this](const char *name) {
        const Photo *shown = library()->selection()->selected();
        return shown && shown->id == QString::fromLatin1(name) && library()->view()->loupe();
    };
    // One photo per group hides d, the second of its burst. The filter further down hides a, which
    // nobody rejected.
    library()->visible()->setOnePerGroup(true);
    m_program->comeForward(photo("d").path);
    waitFor([&] { return isShown("d.jpg"); });
    library()->visible()->setFilterKind(Filter::Rejected);
    m_program->comeForward(photo("a").path);
    waitFor([&] { return isShown("a.jpg"); });
}

TEST_F(ReviewWindowTest, EndsWhenNothingIsLeftToLookOver)
{
    press(Qt::Key_V, Qt::ControlModifier | Qt::AltModifier);
    for (const char *question : {"How many stars?", "Which is the best shot?"}) {
        waitForText(question);
        answer(Qt::Key_Return);
    }
    waitForText("And the rest?");
    // Removes the files of all photos that still have a suggested rating, which is what the last
    // page asks about. The list stays as it is until the rescan finds them gone.
    for (const Photo &photo : library()->photos()->list()) {
        if (photo.ratingAuto)
            EXPECT_TRUE(QFile::remove(photo.path));
    }
    library()->rescan()->rescanFolder();
    waitForText("All unsure ratings are confirmed");
}

TEST_F(ReviewWindowTest, ShowsThePhotoInQuestionAlsoUnderItsNewName)
{
    press(Qt::Key_V, Qt::ControlModifier | Qt::AltModifier);
    waitForText("How many stars?");
    const QDir photos(QFileInfo(photo("a").path).path());
    // Swaps the names of a and b. The detour over a third name is needed because QFile::rename()
    // does not replace an existing file.
    for (const auto &[from, to] : {std::pair("a.jpg", "aside"), {"b.jpg", "a.jpg"}, {"aside", "b.jpg"}})
        ASSERT_TRUE(
            QFile::rename(photos.filePath(QString::fromLatin1(from)), photos.filePath(QString::fromLatin1(to))));
    library()->rescan()->rescanFolder();
    // The step has to follow its photo to the new name. Staying with a.jpg would put the question
    // to what used to be b.
    waitFor([this] { return review().currentStep()->photoIDs == QStringList{QStringLiteral("b.jpg")}; });
    const auto *shown = qobject_cast<const LoupeSurface *>(surface(window()->contentItem()));
    ASSERT_TRUE(shown);
    waitFor([shown] { return shown->photo().id == QStringLiteral("b.jpg"); });
}

TEST_F(ReviewWindowTest, AKeyForAQuestionSparesTheNextFolder)
{
    press(Qt::Key_V, Qt::ControlModifier | Qt::AltModifier);
    waitForText("How many stars?");
    letThePageCome();
    // Before the photos were drawn.
    QObject::connect(
        library()->visible(), &VisiblePhotos::countChanged, window(), [this] { press(Qt::Key_5); },
        Qt::QueuedConnection);
    // The new folder has an a.jpg too, so from here on photo("a") means that one. The queued key
    // arrives after the count has changed but before the photos are drawn, and must not rate it.
    library()->loading()->openFolder(folder(QStringLiteral("others"), 3));
    waitFor([this] { return library()->visible()->count() == 3 && library()->view()->showsSelection(); });
    EXPECT_EQ(photo("a").rating, 0);
    // The same key counts now that the selection is on show.
    press(Qt::Key_5);
    EXPECT_EQ(photo("a").rating, 5);
}

// Twenty-five bursts of three, in each of which the user gave the last shot two stars, and as many single photos.
class HammeredReviewTest : public ProgramTest, public testing::WithParamInterface<int>
{
protected:
    // Groups 1 to 25 have three shots and groups 26 to 50 one, which makes 75 + 25 = 100 photos
    // and 50 questions.
    static constexpr int Bursts = 25;

    HammeredReviewTest()
    {
        const QString path = m_home.filePath(QStringLiteral("photos"));
        QDir().mkpath(path);
        const QByteArray jpeg = PhotoFiles::jpeg(PhotoFiles::fourFields({47, 33}));
        DatabaseWriter databases;
        const auto stored = databases.writeAndWait(path, [&](SQLiteDB::Transaction &transaction) {
            for (int group = 1; group <= 2 * Bursts; ++group) {
                for (int rank = 1; rank <= (group <= Bursts ? 3 : 1); ++rank) {
                    // The group is padded to two digits: the last shot of group 7 is 07-3.jpg.
                    const QString name = QStringLiteral("%1-%2.jpg").arg(group, 2, 10, QChar(u'0')).arg(rank);
                    QFile file(path + u'/' + name);
                    EXPECT_TRUE(file.open(QIODevice::WriteOnly) && file.write(jpeg) == jpeg.size());
                    // The shots of a burst score 60, 59 and 58, close enough together to leave a
                    // question.
                    const double score = 61 - rank;
                    // Long enough for an entry per group, as the groups go up to 50.
                    QList<float> embedding(64, 0);
                    embedding[group] = 1;
                    transaction.exec(
                        QStringLiteral("INSERT INTO photos (filename, file_size, analyzed, captured_at, score_overall, "
                                       "score_base, category, reasons, reasons_base, group_id, group_rank, embedding) "
                                       "VALUES (?, ?, 1, ?, ?, ?, 'maybe', '[]', '[]', ?, ?, ?)"),
                        {name, jpeg.size(), 1000 * group + rank, score, score, group, rank, embedding});
                    // Only bursts have a third shot, so this makes 25 ratings that came from the
                    // user.
                    if (rank == 3)
                        transaction.exec(QStringLiteral("INSERT INTO decisions (filename, rating, source, "
                                                        "rating_source) VALUES (?, 2, 'suggested', 'user')"),
                                         {name});
                }
            }
        });
        EXPECT_TRUE(stored);
        SettingsStore(Directories::settingsFile()).set(Setting::onboardingDone, true);
        start();
        library()->loading()->open(path, false);
        waitFor([this] { return library()->visible()->count() == 4 * Bursts && library()->photos()->isAnalyzed(); });
    }
    // Both ends are included. All choices draw from one seeded generator, so a seed gives the same
    // row of numbers again, though the timing may differ.
    int any(int from, int to) { return std::uniform_int_distribution(from, to)(m_random); }
    // Those that the keyboard was on, or that were chosen: they may have new stars.
    void noteNamed()
    {
        const auto &session = library()->review()->session();
        // With nothing chosen or focused an empty name goes in, which matches no photo. Names are
        // never taken out again, not even after an undo.
        if (session)
            m_named << session->picked.best.value_or(QString()) << session->picked.focusedShot.value_or(QString());
    }
    void hammer()
    {
        static constexpr int keys[] = {Qt::Key_1, Qt::Key_2,    Qt::Key_3,     Qt::Key_5, Qt::Key_Return,
                                       Qt::Key_S, Qt::Key_Left, Qt::Key_Right, Qt::Key_B, Qt::Key_Return};
        // Of twenty values, twelve press a key from the list, two undo, one leaves and five click.
        // While no review is running, any value starts it instead.
        const int choice = any(0, 19);
        if (!library()->review()->isRunning())
            press(Qt::Key_V, Qt::ControlModifier | Qt::AltModifier);
        else if (choice < 12)
            press(keys[any(0, int(std::size(keys)) - 1)]);
        else if (choice < 14)
            press(Qt::Key_Z, Qt::ControlModifier);
        else if (choice < 15)
            press(Qt::Key_Escape);
        else // where the answers are, of whatever page
            QTest::mouseClick(window(), Qt::LeftButton, {},
                              {any(window()->width() / 4, window()->width() - 20), window()->height() - 46});
        // One time in four the window gets up to 60 ms to move on; otherwise the next input
        // follows at once and meets pages that are still new.
        if (any(0, 3) == 0)
            QTest::qWait(any(0, 60));
    }

    std::mt19937 m_random{unsigned(GetParam())};
    QSet<QString> m_named;
};

TEST_P(HammeredReviewTest, KeepsTheStarsThatTheUserGave)
{
    GuidedReview *review = library()->review();
    // Connected before the review begins, so that no shot named along the way is missed.
    QObject::connect(review, &GuidedReview::changed, window(), [this] { noteNamed(); });
    press(Qt::Key_V, Qt::ControlModifier | Qt::AltModifier);
    waitFor([review] { return review->isRunning(); });
    // One step for each burst and one for each single photo.
    ASSERT_EQ(review->session()->steps.size(), 2 * Bursts);
    for (int i = 0; i < 300; ++i)
        hammer();
    int kept = 0;
    for (const Photo &photo : library()->photos()->list()) {
        // Leaves the third shots that nobody named. The review had no reason to touch their stars,
        // whatever was pressed.
        if (photo.groupRank != 3 || m_named.contains(photo.id))
            continue;
        // The two stars must still count as the user's own: neither turned into a suggestion nor
        // marked as confirmed by the review.
        EXPECT_TRUE(photo.rating == 2 && !photo.ratingAuto && !photo.ratingConfirmed) << photo.id.toStdString();
        ++kept;
    }
    // Had every third shot been named, the loop would have checked nothing and the test would pass
    // without proof.
    EXPECT_GT(kept, 0);
}
// Each value is the seed of a run of its own.
INSTANTIATE_TEST_SUITE_P(Seeds, HammeredReviewTest, testing::Values(7));
} // namespace
