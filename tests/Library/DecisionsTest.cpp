#include "Library/Decisions.h"

#include "Library/StatusNotes.h"
#include "Library/Suggestions.h"
#include "Library/UndoHistory.h"
#include "LibraryFixture.h"

namespace
{
class DecisionsTest : public LibraryTest
{
protected:
    DecisionsTest()
    {
        m_library->visible()->setFilter(Filter::All);
        open(m_folder);
        select("a.jpg");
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
        {[&] { decisions().setFlag(text("pick"), false); }, "3pick", "3pick user user"},
        {[&] { decisions().setRating(1, false); }, "1pick", "1pick user user"},
        {[&] { decisions().toggleFlag(text("a.jpg"), text("reject")); }, "1reject", "1reject user user"},
        {[&] { decisions().toggleFlag(text("a.jpg"), text("reject")); }, "1", "1 user user"},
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
