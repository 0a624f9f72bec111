#include "Platform/Formats/JpegDecoder.h"
#include "Platform/Formats/JpegEighth.h"

#include <QRandomGenerator>
#include <cmath>
#include <cstdio>
#include <gtest/gtest.h>
#include <jpeglib.h>

namespace
{
struct Coding {
    const char *name;
    int across = 2;
    int down = 2;
    int restart = 0; // groups of blocks between two marks
    bool progressive = false;
    bool grey = false;
    int quality = 90;
    J_COLOR_SPACE space = JCS_YCbCr;
};

// Soft colours with grain: every block has details to pass over.
QImage grainy(const QSize &size, int most = 20)
{
    QImage image(size, QImage::Format_RGB32);
    QRandomGenerator random(7);
    for (int y = 0; y < size.height(); ++y) {
        for (int x = 0; x < size.width(); ++x) {
            const auto grain = [&](double value) {
                return std::clamp(int(value) + random.bounded(-most, most + 1), 0, 255);
            };
            image.setPixel(x, y, qRgb(grain(60 + 0.7 * x), grain(120 + 0.3 * y), grain(200 - 0.4 * y)));
        }
    }
    return image;
}

QByteArray encoded(const QImage &image, const Coding &coding)
{
    jpeg_compress_struct info;
    jpeg_error_mgr errors;
    info.err = jpeg_std_error(&errors);
    jpeg_create_compress(&info);
    uchar *bytes = nullptr;
    unsigned long length = 0;
    jpeg_mem_dest(&info, &bytes, &length);
    info.image_width = JDIMENSION(image.width());
    info.image_height = JDIMENSION(image.height());
    info.input_components = 4;
    info.in_color_space = JCS_EXT_BGRX;
    jpeg_set_defaults(&info);
    jpeg_set_quality(&info, coding.quality, TRUE);
    jpeg_set_colorspace(&info, coding.grey ? JCS_GRAYSCALE : coding.space);
    info.comp_info[0].h_samp_factor = coding.across;
    info.comp_info[0].v_samp_factor = coding.down;
    info.restart_interval = unsigned(coding.restart);
    if (coding.progressive)
        jpeg_simple_progression(&info);
    jpeg_start_compress(&info, TRUE);
    while (info.next_scanline < info.image_height) {
        auto *row = const_cast<uchar *>(image.constScanLine(int(info.next_scanline)));
        jpeg_write_scanlines(&info, &row, 1);
    }
    jpeg_finish_compress(&info);
    jpeg_destroy_compress(&info);
    const QByteArray file(reinterpret_cast<const char *>(bytes), qsizetype(length));
    free(bytes);
    return file;
}

// What the library makes of it by itself.
QImage decodedByLibrary(const QByteArray &file)
{
    jpeg_decompress_struct info;
    jpeg_error_mgr errors;
    info.err = jpeg_std_error(&errors);
    errors.output_message = [](j_common_ptr) {};
    jpeg_create_decompress(&info);
    jpeg_mem_src(&info, reinterpret_cast<const uchar *>(file.constData()), unsigned(file.size()));
    jpeg_read_header(&info, TRUE);
    const bool isGrey = info.num_components == 1;
    info.out_color_space = isGrey ? JCS_GRAYSCALE : JCS_EXT_BGRX;
    jpeg_start_decompress(&info);
    QImage image(int(info.output_width), int(info.output_height),
                 isGrey ? QImage::Format_Grayscale8 : QImage::Format_RGB32);
    while (info.output_scanline < info.output_height) {
        uchar *row = image.scanLine(int(info.output_scanline));
        jpeg_read_scanlines(&info, &row, 1);
    }
    jpeg_destroy_decompress(&info);
    return image;
}

bool isAsTheLibraryHasIt(const QByteArray &file)
{
    QImage seen = JpegDecoder::decode(ByteSource(file), 1000).convertToFormat(QImage::Format_RGB32);
    seen.setColorSpace({});
    return seen == decodedByLibrary(file).convertToFormat(QImage::Format_RGB32);
}

// The mean of each whole block of the fully decoded picture, against the small one.
double meanDifference(const QImage &whole, const QImage &small)
{
    double sum = 0;
    int count = 0;
    for (int by = 0; by < whole.height() / 8; ++by) {
        for (int bx = 0; bx < whole.width() / 8; ++bx, ++count) {
            double mean[3] = {};
            for (int i = 0; i < 64; ++i) {
                const QRgb pixel = whole.pixel(8 * bx + i % 8, 8 * by + i / 8);
                mean[0] += qRed(pixel) / 64.0;
                mean[1] += qGreen(pixel) / 64.0;
                mean[2] += qBlue(pixel) / 64.0;
            }
            const QRgb seen = small.pixel(bx, by);
            sum += std::abs(mean[0] - qRed(seen)) + std::abs(mean[1] - qGreen(seen)) + std::abs(mean[2] - qBlue(seen));
        }
    }
    return sum / count / 3;
}
} // namespace

