#pragma once

#include "Edits/ColorTriple.h"

#include <QImage>
#include <QList>
#include <QRectF>
#include <array>
#include <optional>

// How bright some pixels are, 0 to 1 as pixels have it.
class Brightness
{
public:
    void add(double light);
    // Below which that share of the pixels lies.
    double percentile(double share) const;
    // The share of the pixels that are brighter or darker than a limit after a change of exposure.
    double brighter(double limit, double ev) const;
    double darker(double limit, double ev) const;
    // As much of a wanted exposure, on top of another one, as turns hardly more of the pixels white.
    double unburnt(double wanted, double before) const;

private:
    std::array<int, 256> m_bins{};
    int m_count = 0;
};

// What one look at a small copy of a photo tells about its light. Brightness and colours are 0 to 1, as pixels have
// them.
class PictureMeasures
{
public:
    // faces: shares of the photo.
    PictureMeasures(const QImage &photo, const QList<QRectF> &faces);

    bool isEmpty() const { return m_count == 0; }

    const Brightness &light() const { return m_luma; }
    double percentile(double share) const { return m_luma.percentile(share); }
    // The same for the brightest channel of each pixel: lamps at night and red petals are bright too.
    double peak(double share) const { return m_peaks.percentile(share); }
    double chroma() const { return m_chroma; }

    // Whether there is enough skin to go by, and what it is like.
    bool usesFaces() const { return m_usesFaces; }
    double face(double share) const;
    // The stops that faces can be brightened. Their brightest spots tell how much light falls on them: the skin itself
    // may be dark.
    double faceRoom(double ev) const;
    double largestFace() const { return m_largestFace; } // share of the photo
    double skinChroma() const { return m_skinChroma; }
    const ColorTriple &skin() const { return m_skin; } // sum of its light
    // The brightness around the faces, if there is anything around them.
    std::optional<double> surround() const { return m_surround; }

    // Sums of light that tell the colour of the lamp: of nearly grey pixels when there are enough.
    bool isNeutral() const { return m_isNeutral; }
    const ColorTriple &cast() const { return m_isNeutral ? m_neutral : m_middle; }
    const ColorTriple &middle() const { return m_middle; }

    struct Area {
        double inside = 0;  // brightness
        double outside = 0; // the same elsewhere
        double saturation = 0;
        Brightness light;  // of what clearly belongs to it
        Brightness around; // of the rest
    };
    // Nothing when the area or the rest of the photo is too small to say.
    std::optional<Area> area(const QImage &mask) const;

private:
    struct Zone;
    void add(QRgb pixel, const Zone &zone);

    QImage m_small;
    int m_count = 0;
    Brightness m_luma, m_peaks;
    double m_chroma = 0;
    QList<double> m_faceLuma;
    bool m_usesFaces = false;
    double m_largestFace = 0;
    double m_skinChroma = 0;
    ColorTriple m_skin, m_neutral, m_middle;
    std::optional<double> m_surround;
    double m_surroundSum = 0;
    int m_surroundCount = 0;
    int m_neutralCount = 0;
    bool m_isNeutral = false;
};

namespace Light
{
constexpr double White = 0.97; // from here on nothing is left to see
double luma(const ColorTriple &pixel);
// A brightness as it is after a change of exposure.
double shifted(double value, double ev);
// The exposure that takes one brightness to another.
double stops(double to, double value);
} // namespace Light
