/*
 * Turns one face correction into an undoable step whose answers may come late. make() registers
 * undo and redo and applies the change; apply() marks the photos and asks the index, answered()
 * records the look-alike faces that followed, and takeBack() restores both groups. The callbacks
 * share ownership of the step, which keeps it alive as long as one of them is.
 */
#include "Library/People/FaceChange.h"

#include "Library/People/PeopleCorrections.h"
#include "Library/UndoHistory.h"

#include <QCoreApplication>
#include <QPointer>

namespace
{
using Moves = QList<PeopleNeighbour::Move>;

// Has to be owned by a std::shared_ptr before make() runs, since shared_from_this() throws without
// one.
class Step : public std::enable_shared_from_this<Step>
{
    Q_DECLARE_TR_FUNCTIONS(FaceChange)
public:
    Step(const FaceChange &change, PeopleCorrections *people, PeopleNeighbour *index, UndoHistory *undoHistory)
        : m_people(people), m_index(index), m_undoHistory(undoHistory), m_change(change),
          m_name(isNobody() ? tr("Unknown") : change.name)
    {
    }

    void make()
    {
        const auto redo = [self = shared_from_this()] { self->apply(); };
        const auto undo = [self = shared_from_this()] { self->takeBack(); };
        // Registered before apply(), because an index that answers at once may already need
        // m_number in forget().
        m_number = m_undoHistory->registerUndo(tr("Move to %1").arg(m_name), undo, redo);
        apply();
    }

private:
    bool isNobody() const { return !m_change.person && m_change.name.isEmpty(); }

    void apply()
    {
        if (!m_people)
            return;
        m_people->movedOut(m_change.photos, m_name);
        m_people->correctionStarted(m_name);
        PeopleNeighbour::Correction correction{.person = m_change.person,
                                               .newName = m_change.person ? QString() : m_change.name};
        for (const auto &move : m_change.faces)
            correction.faces.append(move.face);
        // The number ties the answer to this call: the first apply() makes it 1, an undo makes it
        // 2, so an answer that brings 1 is late and its followers go back.
        m_index->correct(correction, [self = shared_from_this(), attempt = ++m_attempt](
                                         const std::optional<Moves> &followed) { self->answered(followed, attempt); });
    }

    void answered(const std::optional<Moves> &followed, int attempt)
    {
        if (!m_people)
            return;
        // Late answers count down too, as each apply() has counted up once.
        m_people->correctionSaved();
        if (attempt != m_attempt) { // taken back before the index was ready
            if (followed && !followed->isEmpty())
                m_index->restore(*followed, m_people->keepIfStored(*followed));
            return;
        }
        // Nothing was stored, so there is nothing to undo: the marks and the undo step go.
        if (!followed) {
            m_people->keep(m_change.photos);
            m_undoHistory->forget(m_number);
            m_people->sayNotStored();
            return;
        }
        m_followed = *followed;
        const auto review = m_change.person
                                ? std::optional(PeopleCorrections::LookAlikeReview{*m_change.person, m_name})
                                : std::nullopt;
        m_people->notePeopleMoved(m_followed, m_name, !isNobody(), review);
    }

    // The index works in the order it is asked.
    void takeBack()
    {
        if (!m_people)
            return;
        ++m_attempt;
        m_people->clearNote();
        // Before the answer m_followed is empty and just the user's own faces go back; answered()
        // then returns the followers.
        m_index->restore(m_change.faces + m_followed, m_people->keepIfStored(m_followed, m_change.photos));
        m_followed.clear();
    }

    const QPointer<PeopleCorrections> m_people; // goes with the other two
    PeopleNeighbour *const m_index;
    UndoHistory *const m_undoHistory;
    const FaceChange m_change;
    const QString m_name;
    quint64 m_number = 0;
    int m_attempt = 0; // answers to older ones come too late
    Moves m_followed;  // faces that look alike and went along
};
} // namespace

void FaceChange::make(PeopleCorrections *people, PeopleNeighbour *index, UndoHistory *undoHistory) const
{
    if (!faces.isEmpty())
        std::make_shared<Step>(*this, people, index, undoHistory)->make();
}
