/*
 * Develops a picture with straightforward loops, as a reference for the fast renderer. The
 * constructor decodes the pixels to linear light, adjust() and deepen() change them in place, and
 * image() encodes them again. The steps share the three channels, so their order counts. Most of
 * them compare a pixel with a blurred surrounding from blurred() or base() and turn the result
 * into one gain for all three channels, which keeps their ratios.
 */
#pragma once

#include "Edits/OKLab.h"
#include "Edits/Tone.h"
#include "Rendering/Looks/ToneCube.h"

#include <QImage>
#include <algorithm>
#include <array>
#include <cmath>

// The filters as they are defined, pixel by pixel, in double precision and as slow as that is.
class SlowDevelopment
{
public:
    using Numbers = std::vector<double>;

    explicit SlowDevelopment(const QImage &image) : m_width(image.width()), m_height(image.height())
    {
        for (int y = 0; y < m_height; ++y) {
            for (int x = 0; x < m_width; ++x) {
                const QRgb pixel = image.pixel(x, y);
                const int values[] = {qRed(pixel), qGreen(pixel), qBlue(pixel)};
                for (size_t c = 0; c < 3; ++c)
                    m_channels[c].push_back(OKLab::decoded(values[c] / 255.));
            }
        }
    }

    void adjust(const Tone &tone)
    {
        const double longSide = std::max(m_width, m_height);
        // The order matters: recover() needs the values that exposure pushed above 1, and look()
        // cuts them off. Sharpening comes last and works on the finished tones.
        for (size_t i = 0; i < m_channels[0].size(); ++i)
            multiply(i, std::exp2(tone.exposure));
        recover(tone);
        // Without a cube there is nothing to look up, and the step is left out.
        if (const Drawing::Cube cube = ToneCube::data(tone))
            look(*cube);
        // The widths follow the long side, so that a photo looks alike at any size: 333 pixels
        // give a sigma of 4 here, and in the next line the minimum of 1.
        sharpen(.45 * tone.clarity / 100 + .25 * std::max(0., tone.dehaze) / 100, .012 * longSide);
        sharpen(.7 * tone.texture / 100, std::max(1., .0012 * longSide));
    }

    void deepen(double amount)
    {
        for (Numbers &channel : m_channels) {
            const Numbers broad = base(channel, .02, .012);
            // The first term strengthens what differs from the surrounding, the second pulls the
            // surrounding towards 0.18. With an amount of 0.6, a value of 0.5 around 0.4 becomes
            // 0.5 + 0.054 - 0.0396 = 0.5144.
            for (size_t i = 0; i < broad.size(); ++i)
                channel[i] += .9 * amount * (channel[i] - broad[i]) + .3 * amount * (.18 - broad[i]);
        }
    }

    QImage image() const
    {
        QImage result(m_width, m_height, QImage::Format_RGB32);
        const auto byte = [&](size_t c, size_t i) {
            // Values may lie outside 0 to 1 until here; adding 0.5 makes the cut to int round to
            // the nearest byte.
            return int(OKLab::encoded(std::clamp(m_channels[c][i], 0., 1.)) * 255 + .5);
        };
        for (int y = 0; y < m_height; ++y) {
            for (int x = 0; x < m_width; ++x) {
                const auto i = size_t(y * m_width + x);
                result.setPixel(x, y, qRgb(byte(0, i), byte(1, i), byte(2, i)));
            }
        }
        return result;
    }

private:
    size_t at(int x, int y) const
    {
        // Places outside the picture take the nearest pixel of the border, so the blur needs no
        // special case there.
        return size_t(std::clamp(y, 0, m_height - 1) * m_width + std::clamp(x, 0, m_width - 1));
    }

    // A Gaussian blur in two passes, along the rows and then down the columns of that result,
    // which equals the full square window. Sigma has to be above 0, as the weights divide by it.
    Numbers blurred(Numbers values, double sigma) const
    {
        // Beyond four sigma a weight is below 0.0004 of the middle one, so cutting it off hardly
        // shows.
        const int reach = int(4 * sigma) + 1;
        for (const bool isDown : {false, true}) {
            Numbers out(values.size());
            for (int y = 0; y < m_height; ++y) {
                for (int x = 0; x < m_width; ++x) {
                    double sum = 0;
                    double weights = 0;
                    for (int i = -reach; i <= reach; ++i) {
                        const double weight = std::exp(-i * i / (2 * sigma * sigma));
                        weights += weight;
                        sum += weight * values[isDown ? at(x, y + i) : at(x + i, y)];
                    }
                    out[at(x, y)] = sum / weights;
                }
            }
            values = out;
        }
        return values;
    }

