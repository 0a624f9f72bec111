#include "OKLab.h"

#include <algorithm>
#include <cmath>

double OKLab::decoded(double value)
{
    return value <= 0.04045 ? value / 12.92 : std::pow((value + 0.055) / 1.055, 2.4);
}

double OKLab::encoded(double light)
{
    return light <= 0.0031308 ? 12.92 * light : 1.055 * std::pow(light, 1 / 2.4) - 0.055;
}

ColorTriple OKLab::fromLinear(const ColorTriple &light)
{
    const auto &[r, g, b] = light;
    const double l = std::cbrt(0.4122214708 * r + 0.5363325363 * g + 0.0514459929 * b);
    const double m = std::cbrt(0.2119034982 * r + 0.6806995451 * g + 0.1073969566 * b);
    const double s = std::cbrt(0.0883024619 * r + 0.2817188376 * g + 0.6299787005 * b);
    return {0.2104542553 * l + 0.7936177850 * m - 0.0040720468 * s,
            1.9779984951 * l - 2.4285922050 * m + 0.4505937099 * s,
            0.0259040371 * l + 0.7827717662 * m - 0.8086757660 * s};
}

ColorTriple OKLab::toLinear(const ColorTriple &lab)
{
    const auto &[lightness, a, b] = lab;
    const auto cube = [](double value) { return value * value * value; };
    const double l = cube(lightness + 0.3963377774 * a + 0.2158037573 * b);
    const double m = cube(lightness - 0.1055613458 * a - 0.0638541728 * b);
    const double s = cube(lightness - 0.0894841775 * a - 1.2914855480 * b);
    return {4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s,
            -1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s,
            -0.0041960863 * l - 0.7034186147 * m + 1.7076147010 * s};
}

ColorTriple OKLab::fromPixel(const ColorTriple &pixel)
{
    return fromLinear({decoded(pixel.x), decoded(pixel.y), decoded(pixel.z)});
}

ColorTriple OKLab::toPixel(const ColorTriple &lab)
{
    const auto shown = [](double light) { return std::clamp(encoded(std::max(0.0, light)), 0.0, 1.0); };
    const ColorTriple light = toLinear(lab);
    return {shown(light.x), shown(light.y), shown(light.z)};
}

double OKLab::hueOf(const ColorTriple &lab)
{
    const double hue = std::atan2(lab.z, lab.y) * 180 / M_PI;
    return hue < 0 ? hue + 360 : hue;
}

double OKLab::chromaOf(const ColorTriple &lab)
{
    return std::hypot(lab.y, lab.z);
}

ColorTriple OKLab::swatch(double hue, double lightness, double chroma)
{
    const double angle = hue * M_PI / 180;
    return toPixel({lightness, chroma * std::cos(angle), chroma * std::sin(angle)});
}
