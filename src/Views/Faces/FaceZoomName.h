#pragma once

#include "Library/People/PersonNames.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

class Library;

// Whose face the photos are zoomed on: the person's name where the people index knows it, else the face's number.
class FaceZoomName : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE("Library/Library.h")
    QML_ELEMENT
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY changed)
    Q_PROPERTY(QString title READ title NOTIFY changed) // empty when the zoom is on no face

public:
    // A face that is zoomed on, in one of the photos on screen.
    struct Place {
        QString path;
        QRectF face;
        bool operator==(const Place &) const = default;
    };
    // In each photo with a point of its own, the face nearest to that point.
    static QList<Place> places(const QList<Photo> &photos, const QHash<QString, QPointF> &points);
    static QString title(const QString &name, int face, int count);

    using QObject::QObject;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    QString title() const;

Q_SIGNALS:
    void changed();

private:
    void update();
    void ask();

    Library *m_library = nullptr;
    QList<Place> m_places;
    QString m_name;
    int m_request = 0; // answers to older ones are dropped
};
