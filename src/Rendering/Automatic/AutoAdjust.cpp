#include "AutoAdjust.h"

#include "Rendering/Automatic/GlobalTone.h"

#include <cmath>

using Light::shifted;
using Light::stops;

namespace
{
// 1 while a brightness is below `start`, nothing from `end` on: the brightest areas are best left alone.
double fading(double light, double start, double end)
{
    return std::clamp((end - light) / (end - start), 0., 1.);
}

class Areas
{
public:
    Areas(const PictureMeasures &photo, double ev, double heldBack, AutoAdjustment &result)
        : m_photo(photo), m_ev(ev), m_heldBack(heldBack), m_result(result)
    {
        if (photo.usesFaces())
            m_faceRoom = photo.faceRoom(ev);
    }

    void judgeSky(const SkyMask &sky);
    void judgeVegetation(const AreaMask &vegetation);
    void judgeFaces();
    void judgeSubject(const PhotoMasks &masks);
    void judgePeople(const AreaMask &people);

private:
    // As it looks once the whole photo has its exposure.
    double seen(double light) const { return shifted(light, m_ev); }
    // As much light as the area can take at that level: white clothes keep their folds.
    double taken(const PictureMeasures::Area &area, double ev, double level) const
    {
        return area.light.unburnt(ev * level, m_ev) / level;
    }

    void add(LocalArea area, const Tone &left, const Tone &right, double pick)
    {
        const AreaIntent intent{left.quantized(), right.quantized(), std::round(pick * 100) / 100};
        m_result.intents[area] = intent;
        const double level = std::clamp(intent.pick, -1., 1.);
        const Tone tone = (level >= 0 ? intent.right.scaled(level) : intent.left.scaled(-level)).quantized();
        if (!tone.isNeutral())
            m_result.areas[area] = tone;
    }

