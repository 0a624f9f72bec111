#pragma once

#include <QString>
#include <optional>
#include <utility>

// Why an operation failed, in words that can be shown or logged.
struct Failure {
    QString reason;
};

// The outcome of an operation that can fail: a value, or the reason why there is none.
template <typename T>
class [[nodiscard]] Result
{
public:
    Result(T value) : m_value(std::move(value)) {}
    Result(Failure failure) : m_reason(std::move(failure.reason)) {}

    explicit operator bool() const { return m_value.has_value(); }
    const T &operator*() const & { return *m_value; }
    T &operator*() & { return *m_value; }
    T operator*() && { return *std::move(m_value); } // by value, so that a loop can go over it
    const T *operator->() const { return &*m_value; }
    T *operator->() { return &*m_value; }
    const QString &reason() const { return m_reason; }
    Failure failure() const { return {m_reason}; }

private:
    std::optional<T> m_value;
    QString m_reason;
};

template <>
class [[nodiscard]] Result<void>
{
public:
    Result() = default;
    Result(Failure failure) : m_reason(std::move(failure.reason)), m_failed(true) {}

    explicit operator bool() const { return !m_failed; }
    const QString &reason() const { return m_reason; }
    Failure failure() const { return {m_reason}; }

private:
    QString m_reason;
    bool m_failed = false;
};
