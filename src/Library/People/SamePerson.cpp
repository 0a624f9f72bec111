#include "Library/People/SamePerson.h"

#include "Library/People/BurstMerges.h"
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
    IndexCorrection(const SamePerson &same, const SamePerson::Parts &parts)
        : m_people(parts.people), m_index(parts.index), m_identities(parts.identities), m_frames(same.burst.frames()),
          m_person(same.person.value_or(0)), m_name(same.name)
    {
    }

    void add(const Face &face)
    {
        if (face.people && face.people->person != m_person)
            m_before.append({face.people->face, face.people->person});
    }

    void apply()
    {
        if (m_before.isEmpty() || !m_people)
            return;
        QList<qint64> faces;
        for (const auto &move : std::as_const(m_before))
            faces.append(move.face);
        m_index->correct(
            {.faces = faces, .person = m_person},
            [self = shared_from_this(), attempt = ++m_attempt](const auto &moves) { self->answered(moves, attempt); });
    }

    // The index works in the order it is asked, so this also takes back an assignment that it hasn't made yet.
    void takeBack()
    {
        ++m_attempt;
        if (m_before.isEmpty() || !m_people)
            return;
        m_people->clearNote();
        restore(m_before + std::exchange(m_followed, {}));
    }

private:
    void restore(const QList<PeopleNeighbour::Move> &moves)
    {
        m_index->restore(moves, [self = shared_from_this()](bool stored) {
            if (!self->m_people)
                return;
            if (!stored)
                self->m_people->sayNotStored();
            self->m_identities->reloadPeople(self->m_frames);
        });
    }

    void answered(const std::optional<QList<PeopleNeighbour::Move>> &moves, int attempt)
    {
        if (!m_people)
            return;
        if (attempt != m_attempt) // taken back before the index was ready: what followed goes back too
            return restore(moves.value_or(QList<PeopleNeighbour::Move>()));
        m_followed = moves.value_or(QList<PeopleNeighbour::Move>());
        if (moves)
            m_people->notePeopleMoved(m_followed, m_name, false, {});
        else
            m_people->sayNotStored();
        m_identities->reloadPeople(m_frames);
    }

    const QPointer<PeopleCorrections> m_people; // goes with the other two
    PeopleNeighbour *const m_index;
    FaceIdentities *const m_identities;
    const QList<Photo> m_frames;
    const qint64 m_person;
    const QString m_name;
    int m_attempt = 0; // answers to older ones come too late
    QList<PeopleNeighbour::Move> m_before;
    QList<PeopleNeighbour::Move> m_followed;
};
} // namespace

void SamePerson::make(const Parts &parts) const
{
    const QString key = PhotoStore::burstKey(burst.frames());
    const QString kept = burst.people()[keep].anchor();
    const BurstPeople::Person &absorbed = burst.people()[absorb];
    const auto correction = std::make_shared<IndexCorrection>(*this, parts);
    for (const Photo &frame : burst.frames()) {
        const auto face = absorbed.faces.constFind(frame.id);
        if (person && face != absorbed.faces.constEnd())
            correction->add(frame.faces[*face]);
    }
    const auto step = std::make_shared<quint64>(0);
    const auto separate = [correction, undoHistory = parts.undoHistory, step] {
        correction->takeBack();
        undoHistory->forget(*step); // there is nothing left to undo
    };
    const auto merge = [correction, merges = parts.merges, key, kept, other = absorbed.anchor(), separate] {
        merges->merge(key, kept, other, separate);
        correction->apply();
    };
    const auto unmerge = [correction, merges = parts.merges, key, kept, other = absorbed.anchor()] {
        merges->unmerge(key, kept, other);
        correction->takeBack();
    };
    merge();
    *step = parts.undoHistory->registerUndo(QCoreApplication::translate("SamePerson", "Same Person"), unmerge, merge);
}
