#include "Catalog.h"

#include "Catalog/CatalogCrawler.h"
#include "Catalog/CatalogPictures.h"
#include "Catalog/CatalogQuestions.h"
#include "Catalog/CatalogSnapshot.h"
#include "Catalog/CrawlRules.h"
#include "Catalog/RootAccess.h"
#include "Photos/InterfaceLocale.h"
#include "Platform/System/Directories.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/MountWatcher.h"

#include <QPointer>

// What works for the catalog on threads of its own.
struct Catalog::Workers {
    Workers(Catalog *catalog, const std::function<MountTable()> &mounts);

    CatalogQuestions questions;
    std::shared_ptr<CatalogDatabase> loaded; // the loading queue's own
    SerialQueue loading{QStringLiteral("catalog.refresh")};
    CatalogCrawler crawler;
    MountWatcher drives;
};

namespace
{
// The crawler's reports, on the main thread and as long as the catalog is there.
CatalogCrawler::Reports reportsTo(Catalog *target, std::function<void(const CatalogProgress &)> progress,
                                  std::function<void()> changed, std::function<void(const QString &)> failed,
                                  std::function<void()> mended)
{
    const auto onMain = [self = QPointer(target)](const auto &call) {
        Threads::onMain([self, call] {
            if (self)
                call();
        });
    };
    return {.progress = [=](const CatalogProgress &now) { onMain([=] { progress(now); }); },
            .changed = [=] { onMain(changed); },
            .failed = [=](const QString &reason) { onMain([=] { failed(reason); }); },
            .mended = [=] { onMain(mended); },
            .moved = [=](const QList<CatalogMove> &photos) { onMain([=] { Q_EMIT target->photosMoved(photos); }); },
            .filesChanged = [=](const QStringList &folders) { onMain([=] { Q_EMIT target->filesChanged(folders); }); }};
}
} // namespace

Catalog::Workers::Workers(Catalog *catalog, const std::function<MountTable()> &mounts)
    : questions(catalog->m_directory, mounts, catalog->m_pictures),
      crawler(catalog->m_directory, mounts, catalog->m_pictures->thumbs(),
              reportsTo(
                  catalog, [catalog](const CatalogProgress &progress) { catalog->follow(progress); },
                  [catalog] {
                      Q_EMIT catalog->photosChanged();
                      catalog->refresh(All);
                  },
                  [catalog](const QString &reason) { catalog->fail(reason); },
                  [catalog] {
                      catalog->m_isMending = true;
                      Q_EMIT catalog->mended();
                  }))
{
}

Catalog::Catalog(const QString &directory, std::function<MountTable()> mounts, QObject *parent)
    : CatalogNeighbour(parent), m_directory(directory),
      m_mounts(mounts ? std::move(mounts) : std::function(&MountTable::now)),
      m_pictures(std::make_shared<CatalogPictures>(directory, m_mounts)),
      m_state(std::make_shared<const CatalogSnapshot>()), m_access(new RootAccess(this)),
      m_workers(std::make_unique<Workers>(this, m_mounts))
{
    connect(m_access, &RootAccess::changed, this, &Catalog::accessFound);
    for (const auto signal : {&Catalog::accessChanged, &Catalog::progressChanged, &Catalog::renewed,
                              &Catalog::pendingChanged, &Catalog::currentChanged})
        connect(this, signal, this, &Catalog::noteChanged);
    connect(&m_workers->drives, &MountWatcher::changed, this, [this] {
        m_mountsChanged.after(std::chrono::milliseconds(500), [this] {
            m_workers->crawler.scanAll();
            refresh(All);
        });
    });
    m_workers->crawler.open();
    if (const QString folder = qEnvironmentVariable("PICKFRAME_CATALOG_ADD"); !folder.isEmpty())
        add(FileNames::standardized(folder), true, {});
}

Catalog::~Catalog() = default;

QString Catalog::defaultDirectory()
{
    const QByteArray wanted = qgetenv("PICKFRAME_CATALOG_DIR");
    return wanted.isEmpty() ? Directories::data() + QStringLiteral("/Catalog")
                            : FileNames::standardized(FileNames::fromBytes(wanted));
}

void Catalog::follow(const CatalogProgress &progress)
{
    // Every look through the disks ends with nothing to tell.
    if (progress.step == CatalogProgress::Idle) {
        m_isLookedThrough = true;
        m_isMending = false;
    }
    m_progress = progress;
    Q_EMIT progressChanged();
}

