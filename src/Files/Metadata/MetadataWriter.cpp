#include "Files/Metadata/MetadataWriter.h"

#include "Edits/EditXmp.h"
#include "Photos/Photo.h"
#include "Platform/Formats/ImageFile.h"
#include "Platform/Metadata/ExifEditor.h"
#include "Platform/Metadata/FileReplacement.h"
#include "Platform/Metadata/Orientation.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QCoreApplication>
#include <QRegularExpression>
#include <array>

namespace
{
const XmpName ratingName{Xmp::Basic, "Rating"};
const XmpName labelName{Xmp::Basic, "Label"};
const XmpName subjectName{Xmp::DublinCore, "subject"};
const XmpName orientationName{Xmp::Tiff, "Orientation"};

QString keywordFor(Flag flag)
{
    return flag == Flag::Pick ? QStringLiteral("pickframe-pick") : QStringLiteral("pickframe-reject");
}

QString labelFor(Flag flag)
{
    return flag == Flag::Pick ? QStringLiteral("Green") : QStringLiteral("Red");
}

bool isOurs(const QString &keyword)
{
    return keyword == keywordFor(Flag::Pick) || keyword == keywordFor(Flag::Reject);
}

// The older fields (IPTC) may hold other keywords than the newer ones (XMP): only our own are carried over.
QStringList followed(QStringList older, const QStringList &newer)
{
    older.removeIf(isOurs);
    std::copy_if(newer.begin(), newer.end(), std::back_inserter(older), isOurs);
    return older;
}

template <typename Mark>
std::optional<Flag> flagWith(Mark isMarked)
{
    for (const Flag flag : {Flag::Pick, Flag::Reject}) {
        if (isMarked(flag))
            return flag;
    }
    return std::nullopt;
}

std::optional<qint64> wholeNumber(const std::optional<QString> &text)
{
    static const QRegularExpression whole(QStringLiteral("\\A[+-]?[0-9]{1,18}\\z"));
    return text && whole.match(*text).hasMatch() ? std::optional(text->toLongLong()) : std::nullopt;
}

QStringList textsOf(const std::optional<XmpValue> &value)
{
    QStringList texts;
    for (const XmpValue &item : value && value->isList() ? value->items : QList<XmpValue>()) {
        if (item.kind == XmpValue::Kind::Text)
            texts.append(item.text);
    }
    return texts;
}

void writeRating(XmpTree &tree, int rating)
{
    tree.set(ratingName, QString::number(rating));
    // The same stars as Windows notes them, under a name that not all programs spell alike.
    for (const char *uri : {"http://ns.microsoft.com/photo/1.0/", "http://ns.microsoft.com/photo/1.0"}) {
        const XmpName percent{{uri, "MicrosoftPhoto"}, "Rating"};
        if (const auto value = ExifEditor::percentOf(rating); value && tree.value(percent))
            tree.set(percent, QString::number(*value));
    }
}

// Sets what differs; the rest of the tree isn't touched.
void write(XmpTree &tree, const MetadataWriter::Current &before, const MetadataWriter::Current &after)
{
    if (after.rating && after.rating != before.rating)
        writeRating(tree, int(*after.rating));
    if (after.label && after.label != before.label)
        tree.set(labelName, *after.label);
    else if (!after.label && before.label)
        tree.remove(labelName);
    if (after.keywords == before.keywords)
        return;
    QList<XmpValue> items;
    // Some programs store a single keyword as a plain text: it stays when the list is made.
    if (const auto single = tree.text(subjectName); single && !single->isEmpty())
        items.append(*single);
    for (const QString &keyword : after.keywords)
        items.append(keyword);
    tree.remove(subjectName);
    if (!items.isEmpty())
        tree.set(subjectName, XmpValue::list(XmpValue::Kind::Bag, items));
}

// A sidecar says how large its picture is, or else other programs can't place a frame on it.
void writeSize(XmpTree &tree, const QSize &size)
{
    if (size.isEmpty())
        return;
    tree.set({Xmp::Tiff, "ImageWidth"}, QString::number(size.width()));
    tree.set({Xmp::Tiff, "ImageLength"}, QString::number(size.height()));
}

bool editDiffers(const MetadataWriter::Desired &desired, const MetadataWriter::Current &current)
{
    return desired.edit && current.misses(desired.edit->quantized(), desired.rotation);
}

// Opening a raw photo takes a while: it happens once, when the size is first asked for.
std::function<StoredPicture::Pixels()> pixelsOf(const QString &path)
{
    return [path, pixels = std::make_shared<std::optional<StoredPicture::Pixels>>()] {
        if (!*pixels) {
            const auto file = ImageFile::open(path);
            *pixels = file ? StoredPicture::Pixels(file->storedSize(), file->framedPart()) : StoredPicture::Pixels();
        }
        return **pixels;
    };
}

MetadataWriter::Outcome failed(const QString &reason)
{
    return {MetadataWriter::Outcome::Kind::Failed, 0, 0, reason};
}

QString unreadable()
{
    return QCoreApplication::translate("MetadataWriter", "unreadable");
}

QString damaged()
{
    return QCoreApplication::translate("MetadataWriter", "its metadata is damaged and stays as it is");
}
} // namespace

