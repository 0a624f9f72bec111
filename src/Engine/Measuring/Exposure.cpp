#include "Engine/Measuring/Exposure.h"

#include "Platform/System/ProcessorVersions.h"

#include <algorithm>
#include <numeric>

static constexpr int Side = 256;

NativeQuality::Exposure NativeQuality::exposure(const QImage &image)
{
    return exposure(resizeArea(image, Side, Side));
}

NativeQuality::Exposure NativeQuality::exposure(const Plane &grey)
{
    const Plane small = resizeArea(grey, Side, Side).roundedToBytes();
    const double count = double(small.values.size());
    return {std::accumulate(small.values.begin(), small.values.end(), 0.) / count / 255,
            double(std::ranges::count_if(small.values, [](float value) { return value >= 250; })) / count,
            double(std::ranges::count_if(small.values, [](float value) { return value <= 5; })) / count};
}

FOR_EACH_PROCESSOR static void addTo(std::vector<int> &sums, const uchar *values)
{
    for (size_t i = 0; i < sums.size(); ++i)
        sums[i] += values[i];
}

NativeQuality::Lights NativeQuality::lights(const QImage &image)
{
    if (image.isNull())
        return {};
    std::vector<double> strongest;                       // of the colours, at each place
    std::vector<int> columns(size_t(image.width()) * 4); // sums of the rows that make one of 256
    for (int row = 0; row < Side; ++row) {
        const int top = image.height() * row / Side, bottom = std::max(top + 1, image.height() * (row + 1) / Side);
        std::ranges::fill(columns, 0);
        for (int y = top; y < bottom; ++y)
            addTo(columns, image.constScanLine(y));
        for (int column = 0; column < Side; ++column) {
            const int left = image.width() * column / Side;
            const int right = std::max(left + 1, image.width() * (column + 1) / Side);
            int sums[3] = {};
            for (int x = left; x < right; ++x) {
                for (int i = 0; i < 3; ++i)
                    sums[i] += columns[size_t(x * 4 + i)];
            }
            const int count = (bottom - top) * (right - left);
            strongest.push_back(*std::ranges::max_element(sums) / double(count));
        }
    }
    const auto blown = std::ranges::count_if(strongest, [](double value) { return value >= 253; });
    const auto brightest = strongest.end() - std::ptrdiff_t(strongest.size() / 200);
    std::ranges::nth_element(strongest, brightest);
    return {*brightest / 255, double(blown) / double(strongest.size())};
}
