#include "Library/Reading/Analysis.h"

#include "Engine/Analysis/AnalysisQueue.h"
#include "Engine/Analysis/EngineRunner.h"
#include "Files/FolderHistory.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/StatusNotes.h"
#include "Platform/System/FileNames.h"

#include <QPointer>
#include <algorithm>

Analysis::Analysis(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    if (parts.engine)
        connect(parts.engine, &EngineRunner::cancelled, this, &Analysis::stopped);
}

void Analysis::analyze(bool force)
{
    const Loading *loading = m_parts.loading;
    if (loading->offline())
        return m_parts.status->flashOffline();
    if (!loading->isOpen())
        return;
    if (!loading->listing())
        return run(loading->folder(), force);
    for (const FolderSource &source : QList<FolderSource>(m_parts.sources->list())) {
        if (!force && !m_isFresh(source.prefix))
            continue;
        if (loading->collection() && source.prefix.isEmpty()) // the root of the disk: its photos lie below it
            continue;
        if (!source.prefix.isEmpty() && m_parts.history)
            m_parts.history->remember(source.path);
        run(source.path, force);
    }
}

void Analysis::run(const QString &folder, bool force)
{
    if (!m_parts.engine || folder.isEmpty())
        return;
    const auto scored = [self = QPointer<Analysis>(this)](const QString &path) {
        if (self && self->m_parts.loading->isShown(path))
            self->m_parts.reloading->renew(true);
    };
    const auto done = [self = QPointer<Analysis>(this)](const EngineRunner::Outcome &outcome) {
        if (!self)
            return;
        const bool isShown = self->m_parts.loading->isShown(outcome.folder);
        if (isShown && (outcome.analyzed || !outcome.error.isEmpty()))
            self->m_parts.reloading->renew();
        if (outcome.analyzed && outcome.error.isEmpty() && !self->m_parts.loading->isWhollyShown(outcome.folder))
            Q_EMIT self->analyzedElsewhere(outcome.folder);
        Q_EMIT self->finished(outcome.folder, outcome.failures);
    };
    m_parts.engine->analyze(folder, force, scored, done);
    Q_EMIT started(folder);
}

void Analysis::cancelBelow(const QString &folder)
{
    if (m_parts.engine)
        m_parts.engine->cancelBelow(folder);
}

bool Analysis::isBusyWith(const QString &folder) const
{
    return m_parts.engine && (m_parts.engine->jobs()->isAnalyzing(folder) || m_parts.engine->jobs()->isWaiting(folder));
}

bool Analysis::isBusyWithShown() const
{
    const QList<FolderSource> &sources = m_parts.sources->list();
    return std::any_of(sources.begin(), sources.end(),
                       [this](const FolderSource &source) { return isBusyWith(source.path); });
}
