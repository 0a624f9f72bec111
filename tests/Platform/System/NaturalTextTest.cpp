#include "Platform/System/NaturalText.h"

#include <QStringList>
#include <gtest/gtest.h>

TEST(NaturalTextTest, OrdersNamesAsPeopleDo)
{
    const QStringList ordered{QStringLiteral("a.jpg"),    QStringLiteral("A.jpg"),     QStringLiteral("é.jpg"),
                              QStringLiteral("f.jpg"),    QStringLiteral("IMG_2.jpg"), QStringLiteral("img_10.jpg"),
                              QStringLiteral("IMG_010b"), QStringLiteral("IMG_11.jpg")};
    for (int i = 0; i < ordered.size(); ++i) {
        for (int j = 0; j < ordered.size(); ++j) {
            const int expected = i < j ? -1 : i > j;
            const int order = NaturalText::compare(ordered[i], ordered[j]);
            EXPECT_EQ((order > 0) - (order < 0), expected) << qPrintable(ordered[i] + u' ' + ordered[j]);
            if (NaturalText::key(ordered[i]) < NaturalText::key(ordered[j])) {
                EXPECT_LT(i, j);
            }
        }
    }
    EXPECT_NE(NaturalText::compare(QStringLiteral("e\u0301"), QStringLiteral("\u00e9")), 0) << "two files, one place";
}
