/*
 * Draws edited photos on background queues or on the caller's thread. A queued job takes a token
 * for its slot; when its turn comes it is drawn if that token is still the newest, and answers go
 * to the main thread. Drawing fetches a source, maps the finished picture onto it and runs the
 * edit's steps, or merely cuts or warps if there are none. Live frames use a smaller copy where
 * the view needs fewer pixels.
 */
#include "EditRenderer.h"

#include "Platform/Image/Raster.h"
#include "Platform/System/FrameThreads.h"
#include "Platform/System/Threads.h"
#include "Rendering/EditChain.h"
#include "Rendering/PictureSources.h"

#include <QColorSpace>
#include <QElapsedTimer>
#include <QHash>
#include <QMutex>

using Drawing::Warp;

namespace
{
constexpr double WorthScaling = 0.95; // a smaller saving isn't worth another copy

QImage drawn(const EditJob &job, PictureSources::Source source, const Warp &warp)
{
    const QSize photo = source.image.size();
    const QColorSpace space = source.image.colorSpace();
    auto adjustments = EditChain::adjustments(job.edit, job.masks, job.overlay);
    QImage result;
    const bool isPlain = warp.isPlain(photo);
    // A fine warp goes through develop() even without steps; the plain cut and the quick warp
    // serve the rest.
    if (!adjustments.empty() || (warp.isFine && !isPlain))
        result = Drawing::develop(std::move(source.image), std::move(source.copies), adjustments, warp);
    else if (isPlain)
        result = warp.size == photo ? source.image : source.image.copy(warp.part(photo));
    else
        result = Drawing::warped(source.image.copy(warp.part(photo)), photo, warp);
    result.setColorSpace(space);
    return result;
}

// The whole finished picture, sharp. `size`: of the photo as it was given.
QImage finished(const EditJob &job, const QSize &size, PictureSources::Source source)
{
    if (source.image.isNull())
        return {};
    Warp warp = EditFrame::warp(job.edit, job.mode, source.image.size());
    warp.isFine = true;
    const QImage result = drawn(job, std::move(source), warp);
    // Photos of a single row were widened for the filters.
    const bool isThin = std::min(size.width(), size.height()) < 2;
    // A photo of 1 by 500 that was drawn 2 wide goes back to 1 by 500 here.
    return isThin ? Raster::scaled(result, result.size().boundedTo(size)) : result;
}

// Running out of memory becomes an empty result: a null image, or a frame that holds one. Other
// exceptions pass through.
template <typename Draw>
auto orNothing(Draw draw) -> decltype(draw())
{
    try {
        return draw();
    } catch (const std::bad_alloc &) {
        return {};
    }
}
} // namespace

struct EditRenderer::Data {
    QMutex lock;
    // Tokens start at 1, so the 0 that a missing slot yields matches no job.
    quint64 counter = 0;
    QHash<QString, quint64> latest; // the newest job of each slot that isn't finished
    PictureSources sources;
    // The queues are declared after the lock, the slots and the sources that their jobs use, so
    // they are destroyed before them.
    SerialQueue queue{QStringLiteral("edit-render")};
    SerialQueue sideQueue{QStringLiteral("edit-render-side")};
    SerialQueue preloadQueue{QStringLiteral("edit-preload")};

    quint64 take(const QString &slot)
    {
        const QMutexLocker locker(&lock);
        return latest[slot] = ++counter;
    }
    bool isLatest(const QString &slot, quint64 token)
    {
        const QMutexLocker locker(&lock);
        return latest.value(slot) == token;
    }
    void end(const QString &slot, quint64 token)
    {
        const QMutexLocker locker(&lock);
        // A newer job may hold the slot by now; removing its entry would make it look overtaken.
        if (latest.value(slot) == token)
            latest.remove(slot);
    }

    QImage draw(const EditJob &job)
    {
        return finished(job, job.image.size(), sources.source(job.image, job.proxy ? ProxySide : 0));
    }
    LiveFrame drawLive(const EditJob &job, const LiveView &view);
};

EditRenderer::EditRenderer() : d(std::make_unique<Data>()) {}