TEST(JpegDecoder, GivesTheSamePixelsAsTheLibrary)
{
    const Coding codings[] = {
        {"4:2:0"},
        {"4:2:2", 2, 1},
        {"4:4:4", 1, 1},
        {"marks in each row", 2, 2, 13},
        {"marks everywhere", 1, 1, 1},
        {"grey", 1, 1, 0, false, true},
        {"coarse", 2, 2, 0, false, false, 20},
        {"finest", 1, 1, 0, false, false, 100},
        {"progressive", 2, 2, 0, true},
    };
    // The hardest grain needs the longest codes.
    for (const int grain : {0, 20, 255}) {
        for (const Coding &coding : codings) {
            SCOPED_TRACE(testing::Message() << coding.name << ", grain " << grain);
            const QByteArray whole = encoded(grainy({197, 133}, grain), coding);
            QByteArray damaged = whole;
            std::fill_n(damaged.end() - damaged.size() / 4, 40, '\x5A');
            QByteArray unordered = whole;
            unordered.replace("\xFF\xD3", "\xFF\xD5"); // restart marks
            for (const QByteArray &file : {whole, damaged, unordered}) {
                EXPECT_TRUE(isAsTheLibraryHasIt(file)) << (file == whole ? "whole" : "damaged");
            }
        }
    }
}

TEST(JpegDecoder, BearsABlockWithTooManyValues)
{
    const QByteArray whole = encoded(grainy({8, 8}), {"grey", 1, 1, 0, false, true});
    // Up to the last value but two, then one that lies four places further, and the end of the block.
    QByteArray bits = "00";
    for (int i = 0; i < 60; ++i)
        bits += "001";
    bits += "1110101"
            "1010";
    QByteArray data;
    for (qsizetype i = 0; i < bits.size(); i += 8)
        data += char(bits.mid(i, 8).leftJustified(8, '1').toInt(nullptr, 2));
    const qsizetype scan = whole.indexOf("\xFF\xDA") + 10; // behind the marker and the header of one colour
    const QByteArray file = whole.first(scan) + data + "\xFF\xD9";
    EXPECT_TRUE(isAsTheLibraryHasIt(file));
}

TEST(JpegEighth, EqualsTheMeansOfTheWholePicture)
{
    const QImage picture = grainy({197, 133});
    for (const Coding &coding :
         {Coding{"4:2:0"}, Coding{"4:2:2", 2, 1}, Coding{"4:4:4", 1, 1}, Coding{"4:4:0", 1, 2},
          Coding{"marks in each row", 2, 2, 13}, Coding{"marks everywhere", 1, 1, 1},
          Coding{"progressive", 2, 2, 0, true}, Coding{"grey", 1, 1, 0, false, true},
          Coding{"grey with factors", 2, 2, 0, false, true}, Coding{"coarse", 2, 2, 0, false, false, 20},
          Coding{"finest", 1, 1, 0, false, false, 100}}) {
        SCOPED_TRACE(coding.name);
        const ByteSource file(encoded(picture, coding));
        const QImage small = JpegEighth::decode(file);
        ASSERT_EQ(small.size(), QSize(25, 17));
        EXPECT_LT(meanDifference(JpegDecoder::decode(file, 1000), small), coding.grey ? 1 : 2.5);
    }
}

TEST(JpegEighth, LeavesWhatIsNotPlainToTheLibrary)
{
    const QImage picture = grainy({197, 133});
    const QByteArray plain = encoded(picture, {"plain"});
    EXPECT_TRUE(JpegEighth::decode(ByteSource(encoded(picture, {"RGB", 1, 1, 0, false, false, 90, JCS_RGB}))).isNull());
    EXPECT_TRUE(JpegEighth::decode(ByteSource(plain.first(plain.size() / 2))).isNull());
    QByteArray ended = plain.first(plain.size() / 2) + "\xFF\xD9";
    EXPECT_TRUE(JpegEighth::decode(ByteSource(ended)).isNull()) << "an end mark doesn't make it whole";
    EXPECT_TRUE(JpegDecoder::decode(ByteSource(plain.first(plain.size() / 2)), 20).isNull());
}
