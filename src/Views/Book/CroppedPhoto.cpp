/*
 * Shows one photo cropped to its item, from pictures that arrive in rising quality. load() asks
 * for them, and take() keeps the best in m_source. crop() then has scale() cut out the part in
 * sight on a thread pool, and updatePaintNode() draws that piece, m_shown, wherever the present
 * crop needs it. Pictures are ordered by m_rank, which has to be reset before one of the same or a
 * lower rank can be taken.
 */
#include "Views/Book/CroppedPhoto.h"

#include "Albums/SlotCrop.h"
#include "Platform/Image/Raster.h"
#include "Views/Bridge/Bridge.h"
#include "Views/Shared/ItemEngine.h"

#include <QQuickWindow>
#include <QSGImageNode>

namespace
{
// Where a part lies in something, when `whole` is that part of the photo that fills it.
QRectF mapped(const QRectF &part, const QRectF &whole, const QRectF &onto)
{
    // With `whole` from 0.25 to 0.75 and `onto` 200 wide, a part that starts at 0.5 lands at (0.5
    // - 0.25) * 400 = 100. `whole` must not be empty, as its sides are divisors.
    const double across = onto.width() / whole.width();
    const double down = onto.height() / whole.height();
    return {onto.x() + (part.x() - whole.x()) * across, onto.y() + (part.y() - whole.y()) * down, part.width() * across,
            part.height() * down};
}

constexpr QRectF Unit(0, 0, 1, 1);

// A transform node, because the software renderer loses the place of what is added later to any other.
class CropNode : public QSGTransformNode
{
public:
    void show(QQuickWindow *window, const QImage &image, const QRectF &part, const QRectF &target)
    {
        if (!m_picture) {
            m_picture = window->createImageNode();
            // The node deletes its old texture when it gets the next one, so nobody else may keep
            // or delete it.
            m_picture->setOwnsTexture(true);
            m_picture->setFiltering(QSGTexture::Linear);
            appendChildNode(m_picture);
        }
        // Uploads happen only when the image is another one. While a crop is dragged, mostly the
        // two rectangles below change, which costs little.
        if (image.cacheKey() != m_key) {
            m_picture->setTexture(window->createTextureFromImage(image, QQuickWindow::TextureIsOpaque));
            m_key = image.cacheKey();
        }
        m_picture->setSourceRect(part);
        m_picture->setRect(target);
    }

private:
    QSGImageNode *m_picture = nullptr;
    qint64 m_key = 0;
};
} // namespace

CroppedPhoto::CroppedPhoto(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
}

void CroppedPhoto::setPipeline(ImagePipeline *pipeline)
{
    if (m_pipeline == pipeline)
        return;
    if (m_pipeline)
        m_pipeline->disconnect(this);
    m_pipeline = pipeline;
    if (m_pipeline) {
        m_pipeline->follow(this, [this](const QString &path) {
            if (path == m_photo.path)
                loadAgain();
        });
    }
    load();
}

// Runs both on completion and on entering a window, since the engine may not be found the first
// time. Once there is a pipeline it does nothing, so one that was set by hand stays.
void CroppedPhoto::findPipeline()
{
    const QQmlEngine *engine = m_pipeline ? nullptr : engineAround(this);
    if (!engine)
        return;
    m_images = Bridge::find<BookImages>(engine);
    // The search can run again as long as no pipeline was found; the unique connection keeps
    // loadAgain() from being called twice for one change.
    if (m_images)
        connect(m_images, &BookImages::changed, this, &CroppedPhoto::loadAgain, Qt::UniqueConnection);
    // Comes last because it calls load(), which looks at m_images to choose where the picture
    // comes from.
    setPipeline(Bridge::find<ImagePipeline>(engine));
}

// The picture before stays on show until the new one is there.
void CroppedPhoto::loadAgain()
{
    // take() refuses what isn't of a higher rank, so without this the new thumbnail of a changed
    // file would be dropped in favour of the old one.
    m_rank = Nothing;
    load();
}

void CroppedPhoto::componentComplete()
{
    QQuickItem::componentComplete();
    findPipeline();
    load();
}

void CroppedPhoto::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemSceneChange && data.window)
        findPipeline();
    // The crop is made in pixels of the screen, which are now more or fewer for the same size of
    // item.
    if (change == ItemDevicePixelRatioHasChanged)
        crop();
}

