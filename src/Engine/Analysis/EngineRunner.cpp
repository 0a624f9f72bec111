#include "Engine/Analysis/EngineRunner.h"

#include "Engine/Analysis/AnalysisQueue.h"
#include "Engine/Measuring/PhotoMeasurer.h"
#include "Engine/Taste/NativeTaste.h"
#include "Files/Tables/FolderDatabase.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QLocale>
#include <algorithm>

using namespace std::chrono_literals;

namespace
{
constexpr auto ModelsKept = 120s;

// A folder that is renamed or taken away meanwhile is nothing that went wrong: whoever shows it says where it is.
NativeAnalyzer::Event unlessGone(const NativeAnalyzer::Event &event, const QString &folder)
{
    const bool isPointless = std::holds_alternative<NativeAnalyzer::Error>(event) && Files::isGone(folder);
    return isPointless ? NativeAnalyzer::Event(NativeAnalyzer::Cancelled{}) : event;
}

std::unique_ptr<SerialQueue> newQueue()
{
    return std::make_unique<SerialQueue>(QStringLiteral("analysis"));
}
} // namespace

EngineRunner::EngineRunner(const AnalysisParts &parts, QObject *parent)
    : QObject(parent), m_parts(parts), m_jobs(new AnalysisQueue(this)), m_analysis(newQueue())
{
}

EngineRunner::~EngineRunner()
{
    m_stop.request_stop();
    m_stopTraining.request_stop();
    m_analysis->wait();
    m_hanging.clear(); // waits as well
    m_training.wait();
}

void EngineRunner::analyze(const QString &folder, bool force, Scored onScores, Done onDone)
{
    const Request request{FileNames::standardized(folder), force, std::move(onScores), std::move(onDone)};
    const auto isSame = [&](const Request &other) { return other.folder == request.folder; };
    if (!m_running)
        return start(request);
    const auto waiting = std::find_if(m_queue.begin(), m_queue.end(), isSame);
    if (isSame(m_request) && force) {
        m_queue.removeIf(isSame);
        m_queue.prepend(request);
        stopWith(tr("Restarting…"));
    } else if (waiting != m_queue.end()) {
        waiting->force = waiting->force || force;
    } else if (!isSame(m_request) || m_stop.stop_requested()) { // what is being stopped won't be finished
        m_queue.append(request);
    }
    listWaiting();
}

void EngineRunner::cancel()
{
    if (!m_running)
        return;
    m_queue.clear();
    listWaiting();
    stopWith(tr("Stopping…"));
    Q_EMIT cancelled();
}

void EngineRunner::cancelBelow(const QString &folder)
{
    m_queue.removeIf([&](const Request &request) { return FileNames::isInside(request.folder, folder); });
    listWaiting();
    if (m_running && FileNames::isInside(m_request.folder, folder))
        stopWith(tr("Stopping…"));
}

void EngineRunner::stopWith(const QString &message)
{
    if (!m_stop.stop_requested())
        m_ending.after(m_patience, [this] { leaveBehind(); });
    m_stop.request_stop();
    set(m_message, message, &EngineRunner::messageChanged);
}

void EngineRunner::leaveBehind()
{
    m_hanging.push_back(std::exchange(m_analysis, newQueue()));
    apply(NativeAnalyzer::Cancelled{});
}

void EngineRunner::listWaiting()
{
    QStringList folders;
    for (const Request &request : std::as_const(m_queue))
        folders.append(request.folder);
    m_jobs->setWaiting(folders);
}

void EngineRunner::start(const Request &request)
{
    ++m_job;
    m_request = request;
    m_pendingFiles.clear();
    m_processingFiles.clear();
    m_doneFiles.clear();
    m_stop = std::stop_source();
    *m_gate.m_analyzing = true;
    m_jobs->setCurrent(request.folder);
    set(m_lastError, QString(), &EngineRunner::lastErrorChanged);
    set(m_failures, {}, &EngineRunner::failuresChanged);
    set(m_progress, 0.0, &EngineRunner::progressChanged);
    set(m_message, tr("Starting…"), &EngineRunner::messageChanged);
    set(m_running, true, &EngineRunner::runningChanged);
    Q_EMIT stateChanged({});

    const auto emit = [this, job = m_job](const NativeAnalyzer::Event &event) {
        QSet<QString> files; // made here: of a large folder, that takes longer than a frame
        if (const auto *begins = std::get_if<NativeAnalyzer::Start>(&event))
            files = QSet<QString>(begins->todo.begin(), begins->todo.end());
        QMetaObject::invokeMethod(
            this, [this, event, files, job] { handle(event, files, job); }, Qt::QueuedConnection);
    };
    m_analysis->async([parts = m_parts, request, emit, stop = m_stop.get_token()] {
        Threads::stepBack(Urgency::Background);
        NativeAnalyzer(parts).analyze(request.folder, {.force = request.force}, stop,
                                      [&](const auto &event) { emit(unlessGone(event, request.folder)); });
    });
}

// The next folder is on its way before the caller hears of this one.
void EngineRunner::finish(bool changed)
{
    m_ending.cancel();
    const Request finished = std::exchange(m_request, Request());
    const Outcome outcome{finished.folder, changed, m_lastError, m_failures};
    *m_gate.m_analyzing = false;
    if (m_queue.isEmpty()) {
        m_jobs->setCurrent({});
        set(m_running, false, &EngineRunner::runningChanged);
        Q_EMIT stateChanged({});
    } else {
        const Request next = m_queue.takeFirst();
        listWaiting();
        start(next);
    }
    if (finished.onDone)
        finished.onDone(outcome);
}