void Catalog::fail(const QString &reason)
{
    if (std::exchange(m_failure, reason) != reason)
        Q_EMIT renewed();
}

int Catalog::unreadableCount() const
{
    return int(m_access->unreadable().size());
}

void Catalog::accessFound()
{
    const auto places = m_state->placesOf(m_access->missing());
    if (std::exchange(m_missing, places) != places) {
        m_workers->crawler.scanAll();
        refresh(All);
    }
    Q_EMIT accessChanged();
}

CatalogNote Catalog::noteOn(const CatalogRoot &root) const
{
    const CatalogVolume volume = m_state->volumes.value(root.volumeID);
    if (volume.mount.isEmpty())
        return {CatalogNote::DriveAway, volume.name};
    const CatalogFolder top = m_state->folders.value(m_state->byPath.value({root.volumeID, root.relPath}));
    if (m_access->missing().contains(top.id))
        return {CatalogNote::Missing, top.name};
    if (m_access->unreadable().contains(top.id))
        return {CatalogNote::Forbidden, top.name};
    return {};
}

CatalogNote Catalog::note(const QString &folder) const
{
    const auto place = folder.isEmpty() ? std::nullopt : m_state->locate(folder);
    const CatalogFolder known = place ? m_state->folders.value(m_state->byPath.value(*place)) : CatalogFolder();
    bool isInLibrary = false, isSeen = false;
    CatalogNote first;
    for (const CatalogRoot &root : m_state->roots) {
        if (!folder.isEmpty() && !(place && root.volumeID == place->first &&
                                   CatalogDatabase::RootRow{0, 0, root.relPath, root.recursive}.covers(place->second)))
            continue;
        const CatalogNote note = noteOn(root);
        isInLibrary = true;
        isSeen |= note.kind == CatalogNote::Nothing;
        if (first.kind == CatalogNote::Nothing)
            first = note;
    }
    if (isInLibrary && !isSeen)
        return first;
    const int found = m_progress.step == CatalogProgress::Indexing ? m_progress.done : 0;
    const bool isAdded = std::any_of(m_pending.begin(), m_pending.end(), [&](const QString &path) {
        return folder.isEmpty() || FileNames::isInside(folder == m_currentPath ? m_currentName : folder, path);
    });
    if (m_isMending && isInLibrary)
        return {CatalogNote::Mending, {}, found};
    if (isAdded || (isInLibrary && !m_isLookedThrough && known.totalCount == 0))
        return {CatalogNote::Reading, {}, found};
    return {};
}

QList<CatalogDate> Catalog::dates() const
{
    return m_state->dates;
}

QString Catalog::folderPath(qint64 id) const
{
    return m_state->folderPath(id);
}

QString Catalog::lastKnownPath(qint64 id) const
{
    return m_state->lastKnownPath(id);
}

void Catalog::startSync()
{
    m_workers->crawler.scanAll();
}

void Catalog::refresh(Parts parts)
{
    if (!m_isLoaded)
        parts = All;
    if (m_isRefreshing) {
        m_refreshAgain |= parts;
        return;
    }
    m_isRefreshing = true;
    m_workers->loading.async([this, parts, missing = m_missing] {
        Threads::stepBack(Urgency::Utility);
        std::shared_ptr<CatalogDatabase> &db = m_workers->loaded;
        if (!db) {
            const auto opened = CatalogDatabase::open(m_directory);
            db = opened ? *opened : nullptr;
        }
        auto state = db ? CatalogSnapshot::load(*db, m_mounts(), missing) : std::nullopt;
        const bool isDamaged = db && !state && db->connection().isDamaged();
        if (isDamaged)
            db.reset();
        std::shared_ptr<const CatalogSnapshot> now;
        if (state)
            now = std::make_shared<const CatalogSnapshot>(*std::move(state));
        m_pictures->forget();
        Threads::onMain([self = QPointer(this), now, parts, isDamaged] {
            if (self && isDamaged)
                self->m_workers->crawler.mend();
            if (self)
                self->loaded(now, parts);
        });
    });
}

void Catalog::loaded(std::shared_ptr<const CatalogSnapshot> state, Parts parts)
{
    if (state) {
        auto before = std::exchange(m_state, std::move(state));
        for (const CatalogVolume &volume : before->volumes) {
            if (!volume.mount.isEmpty() && m_state->volumes.value(volume.id).mount != volume.mount)
                Q_EMIT volumeLeaving(volume.mount);
        }
        m_isLoaded = true;
        dropIndexedPending();
        m_access->check(m_state);
        Threads::dispose(std::move(before));
        locateCurrent();
        Q_EMIT renewed();
        Q_EMIT partsChanged(parts);
    }
    const auto calls = std::exchange(m_afterRefresh, {});
    m_isRefreshing = false;
    for (const auto &call : calls)
        call();
    if (const Parts again = std::exchange(m_refreshAgain, {}))
        refresh(again);
}

