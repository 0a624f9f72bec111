#include "AlbumAutoEdit.h"

#include "Edits/EditJson.h"
#include "Files/DatabaseWriter.h"
#include "Files/Identity/RowNames.h"
#include "Files/Identity/SeenPhoto.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FolderDatabase.h"

namespace
{
constexpr int PhotosAtOnce = 3;     // more need much memory for their masks
constexpr int PhotosPerWrite = 200; // a decision of the user never waits long behind them

// How an edit stands in the database. Nothing for a text that this version can't read: it stays as it is.
struct StoredEdit {
    bool isReadable = true;
    std::optional<PhotoEdit> edit;
};

StoredEdit read(SQLiteDB::Transaction &transaction, const QString &name)
{
    const auto text = EditTable::find(transaction, name);
    const auto edit = text ? EditJson::read(*text) : std::nullopt;
    return {.isReadable = !text || edit, .edit = edit};
}

// An edit that changes nothing is worth a row only where it covers the one in the file.
bool store(SQLiteDB::Transaction &transaction, const QString &name, const PhotoEdit &edit, bool hasFileEdit)
{
    if (edit.isNeutral() && !hasFileEdit)
        return EditTable::remove(transaction, name);
    const auto text = EditJson::json(edit);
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
    const SeenPhoto seen = SeenPhoto::now(photo.path); // before it is measured: another one may get its name meanwhile
    const auto found = m_info->autoEdit(photo, 1, [&] { return stop.stop_requested(); });
    return found ? std::optional(Finding{seen, fileEdit(photo), *found}) : std::nullopt;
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
            byFolder[FileNames::folderOf(photos[i].path)].append(*finding);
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
            RowNames names(transaction);
            for (const Finding &finding : findings.mid(from, PhotosPerWrite)) {
                const QString name = names.claim(finding.photo);
                const StoredEdit now = read(transaction, name);
                PhotoEdit edit = now.edit ? *now.edit : finding.fileEdit.value_or(PhotoEdit());
                edit.applyAuto(finding.found, 1, {}, true);
                if (now.isReadable && store(transaction, name, edit.quantized(), finding.fileEdit.has_value()))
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
    QHash<QString, QList<Finding>> byFolder;
    for (const AlbumPhoto &photo : photos) {
        const SeenPhoto seen = SeenPhoto::now(photo.path);
        const auto edit = m_info->edit(photo);
        if (edit && hasAuto(*edit))
            byFolder[FileNames::folderOf(photo.path)].append({seen, fileEdit(photo)});
    }
    int removed = 0;
    for (auto folder = byFolder.cbegin(); folder != byFolder.cend(); ++folder) {
        int count = 0;
        const auto stored = m_databases->writeAndWait(folder.key(), [&](SQLiteDB::Transaction &transaction) {
            count = 0;
            RowNames names(transaction);
            for (const Finding &finding : *folder) {
                const QString name = names.claim(finding.photo);
                std::optional<PhotoEdit> edit = read(transaction, name).edit;
                if (!edit || !hasAuto(*edit))
                    continue;
                edit->removeAuto();
                count += store(transaction, name, *edit, finding.fileEdit.has_value());
            }
        });
        removed += stored ? count : 0;
    }
    m_info->reset();
    return removed;
}
