#include "Library/LibraryFixture.h"

TEST_F(LibraryTest, OpensAPlainFolder)
{
    const QString path = folder(QStringLiteral("a"), {"b10.jpg", "b9.jpg", "A.NEF", "notes.txt", ".hidden.jpg"});
    open(path);
    EXPECT_EQ(shown(), (QStringList{"A.NEF", "b9.jpg", "b10.jpg"}));
    EXPECT_EQ(m_library->selection()->selectedID(), "A.NEF");
    EXPECT_TRUE(m_library->loading()->isCurrent(path + "/"));
}
