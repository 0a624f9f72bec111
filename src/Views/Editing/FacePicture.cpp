#include "Views/Editing/FacePicture.h"

#include "Library/Library.h"
#include "Library/Shown/Selection.h"
#include "Views/Faces/RoundFace.h"
#include "Views/Shared/PictureNode.h"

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
    // Retouching looks at twice the face, a little above its middle; a portrait shows the head alone.
    constexpr double Head = 0.65, Lower = 0.03;
    QRectF middle(QPointF(), m_face.size() * Head / FaceCropper::Room);
    middle.moveCenter(m_face.center() + QPointF(0, Lower * m_face.height()));
    m_request = m_library->services().faces->crops(photo->path, {middle}, photo->rotation,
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
    m_shown = roundFace(m_crop, (size() * density).toSize());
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