    // A guided filter with the picture as its own guide: it smooths even parts and keeps strong
    // edges. Each place gets a line, slope * value + offset, and the lines are blurred before they
    // are applied.
    Numbers base(const Numbers &in, double radius, double edge) const
    {
        // A box that reaches r to both sides has a standard deviation of r / sqrt(3), so this
        // Gaussian spreads as far as such a box.
        const double sigma = radius * std::max(m_width, m_height) / std::sqrt(3.);
        Numbers squares = in;
        for (double &value : squares)
            value *= value;
        Numbers mean = blurred(in, std::max(1., sigma));
        Numbers slope = blurred(squares, std::max(1., sigma));
        for (size_t i = 0; i < in.size(); ++i) {
            const double variance = slope[i] - mean[i] * mean[i];
            // Where the variance is far above edge, the slope nears 1 and the value stays; where
            // it is far below, the mean takes over. A variance equal to edge gives 0.5.
            slope[i] = variance / (variance + edge);
            // From here on mean holds the offset of the line, so the variance has to be taken
            // before.
            mean[i] *= 1 - slope[i];
        }
        mean = blurred(mean, std::max(1., sigma));
        slope = blurred(slope, std::max(1., sigma));
        for (size_t i = 0; i < in.size(); ++i)
            mean[i] += slope[i] * in[i];
        return mean;
    }

    Numbers lightness() const
    {
        Numbers out;
        // The square root of the luminance is closer to how bright things look. Gains that are
        // found on this scale have to be squared before they are applied to linear light.
        for (size_t i = 0; i < m_channels[0].size(); ++i)
            out.push_back(std::sqrt(
                std::max(0., .2126 * m_channels[0][i] + .7152 * m_channels[1][i] + .0722 * m_channels[2][i])));
        return out;
    }

    void multiply(size_t i, double gain)
    {
        for (Numbers &channel : m_channels)
            channel[i] *= gain;
    }

    void recover(const Tone &tone)
    {
        const Numbers broad = base(lightness(), .006, .01);
        // Where white ends up on the scale of lightness: two stops multiply the light by 4 and the
        // lightness by 2.
        const double white = std::exp2(std::max(tone.exposure, 0.) / 2);
        for (size_t i = 0; i < broad.size(); ++i) {
            const double bright = std::clamp(broad[i] / white, 0., 1.);
            // Strongest in black and gone at 1: with shadows at 50, black gets 1 + 0.45, squared a
            // gain of about 2.1.
            const double shadows = .9 * tone.shadows / 100 * std::pow(1 - std::clamp(broad[i], 0., 1.), 3);
            const double highlights = .85 * tone.highlights / 100 * 2.5 * std::pow(bright, 3) * (1 - bright);
            // Brings back what exposure pushed beyond white. With two stops and highlights at
            // -100, the brightest part has bright = 1 and is divided by 2, squared 4, which undoes
            // the exposure.
            const double recovered = 1 - (white - 1) * tone.highlights / 100 * bright * bright;
            multiply(i, std::pow((1 + shadows + highlights) / recovered, 2));
        }
    }

    void sharpen(double amount, double sigma)
    {
        const Numbers light = lightness();
        // Taken from the whole picture before the first pixel changes, so that no pixel sees a
        // neighbour that is already sharpened.
        const Numbers around = blurred(light, sigma);
        for (size_t i = 0; i < light.size(); ++i) {
            // The small offset keeps the divisor above 0 in black, as long as amount lies between
            // -1 and 1.
            const double l = light[i] + .01;
            const double m = around[i] + .01;
            // Even parts have l = m and a gain of 1. With an amount of 0.5, l = 0.6 and m = 0.4
            // give 1.1 / 0.9, squared about 1.49.
            multiply(i, std::pow(((1 + amount) * l + (1 - amount) * m) / ((1 - amount) * l + (1 + amount) * m), 2));
        }
    }

    // Looks colours up in a cube of 33 points per axis with four floats each, red running fastest.
    // It blends four corners of the cell, walking from its lowest to its highest corner along the
    // axis with the largest share first.
    void look(const std::vector<float> &points)
    {
        for (size_t i = 0; i < m_channels[0].size(); ++i) {
            std::array<std::pair<double, size_t>, 3> axes; // the share of the way to the next point, and the step to it
            size_t at = 0;
            size_t step = 1;
            for (size_t c = 0; c < 3; ++c, step *= 33) {
                const double place = OKLab::encoded(std::clamp(m_channels[c][i], 0., 1.)) * 32;
                // A value of 1 gives place 32, which counts as the end of cell 31, so the next
                // point still exists.
                const auto cell = size_t(std::min(place, 31.));
                axes[c] = {place - double(cell), step};
                at += cell * step;
            }
            std::ranges::sort(axes, std::greater());
            // The four shares add up to 1: 0.7, 0.5 and 0.2 along the axes give 0.3, 0.2, 0.3 and
            // 0.2. Two equal axes give a share of 0, so their order doesn't matter.
            const double shares[] = {1 - axes[0].first, axes[0].first - axes[1].first, axes[1].first - axes[2].first,
                                     axes[2].first};
            std::array<double, 3> sums{};
            for (size_t corner = 0; corner < 4; ++corner) {
                for (size_t c = 0; c < 3; ++c)
                    sums[c] += shares[corner] * double(points[4 * at + c]);
                // The fourth corner is the last one, and there is no fourth axis to step along.
                at += corner < 3 ? axes[corner].second : 0;
            }
            // The cube is addressed with encoded values and holds encoded ones, so the result goes
            // back to linear light.
            for (size_t c = 0; c < 3; ++c)
                m_channels[c][i] = OKLab::decoded(sums[c]);
        }
    }

    int m_width, m_height;
    // Red, green and blue in linear light, each row by row, so that y * m_width + x finds the same
    // pixel in all three.
    std::array<Numbers, 3> m_channels;
};
