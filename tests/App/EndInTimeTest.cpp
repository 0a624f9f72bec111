#include "App/Tools/EndInTime.h"

#include "Platform/System/Files.h"
#include "Platform/System/Unsaved.h"

#include <QTemporaryDir>
#include <gtest/gtest.h>
#include <thread>

namespace
{
// The end of a program that waits for ever, with something that takes longer to be stored than others may take to end.
[[noreturn]] void end(const QString &file)
{
    std::thread([file] {
        const Unsaved unsaved;
        std::this_thread::sleep_for(std::chrono::seconds(4));
        (void)Files::writeAtomically(file, "decided");
    }).detach();
    while (Unsaved::count() == 0)
        std::this_thread::yield();
    endInTime(7);
    for (;;)
        std::this_thread::sleep_for(std::chrono::hours(1));
}
} // namespace

TEST(EndInTimeTest, WaitsForWhatWasDecidedAndForNothingElse)
{
    const QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("decision"));
    EXPECT_EXIT(end(file), testing::ExitedWithCode(7), "");
    EXPECT_TRUE(Files::exists(file));
}
