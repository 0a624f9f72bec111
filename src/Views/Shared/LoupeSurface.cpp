#include "Views/Shared/LoupeSurface.h"

#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/Shown/ViewState.h"
#include "Photos/Setting.h"
#include "Views/Bridge/Bridge.h"
#include "Views/Shared/LivePhoto.h"
#include "Views/Shared/PhotoImage.h"
#include "Views/Shared/ZoomGeometry.h"

#include <QQmlEngine>
#include <QQuickWindow>

LoupeSurface::LoupeSurface(QQuickItem *parent)
    : QQuickItem(parent), m_picture(new PhotoImage(this)), m_live(new LivePhoto(this))
{
    setClip(true);
    setAcceptedMouseButtons(Qt::LeftButton | Qt::RightButton);
    m_picture->setDetail(PhotoImage::Screen);
    connect(m_picture, &PhotoImage::frameChanged, this, &LoupeSurface::arrange);
    connect(m_picture, &PhotoImage::loadedChanged, this, &LoupeSurface::failedChanged);
    connect(m_picture, &PhotoImage::settled, this, &LoupeSurface::endLive);
    connect(m_live, &LivePhoto::drawn, this, &LoupeSurface::endLive);
    connect(this, &LoupeSurface::insetChanged, this, &LoupeSurface::arrange);
    connect(this, &LoupeSurface::sideBySideChanged, this, &LoupeSurface::arrange);
}

void LoupeSurface::componentComplete()
{
    QQuickItem::componentComplete();
    if (const QQmlEngine *engine = qmlEngine(this)) {
        m_pipeline = Bridge::find<ImagePipeline>(engine);
        m_edits = Bridge::find<ShownEdits>(engine);
        if (const auto *library = Bridge::find<Library>(engine))
            m_live->setDensity(library->services().settings->get(Setting::liveEditScale));
    }
    if (m_pipeline) {
        connect(m_pipeline, &ImagePipeline::invalidated, this, [this](const QString &path) {
            if (path == m_photo.path)
                m_live->readAgain();
        });
        m_pipeline->follow(this, [this](const QString &path) {
            if (path == m_photo.path) {
                readSize();
                arrange();
            }
        });
    }
    if (m_edits) {
        m_live->connectTo(m_pipeline, m_edits);
        connect(m_edits, &ShownEdits::changed, this, [this](const QString &path) {
            if (path.isEmpty() || path == m_photo.path)
                followEdits();
        });
    }
    readSize();
    arrange();
}

void LoupeSurface::setPhoto(const Photo &photo)
{
    const bool other = photo.path != m_photo.path || photo.rotation != m_photo.rotation;
    const QList<Face> facesBefore = std::exchange(m_photo, photo).faces;
    if (other) {
        m_drag.reset();
        m_pixels = {};
        m_live->clear();
        m_picture->setOpacity(1);
        m_shown = m_edits ? m_edits->shown(photo) : ShownEdit();
        m_picture->setOriginal(m_shown.kind == ShownEdit::Original);
        readSize();
        // Its size first: what shows at once is then already in its place.
        m_picture->setTurns(photo.rotation);
        m_picture->setPath(photo.path);
        arrange();
    } else if (m_photo.faces != facesBefore)
        place();
    Q_EMIT photoChanged();
    Q_EMIT facesChanged();
}

ViewState *LoupeSurface::viewState() const
{
    return m_view;
}

void LoupeSurface::setViewState(ViewState *view)
{
    if (view == m_view)
        return;
    if (m_view)
        m_view->disconnect(this);
    m_view = view;
    if (view) {
        for (const auto signal :
             {&ViewState::loupeZoomedChanged, &ViewState::zoomCenterChanged, &ViewState::zoomFocusChanged})
            connect(view, signal, this, &LoupeSurface::arrange);
    }
    arrange();
    Q_EMIT viewStateChanged();
}

void LoupeSurface::readSize()
{
    m_size.cancel();
    if (!m_pipeline || m_photo.path.isEmpty())
        return;
    // The size before holds until the new one is there: a photo at 100 % stays so when its file changes.
    if (const QSize known = sizeAsShown(); !known.isEmpty())
        m_pixels = known;
    else
        m_size = m_pipeline->pixelSize(m_photo.path, [this](const QSize &) {
            m_pixels = sizeAsShown();
            noteAspect();
            place();
            arrange();
        });
    noteAspect();
    place();
}

void LoupeSurface::place()
{
    const QTransform placing = m_edits && !m_photo.faces.isEmpty() ? m_edits->placing(m_photo) : QTransform();
    if (std::exchange(m_placing, placing) != placing)
        Q_EMIT facesChanged();
}

