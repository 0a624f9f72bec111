/*
 * Tabulates a look as a cube of colours and keeps the tables by key. Both versions of the function
 * of write the values that their look depends on into the key and pass a mapping to data, which
 * runs it only when the key isn't found. A value that changes the colours but is missing from the
 * key would bring back the wrong table.
 */
#include "LookCube.h"

#include "Platform/Image/MemoryCache.h"
#include "Platform/System/FrameThreads.h"

#include <QStringList>

namespace
{
constexpr int Points = 33;
constexpr int MostKept = 24;

// Seventeen digits tell any two different doubles apart.
QString keyOf(const QString &name, std::initializer_list<double> values)
{
    QStringList parts{name};
    for (const double value : values)
        parts.append(QString::number(value, 'g', 17));
    return parts.join(u' ');
}
} // namespace

Drawing::Cube LookCube::data(const QString &key, const std::function<ColorTriple(const ColorTriple &)> &map)
{
    static MemoryCache<Drawing::Cube> kept(MostKept);
    if (const auto found = kept.value(key))
        return *found;
    auto cube = std::make_shared<std::vector<float>>(4 * Points * Points * Points);
    FrameThreads::bands(Points, 1, [&](int begin, int end) {
        // Each band starts at its own offset, so none writes into another. The first channel runs
        // fastest: entry 67 is 1 + 2 * 33 and gets (1/32, 2/32, 0).
        float *out = cube->data() + size_t(begin) * Points * Points * 4;
        const auto value = [](int i) { return i / double(Points - 1); };
        for (int i = begin * Points * Points; i < end * Points * Points; ++i) {
            const ColorTriple color = map({value(i % Points), value(i / Points % Points), value(i / Points / Points)});
            for (const double channel : {color.x, color.y, color.z, 1.})
                *out++ = float(channel);
        }
    });
    kept.insert(key, cube, 1);
    return cube;
}

Drawing::Cube LookCube::of(const BlackWhite &look)
{
    const BlackWhite::Mix mix = look.mix();
    // Without the Auto filter both levels are 0 in the key, so looks that differ only there share
    // a table.
    const bool hasLevels = look.filter == MonochromeFilter::Auto;
    const QString key = keyOf(QStringLiteral("bw"), {mix[0], mix[1], mix[2], mix[3], mix[4], mix[5], mix[6], mix[7],
                                                     hasLevels ? look.black * look.amount : 0,
                                                     hasLevels ? (1 - look.white) * look.amount : 0});
    return data(key, [&](const ColorTriple &color) { return look.map(color); });
}

Drawing::Cube LookCube::of(const ColorGrade &look, bool protectSkin)
{
    const QString key =
        keyOf(QStringLiteral("grade"),
              {look.shadows.hue, look.shadows.amount, look.midtones.hue, look.midtones.amount, look.highlights.hue,
               look.highlights.amount, look.balance, look.intensity, look.fade, protectSkin ? 1. : 0.});
    return data(key, [&](const ColorTriple &color) { return look.map(color, protectSkin); });
}
