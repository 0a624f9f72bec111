#include "DuplicateTrash.h"

#include "Catalog/Database/CatalogDatabase.h"
#include "Catalog/Duplicates/FileContent.h"

#include <QFile>
#include <QSet>
#include <QTemporaryFile>

namespace
{
// The file as it is now; nothing when it is no longer the one that was compared, or can't be reached.
std::optional<FileStatus> statusOf(const DuplicateFile &file)
{
    const auto status = file.online ? Files::status(file.path) : std::nullopt;
    const bool isSame = status && status->kind == FileStatus::Kind::File &&
                        CatalogDatabase::isStill(file.stamp(), FileStamp::of(*status));
    return isSame ? status : std::nullopt;
}

// What is put into one folder shows in the other.
bool showsIn(const QString &folder, const QString &other)
{
    QTemporaryFile mark(FileNames::join(folder, QStringLiteral(".quirn-XXXXXX")));
    return mark.open() && Files::exists(FileNames::join(other, FileNames::nameOf(mark.fileName())));
}

// Two shares of one server may show the same folder, and the system takes its files for different ones. So may disks
// that are joined to one, and each of them: what is put into the large one goes to any of them.
bool isOneFolder(const QString &a, const QString &b)
{
    return showsIn(a, b) || showsIn(b, a);
}

// Whether the photo is still there once `file` is gone.
bool remainsIn(const QList<DuplicateFile> &staying, const DuplicateFile &file, const FileStatus &status,
               DuplicateGroup::Kind kind)
{
    return std::any_of(staying.begin(), staying.end(), [&](const DuplicateFile &copy) {
        const auto other = statusOf(copy);
        if (!other || FileContent::isOneFile(*other, status) ||
            (copy.name == file.name && other->device != status.device &&
             isOneFolder(FileNames::folderOf(file.path), FileNames::folderOf(copy.path))))
            return false;
        return kind == DuplicateGroup::Kind::Identical ? FileContent::isSame(copy.path, file.path)
                                                       : FileContent::isReadable(copy.path);
    });
}
} // namespace

DuplicateTrash::Outcome DuplicateTrash::move(const DuplicateGroup &group, const QSet<qint64> &files) const
{
    QList<DuplicateFile> staying = group.files;
    staying.removeIf([&](const DuplicateFile &file) { return files.contains(file.id); });
    Outcome outcome;
    for (const DuplicateFile &file : group.files) {
        if (!files.contains(file.id))
            continue;
        const auto status = statusOf(file);
        if (!status || !remainsIn(staying, file, *status, group.kind))
            ++outcome.withheld;
        else if (m_move(file.path))
            outcome.moved << file.id;
        else
            ++outcome.failed;
    }
    return outcome;
}

bool DuplicateTrash::toDesktop(const QString &path)
{
    // Qt writes a substitute for what isn't Unicode in the names of old systems, and another photo may have that name.
    const QString named = QFile::decodeName(QFile::encodeName(path));
    if (named != path && !Files::moveWithoutReplacing(path, named))
        return false;
    const bool isMoved = QFile::moveToTrash(named) && Files::isGone(named);
    if (named != path && !isMoved)
        (void)Files::moveWithoutReplacing(named, path);
    return isMoved;
}
