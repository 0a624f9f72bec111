#include "Rendering/Masks/MaskLoader.h"

#include "Images/DecodeBudget.h"
#include "Platform/Image/Raster.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/Threads.h"
#include "Platform/Vision/Vision.h"
#include "Rendering/Masks/MaskDiskCache.h"
#include "Rendering/Masks/MaskMaker.h"

#include <QMutex>
#include <QSemaphore>
#include <algorithm>
#include <future>
#include <malloc.h>

using namespace std::chrono_literals;

namespace
{
constexpr auto Idle = 60s;
constexpr int PhotoPixels = 2048;
constexpr int PhotosAtOnce = 3; // each takes up to 450 MB

using Callers = QList<std::shared_ptr<Request::Caller>>;

struct Job {
    QString photo;
    int turns = 0;
    bool urgent = false;
    qint64 order = 0; // when it was last asked for urgently, or else first
    enum { LookingUp, Pending, Running } stage = LookingUp;

    void add(std::shared_ptr<Request::Caller> caller)
    {
        const QMutexLocker locker(&m_lock);
        m_callers.append(std::move(caller));
    }
    Callers takeCallers()
    {
        const QMutexLocker locker(&m_lock);
        return std::exchange(m_callers, {});
    }
    // Also asked by the thread that works on it.
    bool isWanted() const
    {
        const QMutexLocker locker(&m_lock);
        return std::ranges::any_of(m_callers, [](const auto &caller) { return !caller->gone; });
    }

private:
    mutable QMutex m_lock;
    Callers m_callers;
};
using JobPointer = std::shared_ptr<Job>;

// A drive that hangs must keep no thread from the photos of others. The work must own all that it uses.
template <typename Work>
auto read(const QString &photo, Work work) -> decltype(work())
{
    const auto run = [work = std::move(work)](const HangingDrives::SignOfLife &) { return work(); };
    return HangingDrives::instance()->ask(FileNames::folderOf(photo), run).value_or(decltype(work())());
}

QImage decoded(const QString &photo)
{
    const auto open = [photo] { return std::shared_ptr<const ImageFile>(ImageFile::open(photo)); };
    const auto file = read(photo, open);
    if (!file)
        return {};
    // Not while the drive is watched: who waits for memory does nothing either.
    const auto claim = DecodeBudget::shared().claim(DecodeBudget::cost(*file, PhotoPixels, DecodeMode::Standard));
    return read(photo, [file] { return file->decode(PhotoPixels); });
}

void answer(const Callers &callers, const std::optional<PhotoMasks> &masks)
{
    for (const auto &caller : callers) {
        if (!caller->gone.exchange(true))
            std::exchange(caller->answer, nullptr)(masks);
    }
}
} // namespace

// Kept alive by whatever is still on its way to the main thread.
struct MaskLoader::State : std::enable_shared_from_this<State> {
    explicit State(Work work) : work(std::move(work))
    {
        reads.setObjectName(QStringLiteral("mask-cache"));
        urgent.pool.setMaxThreadCount(1);
        urgent.pool.setObjectName(QStringLiteral("mask-calculation-urgent"));
        ahead.pool.setMaxThreadCount(1);
        ahead.pool.setObjectName(QStringLiteral("mask-calculation"));
    }

    std::optional<PhotoMasks> stored(const QString &photo, int turns) const
    {
        return read(photo, [=, read = work.read] { return read(photo, turns); });
    }
    void lookUp(const JobPointer &job);
    void startNext();
    void start(const JobPointer &job, bool urgently);
    void finish(const JobPointer &job, const std::optional<PhotoMasks> &masks);

    const Work work;
    QList<JobPointer> jobs;
    qint64 order = 0;
    bool isClosed = false;
    DelayedCall release;
    QThreadPool reads;
    struct Lane {
        bool isBusy = false;
        QThreadPool pool;
    };
    Lane urgent, ahead;
};

void MaskLoader::State::lookUp(const JobPointer &job)
{
    reads.start([state = shared_from_this(), job] {
        auto masks = job->isWanted() ? state->stored(job->photo, job->turns) : std::nullopt;
        Threads::onMain([state, job, masks = std::move(masks)] {
            if (masks || HangingDrives::instance()->contains(job->photo))
                return state->finish(job, masks);
            job->stage = Job::Pending;
            state->startNext();
        });
    });
}

void MaskLoader::State::startNext()
{
    jobs.removeIf([](const JobPointer &job) { return job->stage == Job::Pending && !job->isWanted(); });
    for (const bool urgently : {true, false}) {
        if (isClosed || (urgently ? urgent : ahead).isBusy)
            continue;
        JobPointer next;
        for (const JobPointer &job : std::as_const(jobs)) {
            if (job->stage == Job::Pending && job->urgent == urgently &&
                (!next || (urgently ? job->order > next->order : job->order < next->order)))
                next = job;
        }
        if (next)
            start(next, urgently);
    }
}

