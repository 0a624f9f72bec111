#include "Photos/Words.h"

#include "Photos/FaceLevels.h"

#include <gtest/gtest.h>
#include <limits>

TEST(Words, TurnsOnlyItsOwnCodesIntoText)
{
    const struct {
        const char *code;
        const char *text;
    } cases[] = {{"blurry", "blurry"},
                 {"recommended burst keeper", "Recommended extra keeper"},
                 {"best of 4", "best of 4"},
                 {"best of ", "best of "},
                 {"best of 4 or", "best of 4 or"},
                 {"blurry ", "blurry "},
                 {"", ""},
                 {"adds another clear face", "Adds another clear face"}};
    for (const auto &[code, text] : cases)
        EXPECT_EQ(Words::reason(QString::fromLatin1(code)), QString::fromLatin1(text)) << code;
}

TEST(Words, JoinsAList)
{
    EXPECT_EQ(Words::list({}), QString());
    EXPECT_EQ(Words::list({QStringLiteral("%2")}), QStringLiteral("%2"));
    EXPECT_EQ(Words::list({QStringLiteral("A"), QStringLiteral("%1"), QStringLiteral("C")}),
              QStringLiteral("A, %1 and C"));
    EXPECT_EQ(Words::capitalized(QStringLiteral("élan Vital")), QStringLiteral("Élan Vital"));
}

TEST(FaceLevels, TakesTheWorseOfWhatIsKnown)
{
    const double none = std::numeric_limits<double>::quiet_NaN();
    const struct {
        std::optional<double> eyes;
        std::optional<double> sharpness;
        Level overall;
        const char *eyesText;
        const char *sharpnessText;
    } cases[] = {{{}, {}, Level::Unknown, "Unreadable", "Too small"},
                 {0.35, 0.5, Level::Warn, "Half", "Sharp"},
                 {0.6, 0.25, Level::Warn, "Open", "Soft"},
                 {0.34, {}, Level::Bad, "Closed", "Too small"},
                 {0.9, 0.2, Level::Bad, "Open", "Blurry"},
                 {0.9, none, Level::Bad, "Open", "Blurry"},
                 {1.0, 1.5, Level::Good, "Open", "Sharp"}};
    for (const auto &c : cases) {
        Face face;
        face.eyesOpen = c.eyes;
        face.sharpness = c.sharpness;
        EXPECT_EQ(FaceLevels::overall(face), c.overall);
        EXPECT_EQ(FaceLevels::eyesLabel(face).text, QLatin1String(c.eyesText));
        EXPECT_EQ(FaceLevels::sharpnessLabel(face).text, QLatin1String(c.sharpnessText));
    }
}
