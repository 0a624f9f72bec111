#include "Views/Albums/BriefForm.h"

#include "Albums/AlbumStore.h"
#include "Albums/BookModels.h"

#include <QDateTime>
#include <QSemaphore>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{
QStringList titles(const BriefPeople &people)
{
    QStringList titles;
    for (int row = 0; row < people.rowCount(); ++row)
        titles << people.data(people.index(row), people.roleNames().key("title")).toString();
    return titles;
}

double startOf(const QDate &day)
{
    return double(day.startOfDay().toSecsSinceEpoch());
}
} // namespace

TEST(BriefForm, GivesBackWhatItWasGiven)
{
    // The clocks change on the last day.
    const AlbumBrief brief{.people = {3, 1},
                           .requireAll = true,
                           .from = startOf({2026, 3, 3}),
                           .to = startOf({2026, 3, 30}),
                           .pages = 60,
                           .format = BookFormat::LargeSquare,
                           .density = Density::Full,
                           .newestFirst = true,
                           .chapters = ChapterMode::Month};
    BriefForm form;
    form.setBrief(brief);
    EXPECT_EQ(form.brief(), brief);
    EXPECT_EQ(form.last()->date(), QDate(2026, 3, 29));
    EXPECT_EQ(form.photos(), 168);

    form.setProperty("dated", false);
    EXPECT_EQ(form.brief().from, std::nullopt);
    form.setProperty("chapters", int(BriefForm::NoChapters));
    EXPECT_EQ(form.brief().chapters, std::nullopt);
    form.setPages(7);
    EXPECT_EQ(form.pages(), 20);
    form.setBrief({.pages = 22, .density = Density::Airy});
    EXPECT_EQ(form.photos(), 31);
}

TEST(BriefForm, PlansNothingBeforeItKnowsTheAlbumsBrief)
{
    QTemporaryDir home;
    QSemaphore isDriveAwake;
    AlbumStore store(home.path(), [&](const auto &) {
        isDriveAwake.acquire();
        return QHash<qint64, QString>();
    });
    BookModels books({.store = &store});
    AutoFill autoFill({&store, &books, home.path(), {}});
    const AlbumBrief brief{.people = {3}, .from = startOf({2026, 3, 3}), .to = startOf({2026, 3, 30}), .pages = 60};
    qint64 album = 0;
    store.create(QStringLiteral("Lake"), brief, [&](const auto &id) { album = *id; });
    ASSERT_TRUE(eventually([&] { return album != 0; }));
    store.addPhotos(album, {{.id = 1, .path = QStringLiteral("/lake.jpg")}});
    ASSERT_TRUE(eventually([&] { return store.album(album)->count == 1; }));
    store.photos(album, [](const auto &) {}); // its book is being opened

    BriefForm form;
    form.setAutoFill(&autoFill);
    form.open(double(album));
    EXPECT_FALSE(form.canRun());
    isDriveAwake.release();
    EXPECT_TRUE(eventually([&] { return form.canRun(); }));
    EXPECT_EQ(form.brief(), brief);
}

TEST(BriefForm, EndsNoEarlierThanItBegins)
{
    BriefForm form;
    form.last()->move(0, -36); // at once, before anybody has touched the first day
    EXPECT_EQ(form.last()->date(), form.first()->date());
    form.first()->setDate({2026, 3, 1});
    form.last()->setDate({2026, 3, 5});
    form.first()->setDate({2026, 3, 9});
    EXPECT_EQ(form.last()->date(), QDate(2026, 3, 9));
    form.last()->move(-3);
    EXPECT_EQ(form.last()->date(), QDate(2026, 3, 9));
    form.last()->move(0, 1);
    EXPECT_EQ(form.last()->date(), QDate(2026, 4, 9));
}

TEST(BriefForm, TheCalendarShowsWholeWeeks)
{
    DayChoice day;
    day.setDate({2026, 2, 28});
    const auto numbers = [&] {
        QList<int> numbers;
        for (int row = 0; row < day.rowCount(); ++row)
            numbers << day.data(day.index(row), day.roleNames().key("number")).toInt();
        return numbers;
    };
    const int first = int(numbers().indexOf(1));
    EXPECT_LT(first, 7);
    EXPECT_EQ(numbers()[first + 27], 28);
    day.turn(1);
    EXPECT_EQ(day.month(), QStringLiteral("March"));
    day.pick(int(numbers().indexOf(1)) + 30);
    EXPECT_EQ(day.date(), QDate(2026, 3, 31));
}

TEST(BriefForm, FindsPeopleHoweverTheyAreWritten)
{
    BriefPeople people;
    people.setEveryone({{.id = 1, .name = QStringLiteral("Zoë")},
                        {.id = 2, .name = QStringLiteral("Anna")},
                        {.id = 3, .name = QStringLiteral("Hannah")},
                        {.id = 9, .unknown = true}});
    EXPECT_EQ(titles(people), (QStringList{"Zoë", "Anna", "Hannah"}));
    people.setQuery(QStringLiteral("  ANN "));
    EXPECT_EQ(titles(people), (QStringList{"Anna", "Hannah"}));
    people.toggle(1);
    people.setQuery(QStringLiteral("zoe"));
    EXPECT_EQ(titles(people), (QStringList{"Zoë", "Hannah"})) << "who was chosen stays";
    people.toggle(0);
    EXPECT_THAT(people.chosen(), ElementsAre(3, 1));
    people.toggle(1);
    EXPECT_THAT(people.chosen(), ElementsAre(1));

    people.setChosen({77, 2}); // nobody knows the first one any more
    EXPECT_THAT(people.chosen(), ElementsAre(2));
    people.setChosen({4, 5, 2});
    people.setEveryone({{.id = 1}, {.id = 2, .merged = {5}}, {.id = 3, .merged = {4}}});
    EXPECT_THAT(people.chosen(), ElementsAre(3, 2)) << "they were merged since";
}
