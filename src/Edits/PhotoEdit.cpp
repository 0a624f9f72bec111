#include "PhotoEdit.h"

#include "Edits/LocalAreas.h"
#include "Photos/Face.h"
#include "Platform/System/Json.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace
{
double rounded(double value, double parts)
{
    return std::round(value * parts) / parts;
}

Crop quantized(const Crop &crop)
{
    constexpr double millionths = 1000000;
    const QRectF rect = crop.rect.normalized();
    return {QRectF(rounded(rect.x(), millionths), rounded(rect.y(), millionths), rounded(rect.width(), millionths),
                   rounded(rect.height(), millionths)),
            rounded(crop.angle, 100)};
}

LocalEdit quantized(LocalEdit edit)
{
    edit.manual = edit.manual.quantized();
    if (edit.automatic)
        edit.automatic = edit.automatic->quantized();
    if (edit.level)
        edit.level = rounded(std::clamp(*edit.level, -1.0, 1.0), 100);
    return edit;
}

// All faces first, then from left to right.
bool isBefore(const FaceAdjustment &a, const FaceAdjustment &b)
{
    const auto placeOf = [](const FaceTarget &target) {
        const QPointF center = target.rect ? target.rect->center() : QPointF();
        return std::tuple(target.rect.has_value(), center.x(), center.y(), Json::nameOf(target.part));
    };
    return placeOf(a.target) < placeOf(b.target);
}

std::optional<Crop> realCrop(const std::optional<Crop> &crop)
{
    return crop && !crop->isFull() ? crop : std::nullopt;
}
} // namespace

Tone PhotoEdit::resolve(const Tone &manual, const std::optional<Tone> &automatic, double amount)
{
    if (!automatic || !(amount > 0))
        return manual;
    Tone result;
    for (const AdjustmentInfo &info : AdjustmentInfo::all())
        result.*info.value = info.quantized(manual.*info.value + *automatic.*info.value * amount);
    return result;
}

Tone PhotoEdit::areaAuto(LocalArea area) const
{
    const auto edit = areas.constFind(area);
    if (edit == areas.cend())
        return {};
    if (edit->intent && edit->level) {
        const double level = std::clamp(*edit->level, -1.0, 1.0);
        return (level >= 0 ? edit->intent->right.scaled(level) : edit->intent->left.scaled(-level)).quantized();
    }
    return edit->automatic ? edit->automatic->scaled(autoAmount) : Tone();
}

Tone PhotoEdit::localTone(LocalArea area) const
{
    const auto edit = areas.constFind(area);
    return edit == areas.cend() ? Tone() : resolve(edit->manual, areaAuto(area), 1);
}

QList<LocalArea> PhotoEdit::maskedAreas() const
{
    const bool isMeasured = blackWhite && blackWhite->filter == MonochromeFilter::Auto;
    const auto isNeeded = [&](LocalArea area) {
        if (!localTone(area).isNeutral())
            return true;
        if (area == LocalArea::Faces)
            return hasFaceAdjustments() || (isMeasured && blackWhite->skin * blackWhite->amount != 0) ||
                   (grade && grade->isInEffect() && grade->skinSafe);
        return area == LocalArea::Sky && isMeasured && blackWhite->sky * blackWhite->amount != 0;
    };
    QList<LocalArea> needed;
    for (const LocalArea area : LocalAreas::all()) {
        if (isNeeded(area))
            needed.append(area);
    }
    return needed;
}

bool PhotoEdit::isNeutral() const
{
    return globalTone().isNeutral() && !realCrop(crop) && !upright && !blackWhite && depth.value_or(0) == 0 &&
           !(grade && grade->isInEffect()) && !hasFaceAdjustments() &&
           std::all_of(areas.keyBegin(), areas.keyEnd(), [&](LocalArea area) { return localTone(area).isNeutral(); });
}

bool PhotoEdit::looksSame(const PhotoEdit &other) const
{
    const std::optional<Crop> mine = realCrop(crop);
    const std::optional<Crop> theirs = realCrop(other.crop);
    if (mine.has_value() != theirs.has_value() || (mine && !mine->isClose(*theirs)))
        return false;
    const auto &all = LocalAreas::all();
    return globalTone() == other.globalTone() && upright == other.upright && blackWhite == other.blackWhite &&
           faceAdjustments == other.faceAdjustments && depth.value_or(0) == other.depth.value_or(0) &&
           grade == other.grade && std::all_of(all.begin(), all.end(), [&](LocalArea area) {
               return localTone(area) == other.localTone(area);
           });
}

