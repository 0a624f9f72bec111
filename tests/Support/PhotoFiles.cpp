#include "PhotoFiles.h"

#include <QBuffer>
#include <QColorSpace>
#include <QFile>
#include <QPainter>
#include <QtEndian>
#include <libheif/heif.h>

namespace
{
QByteArray little(quint64 value, int width)
{
    QByteArray bytes;
    for (int i = 0; i < width; ++i)
        bytes += char(value >> 8 * i);
    return bytes;
}

QByteArray big(quint64 value, int width)
{
    QByteArray bytes = little(value, width);
    std::reverse(bytes.begin(), bytes.end());
    return bytes;
}

struct Entry {
    int type;
    quint32 count;
    QByteArray value;
};
using Directory = QMap<quint16, Entry>;

Entry bytes(const QByteArray &value)
{
    return {1, quint32(value.size()), value};
}
Entry text(const QByteArray &value)
{
    return {2, quint32(value.size() + 1), value + '\0'};
}
Entry word(quint32 value)
{
    return {4, 1, little(value, 4)};
}
Entry shorts(const QList<int> &values)
{
    QByteArray all;
    for (const int value : values)
        all += little(value, 2);
    return {3, quint32(values.size()), all};
}
Entry ratios(const QList<double> &values)
{
    QByteArray all;
    for (const double value : values)
        all += little(quint32(qRound(value * 10000)), 4) + little(10000, 4);
    return {10, quint32(values.size()), all};
}

// As it stands at that place of a little-endian TIFF.
QByteArray written(const Directory &directory, quint32 at, quint32 next = 0)
{
    QByteArray entries = little(directory.size(), 2);
    QByteArray extra;
    const quint32 extraAt = at + 2 + 12 * directory.size() + 4;
    for (auto it = directory.cbegin(); it != directory.cend(); ++it) {
        entries += little(it.key(), 2) + little(it->type, 2) + little(it->count, 4);
        if (it->value.size() > 4) {
            entries += little(extraAt + extra.size(), 4);
            extra += it->value + QByteArray(it->value.size() & 1, '\0');
        } else {
            entries += it->value.leftJustified(4, '\0');
        }
    }
    return entries + little(next, 4) + extra;
}

const QByteArray TiffHead("II*\0\x08\0\0\0", 8);

QByteArray exifBlock(const PhotoFiles::Exif &exif)
{
    Directory first{{0x0112, shorts({exif.orientation})}, {0x8769, word(0)}};
    Directory capture{{0xA005, word(0)}};
    if (!exif.taken.isEmpty()) {
        first[0x010F] = text("Maker");
        first[0x0132] = text(exif.changed.isEmpty() ? exif.taken : exif.changed);
        capture[0x9003] = text(exif.taken);
        if (!exif.part.isEmpty())
            capture[0x9291] = text(exif.part);
    }
    if (!exif.noted.isEmpty()) {
        capture[0xA002] = word(exif.noted.width());
        capture[0xA003] = word(exif.noted.height());
    }
    const Directory names{{0x0001, text(exif.adobeRgb ? "R03" : "R98")}};
    const quint32 captureAt = 8 + written(first, 8).size();
    const quint32 namesAt = captureAt + written(capture, captureAt).size();
    const quint32 secondAt = namesAt + written(names, namesAt).size();
    first[0x8769] = word(captureAt);
    capture[0xA005] = word(namesAt);
    QByteArray block = TiffHead + written(first, 8, exif.thumbnail.isEmpty() ? 0 : secondAt) +
                       written(capture, captureAt) + written(names, namesAt);
    if (!exif.thumbnail.isEmpty()) {
        Directory second{{0x0201, word(0)}, {0x0202, word(exif.thumbnail.size())}};
        second[0x0201] = word(secondAt + written(second, secondAt).size());
        block += written(second, secondAt) + exif.thumbnail;
    }
    return block;
}

QByteArray plainJpeg(const QImage &image, int quality)
{
    QBuffer buffer;
    buffer.open(QIODevice::WriteOnly);
    image.save(&buffer, "jpeg", quality);
    return buffer.data();
}

QByteArray box(const char *type, const QByteArray &data)
{
    return big(data.size() + 8, 4) + type + data;
}
QByteArray fullBox(const char *type, const QByteArray &data, int version = 0)
{
    return box(type, big(version, 1) + big(0, 3) + data);
}

heif_error collect(heif_context *, const void *data, size_t size, void *into)
{
    static_cast<QByteArray *>(into)->append(static_cast<const char *>(data), qsizetype(size));
    return {heif_error_Ok, heif_suberror_Unspecified, ""};
}

QByteArray encodedHeic(const QImage &image)
{
    const QImage pixels = image.convertToFormat(QImage::Format_RGB888);
    heif_context *context = heif_context_alloc();
    heif_encoder *encoder = nullptr;
    heif_context_get_encoder_for_format(context, heif_compression_HEVC, &encoder);
    heif_encoder_set_lossy_quality(encoder, 90);
    heif_image *raw = nullptr;
    heif_image_create(image.width(), image.height(), heif_colorspace_RGB, heif_chroma_interleaved_RGB, &raw);
    heif_image_add_plane(raw, heif_channel_interleaved, image.width(), image.height(), 8);
    int stride = 0;
    uint8_t *bits = heif_image_get_plane(raw, heif_channel_interleaved, &stride);
    for (int y = 0; y < image.height(); ++y)
        std::memcpy(bits + y * stride, pixels.constScanLine(y), 3 * image.width());
    heif_image_handle *handle = nullptr;
    heif_context_encode_image(context, raw, encoder, nullptr, &handle);
    QByteArray file;
    heif_writer writer{1, collect};
    heif_context_write(context, &writer, &file);
    heif_image_handle_release(handle);
    heif_image_release(raw);
    heif_encoder_release(encoder);
    heif_context_free(context);
    return file;
}

QByteArray boxAt(const QByteArray &file, const char *type)
{
    const qsizetype at = file.indexOf(type) - 4;
    return file.mid(at, qFromBigEndian<quint32>(file.constData() + at));
}
} // namespace

