#include "Images/DecodeBudget.h"
#include "Support/PhotoFiles.h"

#include <QTest>
#include <atomic>
#include <gtest/gtest.h>
#include <optional>
#include <thread>

namespace
{
// A file of that size which nobody decodes.
class Claimed : public ImageFile
{
public:
    Claimed(Type type, const QSize &size) : ImageFile(type, size, 1) {}
    bool readsSensor(int, DecodeMode mode) const override
    {
        return type() == Type::Raw && mode == DecodeMode::FullDecode;
    }

protected:
    QImage decodeFull(int, DecodeMode) const override { return {}; }
    QImage decodeEmbedded(int) const override { return {}; }
};
} // namespace

TEST(DecodeBudget, CostFollowsTheResultOrTheSensor)
{
    const Claimed photo(ImageFile::Type::Jpeg, {6000, 4000});
    EXPECT_EQ(DecodeBudget::cost(photo, 2309, DecodeMode::Standard), 0);
    // Twelve bytes for each pixel of the result: 2560 by 1706.67 is 4,369,066 whole pixels, times
    // 12 is 52,428,792. The slightly smaller result above counts as free, and a wish beyond the
    // photo's size is held to its 24 million pixels.
    EXPECT_EQ(DecodeBudget::cost(photo, 2560, DecodeMode::Standard), 52'428'792);
    EXPECT_EQ(DecodeBudget::cost(photo, 100'000, DecodeMode::Standard), 288'000'000);
    const Claimed raw(ImageFile::Type::Raw, {6000, 4000});
    // The size asked for doesn't matter when the sensor is read: 24 million pixels at 100 bytes
    // each.
    EXPECT_EQ(DecodeBudget::cost(raw, 100, DecodeMode::FullDecode), 2'400'000'000);
    EXPECT_EQ(DecodeBudget::cost(raw, 100, DecodeMode::Standard), 0);
}

TEST(DecodeBudget, LimitIsAQuarterOfTheMemoryWithinBounds)
{
    EXPECT_EQ(DecodeBudget::limitFor(8'589'934'592), 2'147'483'648);
    // The quarter is rounded down, from 1,000,000,000.75. The next one would be 16,000,000,000 and
    // is cut to the upper bound.
    EXPECT_EQ(DecodeBudget::limitFor(4'000'000'003), 1'000'000'000);
    EXPECT_EQ(DecodeBudget::limitFor(64'000'000'000), 3'000'000'000);
}

TEST(DecodeBudget, LargeDecodesWaitSmallOnesDoNot)
{
    DecodeBudget budget(2'000'000'000);
    std::atomic<int> stage = 0;
    std::optional<DecodeBudget::Claim> first;
    std::thread([&] { first.emplace(budget.claim(5'000'000'000)); }).join(); // above the limit, but alone
    // A claim above the limit is counted as the limit; otherwise it could never be granted.
    EXPECT_EQ(budget.inUse(), 2'000'000'000);
    std::thread large([&] {
        const auto claim = budget.claim(1'500'000'000);
        stage = 2;
    });
    // The join returns only if the small claim passes while the budget is full; if it waited, the
    // test would hang here.
    std::thread([&] {
        const auto claim = budget.claim(1000);
        stage = 1;
    }).join();
    {
        const auto claim = budget.claim(1'500'000'000); // the main thread never waits
        EXPECT_EQ(budget.inUse(), 2'000'000'000);
    }
    QTest::qWait(20);
    EXPECT_EQ(stage, 1);
    first.reset();
    large.join();
    EXPECT_EQ(stage, 2);
    EXPECT_EQ(budget.inUse(), 0);
}

TEST(DecodeBudget, NobodyWaitsForEverForADecodeWhoseDriveHangs)
{
    // The second argument is how long a claim waits before the ones in its way are no longer
    // counted.
    DecodeBudget budget(2'000'000'000, std::chrono::milliseconds(20));
    std::optional<DecodeBudget::Claim> hanging;
    std::thread([&] { hanging.emplace(budget.claim(2'000'000'000)); }).join();
    std::thread([&] {
        const auto claim = budget.claim(1'500'000'000);
        // After 20 milliseconds the hanging claim has been written off, so just the new one is in
        // use.
        EXPECT_EQ(budget.inUse(), 1'500'000'000);
        hanging.reset(); // the drive is back
        // Releasing a claim that was written off must not be subtracted again, or the budget would
        // hand out more than it has.
        EXPECT_EQ(budget.inUse(), 1'500'000'000);
    }).join();
    EXPECT_EQ(budget.inUse(), 0);
}
