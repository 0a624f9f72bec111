/*
 * Writes the user's corrections about people into the database and keeps in memory what is needed
 * to undo them. Single faces go through placeByHand(), which adds their former state to m_before;
 * whole persons go through departureOf(), whose result is stored in m_departed. bringBack() and
 * putBack() read that memory, and home() leads them past persons who have departed since, so
 * changes and undo need the same object. Former state has to be read before the UPDATE that
 * overwrites it. Early returns leave the transaction uncommitted.
 */
#include "PeopleChanges.h"

#include "Catalog/People/LookAlikes.h"
#include "Catalog/People/PeopleDatabase.h"
#include "Catalog/People/PersonGroups.h"

#include <QMap>
#include <QSet>

namespace
{
struct Person {
    std::optional<QString> name;
    qint64 hidden = 0;
    bool isUnknown = false;
};

// Empty when no row has this id but also when the query fails; callers pass on
// missing(transaction) to tell the two apart.
std::optional<Person> read(SQLiteDB::Transaction &transaction, qint64 id)
{
    std::optional<Person> person;
    transaction.query(QStringLiteral("SELECT name, hidden, unknown FROM persons WHERE id = ?"), {id},
                      [&](const SQLiteDB::Row &row) {
                          person = Person{row.string(0), row.integer(1).value_or(0), row.integer(2) == 1};
                      });
    return person;
}

Failure missing()
{
    return {QStringLiteral("There is no such person or face any more.")};
}

// Nobody is found in a database that couldn't be read, either.
Failure missing(SQLiteDB::Transaction &transaction)
{
    return transaction.hasFailed() ? transaction.commit().failure() : missing();
}

// Blanks alone become NULL, not an empty text, because merge() and the clean-up in place()
// recognise a nameless person by NULL.
SQLiteDB::Value nameOf(const QString &text)
{
    const QString name = text.trimmed();
    return name.isEmpty() ? SQLiteDB::Value() : SQLiteDB::Value(name);
}

qint64 unknownPerson(SQLiteDB::Transaction &transaction)
{
    const auto known = PeopleDatabase::unknownPerson(transaction.database());
    if (known)
        return *known;
    transaction.exec(QStringLiteral("INSERT INTO persons (unknown) VALUES (1)"));
    return transaction.database().lastInsertRowID();
}

// One existing face is enough, since ids without a row match nothing in the later updates. An
// empty list gives false and so ends as missing.
bool isAnyThere(SQLiteDB::Transaction &transaction, const QList<qint64> &faces)
{
    bool isThere = false;
    for (const qint64 face : faces) {
        if (!isThere)
            transaction.query(QStringLiteral("SELECT 1 FROM faces WHERE id = ?"), {face},
                              [&](const SQLiteDB::Row &) { isThere = true; });
    }
    return isThere;
}

Result<void> changeOne(SQLiteDB &db, const QString &sql, const SQLiteDB::Values &values)
{
    SQLiteDB::Transaction transaction(db);
    transaction.exec(sql, values);
    // SQLite counts matched rows even if their value stays the same, so 0 means that no row met
    // the condition, as when rename() is given the unknown person.
    if (!transaction.hasFailed() && db.changes() == 0)
        return missing();
    return transaction.commit();
}
} // namespace

Result<void> PeopleChanges::finish(SQLiteDB::Transaction &transaction)
{
    PersonGroups::fillConfidence(transaction);
    return transaction.commit();
}

Result<void> PeopleChanges::rename(SQLiteDB &db, qint64 person, const QString &name)
{
    return changeOne(db, QStringLiteral("UPDATE persons SET name = ? WHERE id = ? AND unknown = 0"),
                     {nameOf(name), person});
}

Result<void> PeopleChanges::setHidden(SQLiteDB &db, qint64 person, bool hidden)
{
    return changeOne(db, QStringLiteral("UPDATE persons SET hidden = ? WHERE id = ?"), {hidden ? 1 : 0, person});
}