QImage PhotoFiles::fourFields(const QSize &size)
{
    QImage image(size, QImage::Format_RGB32);
    QPainter painter(&image);
    const int x = size.width() / 2;
    const int y = size.height() / 2;
    painter.fillRect(0, 0, x, y, Qt::red);
    painter.fillRect(x, 0, size.width() - x, y, Qt::green);
    painter.fillRect(0, y, x, size.height() - y, Qt::blue);
    painter.fillRect(x, y, size.width() - x, size.height() - y, Qt::white);
    return image;
}

QImage PhotoFiles::moment(const QSize &size, quint32 number)
{
    QImage image = fourFields(size);
    for (int bit = 0; bit < 32; ++bit)
        image.setPixelColor(bit, size.height() - 1, number >> bit & 1 ? Qt::black : Qt::white);
    return image;
}

QByteArray PhotoFiles::fields(const QImage &image)
{
    QByteArray names;
    for (const double y : {0.25, 0.75}) {
        for (const double x : {0.25, 0.75}) {
            const QColor color = image.pixelColor(int(x * image.width()), int(y * image.height()));
            const int most = std::max({color.red(), color.green(), color.blue()});
            const int bits =
                (color.red() > 0.6 * most) | (color.green() > 0.6 * most) << 1 | (color.blue() > 0.6 * most) << 2;
            names += most > 60 ? "?RG?B??W"[bits] : '?';
        }
    }
    return names;
}

QByteArray PhotoFiles::jpeg(const QImage &image, const Exif &exif, int quality)
{
    const QByteArray plain = plainJpeg(image, quality);
    const QByteArray block = QByteArray("Exif\0\0", 6) + exifBlock(exif);
    return plain.first(2) + "\xFF\xE1" + big(block.size() + 2, 2) + block + plain.sliced(2);
}

void PhotoFiles::shoot(const QString &path, const QDateTime &taken, int more, const QDateTime &corrected)
{
    const QByteArray date =
        (corrected.isValid() ? corrected : taken).toString(QStringLiteral("yyyy:MM:dd HH:mm:ss")).toLatin1();
    QFile file(path);
    const QImage picture = moment({32, 32}, quint32(taken.toSecsSinceEpoch()));
    if (!file.open(QIODevice::WriteOnly) || file.write(jpeg(picture, {.taken = date})) < 0 ||
        file.write(QByteArray(more, ' ')) < 0 || !file.flush() ||
        !file.setFileTime(taken.addSecs(2), QFileDevice::FileModificationTime))
        qFatal("%s: %s", qPrintable(path), qPrintable(file.errorString()));
}

