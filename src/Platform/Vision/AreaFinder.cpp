#include "Platform/Vision/AreaFinder.h"

#include <algorithm>
#include <array>
#include <opencv2/imgproc.hpp>

static constexpr int Side = 384, MapSide = 96, SubjectSide = 320;

// All answers are always asked for: the network would be laid out anew for another choice.
Result<std::vector<std::vector<float>>> AreaFinder::look(const QImage &window)
{
    auto result = m_areas.run(Planes::colours(window, 0, 1 / 255.f),
                              {QStringLiteral("scene"), QStringLiteral("face"), QStringLiteral("topics")});
    constexpr size_t Count = MapSide * MapSide;
    if (result && ((*result)[0].size() != 2 * Count || (*result)[1].size() != Count || (*result)[2].size() < 2))
        return Failure{QStringLiteral("unexpected model outputs")};
    return result;
}

Result<Scenery> AreaFinder::scenery(const QImage &image)
{
    if (!m_areas.isInstalled() || image.isNull())
        return Scenery();
    const auto result = look(Planes::squeezed(image, Side));
    if (!result)
        return result.failure();
    constexpr size_t People = 1; // buildings come first
    const auto &both = result->front();
    const auto middle = both.begin() + MapSide * MapSide;
    return Scenery{{MapSide, MapSide, {both.begin(), middle}},
                   {MapSide, MapSide, {middle, both.end()}},
                   double((*result)[2][People])};
}

// The network knows skies by day: a dark picture is shown to it without its stars, and lit. Null for a bright one.
static QImage daylit(const QImage &window)
{
    QImage calm(window.size(), QImage::Format_RGBX8888);
    const auto pixels = [](QImage &image) {
        return cv::Mat(image.height(), image.width(), CV_8UC4, image.bits(), size_t(image.bytesPerLine()));
    };
    QImage source = window;
    cv::Mat target = pixels(calm);
    cv::medianBlur(pixels(source), target, 7);
    cv::Mat grey;
    cv::cvtColor(target, grey, cv::COLOR_RGBA2GRAY);
    const auto typical = grey.begin<uchar>() + std::ptrdiff_t(grey.total()) * 3 / 5;
    std::nth_element(grey.begin<uchar>(), typical, grey.end<uchar>());
    constexpr double Dark = 0.3 * 255, Middle = 0.5 * 255, MostGain = 5;
    if (*typical >= Dark)
        return {};
    target.convertTo(target, -1, std::min(MostGain, Middle / std::max<double>(1, *typical)));
    return calm;
}

Result<SoftMap> AreaFinder::nightSky(const QImage &image)
{
    const QImage window = m_areas.isInstalled() && !image.isNull() ? daylit(Planes::squeezed(image, Side)) : QImage();
    if (window.isNull())
        return SoftMap();
    const auto result = look(window);
    if (!result)
        return result.failure();
    const auto &both = result->front();
    return SoftMap{MapSide, MapSide, {both.begin(), both.begin() + MapSide * MapSide}};
}

Result<SoftMap> AreaFinder::subject(const QImage &image)
{
    if (!m_subject.isInstalled() || image.isNull())
        return SoftMap();
    NetworkInput input = Planes::colours(Planes::squeezed(image, SubjectSide), 0, 1);
    const float brightest = std::max(1.f, *std::ranges::max_element(input.values));
    constexpr std::array mean = {0.485f, 0.456f, 0.406f}, spread = {0.229f, 0.224f, 0.225f};
    constexpr size_t Count = SubjectSide * SubjectSide;
    for (size_t i = 0; i < input.values.size(); ++i)
        input.values[i] = (input.values[i] / brightest - mean[i / Count]) / spread[i / Count];
    auto result = m_subject.run(input, {QStringLiteral("mask")});
    if (!result)
        return result.failure();
    if (result->front().size() != Count)
        return Failure{QStringLiteral("unexpected model outputs")};
    return SoftMap{SubjectSide, SubjectSide, std::move(result->front())};
}

Result<SoftMap> AreaFinder::faceSkin(const PicturePyramid &picture, const QRectF &square)
{
    if (!m_areas.isInstalled() || square.isEmpty())
        return SoftMap();
    const QTransform toWindow = QTransform::fromTranslate(-square.x(), -square.y()) *
                                QTransform::fromScale(Side / square.width(), Side / square.height());
    auto result = look(picture.window(toWindow, {Side, Side}, PicturePyramid::Outside::Repeat));
    if (!result)
        return result.failure();
    return SoftMap{MapSide, MapSide, std::move((*result)[1])};
}

void AreaFinder::release()
{
    m_areas.release();
    m_subject.release();
}
