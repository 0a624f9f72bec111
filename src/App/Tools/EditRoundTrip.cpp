/*
 * Puts a foreign mask into a copy of the photo, then writes an edit there and reads it back, first
 * without a turn and then with one. A further write shows whether the writer notices that nothing
 * has changed, and at the end the names of the masks are listed and the metadata packet is stored
 * beside the copy. Differences are only said; the status is 1 just when the copy can't be read
 * back.
 */
#include "App/Tools/EditRoundTrip.h"

#include "App/Tools/PlainText.h"
#include "Platform/Metadata/FileReplacement.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QFile>

using PlainText::say;

namespace
{
// As if another program had drawn a round mask: ours must leave it alone.
void addForeignMask(const QString &path)
{
    const auto source = ByteSource::open(path);
    auto metadata = source ? PhotoMetadata::read(*source) : Result<PhotoMetadata>(Failure{});
    // A copy that can't be read or has damaged metadata goes without the foreign mask, and the
    // round trip continues.
    if (!metadata || metadata->isDamaged)
        return;
    XmpTree tree = metadata->xmp ? std::move(*metadata->xmp) : XmpTree();
    const auto sequence = [](const XmpValue &item) { return XmpValue::list(XmpValue::Kind::Sequence, {item}); };
    const XmpValue mask =
        XmpValue::structure({{"What", QStringLiteral("Mask/CircularGradient")}, {"MaskValue", QStringLiteral("1")}});
    const XmpValue correction = XmpValue::structure({{"What", QStringLiteral("Correction")},
                                                     {"CorrectionName", QStringLiteral("My Radial")},
                                                     {"LocalExposure2012", QStringLiteral("0.1")},
                                                     {"CorrectionMasks", sequence(mask)}});
    // The property is a sequence of corrections, and each correction has a sequence of masks; both
    // hold a single item here.
    tree.set({Xmp::CameraRaw, "MaskGroupBasedCorrections"}, sequence(correction));
    const auto pieces = MetadataEditor::edit(*source, {.xmp = &tree});
    if (pieces)
        (void)FileReplacement::replace(path, *source, *pieces, [](const ByteSource &) { return true; });
}

QString textOf(const std::optional<PhotoEdit> &edit)
{
    return edit ? PlainText::of(edit->globalTone()) + u' ' + PlainText::of(edit->crop) : QStringLiteral("none");
}
} // namespace

int editRoundTrip(const QString &photo, const QString &folder, PhotoEdit edit)
{
    const QString copy = folder + QStringLiteral("/roundtrip-") + FileNames::nameOf(photo);
    // QFile::copy doesn't overwrite, so what an earlier run left has to go first.
    QFile::remove(copy);
    QFile::copy(photo, copy);
    addForeignMask(copy);

    const MetadataWriter writer;
    const auto sync = [&](int turns) {
        return writer.sync({.flag = Flag::Pick, .rating = 4, .rotation = turns, .edit = edit}, copy);
    };
    for (const int turns : {0, 1}) {
        const MetadataWriter::Outcome outcome = sync(turns);
        const auto current = writer.read(copy, true);
        if (!current)
            return 1;
        // The writer is given the edit as it was before the turn, so with turns 1 the file has to
        // give back edit.turned(1).
        const bool isSame = current->edit && current->edit->looksSame(edit.turned(turns));
        say(QStringLiteral("write (turns %1): %2, read back the same: %3, orientation %4")
                .arg(turns)
                .arg(PlainText::of(outcome), isSame ? QStringLiteral("true") : QStringLiteral("false"))
                .arg(current->orientation));
        if (!isSame)
            say(QStringLiteral("   wrote %1\n   read  %2")
                    .arg(textOf(std::optional(edit)),
                         textOf(current->edit ? std::optional(*current->edit) : std::nullopt)));
    }
    // The copy now stands one turn further. The edit is turned to match and written without
    // another turn, which is what the file already holds.
    edit = edit.turned(1);
    say(QStringLiteral("write again: %1 (expect unchanged)").arg(PlainText::of(sync(0))));

    const auto source = ByteSource::open(copy);
    const auto metadata = source ? PhotoMetadata::read(*source) : Result<PhotoMetadata>(Failure{});
    if (!metadata || !metadata->xmp)
        return 0;
    QStringList names;
    const auto masks = metadata->xmp->value({Xmp::CameraRaw, "MaskGroupBasedCorrections"});
    for (const XmpValue &mask : masks ? masks->items : QList<XmpValue>()) {
        if (const QString name = mask.fieldText("CorrectionName"); !name.isEmpty())
            names.append(name);
    }
    // "My Radial" in this list shows that the foreign mask outlived the writes.
    if (masks)
        say(QStringLiteral("masks in the file: ") + names.join(QStringLiteral(", ")));
    (void)Files::writeAtomically(folder + QStringLiteral("/roundtrip.xmp"), metadata->xmp->packet());
    return 0;
}
