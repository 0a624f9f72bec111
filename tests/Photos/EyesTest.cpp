#include "Photos/Eyes.h"

#include <gmock/gmock.h>

using testing::Optional;

TEST(Eyes, PlainlyOpenOnesAreNotClosed)
{
    EXPECT_EQ(Eyes::open({}, 1), std::nullopt);
    EXPECT_THAT(Eyes::open(0.1, {}), Optional(0.1));
    EXPECT_THAT(Eyes::open(0.1, 0.4), Optional(0.1));
    EXPECT_THAT(Eyes::open(0.1, 0.8), Optional(0.5));
    EXPECT_THAT(Eyes::open(0.9, 0.2), Optional(0.9));
}

TEST(Eyes, HalfClosedOnesShowBesideOthers)
{
    EXPECT_EQ(Eyes::openBeside(1, 0.3, {}), 1);
    EXPECT_EQ(Eyes::openBeside(0.1, 0.1, {}), 0.1);
    EXPECT_GT(Eyes::openBeside(0.1, 0.4, {}), 0.35) << "laughing, or looking down";
    EXPECT_GT(Eyes::openBeside(0.1, 0.1, {0.1, 0.2}), 0.35) << "always like this";
    EXPECT_EQ(Eyes::openBeside(1, 0.8, {1, 0.9, 0.95}), 1) << "a smile narrows them as much";
    EXPECT_EQ(Eyes::openBeside(1, 1, {0.2, 0.3}), 1);
    // One that stands out doesn't count against all the rest.
    EXPECT_EQ(Eyes::openBeside(1, 0.8, {0.8, 0.85, 1.6, 0.8}), 1);
    const double half = Eyes::openBeside(1, 0.4, {1, 0.9, 0.1});
    EXPECT_GT(half, 0.35) << "not closed";
    EXPECT_LT(half, 0.45);
    EXPECT_EQ(Eyes::openBeside(0.1, 0.1, {1, 1}), 0.1);
}
