#include "Engine/EngineRunner.h"

#include "Engine/AnalysisQueue.h"

EngineRunner::EngineRunner(const AnalysisParts &, QObject *parent) : QObject(parent), m_jobs(new AnalysisQueue(this)) {}

EngineRunner::~EngineRunner() = default;

void EngineRunner::analyze(const QString &folder, bool, Scored, Done onDone)
{
    onDone({folder, false, tr("Photos can't be analyzed yet")});
}

void EngineRunner::cancel() {}

void EngineRunner::trainTaste(const QStringList &, const QString &, const GroupingParams &,
                              std::function<void()> onDone)
{
    onDone();
}

EngineRunner::FileState EngineRunner::state(const QString &, const QString &) const
{
    return FileState::None;
}
