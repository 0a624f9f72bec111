#include "Platform/Formats/ImageFile.h"
#include "Support/Damage.h"
#include "Support/PhotoFiles.h"

#include <gtest/gtest.h>

TEST(Fuzz, DamagedPhotosNeitherCrashNorHang)
{
    const QImage photo = PhotoFiles::fourFields({96, 64});
    const QByteArray thumbnail = PhotoFiles::jpeg(photo.scaled(32, 24));
    const QList<QByteArray> files{PhotoFiles::jpeg(photo, {6, thumbnail, true}), PhotoFiles::heic(photo, 6),
                                  PhotoFiles::dng(photo, 6, 48), PhotoFiles::dng(photo, 1, 0)};
    Damage::fuzz(files, [](const QByteArray &file) {
        const auto image = ImageFile::fromBytes(file);
        if (!image)
            return;
        for (const DecodeMode mode : {DecodeMode::Standard, DecodeMode::EmbeddedOnly, DecodeMode::FullDecode}) {
            const QImage result = image->decode(64, mode);
            ASSERT_LE(std::max(result.width(), result.height()), 64);
        }
        static_cast<void>(image->decode(8)); // small enough for the quick way
    });
}
