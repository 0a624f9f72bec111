/*
 * Times the steps of automatic editing for each photo of the command and prints them as text.
 * timeMasks() covers finding the masks, measuring the photo with them, and their way to the disk
 * and back; timePicture() covers decoding and reading back a finished picture. Both write into a
 * temporary cache folder that autoEditTime() makes for the run.
 */
#include "App/Tools/PhotoChecks.h"

#include "App/Tools/PlainText.h"
#include "Images/ImageDecoder.h"
#include "Images/ImageDiskCache.h"
#include "Platform/System/Directories.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/Vision/Vision.h"
#include "Rendering/Automatic/AutoAdjust.h"
#include "Rendering/Masks/MaskDiskCache.h"
#include "Rendering/Masks/MaskMaker.h"

#include <QTemporaryDir>

using PlainText::milliseconds;

namespace
{
constexpr int MeasuredSide = 1024;
constexpr int Whole = 100'000;

void timeMasks(const QString &path, const QString &cacheFolder, const Vision &vision)
{
    const QImage photo = ImageDecoder::image(path, MeasuredSide);
    if (photo.isNull())
        return PlainText::complain(QStringLiteral("cannot read ") + path);
    const MaskDiskCache cache(cacheFolder);
    PhotoMasks masks;
    std::optional<PhotoMasks> stored;
    // The order counts: measuring uses the masks that were just found, and reading looks for what
    // writing has just stored. An empty result of reading shows as FAILED.
    const double finding = milliseconds([&] { masks = MaskMaker(vision).compute(photo); });
    const double measuring = milliseconds([&] { (void)AutoAdjust::analyze(photo, {}, &masks, 1); });
    const double writing = milliseconds([&] { cache.write(masks, path, 0); });
    const double reading = milliseconds([&] { stored = cache.read(path, 0); });
    PlainText::say(QString::asprintf("masks %6.1f ms  measure %5.1f ms  write %5.1f ms  read %5.1f ms%s  ", finding,
                                     measuring, writing, reading, stored ? "" : " (FAILED)") +
                   FileNames::nameOf(path));
}

void timePicture(const QString &path, const QString &cacheFolder)
{
    QImage photo, stored;
    const double decoding = milliseconds([&] { photo = ImageDecoder::image(path, Whole); });
    if (photo.isNull())
        return;
    const ImageDiskCache cache = ImageDiskCache::editedPhotos(cacheFolder);
    const QString slot = ImageDiskCache::slot(path, QStringLiteral("timing"));
    const QString fingerprint = QStringLiteral("t");
    // Writing is not timed here. Slot and fingerprint have to be the same for both calls, or
    // reading would miss the picture; the line then says "finished NOT read from disk".
    cache.write(photo, slot, fingerprint);
    const double reading = milliseconds([&] { stored = cache.read(slot, fingerprint); });
    const QString size =
        stored.isNull() ? QStringLiteral("NOT") : QStringLiteral("%1x%2").arg(stored.width()).arg(stored.height());
    PlainText::say(QString::asprintf("  photo %dx%d decoded %5.1f ms · finished %s read from disk %5.1f ms",
                                     photo.width(), photo.height(), decoding, qPrintable(size), reading));
}
} // namespace

int PhotoChecks::autoEditTime(const Command &command)
{
    const Vision vision;
    // On the drive of the real caches, which keep what they have.
    (void)Files::makeFolder(Directories::cache());
    // QTemporaryDir does not make missing parents, so the cache folder has to exist by now. It
    // removes its folder with what is in it when the function ends.
    const QTemporaryDir caches(Directories::cache() + QStringLiteral("/timing"));
    for (const QString &photo : command.files) {
        timeMasks(photo, caches.path(), vision);
        timePicture(photo, caches.path());
    }
    return Command::Fine;
}
