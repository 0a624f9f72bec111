#pragma once

#include "Images/RequestScheduler.h"
#include "Photos/Photo.h"
#include "Platform/System/Threads.h"

#include <QAbstractListModel>
#include <QSizeF>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

class ImagePipeline;
class Library;

// Places the shots of a comparison side by side, and the board with their faces below or beside them, so that the
// photos are as large as possible. A row for each shot, so that one that changes leaves the others alone.
class ShotLayout : public QAbstractListModel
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
    Q_PROPERTY(bool beside MEMBER m_beside NOTIFY arranged) // where the board stands
    Q_PROPERTY(QVariantList panes MEMBER m_panes NOTIFY arranged)

public:
    enum Role { PhotoRole = Qt::UserRole };

    struct Rows {
        int columns = 1;
        int count = 1;
        QSizeF pane;
    };
    // As many columns as make photos of this shape largest.
    static Rows rows(int photos, const QSizeF &room, double aspect, double gap);
    // Where each pane lies; a short last row is centred.
    static QList<QRectF> place(int photos, const QSizeF &room, double aspect, double gap, bool zoomed);

    explicit ShotLayout(QObject *parent = nullptr);

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_photos.size()); }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{PhotoRole, "photo"}}; }

    void setLibrary(Library *library);
    void setPhotos(const QVariantList &photos);

Q_SIGNALS:
    void changed();
    void arranged();

private:
    void readShapes();
    void arrange();
    // That of most photos, width by height.
    double aspect() const;

    Library *m_library = nullptr;
    QVariantList m_photos, m_panes;
    QSizeF m_room, m_board;
    double m_gap = 0;
    bool m_zoomed = false;
    bool m_beside = false;
    std::vector<Request> m_sizes;
    DelayedCall m_shaped; // many sizes come at once
};
