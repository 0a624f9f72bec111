#include "Library/People/SamePerson.h"

#include "Library/Library.h"
#include "Library/People/FaceIdentities.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/UndoHistory.h"

#include <QCoreApplication>
#include <QPointer>

namespace
{
// The absorbed person's faces as the people index has to learn them, and what they were before.
class IndexCorrection : public std::enable_shared_from_this<IndexCorrection>
{
public:
    IndexCorrection(Library *library, const QList<Photo> &frames, qint64 person, const QString &name)
        : m_library(library), m_frames(frames), m_person(person), m_name(name)
    {
    }

    void add(const Face &face)
    {
        if (face.people && face.people->person != m_person)
            m_before.append({face.people->face, face.people->person});
    }

    void apply()
    {
        if (m_before.isEmpty() || !m_library)
            return;
        QList<qint64> faces;
        for (const auto &move : std::as_const(m_before))
            faces.append(move.face);
        m_library->peopleIndex()->correct(
            {.faces = faces, .person = m_person},
            [self = shared_from_this(), attempt = ++m_attempt](const auto &moves) { self->answered(moves, attempt); });
    }

    // The index works in the order it is asked, so this also takes back an assignment that it hasn't made yet.
    void takeBack()
    {
        ++m_attempt;
        if (m_before.isEmpty() || !m_library)
            return;
        m_library->people()->clearNote();
        restore(m_before + std::exchange(m_followed, {}));
    }

private:
    void restore(const QList<PeopleNeighbour::Move> &moves)
    {
        m_library->peopleIndex()->restore(moves, [self = shared_from_this()](bool stored) {
            if (!self->m_library)
                return;
            if (!stored)
                self->m_library->people()->sayNotStored();
            self->m_library->identities()->reloadPeople(self->m_frames);
        });
    }

    void answered(const std::optional<QList<PeopleNeighbour::Move>> &moves, int attempt)
    {
        if (!m_library)
            return;
        if (attempt != m_attempt) // taken back before the index was ready: what followed goes back too
            return restore(moves.value_or(QList<PeopleNeighbour::Move>()));
        m_followed = moves.value_or(QList<PeopleNeighbour::Move>());
        if (moves)
            m_library->people()->notePeopleMoved(m_followed, m_name, false, {});
        else
            m_library->people()->sayNotStored();
        m_library->identities()->reloadPeople(m_frames);
    }

    QPointer<Library> m_library;
    QList<Photo> m_frames;
    qint64 m_person;
    QString m_name;
    int m_attempt = 0; // answers to older ones come too late
    QList<PeopleNeighbour::Move> m_before;
    QList<PeopleNeighbour::Move> m_followed;
};
} // namespace

void samePerson(Library *library, const BurstPeople &burst, int keep, int absorb, std::optional<qint64> person,
                const QString &name)
{
    const QString key = PhotoStore::burstKey(burst.frames());
    const QString kept = burst.people()[keep].anchor();
    const BurstPeople::Person &absorbed = burst.people()[absorb];
    const auto correction = std::make_shared<IndexCorrection>(library, burst.frames(), person.value_or(0), name);
    for (const Photo &frame : burst.frames()) {
        const auto face = absorbed.faces.constFind(frame.id);
        if (person && face != absorbed.faces.constEnd())
            correction->add(frame.faces[*face]);
    }
    const auto step = std::make_shared<quint64>(0);
    const auto separate = [=] {
        correction->takeBack();
        library->undoHistory()->forget(*step); // there is nothing left to undo
    };
    const auto merge = [=, other = absorbed.anchor()] {
        library->people()->merge(key, kept, other, separate);
        correction->apply();
    };
    const auto unmerge = [=, other = absorbed.anchor()] {
        library->people()->unmerge(key, kept, other);
        correction->takeBack();
    };
    merge();
    *step =
        library->undoHistory()->registerUndo(QCoreApplication::translate("SamePerson", "Same Person"), unmerge, merge);
}
