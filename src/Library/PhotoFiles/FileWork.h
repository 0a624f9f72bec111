#pragma once

#include <QObject>
#include <QThreadPool>
#include <QTimer>
#include <atomic>
#include <functional>
#include <memory>

class UserPrompts;

// Long work on many photo files, one piece at a time, so that no two meddle with the same files. It shows how far it
// is and can be stopped between two files. Belongs to the main thread; the files' steps run on workers.
class FileWork : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool isRunning READ isRunning NOTIFY isRunningChanged)
    Q_PROPERTY(QString title READ title NOTIFY isRunningChanged)
    Q_PROPERTY(double progress READ progress NOTIFY progressChanged)
public:
    explicit FileWork(QObject *parent = nullptr);
    // Waits for the files that are being worked on, not for the rest.
    ~FileWork() override;

    struct Job {
        QString title;
        int count = 0;
        int workers = 1;
        bool changesPhotos = false; // nobody should look at the files meanwhile
        std::function<void(int)> step;
        // Steps with the same key run one after the other, in their order. Without it, any two may run at once.
        std::function<size_t(int)> key = {};
        // On a worker, after the last step, also when the user stopped it.
        std::function<void()> settle = {};
        // On the main thread, with the number of steps that were done: fewer than all when the user stopped it.
        std::function<void(int)> finished;
    };
    // False while other work runs: nothing happens then.
    bool start(Job job);
    Q_INVOKABLE void stop();
    // Asks the user when files would be left out. Whoever agrees ends the program that way.
    bool mayEnd(UserPrompts *prompts);

    bool isRunning() const { return m_run != nullptr; }
    bool isChangingPhotos() const { return m_run && m_run->job.changesPhotos; }
    QString title() const { return m_run ? m_run->job.title : QString(); }
    // From 0 to 1.
    double progress() const;

Q_SIGNALS:
    void isRunningChanged();
    void progressChanged();

private:
    struct Run {
        Job job;
        std::atomic<bool> isStopped = false;
        std::atomic<int> done = 0;
        std::atomic<int> workers = 0;
    };
    static QList<QList<int>> shares(const Job &job);
    static void work(const std::shared_ptr<Run> &run, const QList<int> &steps);
    void finish(const std::shared_ptr<Run> &run);

    std::shared_ptr<Run> m_run;
    bool m_isAsking = false;
    QTimer m_ticks; // workers never wait for the screen, the screen looks at them
    QThreadPool m_pool;
};
