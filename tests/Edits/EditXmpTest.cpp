#include "Edits/EditXmp.h"
#include "Edits/DevelopSettings.h"
#include "Edits/LocalXMP.h"
#include "Platform/Metadata/Orientation.h"
#include "SomeEdits.h"

#include <QLocale>
#include <clocale>
#include <gtest/gtest.h>

namespace
{
XmpName raw(const char *name)
{
    return {Xmp::CameraRaw, name};
}

XmpTree parsed(const XmpTree &tree)
{
    return *XmpTree::parse(tree.packet());
}

QString valueOf(const PhotoEdit &edit, const char *name, int orientation = 1)
{
    for (const auto &[key, value] : DevelopSettings::xmpValues(edit, orientation)) {
        if (key == name)
            return value;
    }
    return QStringLiteral("-");
}

XmpValue correction(const char *name, const char *exposure)
{
    return XmpValue::structure({{"CorrectionName", QString::fromLatin1(name)},
                                {"LocalExposure2012", QString::fromLatin1(exposure)},
                                {"CorrectionMasks", XmpValue::list(XmpValue::Kind::Sequence, {QStringLiteral("m")})}});
}
} // namespace

TEST(EditXmp, OtherProgramsFindTheirSettings)
{
    EXPECT_EQ(DevelopSettings::xmpValues({}, 1).size(), 22);
    PhotoEdit edit;
    edit.automatic = Tone{.temperature = 10};
    edit.autoAmount = 0.5;
    edit.manual = {.exposure = 0.5, .clarity = 20};
    edit.depth = 50;
    edit.crop = Crop{{0.1, 0.2, 0.5, 0.6}, 1.5};
    edit.blackWhite = BlackWhite{.filter = MonochromeFilter::Red, .amount = 0.5};
    edit.grade = ColorGrade{.shadows = {220, 0.5}};
    const struct {
        const char *name;
        const char *value;
        int orientation = 1;
    } cases[] = {
        {"Exposure2012", "+0.50"},    {"IncrementalTemperature", "+5"}, {"WhiteBalance", "Custom"},
        {"Clarity2012", "+50"},       {"CropTop", "0.200000"},          {"CropBottom", "0.800000"},
        {"CropAngle", "1.50"},        {"CropLeft", "0.200000", 6},      {"CropTop", "0.400000", 6},
        {"CropRight", "0.800000", 6}, {"CropBottom", "0.900000", 6},    {"CropAngle", "-1.50", 2},
        {"GrayMixerRed", "40"},       {"GrayMixerBlue", "-40"},         {"ColorGradeShadowSat", "30"},
        {"PerspectiveUpright", "-"},
    };
    for (const auto &one : cases)
        EXPECT_EQ(valueOf(edit, one.name, one.orientation), QLatin1String(one.value)) << one.name;
}

// Every value, for every way in which the pixels can lie, with a decimal comma around.
TEST(EditXmp, AnEditComesBackTheSame)
{
    const QLocale before;
    QLocale::setDefault(QLocale(QLocale::German));
    std::setlocale(LC_NUMERIC, "de_DE.UTF-8");
    PhotoEdit edit = fullEdit().quantized();
    edit.areas[LocalArea::Subject].manual.exposure = 5; // more than other programs can note
    for (int orientation = 1; orientation <= 8; ++orientation) {
        XmpTree tree;
        EditXmp::write(edit, orientation, tree);
        EXPECT_EQ(EditXmp::read(parsed(tree), orientation), edit);
        // Another program turns the photo: the edit goes with it.
        EXPECT_EQ(EditXmp::read(tree, Orientation::turned(orientation, 1)), edit.turned(1));
    }
    std::setlocale(LC_NUMERIC, "C");
    QLocale::setDefault(before);
}

TEST(EditXmp, SettingsThatAnotherProgramChangedCount)
{
    XmpTree tree;
    EditXmp::write(fullEdit(), 1, tree);
    tree.set(raw("Exposure2012"), QStringLiteral(" +1.25 "));
    const auto edit = EditXmp::read(tree, 1);
    ASSERT_TRUE(edit);
    EXPECT_EQ(edit->manual.exposure, 1.25);
    EXPECT_FALSE(edit->automatic);
    EXPECT_EQ(edit->areas[LocalArea::Sky].manual, fullEdit().localTone(LocalArea::Sky));
    EXPECT_EQ(edit->faceAdjustments, fullEdit().quantized().faceAdjustments);
}

