#include "Library/LockedFolders.h"

#include "Files/DatabaseWriter.h"
#include "Library/StatusNotes.h"
#include "Library/UserPrompts.h"
#include "Platform/System/FileNames.h"

#include <QCoreApplication>
#include <QPointer>

namespace
{
constexpr std::chrono::milliseconds ShortPause(50);
constexpr int MostPauses = 60; // a drive that hangs keeps nobody from quitting
} // namespace

LockedFolders::LockedFolders(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    connect(parts.databases, &DatabaseWriter::lockedOut, this, [this](const QString &folder) {
        m_parts.status->flash(tr("The database of %1 is in use elsewhere. Quirn keeps your changes and tries again.")
                                  .arg(FileNames::nameOf(folder)));
    });
}

bool LockedFolders::mayEnd(const QStringList &refused)
{
    if (m_isAgreed || !m_parts.prompts)
        return true;
    if (m_isAsking)
        return false;
    // The last changes are stored in a moment, or else it is known by then that they can't be.
    m_parts.databases->setHurried(true);
    if (m_parts.databases->isWriting() && ++m_pauses < MostPauses) {
        m_later.after(ShortPause, [] { QCoreApplication::quit(); });
        return false;
    }
    const QStringList locked = m_parts.databases->locked();
    if (locked.isEmpty() && refused.isEmpty())
        return true;
    m_isAsking = true;
    const Question question{.message = tr("Quit without storing your last changes?"),
                            .info = locked.isEmpty()
                                        ? tr("Your last edits couldn't be stored in these folders: their disk may be "
                                             "full. If Quirn quits now, they are lost.")
                                        : tr("Another program is using the databases of these folders. If Quirn quits "
                                             "now, what you did there last is lost."),
                            .buttons = {tr("Quit Anyway")},
                            .cancellable = true,
                            .warning = true,
                            .destructive = true,
                            .details = locked + refused};
    m_parts.prompts->ask(question, [self = QPointer(this)](const Answer &answer) {
        if (!self)
            return;
        self->m_isAsking = false;
        self->m_pauses = 0;
        self->m_parts.databases->setHurried(false);
        self->m_isAgreed = !answer.cancelled;
        if (self->m_isAgreed)
            QCoreApplication::quit();
    });
    return false;
}
