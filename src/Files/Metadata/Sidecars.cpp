#include "Files/Metadata/Sidecars.h"

#include "Photos/Photo.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

namespace
{
double modifiedAt(const QString &folder)
{
    const auto status = Files::status(folder);
    return status ? status->modified : -1;
}
} // namespace

Sidecars::Listing &Sidecars::listing(const QString &folder)
{
    constexpr qsizetype mostFolders = 32;
    const double modified = modifiedAt(folder);
    if (m_folders.size() > mostFolders)
        m_folders.clear();
    Listing &known = m_folders[folder];
    if (known.modified == modified && modified >= 0)
        return known;
    known = {};
    const auto names = Files::regularNames(folder);
    if (!names) // the next question looks again
        return known;
    known.modified = modified;
    for (const QString &name : *names) {
        if (FileNames::extensionOf(name) == QStringLiteral("xmp"))
            known.names.insert(name.toLower(), name);
        else if (Photo::rawExtensions().contains(FileNames::extensionOf(name)))
            known.photos.insert(FileNames::stemOf(name));
    }
    return known;
}

QString Sidecars::pathFor(const QString &photo)
{
    const QString folder = FileNames::folderOf(FileNames::standardized(photo));
    const QString name = FileNames::stemOf(photo) + QStringLiteral(".xmp");
    const QString exact = FileNames::join(folder, name);
    if (Files::exists(exact))
        return exact;
    const QMutexLocker locker(&m_lock);
    const Listing &known = listing(folder);
    const QString found = known.names.value(name.toLower(), name);
    const QString owner = FileNames::stemOf(found);
    const bool isOfAnother = owner != FileNames::stemOf(photo) && known.photos.contains(owner);
    return FileNames::join(folder, isOfAnother ? name : found);
}

bool Sidecars::hasRaw(const QString &photo)
{
    const QMutexLocker locker(&m_lock);
    return listing(FileNames::folderOf(photo)).photos.contains(FileNames::stemOf(photo));
}

void Sidecars::add(const QString &sidecar)
{
    const QString folder = FileNames::folderOf(sidecar);
    const QString name = FileNames::nameOf(sidecar);
    const QMutexLocker locker(&m_lock);
    const auto known = m_folders.find(folder);
    if (known == m_folders.end())
        return;
    known->names.insert(name.toLower(), name);
    known->modified = modifiedAt(folder);
}
