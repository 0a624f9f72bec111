#include "Library/PhotoFiles/LatestDecisions.h"

#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/PhotoFiles/FileWork.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/StatusNotes.h"

LatestDecisions::LatestDecisions(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    connect(parts.loading, &Loading::opening, this, [this] {
        if (std::exchange(m_act, {}))
            giveUp();
    });
    connect(parts.reloading, &Reloading::loaded, this, [this](bool scoresOnly) {
        m_areDecisionsRead |= !scoresOnly;
        actWhenRead();
    });
    connect(parts.edits, &PhotoEdits::loaded, this, &LatestDecisions::actWhenRead);
    connect(parts.reloading, &Reloading::isReadingChanged, this, [this] {
        if (!m_act || m_parts.reloading->isReading() || !m_parts.reloading->isUnreadable())
            return;
        m_act = {};
        m_parts.status->flash(tr("The photos' folder can't be read now. Nothing was done."));
    });
}

bool LatestDecisions::canBeRead() const
{
    return m_parts.reloading->isComplete() && !m_parts.loading->offline();
}

QString LatestDecisions::place() const
{
    return m_parts.loading->folder() + u'\n' + m_parts.loading->collectionID();
}

void LatestDecisions::giveUp()
{
    m_parts.status->flash(tr("Other photos were opened meanwhile. Nothing was done."));
}

void LatestDecisions::then(const QString &place, Act act)
{
    if (place != this->place())
        return giveUp();
    if (m_act || m_parts.fileWork->isRunning())
        return m_parts.status->flash(tr("Quirn is still working on the photo files. Try again when that is done."));
    m_act = std::move(act);
    m_areDecisionsRead = false;
    tellOfReading(std::chrono::milliseconds(500));
    m_parts.reloading->reload();
}

// With a whole library on show it takes many seconds: longer than a note stands.
void LatestDecisions::tellOfReading(std::chrono::milliseconds pause)
{
    m_longReading.after(pause, [this] {
        if (!m_act)
            return;
        m_parts.status->flash(tr("Reading the latest stars and flags first…"));
        tellOfReading(std::chrono::seconds(5));
    });
}

bool LatestDecisions::isReading() const
{
    return m_parts.reloading->isReading() || m_parts.edits->isLoading();
}

void LatestDecisions::actWhenRead()
{
    if (!m_act || !m_areDecisionsRead || isReading())
        return;
    m_look.start(
        Threads::pool(Urgency::User), [job = m_parts.reloading->job()](std::stop_token) { return job.lookAtAll(); },
        [this](const FileLook &look) { act(look); });
}

// Decisions go by the names of photos. Where another program has just given such a name to another photo, that one's
// file would get them.
void LatestDecisions::act(const FileLook &look)
{
    if (!m_act || isReading()) // its end leads here again
        return;
    if (look.renamed.isEmpty())
        return std::exchange(m_act, {})(look.now);
    if (m_parts.loading->listing()) { // the catalog has to find out first
        m_act = {};
        return m_parts.status->flash(
            tr("Another program has just renamed photos here. Nothing was done. Try again in a moment."));
    }
    m_parts.reloading->follow(look);
    actWhenRead();
}
