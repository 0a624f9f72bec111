/*
 * Answers requests for pictures of photos from memory, or makes them on workers. Path, look and
 * edit become a `PhotoView`, whose key finds the picture in a `Store` and whose job key goes to
 * that store's scheduler. An unedited photo takes one job through `held`. An edited one gets an
 * `EditedCaller`, which tries the stored picture, then draws, and draws again once missing areas
 * are found. When a file or an edit changes, a signal tells those who show the photo to ask anew.
 */
#include "ImagePipeline.h"

#include "Images/DecodeBudget.h"
#include "Images/EditedImages.h"
#include "Images/ImageDecoder.h"
#include "Images/ImageDiskCache.h"
#include "Images/PictureMaker.h"
#include "Images/ReadAhead.h"
#include "Images/ThumbnailDiskCache.h"
#include "Photos/Photo.h"
#include "Platform/Image/Raster.h"
#include "Platform/System/Threads.h"

#include <QDeadlineTimer>
#include <QDir>
#include <QPointer>
#include <QThread>

namespace
{
constexpr int ScreenSide = 2560;
constexpr qint64 LookPause = 1000; // milliseconds
const QString RawVariant = QStringLiteral("#raw");

int longSide(const QSize &size)
{
    return std::max(size.width(), size.height());
}

// Another program may have written a whole folder: the screen goes on meanwhile.
void invalidate(const QPointer<ImagePipeline> &pipeline, const QStringList &photos, qsizetype from = 0)
{
    constexpr qsizetype step = 100;
    // Each round posts the next, so other events get their turn in between: 250 photos go as 0 to
    // 99, 100 to 199 and 200 to 249.
    Threads::onMain([=] {
        const qsizetype end = std::min(from + step, photos.size());
        for (qsizetype i = from; i < end; ++i) {
            // The pipeline may have been destroyed between two rounds.
            if (pipeline)
                pipeline->invalidate(photos[i]);
        }
        if (end < photos.size())
            invalidate(pipeline, photos, end);
    });
}

// One memory with the scheduler that fills it.
struct Store {
    Store(const QString &label, int jobs, qint64 bytes) : cache(bytes), requests(label, jobs) {}

    MemoryCache<QImage> cache;
    RequestScheduler<QImage> requests;
};
} // namespace

struct ImagePipeline::Data {
    Data(ImagePipeline *pipeline, const QString &cacheFolder, std::shared_ptr<StoredThumbnails> catalogued)
        : pipeline(pipeline), edits(cacheFolder), maker(cacheFolder, std::move(catalogued), thumbnailMemory / 4)
    {
    }

    ImagePipeline *const pipeline;
    // Other programs need theirs, but may end long before this one.
    const qint64 memory = std::max(DecodeBudget::freeMemory(), DecodeBudget::physicalMemory() / 4);
    // The members below and the constructor's call for `maker` use these sizes, so they must be
    // declared first. With 8 GB of memory the thumbnails get 250 MB; from 8.192 GB on, the limit
    // of 256 MB holds.
    const qint64 thumbnailMemory = std::min<qint64>(memory / 32, 256'000'000);
    // Atomic, as `makeRoom` runs on the workers of several schedulers.
    std::atomic<qint64> lastLook = 0;
    EditedImages edits;
    PictureMaker maker;

    // The schedulers wait for their jobs at the end of their life, so they come after all that jobs use.
    RequestScheduler<QImage> embedded{QStringLiteral("embedded"), 4};
    RequestScheduler<QSize> sizes{QStringLiteral("sizes"), 2};
    // The remaining quarter is what the constructor gives to `maker`.
    Store thumbs{QStringLiteral("thumbnails"), std::max(4, QThread::idealThreadCount()), thumbnailMemory / 4 * 3};
    Store previews{QStringLiteral("previews"), 2, std::min<qint64>(memory / 6, 600'000'000)};
    Store screens{QStringLiteral("screens"), 2, 160'000'000};
    // Holding these requests keeps the prefetch going; `trim` ends it by clearing them.
    std::vector<Request> previewPrefetch;
    std::vector<Request> screenPrefetch;
    // Its function uses `maker`, so it must be declared later and thus be destroyed earlier.
    ReadAhead glimpseReader{[this](const QString &path) { maker.readGlimpse(path); }};

