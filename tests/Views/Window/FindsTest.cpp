/*
 * Shows the Library's finds, duplicates and topics, in the running program. The duplicates are
 * real: copies() writes the same bytes under several names, and the program finds them by itself.
 * The topics are written straight into the topic database next to the catalog, and the program is
 * then told to refresh. Both need the catalog to have read the folder first, which is what
 * waitForCatalog() is for.
 */
#include "Views/Window/ProgramFixture.h"

#include "Catalog/Catalog.h"
#include "Catalog/CatalogSnapshot.h"
#include "Catalog/Duplicates/DuplicatesModel.h"
#include "Catalog/Topics/TopicDatabase.h"
#include "Catalog/Topics/TopicTable.h"

#include <QPainter>

namespace
{
// Duplicates and topics as people meet them in the Library.
class FindsTest : public ProgramTest
{
protected:
    // Copies of one photo, in the Library.
    QString copies(int count)
    {
        const QString path = m_home.filePath(QStringLiteral("copies"));
        QDir().mkpath(path);
        QImage image(300, 200, QImage::Format_RGB32);
        image.fill(Qt::gray);
        QPainter painter(&image);
        // Gives the grey picture some content. The numbers stay in range for all 40 steps: x ends
        // at most at 279 + 20 = 299 of 300, y at 179 + 15 = 194 of 200, the hue at 39 * 9 = 351 of
        // 359 and the value at 60 + 39 * 4 = 216 of 255.
        for (int i = 0; i < 40; ++i)
            painter.fillRect(i * 37 % 280, i * 53 % 180, 20, 15, QColor::fromHsv(i * 9, 200, 60 + i * 4));
        painter.end();
        // Encoded once and written to every file, so the copies are identical to the byte.
        const QByteArray photo = PhotoFiles::jpeg(image);
        for (int i = 0; i < count; ++i) {
            QFile file(path + QStringLiteral("/%1.jpg").arg(QChar('a' + i)));
            EXPECT_TRUE(file.open(QIODevice::WriteOnly) && file.write(photo) == photo.size());
        }
        return path;
    }
    Catalog *catalog() const { return Bridge::find<Catalog>(m_program->engine()); }
    void waitForCatalog(int photos)
    {
        waitFor([&] {
            // Held in a variable so that begin() and end() belong to the same state, even if the
            // catalog publishes a new one meanwhile.
            const auto state = catalog()->state();
            return std::any_of(state->folders.begin(), state->folders.end(),
                               [&](const CatalogFolder &folder) { return folder.photoCount == photos; });
        });
    }
    DuplicatesModel *duplicates() const { return Bridge::find<DuplicatesModel>(m_program->engine()); }
};

TEST_F(FindsTest, CopiesGoToTheTrashOnceThatIsConfirmed)
{
    const QString path = copies(3);
    startWith(path, 3);
    waitForCatalog(3);
    click(QStringLiteral("Duplicates"));
    waitFor([&] { return shows(QStringLiteral("Identical copies")); });
    EXPECT_EQ(library()->view()->screen(), ViewState::Screen::Duplicates);

    click(QStringLiteral("Move 2 Others to Trash"));
    waitFor([&] { return shows(QStringLiteral("Move to Trash")); });
    // Turning the question down must leave all three files. The button is then pressed again and
    // confirmed, and one file remains.
    press(Qt::Key_Escape);
    EXPECT_EQ(QDir(path).entryList({QStringLiteral("*.jpg")}).size(), 3);
    click(QStringLiteral("Move 2 Others to Trash"));
    click(QStringLiteral("Move to Trash"));
    waitFor([&] { return duplicates()->copyCount() == 0; });
    EXPECT_EQ(QDir(path).entryList({QStringLiteral("*.jpg")}).size(), 1);

    press(Qt::Key_Escape);
    EXPECT_EQ(library()->view()->screen(), ViewState::Screen::Grid);
}

TEST_F(FindsTest, TabGoesFromCopyToCopyAndSpaceKeepsOne)
{
    startWith(copies(2), 2);
    waitForCatalog(2);
    click(QStringLiteral("Duplicates"));
    waitFor([&] { return shows(QStringLiteral("Identical copies")); });
    const DuplicateGroup group = duplicates()->groups(false).first();
    // The copy that isn't marked to be kept: the second if the first is kept, otherwise the first.
    const qint64 other = group.files[group.keep == group.files[0].id ? 1 : 0].id;
    // Stops after 12 steps if the focus never gets to the other copy, and the check below then
    // fails instead of the test hanging.
    for (int i = 0; i < 12 && duplicates()->keepOf(group) != other; ++i) {
        press(Qt::Key_Tab);
        // The controls of the header lead elsewhere.
        const QQuickItem *control = window()->activeFocusItem();
        // Copies are told by the "file" property of the item around them. Space on another control
        // would press it and might leave the screen.
        if (control && control->parentItem()->property("file").isValid())
            press(Qt::Key_Space);
    }
    EXPECT_EQ(duplicates()->keepOf(group), other);
    press(Qt::Key_Escape);
    EXPECT_EQ(library()->view()->screen(), ViewState::Screen::Grid) << "from a copy, too";
}

TEST_F(FindsTest, TopicsAreListedSearchedAndOpened)
{
    // Nobody else looks for topics meanwhile.
    const QByteArray models = qgetenv("PICKFRAME_NATIVE_MODELS");
    // A guard, because a failed ASSERT returns from the middle of the test and the variable would
    // stay changed for the tests after it.
    const auto restore = qScopeGuard([&] { qputenv("PICKFRAME_NATIVE_MODELS", models); });
    qputenv("PICKFRAME_NATIVE_MODELS", m_home.path().toUtf8());
    SettingsStore(Directories::settingsFile()).set(Setting::topicsEnabled, true);
    SettingsStore(Directories::settingsFile()).set(Setting::libraryTopicsOpen, true);
    startWith(copies(3), 3);
    window()->setHeight(1200); // so that all of the list is in view
    waitForCatalog(3);
    constexpr int Topics = 21;
    QList<TopicDatabase::Tagged> tagged;
    const auto db = CatalogDatabase::open(catalog()->directory());
    ASSERT_TRUE((*db)->photos([&](const CatalogDatabase::PhotoRow &photo) {
        tagged.append({photo.id, {photo.size, photo.mtime}, {}});
        // The entry is appended before the size is asked, so the first two photos (sizes 1 and 2)
        // get all 21 topics and the third gets none. That is why "Bee" has 2 photos at the end.
        for (int i = 0; tagged.size() < 3 && i < Topics; ++i)
            tagged.last().topics.append({TopicTable::ofClasses()[i].id, 0.9});
    }));
    ASSERT_TRUE((*TopicDatabase::open(catalog()->directory()))->store(tagged));
    // The topics were stored behind the program's back, so it has to be told to read them.
    catalog()->refresh(CatalogNeighbour::All);

    waitFor([&] { return shows(QStringLiteral("Show All 21")); });
    EXPECT_TRUE(shows(QStringLiteral("Bee")));
    EXPECT_FALSE(shows(QStringLiteral("Wolf"))) << "the last by name";
    click(QStringLiteral("Show All 21"));
    waitFor([&] { return shows(QStringLiteral("Wolf")); });
    click(QStringLiteral("Search Topics"));
    // The blank and the capitals are on purpose: the search has to find "Bee" in spite of them.
    type(QStringLiteral(" BEE"));
    waitFor([&] { return !shows(QStringLiteral("Wolf")); });
    const QQuickItem *field = window()->activeFocusItem();
    press(Qt::Key_Escape); // takes the words back, and once more leads to the photos
    waitFor([&] { return shows(QStringLiteral("Wolf")); });
    EXPECT_EQ(window()->activeFocusItem(), field);
    press(Qt::Key_Escape);
    waitFor([&] { return window()->activeFocusItem() != field; });
    // A rating for a.jpg proves that the photos have the keys, not merely that the field has lost
    // them.
    press(Qt::Key_4);
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("a.jpg"))->rating, 4);
    click(QStringLiteral("Bee"));
    waitFor([&] { return library()->visible()->count() == 2; });
    EXPECT_EQ(library()->loading()->collectionID(), QStringLiteral("topic:bee"));
}
} // namespace
