/*
 * Keeps what is shown while faces move between people: marks on photos that have left the open
 * person, that person's face in each photo, and a note with its undo and its offer to review
 * look-alikes. The faces come from the catalog after a listing; they decide the order by
 * confidence and which photos a correction touches. Marks can be set before the index has stored
 * anything: keep() removes them, keepIfStored() removes them with a way back. Answers may come
 * late, so they check that the object and the collection or note they were meant for are still
 * there.
 */
#include "Library/People/PeopleCorrections.h"

#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Library/StatusNotes.h"
#include "Photos/Setting.h"

#include <QPointer>
#include <QSet>

PeopleCorrections::PeopleCorrections(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    // Any other stored text counts as sorting by date.
    m_sort = parts.settings->get(Setting::personSort) == QStringLiteral("confidence") ? PersonSort::Confidence
                                                                                      : PersonSort::Date;
    m_showFaces = parts.settings->get(Setting::peopleShowFaces);
    connect(parts.loading, &Loading::opening, this, &PeopleCorrections::reset);
    connect(parts.loading, &Loading::listed, this, &PeopleCorrections::readFaces);
    parts.loading->setStays([this](const QString &photoID) { return m_movedOut.contains(photoID); });
}

void PeopleCorrections::readFaces()
{
    const auto &open = m_parts.loading->collection();
    if (!open || open->kind != LibraryCollection::Person)
        return;
    // Another collection may have opened before the answer comes, and its photos must not get this
    // person's faces.
    const auto answer = [self = QPointer(this), id = open->id()](const auto &faces) {
        if (self && self->m_parts.loading->collectionID() == id)
            self->updateFaces(faces);
    };
    m_parts.catalog->facesOfPerson(open->number(), answer);
}

void PeopleCorrections::peopleChanged()
{
    const auto &open = m_parts.loading->collection();
    const bool isPerson = open && open->kind == LibraryCollection::Person;
    // An empty title leaves the shown name as it is.
    const QString title = isPerson ? m_parts.index->titleOf(open->number()) : QString();
    if (!title.isEmpty())
        m_parts.loading->renameCollection(title);
}

void PeopleCorrections::reset()
{
    m_movedOut.clear();
    setFaces({});
    Q_EMIT movedOutChanged();
}

void PeopleCorrections::setPersonSort(PersonSort sort)
{
    const bool byConfidence = sort == PersonSort::Confidence;
    // Stored before the comparison, so that the choice is written even when it equals the current
    // one.
    m_parts.settings->set(Setting::personSort, byConfidence ? QStringLiteral("confidence") : QStringLiteral("date"));
    if (m_sort == sort)
        return;
    m_sort = sort;
    updateOrder();
    Q_EMIT personSortChanged();
}

void PeopleCorrections::setShowFaces(bool on)
{
    m_parts.settings->set(Setting::peopleShowFaces, on);
    if (m_showFaces == on)
        return;
    m_showFaces = on;
    Q_EMIT showFacesChanged();
}

void PeopleCorrections::setFaces(const QHash<QString, CatalogNeighbour::PersonFace> &faces)
{
    m_faces = faces;
    updateOrder();
    Q_EMIT facesChanged();
}

void PeopleCorrections::updateFaces(QHash<QString, CatalogNeighbour::PersonFace> faces)
{
    QStringList back;
    // Say photo a left with face 7. If the answer lacks a or shows another face there, 7 is kept
    // for a, since photosOf() finds the photo by it on undo. If it still shows 7 and no correction
    // is running, the photo hasn't left and loses its mark; during a correction the index may not
    // be that far yet.
    for (auto moved = m_movedOut.cbegin(); moved != m_movedOut.cend(); ++moved) {
        const Photo *photo = m_parts.photos->photo(moved.key());
        const auto before = photo ? m_faces.constFind(photo->path) : m_faces.cend();
        if (before == m_faces.cend())
            continue;
        if (const auto now = faces.constFind(photo->path); now == faces.cend() || now->face != before->face)
            faces[photo->path] = *before; // undo asks for it
        else if (m_working == 0)
            back << moved.key();
    }
    // After the loop, because keep() removes from the hash that the loop runs through.
    if (!back.isEmpty())
        keep(back);
    if (faces != m_faces)
        setFaces(faces);
}

