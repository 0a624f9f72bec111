/*
 * Runs keyed work on a thread pool and hands each result to everyone who asked for that key, on
 * the main thread. ask() joins a job that is waiting or running, or creates one, and pump() starts
 * the best waiting jobs while there is room. A finished job leaves the table, makes room for the
 * next and then answers its callers. A Request shares its Caller with the job, so cancelling it
 * marks the caller as gone without touching the job. The job table and the counters are guarded by
 * one lock, which isn't held while work is done.
 */
#include "RequestScheduler.h"

#include "Platform/System/Threads.h"

#include <QElapsedTimer>
#include <QHash>
#include <QMutex>

Request::Request() = default;
Request::Request(std::shared_ptr<Caller> caller) : m_caller(std::move(caller)) {}
Request::Request(Request &&) noexcept = default;

Request &Request::operator=(Request &&other) noexcept
{
    if (this != &other) {
        // The request that was held here ends first; otherwise its caller would still count as
        // wanting the job.
        cancel();
        m_caller = std::move(other.m_caller);
    }
    return *this;
}

Request::~Request()
{
    cancel();
}

void Request::cancel()
{
    // Taking the pointer out first makes a second cancel do nothing. The flag is what workers look
    // at; clearing the answer releases whatever it captured.
    if (const auto caller = std::exchange(m_caller, nullptr)) {
        caller->gone = true;
        caller->answer = nullptr;
    }
}

bool Request::isWaiting() const
{
    return m_caller && !m_caller->gone;
}

namespace
{
using Callers = QList<std::shared_ptr<Request::Caller>>;

struct Job {
    QString key;
    qint64 order = 0;
    int priority = 0;
    bool running = false;
    QElapsedTimer since; // it runs
    std::function<std::any()> produce;
    Callers callers;

    bool isWanted() const
    {
        return std::any_of(callers.begin(), callers.end(), [](const auto &caller) { return !caller->gone; });
    }
};

// Takes the callers by value, since the job they came from may be gone by the time the main thread
// gets here.
void answer(const Callers &callers, const std::any &value)
{
    Threads::onMain([callers, value] {
        for (const auto &caller : callers) {
            // Setting the flag and reading it is one step: a cancelled caller is skipped, and one
            // that is answered no longer counts as waiting while its answer runs.
            if (caller->gone.exchange(true))
                continue;
            // The answer may end the request's life, or start the next one in its place.
            const auto call = std::exchange(caller->answer, nullptr);
            call(value);
        }
    });
}
} // namespace

struct KeyedJobs::State {
    State(int wanted, std::chrono::milliseconds patience) : limit(std::max(1, wanted)), patience(patience) {}

    const int limit;
    const std::chrono::milliseconds patience;
    QMutex lock;
    QHash<QString, std::shared_ptr<Job>> jobs;
    int active = 0;
    int speculative = 0;
    qint64 order = 0;
    bool closed = false;
    DelayedCall lookAgain; // whether something hangs
    QThreadPool pool;

    // All with the lock held, except for the work itself.
    void pump();
    int hanging() const;
    std::shared_ptr<Job> next();
    void run(const std::shared_ptr<Job> &job, bool speculated);
    void watch();
};

// Running jobs that have exceeded the patience. Each of them adds one to the limit in pump(), so
// work that is stuck on a drive doesn't block the rest.
int KeyedJobs::State::hanging() const
{
    return int(std::count_if(jobs.begin(), jobs.end(), [this](const auto &job) {
        return job->running && job->since.hasExpired(patience.count());
    }));
}

void KeyedJobs::State::pump()
{
    // With a limit of 4 and one job hanging, 5 may run. Once that job ends the limit is back at 4,
    // and nothing new starts until the number of active jobs is below it.
    const int most = limit + hanging();
    pool.setMaxThreadCount(most);
    while (active < most && !closed) {
        const auto job = next();
        if (!job)
            return;
        // Remembered for run(), because ask() may raise the priority while the job runs, and the
        // count must go down by what it went up.
        const bool speculated = job->priority == 0;
        job->running = true;
        job->since.start();
        ++active;
        speculative += speculated;
        pool.start([this, job, speculated] { run(job, speculated); });
    }
}

