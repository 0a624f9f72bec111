#include "JpegWriter.h"

#include "Platform/Metadata/IptcRecords.h"
#include "Platform/Metadata/JpegSegments.h"

#include <QColorSpace>
#include <csetjmp>
#include <cstdio>
#include <cstdlib>
#include <jpeglib.h>

namespace
{
struct Session {
    jpeg_compress_struct info = {};
    jpeg_error_mgr errors = {};
    std::jmp_buf mark;
    unsigned char *bytes = nullptr;
    unsigned long length = 0;

    ~Session()
    {
        jpeg_destroy_compress(&info);
        std::free(bytes);
    }
};

// Leaves by longjmp when the library fails: nothing here needs a destructor.
bool write(Session &session, const uchar *bits, const QSize &size, qsizetype stride, int quality,
           const QByteArray &profile, const QByteArray &records)
{
    if (setjmp(session.mark))
        return false;
    jpeg_compress_struct *info = &session.info;
    jpeg_create_compress(info);
    info->client_data = &session;
    jpeg_mem_dest(info, &session.bytes, &session.length);
    info->image_width = JDIMENSION(size.width());
    info->image_height = JDIMENSION(size.height());
    info->input_components = 4;
    info->in_color_space = JCS_EXT_BGRX;
    jpeg_set_defaults(info);
    jpeg_set_quality(info, quality, TRUE);
    jpeg_start_compress(info, TRUE);
    if (!records.isEmpty())
        jpeg_write_marker(info, JpegSegments::App13, reinterpret_cast<const JOCTET *>(records.constData()),
                          unsigned(records.size()));
    if (!profile.isEmpty())
        jpeg_write_icc_profile(info, reinterpret_cast<const JOCTET *>(profile.constData()), unsigned(profile.size()));
    while (info->next_scanline < info->image_height) {
        JSAMPROW row = const_cast<uchar *>(bits + stride * info->next_scanline);
        jpeg_write_scanlines(info, &row, 1);
    }
    jpeg_finish_compress(info);
    return true;
}
} // namespace

QByteArray JpegWriter::encode(const QImage &image, double quality, const QString &caption)
{
    const QImage pixels = image.convertToFormat(QImage::Format_RGB32);
    const QColorSpace space = image.colorSpace();
    const QByteArray profile =
        space.isValid() && space != QColorSpace(QColorSpace::SRgb) ? space.iccProfile() : QByteArray();
    QByteArray segment;
    if (!caption.isEmpty()) {
        IptcRecords records;
        records.setTexts(IptcRecords::Caption, {caption});
        segment = records.segment();
    }
    if (pixels.isNull() || segment.size() > 65'000)
        return {};
    Session session;
    session.info.err = jpeg_std_error(&session.errors);
    session.errors.error_exit = [](j_common_ptr info) {
        std::longjmp(static_cast<Session *>(info->client_data)->mark, 1);
    };
    session.errors.output_message = [](j_common_ptr) {};
    const int percent = qRound(std::clamp(quality, 0., 1.) * 100);
    if (!write(session, pixels.constBits(), pixels.size(), pixels.bytesPerLine(), percent, profile, segment))
        return {};
    return QByteArray(reinterpret_cast<const char *>(session.bytes), qsizetype(session.length));
}
