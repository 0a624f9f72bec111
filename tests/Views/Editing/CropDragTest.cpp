#include "Views/Editing/CropDrag.h"

#include "EditedPhoto.h"
#include "Library/UndoHistory.h"

namespace
{
class CropDragTest : public EditedPhoto
{
protected:
    CropDragTest()
    {
        m_drag.setCrop(editor()->crop());
        m_drag.setPhoto({100, 50, 600, 400});
    }
    QRectF dragged(const QPointF &from, const QPointF &way)
    {
        m_drag.press(from);
        m_drag.drag(from + way / 2); // what comes on the way doesn't add up
        m_drag.drag(from + way);
        EXPECT_TRUE(m_drag.release());
        editor()->edit()->endGesture(QStringLiteral("Crop"));
        return m_drag.frame();
    }
    static void expectNear(const QRectF &frame, const QRectF &expected)
    {
        for (const double difference : {frame.x() - expected.x(), frame.y() - expected.y(),
                                        frame.width() - expected.width(), frame.height() - expected.height()})
            EXPECT_NEAR(difference, 0, 0.6)
                << frame.x() << " " << frame.y() << " " << frame.width() << " " << frame.height();
    }

    CropDrag m_drag;
};
} // namespace

TEST_F(CropDragTest, SidesCornersAndTheWholeFrameMove)
{
    editor()->crop()->setAspect(CropEditing::Aspect::Free);
    expectNear(m_drag.frame(), {100, 50, 600, 400});
    expectNear(dragged({100, 200}, {50, 70}), {150, 50, 550, 400});
    expectNear(dragged({705, 445}, {-250, -100}), {150, 50, 300, 300});
    expectNear(dragged({300, 200}, {40, 1000}), {190, 150, 300, 300}); // as far as the photo goes
    expectNear(dragged({495, 455}, {-500, -500}), {190, 150, 40, 40});
    EXPECT_EQ(m_drag.handleAt({180, 300}), CropDrag::Move);
    EXPECT_EQ(m_drag.handleAt({185, 145}), CropDrag::TopLeft);
}

TEST_F(CropDragTest, AFrameWithoutRoomIsNoCrop)
{
    for (const QPointF &way : {QPointF(40, 30), QPointF(-40, -30)})
        expectNear(dragged({300, 200}, way), {100, 50, 600, 400});
    EXPECT_FALSE(editor()->edit()->isEdited());
    EXPECT_FALSE(m_screen.library()->undoHistory()->canUndo());
}

TEST_F(CropDragTest, ProportionsStay)
{
    editor()->crop()->setCrop({0.25, 0.25, 0.5, 0.5}, 0, QStringLiteral("start")); // 250, 150, 300 × 200
    editor()->crop()->setAspect(CropEditing::Aspect::Square);
    expectNear(dragged({550, 250}, {-50, 0}), {250, 125, 250, 250});
    expectNear(dragged({250, 125}, {100, 10}), {260, 135, 240, 240});
}

TEST_F(CropDragTest, OnATurnedPhotoTheFrameLiesStraightAndInside)
{
    editor()->crop()->setAspect(CropEditing::Aspect::Free);
    editor()->crop()->setCrop({0.3, 0.3, 0.2, 0.2}, 10, QStringLiteral("start"));
    const QRectF before = m_drag.frame();
    EXPECT_NEAR(before.width(), 120, 0.1);
    expectNear(dragged(before.center(), {30, 20}), before.translated(30, 20));
    dragged(m_drag.frame().center(), {-2000, -2000});
    const Crop crop{editor()->crop()->rect(), editor()->crop()->angle()};
    EXPECT_EQ(crop.angle, 10);
    EXPECT_TRUE(crop.fits({600, 400}));
    EXPECT_NEAR(m_drag.frame().width(), 120, 0.1);
}

TEST_F(CropDragTest, AStraightenedFrameCanBeMadeSmaller)
{
    m_drag.setPhoto({100, 50, 601, 400}); // photos are shown in whole pixels
    editor()->crop()->setAspect(CropEditing::Aspect::Free);
    for (double angle = 0.5; angle < 8; angle += 0.5) {
        editor()->crop()->setCrop({0, 0, 1, 1}, 0, QStringLiteral("whole"));
        editor()->crop()->setAngle(angle);
        editor()->edit()->endGesture(QStringLiteral("Angle"));
        const QRectF frame = m_drag.frame();
        EXPECT_NEAR(dragged(frame.topRight(), {-100, 80}).width(), frame.width() - 100, 2) << angle;
    }
}
