#pragma once

#include <QList>
#include <QString>
#include <functional>
#include <optional>

// What the library asks of the people index. As with the catalog, each question is answered with "nothing" here.
class PeopleNeighbour
{
public:
    // A face and the person it belonged to.
    struct Move {
        qint64 face = 0;
        std::optional<qint64> from;
    };

    // The user says whose faces these are: a known person's, a new one's with this name, or, with neither, nobody's.
    struct Correction {
        QList<qint64> faces;
        std::optional<qint64> person;
        QString newName;
    };

    virtual ~PeopleNeighbour() = default;

    // done gets the further faces that followed because they look alike, or nothing when it couldn't be stored.
    virtual void correct(const Correction &, std::function<void(std::optional<QList<Move>>)> done) { done({}); }
    // Gives faces back, after all corrections that were asked for before. done() tells whether it was stored.
    virtual void restore(const QList<Move> &, std::function<void(bool)> done) { done(false); }
    // The same for faces that followed a correction; those that the user placed since then stay.
    virtual void unmove(const QList<Move> &, std::function<void(bool)> done) { done(false); }

    // What lists call the person; empty for nobody.
    virtual QString titleOf(qint64 /*person*/) const { return {}; }
    // How many look-alike faces may also be this person.
    virtual void countSuggestions(qint64 /*person*/, std::function<void(int)> answer) { answer(0); }
};
