#include "Editing/PhotoProbe.h"

#include "Images/ImagePipeline.h"

PhotoProbe::PhotoProbe(ImagePipeline *pipeline, MasksAtHand *masks, QObject *parent)
    : QObject(parent), m_pipeline(pipeline), m_masks(masks)
{
}

void PhotoProbe::fetch(const Photo &photo, Needs needs, std::function<void(const Material &)> done)
{
    const quint64 number = ++m_lastNumber;
    Fetch &fetch = m_fetches[number];
    fetch.material.photo = photo;
    for (const Face &face : photo.faces)
        fetch.material.faces << face.rect;
    fetch.done = std::move(done);
    // The photo as it was taken: what is measured must not depend on the edit.
    // The thumbnail comes first: where there is none, masks would be found for nothing.
    const auto gotMasks = [this, number](const std::optional<PhotoMasks> &masks) {
        m_fetches[number].material.masks = masks;
        finish(number);
    };
    const auto gotThumbnail = [this, number, needs, gotMasks](const QImage &thumbnail) {
        Fetch &running = m_fetches[number];
        running.material.thumbnail = thumbnail;
        if (needs == Needs::Thumbnail || thumbnail.isNull())
            return finish(number);
        running.masks = m_masks->masksNow(running.material.photo, MaskLoader::Effort::Urgent, gotMasks);
    };
    fetch.thumbnail = m_pipeline->thumbnail(photo.path, gotThumbnail, {photo.rotation, true});
}

void PhotoProbe::finish(quint64 number)
{
    const auto found = m_fetches.extract(number);
    // Not from inside the answer of a request that would go with it.
    const auto ended = std::make_shared<Fetch>(std::move(found.mapped()));
    Threads::onMain([ended] { ended->thumbnail.cancel(); });
    ended->done(ended->material);
}

void PhotoProbe::cancel()
{
    ++m_era;
    m_fetches.clear();
}
