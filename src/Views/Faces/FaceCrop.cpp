/*
 * Draws one crop of a FaceReport and repaints when the report's crops or a property change.
 */
#include "Views/Faces/FaceCrop.h"

#include "Platform/Image/Raster.h"
#include "Views/Shared/PictureNode.h"

#include <QQuickWindow>

FaceCrop::FaceCrop(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &FaceCrop::changed, this, &QQuickItem::update);
}

void FaceCrop::setReport(FaceReport *report)
{
    if (m_report == report)
        return;
    m_report = report;
    connect(report, &FaceReport::cropsChanged, this, &QQuickItem::update);
    Q_EMIT changed();
}

QSGNode *FaceCrop::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    const QImage crop = m_report ? m_report->crop(m_face) : QImage();
    const QSize pixels = (size() * window()->effectiveDevicePixelRatio()).toSize();
    if (crop.isNull() || pixels.isEmpty()) {
        delete node;
        return nullptr;
    }
    // An existing node is reused and just given the new picture.
    auto *picture = node ? static_cast<PictureNode *>(node) : new PictureNode;
    // Reduced here to device pixels; a smaller crop is left for the node to stretch over the item.
    const QImage fitted = crop.width() > pixels.width() ? Raster::scaled(crop, pixels) : crop;
    picture->show(window(), fitted, boundingRect(), boundingRect());
    return picture;
}
