#include "Library/Reading/Loading.h"

#include "Files/FolderHistory.h"
#include "Files/FolderWatcher.h"
#include "Images/FaceCropper.h"
#include "Library/Library.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Reloading.h"
#include "Library/Reading/Rescan.h"
#include "Library/Shown/Grouping.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/StatusNotes.h"
#include "Library/UserPrompts.h"
#include "Photos/Setting.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/StepTimer.h"

#include <QPointer>
#include <QSet>
#include <algorithm>

namespace
{
bool hasSubfolders(const QString &folder)
{
    const auto entries = Files::entries(folder);
    return entries && std::any_of(entries->begin(), entries->end(), [](const FolderEntry &entry) {
               return entry.status.kind == FileStatus::Kind::Folder;
           });
}

// A large tree is taken to hold photos: looking through all of it would hold up the start.
bool holdsPhotos(const QString &folder, bool below)
{
    if (!below) {
        const auto files = FolderReading::photoFiles(folder);
        return files && !files->isEmpty();
    }
    int seen = 0;
    bool found = false;
    Files::walk(folder, [&](const QString &path, const FileStatus &status) {
        found = ++seen > 5000 || (status.kind == FileStatus::Kind::File && Photo::isPhotoName(FileNames::nameOf(path)));
        return !found;
    });
    return found;
}

} // namespace

Loading::Loading(Library *library)
    : QObject(library), m_library(library),
      m_includeSubfolders(library->services().settings->get(Setting::includeSubfolders))
{
    connect(library->reloading(), &Reloading::loaded, this, &Loading::afterFirstRead);
    connect(library->reloading(), &Reloading::isReadingChanged, this, &Loading::isLoadingListingChanged);
    // A folder that was away may have come back as another one.
    connect(library->reloading(), &Reloading::isUnreadableChanged, this, [this] {
        if (!m_library->reloading()->isUnreadable())
            watch();
    });
}

Loading::~Loading() = default;

bool Loading::isCurrent(const QString &folder) const
{
    return !m_folder.isEmpty() && m_folder == FileNames::standardized(folder);
}

bool Loading::isShown(const QString &folder) const
{
    const QString path = FileNames::standardized(folder);
    const QList<FolderSource> &sources = m_library->sources()->list();
    return isOpen() &&
           std::any_of(sources.begin(), sources.end(), [&](const FolderSource &source) { return source.path == path; });
}

bool Loading::acceptsDecisions() const
{
    if (m_offline)
        m_library->status()->flashOffline();
    return !m_offline;
}

std::optional<CatalogRef> Loading::catalogRef(const QString &photoID) const
{
    if (m_listing) {
        for (const CatalogListing::Entry &entry : m_listing->entries) {
            if (photoID.endsWith(entry.name) && entry.photoID() == photoID)
                return entry.ref;
        }
    }
    return {};
}

void Loading::removeFromListing(const QSet<QString> &photoIDs)
{
    if (m_listing)
        m_listing->entries.removeIf([&](const auto &entry) { return photoIDs.contains(entry.photoID()); });
}

bool Loading::isLoadingListing() const
{
    return m_isOpening || m_isWaitingForListing ||
           (m_library->reloading()->isReading() && m_library->photos()->count() == 0);
}

void Loading::setIncludeSubfolders(bool on)
{
    if (m_includeSubfolders == on)
        return;
    m_includeSubfolders = on;
    m_library->services().settings->set(Setting::includeSubfolders, on);
    Q_EMIT includeSubfoldersChanged();
    reopen();
}

void Loading::open(const QString &path, std::optional<bool> analyze)
{
    const QString folder = FileNames::standardized(path);
    StepTimer::click(QStringLiteral("open ") + FileNames::nameOf(folder));
    m_library->view()->leaveOtherScreens();
    m_library->view()->requestFocus();
    m_library->catalog()->setCurrentCollection({});
    load(folder, {}, {});
    m_analyze = m_includeSubfolders ? std::optional(false) : analyze;
    if (m_library->services().history)
        m_library->services().history->opened(folder);
}

void Loading::openNamed(const QString &path)
{
    if (!Photo::isPhotoName(FileNames::nameOf(path)))
        return open(path);
    const auto isFolder = [path](std::stop_token) {
        const auto status = Files::status(path);
        return status && status->kind == FileStatus::Kind::Folder;
    };
    m_probe.start(Threads::pool(Urgency::User), isFolder, [this, path](bool isFolder) {
        if (isFolder)
            return open(path);
        open(FileNames::folderOf(path));
        m_library->reloading()->selectAgain(path);
        m_library->view()->setViewMode(ViewState::ViewMode::Photo);
    });
}

