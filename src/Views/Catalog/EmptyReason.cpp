#include "Views/Catalog/EmptyReason.h"

#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Reading/Rescan.h"
#include "Views/Catalog/AccessHelp.h"

#include <QPointer>

void EmptyReason::setCatalog(Catalog *catalog)
{
    m_catalog = catalog;
    if (catalog)
        connect(catalog, &Catalog::noteChanged, this, &EmptyReason::changed);
    Q_EMIT changed();
}

void EmptyReason::setLibrary(Library *library)
{
    m_library = library;
    if (library) {
        connect(library->reloading(), &Reloading::isUnreadableChanged, this, &EmptyReason::look);
        connect(library->loading(), &Loading::openChanged, this, &EmptyReason::look);
    }
    look();
}

// Only a folder that can't be read has something to tell.
void EmptyReason::look()
{
    m_looking.cancel();
    m_rights = {};
    Q_EMIT changed();
    const QString folder = m_library ? m_library->loading()->folder() : QString();
    if (folder.isEmpty() || !m_library->reloading()->isUnreadable())
        return;
    const auto find = [folder](std::stop_token) { return AccessHelp::rightsOf(folder); };
    m_looking.start(Threads::pool(Urgency::User), find, [this](const FolderRights &rights) {
        m_rights = rights;
        Q_EMIT changed();
    });
}

QString EmptyReason::text() const
{
    const QString rights = AccessHelp::text(m_rights);
    return rights.isEmpty() && m_catalog ? m_catalog->currentNote().text() : rights;
}

bool EmptyReason::isReading() const
{
    const auto kind = m_catalog ? m_catalog->currentNote().kind : CatalogNote::Nothing;
    return m_rights.kind == FolderRights::Fine && (kind == CatalogNote::Reading || kind == CatalogNote::Mending);
}

void EmptyReason::giveAccess()
{
    if (UserPrompts *prompts = m_library ? m_library->services().prompts : nullptr)
        AccessHelp::offer(m_library->loading()->folder(), prompts, [self = QPointer(this)] {
            if (self)
                self->m_library->loading()->reopen();
        });
}
