/*
 * Shows a photo through ever better pictures. load() takes the best that the pipeline has in
 * memory and ask() requests what is still wanted; answers reach take(), which lets a picture in
 * only if its rank beats that of m_source. fit() works out the frame, and sharpen() has the source
 * scaled to the pixels of that frame on a worker thread. settle() then puts the result into
 * m_shown, which updatePaintNode() draws. So m_source is the best picture at hand and m_shown the
 * one on screen, and they may differ for a while.
 */
#include "PhotoImage.h"

#include "Platform/Image/Raster.h"
#include "Views/Bridge/Bridge.h"
#include "Views/Shared/ItemEngine.h"
#include "Views/Shared/PictureNode.h"

#include <QQuickWindow>

using namespace std::chrono_literals;

namespace
{
// The cache key of a QImage changes with its content, so a new picture of the same file never
// finds the scaled version of an old one.
QString scaledKey(const QImage &source, const QSize &pixels)
{
    return QStringLiteral("%1 %2 %3").arg(source.cacheKey()).arg(pixels.width()).arg(pixels.height());
}

// Runs on worker threads. There is nowhere to keep the result until prepare() has made the cache.
QImage scaled(const QImage &source, const QSize &pixels, MemoryCache<QImage> *kept)
{
    const QImage image = Raster::scaled(source, pixels);
    if (kept)
        kept->insert(scaledKey(source, pixels), image, costOf(image));
    return image;
}
} // namespace

PhotoImage::PhotoImage(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
}

void PhotoImage::setPipeline(ImagePipeline *pipeline)
{
    if (m_pipeline == pipeline)
        return;
    if (m_pipeline)
        m_pipeline->disconnect(this);
    m_pipeline = pipeline;
    if (m_pipeline) {
        m_pipeline->follow(this, [this](const QString &path) {
            if (path == m_path)
                replace();
        });
    }
    load();
}

// Called both on completion and on entering a window, as the engine may not be found at the first
// of them.
void PhotoImage::findPipeline()
{
    if (!m_pipeline)
        setPipeline(Bridge::find<ImagePipeline>(engineAround(this)));
}

void PhotoImage::setPath(const QString &path)
{
    if (path == m_path)
        return;
    m_path = path;
    // The old rank has to go before load(), or it would keep out pictures of the new file.
    forget();
    load();
    Q_EMIT pathChanged();
}

void PhotoImage::setTurns(int turns)
{
    if ((turns & 3) == m_turns)
        return;
    // The mask keeps the difference within 0 to 3, also across the wrap: from 3 turns to 0 it is
    // -3 & 3 = 1 further turn.
    const int by = (turns - m_turns) & 3;
    const Source before = m_source;
    m_turns = turns & 3;
    // A file that takes the user's turns over looks as before: that picture stays until the new one is there.
    const QSize size = m_pipeline ? m_pipeline->cachedPixelSize(m_path, look()) : QSize();
    // A rank of Nothing means that replace() is waiting for a new picture. The old one may then
    // stay, unless the size now known would give it another frame.
    if (before.rank != Nothing || (!size.isEmpty() && frameFor(size) != frameFor(before.image.size())))
        forget();
    load();
    // The picture on show is turned much sooner than a new one is decoded.
    if (before.rank > m_source.rank && before.rank >= Screen)
        m_turning.start(
            Threads::pool(Urgency::User),
            [image = before.image, by](std::stop_token) { return Raster::turned(image, by); },
            [this, rank = before.rank](const QImage &image) { take(rank, image); });
    Q_EMIT turnsChanged();
}

void PhotoImage::setOriginal(bool original)
{
    if (original == m_isOriginal)
        return;
    m_isOriginal = original;
    replace();
    Q_EMIT originalChanged();
}

void PhotoImage::setDetail(Detail detail)
{
    if (detail == m_detail)
        return;
    m_detail = detail;
    load();
    Q_EMIT detailChanged();
}

void PhotoImage::setVisibleRegion(const QRectF &region)
{
    if (region == m_visibleRegion)
        return;
    m_visibleRegion = region;
    update();
    Q_EMIT visibleRegionChanged();
}

void PhotoImage::componentComplete()
{
    QQuickItem::componentComplete();
    findPipeline();
}

void PhotoImage::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemSceneChange && data.window)
        findPipeline();
    if (change == ItemDevicePixelRatioHasChanged) {
        fit();
        // fit() does nothing about sharpness while the frame stays the same, yet the same frame
        // now has other pixels: 300 points are 300 pixels at a ratio of 1 and 600 at 2.
        sharpen(false);
    }
}

void PhotoImage::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        fit();
}

void PhotoImage::forget()
{
    m_source = {};
    m_shown = {};
    m_failed = false;
    m_scaling.cancel();
    m_turning.cancel();
    update();
}