void CroppedPhoto::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        crop();
}

void CroppedPhoto::setPhoto(const BookPhoto &photo)
{
    if (photo == m_photo)
        return;
    // Another zoom or focus needs just a new crop of the same picture. Another path or rotation
    // needs new pictures, and the scaling that still runs has to be cancelled, or it would put the
    // photo before back into m_shown.
    const bool isOther = photo.path != m_photo.path || photo.turns != m_photo.turns;
    m_photo = photo;
    if (isOther) {
        m_source = {};
        m_shown = {};
        m_rank = Nothing;
        m_scaling.cancel();
        load();
    }
    crop();
    Q_EMIT photoChanged();
}

void CroppedPhoto::setLarge(bool large)
{
    if (large == m_isLarge)
        return;
    m_isLarge = large;
    load();
    Q_EMIT looked();
}

void CroppedPhoto::setOriginal(bool original)
{
    if (original == m_isOriginal)
        return;
    m_isOriginal = original;
    // Edited is the highest rank: if it stayed, take() would refuse the photo as it was taken.
    m_rank = Nothing;
    load();
    Q_EMIT looked();
}

// What memory holds shows in the next frame; the rest is asked for, a small picture before a large one.
void CroppedPhoto::load()
{
    // Answers to earlier requests may belong to another photo or look, so they are dropped before
    // anything else is decided.
    m_first.cancel();
    m_small.cancel();
    m_wanted.cancel();
    m_edited.cancel();
    setFailed(false);
    // QML sets properties one by one before the item is complete; componentComplete() loads once
    // they are all there.
    if (!isComponentComplete() || !m_pipeline || m_photo.path.isEmpty())
        return;
    if (m_isOriginal || !m_images || m_images->isInPipeline(m_photo.path))
        return loadFromPipeline(m_isLarge);
    const AlbumPhoto photo{.id = m_photo.fileID, .path = m_photo.path, .rotation = m_photo.turns};
    const BookImages::Size size = m_isLarge ? BookImages::Page : BookImages::Thumbnail;
    // take() ignores a null image, so the rank tells afterwards whether the edited picture was in
    // memory.
    take(Edited, m_images->cached(photo, size));
    if (m_rank == Edited)
        return;
    // The pipeline's thumbnail fills the place while the edited picture is made, and is outranked
    // by it.
    loadFromPipeline(false);
    m_edited = m_images->edited(photo, size, [this](const QImage &image) {
        if (!image.isNull())
            take(Edited, image);
        else if (m_isLarge)
            loadFromPipeline(true); // it has no edit
    });
}

void CroppedPhoto::loadFromPipeline(bool large)
{
    const ImagePipeline::Look look(m_photo.turns, m_isOriginal);
    const auto better = [this](Rank rank) { return [this, rank](const QImage &image) { answer(rank, image); }; };
    take(Thumbnail, m_pipeline->cachedThumbnail(m_photo.path, look));
    if (large)
        take(Large, m_pipeline->cachedScreenImage(m_photo.path, look));
    // With a large photo that turns out to have no edit, this runs a second time while the first
    // thumbnail may still be on its way; it isn't asked for again then.
    if (m_rank < Thumbnail && !m_small.isWaiting()) {
        // The embedded thumbnail is worth asking for only while the place is blank.
        if (m_shown.image.isNull())
            m_first = m_pipeline->embeddedThumbnail(m_photo.path, better(Stored), look);
        m_small = m_pipeline->thumbnail(m_photo.path, better(Thumbnail), look);
    }
    if (large && m_rank < Large)
        m_wanted = m_pipeline->screenImage(m_photo.path, ImagePipeline::Wanted, better(Large), look);
}

void CroppedPhoto::answer(Rank rank, const QImage &image)
{
    if (!image.isNull())
        take(rank, image);
    else if (rank == (m_isLarge ? Large : Thumbnail))
        setFailed(m_rank == Nothing);
}

void CroppedPhoto::setFailed(bool failed)
{
    if (failed == m_failed)
        return;
    m_failed = failed;
    Q_EMIT loaded();
}

