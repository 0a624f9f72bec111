/*
 * Shows the picture of one face and improves it in stages: first the cached or requested small
 * picture, then, if a sharp one is wanted, a wider one. Each picture passes through show(), which
 * stores it in m_image and schedules a repaint; updatePaintNode() then builds the scene graph node
 * from it. The two request members keep the stages apart, so that a new load can cancel both.
 */
#include "Views/Faces/PersonFace.h"

#include "Catalog/FaceImages.h"
#include "Views/Bridge/Bridge.h"
#include "Views/Faces/RoundFace.h"
#include "Views/Shared/MarkPainter.h"

#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRectangleNode>
#include <cmath>

PersonFace::PersonFace(QQuickItem *parent) : QQuickItem(parent)
{
    // Without this flag, Qt Quick doesn't call updatePaintNode().
    setFlag(ItemHasContents);
}

void PersonFace::setFace(double face)
{
    if (qint64(face) == m_face)
        return;
    m_face = qint64(face);
    // Emptied before loading, so the former face doesn't stand in for the new one while that is
    // fetched.
    show({});
    load();
    Q_EMIT faceChanged();
}

void PersonFace::componentComplete()
{
    QQuickItem::componentComplete();
    load();
}

void PersonFace::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    // The nodes take their rectangle from the item's size; a mere move needs no new ones.
    if (now.size() != before.size())
        update();
}

void PersonFace::load()
{
    m_request.cancel();
    m_sharper.cancel();
    // QML sets properties before the item is complete; load() then stops here and
    // componentComplete() calls it again.
    auto *faces = isComponentComplete() ? Bridge::find<FaceImages>(qmlEngine(this)) : nullptr;
    if (!faces || m_face == 0)
        return;
    // load() runs many times for one item; unique connections keep each signal from calling its
    // slot more than once.
    connect(faces, &FaceImages::came, this, &PersonFace::lookAgain, Qt::UniqueConnection);
    connect(faces, &FaceImages::renewed, this, &PersonFace::renew, Qt::UniqueConnection);
    show(faces->cached(m_face));
    if (!m_image.isNull())
        return sharpen();
    m_request = faces->image(m_face, [this](const QImage &image) {
        show(image);
        sharpen();
    });
}

// The old picture stays until there is a new one.
void PersonFace::renew()
{
    auto *faces = Bridge::find<FaceImages>(qmlEngine(this));
    if (!faces || m_face == 0)
        return;
    // A sharper version of the old picture must not arrive on top of the renewed one.
    m_sharper.cancel();
    m_request = faces->image(m_face, [this](const QImage &image) {
        if (image.isNull())
            return;
        show(image);
        sharpen();
    });
}

// Photos without a small picture of their own get one when all else is done.
void PersonFace::lookAgain(qint64 face)
{
    // Zero speaks to all items, whatever their face; those that have a picture keep it.
    if ((face == m_face || face == 0) && m_image.isNull())
        load();
}

void PersonFace::sharpen()
{
    constexpr double enough = 0.75;
    constexpr int step = 64; // tiles of nearly one size share their pictures
    const double pixels = width() * (window() ? window()->effectiveDevicePixelRatio() : 1);
    auto *faces = Bridge::find<FaceImages>(qmlEngine(this));
    // For a width of 100 at a pixel ratio of 2, 200 pixels are wanted and a picture of 150 will
    // do. A narrower one leads to a request for 64 * ceil(200 / 64) = 256.
    if (!faces || !m_sharp || m_image.width() >= enough * pixels)
        return;
    m_sharper = faces->sharpImage(m_face, step * int(std::ceil(pixels / step)), [this](const QImage &image) {
        // An answer that is no wider than what is on show is ignored, a null image included.
        if (image.width() > m_image.width())
            show(image);
    });
}

void PersonFace::show(const QImage &image)
{
    m_image = image;
    update();
    Q_EMIT loadedChanged();
}

QSGNode *PersonFace::roundNode(QSGNode *node)
{
    // The old node goes with the texture it owns; returning null below then leaves nothing drawn.
    delete node;
    const QImage shown = roundFace(m_image, (size() * window()->effectiveDevicePixelRatio()).toSize());
    if (shown.isNull())
        return nullptr;
    QSGImageNode *face = window()->createImageNode();
    face->setTexture(window()->createTextureFromImage(shown, QQuickWindow::TextureHasAlphaChannel));
    face->setOwnsTexture(true);
    face->setFiltering(QSGTexture::Linear);
    face->setRect(boundingRect());
    return face;
}

QSGNode *PersonFace::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    if (m_round)
        return roundNode(node);
    delete node;
    if (m_image.isNull()) {
        QSGRectangleNode *ground = window()->createRectangleNode();
        ground->setRect(boundingRect());
        ground->setColor(MarkPainter::of(qmlEngine(this))->color("fill"));
        return ground;
    }
    QSGImageNode *face = window()->createImageNode();
    face->setTexture(window()->createTextureFromImage(m_image));
    face->setOwnsTexture(true);
    face->setFiltering(QSGTexture::Linear);
    // Cuts the middle out of the picture in the item's proportions: a square item and a picture of
    // 300 x 200 give a source of 200 x 200 that starts at (50, 0).
    const QSizeF shown = size().scaled(m_image.size(), Qt::KeepAspectRatio);
    face->setSourceRect({QPointF(m_image.width() - shown.width(), m_image.height() - shown.height()) / 2, shown});
    face->setRect(boundingRect());
    return face;
}
