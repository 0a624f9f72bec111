#include "Damage.h"

#include <QElapsedTimer>
#include <QRandomGenerator>
#include <gtest/gtest.h>

QByteArray Damage::damaged(QByteArray file, QRandomGenerator &random)
{
    constexpr qsizetype header = 1200;
    static const uchar telling[] = {0x00, 0x01, 0x7F, 0x80, 0xFF, 0xC0, 0xC4, 0xDA, 0xD9};
    const auto place = [&] {
        return qsizetype(
            random.bounded(quint32(random.bounded(3) ? std::min<qsizetype>(file.size(), header) : file.size())));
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

void Damage::fuzz(const QList<QByteArray> &files, const std::function<void(const QByteArray &)> &read)
{
    constexpr qint64 tooLong = 20'000;
    const quint32 seed = qEnvironmentVariableIsSet("FUZZ_SEED") ? qEnvironmentVariableIntValue("FUZZ_SEED") : 1;
    const qint64 seconds = std::max(3, qEnvironmentVariableIntValue("FUZZ_SECONDS"));
    QRandomGenerator random(seed);
    QElapsedTimer all;
    all.start();
    qint64 longest = 0;
    int runs = 0;
    for (; all.elapsed() < 1000 * seconds; ++runs) {
        const QByteArray file = damaged(files[runs % files.size()], random);
        QElapsedTimer one;
        one.start();
        read(file);
        longest = std::max(longest, one.elapsed());
        ASSERT_LT(one.elapsed(), tooLong) << "run " << runs << " of seed " << seed;
    }
    printf("%d damaged files, the slowest took %lld ms\n", runs, static_cast<long long>(longest));
}
