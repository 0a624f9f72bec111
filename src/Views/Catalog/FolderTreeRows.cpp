#include "Views/Catalog/FolderTreeRows.h"

#include "Catalog/Catalog.h"
#include "Catalog/RootAccess.h"
#include "Engine/Analysis/AnalysisQueue.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Library/UserPrompts.h"
#include "Photos/InterfaceLocale.h"
#include "Views/Catalog/AccessHelp.h"

#include <QPointer>
#include <algorithm>

namespace
{
QString number(int count)
{
    return interfaceLocale().toString(count);
}

FolderState::Mark markOf(CatalogFolder::Analysis analysis)
{
    switch (analysis) {
    case CatalogFolder::Analysis::NewPhotos:
        return FolderState::NewPhotos;
    case CatalogFolder::Analysis::Unrated:
        return FolderState::Unrated;
    case CatalogFolder::Analysis::Done:
        return FolderState::Done;
    case CatalogFolder::Analysis::None:
        break;
    }
    return FolderState::NoMark;
}
} // namespace

void FolderTreeRows::setJobs(AnalysisQueue *jobs)
{
    if (jobs == m_jobs)
        return;
    m_jobs = jobs;
    if (jobs) {
        connect(jobs, &AnalysisQueue::currentChanged, this, &FolderTreeRows::updateSoon);
        connect(jobs, &AnalysisQueue::waitingChanged, this, &FolderTreeRows::updateSoon);
    }
    Q_EMIT jobsChanged();
}

void FolderTreeRows::connectTo(Catalog *catalog)
{
    connect(catalog, &Catalog::pendingChanged, this, &FolderTreeRows::updateSoon);
    connect(catalog, &Catalog::accessChanged, this, &FolderTreeRows::updateSoon);
    connect(catalog, &Catalog::progressChanged, this, [this] {
        if (!m_catalog->pending().isEmpty())
            updateSoon(); // it shows how many photos there are so far
    });
}

void FolderTreeRows::update()
{
    m_state = m_catalog->state();
    revealCurrent();
    m_rows.clear();
    for (const qint64 top : m_state->tree)
        append(top, 1);
    m_pending = m_catalog->pending();
    m_pending.removeIf([this](const QString &path) {
        return std::any_of(m_rows.begin(), m_rows.end(),
                           [&](const Row &row) { return m_state->folderPath(row.folder) == path; });
    });
}

// The folder on show is seen in the tree, unless the user folds it away.
void FolderTreeRows::revealCurrent()
{
    const std::optional<qint64> current = m_catalog->currentFolder();
    if (std::exchange(m_revealed, current) == current || !current)
        return;
    for (auto parent = m_state->folders.value(*current).parentID; parent;
         parent = m_state->folders.value(*parent).parentID)
        m_unfolded << QString::number(*parent);
}

void FolderTreeRows::append(qint64 id, int depth)
{
    const CatalogFolder folder = m_state->folders.value(id);
    if (m_catalog->isRemoving(folder))
        return;
    m_rows.append({id, depth});
    if (m_unfolded.contains(QString::number(id))) {
        for (const qint64 child : folder.children)
            append(child, depth + 1);
    }
}

CatalogRow FolderTreeRows::row(int index) const
{
    if (index < 0 || index >= count())
        return {};
    if (index >= m_rows.size())
        return pendingRow(m_pending[index - m_rows.size()]);
    const CatalogFolder folder = m_state->folders.value(m_rows[index].folder);
    CatalogRow row;
    row.id = QString::number(folder.id);
    row.title = folder.name;
    row.depth = m_rows[index].depth;
    row.path = m_state->folderPath(folder.id);
    row.away = row.path.isEmpty() || m_catalog->access().missing().contains(folder.id);
    row.locked = m_catalog->access().unreadable().contains(folder.id);
    row.current = m_catalog->currentFolder() == folder.id && m_catalog->currentCollection().isEmpty();
    row.folds = !folder.children.isEmpty();
    row.unfolded = m_unfolded.contains(row.id);
    const bool isDrive = !folder.parentID && folder.relPath.isEmpty();
    row.symbol = row.away && !folder.parentID ? QStringLiteral("drive-away")
                 : isDrive                    ? QStringLiteral("drive")
                 : row.current                ? QStringLiteral("folder-filled")
                                              : QStringLiteral("folder");
    if (folder.photoCount > 0) {
        row.count = number(folder.photoCount);
        row.mark = markOf(folder.analysis());
        row.activity = activity(row.path);
    }
    row.tip = tip(folder, row);
    if (folder.totalCount == 0 && !row.path.isEmpty() && m_catalog->pending().contains(row.path))
        showPending(row);
    return row;
}