void PeopleCorrections::updateOrder()
{
    const auto &collection = m_parts.loading->collection();
    using Order = VisiblePhotos::Order;
    if (collection && collection->kind == LibraryCollection::Date && collection->start)
        return m_parts.visible->setOrder(Order::Captured);
    if (!collection || collection->kind != LibraryCollection::Person || m_sort == PersonSort::Date || m_faces.isEmpty())
        return m_parts.visible->setOrder(Order::Bursts);
    // The function holds its own copy of the faces, so setFaces() has to set a new order each
    // time. Photos without a face get -1 in place of a confidence.
    m_parts.visible->setOrder(Order::Confident, [faces = m_faces](const QString &path) {
        const auto face = faces.constFind(path);
        return face == faces.cend() ? -1 : face->confidence;
    });
}

std::optional<qint64> PeopleCorrections::faceOf(const QString &path) const
{
    const auto found = m_faces.constFind(path);
    return found == m_faces.cend() ? std::nullopt : std::optional(found->face);
}

void PeopleCorrections::movedOut(const QStringList &photoIDs, const QString &name)
{
    const auto &collection = m_parts.loading->collection();
    // Photos can leave only an open person; in folders and other collections nothing is marked.
    if (!collection || collection->kind != LibraryCollection::Person || photoIDs.isEmpty())
        return;
    for (const QString &id : photoIDs)
        m_movedOut[id] = name;
    Q_EMIT movedOutChanged();
}

void PeopleCorrections::keep(const QStringList &photoIDs)
{
    for (const QString &id : photoIDs)
        m_movedOut.remove(id);
    Q_EMIT movedOutChanged();
}

std::function<void(bool)> PeopleCorrections::keepIfStored(const QList<Move> &moves, QStringList photoIDs)
{
    photoIDs += photosOf(moves);
    // Taken before keep() removes the marks: if storing fails, a photo marked "A" gets "A" back,
    // and one without a mark stays without.
    const QHash<QString, QString> before = m_movedOut;
    keep(photoIDs);
    return [self = QPointer(this), photoIDs, before, open = m_parts.loading->collection()](bool stored) {
        if (!self || stored)
            return;
        self->sayNotStored();
        // The failure is told wherever the user is now, but the marks belong to the collection
        // that was open.
        if (self->m_parts.loading->collection() != open)
            return;
        for (const QString &id : photoIDs) {
            if (before.contains(id))
                self->m_movedOut[id] = before[id];
        }
        Q_EMIT self->movedOutChanged();
    };
}

void PeopleCorrections::sayNotStored()
{
    m_parts.status->flash(tr("The correction couldn’t be saved"));
}

QList<std::pair<QString, qint64>> PeopleCorrections::personTargets(const QString &clicked) const
{
    const Selection *selection = m_parts.selection;
    // A click outside the multiple selection means the clicked photo alone.
    const bool isMany = !selection->multiSelection().isEmpty() && selection->contains(clicked);
    QList<std::pair<QString, qint64>> targets;
    for (const QString &id : isMany ? selection->selection() : QStringList{clicked}) {
        const Photo *photo = m_parts.photos->photo(id);
        // Photos that have left are skipped here, as faceOf() may still know their old face.
        const auto face = photo && !m_movedOut.contains(id) ? faceOf(photo->path) : std::nullopt;
        if (face)
            targets << std::pair(id, *face);
    }
    return targets;
}

void PeopleCorrections::correctionStarted(const QString &name)
{
    // A count, since a second correction may start before the first is answered; updateFaces()
    // takes no marks off until it is back at 0.
    ++m_working;
    m_workingFor = name;
    Q_EMIT workingChanged();
    clearNote();
}

void PeopleCorrections::correctionSaved()
{
    if (m_working == 0)
        return;
    --m_working;
    Q_EMIT workingChanged();
}

