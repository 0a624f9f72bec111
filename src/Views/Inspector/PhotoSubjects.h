#pragma once

#include "Catalog/CatalogNeighbour.h"

#include <QObject>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

class Library;

// Who and what is in the selected photo, as far as the people index and the topics know. Never of the photo before.
class PhotoSubjects : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE("Library/Library.h")
    QML_ELEMENT
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY changed)
    // Each with its face (for PersonFace), its person's number and name, and whether it is known by that name.
    Q_PROPERTY(QVariantList people READ people NOTIFY changed)
    Q_PROPERTY(QStringList topics READ topics NOTIFY changed)
    // They were looked up: when there are none, there are none.
    Q_PROPERTY(bool topicsKnown MEMBER m_areTopicsKnown NOTIFY changed)

public:
    using QObject::QObject;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    QVariantList people() const;
    QStringList topics() const;
    // "Golden retriever" for golden_retriever.
    static QString topicTitle(const QString &id);

    // All photos of somebody or something, by its place in the list.
    Q_INVOKABLE void openPerson(int place);
    Q_INVOKABLE void openTopic(int place);

    // Whose face it is: a known person's, someone new's, or nobody's worth knowing. Nothing when the face isn't in this
    // photo.
    Q_INVOKABLE void assign(double face, double person, const QString &name);
    Q_INVOKABLE void assignToSomeoneNew(double face, const QString &name);
    Q_INVOKABLE void markUnknown(double face);

Q_SIGNALS:
    void changed();

private:
    void update();
    void ask();
    void correct(double id, std::optional<qint64> person, const QString &name);
    static QString titleOf(const CatalogNeighbour::IndexedFace &face);

    Library *m_library = nullptr;
    QString m_path;
    QList<CatalogNeighbour::IndexedFace> m_faces;
    QStringList m_topics;
    bool m_areTopicsKnown = false;
    int m_request = 0; // answers to older ones are dropped
};
