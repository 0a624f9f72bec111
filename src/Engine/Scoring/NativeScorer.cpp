#include "Engine/Scoring/NativeScorer.h"

#include "Engine/ExactNumber.h"
#include "Engine/Measuring/Exposure.h"
#include "Engine/Measuring/Focus.h"
#include "Engine/Measuring/NativeStore.h"
#include "Engine/Scoring/BurstEyes.h"
#include "Engine/Scoring/FolderMeasures.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/GroupTable.h"
#include "Files/Tables/MetaTable.h"
#include "Files/Tables/PhotoTable.h"
#include "Photos/Grouper.h"
#include "Photos/Reason.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QMutex>
#include <algorithm>
#include <map>

namespace
{
using Row = FolderMeasures::Row;
using Verdict = FolderMeasures::Verdict;

// Another one whenever the rules of scoring or grouping change, so that every folder is scored again.
const QString Rules = QStringLiteral("burst-diversity-13");

QString json(const QStringList &texts)
{
    return QString::fromUtf8(QJsonDocument(QJsonArray::fromStringList(texts)).toJson(QJsonDocument::Compact));
}

Photo photoOf(const Row &row, const QString &folder)
{
    Photo photo;
    photo.id = photo.filename = row.filename;
    photo.path = FileNames::join(folder, row.filename);
    photo.capturedAt = row.capturedAt;
    photo.analyzed = true;
    photo.analyzedRotation = row.rotation;
    photo.faces = row.faces;
    for (Face &face : photo.faces)
        face.selectionPerson.reset();
    return photo;
}

void setBase(Photo &photo, const PhotoScores::Base &base)
{
    photo.scores.sharpness = base.scores.sharpness;
    photo.baseScore = base.scores.overall;
    photo.baseReasons = base.reasons;
    photo.subjectStrength = base.subject;
    photo.subjectSharpness = base.subjectSharp;
}

Verdict verdictOf(const PhotoScores::Base &base, const Photo &photo)
{
    Verdict verdict{.scores = base.scores,
                    .group = photo.groupID,
                    .rank = photo.groupRank,
                    .category = photo.categoryText(),
                    .reasons = json(photo.reasons),
                    .base = base.scores.overall,
                    .baseReasons = json(base.reasons),
                    .subject = base.subject,
                    .subjectSharp = base.subjectSharp};
    verdict.scores.overall = photo.scores.overall;
    return verdict;
}

void writeVerdict(SQLiteDB::Transaction &transaction, const Row &row, const Verdict &verdict, const QList<Face> &faces)
{
    using FaceRow = FaceTable::Row;
    using PhotoRow = PhotoTable::Row;
    static const auto savePerson = FaceTable::table().update(&FaceRow::id, {&FaceRow::selectionPerson});
    static const auto save = PhotoTable::table().update(
        &PhotoRow::id,
        {&PhotoRow::scoreSharpness, &PhotoRow::scoreEyes, &PhotoRow::scoreSmile, &PhotoRow::scoreAesthetic,
         &PhotoRow::scoreExposure, &PhotoRow::scoreOverall, &PhotoRow::scoreTaste, &PhotoRow::scoreBase,
         &PhotoRow::reasonsBase, &PhotoRow::subjectStrength, &PhotoRow::subjectSharpness, &PhotoRow::groupId,
         &PhotoRow::groupRank, &PhotoRow::category, &PhotoRow::reasons});
    for (qsizetype i = 0; i < faces.size(); ++i) {
        if (faces[i].selectionPerson != row.faces[i].selectionPerson)
            savePerson(transaction, {.id = row.faceIds[i], .selectionPerson = faces[i].selectionPerson});
    }
    if (verdict == row.verdict)
        return;
    const Scores &scores = verdict.scores;
    save(transaction, {.id = row.id,
                       .scoreSharpness = scores.sharpness,
                       .scoreEyes = scores.eyes,
                       .scoreSmile = scores.smile,
                       .scoreAesthetic = scores.aesthetic,
                       .scoreExposure = scores.exposure,
                       .scoreOverall = scores.overall,
                       .scoreTaste = scores.taste,
                       .scoreBase = verdict.base,
                       .reasonsBase = verdict.baseReasons,
                       .subjectStrength = verdict.subject,
                       .subjectSharpness = verdict.subjectSharp,
                       .groupId = verdict.group,
                       .groupRank = verdict.rank,
                       .category = verdict.category.isEmpty() ? std::nullopt : std::optional(verdict.category),
                       .reasons = verdict.reasons});
}

// Frames of a burst may be hardly different and yet lie on both sides of a limit of exposure: one that fails is let
// through when it is about as light as one that passes. Says whether there are any.
bool spareAsLight(QList<Row> &rows, const Grouper::Bursts &bursts)
{
    using namespace NativeQuality;
    constexpr double AsLight = 1.1; // a third of a stop
    bool found = false;
    for (const QList<int> &burst : bursts) {
        double darkest = 1, lightest = 0; // of those that pass
        for (const int i : burst) {
            const PhotoScores::Measures &frame = rows[i].measures;
            if (frame.expTop >= darkestTop)
                darkest = std::min(darkest, frame.expMean);
            if (frame.expBlown <= mostBlown)
                lightest = std::max(lightest, frame.expMean);
        }
        for (const int i : burst) {
            PhotoScores::Measures &frame = rows[i].measures;
            const bool isDark = frame.expTop && frame.expTop < darkestTop && frame.expMean * AsLight >= darkest;
            const bool isBlown = frame.expBlown > mostBlown && frame.expMean <= lightest * AsLight;
            if (isDark)
                frame.expTop = darkestTop;
            if (isBlown)
                frame.expBlown = mostBlown;
            found = found || isDark || isBlown;
        }
    }
    return found;
}

// The same for blur: those that are about as sharp as one that passes. Of 531 sharp frames 11 were blamed without it.
bool spareAsSharp(QList<Row> &rows, const PhotoList &photos, const Grouper::Bursts &bursts)
{
    using namespace NativeQuality;
    constexpr double AsSharp = 1.2, AsRich = 1.1; // shaken frames lose more of one or the other
    const auto barelyPasses = [&](int i) {
        const QStringList &reasons = photos[i].baseReasons;
        const std::optional<double> focus = rows[i].measures.focus;
        return focus >= blurredFocus && *focus < AsSharp * blurredFocus && !reasons.contains(Reason::blurry) &&
               !reasons.contains(Reason::faceOutOfFocus);
    };
    bool found = false;
    for (const QList<int> &burst : bursts) {
        QList<int> passing;
        std::ranges::copy_if(burst, std::back_inserter(passing), barelyPasses);
        for (const int i : burst) {
            PhotoScores::Measures &frame = rows[i].measures;
            if (!frame.focus || *frame.focus >= blurredFocus)
                continue;
            const auto equal = std::ranges::find_if(passing, [&](int j) {
                const PhotoScores::Measures &other = rows[j].measures;
                return *other.focus <= AsSharp * *frame.focus &&
                       other.sharpGlobal <= AsRich * frame.sharpGlobal.value_or(0);
            });
            if (equal != passing.end()) {
                frame.focus = rows[*equal].measures.focus;
                found = true;
            }
        }
    }
    return found;
}

// What there is to see hardly changes within a burst: a frame that is much lighter than most of them is blown out,
// though by itself it might pass. On a dark stage, it's the lamps that went on. Says whether there is one.
bool markTooLight(QList<Row> &rows, const Grouper::Bursts &bursts)
{
    constexpr double MuchLighter = 1.41; // a bit more than one stop
    constexpr double Light = 0.4;        // so are 198 of 211 photographs made two stops lighter
    bool found = false;
    for (const QList<int> &burst : bursts) {
        if (burst.size() < 3)
            continue;
        QList<double> lights;
        for (const int i : burst)
            lights.append(rows[i].measures.expMean);
        const auto middle = lights.begin() + lights.size() / 2;
        std::ranges::nth_element(lights, middle);
        for (const int i : burst) {
            if (rows[i].measures.expMean > std::max(Light, MuchLighter * *middle)) {
                rows[i].measures.expBlown = 1;
                found = true;
            }
        }
    }
    return found;
}

struct Group {
    qint64 size = 0;
    qint64 best = 0; // row of the photo that leads
    int rank = 0;
    double start = 0;
};

// By number, from the photos in capture order.
std::map<qint64, Group> groupsOf(const QList<Row> &rows, const PhotoList &photos)
{
    std::map<qint64, Group> groups;
    for (qsizetype i = 0; i < rows.size(); ++i) {
        if (!photos[i].groupID)
            continue;
        const int rank = photos[i].groupRank.value_or(0);
        const double time = rows[i].capturedAt.value_or(0);
        const auto [entry, isNew] = groups.try_emplace(*photos[i].groupID, Group{0, rows[i].id, rank, time});
        Group &group = entry->second;
        ++group.size;
        group.start = std::min(group.start, time);
        if (rank < group.rank) {
            group.rank = rank;
            group.best = rows[i].id;
        }
    }
    return groups;
}

Result<void> writeGroups(NativeStore &store, const std::map<qint64, Group> &groups)
{
    const QList<std::pair<qint64, Group>> all(groups.cbegin(), groups.cend());
    const Result<void> written = store.writeEach(all.size(), [&](SQLiteDB::Transaction &transaction, qsizetype i) {
        using GroupRow = GroupTable::Row;
        static const auto save =
            GroupTable::table().replace({&GroupRow::id, &GroupRow::size, &GroupRow::bestPhotoId, &GroupRow::startTime});
        const auto &[id, group] = all[i];
        save(transaction, {.id = id, .size = group.size, .bestPhotoId = group.best, .startTime = group.start});
    });
    if (!written)
        return written;
    // Groups are numbered from 1 without a gap.
    return store.writeEach(1, [&](SQLiteDB::Transaction &transaction, qsizetype) {
        transaction.exec(QStringLiteral("DELETE FROM groups WHERE id < 1 OR id > ?"), {all.size()});
    });
}

NativeScorer::Summary summaryOf(const PhotoList &photos, qsizetype groups)
{
    NativeScorer::Summary summary{.groups = groups};
    for (const Photo &photo : photos)
        ++(photo.category == Category::Best    ? summary.best
           : photo.category == Category::Worst ? summary.worst
                                               : summary.maybe);
    return summary;
}
} // namespace