// Has to run before the rows are moved, as it finds them by person_id. Remembered faces with an id
// join the others in one list, with no confidence; those without an id can be found again only by
// their rowid.
PeopleChanges::Departure PeopleChanges::departureOf(SQLiteDB::Transaction &transaction, qint64 person, qint64 into)
{
    Departure departure{.into = into};
    if (const auto row = read(transaction, person)) {
        departure.name = row->name;
        departure.hidden = row->hidden;
    }
    transaction.query(QStringLiteral("SELECT id, manual, confidence FROM faces WHERE person_id = ?1 UNION ALL "
                                     "SELECT face_id, manual, NULL FROM remembered WHERE person_id = ?1 AND "
                                     "face_id IS NOT NULL"),
                      {person}, [&](const SQLiteDB::Row &row) {
                          departure.faces.append({*row.integer(0), person, row.integer(1).value_or(0), row.number(2)});
                      });
    transaction.query(QStringLiteral("SELECT rowid FROM remembered WHERE person_id = ? AND face_id IS NULL"), {person},
                      [&](const SQLiteDB::Row &row) { departure.remembered << *row.integer(0); });
    return departure;
}

Result<void> PeopleChanges::merge(SQLiteDB &db, qint64 person, qint64 into)
{
    // Otherwise the DELETE below would remove the very person that the faces belong to.
    if (person == into)
        return {};
    SQLiteDB::Transaction transaction(db);
    const auto source = read(transaction, person), target = read(transaction, into);
    if (!source || !target || source->isUnknown || target->isUnknown)
        return missing(transaction);
    Departure departure = departureOf(transaction, person, into);
    // Faces that the user placed get confidence 1. For the others the CASE has no ELSE and gives
    // NULL, so no value from the former person is carried over.
    transaction.exec(QStringLiteral("UPDATE faces SET person_id = ?, confidence = CASE WHEN manual = 1 THEN 1 END "
                                    "WHERE person_id = ?"),
                     {into, person});
    transaction.exec(QStringLiteral("UPDATE remembered SET person_id = ? WHERE person_id = ?"), {into, person});
    // The target's own name wins. If 4 is called Ann and 9 has no name, 9 becomes Ann, and
    // gaveName lets bringBack() take the name away again.
    if (!target->name && source->name) {
        departure.gaveName = true;
        transaction.exec(QStringLiteral("UPDATE persons SET name = ? WHERE id = ?"), {source->name, into});
    }
    transaction.exec(QStringLiteral("UPDATE persons SET kept = 1 WHERE id = ?"), {into});
    transaction.exec(QStringLiteral("DELETE FROM persons WHERE id = ?"), {person});
    transaction.exec(QStringLiteral("INSERT OR REPLACE INTO merged (person_id, into_id) VALUES (?, ?)"),
                     {person, into});
    const auto stored = finish(transaction);
    // Only after the commit, or bringBack() would later undo a merge that never took place.
    if (stored)
        m_departed[person] = departure;
    return stored;
}

Result<void> PeopleChanges::markUnknown(SQLiteDB &db, qint64 person)
{
    SQLiteDB::Transaction transaction(db);
    const auto known = read(transaction, person);
    if (!known)
        return missing(transaction);
    if (known->isUnknown)
        return {};
    const qint64 unknown = unknownPerson(transaction);
    const Departure departure = departureOf(transaction, person, unknown);
    // The moved faces all count as placed by the user now, so their former manual flags survive
    // only in the departure.
    transaction.exec(QStringLiteral("UPDATE faces SET person_id = ?, manual = 1, confidence = 1 WHERE person_id = ?"),
                     {unknown, person});
    // Nobody is recognised by them any more, but they still tell what to do with these faces when they come back.
    transaction.exec(QStringLiteral("UPDATE remembered SET person_id = ?, manual = 1 WHERE person_id = ?"),
                     {unknown, person});
    transaction.exec(QStringLiteral("DELETE FROM persons WHERE id = ?"), {person});
    const auto stored = transaction.commit();
    if (stored)
        m_departed[person] = departure;
    return stored;
}

