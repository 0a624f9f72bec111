#include "Directories.h"

#include <QStandardPaths>

namespace
{
QString below(QStandardPaths::StandardLocation place)
{
    return QStandardPaths::writableLocation(place) + QStringLiteral("/Pickframe");
}
} // namespace

QString Directories::data()
{
    return below(QStandardPaths::GenericDataLocation);
}

QString Directories::cache()
{
    return below(QStandardPaths::GenericCacheLocation);
}

QString Directories::settingsFile()
{
    return below(QStandardPaths::GenericConfigLocation) + QStringLiteral("/settings.json");
}
