#include "Photos/ReviewSession.h"

#include <gtest/gtest.h>

TEST(ReviewSession, EstimatesFromTheLastTwelveAnswers)
{
    ReviewSession session;
    EXPECT_EQ(session.progress(), 1);
    session.steps.resize(25);
    const QDateTime start = QDateTime::fromSecsSinceEpoch(1'700'000'000);
    session.answerTimes = {start, start.addSecs(10)};
    EXPECT_FALSE(session.timeLeft());
    session.answerTimes.append(start.addSecs(40));
    session.index = 20;
    EXPECT_EQ(session.timeLeft(), 100);
    session.answerTimes.clear();
    for (int i = 0; i < 20; ++i)
        session.answerTimes.append(start.addSecs(i < 8 ? i * 100 : 800 + i * 2));
    EXPECT_EQ(session.timeLeft(), 10);
    session.index = 99;
    EXPECT_EQ(session.timeLeft(), 0);
}