Result<void> PeopleChanges::bringBack(SQLiteDB &db, qint64 person)
{
    const auto departure = m_departed.constFind(person);
    if (departure == m_departed.cend())
        return missing();
    SQLiteDB::Transaction transaction(db);
    // The other one may have gone the same way since.
    const qint64 into = home(transaction, departure->into);
    transaction.exec(QStringLiteral("DELETE FROM merged WHERE person_id = ?"), {person});
    transaction.exec(QStringLiteral("INSERT OR IGNORE INTO persons (id, name, hidden, kept) VALUES (?, ?, ?, 1)"),
                     {person, departure->name, departure->hidden});
    // A name that the user has changed since is not the given one any more and stays.
    if (departure->gaveName)
        transaction.exec(QStringLiteral("UPDATE persons SET name = NULL WHERE id = ? AND name = ?"),
                         {into, departure->name});
    // A face may have changed between the two tables since, so both are tried. The condition on
    // person_id leaves those alone that somebody else has by now.
    for (const FaceState &face : departure->faces) {
        transaction.exec(QStringLiteral("UPDATE faces SET person_id = ?, manual = ?, confidence = ? "
                                        "WHERE id = ? AND person_id = ?"),
                         {person, face.manual, face.confidence, face.face, into});
        transaction.exec(QStringLiteral("UPDATE remembered SET person_id = ?, manual = ? "
                                        "WHERE face_id = ? AND person_id = ?"),
                         {person, face.manual, face.face, into});
    }
    for (const qint64 row : departure->remembered)
        transaction.exec(QStringLiteral("UPDATE remembered SET person_id = ?, manual = 0 "
                                        "WHERE rowid = ? AND person_id = ?"),
                         {person, row, into});
    const auto stored = finish(transaction);
    if (stored)
        m_departed.remove(person);
    return stored;
}

// Adds the present state to the face's history before overwriting it; putBack() takes off the
// latest entry first. A face without a row changes nothing in either place.
void PeopleChanges::placeByHand(SQLiteDB::Transaction &transaction, qint64 face, qint64 person)
{
    transaction.query(QStringLiteral("SELECT person_id, manual, confidence FROM faces WHERE id = ?"), {face},
                      [&](const SQLiteDB::Row &row) {
                          m_before[face].append({face, row.integer(0), row.integer(1).value_or(0), row.number(2)});
                      });
    transaction.exec(QStringLiteral("UPDATE faces SET person_id = ?, manual = 1, confidence = 1 WHERE id = ?"),
                     {person, face});
}

PeopleChanges::Moves PeopleChanges::place(SQLiteDB::Transaction &transaction, const QList<qint64> &faces, qint64 person)
{
    const auto unknown = PeopleDatabase::unknownPerson(transaction.database());
    // Former owners by id, each once however many faces it lost: faces 7 and 8 from person 3 give
    // one reassess() for 3. Faces that were nobody's or already this person's don't count.
    QMap<qint64, int> former;
    for (const qint64 face : faces) {
        placeByHand(transaction, face, person);
        const auto before = m_before.constFind(face);
        if (before != m_before.cend() && before->last().person && before->last().person != person)
            ++former[*before->last().person];
    }
    Moves moves;
    for (auto from = former.cbegin(); from != former.cend(); ++from) {
        // Nothing follows into or out of the unknown person. Where there is none, the empty
        // optional differs from every id and all former owners are looked at.
        if (from.key() != unknown && person != unknown)
            moves += LookAlikes::reassess(transaction, from.key(), person);
    }
    // Comes after every reassess(), which may still take faces from these persons. A name, a
    // hidden mark or a remembered face is enough to keep one.
    for (auto from = former.cbegin(); from != former.cend(); ++from)
        transaction.exec(QStringLiteral("DELETE FROM persons WHERE id = ?1 AND name IS NULL AND hidden = 0 AND "
                                        "NOT EXISTS (SELECT 1 FROM faces WHERE person_id = ?1) AND "
                                        "NOT EXISTS (SELECT 1 FROM remembered WHERE person_id = ?1)"),
                         {from.key()});
    return moves;
}

Result<PeopleChanges::Moves> PeopleChanges::assign(SQLiteDB &db, const QList<qint64> &faces, qint64 person)
{
    SQLiteDB::Transaction transaction(db);
    if (!read(transaction, person) || !isAnyThere(transaction, faces))
        return missing(transaction);
    const Moves moves = place(transaction, faces, person);
    const auto stored = transaction.commit();
    return stored ? Result(moves) : stored.failure();
}

