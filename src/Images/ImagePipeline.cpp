#include "ImagePipeline.h"

#include "Images/DecodeBudget.h"
#include "Images/EditedImages.h"
#include "Images/ImageDecoder.h"
#include "Images/ImageDiskCache.h"
#include "Images/ReadAhead.h"
#include "Images/SeenFiles.h"
#include "Images/ThumbnailDiskCache.h"
#include "Platform/Image/Raster.h"
#include "Platform/System/Files.h"
#include "Platform/System/Threads.h"

#include <QMutex>
#include <QPointer>
#include <QThread>

namespace
{
constexpr int ThumbnailSide = 420;
constexpr int GoodEnough = 300; // a stored thumbnail of this size isn't made again
constexpr int GlimpseSide = 64;
constexpr int GlimpseBytes = GlimpseSide * GlimpseSide * 3 / 2; // of a 4:3 photo
constexpr int ScreenSide = 2560;
constexpr int Unlimited = 100'000;
const QString RawVariant = QStringLiteral("#raw");

int longSide(const QSize &size)
{
    return std::max(size.width(), size.height());
}

// One memory with the scheduler that fills it.
struct Store {
    Store(const QString &label, int jobs, qint64 bytes) : cache(bytes), requests(label, jobs) {}

    MemoryCache<QImage> cache;
    RequestScheduler<QImage> requests;
};

// A photo as somebody wants to see it.
struct View {
    QString path;
    int turns = 0;
    int generation = 0; // how often the file had changed when it was asked for
    QString variant;
    EditedImages::Known edit = {};

    View original() const { return {path, turns, generation, variant}; }
    QString key() const
    {
        const QString plain = ImagePipeline::key(path + variant, turns);
        return edit ? plain + QStringLiteral("|%1|").arg(generation) + edit->fingerprint : plain;
    }
    QString jobKey(char tag) const { return QLatin1Char(tag) + QString::number(generation) + u'|' + key(); }
    QImage turned(const QImage &image) const { return Raster::turned(Raster::inSrgb(image), turns); }
};
} // namespace

struct ImagePipeline::Data {
    Data(const QString &cacheFolder, std::shared_ptr<StoredThumbnails> catalogued)
        : disk(cacheFolder), edits(cacheFolder),
          stored(catalogued ? std::move(catalogued) : std::make_shared<StoredThumbnails>())
    {
    }

    const qint64 memory = DecodeBudget::physicalMemory();
    const ThumbnailDiskCache disk;
    EditedImages edits;
    const std::shared_ptr<StoredThumbnails> stored;

    const std::shared_ptr<SeenFiles> seen = std::make_shared<SeenFiles>();

    mutable QMutex lock; // for the three tables
    QHash<QString, int> rotations;
    QHash<QString, QSize> headerSizes;
    QHash<QString, int> generations;

    const qint64 thumbnailMemory = std::min<qint64>(memory / 32, 256'000'000);
    MemoryCache<QImage> glimpses{thumbnailMemory / 4}; // by path, not turned

    // The schedulers wait for their jobs at the end of their life, so they come after all that jobs use.
    RequestScheduler<QImage> embedded{QStringLiteral("embedded"), 4};
    RequestScheduler<QSize> sizes{QStringLiteral("sizes"), 2};
    Store thumbs{QStringLiteral("thumbnails"), std::max(4, QThread::idealThreadCount()), thumbnailMemory / 4 * 3};
    Store previews{QStringLiteral("previews"), 2, std::min<qint64>(memory / 6, 600'000'000)};
    Store screens{QStringLiteral("screens"), 2, 160'000'000};
    std::vector<Request> previewPrefetch;
    std::vector<Request> screenPrefetch;
    ReadAhead glimpseReader{[this](const QString &path) { readGlimpse(path); }};