    const PictureMeasures &m_photo;
    const double m_ev;
    const double m_heldBack;
    AutoAdjustment &m_result;
    double m_faceRoom = 1; // stops until faces are too bright
};

void Areas::judgeSky(const SkyMask &sky)
{
    const auto [red, green, blue] = sky.color;
    const double light = seen(sky.luma);
    const bool isGrey = std::max({red, green, blue}) - std::min({red, green, blue}) < 0.06;
    const bool isWarm = red > blue + 0.06;
    const bool isBlue = !isWarm && blue > red + 0.04;
    // Only a blue sky without sun and white clouds gets darker: they would turn grey.
    const auto area = m_photo.area(sky.image);
    const bool isDarkened = light > 0.55 && blue > red + 0.04 && area && area->light.brighter(Light::White, 0) < 0.01;
    const Tone left{
        .exposure = 0.15, .contrast = -15, .highlights = 15, .saturation = -20, .clarity = -20, .dehaze = -20};
    const Tone right{.exposure = isDarkened ? std::max(-0.4, stops(0.55, light)) : 0,
                     .contrast = isGrey ? 25. : 15.,
                     .highlights = light > 0.65 && isDarkened ? -60. : -35.,
                     .temperature = isWarm ? 12. : 0.,
                     .saturation = (isWarm   ? 25.
                                    : isBlue ? 30.
                                             : 0.) *
                                   std::clamp((light - 0.15) / 0.25, 0., 1.), // dim colours soon are too much
                     .clarity = 25,
                     .dehaze = isGrey ? 40. : 30.};
    const double strength = sky.coverage < 0.1 ? 0.7 : 1;
    add(LocalArea::Sky, left.scaled(strength), right.scaled(strength), 0.35 * fading(light, 0.82, 0.97));
}

void Areas::judgeVegetation(const AreaMask &vegetation)
{
    const auto area = m_photo.area(vegetation.image);
    if (!area)
        return;
    const double light = seen(area->inside);
    const bool isColorful = area->saturation > 0.65;
    const double ev = light > 0.65 ? -0.1 : light < 0.3 ? std::min(0.25, stops(0.32, light)) : 0;
    add(LocalArea::Vegetation, {.contrast = -6, .saturation = -20, .texture = -10, .clarity = -10},
        {.exposure = ev,
         .contrast = 6,
         .highlights = light > 0.55 ? -20. : -10.,
         .shadows = light < 0.35 ? 18. : 8.,
         .saturation = isColorful ? 8. : 18.,
         .texture = 10,
         .clarity = 8},
        isColorful     ? 0.12
        : light < 0.25 ? 0.35
                       : 0.25);
}

void Areas::judgeFaces()
{
    if (!m_photo.usesFaces())
        return;
    const double face = seen(m_photo.face(0.5));
    const double surround = m_photo.surround() ? seen(*m_photo.surround()) : face;
    const double ev = std::min(m_faceRoom, std::clamp(stops(surround, face), 0.15, 0.6));
    const double level = face < 0.85 * surround ? 0.5 : m_photo.largestFace() >= 0.015 ? -0.35 : 0.15;
    add(LocalArea::Faces, {.saturation = m_photo.skinChroma() > 0.28 ? -15. : -5., .texture = -35, .clarity = -20},
        {.exposure = ev, .shadows = 25}, level);
    m_faceRoom -= std::max(0., ev * level); // people brighten their faces too
}

void Areas::judgeSubject(const PhotoMasks &masks)
{
    const double coverage = masks.subject->coverage;
    const auto area = coverage > 0.05 && coverage < 0.6 ? m_photo.area(masks.subject->image) : std::nullopt;
    if (!area)
        return;
    const double inside = seen(area->inside);
    const double outside = seen(area->outside);
    if (!masks.subjectIsPeople)
        add(LocalArea::Subject, {.exposure = -0.15, .contrast = -10, .saturation = -10, .clarity = -15},
            {.exposure = inside < outside + 0.1 ? 0.35 : 0.1,
             .contrast = 10,
             .saturation = 10,
             .texture = 10,
             .clarity = 20},
            0.35);
    // White backdrops stay white, and so do the sun and lamps: with less light they would turn grey.
    const double white = area->around.brighter(Light::White, m_ev);
    add(LocalArea::Background, {.exposure = -0.5, .contrast = -10, .saturation = -30, .clarity = -15},
        {.exposure = std::clamp(stops(0.5, outside), 0.2, 0.6), .shadows = 20, .saturation = 8},
        (coverage < 0.4 ? -0.3 : -0.1) * fading(outside, 0.6, 0.85) * fading(white, 0.002, 0.01));
}

void Areas::judgePeople(const AreaMask &people)
{
    const bool canTell = people.coverage > 0.03 && people.coverage < 0.9;
    const auto area = canTell ? m_photo.area(people.image) : std::nullopt;
    if (!area)
        return;
    const double lift = stops(seen(area->outside), seen(area->inside));
    const double level = lift > 0.25 ? 0.5 + 0.5 * std::min(1., m_heldBack) : 0.2;
    const double ev = taken(*area, std::min(std::clamp(lift, 0.25, 1.), m_faceRoom), level);
    const bool hasWhite = area->light.brighter(0.9, m_ev + ev * level) > 0.02;
    add(LocalArea::People, {.contrast = -10, .saturation = -8, .texture = -10, .clarity = -15},
        {.exposure = ev, .shadows = 30, .whites = hasWhite ? 0. : 10., .clarity = 10}, level);
}
} // namespace

double AutoAdjust::strengthOf(const PhotoEdit &edit)
{
    return edit.automatic || (edit.promised && edit.promised->global) ? edit.autoAmount : 0;
}

std::optional<AutoAdjustment> AutoAdjust::analyze(const QImage &photo, const QList<QRectF> &faces,
                                                  const PhotoMasks *masks, double globalAmount)
{
    const PictureMeasures measures(photo, faces);
    if (measures.isEmpty())
        return {};
    const GlobalTone global = GlobalTone::of(measures);
    AutoAdjustment result{.tone = global.tone, .usedFaces = measures.usesFaces()};
    Areas areas(measures, globalAmount * global.exposure, globalAmount * global.heldBack, result);
    areas.judgeFaces();
    if (!masks)
        return result;
    if (masks->sky)
        areas.judgeSky(*masks->sky);
    if (masks->vegetation)
        areas.judgeVegetation(*masks->vegetation);
    if (masks->subject)
        areas.judgeSubject(*masks);
    if (masks->people)
        areas.judgePeople(*masks->people);
    return result;
}
