#include "Library/PhotoFiles/PhotoTransfer.h"

#include "Photos/Photo.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

namespace
{
QString keyOf(const QString &name)
{
    return FileNames::stemOf(name).toLower();
}

bool isRaw(const QString &name)
{
    return Photo::rawExtensions().contains(FileNames::extensionOf(name));
}
} // namespace

Result<PhotoTransfer::Companions *> PhotoTransfer::companions(const QString &photo)
{
    if (!isRaw(photo)) // only raw photos have sidecars
        return &m_none;
    const QString folder = FileNames::folderOf(photo);
    if (const auto known = m_folders.find(folder); known != m_folders.end())
        return &*known;
    const auto names = Files::regularNames(folder);
    if (!names) // a photo would part from its sidecar
        return names.failure();
    Companions &found = m_folders[folder];
    for (const QString &name : *names) {
        if (isRaw(name))
            ++found.rawPhotos[keyOf(name)];
        else if (FileNames::extensionOf(name) == QStringLiteral("xmp"))
            found.sidecars.insert(keyOf(name), FileNames::join(folder, name));
    }
    return &found;
}

Result<void> PhotoTransfer::move(const QString &photo, const QString &folder)
{
    const auto known = companions(photo);
    if (!known)
        return known.failure();
    if (const auto made = Files::makeFolder(folder); !made)
        return made;
    const QString target = FileNames::join(folder, FileNames::nameOf(photo));
    Companions &beside = **known;
    const QString key = keyOf(photo);
    // A sidecar that another raw photo still needs stays with that one.
    const bool isLast = isRaw(photo) && beside.rawPhotos.value(key) <= 1;
    const QString sidecar = isLast ? beside.sidecars.value(key) : QString();
    if (const auto moved = Files::moveWithoutReplacing(photo, target); !moved)
        return moved;
    if (!sidecar.isEmpty()) {
        const auto moved = Files::moveWithoutReplacing(sidecar, FileNames::join(folder, FileNames::nameOf(sidecar)));
        if (!moved) {
            const auto back = Files::moveWithoutReplacing(target, photo);
            return back ? moved : back;
        }
    }
    if (isRaw(photo))
        --beside.rawPhotos[key];
    return {};
}

Result<void> PhotoTransfer::copy(const QString &photo, const QString &target)
{
    const auto beside = companions(photo);
    if (!beside)
        return beside.failure();
    const QString folder = FileNames::folderOf(target);
    if (const auto made = Files::makeFolder(folder); !made)
        return made;
    if (const auto copied = Files::copyWithoutReplacing(photo, target); !copied)
        return copied;
    const QString sidecar = isRaw(photo) ? (*beside)->sidecars.value(keyOf(photo)) : QString();
    if (sidecar.isEmpty() || m_copied.contains(sidecar))
        return {};
    const auto copied = Files::copyWithoutReplacing(sidecar, FileNames::join(folder, FileNames::nameOf(sidecar)));
    if (copied) {
        m_copied.insert(sidecar);
        return {};
    }
    const auto removed = Files::remove(target);
    return removed ? copied : removed;
}
