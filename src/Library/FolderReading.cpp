#include "Library/FolderReading.h"

#include "Files/FolderDatabase.h"
#include "Files/PendingTurns.h"
#include "Platform/System/Files.h"
#include "Platform/System/NaturalText.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <algorithm>
#include <cmath>

namespace
{
constexpr qsizetype MostNames = 300; // more are matched here, from the whole table

// Databases come with photo folders from anywhere: no number in them is taken on trust.
std::optional<double> finite(const std::optional<double> &number)
{
    return number && std::isfinite(*number) ? number : std::nullopt;
}

int turns(const SQLiteDB::Row &row, int column)
{
    return int(row.integer(column).value_or(0) & 3);
}

struct Clause {
    QString sql;
    SQLiteDB::Values values;
};

template <typename T>
Clause only(const QString &column, const QList<T> &values)
{
    if (values.size() > MostNames)
        return {QStringLiteral("1"), {}};
    Clause clause;
    for (const T &value : values)
        clause.values << SQLiteDB::Value(value);
    const QStringList marks(values.size(), QStringLiteral("?"));
    clause.sql = QStringLiteral("%1 IN (%2)").arg(column, marks.join(u','));
    return clause;
}

// Fills the photos of one folder from its database.
class Reader
{
public:
    Reader(SQLiteDB &db, int source, QList<Photo> listed) : m_db(db), m_base(FolderReading::groupBase(source))
    {
        m_read.photos = std::move(listed);
        m_read.hasDatabase = true;
        m_rowOf.fill(0, m_read.photos.size());
        for (int position = 0; position < m_read.photos.size(); ++position)
            m_exact[m_read.photos[position].filename] = position;
        // Other systems store the same name in another Unicode form.
        for (auto name = m_exact.cbegin(); name != m_exact.cend(); ++name) {
            for (const auto form : {QString::NormalizationForm_C, QString::NormalizationForm_D}) {
                const QString other = name.key().normalized(form);
                if (!m_exact.contains(other))
                    m_otherForms[other] = *name;
            }
        }
    }

    FolderReading::Read read()
    {
        if (m_read.photos.isEmpty())
            return m_read;
        m_read.hasPendingTurns = PendingTurns::areLeft(m_db);
        if (m_db.tableExists(QStringLiteral("photos"))) {
            readPhotos();
            readFaces();
        }
        if (m_db.tableExists(QStringLiteral("decisions")))
            readDecisions();
        return m_read;
    }

private:
    int position(const std::optional<QString> &filename) const
    {
        const int exact = filename ? m_exact.value(*filename, -1) : -1;
        return exact >= 0 || !filename || m_otherForms.isEmpty() ? exact : m_otherForms.value(*filename, -1);
    }
    Clause onlyListed(const QString &column) const { return only(column, m_exact.keys() + m_otherForms.keys()); }

    // The same phrases stand in thousands of rows.
    QStringList reasons(const SQLiteDB::Row &row, int column)
    {
        const QString text = row.string(column).value_or(QString());
        auto known = m_reasons.find(text);
        if (known == m_reasons.end()) {
            QStringList phrases;
            for (const QJsonValue &phrase : QJsonDocument::fromJson(text.toUtf8()).array())
                phrases << phrase.toString();
            known = m_reasons.insert(text, phrases);
        }
        return *known;
    }

    // What is readable is shown, but nobody may take the rest for missing.
    void query(const QString &sql, const SQLiteDB::Values &values, const SQLiteDB::RowReader &row)
    {
        m_read.isUnreadable |= !m_db.query(sql, values, row);
    }

    void readPhotos();
    void readPhoto(const SQLiteDB::Row &row);
    void readFaces();
    void readDecisions();

