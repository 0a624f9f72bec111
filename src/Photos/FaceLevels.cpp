#include "FaceLevels.h"

#include <QCoreApplication>
#include <algorithm>

namespace
{
struct Texts {
    Q_DECLARE_TR_FUNCTIONS(FaceLevels)
};
} // namespace

Level FaceLevels::eyes(const Face &face)
{
    if (!face.eyesOpen)
        return Level::Unknown;
    return *face.eyesOpen < 0.35 ? Level::Bad : *face.eyesOpen < 0.6 ? Level::Warn : Level::Good;
}

Level FaceLevels::sharpness(const Face &face)
{
    if (!face.sharpness)
        return Level::Unknown;
    const double percent = *face.sharpness * 100;
    // Written so that a value that is no number counts as bad.
    return percent >= 50 ? Level::Good : percent >= 25 ? Level::Warn : Level::Bad;
}

Level FaceLevels::overall(const Face &face)
{
    return std::max(eyes(face), sharpness(face));
}

FaceLabel FaceLevels::eyesLabel(const Face &face)
{
    switch (eyes(face)) {
    case Level::Unknown:
        return {QStringLiteral("eye-unknown"), Texts::tr("Unreadable")};
    case Level::Good:
        return {QStringLiteral("eye"), Texts::tr("Open")};
    case Level::Warn:
        return {QStringLiteral("eye-half"), Texts::tr("Half")};
    case Level::Bad:
        break;
    }
    return {QStringLiteral("eye-closed"), Texts::tr("Closed")};
}

FaceLabel FaceLevels::sharpnessLabel(const Face &face)
{
    const QString symbol = QStringLiteral("focus");
    switch (sharpness(face)) {
    case Level::Unknown:
        return {symbol, Texts::tr("Too small")};
    case Level::Good:
        return {symbol, Texts::tr("Sharp")};
    case Level::Warn:
        return {symbol, Texts::tr("Soft")};
    case Level::Bad:
        break;
    }
    return {symbol, Texts::tr("Blurry")};
}
