#include "Library/PhotoFiles/PhotoTransfer.h"

#include "Files/Tables/FileStamp.h"
#include "Photos/Photo.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QRegularExpression>
#include <functional>

namespace
{
const QString sidecarExtension = QStringLiteral("xmp");
const QString rawTherapeeExtension = QStringLiteral("pp3"); // always behind the whole name

QString keyOf(const QString &name)
{
    return FileNames::stemOf(name).toLower();
}

bool isSidecar(const QString &name)
{
    const QString extension = FileNames::extensionOf(name);
    return extension == sidecarExtension || extension == rawTherapeeExtension;
}

bool isRaw(const QString &name)
{
    return Photo::rawExtensions().contains(FileNames::extensionOf(name));
}

// The photo that a sidecar like IMG_7.JPG.xmp belongs to. IMG_7_01.JPG.xmp holds another edit of the same photo, unless
// there is a photo of that name.
QString ownerOf(const QString &sidecar, const QSet<QString> &photos)
{
    static const QRegularExpression version(QStringLiteral("_\\d\\d(?=\\.[^.]+$)"));
    const QString name = keyOf(sidecar);
    return photos.contains(name) ? name : QString(name).remove(version);
}

// Who copies the picks once more has some of them there already.
bool isCopied(const QString &file, const QString &copy)
{
    const auto there = Files::status(copy);
    const auto own = there ? Files::status(file) : std::nullopt;
    return own && FileStamp::of(*own).isSame(FileStamp::of(*there));
}

// Takes the files along one by one, and takes back what was done when one can't come.
Result<void> each(const QStringList &files, const QString &folder,
                  const std::function<Result<void>(const QString &file, const QString &target)> &take,
                  const std::function<Result<void>(const QString &file, const QString &target)> &takeBack)
{
    const auto targetOf = [&](const QString &file) { return FileNames::join(folder, FileNames::nameOf(file)); };
    for (qsizetype done = 0; done < files.size(); ++done) {
        const auto taken = take(files[done], targetOf(files[done]));
        if (taken)
            continue;
        while (done-- > 0) {
            if (const auto back = takeBack(files[done], targetOf(files[done])); !back)
                return back;
        }
        return taken;
    }
    return {};
}
} // namespace

QStringList PhotoTransfer::Companions::ownOf(const QString &photo) const
{
    const QString name = FileNames::nameOf(photo);
    QStringList files = own.value(name.toLower());
    files.removeIf([&](const QString &file) {
        const QString owner = FileNames::stemOf(file);
        return owner != name && photos.contains(owner);
    });
    return files;
}

void PhotoTransfer::Companions::share(const QStringList &names, const QHash<QString, QString> &sidecars)
{
    for (const bool areRaw : {true, false}) {
        const auto ofRaw = sharing;
        for (const QString &name : names) {
            const QString sidecar = sidecars.value(FileNames::stemOf(name), sidecars.value(keyOf(name)));
            if (sidecar.isEmpty() || !Photo::isPhotoName(name) || isRaw(name) != areRaw || ofRaw.contains(sidecar))
                continue;
            shared[name] = sidecar;
            sharing[sidecar].insert(name);
        }
    }
}

Result<PhotoTransfer::Companions *> PhotoTransfer::companions(const QString &photo)
{
    const QString folder = FileNames::folderOf(photo);
    if (const auto known = m_folders.find(folder); known != m_folders.end())
        return &*known;
    const auto names = Files::regularNames(folder);
    if (!names) // a photo would part from its sidecar
        return names.failure();
    Companions &found = m_folders[folder];
    QSet<QString> photos;
    for (const QString &name : *names) {
        if (!isSidecar(name)) {
            photos.insert(name.toLower());
            found.photos.insert(name);
        }
    }
    QHash<QString, QString> sidecars; // by names without extension, as they are written and in lower case
    for (const QString &name : *names) {
        if (!isSidecar(name))
            continue;
        const QString path = FileNames::join(folder, name);
        if (const QString owner = ownerOf(name, photos); photos.contains(owner))
            found.own[owner].append(path);
        else if (FileNames::extensionOf(name) == sidecarExtension)
            sidecars[FileNames::stemOf(name)] = path;
    }
    for (const QString &name : sidecars.keys()) {
        if (!sidecars.contains(name.toLower()))
            sidecars.insert(name.toLower(), sidecars.value(name));
    }
    found.share(*names, sidecars);
    return &found;
}

Result<void> PhotoTransfer::move(const QString &photo, const QString &folder)
{
    const auto known = companions(photo);
    if (!known)
        return known.failure();
    if (const auto made = Files::makeFolder(folder); !made)
        return made;
    Companions &beside = **known;
    QStringList files{photo};
    files += beside.ownOf(photo);
    const QString shared = beside.shared.value(FileNames::nameOf(photo));
    // A sidecar that another photo still needs stays with that one.
    if (beside.sharing.value(shared).size() == 1)
        files.append(shared);
    const auto back = [](const QString &file, const QString &target) {
        return Files::moveWithoutReplacing(target, file);
    };
    if (const auto moved = each(files, folder, Files::moveWithoutReplacing, back); !moved)
        return moved;
    beside.sharing[shared].remove(FileNames::nameOf(photo));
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
    QStringList files{photo};
    files += (*beside)->ownOf(photo);
    const QString shared = (*beside)->shared.value(FileNames::nameOf(photo));
    if (!shared.isEmpty() && !m_copied.contains(shared))
        files.append(shared);
    files.removeIf(
        [&](const QString &file) { return isCopied(file, FileNames::join(folder, FileNames::nameOf(file))); });
    const auto back = [](const QString &, const QString &copy) { return Files::remove(copy); };
    const auto copied = each(files, folder, Files::copyWithoutReplacing, back);
    if (copied && !shared.isEmpty())
        m_copied.insert(shared);
    return copied;
}
