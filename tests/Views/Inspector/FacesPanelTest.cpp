/*
 * Shows a panel for one photo with three made-up faces and measures the face crops that appear in
 * the scene.
 */
#include "Library/Shown/PhotoStore.h"
#include "Support/PhotoFolder.h"
#include "Support/Screen.h"
#include "Views/Faces/FaceCrop.h"

#include <gtest/gtest.h>

namespace
{
// Walks the item tree depth first, so the places come in the order of the items, in scene
// coordinates that can be compared across parents.
void collect(const QQuickItem *parent, QList<QRectF> &places)
{
    for (const QQuickItem *item : parent->childItems()) {
        if (qobject_cast<const FaceCrop *>(item))
            places.append(item->mapRectToScene(item->boundingRect()));
        collect(item, places);
    }
}
} // namespace

TEST(FacesPanel, ShowsTheFacesInTheBackgroundAsWell)
{
    const PhotoFolder folder(1);
    Screen screen;
    screen.open(folder.path());
    screen.library()->photos()->patch(0, [](Photo &photo) {
        photo.faces = {Face{{0.2, 0.2, 0.5, 0.5}}, Face{{0.1, 0.1, 0.02, 0.02}}, Face{{0.8, 0.1, 0.02, 0.02}}};
    });
    screen.show(QStringLiteral("Item { FacesPanel { width: 300 } }"));
    QList<QRectF> places;
    collect(screen.window()->contentItem(), places);
    ASSERT_EQ(places.size(), 3);
    // The large face fills the panel's width. The two tiny ones, 0.02 of the photo wide, share one
    // smaller size and stand side by side.
    EXPECT_EQ(places[0].width(), 300);
    EXPECT_GT(places[1].width(), 50);
    EXPECT_EQ(places[2].size(), places[1].size());
    EXPECT_GT(places[2].left(), places[1].right());
}