void Loading::openCatalogFolder(qint64 id)
{
    m_library->view()->leaveOtherScreens();
    m_library->view()->setViewMode(ViewState::ViewMode::Grid);
    m_library->view()->requestFocus();
    const QString path = m_library->catalog()->folderPath(id);
    if (!path.isEmpty()) {
        if (!isCurrent(path) || m_offline)
            open(path);
        return;
    }
    const QString lastPath = m_library->catalog()->lastKnownPath(id);
    if (lastPath.isEmpty() || (isCurrent(lastPath) && m_offline))
        return;
    m_library->catalog()->setCurrentCollection({});
    load(FileNames::standardized(lastPath), {}, id);
}

void Loading::openCollection(const LibraryCollection &collection)
{
    StepTimer::click(QStringLiteral("open ") + collection.id());
    m_library->view()->leaveOtherScreens();
    m_library->view()->setViewMode(ViewState::ViewMode::Grid);
    m_library->view()->requestFocus();
    m_library->catalog()->setCurrentCollection(collection.id());
    load({}, collection, {});
}

void Loading::importFolder()
{
    UserPrompts *prompts = m_library->services().prompts;
    if (!prompts)
        return;
    prompts->chooseFolder(tr("Import"), false, [this, prompts](const QString &chosen) {
        if (chosen.isEmpty())
            return;
        const QString folder = FileNames::standardized(chosen);
        const auto found = [this, prompts, folder, wish = newWish()](bool hasSubfolders) {
            if (!hasSubfolders)
                return addFolder(folder, false, wish);
            const Question question{
                tr("Import the subfolders of “%1” too?").arg(FileNames::nameOf(folder)),
                tr("With them, every subfolder joins the Library and is analyzed. You can remove any of them "
                   "later from the Library (right-click)."),
                {tr("Import All Subfolders"), tr("Only This Folder")},
                true};
            prompts->ask(question, [self = QPointer<Loading>(this), folder](const Answer &answer) {
                if (self && !answer.cancelled)
                    self->addFolder(folder, answer.choice == 0, self->newWish());
            });
        };
        ask([folder] { return hasSubfolders(folder); }, found);
    });
}

int Loading::newWish()
{
    m_probe.cancel();
    return ++m_wishes;
}

void Loading::ask(const std::function<bool()> &question, const std::function<void(bool)> &answer)
{
    Threads::pool(Urgency::User)->start([self = QPointer<Loading>(this), question, answer] {
        Threads::onMain([self, answer, isSo = question()] {
            if (self)
                answer(isSo);
        });
    });
}

void Loading::addFolder(const QString &folder, bool recursive, int wish)
{
    m_library->catalog()->add(folder, recursive,
                              [self = QPointer<Loading>(this), folder, recursive](const QStringList &indexed) {
                                  if (!self || !recursive)
                                      return;
                                  for (const QString &path : indexed) {
                                      if (path == folder)
                                          continue;
                                      if (FolderHistory *history = self->m_library->services().history)
                                          history->remember(path);
                                      self->m_library->analysis()->run(path, false);
                                  }
                              });
    const auto hasOwnPhotos = [folder, recursive] { return !recursive || holdsPhotos(folder, false); };
    ask(hasOwnPhotos, [this, folder, wish](bool found) {
        if (wish == m_wishes)
            openAdded(folder, found);
        else if (FolderHistory *history = m_library->services().history)
            history->remember(folder);
        m_library->analysis()->run(folder, false);
    });
}

void Loading::openAdded(const QString &folder, bool hasOwnPhotos)
{
    // Who has asked for the subfolders too wants to see photos, not that there are none beside them.
    if (!hasOwnPhotos && !std::exchange(m_includeSubfolders, true)) {
        m_library->services().settings->set(Setting::includeSubfolders, true);
        Q_EMIT includeSubfoldersChanged();
    }
    open(folder, false);
}

void Loading::reopenLastFolder()
{
    if (isOpen() || !m_library->services().history)
        return;
    const QString name = m_library->services().history->lastName();
    m_library->services().history->lastFolder([self = QPointer<Loading>(this), name](const QString &folder) {
        if (self && folder.isEmpty() && !name.isEmpty())
            return self->openMoved(name);
        if (!self || folder.isEmpty())
            return;
        self->m_probe.start(
            Threads::pool(Urgency::User),
            [folder, below = self->m_includeSubfolders](std::stop_token) { return holdsPhotos(folder, below); },
            [self, folder](bool found) {
                if (found && !self->isOpen())
                    self->open(folder);
            });
    });
}

