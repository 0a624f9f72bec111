#include "Library/Reading/MovedPhotos.h"

#include "Files/FolderHistory.h"
#include "Files/Identity/PhotoMoves.h"
#include "Files/Identity/RenamedFiles.h"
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
    QSet<QString> touched, givers; // folders
    QList<CatalogMove> waiting;
};

void adopt(const CatalogMove &photos, const QStringList &others, DatabaseWriter &writer, Adoptions &result)
{
    const QString &folder = photos.folder;
    QHash<QString, FileStamp> files = photos.files;
    const RenamedFiles::Settled settled = RenamedFiles::settle(folder, writer);
    files.removeIf([&](const auto &file) { return settled.renamed.contains(file.key()); });
    const PhotoMoves::Adoption adoption = PhotoMoves::adopt(files, folder, others, writer);
    if (settled.isNews() || adoption.count > 0)
        result.touched << folder;
    result.givers += adoption.givers;
    result.count += adoption.count + int(settled.renamed.size());
    CatalogMove waiting{folder, {}, photos.before};
    for (const QString &name : adoption.waiting - settled.renamed)
        waiting.files.insert(name, photos.files[name]);
    if (!waiting.files.isEmpty())
        result.waiting << waiting;
}

QList<CatalogMove> byFolder(const QList<PhotoFile> &files)
{
    QHash<QString, CatalogMove> folders;
    for (const PhotoFile &file : files) {
        CatalogMove &photos = folders[FileNames::folderOf(file.path)];
        photos.folder = FileNames::folderOf(file.path);
        photos.files.insert(FileNames::nameOf(file.path), file.stamp);
    }
    return folders.values();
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
    m_arrived << files;
    lookForArrived();
}

void MovedPhotos::lookForArrived()
{
    if (m_adoptions == 0 && !m_pause.isWaiting() && !m_arrived.isEmpty()) // else their end leads here
        look([files = std::exchange(m_arrived, {})] { return byFolder(files); });
}

void MovedPhotos::follow(const QList<CatalogMove> &photos)
{
    m_waits = 0;
    look([photos] { return photos; });
}

void MovedPhotos::settle(const QString &folder) const
{
    const auto work = [folder, writer = m_parts.databases, self = QPointer<const MovedPhotos>(this)] {
        if (RenamedFiles::settle(folder, *writer).isNews())
            Threads::onMain([self, folder] {
                if (self)
                    self->readAgain({folder});
            });
    };
    Threads::pool(Urgency::Utility)->start([work, folder, writer = m_parts.databases, lending = m_parts.lending] {
        lending->use(work);
        RenamedFiles::noteImprints(folder, *writer, *lending);
    });
}

void MovedPhotos::look(const Photos &photos)
{
    if (m_adoptions++ == 0)
        m_sinceLook.start();
    const auto work = [photos, analyzed = m_parts.catalog->analyzedFolders(), history = m_parts.history,
                       writer = m_parts.databases, rescore = m_parts.rescore, grouping = m_parts.grouping->params(),
                       lending = m_parts.lending, self = QPointer<MovedPhotos>(this)] {
        const QList<CatalogMove> all = photos();
        const auto score = [&](const QString &folder) {
            if (rescore)
                rescore(folder, grouping);
        };
        QStringList known;
        Adoptions result;
        // Folder by folder: whoever quits waits for one of them at most.
        for (const CatalogMove &some : all) {
            lending->use([&] {
                if (some.before.isEmpty() && known.isEmpty()) {
                    known = analyzed + (history ? history->known() : QStringList());
                    known.removeDuplicates();
                }
                adopt(some, some.before.isEmpty() ? known : some.before.values(), *writer, result);
                if (result.touched.contains(some.folder))
                    score(some.folder);
            });
        }
        for (const QString &folder : std::as_const(result.givers))
            lending->use([&] { score(folder); });
        Threads::onMain([self, result] {
            if (self)
                self->ended(result.count, (result.touched + result.givers).values(), result.waiting);
        });
        for (const CatalogMove &some : all)
            RenamedFiles::noteImprints(some.folder, *writer, *lending);
    };
    Threads::pool(Urgency::Utility)->start(work);
}

void MovedPhotos::ended(int count, const QStringList &touched, const QList<CatalogMove> &waiting)
{
    if (--m_adoptions == 0)
        m_pause.after(std::chrono::milliseconds(m_sinceLook.elapsed()), [this] { lookForArrived(); });
    // A move to another drive is a copy first: its original may be gone a little later.
    m_waiting << waiting;
    if (!m_waiting.isEmpty() && m_waits < MostWaits && !m_lookAgain.isWaiting()) {
        m_lookAgain.after(std::chrono::seconds(5 << m_waits), [this] {
            ++m_waits;
            look([photos = std::exchange(m_waiting, {})] { return photos; });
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
