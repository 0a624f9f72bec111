#include "Platform/Vision/PicturePyramid.h"

#include <algorithm>
#include <cmath>
#include <opencv2/imgproc.hpp>

static cv::Mat matOf(const QImage &image)
{
    return {image.height(), image.width(), CV_8UC4, const_cast<uchar *>(image.constBits()),
            size_t(image.bytesPerLine())};
}

static QImage resized(const QImage &image, const QSize &size)
{
    QImage result(size, QImage::Format_RGBX8888);
    cv::Mat target = matOf(result);
    cv::resize(matOf(image), target, target.size(), 0, 0, cv::INTER_AREA);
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
            m_levels.push_back(resized(m_levels[level], (m_levels[level].size() + QSize(1, 1)) / 2));
    }
    const QImage &source = m_levels[level];
    const QTransform back =
        toWindow.inverted() * QTransform::fromScale(double(source.width()) / this->size().width(),
                                                    double(source.height()) / this->size().height());
    // From the middle of a pixel in the window to the middle of one in the source.
    const QPointF first = back.map(QPointF(0.5, 0.5)) - QPointF(0.5, 0.5);
    const cv::Matx23d matrix(back.m11(), back.m21(), first.x(), back.m12(), back.m22(), first.y());
    const int border = outside == Outside::Repeat ? cv::BORDER_REPLICATE : cv::BORDER_CONSTANT;
    QImage result(size, QImage::Format_RGBX8888);
    cv::Mat target = matOf(result);
    cv::warpAffine(matOf(source), target, matrix, target.size(), cv::INTER_LINEAR | cv::WARP_INVERSE_MAP, border,
                   cv::Scalar::all(127));
    return result;
}

NetworkInput Planes::colours(const QImage &window, float shift, float scale, bool blueFirst)
{
    const int count = window.width() * window.height();
    NetworkInput input{3, window.width(), window.height(), std::vector<float>(size_t(count) * 3)};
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
    NetworkInput input{1, window.width(), window.height(), std::vector<float>(size_t(count))};
    const uchar *pixels = window.constBits();
    for (int i = 0; i < count; ++i) {
        const uchar *p = pixels + i * 4;
        input.values[size_t(i)] = std::round(0.299f * p[0] + 0.587f * p[1] + 0.114f * p[2]) * scale;
    }
    return input;
}
