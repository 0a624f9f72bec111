/*
 * Checks the arithmetic of zooming with plain numbers. A centre is a share of the photo from 0 to
 * 1; centerAt() finds it from a click, dragged() moves it, and zoomed() turns it into the frame of
 * the photo at full size, kept within its limits.
 */
#include "Views/Shared/ZoomGeometry.h"

#include <QSizeF>
#include <gtest/gtest.h>

using namespace ZoomGeometry;

namespace
{
void expectNear(const QPointF &a, const QPointF &b)
{
    EXPECT_NEAR(a.x(), b.x(), 1e-9);
    EXPECT_NEAR(a.y(), b.y(), 1e-9);
}

// Where a point of the photo, as a share, lies in the view.
QPointF placeOf(const QPointF &share, const QRectF &frame)
{
    return frame.topLeft() + QPointF(share.x() * frame.width(), share.y() * frame.height());
}
} // namespace

TEST(ZoomGeometry, ThePointUnderThePointerStaysThere)
{
    const QSizeF photo(6000, 4000), view(1201, 777);
    const QRectF whole(30, 12, 1141, 753);
    for (const QPointF &share : {QPointF(0.5, 0.5), {0.3, 0.7}, {0.81, 0.2}}) {
        const QPointF pointer = placeOf(share, whole);
        expectNear(placeOf(share, zoomed(centerAt(pointer, whole, photo, view), photo, view)), pointer);
    }
}

TEST(ZoomGeometry, ThePhotosEdgesStayOutsideTheView)
{
    const QSizeF photo(2000, 500), view(1000, 800);
    struct Case {
        QPointF center;
        QRectF frame;
    };
    // Centred, the left edge lies at 500 - 0.5 * 2000 = -500. The other centres would bare a side,
    // so it stops at 0 and at 1000 - 2000 = -1000. The height of 500 is less than the view's 800
    // and stays in the middle, at 150.
    for (const Case &each :
         {Case{{0.5, 0.5}, {-500, 150, 2000, 500}}, {{0, 0}, {0, 150, 2000, 500}}, {{9, 9}, {-1000, 150, 2000, 500}}})
        EXPECT_EQ(zoomed(each.center, photo, view), each.frame);
    EXPECT_EQ(zoomed(centerAt({0, 0}, {100, 300, 800, 200}, photo, view), photo, view).left(), 0)
        << "a click beside the photo";
}

TEST(ZoomGeometry, ADragFollowsThePointerFromWhereItBegan)
{
    const QSizeF photo(3000, 3000), view(1000, 1000);
    // The photo goes 300 to the left, a tenth of its width, so the centre goes a tenth to the
    // right.
    expectNear(dragged({0.5, 0.5}, {-300, 60}, photo, view), {0.6, 0.48});
    // The centre stops half a view from the edge: 500 of 3000 is a sixth.
    expectNear(dragged({0.5, 0.5}, {5000, 0}, photo, view), {1.0 / 6, 0.5});
}

TEST(ZoomGeometry, NothingBreaksWithoutRoomOrPhoto)
{
    // An empty frame has no width to divide by; the answer is the middle.
    expectNear(centerAt({5, 5}, {}, {100, 100}, {}), {0.5, 0.5});
    expectNear(centerAt({10, 10}, {0, 9.5, 20, 1}, {30000, 1500}, {20, 20}), {0.5, 0.5});
}
