#include "Library/Reading/Analysis.h"

#include "Engine/AnalysisQueue.h"
#include "Engine/EngineRunner.h"
#include "Files/FolderHistory.h"
#include "Library/Library.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Reading/Rescan.h"
#include "Library/StatusNotes.h"
#include "Platform/System/FileNames.h"

#include <QPointer>
#include <algorithm>

Analysis::Analysis(Library *library) : QObject(library), m_library(library) {}

EngineRunner *Analysis::engine() const
{
    return m_library->services().engine;
}

void Analysis::analyze(bool force)
{
    const Loading *loading = m_library->loading();
    if (loading->offline())
        return m_library->status()->flashOffline();
    if (!loading->isOpen())
        return;
    if (!loading->listing())
        return run(loading->folder(), force);
    for (const FolderSource &source : QList<FolderSource>(m_library->sources()->list())) {
        if (!force && !m_library->rescan()->isFresh(source.prefix))
            continue;
        if (!source.prefix.isEmpty() && m_library->services().history)
            m_library->services().history->remember(source.path);
        run(source.path, force);
    }
}

void Analysis::run(const QString &folder, bool force)
{
    if (!engine() || folder.isEmpty())
        return;
    const auto scored = [self = QPointer<Analysis>(this)](const QString &path) {
        if (self && self->m_library->loading()->isShown(path))
            self->m_library->reloading()->reload(true);
    };
    const auto done = [self = QPointer<Analysis>(this)](const EngineRunner::Outcome &outcome) {
        if (!self)
            return;
        Library *library = self->m_library;
        library->catalog()->recheck(outcome.folder);
        library->rescan()->setUnusable(outcome.folder, outcome.failures);
        const bool isShown = library->loading()->isShown(outcome.folder);
        if (isShown && (outcome.analyzed || !outcome.error.isEmpty()))
            library->reloading()->reload();
        else if (outcome.analyzed && outcome.error.isEmpty())
            Q_EMIT self->analyzedElsewhere(outcome.folder);
        Q_EMIT self->finished(outcome.folder);
        library->rescan()->rescanFolder();
    };
    engine()->analyze(folder, force, scored, done);
    if (m_library->loading()->isShown(folder))
        m_library->rescan()->setNewPhotoCount(0);
}

void Analysis::cancelBelow(const QString &folder)
{
    if (engine() && FileNames::isInside(engine()->jobs()->current(), folder))
        engine()->cancel();
}

bool Analysis::isBusyWith(const QString &folder) const
{
    return engine() && (engine()->jobs()->isAnalyzing(folder) || engine()->jobs()->isWaiting(folder));
}

bool Analysis::isBusyWithShown() const
{
    const QList<FolderSource> &sources = m_library->sources()->list();
    return std::any_of(sources.begin(), sources.end(),
                       [this](const FolderSource &source) { return isBusyWith(source.path); });
}
