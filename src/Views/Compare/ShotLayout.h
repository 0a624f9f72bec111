#pragma once

#include "Images/RequestScheduler.h"
#include "Photos/Photo.h"

#include <QObject>
#include <QSizeF>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

class ImagePipeline;
class Library;

// Places the shots of a comparison side by side, and the board with their faces below or beside them, so that the
// photos are as large as possible.
class ShotLayout : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE("Library/Library.h")
    QML_ELEMENT
    Q_PROPERTY(Library *library MEMBER m_library WRITE setLibrary NOTIFY changed)
    Q_PROPERTY(QVariantList photos MEMBER m_photos WRITE setPhotos NOTIFY changed)
    // All the room there is, and what the board takes of it; empty without one.
    Q_PROPERTY(QSizeF room MEMBER m_room NOTIFY changed)
    Q_PROPERTY(QSizeF board MEMBER m_board NOTIFY changed)
    Q_PROPERTY(double gap MEMBER m_gap NOTIFY changed)
    // Zoomed photos fill their panes; whole ones stand close together.
    Q_PROPERTY(bool zoomed MEMBER m_zoomed NOTIFY changed)
    Q_PROPERTY(bool beside READ isBeside NOTIFY changed) // where the board stands
    Q_PROPERTY(QVariantList panes READ panes NOTIFY changed)

public:
    struct Rows {
        int columns = 1;
        int count = 1;
        QSizeF pane;
    };
    // As many columns as make photos of this shape largest.
    static Rows rows(int photos, const QSizeF &room, double aspect, double gap);
    // Where each pane lies; a short last row is centred.
    static QList<QRectF> place(int photos, const QSizeF &room, double aspect, double gap, bool zoomed);

    using QObject::QObject;

    void setLibrary(Library *library);
    void setPhotos(const QVariantList &photos);
    bool isBeside() const;
    QVariantList panes() const;

Q_SIGNALS:
    void changed();

private:
    void readShapes();
    // That of most photos, width by height.
    double aspect() const;
    QSizeF photoRoom(bool beside) const;

    Library *m_library = nullptr;
    QVariantList m_photos;
    QSizeF m_room, m_board;
    double m_gap = 0;
    bool m_zoomed = false;
    std::vector<Request> m_sizes;
};
