#include "Editing/EditSuggestions.h"

#include "Editing/CropEditing.h"
#include "Images/ImagePipeline.h"

namespace
{
constexpr int Side = 1024; // of the picture in which lines are looked for
constexpr std::chrono::milliseconds Blink(100);

BlackWhite measureBlackWhite(const PhotoProbe::Material &material)
{
    const PhotoMasks *masks = material.known();
    return material.thumbnail.isNull()
               ? BlackWhite()
               : PhotoLooks::blackWhite(material.thumbnail, masks && masks->sky ? masks->sky->image : QImage(),
                                        material.faces);
}

// What the user has set stays.
PhotoEdit withBlackWhite(PhotoEdit edit, BlackWhite measured)
{
    if (edit.blackWhite) {
        measured.filter = edit.blackWhite->filter;
        measured.amount = edit.blackWhite->amount;
        measured.manual = edit.blackWhite->manual;
    }
    edit.blackWhite = measured;
    return edit.quantized();
}
} // namespace

EditSuggestions::EditSuggestions(CurrentEdit *current, PhotoProbe *probe, ImagePipeline *pipeline, CropEditing *crop,
                                 LookEditing *looks)
    : QObject(current), m_current(current), m_probe(probe), m_pipeline(pipeline), m_crop(crop), m_looks(looks)
{
    connect(current, &CurrentEdit::photoChanged, this, &EditSuggestions::look);
    connect(looks, &LookEditing::changed, this, &EditSuggestions::changed); // a grey photo has other grades
}

void EditSuggestions::setActive(bool active)
{
    if (active == m_isActive)
        return;
    m_isActive = active;
    Q_EMIT activeChanged();
    look();
}

void EditSuggestions::clear()
{
    m_colours.clear();
    m_geometry.clear();
    look();
}

void EditSuggestions::forget(const QString &path)
{
    const QStringList keys = CurrentEdit::keysOf(path);
    for (const QString &key : keys) {
        m_colours.remove(key);
        m_geometry.remove(key);
    }
    if (keys.contains(m_current->key()))
        look();
}

void EditSuggestions::look()
{
    m_looking.cancel();
    m_screenImage.cancel();
    m_lines.cancel();
    Q_EMIT changed();
    if (!m_isActive || !m_current->photo() || m_geometry.contains(m_current->key()))
        return;
    // Colours are quick: what they suggest shows before a hand is at the panel.
    if (m_colours.contains(m_current->key()))
        m_looking.after(CurrentEdit::Glance, [this, photo = *m_current->photo()] { lookAtLines(photo); });
    else
        m_looking.after(Blink, [this, photo = *m_current->photo()] { lookAtColours(photo); });
}

void EditSuggestions::lookAtColours(const Photo &photo)
{
    m_probe->measure(
        photo, PhotoProbe::Needs::Thumbnail,
        [](const PhotoProbe::Material &material) {
            return material.thumbnail.isNull()
                       ? std::nullopt
                       : std::optional(Colours{PhotoLooks::suggestsBlackWhite(material.thumbnail, material.faces),
                                               PhotoLooks::palette(material.thumbnail, material.faces)});
        },
        [this, photo](const std::optional<Colours> &found) {
            if (found)
                m_colours.insert(CurrentEdit::keyOf(photo), *found);
            if (!m_isActive || m_current->key() != CurrentEdit::keyOf(photo))
                return;
            Q_EMIT changed();
            m_looking.after(CurrentEdit::Glance, [this, photo] { lookAtLines(photo); });
        });
}

void EditSuggestions::lookAtLines(const Photo &photo)
{
    QList<QRectF> faces;
    for (const Face &face : photo.faces)
        faces << face.rect;
    const auto measured = [this, key = CurrentEdit::keyOf(photo)](const GeometrySuggestions &geometry) {
        m_geometry.insert(key, geometry);
        Q_EMIT changed();
    };
    // The loupe shows the same picture, so it is mostly there.
    const auto look = [this, faces, measured](const QImage &image) {
        if (image.isNull())
            return;
        m_lines.start(
            Threads::pool(Urgency::Utility),
            [image, faces](const std::stop_token &) {
                const QSize size = image.size().scaled(Side, Side, Qt::KeepAspectRatio);
                const bool isLarge = std::max(image.width(), image.height()) > Side;
                const QImage small =
                    isLarge ? image.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation) : image;
                return GeometrySuggestions::find(small, faces, nullptr);
            },
            measured);
    };
    m_screenImage = m_pipeline->screenImage(photo.path, ImagePipeline::Wanted, look, {photo.rotation, true});
}

double EditSuggestions::lean() const
{
    return m_crop->leanOf(geometry().upright);
}

QString EditSuggestions::blackWhiteHelp() const
{
    const auto reason = colours().monochrome;
    return reason ? PhotoLooks::helpOf(*reason) : QString();
}

QStringList EditSuggestions::grades() const
{
    const auto seen = m_colours.constFind(m_current->key());
    return seen == m_colours.cend() ? QStringList() : ColorGrade::suggestions(seen->palette, m_looks->isBlackWhite());
}

void EditSuggestions::applyHorizon()
{
    if (hasHorizon())
        m_crop->straighten(horizon(), true);
}

void EditSuggestions::applyCrop()
{
    if (hasCrop())
        m_crop->applySuggestedCrop(crop());
}

void EditSuggestions::applyUpright()
{
    if (const auto upright = geometry().upright)
        m_crop->applyUpright(*upright, geometry().horizon);
}

void EditSuggestions::setBlackWhite(bool on)
{
    const Photo *photo = m_current->photo();
    if (!on)
        return m_looks->removeBlackWhite();
    if (!photo)
        return;
    // The photo turns grey at once, and that is stored: until its sky is found, the user may have quit.
    const auto found = [this, photo = *photo](const BlackWhite &first) {
        m_current->perform(tr("Black & White"), photo, [&](PhotoEdit &edit) { edit = withBlackWhite(edit, first); });
        m_probe->measure(photo, PhotoProbe::Needs::Masks, measureBlackWhite, [=, this](const BlackWhite &whole) {
            m_current->refine(photo, [&](PhotoEdit &edit) {
                if (edit.blackWhite && withBlackWhite(edit, first) == edit)
                    edit = withBlackWhite(edit, whole);
            });
        });
    };
    m_probe->measure(*photo, PhotoProbe::Needs::Thumbnail, measureBlackWhite, found);
}