// The folder was renamed or moved while the program was closed, or its drive is away.
void Loading::openMoved(const QString &folder)
{
    m_library->catalog()->listing({.folder = folder}, [self = QPointer(this), folder](const auto &listing) {
        if (!self || self->isOpen() || !listing)
            return;
        if (!listing->online)
            return self->load(folder, {}, listing->folderID);
        self->m_library->catalog()->findMoved(folder, [self](const QString &now) {
            if (self && !self->isOpen() && !now.isEmpty())
                self->open(now);
        });
    });
}

void Loading::reopen()
{
    if (!isOpen())
        return;
    const Photo *selected = m_library->selection()->selected();
    const QString path = selected ? selected->path : QString();
    load(m_folder, m_collection, m_offline ? m_catalogFolderID : std::nullopt);
    m_library->reloading()->selectAgain(path);
}

void Loading::load(const QString &folder, const std::optional<LibraryCollection> &collection,
                   std::optional<qint64> offlineFolderID)
{
    Q_EMIT leaving();
    newWish();
    m_isOpening = true;
    const bool isOther = m_folder != folder || m_collection != collection;
    const auto place = [this] { return m_folder + u'\n' + collectionID(); };
    if (const Photo *selected = m_library->selection()->selected())
        m_leftAt.insert(place(), selected->path);
    const bool wasOffline = std::exchange(m_offline, offlineFolderID.has_value());
    if (isOther)
        trimCaches();
    ++m_listingRequest;
    m_watcher.reset();
    m_folder = folder;
    m_collection = collection;
    m_catalogFolderID = offlineFolderID;
    m_isAsking = false;
    m_listing.reset();
    m_analyze = false;
    m_isFirstRead = true;
    m_isWaitingForListing = !isPlainFolder();
    m_library->reloading()->clear();
    m_library->reloading()->selectAgain(m_leftAt.value(place()));
    m_library->sources()->set(collection ? QList<FolderSource>() : QList<FolderSource>{{folder, {}}});
    m_library->sources()->setOffline(m_offline);
    Q_EMIT opening();
    if (isOther)
        Q_EMIT openChanged();
    Q_EMIT collectionTitleChanged();
    if (m_offline != wasOffline)
        Q_EMIT offlineChanged();
    watch();
    StepTimer::mark(QStringLiteral("load: reset, folder watcher"));

    if (m_isWaitingForListing)
        fetchListing();
    else
        m_library->reloading()->reload();
    m_isOpening = false;
    Q_EMIT isLoadingListingChanged();
}

void Loading::watch()
{
    m_watcher.reset();
    if (!m_offline && !m_folder.isEmpty())
        m_watcher = std::make_unique<FolderWatcher>(m_folder, [this] { m_library->rescan()->folderChanged(); });
}

void Loading::trimCaches() const
{
    if (m_library->services().pipeline)
        m_library->services().pipeline->trim(true);
    if (m_library->services().faces)
        m_library->services().faces->clear();
}

void Loading::renameCollection(const QString &title)
{
    if (!m_collection || m_collection->title == title)
        return;
    m_collection->title = title;
    Q_EMIT collectionTitleChanged();
}

void Loading::peopleChanged()
{
    const QString title = isPerson() ? m_library->peopleIndex()->titleOf(m_collection->number()) : QString();
    if (!title.isEmpty())
        renameCollection(title);
}

void Loading::fetchListing()
{
    const CatalogNeighbour::Request request{m_collection, m_offline ? QString() : m_folder,
                                            m_offline ? m_catalogFolderID : std::nullopt, m_includeSubfolders};
    m_isAskingAgain = false;
    m_isAsking = true;
    const auto answer = [self = QPointer<Loading>(this), number = ++m_listingRequest](const auto &listing) {
        if (!self || number != self->m_listingRequest)
            return;
        self->m_isAsking = false;
        self->listingArrived(listing);
        if (self->m_isAskingAgain && number == self->m_listingRequest)
            self->fetchListing();
    };
    m_library->catalog()->listing(request, answer);
}

