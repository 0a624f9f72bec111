#include "Files/Identity/RenamedFiles.h"

#include "Files/Databases/FolderWriter.h"
#include "Files/Identity/GonePhotos.h"
#include "Files/Identity/PhotoPlaces.h"
#include "Files/Identity/PhotoRows.h"
#include "Files/Identity/SamePhoto.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/MetaTable.h"
#include "Files/Tables/PhotoTable.h"
#include "Files/Tables/StampNotes.h"
#include "Platform/System/Threads.h"

namespace
{
constexpr qsizetype NotedAtOnce = 200;

// What was decided under the new name stays: it is newer.
void giveRows(SQLiteDB::Transaction &transaction, const RenamePlan::Step &step, const QString &before,
              const QString &folder)
{
    const auto there = NotedFile::find(transaction.database(), step.now);
    if (!there || !there->isMeasured) {
        PhotoTable::remove(transaction, step.now);
        step.isAside ? GonePhotos::bringBack(before, step.now, transaction)
                     : PhotoTable::rename(transaction, before, step.now);
    }
    const auto own = DecisionTable::find(transaction.database(), step.now);
    const auto former = DecisionTable::find(transaction.database(), before);
    if (own && former)
        DecisionTable::put(transaction, PhotoRows::merged(*own, *former, FileNames::join(folder, step.now)));
    PhotoRows::renameWork(transaction, before, step.now);
    PhotoRows::forgetWork(transaction, before); // it would go to the next photo of that name
    PhotoTable::remove(transaction, before);
}

void noteFile(SQLiteDB::Transaction &transaction, const RenamePlan::Step &step, const QString &folder)
{
    PhotoTable::noteFile(transaction, step.now, step.file);
    const auto noted = NotedFile::find(transaction.database(), step.now);
    if (!noted || !noted->isLike(step.file))
        ChangedFiles.note(transaction, step.now, step.file);
    if (step.imprint)
        PhotoTable::setImprint(transaction, step.now, *step.imprint, step.file);
    if (!step.photo.isLike(step.file))
        PhotoTable::setCapture(transaction, step.now, SamePhoto::captureTime(FileNames::join(folder, step.now)));
}

// Decisions that earlier versions left under the names of photos that have gone aren't about the next ones.
void noteNew(const QHash<QString, FileStamp> &files, const QString &folder, SQLiteDB::Transaction &transaction)
{
    QSet<QString> known, same;
    for (const PhotoPlace &place : PhotoPlaces::in(folder)) {
        if (!place.isNothing())
            (place.file.isSame(files.value(place.name)) ? same : known) << place.name;
    }
    for (auto file = files.cbegin(); file != files.cend(); ++file) {
        if (NotedFile::find(transaction.database(), file.key()))
            continue;
        if (known.contains(file.key()) && !same.contains(file.key()))
            PhotoRows::forgetWork(transaction, file.key());
        PhotoTable::noteFile(transaction, file.key(), *file);
    }
}

bool noteImprintsOf(const QHash<QString, FileStamp> &files, const QString &folder, FolderWriter &writer)
{
    const QHash<QString, qint64> imprints = PhotoPlaces::imprints(files, folder);
    QHash<QString, std::optional<double>> captures;
    for (auto imprint = imprints.cbegin(); imprint != imprints.cend(); ++imprint) {
        const SeenPhoto photo{FileNames::join(folder, imprint.key()), files[imprint.key()]};
        const auto capture = SamePhoto::captureTime(photo.path);
        if (photo.isStill())
            captures.insert(imprint.key(), capture);
    }
    const auto note = [&](SQLiteDB::Transaction &transaction) {
        for (auto capture = captures.cbegin(); capture != captures.cend(); ++capture) {
            const QString &name = capture.key();
            const auto noted = NotedFile::find(transaction.database(), name);
            if (!noted || !noted->isLike(files[name]))
                continue;
            PhotoTable::setImprint(transaction, name, imprints[name], files[name]);
            PhotoTable::setCapture(transaction, name, *capture);
        }
    };
    return captures.isEmpty() || writer.writeAndWait(folder, note);
}
} // namespace

RenamedFiles::Settled RenamedFiles::settle(const QString &folder, FolderWriter &writer)
{
    Settled settled;
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db || !(*db)->tableExists(PhotoTable::table().name()) || RenamePlan::make(folder, **db).isEmpty())
        return settled;
    // Planned without a lock first, so that reading pictures keeps nobody from deciding. The second time, they are
    // known.
    const auto work = [&](SQLiteDB::Transaction &transaction) { settled = settle(folder, transaction); };
    if (const Result<void> stored = writer.writeAndWait(folder, work); !stored) {
        qWarning("Renamed photos: %s", qPrintable(stored.reason()));
        return {};
    }
    QStringList names = settled.replaced;
    names.removeIf([&](const QString &name) { return settled.renamed.contains(name); }); // whoever follows names knows
    if (!names.isEmpty())
        writer.tellReplaced(folder, names);
    return settled;
}

RenamedFiles::Settled RenamedFiles::settle(const QString &folder, SQLiteDB::Transaction &transaction,
                                           const RenamePlan::Renames &seen)
{
    Settled settled;
    GonePhotos::renameOld(transaction);
    const RenamePlan plan = RenamePlan::make(folder, transaction.database(), seen);
    if (!plan.replaced.isEmpty()) {
        GonePhotos::setAside(plan.replaced, transaction);
        MetaTable::set(transaction, MetaTable::ScoredWith, std::nullopt); // some have gone, maybe out of a burst
        settled.replaced = plan.replaced;
    }
    // Photos pass their names on: all leave them first. No file can be called like this.
    for (const RenamePlan::Step &step : plan.steps) {
        if (!step.isAside && step.isRenamed())
            PhotoRows::rename(transaction, step.photo.name, u'/' + step.photo.name);
    }
    for (const RenamePlan::Step &step : plan.steps) {
        if (step.isRenamed()) {
            giveRows(transaction, step, step.isAside ? step.photo.name : u'/' + step.photo.name, folder);
            settled.renamed << step.now;
        }
        noteFile(transaction, step, folder);
    }
    if (!plan.unnoted.isEmpty())
        noteNew(plan.unnoted, folder, transaction);
    return settled;
}

void RenamedFiles::noteImprints(const QString &folder, FolderWriter &writer, Lending &lending)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db)
        return;
    QList<QHash<QString, FileStamp>> parts;
    for (const NotedFile &photo : NotedFile::read(**db, PhotoTable::table().name())) {
        const FileStamp file = photo.imprint ? FileStamp() : SeenPhoto::now(FileNames::join(folder, photo.name)).file;
        if (!photo.isLike(file))
            continue;
        if (parts.isEmpty() || parts.last().size() == NotedAtOnce)
            parts.emplace_back();
        parts.last().insert(photo.name, file);
    }
    bool isNoted = true;
    for (const auto &files : std::as_const(parts))
        isNoted = isNoted && lending.use([&] { isNoted = noteImprintsOf(files, folder, writer); }) && isNoted;
}
