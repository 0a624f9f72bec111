#include "Platform/Formats/HeifDecoder.h"

#include "Platform/Image/ColorProfile.h"

#include <QColorSpace>
#include <cstring>
#include <libheif/heif.h>

namespace
{
using Context = std::unique_ptr<heif_context, decltype(&heif_context_free)>;
using Handle = std::unique_ptr<heif_image_handle, decltype(&heif_image_handle_release)>;
using Pixels = std::unique_ptr<heif_image, decltype(&heif_image_release)>;
using Options = std::unique_ptr<heif_decoding_options, decltype(&heif_decoding_options_free)>;

bool succeeded(const heif_error &error)
{
    return error.code == heif_error_Ok;
}

// The library reads only the pieces it needs, through the source.
struct Reading {
    const ByteSource &source;
    qint64 at = 0;
};

const heif_reader *reader()
{
    static const heif_reader functions = [] {
        heif_reader reader = {};
        reader.reader_api_version = 1;
        reader.get_position = [](void *data) { return int64_t(static_cast<Reading *>(data)->at); };
        reader.read = [](void *into, size_t size, void *data) {
            auto *reading = static_cast<Reading *>(data);
            const auto bytes = reading->source.read(reading->at, qint64(size));
            if (!bytes)
                return 1;
            std::memcpy(into, bytes->constData(), size);
            reading->at += qint64(size);
            return 0;
        };
        reader.seek = [](int64_t position, void *data) {
            auto *reading = static_cast<Reading *>(data);
            reading->at = position;
            return position < 0 || position > reading->source.size() ? 1 : 0;
        };
        reader.wait_for_file_size = [](int64_t size, void *data) {
            return size > static_cast<Reading *>(data)->source.size() ? heif_reader_grow_status_size_beyond_eof
                                                                      : heif_reader_grow_status_size_reached;
        };
        return reader;
    }();
    return &functions;
}

QByteArray profileOf(const heif_image_handle *handle)
{
    QByteArray profile(qsizetype(heif_image_handle_get_raw_color_profile_size(handle)), Qt::Uninitialized);
    if (profile.isEmpty() || !succeeded(heif_image_handle_get_raw_color_profile(handle, profile.data())))
        return {};
    return profile;
}

// The space that a file without a profile names by numbers.
QColorSpace namedSpace(const heif_image_handle *handle)
{
    heif_color_profile_nclx *named = nullptr;
    if (!succeeded(heif_image_handle_get_nclx_color_profile(handle, &named)) || !named)
        return QColorSpace::SRgb;
    const auto primaries = named->color_primaries;
    heif_nclx_color_profile_free(named);
    switch (primaries) {
    case heif_color_primaries_SMPTE_EG_432_1:
        return QColorSpace::DisplayP3;
    case heif_color_primaries_ITU_R_BT_2020_2_and_2100_0:
        return QColorSpace(QPointF(0.3127, 0.3290), QPointF(0.708, 0.292), QPointF(0.170, 0.797), QPointF(0.131, 0.046),
                           QColorSpace::TransferFunction::SRgb);
    default:
        return QColorSpace::SRgb;
    }
}

QImage decoded(const heif_image_handle *handle)
{
    const Options options(heif_decoding_options_alloc(), heif_decoding_options_free);
    options->ignore_transformations = true;
    options->convert_hdr_to_8bit = true;
    heif_image *raw = nullptr;
    if (!succeeded(heif_decode_image(handle, &raw, heif_colorspace_RGB, heif_chroma_interleaved_RGB, options.get())))
        return {};
    const Pixels pixels(raw, heif_image_release);
    int stride = 0;
    const uint8_t *bits = heif_image_get_plane_readonly(raw, heif_channel_interleaved, &stride);
    const QSize size(heif_image_get_width(raw, heif_channel_interleaved),
                     heif_image_get_height(raw, heif_channel_interleaved));
    if (!bits || size.isEmpty())
        return {};
    QImage image =
        QImage(bits, size.width(), size.height(), stride, QImage::Format_RGB888).convertToFormat(QImage::Format_RGB32);
    const QByteArray profile = profileOf(handle);
    if (!profile.isEmpty())
        return ColorProfile::tagged(std::move(image), profile);
    image.setColorSpace(namedSpace(handle));
    return image;
}

Handle primaryOf(heif_context *context)
{
    heif_image_handle *handle = nullptr;
    heif_context_get_primary_image_handle(context, &handle);
    return Handle(handle, heif_image_handle_release);
}

// Null without one.
Handle thumbnailOf(const heif_image_handle *photo, heif_item_id &id)
{
    heif_image_handle *thumbnail = nullptr;
    if (photo && heif_image_handle_get_list_of_thumbnail_IDs(photo, &id, 1) == 1 &&
        !succeeded(heif_image_handle_get_thumbnail(photo, id, &thumbnail)))
        thumbnail = nullptr;
    return Handle(thumbnail, heif_image_handle_release);
}
} // namespace

extern "C" Q_DECL_EXPORT void decodeHeif(const ByteSource &source, HeifDecoder::Kind kind,
                                         HeifDecoder::Picture &picture)
{
    Reading reading{source};
    const Context context(heif_context_alloc(), heif_context_free);
    if (!succeeded(heif_context_read_from_reader(context.get(), reader(), &reading, nullptr)))
        return;
    Handle handle = primaryOf(context.get());
    if (kind == HeifDecoder::Kind::Thumbnail)
        handle = thumbnailOf(handle.get(), picture.item);
    if (handle)
        picture.image = decoded(handle.get());
}
