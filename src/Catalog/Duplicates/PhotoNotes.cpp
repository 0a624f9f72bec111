#include "PhotoNotes.h"

#include "Edits/EditJson.h"
#include "Photos/Photo.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/FileAttributes.h"
#include "Platform/System/FileNames.h"

#include <QCryptographicHash>

namespace
{
constexpr XmpSpace extended{"http://iptc.org/std/Iptc4xmpExt/2008-02-29/", "Iptc4xmpExt"};
constexpr XmpSpace regions{"http://www.metadataworkinggroup.com/schemas/regions/", "mwg-rs"};
constexpr XmpSpace photoRegions{"http://ns.microsoft.com/photo/1.2/", "MP"};

// Frames around people hold numbers besides, which are others in a smaller copy.
void collect(const XmpValue &value, QStringList &texts)
{
    if (value.kind == XmpValue::Kind::Text && !value.text.trimmed().isEmpty())
        texts << value.text.trimmed();
    for (const XmpValue &item : value.items)
        collect(item, texts);
    for (const auto &[name, field] : value.fields) {
        if (field.kind != XmpValue::Kind::Text || name == "Name" || name == "PersonDisplayName")
            collect(field, texts);
    }
}
} // namespace

std::optional<PhotoNotes> PhotoNotes::read(const QString &path)
{
    const auto current = MetadataWriter().read(path, true);
    const auto source = ByteSource::open(path);
    const auto metadata = source ? PhotoMetadata::read(*source) : Failure{};
    const auto exif = ExifReader::read(path);
    if (!current || !metadata || metadata->isDamaged || !exif)
        return {};
    PhotoNotes notes{.decision = MetadataWriter::decision(*current),
                     .words = MetadataWriter::merged(*current, {}).keywords, // without those that stand for flags
                     .hasPlace = exif->latitude && exif->longitude};
    if (!exif->caption.trimmed().isEmpty())
        notes.words << exif->caption.trimmed();
    if (current->label && !current->label->isEmpty() && !notes.decision.flag)
        notes.words << *current->label;
    if (current->edit && !current->edit->isNeutral())
        notes.words << EditJson::json(*current->edit).value_or(QString());
    for (const XmpName &name : {XmpName{Xmp::DublinCore, "title"}, XmpName{Xmp::DublinCore, "description"},
                                XmpName{Xmp::Photoshop, "Headline"}, XmpName{extended, "PersonInImage"},
                                XmpName{regions, "Regions"}, XmpName{photoRegions, "RegionInfo"}}) {
        if (const auto value = metadata->xmp ? metadata->xmp->value(name) : std::nullopt)
            collect(*value, notes.words);
    }
    return notes;
}

// IMG_7.JPG has IMG_7.JPG.xmp or IMG_7.xmp, as the program likes, unless the latter belongs to IMG_7.CR2.
QByteArray PhotoNotes::besides(const QString &path, Sidecars &sidecars)
{
    QStringList files{sidecars.pathFor(path + QStringLiteral(".xmp")), path + QStringLiteral(".pp3")};
    if (Photo::rawExtensions().contains(FileNames::extensionOf(path)) || !sidecars.hasRaw(path))
        files << sidecars.pathFor(path);
    QByteArray all;
    for (const QString &file : std::as_const(files)) {
        if (const auto bytes = Files::read(file);
            bytes || !Files::isGone(file)) // one that can't be read is like no other
            all += QCryptographicHash::hash(bytes ? *bytes : FileNames::toBytes(file), QCryptographicHash::Sha256);
    }
    for (const char *attribute : {"user.xdg.tags", "user.xdg.comment", "user.baloo.rating"}) {
        if (const QByteArray value = FileAttributes::read(path, attribute); !value.isEmpty())
            all += attribute + value;
    }
    return all;
}
