#include "LocalXMP.h"

#include "Edits/DevelopSettings.h"
#include "Edits/EditJson.h"
#include "Edits/LocalAreas.h"

#include <algorithm>

namespace
{
const XmpName corrections{Xmp::CameraRaw, "MaskGroupBasedCorrections"};
const XmpName faces{Xmp::Quirn, "FaceAdjustments"};

// How the other program finds an area by itself.
struct Mask {
    LocalArea area;
    const char *name;
    const char *type;
    const char *category = nullptr;
    bool isInverted = false;
};

constexpr Mask masks[] = {
    {LocalArea::Subject, "Subject", "1"},
    {LocalArea::Background, "Background", "1", nullptr, true},
    {LocalArea::Sky, "Sky", "2"},
    {LocalArea::Vegetation, "Vegetation", "0", "50005"},
    {LocalArea::People, "Facial Skin", "3", "2"},
    {LocalArea::People, "Body Skin", "3", "4"},
    {LocalArea::People, "Hair", "3", "5"},
    {LocalArea::People, "Clothes", "3", "11"},
    {LocalArea::Faces, "Facial Skin", "3", "2"},
};

XmpValue maskValue(const Mask &mask)
{
    QList<std::pair<QByteArray, XmpValue>> fields{
        {"What", QStringLiteral("Mask/Image")},
        {"MaskActive", QStringLiteral("true")},
        {"MaskName", QString::fromLatin1(mask.name)},
        {"MaskBlendMode", QStringLiteral("0")},
        {"MaskInverted", mask.isInverted ? QStringLiteral("true") : QStringLiteral("false")},
        {"MaskValue", QStringLiteral("1")},
        {"MaskVersion", QStringLiteral("1")},
        {"MaskSubType", QString::fromLatin1(mask.type)},
        {"ReferencePoint", QStringLiteral("0.500000 0.500000")},
        {"ErrorReason", QStringLiteral("0")},
    };
    if (mask.category)
        fields.append({"MaskSubCategoryID", QString::fromLatin1(mask.category)});
    return XmpValue::structure(fields);
}

XmpValue correction(LocalArea area, const Tone &tone)
{
    QList<XmpValue> items;
    for (const Mask &mask : masks) {
        if (mask.area == area)
            items.append(maskValue(mask));
    }
    QList<std::pair<QByteArray, XmpValue>> fields{
        {"What", QStringLiteral("Correction")},
        {"CorrectionAmount", QStringLiteral("1")},
        {"CorrectionActive", QStringLiteral("true")},
        {"CorrectionName", LocalAreas::correctionName(area)},
        {"CorrectionMasks", XmpValue::list(XmpValue::Kind::Sequence, items)},
    };
    for (const Adjustment adjustment : LocalAreas::adjustments(area)) {
        const AdjustmentInfo &info = AdjustmentInfo::of(adjustment);
        const double value = std::clamp(tone.*info.value * info.localScale, -1.0, 1.0);
        fields.append({info.localSetting, QString::number(value, 'f', 6)});
    }
    return XmpValue::structure(fields);
}

QList<XmpValue> correctionsOf(const PhotoEdit &edit)
{
    QList<XmpValue> items;
    for (const LocalArea area : LocalAreas::all()) {
        if (const Tone tone = edit.localTone(area); !tone.isNeutral())
            items.append(correction(area, tone));
    }
    return items;
}

std::optional<LocalArea> areaOf(const XmpValue &item)
{
    const QString name = item.fieldText("CorrectionName");
    const auto &all = LocalAreas::all();
    const auto found =
        std::find_if(all.begin(), all.end(), [&](LocalArea area) { return LocalAreas::correctionName(area) == name; });
    return found == all.end() ? std::nullopt : std::optional(*found);
}

QMap<LocalArea, Tone> tonesOf(const QList<XmpValue> &items)
{
    QMap<LocalArea, Tone> tones;
    for (const XmpValue &item : items) {
        const auto area = areaOf(item);
        if (!area || item.fieldText("CorrectionActive").toLower() == QLatin1String("false"))
            continue;
        Tone tone;
        for (const Adjustment adjustment : LocalAreas::adjustments(*area)) {
            const AdjustmentInfo &info = AdjustmentInfo::of(adjustment);
            if (const auto value = DevelopSettings::number(item.fieldText(info.localSetting)))
                tone.*info.value = info.quantized(*value / info.localScale);
        }
        if (!tone.isNeutral())
            tones[*area] = tone;
    }
    return tones;
}
} // namespace

void LocalXMP::write(const PhotoEdit &edit, XmpTree &tree)
{
    const QList<FaceAdjustment> adjustments = edit.quantized().faceAdjustments;
    if (adjustments.isEmpty())
        tree.remove(faces);
    else
        tree.set(faces, EditJson::json(adjustments));
    tree.replaceItems(
        corrections, [](const XmpValue &item) { return areaOf(item).has_value(); }, correctionsOf(edit));
}

QMap<LocalArea, Tone> LocalXMP::tonesIn(const XmpTree &tree)
{
    const auto value = tree.value(corrections);
    return value && value->isList() ? ::tonesOf(value->items) : QMap<LocalArea, Tone>();
}

QMap<LocalArea, Tone> LocalXMP::tonesOf(const PhotoEdit &edit)
{
    return ::tonesOf(correctionsOf(edit));
}

std::optional<PhotoEdit> LocalXMP::includingLocalEdits(const std::optional<PhotoEdit> &edit, const XmpTree &tree)
{
    if (DevelopSettings::isApplied([&](const QByteArray &name) { return tree.text({Xmp::CameraRaw, name}); }))
        return edit;
    PhotoEdit result = edit.value_or(PhotoEdit());
    const QMap<LocalArea, Tone> tones = tonesIn(tree);
    for (auto tone = tones.begin(); tone != tones.end(); ++tone)
        result.areas.insert(tone.key(), {*tone});
    if (const auto text = tree.text(faces))
        result.faceAdjustments = EditJson::readFaces(*text).value_or(result.faceAdjustments);
    const bool isFound = edit || !tones.isEmpty() || result.hasFaceAdjustments();
    return isFound ? std::optional(result.quantized()) : std::nullopt;
}
