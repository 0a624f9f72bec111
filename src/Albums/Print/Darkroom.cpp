#include "Albums/Print/Darkroom.h"

#include "Albums/BookGeometry.h"
#include "Albums/SlotCrop.h"
#include "Engine/Measuring/Resampler.h"
#include "Images/DecodeBudget.h"
#include "Images/ImageDecoder.h"
#include "Platform/Image/Raster.h"
#include "Platform/Metadata/ByteSource.h"
#include "Platform/System/Files.h"

#include <algorithm>
#include <cmath>

namespace
{
constexpr double FitPreview = 0.8; // of the pixels wanted: then a raw photo's own preview prints as well

QRectF shownPart(const PrintedPhoto &photo, const QSizeF &size)
{
    return SlotCrop::shown(size.width() / size.height(), photo.area.width() / photo.area.height(), photo.zoom,
                           photo.focus);
}

double dotsOf(const PrintedPhoto &photo, const QSizeF &size)
{
    return shownPart(photo, size).width() * size.width() / photo.area.width() * BookGeometry::pointsPerInch;
}

// That the photo has for its place when all its pixels are used.
double mostDots(const PrintedPhoto &photo, const QSize &file, const std::optional<PhotoEdit> &edit)
{
    QSizeF size = photo.photo.rotation % 2 ? file.transposed() : file;
    if (edit && edit->crop)
        size = {size.width() * edit->crop->rect.width(), size.height() * edit->crop->rect.height()};
    return dotsOf(photo, size);
}

// A little smaller than it is, while it is read: the whole photo never lies in memory. Null when it can't be read in
// that way, or is better reduced by its decoder.
QImage scaledOnReading(const ImageFile &file, int longSide)
try {
    const QSize size = file.pixelSize(), stored = file.storedSize();
    const int whole = std::max(size.width(), size.height());
    if (longSide >= whole || longSide <= whole / 2 ||
        qint64(size.width()) * size.height() > ImageFile::MostDecodedPixels)
        return {};
    const auto claim = DecodeBudget::shared().claim(DecodeBudget::cost(file, longSide, DecodeMode::FullDecode));
    const QSize target = Raster::fitted(size, longSide);
    NativeImage::RowScaler scaler(stored, size == stored ? target : target.transposed(), file.orientation(),
                                  NativeImage::Filter::Bicubic, QImage::Format_RGB32);
    std::vector<quint32> line(static_cast<size_t>(stored.width()));
    const auto space = file.readRows([&](const uchar *row) {
        // It comes with red first. QImage could swap the whole picture, but makes a copy of it for that.
        const auto *const pixels = reinterpret_cast<const quint32 *>(row);
        std::transform(pixels, pixels + line.size(), line.begin(), [](quint32 pixel) {
            return (pixel & 0xff00ff00) | (pixel >> 16 & 0xff) | (pixel & 0xff) << 16;
        });
        scaler.add(reinterpret_cast<const uchar *>(line.data()));
    });
    if (!space)
        return {};
    QImage image = scaler.takeImage();
    image.setColorSpace(*space);
    return image;
} catch (const std::bad_alloc &) {
    return {};
}

QImage decoded(const ImageFile &file, int longSide)
{
    QImage image = scaledOnReading(file, longSide);
    if (image.isNull())
        image = ImageDecoder::image(file, longSide);
    const bool isEnough = std::max(image.width(), image.height()) >= int(longSide * FitPreview);
    if (file.type() != ImageFile::Type::Raw || isEnough)
        return image;
    const QImage developed = ImageDecoder::image(file, longSide, DecodeMode::FullDecode);
    return developed.isNull() ? image : developed;
}

// The sliders were set on a screen that shows sRGB: in the photo's own, wider space they would make other colours. One
// that is only cropped keeps all of its own.
QImage asOnScreen(QImage image, PhotoEdit edit)
{
    edit.crop.reset();
    edit.upright.reset();
    return edit.isNeutral() ? image : Raster::inSrgb(std::move(image));
}

// Whoever has analysed a photo knows. Else a JPEG without an end has to be read, which takes a moment.
bool isCutOff(const ImageFile &photo, const QString &path)
{
    constexpr qint64 trailer = 1 << 18; // what some cameras add behind it
    constexpr int small = 200;
    const auto file = photo.type() == ImageFile::Type::Jpeg ? ByteSource::open(path) : Failure();
    const qint64 length = file ? std::min(trailer, file->size()) : 0;
    const auto end = file ? file->read(file->size() - length, length) : std::nullopt;
    return end && !end->contains("\xFF\xD9") && ImageDecoder::image(photo, small).isNull();
}

QImage cropped(QImage image, const PrintedPhoto &photo)
{
    const QRectF part = shownPart(photo, image.size());
    const QRectF pixels(part.x() * image.width(), part.y() * image.height(), part.width() * image.width(),
                        part.height() * image.height());
    // A hair's breadth beyond a pixel isn't another pixel.
    constexpr double hair = 1e-3;
    const QRect whole = pixels.adjusted(hair, hair, -hair, -hair).toAlignedRect() & image.rect();
    return Raster::part(std::move(image), whole);
}
} // namespace

