#include "JpegDecoder.h"

#include "Platform/Formats/JpegBlocks.h"
#include "Platform/Formats/JpegEighth.h"
#include "Platform/Image/ColorProfile.h"
#include "Platform/Image/Raster.h"

#include <algorithm>
#include <csetjmp>
#include <cstdio>
#include <cstdlib>
#include <jerror.h>
#include <jpeglib.h>

#include <jpegint.h> // needs the one before

namespace
{
constexpr qint64 ChunkSize = 256 * 1024;
// Pixels times passes over them. Honest files have about ten passes; made-up ones have thousands.
constexpr double MostWork = 2e10;
constexpr long MostMemory = 2'000'000'000;

// One run of the library over one file. The library leaves by longjmp when it fails, so each method that calls it sets
// the mark first and holds nothing that would need a destructor.
class Session
{
public:
    enum class Codes { Ours, Library };

    explicit Session(const ByteSource &source);
    ~Session() { jpeg_destroy_decompress(&m_info); }

    bool readHeader();
    int longestSide() const { return int(std::max(m_info.image_width, m_info.image_height)); }
    bool start(int maxPixels, Codes codes, J_COLOR_SPACE colors = JCS_EXT_BGRX);
    bool readRows(QImage &image);
    // `rows` has room for eight of them.
    bool passRows(uchar *rows, const std::function<void(const uchar *)> &receive);
    QByteArray profile();
    QSize size() const { return {int(m_info.output_width), int(m_info.output_height)}; }
    QImage::Format format() const
    {
        return m_info.out_color_space == JCS_GRAYSCALE ? QImage::Format_Grayscale8 : QImage::Format_RGB32;
    }
    // The picture data isn't as it should be: the library may still show a part of it.
    bool needsLibrary() const { return m_needsLibrary; }
    bool hasInks() const { return m_info.out_color_space == JCS_CMYK; }
    bool inksAreInverted() const { return m_info.saw_Adobe_marker; }

private:
    static Session *of(j_common_ptr info) { return static_cast<Session *>(info->client_data); }
    static void fail(j_common_ptr info) { std::longjmp(of(info)->m_mark, 1); }
    static void warn(j_common_ptr info, int level);
    static void watch(j_common_ptr info);
    static boolean fill(j_decompress_ptr info);
    static void skip(j_decompress_ptr info, long count);
    static boolean readBlocks(j_decompress_ptr info, JBLOCKROW *blocks);
    void choose(int maxPixels, J_COLOR_SPACE colors);