void Loading::listingArrived(std::optional<CatalogListing> listing)
{
    if (m_offline && listing && listing->online)
        return open(listing->path);
    if (!m_offline && listing && !listing->online && !m_collection)
        return load(m_folder, {}, listing->folderID);

    if (!m_offline && !m_collection && listing)
        m_catalogFolderID = listing->folderID;
    else if (!m_offline && m_catalogFolderID)
        followDrive();

    StepTimer::done(QStringLiteral("catalog listing: %1 photos").arg(listing ? listing->entries.size() : 0));
    if (!m_isWaitingForListing) {
        if (!listing && isPerson())
            return; // can't be read now
        if (listing)
            addMovedOut(*listing);
        const bool isSame = listing && m_listing ? listing->sameFiles(*m_listing) : !listing && !m_listing;
        if (isSame && listing && (listing->awayCount != awayCount() || listing->lostCount != lostCount())) {
            m_listing = listing;
            Q_EMIT isLoadingListingChanged();
        }
        if (isSame)
            return readFacesOfPerson();
    }
    m_isWaitingForListing = false;
    m_listing = listing;
    // A collection that nobody knows any more is an empty one.
    if (!m_listing && m_collection)
        m_listing = CatalogListing();
    readFacesOfPerson();
    if (!m_listing && m_includeSubfolders && !m_offline)
        m_library->status()->flash(tr("Subfolders show once this folder is in the Library (indexing…)"));
    m_library->reloading()->reload();
    Q_EMIT isLoadingListingChanged();
}

bool Loading::isPerson() const
{
    return m_collection && m_collection->kind == LibraryCollection::Person;
}

// What the user has just moved to somebody else stays on the page, with a mark that says so.
void Loading::addMovedOut(CatalogListing &listing) const
{
    if (!isPerson() || !m_listing)
        return;
    QSet<QString> listed;
    for (const CatalogListing::Entry &entry : std::as_const(listing.entries))
        listed << entry.photoID();
    for (const CatalogListing::Entry &entry : m_listing->entries) {
        if (const QString id = entry.photoID(); !listed.contains(id) && !m_library->people()->movedTo(id).isEmpty())
            listing.entries << entry;
    }
    std::ranges::sort(listing.entries, {}, [](const auto &entry) { return std::tie(entry.dir, entry.name); });
}

void Loading::readFacesOfPerson()
{
    if (!isPerson())
        return;
    const auto answer = [self = QPointer<Loading>(this), id = m_collection->id()](const auto &faces) {
        if (self && self->collectionID() == id)
            self->m_library->people()->updateFaces(faces);
    };
    m_library->catalog()->facesOfPerson(m_collection->number(), answer);
}

// A folder that is opened is brought up to date when it was analysed before, or when that was asked for.
void Loading::afterFirstRead()
{
    if (!std::exchange(m_isFirstRead, false))
        return;
    if (m_analyze.value_or(m_library->reloading()->wasAnalyzed()))
        m_library->analysis()->analyze(false);
}

// While the drive of an open folder is away, the catalog shows its photos.
void Loading::lookForDrive()
{
    const auto answer = [self = QPointer<Loading>(this), folder = m_folder](const auto &listing) {
        if (!self || !self->isPlainFolder() || self->m_folder != folder)
            return;
        if (listing && !listing->online)
            self->load(folder, {}, listing->folderID);
        else if (listing)
            self->m_catalogFolderID = listing->folderID;
        else if (self->m_catalogFolderID)
            self->followDrive();
    };
    m_library->catalog()->listing({.folder = m_folder}, answer);
}

// The drive of the open folder is mounted elsewhere now.
void Loading::followDrive()
{
    const auto answer = [self = QPointer<Loading>(this), folder = m_folder](const auto &listing) {
        if (self && !self->m_offline && self->m_folder == folder && listing && listing->path != folder)
            listing->online ? self->open(listing->path) : self->load(listing->path, {}, listing->folderID);
    };
    m_library->catalog()->listing({.folderID = m_catalogFolderID}, answer);
}

void Loading::catalogChanged(CatalogNeighbour::Parts parts)
{
    CatalogNeighbour::Parts shown = CatalogNeighbour::Tree;
    shown.setFlag(CatalogNeighbour::Topics, m_collection && m_collection->kind == LibraryCollection::Topic);
    shown.setFlag(CatalogNeighbour::People, isPerson());
    // Several parts may be renewed at once: one answer may be too old for the last of them, not more.
    if (isOpen() && !isPlainFolder() && !m_isWaitingForListing && (parts & shown))
        m_isAsking ? void(m_isAskingAgain = true) : fetchListing();
    if (!m_folder.isEmpty() && isPlainFolder() && (parts & CatalogNeighbour::Tree))
        lookForDrive();
}

void Loading::volumeWillUnmount(const QString &mountPoint)
{
    const QString volume = FileNames::standardized(mountPoint);
    const QList<FolderSource> &sources = m_library->sources()->list();
    const bool isOnVolume = std::any_of(sources.begin(), sources.end(), [&](const FolderSource &source) {
        return FileNames::isInside(source.path, volume);
    });
    if (mountPoint.isEmpty() || !isOnVolume)
        return;
    m_library->analysis()->cancelBelow(volume);
    if (FileNames::isInside(m_folder, volume))
        m_watcher.reset();
    m_library->services().databases->release(volume);
}
