#include "Platform/Vision/PersonMask.h"

#include <algorithm>
#include <opencv2/imgproc.hpp>

static constexpr int Side = 256;

// The network's answer for a part of the picture, in its size.
static cv::Mat seen(Network &network, const cv::Mat &part)
{
    QImage small(Side, Side, QImage::Format_RGBX8888);
    cv::Mat target(Side, Side, CV_8UC4, small.bits(), size_t(small.bytesPerLine()));
    cv::resize(part, target, target.size(), 0, 0, cv::INTER_AREA);
    const auto result = network.run(Planes::colours(small, 0, 1 / 255.f), {QStringLiteral("mask")});
    if (!result || result->front().size() != Side * Side)
        return {};
    cv::Mat mask;
    cv::resize(cv::Mat(Side, Side, CV_32F, const_cast<float *>(result->front().data())), mask, part.size(), 0, 0,
               cv::INTER_LINEAR);
    return mask;
}

// 1 inside, falling to 0 towards the ends that lie within the picture.
static cv::Mat fade(int start, int end, int limit)
{
    cv::Mat line(1, end - start, CV_32F);
    const float width = 0.12f * float(end - start);
    for (int i = 0; i < line.cols; ++i) {
        const float left = start > 0 ? float(i) / width : 1;
        const float right = end < limit ? float(line.cols - 1 - i) / width : 1;
        line.at<float>(i) = std::min({1.f, left, right});
    }
    return line;
}

static void addPerson(Network &network, const cv::Mat &picture, cv::Mat &mask, const QRectF &face)
{
    const double size = face.height();
    const double middle = face.center().x();
    const int left = int(std::max(0., middle - 2.5 * size));
    const int right = int(std::min(double(picture.cols), middle + 2.5 * size));
    const int top = int(std::max(0., face.top() - size));
    const int bottom = int(std::min(double(picture.rows), face.top() + 4 * size));
    if (right - left < 16 || bottom - top < 16)
        return;
    const cv::Rect part(left, top, right - left, bottom - top);
    const cv::Mat closer = seen(network, picture(part));
    if (closer.empty())
        return;
    const cv::Mat window = fade(top, bottom, picture.rows).t() * fade(left, right, picture.cols);
    cv::Mat place = mask(part);
    cv::max(place, closer.mul(window), place);
}

Result<SoftMap> PersonMask::people(const QImage &image, const QList<FoundFace> &faces)
{
    const QImage source = image.convertToFormat(QImage::Format_RGBX8888);
    if (source.isNull() || !m_network.isInstalled())
        return SoftMap();
    const cv::Mat picture(source.height(), source.width(), CV_8UC4, const_cast<uchar *>(source.constBits()),
                          size_t(source.bytesPerLine()));
    cv::Mat mask = seen(m_network, picture);
    if (mask.empty())
        return Failure{QStringLiteral("the network for people failed")};
    for (const FoundFace &face : faces) {
        if (face.box.height() <= 0.22 * source.height())
            addPerson(m_network, picture, mask, face.box);
    }
    const float *first = mask.ptr<float>();
    return SoftMap{mask.cols, mask.rows, {first, first + mask.total()}};
}