    const ByteSource &m_source;
    qint64 m_at = 0;
    QByteArray m_chunk;
    bool m_ended = false;
    std::optional<JpegBlocks> m_blocks;
    bool m_needsLibrary = false;
    jpeg_decompress_struct m_info = {};
    jpeg_error_mgr m_errors = {};
    jpeg_source_mgr m_input = {};
    jpeg_progress_mgr m_progress = {};
    std::jmp_buf m_mark;
};

Session::Session(const ByteSource &source) : m_source(source)
{
    m_info.err = jpeg_std_error(&m_errors);
    m_errors.error_exit = fail;
    m_errors.emit_message = warn;
    m_errors.output_message = [](j_common_ptr) {};
}

void Session::warn(j_common_ptr info, int level)
{
    if (level >= 0 || info->err->msg_code != JWRN_HIT_MARKER || !of(info)->m_ended)
        return;
    // Without the rest of the file the library would paint the missing part grey. Nobody misses a few last bytes.
    const auto decoder = reinterpret_cast<j_decompress_ptr>(info);
    if (decoder->input_iMCU_row + 1 < decoder->total_iMCU_rows || jpeg_has_multiple_scans(decoder))
        fail(info);
}

void Session::watch(j_common_ptr info)
{
    const auto *decoder = reinterpret_cast<j_decompress_ptr>(info);
    if (double(decoder->input_scan_number) * decoder->image_width * decoder->image_height > MostWork ||
        decoder->input_scan_number > 1000)
        fail(info);
}

boolean Session::fill(j_decompress_ptr info)
{
    static const JOCTET end[] = {0xFF, JPEG_EOI};
    Session *session = of(reinterpret_cast<j_common_ptr>(info));
    const qint64 left = session->m_source.size() - session->m_at;
    const auto bytes = left > 0 ? session->m_source.read(session->m_at, std::min(left, ChunkSize)) : std::nullopt;
    session->m_chunk = bytes.value_or(QByteArray());
    session->m_at += session->m_chunk.size();
    if (session->m_chunk.isEmpty()) {
        session->m_ended = true;
        info->src->next_input_byte = end;
        info->src->bytes_in_buffer = sizeof end;
    } else {
        info->src->next_input_byte = reinterpret_cast<const JOCTET *>(session->m_chunk.constData());
        info->src->bytes_in_buffer = size_t(session->m_chunk.size());
    }
    return TRUE;
}

void Session::skip(j_decompress_ptr info, long count)
{
    if (count <= 0)
        return;
    if (size_t(count) <= info->src->bytes_in_buffer) {
        info->src->next_input_byte += count;
        info->src->bytes_in_buffer -= size_t(count);
        return;
    }
    of(reinterpret_cast<j_common_ptr>(info))->m_at += count - long(info->src->bytes_in_buffer);
    info->src->bytes_in_buffer = 0;
}

bool Session::readHeader()
{
    if (setjmp(m_mark))
        return false;
    jpeg_create_decompress(&m_info);
    m_info.client_data = this;
    m_info.mem->max_memory_to_use = MostMemory;
    m_input.init_source = [](j_decompress_ptr) {};
    m_input.fill_input_buffer = fill;
    m_input.skip_input_data = skip;
    m_input.resync_to_restart = jpeg_resync_to_restart;
    m_input.term_source = [](j_decompress_ptr) {};
    m_info.src = &m_input;
    m_progress.progress_monitor = watch;
    m_info.progress = &m_progress;
    jpeg_save_markers(&m_info, JPEG_APP0 + 2, 0xFFFF);
    return jpeg_read_header(&m_info, TRUE) == JPEG_HEADER_OK;
}

boolean Session::readBlocks(j_decompress_ptr info, JBLOCKROW *blocks)
{
    Session *session = of(reinterpret_cast<j_common_ptr>(info));
    session->m_needsLibrary = !session->m_blocks->read(blocks);
    if (session->m_needsLibrary)
        fail(reinterpret_cast<j_common_ptr>(info));
    return TRUE;
}

bool Session::start(int maxPixels, Codes codes, J_COLOR_SPACE colors)
{
    if (setjmp(m_mark))
        return false;
    choose(maxPixels, colors);
    if (!jpeg_start_decompress(&m_info))
        return false;
    if (codes == Codes::Ours && !jpeg_has_multiple_scans(&m_info) && JpegBlocks::suits(m_info)) {
        m_blocks.emplace(m_source, m_at - qint64(m_input.bytes_in_buffer), m_info);
        m_info.entropy->decode_mcu = readBlocks;
    }
    return true;
}

void Session::choose(int maxPixels, J_COLOR_SPACE colors)
{
    switch (m_info.jpeg_color_space) {
    case JCS_GRAYSCALE:
        m_info.out_color_space = JCS_GRAYSCALE;
        break;
    case JCS_CMYK:
    case JCS_YCCK:
        m_info.out_color_space = JCS_CMYK;
        break;
    default:
        m_info.out_color_space = colors;
    }
    const JDIMENSION longest = std::max(m_info.image_width, m_info.image_height);
    m_info.scale_denom = 8;
    m_info.scale_num = 1;
    // The sizes between are slower to decode than the whole picture.
    while (m_info.scale_num < 8 && longest * m_info.scale_num / 8 < JDIMENSION(maxPixels))
        m_info.scale_num *= 2;
}

bool Session::readRows(QImage &image)
{
    uchar *const bits = image.bits();
    const qsizetype stride = image.bytesPerLine();
    if (setjmp(m_mark))
        return false;
    while (m_info.output_scanline < m_info.output_height) {
        JSAMPROW rows[8];
        const JDIMENSION count = std::min<JDIMENSION>(8, m_info.output_height - m_info.output_scanline);
        for (JDIMENSION i = 0; i < count; ++i)
            rows[i] = bits + stride * (m_info.output_scanline + i);
        jpeg_read_scanlines(&m_info, rows, count);
    }
    return true;
}

bool Session::passRows(uchar *rows, const std::function<void(const uchar *)> &receive)
{
    if (setjmp(m_mark))
        return false;
    while (m_info.output_scanline < m_info.output_height) {
        JSAMPROW places[8];
        for (int i = 0; i < 8; ++i)
            places[i] = rows + qsizetype(i) * 4 * m_info.output_width;
        const JDIMENSION count = jpeg_read_scanlines(&m_info, places, 8);
        for (JDIMENSION i = 0; i < count; ++i)
            receive(places[i]);
    }
    return true;
}

QByteArray Session::profile()
{
    JOCTET *data = nullptr;
    unsigned length = 0;
    if (setjmp(m_mark) || !jpeg_read_icc_profile(&m_info, &data, &length))
        return {};
    const QByteArray profile(reinterpret_cast<const char *>(data), length);
    std::free(data);
    return profile;
}
} // namespace

static QImage decoded(const ByteSource &source, int maxPixels, Session::Codes codes)
{
    Session session(source);
    if (!session.readHeader())
        return {};
    if (codes == Session::Codes::Ours && session.longestSide() / 8 >= maxPixels) {
        const QImage eighth = JpegEighth::decode(source);
        if (!eighth.isNull())
            return eighth;
    }
    if (!session.start(maxPixels, codes))
        return {};
    QImage image = Raster::blank(session.size(), session.format());
    if (image.isNull())
        return {};
    if (!session.readRows(image))
        return session.needsLibrary() ? decoded(source, maxPixels, Session::Codes::Library) : QImage();
    if (!session.hasInks())
        return ColorProfile::tagged(std::move(image), session.profile());
    if (session.inksAreInverted()) {
        // QImage would spare the fourth ink, as this format has no alpha.
        uchar *const inks = image.bits();
        std::transform(inks, inks + image.sizeInBytes(), inks, [](uchar ink) { return uchar(~ink); });
    }
    return ColorProfile::fromInks(image, session.profile());
}

QImage JpegDecoder::decode(const ByteSource &source, int maxPixels)
{
    return decoded(source, maxPixels, Session::Codes::Ours);
}

std::optional<QColorSpace> JpegDecoder::readRows(const ByteSource &source, const QSize &size,
                                                 const std::function<void(const uchar *)> &receive)
{
    Session session(source);
    if (!session.readHeader() ||
        !session.start(std::max(size.width(), size.height()), Session::Codes::Ours, JCS_EXT_RGBX) ||
        session.size() != size || session.format() != QImage::Format_RGB32 || session.hasInks())
        return {};
    const QByteArray profile = session.profile();
    const QColorSpace space = profile.isEmpty() ? QColorSpace::SRgb : ColorProfile::spaceOf(profile);
    if (!space.isValid())
        return {};
    std::vector<uchar> rows(size_t(size.width()) * 4 * 8);
    return session.passRows(rows.data(), receive) ? std::optional(space) : std::nullopt;
}
