/*
 * Finds out whose each face is by comparing prints, the float vectors stored with the faces,
 * through their dot products. New faces are first matched with prints already known (takeBack),
 * the rest are grouped among everybody (group), and the outcome is written (assign); regroup()
 * does the last two after clearing all but manual faces. group() only reads, and gives negative
 * numbers to persons yet to be made, which assign() turns into rows. The remaining methods tidy up
 * afterwards. None of them commits: that is left to the owner of the transaction.
 */
#include "PersonGroups.h"

#include "Catalog/People/BestThree.h"
#include "Catalog/People/FaceGrouping.h"
#include "Catalog/People/PeopleDatabase.h"

#include <QMap>
#include <algorithm>

namespace
{
constexpr float Twin = 0.99f;  // the same face in the same picture
constexpr float Copy = 0.999f; // the same file once more

struct StoredFace {
    qint64 id = 0;
    std::optional<qint64> person;
};

// Persons by their ids, counted from 0.
class Numbers
{
public:
    // Numbers follow first appearance: ids 40, 7, 40 give 0, 1, 0. Those from count() on belong to
    // no stored person, which is how group() recognises new ones.
    int of(qint64 id)
    {
        const auto known = m_numbers.constFind(id);
        if (known != m_numbers.cend())
            return *known;
        m_ids.append(id);
        return *m_numbers.insert(id, int(m_ids.size()) - 1);
    }
    int count() const { return int(m_ids.size()); }
    qint64 id(int number) const { return m_ids[number]; }

private:
    QHash<qint64, int> m_numbers;
    QList<qint64> m_ids;
};

// All that grouping needs to know.
struct Crowd {
    // Row i of the prints is faces[i] and, below stored.size(), also stored[i]; whoever appends
    // must keep them in step.
    FaceMatrix prints;
    std::vector<FaceGrouping::Face> faces;
    QList<StoredFace> stored; // fewer: remembered prints follow
    Numbers persons;
    QList<std::pair<qint64, int>> others; // who is in which photo with a face that can't be compared
};

// Of the largest face without a person; 0 when there is none.
std::optional<qsizetype> lengthOfNewPrints(SQLiteDB &db)
{
    // Counted in floats: 2048 bytes give 512. A failed query gives no value, so the caller can
    // tell it from having nothing to do.
    qsizetype length = 0;
    const bool isRead =
        db.query(QStringLiteral("SELECT length(embedding) FROM faces WHERE person_id IS NULL AND embedding IS NOT NULL "
                                "ORDER BY area DESC LIMIT 1"),
                 {}, [&](const SQLiteDB::Row &row) { length = row.integer(0).value_or(0) / qsizetype(sizeof(float)); });
    return isRead ? std::optional(length) : std::nullopt;
}

// Faces come first and remembered prints after them, as the indexes of stored rely on it. Persons
// marked unknown are left out with all their prints; COALESCE lets in faces without a person.
bool read(SQLiteDB &db, qsizetype length, Crowd &crowd)
{
    crowd.prints = FaceMatrix(length);
    (void)db.query(QStringLiteral("SELECT (SELECT COUNT(*) FROM faces) + (SELECT COUNT(*) FROM remembered)"), {},
                   [&](const SQLiteDB::Row &row) { crowd.prints.reserve(row.integer(0).value_or(0)); });
    const bool isRead = db.query(
        QStringLiteral("SELECT f.id, f.file_id, f.area, f.person_id, f.confidence, f.embedding, "
                       "f.manual = 1 OR COALESCE(p.name IS NOT NULL OR p.hidden = 1 OR p.kept = 1, 0) FROM faces f "
                       "LEFT JOIN persons p ON p.id = f.person_id WHERE COALESCE(p.unknown, 0) = 0"),
        {}, [&](const SQLiteDB::Row &row) {
            const auto person = row.integer(3);
            const int number = person ? crowd.persons.of(*person) : FaceGrouping::Nobody;
            const qint64 photo = row.integer(1).value_or(0);
            // A print that isn't taken adds no row, so stored and faces must not grow either. Its
            // face still shows that the person is in the photo; without a person it is left out.
            if (crowd.prints.append(row.floats(5).value_or(QList<float>()))) {
                crowd.stored.append({row.integer(0).value_or(0), person});
                crowd.faces.push_back({photo, row.number(2).value_or(0), number, person && row.integer(6) == 1,
                                       float(row.number(4).value_or(1))});
            } else if (person) {
                crowd.others.append({photo, number});
            }
        });
    return isRead &&
           db.query(QStringLiteral("SELECT r.person_id, r.embedding FROM remembered r "
                                   "JOIN persons p ON p.id = r.person_id WHERE p.unknown = 0"),
                    {}, [&](const SQLiteDB::Row &row) {
                        if (crowd.prints.append(row.floats(1).value_or(QList<float>())))
                            crowd.faces.push_back({0, 0, crowd.persons.of(row.integer(0).value_or(0)), true, 1});
                    });
}

// Somebody who was taken apart and found again keeps the id: what shows that person stays valid. By new numbers.
QHash<int, qint64> foundAgain(const Crowd &crowd, const std::vector<FaceGrouping::Face> &faces)
{
    // Ids of persons who still have faces are taken. For the new groups, shared counts how many of
    // their faces came from which former person.
    QSet<qint64> taken;
    QMap<std::pair<int, qint64>, int> shared;
    for (qsizetype i = 0; i < crowd.stored.size(); ++i) {
        const int person = faces[size_t(i)].person;
        if (person < crowd.persons.count())
            taken << crowd.persons.id(person);
        else if (crowd.stored[i].person)
            ++shared[{person, *crowd.stored[i].person}];
    }
    QList<std::pair<int, std::pair<int, qint64>>> most;
    for (auto pair = shared.cbegin(); pair != shared.cend(); ++pair)
        most.append({pair.value(), pair.key()});
    std::stable_sort(most.begin(), most.end(), [](const auto &a, const auto &b) { return a.first > b.first; });
    QHash<int, qint64> found;
    // The largest overlap goes first, and each group and each id is given once. If the 10 faces of
    // person 12 split into new groups 5 and 6, with 6 and 4 of them, group 5 becomes 12 again;
    // group 6 finds 12 taken and may only get another former id.
    for (const auto &[count, pair] : std::as_const(most)) {
        if (!found.contains(pair.first) && !taken.contains(pair.second)) {
            found[pair.first] = pair.second;
            taken << pair.second;
        }
    }
    return found;
}

struct Remembered {
    qint64 person = 0;
    qint64 manual = 0;
    std::optional<qint64> row;  // none for a face that is still there
    std::optional<qint64> face; // its id
};

// Pairs of a face and a known print that are the same, the likeliest first.
QList<std::tuple<float, int, int>> twins(const FaceMatrix &prints, int faces)
{
    // The first `faces` rows are the new ones, the rest the known ones. The last number of a pair
    // counts within the rest, so it fits the caller's own list without an offset.
    const FaceMatrix::Rows all = prints.rows();
    const FaceMatrix::Rows live(all.begin(), all.begin() + faces), others(all.begin() + faces, all.end());
    std::vector<std::vector<std::pair<float, int>>> near(live.size());
    prints.dots(live, others, [&](int row, int first, std::span<const float> products) {
        for (size_t i = 0; i < products.size(); ++i) {
            if (products[i] >= Twin)
                near[size_t(row)].emplace_back(products[i], first + int(i));
        }
    });
    QList<std::tuple<float, int, int>> pairs;
    for (size_t face = 0; face < near.size(); ++face) {
        for (const auto &[product, other] : near[face])
            pairs.append({product, int(face), other});
    }
    std::sort(pairs.begin(), pairs.end(), std::greater());
    return pairs;
}

// The former persons' names and whether they were hidden, and whose each face was.
struct Former {
    struct Person {
        std::optional<QString> name;
        qint64 hidden = 0;
    };
    QMap<qint64, Person> persons;
    QHash<qint64, qint64> faces;

