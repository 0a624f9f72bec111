#include "Library/PhotoFiles/FileState.h"

#include "Library/Reading/Loading.h"
#include "Library/Reading/Rescan.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Platform/Metadata/Orientation.h"
#include "Platform/System/HangingDrives.h"

#include <QThread>

FileState::FileState(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    const PhotoStore *photos = parts.photos;
    connect(parts.loading, &Loading::opening, this, &FileState::clear);
    connect(parts.rescan, &Rescan::metadataOutdated, this, &FileState::refreshFileMeta);
    parts.rescan->setMetadataDates([this] { return m_known.dates; });
    parts.edits->setFileEdit(
        [this](const Photo &photo) {
            const auto *known = file(photo);
            return known ? known->editAfter(photo.rotation) : std::nullopt;
        },
        [this](const Photo &photo) { return isRead(photo); },
        [this](const Photo &photo) {
            const auto *known = file(photo);
            return known && known->edit && known->edit == known->written;
        });
    connect(parts.selection, &Selection::photoChanged, this, &FileState::readSelected);
    connect(parts.edits, &PhotoEdits::enabledChanged, this, &FileState::readAgain);
    // What is read there may never come, and the photos of other drives would wait for it.
    connect(HangingDrives::instance(), &HangingDrives::changed, this, &FileState::readRest);
    connect(parts.edits, &PhotoEdits::changed, this, &FileState::update);
    connect(parts.edits, &PhotoEdits::replaced, this, [this] {
        m_isOutdated = true;
        next();
    });
    connect(photos, &PhotoStore::changed, this, [this, photos](int position) { update(photos->list()[position].id); });
    connect(photos, &PhotoStore::renamed, this, &FileState::followNames);
    connect(photos, &PhotoStore::published, this, [this] {
        m_isOutdated = true;
        next();
    });
}

void FileState::stop()
{
    m_task.cancel();
    m_earlyTask.cancel();
    m_early.clear();
    m_isReading = false;
    Threads::dispose(std::exchange(m_waiting, {}));
    m_next = 0;
}

void FileState::clear()
{
    stop();
    m_changed.clear();
    m_isOutdated = false;
    const bool isOther = !m_unsaved.isEmpty();
    Threads::dispose(std::make_pair(std::exchange(m_known, {}), std::exchange(m_unsaved, {})));
    if (isOther)
        Q_EMIT unsavedChanged();
}

// What a worker reads now goes by the old names: it is read again.
void FileState::followNames(const RenamedPhotos &renamed)
{
    stop();
    renamed.follow(m_known.metadata);
    renamed.follow(m_known.dates);
    renamed.follow(m_unsaved);
}

MetadataWriter::Desired FileState::desired(const Photo &photo)
{
    MetadataWriter::Desired desired;
    // Stars that the program only suggests aren't written, nor a flag that follows them.
    if (!photo.isOnlySuggested())
        desired.flag = photo.flag;
    desired.isFlagChosen = !photo.flagFollowsStars;
    if (!photo.ratingAuto)
        desired.rating = photo.rating;
    desired.rotation = photo.rotation;
    desired.isTurned = photo.rotationSet || photo.rotation != 0;
    desired.isDecided = photo.hasDecision && !photo.isOnlySuggested();
    return desired;
}

bool FileState::isBehind(const MetadataWriter::Current &file, const Photo &photo)
{
    const MetadataWriter::Desired wanted = desired(photo);
    const bool isTurned =
        file.rawOrientation
            ? wanted.isTurned && Orientation::turned(*file.rawOrientation, photo.rotation) != file.orientation
            : (photo.rotation & 3) != 0;
    return isTurned || MetadataWriter::merged(file, wanted) != file;
}

bool FileState::Known::isUnsaved(const Photo &photo, const PhotoEdits::IsUnsaved &isEditUnsaved) const
{
    const auto file = metadata.constFind(photo.id);
    return file != metadata.cend() && (isBehind(*file, photo) || isEditUnsaved(photo, *file));
}

// Answers whether that changed anything.
bool FileState::look(const QString &photoID)
{
    const Photo *photo = m_parts.photos->photo(photoID);
    const bool unsaved = photo && m_known.isUnsaved(*photo, m_parts.edits->isUnsaved());
    if (unsaved == m_unsaved.contains(photoID))
        return false;
    if (unsaved)
        m_unsaved.insert(photoID);
    else
        m_unsaved.remove(photoID);
    return true;
}

void FileState::update(const QString &photoID)
{
    if (m_task.isRunning())
        m_changed.insert(photoID);
    if (look(photoID))
        Q_EMIT unsavedChanged();
}

void FileState::readAgain()
{
    m_known.dates.clear();
    readRest();
}

void FileState::readRest()
{
    stop();
    m_isOutdated = true;
    m_parts.rescan->rescanFolder();
    readSelected();
}

bool FileState::isRead(const Photo &photo) const
{
    return !m_parts.metadata || m_known.dates.contains(photo.id) || m_early.contains(photo.id);
}

const MetadataWriter::Current *FileState::file(const Photo &photo) const
{
    const Metadata &files = m_known.dates.contains(photo.id) ? m_known.metadata : m_early;
    const auto found = files.constFind(photo.id);
    return found == files.cend() ? nullptr : &*found;
}

