#include "SubjectReader.h"

#include "Catalog/Topics/TopicTable.h"
#include "Photos/DotProduct.h"
#include "Platform/System/Files.h"

#include <algorithm>

namespace
{
const QString People = QStringLiteral("peopledb");
const QString Topics = QStringLiteral("topicsdb");
constexpr int FewPhotos = 3; // strangers who pass by are on fewer

QRectF rectOf(const SQLiteDB::Row &row, int first)
{
    const auto number = [&](int column) { return row.number(first + column).value_or(0); };
    return {number(0), number(1), number(2), number(3)};
}
} // namespace

bool SubjectReader::open(const QString &file, const QString &schema)
{
    const auto status = Files::status(FileNames::join(m_directory, file));
    if (const quint64 now = status ? status->inode : 0; std::exchange(m_attached[schema], now) != now)
        m_db.reset();
    if (!m_db) {
        const auto opened = CatalogDatabase::open(m_directory);
        m_db = opened ? *opened : nullptr;
    }
    return m_db && m_db->attach(FileNames::join(m_directory, file), schema);
}

std::optional<PeopleLists> SubjectReader::lists()
{
    PeopleLists lists;
    const QString file = QStringLiteral("people.db");
    if (!open(file, People))
        return Files::exists(FileNames::join(m_directory, file)) ? std::nullopt : std::optional(lists);
    const auto volumes = m_db->volumes();
    if (!volumes)
        return {};
    const MountTable mounts = m_mounts();
    QStringList connected;
    for (const CatalogDatabase::VolumeRow &volume : *volumes) {
        if (mounts.withKey(volume.key))
            connected << QString::number(volume.id);
    }
    // Beside MAX(), the plain columns are those of the largest face.
    const QString sql =
        QStringLiteral("SELECT p.id, p.name, p.hidden, p.unknown, pf.id, MAX(pf.area), "
                       "COUNT(DISTINCT CASE WHEN d.volume_id IN (%1) THEN pf.file_id END) FROM peopledb.persons p "
                       "JOIN peopledb.faces pf ON pf.person_id = p.id JOIN files f ON f.id = pf.file_id "
                       "JOIN folders d ON d.id = f.folder_id GROUP BY p.id")
            .arg(connected.join(u','));
    const bool isRead = m_db->connection().query(sql, {}, [&](const SQLiteDB::Row &row) {
        const CatalogPerson person{.id = row.integer(0).value_or(0),
                                   .name = row.string(1).value_or(QString()),
                                   .count = int(row.integer(6).value_or(0)),
                                   .coverFace = row.integer(4).value_or(0),
                                   .unknown = row.integer(3) == 1};
        const bool isListed = person.count >= FewPhotos || !person.name.isEmpty() || person.unknown;
        if (row.integer(2) == 1)
            lists.hidden << person;
        else if (person.count > 0 && isListed)
            lists.people << person;
    });
    if (!isRead)
        return {};
    addMerged(lists.people);
    for (QList<CatalogPerson> *list : {&lists.people, &lists.hidden}) {
        std::ranges::sort(*list, {}, [](const CatalogPerson &person) {
            return std::tuple(person.unknown, person.name.isEmpty(), -person.count, person.name, person.id);
        });
    }
    return lists;
}

void SubjectReader::addMerged(QList<CatalogPerson> &people)
{
    if (m_db->connection().columns(QStringLiteral("merged")).isEmpty())
        return; // nobody has changed anything since an earlier version
    QHash<qint64, QList<qint64>> merged;
    (void)m_db->connection().query(
        QStringLiteral("WITH RECURSIVE now(former, id) AS (SELECT person_id, into_id FROM peopledb.merged UNION "
                       "SELECT former, into_id FROM now JOIN peopledb.merged ON person_id = now.id) "
                       "SELECT id, former FROM now ORDER BY former"),
        {}, [&](const SQLiteDB::Row &row) { merged[row.integer(0).value_or(0)] << row.integer(1).value_or(0); });
    for (CatalogPerson &person : people)
        person.merged = merged.value(person.id);
}