QSize LoupeSurface::sizeAsShown() const
{
    const QSize size =
        m_pipeline->cachedPixelSize(m_photo.path, {m_photo.rotation, m_shown.kind != ShownEdit::Finished});
    return m_shown.kind == ShownEdit::Live && !size.isEmpty() ? m_shown.size(size).toSize() : size;
}

void LoupeSurface::followEdits()
{
    m_shown = m_edits->shown(m_photo);
    m_picture->setOriginal(m_shown.kind == ShownEdit::Original);
    readSize();
    arrange();
    endLive();
}

void LoupeSurface::endLive()
{
    if (m_shown.kind != ShownEdit::Live && m_picture->isSettled())
        m_live->clear();
    // Nothing of another shape may show behind what is being edited.
    m_picture->setOpacity(m_live->isShowing() ? 0 : 1);
}

bool LoupeSurface::isMissing() const
{
    if (!m_view || !m_view->loupeZoomed() || !m_sideBySide || m_view->zoomFocus().isEmpty())
        return false;
    const auto point = m_view->zoomFocus().constFind(m_photo.id);
    return point == m_view->zoomFocus().cend() || !QRectF(0, 0, 1, 1).contains(m_placing.map(*point));
}

bool LoupeSurface::isZoomed() const
{
    return m_view && m_view->loupeZoomed() && !isMissing() && !m_pixels.isEmpty();
}

bool LoupeSurface::hasFailed() const
{
    return m_picture->hasFailed();
}

bool LoupeSurface::isSharp() const
{
    return m_picture->isLoaded() || m_picture->hasFailed();
}

QSizeF LoupeSurface::actualSize() const
{
    return QSizeF(m_pixels) / (window() ? window()->effectiveDevicePixelRatio() : 1);
}

void LoupeSurface::noteAspect()
{
    const double aspect = m_pixels.isEmpty() ? m_aspect : double(m_pixels.width()) / m_pixels.height();
    if (aspect == m_aspect)
        return;
    m_aspect = aspect;
    Q_EMIT aspectChanged();
}

// A thumbnail has all the pixels that there is room for.
bool LoupeSurface::isSmall(const QSizeF &room) const
{
    constexpr double thumbnail = 420;
    const QSizeF shown =
        QSizeF(m_pixels).scaled(room, Qt::KeepAspectRatio) * (window() ? window()->effectiveDevicePixelRatio() : 1);
    return !m_pixels.isEmpty() && !room.isEmpty() && std::max(shown.width(), shown.height()) <= thumbnail;
}

QPointF LoupeSurface::lookedAt() const
{
    const QPointF point = m_view->zoomCenterFor(m_photo.id);
    return m_view->zoomFocus().contains(m_photo.id) ? m_placing.map(point) + m_toEyes : point;
}

// In the middle of a face that is larger than the surface there is a nose.
void LoupeSurface::lookAtEyes()
{
    // As shares of a face's box; without room for both eyes, one is looked at.
    constexpr double eyeLine = 0.27;
    constexpr double oneEye = 0.27;
    constexpr double bothEyes = 0.7;
    const auto point = m_view->zoomFocus().constFind(m_photo.id);
    if (point == m_view->zoomFocus().cend())
        m_toEyes = {};
    for (const Face &face : std::as_const(m_photo.faces)) {
        if (point == m_view->zoomFocus().cend() || face.rect.center() != *point)
            continue;
        const QSizeF share = m_placing.mapRect(face.rect).size();
        const QSizeF size(share.width() * actualSize().width(), share.height() * actualSize().height());
        m_toEyes = {bothEyes * size.width() > width() ? (oneEye - 0.5) * share.width() : 0,
                    size.height() > height() ? (eyeLine - 0.5) * share.height() : 0};
    }
}