CatalogRow FolderTreeRows::pendingRow(const QString &path) const
{
    CatalogRow row;
    row.id = path;
    row.path = path;
    row.title = FileNames::nameOf(path).isEmpty() ? path : FileNames::nameOf(path);
    row.depth = 1;
    row.current = m_library && m_library->loading()->isCurrent(path);
    row.symbol = row.current ? QStringLiteral("folder-filled") : QStringLiteral("folder");
    showPending(row);
    return row;
}

void FolderTreeRows::showPending(CatalogRow &row) const
{
    const CatalogNote note = m_catalog->note(row.path);
    row.count = note.count > 0 ? number(note.count) : QString();
    row.activity = FolderState::Waiting;
    row.joining = true;
    row.tip = tr("Being added to the Library. Its subfolders and counts appear once it's indexed.");
}

FolderState::Activity FolderTreeRows::activity(const QString &path) const
{
    if (!m_jobs || path.isEmpty())
        return FolderState::Idle;
    return m_jobs->isAnalyzing(path) ? FolderState::Analyzing
           : m_jobs->isWaiting(path) ? FolderState::Waiting
                                     : FolderState::Idle;
}

QString FolderTreeRows::tip(const CatalogFolder &folder, const CatalogRow &row) const
{
    if (row.locked)
        return tr("Quirn isn't allowed to open %1. Click to give access; its photos and decisions are kept.")
            .arg(folder.name);
    if (row.path.isEmpty())
        return tr("%1: drive not connected (its photos open from the Library's previews)").arg(folder.name);
    if (row.away)
        return CatalogNote{CatalogNote::Missing, folder.name}.text();
    QStringList lines{row.path};
    if (folder.photoCount > 0) {
        const QString state =
            folder.analyzedCount == 0 ? tr("not analyzed yet")
            : folder.analyzedCount < folder.photoCount
                ? tr("%1 new since the last analysis").arg(number(folder.photoCount - folder.analyzedCount))
            : folder.ratedCount < folder.photoCount
                ? tr("all analyzed, %1 without a final rating").arg(number(folder.photoCount - folder.ratedCount))
                : tr("all analyzed and rated");
        lines << tr("%Ln photo(s), %1", "", folder.photoCount).arg(state);
    }
    if (row.activity != FolderState::Idle)
        lines << (row.activity == FolderState::Analyzing
                      ? tr("Being analyzed (people, topics, sharpness…)")
                      : tr("Waiting to be analyzed: folders are analyzed one at a time, this one is in the queue"));
    if (folder.photoCount < folder.totalCount)
        lines << tr("%1 with subfolders (%2 analyzed)").arg(number(folder.totalCount), number(folder.totalAnalyzed));
    return lines.join(u'\n');
}

void FolderTreeRows::open(int index)
{
    const CatalogRow row = this->row(index);
    if (!m_library || row.id.isEmpty())
        return;
    if (index >= m_rows.size()) {
        if (!row.current)
            m_library->loading()->open(row.path);
    } else if (row.locked) {
        giveAccess(row.id);
    } else {
        m_library->loading()->openCatalogFolder(row.id.toLongLong());
    }
}

void FolderTreeRows::remove(const QString &id)
{
    m_catalog->removeFolder(id.toLongLong());
}

void FolderTreeRows::giveAccess(const QString &id)
{
    UserPrompts *prompts = m_library ? m_library->services().prompts : nullptr;
    const QSet<qint64> &unreadable = m_catalog->access().unreadable();
    if (!prompts || unreadable.isEmpty())
        return;
    const qint64 first = *std::min_element(unreadable.begin(), unreadable.end());
    const QString folder = m_state->folderPath(id.isEmpty() ? first : id.toLongLong());
    AccessHelp::offer(folder, prompts, [catalog = QPointer(m_catalog)] {
        if (catalog)
            catalog->rescan();
    });
}
