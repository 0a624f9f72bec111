#include "ExifEditor.h"

#include "Platform/Metadata/TiffReader.h"

#include <array>

namespace
{
enum Tag : quint16 { Orientation = 0x0112, Rating = 0x4746, RatingPercent = 0x4749 };

QByteArray number(quint64 value, int width, bool little)
{
    QByteArray bytes(width, Qt::Uninitialized);
    for (int i = 0; i < width; ++i)
        bytes[little ? i : width - 1 - i] = static_cast<char>(value >> 8 * i);
    return bytes;
}

void patch(QList<ExifEditor::Patch> &patches, const TiffReader::Entry *entry, int value, bool little)
{
    // Whole numbers of one, two and four bytes, also the signed ones that some programs write against the rules.
    constexpr std::array<int, 10> widths{0, 1, 0, 2, 4, 0, 1, 0, 2, 4};
    const int width = entry && entry->count == 1 && entry->type < widths.size() ? widths[entry->type] : 0;
    if (width > 0)
        patches.append({entry->at, number(value, width, little)});
}
} // namespace

QList<ExifEditor::Patch> ExifEditor::patches(const QByteArray &block, const Values &values)
{
    QList<Patch> found;
    const auto tiff = TiffReader::open(ByteSource(block));
    if (!tiff)
        return found;
    const TiffReader::Directory directory = tiff->directory(tiff->firstDirectory());
    if (values.orientation)
        patch(found, directory.find(Orientation), *values.orientation, tiff->isLittleEndian());
    if (const auto percent = values.rating ? percentOf(*values.rating) : std::nullopt) {
        patch(found, directory.find(Rating), *values.rating, tiff->isLittleEndian());
        patch(found, directory.find(RatingPercent), *percent, tiff->isLittleEndian());
    }
    return found;
}

std::optional<int> ExifEditor::percentOf(int rating)
{
    constexpr std::array<int, 6> percents{0, 1, 25, 50, 75, 99};
    return rating >= 0 && rating < int(percents.size()) ? std::optional(percents[rating]) : std::nullopt;
}

void ExifEditor::apply(QByteArray &block, const QList<Patch> &patches)
{
    for (const Patch &patch : patches)
        block.replace(patch.at, patch.bytes.size(), patch.bytes);
}

QByteArray ExifEditor::changed(const QByteArray &block, const Values &values)
{
    const auto tiff = TiffReader::open(ByteSource(block));
    if (!tiff)
        return {};
    QByteArray result = block;
    apply(result, patches(block, values));
    const TiffReader::Directory directory = tiff->directory(tiff->firstDirectory());
    if (!values.orientation || directory.find(Orientation))
        return result;
    if (directory.isCutOff) // a new one would hide what other programs still read of it
        return {};

    const bool little = tiff->isLittleEndian();
    const qint64 rowsAt = tiff->firstDirectory() + 2;
    const qsizetype count = directory.entries.size();
    const QByteArray row = number(Orientation, 2, little) + number(3, 2, little) + number(1, 4, little) +
                           number(*values.orientation, 2, little) + QByteArray(2, '\0');
    qsizetype before = 0; // rows are sorted by tag
    while (before < count && directory.entries[before].tag < Orientation)
        ++before;
    if (result.size() % 2 != 0)
        result += '\0';
    const qint64 newAt = result.size();
    result += number(count + 1, 2, little) + result.mid(rowsAt, before * 12) + row +
              result.mid(rowsAt + before * 12, (count - before) * 12) + number(directory.next, 4, little);
    result.replace(4, 4, number(newAt, 4, little));
    return result;
}

QByteArray ExifEditor::fresh(int orientation)
{
    // An empty directory, which gets its one entry like any other that lacks it.
    return changed(QByteArray("MM\0\x2A\0\0\0\x08\0\0\0\0\0\0", 14), {orientation, {}});
}