// What stands beside a raw photo. `tree` is missing when there is no sidecar; `reason` says why one can't be used.
struct MetadataWriter::Sidecar {
    QString path;
    std::optional<ByteSource> source;
    std::optional<XmpTree> tree;
    QString reason;
    Current current;
    Pixels pixels; // of the photo
};

std::optional<PhotoEdit> MetadataWriter::Current::turned(const FileEdit &one, int rotation) const
{
    const int shown = Orientation::turned(rawOrientation.value_or(orientation), rotation);
    return one ? std::optional(one->turned(Orientation::turnsBetween(orientation, shown).value_or(0))) : std::nullopt;
}

bool MetadataWriter::Current::misses(const PhotoEdit &wanted, int rotation) const
{
    return !wanted.looksSame(editAfter(rotation).value_or(PhotoEdit())) &&
           !(written && wanted.looksSame(*turned(written, rotation)));
}

void MetadataWriter::Current::turn(int turns)
{
    edit = turned(edit, turns);
    written = turned(written, turns);
    orientation = Orientation::turned(orientation, turns);
}

MetadataWriter::Current MetadataWriter::read(const QString &path, const PhotoMetadata &metadata, const Pixels &pixels,
                                             bool withEdits) const
{
    Current current;
    {
        const QMutexLocker locker(&m_lock);
        current.hasOurFlag = m_flagged.contains(path);
    }
    if (withEdits)
        current.orientation = metadata.orientation;
    const std::optional<XmpValue> subject = metadata.xmp ? metadata.xmp->value(subjectName) : std::nullopt;
    // Other programs show the older fields as long as the newer ones are missing.
    current.keywords = subject ? textsOf(subject) : metadata.iptcKeywords.value_or(QStringList());
    if (!metadata.xmp)
        return current;
    current.rating = wholeNumber(metadata.xmp->text(ratingName));
    current.label = metadata.xmp->text(labelName);
    if (withEdits) {
        current.edit = EditXmp::read(*metadata.xmp, {metadata.orientation, pixels});
        current.written = EditXmp::written(*metadata.xmp, metadata.orientation);
    }
    return current;
}