    PhotoView view(const QString &path, const Look &look, const QString &variant = {}) const;
    QImage held(Store &store, const PhotoView &view, const std::function<QImage()> &produce);
    void makeRoom();
    Request load(Store &store, char tag, const PhotoView &view, int priority, std::function<QImage()> produce,
                 Answer answer);
    Request loadEdited(Store &store, char tag, const PhotoView &view, int priority, std::function<QImage()> produce,
                       Answer answer);
    struct EditedCaller;
    QImage fullSize(const PhotoView &view, const QImage &preview) const;
};

PhotoView ImagePipeline::Data::view(const QString &path, const Look &look, const QString &variant) const
{
    return maker.view(path, look.turns, variant, look.isOriginal ? nullptr : edits.edit(path));
}

// From memory, or made and remembered.
QImage ImagePipeline::Data::held(Store &store, const PhotoView &view, const std::function<QImage()> &produce)
{
    // Looked up again on the worker, as another job may have made the picture since it was asked
    // for.
    if (const auto held = store.cache.value(view.key()))
        return *held;
    const QImage image = produce();
    // Done before the new picture is kept; the other way round, clearing could throw it out at
    // once.
    makeRoom();
    maker.keep(store.cache, view, image);
    return image;
}

// Other programs may have taken what was free at the start. The large pictures are quick to make again.
void ImagePipeline::Data::makeRoom()
{
    // A monotonic clock in milliseconds, so setting the time of day doesn't disturb the pause.
    const qint64 now = QDeadlineTimer::current().deadline();
    if (now - lastLook < LookPause)
        return;
    lastLook = now;
    // With 700 MB held in the three memories and 500 MB free, the previews and screen images go.
    // Thumbnails count in the sum but stay.
    if (DecodeBudget::freeMemory() > previews.cache.cost() + screens.cache.cost() + thumbs.cache.cost())
        return;
    previews.cache.clear();
    screens.cache.clear();
}

// produce makes the photo as it was taken.
Request ImagePipeline::Data::load(Store &store, char tag, const PhotoView &view, int priority,
                                  std::function<QImage()> produce, Answer answer)
{
    if (const auto held = store.cache.value(view.key()))
        return RequestScheduler<QImage>::ready(*held, std::move(answer));
    if (view.edit)
        return loadEdited(store, tag, view, priority, std::move(produce), std::move(answer));
    const auto job = [this, &store, view, produce = std::move(produce)] { return held(store, view, produce); };
    // Equal views with the same tag give the same job key, which lets a prefetch and a waiting
    // caller share one decode.
    return store.requests.value(view.jobKey(tag), priority, job, std::move(answer));
}

// Somebody who waits for a picture of an edited photo: the stored one, or else one that is drawn. Areas that it lacks
// are looked for as long as he holds his request, and no longer.
struct ImagePipeline::Data::EditedCaller : Request::Caller, std::enable_shared_from_this<EditedCaller> {
    void lookUp();
    void draw();
    void findAreas(EditDrawing &drawing);
    void finish(const QImage &image);

    // Tells whether `data` still exists, since that is destroyed with the pipeline.
    QPointer<ImagePipeline> pipeline;
    Data *data = nullptr; // of the pipeline
    Store *store = nullptr;
    PhotoView view;
    QString jobKey;
    int priority = Wanted;
    std::function<QImage()> produce; // makes the photo as it was taken
    EditedImages::Picture picture;
    bool hasLooked = false; // for areas
    // `step` is the job under way, and a new one replaces it. `areas` is the search, which can go
    // on after an unfinished picture was answered.
    Request step, areas;
};

void ImagePipeline::Data::EditedCaller::lookUp()
{
    // Copies what it needs rather than using the caller, who may be gone while the job runs.
    const auto read = [data = data, store = store, view = view, picture = picture] {
        return data->held(*store, view, [&] { return data->edits.stored(picture); });
    };
    // The suffix keeps reading apart from drawing the same view: a null image here means that it
    // must be drawn, while from `draw` it is the final answer.
    step = store->requests.value(jobKey + u'=', priority, read,
                                 [this](const QImage &image) { image.isNull() ? draw() : finish(image); });
}

