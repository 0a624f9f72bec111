#include "Photos/Filter.h"
#include "Photos/PhotoList.h"

#include <gtest/gtest.h>
#include <limits>

namespace
{
QList<Filter> matching(const Photo &photo)
{
    QList<Filter> result;
    for (const Filter filter : Filter::all()) {
        if (filter.matches(photo))
            result << filter;
    }
    return result;
}
} // namespace

TEST(Filter, MatchesWhatItsTitleSays)
{
    Photo photo;
    EXPECT_EQ(matching(photo), (QList<Filter>{Filter::All, Filter::Unflagged, Filter::Unrated}));
    photo.category = Category::Maybe;
    photo.rating = 3;
    photo.ratingAuto = true;
    EXPECT_EQ(matching(photo),
              (QList<Filter>{Filter::All, Filter::Maybe, Filter::Unconfirmed, Filter::Unflagged, Filter::Stars3}));
    photo.rating = 1;
    photo.ratingAuto = false;
    photo.flag = Flag::Reject;
    EXPECT_EQ(matching(photo), (QList<Filter>{Filter::All, Filter::Maybe, Filter::Rejected, Filter::Stars1}));
}

TEST(Filter, ComesBackFromItsIdOnly)
{
    for (const Filter filter : Filter::all())
        EXPECT_EQ(Filter::fromId(filter.id()), filter);
    EXPECT_FALSE(Filter::fromId(QStringLiteral("best")));
    EXPECT_EQ(categoryFrom(QStringLiteral("best")), Category::Best);
    EXPECT_FALSE(categoryFrom(QStringLiteral("Best")));
}

TEST(Photo, SuggestsOnlyTurnsThatAreMissing)
{
    Photo photo;
    photo.rotationHint = 1;
    photo.rotation = 1;
    EXPECT_FALSE(photo.suggestedTurns());
    photo.rotation = 2;
    EXPECT_EQ(photo.suggestedTurns(), 3);
    photo.rotationSet = true;
    EXPECT_FALSE(photo.suggestedTurns());
}

TEST(Photo, FacesKeyCutsDigitsAndBearsAnyNumber)
{
    Photo photo;
    photo.path = QStringLiteral("/p.jpg");
    EXPECT_EQ(photo.facesKey(), QStringLiteral("/p.jpg#0#"));
    photo.rotation = 1;
    photo.faces = {Face{QRectF(0.2504, 0.1, 0.1, 0.1)}, Face{QRectF(0.61, 0.377, 0.1, 0.1)},
                   Face{QRectF(0.9999, std::numeric_limits<double>::infinity(), 0.1, 0.1)}};
    EXPECT_EQ(photo.facesKey(), QStringLiteral("/p.jpg#1#250,100;610,377;999,0"));
}

TEST(Photo, KnowsPhotoNames)
{
    EXPECT_TRUE(Photo::isPhotoName(QStringLiteral("IMG_1.JPG")));
    EXPECT_TRUE(Photo::isPhotoName(QStringLiteral("a.b.Nef")));
    for (const char *name : {"._IMG_1.JPG", ".hidden.jpg", "notes.txt", "IMG_1.xmp", "jpg"})
        EXPECT_FALSE(Photo::isPhotoName(QString::fromLatin1(name))) << name;
}

TEST(PhotoList, ACopyKeepsItsPhotosWhileTheOtherChanges)
{
    PhotoList list;
    for (int i = 0; i < 1000; ++i)
        list.append(Photo{.id = QString::number(i)});
    const PhotoList copy = list;
    list.edit(777).rating = 5;
    EXPECT_EQ(copy[777].rating, 0);
    EXPECT_EQ(list[777].rating, 5);
    EXPECT_EQ(&copy[0], &list[0]) << "photos of other blocks stay shared";
    EXPECT_EQ(std::distance(list.begin(), list.end()), 1000);
    EXPECT_EQ((list.end() - 1)->id, QStringLiteral("999"));
}