    // Has to run before regroup() clears faces and deletes persons.
    static Former read(SQLiteDB::Transaction &db)
    {
        Former former;
        db.query(QStringLiteral("SELECT id, name, hidden FROM persons WHERE name IS NOT NULL OR hidden = 1"), {},
                 [&](const SQLiteDB::Row &row) {
                     former.persons[row.integer(0).value_or(0)] = {row.string(1), row.integer(2).value_or(0)};
                 });
        db.query(QStringLiteral("SELECT id, person_id FROM faces WHERE person_id IS NOT NULL"), {},
                 [&](const SQLiteDB::Row &row) { former.faces[*row.integer(0)] = *row.integer(1); });
        return former;
    }

    // Whoever had most faces chooses first.
    void nameAgain(SQLiteDB::Transaction &transaction) const
    {
        QMap<qint64, QMap<qint64, int>> now; // former person, new person
        transaction.query(QStringLiteral("SELECT id, person_id FROM faces WHERE person_id IS NOT NULL"), {},
                          [&](const SQLiteDB::Row &row) {
                              const qint64 before = faces.value(*row.integer(0));
                              if (persons.contains(before))
                                  ++now[before][*row.integer(1)];
                          });
        QList<std::pair<int, qint64>> order;
        // Negated counts make an ascending sort put the largest first and, among equals, the lower
        // id.
        for (auto person = now.cbegin(); person != now.cend(); ++person)
            order.append({-std::accumulate(person->cbegin(), person->cend(), 0), person.key()});
        std::sort(order.begin(), order.end());
        QSet<qint64> used;
        for (const auto &[count, before] : std::as_const(order)) {
            // The unused new person with most of the former one's faces. If 3 had 8 faces and 9
            // had 5, and most of both are now in 20, then 3 gets 20 and 9 its next best.
            std::pair<int, qint64> best;
            for (auto person = now[before].cbegin(); person != now[before].cend(); ++person) {
                if (!used.contains(person.key()) && person.value() > best.first)
                    best = {person.value(), person.key()};
            }
            used << best.second;
            transaction.exec(QStringLiteral("UPDATE persons SET name = ?, hidden = ? WHERE id = ?"),
                             {persons[before].name, persons[before].hidden, best.second});
        }
    }
};
} // namespace

