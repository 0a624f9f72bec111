#pragma once

#include <QObject>
#include <QPointer>
#include <QtQml/qqmlregistration.h>
#include <functional>

class Library;
class PeopleIndex;

// What the user does to a person as a whole: one undo step each. What makes a person leave the list also says so, with
// the way back.
class PersonEdits : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Catalog/People/PeopleIndex.h")
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library MEMBER m_library NOTIFY changed)
    Q_PROPERTY(PeopleIndex *people MEMBER m_people NOTIFY changed)
public:
    using QObject::QObject;

    Q_INVOKABLE void rename(double person, const QString &name);
    // There is somebody else to merge this person with.
    Q_INVOKABLE bool canMerge(double person) const;
    // The photos of the other one are on show then, when those of the first were.
    Q_INVOKABLE void merge(double person, double into);
    Q_INVOKABLE void markUnknown(double person);
    Q_INVOKABLE void hide(double person);
    Q_INVOKABLE void unhide(double person);

    // These are the faces of nobody worth knowing.
    Q_INVOKABLE bool isNobody(double person) const;

Q_SIGNALS:
    void changed();

private:
    using Stored = std::function<void(bool)>;
    using Work = std::function<void(PeopleIndex *, Stored)>;
    // Without a note, what was done is plain to see.
    void make(const QString &label, const QString &note, Work work, Work back, std::function<void()> then = {});
    void showAfter(double gone, double person);

    Library *m_library = nullptr;
    QPointer<PeopleIndex> m_people;
};
