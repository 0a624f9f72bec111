#pragma once

#include "Catalog/CatalogNeighbour.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

class Library;

// The names that the people index knows for faces of the selected photo; empty ones for all others.
class FaceNames : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library MEMBER m_library NOTIFY asked)
    Q_PROPERTY(QList<QRectF> faces MEMBER m_faces NOTIFY asked) // in shares of the photo as it is turned
    Q_PROPERTY(QStringList names MEMBER m_names NOTIFY changed)
public:
    explicit FaceNames(QObject *parent = nullptr);

    static QStringList match(const QList<QRectF> &faces, const QList<CatalogNeighbour::IndexedFace> &found, int turns);

Q_SIGNALS:
    void asked();
    void changed();

private:
    void ask();
    void set(const QStringList &names);

    QPointer<Library> m_library;
    QList<QRectF> m_faces;
    QStringList m_names;
    QMetaObject::Connection m_people;
    int m_request = 0; // answers to older ones are dropped
};
