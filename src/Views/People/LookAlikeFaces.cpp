/*
 * Lists suggested faces for one person and sends the user's answers back to the people index.
 * load() asks for the faces, and the list is filled when the answer arrives; toggle(), chooseAll()
 * and see() then note ids in two sets, which save() sorts into yes and no. The sets hold face ids,
 * not rows, and start empty with each new list.
 */
#include "Views/People/LookAlikeFaces.h"

#include "Catalog/People/PeopleIndex.h"
#include "Library/Library.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/StatusNotes.h"

void LookAlikeFaces::load(double person, const QString &name)
{
    m_person = qint64(person);
    m_name = name;
    m_isLoading = true;
    Q_EMIT changed();
    m_people->suggestions(m_person, [self = QPointer(this), id = m_person](const QList<FaceSuggestion> &faces) {
        // The answer may come after this object is gone or after load() was called for another
        // person; such faces must not land in the list.
        if (!self || self->m_person != id)
            return;
        self->beginResetModel();
        self->m_faces = faces;
        self->m_chosen.clear();
        self->m_seen.clear();
        self->m_isLoading = false;
        // Compares each face with the first: from 7, 7, 9 is mixed, while 7, 7 or an empty list is
        // not.
        self->m_isMixed = std::any_of(faces.begin(), faces.end(),
                                      [&](const FaceSuggestion &face) { return face.from != faces.first().from; });
        self->endResetModel();
        Q_EMIT self->changed();
    });
}

double LookAlikeFaces::cover() const
{
    const auto person = m_people ? m_people->person(m_person) : std::nullopt;
    return person ? double(person->coverFace) : 0;
}

void LookAlikeFaces::toggle(int place)
{
    if (place < 0 || place >= m_faces.size())
        return;
    const qint64 face = m_faces[place].face;
    // remove() says whether the face was in the set, so one that wasn't chosen is added here.
    if (!m_chosen.remove(face))
        m_chosen.insert(face);
    Q_EMIT dataChanged(index(place), index(place), {ChosenRole});
    Q_EMIT changed();
}

void LookAlikeFaces::chooseAll(bool chosen)
{
    m_chosen.clear();
    for (const FaceSuggestion &face : chosen ? m_faces : QList<FaceSuggestion>())
        m_chosen.insert(face.face);
    // An empty list has no first and last row to name in the signal.
    if (!m_faces.isEmpty())
        Q_EMIT dataChanged(index(0), index(count() - 1), {ChosenRole});
    Q_EMIT changed();
}

void LookAlikeFaces::see(int place)
{
    if (place >= 0 && place < m_faces.size())
        m_seen.insert(m_faces[place].face);
}

void LookAlikeFaces::save()
{
    QList<qint64> yes, no;
    QList<PeopleNeighbour::Move> accepted, rejected;
    for (const FaceSuggestion &face : std::as_const(m_faces)) {
        const bool isChosen = m_chosen.contains(face.face);
        // A face neither chosen nor seen is no answer and is left out. With faces 1, 2 and 3, of
        // which 1 is chosen and 2 was seen, yes is 1, no is 2, and 3 isn't sent.
        if (!isChosen && !m_seen.contains(face.face))
            continue;
        (isChosen ? yes : no).append(face.face);
        (isChosen ? accepted : rejected).append({face.face, face.from});
    }
    if (yes.isEmpty() && no.isEmpty())
        return;
    m_library->people()->correctionStarted(m_name);
    m_people->review(yes, no, m_person, [library = m_library, accepted, rejected, name = m_name](bool stored) {
        if (!library)
            return;
        // Ends what correctionStarted() began, whether or not the answers were stored.
        library->people()->correctionSaved();
        if (stored)
            library->people()->noteReviewed(accepted, rejected, name);
        else
            library->status()->flash(tr("The answers couldn’t be saved"));
    });
}

QVariant LookAlikeFaces::data(const QModelIndex &index, int role) const
{
    const FaceSuggestion face = m_faces.value(index.row());
    switch (role) {
    case FaceRole:
        return double(face.face);
    case FromRole:
        return face.fromName;
    case ChosenRole:
        return m_chosen.contains(face.face);
    default:
        return {};
    }
}

QHash<int, QByteArray> LookAlikeFaces::roleNames() const
{
    return {{FaceRole, "face"}, {FromRole, "from"}, {ChosenRole, "chosen"}};
}
