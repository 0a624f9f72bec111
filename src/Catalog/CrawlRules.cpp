#include "CrawlRules.h"

#include "Platform/System/FileNames.h"

#include <QSet>
#include <algorithm>

namespace
{
const QSet<QString> systemFolders{
    QStringLiteral("bin"),     QStringLiteral("boot"),   QStringLiteral("cores"),  QStringLiteral("dev"),
    QStringLiteral("etc"),     QStringLiteral("lib"),    QStringLiteral("lib32"),  QStringLiteral("lib64"),
    QStringLiteral("libx32"),  QStringLiteral("nix"),    QStringLiteral("opt"),    QStringLiteral("private"),
    QStringLiteral("proc"),    QStringLiteral("run"),    QStringLiteral("sbin"),   QStringLiteral("snap"),
    QStringLiteral("sys"),     QStringLiteral("usr"),    QStringLiteral("var"),    QStringLiteral("lost+found"),
    QStringLiteral("Library"), QStringLiteral("System"), QStringLiteral("Volumes")};
const QSet<QString> skippedFolderNames{QStringLiteral("node_modules"),  QStringLiteral("bower_components"),
                                       QStringLiteral("Pods"),          QStringLiteral("Carthage"),
                                       QStringLiteral("DerivedData"),   QStringLiteral("__pycache__"),
                                       QStringLiteral("site-packages"), QStringLiteral("venv"),
                                       QStringLiteral("lost+found")};
// What looks like one file on the computer where it was made: small copies of photos lie in it by the thousand.
const QSet<QString> packageExtensions{QStringLiteral("app"),
                                      QStringLiteral("bundle"),
                                      QStringLiteral("photolibrary"),
                                      QStringLiteral("photoslibrary"),
                                      QStringLiteral("migratedphotolibrary"),
                                      QStringLiteral("aplibrary"),
                                      QStringLiteral("migratedaplibrary"),
                                      QStringLiteral("lrdata")};
const QSet<QString> cacheDirectoryNames{QStringLiteral("target"), QStringLiteral("build"), QStringLiteral("cache"),
                                        QStringLiteral("dist"), QStringLiteral("out")};
} // namespace

bool CrawlRules::isOffLimits(const QString &path, const QString &root, const QString &mount)
{
    const QString first = path.section(u'/', 0, 0);
    return mount == QStringLiteral("/") && systemFolders.contains(first) && !isBelow(root, first);
}

bool CrawlRules::isSkipped(const QString &folderName)
{
    return skippedFolderNames.contains(folderName) || packageExtensions.contains(FileNames::extensionOf(folderName));
}

bool CrawlRules::mayBeCache(const QString &folderName)
{
    return cacheDirectoryNames.contains(folderName);
}

bool CrawlRules::isCovered(const QString &folder, const QStringList &by)
{
    return std::any_of(by.begin(), by.end(), [&](const QString &above) { return isBelow(folder, above); });
}

bool CrawlRules::isBelow(const QString &path, const QString &folder)
{
    return folder.isEmpty() || path == folder || path.startsWith(folder + u'/');
}
