#pragma once

#include "Library/People/PersonNames.h"
#include "Photos/BurstPeople.h"

#include <QObject>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

class BurstCrops;
class Library;

// Everybody in every shot of a burst: who they are, how good they look in each, and what the shots are worth because of
// that. It follows the photos, the people and the user's merges by itself.
class BurstFaces : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE("Library/Library.h")
    QML_ELEMENT
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY libraryChanged)
    // The shots to compare, in their order.
    Q_PROPERTY(QStringList photoIDs READ photoIDs WRITE setPhotoIDs NOTIFY photoIDsChanged)
    // Numbers them as they stand, like the keys that choose one. Else by their ranks, which may have changed since.
    Q_PROPERTY(bool numbersInOrder MEMBER m_numbersInOrder NOTIFY photoIDsChanged)
    // The same as photos, as they are now.
    Q_PROPERTY(QVariantList photos MEMBER m_photoValues NOTIFY photosChanged)
    // For each shot: label ("#2"), number (2), best (of the burst), good (everybody looks good in it).
    Q_PROPERTY(QVariantList shots MEMBER m_shots NOTIFY peopleChanged)
    // Whose row it is, for each person; and which of them the people index knows.
    Q_PROPERTY(QStringList names MEMBER m_rowNames NOTIFY peopleChanged)
    Q_PROPERTY(QVariantList known MEMBER m_known NOTIFY peopleChanged)
    Q_PROPERTY(QString verdict MEMBER m_verdict NOTIFY peopleChanged)
    // People of this burst were merged, which can be undone.
    Q_PROPERTY(bool merged READ isMerged NOTIFY peopleChanged)
    // The sides in pixels in which the faces are shown: in a cell, and under the pointer.
    Q_PROPERTY(int cellPixels MEMBER m_cellPixels NOTIFY pixelsChanged)
    Q_PROPERTY(int enlargedPixels MEMBER m_enlargedPixels NOTIFY pixelsChanged)

public:
    explicit BurstFaces(QObject *parent = nullptr);

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    QStringList photoIDs() const { return m_photoIDs; }
    void setPhotoIDs(const QStringList &ids);
    bool isMerged() const;

    // The face of a person in a shot, nothing when the person isn't in it.
    const Face *face(int shot, int person) const;
    QImage picture(int shot, int person, bool enlarged) const;
    // What is to be said of it, a line each.
    Q_INVOKABLE QString details(int shot, int person) const;
    Q_INVOKABLE bool isVisible(int shot, int person) const { return face(shot, person); }

    // Selects the shot and zooms in on this person in every shot.
    Q_INVOKABLE void zoomOn(int shot, int person);
    // Both rows are one person, who keeps the name of the first.
    Q_INVOKABLE void samePerson(int keep, int absorb);
    Q_INVOKABLE void undoMerges();
    // All photos of somebody whom the people index knows.
    Q_INVOKABLE void openPhotosOf(int person);

Q_SIGNALS:
    void libraryChanged();
    void photoIDsChanged();
    void photosChanged();
    // Other rows, or the same ones look different.
    void peopleChanged();
    void pixelsChanged();
    void picturesChanged(int shot);

private:
    void update();
    void follow();
    void showCrops();
    void findNames();
    void mergeKnown();
    // Puts into words what many items of the screen read.
    void describe();
    void nameRows();
    int faceIndex(int shot, int person) const;

    Library *m_library = nullptr;
    BurstCrops *m_crops = nullptr;
    QStringList m_photoIDs;
    bool m_numbersInOrder = false;
    QList<Photo> m_photos;
    BurstPeople m_people{{}};
    QMap<int, PersonNames::Person> m_names;
    QVariantList m_photoValues, m_shots, m_known;
    QStringList m_rowNames;
    QString m_verdict;
    int m_namesRequest = 0; // answers to older ones are dropped
    int m_cellPixels = 0;
    int m_enlargedPixels = 0;
};
