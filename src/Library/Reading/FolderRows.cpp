#include "Library/Reading/FolderRows.h"

#include "Catalog/CatalogDate.h"
#include "Engine/Scoring/NativeScorer.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/GroupTable.h"
#include "Files/Tables/StampNotes.h"
#include "Platform/System/Files.h"
#include "Platform/System/Threads.h"

#include <QDateTime>
#include <QJsonArray>
#include <QJsonDocument>
#include <QThread>
#include <algorithm>
#include <cmath>

namespace
{
constexpr qsizetype MostNames = 300;      // more are matched here, from the whole table
constexpr qsizetype PhotosPerPart = 2500; // fewer aren't worth another connection

using PhotoRow = PhotoTable::Row;
using FaceRow = FaceTable::Row;
using DecisionRow = DecisionTable::Row;

QStringList phrasesOf(const QString &json)
{
    QStringList phrases;
    for (const QJsonValue &phrase : QJsonDocument::fromJson(json.toUtf8()).array())
        phrases << phrase.toString();
    return phrases;
}
} // namespace

FolderRows::FolderRows(const QString &folder, int source, QList<Photo> listed)
    : m_folder(folder), m_source(source), m_photos(std::move(listed)), m_photo(m_photos.data()),
      m_stamps(m_photos.size()), m_stamp(m_stamps.data()), m_rows(m_photos.size())
{
    m_exact.reserve(m_photos.size());
    for (int at = 0; at < m_photos.size(); ++at)
        m_exact[m_photo[at].filename] = at;
    for (int at = 0; at < m_photos.size(); ++at) {
        for (const auto form : {QString::NormalizationForm_C, QString::NormalizationForm_D}) {
            const QString other = m_photo[at].filename.normalized(form);
            if (other != m_photo[at].filename && !m_exact.contains(other))
                m_otherForms[other] = at;
        }
    }
}

FolderReading::Read FolderRows::read(SQLiteDB &db)
{
    if (!m_photos.isEmpty()) {
        const QList<Range> parts = db.tableExists(QStringLiteral("photos")) ? ranges(db) : QList<Range>();
        const int count = int(parts.size()) + 1;
        Threads::parallel(count, count, [&](int part) {
            if (part == 0)
                return readDecisions(db);
            const auto own = FolderDatabase::openExisting(m_folder);
            if (own && *own)
                readPart(**own, parts[part - 1]);
            else
                m_hasFailed = true;
        });
        // The same name written in another way belongs to the photo if nothing else does.
        for (auto row = m_undecided.cbegin(); row != m_undecided.cend(); ++row) {
            if (m_rows[*row] == 0)
                readPart(db, {row.key(), row.key()});
        }
    }
    FolderReading::Read read;
    read.hasDatabase = true;
    read.isUnreadable = m_hasFailed;
    read.rowIDs.reserve(m_photos.size());
    read.stamps.reserve(m_photos.size());
    for (int at = 0; at < m_photos.size(); ++at) {
        if (m_rows[at] == 0)
            continue;
        const QString &id = m_photo[at].id;
        read.rowIDs[id] = m_rows[at];
        read.stamps[id] = m_stamp[at];
    }
    const auto unreadable = UnreadablePhotos.read(db);
    for (auto photo = unreadable.cbegin(); photo != unreadable.cend(); ++photo) {
        if (const int at = position(photo.key()); at >= 0)
            read.stamps[m_photo[at].id] = *photo;
    }
    read.grouping = grouping(db);
    read.photos = std::move(m_photos);
    return read;
}

// Photos that went since leave bursts behind that are too large, or without their best. Those that only weren't asked
// for, among a person's photos, are part of what the others were judged with.
std::optional<GroupingParams> FolderRows::grouping(SQLiteDB &db)
{
    const auto grouping = NativeScorer::storedGrouping(db);
    qint64 grouped = 0;
    const bool isRead =
        grouping && GroupTable::table().read(db, {&GroupTable::Row::size}, {}, {},
                                             [&](const GroupTable::Row &row) { grouped += row.size.value_or(0); });
    const auto here = std::count_if(m_photos.begin(), m_photos.end(), [](const Photo &photo) { return photo.groupID; });
    if (!isRead || (grouped != here && grouped != countThere(db)))
        return {};
    if (grouped != here)
        closeBursts();
    return grouping;
}

// Photos in bursts whose files are still in the folder, listed or not.
qint64 FolderRows::countThere(SQLiteDB &db) const
{
    const auto names = Files::regularNames(m_folder);
    const QSet<QString> files = names ? QSet<QString>(names->begin(), names->end()) : QSet<QString>();
    qint64 count = 0;
    (void)PhotoTable::table().read(db, {&PhotoRow::filename}, QStringLiteral("WHERE group_id IS NOT NULL"), {},
                                   [&](const PhotoRow &row) { count += files.contains(row.filename); });
    return count;
}

