/*
 * Tests how a command line is split into a mode, files and grouping options, with a table of lines
 * and the expected results.
 */
#include "App/Tools/Command.h"

#include <gtest/gtest.h>

TEST(Command, FindsModeFilesAndOptions)
{
    const struct {
        const char *line;
        const char *mode;
        QStringList files;
        // Expected when a line gives no usable value, so the cases name only what differs.
        double similarity = 0.86;
        double maxGap = 20;
    } cases[] = {
        {"quirn --native-analyze /a --force /b/../c", "--native-analyze", {"/a", "/c"}},
        {"quirn --similarity 0.5 --native-analyze --max-gap 3 /a", "--native-analyze", {"/a"}, 0.5, 3},
        {"quirn --native-analyze 0.9 --similarity x /a", "--native-analyze", {"/0.9", "/a"}},
        {"quirn --native-analyze /a --similarity", "--native-analyze", {"/a"}},
        {"quirn --native-analyze /a --similarity 0.7 --similarity 0.8", "--native-analyze", {"/a"}, 0.7},
        {"quirn --native-train-taste /a --rescore /b /c --native-x", "--native-train-taste", {"/a", "/c"}},
        {"quirn --native", "--native", {}},
    };
    for (const auto &test : cases) {
        QStringList arguments = QString::fromLatin1(test.line).split(u' ');
        // Applies to every argument, so a case that passes 0.9 to an option would get /0.9
        // instead.
        arguments.replaceInStrings(QStringLiteral("0.9"), QStringLiteral("/0.9"));
        const auto command = Command::from(arguments);
        ASSERT_TRUE(command) << test.line;
        EXPECT_EQ(command->mode, test.mode);
        EXPECT_EQ(command->files, test.files) << test.line;
        EXPECT_EQ(command->grouping, (GroupingParams{test.similarity, test.maxGap})) << test.line;
    }
    // Without an argument that names a mode there is no command, even if there are files.
    EXPECT_FALSE(Command::from({"quirn", "/photos"}));
    EXPECT_FALSE(Command::from({}));
}
