#include "AlbumAutoEdit.h"

#include "Edits/EditJson.h"
#include "Files/DatabaseWriter.h"
#include "Files/EditTable.h"
#include "Files/FolderDatabase.h"
#include "Files/MetadataWriter.h"
#include "Files/PhotoMoves.h"
#include "Library/Decisions/DecisionStorage.h"

namespace
{
constexpr int PhotosAtOnce = 3;     // more need much memory for their masks
constexpr int PhotosPerWrite = 200; // a decision of the user never waits long behind them

// How an edit stands in the database. Nothing for a text that this version can't read: it stays as it is.
struct StoredEdit {
    bool isReadable = true;
    std::optional<PhotoEdit> edit;
};

StoredEdit read(SQLiteDB::Transaction &transaction, const AlbumPhoto &photo)
{
    DecisionStorage::takeOver(EditTable::table().name(), photo.path, transaction);
    const auto text = EditTable::find(transaction, FileNames::nameOf(photo.path));
    const auto edit = text ? EditJson::read(*text) : std::nullopt;
    return {.isReadable = !text || edit, .edit = edit};
}

// An edit that changes nothing is worth a row only where it covers the one in the file.
bool store(SQLiteDB::Transaction &transaction, const AlbumPhoto &photo, const PhotoEdit &edit, bool hasFileEdit)
{
    const QString name = FileNames::nameOf(photo.path);
    if (edit.isNeutral() && !hasFileEdit)
        return EditTable::remove(transaction, name);
    const auto text = EditJson::json(edit);
    PhotoMoves::note(transaction, photo.path);
    return text && EditTable::put(transaction, {name, *text});
}

bool hasAuto(const PhotoEdit &edit)
{
    return edit.automatic || edit.promised ||
           std::any_of(edit.areas.begin(), edit.areas.end(),
                       [](const LocalEdit &area) { return area.level.has_value(); });
}
} // namespace

std::optional<PhotoEdit> AlbumAutoEdit::fileEdit(const AlbumPhoto &photo) const
{
    const auto file = m_files->read(photo.path, true);
    return file ? file->editAfter(photo.rotation) : std::nullopt;
}

std::optional<AlbumAutoEdit::Finding> AlbumAutoEdit::look(const AlbumPhoto &photo, const std::stop_token &stop) const
{
    const auto found = m_info->autoEdit(photo, 1, [&] { return stop.stop_requested(); });
    return found ? std::optional(Finding{photo, *found, fileEdit(photo)}) : std::nullopt;
}

AlbumAutoEdit::Outcome AlbumAutoEdit::run(const QList<AlbumPhoto> &photos, const BookServices::Progress &progress,
                                          const std::stop_token &stop) const
{
    m_info->reset(); // the user may have edited since
    QMutex lock;
    int done = 0;
    QHash<QString, QList<Finding>> byFolder;
    Outcome outcome;
    Threads::parallel(int(photos.size()), PhotosAtOnce, [&](int i) {
        if (stop.stop_requested())
            return;
        const auto finding = look(photos[i], stop);
        const QMutexLocker locker(&lock);
        if (finding)
            byFolder[FileNames::folderOf(finding->photo.path)].append(*finding);
        else
            ++outcome.failed;
        progress(++done, int(photos.size()));
    });
    m_info->release();
    if (stop.stop_requested())
        return {};
    for (auto folder = byFolder.cbegin(); folder != byFolder.cend(); ++folder) {
        const int written = write(folder.key(), *folder);
        outcome.applied += written;
        outcome.failed += int(folder->size()) - written;
    }
    m_info->reset();
    return outcome;
}

// Laid over the edits as they are at this moment: the user may have gone on meanwhile.
int AlbumAutoEdit::write(const QString &folder, const QList<Finding> &findings) const
{
    int written = 0;
    for (qsizetype from = 0; from < findings.size(); from += PhotosPerWrite) {
        int count = 0;
        const auto stored = m_databases->writeAndWait(folder, [&](SQLiteDB::Transaction &transaction) {
            count = 0;
            for (const Finding &finding : findings.mid(from, PhotosPerWrite)) {
                const StoredEdit now = read(transaction, finding.photo);
                PhotoEdit edit = now.edit ? *now.edit : finding.fileEdit.value_or(PhotoEdit());
                edit.applyAuto(finding.found, 1, {}, true);
                if (now.isReadable && store(transaction, finding.photo, edit.quantized(), finding.fileEdit.has_value()))
                    ++count;
            }
        });
        written += stored ? count : 0;
    }
    return written;
}

int AlbumAutoEdit::remove(const QList<AlbumPhoto> &photos) const
{
    m_info->reset();
    QHash<QString, QList<AlbumPhoto>> byFolder;
    for (const AlbumPhoto &photo : photos) {
        const auto edit = m_info->edit(photo);
        if (edit && hasAuto(*edit))
            byFolder[FileNames::folderOf(photo.path)].append(photo);
    }
    int removed = 0;
    for (auto folder = byFolder.cbegin(); folder != byFolder.cend(); ++folder) {
        QHash<qint64, bool> hasFileEdit; // read before the database is locked
        for (const AlbumPhoto &photo : *folder)
            hasFileEdit[photo.id] = fileEdit(photo).has_value();
        int count = 0;
        const auto stored = m_databases->writeAndWait(folder.key(), [&](SQLiteDB::Transaction &transaction) {
            count = 0;
            for (const AlbumPhoto &photo : *folder) {
                std::optional<PhotoEdit> edit = read(transaction, photo).edit;
                if (!edit || !hasAuto(*edit))
                    continue;
                edit->removeAuto();
                count += store(transaction, photo, *edit, hasFileEdit[photo.id]);
            }
        });
        removed += stored ? count : 0;
    }
    m_info->reset();
    return removed;
}
