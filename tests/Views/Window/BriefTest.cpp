#include "ProgramFixture.h"

// From nothing to a book: a name, a period, and the photos are on its pages.
TEST_F(ProgramTest, ABriefBecomesABook)
{
    startWith(folder(QStringLiteral("photos"), 4), 4);
    click(QStringLiteral("New Album…"));
    waitFor([this] { return shows(QStringLiteral("Create Album")); });
    type(QStringLiteral("Summer"));
    press(Qt::Key_Return); // neither people nor a period: nothing happens
    EXPECT_TRUE(shows(QStringLiteral("Create Album")));
    click(QStringLiteral("Only photos taken between"));
    click(QStringLiteral("Create Album"));
    waitFor([this] { return library()->view()->bookAlbum() != 0; });
    EXPECT_FALSE(shows(QStringLiteral("Create Album")));
    waitFor([this] { return shows(QStringLiteral("Summer")); });
}
