#include "Library/Reading/ReadingJob.h"

#include "Files/DatabaseWriter.h"
#include "Files/Identity/RenamedFiles.h"
#include "Files/Tables/FolderDatabase.h"
#include "Images/ImagePipeline.h"
#include "Library/Reading/FolderEmbeddings.h"
#include "Library/Shown/Grouping.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/StepTimer.h"
#include "Platform/System/Threads.h"

#include <QThread>
#include <algorithm>

namespace
{
constexpr int MostLooks = 10;
constexpr unsigned long LookPause = 300; // milliseconds

QList<ReadingJob::DriftedFlag> settleFlags(QList<Photo> &photos)
{
    QList<ReadingJob::DriftedFlag> drifted;
    for (Photo &photo : photos) {
        const auto flag = flagOfStars(photo.rating);
        if (!photo.flagFollowsStars || photo.flag == flag)
            continue;
        photo.flag = flag;
        drifted << ReadingJob::DriftedFlag{photo.id.chopped(photo.filename.size()), photo.filename, flag};
    }
    return drifted;
}

bool areAsAnalyzed(const QList<PhotoFile> &files, const QHash<QString, FileStamp> &analyzed)
{
    return files.size() == analyzed.size() && std::all_of(files.begin(), files.end(), [&](const PhotoFile &file) {
               return analyzed.value(file.id).isSame(file.stamp);
           });
}

template <typename Hash>
void addAll(Hash &all, Hash part)
{
    if (all.isEmpty())
        all = std::move(part);
    else
        all.insert(part);
}
} // namespace

::Result<QList<PhotoFile>> ReadingJob::files() const
{
    if (!listing)
        return sources.isEmpty() ? ::Result<QList<PhotoFile>>(QList<PhotoFile>())
                                 : FolderReading::photoFiles(sources.first().path);
    QHash<QString, QString> folders;
    for (const FolderSource &source : sources)
        folders[source.prefix] = source.path;
    QList<PhotoFile> files;
    files.reserve(listing->entries.size());
    for (const CatalogListing::Entry &entry : listing->entries)
        files << PhotoFile{entry.photoID(),
                           FileNames::join(folders.value(entry.prefix()), entry.name),
                           {entry.ref.size, entry.ref.mtime},
                           quint64(entry.ref.id)};
    return files;
}

// Photos get their new names one by one, and some by way of names that no photo has: whoever looked meanwhile would
// take them for gone, and others for them.
::Result<QList<PhotoFile>> ReadingJob::settledFiles() const
{
    const QString path = listing || sources.isEmpty() ? QString() : sources.first().path;
    for (int looks = 1;; ++looks) {
        const auto folder = path.isEmpty() ? std::nullopt : Files::status(path); // changes with each name
        auto all = files();
        if (!folder || !all || looks == MostLooks)
            return all;
        QThread::msleep(LookPause);
        if (Files::status(path) == folder)
            return all;
    }
}

QList<QList<Photo>> ReadingJob::barePhotos(const QList<PhotoFile> &files) const
{
    QList<QList<Photo>> photos(sources.size());
    if (photos.size() == 1)
        photos.first().reserve(files.size());
    QHash<QString, int> index;
    for (int source = 0; source < sources.size(); ++source)
        index[sources[source].prefix] = source;
    for (qsizetype number = 0; number < files.size(); ++number) {
        Photo photo;
        photo.id = files[number].id;
        photo.path = files[number].path;
        photo.filename = photo.id;
        if (listing) {
            const CatalogListing::Entry &entry = listing->entries[number];
            photo.filename = entry.name;
            photo.source = index.value(entry.prefix());
            photo.capturedAt = entry.capturedAt;
        }
        photos[photo.source] << std::move(photo);
    }
    return photos;
}

