#include "Albums/BookGeometry.h"
#include "Albums/BookFormats.h"
#include "Albums/PageTemplates.h"

#include <gtest/gtest.h>

namespace
{
constexpr BookFormat landscape = BookFormat::StandardLandscape; // 9.5 by 8 inches

void expectNear(const QList<QRectF> &found, const QList<QRectF> &wanted, const char *what)
{
    ASSERT_EQ(found.size(), wanted.size()) << what;
    for (int i = 0; i < found.size(); ++i) {
        EXPECT_NEAR(found[i].x(), wanted[i].x(), 1e-9) << what << i;
        EXPECT_NEAR(found[i].y(), wanted[i].y(), 1e-9) << what << i;
        EXPECT_NEAR(found[i].width(), wanted[i].width(), 1e-9) << what << i;
        EXPECT_NEAR(found[i].height(), wanted[i].height(), 1e-9) << what << i;
    }
}
} // namespace

TEST(BookGeometry, PlacesPhotosOnARightHandPage)
{
    const struct {
        PageTemplate layout;
        QList<QRectF> photos;
    } cases[] = {
        {PageTemplate::FullBleed, {{0, 0, 9.5, 8}}},
        {PageTemplate::Single, {{0.6, 0.5, 8.4, 7}}},
        {PageTemplate::TwoColumns, {{0.6, 0.5, 4.125, 7}, {4.875, 0.5, 4.125, 7}}},
        {PageTemplate::TwoRows, {{0.6, 0.5, 8.4, 3.425}, {0.6, 4.075, 8.4, 3.425}}},
        {PageTemplate::TwoColumnsBleed, {{0, 0, 4.75, 8}, {4.75, 0, 4.75, 8}}},
        {PageTemplate::TwoRowsBleed, {{0, 0, 9.5, 4}, {0, 4, 9.5, 4}}},
        {PageTemplate::ThreeColumns, {{0.6, 0.5, 2.7, 7}, {3.45, 0.5, 2.7, 7}, {6.3, 0.5, 2.7, 7}}},
        {PageTemplate::HeroTopTwo, {{0.6, 0.5, 8.4, 4.247}, {0.6, 4.897, 4.125, 2.603}, {4.875, 4.897, 4.125, 2.603}}},
        {PageTemplate::HeroSideTwo, {{3.885, 0.5, 5.115, 7}, {0.6, 0.5, 3.135, 3.425}, {0.6, 4.075, 3.135, 3.425}}},
        {PageTemplate::Grid4,
         {{0.6, 0.5, 4.125, 3.425},
          {4.875, 0.5, 4.125, 3.425},
          {0.6, 4.075, 4.125, 3.425},
          {4.875, 4.075, 4.125, 3.425}}},
        {PageTemplate::Title, {}},
    };
    for (const auto &one : cases)
        expectNear(BookGeometry::slots(one.layout, landscape, true), one.photos,
                   qPrintable(PageTemplates::title(one.layout)));
}

TEST(BookGeometry, KeepsTheGutterAtTheSpineAndTheLargePhotoAway)
{
    for (const PageTemplate layout : PageTemplates::photoLayouts()) {
        QList<QRectF> left = BookGeometry::slots(layout, landscape, false);
        const QList<QRectF> right = BookGeometry::slots(layout, landscape, true);
        ASSERT_EQ(left.size(), PageTemplates::photoCount(layout));
        if (layout == PageTemplate::HeroSideTwo) {
            EXPECT_NEAR(left[0].left(), BookGeometry::outerMargin, 1e-9);
            EXPECT_NEAR(right[0].right(), 9.5 - BookGeometry::outerMargin, 1e-9);
            EXPECT_NEAR(left[1].right(), 9.5 - BookGeometry::gutter, 1e-9);
            continue;
        }
        for (QRectF &photo : left)
            photo.translate(PageTemplates::isBleed(layout) ? 0 : 0.1, 0);
        expectNear(left, right, qPrintable(PageTemplates::title(layout)));
    }
}

TEST(BookGeometry, EndsAboveTheCaptionOnEveryLayout)
{
    for (const BookFormat format : BookFormats::all()) {
        for (const PageTemplate layout : PageTemplates::photoLayouts()) {
            double bottom = 0;
            for (const QRectF &photo : BookGeometry::slots(layout, format, true, {}, true))
                bottom = std::max(bottom, photo.bottom());
            EXPECT_NEAR(bottom, BookFormats::height(format) - BookGeometry::captionBand, 1e-9);
        }
    }
}

TEST(BookGeometry, FitsAPhotoThatHasThePageToItself)
{
    const struct {
        QList<std::optional<double>> aspects;
        QRectF photo;
    } cases[] = {
        {{1.5}, {0.6, 1.2, 8.4, 5.6}}, {{0.75}, {2.175, 0.5, 5.25, 7}}, {{1.2}, {0.6, 0.5, 8.4, 7}},
        {{0.0}, {0.6, 0.5, 8.4, 7}},   {{-2.0}, {0.6, 0.5, 8.4, 7}},    {{std::nullopt}, {0.6, 0.5, 8.4, 7}},
    };
    for (const auto &one : cases)
        expectNear(BookGeometry::slots(PageTemplate::Single, landscape, true, one.aspects), {one.photo}, "single");
}

TEST(PageTemplates, AreFoundByTheirNumberOfPhotos)
{
    using enum PageTemplate;
    EXPECT_EQ(PageTemplates::with(0), QList<PageTemplate>());
    EXPECT_EQ(PageTemplates::with(1), (QList{FullBleed, Single}));
    EXPECT_EQ(PageTemplates::with(2), (QList{TwoColumns, TwoRows, TwoColumnsBleed, TwoRowsBleed}));
    EXPECT_EQ(PageTemplates::with(3), (QList{ThreeColumns, HeroTopTwo, HeroSideTwo}));
    EXPECT_EQ(PageTemplates::with(4), (QList{Grid4, HeroTopThree}));
    EXPECT_EQ(PageTemplates::with(5), QList<PageTemplate>());
}