MetadataWriter::Sidecar MetadataWriter::readSidecar(const QString &path, const PhotoMetadata &raw, bool withEdits) const
{
    constexpr qint64 largest = 100 << 20;
    Sidecar sidecar;
    sidecar.path = m_sidecars.pathFor(path);
    sidecar.pixels = pixelsOf(path);
    if (auto source = ByteSource::open(sidecar.path)) {
        const auto bytes = source->size() <= largest ? source->read(0, source->size()) : std::nullopt;
        sidecar.tree = bytes ? XmpTree::parse(*bytes) : std::nullopt;
        sidecar.source = *source;
        if (!sidecar.tree && source->size() > 0)
            sidecar.reason = bytes ? damaged() : unreadable();
    } else if (Files::exists(sidecar.path)) {
        sidecar.reason = source.reason();
    }
    if (sidecar.tree) {
        PhotoMetadata beside;
        const auto stated = wholeNumber(sidecar.tree->text(orientationName));
        beside.orientation = stated && *stated >= 1 && *stated <= 8 ? int(*stated) : raw.orientation;
        beside.xmp = std::move(sidecar.tree);
        sidecar.current = read(path, beside, sidecar.pixels, withEdits);
        sidecar.current.orientation = beside.orientation;
        sidecar.tree = std::move(beside.xmp);
    } else {
        sidecar.current = read(path, raw, sidecar.pixels, withEdits);
        sidecar.current.orientation = raw.orientation;
    }
    sidecar.current.rawOrientation = raw.orientation;
    return sidecar;
}

std::optional<MetadataWriter::Current> MetadataWriter::read(const QString &path, bool withEdits) const
{
    const auto source = ByteSource::open(path);
    const auto metadata = source ? PhotoMetadata::read(*source) : Failure{};
    if (!metadata)
        return std::nullopt;
    return Photo::rawExtensions().contains(FileNames::extensionOf(path))
               ? readSidecar(path, *metadata, withEdits).current
               : read(path, *metadata, pixelsOf(path), withEdits);
}

MetadataWriter::Outcome MetadataWriter::sync(const Desired &desired, const QString &path) const
{
    const auto source = ByteSource::open(path);
    if (!source)
        return failed(source.reason());
    auto metadata = PhotoMetadata::read(*source);
    if (!metadata)
        return failed(unreadable());
    const Outcome outcome = Photo::rawExtensions().contains(FileNames::extensionOf(path))
                                ? syncSidecar(desired, path, *source, *metadata)
                                : syncInPlace(desired, path, *source, *metadata);
    if (outcome.kind == Outcome::Kind::Written)
        noteFlag(path, desired.flag.has_value());
    return outcome;
}

void MetadataWriter::noteFlag(const QString &path, bool isFlagged) const
{
    const QMutexLocker locker(&m_lock);
    if (isFlagged)
        m_flagged.insert(path);
    else
        m_flagged.remove(path);
}

MetadataWriter::Outcome MetadataWriter::syncSidecar(const Desired &desired, const QString &path,
                                                    const ByteSource &source, PhotoMetadata &raw) const
{
    Sidecar sidecar = readSidecar(path, raw, desired.edit.has_value());
    const Current after = merged(sidecar.current, desired);
    const int turned =
        desired.isTurned ? Orientation::turned(raw.orientation, desired.rotation) : sidecar.current.orientation;
    const bool newEdit = editDiffers(desired, sidecar.current);
    if (after == sidecar.current && turned == sidecar.current.orientation && !newEdit)
        return {};
    if (!sidecar.reason.isEmpty())
        return failed(sidecar.reason);

    // A new sidecar stands for the raw file's own metadata from now on, so it repeats what that says.
    std::optional<XmpTree> &before = sidecar.tree ? sidecar.tree : raw.xmp;
    XmpTree tree = before ? std::move(*before) : XmpTree();
    write(tree, sidecar.current, after);
    tree.set(orientationName, QString::number(turned));
    if (newEdit) {
        const StoredPicture picture{Orientation::turned(raw.orientation, desired.rotation), sidecar.pixels};
        EditXmp::write(*desired.edit, picture, tree);
        const auto [size, part] = picture.pixels();
        writeSize(tree, QSizeF(size.width() / part.width(), size.height() / part.height()).toSize());
    }
    const QByteArray packet = tree.packet();
    const auto isSound = [&](const ByteSource &file) { return file.read(0, file.size()) == packet; };
    const Result<void> written = [&]() -> Result<void> {
        if (!sidecar.source)
            return FileReplacement::create(sidecar.path, packet);
        const auto replaced =
            FileReplacement::replace(sidecar.path, *sidecar.source, {FilePiece::fresh(packet)}, isSound);
        return replaced ? Result<void>() : replaced.failure();
    }();
    if (!written)
        return failed(written.reason());
    m_sidecars.add(sidecar.path);
    const FileStatus status = source.status();
    return {Outcome::Kind::Written, status.size, status.modified, {}, status.inode};
}

