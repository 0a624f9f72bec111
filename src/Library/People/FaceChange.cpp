#include "Library/People/FaceChange.h"

#include "Library/Library.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/UndoHistory.h"

#include <QCoreApplication>
#include <QPointer>

namespace
{
using Moves = QList<PeopleNeighbour::Move>;

class Step : public std::enable_shared_from_this<Step>
{
    Q_DECLARE_TR_FUNCTIONS(FaceChange)
public:
    Step(Library *library, const FaceChange &change)
        : m_library(library), m_change(change), m_name(isNobody() ? tr("Unknown") : change.name)
    {
    }

    void make()
    {
        const auto redo = [self = shared_from_this()] { self->apply(); };
        const auto undo = [self = shared_from_this()] { self->takeBack(); };
        m_number = m_library->undoHistory()->registerUndo(tr("Move to %1").arg(m_name), undo, redo);
        apply();
    }

private:
    bool isNobody() const { return !m_change.person && m_change.name.isEmpty(); }

    void apply()
    {
        if (!m_library)
            return;
        m_library->people()->movedOut(m_change.photos, m_name);
        m_library->people()->correctionStarted(m_name);
        PeopleNeighbour::Correction correction{.person = m_change.person,
                                               .newName = m_change.person ? QString() : m_change.name};
        for (const auto &move : m_change.faces)
            correction.faces.append(move.face);
        m_library->peopleIndex()->correct(
            correction, [self = shared_from_this(), attempt = ++m_attempt](const std::optional<Moves> &followed) {
                self->answered(followed, attempt);
            });
    }

    void answered(const std::optional<Moves> &followed, int attempt)
    {
        if (!m_library)
            return;
        PeopleCorrections *people = m_library->people();
        people->correctionSaved();
        if (attempt != m_attempt) { // taken back before the index was ready
            if (followed && !followed->isEmpty())
                m_library->peopleIndex()->restore(*followed, people->keepIfStored(*followed));
            return;
        }
        if (!followed) {
            people->keep(m_change.photos);
            m_library->undoHistory()->forget(m_number);
            people->sayNotStored();
            return;
        }
        m_followed = *followed;
        const auto review = m_change.person
                                ? std::optional(PeopleCorrections::LookAlikeReview{*m_change.person, m_name})
                                : std::nullopt;
        people->notePeopleMoved(m_followed, m_name, !isNobody(), review);
    }

    // The index works in the order it is asked.
    void takeBack()
    {
        if (!m_library)
            return;
        ++m_attempt;
        m_library->people()->clearNote();
        m_library->peopleIndex()->restore(m_change.faces + m_followed,
                                          m_library->people()->keepIfStored(m_followed, m_change.photos));
        m_followed.clear();
    }

    QPointer<Library> m_library;
    const FaceChange m_change;
    const QString m_name;
    quint64 m_number = 0;
    int m_attempt = 0; // answers to older ones come too late
    Moves m_followed;  // faces that look alike and went along
};
} // namespace

void FaceChange::make(Library *library) const
{
    if (!faces.isEmpty())
        std::make_shared<Step>(library, *this)->make();
}