// Takes the closest pairs first, each face once and each remembered row once. Both lists grow only
// when append() takes a print, so their indexes match the matrix, where the known prints follow
// the faces.
bool PersonGroups::takeBack(SQLiteDB::Transaction &transaction)
{
    FaceMatrix prints;
    QList<qint64> faces;
    QList<Remembered> remembered;
    transaction.query(QStringLiteral("SELECT embedding, id FROM faces WHERE person_id IS NULL AND "
                                     "embedding IS NOT NULL"),
                      {}, [&](const SQLiteDB::Row &row) {
                          if (prints.append(row.floats(0).value_or(QList<float>())))
                              faces << *row.integer(1);
                      });
    if (faces.isEmpty())
        return !transaction.hasFailed();
    transaction.query(
        QStringLiteral("SELECT r.embedding, r.person_id, r.manual, r.rowid, r.face_id FROM remembered r "
                       "JOIN persons p ON p.id = r.person_id UNION ALL "
                       "SELECT embedding, person_id, 1, NULL, NULL FROM faces WHERE manual = 1 AND "
                       "embedding IS NOT NULL AND person_id IS NOT NULL"),
        {}, [&](const SQLiteDB::Row &row) {
            if (prints.append(row.floats(0).value_or(QList<float>())))
                remembered.append({*row.integer(1), row.integer(2).value_or(0), row.integer(3), row.integer(4)});
        });
    QSet<int> done, used;
    for (const auto &[product, face, other] : twins(prints, int(faces.size()))) {
        const Remembered &before = remembered[other];
        // Twin is enough for a remembered print, but a face that is still there needs Copy: a
        // product of 0.995 brings back the former, while beside the latter the new face stays
        // without a person here.
        if (done.contains(face) || used.contains(other) || (!before.row && product < Copy))
            continue;
        done << face;
        transaction.exec(QStringLiteral("UPDATE faces SET person_id = ?, manual = ? WHERE id = ?"),
                         {before.person, before.manual, faces[face]});
        // A face that is still there keeps its row and id, and can match further copies, so it
        // isn't marked as used.
        if (!before.row)
            continue;
        used << other;
        // Gives the face its former id, if known; when that id is in use, OR IGNORE leaves the
        // present one. The person is set before this, as that update finds the face by its present
        // id.
        transaction.exec(QStringLiteral("UPDATE OR IGNORE faces SET id = ? WHERE id = ?"),
                         {before.face.value_or(faces[face]), faces[face]});
        transaction.exec(QStringLiteral("DELETE FROM remembered WHERE rowid = ?"), {before.row});
    }
    return !transaction.hasFailed();
}