    SQLiteDB &m_db;
    const qint64 m_base;
    FolderReading::Read m_read;
    QHash<QString, int> m_exact; // position by file name
    QHash<QString, int> m_otherForms;
    QList<qint64> m_rowOf;           // of each photo, 0 without
    QHash<qint64, int> m_positionOf; // by row
    QHash<QString, QStringList> m_reasons;
};

void Reader::readPhotos()
{
    const QStringList columns = m_db.columns(QStringLiteral("photos"));
    // Databases of older versions lack some of them.
    const auto column = [&columns](const char *name) {
        const QString text = QString::fromLatin1(name);
        return columns.contains(text) ? QStringLiteral("p.") + text : QStringLiteral("NULL");
    };
    const Clause clause = onlyListed(QStringLiteral("p.filename"));
    const QStringList wanted{column("id"),
                             column("filename"),
                             column("captured_at"),
                             column("score_sharpness"),
                             column("score_eyes"),
                             column("score_smile"),
                             column("score_aesthetic"),
                             column("score_exposure"),
                             column("score_overall"),
                             column("category"),
                             column("reasons"),
                             column("group_id"),
                             column("group_rank"),
                             QStringLiteral("g.size"),
                             column("score_base"),
                             column("reasons_base"),
                             column("embedding"),
                             column("subject_strength"),
                             column("score_taste"),
                             column("subject_sharpness"),
                             column("rotation"),
                             column("rotation_hint"),
                             column("file_size"),
                             column("mtime")};
    const QString sql = QStringLiteral("SELECT %1 FROM photos p LEFT JOIN groups g ON g.id = p.group_id "
                                       "WHERE p.analyzed = 1 AND %2")
                            .arg(wanted.join(u','), clause.sql);
    query(sql, clause.values, [this](const SQLiteDB::Row &row) { readPhoto(row); });
    for (int position = 0; position < m_rowOf.size(); ++position) {
        if (m_rowOf[position])
            m_read.rowIDs[m_read.photos[position].id] = m_rowOf[position];
    }
}

void Reader::readPhoto(const SQLiteDB::Row &row)
{
    const auto filename = row.string(1);
    const int at = position(filename);
    const qint64 rowID = row.integer(0).value_or(0);
    if (at < 0 || (m_rowOf[at] && !m_exact.contains(*filename)))
        return;
    m_positionOf.remove(m_rowOf[at]);
    m_rowOf[at] = rowID;
    m_positionOf[rowID] = at;

    Photo &photo = m_read.photos[at];
    photo.analyzed = true;
    photo.capturedAt = finite(row.number(2));
    photo.scores = {finite(row.number(3)), finite(row.number(4)),  finite(row.number(5)), finite(row.number(6)),
                    finite(row.number(7)), finite(row.number(18)), finite(row.number(8))};
    photo.category = categoryFrom(row.string(9).value_or(QString()));
    photo.reasons = reasons(row, 10);
    const qint64 group = row.integer(11).value_or(-1);
    photo.groupID = group >= 0 && group < FolderReading::groupBase(1) ? std::optional(m_base + group) : std::nullopt;
    photo.groupRank = row.integer(12);
    photo.groupSize = int(std::clamp<qint64>(row.integer(13).value_or(1), 1, m_read.photos.size()));
    photo.baseScore = finite(row.number(14));
    photo.baseReasons = reasons(row, 15);
    if (auto embedding = row.floats(16))
        m_read.embeddings[photo.id] = std::move(*embedding);
    photo.subjectStrength = finite(row.number(17)).value_or(0);
    photo.subjectSharpness = finite(row.number(19));
    photo.analyzedRotation = turns(row, 20);
    photo.rotationHint = turns(row, 21);
    m_read.stamps[photo.id] = {row.integer(22).value_or(-1), row.number(23).value_or(-1)};
}

void Reader::readFaces()
{
    if (m_positionOf.isEmpty())
        return;
    const bool hasPerson = m_db.columns(QStringLiteral("faces")).contains(QStringLiteral("selection_person"));
    const Clause clause = only(QStringLiteral("photo_id"), m_positionOf.keys());
    const QString sql = QStringLiteral("SELECT photo_id, x, y, w, h, eyes_open, smile, sharpness, embedding, %1 "
                                       "FROM faces WHERE %2 ORDER BY photo_id, area DESC")
                            .arg(hasPerson ? QStringLiteral("selection_person") : QStringLiteral("NULL"), clause.sql);
    query(sql, clause.values, [this](const SQLiteDB::Row &row) {
        const int at = m_positionOf.value(row.integer(0).value_or(-1), -1);
        if (at < 0)
            return;
        Photo &photo = m_read.photos[at];
        const auto side = [&row](int column) { return finite(row.number(column)).value_or(0); };
        Face face;
        face.rect = QRectF(side(1), side(2), side(3), side(4));
        face.eyesOpen = finite(row.number(5));
        face.smile = finite(row.number(6));
        face.sharpness = finite(row.number(7));
        // Only bursts compare people, and the prints are large.
        if (photo.groupSize >= 2)
            face.identity = row.floats(8);
        if (const auto person = row.integer(9))
            face.selectionPerson = int(*person);
        photo.faces << face;
    });
}

void Reader::readDecisions()
{
    const Clause clause = onlyListed(QStringLiteral("filename"));
    QList<bool> isExact(m_read.photos.size(), false);
    const QString sql =
        QStringLiteral("SELECT filename, flag, rating, source, rating_source, rotation FROM decisions WHERE %1")
            .arg(clause.sql);
    query(sql, clause.values, [&](const SQLiteDB::Row &row) {
        const auto filename = row.string(0);
        const int at = position(filename);
        if (at < 0 || (isExact[at] && !m_exact.contains(*filename)))
            return;
        isExact[at] = m_exact.contains(*filename);
        Photo &photo = m_read.photos[at];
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
} // namespace

bool FileStamp::matches(const FileStamp &other, double tolerance) const
{
    return size == other.size && std::abs(mtime - other.mtime) <= tolerance;
}

Result<QList<PhotoFile>> FolderReading::photoFiles(const QString &folder)
{
    const auto entries = Files::regularFiles(folder);
    if (!entries)
        return entries.failure();
    QList<PhotoFile> files;
    files.reserve(entries->size());
    for (const FolderEntry &entry : *entries) {
        if (Photo::isPhotoName(entry.name))
            files << PhotoFile{
                entry.name, FileNames::join(folder, entry.name), {entry.status.size, entry.status.modified}};
    }
    return files;
}

FolderReading::Read FolderReading::readFolder(const QString &folder, int source, QList<Photo> listed)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (db && *db)
        return readFolder(**db, source, std::move(listed));
    Read read;
    read.photos = std::move(listed);
    read.isUnreadable = !db;
    return read;
}

FolderReading::Read FolderReading::readFolder(SQLiteDB &db, int source, QList<Photo> listed)
{
    return Reader(db, source, std::move(listed)).read();
}

QHash<QString, FileStamp> FolderReading::analyzedStamps(SQLiteDB &db, const QString &prefix)
{
    QHash<QString, FileStamp> stamps;
    if (!db.tableExists(QStringLiteral("photos")))
        return stamps;
    (void)db.query(QStringLiteral("SELECT filename, file_size, mtime FROM photos WHERE analyzed = 1"), {},
                   [&](const SQLiteDB::Row &row) {
                       if (const auto filename = row.string(0))
                           stamps[prefix + *filename] = {row.integer(1).value_or(-1), row.number(2).value_or(-1)};
                   });
    return stamps;
}

void FolderReading::turnFaces(QList<Photo> &photos)
{
    for (Photo &photo : photos) {
        const int missing = (photo.rotation - photo.analyzedRotation) & 3;
        if (missing == 0 || photo.faces.isEmpty())
            continue;
        for (Face &face : photo.faces)
            face.rect = Face::turned(face.rect, missing);
    }
}

PhotoList FolderReading::sorted(const QList<Photo> &photos)
{
    QList<const Photo *> dated, undated;
    for (const Photo &photo : photos)
        (photo.capturedAt ? dated : undated) << &photo;
    std::sort(dated.begin(), dated.end(), [](const Photo *a, const Photo *b) {
        return a->capturedAt != b->capturedAt ? *a->capturedAt < *b->capturedAt : NaturalText::isLess(a->id, b->id);
    });
    std::vector<std::pair<QCollatorSortKey, const Photo *>> named;
    named.reserve(undated.size());
    for (const Photo *photo : std::as_const(undated))
        named.emplace_back(NaturalText::key(photo->id), photo);
    std::sort(named.begin(), named.end(), [](const auto &a, const auto &b) {
        const int order = a.first.compare(b.first);
        return order != 0 ? order < 0 : NaturalText::isLess(a.second->id, b.second->id);
    });

    PhotoList result;
    for (const Photo *photo : std::as_const(dated))
        result.append(*photo);
    for (const auto &[key, photo] : named)
        result.append(*photo);
    return result;
}
