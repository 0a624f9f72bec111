#include "HeifFile.h"

#include "Platform/Formats/HeifDecoder.h"
#include "Platform/Image/Raster.h"
#include "Platform/Metadata/HeicTables.h"
#include "Platform/System/Module.h"

static HeifDecoder::Picture decoded(const ByteSource &source, HeifDecoder::Kind kind)
{
    static const auto decode = Module::findOrWarn<HeifDecoder::Decode>(QStringLiteral("heif"), "decodeHeif");
    HeifDecoder::Picture picture;
    if (decode)
        decode(source, kind, picture);
    return picture;
}

std::unique_ptr<ImageFile> HeifFile::open(const ByteSource &source)
{
    if (!HeicTables::isHeic(source))
        return nullptr;
    const auto tables = HeicTables::read(source);
    if (!tables)
        return nullptr;
    return std::unique_ptr<ImageFile>(
        new HeifFile(source, tables->shownPart(tables->primary), tables->orientation(tables->primary)));
}

QImage HeifFile::decodeFull(int, DecodeMode) const
{
    const QImage image = decoded(m_source, HeifDecoder::Kind::Photo).image;
    return image.size() == m_shown.size() || !image.rect().contains(m_shown) ? image : image.copy(m_shown);
}

QImage HeifFile::decodeEmbedded(int) const
{
    const auto [image, item] = decoded(m_source, HeifDecoder::Kind::Thumbnail);
    if (image.isNull())
        return {};
    // Most thumbnails lie like the photo. The others carry a turn of their own, or none.
    const auto tables = HeicTables::read(m_source);
    const int turn = tables ? tables->orientation(item) : orientation();
    return turn == orientation() ? image : Raster::stored(Raster::upright(image, turn), orientation());
}