// A burst is what is listed of it.
void FolderRows::closeBursts()
{
    QHash<qint64, QList<Photo *>> bursts;
    for (Photo &photo : m_photos) {
        if (photo.groupID)
            bursts[*photo.groupID] << &photo;
    }
    for (QList<Photo *> &burst : bursts) {
        std::stable_sort(burst.begin(), burst.end(),
                         [](const Photo *a, const Photo *b) { return a->groupRank < b->groupRank; });
        for (qsizetype rank = 0; rank < burst.size(); ++rank) {
            burst[rank]->groupRank = int(rank) + 1;
            burst[rank]->groupSize = int(burst.size());
        }
    }
}

int FolderRows::position(const QString &filename) const
{
    return m_exact.value(filename, -1);
}

FolderRows::Names FolderRows::listedNames(const QString &column) const
{
    if (m_photos.size() > MostNames)
        return {QStringLiteral("1"), {}};
    Names names;
    for (const QString &name : m_exact.keys() + m_otherForms.keys())
        names.values << name;
    const QStringList marks(names.values.size(), QStringLiteral("?"));
    names.sql = QStringLiteral("%1 IN (%2)").arg(column, marks.join(u','));
    return names;
}

QList<FolderRows::Range> FolderRows::ranges(SQLiteDB &db) const
{
    if (m_photos.size() <= MostNames)
        return {Range()};
    Range all;
    (void)PhotoTable::table().read(db, {&PhotoRow::id}, QStringLiteral("ORDER BY id LIMIT 1"), {},
                                   [&](const PhotoRow &row) {
                                       all = {row.id, row.id};
                                   });
    (void)PhotoTable::table().read(db, {&PhotoRow::id}, QStringLiteral("ORDER BY id DESC LIMIT 1"), {},
                                   [&](const PhotoRow &row) { all.last = row.id; });
    const qint64 parts = std::clamp<qint64>(m_photos.size() / PhotosPerPart, 1, QThread::idealThreadCount());
    const quint64 step = (quint64(all.last) - quint64(all.first)) / quint64(parts) + 1;
    QList<Range> ranges;
    for (qint64 first = all.first; ranges.size() < parts && !all.isEmpty(); first = ranges.last().last + 1) {
        const bool isLast = ranges.size() + 1 == parts || quint64(all.last) - quint64(first) < step;
        ranges << Range{first, isLast ? all.last : qint64(quint64(first) + step - 1)};
        if (isLast)
            break;
    }
    return ranges;
}

void FolderRows::readPart(SQLiteDB &db, const Range &range)
{
    if (range.isEmpty()) {
        const Names names = listedNames(QStringLiteral("filename"));
        const Positions positions = readPhotos(db, names.sql, names.values);
        SQLiteDB::Values rows;
        for (const qint64 row : positions.keys())
            rows << row;
        const QStringList marks(rows.size(), QStringLiteral("?"));
        readFaces(db, QStringLiteral("photo_id IN (%1)").arg(marks.join(u',')), rows, positions);
        return;
    }
    const SQLiteDB::Values ends{range.first, range.last};
    const Positions positions = readPhotos(db, QStringLiteral("photos.id BETWEEN ? AND ?"), ends);
    readFaces(db, QStringLiteral("photo_id BETWEEN ? AND ?"), ends, positions);
}

FolderRows::Positions FolderRows::readPhotos(SQLiteDB &db, const QString &condition, const SQLiteDB::Values &values)
{
    const PhotoTable::Members members{&PhotoRow::id,
                                      &PhotoRow::filename,
                                      &PhotoRow::capturedAt,
                                      &PhotoRow::fileTime,
                                      &PhotoRow::scoreSharpness,
                                      &PhotoRow::scoreEyes,
                                      &PhotoRow::scoreSmile,
                                      &PhotoRow::scoreAesthetic,
                                      &PhotoRow::scoreExposure,
                                      &PhotoRow::scoreTaste,
                                      &PhotoRow::scoreOverall,
                                      &PhotoRow::category,
                                      &PhotoRow::reasons,
                                      &PhotoRow::groupId,
                                      &PhotoRow::groupRank,
                                      &PhotoRow::groupSize,
                                      &PhotoRow::scoreBase,
                                      &PhotoRow::reasonsBase,
                                      &PhotoRow::subjectStrength,
                                      &PhotoRow::subjectSharpness,
                                      &PhotoRow::rotation,
                                      &PhotoRow::rotationHint,
                                      &PhotoRow::fileSize,
                                      &PhotoRow::mtime};
    const QString rest = PhotoTable::JoinGroups + QStringLiteral(" WHERE analyzed = 1 AND ") + condition;
    Positions positions;
    Phrases phrases;
    note(PhotoTable::table().read(db, members, rest, values, [&](const PhotoRow &row) {
        int at = position(row.filename);
        if (at < 0 && m_otherForms.contains(row.filename)) {
            const QMutexLocker locker(&m_lock);
            at = m_otherForms.value(row.filename);
            if (!m_undecided.contains(row.id)) {
                m_undecided[row.id] = at;
                return;
            }
        }
        if (at >= 0 && fillPhoto(row, at, phrases))
            positions[row.id] = at;
    }));
    return positions;
}