    View view(const QString &path, const Look &look, const QString &variant = {}) const;
    void see(const View &view);
    std::unique_ptr<ImageFile> open(const View &view);
    void keep(Store &store, const View &view, const QImage &image);
    QImage held(Store &store, const View &view, const std::function<QImage()> &produce);
    Request load(Store &store, char tag, const View &view, int priority, std::function<QImage()> produce,
                 Answer answer);
    Request loadEdited(Store &store, char tag, const View &view, int priority, std::function<QImage()> produce,
                       Answer answer);
    QSize sizeOf(const View &view) const;
    QImage fullSize(const View &view, const QImage &preview) const;

    void keepGlimpse(const View &view, const QImage &image);
    void readGlimpse(const QString &path);
    QImage makeThumbnail(const View &view);
    QImage readyThumbnail(const View &view);
    QImage makeFull(const View &view);
};

View ImagePipeline::Data::view(const QString &path, const Look &look, const QString &variant) const
{
    const EditedImages::Known edit = look.isOriginal ? nullptr : edits.edit(path);
    const QMutexLocker locker(&lock);
    return {path, (look.turns < 0 ? rotations.value(path) : look.turns) & 3, generations.value(path), variant, edit};
}

void ImagePipeline::Data::see(const View &view)
{
    if (seen->contains(view.path))
        return;
    const auto status = Files::status(view.path);
    const QMutexLocker locker(&lock);
    if (status && generations.value(view.path) == view.generation)
        seen->insert(view.path, *status);
}

// Whoever opens a file anyway remembers its size: views lay photos out with it.
std::unique_ptr<ImageFile> ImagePipeline::Data::open(const View &view)
{
    see(view);
    auto file = ImageFile::open(view.path);
    const QMutexLocker locker(&lock);
    if (file && generations.value(view.path) == view.generation)
        headerSizes.insert(view.path, file->pixelSize());
    return file;
}

// A picture of a file that has changed since is not kept.
void ImagePipeline::Data::keep(Store &store, const View &view, const QImage &image)
{
    const QMutexLocker locker(&lock);
    if (!image.isNull() && generations.value(view.path) == view.generation)
        store.cache.insert(view.key(), image, costOf(image));
}

// From memory, or made and remembered.
QImage ImagePipeline::Data::held(Store &store, const View &view, const std::function<QImage()> &produce)
{
    if (const auto held = store.cache.value(view.key()))
        return *held;
    const QImage image = produce();
    keep(store, view, image);
    return image;
}

// produce makes the photo as it was taken.
Request ImagePipeline::Data::load(Store &store, char tag, const View &view, int priority,
                                  std::function<QImage()> produce, Answer answer)
{
    if (const auto held = store.cache.value(view.key()))
        return RequestScheduler<QImage>::ready(*held, std::move(answer));
    if (view.edit)
        return loadEdited(store, tag, view, priority, std::move(produce), std::move(answer));
    const auto job = [this, &store, view, produce = std::move(produce)] { return held(store, view, produce); };
    return store.requests.value(view.jobKey(tag), priority, job, std::move(answer));
}

Request ImagePipeline::Data::loadEdited(Store &store, char tag, const View &view, int priority,
                                        std::function<QImage()> produce, Answer answer)
{
    using Kind = EditedImages::Kind;
    const Kind kind = &store == &thumbs ? Kind::Thumbnail : &store == &screens ? Kind::Screen : Kind::Large;
    const EditedImages::Plan plan = edits.plan(view.path, view.turns, view.edit, kind);
    const auto draw = [this, &store, plan, original = view.original(), produce = std::move(produce)] {
        return plan.make([&] { return held(store, original, produce); });
    };
    if (!plan.isKept) // somebody who asks again when it can be finished must not be given this one
        return store.requests.value(view.jobKey(tag) + u'?', priority, draw, std::move(answer));
    const auto job = [this, &store, view, draw] { return held(store, view, draw); };
    return store.requests.value(view.jobKey(tag), priority, job, std::move(answer));
}

void ImagePipeline::Data::keepGlimpse(const View &view, const QImage &image)
{
    if (image.isNull() || glimpses.contains(view.path))
        return;
    const QImage glimpse = Raster::inSrgb(Raster::fitted(image, GlimpseSide)).convertToFormat(QImage::Format_RGB16);
    const QMutexLocker locker(&lock);
    if (generations.value(view.path) == view.generation)
        glimpses.insert(view.path, glimpse, costOf(glimpse));
}

