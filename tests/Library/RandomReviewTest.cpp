// Whole guided reviews with answers, ways back and pauses in any order: what holds then holds for a user, too.
#include "Library/Decisions/Decisions.h"
#include "Library/Review/ConfidentRest.h"
#include "Library/Review/GroupQuestions.h"
#include "Library/Review/GuidedReview.h"
#include "Library/UndoHistory.h"
#include "LibraryFixture.h"

#include <random>

namespace
{
using Kind = ReviewStep::Kind;
using Decided = QStringList; // a line for each photo

class RandomReviewTest : public LibraryTest, public testing::WithParamInterface<int>
{
protected:
    int any(int from, int to) { return std::uniform_int_distribution(from, to)(m_random); }
    QString any(const QStringList &list) { return list[any(0, int(list.size()) - 1)]; }

    // Single photos and bursts of up to seven shots with all kinds of scores.
    void openFolder()
    {
        QStringList names;
        for (int i = 0; i < 40; ++i)
            names << QStringLiteral("p%1.jpg").arg(i, 2, 10, QLatin1Char('0'));
        const QString path = folder(QStringLiteral("shoot"), names);
        QStringList left = names;
        for (int group = 1; !left.isEmpty(); ++group) {
            const int size = any(0, 1) ? 1 : any(2, 7);
            double score = any(30, 90);
            for (int rank = 1; rank <= size && !left.isEmpty(); ++rank, score -= any(0, 6)) {
                QList<float> embedding(64, 0);
                embedding[group] = 1;
                store(path,
                      QStringLiteral("INSERT INTO photos (filename, file_size, analyzed, captured_at, score_overall, "
                                     "score_taste, score_base, category, reasons, reasons_base, group_id, group_rank, "
                                     "embedding) VALUES (?, 5, 1, ?, ?, ?, ?, 'maybe', '[]', '[]', ?, ?, ?)"),
                      {left.takeFirst(), group * 1000 + rank, score, any(0, 100), score, group, rank, embedding});
            }
        }
        storeRating(path, names[3], 4);
        open(path);
        start();
        m_path = path;
    }
    void start()
    {
        review().startReview();
        ASSERT_TRUE(eventually([&] { return review().isRunning(); }));
    }
    GuidedReview &review() const { return *m_library->review(); }
    GroupQuestions &burst() const { return *m_library->groupQuestions(); }
    ConfidentRest &others() const { return *m_library->confidentRest(); }
    UndoHistory &history() { return *m_library->undoHistory(); }

    QStringList ids() const
    {
        QStringList all;
        for (const Photo &photo : m_library->photos()->list())
            all << photo.id;
        return all;
    }
    Decided decided() const
    {
        Decided all;
        for (const Photo &photo : m_library->photos()->list()) {
            const DecisionSnapshot decision = DecisionSnapshot::of(photo);
            all << QStringLiteral("%1 %2%3 %4%5")
                       .arg(photo.id)
                       .arg(decision.rating)
                       .arg(decision.ratingAuto        ? u'?'
                            : decision.ratingConfirmed ? u'!'
                                                       : u' ')
                       .arg(decision.flag ? textOf(*decision.flag) : QString())
                       .arg(decision.flagFollowsStars ? u'*' : u' ');
        }
        return all;
    }
    static std::string difference(const QStringList &is, const QStringList &shouldBe)
    {
        std::string text;
        for (qsizetype i = 0; i < std::max(is.size(), shouldBe.size()); ++i) {
            if (is.value(i) != shouldBe.value(i))
                text += is.value(i).toStdString() + " instead of " + shouldBe.value(i).toStdString() + "\n";
        }
        return text;
    }
    QStringList stored()
    {
        m_databases.wait();
        QStringList rows;
        const auto db = FolderDatabase::openExisting(m_path);
        EXPECT_TRUE((*db)->query(QStringLiteral("SELECT filename || '|' || coalesce(flag, '') || '|' || "
                                                "coalesce(rating, '') || '|' || coalesce(source, '') || '|' || "
                                                "coalesce(rating_source, '') FROM decisions ORDER BY filename"),
                                 {}, [&](const SQLiteDB::Row &row) { rows << *row.string(0); }));
        return rows;
    }