// A refresh that runs already may have read too early.
void Catalog::afterNextRefresh(std::function<void()> call)
{
    if (!m_isRefreshing) {
        m_afterRefresh << std::move(call);
        return refresh(All);
    }
    m_afterRefresh << [self = QPointer(this), call = std::move(call)] {
        if (self) {
            self->m_afterRefresh << call;
            self->refresh(All);
        }
    };
}

void Catalog::add(const QString &folder, bool recursive, std::function<void(QStringList)> indexed)
{
    const QString path = FileNames::standardized(folder);
    if (!m_pending.contains(path)) {
        m_pending << path;
        Q_EMIT pendingChanged();
    }
    m_progress = {CatalogProgress::Adding, FileNames::nameOf(path), 0, 0};
    Q_EMIT progressChanged();
    const auto done = [self = QPointer(this), path, indexed](const QStringList &places) {
        Threads::onMain([self, path, indexed, place = places.value(0, path)] {
            if (!self)
                return;
            self->afterNextRefresh([self, path, indexed, place] {
                self->m_pending.removeAll(path);
                if (!self->m_failure.isEmpty())
                    self->follow({}); // nothing is being added
                Q_EMIT self->pendingChanged();
                if (!indexed)
                    return;
                // As the user named it, though the way there may lead through a link.
                QStringList folders = self->m_state->photoFoldersBelow(place);
                for (QString &folder : folders)
                    folder.replace(0, place.size(), path);
                indexed(folders);
            });
        });
    };
    m_workers->crawler.add({path}, recursive, done);
}

void Catalog::dropIndexedPending()
{
    const qsizetype before = m_pending.size();
    m_pending.removeIf([&](const QString &path) {
        const auto place = m_state->locate(path);
        const auto folder = place ? m_state->folders.constFind(m_state->byPath.value(*place)) : m_state->folders.cend();
        return folder != m_state->folders.cend() && folder->totalCount > 0;
    });
    if (m_pending.size() != before)
        Q_EMIT pendingChanged();
}

void Catalog::removeFolder(qint64 id)
{
    const auto folder = m_state->folders.constFind(id);
    if (folder == m_state->folders.cend())
        return;
    const std::pair key(folder->volumeID, folder->relPath);
    m_removing << key;
    m_workers->crawler.exclude(key.first, key.second, [self = QPointer(this), key] {
        Threads::onMain([self, key] {
            if (self)
                self->afterNextRefresh([self, key] {
                    self->m_removing.remove(key);
                    Q_EMIT self->renewed();
                });
        });
    });
    Q_EMIT renewed();
}

void Catalog::removeRoot(qint64 id)
{
    m_workers->crawler.remove(id, [] {});
}

bool Catalog::isRemoving(const CatalogFolder &folder) const
{
    return std::any_of(m_removing.begin(), m_removing.end(), [&](const auto &removed) {
        return removed.first == folder.volumeID && CrawlRules::isBelow(folder.relPath, removed.second);
    });
}

void Catalog::rescanUnwatched()
{
    m_workers->crawler.scanUnwatched();
    m_access->check(m_state); // a drive may have stopped answering
    // Nobody tells when a file manager connects a share.
    const auto read = [mounts = m_mounts](std::stop_token) { return mounts(); };
    m_readingMounts.start(Threads::pool(Urgency::User), read, [this](const MountTable &now) {
        const auto hasMoved = [&](const CatalogVolume &known) {
            const Volume *volume = now.withKey(known.key);
            return known.mount != (volume ? volume->mount : QString());
        };
        if (std::ranges::any_of(m_state->volumes, hasMoved))
            Q_EMIT m_workers->drives.changed();
    });
}

void Catalog::rescan()
{
    m_workers->crawler.scanAll();
}

void Catalog::recheck(const QString &folder)
{
    m_workers->crawler.recheck(folder);
}

