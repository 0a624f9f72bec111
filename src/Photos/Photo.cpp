#include "Photos/Photo.h"

#include "Platform/System/FileNames.h"

#include <algorithm>
#include <cmath>

namespace
{
// Boxes come from databases that anybody may have written.
int thousandths(double value)
{
    return std::isfinite(value) ? int(std::clamp(value * 1000, -1e9, 1e9)) : 0;
}
} // namespace

QString Photo::facesKey() const
{
    QStringList boxes;
    for (const Face &face : faces)
        boxes << QStringLiteral("%1,%2").arg(thousandths(face.rect.x())).arg(thousandths(face.rect.y()));
    return path + u'#' + QString::number(rotation) + u'#' + boxes.join(u';');
}

std::optional<int> Photo::suggestedTurns() const
{
    const int turns = (rotationHint + analyzedRotation - rotation) & 3;
    if (rotationSet || rotationHint == 0 || turns == 0)
        return {};
    return turns;
}

bool Photo::isRaw() const
{
    return rawExtensions().contains(FileNames::extensionOf(filename));
}

const QSet<QString> &Photo::rawExtensions()
{
    static const QSet<QString> extensions{
        QStringLiteral("arw"), QStringLiteral("cr2"), QStringLiteral("cr3"), QStringLiteral("crw"),
        QStringLiteral("dng"), QStringLiteral("erf"), QStringLiteral("iiq"), QStringLiteral("mos"),
        QStringLiteral("mrw"), QStringLiteral("nef"), QStringLiteral("nrw"), QStringLiteral("orf"),
        QStringLiteral("pef"), QStringLiteral("raf"), QStringLiteral("raw"), QStringLiteral("rw2"),
        QStringLiteral("rwl"), QStringLiteral("sr2"), QStringLiteral("srf"), QStringLiteral("srw"),
        QStringLiteral("3fr"), QStringLiteral("x3f")};
    return extensions;
}

const QSet<QString> &Photo::fileExtensions()
{
    static const QSet<QString> extensions =
        QSet<QString>{QStringLiteral("jpg"), QStringLiteral("jpeg"), QStringLiteral("heic"), QStringLiteral("heif")} +
        rawExtensions();
    return extensions;
}

bool Photo::isPhotoName(const QString &filename)
{
    return !filename.startsWith(u'.') && fileExtensions().contains(FileNames::extensionOf(filename));
}