EditRenderer::~EditRenderer()
{
    // Jobs that still wait will find no token and draw nothing. The lock is free again before the
    // members are destroyed.
    const QMutexLocker locker(&d->lock);
    d->latest.clear(); // what hasn't begun needn't
}

void EditRenderer::render(const EditJob &job, const QString &slot, const QObject *receiver, Answer answer)
{
    const bool isPreload = slot == QLatin1String("preload");
    const bool isAside = isPreload || slot == QLatin1String("histogram") || slot.startsWith(QLatin1String("thumb:"));
    const quint64 token = d->take(slot);
    const auto work = [this, job, slot, token, isPreload, isAside] {
        // Checked once, at the start: a job that is overtaken while it is being drawn still
        // finishes and answers with its picture.
        if (!d->isLatest(slot, token))
            return QImage();
        QImage image;
        if (isAside) {
            Threads::stepBack(isPreload ? Urgency::Background : Urgency::Utility);
            const FrameThreads::Alone alone;
            image = orNothing([&] { return d->draw(job); });
        } else {
            image = orNothing([&] { return d->draw(job); });
        }
        d->end(slot, token);
        return image;
    };
    SerialQueue &queue = isPreload ? d->preloadQueue : isAside ? d->sideQueue : d->queue;
    queue.async([work, receiver = QPointer(receiver), answer = std::move(answer)] {
        // work() runs here on the queue, while the inner function is being made; only the answer
        // is left to the main thread.
        Threads::onMain([image = work(), receiver, answer] {
            if (receiver)
                answer(image);
        });
    });
}

QImage EditRenderer::renderNow(EditJob job) const
{
    return orNothing([&] {
        // Both are read before the image is taken out of the job. Left in there, it would be a
        // second holder of the pixels, and their memory couldn't be reused.
        const QSize size = job.image.size();
        const QColorSpace space = job.image.colorSpace();
        QImage image = finished(job, size, PictureSources::once(std::exchange(job.image, {})));
        return space.isValid() ? Raster::inSpace(std::move(image), space) : image;
    });
}

void EditRenderer::renderLive(const EditJob &job, const LiveView &view, const QObject *receiver,
                              std::function<void(const LiveFrame &)> presented)
{
    // An empty region would make drawLive() divide by 0.
    if (view.size.isEmpty() || view.region.isEmpty() || job.image.isNull())
        return;
    const QString slot = QStringLiteral("live:%1").arg(quintptr(receiver));
    const quint64 token = d->take(slot);
    d->queue.async([=, this, receiver = QPointer(receiver), presented = std::move(presented)] {
        if (!d->isLatest(slot, token))
            return;
        const LiveFrame frame = orNothing([&] { return d->drawLive(job, view); });
        d->end(slot, token);
        if (frame.image.isNull())
            return;
        Threads::onMain([=] {
            if (receiver)
                presented(frame);
        });
    });
}

EditRenderer::LiveFrame EditRenderer::Data::drawLive(const EditJob &job, const LiveView &view)
{
    QElapsedTimer timer;
    timer.start();
    auto source = sources.source(job.image, job.proxy ? ProxySide : 0);
    if (source.image.isNull())
        return {};
    Warp whole = EditFrame::warp(job.edit, job.mode, source.image.size());
    // View pixels per picture pixel, the larger of both axes so that neither runs short: a view of
    // 800 by 600 on half the width and height of 4000 by 3000 makes 800 / 2000 = 0.4.
    const double factor = std::max(view.size.width() / (view.region.width() * whole.size.width()),
                                   view.size.height() / (view.region.height() * whole.size.height()));
    if (factor < WorthScaling) {
        source = sources.scaled(job.image, source, factor);
        // The warp counts in pixels of the source, so it is made anew for the smaller copy. The
        // region is in shares and stays.
        whole = EditFrame::warp(job.edit, job.mode, source.image.size());
    }
    // Other programs want the processors: waiting for threads that get none takes longer than drawing alone.
    std::optional<FrameThreads::Alone> alone;
    if (view.isRough) {
        source = sources.roughly(job.image, source);
        alone.emplace();
    }
    LiveFrame frame;
    frame.image = drawn(job, source, EditFrame::part(whole, view.region, view.size));
    frame.milliseconds = double(timer.nsecsElapsed()) / 1e6;
    return frame;
}