void LoupeSurface::arrange()
{
    const QRectF before = m_frame;
    const QRectF room = boundingRect().marginsRemoved({m_inset, m_inset, m_inset, m_inset});
    if (isZoomed()) {
        lookAtEyes();
        const QRectF zoomed = ZoomGeometry::zoomed(lookedAt(), actualSize(), size());
        // Whole pixels of the screen, or every pixel of the photo would be a mixture of two.
        const double scale = window() ? window()->effectiveDevicePixelRatio() : 1;
        m_frame = QRectF(QPointF((zoomed.topLeft() * scale).toPoint()) / scale, zoomed.size());
        m_picture->setDetail(PhotoImage::Full);
        m_picture->setPosition(m_frame.topLeft());
        m_picture->setSize(m_frame.size());
        m_picture->setVisibleRegion(boundingRect().translated(-m_frame.topLeft()));
    } else {
        m_picture->setDetail(isSmall(room.size()) ? PhotoImage::Thumbnail : PhotoImage::Screen);
        m_picture->setVisibleRegion({});
        m_picture->setPosition(room.topLeft());
        m_picture->setSize(room.isValid() ? room.size() : QSizeF());
        const bool isLive = m_shown.kind == ShownEdit::Live && !m_pixels.isEmpty();
        m_frame = (isLive ? m_picture->frameFor(m_pixels) : m_picture->frame()).translated(room.topLeft());
    }
    if (m_shown.kind == ShownEdit::Live) {
        m_live->setPosition(m_frame.topLeft());
        m_live->setSize(m_frame.size());
        m_live->show(m_photo, m_shown, boundingRect().translated(-m_frame.topLeft()), isZoomed());
    }
    setCursor(isZoomed() ? (m_drag && m_drag->moving ? Qt::ClosedHandCursor : Qt::OpenHandCursor) : Qt::ArrowCursor);
    if (m_frame != before)
        Q_EMIT frameChanged();
}

void LoupeSurface::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        arrange();
}

void LoupeSurface::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemDevicePixelRatioHasChanged)
        arrange();
}

QVariantList LoupeSurface::faces() const
{
    const auto percent = [](const std::optional<double> &value) { return value ? int(*value * 100) : -1; };
    const QRectF picture(0, 0, 1, 1);
    QVariantList faces;
    for (const Face &face : m_photo.faces) {
        const QRectF rect = m_placing.mapRect(face.rect);
        if (picture.contains(rect.center()))
            faces.append(QVariantMap{{QStringLiteral("rect"), rect & picture},
                                     {QStringLiteral("eyes"), percent(face.eyesOpen)},
                                     {QStringLiteral("closed"), face.eyesOpen && *face.eyesOpen < 0.35},
                                     {QStringLiteral("smile"), percent(face.smile)}});
    }
    return faces;
}

void LoupeSurface::prepare(const QStringList &paths)
{
    m_picture->prepare(paths);
}

void LoupeSurface::toggleZoom(const QPointF &point)
{
    if (!m_view)
        return;
    if (m_view->loupeZoomed())
        return m_view->setLoupeZoomed(false);
    if (m_pixels.isEmpty())
        return;
    const QPointF center = ZoomGeometry::centerAt(point, m_frame, actualSize(), size());
    m_view->clearZoomFocus();
    m_view->setZoomCenter(center);
    m_view->setLoupeZoomed(true);
}

void LoupeSurface::pan(const QPointF &by)
{
    const QPointF center = ZoomGeometry::dragged(m_drag->center, by, actualSize(), size());
    const QPointF way = center - m_drag->center;
    const QTransform toPhoto = m_placing.inverted();
    const QPointF wayInPhoto = toPhoto.map(center) - toPhoto.map(m_drag->center);
    m_view->setZoomCenter(ZoomGeometry::withinPhoto(m_drag->common + way));
    QHash<QString, QPointF> points = m_drag->points;
    for (QPointF &point : points)
        point = ZoomGeometry::withinPhoto(point + wayInPhoto);
    m_view->setZoomFocus(points);
}

void LoupeSurface::mousePressEvent(QMouseEvent *event)
{
    m_double = false;
    if (event->button() == Qt::RightButton) {
        Q_EMIT menuRequested(event->position());
        return;
    }
    m_drag = Drag{event->position()};
    if (isZoomed()) {
        m_drag->center = ZoomGeometry::bounded(lookedAt(), actualSize(), size());
        m_drag->common = m_view->zoomCenter();
        m_drag->points = m_view->zoomFocus();
    }
}

void LoupeSurface::mouseMoveEvent(QMouseEvent *event)
{
    if (!m_drag)
        return;
    const QPointF by = event->position() - m_drag->from;
    m_drag->moving = m_drag->moving || std::max(std::abs(by.x()), std::abs(by.y())) >= 3;
    if (m_drag->moving && isZoomed())
        pan(by);
}

void LoupeSurface::mouseDoubleClickEvent(QMouseEvent *event)
{
    m_double = event->button() == Qt::LeftButton;
}

void LoupeSurface::mouseReleaseEvent(QMouseEvent *event)
{
    const std::optional<Drag> drag = std::exchange(m_drag, {});
    if (!drag)
        return;
    if (drag->moving)
        return arrange();
    if (m_ownClick)
        Q_EMIT clicked();
    // Two clicks where one is meant count as one.
    if (m_ownClick == m_double)
        toggleZoom(event->position());
}

void LoupeSurface::mouseUngrabEvent()
{
    m_drag.reset();
    arrange();
}