// Reached when nothing was stored, at once for large pictures, and again from `findAreas` when
// more areas are known. An incomplete drawer still yields a picture for somebody who waits, but
// none for a prefetch.
void ImagePipeline::Data::EditedCaller::draw()
{
    const auto self = shared_from_this(); // looking for areas may show, and whoever waits ask anew
    EditDrawing *const drawing = pipeline ? data->edits.drawing() : nullptr;
    if (!drawing)
        return finish({});
    const auto drawer =
        drawing->drawer(view.path, view.turns, view.edit->values, picture.kind == EditedImages::Kind::Thumbnail);
    // Read before `findAreas` sets the flag. A prefetch that lacks areas waits in its first round,
    // and in the second it gives up with a null image.
    const bool hadLooked = hasLooked;
    if (!drawer.isComplete && !hadLooked)
        findAreas(*drawing);
    // Nobody sees it yet: it can wait until it is right.
    if (!drawer.isComplete && priority == Speculative)
        return hadLooked ? finish({}) : void();
    const auto make = [data = data, store = store, view = view, picture = picture, produce = produce, drawer] {
        // The unedited photo is remembered in the same store, so drawing it with another edit
        // needs no new decode as long as it stays there.
        const auto original = [&] { return data->held(*store, view.original(), produce); };
        const auto isStill = [&] { return data->maker.seen()->isStill(view.path); };
        const auto draw = [&] { return data->edits.drawn(picture, drawer, original, isStill); };
        // An unfinished picture goes to its caller only. In memory it would be served under the
        // view's key even after the areas were found.
        return drawer.isComplete ? data->held(*store, view, draw) : draw();
    };
    // Somebody who asks again when it can be finished must not be given this one.
    const QString key = drawer.isComplete ? jobKey : jobKey + u'?';
    step = store->requests.value(key, priority, make, [this](const QImage &image) { finish(image); });
}

void ImagePipeline::Data::EditedCaller::findAreas(EditDrawing &drawing)
{
    using Haste = EditDrawing::Haste;
    hasLooked = true;
    // Thumbnails and prefetched pictures search ahead; screen images and large pictures that
    // somebody waits for are searched with OnShow.
    const bool isAhead = picture.kind == EditedImages::Kind::Thumbnail || priority == Speculative;
    // If areas turn up while the caller still waits, the picture is drawn with them. If he already
    // has his answer, the pipeline has the photo drawn again. If nothing more is found, only a
    // prefetch needs an answer here, as `draw` started no job for it.
    areas = drawing.findAreas(view.path, isAhead ? Haste::Ahead : Haste::OnShow, [this](bool knowsMore) {
        if (knowsMore && !gone)
            draw();
        else if (knowsMore && pipeline)
            pipeline->drawAgain(view.path); // whoever shows it asks anew
        else if (priority == Speculative)
            finish({});
    });
}

void ImagePipeline::Data::EditedCaller::finish(const QImage &image)
{
    const auto self = shared_from_this(); // the answer may end it
    // Only the first call gets past the exchange, so the answer is called once at most. It is
    // moved out first, which leaves the caller without it while it runs.
    if (!gone.exchange(true))
        std::exchange(answer, nullptr)(image);
}

Request ImagePipeline::Data::loadEdited(Store &store, char tag, const PhotoView &view, int priority,
                                        std::function<QImage()> produce, Answer answer)
{
    using Kind = EditedImages::Kind;
    // The view doesn't say which kind it is, so the address of the store decides. What is left is
    // the previews, which also hold the full pictures of raw files.
    const Kind kind = &store == &thumbs ? Kind::Thumbnail : &store == &screens ? Kind::Screen : Kind::Large;
    const auto caller = std::make_shared<EditedCaller>();
    caller->pipeline = pipeline;
    caller->data = this;
    caller->store = &store;
    caller->view = view;
    caller->jobKey = view.jobKey(tag);
    caller->priority = priority;
    caller->produce = std::move(produce);
    caller->picture = {view.path, view.turns, view.edit, kind};
    // `finish` passes a QImage, which is wrapped in the std::any that this answer takes. The cast
    // must name exactly that type, or it throws.
    caller->answer = [answer = std::move(answer)](const std::any &image) {
        answer(std::any_cast<const QImage &>(image));
    };
    kind == Kind::Large ? caller->draw() : caller->lookUp(); // large ones aren't stored
    return Request(caller);
}

QImage ImagePipeline::Data::fullSize(const PhotoView &view, const QImage &preview) const
{
    // A photo of 6000 × 4000 needs a preview whose long side is at least 6000. When the size isn't
    // known, the floor of 1 lets every preview pass but a null one.
    return longSide(preview.size()) >= std::max(1, longSide(maker.size(view))) ? preview : QImage();
}

