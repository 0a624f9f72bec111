#include "Library/Reading/MovedPhotos.h"

#include "Files/FolderHistory.h"
#include "Files/PhotoMoves.h"
#include "Files/PhotoRenames.h"
#include "Files/RewrittenPhotos.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/Grouping.h"
#include "Library/StatusNotes.h"
#include "Platform/System/Files.h"

#include <QPointer>

namespace
{
constexpr int MostWaits = 6;

struct Adoptions {
    int count = 0;
    QStringList touched;
    QList<PhotoFile> waiting;
};

FileStatus statusOf(const FileStamp &stamp)
{
    FileStatus status;
    status.size = stamp.size;
    status.modified = stamp.mtime;
    return status;
}

Adoptions adopt(const QList<PhotoFile> &files, QStringList others, DatabaseWriter &writer)
{
    others.removeDuplicates();
    QHash<QString, QHash<QString, FileStatus>> wanted;
    for (const PhotoFile &file : files)
        wanted[FileNames::folderOf(file.path)][FileNames::nameOf(file.path)] = statusOf(file.stamp);
    Adoptions result;
    QSet<QString> touched, waiting;
    for (auto folder = wanted.begin(); folder != wanted.end(); ++folder) {
        QSet<QString> renamed = PhotoRenames::follow(*folder, folder.key(), writer);
        renamed += PhotoRenames::followRewritten(folder.key(), writer);
        folder->removeIf([&](const auto &file) { return renamed.contains(file.key()); });
        const PhotoMoves::Former former = PhotoMoves::noteFiles(*folder, folder.key(), writer);
        const PhotoMoves::Adoption adoption = PhotoMoves::adopt(*folder, folder.key(), others, writer);
        if (former != PhotoMoves::Former::None) // a photo whose name the next one has now may be here under another one
            renamed += PhotoRenames::follow(*folder, folder.key(), writer);
        if (!renamed.isEmpty() || former == PhotoMoves::Former::Certain)
            touched << folder.key();
        result.count += adoption.count + int(renamed.size());
        if (adoption.count > 0)
            touched += adoption.givers + QSet<QString>{folder.key()};
        for (const QString &name : adoption.waiting - renamed)
            waiting << FileNames::join(folder.key(), name);
    }
    result.touched = touched.values();
    for (const PhotoFile &file : files) {
        if (waiting.contains(file.path))
            result.waiting << file;
    }
    return result;
}

QSet<QString> foldersOf(const QList<PhotoFile> &files)
{
    QSet<QString> folders;
    for (const PhotoFile &file : files)
        folders << FileNames::folderOf(file.path);
    return folders;
}
} // namespace

MovedPhotos::MovedPhotos(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts) {}

void MovedPhotos::clear()
{
    m_lookAgain.cancel();
    m_waits = 0;
    m_waiting.clear();
}

void MovedPhotos::adoptMovedPhotos(const QList<PhotoFile> &files)
{
    m_waits = 0;
    look(files, knownFolders());
}

void MovedPhotos::follow(const QList<CatalogMove> &photos)
{
    QList<PhotoFile> files;
    QStringList folders;
    for (const CatalogMove &photo : photos) {
        files.append({.id = {}, .path = photo.path, .stamp = photo.file});
        folders << photo.before;
    }
    m_waits = 0;
    look(files, [folders] { return folders; });
}

MovedPhotos::Folders MovedPhotos::knownFolders() const
{
    return [analyzed = m_parts.catalog->analyzedFolders(), history = m_parts.history] {
        return analyzed + (history ? history->known() : QStringList());
    };
}

void MovedPhotos::noteFiles(const QString &folder, const QHash<QString, FileStamp> &files) const
{
    const auto work = [folder, files, writer = m_parts.databases, self = QPointer<const MovedPhotos>(this)] {
        QHash<QString, FileStatus> own;
        for (auto file = files.cbegin(); file != files.cend(); ++file) {
            if (FileNames::folderOf(file.key()) == folder)
                own.insert(FileNames::nameOf(file.key()), statusOf(*file));
        }
        if (PhotoMoves::noteFiles(own, folder, *writer) == PhotoMoves::Former::Certain)
            Threads::onMain([self, folder] {
                if (self)
                    self->readAgain({folder});
            });
    };
    Threads::pool(Urgency::Utility)->start([work, folder, writer = m_parts.databases, lending = m_parts.lending] {
        lending->use(work);
        RewrittenPhotos::noteDates(folder, *writer, *lending);
    });
}

void MovedPhotos::look(const QList<PhotoFile> &files, const Folders &others)
{
    ++m_adoptions;
    const auto work = [files, others, writer = m_parts.databases, rescore = m_parts.rescore,
                       grouping = m_parts.grouping->params(), lending = m_parts.lending,
                       self = QPointer<MovedPhotos>(this)] {
        Adoptions result;
        lending->use([&] {
            result = adopt(files, others(), *writer);
            for (const QString &folder : result.touched) {
                if (rescore)
                    rescore(folder, grouping);
            }
        });
        Threads::onMain([self, result] {
            if (self)
                self->ended(result.count, result.touched, result.waiting);
        });
        for (const QString &folder : foldersOf(files))
            RewrittenPhotos::noteDates(folder, *writer, *lending);
    };
    Threads::pool(Urgency::Utility)->start(work);
}

void MovedPhotos::ended(int count, const QStringList &touched, const QList<PhotoFile> &waiting)
{
    --m_adoptions;
    // A move to another drive is a copy first: its original may be gone a little later.
    m_waiting << waiting;
    if (!m_waiting.isEmpty() && m_waits < MostWaits && !m_lookAgain.isWaiting()) {
        m_lookAgain.after(std::chrono::seconds(5 << m_waits), [this] {
            ++m_waits;
            look(std::exchange(m_waiting, {}), knownFolders());
        });
    }
    if (touched.isEmpty())
        return Q_EMIT noneFound();
    if (count > 0)
        m_parts.status->flash(tr("%Ln moved photo(s) kept their analysis and ratings", nullptr, count));
    Q_EMIT found(touched);
    readAgain(touched);
}

void MovedPhotos::readAgain(const QStringList &folders) const
{
    for (const QString &folder : folders) {
        m_parts.catalog->recheck(folder);
        if (m_parts.history)
            m_parts.history->remember(folder); // its photos may move on
    }
    m_parts.reloading->reload();
}
