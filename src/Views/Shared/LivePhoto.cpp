#include "Views/Shared/LivePhoto.h"

#include "Images/ImagePipeline.h"
#include "Views/Shared/PictureNode.h"

#include <QQuickWindow>

// Per point, while the whole photo follows the hand: dense screens need no more.
constexpr double EnoughPixels = 2;
constexpr double LongestFrame = 28; // milliseconds: with what the window needs, 25 pictures a second
constexpr double LeastDetail = 0.25;
constexpr double RoughDetail = 0.6; // below it nobody sees how well surroundings are measured
constexpr auto Rest = std::chrono::milliseconds(150);

LivePhoto::LivePhoto(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
}

void LivePhoto::connectTo(ImagePipeline *pipeline, ShownEdits *edits)
{
    m_pipeline = pipeline;
    m_edits = edits;
}

void LivePhoto::show(const Photo &photo, const ShownEdit &edit, const QRectF &visible, bool isZoomed)
{
    if (!m_pipeline || !m_edits)
        return;
    findSource(photo, isZoomed);
    m_job = {.image = m_source,
             .edit = edit.edit,
             .masks = edit.masks,
             .mode = edit.mode,
             .overlay = edit.overlay,
             .proxy = !isZoomed};
    m_visible = visible;
    m_rest.cancel();
    draw();
}

void LivePhoto::drawWhole()
{
    const double detail = std::exchange(m_detail, 1);
    draw();
    m_detail = detail;
}

// Chooses how much of the full size keeps up with the hand. A single frame that had to wait says little.
void LivePhoto::keepUp(double milliseconds)
{
    // In steps, since the photo is kept ready for each of them.
    constexpr double step = 0.7071;
    m_pace = m_pace > 0 ? 0.7 * m_pace + 0.3 * milliseconds : milliseconds;
    while (m_pace > LongestFrame && m_detail > LeastDetail) {
        m_detail *= step;
        m_pace *= step * step;
    }
    // Larger again only with much time to spare: going back and forth would be worse than a soft picture.
    if (m_pace < LongestFrame / 4 && m_detail < 1) {
        m_detail = std::min(1., m_detail / step);
        m_pace /= step * step;
    }
}

void LivePhoto::readAgain()
{
    m_source = {};
    m_request.cancel();
}

void LivePhoto::clear()
{
    if (isShowing() && m_edits)
        Q_EMIT m_edits->liveChanged(false);
    m_frame = {};
    m_source = {};
    m_key.clear();
    m_request.cancel();
    m_rest.cancel();
    update();
}

// The photo as it was taken, as good as memory has it; better comes when it is read.
void LivePhoto::findSource(const Photo &photo, bool isZoomed)
{
    const QString key = ImagePipeline::key(photo.path, photo.rotation) + (isZoomed ? u'+' : u' ');
    if (key == m_key && !m_source.isNull())
        return;
    if (key != m_key)
        m_request.cancel();
    m_key = key;
    const ImagePipeline::Look asTaken(photo.rotation, true);
    m_source = m_pipeline->cachedFull(photo.path, asTaken);
    if (m_source.isNull() && !isZoomed)
        m_source = m_pipeline->cachedScreenImage(photo.path, asTaken);
    if (!m_source.isNull() || m_request.isWaiting())
        return;
    const auto take = [this](const QImage &image) {
        m_source = m_job.image = image;
        draw();
    };
    m_request = isZoomed ? m_pipeline->full(photo.path, take, asTaken)
                         : m_pipeline->screenImage(photo.path, ImagePipeline::Wanted, take, asTaken);
}

void LivePhoto::draw()
{
    const QRectF place = m_visible.intersected(boundingRect());
    const double density = window() ? window()->effectiveDevicePixelRatio() : 1;
    const double scale = m_job.proxy ? std::min(density, m_density > 0 ? m_density : EnoughPixels) : density;
    // At 100 % a smaller picture would have to be made from all pixels of the photo: that saves nothing.
    const double detail = m_job.proxy ? m_detail : 1;
    const QSize pixels = (place.size() * scale * detail).toSize();
    if (m_job.image.isNull() || pixels.isEmpty())
        return;
    const QRectF region(place.x() / width(), place.y() / height(), place.width() / width(), place.height() / height());
    const auto show = [this, key = m_key, place, edit = m_job.edit, isProxy = m_job.proxy,
                       detail](const EditRenderer::LiveFrame &frame) {
        if (key != m_key || !m_edits) // cleared meanwhile, or on to the next photo
            return;
        if (!isShowing() && !frame.image.isNull())
            Q_EMIT m_edits->liveChanged(true);
        m_frame = frame.image;
        m_place = place;
        if (isProxy && detail == m_detail)
            keepUp(frame.milliseconds);
        // It rests when nothing new comes once its last change is seen: a slow picture is no rest.
        if (detail < 1)
            m_rest.after(Rest, [this] { drawWhole(); });
        update();
        Q_EMIT m_edits->drawn(edit, frame.milliseconds, frame.image.width());
        Q_EMIT drawn(frame.milliseconds);
    };
    m_edits->renderer()->renderLive(m_job, {region, pixels, detail < RoughDetail}, this, show);
}

QSGNode *LivePhoto::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    if (m_frame.isNull()) {
        delete node;
        return nullptr;
    }
    auto *picture = node ? static_cast<PictureNode *>(node) : new PictureNode;
    picture->show(window(), m_frame, m_place, m_place);
    return picture;
}
