#pragma once

#include "Library/People/FaceChange.h"
#include "Library/People/PeopleCorrections.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

class Library;

// Says whose face it is in a person's photos: of the clicked one, or of all that are selected with it. Their tiles are
// marked at once; a mark goes again when the people index couldn't keep the correction.
class FaceCorrections : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library MEMBER m_library NOTIFY libraryChanged)
public:
    using QObject::QObject;

    // How many faces a correction of this photo applies to.
    Q_INVOKABLE int count(const QString &photoID) const;
    Q_INVOKABLE QVariantList faces(const QString &photoID) const;
    Q_INVOKABLE void assign(const QString &photoID, qint64 person, const QString &name);
    Q_INVOKABLE void assignToSomeoneNew(const QString &photoID, const QString &name);
    Q_INVOKABLE void markUnknown(const QString &photoID);

Q_SIGNALS:
    void libraryChanged();

private:
    void correct(const QString &photoID, FaceChange change);

    Library *m_library = nullptr;
};