void MaskLoader::State::start(const JobPointer &job, bool urgently)
{
    Lane &lane = urgently ? urgent : ahead;
    job->stage = Job::Running;
    lane.isBusy = true;
    release.cancel();
    lane.pool.start([state = shared_from_this(), job, urgently] {
        if (!urgently)
            Threads::stepBack(Urgency::Utility);
        std::atomic<bool> gaveUp = false; // asked by several threads
        auto masks = state->work.compute(job->photo, job->turns, [&] {
            if (!job->isWanted())
                gaveUp = true;
            return gaveUp.load();
        });
        Threads::onMain([state, job, urgently, gaveUp = gaveUp.load(), masks = std::move(masks)] {
            (urgently ? state->urgent : state->ahead).isBusy = false;
            // Somebody may have come after it was given up.
            if (!masks && gaveUp && job->isWanted())
                job->stage = Job::Pending;
            else
                state->finish(job, masks);
            state->startNext();
            if (!state->isClosed && !state->urgent.isBusy && !state->ahead.isBusy)
                state->release.after(Idle, [state = state.get()] { state->reads.start(state->work.release); });
        });
    });
}

void MaskLoader::State::finish(const JobPointer &job, const std::optional<PhotoMasks> &masks)
{
    jobs.removeOne(job);
    answer(job->takeCallers(), masks);
}

MaskLoader::Work MaskLoader::photoMasks(Vision &vision, const QString &cacheFolder)
{
    // Made by a worker: it asks which networks are installed, and the first to do so looks for them on the disk.
    const std::shared_future<MaskDiskCache> cache =
        std::async(std::launch::deferred, [cacheFolder] { return MaskDiskCache(cacheFolder); });
    const auto free = std::make_shared<QSemaphore>(PhotosAtOnce);
    return {.read = [cache](const QString &photo, int turns) { return cache.get().read(photo, turns); },
            .compute =
                [cache, free, &vision](const QString &photo, int turns, const std::function<bool()> &cancelled) {
                    free->acquire();
                    const QSemaphoreReleaser place(*free);
                    return cache.get().run({.photo = photo,
                                            .turns = turns,
                                            .image = [&] { return Raster::turned(decoded(photo), turns); },
                                            .compute =
                                                [&](const QImage &image, const std::function<bool()> &stop) {
                                                    return MaskMaker(vision).compute(image, stop);
                                                },
                                            .cancelled = cancelled});
                },
            .release =
                [&vision] {
                    vision.release();
                    ::malloc_trim(0); // or else half of it never goes back to the system
                }};
}

MaskLoader::MaskLoader(Work work) : m_state(std::make_shared<State>(std::move(work))) {}

MaskLoader::~MaskLoader()
{
    m_state->isClosed = true;
    m_state->release.cancel();
    for (const JobPointer &job : std::as_const(m_state->jobs)) {
        for (const auto &caller : job->takeCallers())
            caller->gone = true;
    }
    for (QThreadPool *pool : {&m_state->reads, &m_state->urgent.pool, &m_state->ahead.pool})
        pool->waitForDone();
}

Request MaskLoader::load(const QString &photo, int turns, Effort effort, Answer answer)
{
    auto caller = std::make_shared<Request::Caller>();
    caller->answer = [answer = std::move(answer)](const std::any &masks) {
        answer(std::any_cast<const std::optional<PhotoMasks> &>(masks));
    };
    turns &= 3;
    if (effort == Effort::LookUp) {
        m_state->reads.start([state = m_state, photo, turns, caller] {
            auto masks = caller->gone ? std::nullopt : state->stored(photo, turns);
            Threads::onMain([caller, masks = std::move(masks)] { ::answer({caller}, masks); });
        });
        return Request(std::move(caller));
    }
    const auto same = std::ranges::find_if(
        m_state->jobs, [&](const JobPointer &job) { return job->photo == photo && job->turns == turns; });
    const bool isNew = same == m_state->jobs.end();
    const JobPointer job = isNew ? std::make_shared<Job>() : *same;
    job->add(caller);
    ++m_state->order;
    if (isNew || effort == Effort::Urgent)
        job->order = m_state->order;
    job->urgent |= effort == Effort::Urgent;
    if (isNew) {
        job->photo = photo;
        job->turns = turns;
        m_state->jobs.append(job);
        m_state->lookUp(job);
    } else if (effort == Effort::Urgent) {
        m_state->startNext();
    }
    return Request(std::move(caller));
}

void MaskLoader::cancelAll()
{
    const QList<JobPointer> jobs = m_state->jobs;
    m_state->jobs.removeIf([](const JobPointer &job) { return job->stage == Job::Pending; });
    for (const JobPointer &job : jobs)
        answer(job->takeCallers(), std::nullopt);
}
