#pragma once

#include <QThreadPool>
#include <any>
#include <atomic>
#include <chrono>
#include <functional>
#include <memory>

// Somebody waiting for an answer. Letting go of it, or cancelling, ends the waiting: the answer then never comes, and
// work that nobody else wants isn't started. Belongs to the main thread.
class Request
{
public:
    struct Caller;

    Request();
    explicit Request(std::shared_ptr<Caller> caller);
    Request(Request &&) noexcept;
    Request &operator=(Request &&) noexcept;
    ~Request();

    void cancel();
    bool isWaiting() const;

private:
    std::shared_ptr<Caller> m_caller;
};

// What those who answer know of somebody waiting.
struct Request::Caller {
    std::function<void(const std::any &)> answer; // touched on the main thread only, once the caller is registered
    std::atomic<bool> gone = false;
};

// Runs expensive jobs, each with a key, in the background: one job for a key however many ask, the most urgent first,
// then the oldest. Speculative jobs (priority 0) leave one slot free for what is on screen. A job that takes longer
// than the patience gives up its slot: its drive hangs, and others must not wait for that.
class KeyedJobs
{
public:
    KeyedJobs(const QString &label, int limit, std::chrono::milliseconds patience = std::chrono::seconds(10));
    // Waits for the running jobs; nobody is answered any more.
    ~KeyedJobs();

protected:
    [[nodiscard]] Request ask(const QString &key, int priority, std::function<std::any()> produce,
                              std::function<void(const std::any &)> answer);
    [[nodiscard]] static Request answered(std::any value, std::function<void(const std::any &)> answer);

private:
    struct State;
    const std::unique_ptr<State> m_state;
};

template <typename Value>
class RequestScheduler : public KeyedJobs
{
public:
    using Answer = std::function<void(const Value &)>;
    using KeyedJobs::KeyedJobs;

    // produce runs on a worker thread, answer on the main thread. Only the first caller's produce is used.
    [[nodiscard]] Request value(const QString &key, int priority, std::function<Value()> produce, Answer answer)
    {
        return ask(
            key, priority, [produce = std::move(produce)]() -> std::any { return produce(); },
            typed(std::move(answer)));
    }

    // For a value that is at hand: the answer comes like any other, but waits for no job.
    [[nodiscard]] static Request ready(const Value &value, Answer answer)
    {
        return answered(value, typed(std::move(answer)));
    }

private:
    static std::function<void(const std::any &)> typed(Answer answer)
    {
        return [answer = std::move(answer)](const std::any &value) { answer(std::any_cast<const Value &>(value)); };
    }
};
