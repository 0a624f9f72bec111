#include "RawFile.h"

#include "Platform/Formats/JpegDecoder.h"
#include "Platform/Image/Raster.h"
#include "Platform/Image/ToneMatch.h"
#include "Platform/Metadata/JpegSegments.h"

#include <QColorSpace>
#include <libraw/libraw.h>

namespace
{
// What the raw families begin with. Anything else never reaches the library, which also guesses by a file's size.
bool looksRaw(const ByteSource &source)
{
    struct Beginning {
        int at;
        QByteArrayView bytes;
    };
    static const Beginning beginnings[] = {
        {0, {"II*\0", 4}},      // ARW, CR2, DNG, ERF, IIQ, MOS, NEF, NRW, PEF, RWL, SR2, SRF, SRW, 3FR
        {0, {"MM\0*", 4}},      // the same from the other byte order
        {0, "IIRO"},            // ORF
        {0, "IIRS"},            // ORF
        {0, "MMOR"},            // ORF
        {0, {"IIU\0", 4}},      // RW2, RAW, RWL
        {0, "FUJIFILMCCD-RAW"}, // RAF
        {0, {"\0MRM", 4}},      // MRW
        {6, "HEAPCCDR"},        // CRW
        {4, "ftypcrx "},        // CR3
        {0, "FOVb"},            // X3F
    };
    const QByteArray start = source.read(0, std::min<qint64>(source.size(), 32)).value_or(QByteArray());
    return std::any_of(std::begin(beginnings), std::end(beginnings),
                       [&](const Beginning &b) { return start.mid(b.at).startsWith(b.bytes); });
}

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

int orientationOf(const libraw_image_sizes_t &sizes)
{
    static constexpr int values[] = {1, 2, 4, 3, 5, 8, 6, 7};
    return values[sizes.flip & 7];
}

// Sensors are a few pixels larger than the picture that the camera makes. The size of that picture is the photo's: it
// is what other programs say, and what the preview in the file covers.
QSize pictureSize(const libraw_data_t &data)
{
    const auto &sizes = data.sizes;
    const QSize sensor(sizes.width, sizes.height);
    const auto isPicture = [&](const QSize &size) {
        return size.width() <= sensor.width() && size.height() <= sensor.height() &&
               size.width() >= sensor.width() * 0.95 && size.height() >= sensor.height() * 0.95;
    };
    const QSize crop(sizes.raw_inset_crop.cwidth, sizes.raw_inset_crop.cheight);
    const QSize preview(data.thumbnail.twidth, data.thumbnail.theight);
    return isPicture(crop) ? crop : isPicture(preview) ? preview : sensor;
}

constexpr int worthShowing = 900;

// The longer side of the preview, 0 without one. The library may name the size of another one than it gives.
int previewSide(const Raw &raw, const ByteSource &source)
{
    const auto &preview = raw->imgdata.thumbnail;
    const int known = std::max(preview.twidth, preview.theight);
    if (preview.tlength == 0 || known >= worthShowing)
        return preview.tlength == 0 ? 0 : known;
    const ByteSource jpeg = source.part(raw->previewAt(), preview.tlength);
    const auto head = JpegSegments::head(jpeg);
    const QSize size = head ? head->pictureSize() : QSize();
    return std::max({known, size.width(), size.height()});
}

QImage previewOf(Raw &raw, const ByteSource &source, int maxPixels)
{
    const auto &preview = raw->imgdata.thumbnail;
    // Nearly all previews are plain JPEGs. Read here, damaged ones don't reach the library's own JPEG code.
    const auto jpeg = source.read(raw->previewAt(), preview.tlength);
    if (jpeg && jpeg->startsWith("\xFF\xD8"))
        return JpegDecoder::decode(ByteSource(*jpeg), maxPixels);
    if (raw->unpack_thumb() != LIBRAW_SUCCESS)
        return {};
    const QSize size(preview.twidth, preview.theight);
    if (preview.tformat != LIBRAW_THUMBNAIL_BITMAP || preview.tcolors != 3 ||
        qint64(size.width()) * size.height() * 3 > preview.tlength)
        return {};
    QImage image = QImage(reinterpret_cast<const uchar *>(preview.thumb), size.width(), size.height(), 3 * size.width(),
                          QImage::Format_RGB888)
                       .convertToFormat(QImage::Format_RGB32);
    image.setColorSpace(QColorSpace::SRgb);
    return image;
}
} // namespace

std::unique_ptr<ImageFile> RawFile::open(const ByteSource &source)
{
    if (!looksRaw(source))
        return nullptr;
    const Raw raw(source);
    if (!raw || raw->imgdata.idata.raw_count == 0)
        return nullptr;
    return std::unique_ptr<ImageFile>(
        new RawFile(source, pictureSize(raw->imgdata), orientationOf(raw->imgdata.sizes), previewSide(raw, source)));
}

// Phones and some converters store nothing but a thumbnail, which says nothing about the photo's sharpness.
bool RawFile::readsSensor(int maxPixels, DecodeMode mode) const
{
    const int wanted = std::min(maxPixels, std::max(storedSize().width(), storedSize().height()));
    return mode == DecodeMode::FullDecode ||
           (mode != DecodeMode::EmbeddedOnly && m_previewSide < std::clamp(wanted / 2, 1, worthShowing));
}

QImage RawFile::decodeEmbedded(int maxPixels) const
{
    Raw raw(m_source);
    const QImage preview = raw ? previewOf(raw, m_source, maxPixels) : QImage();
    // Some programs turn the preview when they convert a file.
    const bool isTurned = orientation() > 4 && storedSize().width() != storedSize().height() &&
                          (preview.width() < preview.height()) == (pixelSize().width() < pixelSize().height());
    return isTurned ? Raster::stored(preview, orientation()) : preview;
}

QImage RawFile::decodeFull(int maxPixels, DecodeMode mode) const
{
    const QImage preview = readsSensor(maxPixels, mode) ? QImage() : decodeEmbedded(maxPixels);
    const QImage image = preview.isNull() ? developed(maxPixels) : preview;
    return image.isNull() && mode != DecodeMode::FullDecode ? decodeEmbedded(maxPixels) : image;
}

QImage RawFile::developed(int maxPixels) const
{
    Raw raw(m_source);
    if (!raw)
        return {};
    auto &params = raw->imgdata.params;
    params.use_camera_wb = 1;
    params.output_color = 1; // sRGB
    params.output_bps = 8;
    params.user_flip = 0;
    params.half_size = maxPixels <= std::max(storedSize().width(), storedSize().height()) / 2;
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
    const QSize shown = params.half_size ? storedSize() / 2 : storedSize();
    const QSize border = image.size() - shown;
    if (border.width() >= 0 && border.height() >= 0)
        image = image.copy(QRect(QPoint(border.width() / 2, border.height() / 2), shown));
    image = image.convertToFormat(QImage::Format_RGB32);
    // Small previews of other proportions have black bars, which would darken the photo.
    const QImage preview = decodeEmbedded(512);
    if (std::abs(preview.width() * storedSize().height() - preview.height() * storedSize().width()) <
        storedSize().width() * 4)
        ToneMatch::apply(image, Raster::inSrgb(preview));
    image.setColorSpace(QColorSpace::SRgb);
    return image;
}
