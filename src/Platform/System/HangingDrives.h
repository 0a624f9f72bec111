#pragma once

#include <QHash>
#include <QMutex>
#include <QObject>
#include <QSet>
#include <QStringList>
#include <atomic>
#include <chrono>
#include <functional>
#include <memory>
#include <optional>

// Drives that have stopped answering, such as a share whose server has gone: whoever touches one waits for minutes, or
// for ever. Until they answer again they count as taken out. Safe from every thread.
class HangingDrives : public QObject
{
    Q_OBJECT
public:
    // Called now and then by work that comes forward on other threads. Its own needs no sign while it computes.
    using SignOfLife = std::function<void()>;

    static HangingDrives *instance();
    // Whether something here, or in a folder above, had no answer.
    bool contains(const QString &path) const;

    // The result of work that may wait for the drive of this folder. Nothing when that gives no sign of life: the work
    // then stays behind, so it must own all that it uses. Name the folder in which a drive begins to speak for all of
    // it.
    template <typename Work>
    auto ask(const QString &folder, Work work) -> std::optional<decltype(work(SignOfLife()))>
    {
        const auto result = std::make_shared<decltype(work(SignOfLife()))>();
        const auto run = [result, work = std::move(work)](const SignOfLife &alive) { *result = work(alive); };
        return wait(folder, run) ? std::optional(std::move(*result)) : std::nullopt;
    }
    // As FileNames::resolved, or the path itself while its drive has no answer. Not for the main thread.
    QString resolved(const QString &path);
    // Those of the files that are there; none on drives that don't answer.
    QSet<QString> existing(const QStringList &paths);
    // For tests.
    void setPatience(std::chrono::milliseconds patience) { m_patience = patience; }

Q_SIGNALS:
    // On the main thread.
    void changed();

private:
    bool wait(const QString &folder, std::function<void(const SignOfLife &)> work);
    void count(const QString &folder, int stuck);

    // Disks that sleep take up to ten seconds to wake. They have twice this long: what was computed before the wait is
    // taken for a sign of life.
    std::atomic<std::chrono::milliseconds> m_patience{std::chrono::seconds(8)};
    mutable QMutex m_lock;
    QHash<QString, int> m_stuck; // calls by folder
};