Result<PeopleChanges::Moves> PeopleChanges::newPerson(SQLiteDB &db, const QString &name, const QList<qint64> &faces)
{
    SQLiteDB::Transaction transaction(db);
    if (!isAnyThere(transaction, faces))
        return missing(transaction);
    transaction.exec(QStringLiteral("INSERT INTO persons (name, kept) VALUES (?, 1)"), {nameOf(name)});
    const Moves moves = place(transaction, faces, db.lastInsertRowID());
    const auto stored = transaction.commit();
    return stored ? Result(moves) : stored.failure();
}

Result<void> PeopleChanges::markUnknown(SQLiteDB &db, const QList<qint64> &faces)
{
    SQLiteDB::Transaction transaction(db);
    if (!isAnyThere(transaction, faces))
        return missing(transaction);
    // The unknown person exists by now, so place() finds it and lets no look-alikes follow; its
    // list is empty.
    place(transaction, faces, unknownPerson(transaction));
    return transaction.commit();
}

Result<void> PeopleChanges::review(SQLiteDB &db, const QList<qint64> &yes, const QList<qint64> &no, qint64 person)
{
    SQLiteDB::Transaction transaction(db);
    if (!read(transaction, person))
        return missing(transaction);
    for (const qint64 face : yes)
        placeByHand(transaction, face, person);
    // A no fixes the face where it is: number 7 under person 3 is written to 3 again, but with
    // manual = 1. A face without an owner is left as it is.
    for (const qint64 face : no) {
        std::optional<qint64> now;
        transaction.query(QStringLiteral("SELECT person_id FROM faces WHERE id = ?"), {face},
                          [&](const SQLiteDB::Row &row) { now = row.integer(0); });
        if (now)
            placeByHand(transaction, face, *now);
    }
    return transaction.commit();
}

// Who has the faces of this person now.
qint64 PeopleChanges::home(SQLiteDB::Transaction &transaction, qint64 person) const
{
    // If 4 went into 9 and 9 into 12, 4 leads to 12. The set ends the walk should the departures
    // form a circle. An id that neither exists nor departed comes back unchanged.
    QSet<qint64> seen;
    while (!read(transaction, person) && m_departed.contains(person) && !seen.contains(person)) {
        seen << person;
        person = m_departed[person].into;
    }
    return person;
}

Result<void> PeopleChanges::restore(SQLiteDB &db, const Moves &moves)
{
    return putBack(db, moves, true);
}

Result<void> PeopleChanges::unmove(SQLiteDB &db, const Moves &moves)
{
    return putBack(db, moves, false);
}

Result<void> PeopleChanges::putBack(SQLiteDB &db, const Moves &moves, bool alsoPlaced)
{
    SQLiteDB::Transaction transaction(db);
    // Entries are taken from a copy that replaces the history only after the commit, so a failed
    // undo can be repeated.
    QHash<qint64, QList<FaceState>> left = m_before;
    for (const Move &move : moves) {
        FaceState state{move.face, move.from, 0, {}};
        if (move.from) {
            state.person = home(transaction, *move.from);
            // A person that was left without faces, and without a name, is gone.
            transaction.exec(QStringLiteral("INSERT OR IGNORE INTO persons (id) VALUES (?)"), {*state.person});
        }
        // One entry goes per move: a face placed from 3 to 5 and then to 8 has entries for 3 and
        // 5, and undoing the last step takes off 5. Its manual flag returns only if it belongs to
        // the person in the move.
        if (const auto before = left.find(move.face); alsoPlaced && before != left.end() && !before->isEmpty()) {
            const FaceState last = before->takeLast();
            if (last.person == move.from)
                state.manual = last.manual;
        }
        // With alsoPlaced the condition holds for any manual; without it a face with manual = 1
        // doesn't match and stays with whom the user gave it to.
        transaction.exec(QStringLiteral("UPDATE faces SET person_id = ?, manual = ?, confidence = NULL "
                                        "WHERE id = ? AND (manual = 0 OR ?)"),
                         {state.person, state.manual, move.face, alsoPlaced ? 1 : 0});
        // Its photo may be away.
        if (state.person)
            transaction.exec(QStringLiteral("UPDATE remembered SET person_id = ?, manual = ? "
                                            "WHERE face_id = ? AND (manual = 0 OR ?)"),
                             {state.person, state.manual, move.face, alsoPlaced ? 1 : 0});
    }
    const auto stored = finish(transaction);
    if (stored)
        m_before = left;
    return stored;
}