// Returns only faces whose person changes, and writes nothing. An empty list means that there is
// nothing to do, no value that reading failed or the grouping was stopped.
std::optional<QList<PersonGroups::Assignment>> PersonGroups::group(SQLiteDB &db, const std::stop_token &stop)
{
    const auto length = lengthOfNewPrints(db);
    Crowd crowd;
    if (length == 0)
        return QList<Assignment>();
    if (!length || !read(db, *length, crowd))
        return {};
    FaceGrouping grouping(crowd.prints, crowd.faces);
    for (const auto &[photo, person] : std::as_const(crowd.others))
        grouping.note(photo, person);
    if (!grouping.run(stop))
        return {};
    const auto &faces = grouping.faces();
    const QHash<int, qint64> found = foundAgain(crowd, faces);
    QList<Assignment> changed;
    for (qsizetype i = 0; i < crowd.stored.size(); ++i) {
        const FaceGrouping::Face &face = faces[size_t(i)];
        // A known person, a former one found again, or a new one as -1 - number: 7 becomes -8.
        // Even number 0 gives -1, so a new person never looks like the 0 that means "not made yet"
        // in assign().
        const qint64 person = face.person < crowd.persons.count() ? crowd.persons.id(face.person)
                                                                  : found.value(face.person, -1 - face.person);
        if (person != crowd.stored[i].person)
            changed.append({crowd.stored[i].id, person, double(face.confidence)});
    }
    return changed;
}

bool PersonGroups::assign(SQLiteDB::Transaction &transaction, const QList<Assignment> &faces)
{
    QHash<qint64, qint64> persons;
    for (const Assignment &face : faces) {
        // The first face with a negative number creates the person, later ones look it up: three
        // faces with -8 share one new row in persons.
        qint64 person = face.person < 0 ? persons.value(face.person) : face.person;
        if (person == 0) {
            transaction.exec(QStringLiteral("INSERT INTO persons DEFAULT VALUES"));
            person = persons[face.person] = transaction.database().lastInsertRowID();
        }
        transaction.exec(QStringLiteral("UPDATE faces SET person_id = ?, confidence = ? WHERE id = ?"),
                         {person, face.confidence, face.face});
    }
    return !transaction.hasFailed();
}

// Also false when stopped. The transaction then holds cleared faces and deleted persons without
// their replacements, so the caller must not commit it; hasFailed() tells a failure from a stop.
bool PersonGroups::regroup(SQLiteDB::Transaction &transaction, bool keepNames, const std::stop_token &stop)
{
    const Former former = keepNames ? Former::read(transaction) : Former();
    transaction.exec(QStringLiteral("UPDATE faces SET person_id = NULL WHERE manual = 0"));
    // Persons with a manual face or a remembered print stay, as these still point to them. Others
    // go, even named ones, whose names Former holds until nameAgain(). NOT IN a set containing
    // NULL is never true, hence the IS NOT NULL.
    transaction.exec(
        QStringLiteral("DELETE FROM persons WHERE id NOT IN (SELECT person_id FROM remembered) AND "
                       "id NOT IN (SELECT person_id FROM faces WHERE manual = 1 AND person_id IS NOT NULL)"));
    const auto grouped = transaction.hasFailed() ? std::nullopt : group(transaction.database(), stop);
    if (!grouped || !assign(transaction, *grouped))
        return false;
    former.nameAgain(transaction);
    return !transaction.hasFailed();
}