FileState::Read FileState::reader() const
{
    return [writer = m_parts.metadata, withEdits = m_parts.edits->isEnabled(),
            lending = m_parts.lending](const QString &path) {
        std::optional<MetadataWriter::Current> metadata;
        lending->use([&] { metadata = writer->read(path, withEdits); });
        return metadata;
    };
}

// Somebody may edit this photo next, and an edit begins with the one that the file holds: on a slow drive, the file's
// turn would come too late. One at a time, as a drive may hang.
void FileState::readSelected()
{
    const Photo *photo = m_parts.selection->selected();
    if (!photo || !m_parts.edits->isEnabled() || m_parts.loading->offline() || m_earlyTask.isRunning() ||
        isRead(*photo) || HangingDrives::instance()->contains(photo->path))
        return;
    const auto work = [read = reader(), path = photo->path](const std::stop_token &) {
        return std::make_pair(Files::status(path).has_value(), read(path));
    };
    m_earlyTask.start(Threads::pool(Urgency::User), work, [this, id = photo->id](const auto &file) {
        if (file.first)
            m_early.insert(id, file.second.value_or(MetadataWriter::Current()));
        if (file.second && file.second->edit)
            m_parts.edits->announce(id);
        if (m_parts.selection->selectedID() != id)
            readSelected();
    });
}

void FileState::takeTurns(const QString &photoID, int turns)
{
    for (Metadata *files : {&m_known.metadata, &m_early}) {
        if (const auto file = files->find(photoID); file != files->end())
            file->turn(turns);
    }
}

void FileState::refreshFileMeta(const QList<PhotoFile> &files)
{
    // Usually this is the whole folder: taking the list over costs nothing, whatever its length.
    if (m_next >= m_waiting.size()) {
        m_waiting = files;
        m_next = 0;
    } else {
        m_waiting += files;
    }
    next();
}

void FileState::next()
{
    if (m_task.isRunning() || !m_parts.metadata || m_parts.loading->offline() ||
        (m_next >= m_waiting.size() && !m_isOutdated))
        return;
    // In pieces, so that the first results show soon. They grow: with each, the worker copies all that is known.
    const qsizetype most = std::max<qsizetype>(2000, m_known.dates.size());
    const QList<PhotoFile> files = m_waiting.mid(m_next, most);
    m_next += files.size();
    m_isReading = !files.isEmpty();
    m_changed.clear();
    const Shown shown{m_parts.photos->list(), m_parts.photos->indexes().positions, m_unsaved,
                      m_parts.edits->isUnsaved(), std::exchange(m_isOutdated, false)};
    m_task.start(
        Threads::pool(Urgency::Utility),
        [read = reader(), files, known = m_known, shown](const std::stop_token &stop) {
            return look(read, files, known, shown, stop);
        },
        [this](Answer &&answer) { take(answer); });
}

FileState::Answer FileState::look(const Read &read, const QList<PhotoFile> &files, Known known, const Shown &shown,
                                  const std::stop_token &stop)
{
    struct File {
        std::optional<MetadataWriter::Current> metadata;
        std::optional<FileStatus> status;
    };
    std::vector<File> reads(files.size());
    // Half of the processor stays free for the pictures that the user waits for.
    Threads::parallel(int(files.size()), std::max(1, QThread::idealThreadCount() / 2), [&](int file) {
        // Who looked at the folder while its files were being read asks for the same ones again.
        const double modified = files[file].stamp.mtime;
        if (stop.stop_requested() || (modified >= 0 && known.dates.value(files[file].id, -1) == modified))
            return;
        reads[file].status = Files::status(files[file].path);
        reads[file].metadata = read(files[file].path);
    });
    Answer answer{.known = std::move(known),
                  .unsaved = shown.isOutdated ? QSet<QString>() : shown.unsaved,
                  .hasNews = !files.isEmpty()};
    for (qsizetype file = 0; file < files.size(); ++file) {
        const QString &id = files[file].id;
        if (reads[file].metadata)
            answer.known.metadata.insert(id, *reads[file].metadata);
        if (reads[file].status) // what can't be read now is read again when it changes
            answer.known.dates.insert(id, reads[file].status->modified);
    }
    const auto compare = [&](const Photo &photo) {
        if (answer.known.isUnsaved(photo, shown.isEditUnsaved))
            answer.unsaved.insert(photo.id);
        else
            answer.unsaved.remove(photo.id);
    };
    for (const PhotoFile &file : files) {
        if (const int position = shown.positions.value(file.id, -1); position >= 0)
            compare(shown.photos[position]);
    }
    for (qsizetype position = 0; shown.isOutdated && position < shown.photos.size(); ++position)
        compare(shown.photos[position]);
    answer.isOther = answer.unsaved != shown.unsaved;
    return answer;
}

void FileState::take(Answer &answer)
{
    m_isReading = false;
    Threads::dispose(std::exchange(m_known, std::move(answer.known)));
    Threads::dispose(std::exchange(m_unsaved, std::move(answer.unsaved)));
    bool isOther = answer.isOther;
    for (const QString &id : std::exchange(m_changed, {}))
        isOther |= look(id);
    if (isOther)
        Q_EMIT unsavedChanged();
    if (answer.hasNews)
        Q_EMIT refreshed();
    next();
}