void ImagePipeline::Data::readGlimpse(const QString &path)
{
    if (glimpses.value(path)) // asked for: when memory is full, those far from the view go first
        return;
    const View view = this->view(path, 0);
    const auto file = open(view);
    if (!file)
        return;
    // A raw photo's preview is large: the thumbnail made of it before is there sooner.
    const QImage made = file->type() == ImageFile::Type::Raw ? disk.read(ThumbnailDiskCache::slot(path)) : QImage();
    const QImage stored = made.isNull() ? ImageDecoder::image(*file, GlimpseSide, DecodeMode::EmbeddedOnly) : made;
    keepGlimpse(view, stored.isNull() ? disk.read(ThumbnailDiskCache::slot(path)) : stored);
}

QImage ImagePipeline::Data::makeThumbnail(const View &view)
{
    // Whoever races through a grid needs the processors for drawing, and for the small pictures that come first.
    Threads::stepBack(Urgency::Utility);
    // Named before the photo is read: if it changes meanwhile, the picture belongs to the old file.
    see(view);
    const QString slot = ThumbnailDiskCache::slot(view.path);
    if (const QImage image = disk.read(slot); !image.isNull()) {
        keepGlimpse(view, image);
        return view.turned(image);
    }
    const bool catalogued = stored->knows(view.path);
    const QImage known = catalogued ? stored->load(view.path) : QImage();
    if (longSide(known.size()) >= GoodEnough)
        return view.turned(known);
    const auto file = open(view);
    const QImage image = file ? Raster::inSrgb(ImageDecoder::image(*file, ThumbnailSide)) : QImage();
    if (image.isNull())
        return view.turned(known);
    keepGlimpse(view, image);
    Threads::pool(Urgency::Utility)->start([image, slot, catalogued, path = view.path, disk = disk, stored = stored] {
        if (catalogued)
            stored->keep(path, image);
        else
            disk.write(image, slot);
    });
    return view.turned(image);
}

QImage ImagePipeline::Data::readyThumbnail(const View &view)
{
    if (disk.contains(ThumbnailDiskCache::slot(view.path)))
        return {};
    const QImage known = stored->knows(view.path) ? stored->load(view.path) : QImage();
    if (!known.isNull())
        return view.turned(known);
    const auto file = open(view);
    return file ? view.turned(ImageDecoder::image(*file, ThumbnailSide, DecodeMode::EmbeddedOnly)) : QImage();
}

// The preview when it has all pixels of the photo, else what the sensor's data gives.
QImage ImagePipeline::Data::makeFull(const View &view)
{
    const View plain{view.path, view.turns, view.generation, {}};
    const auto file = open(view);
    if (!file)
        return {};
    QImage preview = previews.cache.value(plain.key()).value_or(QImage());
    if (preview.isNull()) {
        preview = view.turned(ImageDecoder::image(*file, Unlimited));
        keep(previews, plain, preview);
    }
    if (file->type() != ImageFile::Type::Raw || longSide(preview.size()) >= longSide(file->pixelSize()))
        return preview;
    const QImage developed = view.turned(ImageDecoder::image(*file, Unlimited, DecodeMode::FullDecode));
    return developed.isNull() ? preview : developed;
}

// Nothing before the file was opened.
QSize ImagePipeline::Data::sizeOf(const View &view) const
{
    const QMutexLocker locker(&lock);
    const QSize stored = headerSizes.value(view.path, QSize(0, 0));
    const QSize size = view.turns % 2 ? stored.transposed() : stored;
    return view.edit ? view.edit->values.outputSize(size).toSize() : size;
}

QImage ImagePipeline::Data::fullSize(const View &view, const QImage &preview) const
{
    return longSide(preview.size()) >= std::max(1, longSide(sizeOf(view))) ? preview : QImage();
}