QByteArray PhotoFiles::heic(const QImage &image, int orientation, const QRect &shown)
{
    // Quarter turns anticlockwise, then the mirror: 1 swaps left and right, 0 top and bottom.
    static constexpr struct {
        int turns;
        int mirror;
    } steps[] = {{0, -1}, {0, 1}, {2, -1}, {0, 0}, {3, 1}, {3, -1}, {3, 0}, {1, -1}};
    const QByteArray encoded = encodedHeic(image);
    const QByteArray data = boxAt(encoded, "mdat").sliced(8);
    QByteArray properties = boxAt(encoded, "hvcC") + fullBox("ispe", big(image.width(), 4) + big(image.height(), 4));
    QByteArray used = QByteArray("\x81\x02");
    if (!shown.isNull()) {
        const auto half = [](int twice) { return big(quint32(twice), 4) + big(2, 4); };
        properties += box("clap", half(2 * shown.width()) + half(2 * shown.height()) +
                                      half(2 * shown.x() + shown.width() - image.width()) +
                                      half(2 * shown.y() + shown.height() - image.height()));
        used += '\x83';
    }
    if (const int turns = steps[orientation - 1].turns) {
        properties += box("irot", big(turns, 1));
        used += char(0x80 | (used.size() + 1));
    }
    if (const int mirror = steps[orientation - 1].mirror; mirror >= 0) {
        properties += box("imir", big(mirror, 1));
        used += char(0x80 | (used.size() + 1));
    }
    const QByteArray start = box("ftyp", QByteArray("heic\0\0\0\0mif1heic", 16));
    const auto meta = [&](qsizetype at) {
        return fullBox(
            "meta", fullBox("hdlr", QByteArray(4, '\0') + "pict" + QByteArray(13, '\0')) + fullBox("pitm", big(1, 2)) +
                        fullBox("iinf", big(1, 2) + fullBox("infe", big(1, 2) + big(0, 2) + "hvc1" + '\0', 2)) +
                        box("iprp", box("ipco", properties) +
                                        fullBox("ipma", big(1, 4) + big(1, 2) + big(used.size(), 1) + used)) +
                        fullBox("iloc", big(0x4400, 2) + big(1, 2) + big(1, 2) + big(0, 2) + big(1, 2) + big(at, 4) +
                                            big(data.size(), 4)));
    };
    return start + meta(start.size() + meta(0).size() + 8) + box("mdat", data);
}

QByteArray PhotoFiles::dng(const QImage &image, int orientation, int previewSide, const QRect &previewed,
                           const QByteArray &xmp)
{
    QByteArray pixels;
    for (int y = 0; y < image.height(); ++y) {
        for (int x = 0; x < image.width(); ++x) {
            const QColor color = image.pixelColor(x, y);
            const int value = y % 2 + x % 2 == 0 ? color.red() : y % 2 + x % 2 == 1 ? color.green() : color.blue();
            pixels += little(64 + value * value * 4000 / 65025, 2);
        }
    }
    const QImage small = image.copy(previewed).scaled(previewSide, previewSide, Qt::KeepAspectRatio);
    const QByteArray preview = previewSide > 0 ? plainJpeg(small, 95) : QByteArray();
    Directory first{
        {0x010F, text("Test")},          {0x0110, text("Test DNG")},
        {0x0112, shorts({orientation})}, {0xC612, bytes(QByteArray("\1\4\0\0", 4))},
        {0xC614, text("Test DNG")},      {0xC621, ratios({0.9, -0.2, -0.1, -0.4, 1.2, 0.2, -0.1, 0.2, 0.6})},
        {0xC628, ratios({1, 1, 1})},     {0xC65A, shorts({21})}};
    if (!xmp.isEmpty())
        first[0x02BC] = bytes(xmp);
    Directory sensor{{0x00FE, word(0)},
                     {0x0100, word(image.width())},
                     {0x0101, word(image.height())},
                     {0x0102, shorts({16})},
                     {0x0103, shorts({1})},
                     {0x0106, shorts({32803})},
                     {0x0111, word(0)},
                     {0x0115, shorts({1})},
                     {0x0116, word(image.height())},
                     {0x0117, word(pixels.size())},
                     {0x011C, shorts({1})},
                     {0x828D, shorts({2, 2})},
                     {0x828E, bytes(QByteArray("\0\1\1\2", 4))},
                     {0xC61A, shorts({64})},
                     {0xC61D, shorts({4095})}};
    if (preview.isEmpty()) {
        first.insert(sensor);
        first[0x0111] = word(8 + written(first, 8).size());
        return TiffHead + written(first, 8) + pixels;
    }
    first.insert({{0x00FE, word(1)},
                  {0x0100, word(small.width())},
                  {0x0101, word(small.height())},
                  {0x0102, shorts({8, 8, 8})},
                  {0x0103, shorts({7})},
                  {0x0106, shorts({6})},
                  {0x0111, word(0)},
                  {0x0115, shorts({3})},
                  {0x0116, word(small.height())},
                  {0x0117, word(preview.size())},
                  {0x011C, shorts({1})},
                  {0x014A, word(0)}});
    const quint32 sensorAt = 8 + written(first, 8).size();
    const quint32 pixelsAt = sensorAt + written(sensor, sensorAt).size();
    first[0x014A] = word(sensorAt);
    first[0x0111] = word(pixelsAt + pixels.size());
    sensor[0x0111] = word(pixelsAt);
    return TiffHead + written(first, 8) + written(sensor, sensorAt) + pixels + preview;
}
