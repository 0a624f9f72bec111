#pragma once

#include <QImage>
#include <algorithm>
#include <functional>
#include <vector>

struct SoftMap;

// One value for each pixel of the working copy, 0 to 1, row by row from the top.
using MaskMap = std::vector<float>;

// The small copy of a photo on which its areas are refined, and what can be done to maps of its size.
class MaskRaster
{
public:
    // The longest side at most 1024 pixels, no side below 16.
    static QSize workingSize(const QSize &photo);

    // Null when the photo is.
    explicit MaskRaster(const QImage &photo);

    bool isNull() const { return m_image.isNull(); }
    QSize size() const { return m_image.size(); }
    int width() const { return m_image.width(); }
    int height() const { return m_image.height(); }
    const QImage &image() const { return m_image; } // sRGB: red, green, blue and a byte without meaning
    const MaskMap &red() const { return m_red; }
    const MaskMap &green() const { return m_green; }
    const MaskMap &blue() const { return m_blue; }
    const MaskMap &luma() const { return m_luma; }

    // A network's answer in this size.
    MaskMap enlarged(const SoftMap &map) const;
    // The mean of the pixels around each one, as far as there are any.
    MaskMap boxed(const MaskMap &map, int radius) const;
    // Moves the edges of the map to edges of the photo.
    MaskMap guided(const MaskMap &map, int radius, float epsilon) const;
    // 8-bit grey.
    QImage grey(const MaskMap &map) const;

private:
    QImage m_image;
    MaskMap m_red, m_green, m_blue, m_luma;
};

namespace MaskMaps
{
// 0 up to `from`, 1 beyond `to`, and a soft curve in between.
inline float smooth(float value, float from, float to)
{
    const float t = std::clamp((value - from) / (to - from), 0.f, 1.f);
    return t * t * (3 - 2 * t);
}
// Bands of rows, side by side.
void inBands(int height, const std::function<void(int from, int to)> &body);
double mean(const MaskMap &map);
MaskMap resized(const MaskMap &map, const QSize &from, const QSize &to);
QImage grey(const MaskMap &map, const QSize &size);
} // namespace MaskMaps