void CroppedPhoto::take(Rank rank, const QImage &image)
{
    // Answers come in any order; a small picture that is late must not replace a larger one.
    if (image.isNull() || rank <= m_rank)
        return;
    // Until a picture is there, aspect() is the one that the album noted. A thumbnail of 160 x 107
    // changes 1.5 to about 1.495, and that is announced.
    const double before = aspect();
    m_rank = rank;
    m_source = image;
    setFailed(false);
    if (aspect() != before)
        Q_EMIT loaded();
    // A large one would hold up the frame on its way to the graphics card: only what shows of it goes there.
    if (m_shown.image.isNull() && rank < Large)
        m_shown = {.image = image, .part = {0, 0, 1, 1}};
    crop();
}

double CroppedPhoto::aspect() const
{
    return m_source.isNull() ? m_photo.aspect : double(m_source.width()) / m_source.height();
}

CroppedPhoto::Crop CroppedPhoto::wanted() const
{
    // An item of 300 x 200 at a density of 2 wants 600 x 400 pixels. The source's key is part of
    // the crop, so that a better picture is scaled anew even if nothing moved.
    const double density = window() ? window()->effectiveDevicePixelRatio() : 1;
    return {.part = SlotCrop::shown(aspect(), width() / std::max(1.0, height()), m_photo.zoom, m_photo.focus),
            .pixels = {qRound(width() * density), qRound(height() * density)},
            .source = m_source.cacheKey()};
}

bool CroppedPhoto::isSettled() const
{
    return m_rank >= (m_isLarge ? Large : Thumbnail) && !m_scaling.isRunning() && m_shown.made == wanted();
}

void CroppedPhoto::crop()
{
    // Comes before the return: the piece at hand has to be drawn in its new place even when no
    // other is made.
    update();
    if (m_source.isNull() || wanted().pixels.isEmpty() || m_shown.made == wanted())
        return;
    // While somebody drags the crop, each picture is finished before the next is begun: it never stands still.
    if (m_scaling.isRunning())
        m_isStale = true;
    else
        scale();
}

void CroppedPhoto::scale()
{
    m_isStale = false;
    // The work gets its own copies of picture and crop, because the members may change while it
    // runs.
    const auto make = [source = m_source, crop = wanted()](const std::stop_token &) {
        const QRectF whole(source.rect());
        // Rounded outwards to whole pixels, so the piece can reach a little beyond the crop; that
        // is why its true part is worked out again from `area`. In a picture 1001 wide, a crop
        // from 0.25 starts at pixel 250, not 250.25.
        const QRect area = mapped(crop.part, Unit, whole).toAlignedRect().intersected(source.rect());
        const QImage cut = source.copy(area);
        // Pieces are only made smaller here. One with fewer pixels than the screen wants is left
        // as it is, and enlarged when drawn.
        const bool isLarger = area.width() > crop.pixels.width() && area.height() > crop.pixels.height();
        return Piece{isLarger ? Raster::scaled(cut, crop.pixels) : cut, mapped(area, whole, Unit), crop};
    };
    m_scaling.start(Threads::pool(Urgency::User), make, [this](const Piece &piece) {
        m_shown = piece;
        update();
        // A crop that changed meanwhile is made next, with the values of now; those in between are
        // skipped. settled() waits for the last.
        if (m_isStale)
            crop();
        else if (isSettled())
            Q_EMIT settled();
    });
}

QSGNode *CroppedPhoto::updatePaintNode(QSGNode *before, UpdatePaintNodeData *)
{
    auto *node = static_cast<CropNode *>(before);
    const QRectF part = wanted().part;
    // What was made for another crop still lies where it belongs.
    const QRectF seen = m_shown.part.intersected(part);
    if (m_shown.image.isNull() || seen.isEmpty()) {
        // Returning null doesn't free the old node; the item has to do that itself.
        delete node;
        return nullptr;
    }
    if (!node)
        node = new CropNode;
    // If the piece holds 0 to 0.5 of the photo's width and 0.25 to 0.75 is wanted, 0.25 to 0.5 is
    // seen: the right half of the piece goes to the left half of the item.
    node->show(window(), m_shown.image, mapped(seen, m_shown.part, m_shown.image.rect()),
               mapped(seen, part, boundingRect()));
    return node;
}
