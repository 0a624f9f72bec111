#pragma once

#include "Engine/Analysis/BackgroundGate.h"
#include "Engine/Analysis/NativeAnalyzer.h"
#include "Platform/System/Threads.h"

#include <QMap>
#include <QObject>
#include <QSet>
#include <QString>
#include <QStringList>
#include <functional>
#include <memory>
#include <vector>

class AnalysisQueue;

// Analyses photo folders one at a time, retrains the taste model, and holds what the window shows of both.
// Belongs to the main thread; the work runs on threads of its own.
class EngineRunner : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool running READ running NOTIFY runningChanged)
    Q_PROPERTY(double progress READ progress NOTIFY progressChanged)
    Q_PROPERTY(QString message READ message NOTIFY messageChanged)
    Q_PROPERTY(QString lastError READ lastError NOTIFY lastErrorChanged)
    Q_PROPERTY(QStringList failures READ failures NOTIFY failuresChanged)
    Q_PROPERTY(bool trainingTaste READ trainingTaste NOTIFY trainingTasteChanged)
    Q_PROPERTY(AnalysisQueue *jobs READ jobs CONSTANT)
public:
    enum class FileState { None, Pending, Processing, Done };
    Q_ENUM(FileState)

    struct Outcome {
        QString folder;
        bool analyzed = false;              // the folder's database was written, or may have been: read it again
        QString error;                      // empty unless the analysis failed
        QMap<QString, FileStatus> failures; // the photos that can't be read, by name, as they were then
    };
    using Scored = std::function<void(const QString &folder)>;
    using Done = std::function<void(const Outcome &outcome)>;

    explicit EngineRunner(const AnalysisParts &parts, QObject *parent = nullptr);
    // Stops what runs and waits for it: at most for the photos being measured.
    ~EngineRunner() override;

    // Starts the analysis, lets it wait, or merges it with one that waits for the same folder. Forced, every photo is
    // measured again, also when the folder is being analysed just now. A request that is merged, ignored or dropped
    // calls neither of the two; onScores tells that the order in the folder's database has become better.
    void analyze(const QString &folder, bool force, Scored onScores, Done onDone);
    // Stops the running analysis and forgets those that wait.
    Q_INVOKABLE void cancel();
    // The same for what lies there.
    void cancelBelow(const QString &folder);
    // So long a stopped analysis may take to end. One on a drive that doesn't answer then holds up no others.
    void setPatience(std::chrono::milliseconds patience) { m_patience = patience; }
    // Learns from the decisions in the folders, then scores one folder anew (none when empty). Ignored while it runs.
    void trainTaste(const QStringList &folders, const QString &rescore, const GroupingParams &grouping,
                    std::function<void()> onDone);

    bool running() const { return m_running; }
    double progress() const { return m_progress; }
    QString message() const { return m_message; }
    QString lastError() const { return m_lastError; }
    // Names of the photos that the last analysis could not measure.
    QStringList failures() const { return m_failures.keys(); }
    bool trainingTaste() const { return m_trainingTaste; }
    AnalysisQueue *jobs() const { return m_jobs; }
    BackgroundGate gate() const { return m_gate; }
    FileState state(const QString &fileName, const QString &folder) const;

Q_SIGNALS:
    void runningChanged();
    void progressChanged();
    void messageChanged();
    void lastErrorChanged();
    void failuresChanged();
    void trainingTasteChanged();
    // The user has stopped it.
    void cancelled();
    // One file of the folder being analysed has another state; an empty name stands for all of them.
    void stateChanged(const QString &fileName);

private:
    struct Request {
        QString folder;
        bool force = false;
        Scored onScores;
        Done onDone;
    };
    void start(const Request &request);
    void finish(bool changed);
    void stopWith(const QString &message);
    void leaveBehind();
    void listWaiting();
    void releaseModelsLater();

    void handle(const NativeAnalyzer::Event &event, const QSet<QString> &files, qint64 job);
    void apply(const NativeAnalyzer::Start &event);
    void apply(const NativeAnalyzer::Status &event);
    void apply(const NativeAnalyzer::Processing &event);
    void apply(const NativeAnalyzer::Failed &event);
    void apply(const NativeAnalyzer::Progress &event);
    void apply(const NativeAnalyzer::Scores &event);
    void apply(const NativeAnalyzer::Done &event);
    void apply(const NativeAnalyzer::Error &event);
    void apply(const NativeAnalyzer::Cancelled &event);
    template <typename T>
    void set(T &member, const T &value, void (EngineRunner::*changed)());

    const AnalysisParts m_parts;
    bool m_running = false;
    double m_progress = 0;
    QString m_message;
    QString m_lastError;
    QMap<QString, FileStatus> m_failures;
    bool m_trainingTaste = false;
    AnalysisQueue *m_jobs;
    BackgroundGate m_gate;

    qint64 m_job = 0; // number of the running analysis: events of earlier ones are dropped
    Request m_request;
    QList<Request> m_queue;
    QSet<QString> m_pendingFiles;
    QSet<QString> m_processingFiles;
    QSet<QString> m_doneFiles;
    DelayedCall m_release;

    std::stop_source m_stop; // of the running analysis
    std::stop_source m_stopTraining;
    std::chrono::milliseconds m_patience = std::chrono::seconds(10);
    DelayedCall m_ending;
    std::unique_ptr<SerialQueue> m_analysis;
    std::vector<std::unique_ptr<SerialQueue>> m_hanging; // those of analyses that were left behind
    SerialQueue m_training{QStringLiteral("taste")};
};