QString Catalog::progressText() const
{
    const QLocale locale = interfaceLocale();
    const QString done = locale.toString(m_progress.done);
    switch (m_progress.step) {
    case CatalogProgress::Adding:
        return tr("Adding %1…").arg(m_progress.folder);
    case CatalogProgress::Indexing:
        return tr("Indexing %1: %2 photos").arg(m_progress.folder, done);
    case CatalogProgress::ReadingPreviews:
        return tr("Reading previews in %1: %2 of %3").arg(m_progress.folder, done, locale.toString(m_progress.total));
    case CatalogProgress::Idle:
        break;
    }
    return {};
}

void Catalog::show(const QString &folder)
{
    m_currentPath.clear();
    m_currentName = folder;
    m_addsCurrent = !folder.isEmpty();
    m_resolving.cancel();
    if (folder.isEmpty())
        return locateCurrent();
    const auto resolve = [folder, mounts = m_mounts](std::stop_token) {
        const QString path = HangingDrives::instance()->resolved(folder);
        const MountTable now = mounts();
        const Volume *volume = now.holding(path);
        return std::make_pair(path, volume ? *volume : Volume());
    };
    m_resolving.start(Threads::pool(Urgency::User), resolve, [this, folder](const std::pair<QString, Volume> &found) {
        const auto locate = [this, folder, path = found.first] {
            if (m_currentName != folder)
                return;
            m_currentPath = path;
            locateCurrent();
        };
        // Another card may have come a moment ago, with the same folders as the one before.
        if (m_state->hasAnotherDriveThan(found.second))
            afterNextRefresh(locate);
        else
            locate();
    });
}

void Catalog::locateCurrent()
{
    if (!m_isLoaded)
        return;
    const auto place = m_currentPath.isEmpty() ? std::nullopt : m_state->locate(m_currentPath);
    const qint64 id = place ? m_state->byPath.value(*place) : 0;
    const std::optional<qint64> folder = id ? std::optional(id) : std::nullopt;
    m_currentFolder = folder;
    Q_EMIT currentChanged(); // or else its counts may have
    if (m_currentPath.isEmpty() || !std::exchange(m_addsCurrent, false) || folder)
        return;
    const bool isCovered = std::any_of(m_state->roots.begin(), m_state->roots.end(), [&](const CatalogRoot &root) {
        return place && CatalogDatabase::RootRow{0, root.volumeID, root.relPath, true}.covers(place->second) &&
               root.volumeID == place->first;
    });
    if (!isCovered && !m_pending.contains(m_currentPath) && !m_pending.contains(m_currentName))
        add(m_currentPath, true, {});
}

int Catalog::photosBelow() const
{
    const CatalogFolder folder = m_state->folders.value(m_currentFolder.value_or(0));
    return folder.totalCount - folder.photoCount;
}

int Catalog::photoCount() const
{
    int count = 0;
    for (const qint64 top : m_state->tree)
        count += m_state->folders.value(top).totalCount;
    return count;
}

std::optional<CatalogDate> Catalog::date(const QString &id) const
{
    return m_state->date(id);
}

void Catalog::listing(const Request &request, std::function<void(std::optional<CatalogListing>)> answer)
{
    const auto found = [self = QPointer(this), answer = std::move(answer)](const auto &listing, bool isDamaged) {
        if (self && isDamaged)
            self->m_workers->crawler.mend();
        answer(listing);
    };
    m_workers->questions.listing(request, m_missing, found);
}

void Catalog::facesOfPerson(qint64 person, std::function<void(QHash<QString, PersonFace>)> answer)
{
    m_workers->questions.facesOfPerson(person, std::move(answer));
}

void Catalog::peopleOf(const QStringList &paths, std::function<void(QHash<QString, QList<IndexedFace>>)> answer)
{
    m_workers->questions.peopleOf(paths, std::move(answer));
}

void Catalog::topicsOf(const QString &path, std::function<void(QStringList)> answer)
{
    m_workers->questions.topicsOf(path, std::move(answer));
}

void Catalog::findMoved(const QString &folder, std::function<void(const QString &)> answer)
{
    m_workers->crawler.findMoved(
        folder, [answer = std::move(answer)](const QString &now) { Threads::onMain([answer, now] { answer(now); }); });
}

QStringList Catalog::rootPaths() const
{
    return m_state->rootPaths();
}

QStringList Catalog::analyzedFolders() const
{
    return m_state->analyzedFolders();
}

QHash<QString, QString> Catalog::mountedVolumes() const
{
    return m_state->mounts();
}

void Catalog::setCurrentCollection(const QString &id)
{
    if (std::exchange(m_currentCollection, id) != id)
        Q_EMIT currentChanged();
}
