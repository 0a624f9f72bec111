#pragma once

#include "Images/RequestScheduler.h"
#include "Photos/Photo.h"
#include "Rendering/ShownEdits.h"

#include <QPointer>
#include <QQuickItem>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

class ImagePipeline;
class LivePhoto;
class PhotoImage;
class ViewState;

// One photo, whole or at 100 %, where one pixel of the photo is one of the screen. While it is edited it follows every
// change. The zoom belongs to the window, not
// to the surface: all surfaces side by side zoom and move together, each on its own point.
class LoupeSurface : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Shown/ViewState.h")
    Q_PROPERTY(Photo photo READ photo WRITE setPhoto NOTIFY photoChanged)
    Q_PROPERTY(ViewState *viewState READ viewState WRITE setViewState NOTIFY viewStateChanged)
    // Room around the whole photo.
    Q_PROPERTY(double inset MEMBER m_inset NOTIFY insetChanged)
    // A click means something else here, so that zooming takes two.
    Q_PROPERTY(bool ownClick MEMBER m_ownClick NOTIFY ownClickChanged)
    // One of several surfaces that show the same moment.
    Q_PROPERTY(bool sideBySide MEMBER m_sideBySide NOTIFY sideBySideChanged)
    // Where the photo lies; larger than the surface while it is zoomed.
    Q_PROPERTY(QRectF frame READ frame NOTIFY frameChanged)
    Q_PROPERTY(bool zoomed READ isZoomed NOTIFY frameChanged)
    // Width over height of the photo as shown; 3:2 until its size is known.
    Q_PROPERTY(double aspect READ aspect NOTIFY aspectChanged)
    // The others zoom on somebody who isn't in this photo.
    Q_PROPERTY(bool missing READ isMissing NOTIFY frameChanged)
    Q_PROPERTY(bool failed READ hasFailed NOTIFY failedChanged)
    // It has the detail that there is room for, or will never have it.
    Q_PROPERTY(bool sharp READ isSharp NOTIFY failedChanged)
    // The faces with their measures, 0 to 100, or -1 where there is none: rect, eyes, smile.
    Q_PROPERTY(QVariantList faces READ faces NOTIFY facesChanged)
public:
    explicit LoupeSurface(QQuickItem *parent = nullptr);

    Photo photo() const { return m_photo; }
    void setPhoto(const Photo &photo);
    ViewState *viewState() const;
    void setViewState(ViewState *view);
    QRectF frame() const { return m_frame; }
    bool isZoomed() const;
    double aspect() const { return m_aspect; }
    bool isMissing() const;
    bool hasFailed() const;
    bool isSharp() const;
    QVariantList faces() const;

    // These photos may come next: they will be sharp at once.
    Q_INVOKABLE void prepare(const QStringList &paths);
    // Zooms in on a point of the surface, or out.
    Q_INVOKABLE void toggleZoom(const QPointF &point);

Q_SIGNALS:
    void photoChanged();
    void facesChanged();
    void viewStateChanged();
    void insetChanged();
    void ownClickChanged();
    void sideBySideChanged();
    void frameChanged();
    void aspectChanged();
    void failedChanged();
    void clicked();
    void menuRequested(const QPointF &point);

protected:
    void componentComplete() override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void mouseDoubleClickEvent(QMouseEvent *event) override;
    void mouseUngrabEvent() override;

private:
    struct Drag {
        QPointF from;
        bool moving = false;
        QPointF center;                 // of this photo
        QPointF common;                 // of all photos
        QHash<QString, QPointF> points; // of those with their own
    };

    void readSize();
    QSize sizeAsShown() const;
    void followEdits();
    void endLive();
    void arrange();
    void place();
    void lookAtEyes();
    // The point of the picture in the middle of the zoom, as a share of it.
    QPointF lookedAt() const;
    void noteAspect();
    bool isSmall(const QSizeF &room) const;
    // The photo at 100 %, in points.
    QSizeF actualSize() const;
    void pan(const QPointF &by);

    Photo m_photo;
    QPointer<ViewState> m_view;
    double m_inset = 0;
    bool m_ownClick = false;
    bool m_sideBySide = false;
    QRectF m_frame;
    QSize m_pixels; // as shown, once known
    double m_aspect = 1.5;
    QPointer<ImagePipeline> m_pipeline;
    QPointer<ShownEdits> m_edits;
    ShownEdit m_shown;
    QTransform m_placing; // from the photo as it was taken to what is shown of it
    QPointF m_toEyes;     // from the middle of the face that the zoom is on
    PhotoImage *m_picture;
    LivePhoto *m_live; // stays after the last change until the finished picture is there
    Request m_size;
    std::optional<Drag> m_drag;
    bool m_double = false;
};
