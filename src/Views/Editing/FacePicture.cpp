#include "Views/Editing/FacePicture.h"

#include "Library/Library.h"
#include "Library/Shown/Selection.h"
#include "Platform/Image/Raster.h"
#include "Views/Shared/PictureNode.h"

#include <QPainter>
#include <QPainterPath>
#include <QQuickWindow>

FacePicture::FacePicture(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &FacePicture::changed, this, &FacePicture::load);
}

void FacePicture::load()
{
    const Photo *photo = m_library ? m_library->selection()->selected() : nullptr;
    m_crop = {};
    round();
    if (!photo || m_face.isEmpty() || !m_library->services().faces)
        return;
    m_request = m_library->services().faces->crops(photo->path, {m_face}, photo->rotation,
                                                   [this](const FaceCropper::Crops &crops) {
                                                       m_crop = crops.value(0);
                                                       round();
                                                   });
}

void FacePicture::geometryChange(const QRectF &newGeometry, const QRectF &oldGeometry)
{
    QQuickItem::geometryChange(newGeometry, oldGeometry);
    if (newGeometry.size() != oldGeometry.size())
        round();
}

void FacePicture::round()
{
    const double density = window() ? window()->effectiveDevicePixelRatio() : 1;
    const QSize pixels = (size() * density).toSize();
    m_shown = {};
    if (!m_crop.isNull() && !pixels.isEmpty()) {
        m_shown = QImage(pixels, QImage::Format_ARGB32_Premultiplied);
        m_shown.fill(Qt::transparent);
        QPainter painter(&m_shown);
        painter.setRenderHint(QPainter::Antialiasing);
        QPainterPath circle;
        circle.addEllipse(QRectF(QPointF(), QSizeF(pixels)));
        painter.fillPath(circle, QBrush(Raster::scaled(m_crop, pixels)));
    }
    update();
}

QSGNode *FacePicture::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    if (m_shown.isNull()) {
        delete node;
        return nullptr;
    }
    auto *picture = node ? static_cast<PictureNode *>(node) : new PictureNode;
    picture->show(window(), m_shown, boundingRect(), boundingRect());
    return picture;
}
