#include "Editing/MasksAtHand.h"

#include "Editing/CurrentEdit.h"

#include <gtest/gtest.h>

TEST(MasksAtHand, StayForTheEditedPhotoWhileOthersComeAndGo)
{
    MasksAtHand masks([](const QString &, int, auto, const auto &answer) {
        answer(PhotoMasks());
        return Request();
    });
    const auto show = [&](int number) {
        Photo photo;
        photo.path = QStringLiteral("/%1.jpg").arg(number);
        (void)masks.masksNow(photo, MaskLoader::Effort::Ahead, [](const auto &) {});
        return CurrentEdit::keyOf(photo);
    };
    const QString edited = show(0);
    masks.setCurrent(edited);
    const QString first = show(1);
    for (int i = 2; i < 30; ++i)
        show(i);
    EXPECT_TRUE(masks.allMasksFound(edited));
    EXPECT_FALSE(masks.allMasksFound(first));
    masks.setCurrent(show(30));
    EXPECT_TRUE(masks.allMasksFound(edited)) << "whoever goes back finds them";
    masks.clear();
    EXPECT_FALSE(masks.allMasksFound(edited));
}