    // A choice that the open question offers.
    void answer()
    {
        const ReviewStep step = *review().currentStep();
        if (step.kind != Kind::Group)
            return any(0, 2) ? review().reviewAnswer(any(1, 5)) : review().reviewAccept();
        switch (any(0, 6)) {
        case 0:
            return burst().reviewBothBest();
        case 1:
            return burst().reviewRate(m_clicked = any(step.photoIDs), any(1, 5));
        case 2:
            return burst().reviewUnpickBest();
        case 3:
            return burst().reviewPickSecond(m_clicked = any(0, 1) ? any(step.photoIDs) : QString());
        case 4:
            return burst().reviewGroupStars(any(1, 5));
        case 5:
            return review().reviewAccept();
        default:
            return burst().reviewPickBest(any(step.photoIDs));
        }
    }
    void pause()
    {
        if (!review().currentStep())
            m_questions.clear(); // a new review follows
        review().exitReview();
        for (int i = any(0, 3); i > 0; --i) {
            const int choice = any(0, 2);
            doOne([&] { choice == 0 ? history().undo() : choice == 1 ? history().redo() : decideBeside(); });
        }
        start();
    }
    // The photos that an answer to the open question is about: nobody else's stars may change.
    QSet<QString> named() const
    {
        const ReviewStep *step = review().currentStep();
        if (!step || step->kind != Kind::Group)
            return step ? QSet<QString>{step->photoIDs.first()} : QSet<QString>();
        const auto &picked = review().session()->picked;
        return picked.bothBest ? QSet<QString>(step->photoIDs.begin(), step->photoIDs.end())
                               : QSet<QString>{picked.best.value_or(QString()), m_clicked};
    }
    // Stars that the user gave.
    QHash<QString, int> given() const
    {
        QHash<QString, int> stars;
        for (const Photo &photo : m_library->photos()->list()) {
            if (photo.rating > 0 && !photo.ratingAuto && !photo.ratingConfirmed)
                stars.insert(photo.id, photo.rating);
        }
        return stars;
    }
    template <typename Answer>
    void answerCarefully(const Answer &answer)
    {
        const QHash<QString, int> before = given();
        const QSet<QString> mayChange = named();
        answer();
        const QHash<QString, int> after = given();
        for (auto photo = before.begin(); photo != before.end(); ++photo) {
            if (!mayChange.contains(photo.key()) && photo.key() != m_clicked) {
                EXPECT_EQ(after.value(photo.key()), *photo) << photo.key().toStdString() << " lost its stars";
            }
        }
        m_clicked.clear();
    }
    // Notes what the action changed when it is a new step of the history.
    template <typename Action>
    void doOne(const Action &action)
    {
        const Decided before = decided();
        action();
        const quint64 newest = history().newest();
        if (newest > m_highest) {
            EXPECT_EQ(newest, m_highest + 1) << "one action, one step";
            m_steps.insert(newest, {before, decided()});
            m_highest = newest;
            const auto answer = review().isRunning() ? review().session()->lastAnswer : std::nullopt;
            if (answer && answer->undoStep == newest)
                m_questions.insert(newest, answer->stepID);
        }
    }
    void decideBeside()
    {
        const QString id = any(ids());
        if (any(0, 1))
            m_library->decisions()->toggleFlag(id, any(0, 1) ? FlagMark::Pick : FlagMark::Reject);
        else
            m_library->decisionChanges()->undoable(QStringLiteral("Rating"), {id}, [stars = any(1, 5)](Photo &photo) {
                photo.rating = stars;
                photo.ratingAuto = false;
            });
    }
    void act()
    {
        const int choice = any(0, 19);
        if (choice == 17)
            return pause();
        doOne([&] { act(choice); });
    }
    void act(int choice)
    {
        if (choice < 10 && review().currentStep())
            answerCarefully([this] { answer(); });
        else if (choice < 11)
            review().reviewSkip();
        else if (choice < 13)
            review().reviewBack();
        else if (choice < 15)
            review().reviewUndoLast();
        else if (choice < 16)
            history().redo();
        else if (choice < 17)
            decideBeside();
        else if (any(0, 4) == 0)
            others().reviewApplyRest(ids().mid(any(0, 30), 5));
    }

    std::mt19937 m_random{unsigned(GetParam())};
    QString m_path;
    QHash<quint64, std::pair<Decided, Decided>> m_steps; // before and after each
    QHash<quint64, QUuid> m_questions;                   // answered by a step
    quint64 m_highest = 0;
    QString m_clicked; // the shot that the answer names
};
} // namespace

TEST_P(RandomReviewTest, EveryAnswerIsOneStepAndAllOfThemCanBeTakenBack)
{
    openFolder();
    ASSERT_GE(review().session()->steps.size(), 5);
    const QStringList storedAtFirst = stored();
    const Decided atFirst = decided();
    m_highest = history().newest();
    QObject::connect(&history(), &UndoHistory::undone, [&](quint64 step) {
        EXPECT_EQ(difference(decided(), m_steps[step].first), "") << "undoing step " << step;
        if (review().isRunning() && m_questions.contains(step)) {
            EXPECT_TRUE(review().currentStep() && review().currentStep()->id == m_questions[step]);
        }
    });
    QObject::connect(&history(), &UndoHistory::redone, [&](quint64 step) {
        EXPECT_EQ(difference(decided(), m_steps[step].second), "") << "redoing step " << step;
    });
    for (int i = 0; i < 180 && !HasFailure(); ++i) {
        act();
        ASSERT_TRUE(review().isRunning());
        const ReviewSession &session = *review().session();
        EXPECT_TRUE(session.index >= 0 && session.index <= session.steps.size());
        EXPECT_FALSE(session.answered.intersects(session.skipped));
        EXPECT_LE(session.progress(), 1);
        for (const int count : review().given())
            EXPECT_GE(count, 0);
    }
    while (history().canUndo() && !HasFailure())
        history().undo();
    EXPECT_EQ(difference(decided(), atFirst), "");
    EXPECT_EQ(difference(stored(), storedAtFirst), "");
}
INSTANTIATE_TEST_SUITE_P(Seeds, RandomReviewTest, testing::Values(1, 2, 10, 22, 53, 55));
