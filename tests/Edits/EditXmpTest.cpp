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

// A picture of 900 by 600 pixels.
StoredPicture photo(int orientation = 1)
{
    return {orientation, [] { return QSizeF(900, 600); }};
}

XmpTree parsed(const XmpTree &tree)
{
    return *XmpTree::parse(tree.packet());
}

QString valueOf(const PhotoEdit &edit, const char *name, int orientation = 1)
{
    for (const auto &[key, value] : DevelopSettings::xmpValues(edit, photo(orientation))) {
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
    EXPECT_EQ(DevelopSettings::xmpValues({}, photo()).size(), AdjustmentInfo::all().size() + 9);
    PhotoEdit edit;
    edit.automatic = Tone{.temperature = 10};
    edit.autoAmount = 0.5;
    edit.manual = {.exposure = 0.5, .clarity = 20};
    edit.depth = 50;
    edit.crop = Crop{{0.1, 0.2, 0.5, 0.6}};
    edit.blackWhite = BlackWhite{.filter = MonochromeFilter::Red, .amount = 0.5};
    edit.grade = ColorGrade{.shadows = {220, 0.5}};
    const struct {
        const char *name;
        const char *value;
        int orientation = 1;
    } cases[] = {
        {"Exposure2012", "+0.50"},    {"IncrementalTemperature", "+5"}, {"WhiteBalance", "Custom"},
        {"Clarity2012", "+50"},       {"CropTop", "0.200000"},          {"CropBottom", "0.800000"},
        {"CropAngle", "0.00"},        {"CropLeft", "0.200000", 6},      {"CropTop", "0.400000", 6},
        {"CropRight", "0.800000", 6}, {"CropBottom", "0.900000", 6},    {"GrayMixerRed", "40"},
        {"GrayMixerBlue", "-40"},     {"ColorGradeShadowSat", "30"},    {"PerspectiveUpright", "-"},
    };
    for (const auto &one : cases)
        EXPECT_EQ(valueOf(edit, one.name, one.orientation), QLatin1String(one.value)) << one.name;
}

// The picture turns anticlockwise, and the edges are those of two opposite corners.
TEST(EditXmp, ATurnedFrameLiesWhereOthersPutIt)
{
    const struct {
        int orientation;
        double angle; // of the frame as displayed
    } cases[] = {{1, -10}, {2, 10}, {3, -10}, {4, 10}, {5, 10}, {6, -10}, {7, 10}, {8, -10}};
    for (const auto &one : cases) {
        XmpTree tree;
        const std::pair<const char *, const char *> settings[] = {
            {"Version", "11.0"},   {"HasCrop", "True"},  {"CropTop", "0.2"}, {"CropLeft", "0.1"},
            {"CropBottom", "0.8"}, {"CropRight", "0.7"}, {"CropAngle", "10"}};
        for (const auto &[name, value] : settings)
            tree.set(raw(name), QString::fromLatin1(value));
        const auto edit = EditXmp::read(tree, photo(one.orientation));
        ASSERT_TRUE(edit && edit->crop);
        EXPECT_EQ(edit->crop->angle, one.angle);
        const Crop stored = edit->crop->stored(one.orientation);
        EXPECT_NEAR(stored.rect.width() * 900, 594.3, 0.1);
        EXPECT_NEAR(stored.rect.height() * 600, 260.8, 0.1);
        EXPECT_NEAR(stored.rect.center().x(), 0.4, 0.0001);
        EXPECT_NEAR(stored.rect.center().y(), 0.5, 0.0001);
        EXPECT_EQ(valueOf(*edit, "CropRight", one.orientation), QStringLiteral("0.700000"));
        EXPECT_EQ(valueOf(*edit, "CropAngle", one.orientation), QStringLiteral("10.00"));
    }
}

// Before it did as others do, this program noted the unturned frame and its own angle.
TEST(EditXmp, FramesOfEarlierVersionsStayAsTheyWere)
{
    PhotoEdit edit;
    edit.crop = Crop{{0.1, 0.2, 0.5, 0.6}, 1.5};
    StoredPicture earlier = photo();
    earlier.frame = StoredPicture::Frame::Upright;
    XmpTree tree;
    for (const auto &[name, value] : DevelopSettings::xmpValues(edit, earlier))
        tree.set({Xmp::CameraRaw, name}, value);
    EXPECT_EQ(tree.text(raw("CropAngle")), QStringLiteral("1.50"));
    EXPECT_EQ(EditXmp::read(tree, photo()), edit);
    EditXmp::write(edit, photo(), tree);
    EXPECT_EQ(tree.text(raw("CropAngle")), QStringLiteral("-1.50"));
    EXPECT_EQ(EditXmp::read(tree, photo()), edit);
}

// The camera was told to make square photos of its 900 by 600 pixels. Other programs crop all that the sensor saw.
TEST(EditXmp, CropsOfPhotosThatWereFramedInTheCameraLieWhereOthersSeeThem)
{
    const StoredPicture square{1, [] { return StoredPicture::Pixels({600, 600}, {1 / 6., 0, 2 / 3., 1}); }};
    XmpTree untouched;
    for (const auto &[name, value] : {std::pair("HasCrop", "True"), {"CropTop", "0"}, {"CropBottom", "1"}})
        untouched.set(raw(name), QString::fromLatin1(value));
    untouched.set(raw("CropLeft"), QStringLiteral("0.166667"));
    untouched.set(raw("CropRight"), QStringLiteral("0.833333"));
    EXPECT_EQ(EditXmp::read(untouched, square), PhotoEdit());

    PhotoEdit edit;
    edit.crop = Crop{{0.25, 0.25, 0.5, 0.5}};
    XmpTree tree;
    EditXmp::write(edit, square, tree);
    EXPECT_EQ(tree.text(raw("CropLeft")), QStringLiteral("0.333333"));
    EXPECT_EQ(tree.text(raw("CropBottom")), QStringLiteral("0.750000"));
    tree.set(raw("Exposure2012"), QStringLiteral("+1.00")); // by another program
    EXPECT_TRUE(EditXmp::read(tree, square)->crop->isClose(*edit.crop));

    XmpTree earlier; // versions of this program
    EditXmp::write(edit, photo(), earlier);
    EXPECT_EQ(EditXmp::read(earlier, square), edit);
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
        EditXmp::write(edit, photo(orientation), tree);
        EXPECT_EQ(EditXmp::read(parsed(tree), photo(orientation)), edit);
        // Another program turns the photo: the edit goes with it.
        EXPECT_EQ(EditXmp::read(tree, photo(Orientation::turned(orientation, 1))), edit.turned(1));
    }
    std::setlocale(LC_NUMERIC, "C");
    QLocale::setDefault(before);
}

