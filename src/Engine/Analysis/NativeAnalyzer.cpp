#include "Engine/Analysis/NativeAnalyzer.h"

#include "Engine/Analysis/MeasuringStep.h"
#include "Engine/InOrder.h"
#include "Engine/Measuring/PhotoMeasurer.h"
#include "Engine/Scoring/OddFrames.h"
#include "Files/Identity/RenamedFiles.h"
#include "Files/Identity/SeenPhoto.h"
#include "Files/Metadata/PendingTurns.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/PhotoTable.h"
#include "Photos/InterfaceLocale.h"

#include <QElapsedTimer>
#include <algorithm>

namespace
{
using PhotoRow = PhotoTable::Row;
using FaceRow = FaceTable::Row;

Result<QHash<QString, PhotoRow>> knownPhotos(SQLiteDB &db)
{
    QHash<QString, PhotoRow> photos;
    const PhotoTable::Members members{&PhotoRow::id,           &PhotoRow::filename,   &PhotoRow::fileSize,
                                      &PhotoRow::mtime,        &PhotoRow::analyzed,   &PhotoRow::rotation,
                                      &PhotoRow::rotationHint, &PhotoRow::fineVersion};
    const bool read =
        PhotoTable::table().read(db, members, {}, {}, [&](const PhotoRow &row) { photos.insert(row.filename, row); });
    return read ? Result(photos) : Failure{db.lastError()};
}

bool isUnchanged(const PhotoRow &known, const FileStatus &file, int rotation)
{
    return known.analyzed == 1 && known.stamp().isSame(FileStamp::of(file)) && known.rotation.value_or(0) == rotation;
}

// Measures what an older version didn't: measure(i, path) on all processors, then write(transaction, i, result) in
// order. Answers whether all photos had their turn.
template <typename Measure, typename Write>
Result<bool> complete(const QList<PhotoRow> &photos, NativeStore &store, const std::stop_token &stop,
                      const Measure &measure, const Write &write)
{
    // Nothing where another photo has got the name since: it would keep that one's measurements for good.
    const auto measureOne = [&](qsizetype i) {
        const SeenPhoto photo{FileNames::join(store.folder(), photos[i].filename), photos[i].stamp()};
        const auto found = measure(i, photo.path);
        return SeenPhoto::now(photo.path).file.isSame(photo.file) ? std::make_optional(found) : std::nullopt;
    };
    const qsizetype count = photos.size();
    InOrder<decltype(measureOne(0))> work(count, measureOne, stop);
    qsizetype done = 0;
    for (auto results = work.take(count); !results.isEmpty(); results = work.take(count)) {
        const auto writeOne = [&](SQLiteDB::Transaction &transaction, qsizetype i) {
            if (results[i])
                write(transaction, done + i, *results[i]);
        };
        if (const Result<void> written = store.writeEach(results.size(), writeOne); !written)
            return written.failure();
        done += results.size();
    }
    return done == count;
}

Result<bool> addTurns(const QList<PhotoRow> &photos, NativeStore &store, PhotoMeasurer &measurer,
                      const std::stop_token &stop)
{
    static const auto save = PhotoTable::table().update(&PhotoRow::id, {&PhotoRow::rotationHint});
    const auto measure = [&](qsizetype i, const QString &path) {
        return measurer.orientationHint(path, int(photos[i].rotation.value_or(0)));
    };
    const auto write = [&](SQLiteDB::Transaction &transaction, qsizetype i, int hint) {
        save(transaction, {.id = photos[i].id, .rotationHint = hint});
    };
    return complete(photos, store, stop, measure, write);
}

// By the photos' rows.
Result<QHash<qint64, QList<FaceRow>>> knownFaces(SQLiteDB &db)
{
    QHash<qint64, QList<FaceRow>> faces;
    const bool read = FaceTable::table().read(
        db, {&FaceRow::id, &FaceRow::photoId, &FaceRow::x, &FaceRow::y, &FaceRow::w, &FaceRow::h}, {}, {},
        [&](const FaceRow &row) { faces[row.photoId].append(row); });
    return read ? Result(faces) : Failure{db.lastError()};
}

void save(SQLiteDB::Transaction &transaction, qint64 photo, const PhotoCorrections &found, const QList<FaceRow> &faces)
{
    static const auto saveEmbedding = PhotoTable::table().update(&PhotoRow::id, {&PhotoRow::uprightEmbedding});
    static const auto saveFace = FaceTable::table().update(&FaceRow::id, {&FaceRow::sharpness});
    static const auto savePhoto = PhotoTable::table().update(
        &PhotoRow::id, {&PhotoRow::focus, &PhotoRow::expTop, &PhotoRow::expBlown, &PhotoRow::fineVersion});
    if (!found.uprightEmbedding.isEmpty())
        saveEmbedding(transaction, {.id = photo, .uprightEmbedding = found.uprightEmbedding});
    for (qsizetype i = 0; i < found.faceSharpness.size(); ++i)
        saveFace(transaction, {.id = faces[i].id, .sharpness = found.faceSharpness[i]});
    savePhoto(transaction, {.id = photo,
                            .focus = found.focus,
                            .expTop = found.lights.top,
                            .expBlown = found.lights.blown,
                            .fineVersion = PhotoCorrections::version});
}

Result<bool> addCorrections(const QList<PhotoRow> &photos, const QSet<qint64> &withoutEmbedding, NativeStore &store,
                            PhotoMeasurer &measurer, const std::stop_token &stop)
{
    const auto faces = knownFaces(store.db());
    if (!faces)
        return faces.failure();
    const auto measure = [&](qsizetype i, const QString &path) {
        QList<QRectF> heads;
        for (const FaceRow &face : faces->value(photos[i].id))
            heads.append(face.face().rect);
        return measurer.corrections(path, int(photos[i].rotation.value_or(0)), heads,
                                    withoutEmbedding.contains(photos[i].id));
    };
    const auto write = [&](SQLiteDB::Transaction &transaction, qsizetype i, const auto &found) {
        // One that can't be read here keeps what it has, and isn't tried at each opening.
        static const auto pass = PhotoTable::table().update(&PhotoRow::id, {&PhotoRow::fineVersion});
        if (found)
            save(transaction, photos[i].id, *found, faces->value(photos[i].id));
        else
            pass(transaction, {.id = photos[i].id, .fineVersion = PhotoCorrections::version});
    };
    return complete(photos, store, stop, measure, write);
}
} // namespace

