#include "Library/Reading/Loading.h"

#include "Files/FolderHistory.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/StatusNotes.h"
#include "Photos/Setting.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/StepTimer.h"

#include <QPointer>
#include <algorithm>

Loading::Loading(const Parts &parts, QObject *parent)
    : QObject(parent), m_parts(parts), m_place{.withSubfolders = parts.settings->get(Setting::includeSubfolders)},
      m_listing(new OpenListing(m_place, parts.catalog, this))
{
    connect(parts.reloading, &Reloading::loaded, this, &Loading::afterFirstRead);
    connect(parts.reloading, &Reloading::isReadingChanged, this, &Loading::isLoadingListingChanged);
    connect(m_listing, &OpenListing::arrived, this, &Loading::listed);
    connect(m_listing, &OpenListing::countsChanged, this, &Loading::isLoadingListingChanged);
    connect(m_listing, &OpenListing::changed, this, &Loading::showListing);
    connect(m_listing, &OpenListing::found, this, [this](const QString &folder) {
        const Photo *selected = m_parts.selection->selected();
        const QString photo = selected ? folder + selected->path.mid(m_place.folder.size()) : QString();
        open(folder);
        m_parts.reloading->selectAgain(photo);
    });
    connect(m_listing, &OpenListing::away, this,
            [this](const QString &folder, std::optional<qint64> folderID) { load(folder, {}, folderID); });
}

bool Loading::isCurrent(const QString &folder) const
{
    return !m_place.folder.isEmpty() && m_place.folder == FileNames::standardized(folder);
}

bool Loading::isShown(const QString &folder) const
{
    const QString path = FileNames::standardized(folder);
    const QList<FolderSource> &sources = m_parts.sources->list();
    return isOpen() &&
           std::any_of(sources.begin(), sources.end(), [&](const FolderSource &source) { return source.path == path; });
}

bool Loading::acceptsDecisions() const
{
    if (m_place.isOffline)
        m_parts.status->flashOffline();
    return !m_place.isOffline;
}

bool Loading::isLoadingListing() const
{
    return m_isOpening || m_listing->isWaiting() || (m_parts.reloading->isReading() && m_parts.photos->count() == 0);
}

void Loading::setIncludeSubfolders(bool on)
{
    if (m_place.withSubfolders == on)
        return;
    m_place.withSubfolders = on;
    m_parts.settings->set(Setting::includeSubfolders, on);
    Q_EMIT includeSubfoldersChanged();
    reopen();
}

void Loading::open(const QString &path, std::optional<bool> analyze)
{
    const QString folder = FileNames::standardized(path);
    StepTimer::click(QStringLiteral("open ") + FileNames::nameOf(folder));
    m_parts.view->leaveOtherScreens();
    m_parts.view->requestFocus();
    m_parts.catalog->setCurrentCollection({});
    load(folder, {}, {});
    m_analyze = m_place.withSubfolders ? std::optional(false) : analyze;
    if (m_parts.history)
        m_parts.history->opened(folder);
}

// What is open stays open, with all that can be undone there.
void Loading::comeBack(const QString &folder)
{
    if (!isCurrent(folder) || m_place.isOffline)
        return open(folder);
    newWish();
    m_parts.view->leaveOtherScreens();
    m_parts.view->requestFocus();
    m_parts.reloading->reload();
}

void Loading::openNamed(const QString &path)
{
    if (!Photo::isPhotoName(FileNames::nameOf(path)))
        return comeBack(path);
    const auto isFolder = [path](std::stop_token) {
        const auto status = Files::status(path);
        return status && status->kind == FileStatus::Kind::Folder;
    };
    m_probe.start(Threads::pool(Urgency::User), isFolder, [this, path](bool isFolder) {
        if (isFolder)
            return comeBack(path);
        const QString folder = FileNames::folderOf(path);
        m_parts.view->isOpen(ViewState::Screen::Review) ? open(folder) : comeBack(folder); // it would hide the photo
        m_parts.reloading->selectNamed(path);
        m_parts.view->setViewMode(ViewState::ViewMode::Photo);
    });
}

void Loading::openCatalogFolder(qint64 id)
{
    m_parts.view->leaveOtherScreens();
    m_parts.view->setViewMode(ViewState::ViewMode::Grid);
    m_parts.view->requestFocus();
    const QString path = m_parts.catalog->folderPath(id);
    if (!path.isEmpty()) {
        if (!isCurrent(path) || m_place.isOffline)
            open(path);
        return;
    }
    const QString lastPath = m_parts.catalog->lastKnownPath(id);
    if (lastPath.isEmpty() || (isCurrent(lastPath) && m_place.isOffline))
        return;
    m_parts.catalog->setCurrentCollection({});
    load(FileNames::standardized(lastPath), {}, id);
}