TEST(EditXmp, SettingsThatAnotherProgramChangedCount)
{
    XmpTree tree;
    EditXmp::write(fullEdit(), photo(), tree);
    tree.set(raw("Exposure2012"), QStringLiteral(" +1.25 "));
    const auto edit = EditXmp::read(tree, photo());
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
    EXPECT_EQ(EditXmp::read(tree, photo())->areas[LocalArea::Sky].manual.exposure, 0.8);

    EditXmp::write(fullEdit(), photo(), tree);
    EXPECT_EQ(tree.text(raw("ConvertToGrayscale")), QStringLiteral("True"));
    EditXmp::write({}, photo(), tree);
    EXPECT_EQ(EditXmp::read(tree, photo()), PhotoEdit());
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
        EditXmp::write(edit, photo(), tree);
        EXPECT_EQ(tree.text(raw("WhiteBalance")), QStringLiteral("Custom"));
        EXPECT_EQ(tree.text(raw("Temperature")), QStringLiteral("5400"));
        EXPECT_EQ(EditXmp::read(tree, photo()), edit);
    }
    XmpTree ours;
    EditXmp::write(warmer, photo(), ours);
    EditXmp::write(brighter, photo(), ours);
    EXPECT_EQ(ours.text(raw("WhiteBalance")), QStringLiteral("As Shot"));
}

TEST(EditXmp, SettingsInThePixelsAreNotAppliedAgain)
{
    XmpTree tree;
    tree.set(raw("AlreadyApplied"), QStringLiteral("TRUE"));
    tree.set(raw("Exposure2012"), QStringLiteral("+2.00"));
    tree.set(raw("ToneCurveName2012"), QStringLiteral("Custom"));
    EXPECT_FALSE(EditXmp::read(tree, photo()));
    EditXmp::write(fullEdit(), photo(), tree);
    EXPECT_EQ(EditXmp::read(tree, photo()), fullEdit().quantized());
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
        EXPECT_EQ(DevelopSettings::fromXMP(photo(), lookup), one.edit);
    }
}