FileLook ReadingJob::look(const QList<PhotoFile> &files) const
{
    if (!seen || !(isAboutFiles || seen->isMissing(files)))
        return {};
    QList<PhotoFile> looked = files;
    SeenPhotos::look(looked);
    return FileLook::compare(seen, looked);
}

FileLook ReadingJob::lookAtAll() const
{
    const auto lookAt = [this](::Result<QList<PhotoFile>> all) {
        if (!all || !seen)
            return FileLook();
        for (PhotoFile &file : *all)
            file.stamp = {};
        SeenPhotos::look(*all);
        for (PhotoFile &file : *all)
            file.number = listing ? 0 : file.number; // the catalog has numbers of its own
        return FileLook::compare(seen, *all);
    };
    const FileLook look = lookAt(files());
    return look.isAnyMissing && !listing ? lookAt(settledFiles()) : look;
}

QHash<QString, FileStamp> ReadingJob::analyzedStamps() const
{
    QHash<QString, FileStamp> stamps;
    for (const FolderSource &source : sources) {
        const auto db = FolderDatabase::openExisting(source.path);
        if (db && *db)
            addAll(stamps, FolderReading::analyzedStamps(**db, source.prefix));
    }
    return stamps;
}

size_t ReadingJob::databasesStamp() const
{
    size_t stamp = 0;
    for (const FolderSource &source : sources)
        stamp = qHash(ownWrites->othersStamp(source.path), stamp);
    return stamp;
}

PhotoList ReadingJob::listed(const PhotoList &shown) const
{
    QHash<QString, const Photo *> byID;
    for (const Photo &photo : shown)
        byID[photo.id] = &photo;
    QList<Photo> photos;
    const auto all = files();
    for (const QList<Photo> &folder : barePhotos(all ? *all : QList<PhotoFile>())) {
        for (const Photo &bare : folder) {
            const Photo *known = byID.value(bare.id);
            photos << (known ? *known : bare);
            photos.last().source = bare.source;
            photos.last().isUnread |= !known;
        }
    }
    return FolderReading::sorted(std::move(photos));
}

// What can't be read now isn't gone.
void ReadingJob::keepShown(QList<Photo> &photos) const
{
    QHash<QString, const Photo *> unread;
    for (const Photo &photo : photos) {
        if (photo.isUnread)
            unread[photo.id] = nullptr;
    }
    if (unread.isEmpty())
        return;
    for (const Photo &photo : shown) {
        if (const auto found = unread.find(photo.id); found != unread.end())
            *found = &photo;
    }
    for (Photo &photo : photos) {
        const Photo *known = unread.value(photo.id);
        if (!known)
            continue;
        const int source = std::exchange(photo, *known).source;
        if (photo.groupID)
            *photo.groupID += FolderReading::groupBase(source) - FolderReading::groupBase(photo.source);
        photo.source = source;
    }
}

// Of a library, only the files that have changed while it is on show: the catalog looks after the others.
QSet<int> ReadingJob::doubtful(const QList<PhotoFile> &files) const
{
    if (!isAboutFiles || !databases)
        return {};
    if (!listing)
        return {0};
    QHash<QString, int> index;
    for (int source = 0; source < sources.size(); ++source)
        index[sources[source].prefix] = source;
    QSet<int> changed;
    for (const PhotoFile &file : seen ? files : QList<PhotoFile>()) {
        if (!seen->stamp(file.id).isSame(file.stamp))
            changed << index.value(file.id.left(file.id.lastIndexOf(u'/') + 1));
    }
    return changed;
}