struct NativeAnalyzer::Pass {
    qint64 total = 0;
    int pruned = 0;
    bool upgrade = false;
    QList<PhotoTask> todo;
    QList<PhotoTable::Row> withoutHint;
    QList<PhotoTable::Row> outdated; // corrections are missing, or of older rules
    QSet<qint64> withoutEmbedding;   // rows of photos
};

void NativeAnalyzer::analyze(const QString &folder, const Options &options, const std::stop_token &stop,
                             const Sink &emit) const
{
    // A folder that can't be read is not an empty one: nothing is forgotten then.
    const auto listed = NativeStore::listPhotos(folder);
    if (!listed)
        return emit(Error{tr("Cannot read the folder %1: %2").arg(folder, listed.reason())});
    const auto store = NativeStore::open(folder, m_parts.databases);
    if (!store)
        return emit(Error{tr("Cannot open the database in %1: %2").arg(folder, store.reason())});
    PendingTurns::recover(m_parts.databases, folder);
    // Before a photo is measured under the name of another one, whose decisions it would keep.
    RenamedFiles::settle(folder, m_parts.databases);
    auto pass = look(**store, *listed, options);
    if (!pass)
        return emit(Error{tr("Cannot update the database in %1: %2").arg(folder, pass.reason())});

    QStringList names;
    for (const PhotoTask &photo : std::as_const(pass->todo))
        names.append(photo.name);
    emit(Start{pass->total, names, pass->upgrade});
    if (pass->todo.isEmpty() && pass->withoutHint.isEmpty() && pass->outdated.isEmpty() && pass->pruned == 0 &&
        !pass->upgrade) {
        if (const auto summary = m_scorer.storedSummary(**store, options.grouping))
            return emit(Done{*summary, false});
    }
    const Result<Event> last = work(**store, *pass, options, stop, emit);
    emit(last ? *last : Error{tr("Cannot update the database in %1: %2").arg(folder, last.reason())});
}

