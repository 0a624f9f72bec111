#include "EditedPhoto.h"
#include "Library/Shown/FaceZoom.h"
#include "Library/Shown/ViewState.h"
#include "Views/Shared/LoupeSurface.h"

namespace
{
// One face on the left, one on the right.
class CroppedFaces : public EditedPhoto
{
protected:
    CroppedFaces()
    {
        Library *library = m_screen.library();
        library->photos()->patch(0, [](Photo &photo) {
            photo.faces.resize(2);
            photo.faces[0].rect = QRectF(0.1, 0.4, 0.1, 0.2);
            photo.faces[1].rect = QRectF(0.65, 0.3, 0.1, 0.2);
        });
        library->view()->setLoupe(true);
        m_surface = qobject_cast<LoupeSurface *>(
            m_screen.show(QStringLiteral("LoupeImage { photo: Library.selection.photo }"), {60, 60}));
    }
    void crop(const Crop &crop)
    {
        PhotoEdit edit;
        edit.crop = crop;
        m_screen.library()->edits()->perform(QStringLiteral("Crop"), {{QStringLiteral("a.jpg"), edit}});
    }
    // The only face that is left, as a share of the cropped picture.
    bool hasBox(const QRectF &expected) const
    {
        return eventually([&] {
            const QVariantList faces = m_surface->faces();
            const QRectF box = faces.isEmpty() ? QRectF() : faces.last().toMap()[QStringLiteral("rect")].toRectF();
            return faces.size() == 1 && std::abs(box.x() - expected.x()) < 0.01 &&
                   std::abs(box.y() - expected.y()) < 0.01 && std::abs(box.width() - expected.width()) < 0.01;
        });
    }

    LoupeSurface *m_surface = nullptr;
};
} // namespace

TEST_F(CroppedFaces, AreOutlinedAndZoomedOnWhereTheyAreNow)
{
    ASSERT_TRUE(m_surface);
    EXPECT_EQ(m_surface->faces().size(), 2);
    crop({QRectF(0.5, 0.2, 0.5, 0.8)});
    ASSERT_TRUE(hasBox(QRectF(0.3, 0.125, 0.2, 0.25))) << "the other face was cut off";

    // At 100 % the picture has 300 × 320 pixels, and the face's middle is at 120, 80.
    m_screen.library()->faceZoom()->toggleFaceZoom();
    ASSERT_TRUE(eventually([this] { return m_surface->isZoomed() && m_surface->frame().width() == 300; }));
    EXPECT_EQ(m_screen.library()->view()->zoomTargetCount(), 1);
    EXPECT_NEAR(m_surface->frame().x() + 120, 30, 1);
    // Taller than the surface: its eyes are in the middle, not its nose.
    EXPECT_NEAR(m_surface->frame().y() + 40 + 0.27 * 80, 30, 1);
}
