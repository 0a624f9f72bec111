#include "Platform/Formats/ImageFile.h"
#include "Support/PhotoFiles.h"

#include <QElapsedTimer>
#include <QRandomGenerator>
#include <gtest/gtest.h>

namespace
{
// Bytes changed, cut out, doubled or cut off, as damaged cards and hostile files have them.
QByteArray damaged(QByteArray file, QRandomGenerator &random)
{
    static const uchar telling[] = {0x00, 0x01, 0x7F, 0x80, 0xFF, 0xC0, 0xC4, 0xDA, 0xD9};
    const auto place = [&] {
        // Headers are short and decide most.
        return qsizetype(
            random.bounded(quint32(random.bounded(3) ? std::min<qsizetype>(file.size(), 1200) : file.size())));
    };
    for (int changes = 1 + random.bounded(6); changes > 0 && !file.isEmpty(); --changes) {
        const qsizetype at = place();
        switch (random.bounded(8)) {
        case 0:
            file.truncate(at);
            break;
        case 1:
            file.remove(at, random.bounded(64));
            break;
        case 2:
            file.insert(at, file.mid(place(), random.bounded(64)));
            break;
        case 3:
            file[at] = char(telling[random.bounded(int(sizeof telling))]);
            break;
        default:
            file[at] = char(random.generate());
            break;
        }
    }
    return file;
}
} // namespace

// Runs for a few seconds; FUZZ_SECONDS and FUZZ_SEED make it longer or repeat it.
TEST(Fuzz, DamagedPhotosNeitherCrashNorHang)
{
    const QImage photo = PhotoFiles::fourFields({96, 64});
    const QByteArray thumbnail = PhotoFiles::jpeg(photo.scaled(32, 24));
    const QByteArray files[] = {PhotoFiles::jpeg(photo, {6, thumbnail, true}), PhotoFiles::heic(photo, 6),
                                PhotoFiles::dng(photo, 6, 48), PhotoFiles::dng(photo, 1, 0)};
    const quint32 seed = qEnvironmentVariableIsSet("FUZZ_SEED") ? qEnvironmentVariableIntValue("FUZZ_SEED") : 1;
    const qint64 seconds = std::max(4, qEnvironmentVariableIntValue("FUZZ_SECONDS"));
    QRandomGenerator random(seed);
    QElapsedTimer all;
    all.start();
    qint64 longest = 0;
    int runs = 0;
    for (; all.elapsed() < 1000 * seconds; ++runs) {
        const QByteArray file = damaged(files[runs % 4], random);
        QElapsedTimer one;
        one.start();
        if (const auto image = ImageFile::fromBytes(file)) {
            for (const DecodeMode mode : {DecodeMode::Standard, DecodeMode::EmbeddedOnly, DecodeMode::FullDecode}) {
                const QImage result = image->decode(64, mode);
                ASSERT_LE(std::max(result.width(), result.height()), 64);
            }
        }
        longest = std::max(longest, one.elapsed());
        ASSERT_LT(one.elapsed(), 20'000) << "run " << runs << " of seed " << seed;
    }
    RecordProperty("runs", runs);
    RecordProperty("longest", int(longest));
    printf("%d damaged photos, the slowest took %lld ms\n", runs, static_cast<long long>(longest));
}