std::shared_ptr<Job> KeyedJobs::State::next()
{
    // Keeps a place free for wanted work: with a limit of 4, at most 3 speculative jobs are
    // started. A limit of 1 still allows one, or speculation would never get a turn.
    const bool roomToSpeculate = speculative < std::max(1, limit - 1);
    // Cancelled jobs are dropped here, before the choice. Running ones stay in the table, so that
    // a new request for the same key can still join them.
    jobs.removeIf([](const auto &entry) { return !entry.value()->running && !entry.value()->isWanted(); });
    std::shared_ptr<Job> best;
    for (const auto &job : std::as_const(jobs)) {
        if (job->running || (job->priority == 0 && !roomToSpeculate))
            continue;
        // Higher priority wins, and among equals the one that was asked for first.
        if (!best || job->priority > best->priority || (job->priority == best->priority && job->order < best->order))
            best = job;
    }
    return best;
}

void KeyedJobs::State::run(const std::shared_ptr<Job> &job, bool speculated)
{
    // Done without the lock, so others can ask and finish meanwhile.
    const std::any value = job->produce();
    Callers callers;
    {
        const QMutexLocker locker(&lock);
        // Leaving the table and taking the callers happen under one lock: whoever asks before this
        // gets the value, whoever asks after it starts a new job.
        jobs.remove(job->key);
        --active;
        speculative -= speculated;
        callers = std::exchange(job->callers, {});
        pump();
    }
    answer(callers, value);
}

void KeyedJobs::State::watch()
{
    // Without this, a hanging job would go unnoticed until someone asks or another job finishes,
    // as pump() isn't called at other times. It renews itself until the table is empty.
    lookAgain.after(patience, [this] {
        const QMutexLocker locker(&lock);
        pump();
        if (!jobs.isEmpty())
            watch();
    });
}

KeyedJobs::KeyedJobs(const QString &label, int limit, std::chrono::milliseconds patience)
    : m_state(std::make_unique<State>(limit, patience))
{
    m_state->pool.setObjectName(label);
}

KeyedJobs::~KeyedJobs()
{
    {
        const QMutexLocker locker(&m_state->lock);
        // Set before the wait, so that jobs finishing now don't start others. Jobs that haven't
        // started are never run.
        m_state->closed = true;
    }
    // The workers use the state, so it must outlive them; this waits for hanging work as well.
    m_state->pool.waitForDone();
}

Request KeyedJobs::ask(const QString &key, int priority, std::function<std::any()> produce,
                       std::function<void(const std::any &)> answer)
{
    auto caller = std::make_shared<Request::Caller>();
    caller->answer = std::move(answer);
    const QMutexLocker locker(&m_state->lock);
    auto &job = m_state->jobs[key];
    // A waiting job that nobody wants any more is replaced, which gives the new request a place at
    // the end of the line. Otherwise the job there is joined and the new produce is not used.
    if (!job || (!job->running && !job->isWanted())) {
        job = std::make_shared<Job>();
        job->key = key;
        job->order = ++m_state->order;
        job->produce = std::move(produce);
    }
    // A joined job can only rise: a wanted request lifts a speculative job that is still waiting,
    // and a speculative one doesn't lower it.
    job->priority = std::max(job->priority, priority);
    // Must come before pump(), which drops waiting jobs without callers.
    job->callers.append(caller);
    m_state->pump();
    if (!m_state->lookAgain.isWaiting())
        m_state->watch();
    return Request(std::move(caller));
}

// For a value that is there already: no job is made, but the answer takes the same way through the
// main thread as the others.
Request KeyedJobs::answered(std::any value, std::function<void(const std::any &)> answer)
{
    auto caller = std::make_shared<Request::Caller>();
    caller->answer = std::move(answer);
    ::answer({caller}, value);
    return Request(std::move(caller));
}
