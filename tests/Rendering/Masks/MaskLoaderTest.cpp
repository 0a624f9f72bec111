/*
 * Tests in which order MaskLoader computes masks and who gets an answer, without finding real
 * ones. A photo's name decides what happens: read finds those with a leading minus and hangs on
 * those with a leading slash, and what it doesn't find can go on to compute, which notes the name
 * and waits at the gate. A test brings the loader into a known state with hasStarted(), then opens
 * the gate and looks at the answers.
 */
#include "Rendering/Masks/MaskLoader.h"

#include "Platform/System/HangingDrives.h"

#include <QMutex>
#include <QSemaphore>
#include <QTest>
#include <QThread>
#include <gmock/gmock.h>

using Effort = MaskLoader::Effort;
using testing::ElementsAre;

namespace
{
// Finds masks that cover as much as the photo's name says, when it is told to.
class MaskLoaderTest : public testing::Test
{
protected:
    ~MaskLoaderTest() override
    {
        // This body runs before the members are destroyed, so blocked computations and reads can
        // go on while the gate and the lock still exist.
        gate.release(100);
        drive->release(100);
    }

    std::optional<PhotoMasks> compute(const QString &photo, const std::function<bool()> &cancelled)
    {
        {
            // Held only for the note: keeping the lock while waiting at the gate would block
            // started() too.
            const QMutexLocker locker(&lock);
            order.append(photo);
        }
        gate.acquire();
        // Asked after the gate, so that a test can cancel while the computation stands there.
        if (cancelled())
            return {};
        return PhotoMasks{.people = AreaMask{{}, photo.toDouble()}};
    }
    QStringList started()
    {
        const QMutexLocker locker(&lock);
        return order;
    }
    Request load(const char *photo, Effort effort, int turns = 0)
    {
        return loader.load(QString::fromLatin1(photo), turns, effort, [this](const std::optional<PhotoMasks> &masks) {
            // -1 means no masks, so a photo that is found on disk needs another number, such as
            // -7.
            answers.append(masks ? masks->people->coverage : -1);
        });
    }
    bool hasStarted(int count)
    {
        return eventually([&] { return started().size() >= count; });
    }
    bool hasAnswered(int count)
    {
        return eventually([&] { return answers.size() >= count; });
    }

    QMutex lock;
    QStringList order;
    QSemaphore gate;
    // Has no lock, unlike the order, so the loader has to answer on the thread of the test.
    QList<double> answers;
    const std::shared_ptr<QSemaphore> drive = std::make_shared<QSemaphore>(); // hangs until it is released
    // Declared last and so destroyed first, while the things its functions use still exist. The
    // read keeps its own share of the drive, as a hanging one may outlast the fixture.
    MaskLoader loader{{.read = [drive = drive](const QString &photo, int) -> std::optional<PhotoMasks> {
                           if (photo.startsWith(u'/'))
                               drive->acquire();
                           if (photo.startsWith(u'-'))
                               return PhotoMasks{.people = AreaMask{{}, photo.toDouble()}};
                           return {};
                       },
                       .compute = [this](const QString &photo, int,
                                         const std::function<bool()> &cancelled) { return compute(photo, cancelled); },
                       .release = [] {}}};
};
} // namespace

TEST_F(MaskLoaderTest, AnswersAllWhoAskForAPhotoAtOnce)
{
    // One and five quarter turns are the same, so both requests share one computation although
    // their efforts differ.
    const Request first = load("1", Effort::Urgent, 1), second = load("1", Effort::Ahead, 5);
    // Neither needs the gate: -7 is on disk, and 2 is only looked up, which gives -1 and never
    // starts a computation.
    const Request stored = load("-7", Effort::Urgent), missing = load("2", Effort::LookUp);
    ASSERT_TRUE(hasAnswered(2)) << "what the disk has waits for nobody";
    EXPECT_THAT(answers, testing::UnorderedElementsAre(-7, -1));
    gate.release(5);
    ASSERT_TRUE(hasAnswered(4));
    EXPECT_THAT(answers.mid(2), ElementsAre(1, 1));
    EXPECT_THAT(started(), ElementsAre("1"));
}

TEST_F(MaskLoaderTest, TakesTheNewestFirstWhereSomebodyWaits)
{
    // These two keep the loader busy, so the urgent ones below have to queue.
    const Request running = load("1", Effort::Urgent), ahead = load("2", Effort::Ahead);
    ASSERT_TRUE(hasStarted(2));
    std::vector<Request> waiting;
    for (const char *photo : {"3", "4", "5"}) {
        waiting.push_back(load(photo, Effort::Urgent));
        // Leaves time for the look on disk, so that the photos queue in the order of the calls.
        QTest::qWait(20);
    }
    // Asking again makes 3 the newest, ahead of 4, and 5 is cancelled. Photos 1, 2 and 4 are
    // answered once and 3 twice, five answers in all.
    waiting.push_back(load("3", Effort::Urgent));
    waiting[2].cancel();
    gate.release(10);
    ASSERT_TRUE(hasAnswered(5));
    EXPECT_THAT(started().mid(2), ElementsAre("3", "4"));
}

TEST_F(MaskLoaderTest, StopsWhatNobodyWantsAndStartsItAgainForWhoeverComes)
{
    Request left = load("1", Effort::Urgent);
    ASSERT_TRUE(hasStarted(1));
    left.cancel();
    gate.release();
    ASSERT_TRUE(eventually([this] { return gate.available() == 0; })); // it was for the first one
    const Request late = load("9", Effort::Ahead);
    ASSERT_TRUE(hasStarted(2));
    EXPECT_TRUE(answers.isEmpty());

    loader.cancelAll();
    // Checked without waiting: cancelAll() has answered by the time it returns, while the request
    // that was cancelled by itself got no answer.
    EXPECT_THAT(answers, ElementsAre(-1));
    gate.release(10);
    // The cancelled computation of 9 ends without masks, so this request needs a new one.
    const Request again = load("9", Effort::Urgent);
    ASSERT_TRUE(hasAnswered(2));
    EXPECT_THAT(answers, ElementsAre(-1, 9));
}

TEST_F(MaskLoaderTest, FindsThoseOfOtherPhotosWhileADriveHangs)
{
    HangingDrives::instance()->setPatience(std::chrono::milliseconds(50));
    std::vector<Request> hanging;
    // One more than the ideal thread count, enough to fill a pool of that size with hanging reads.
    for (int i = 0; i <= QThread::idealThreadCount(); ++i)
        hanging.push_back(load(qPrintable(QStringLiteral("/server/%1").arg(i)), Effort::Urgent));
    EXPECT_TRUE(hasAnswered(int(hanging.size())));
    // With a minute of patience, photo 1 has to start while the drive is still hanging for the
    // others.
    HangingDrives::instance()->setPatience(std::chrono::minutes(1));
    const Request other = load("1", Effort::Urgent);
    EXPECT_TRUE(hasStarted(1));
    EXPECT_THAT(started(), ElementsAre("1"));
}