TEST(EditXmp, WhatOthersWroteStaysAndLooksGo)
{
    XmpTree tree;
    tree.set(raw("ToneCurveName2012"), QStringLiteral("Linear"));
    tree.set(raw("MaskGroupBasedCorrections"),
             XmpValue::list(XmpValue::Kind::Sequence, {correction("Mask 1", "0.1"), correction("Pickframe Sky", "0.2"),
                                                       correction("pickframe sky", "0.3")}));
    EXPECT_EQ(EditXmp::read(tree, 1)->areas[LocalArea::Sky].manual.exposure, 0.8);

    EditXmp::write(fullEdit(), 1, tree);
    EXPECT_EQ(tree.text(raw("ConvertToGrayscale")), QStringLiteral("True"));
    EditXmp::write({}, 1, tree);
    EXPECT_EQ(EditXmp::read(tree, 1), PhotoEdit());
    for (const char *look : {"ConvertToGrayscale", "GrayMixerRed", "ColorGradeShadowHue", "PerspectiveUpright"})
        EXPECT_FALSE(tree.value(raw(look))) << look;
    EXPECT_EQ(tree.text(raw("ToneCurveName2012")), QStringLiteral("Linear"));
    const QList<XmpValue> left = tree.value(raw("MaskGroupBasedCorrections"))->items;
    ASSERT_EQ(left.size(), 2);
    EXPECT_EQ(left[0].fieldText("CorrectionName"), QStringLiteral("Mask 1"));
    EXPECT_EQ(left[0].field("CorrectionMasks")->items[0].text, QStringLiteral("m"));
    EXPECT_EQ(left[1].fieldText("CorrectionName"), QStringLiteral("pickframe sky"));
}

TEST(EditXmp, TheWhiteBalanceOfAnotherProgramOutlivesOurs)
{
    XmpTree tree;
    tree.set(raw("WhiteBalance"), QStringLiteral("Custom"));
    tree.set(raw("Temperature"), QStringLiteral("5400"));
    PhotoEdit brighter, warmer;
    brighter.manual.exposure = 1;
    warmer.manual.temperature = 10;
    for (const PhotoEdit &edit : {brighter, warmer, PhotoEdit(), brighter}) {
        EditXmp::write(edit, 1, tree);
        EXPECT_EQ(tree.text(raw("WhiteBalance")), QStringLiteral("Custom"));
        EXPECT_EQ(tree.text(raw("Temperature")), QStringLiteral("5400"));
        EXPECT_EQ(EditXmp::read(tree, 1), edit);
    }
    XmpTree ours;
    EditXmp::write(warmer, 1, ours);
    EditXmp::write(brighter, 1, ours);
    EXPECT_EQ(ours.text(raw("WhiteBalance")), QStringLiteral("As Shot"));
}

TEST(EditXmp, SettingsInThePixelsAreNotAppliedAgain)
{
    XmpTree tree;
    tree.set(raw("AlreadyApplied"), QStringLiteral("TRUE"));
    tree.set(raw("Exposure2012"), QStringLiteral("+2.00"));
    tree.set(raw("ToneCurveName2012"), QStringLiteral("Custom"));
    EXPECT_FALSE(EditXmp::read(tree, 1));
    EditXmp::write(fullEdit(), 1, tree);
    EXPECT_EQ(EditXmp::read(tree, 1), fullEdit().quantized());
    EXPECT_FALSE(tree.value(raw("ToneCurveName2012")));
}

TEST(EditXmp, ReadsOnlyWhatIsThere)
{
    using Settings = QHash<QByteArray, QString>;
    const Settings full{
        {"HasCrop", "True"}, {"CropTop", "0"}, {"CropLeft", "0"}, {"CropBottom", "1"}, {"CropRight", "1"}};
    Settings empty = full;
    empty["CropRight"] = QStringLiteral("0");
    Settings huge = full;
    huge["CropRight"] = QStringLiteral("100000");
    huge["CropTop"] = QStringLiteral("0.5");
    PhotoEdit half;
    half.crop = Crop{{0, 0.5, 1, 0.5}};
    const struct {
        Settings settings;
        std::optional<PhotoEdit> edit;
    } cases[] = {
        {{}, {}},
        {full, PhotoEdit()},
        {empty, {}},
        {huge, half},
        {{{"Exposure2012", "nan"}, {"Contrast2012", "inf"}}, {}},
        {{{"Exposure2012", "0,5"}}, {}},
    };
    for (const auto &one : cases) {
        const auto lookup = [&](const QByteArray &name) {
            return one.settings.contains(name) ? std::optional(one.settings[name]) : std::nullopt;
        };
        EXPECT_EQ(DevelopSettings::fromXMP(1, lookup), one.edit);
    }
}
