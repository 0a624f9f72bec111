#include "PhotoMetadata.h"

#include "Platform/Metadata/HeicMetadata.h"
#include "Platform/Metadata/HeicTables.h"
#include "Platform/Metadata/JpegMetadata.h"
#include "Platform/Metadata/JpegSegments.h"
#include "Platform/Metadata/RawContainer.h"

#include <QCoreApplication>

Result<PhotoMetadata> PhotoMetadata::read(const ByteSource &source)
{
    if (JpegSegments::isJpeg(source))
        return JpegMetadata::read(source);
    if (HeicTables::isHeic(source))
        return HeicMetadata::read(source);
    const auto raw = RawContainer::open(source);
    if (!raw)
        return Failure{QStringLiteral("not a photo")};
    PhotoMetadata metadata;
    metadata.orientation = raw->orientation();
    if (!raw->xmp.isEmpty()) {
        metadata.xmp = XmpTree::parse(raw->xmp);
        metadata.isDamaged = !metadata.xmp;
    }
    return metadata;
}

Result<QList<FilePiece>> MetadataEditor::edit(const ByteSource &source, const MetadataChange &change)
{
    if (JpegSegments::isJpeg(source))
        return JpegMetadata::edit(source, change);
    if (HeicTables::isHeic(source))
        return HeicMetadata::edit(source, change);
    return Failure{QCoreApplication::translate("MetadataWriter", "this kind of file can't be changed")};
}
