#include "FaceLevels.h"

#include <QCoreApplication>
#include <algorithm>

namespace
{
QString tr(const char *text)
{
    return QCoreApplication::translate("FaceLevels", text);
}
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
        return {QStringLiteral("eye-unknown"), tr("Unreadable")};
    case Level::Good:
        return {QStringLiteral("eye"), tr("Open")};
    case Level::Warn:
        return {QStringLiteral("eye-half"), tr("Half")};
    case Level::Bad:
        break;
    }
    return {QStringLiteral("eye-closed"), tr("Closed")};
}

FaceLabel FaceLevels::sharpnessLabel(const Face &face)
{
    const QString symbol = QStringLiteral("focus");
    switch (sharpness(face)) {
    case Level::Unknown:
        return {symbol, tr("Too small")};
    case Level::Good:
        return {symbol, tr("Sharp")};
    case Level::Warn:
        return {symbol, tr("Soft")};
    case Level::Bad:
        break;
    }
    return {symbol, tr("Blurry")};
}
