#include "Engine/Analysis/MeasuringStep.h"

#include "Engine/InOrder.h"
#include "Engine/Measuring/PhotoMeasurer.h"
#include "Files/Identity/SeenPhoto.h"

#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>

namespace
{
constexpr qint64 Step = 8; // photos between two looks at the scores
constexpr qint64 LeastPause = 3000;

QJsonValue json(std::optional<double> value)
{
    return value ? QJsonValue(*value) : QJsonValue();
}
} // namespace

MeasuringStep::Outcome MeasuringStep::measure(const PhotoTask &photo) const
{
    const QString path = FileNames::join(m_store.folder(), photo.name);
    // Looked at first: a file that is replaced meanwhile then counts as changed next time.
    const FileStatus status = Files::status(path).value_or(FileStatus());
    auto measured = m_measurer.measure(path, photo.rotation, m_withPhotoModel);
    if (!measured)
        return {{}, measured.reason(), status};
    const SeenPhoto seen{path, FileStamp::of(status)};
    return {
        NativeStore::Measured{*std::move(measured), status, seen.file.isSame(photo.file), seen.imprint()}, {}, status};
}

Result<bool> MeasuringStep::run(const QList<PhotoTask> &photos, const std::stop_token &stop,
                                const NativeAnalyzer::Sink &emit)
{
    QElapsedTimer clock;
    clock.start();
    m_sinceScores.start();
    InOrder<Outcome> work(
        photos.size(),
        [&](qsizetype i) {
            emit(NativeAnalyzer::Processing{photos[i].name});
            return measure(photos[i]);
        },
        stop);
    qint64 done = 0;
    for (auto ready = work.take(Step); !ready.isEmpty(); ready = work.take(Step - done % Step)) {
        if (const Result<void> stored = store(ready); !stored)
            return stored.failure();
        QList<FolderEntry> unreadable;
        for (const Outcome &outcome : std::as_const(ready)) {
            const QString &name = photos[done].name;
            // One that was deleted meanwhile isn't damaged.
            if (!outcome.measured && Files::exists(FileNames::join(m_store.folder(), name))) {
                ++m_failed;
                unreadable.append({name, outcome.file});
                emit(NativeAnalyzer::Failed{name, outcome.failure, outcome.file});
            }
            ++done;
            const double seconds = std::max(double(clock.nsecsElapsed()) / 1e9, 0.001);
            emit(NativeAnalyzer::Progress{done, photos.size(), name, double(done) / seconds});
        }
        if (const Result<void> noted = m_store.noteUnreadable(unreadable); !noted)
            return noted.failure();
        if (done < photos.size()) {
            if (const Result<void> scored = scoreWhenWorthwhile(done, emit); !scored)
                return scored.failure();
        }
    }
    return done == photos.size();
}

Result<void> MeasuringStep::store(const QList<Outcome> &outcomes)
{
    // Where another program has renamed photos since, the name leads to another one now.
    const auto isReplaced = [](const Outcome &outcome) {
        const auto now = Files::status(outcome.measured->photo.path);
        return now && !FileStamp::of(*now).isSame(FileStamp::of(outcome.file));
    };
    QList<NativeStore::Measured> photos;
    for (const Outcome &outcome : outcomes) {
        if (outcome.measured && !isReplaced(outcome))
            photos.append(*outcome.measured);
    }
    // Without their drive, photos aren't damaged.
    if (const Result<void> there = photos.size() < outcomes.size() ? m_store.check() : Result<void>(); !there)
        return there;
    const Result<void> saved = m_store.save(photos);
    if (saved) {
        for (const NativeStore::Measured &measured : std::as_const(photos))
            log(measured.photo);
    }
    return saved;
}

// The better order shows early, but its cost stays below a tenth of the time.
Result<void> MeasuringStep::scoreWhenWorthwhile(qint64 done, const NativeAnalyzer::Sink &emit)
{
    if (done % Step != 0 || m_sinceScores.elapsed() < std::max(LeastPause, 10 * m_scoresCost))
        return {};
    m_sinceScores.restart();
    const Result<void> scored = m_score();
    m_scoresCost = m_sinceScores.restart();
    if (scored)
        emit(NativeAnalyzer::Scores{done});
    return scored;
}

// For calibrating the measures of faces: one line for each photo.
void MeasuringStep::log(const NativeMeasurement &photo)
{
    if (!qEnvironmentVariableIsSet("PICKFRAME_NATIVE_DUMP"))
        return;
    QJsonArray faces;
    for (const NativeFace &face : photo.faces)
        faces.append(QJsonObject{
            {QStringLiteral("box"), QJsonArray{face.box.x(), face.box.y(), face.box.width(), face.box.height()}},
            {QStringLiteral("eye_ratio"), json(face.eyeRatio)},
            {QStringLiteral("mouth_ratio"), json(face.mouthRatio)},
            {QStringLiteral("capture_quality"), json(face.captureQuality)}});
    QFile file(qEnvironmentVariable("PICKFRAME_NATIVE_DUMP"));
    if (file.open(QIODevice::Append)) {
        const QJsonObject line = {{QStringLiteral("file"), FileNames::nameOf(photo.path)},
                                  {QStringLiteral("faces"), faces}};
        file.write(QJsonDocument(line).toJson(QJsonDocument::Compact) + '\n');
    }
}