QHash<QString, CatalogNeighbour::PersonFace> SubjectReader::facesOf(qint64 person)
{
    QHash<QString, CatalogNeighbour::PersonFace> faces;
    if (!open(QStringLiteral("people.db"), People))
        return faces;
    const MountTable mounts = m_mounts();
    QHash<QString, double> areas;
    (void)m_db->connection().query(
        QStringLiteral("SELECT pf.id, pf.area, v.key, d.rel_path, f.name, pf.confidence FROM peopledb.faces pf "
                       "JOIN files f ON f.id = pf.file_id JOIN folders d ON d.id = f.folder_id "
                       "JOIN volumes v ON v.id = d.volume_id WHERE pf.person_id = ?"),
        {person}, [&](const SQLiteDB::Row &row) {
            const Volume *volume = mounts.withKey(row.string(2).value_or(QString()));
            if (!volume)
                return;
            const QString folder = MountTable::absolute(volume->mount, row.string(3).value_or(QString()));
            const QString path = FileNames::join(folder, row.string(4).value_or(QString()));
            const double area = row.number(1).value_or(0);
            if (area <= areas.value(path, -1))
                return;
            areas[path] = area;
            faces[path] = {row.integer(0).value_or(0), row.number(5).value_or(1)};
        });
    return faces;
}

QList<CatalogNeighbour::IndexedFace> SubjectReader::people(qint64 photo)
{
    QList<CatalogNeighbour::IndexedFace> faces;
    if (!open(QStringLiteral("people.db"), People))
        return faces;
    (void)m_db->connection().query(
        QStringLiteral("SELECT f.id, f.person_id, p.name, f.x, f.y, f.w, f.h, f.embedding, COALESCE(p.unknown, 0) "
                       "FROM peopledb.faces f LEFT JOIN peopledb.persons p ON p.id = f.person_id "
                       "WHERE f.file_id = ? AND COALESCE(p.hidden, 0) = 0 ORDER BY f.area DESC"),
        {photo}, [&](const SQLiteDB::Row &row) {
            const auto print = row.floats(7);
            faces.append({row.integer(0).value_or(0), row.integer(1), row.string(2).value_or(QString()), rectOf(row, 3),
                          print ? std::optional(normalized(*print)) : std::nullopt, row.integer(8) != 0});
        });
    std::stable_partition(faces.begin(), faces.end(), [](const auto &face) { return !face.unknown; });
    return faces;
}

QStringList SubjectReader::topics(qint64 photo)
{
    QStringList topics;
    if (!open(QStringLiteral("topics.db"), Topics))
        return topics;
    (void)m_db->connection().query(
        QStringLiteral("SELECT topic FROM topicsdb.topics WHERE file_id = ? ORDER BY confidence DESC"), {photo},
        [&](const SQLiteDB::Row &row) {
            if (const QString topic = row.string(0).value_or(QString()); !TopicTable::isHidden(topic))
                topics << topic;
        });
    return topics;
}

std::optional<SubjectReader::FacePlace> SubjectReader::place(qint64 face)
{
    std::optional<FacePlace> place;
    if (!open(QStringLiteral("people.db"), People))
        return place;
    const bool hasPortraits = !m_db->connection().columns(QStringLiteral("portraits")).isEmpty();
    (void)m_db->connection().query(
        QStringLiteral("SELECT pf.file_id, v.key, pf.x, pf.y, pf.w, pf.h, pf.rotation, d.rel_path, f.name, %1 "
                       "FROM peopledb.faces pf "
                       "JOIN files f ON f.id = pf.file_id JOIN folders d ON d.id = f.folder_id "
                       "JOIN volumes v ON v.id = d.volume_id WHERE pf.id = ?")
            .arg(hasPortraits ? QStringLiteral("(SELECT turns FROM peopledb.portraits p WHERE p.face_id = pf.id AND "
                                               "p.rotation = pf.rotation)")
                              : QStringLiteral("0")),
        {face}, [&](const SQLiteDB::Row &row) {
            place = FacePlace{row.integer(0).value_or(0), row.string(1).value_or(QString()), rectOf(row, 2),
                              int(row.integer(6).value_or(0) & 3), int(row.integer(9).value_or(0) & 3)};
            const MountTable mounts = m_mounts();
            if (const Volume *volume = mounts.withKey(place->volume))
                place->path = FileNames::join(MountTable::absolute(volume->mount, row.string(7).value_or(QString())),
                                              row.string(8).value_or(QString()));
        });
    return place;
}