PhotoEdit PhotoEdit::quantized() const
{
    PhotoEdit result = *this;
    result.manual = manual.quantized();
    if (automatic)
        result.automatic = automatic->quantized();
    result.autoAmount = rounded(std::clamp(autoAmount, 0.0, 1.0), 100);
    if (crop)
        result.crop = ::quantized(*crop);
    for (LocalEdit &edit : result.areas)
        edit = ::quantized(edit);
    for (FaceAdjustment &adjustment : result.faceAdjustments)
        adjustment.tone = adjustment.tone.quantized();
    result.faceAdjustments.removeIf([](const FaceAdjustment &one) { return one.tone.isNeutral(); });
    std::stable_sort(result.faceAdjustments.begin(), result.faceAdjustments.end(), isBefore);
    return result;
}

PhotoEdit PhotoEdit::turned(int turns) const
{
    PhotoEdit result = *this;
    if (result.crop)
        result.crop->rect = Face::turned(result.crop->rect.normalized(), turns);
    for (FaceAdjustment &adjustment : result.faceAdjustments) {
        if (adjustment.target.rect)
            adjustment.target.rect = Face::turned(adjustment.target.rect->normalized(), turns);
    }
    // Verticals lean the other way when they stand on their heads. Lying on their sides they are none, until somebody
    // turns them back.
    const auto overturn = [](std::optional<Upright> &upright) {
        if (upright)
            upright->convergence = -upright->convergence;
    };
    if (turns & 2) {
        overturn(result.upright);
        overturn(result.uprightOnceTurned);
    }
    if (turns & 1) {
        std::swap(result.upright, result.uprightOnceTurned);
        overturn(result.uprightOnceTurned);
    }
    return result;
}

QSizeF PhotoEdit::outputSize(const QSizeF &photo) const
{
    const std::optional<Crop> real = realCrop(crop);
    return real ? QSizeF(photo.width() * real->rect.width(), photo.height() * real->rect.height()) : photo;
}

bool PhotoEdit::hasFaceAdjustments() const
{
    return std::any_of(faceAdjustments.begin(), faceAdjustments.end(),
                       [](const FaceAdjustment &one) { return !one.tone.isNeutral(); });
}

Tone PhotoEdit::faceTone(const FaceTarget &target) const
{
    if (target.isFacesArea())
        return localTone(LocalArea::Faces);
    const auto found = std::find_if(faceAdjustments.begin(), faceAdjustments.end(),
                                    [&](const FaceAdjustment &one) { return one.target.sameScope(target); });
    return found == faceAdjustments.end() ? Tone() : found->tone;
}

void PhotoEdit::setFaceTone(const Tone &tone, const FaceTarget &target)
{
    if (target.isFacesArea()) {
        const Tone found = areaAuto(LocalArea::Faces);
        Tone &manualTone = areas[LocalArea::Faces].manual;
        for (const AdjustmentInfo &info : AdjustmentInfo::all())
            manualTone.*info.value = info.quantized(tone.*info.value - found.*info.value);
        return;
    }
    // A face keeps the box under which it was first adjusted.
    const auto first = std::find_if(faceAdjustments.begin(), faceAdjustments.end(),
                                    [&](const FaceAdjustment &one) { return one.target.sameScope(target); });
    const FaceTarget kept = first == faceAdjustments.end() ? target : first->target;
    resetFace(target);
    if (!tone.isNeutral())
        faceAdjustments.append({kept, tone.quantized()});
}

void PhotoEdit::resetFace(const FaceTarget &target)
{
    if (target.isFacesArea())
        areas.remove(LocalArea::Faces);
    else
        faceAdjustments.removeIf([&](const FaceAdjustment &one) { return one.target.sameScope(target); });
}

void PhotoEdit::applyAuto(const AutoAdjustment &found, double amount,
                          const std::optional<QMap<LocalArea, double>> &levels, bool global)
{
    if (global) {
        automatic = found.tone;
        autoAmount = amount;
    }
    for (const LocalArea area : LocalAreas::all()) {
        LocalEdit edit;
        edit.manual = areas.value(area).manual;
        if (const auto intent = found.intents.constFind(area); intent != found.intents.cend()) {
            edit.intent = *intent;
            if (!levels)
                edit.level = intent->pick;
            else if (levels->contains(area))
                edit.level = levels->value(area);
        }
        if (edit.intent || !edit.manual.isNeutral())
            areas[area] = edit;
        else
            areas.remove(area);
    }
    promised.reset();
}

void PhotoEdit::keepPromise(const AutoAdjustment &found)
{
    if (const auto kept = std::exchange(promised, {}))
        applyAuto(found, autoAmount, kept->levels, kept->global);
}

void PhotoEdit::removeAuto()
{
    promised.reset();
    automatic.reset();
    autoAmount = 0;
    for (LocalEdit &edit : areas) {
        edit.automatic.reset();
        edit.level.reset();
    }
    areas.removeIf([](const auto &entry) { return entry.value().manual.isNeutral(); });
}

void PhotoEdit::applyRecommendedAreaAuto(LocalArea area)
{
    const auto edit = areas.find(area);
    if (edit == areas.end() || !edit->intent)
        return;
    edit->level = edit->intent->pick;
    edit->automatic.reset();
}