namespace
{
bool isSameDay(double a, double b)
{
    const auto dayOf = [](double time) { return QDateTime::fromMSecsSinceEpoch(qint64(time * 1000)).date(); };
    return dayOf(a) == dayOf(b);
}

// A photo without a date was measured with the time of its file. The date in its name is nearer, and the one by which
// the catalog lists it; `listed` is that one, without the fraction of a second for some. A file may also carry the very
// second of the capture: a name with the same day knows nothing better.
std::optional<double> dateOf(const PhotoTable::Row &row, std::optional<double> listed)
{
    if (listed)
        return row.capturedAt && std::abs(*row.capturedAt - *listed) < 1 ? row.capturedAt : listed;
    if (!row.isUndated())
        return row.capturedAt;
    const std::optional<double> guess = CatalogDate::guess(row.filename, *row.capturedAt);
    return guess && isSameDay(*guess, *row.capturedAt) ? row.capturedAt : guess;
}
} // namespace

bool FolderRows::fillPhoto(const PhotoRow &row, int at, Phrases &phrases)
{
    // A database by somebody else may hold the same name twice.
    qint64 none = 0;
    if (!m_rows[at].compare_exchange_strong(none, row.id))
        return false;
    // The same phrases stand in thousands of rows.
    const auto reasons = [&](const std::optional<QString> &json) {
        const QString text = json.value_or(QString());
        auto known = phrases.find(text);
        return known != phrases.end() ? *known : *phrases.insert(text, phrasesOf(text));
    };
    Photo &photo = m_photo[at];
    photo.analyzed = true;
    photo.capturedAt = dateOf(row, photo.capturedAt);
    photo.scores = {.sharpness = row.scoreSharpness,
                    .eyes = row.scoreEyes,
                    .smile = row.scoreSmile,
                    .aesthetic = row.scoreAesthetic,
                    .exposure = row.scoreExposure,
                    .taste = row.scoreTaste,
                    .overall = row.scoreOverall};
    photo.category = categoryFrom(row.category.value_or(QString()));
    photo.reasons = reasons(row.reasons);
    if (row.groupId && *row.groupId >= 0 && *row.groupId < FolderReading::groupBase(1))
        photo.groupID = FolderReading::groupBase(m_source) + *row.groupId;
    photo.groupRank = row.groupRank;
    photo.groupSize = int(std::clamp<qint64>(row.groupSize.value_or(1), 1, m_photos.size()));
    photo.baseScore = row.scoreBase;
    photo.baseReasons = reasons(row.reasonsBase);
    photo.subjectStrength = row.subjectStrength.value_or(0);
    photo.subjectSharpness = row.subjectSharpness;
    photo.analyzedRotation = int(row.rotation.value_or(0) & 3);
    photo.rotationHint = int(row.rotationHint.value_or(0) & 3);
    m_stamp[at] = row.stamp();
    return true;
}

void FolderRows::readFaces(SQLiteDB &db, const QString &condition, const SQLiteDB::Values &values,
                           const Positions &positions)
{
    if (positions.isEmpty())
        return;
    const FaceTable::Members members{
        &FaceRow::photoId,  &FaceRow::x,          &FaceRow::y,         &FaceRow::w,     &FaceRow::h,
        &FaceRow::eyesOpen, &FaceRow::eyeOpening, &FaceRow::sharpness, &FaceRow::smile, &FaceRow::selectionPerson,
        &FaceRow::embedding};
    const QString rest = QStringLiteral("WHERE %1 ORDER BY photo_id, area DESC").arg(condition);
    note(FaceTable::table().read(db, members, rest, values, [&](const FaceRow &row) {
        const int at = positions.value(row.photoId, -1);
        if (at < 0)
            return;
        Photo &photo = m_photo[at];
        photo.faces << row.face();
        // Only bursts compare people, and the prints are large.
        if (photo.groupSize >= 2)
            photo.faces.last().identity = row.embedding;
    }));
}

void FolderRows::readDecisions(SQLiteDB &db)
{
    const Names names = listedNames(QStringLiteral("filename"));
    QList<bool> isExact(m_photos.size(), false);
    const DecisionTable::Members members{&DecisionRow::filename, &DecisionRow::flag,         &DecisionRow::rating,
                                         &DecisionRow::source,   &DecisionRow::ratingSource, &DecisionRow::rotation};
    const QString rest = QStringLiteral("WHERE ") + names.sql;
    note(DecisionTable::table().read(db, members, rest, names.values, [&](const DecisionRow &row) {
        const int exact = position(row.filename);
        const int at = exact >= 0 ? exact : m_otherForms.value(row.filename, -1);
        if (at < 0 || isExact[at])
            return;
        isExact[at] = exact >= 0;
        // Not the faces, which another thread may be reading.
        Photo &photo = m_photo[at];
        const StoredDecision stored = row.decision();
        stored.decision.applyTo(photo);
        photo.hasDecision = stored.hasDecision;
        photo.rotation = stored.rotation;
        photo.rotationSet = stored.rotationSet;
    }));
}

// What is readable is shown, but nobody may take the rest for missing.
void FolderRows::note(bool isRead)
{
    if (!isRead)
        m_hasFailed = true;
}