// The old picture stays on show until the new one is there.
void PhotoImage::replace()
{
    // Only the rank falls; the image stays in m_source, so that the frame keeps its shape until
    // take() accepts the next picture.
    m_source.rank = Nothing;
    m_turning.cancel(); // its result would pass for the new one
    load();
}

// What memory holds shows in the next frame; the rest is asked for.
void PhotoImage::load()
{
    m_size.cancel();
    m_first.cancel();
    m_wanted.cancel();
    m_failed = false;
    if (m_pipeline && !m_path.isEmpty()) {
        const Source best = held();
        // After the look at 100 %, the small picture shows at once; the large one would take seconds to scale.
        if (m_source.rank > m_detail && best.rank >= m_detail && best.rank < m_source.rank) {
            // Say the detail goes from Full back to Screen: if a screen picture is in memory, it
            // takes over here. If only a thumbnail is, the full picture stays.
            m_source = {};
            m_shown = {};
        }
        if (best.rank > m_source.rank)
            take(best.rank, best.image);
        if (!isLoaded())
            ask();
    }
    fit();
    Q_EMIT loadedChanged();
}

// Tries the best first and never goes far beyond the wanted detail: a full picture is looked for
// only from Preview up. For Screen, a preview serves when there is no screen picture.
PhotoImage::Source PhotoImage::held() const
{
    QImage image;
    if (m_detail >= Preview && !(image = m_pipeline->cachedFull(m_path, look())).isNull())
        return {image, Full};
    if (m_detail > Screen && !(image = m_pipeline->cachedPreview(m_path, look())).isNull())
        return {image, Preview};
    if (m_detail >= Screen && !(image = m_pipeline->cachedScreenImage(m_path, look())).isNull())
        return {image, Screen};
    if (m_detail == Screen && !(image = m_pipeline->cachedPreview(m_path, look())).isNull())
        return {image, Preview};
    if (!(image = m_pipeline->cachedThumbnail(m_path, look())).isNull())
        return {image, Thumbnail};
    // Not in place of a better picture of the file as it was.
    if (m_shown.isNull() && !(image = m_pipeline->cachedGlimpse(m_path, look())).isNull())
        return {image, Glimpse};
    return {};
}

void PhotoImage::ask()
{
    const auto better = [this](int rank) { return [this, rank](const QImage &image) { take(rank, image); }; };
    // The embedded thumbnail only bridges the wait, so it isn't asked for when something better
    // than a glimpse is on show.
    if (m_shown.isNull() || m_source.rank == Glimpse)
        m_first = m_pipeline->embeddedThumbnail(m_path, better(Stored), look());
    // Gives the frame its right shape before the picture is there. The callback ignores its
    // argument because fit() reads the size from the pipeline.
    if (m_pipeline->cachedPixelSize(m_path, look()).isEmpty() && m_detail > Thumbnail)
        m_size = m_pipeline->pixelSize(m_path, [this](const QSize &) { fit(); });
    switch (m_detail) {
    case Thumbnail:
        m_wanted = m_pipeline->thumbnail(m_path, better(Thumbnail), look());
        break;
    case Screen:
        m_wanted = m_pipeline->screenImage(m_path, ImagePipeline::Wanted, better(Screen), look());
        break;
    case Preview:
        m_wanted = m_pipeline->preview(m_path, ImagePipeline::Wanted, better(Preview), look());
        break;
    case Full:
        m_wanted = m_pipeline->full(m_path, better(Full), look());
        break;
    }
}

void PhotoImage::take(int rank, const QImage &image)
{
    if (image.isNull()) {
        // A stopgap that can't be had is no failure; only the picture of the wanted detail counts.
        if (rank >= m_detail) {
            m_failed = true;
            Q_EMIT loadedChanged();
        }
        return;
    }
    if (rank <= m_source.rank)
        return;
    // Has to be read before m_source is overwritten.
    const bool isAwaited = m_shown.isNull() || m_source.rank == Glimpse;
    m_source = {image, rank};
    // The frame comes first, since sharpen() scales to it. It also cancels the delayed sharpening
    // that fit() may just have set up.
    fit();
    sharpen(isAwaited);
    if (isLoaded())
        Q_EMIT loadedChanged();
}

double PhotoImage::pixelRatio() const
{
    return window() ? window()->effectiveDevicePixelRatio() : 1;
}

double PhotoImage::wholePixels(double length) const
{
    // At a ratio of 2, 100.3 points are 200.6 pixels, rounded to 201, which makes 100.5 points.
    return std::round(length * pixelRatio()) / pixelRatio();
}

