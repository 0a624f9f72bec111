/*
 * Carries an answer about one photo over to all the faces that personTargets() gives for it. A
 * person with a name, a name alone or neither of them makes the FaceChange; correct() then adds
 * the faces and carries it out with the undo history.
 */
#include "Views/People/FaceCorrections.h"

#include "Library/Library.h"
#include "Library/Reading/Loading.h"

int FaceCorrections::count(const QString &photoID) const
{
    // At least 1, also without a library or when there are no targets.
    return m_library ? std::max(1, int(m_library->people()->personTargets(photoID).size())) : 1;
}

QVariantList FaceCorrections::faces(const QString &photoID) const
{
    QVariantList faces;
    if (m_library) {
        for (const auto &[photo, face] : m_library->people()->personTargets(photoID))
            faces.append(double(face));
    }
    return faces;
}

void FaceCorrections::assign(const QString &photoID, qint64 person, const QString &name)
{
    correct(photoID, {.person = person, .name = name});
}

void FaceCorrections::assignToSomeoneNew(const QString &photoID, const QString &name)
{
    correct(photoID, {.name = name});
}

void FaceCorrections::markUnknown(const QString &photoID)
{
    correct(photoID, {});
}

void FaceCorrections::correct(const QString &photoID, FaceChange change)
{
    const auto &collection = m_library->loading()->collection();
    // Each face goes with the number of the open collection, or with none when no collection is
    // open.
    const auto current = collection ? std::optional(collection->number()) : std::nullopt;
    for (const auto &[photo, face] : m_library->people()->personTargets(photoID)) {
        change.photos.append(photo);
        change.faces.append({face, current});
    }
    change.make(m_library->people(), m_library->peopleIndex(), m_library->undoHistory());
}