QString NativeScorer::rules()
{
    return Rules;
}

QJsonObject NativeScorer::Summary::dictionary() const
{
    return {{QStringLiteral("groups"), groups},
            {QStringLiteral("best"), best},
            {QStringLiteral("maybe"), maybe},
            {QStringLiteral("worst"), worst}};
}

std::optional<NativeScorer::Summary> NativeScorer::Summary::from(const QJsonValue &dictionary)
{
    Summary summary;
    const std::pair<QString, qint64 *> fields[] = {{QStringLiteral("groups"), &summary.groups},
                                                   {QStringLiteral("best"), &summary.best},
                                                   {QStringLiteral("maybe"), &summary.maybe},
                                                   {QStringLiteral("worst"), &summary.worst}};
    for (const auto &[key, field] : fields) {
        const QJsonValue value = dictionary[key];
        *field = value.toInteger(-1);
        if (*field < 0)
            return std::nullopt;
    }
    return summary;
}

Result<NativeScorer::Summary> NativeScorer::scoreFolder(NativeStore &store, const GroupingParams &params,
                                                        bool final) const
{
    // Only rows that differ are written: two scorings at once would mix their verdicts.
    static QMutex oneAtATime;
    const QMutexLocker locker(&oneAtATime);
    const QString scoredWith = inputs(params);
    auto measures = FolderMeasures::read(store, TasteModel::load(m_tasteFolder));
    if (!measures)
        return measures.failure();

    const StoredVectors vectors(store.db());
    BurstEyes::compare(measures->rows, vectors, params.maxGap);

    const QList<Row> &rows = measures->rows;
    QList<PhotoScores::Base> bases;
    PhotoList photos;
    for (const Row &row : rows)
        photos.append(photoOf(row, store.folder()));
    m_persons.fill(photos);
    const auto rate = [&] {
        bases.clear();
        for (qsizetype i = 0; i < rows.size(); ++i) {
            bases.append(PhotoScores::base(rows[i].measures, rows[i].faceRows, measures->folder));
            setBase(photos.edit(i), bases.last());
        }
    };
    rate();
    const Grouper::Bursts bursts = Grouper::bursts(photos, vectors, params);
    const bool hasSharp = spareAsSharp(measures->rows, photos, bursts);
    const bool hasLight = spareAsLight(measures->rows, bursts);
    if (markTooLight(measures->rows, bursts) || hasSharp || hasLight)
        rate();
    Grouper::judge(photos, bursts, vectors, true);

    // Verdicts that are old in part must not pass for those of the last scoring.
    if (const Result<void> forgotten = final ? forgetSummary(store) : Result<void>(); !forgotten)
        return forgotten.failure();
    const Result<void> written = store.writeEach(rows.size(), [&](SQLiteDB::Transaction &transaction, qsizetype i) {
        writeVerdict(transaction, rows[i], verdictOf(bases[i], photos[i]), photos[i].faces);
    });
    const auto groups = groupsOf(rows, photos);
    const Result<void> grouped = written ? writeGroups(store, groups) : written;
    if (!grouped)
        return grouped.failure();

    const Summary summary = summaryOf(photos, qsizetype(groups.size()));
    const QJsonObject stored = {{QStringLiteral("inputs"), scoredWith},
                                {QStringLiteral("summary"), summary.dictionary()}};
    const QString text = QString::fromUtf8(QJsonDocument(stored).toJson(QJsonDocument::Compact));
    if (const Result<void> noted = final ? store.setMeta(MetaTable::ScoredWith, text) : Result<void>(); !noted)
        return noted.failure();
    return summary;
}

