/*
 * Turns an edit into groups of drawing steps, each with the mask it applies to. Slider values are
 * made finite, held within their limits and scaled to the strengths that the steps take; neutral
 * ones leave nothing behind. Masks come from what was found in the photo, and an area without one
 * is left out instead of being drawn everywhere. The chain keeps its groups in the order of the
 * calls and gives them away at the end.
 */
#include "EditChain.h"

#include "Edits/LocalAreas.h"
#include "Rendering/Looks/LookCube.h"
#include "Rendering/Looks/ToneCube.h"
#include "Rendering/MaskHighlight.h"

#include <cmath>

using namespace Drawing;

namespace
{
std::vector<std::unique_ptr<Step>> stepsOf(const Tone &tone)
{
    std::vector<std::unique_ptr<Step>> steps;
    if (tone.exposure != 0)
        steps.push_back(Steps::exposure(tone.exposure));
    // Highlights count here only below 0: -100 becomes a strength of 0.85, while +50 becomes 0.
    if (tone.highlights < 0 || tone.shadows != 0)
        steps.push_back(Steps::highlightsShadows(-0.85 * std::min(0., tone.highlights) / 100, 0.9 * tone.shadows / 100,
                                                 tone.exposure));
    if (Cube cube = ToneCube::data(tone))
        steps.push_back(Steps::colorCube(std::move(cube)));
    // Clarity and dehaze share one step: clarity 100 and dehaze 40 make 0.45 + 0.1 = 0.55. A
    // negative dehaze adds nothing to it.
    const double clarity = 0.45 * tone.clarity / 100 + 0.25 * std::max(0., tone.dehaze) / 100;
    if (clarity != 0)
        steps.push_back(Steps::clarity(clarity));
    if (tone.texture != 0)
        steps.push_back(Steps::texture(0.7 * tone.texture / 100));
    return steps;
}

// Edits from a strange database can hold anything.
Tone sound(Tone tone)
{
    for (const AdjustmentInfo &info : AdjustmentInfo::all()) {
        // This comes before the clamp, which would hand NaN back unchanged. Infinity becomes 0 as
        // well, not the limit.
        if (!std::isfinite(tone.*info.value))
            tone.*info.value = 0;
        tone.*info.value = std::clamp(tone.*info.value, -info.limit, info.limit);
    }
    return tone;
}

// Soft ellipses, for faces that are known by their boxes only.
Mask ellipses(const QList<QRectF> &faces)
{
    static const auto ellipse = [] {
        constexpr int side = 128;
        constexpr float core = 0.55f; // fully covered
        Channel channel(side, side);
        for (int y = 0; y < side; ++y) {
            for (int x = 0; x < side; ++x) {
                // Distance from the centre, with 1 at the rim: up to 0.55 the level is 1, at 0.775
                // it is 0.5, and the clamp holds the corners at 0.
                const float away = std::hypot(float(x) + .5f - side / 2, float(y) + .5f - side / 2) / (side / 2);
                channel.row(y)[x] = std::clamp((1 - away) / (1 - core), 0.f, 1.f);
            }
        }
        return std::make_shared<const MaskLevels>(std::move(channel));
    }();
    Mask mask;
    for (const QRectF &face : faces) {
        const double w = 0.62 * face.width();
        const double h = 0.75 * face.height();
        mask.addPatch({face.center().x() - w, face.center().y() - h, 2 * w, 2 * h}, ellipse);
    }
    return mask;
}

// A mask that is everywhere would put a local change on the whole photo, so it counts as no mask
// at all.
std::optional<Mask> known(const Mask &mask)
{
    return mask.isEverywhere() ? std::nullopt : std::optional(mask);
}

std::optional<Mask> maskOf(LocalArea area, const EditMasks &masks)
{
    // Faces without a found mask fall back to ellipses around their boxes; other areas are then
    // skipped.
    const auto found = masks.areas.constFind(area);
    if (found != masks.areas.cend())
        return known(Mask(MaskLevels::of(found->image), found->inverted));
    return area == LocalArea::Faces ? known(ellipses(masks.faceRects)) : std::nullopt;
}

std::optional<Mask> maskOf(const FaceTarget &target, const EditMasks &masks)
{
    if (target.isFacesArea())
        return maskOf(LocalArea::Faces, masks);
    QList<FaceRegionMasks> regions = masks.faceRegions;
    if (target.rect) {
        QList<QRectF> rects;
        for (const FaceRegionMasks &region : regions)
            rects.append(region.rect);
        // An index below 0 means no match: the list is emptied, so that a tone for one face
        // doesn't land on the others.
        const int index = target.regionIndex(rects);
        regions = index < 0 ? QList<FaceRegionMasks>() : regions.mid(index, 1);
    }
    Mask mask;
    for (const FaceRegionMasks &region : regions) {
        if (auto levels = MaskLevels::of(region.part(target.part)); levels && !region.rect.isEmpty())
            mask.addPatch(region.rect, std::move(levels));
    }
    return known(mask);
}

class Chain
{
public:
    // Keeps a reference: the masks must outlive the chain.
    explicit Chain(const EditMasks &masks) : m_masks(masks) {}

