#include "Library/PhotoFiles/LatestDecisions.h"

#include "Library/Library.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/PhotoFiles/FileWork.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/StatusNotes.h"

LatestDecisions::LatestDecisions(Library *library) : QObject(library), m_library(library)
{
    connect(library->loading(), &Loading::opening, this, [this] { m_act = {}; });
    connect(library->reloading(), &Reloading::loaded, this, [this](bool scoresOnly) {
        m_areDecisionsRead |= !scoresOnly;
        actWhenRead();
    });
    connect(library->edits(), &PhotoEdits::loaded, this, &LatestDecisions::actWhenRead);
    connect(library->reloading(), &Reloading::isReadingChanged, this, [this, library] {
        if (!m_act || library->reloading()->isReading() || !library->reloading()->isUnreadable())
            return;
        m_act = {};
        library->status()->flash(tr("The photos' folder can't be read now. Nothing was done."));
    });
}

void LatestDecisions::then(std::function<void()> act)
{
    if (m_act || m_library->fileWork()->isRunning())
        return m_library->status()->flash(
            tr("Quirn is still working on the photo files. Try again when that is done."));
    m_act = std::move(act);
    m_areDecisionsRead = false;
    m_library->reloading()->reload();
}

void LatestDecisions::actWhenRead()
{
    if (!m_act || !m_areDecisionsRead || m_library->reloading()->isReading() || m_library->edits()->isLoading())
        return;
    std::exchange(m_act, {})();
}
