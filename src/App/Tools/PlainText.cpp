/*
 * Prints lines for people to read and puts results, tones and crops into words. Both printing
 * functions turn text into bytes through the same conversion as file names; the others just return
 * text for them.
 */
#include "App/Tools/PlainText.h"

#include "Platform/System/FileNames.h"

#include <cstdio>

// File names come out as they lie on the disk, whatever their bytes are.
void PlainText::say(const QString &line)
{
    fputs(FileNames::toBytes(line + u'\n').constData(), stdout);
    // Output into a pipe or file is held back in a buffer, so without this a line would come late.
    fflush(stdout);
}

void PlainText::complain(const QString &line)
{
    fputs(FileNames::toBytes(line + u'\n').constData(), stderr);
}

QString PlainText::of(const MetadataWriter::Outcome &outcome)
{
    using Kind = MetadataWriter::Outcome::Kind;
    if (outcome.kind == Kind::Written)
        return QStringLiteral("written (%1 bytes, %2)").arg(outcome.size).arg(outcome.modified, 0, 'f', 0);
    return outcome.kind == Kind::Failed ? QStringLiteral("failed (%1)").arg(outcome.reason)
                                        : QStringLiteral("unchanged");
}

QString PlainText::of(const Tone &tone)
{
    QStringList parts;
    for (const AdjustmentInfo &info : AdjustmentInfo::all()) {
        // Only adjustments that differ from zero are named; a tone without any gives an empty
        // text.
        if (tone.*info.value != 0)
            parts.append(info.label() + u' ' + info.format(tone.*info.value));
    }
    return parts.join(QStringLiteral(", "));
}

QString PlainText::of(const std::optional<Crop> &crop)
{
    // A missing crop and one that covers the whole photo read the same, whatever the angle.
    if (!crop || crop->isFull())
        return QStringLiteral("no crop");
    const QRectF &rect = crop->rect;
    return QStringLiteral("crop %1 %2 %3 %4, %5°")
        .arg(rect.x())
        .arg(rect.y())
        .arg(rect.width())
        .arg(rect.height())
        .arg(crop->angle);
}
