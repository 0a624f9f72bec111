#include "Edits/EditJson.h"
#include "SomeEdits.h"

#include <QLocale>
#include <clocale>
#include <gtest/gtest.h>

namespace
{
const QString zeros = QStringLiteral(R"({"blacks":0,"clarity":0,"contrast":0,"dehaze":0,"exposure":0,"highlights":0,)"
                                     R"("saturation":0,"shadows":0,"temperature":0,"texture":0,"tint":0,"vibrance":0,)"
                                     R"("whites":0})");

QString editWith(const QString &members)
{
    return QStringLiteral(R"({"autoAmount":0,"manual":%1%2})").arg(zeros, members);
}
} // namespace

TEST(EditJson, TellsEveryValueInAFixedForm)
{
    EXPECT_EQ(EditJson::json(PhotoEdit()), editWith({}));
    PhotoEdit edit;
    edit.crop = Crop{{0.1, 0.2, 0.5, 0.6}, 1.5};
    edit.faceAdjustments = {{{QRectF(0.42, 0.31, 0.12, 0.16), FacePart::Eyes}, {}}};
    EXPECT_EQ(EditJson::json(edit),
              QStringLiteral(R"({"autoAmount":0,"crop":{"angle":1.5,"rect":[[0.1,0.2],[0.5,0.6]]},"faceAdjustments":)"
                             R"([{"target":{"part":"eyes","rect":[[0.42,0.31],[0.12,0.16]]},"tone":%1}],"manual":%1})")
                  .arg(zeros));
    PhotoEdit full = fullEdit();
    full.promised = PromisedAuto{false, {{{LocalArea::Sky, 0.4}}}};
    EXPECT_EQ(EditJson::read(*EditJson::json(full)), full);
    edit.depth = std::nan("");
    EXPECT_FALSE(EditJson::json(edit));
}

TEST(EditJson, RefusesWhatIsNoEdit)
{
    const QString mix = QStringLiteral("[0,0,0,0,0,0,0]"); // a band too few
    const QString look = QStringLiteral(R"(,"blackWhite":{"filter":"%1","amount":1,"autoMix":%2,"sky":0,"skin":0,)"
                                        R"("black":0,"white":1,"manual":[0,0,0,0,0,0,0,0]})");
    const struct {
        QString text;
        bool isEdit;
    } cases[] = {
        {editWith(QStringLiteral(R"(,"depth":null,"note":{}})")).chopped(1), true},
        {editWith(look.arg(QStringLiteral("red"), QStringLiteral("[0,0,0,0,0,0,0,0]"))), true},
        {editWith(look.arg(QStringLiteral("red"), mix)), false},
        {editWith(look.arg(QStringLiteral("sepia"), QStringLiteral("[0,0,0,0,0,0,0,0]"))), false},
        {editWith(QStringLiteral(R"(,"depth":true)")), false},
        {editWith(QStringLiteral(R"(,"crop":{"angle":0,"rect":[0,0,1,1]})")), false},
        {QStringLiteral(R"({"manual":%1})").arg(zeros), false},
        {editWith({}).remove(QStringLiteral(R"("dehaze":0,)")), false},
        {QStringLiteral(R"({"autoAmount":0,"manual":{}})"), false},
        {QStringLiteral("[]"), false},
        {QStringLiteral("{"), false},
        {{}, false},
    };
    for (const auto &one : cases)
        EXPECT_EQ(EditJson::read(one.text).has_value(), one.isEdit) << one.text.toStdString();
}

TEST(EditJson, KeepsWhatALaterVersionAddsFromSpoilingTheRest)
{
    const QString faces = QStringLiteral(R"(,"faceAdjustments":[{"target":{"part":"ears"},"tone":%1},)"
                                         R"({"target":{"part":"lips"},"tone":%1}])");
    const auto edit = EditJson::read(editWith(faces.arg(zeros)));
    ASSERT_TRUE(edit);
    ASSERT_EQ(edit->faceAdjustments.size(), 1);
    EXPECT_EQ(edit->faceAdjustments[0].target.part, FacePart::Lips);
}

TEST(EditJson, FramesOfStrangersLieInThePhoto)
{
    const struct {
        const char *crop;
        std::optional<Crop> read;
    } cases[] = {
        {R"({"angle":700,"rect":[[-5,0.5],[100000,100000]]})", Crop{{0, 0.5, 1, 0.5}, 45}},
        {R"({"angle":0,"rect":[[2,2],[1,1]]})", {}},
        {R"({"angle":2,"rect":[[0.333333,0],[0.666667,1]]})", Crop{{0.333333, 0, 0.666667, 1}, 2}},
    };
    for (const auto &one : cases) {
        const auto edit = EditJson::read(editWith(QStringLiteral(",\"crop\":") + QLatin1String(one.crop)));
        ASSERT_TRUE(edit);
        EXPECT_EQ(edit->crop, one.read) << one.crop;
    }
}
