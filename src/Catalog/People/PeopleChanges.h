#pragma once

#include "Catalog/PeopleNeighbour.h"
#include "Files/Databases/SQLiteDB.h"

#include <QHash>

// What the user says of people, written into people.db: each as a whole or not at all. It knows how things were before,
// as long as the program runs, so that undo brings back more than who had a face. For the people index's own thread.
class PeopleChanges
{
public:
    using Move = PeopleNeighbour::Move;
    using Moves = QList<Move>;

    Result<void> rename(SQLiteDB &db, qint64 person, const QString &name);
    Result<void> setHidden(SQLiteDB &db, qint64 person, bool hidden);
    Result<void> merge(SQLiteDB &db, qint64 person, qint64 into);
    Result<void> markUnknown(SQLiteDB &db, qint64 person);
    // The person of a merge() or markUnknown() is back, with all faces that weren't moved since.
    Result<void> bringBack(SQLiteDB &db, qint64 person);

    // These answer with the faces that followed because they look alike.
    Result<Moves> assign(SQLiteDB &db, const QList<qint64> &faces, qint64 person);
    Result<Moves> newPerson(SQLiteDB &db, const QString &name, const QList<qint64> &faces);
    Result<void> markUnknown(SQLiteDB &db, const QList<qint64> &faces);
    Result<void> review(SQLiteDB &db, const QList<qint64> &yes, const QList<qint64> &no, qint64 person);

    // Each face goes back to the person it came from, who is there again if need be.
    Result<void> restore(SQLiteDB &db, const Moves &moves);
    // The same for faces that followed, except those that the user has placed since.
    Result<void> unmove(SQLiteDB &db, const Moves &moves);

private:
    struct FaceState {
        qint64 face = 0;
        std::optional<qint64> person;
        qint64 manual = 0;
        std::optional<double> confidence;
    };
    struct Departure {
        std::optional<QString> name;
        qint64 hidden = 0;
        qint64 into = 0;
        bool gaveName = false;
        QList<FaceState> faces;
        QList<qint64> remembered; // rows of faces without an id
    };

    static Departure departureOf(SQLiteDB::Transaction &transaction, qint64 person, qint64 into);
    void placeByHand(SQLiteDB::Transaction &transaction, qint64 face, qint64 person);
    Moves place(SQLiteDB::Transaction &transaction, const QList<qint64> &faces, qint64 person);
    qint64 home(SQLiteDB::Transaction &transaction, qint64 person) const;
    Result<void> putBack(SQLiteDB &db, const Moves &moves, bool alsoPlaced);
    Result<void> finish(SQLiteDB::Transaction &transaction);

    QHash<qint64, Departure> m_departed;
    QHash<qint64, QList<FaceState>> m_before; // of faces that the user placed, the latest last
};
