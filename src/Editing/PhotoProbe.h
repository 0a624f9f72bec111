#pragma once

#include "Editing/MasksAtHand.h"
#include "Platform/System/Threads.h"

#include <QPointer>

class ImagePipeline;

// Measures photos: fetches a photo's thumbnail and its masks, looks at them on a worker, and hands over what was found
// on the main thread. Several photos at once. Nothing is handed over after cancel().
class PhotoProbe : public QObject
{
    Q_OBJECT
public:
    PhotoProbe(ImagePipeline *pipeline, MasksAtHand *masks, QObject *parent = nullptr);

    // What there is to look at. The thumbnail is null when the photo can't be read.
    struct Material {
        Photo photo;
        QImage thumbnail;
        QList<QRectF> faces;
        std::optional<PhotoMasks> masks;

        const PhotoMasks *known() const { return masks ? &*masks : nullptr; }
    };
    enum class Needs { Thumbnail, Masks };

    // work(material) runs on a worker, done(result) follows.
    template <typename Work, typename Done>
    void measure(const Photo &photo, Needs needs, Work work, Done done)
    {
        fetch(photo, needs, [self = QPointer(this), work, done, era = m_era](const Material &material) {
            Threads::pool(Urgency::User)->start([=] {
                auto result = work(material);
                Threads::onMain([=, result = std::move(result)] {
                    if (self && self->m_era == era)
                        done(result);
                });
            });
        });
    }
    void cancel();

private:
    struct Fetch {
        Material material;
        Request thumbnail;
        Request masks;
        std::function<void(const Material &)> done;
    };
    void fetch(const Photo &photo, Needs needs, std::function<void(const Material &)> done);
    void finish(quint64 number);

    ImagePipeline *m_pipeline;
    MasksAtHand *m_masks;
    std::map<quint64, Fetch> m_fetches;
    quint64 m_lastNumber = 0;
    int m_era = 0;
};