void EngineRunner::releaseModelsLater()
{
    m_release.after(ModelsKept, [this] {
        std::erase_if(m_hanging, [](const auto &queue) { return queue->isIdle(); });
        if (!m_hanging.empty()) // without the models, its photos would seem damaged
            releaseModelsLater();
        else if (!m_running)
            m_analysis->async([&measurer = m_parts.measurer] { measurer.release(); });
    });
}

void EngineRunner::trainTaste(const QStringList &folders, const QString &rescore, const GroupingParams &grouping,
                              std::function<void()> onDone)
{
    if (m_trainingTaste)
        return;
    set(m_trainingTaste, true, &EngineRunner::trainingTasteChanged);
    QStringList all = folders;
    if (!rescore.isEmpty())
        all.append(rescore);
    all.removeDuplicates();
    const auto done = [this, onDone = std::move(onDone)] {
        set(m_trainingTaste, false, &EngineRunner::trainingTasteChanged);
        if (onDone)
            onDone();
    };
    m_training.async([this, parts = m_parts, all, rescore, grouping, done, stop = m_stopTraining.get_token()] {
        Threads::stepBack(Urgency::Background);
        (void)NativeTaste(parts.tasteFolder).train(all, true, stop);
        // A folder that is only looked at gets no database.
        if (!rescore.isEmpty() && !stop.stop_requested() && Files::exists(FolderDatabase::path(rescore)))
            (void)NativeScorer(parts.persons, parts.tasteFolder).scoreFolder(rescore, parts.databases, grouping);
        QMetaObject::invokeMethod(this, done, Qt::QueuedConnection);
    });
}

EngineRunner::FileState EngineRunner::state(const QString &fileName, const QString &folder) const
{
    if (!m_running || folder.isEmpty() || !m_jobs->isAnalyzing(folder))
        return FileState::None;
    return m_processingFiles.contains(fileName) ? FileState::Processing
           : m_pendingFiles.contains(fileName)  ? FileState::Pending
           : m_doneFiles.contains(fileName)     ? FileState::Done
                                                : FileState::None;
}

void EngineRunner::handle(const NativeAnalyzer::Event &event, const QSet<QString> &files, qint64 job)
{
    if (!m_running || job != m_job)
        return;
    if (!files.isEmpty())
        m_pendingFiles = files;
    std::visit([this](const auto &known) { apply(known); }, event);
}

void EngineRunner::apply(const NativeAnalyzer::Start &event)
{
    const int count = int(event.todo.size());
    set(m_message,
        count == 0      ? tr("Up to date")
        : event.upgrade ? tr("Re-analyzing %Ln photo(s) with improved scoring", nullptr, count)
                        : tr("Analyzing %Ln photo(s)", nullptr, count),
        &EngineRunner::messageChanged);
    Q_EMIT stateChanged({});
}

void EngineRunner::apply(const NativeAnalyzer::Status &event)
{
    set(m_message, event.text, &EngineRunner::messageChanged);
}

void EngineRunner::apply(const NativeAnalyzer::Processing &event)
{
    m_pendingFiles.remove(event.file);
    m_processingFiles.insert(event.file);
    Q_EMIT stateChanged(event.file);
}

void EngineRunner::apply(const NativeAnalyzer::Failed &event)
{
    m_failures.insert(event.file, event.status);
    Q_EMIT failuresChanged();
}

void EngineRunner::apply(const NativeAnalyzer::Progress &event)
{
    set(m_progress, double(event.done) / double(std::max<qint64>(event.todo, 1)), &EngineRunner::progressChanged);
    QString message =
        tr("%1/%2 · %3 photos/s").arg(event.done).arg(event.todo).arg(QLocale().toString(event.rate, 'f', 1));
    // In one piece: it stands in a narrow column, after the folder's name.
    message.replace(u' ', QChar::Nbsp).replace(u'/', QStringLiteral("/\u2060"));
    set(m_message, message, &EngineRunner::messageChanged);
    m_processingFiles.remove(event.file);
    m_pendingFiles.remove(event.file);
    m_doneFiles.insert(event.file);
    Q_EMIT stateChanged(event.file);
}

void EngineRunner::apply(const NativeAnalyzer::Scores &)
{
    if (const Scored scored = m_request.onScores)
        scored(m_request.folder);
}

void EngineRunner::apply(const NativeAnalyzer::Done &event)
{
    const NativeScorer::Summary &summary = event.summary;
    QString text =
        QStringLiteral("%1 groups · %2 best · %3 worst").arg(summary.groups).arg(summary.best).arg(summary.worst);
    if (event.failed > 0)
        text += QStringLiteral(" · ") + tr("%Ln photo(s) can't be read", nullptr, int(event.failed));
    set(m_progress, 1.0, &EngineRunner::progressChanged);
    set(m_message, text, &EngineRunner::messageChanged);
    finish(event.changed);
    releaseModelsLater();
}

void EngineRunner::apply(const NativeAnalyzer::Error &event)
{
    set(m_lastError, event.text, &EngineRunner::lastErrorChanged);
    finish(true);
}

void EngineRunner::apply(const NativeAnalyzer::Cancelled &)
{
    set(m_message, tr("Stopped"), &EngineRunner::messageChanged);
    finish(true);
    releaseModelsLater();
}

template <typename T>
void EngineRunner::set(T &member, const T &value, void (EngineRunner::*changed)())
{
    if (member == value)
        return;
    member = value;
    Q_EMIT(this->*changed)();
}