Result<NativeScorer::Summary> NativeScorer::scoreFolder(const QString &folder, DatabaseWriter &databases,
                                                        const GroupingParams &params) const
{
    const auto store = NativeStore::open(folder, databases);
    return store ? scoreFolder(**store, params, true) : store.failure();
}

std::optional<NativeScorer::Summary> NativeScorer::storedSummary(NativeStore &store, const GroupingParams &params) const
{
    const auto text = store.meta(MetaTable::ScoredWith);
    const QJsonObject stored = QJsonDocument::fromJson(text.value_or(QString()).toUtf8()).object();
    if (stored.value(QStringLiteral("inputs")) != inputs(params))
        return std::nullopt;
    return Summary::from(stored.value(QStringLiteral("summary")));
}

Result<void> NativeScorer::forgetSummary(NativeStore &store)
{
    return store.setMeta(MetaTable::ScoredWith, std::nullopt);
}

std::optional<GroupingParams> NativeScorer::storedGrouping(SQLiteDB &db)
{
    const QString stored = MetaTable::value(db, MetaTable::ScoredWith).value_or(QString());
    // As inputs() puts them together: the persons' stamp in the middle has parts of its own.
    const QStringList inputs =
        QJsonDocument::fromJson(stored.toUtf8())[QStringLiteral("inputs")].toString().split(u'|');
    if (inputs.size() < 5 || inputs.first() != Rules)
        return std::nullopt;
    return GroupingParams{.similarity = inputs[inputs.size() - 2].toDouble(),
                          .maxGap = inputs[inputs.size() - 3].toDouble()};
}

QString NativeScorer::inputs(const GroupingParams &params) const
{
    return QStringList{Rules, m_persons.stamp(), exactNumber(params.maxGap), exactNumber(params.similarity),
                       TasteModel::stamp(m_tasteFolder)}
        .join(u'|');
}
