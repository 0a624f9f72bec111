/*
 * Passes a user's correction of faces on to the people index. The three public ways to correct
 * differ in what they fill in and meet in correct(), which gathers the faces, tells the library's
 * people at once and settles the matter when the index answers.
 */
#include "Views/Grid/FaceCorrections.h"

#include "Library/Library.h"
#include "Library/StatusNotes.h"

#include <QPointer>

int FaceCorrections::count(const QString &photoID) const
{
    // At least 1, even without a library or without targets.
    return m_library ? std::max(1, int(m_library->people()->personTargets(photoID).size())) : 1;
}

void FaceCorrections::assign(const QString &photoID, qint64 person, const QString &name)
{
    correct(photoID, name, {.person = person}, PeopleCorrections::LookAlikeReview{person, name});
}

void FaceCorrections::assignToSomeoneNew(const QString &photoID, const QString &name)
{
    correct(photoID, name, {.newName = name});
}

void FaceCorrections::markUnknown(const QString &photoID)
{
    // A correction with neither person nor new name stands for unknown; the word is just for the
    // messages.
    correct(photoID, tr("Unknown"), {});
}

void FaceCorrections::correct(const QString &photoID, const QString &name, PeopleNeighbour::Correction correction,
                              const std::optional<PeopleCorrections::LookAlikeReview> &review)
{
    QStringList photos;
    for (const auto &[photo, face] : m_library->people()->personTargets(photoID)) {
        photos.append(photo);
        correction.faces.append(face);
    }
    if (photos.isEmpty())
        return;
    const bool looksFurther = correction.person || !correction.newName.isEmpty();
    // The photos are reported as moved before the index has answered; if saving fails, keep() gets
    // the same list.
    m_library->people()->movedOut(photos, name);
    m_library->people()->correctionStarted(name);
    m_library->peopleIndex()->correct(
        correction, [library = QPointer(m_library), photos, name, looksFurther, review](const auto &followed) {
            if (!library)
                return;
            PeopleCorrections *people = library->people();
            people->correctionSaved();
            if (followed)
                return people->notePeopleMoved(*followed, name, looksFurther, review);
            people->keep(photos);
            library->status()->flash(tr("The correction couldn’t be saved"));
        });
}