QStringList PeopleCorrections::photosOf(const QList<Move> &moves) const
{
    QSet<qint64> faces;
    for (const Move &move : moves)
        faces << move.face;
    QStringList ids;
    // Goes by the open person's face in each loaded photo, so moved faces in other photos are
    // passed over.
    for (const Photo &photo : m_parts.photos->list()) {
        const auto face = faceOf(photo.path);
        if (face && faces.contains(*face))
            ids << photo.id;
    }
    return ids;
}

void PeopleCorrections::notePeopleMoved(const QList<Move> &moves, const QString &name, bool checked,
                                        const std::optional<LookAlikeReview> &review)
{
    const QString who = name.isEmpty() ? tr("the new person") : name;
    // Without moves there is a note only if look-alikes were checked for, so filing faces as
    // nobody's ends silently unless others followed.
    if (!moves.isEmpty()) {
        movedOut(photosOf(moves), who);
        setNote(Note{.text = tr("%Ln more photo(s) looked like %1: moved too", nullptr, int(moves.size())).arg(who),
                     .moves = moves,
                     .review = review});
    } else if (checked) {
        setNote(Note{
            .text = (review ? tr("No other photos were sure to be %1") : tr("No other photos looked enough like %1"))
                        .arg(who),
            .review = review});
    }
    countPossible();
}

void PeopleCorrections::noteReviewed(const QList<Move> &accepted, const QList<Move> &rejected, const QString &name)
{
    // Just the accepted photos are marked, while the note's undo restores the rejected answers
    // too.
    movedOut(photosOf(accepted), name);
    const QString text = accepted.isEmpty() ? tr("Answers saved")
                                            : tr("%Ln photo(s) moved to %1", nullptr, int(accepted.size())).arg(name);
    setNote(Note{.text = text, .restore = accepted + rejected});
}

void PeopleCorrections::notePersonChanged(const QString &text, std::function<void()> undo)
{
    setNote(Note{.text = text, .undo = std::move(undo)});
}

void PeopleCorrections::clearNote()
{
    if (m_note)
        setNote({});
}

bool PeopleCorrections::canUndoNote() const
{
    return m_note && (m_note->undo || !m_note->moves.isEmpty() || !m_note->restore.isEmpty());
}

void PeopleCorrections::undoNote()
{
    if (!m_note)
        return;
    // A copy, because clearNote() destroys the note and its undo function.
    const Note note = *m_note;
    clearNote();
    if (note.undo)
        note.undo();
    // keepIfStored() runs before the index is asked, so the marks go at once and come back if
    // storing fails.
    if (!note.moves.isEmpty())
        m_parts.index->unmove(note.moves, keepIfStored(note.moves));
    if (!note.restore.isEmpty())
        m_parts.index->restore(note.restore, keepIfStored(note.restore));
}

void PeopleCorrections::review(double person, const QString &name)
{
    // Whole numbers pass through a double unchanged up to 2 to the power of 53.
    m_review = LookAlikeReview{qint64(person), name};
    Q_EMIT reviewChanged();
}

void PeopleCorrections::reviewNoted()
{
    if (!m_note || !m_note->review)
        return;
    const LookAlikeReview next = *m_note->review;
    clearNote();
    review(double(next.id), next.name);
}

void PeopleCorrections::stopReview()
{
    m_review.reset();
    Q_EMIT reviewChanged();
}

void PeopleCorrections::setNote(const std::optional<Note> &note)
{
    m_note = note;
    // Each note gets a new number, so a late count for note 4 is dropped once note 5 is shown.
    if (m_note)
        m_note->id = ++m_noteNumber;
    Q_EMIT noteChanged();
}

void PeopleCorrections::countPossible()
{
    if (!m_note || !m_note->review)
        return;
    const auto answer = [self = QPointer<PeopleCorrections>(this), id = m_note->id](int count) {
        if (!self || !self->m_note || self->m_note->id != id)
            return;
        // Changed in place, since setNote() would give the same note a new number.
        self->m_note->possible = count;
        Q_EMIT self->noteChanged();
    };
    m_parts.index->countSuggestions(m_note->review->id, answer);
}
