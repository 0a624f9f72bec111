#include "Library/Reading/FolderRows.h"

#include "Engine/NativeScorer.h"
#include "Files/FolderDatabase.h"
#include "Platform/System/Threads.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QThread>
#include <algorithm>
#include <cmath>

namespace
{
constexpr qsizetype MostNames = 300;      // more are matched here, from the whole table
constexpr qsizetype PhotosPerPart = 2500; // fewer aren't worth another connection

// Databases come with photo folders from anywhere: no number in them is taken on trust.
std::optional<double> finite(const std::optional<double> &number)
{
    return number && std::isfinite(*number) ? number : std::nullopt;
}

int turns(const SQLiteDB::Row &row, int column)
{
    return int(row.integer(column).value_or(0) & 3);
}

QStringList phrasesOf(const QString &json)
{
    QStringList phrases;
    for (const QJsonValue &phrase : QJsonDocument::fromJson(json.toUtf8()).array())
        phrases << phrase.toString();
    return phrases;
}

// Databases of older versions lack some of the columns.
QString present(const QStringList &columns, const QString &names, const QString &table)
{
    QStringList result;
    for (const QString &name : names.split(u' '))
        result << (columns.contains(name) ? table + u'.' + name : QStringLiteral("NULL"));
    return result.join(u',');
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
    read.grouping = grouping(db);
    read.photos = std::move(m_photos);
    return read;
}

// Photos that went since leave bursts behind that are too large, or without their best.
std::optional<GroupingParams> FolderRows::grouping(SQLiteDB &db) const
{
    const auto grouping = NativeScorer::storedGrouping(db);
    qint64 grouped = 0;
    const bool isRead = grouping && db.query(QStringLiteral("SELECT sum(size) FROM groups"), {},
                                             [&](const SQLiteDB::Row &row) { grouped = row.integer(0).value_or(0); });
    const auto here = std::count_if(m_photos.begin(), m_photos.end(), [](const Photo &photo) { return photo.groupID; });
    return isRead && grouped == here ? grouping : std::nullopt;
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
    (void)db.query(QStringLiteral("SELECT min(id), max(id) FROM photos"), {}, [&](const SQLiteDB::Row &row) {
        all = {row.integer(0).value_or(0), row.integer(1).value_or(-1)};
    });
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
        const Names names = listedNames(QStringLiteral("p.filename"));
        const Positions positions = readPhotos(db, names.sql, names.values);
        SQLiteDB::Values rows;
        for (const qint64 row : positions.keys())
            rows << row;
        const QStringList marks(rows.size(), QStringLiteral("?"));
        readFaces(db, QStringLiteral("photo_id IN (%1)").arg(marks.join(u',')), rows, positions);
        return;
    }
    const SQLiteDB::Values ends{range.first, range.last};
    const Positions positions = readPhotos(db, QStringLiteral("p.id BETWEEN ? AND ?"), ends);
    readFaces(db, QStringLiteral("photo_id BETWEEN ? AND ?"), ends, positions);
}

FolderRows::Positions FolderRows::readPhotos(SQLiteDB &db, const QString &condition, const SQLiteDB::Values &values)
{
    const QString columns =
        present(db.columns(QStringLiteral("photos")),
                QStringLiteral("id filename captured_at score_sharpness score_eyes score_smile score_aesthetic "
                               "score_exposure score_taste score_overall category reasons group_id group_rank "
                               "score_base reasons_base subject_strength subject_sharpness rotation "
                               "rotation_hint file_size mtime"),
                QStringLiteral("p"));
    const QString sql = QStringLiteral("SELECT %1, g.size FROM photos p LEFT JOIN groups g ON g.id = p.group_id "
                                       "WHERE p.analyzed = 1 AND %2")
                            .arg(columns, condition);
    Positions positions;
    Phrases phrases;
    query(db, sql, values, [&](const SQLiteDB::Row &row) {
        const qint64 id = row.integer(0).value_or(0);
        const QString filename = row.string(1).value_or(QString());
        int at = position(filename);
        if (at < 0 && m_otherForms.contains(filename)) {
            const QMutexLocker locker(&m_lock);
            at = m_otherForms.value(filename);
            if (!m_undecided.contains(id)) {
                m_undecided[id] = at;
                return;
            }
        }
        if (at >= 0 && fillPhoto(row, at, phrases))
            positions[id] = at;
    });
    return positions;
}