ImagePipeline::ImagePipeline(const QString &cacheFolder, std::shared_ptr<StoredThumbnails> stored, QObject *parent)
    : QObject(parent), d(std::make_unique<Data>(this, cacheFolder, std::move(stored)))
{
    // Captures the folder's name and not the pipeline, so this job may outlast it.
    Threads::pool(Urgency::Background)->start([cacheFolder] {
        ThumbnailDiskCache(cacheFolder).prune();
        CacheFolder(cacheFolder + QStringLiteral("/masks"), 500'000'000).prune();
        ImageDiskCache::editedPhotos(cacheFolder).prune();
        ImageDiskCache::editedThumbnails(cacheFolder).prune();
        ImageDiskCache::bookPreviews(cacheFolder).prune();
        // Of earlier versions.
        for (const char *name : {"/edited-thumbnails", "/edited-photos", "/book-previews"})
            QDir(cacheFolder + QLatin1StringView(name)).removeRecursively();
    });
}

ImagePipeline::~ImagePipeline() = default;

void ImagePipeline::follow(QObject *receiver, const std::function<void(const QString &path)> &changed) const
{
    // With `receiver` as the context, both connections end when it is destroyed.
    connect(this, &ImagePipeline::invalidated, receiver, changed);
    connect(this, &ImagePipeline::edited, receiver, changed);
}

QString ImagePipeline::key(const QString &path, int turns)
{
    // "a.jpg" stays as it is without turns and becomes "a.jpg#2" with two. `invalidate` builds the
    // same keys to find what it must remove.
    return turns == 0 ? path : path + u'#' + QString::number(turns);
}

Request ImagePipeline::thumbnail(const QString &path, Answer answer, const Look &look)
{
    const PhotoView view = d->view(path, look);
    return d->load(
        d->thumbs, 't', view, Wanted, [this, view] { return d->maker.thumbnail(view); }, std::move(answer));
}

Request ImagePipeline::embeddedThumbnail(const QString &path, Answer answer, const Look &look)
{
    const PhotoView view = d->view(path, look);
    if (view.edit && view.edit->hasOwnShape())
        return RequestScheduler<QImage>::ready({}, std::move(answer));
    return d->embedded.value(
        view.jobKey('e'), Wanted, [this, view] { return d->maker.readyThumbnail(view); }, std::move(answer));
}

Request ImagePipeline::screenImage(const QString &path, Priority priority, Answer answer, const Look &look)
{
    const PhotoView view = d->view(path, look);
    const auto make = [this, view] { return d->maker.picture(view, ScreenSide); };
    return d->load(d->screens, 's', view, priority, make, std::move(answer));
}

Request ImagePipeline::preview(const QString &path, Priority priority, Answer answer, const Look &look)
{
    const PhotoView view = d->view(path, look);
    const auto make = [this, view] { return d->maker.picture(view, PictureMaker::Unlimited); };
    return d->load(d->previews, 'p', view, priority, make, std::move(answer));
}

