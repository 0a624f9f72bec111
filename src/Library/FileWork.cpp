#include "Library/FileWork.h"

#include "Platform/System/Threads.h"

#include <QPointer>

FileWork::FileWork(QObject *parent) : QObject(parent)
{
    constexpr int tick = 100;
    m_ticks.setInterval(tick);
    connect(&m_ticks, &QTimer::timeout, this, &FileWork::progressChanged);
}

FileWork::~FileWork()
{
    stop();
    m_pool.waitForDone();
}

double FileWork::progress() const
{
    return m_run && m_run->job.count > 0 ? double(m_run->done) / m_run->job.count : 0;
}

bool FileWork::start(Job job)
{
    if (m_run)
        return false;
    m_run = std::make_shared<Run>();
    m_run->job = std::move(job);
    const int workers = std::max(1, m_run->job.workers);
    QList<QList<int>> steps(workers);
    for (int step = 0; step < m_run->job.count; ++step) {
        const size_t key = m_run->job.key ? m_run->job.key(step) : size_t(step);
        steps[qsizetype(key % size_t(workers))].append(step);
    }
    m_run->workers = workers;
    m_pool.setMaxThreadCount(workers);
    for (const QList<int> &share : std::as_const(steps)) {
        m_pool.start([self = QPointer<FileWork>(this), run = m_run, share] {
            work(run, share);
            if (--run->workers > 0)
                return;
            Threads::onMain([self, run] {
                if (self)
                    self->finish(run);
            });
        });
    }
    m_ticks.start();
    Q_EMIT isRunningChanged();
    Q_EMIT progressChanged();
    return true;
}

void FileWork::work(const std::shared_ptr<Run> &run, const QList<int> &steps)
{
    for (const int step : steps) {
        if (run->isStopped)
            return;
        run->job.step(step);
        ++run->done;
    }
}

void FileWork::stop()
{
    if (m_run)
        m_run->isStopped = true;
}

void FileWork::finish(const std::shared_ptr<Run> &run)
{
    m_ticks.stop();
    m_run.reset();
    Q_EMIT isRunningChanged();
    Q_EMIT progressChanged();
    if (run->job.finished)
        run->job.finished(run->done);
}