bool FolderRows::fillPhoto(const SQLiteDB::Row &row, int at, Phrases &phrases)
{
    // A database by somebody else may hold the same name twice.
    qint64 none = 0;
    if (!m_rows[at].compare_exchange_strong(none, row.integer(0).value_or(0)))
        return false;
    // The same phrases stand in thousands of rows.
    const auto reasons = [&](int column) {
        const QString json = row.string(column).value_or(QString());
        auto known = phrases.find(json);
        return known != phrases.end() ? *known : *phrases.insert(json, phrasesOf(json));
    };
    Photo &photo = m_photo[at];
    photo.analyzed = true;
    photo.capturedAt = finite(row.number(2));
    photo.scores = {finite(row.number(3)), finite(row.number(4)), finite(row.number(5)), finite(row.number(6)),
                    finite(row.number(7)), finite(row.number(8)), finite(row.number(9))};
    photo.category = categoryFrom(row.string(10).value_or(QString()));
    photo.reasons = reasons(11);
    const qint64 group = row.integer(12).value_or(-1);
    if (group >= 0 && group < FolderReading::groupBase(1))
        photo.groupID = FolderReading::groupBase(m_source) + group;
    photo.groupRank = row.integer(13);
    photo.baseScore = finite(row.number(14));
    photo.baseReasons = reasons(15);
    photo.subjectStrength = finite(row.number(16)).value_or(0);
    photo.subjectSharpness = finite(row.number(17));
    photo.analyzedRotation = turns(row, 18);
    photo.rotationHint = turns(row, 19);
    m_stamp[at] = {row.integer(20).value_or(-1), row.number(21).value_or(-1)};
    photo.groupSize = int(std::clamp<qint64>(row.integer(22).value_or(1), 1, m_photos.size()));
    return true;
}

void FolderRows::readFaces(SQLiteDB &db, const QString &condition, const SQLiteDB::Values &values,
                           const Positions &positions)
{
    if (positions.isEmpty() || !db.tableExists(QStringLiteral("faces")))
        return;
    const QString columns = present(db.columns(QStringLiteral("faces")),
                                    QStringLiteral("photo_id x y w h eyes_open smile sharpness embedding "
                                                   "selection_person"),
                                    QStringLiteral("faces"));
    const QString sql =
        QStringLiteral("SELECT %1 FROM faces WHERE %2 ORDER BY photo_id, area DESC").arg(columns, condition);
    query(db, sql, values, [&](const SQLiteDB::Row &row) {
        const int at = positions.value(row.integer(0).value_or(-1), -1);
        if (at < 0)
            return;
        const auto side = [&row](int column) { return finite(row.number(column)).value_or(0); };
        Face face;
        face.rect = QRectF(side(1), side(2), side(3), side(4));
        face.eyesOpen = finite(row.number(5));
        face.smile = finite(row.number(6));
        face.sharpness = finite(row.number(7));
        // Only bursts compare people, and the prints are large.
        if (m_photo[at].groupSize >= 2)
            face.identity = row.floats(8);
        if (const auto person = row.integer(9))
            face.selectionPerson = int(*person);
        m_photo[at].faces << face;
    });
}

void FolderRows::readDecisions(SQLiteDB &db)
{
    if (!db.tableExists(QStringLiteral("decisions")))
        return;
    const Names names = listedNames(QStringLiteral("filename"));
    QList<bool> isExact(m_photos.size(), false);
    const QString sql =
        QStringLiteral("SELECT filename, flag, rating, source, rating_source, rotation FROM decisions WHERE %1")
            .arg(names.sql);
    query(db, sql, names.values, [&](const SQLiteDB::Row &row) {
        const QString filename = row.string(0).value_or(QString());
        const int exact = position(filename);
        const int at = exact >= 0 ? exact : m_otherForms.value(filename, -1);
        if (at < 0 || isExact[at])
            return;
        isExact[at] = exact >= 0;
        Photo &photo = m_photo[at];
        const auto flag = row.string(1);
        photo.flag = flagFrom(flag.value_or(QString()));
        photo.rating = int(std::clamp<qint64>(row.integer(2).value_or(0), 0, 5));
        const auto source = row.string(3);
        photo.flagFollowsStars = source ? *source != QLatin1String("user") : !flag;
        const QString ratingSource = row.string(4).value_or(QString());
        photo.ratingAuto = ratingSource == QLatin1String("auto");
        photo.ratingConfirmed = ratingSource == QLatin1String("confirmed");
        photo.hasDecision = row.integer(2).has_value();
        photo.rotation = turns(row, 5);
        photo.rotationSet = row.integer(5).has_value();
    });
}

// What is readable is shown, but nobody may take the rest for missing.
void FolderRows::query(SQLiteDB &db, const QString &sql, const SQLiteDB::Values &values, const SQLiteDB::RowReader &row)
{
    if (!db.query(sql, values, row))
        m_hasFailed = true;
}
