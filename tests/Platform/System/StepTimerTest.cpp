/*
 * Compares what the step timer writes to stderr with a pattern, first while it is off and then
 * after enable(). The silent half must come first, as nothing here switches the timer off again.
 */
#include "Platform/System/StepTimer.h"

#include <QRegularExpression>
#include <gtest/gtest.h>

TEST(StepTimerTest, WritesOneLineForEachStepWhenSwitchedOn)
{
    const QString label = QStringLiteral("grün");
    testing::internal::CaptureStderr();
    StepTimer::mark(label);
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "");

    StepTimer::enable();
    testing::internal::CaptureStderr();
    StepTimer::click(label);
    StepTimer::mark(label);
    StepTimer::doneOnce(label);
    StepTimer::doneOnce(label);
    StepTimer::click(label);
    StepTimer::doneOnce(label);
    const QString written = QString::fromStdString(testing::internal::GetCapturedStderr());
    const QString done = QStringLiteral("  [ \\d]{5}\\.\\d ms  grün \\(since start, background\\)\n");
    // The anchors leave no room for a further line, so the second doneOnce must stay silent until
    // another click.
    const QRegularExpression expected(
        QStringLiteral("\\A— grün\n  [ \\d]{5}\\.\\d ms  grün\n%1— grün\n%1\\z").arg(done));
    EXPECT_TRUE(expected.match(written).hasMatch()) << qPrintable(written);
}