// Fills in only what is missing, as for faces that takeBack() gave a person without a confidence.
// Apart from manual ones, they are rated by their likeness to the person's other faces.
bool PersonGroups::fillConfidence(SQLiteDB::Transaction &transaction)
{
    transaction.exec(QStringLiteral("UPDATE faces SET confidence = 1 WHERE manual = 1 AND confidence IS NULL"));
    QList<qint64> persons;
    transaction.query(QStringLiteral("SELECT DISTINCT person_id FROM faces WHERE person_id IS NOT NULL AND "
                                     "embedding IS NOT NULL AND confidence IS NULL"),
                      {}, [&](const SQLiteDB::Row &row) { persons << *row.integer(0); });
    for (const qint64 person : std::as_const(persons)) {
        FaceMatrix prints;
        QList<qint64> ids;
        std::vector<int> asked;
        transaction.query(QStringLiteral("SELECT embedding, id, confidence IS NULL FROM faces WHERE person_id = ? AND "
                                         "embedding IS NOT NULL"),
                          {person}, [&](const SQLiteDB::Row &row) {
                              if (!prints.append(row.floats(0).value_or(QList<float>())))
                                  return;
                              // The size of ids before the append is this face's row in the
                              // matrix.
                              if (row.integer(2) == 1)
                                  asked.push_back(int(ids.size()));
                              ids << *row.integer(1);
                          });
        FaceMatrix::Rows rows;
        for (const int face : asked)
            rows.push_back(prints.row(face));
        std::vector<BestThree> best(rows.size());
        // The face itself is skipped, as it would raise the mean while saying nothing about the
        // person. `row` counts within asked, not within all prints.
        prints.dots(rows, prints.rows(), [&](int row, int first, std::span<const float> products) {
            for (size_t i = 0; i < products.size(); ++i) {
                if (first + int(i) != asked[size_t(row)])
                    best[size_t(row)].add(products[i]);
            }
        });
        for (size_t i = 0; i < asked.size(); ++i) {
            // A face with nothing to compare it with gets 1. Dot products can be negative, so a
            // mean of -0.1 is stored as 0.
            const double fit = best[i].count() ? std::clamp(best[i].mean(), 0.f, 1.f) : 1;
            transaction.exec(QStringLiteral("UPDATE faces SET confidence = ? WHERE id = ?"), {fit, ids[asked[i]]});
        }
        // Prints of another length can't be compared.
        transaction.exec(QStringLiteral("UPDATE faces SET confidence = 1 WHERE person_id = ? AND confidence IS NULL "
                                        "AND embedding IS NOT NULL"),
                         {person});
    }
    return !transaction.hasFailed();
}

// Deletes a remembered print that isn't manual when the same person has a twin of it that stays.
// Present faces and manual prints are compared with, but not deleted.
bool PersonGroups::forgetTwins(SQLiteDB::Transaction &transaction)
{
    QList<qint64> persons;
    transaction.query(QStringLiteral("SELECT DISTINCT person_id FROM remembered WHERE manual = 0"), {},
                      [&](const SQLiteDB::Row &row) { persons << *row.integer(0); });
    for (const qint64 person : std::as_const(persons)) {
        FaceMatrix prints;
        QList<qint64> rows;
        const auto take = [&](const SQLiteDB::Row &row) {
            const auto id = row.integer(1);
            if (prints.append(row.floats(0).value_or(QList<float>())) && id)
                rows << *id;
        };
        // Those that may be deleted have to come last, because rows[i] is taken to be matrix row
        // others + i.
        for (const char *sql : {"SELECT embedding, NULL FROM faces WHERE person_id = ? AND embedding IS NOT NULL",
                                "SELECT embedding, NULL FROM remembered WHERE person_id = ? AND manual = 1",
                                "SELECT embedding, rowid FROM remembered WHERE person_id = ? AND manual = 0"})
            transaction.query(QString::fromLatin1(sql), {person}, take);
        const int others = prints.count() - int(rows.size());
        std::vector<std::vector<int>> near(size_t(rows.size())); // earlier ones that are the same
        const FaceMatrix::Rows all = prints.rows(), asked(all.begin() + others, all.end());
        prints.dots(asked, all, [&](int row, int first, std::span<const float> products) {
            // Only earlier rows count: this leaves out the print itself and keeps two twins from
            // deleting each other.
            for (int other = first; other < std::min(others + row, first + int(products.size())); ++other) {
                if (products[size_t(other - first)] >= Twin)
                    near[size_t(row)].push_back(other);
            }
        });
        QSet<int> dropped;
        for (int row = 0; row < int(rows.size()); ++row) {
            // Stays when it has no earlier twin or all of them were dropped. If A is like B and B
            // like C, but A not like C, then B goes because of A, and C stays.
            if (std::ranges::all_of(near[size_t(row)], [&](int other) { return dropped.contains(other); }))
                continue;
            dropped << others + row;
            transaction.exec(QStringLiteral("DELETE FROM remembered WHERE rowid = ?"), {rows[row]});
        }
    }
    return !transaction.hasFailed();
}

// Named or hidden persons stay even without faces; anyone else needs a face or a remembered print
// to remain.
bool PersonGroups::dropEmpty(SQLiteDB::Transaction &transaction)
{
    transaction.exec(QStringLiteral("DELETE FROM remembered WHERE person_id NOT IN (SELECT id FROM persons)"));
    return transaction.exec(QStringLiteral(
        "DELETE FROM persons WHERE name IS NULL AND hidden = 0 AND id NOT IN "
        "(SELECT person_id FROM faces WHERE person_id IS NOT NULL UNION SELECT person_id FROM remembered)"));
}