void Loading::openCollection(const LibraryCollection &collection)
{
    StepTimer::click(QStringLiteral("open ") + collection.id());
    m_parts.view->leaveOtherScreens();
    m_parts.view->setViewMode(ViewState::ViewMode::Grid);
    m_parts.view->requestFocus();
    m_parts.catalog->setCurrentCollection(collection.id());
    load({}, collection, {});
}

int Loading::newWish()
{
    m_probe.cancel();
    return ++m_wishes;
}

void Loading::openAdded(const QString &folder, bool hasOwnPhotos)
{
    // Who has asked for the subfolders too wants to see photos, not that there are none beside them.
    if (!hasOwnPhotos && !std::exchange(m_place.withSubfolders, true)) {
        m_parts.settings->set(Setting::includeSubfolders, true);
        Q_EMIT includeSubfoldersChanged();
    }
    open(folder, false);
}

void Loading::reopenLastFolder()
{
    if (isOpen() || !m_parts.history)
        return;
    const QString name = m_parts.history->lastName();
    m_parts.history->lastFolder([self = QPointer<Loading>(this), name](const QString &folder) {
        if (self && folder.isEmpty() && !name.isEmpty())
            return self->openMoved(name);
        if (!self || folder.isEmpty())
            return;
        self->m_probe.start(
            Threads::pool(Urgency::User),
            [folder, below = self->m_place.withSubfolders](std::stop_token) {
                return FolderReading::holdsPhotos(folder, below);
            },
            [self, folder](bool found) {
                if (found && !self->isOpen())
                    self->open(folder);
            });
    });
}

// The folder was renamed or moved while the program was closed, or its drive is away.
void Loading::openMoved(const QString &folder)
{
    m_parts.catalog->listing({.folder = folder}, [self = QPointer(this), folder](const auto &listing) {
        if (!self || self->isOpen() || !listing)
            return;
        if (!listing->online)
            return self->load(folder, {}, listing->folderID);
        self->m_parts.catalog->findMoved(folder, [self](const QString &now) {
            if (self && !self->isOpen() && !now.isEmpty())
                self->open(now);
        });
    });
}

void Loading::reopen()
{
    if (!isOpen())
        return;
    const Photo *selected = m_parts.selection->selected();
    const QString path = selected ? selected->path : QString();
    load(m_place.folder, m_place.collection, m_place.isOffline ? m_listing->folderID() : std::nullopt);
    m_parts.reloading->selectAgain(path);
}

void Loading::load(const QString &folder, const std::optional<LibraryCollection> &collection,
                   std::optional<qint64> offlineFolderID)
{
    Q_EMIT leaving();
    newWish();
    m_isOpening = true;
    const bool isOther = m_place.folder != folder || m_place.collection != collection;
    const auto place = [this] { return m_place.folder + u'\n' + collectionID(); };
    if (const Photo *selected = m_parts.selection->selected())
        m_leftAt.insert(place(), selected->path);
    const bool wasOffline = std::exchange(m_place.isOffline, offlineFolderID.has_value());
    m_place.folder = folder;
    m_place.collection = collection;
    m_listing->clear(offlineFolderID);
    m_analyze = false;
    m_isFirstRead = true;
    m_parts.reloading->clear();
    m_parts.reloading->selectAgain(m_leftAt.value(place()));
    m_parts.sources->set(collection ? QList<FolderSource>() : QList<FolderSource>{{folder, {}}});
    m_parts.sources->setOffline(m_place.isOffline);
    Q_EMIT opening();
    if (isOther)
        Q_EMIT openChanged();
    Q_EMIT collectionTitleChanged();
    if (m_place.isOffline != wasOffline)
        Q_EMIT offlineChanged();
    StepTimer::mark(QStringLiteral("load: reset, folder watcher"));

    if (m_listing->isWaiting())
        m_listing->fetchListing();
    else
        m_parts.reloading->reload();
    m_isOpening = false;
    Q_EMIT isLoadingListingChanged();
}

void Loading::showListing()
{
    if (!listing() && m_place.withSubfolders && !m_place.isOffline)
        m_parts.status->flash(tr("Subfolders show once this folder is in the Library (indexing…)"));
    m_parts.reloading->relist();
    Q_EMIT isLoadingListingChanged();
}

void Loading::renameCollection(const QString &title)
{
    if (!m_place.collection || m_place.collection->title == title)
        return;
    m_place.collection->title = title;
    Q_EMIT collectionTitleChanged();
}

// A folder that is opened is brought up to date when it was analysed before, or when that was asked for.
void Loading::afterFirstRead()
{
    if (!std::exchange(m_isFirstRead, false))
        return;
    if (m_analyze.value_or(m_parts.reloading->wasAnalyzed()))
        Q_EMIT analysisWanted();
    m_listing->identify();
}
