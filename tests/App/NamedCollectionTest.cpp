#include "App/Tools/NamedCollection.h"

#include <gtest/gtest.h>

TEST(NamedCollection, FindsWhatTheCatalogHas)
{
    const NamedCollection known{
        .albums = {{.id = 7, .name = QStringLiteral("Summer")}},
        .people = {{.id = 4, .name = QStringLiteral("Anna: the second")}, {.id = 5}},
        .topics = {QStringLiteral("body_of_water")},
        .dates = {{.id = QStringLiteral("2024"),
                   .children = {{.id = QStringLiteral("2024-03"), .longTitle = QStringLiteral("March 2024")}}}},
    };
    const QList<std::pair<const char *, const char *>> cases = {
        {"album:7", "Summer"},
        {"album:+7", "Summer"},
        {"album:8", nullptr},
        {"album:Summer", nullptr},
        {"person:4", "Anna: the second"},
        {"person:Anna: the second", "Anna: the second"},
        {"person:5", "Person 5"},
        {"person:", nullptr},
        {"topic:body_of_water", "Body of water"},
        {"topic:sea", nullptr},
        {"date:2024-03", "March 2024"},
        {"date:", nullptr},
        {"2024-03", nullptr},
        {"", nullptr},
    };
    for (const auto &[name, title] : cases) {
        const auto found = known.find(QString::fromLatin1(name));
        EXPECT_EQ(found.has_value(), title != nullptr) << name;
        if (found && title) {
            EXPECT_EQ(found->title, QString::fromLatin1(title)) << name;
            EXPECT_EQ(known.find(found->id()), found) << "its own id names it too";
        }
    }
}