ImagePipeline::ImagePipeline(const QString &cacheFolder, std::shared_ptr<StoredThumbnails> stored, QObject *parent)
    : QObject(parent), d(std::make_unique<Data>(cacheFolder, std::move(stored)))
{
    Threads::pool(Urgency::Background)->start([cacheFolder] {
        ThumbnailDiskCache(cacheFolder).prune();
        CacheFolder(cacheFolder + QStringLiteral("/masks"), 500'000'000).prune();
        ImageDiskCache::editedPhotos(cacheFolder).prune();
        ImageDiskCache::editedThumbnails(cacheFolder).prune();
        ImageDiskCache::bookPreviews(cacheFolder).prune();
    });
}

ImagePipeline::~ImagePipeline() = default;

QString ImagePipeline::key(const QString &path, int turns)
{
    return turns == 0 ? path : path + u'#' + QString::number(turns);
}

Request ImagePipeline::thumbnail(const QString &path, Answer answer, const Look &look)
{
    const View view = d->view(path, look);
    return d->load(
        d->thumbs, 't', view, Wanted, [this, view] { return d->makeThumbnail(view); }, std::move(answer));
}

Request ImagePipeline::embeddedThumbnail(const QString &path, Answer answer, const Look &look)
{
    const View view = d->view(path, look);
    if (view.edit && view.edit->hasOwnShape())
        return RequestScheduler<QImage>::ready({}, std::move(answer));
    return d->embedded.value(
        view.jobKey('e'), Wanted, [this, view] { return d->readyThumbnail(view); }, std::move(answer));
}

Request ImagePipeline::screenImage(const QString &path, Priority priority, Answer answer, const Look &look)
{
    const View view = d->view(path, look);
    const auto make = [this, view] {
        const auto file = d->open(view);
        return file ? view.turned(ImageDecoder::image(*file, ScreenSide)) : QImage();
    };
    return d->load(d->screens, 's', view, priority, make, std::move(answer));
}

Request ImagePipeline::preview(const QString &path, Priority priority, Answer answer, const Look &look)
{
    const View view = d->view(path, look);
    const auto make = [this, view] {
        const auto file = d->open(view);
        return file ? view.turned(ImageDecoder::image(*file, Unlimited)) : QImage();
    };
    return d->load(d->previews, 'p', view, priority, make, std::move(answer));
}

Request ImagePipeline::full(const QString &path, Answer answer, const Look &look)
{
    if (const QImage held = cachedFull(path, look); !held.isNull())
        return RequestScheduler<QImage>::ready(held, std::move(answer));
    const View view = d->view(path, look, RawVariant);
    const auto make = [this, view = view.original()] { return d->makeFull(view); };
    if (view.edit)
        return d->load(d->previews, 'r', view, Wanted, make, std::move(answer));
    const auto job = [this, view, make] {
        const QImage image = make();
        const View plain{view.path, view.turns, view.generation, {}};
        const auto preview = d->previews.cache.value(plain.key());
        if (!preview || preview->cacheKey() != image.cacheKey())
            d->keep(d->previews, view, image);
        return image;
    };
    return d->previews.requests.value(view.jobKey('r'), Wanted, job, std::move(answer));
}

QImage ImagePipeline::cachedThumbnail(const QString &path, const Look &look)
{
    return d->thumbs.cache.value(d->view(path, look).key()).value_or(QImage());
}

QImage ImagePipeline::cachedScreenImage(const QString &path, const Look &look)
{
    return d->screens.cache.value(d->view(path, look).key()).value_or(QImage());
}

QImage ImagePipeline::cachedPreview(const QString &path, const Look &look)
{
    return d->previews.cache.value(d->view(path, look).key()).value_or(QImage());
}

QImage ImagePipeline::cachedGlimpse(const QString &path, const Look &look)
{
    const View view = d->view(path, look);
    if (view.edit && view.edit->hasOwnShape())
        return {};
    return Raster::turned(d->glimpses.value(path).value_or(QImage()), view.turns);
}