Request ImagePipeline::full(const QString &path, Answer answer, const Look &look)
{
    // The same picture: whoever prefetches it already decodes it for both.
    if (!Photo::rawExtensions().contains(FileNames::extensionOf(path)))
        return preview(path, Wanted, std::move(answer), look);
    // Also finds a preview that is as large as the photo, which saves developing the raw file.
    if (const QImage held = cachedFull(path, look); !held.isNull())
        return RequestScheduler<QImage>::ready(held, std::move(answer));
    // The variant keeps the full picture apart from the preview of the same photo, as both lie in
    // one cache.
    const PhotoView view = d->view(path, look, RawVariant);
    // Without the edit, because `load` expects the photo as it was taken and has the edit drawn on
    // it afterwards.
    const auto make = [this, view = view.original()] { return d->maker.full(view, d->previews.cache); };
    if (view.edit)
        return d->load(d->previews, 'r', view, Wanted, make, std::move(answer));
    const auto job = [this, view, make] {
        const QImage image = make();
        const PhotoView plain{view.path, view.turns, view.generation, {}};
        const auto preview = d->previews.cache.value(plain.key());
        // Equal cache keys mean that `full` gave back the preview itself. Keeping it under a
        // second key would count the same pixels twice.
        if (!preview || preview->cacheKey() != image.cacheKey())
            d->maker.keep(d->previews.cache, view, image);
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
    const PhotoView view = d->view(path, look);
    if (view.edit && view.edit->hasOwnShape())
        return {};
    // Glimpses are held unturned under the bare path and turned on the way out, so one entry
    // serves all rotations.
    return Raster::turned(d->maker.glimpses().value(path).value_or(QImage()), view.turns);
}

QImage ImagePipeline::cachedFull(const QString &path, const Look &look)
{
    // A developed raw file comes first; otherwise the preview will do, if it is large enough.
    if (const auto developed = d->previews.cache.value(d->view(path, look, RawVariant).key()))
        return *developed;
    return d->fullSize(d->view(path, look), cachedPreview(path, look));
}

void ImagePipeline::prefetchPreviews(const QStringList &paths)
{
    // The new list first: what stands in both goes on.
    std::vector<Request> requests;
    for (const QString &path : paths) {
        // The empty answer is enough, since the job itself puts the picture into memory.
        if (!d->previews.cache.contains(d->view(path, RecordedTurns).key()))
            requests.push_back(preview(path, Speculative, [](const QImage &) {}));
    }
    // The old requests are now in `requests` and end with this function, after the new ones have
    // joined any job they share.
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
    // Takes as many as fit into a quarter of the thumbnail memory, counted from the front, so the
    // most urgent paths belong first.
    d->glimpseReader.start(paths.mid(0, int(d->thumbnailMemory / 4 / PictureMaker::GlimpseBytes)));
}

// Drops the picture at the recorded turns and with the current edit; those of other looks stay.
void ImagePipeline::dropScreenImages(const QStringList &paths)
{
    for (const QString &path : paths)
        d->screens.cache.remove(d->view(path, RecordedTurns).key());
}

int ImagePipeline::rotation(const QString &path) const
{
    return d->maker.turns(path);
}

void ImagePipeline::setRotation(int turns, const QString &path)
{
    d->maker.setTurns(path, turns);
}

void ImagePipeline::setEdit(const std::optional<PhotoEdit> &edit, const QString &path)
{
    // Setting the same edit again sends no signal, so nobody asks for pictures in vain.
    if (d->edits.set(path, edit))
        Q_EMIT edited(path);
}

void ImagePipeline::setEditDrawing(EditDrawing *drawing)
{
    d->edits.setDrawing(drawing);
}

QSize ImagePipeline::cachedPixelSize(const QString &path, const Look &look) const
{
    return d->maker.size(d->view(path, look));
}

QSize ImagePipeline::pixelSize(const QString &path)
{
    if (const QSize known = cachedPixelSize(path); !known.isEmpty())
        return known;
    // After opening, the size is looked up again instead of being taken from `file`, so both ways
    // answer for the same view.
    const auto file = d->maker.open(d->view(path, RecordedTurns));
    return file ? cachedPixelSize(path) : QSize();
}

Request ImagePipeline::pixelSize(const QString &path, std::function<void(const QSize &)> answer)
{
    // The other overload may have to open the file, so it runs as a job here.
    return d->sizes.value(
        d->view(path, 0).jobKey('h'), Wanted, [this, path] { return pixelSize(path); }, std::move(answer));
}

void ImagePipeline::invalidate(const QString &path)
{
    // Everything old goes before the signal, as its receivers may ask for the photo at once and
    // would be given the earlier picture.
    d->maker.forget(path);
    for (int turns = 0; turns < 4; ++turns) {
        for (Store *store : {&d->thumbs, &d->previews, &d->screens})
            store->cache.remove(key(path, turns));
        // Only the previews hold pictures under the raw variant, with keys such as "a.nef#raw#1".
        d->previews.cache.remove(key(path + RawVariant, turns));
    }
    Q_EMIT invalidated(path);
}

void ImagePipeline::recheck(const QStringList &folders)
{
    // The job has its own `seen` and a guarded pointer, so it doesn't need the pipeline to live
    // on. The pointer is first looked at on the main thread, in the function that `::invalidate`
    // names.
    Threads::pool(Urgency::Utility)->start([seen = d->maker.seen(), folders, self = QPointer(this)] {
        QStringList changed;
        for (const QString &folder : folders)
            changed += seen->changed(folder);
        ::invalidate(self, changed);
    });
}

void ImagePipeline::trim(bool keepThumbnails)
{
    // Prefetching ends before the memories are cleared, or its jobs would go on filling them.
    d->previewPrefetch.clear();
    d->screenPrefetch.clear();
    d->previews.cache.clear();
    d->screens.cache.clear();
    if (keepThumbnails)
        return;
    // Stopped first for the same reason: a running reader would bring glimpses back.
    d->glimpseReader.stop();
    d->maker.glimpses().clear();
    d->thumbs.cache.clear();
    // Sent only when the thumbnails went too, not after a trim that keeps them.
    Q_EMIT emptied();
}
