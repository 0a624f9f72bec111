#pragma once

#include "Edits/PhotoEdit.h"
#include "Images/RequestScheduler.h"
#include "Images/StoredThumbnails.h"
#include "Platform/Image/MemoryCache.h"

#include <QObject>
#include <QSize>

class EditDrawing;

// The one source of photo pictures for every view: turned by the user's quarter turns, with their edits, in the
// screen's colours (sRGB), from memory, from disk or decoded, whichever is soonest. Questions are asked on the main
// thread and answered there, with a null image when the photo can't be shown; nothing waits. Program makes the one
// pipeline.
class ImagePipeline : public QObject
{
    Q_OBJECT
public:
    using Answer = std::function<void(const QImage &)>;
    enum Priority { Speculative = 0, Wanted = 1 };
    static constexpr int RecordedTurns = -1;

    // How a photo is wanted: in its recorded rotation and with its edit, unless this says otherwise.
    struct Look {
        int turns;
        bool isOriginal; // as it was taken
        Look(int turns = RecordedTurns, bool isOriginal = false) : turns(turns), isOriginal(isOriginal) {}
    };

    // cacheFolder: where thumbnails last across starts.
    explicit ImagePipeline(const QString &cacheFolder, std::shared_ptr<StoredThumbnails> stored = {},
                           QObject *parent = nullptr);
    ~ImagePipeline() override;

    // At most 420 pixels, for grids and strips.
    [[nodiscard]] Request thumbnail(const QString &path, Answer answer, const Look &look = {});
    // What the file or the catalog holds ready, to be shown until the thumbnail is there. Nothing when the thumbnail
    // itself is quick.
    [[nodiscard]] Request embeddedThumbnail(const QString &path, Answer answer, const Look &look = {});
    // At most 2560 pixels, for a photo that fills the window.
    [[nodiscard]] Request screenImage(const QString &path, Priority priority, Answer answer, const Look &look = {});
    // As large as the photo; for a raw photo the preview stored in it.
    [[nodiscard]] Request preview(const QString &path, Priority priority, Answer answer, const Look &look = {});
    // Every pixel of the photo, for a raw photo from the sensor's data when its preview is smaller.
    [[nodiscard]] Request full(const QString &path, Answer answer, const Look &look = {});

    // What memory holds, at once.
    QImage cachedThumbnail(const QString &path, const Look &look = {});
    QImage cachedScreenImage(const QString &path, const Look &look = {});
    QImage cachedPreview(const QString &path, const Look &look = {});
    QImage cachedFull(const QString &path, const Look &look = {});
    // A tiny picture that fills a photo's place until something better is there.
    QImage cachedGlimpse(const QString &path, const Look &look = {});

    // Speculative loads of what may be shown next; each list replaces the one before.
    void prefetchPreviews(const QStringList &paths);
    void prefetchScreenImages(const QStringList &paths);
    // Reads such tiny pictures ahead, as many as memory has room for. Name the photos that may be seen soonest first.
    void prepareGlimpses(const QStringList &paths);
    void dropScreenImages(const QStringList &paths);

    // The user's clockwise quarter turns of each photo, 0 when none were recorded. Safe from every thread.
    int rotation(const QString &path) const;
    void setRotation(int turns, const QString &path);
    // The photo's edit; without one it is shown as it was taken.
    void setEdit(const std::optional<PhotoEdit> &edit, const QString &path);
    // Who draws them. Must live as long as this is asked for pictures.
    void setEditDrawing(EditDrawing *drawing);
    // An area that an edit needs has been found. The path is a copy: who asks anew ends the request that it came from.
    void drawAgain(QString path) { Q_EMIT edited(path); }

    // The photo's size as shown, turned and cropped. pixelSize reads the header when it must: not for the main thread.
    QSize pixelSize(const QString &path);
    QSize cachedPixelSize(const QString &path, const Look &look = {}) const;
    [[nodiscard]] Request pixelSize(const QString &path, std::function<void(const QSize &)> answer);

    // The photo's file changed: forgets all that is held about it.
    void invalidate(const QString &path);
    // Something happened in these folders: forgets what is held about each of their files that isn't as it was when it
    // was read. Others aren't touched: their drive may hang.
    void recheck(const QStringList &folders);
    // Stops prefetching and empties the memory.
    void trim(bool keepThumbnails);

    // Names a photo in a given rotation: the path, and "#" with the turns when there are any.
    static QString key(const QString &path, int turns);

    // Names photos that look different from now on, as their file or their edit has changed, until the receiver is
    // gone.
    void follow(QObject *receiver, const std::function<void(const QString &path)> &changed) const;

Q_SIGNALS:
    void invalidated(const QString &path);
    // The photo looks different from now on.
    void edited(const QString &path);
    // All pictures in memory were given back, the tiny ones as well.
    void emptied();

private:
    struct Data;
    const std::unique_ptr<Data> d;
};
