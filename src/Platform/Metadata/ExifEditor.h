#pragma once

#include <QByteArray>
#include <QList>
#include <optional>

// Changes of an EXIF block that move nothing inside it: makers' notes hold offsets that count from its start.
namespace ExifEditor
{
struct Patch {
    qint64 at = 0;
    QByteArray bytes;
};

struct Values {
    std::optional<int> orientation;
    std::optional<int> rating;
};

// The places of those values that the block has, with their new bytes.
QList<Patch> patches(const QByteArray &block, const Values &values);
void apply(QByteArray &block, const QList<Patch> &patches);

// How Windows notes stars a second time.
std::optional<int> percentOf(int rating);

// The patched block; an orientation that it lacks is added in a copy of the directory behind all else. Empty when the
// block isn't sound.
QByteArray changed(const QByteArray &block, const Values &values);
// A block that holds an orientation and nothing else.
QByteArray fresh(int orientation);
} // namespace ExifEditor