Result<NativeAnalyzer::Pass> NativeAnalyzer::look(NativeStore &store, const QList<FolderEntry> &photos,
                                                  const Options &options) const
{
    QSet<QString> present;
    for (const FolderEntry &photo : photos)
        present.insert(photo.name);
    const Result<int> pruned = store.pruneMissing(present);
    if (!pruned)
        return pruned.failure();
    const auto known = knownPhotos(store.db());
    if (!known)
        return known.failure();
    Pass pass{.total = photos.size(), .pruned = *pruned, .upgrade = !store.analysisIsCurrent()};
    const QHash<QString, int> rotations = store.rotations();
    for (const FolderEntry &photo : photos) {
        const PhotoTask task{photo.name, rotations.value(photo.name), FileStamp::of(photo.status)};
        const PhotoRow before = known->value(photo.name);
        if (options.force || pass.upgrade || !isUnchanged(before, photo.status, task.rotation)) {
            pass.todo.append(task);
            continue;
        }
        if (!before.rotationHint)
            pass.withoutHint.append(before);
        if (before.fineVersion.value_or(0) != PhotoCorrections::version)
            pass.outdated.append(before);
    }
    const auto note = [&](const PhotoRow &row) { pass.withoutEmbedding.insert(row.id); };
    const bool read =
        pass.outdated.isEmpty() ||
        PhotoTable::table().read(store.db(), {&PhotoRow::id}, QStringLiteral("WHERE embedding_even IS NULL"), {}, note);
    return read ? Result(pass) : Failure{store.db().lastError()};
}

Result<NativeAnalyzer::Event> NativeAnalyzer::work(NativeStore &store, const Pass &pass, const Options &options,
                                                   const std::stop_token &stop, const Sink &emit) const
{
    if (!pass.withoutHint.isEmpty()) {
        emit(Status{tr("Checking photo orientation")});
        const Result<bool> complete = addTurns(pass.withoutHint, store, m_parts.measurer, stop);
        if (!complete)
            return complete.failure();
        if (!*complete)
            return Event(Cancelled{});
    }
    qint64 failed = 0;
    if (!pass.todo.isEmpty()) {
        if (const Result<void> forgotten = NativeScorer::forgetSummary(store); !forgotten)
            return forgotten.failure();
        if (const Result<void> ready = options.aesthetic ? prepareModels(emit) : Result<void>(); !ready)
            return Event(Error{ready.reason()});
        // A first analysis that is stopped halfway keeps what it has measured.
        if (options.aesthetic && !pass.upgrade) {
            if (const Result<void> marked = store.markAnalysisCurrent(); !marked)
                return marked.failure();
        }
        const auto score = [&]() -> Result<void> {
            const auto summary = m_scorer.scoreFolder(store, options.grouping, false);
            return summary ? Result<void>() : summary.failure();
        };
        MeasuringStep step(store, m_parts.measurer, options.aesthetic, score);
        const Result<bool> complete = step.run(pass.todo, stop, emit);
        if (!complete)
            return complete.failure();
        if (!*complete) {
            const Result<void> scored = score();
            return scored ? Result(Event(Cancelled{})) : scored.failure();
        }
        failed = step.failed();
    }
    if (!pass.outdated.isEmpty()) {
        const auto isWithout = [&](const PhotoRow &photo) { return pass.withoutEmbedding.contains(photo.id); };
        const bool needsModels = options.aesthetic && std::ranges::any_of(pass.outdated, isWithout);
        if (const Result<void> ready = needsModels ? prepareModels(emit) : Result<void>(); !ready)
            return Event(Error{ready.reason()});
        emit(Status{tr("Improving earlier results")});
        const Result<bool> complete =
            addCorrections(pass.outdated, pass.withoutEmbedding, store, m_parts.measurer, stop);
        if (!complete)
            return complete.failure();
        if (!*complete)
            return Event(Cancelled{});
    }
    if (const Result<void> marked = options.aesthetic ? store.markAnalysisCurrent() : Result<void>(); !marked)
        return marked.failure();
    emit(Status{tr("Grouping and scoring")});
    const Result<bool> settled = OddFrames::settle(store, m_parts.measurer, options.grouping, stop);
    if (!settled)
        return settled.failure();
    if (!*settled)
        return Event(Cancelled{});
    const auto summary = m_scorer.scoreFolder(store, options.grouping, true);
    return summary ? Result(Event(Done{*summary, true, failed})) : summary.failure();
}

Result<void> NativeAnalyzer::prepareModels(const Sink &emit) const
{
    if (!m_parts.measurer.isReady())
        emit(Status{tr("Loading models")});
    QElapsedTimer clock;
    clock.start();
    if (const Result<void> prepared = m_parts.measurer.prepare(); !prepared)
        return Failure{tr("CLIP model unavailable (%1). Start Quirn once with ./run while this computer is online, "
                          "or install it again.")
                           .arg(prepared.reason())};
    if (!m_parts.measurer.hasFaceModels())
        return Failure{tr("The models that find faces are missing or damaged. Install the program again.")};
    emit(Status{tr("Models ready in %1 s").arg(interfaceLocale().toString(double(clock.elapsed()) / 1000, 'f', 1))});
    return {};
}
