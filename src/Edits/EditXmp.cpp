#include "EditXmp.h"

#include "Edits/DevelopSettings.h"
#include "Edits/EditJson.h"
#include "Edits/LocalXMP.h"
#include "Platform/Metadata/Orientation.h"
#include "Platform/Metadata/XmpTree.h"

#include <algorithm>

namespace
{
const XmpName editName{Xmp::Quirn, "Edit"};
// The orientation that the file had when the edit was written: another program may turn the photo afterwards.
const XmpName orientationName{Xmp::Quirn, "Orientation"};
// Tells frames that are noted as in other programs from those that this one wrote before it did so.
const XmpName frameName{Xmp::Quirn, "CropFrame"};

struct Record {
    PhotoEdit edit;
    int orientation = 1;
};

DevelopSettings::Lookup settingsOf(const XmpTree &tree)
{
    return [&tree](const QByteArray &name) { return tree.text({Xmp::CameraRaw, name}); };
}

std::optional<Record> recordIn(const XmpTree &tree)
{
    const auto text = tree.text(editName);
    const auto edit = text ? EditJson::read(*text) : std::nullopt;
    const int orientation = tree.text(orientationName).value_or(QString()).toInt();
    return edit && orientation >= 1 && orientation <= 8 ? std::optional<Record>({*edit, orientation}) : std::nullopt;
}

// Ours is relative to how the photo was shot. An edit without one leaves what another program set.
bool isOthersBalance(const DevelopSettings::Value &own, const XmpTree &tree)
{
    const XmpName balance{Xmp::CameraRaw, "WhiteBalance"};
    return own.first == balance.name && own.second == QLatin1String("As Shot") && tree.text(balance);
}

StoredPicture::Frame frameIn(const XmpTree &tree)
{
    // Programs that note frames by their corners also say their own version.
    const bool hasCorners = tree.value(frameName) || tree.value({Xmp::CameraRaw, "Version"});
    return hasCorners ? StoredPicture::Frame::Corners : StoredPicture::Frame::Upright;
}

QList<DevelopSettings::Value> valuesOf(const Record &record, StoredPicture picture)
{
    picture.orientation = record.orientation;
    return DevelopSettings::xmpValues(record.edit, picture);
}

// Whether the settings are those that were written with the record.
bool isCurrent(const Record &record, const XmpTree &tree, const StoredPicture &picture)
{
    const auto areIn = [&](const QList<DevelopSettings::Value> &values) {
        return std::all_of(values.begin(), values.end(), [&](const DevelopSettings::Value &one) {
            return tree.text({Xmp::CameraRaw, one.first}) == one.second || isOthersBalance(one, tree);
        });
    };
    StoredPicture whole = picture; // as earlier versions took each photo for all that the sensor saw
    whole.pixels = [&] { return StoredPicture::Pixels(picture.pixels ? picture.pixels().size : QSizeF()); };
    return LocalXMP::tonesIn(tree) == LocalXMP::tonesOf(record.edit) &&
           (areIn(valuesOf(record, picture)) || areIn(valuesOf(record, whole)));
}

PhotoEdit displayed(const Record &record, int orientation)
{
    if (const auto turns = Orientation::turnsBetween(record.orientation, orientation))
        return record.edit.turned(*turns);
    // Mirrored since: nothing in it lies where it lay.
    PhotoEdit edit = record.edit;
    const auto mirrored = [&](const Crop &crop) { return crop.stored(record.orientation).reoriented(orientation); };
    if (edit.crop)
        edit.crop = mirrored(*edit.crop);
    for (FaceAdjustment &one : edit.faceAdjustments) {
        if (one.target.rect)
            one.target.rect = mirrored({*one.target.rect}).rect;
    }
    edit.upright.reset();
    edit.uprightOnceTurned.reset();
    return edit.quantized();
}
} // namespace

std::optional<PhotoEdit> EditXmp::read(const XmpTree &tree, StoredPicture picture)
{
    if (DevelopSettings::isApplied(settingsOf(tree)))
        return {};
    picture.frame = frameIn(tree);
    if (const auto record = recordIn(tree); record && isCurrent(*record, tree, picture))
        return displayed(*record, picture.orientation);
    return LocalXMP::includingLocalEdits(DevelopSettings::fromXMP(picture, settingsOf(tree)), tree);
}

std::optional<PhotoEdit> EditXmp::written(const XmpTree &tree, int orientation)
{
    const auto record = recordIn(tree);
    return record && !DevelopSettings::isApplied(settingsOf(tree)) ? std::optional(displayed(*record, orientation))
                                                                   : std::nullopt;
}

void EditXmp::write(const PhotoEdit &wanted, const StoredPicture &picture, XmpTree &tree)
{
    PhotoEdit edit = wanted.quantized();
    edit.promised.reset(); // is kept where it was made
    const auto values = DevelopSettings::xmpValues(edit, picture);
    if (DevelopSettings::isApplied(settingsOf(tree))) {
        // These settings tell how the pixels came about. Beside ours, other programs would apply them once more.
        tree.removeAll(Xmp::CameraRaw);
    } else if (const auto before = recordIn(tree)) {
        // A balance in degrees was there before ours and holds without it.
        const bool hasDegrees = bool(tree.text({Xmp::CameraRaw, "Temperature"}));
        for (const auto &[name, value] : valuesOf(*before, {0, picture.pixels, frameIn(tree)})) {
            if (tree.text({Xmp::CameraRaw, name}) == value && !(hasDegrees && name == "WhiteBalance"))
                tree.remove({Xmp::CameraRaw, name});
        }
    }
    for (const auto &one : values) {
        if (!isOthersBalance(one, tree))
            tree.set({Xmp::CameraRaw, one.first}, one.second);
    }
    tree.set(frameName, QStringLiteral("Corners"));
    LocalXMP::write(edit, tree);
    if (const auto text = EditJson::json(edit)) {
        tree.set(editName, *text);
        tree.set(orientationName, QString::number(picture.orientation));
    }
}