ReadingJob::Result ReadingJob::run(const std::stop_token &stop) const
{
    Result result;
    auto all = files();
    if (all && seen && seen->isMissing(*all))
        all = settledFiles();
    if (!all) {
        result.isUnreadable = true;
        return result;
    }
    if (isAboutFiles && !offline)
        SeenPhotos::look(*all); // once for all who need it
    StepTimer::done(QStringLiteral("reload: list %1 files").arg(all->size()));
    result.look = look(*all);
    if (!result.look.renamed.isEmpty())
        return result;
    result.databasesStamp = offline || !ownWrites ? 0 : databasesStamp();
    const QList<PhotoFile> &files = *all;
    QList<QList<Photo>> listed = barePhotos(files);
    const QSet<int> doubtful = this->doubtful(files);
    QList<FolderReading::Read> reads(sources.size());
    std::vector<char> isSettled(sources.size()); // just now: its photos have other rows than those that were read
    Threads::parallel(int(sources.size()), QThread::idealThreadCount(), [&](int source) {
        if (stop.stop_requested())
            return;
        if (offline || misnamed.contains(sources[source].path)) {
            reads[source] = {.photos = std::move(listed[source]), .isUnreadable = !offline};
            return;
        }
        const QString &folder = sources[source].path;
        reads[source] = FolderReading::readFolder(folder, source, std::move(listed[source]), databases);
        // Or the next card's photos would show the former ones' stars for a moment.
        isSettled[source] = doubtful.contains(source) && !areAsAnalyzed(files, reads[source].stamps) &&
                            RenamedFiles::settle(folder, *databases).isNews();
    });
    if (std::ranges::count(isSettled, true) > 0) {
        listed = barePhotos(files);
        Threads::parallel(int(sources.size()), QThread::idealThreadCount(), [&](int source) {
            if (isSettled[source])
                reads[source] =
                    FolderReading::readFolder(sources[source].path, source, std::move(listed[source]), databases);
        });
    }
    if (stop.stop_requested())
        return result;
    if (StepTimer::isEnabled()) {
        const auto count = std::count_if(reads.begin(), reads.end(), std::mem_fn(&FolderReading::Read::hasDatabase));
        StepTimer::done(
            QStringLiteral("folder databases read (%1 of %2 folders have one)").arg(count).arg(sources.size()));
    }

    QList<Photo> photos;
    QSet<int> ungrouped;
    QHash<QString, qint64> ungroupedRows;
    result.sources = sources;
    for (int source = 0; source < sources.size(); ++source) {
        FolderReading::Read &read = reads[source];
        result.sources[source].hasDatabase |= read.hasDatabase;
        result.sources[source].isUnreadable = read.isUnreadable;
        for (Photo &photo : read.photos)
            photo.isUnread = read.isUnreadable;
        if (!read.rowIDs.isEmpty() && read.grouping != grouping) {
            ungrouped << source;
            ungroupedRows.insert(read.rowIDs);
        }
        addAll(result.rowIDs, std::move(read.rowIDs));
        addAll(result.analyzed, std::move(read.stamps));
        photos << std::move(read.photos);
    }
    result.drifted = settleFlags(photos);
    FolderReading::turnFaces(photos);
    keepShown(photos);
    if (decide) {
        decide(photos);
        result.drifted.clear(); // they would be stored over what waits
    }
    result.photos = FolderReading::sorted(std::move(photos));
    result.embeddings = std::make_shared<FolderEmbeddings>(sources, result.rowIDs);
    // What the analysis stored is what grouping would find again, and photos show much sooner without. Of a library, it
    // may be missing for the one folder that is being analysed.
    const bool areAll = ungroupedRows.size() == result.rowIDs.size();
    const auto needed = areAll ? result.embeddings : std::make_shared<FolderEmbeddings>(sources, ungroupedRows);
    if (!ungrouped.isEmpty() && replaced)
        replaced->makeRoom();
    if (const auto embeddings = ungrouped.isEmpty() ? std::nullopt : needed->read())
        Grouping::regroup(result.photos, *embeddings, grouping, int(sources.size()), true, ungrouped);
    if (pipeline) {
        for (const Photo &photo : result.photos)
            pipeline->setRotation(photo.rotation, photo.path);
    }
    result.files = *all;
    StepTimer::done(QStringLiteral("reload: sort, regroup"));
    return result;
}
