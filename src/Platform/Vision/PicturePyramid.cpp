#include "Platform/Vision/PicturePyramid.h"

#include "Platform/Image/Raster.h"

#include <algorithm>
#include <cmath>
#include <opencv2/imgproc.hpp>

static cv::Mat matOf(const QImage &image)
{
    return {image.height(), image.width(), CV_8UC4, const_cast<uchar *>(image.constBits()),
            size_t(image.bytesPerLine())};
}

// What cv::resize with INTER_AREA gives for four bytes a pixel, to the last bit. That is slow as soon as one side isn't
// reduced by a whole number, and half of an odd length isn't.
namespace
{
// Which pixels make one of the half-size picture, along one side.
struct Share {
    int first = 0, count = 0;
    float weights[3] = {};
};
std::vector<Share> shares(int from, int to)
{
    std::vector<Share> result(static_cast<size_t>(to));
    const double scale = 1 / (double(to) / from);
    for (int i = 0; i < to; ++i) {
        Share &share = result[size_t(i)];
        const double start = i * scale, end = start + scale, cell = std::min(scale, from - start);
        const int last = std::min(int(std::floor(end)), from - 1), first = std::min(int(std::ceil(start)), last);
        share.first = first;
        if (first - start > 1e-3) {
            --share.first;
            share.weights[share.count++] = float((first - start) / cell);
        }
        for (int j = first; j < last; ++j)
            share.weights[share.count++] = float(1 / cell);
        if (end - last > 1e-3)
            share.weights[share.count++] = float(std::min(std::min(end - last, 1.), cell) / cell);
    }
    return result;
}

using Pixel = float __attribute__((vector_size(16)));
} // namespace

static QImage halved(const QImage &image)
{
    const QSize size = (image.size() + QSize(1, 1)) / 2;
    QImage result(size, QImage::Format_RGBX8888);
    const auto columns = shares(image.width(), size.width()), rows = shares(image.height(), size.height());
    const auto row = [](const void *values, int width, int type) {
        return cv::Mat(1, width * 4, type, const_cast<void *>(values));
    };
    // Every share takes three pixels, though the last may have no weight: at the end they lie outside of the picture.
    std::vector<Pixel> source(size_t(image.width()) + 2), sum(columns.size());
    std::vector<Pixel> lines[] = {sum, sum, sum};
    int made = 0;
    for (int y = 0; y < size.height(); ++y) {
        const Share &down = rows[size_t(y)];
        for (; made < down.first + down.count; ++made) {
            row(image.constScanLine(made), image.width(), CV_8U)
                .convertTo(row(source.data(), image.width(), CV_32F), CV_32F);
            Pixel *const line = lines[made % 3].data();
            for (size_t x = 0; x < columns.size(); ++x) {
                const auto &[first, count, weights] = columns[x];
                const Pixel *const from = source.data() + first;
                line[x] = from[0] * weights[0] + from[1] * weights[1] + from[2] * weights[2];
            }
        }
        const auto &a = lines[down.first % 3], &b = lines[(down.first + 1) % 3], &c = lines[(down.first + 2) % 3];
        for (size_t x = 0; x < columns.size(); ++x)
            sum[x] = a[x] * down.weights[0] + b[x] * down.weights[1] + c[x] * down.weights[2];
        row(sum.data(), size.width(), CV_32F).convertTo(row(result.scanLine(y), size.width(), CV_8U), CV_8U);
    }
    return result;
}

PicturePyramid::PicturePyramid(const QImage &image)
{
    m_levels.push_back(image.convertToFormat(QImage::Format_RGBX8888));
}

QImage PicturePyramid::window(const QTransform &toWindow, const QSize &size, Outside outside) const
{
    const double scale = std::sqrt(std::abs(toWindow.determinant()));
    const size_t wanted = size_t(std::clamp(std::lround(-std::log2(scale)), 0L, 16L));
    size_t level = 0;
    for (; level < wanted && std::min(m_levels[level].width(), m_levels[level].height()) > 8; ++level) {
        if (level + 1 == m_levels.size())
            m_levels.push_back(halved(m_levels[level]));
    }
    const QImage &source = m_levels[level];
    const QTransform back =
        toWindow.inverted() * QTransform::fromScale(double(source.width()) / this->size().width(),
                                                    double(source.height()) / this->size().height());
    // From the middle of a pixel in the window to the middle of one in the source.
    const QPointF first = back.map(QPointF(0.5, 0.5)) - QPointF(0.5, 0.5);
    const cv::Matx23d matrix(back.m11(), back.m21(), first.x(), back.m12(), back.m22(), first.y());
    const int border = outside == Outside::Repeat ? cv::BORDER_REPLICATE : cv::BORDER_CONSTANT;
    QImage result = Raster::blank(size, QImage::Format_RGBX8888);
    cv::Mat target = matOf(result);
    cv::warpAffine(matOf(source), target, matrix, target.size(), cv::INTER_LINEAR | cv::WARP_INVERSE_MAP, border,
                   cv::Scalar::all(127));
    return result;
}

QImage Planes::squeezed(const QImage &image, int side)
{
    const QImage source = image.convertToFormat(QImage::Format_RGBX8888);
    const cv::Mat picture(source.height(), source.width(), CV_8UC4, const_cast<uchar *>(source.constBits()),
                          size_t(source.bytesPerLine()));
    QImage small(side, side, QImage::Format_RGBX8888);
    cv::Mat target(side, side, CV_8UC4, small.bits(), size_t(small.bytesPerLine()));
    cv::resize(picture, target, target.size(), 0, 0, cv::INTER_AREA);
    return small;
}

NetworkInput Planes::colours(const QImage &window, float shift, float scale, bool blueFirst)
{
    const int count = window.width() * window.height();
    NetworkInput input{3, window.width(), window.height(), decltype(input.values)(size_t(count) * 3)};
    const uchar *pixels = window.constBits();
    for (int channel = 0; channel < 3; ++channel) {
        float *plane = input.values.data() + size_t(channel) * count;
        const uchar *source = pixels + (blueFirst ? 2 - channel : channel);
        for (int i = 0; i < count; ++i)
            plane[i] = (float(source[i * 4]) + shift) * scale;
    }
    return input;
}

NetworkInput Planes::grey(const QImage &window, float scale)
{
    const int count = window.width() * window.height();
    NetworkInput input{1, window.width(), window.height(), decltype(input.values)(size_t(count))};
    const uchar *pixels = window.constBits();
    for (int i = 0; i < count; ++i) {
        const uchar *p = pixels + i * 4;
        input.values[size_t(i)] = std::round(0.299f * p[0] + 0.587f * p[1] + 0.114f * p[2]) * scale;
    }
    return input;
}
