/*
 * Carries out changes to a whole person in the people index so that each can be undone. An edit
 * hands make() two opposite steps, the work and the way back, with a label for the history and
 * perhaps a note for the user. The steps report later whether they were stored, and only then does
 * make() show the note or take the undo step away again. The edits keep ids, names and titles from
 * before the change, as these may be different afterwards.
 */
#include "Views/People/PersonEdits.h"

#include "Catalog/People/PeopleIndex.h"
#include "Library/Library.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/Reading/Loading.h"
#include "Library/UndoHistory.h"
#include "Views/People/PersonChoices.h"

void PersonEdits::make(const QString &label, const QString &note, Work work, Work back, std::function<void()> then)
{
    // Both objects may be gone by the time a step is started or answers. Past these checks the
    // library still exists, so what done calls may use its plain pointer.
    const auto run = [people = m_people, library = QPointer(m_library)](const Work &step, Stored done = {}) {
        if (!people)
            return;
        step(people, [library, done = std::move(done)](bool stored) {
            if (!library)
                return;
            if (!stored)
                library->people()->sayNotStored();
            if (done)
                done(stored);
        });
    };
    // Redo runs the work alone, without the note and without then.
    const auto record = [=, library = m_library] {
        const auto undo = [=] {
            library->people()->clearNote(); // it speaks of what is taken back
            run(back);
        };
        return library->undoHistory()->registerUndo(label, undo, [=] { run(work); });
    };
    // Where other photos may be on show after it, the history begins anew with those.
    const quint64 first = then ? 0 : record();
    run(work, [=, library = m_library](bool stored) {
        if (!stored)
            return library->undoHistory()->forget(first);
        if (then)
            then();
        const quint64 step = then ? record() : first;
        if (note.isEmpty())
            return;
        // The way back offered in the note does the same as undo, so the undo step has to go
        // first, or the change could be taken back twice.
        library->people()->notePersonChanged(note, [=] {
            library->undoHistory()->forget(step);
            run(back);
        });
    });
}

void PersonEdits::rename(double person, const QString &name)
{
    const auto before = m_people->person(qint64(person));
    // Compared without outer spaces: typing "Anna " for "Anna" makes no undo step.
    if (!before || before->name == name.trimmed())
        return;
    make(
        tr("Rename Person"), {},
        [=](PeopleIndex *people, Stored stored) { people->rename(qint64(person), name, stored); },
        [=, old = before->name](PeopleIndex *people, Stored stored) { people->rename(qint64(person), old, stored); });
}

bool PersonEdits::canMerge(double person) const
{
    // Asks the same function that fills the merge menu, so this is true just when that menu has a
    // row.
    return m_people && !PersonChoices::forMerging(m_people->people(), qint64(person)).isEmpty();
}

void PersonEdits::merge(double person, double into)
{
    const auto from = m_people->person(qint64(person));
    const auto to = m_people->person(qint64(into));
    // Somebody who no longer exists can't be merged, nor can a person with themselves.
    if (!from || !to || from->id == to->id)
        return;
    make(
        tr("Merge People"), tr("%1 is merged into %2").arg(from->title(), to->title()),
        [=](PeopleIndex *people, Stored stored) { people->merge(from->id, to->id, stored); },
        [=](PeopleIndex *people, Stored stored) { people->bringBack(from->id, stored); },
        [self = QPointer(this), person, into] {
            // The index answers later, when this object may be gone; the merge stands all the
            // same, just without changing what is on show.
            if (self)
                self->showAfter(person, into);
        });
}

void PersonEdits::markUnknown(double person)
{
    const auto before = m_people->person(qint64(person));
    if (!before)
        return;
    make(
        tr("Mark as Unknown"), tr("%1 is filed under Unknown").arg(before->title()),
        [=](PeopleIndex *people, Stored stored) { people->markUnknown(before->id, stored); },
        [=](PeopleIndex *people, Stored stored) { people->bringBack(before->id, stored); });
}

void PersonEdits::hide(double person)
{
    const auto before = m_people->person(qint64(person));
    if (!before)
        return;
    make(
        tr("Hide Person"), tr("%1 is hidden from People").arg(before->title()),
        [=](PeopleIndex *people, Stored stored) { people->hide(before->id, stored); },
        [=](PeopleIndex *people, Stored stored) { people->unhide(before->id, stored); });
}

void PersonEdits::unhide(double person)
{
    // No note here, and no look at the person first, as both steps need nothing but the id.
    make(
        tr("Show Person"), {}, [=](PeopleIndex *people, Stored stored) { people->unhide(qint64(person), stored); },
        [=](PeopleIndex *people, Stored stored) { people->hide(qint64(person), stored); });
}

bool PersonEdits::isNobody(double person) const
{
    const auto found = m_people ? m_people->person(qint64(person)) : std::nullopt;
    return found && found->unknown;
}

void PersonEdits::showAfter(double gone, double person)
{
    const auto &open = m_library->loading()->collection();
    const auto next = m_people->person(qint64(person));
    // Moves on only if the photos of the merged person are still the open collection; whoever has
    // gone elsewhere in the meantime stays there.
    if (next && open && open->kind == LibraryCollection::Person && open->number() == qint64(gone))
        m_library->loading()->openCollection(
            {.kind = LibraryCollection::Person, .key = QString::number(next->id), .title = next->title()});
}
