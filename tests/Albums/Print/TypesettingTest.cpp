/*
 * Tests how lines of text are set by painting them on a white page and measuring the dark pixels.
 * The measured rectangle is in points, like the area given to the line, so the two can be compared
 * directly. This covers centring, turning, shrinking and breaking into lines.
 */
#include "Albums/Print/Typesetting.h"

#include <QImage>
#include <QPainter>
#include <gtest/gtest.h>

namespace
{
constexpr double Scale = 4; // pixels per point

// Where the line leaves ink on a page of 300 by 300 points.
QRectF inkOf(const PrintedLine &line)
{
    QImage page(300 * Scale, 300 * Scale, QImage::Format_Grayscale8);
    page.fill(Qt::white);
    QPainter painter(&page);
    painter.scale(Scale, Scale);
    Typesetting::paint(painter, line);
    painter.end();
    // Stays null if no pixel is dark enough, so a blank line yields an empty rectangle.
    QRect ink;
    for (int y = 0; y < page.height(); ++y) {
        for (int x = 0; x < page.width(); ++x) {
            if (page.constScanLine(y)[x] < 128)
                ink |= QRect(x, y, 1, 1);
        }
    }
    return {QPointF(ink.topLeft()) / Scale, QSizeF(ink.size()) / Scale};
}
} // namespace

TEST(Typesetting, StandsInTheMiddleOfItsArea)
{
    ASSERT_EQ(Typesetting::fontFamily(), QStringLiteral("Gelasio"));
    const QRectF area(50, 100, 200, 40);
    // These letters look the same mirrored, so the middle of their ink is the middle of the line.
    const QRectF flat = inkOf({.text = QStringLiteral("HOH"), .area = area, .size = 28});
    EXPECT_NEAR(flat.center().x(), area.center().x(), 0.5);
    EXPECT_NEAR(flat.center().y(), area.center().y(), 4);
    // The area has its sides swapped as well, so a quarter turn should just exchange width and
    // height.
    const QRectF turned = inkOf({.text = QStringLiteral("HOH"), .area = {100, 50, 40, 200}, .size = 28, .turn = 90});
    EXPECT_NEAR(turned.width(), flat.height(), 0.5);
    EXPECT_NEAR(turned.height(), flat.width(), 0.5);
}

TEST(Typesetting, MakesALongTitleSmallerThanThePage)
{
    const QString title = QStringLiteral("A journey through all of the mountains\nand most of the valleys");
    const QRectF area(50, 100, 200, 40);
    const QRectF ink = inkOf({.text = title, .area = area, .size = 28});
    EXPECT_TRUE(area.adjusted(-0.5, 0, 0.5, 0).contains(ink));
    // The title must shrink to fit, but no further than the width of 200 points demands.
    EXPECT_GT(ink.width(), 195);
    EXPECT_TRUE(inkOf({.text = QStringLiteral(" \n"), .area = area}).isEmpty());

    const QRectF page(50, 50, 200, 200); // with room for more lines
    // The second one has no spaces.
    for (const QString &each : {title, QStringLiteral("日本海沿岸の小さな港町をめぐる春の旅と秋の祭りの思い出")}) {
        const QRectF lines = inkOf({.text = each, .area = page, .size = 28});
        EXPECT_TRUE(page.contains(lines));
        EXPECT_GT(lines.height(), 3 * 28) << "at full size";
        EXPECT_NEAR(lines.center().y(), page.center().y(), 8);
    }
}