    void add(const Tone &tone, const Mask &mask = {})
    {
        // A tone without steps adds no group. So a neutral edit leaves the list empty, and the
        // renderer can do with a cut or a warp.
        if (auto steps = stepsOf(sound(tone)); !steps.empty())
            m_result.push_back({std::move(steps), mask});
    }
    void add(std::unique_ptr<Step> step, const Mask &mask = {})
    {
        m_result.emplace_back().steps.push_back(std::move(step));
        m_result.back().mask = mask;
    }

    void addAreas(const PhotoEdit &edit)
    {
        for (auto area = edit.areas.cbegin(); area != edit.areas.cend(); ++area) {
            const Tone tone = edit.localTone(area.key());
            if (const auto mask = tone.isNeutral() ? std::nullopt : maskOf(area.key(), m_masks))
                add(tone, *mask);
        }
    }

    void addFaces(QList<FaceAdjustment> faces)
    {
        // Tones without a face box come first, those for a single face after them; within both
        // groups the order stays.
        std::ranges::stable_partition(faces, [](const FaceAdjustment &face) { return !face.target.rect; });
        for (const FaceAdjustment &face : std::as_const(faces)) {
            if (const auto mask = face.tone.isNeutral() ? std::nullopt : maskOf(face.target, m_masks))
                add(face.tone, *mask);
        }
    }

    void addBlackWhite(const BlackWhite &look)
    {
        add(Steps::colorCube(LookCube::of(look)));
        if (look.filter != MonochromeFilter::Auto)
            return;
        for (const auto &[area, exposure] : {std::pair(LocalArea::Sky, look.sky), {LocalArea::Faces, look.skin}}) {
            const double ev = look.amount * exposure;
            if (const auto mask = ev == 0 ? std::nullopt : maskOf(area, m_masks))
                add(Tone{.exposure = ev}, *mask);
        }
    }

    void addGrade(const ColorGrade &look)
    {
        if (!look.isInEffect())
            return;
        const auto skin = look.skinSafe ? maskOf(LocalArea::Faces, m_masks) : std::nullopt;
        // Skin keeps half of its own colour.
        add(Steps::colorCube(LookCube::of(look, skin.has_value())), skin ? skin->sparing(0.5) : Mask());
    }

    void addHighlight(LocalArea area)
    {
        // For faces, a chosen target takes the place of the whole area. Without a mask there is no
        // veil.
        const auto mask = area == LocalArea::Faces && m_masks.faceOverlay ? maskOf(*m_masks.faceOverlay, m_masks)
                                                                          : maskOf(area, m_masks);
        if (mask)
            add(Steps::veil(MaskHighlight::color, MaskHighlight::opacity), *mask);
    }

    Adjustments take() { return std::move(m_result); }

private:
    const EditMasks &m_masks;
    Adjustments m_result;
};
} // namespace

Adjustments EditChain::adjustments(const PhotoEdit &edit, const EditMasks &masks, std::optional<LocalArea> overlay)
{
    Chain chain(masks);
    chain.add(edit.globalTone());
    chain.addAreas(edit);
    chain.addFaces(edit.faceAdjustments);
    if (edit.blackWhite)
        chain.addBlackWhite(*edit.blackWhite);
    // Infinity is refused, since the clamp would turn it into full depth; 50 becomes 0.5.
    if (const double depth = edit.depth.value_or(0); depth != 0 && std::isfinite(depth))
        chain.add(Steps::depth(std::clamp(depth, -100., 100.) / 100));
    if (edit.grade)
        chain.addGrade(*edit.grade);
    // The veil comes last, so that the looks don't recolour it.
    if (overlay)
        chain.addHighlight(*overlay);
    return chain.take();
}
