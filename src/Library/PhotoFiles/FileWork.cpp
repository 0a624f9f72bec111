#include "Library/PhotoFiles/FileWork.h"

#include "Library/UserPrompts.h"
#include "Platform/System/Threads.h"
#include "Platform/System/Unsaved.h"

#include <QCoreApplication>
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
    m_run->job.workers = std::max(1, m_run->job.workers);
    m_run->workers = m_run->job.workers;
    m_pool.setMaxThreadCount(m_run->job.workers);
    const auto begin = [this, self = QPointer<FileWork>(this), run = m_run](const QList<int> &steps) {
        m_pool.start([self, run, steps] {
            work(run, steps);
            if (--run->workers > 0)
                return;
            if (run->job.settle) {
                const Unsaved unsaved;
                run->job.settle();
            }
            Threads::onMain([self, run] {
                if (self)
                    self->finish(run);
            });
        });
    };
    m_pool.start([begin, run = m_run] {
        for (const QList<int> &share : shares(run->job))
            begin(share);
    });
    m_ticks.start();
    Q_EMIT isRunningChanged();
    Q_EMIT progressChanged();
    return true;
}

QList<QList<int>> FileWork::shares(const Job &job)
{
    QList<QList<int>> shares(job.workers);
    for (int step = 0; step < job.count; ++step) {
        const size_t key = job.key ? job.key(step) : size_t(step);
        shares[qsizetype(key % size_t(job.workers))].append(step);
    }
    return shares;
}

void FileWork::work(const std::shared_ptr<Run> &run, const QList<int> &steps)
{
    for (const int step : steps) {
        if (run->isStopped)
            return;
        const Unsaved unsaved;
        run->job.step(step);
        ++run->done;
    }
}

void FileWork::stop()
{
    if (m_run)
        m_run->isStopped = true;
}

// Somebody who sees the window close takes his photos for copied, and may delete them.
bool FileWork::mayEnd(UserPrompts *prompts)
{
    if (!m_run || m_run->isStopped || !prompts)
        return true;
    if (std::exchange(m_isAsking, true))
        return false;
    const Question question{.message = tr("Quit before all photos are done?"),
                            .info = tr("%1: %L2 of %L3 photos are done. If Quirn quits now, the others are left out.")
                                        .arg(title())
                                        .arg(int(m_run->done))
                                        .arg(m_run->job.count),
                            .buttons = {tr("Stop and Quit")},
                            .cancellable = true,
                            .warning = true,
                            .destructive = true};
    prompts->ask(question, [self = QPointer(this)](const Answer &answer) {
        if (!self)
            return;
        self->m_isAsking = false;
        if (answer.cancelled)
            return;
        self->stop();
        QCoreApplication::quit();
    });
    return false;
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