std::optional<PhotoEdit> Darkroom::editOf(const AlbumPhoto &photo) const
{
    return m_edits.edit ? m_edits.edit(photo) : std::nullopt;
}

Darkroom::Print Darkroom::preview(const PrintedPhoto &photo) const
{
    const auto file = ImageFile::open(photo.photo.path);
    if (!file || file->pixelSize().isEmpty() || photo.photo.damaged || isCutOff(*file, photo.photo.path))
        return {.problem = Files::exists(photo.photo.path) ? Problem::Unreadable : Problem::Missing};
    return {.dots = std::min(WantedDots, mostDots(photo, file->pixelSize(), editOf(photo.photo))),
            .problem = isEditReadable(photo.photo) ? Problem::None : Problem::Unedited};
}

Darkroom::Print Darkroom::print(const PrintedPhoto &photo) const
{
    const auto file = ImageFile::open(photo.photo.path);
    if (!file || file->pixelSize().isEmpty())
        return {.problem = Files::exists(photo.photo.path) ? Problem::Unreadable : Problem::Missing};
    std::optional<PhotoEdit> edit = editOf(photo.photo);
    if (edit && edit->promised && m_edits.whole)
        edit = m_edits.whole(photo.photo, *edit);
    // Before the photo is read: others may be searched first, and it would lie in memory meanwhile.
    const EditMasks masks = edit && m_edits.masks ? m_edits.masks(photo.photo, *edit) : EditMasks();
    const QSize size = file->pixelSize();
    const double share = std::min(1., WantedDots / mostDots(photo, size, edit));
    const int longSide = std::max(1, int(std::ceil(share * std::max(size.width(), size.height()) - 1e-6)));
    const auto unedited = [&] { return ImageDecoder::rotated(decoded(*file, longSide), photo.photo.rotation); };
    QImage image = unedited();
    const bool isWhole = !edit || (!edit->promised && masks.complete);
    Print result{.problem = isWhole ? Problem::None : Problem::PartlyEdited};
    if (edit && !edit->isNeutral() && !image.isNull()) {
        image = m_renderer.renderNow({.image = asOnScreen(std::move(image), *edit), .edit = *edit, .masks = masks});
        if (image.isNull()) {
            result.problem = Problem::Unedited;
            image = unedited();
        }
    }
    if (image.isNull())
        return {.problem = Problem::Unreadable};
    if (!isEditReadable(photo.photo))
        result.problem = Problem::Unedited;
    // Not by the pixels that are cut out: half of one more or less would tell another number than preview() did.
    result.dots = dotsOf(photo, image.size());
    result.image = cropped(std::move(image), photo);
    if (result.image.isNull())
        return {.problem = Problem::Unreadable};
    return result;
}
