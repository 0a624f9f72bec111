#include "Platform/Formats/RawDecoder.h"

#include <libraw/libraw.h>

namespace
{
// Tells where the preview stands, which the library keeps to itself.
class Processor : public LibRaw
{
public:
    Processor()
    {
        set_dataerror_handler(nullptr, nullptr); // which would print
        set_exifparser_handler(check, this);
    }
    qint64 previewAt() const { return libraw_internal_data.internal_data.toffset; }

private:
    // Version 0.20 runs past the end of its memory over a colour pattern of 36 fields that no 6 x 6 grid announced.
    // It hears of such a file by its own exception.
    template <typename... Rest>
    static void check(void *self, int tag, int, int length, Rest...)
    {
        constexpr int pattern = 33422;
        constexpr int kodakPattern = 64777;
        const bool isAnnounced = static_cast<Processor *>(self)->imgdata.idata.filters == 9;
        const int plain = tag & 0xFFFF;
        if (length == 36 && ((plain == pattern && !isAnnounced) || plain == kodakPattern))
            throw LIBRAW_EXCEPTION_IO_CORRUPT;
    }
};

// The library believes the counts in damaged files: it would look for billions of entries behind their end.
template <typename Stream>
class BoundedStream : public Stream
{
public:
    using Stream::Stream;

    int read(void *into, size_t size, size_t count) override
    {
        const int got = Stream::read(into, size, count);
        if (got <= 0)
            passEnd();
        return got;
    }
    int seek(INT64 to, int from) override
    {
        if (from == SEEK_SET && to > Stream::size())
            passEnd();
        return Stream::seek(to, from);
    }

private:
    void passEnd()
    {
        constexpr int most = 10'000;
        if (++m_passed > most)
            throw LIBRAW_EXCEPTION_IO_EOF; // which the library catches itself
    }
    int m_passed = 0;
};

// The library with one file open. It reads the file through a stream of its own.
class Raw
{
public:
    explicit Raw(const ByteSource &source) : m_processor(std::make_unique<Processor>())
    {
        if (source.descriptor() >= 0) {
            const QByteArray name = "/proc/self/fd/" + QByteArray::number(source.descriptor());
            m_stream = std::make_unique<BoundedStream<LibRaw_file_datastream>>(name.constData());
        } else {
            m_bytes = source.read(0, source.size()).value_or(QByteArray());
            m_stream =
                std::make_unique<BoundedStream<LibRaw_buffer_datastream>>(m_bytes.data(), size_t(m_bytes.size()));
        }
        m_open = m_processor->open_datastream(m_stream.get()) == LIBRAW_SUCCESS;
    }
    ~Raw() { m_processor->recycle(); }

    explicit operator bool() const { return m_open; }
    Processor *operator->() const { return m_processor.get(); }

private:
    QByteArray m_bytes;
    std::unique_ptr<LibRaw_abstract_datastream> m_stream;
    std::unique_ptr<Processor> m_processor;
    bool m_open = false;
};

RawDecoder::Header headerOf(const Raw &raw)
{
    const auto &sizes = raw->imgdata.sizes;
    const auto &preview = raw->imgdata.thumbnail;
    return {.sensor = {sizes.width, sizes.height},
            .crop = {sizes.raw_inset_crop.cwidth, sizes.raw_inset_crop.cheight},
            .flip = sizes.flip,
            .preview = {preview.twidth, preview.theight},
            .previewAt = raw->previewAt(),
            .previewLength = preview.tlength};
}

QImage previewOf(Raw &raw)
{
    const auto &preview = raw->imgdata.thumbnail;
    if (raw->unpack_thumb() != LIBRAW_SUCCESS)
        return {};
    const QSize size(preview.twidth, preview.theight);
    if (preview.tformat != LIBRAW_THUMBNAIL_BITMAP || preview.tcolors != 3 ||
        qint64(size.width()) * size.height() * 3 > preview.tlength)
        return {};
    return QImage(reinterpret_cast<const uchar *>(preview.thumb), size.width(), size.height(), 3 * size.width(),
                  QImage::Format_RGB888)
        .convertToFormat(QImage::Format_RGB32);
}

QImage developed(Raw &raw, bool isHalf)
{
    auto &params = raw->imgdata.params;
    params.use_camera_wb = 1;
    params.output_color = 1; // sRGB
    params.output_bps = 8;
    params.user_flip = 0;
    params.half_size = isHalf;
    if (raw->unpack() != LIBRAW_SUCCESS || raw->dcraw_process() != LIBRAW_SUCCESS)
        return {};
    int width = 0;
    int height = 0;
    int colors = 0;
    int bits = 0;
    raw->get_mem_image_format(&width, &height, &colors, &bits);
    QImage image(width, height, colors == 1 ? QImage::Format_Grayscale8 : QImage::Format_RGB888);
    if (image.isNull() || raw->copy_mem_image(image.bits(), int(image.bytesPerLine()), 0) != LIBRAW_SUCCESS)
        return {};
    return image;
}
} // namespace

extern "C" Q_DECL_EXPORT void readRaw(const ByteSource &source, RawDecoder::Kind kind, RawDecoder::Answer &answer)
{
    Raw raw(source);
    if (!raw || raw->imgdata.idata.raw_count == 0)
        return;
    answer.header = headerOf(raw);
    if (kind == RawDecoder::Kind::Preview)
        answer.image = previewOf(raw);
    else if (kind != RawDecoder::Kind::Header)
        answer.image = developed(raw, kind == RawDecoder::Kind::HalfPhoto);
}