// Fitted into the item, on whole pixels.
QSizeF PhotoImage::sizeOf(const QSizeF &photo) const
{
    const QSizeF fitted = photo.scaled(size(), Qt::KeepAspectRatio);
    return {wholePixels(fitted.width()), wholePixels(fitted.height())};
}

QRectF PhotoImage::frameFor(const QSizeF &photo) const
{
    const QSizeF fitted = sizeOf(photo);
    // A photo of 6000 × 4000 in an item of 301 × 301 at a ratio of 1 becomes 301 × 201 and lies at
    // 0, 50.
    return {{wholePixels((width() - fitted.width()) / 2), wholePixels((height() - fitted.height()) / 2)}, fitted};
}

QSize PhotoImage::pixelsOf(const QSizeF &size) const
{
    return (size * pixelRatio()).toSize();
}

// Places the photo; pictures follow its frame at once and are made sharp for it when it has come to rest.
void PhotoImage::fit()
{
    QSizeF photo = m_pipeline ? m_pipeline->cachedPixelSize(m_path, look()) : QSize();
    // Until the pipeline knows the size, the picture at hand gives the shape, and without one it
    // is 3:2.
    if (photo.isEmpty())
        photo = m_source.image.isNull() ? QSizeF(3, 2) : m_source.image.size();
    const QRectF frame = frameFor(photo);
    update();
    if (frame == m_frame)
        return;
    m_frame = frame;
    if (!m_source.image.isNull())
        m_resized.after(60ms, [this] { sharpen(false); });
    Q_EMIT frameChanged();
}

// Always in the background: a grid that scrolls takes dozens of new pictures in a frame. They come before they are in
// view, so nobody sees the step.
void PhotoImage::sharpen(bool atOnce)
{
    const QSize pixels = pixelsOf(m_frame.size());
    const QImage source = m_source.image;
    // Pictures are only scaled down. A frame of 600 pixels has a source of 1620 scaled, while one
    // of 512 is shown as it is.
    const bool fits = pixels.isEmpty() || pixels.width() >= source.width();
    m_scaling.cancel();
    m_resized.cancel();
    m_isSharp = false;
    const auto ready = m_scaled && !fits ? m_scaled->value(scaledKey(source, pixels)) : std::nullopt;
    if (fits || ready)
        return settle(ready.value_or(source));
    // Better the unscaled source than an empty item or a glimpse. Otherwise what is on show stays
    // until the scaled picture is ready.
    if (atOnce) {
        m_shown = source;
        update();
    }
    m_scaling.start(
        Threads::pool(Urgency::User),
        [source, pixels, kept = m_scaled](const std::stop_token &) { return scaled(source, pixels, kept.get()); },
        [this](const QImage &scaled) { settle(scaled); });
}

void PhotoImage::settle(const QImage &shown)
{
    m_shown = shown;
    m_isSharp = true;
    update();
    // A stopgap can be sharp for its frame too, but it doesn't count as settled.
    if (isLoaded())
        Q_EMIT settled();
}

void PhotoImage::prepare(const QStringList &paths)
{
    if (!m_scaled)
        m_scaled = std::make_shared<MemoryCache<QImage>>(60'000'000);
    // The new requests exist before the swap lets go of the old ones, so a path in both lists is
    // never without one. Without a pipeline the list is simply emptied.
    std::vector<Request> next;
    for (const QString &path : m_pipeline ? paths : QStringList())
        next.push_back(m_pipeline->screenImage(path, ImagePipeline::Speculative,
                                               [this, path](const QImage &image) { scaleAhead(path, image); }));
    m_next.swap(next);
}

void PhotoImage::scaleAhead(const QString &path, const QImage &source)
{
    const QSize photo = m_pipeline->cachedPixelSize(path);
    // Must come to the same pixels as fit() and sharpen() will, or the picture is kept under a key
    // that nobody looks up.
    const QSize pixels = pixelsOf(sizeOf(photo.isEmpty() ? source.size() : photo));
    if (m_detail != Screen || source.isNull() || pixels.isEmpty() || pixels.width() >= source.width())
        return;
    // The task holds its own copies and a share of the cache, so it doesn't need the item, which
    // may be gone by then.
    Threads::pool(Urgency::Utility)->start([source, pixels, kept = m_scaled] {
        if (!kept->contains(scaledKey(source, pixels)))
            scaled(source, pixels, kept.get());
    });
}

QSGNode *PhotoImage::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    // The scene graph leaves it to the item to delete its old node when it returns none.
    if (m_shown.isNull()) {
        delete node;
        return nullptr;
    }
    auto *picture = node ? static_cast<PictureNode *>(node) : new PictureNode;
    const QRectF all = boundingRect();
    // An empty region stands for the whole item.
    picture->show(window(), m_shown, m_frame, m_visibleRegion.isEmpty() ? all : m_visibleRegion.intersected(all));
    return picture;
}
