#include "ImagePipeline.h"

#include "Images/ImageDecoder.h"
#include "Platform/Image/Raster.h"

#include <QMutex>

struct ImagePipeline::Data {
    MemoryCache<QImage> thumbs{256'000'000};
    MemoryCache<QImage> previews{600'000'000};
    MemoryCache<QImage> screens{160'000'000};
    mutable QMutex lock;
    QHash<QString, int> rotations;
    QHash<QString, QSize> headerSizes;
    std::vector<Request> prefetched;
    std::vector<Request> prefetchedScreens;
    RequestScheduler<QImage> thumbnailRequests{QStringLiteral("thumbnails"), 4};
    RequestScheduler<QImage> previewRequests{QStringLiteral("previews"), 2};
    RequestScheduler<QImage> screenRequests{QStringLiteral("screens"), 2};
    RequestScheduler<QSize> sizeRequests{QStringLiteral("sizes"), 2};

    Request load(MemoryCache<QImage> &cache, RequestScheduler<QImage> &scheduler, const QString &path, int turns,
                 int priority, int maxPixels, Answer answer)
    {
        const QString name = key(path, turns);
        return scheduler.value(
            name, priority,
            [&cache, name, path, turns, maxPixels] {
                if (const auto held = cache.value(name))
                    return *held;
                const QImage image = Raster::turned(Raster::inSrgb(ImageDecoder::image(path, maxPixels)), turns);
                if (!image.isNull())
                    cache.insert(name, image, costOf(image));
                return image;
            },
            std::move(answer));
    }
};

ImagePipeline::ImagePipeline(const QString &, std::shared_ptr<StoredThumbnails>, QObject *parent)
    : QObject(parent), d(std::make_unique<Data>())
{
}

ImagePipeline::~ImagePipeline() = default;

QString ImagePipeline::key(const QString &path, int turns)
{
    return turns == 0 ? path : path + u'#' + QString::number(turns);
}

Request ImagePipeline::thumbnail(const QString &path, Answer answer, int turns)
{
    turns = turns < 0 ? rotation(path) : turns;
    return d->load(d->thumbs, d->thumbnailRequests, path, turns, Wanted, 420, std::move(answer));
}

Request ImagePipeline::embeddedThumbnail(const QString &, Answer answer, int)
{
    return d->thumbnailRequests.value(
        {}, Wanted, [] { return QImage(); }, std::move(answer));
}

Request ImagePipeline::screenImage(const QString &path, Priority priority, Answer answer, int turns)
{
    turns = turns < 0 ? rotation(path) : turns;
    return d->load(d->screens, d->screenRequests, path, turns, priority, 2560, std::move(answer));
}

Request ImagePipeline::preview(const QString &path, Priority priority, Answer answer, int turns)
{
    turns = turns < 0 ? rotation(path) : turns;
    return d->load(d->previews, d->previewRequests, path, turns, priority, 100000, std::move(answer));
}

Request ImagePipeline::full(const QString &path, Answer answer, int turns)
{
    return preview(path, Wanted, std::move(answer), turns);
}

QImage ImagePipeline::cachedThumbnail(const QString &path, int turns)
{
    return d->thumbs.value(key(path, turns < 0 ? rotation(path) : turns)).value_or(QImage());
}

QImage ImagePipeline::cachedScreenImage(const QString &path, int turns)
{
    return d->screens.value(key(path, turns < 0 ? rotation(path) : turns)).value_or(QImage());
}

QImage ImagePipeline::cachedPreview(const QString &path, int turns)
{
    return d->previews.value(key(path, turns < 0 ? rotation(path) : turns)).value_or(QImage());
}

QImage ImagePipeline::cachedFull(const QString &path, int turns)
{
    return cachedPreview(path, turns);
}

void ImagePipeline::prefetchPreviews(const QStringList &paths)
{
    d->prefetched.clear();
    for (const QString &path : paths)
        d->prefetched.push_back(preview(path, Speculative, [](const QImage &) {}));
}

void ImagePipeline::prefetchScreenImages(const QStringList &paths)
{
    d->prefetchedScreens.clear();
    for (const QString &path : paths)
        d->prefetchedScreens.push_back(screenImage(path, Speculative, [](const QImage &) {}));
}

void ImagePipeline::dropScreenImages(const QStringList &paths)
{
    for (const QString &path : paths)
        d->screens.remove(key(path, rotation(path)));
}

int ImagePipeline::rotation(const QString &path) const
{
    const QMutexLocker locker(&d->lock);
    return d->rotations.value(path);
}

void ImagePipeline::setRotation(int turns, const QString &path)
{
    const QMutexLocker locker(&d->lock);
    d->rotations.insert(path, turns & 3);
}

QSize ImagePipeline::cachedPixelSize(const QString &path, int turns) const
{
    const QMutexLocker locker(&d->lock);
    const QSize size = d->headerSizes.value(path, QSize(0, 0));
    return (turns < 0 ? d->rotations.value(path) : turns) % 2 ? size.transposed() : size;
}

QSize ImagePipeline::pixelSize(const QString &path)
{
    const QSize known = cachedPixelSize(path);
    if (!known.isEmpty())
        return known;
    const QSize size = ImageDecoder::pixelSize(path);
    if (!size.isEmpty()) {
        const QMutexLocker locker(&d->lock);
        d->headerSizes.insert(path, size);
    }
    return cachedPixelSize(path);
}

Request ImagePipeline::pixelSize(const QString &path, std::function<void(const QSize &)> answer)
{
    return d->sizeRequests.value(
        path, Wanted, [this, path] { return pixelSize(path); }, std::move(answer));
}

void ImagePipeline::invalidate(const QString &path)
{
    for (int turns = 0; turns < 4; ++turns) {
        d->thumbs.remove(key(path, turns));
        d->previews.remove(key(path, turns));
        d->screens.remove(key(path, turns));
    }
    {
        const QMutexLocker locker(&d->lock);
        d->headerSizes.remove(path);
    }
    Q_EMIT invalidated(path);
}

void ImagePipeline::trim(bool keepThumbnails)
{
    d->prefetched.clear();
    d->prefetchedScreens.clear();
    d->previews.clear();
    d->screens.clear();
    if (!keepThumbnails)
        d->thumbs.clear();
}