MetadataWriter::Outcome MetadataWriter::syncInPlace(const Desired &desired, const QString &path,
                                                    const ByteSource &source, PhotoMetadata &metadata) const
{
    const Pixels pixels = pixelsOf(path);
    const Current current = read(path, metadata, pixels, desired.edit.has_value());
    const Current after = merged(current, desired);
    const int turns = desired.rotation & 3;
    const int turned = Orientation::turned(metadata.orientation, turns);
    const bool newEdit = editDiffers(desired, current);
    if (after == current && !newEdit && turns == 0)
        return {};
    if (metadata.isDamaged)
        return failed(damaged());

    XmpTree tree = metadata.xmp ? std::move(*metadata.xmp) : XmpTree();
    // Where another program repeated the orientation in the XMP, the two mustn't differ.
    const bool repeats = turns != 0 && tree.value(orientationName);
    write(tree, current, after);
    if (repeats)
        tree.set(orientationName, QString::number(turned));
    if (newEdit)
        EditXmp::write(*desired.edit, {turned, pixels}, tree);
    MetadataChange change;
    change.turns = turns;
    if (after != current || newEdit || repeats)
        change.xmp = &tree;
    if (after.keywords != current.keywords && metadata.iptcKeywords)
        change.iptcKeywords = followed(*metadata.iptcKeywords, after.keywords);
    if (after.rating != current.rating && after.rating)
        change.rating = int(*after.rating);
    const auto pieces = MetadataEditor::edit(source, change);
    if (!pieces)
        return failed(pieces.reason());
    const auto written = FileReplacement::replace(path, source, *pieces, [&](const ByteSource &file) {
        const auto check = PhotoMetadata::read(file);
        return check && !check->isDamaged && check->orientation == turned &&
               read(path, *check, pixels, false).rating == after.rating;
    });
    return written ? Outcome{Outcome::Kind::Written, written->size, written->modified, {}, written->inode}
                   : failed(written.reason());
}

MetadataWriter::Desired MetadataWriter::decision(const Current &current)
{
    Desired desired;
    desired.flag = flagWith([&](Flag flag) { return current.keywords.contains(keywordFor(flag)); });
    if (!desired.flag)
        desired.flag = flagWith([&](Flag flag) { return current.label == labelFor(flag); });
    if (current.rating == -1)
        desired.flag = Flag::Reject;
    desired.rating = int(std::clamp<qint64>(current.rating.value_or(0), 0, 5));
    return desired;
}

MetadataWriter::Current MetadataWriter::merged(const Current &current, const Desired &desired)
{
    Current result = current;
    // The flag of a photo that nobody decided on came from another program, or belongs to one that shares the sidecar.
    const bool keepsFlag = !desired.flag && !desired.isDecided && !current.hasOurFlag;
    const bool wasFlagged = !keepsFlag && result.keywords.removeIf(isOurs) > 0;
    const bool hasOurLabel = result.label == labelFor(Flag::Pick) || result.label == labelFor(Flag::Reject);
    const bool isForeign = result.label && !result.label->isEmpty() && !hasOurLabel;
    if (desired.flag && (desired.isFlagChosen || !isForeign)) {
        result.label = labelFor(*desired.flag);
        result.keywords.append(keywordFor(*desired.flag));
    } else if (wasFlagged && hasOurLabel) {
        result.label.reset();
    }
    if (desired.rating > 0)
        result.rating = desired.rating;
    else if (result.rating == -1 && desired.isDecided && desired.flag != Flag::Reject)
        result.rating = 0; // other programs' mark for a reject would win over ours
    return result;
}