QImage ImagePipeline::cachedFull(const QString &path, const Look &look)
{
    if (const auto developed = d->previews.cache.value(d->view(path, look, RawVariant).key()))
        return *developed;
    return d->fullSize(d->view(path, look), cachedPreview(path, look));
}

void ImagePipeline::prefetchPreviews(const QStringList &paths)
{
    // The new list first: what stands in both goes on.
    std::vector<Request> requests;
    for (const QString &path : paths) {
        if (!d->previews.cache.contains(d->view(path, RecordedTurns).key()))
            requests.push_back(preview(path, Speculative, [](const QImage &) {}));
    }
    d->previewPrefetch.swap(requests);
}

void ImagePipeline::prefetchScreenImages(const QStringList &paths)
{
    std::vector<Request> requests;
    for (const QString &path : paths) {
        if (!d->screens.cache.contains(d->view(path, RecordedTurns).key()))
            requests.push_back(screenImage(path, Speculative, [](const QImage &) {}));
    }
    d->screenPrefetch.swap(requests);
}

void ImagePipeline::prepareGlimpses(const QStringList &paths)
{
    d->glimpseReader.start(paths.mid(0, int(d->thumbnailMemory / 4 / GlimpseBytes)));
}

void ImagePipeline::dropScreenImages(const QStringList &paths)
{
    for (const QString &path : paths)
        d->screens.cache.remove(d->view(path, RecordedTurns).key());
}

int ImagePipeline::rotation(const QString &path) const
{
    return d->view(path, RecordedTurns).turns;
}

void ImagePipeline::setRotation(int turns, const QString &path)
{
    const QMutexLocker locker(&d->lock);
    if (turns & 3)
        d->rotations.insert(path, turns & 3);
    else
        d->rotations.remove(path);
}

void ImagePipeline::setEdit(const std::optional<PhotoEdit> &edit, const QString &path)
{
    if (d->edits.set(path, edit))
        Q_EMIT edited(path);
}

void ImagePipeline::setEditDrawing(EditDrawing *drawing)
{
    d->edits.setDrawing(drawing);
}

QSize ImagePipeline::cachedPixelSize(const QString &path, const Look &look) const
{
    return d->sizeOf(d->view(path, look));
}

QSize ImagePipeline::pixelSize(const QString &path)
{
    if (const QSize known = cachedPixelSize(path); !known.isEmpty())
        return known;
    const auto file = d->open(d->view(path, RecordedTurns));
    return file ? cachedPixelSize(path) : QSize();
}

Request ImagePipeline::pixelSize(const QString &path, std::function<void(const QSize &)> answer)
{
    return d->sizes.value(
        d->view(path, 0).jobKey('h'), Wanted, [this, path] { return pixelSize(path); }, std::move(answer));
}

void ImagePipeline::invalidate(const QString &path)
{
    {
        const QMutexLocker locker(&d->lock);
        d->headerSizes.remove(path);
        d->seen->remove(path);
        ++d->generations[path];
    }
    for (int turns = 0; turns < 4; ++turns) {
        for (Store *store : {&d->thumbs, &d->previews, &d->screens})
            store->cache.remove(key(path, turns));
        d->previews.cache.remove(key(path + RawVariant, turns));
    }
    d->glimpses.remove(path);
    Q_EMIT invalidated(path);
}

void ImagePipeline::recheck(const QStringList &folders)
{
    Threads::pool(Urgency::Utility)->start([seen = d->seen, folders, self = QPointer(this)] {
        QStringList changed;
        for (const QString &folder : folders)
            changed += seen->changed(folder);
        Threads::onMain([self, changed] {
            for (const QString &path : changed) {
                if (self)
                    self->invalidate(path);
            }
        });
    });
}

void ImagePipeline::trim(bool keepThumbnails)
{
    d->previewPrefetch.clear();
    d->screenPrefetch.clear();
    d->previews.cache.clear();
    d->screens.cache.clear();
    if (keepThumbnails)
        return;
    d->glimpseReader.stop();
    d->glimpses.clear();
    d->thumbs.cache.clear();
    Q_EMIT emptied();
}
