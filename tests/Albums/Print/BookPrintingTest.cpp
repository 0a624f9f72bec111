/*
 * Tests that exporting a photo book to PDF reports its progress, warnings and outcome. A fake for
 * the prompts answers at once instead of a user and records what it was asked. Exports go on after
 * the call that starts them, so the tests poll with eventually() or wait for a signal. Setting
 * m_prompts.folder decides whether an export gets no file, a writable one or one that can't be
 * made.
 */
#include "Albums/Print/BookPrinting.h"
#include "Library/UserPrompts.h"
#include "Support/PhotoFolder.h"

#include <QSignalSpy>
#include <QTest>
#include <gtest/gtest.h>

namespace
{
struct Prompts : UserPrompts {
    void ask(const Question &question, std::function<void(const Answer &)> answer) override
    {
        asked << question.message;
        // Cancelling at once means that a question such as the one about stopping leaves the
        // export running; a plain message gets no answer.
        if (question.cancellable)
            answer({.cancelled = true});
    }
    void chooseFolder(const QString &, bool, std::function<void(const QString &)>) override {}
    void chooseNewFile(const QString &, const QString &name, std::function<void(const QString &)> chosen) override
    {
        proposed = name;
        // An empty folder passes on a null string, which stands for a user who closed the dialog.
        chosen(folder.isEmpty() ? QString() : folder + QStringLiteral("/book.pdf"));
    }
    QString folder;
    QString proposed;
    QStringList asked;
};

class BookPrintingTest : public testing::Test
{
protected:
    BookPrintingTest()
    {
        m_folder.add(QStringLiteral("1.jpg"), PhotoFiles::jpeg(PhotoFiles::fourFields({400, 400})));
        m_photos[1] = {.id = 1, .path = m_folder.path() + QStringLiteral("/1.jpg"), .aspect = 1};
        // Twenty pages with the same photo give twenty warnings, the number that the tests count
        // on.
        for (int i = 0; i < 20; ++i)
            m_book.pages.append({.layout = PageTemplate::FullBleed, .slots = {BookSlot{1}}});
    }

    const PhotoFolder m_folder{0};
    BookExport::Photos m_photos;
    Book m_book{.format = BookFormat::SmallSquare, .title = QStringLiteral(" ..Lake/Sea: “2026” ")};
    Prompts m_prompts;
};
} // namespace

TEST_F(BookPrintingTest, TellsHowAnExportGoes)
{
    BookPrinting printing({}, &m_prompts);
    QSignalSpy written(&printing, &BookPrinting::written);
    printing.check(m_book, m_photos);
    ASSERT_TRUE(eventually([&] { return printing.warnings().size() == 20; }));

    printing.exportPages(m_book, m_photos); // no file was chosen
    EXPECT_LT(printing.progress(), 0);
    EXPECT_EQ(printing.warnings().size(), 20);
    // The leading space and dots go, the slash and the colon become hyphens, and the curly quotes
    // stay.
    EXPECT_EQ(m_prompts.proposed, QStringLiteral("Lake-Sea- “2026” – pages.pdf"));

    m_prompts.folder = m_folder.path();
    printing.exportPages(m_book, m_photos);
    EXPECT_EQ(printing.progress(), 0);
    EXPECT_TRUE(printing.warnings().isEmpty());
    double last = 0;
    QObject::connect(&printing, &BookPrinting::changed, &printing, [&] {
        // A negative progress means that nothing is running, so the drop at the end of an export
        // is allowed. It also resets last, which lets the cover export below start again from 0.
        EXPECT_TRUE(printing.progress() < 0 || printing.progress() >= last);
        last = printing.progress();
    });
    ASSERT_TRUE(written.wait(20000));
    EXPECT_EQ(printing.outcome(), QStringLiteral("Pages exported to book.pdf"));
    EXPECT_FALSE(printing.hasFailed());
    EXPECT_EQ(printing.warnings().size(), 20);

    m_prompts.folder = QStringLiteral("/no/such/folder");
    m_book.title.clear();
    printing.exportCover(m_book, m_photos[1], {1030, 522}, 4);
    EXPECT_EQ(m_prompts.proposed, QStringLiteral("Book – cover.pdf"));
    // Starting the cover keeps the warnings of the pages; they are replaced when the cover ends.
    EXPECT_EQ(printing.warnings().size(), 20) << "until the cover has its own";
    ASSERT_TRUE(eventually([&] { return printing.progress() < 0; }));
    EXPECT_TRUE(printing.hasFailed());
    EXPECT_EQ(printing.outcome(), QStringLiteral("The cover couldn't be exported."));
    EXPECT_EQ(printing.warnings().size(), 1) << "why";
    EXPECT_EQ(written.size(), 1);
}

TEST_F(BookPrintingTest, TellsOfAFailureThatNobodyWatches)
{
    BookPrinting printing({}, &m_prompts);
    EXPECT_TRUE(printing.mayEnd());
    m_prompts.folder = QStringLiteral("/no/such/folder");
    for (const bool isWatched : {true, false}) {
        // A failure is put to the user as a message only in the second round, when nothing shows
        // the outcome. Both rounds ask whether to stop, as mayEnd() is called while the export
        // runs.
        printing.setProperty("watched", isWatched);
        printing.exportCover(m_book, m_photos[1], {1030, 522}, 4);
        EXPECT_FALSE(printing.mayEnd());
        ASSERT_TRUE(eventually([&] { return printing.progress() < 0; }));
    }
    const QString question = QStringLiteral("Stop exporting the book?");
    EXPECT_EQ(m_prompts.asked, (QStringList{question, question, QStringLiteral("The cover couldn't be exported.")}));
}

TEST_F(BookPrintingTest, LeavesTheOldFileWhenTheProgramEnds)
{
    m_folder.add(QStringLiteral("book.pdf"), "old");
    m_prompts.folder = m_folder.path();
    {
        BookPrinting printing({}, &m_prompts);
        // The object is destroyed right after the export starts, with no event loop run in
        // between, so the old file must survive an unfinished export.
        printing.exportPages(m_book, m_photos);
    }
    QFile file(m_folder.path() + QStringLiteral("/book.pdf"));
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    EXPECT_EQ(file.readAll(), "old");
}
