#include "MountTable.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/HangingDrives.h"

#include <QRegularExpression>
#include <QUrl>
#include <dirent.h>
#include <fcntl.h>
#include <memory>
#include <sys/stat.h>
#include <sys/statfs.h>
#include <sys/sysmacros.h>
#include <unistd.h>

namespace
{
struct Mount {
    dev_t device = 0;
    QByteArray root; // the part of the file system that is mounted
    QString point;
    QByteArray type;
    QByteArray source;
};

const QSet<QByteArray> withoutFiles{
    "autofs",   "binfmt_misc", "bpf",       "cgroup",     "cgroup2", "configfs", "debugfs",     "devpts",
    "devtmpfs", "efivarfs",    "fusectl",   "hugetlbfs",  "mqueue",  "nsfs",     "proc",        "pstore",
    "ramfs",    "rpc_pipefs",  "selinuxfs", "securityfs", "sysfs",   "tracefs",  "fuse.portal", "fuse.gvfsd-fuse"};

// Its files come from elsewhere. The system itself gives up on disks that don't answer.
bool mayHang(const Mount &mount)
{
    static const QSet<QByteArray> remote{"9p", "afs", "ceph", "cifs", "coda", "nfs", "nfs4", "smb3", "virtiofs"};
    return remote.contains(mount.type) || (mount.type.startsWith("fuse") && mount.type != "fuseblk");
}

QByteArray readAll(const char *path)
{
    const int file = ::open(path, O_RDONLY | O_CLOEXEC);
    QByteArray bytes;
    char buffer[16384];
    ssize_t size;
    while (file >= 0 && (size = ::read(file, buffer, sizeof buffer)) > 0)
        bytes.append(buffer, size);
    if (file >= 0)
        ::close(file);
    return bytes;
}

// Blanks and a few others stand as a backslash with three octal digits.
QByteArray unescaped(const QByteArray &text)
{
    QByteArray plain;
    for (qsizetype i = 0; i < text.size(); ++i) {
        bool isNumber = false;
        const int code = text[i] == '\\' ? text.mid(i + 1, 3).toInt(&isNumber, 8) : 0;
        plain += isNumber ? static_cast<char>(code) : text[i];
        i += isNumber ? 3 : 0;
    }
    return plain;
}

QList<Mount> readMounts()
{
    QList<Mount> mounts;
    for (const QByteArray &line : readAll("/proc/self/mountinfo").split('\n')) {
        const QList<QByteArray> fields = line.split(' ');
        const qsizetype dash = fields.indexOf("-");
        const QList<QByteArray> device = fields.value(2).split(':');
        if (dash < 6 || fields.size() < dash + 3 || device.size() != 2)
            continue;
        mounts.append({makedev(device[0].toUInt(), device[1].toUInt()), unescaped(fields[3]),
                       FileNames::fromBytes(unescaped(fields[4])), fields[dash + 1], unescaped(fields[dash + 2])});
    }
    return mounts;
}

// File managers open all shares and cameras in one place. What each is stands in the name of its folder, such as
// "smb-share:server=nas,share=photos".
QList<Volume> openedByFileManager(const QString &point)
{
    static const QRegularExpression own(QStringLiteral("[:,](?:share|host)=([^,]+)"));
    const auto list = [point](const HangingDrives::SignOfLife &) {
        QStringList names;
        const std::unique_ptr<DIR, int (*)(DIR *)> directory(::opendir(FileNames::toBytes(point).constData()),
                                                             ::closedir);
        while (const dirent *entry = directory ? ::readdir(directory.get()) : nullptr)
            names << FileNames::nameOf(*entry);
        return names;
    };
    QList<Volume> volumes;
    for (const QString &name : HangingDrives::instance()->ask(point, list).value_or(QStringList())) {
        const QString folder = FileNames::join(point, name);
        const QString shown = QUrl::fromPercentEncoding(own.match(name).captured(1).toUtf8());
        if (!name.startsWith(u'.') && !HangingDrives::instance()->contains(folder))
            volumes.append({QStringLiteral("gvfs:") + name, shown.isEmpty() ? name : shown, folder});
    }
    return volumes;
}

QHash<dev_t, QString> readIdentifiers()
{
    QHash<dev_t, QString> identifiers;
    const std::unique_ptr<DIR, int (*)(DIR *)> links(::opendir("/dev/disk/by-uuid"), ::closedir);
    while (const dirent *link = links ? ::readdir(links.get()) : nullptr) {
        struct stat device;
        if (link->d_name[0] != '.' && ::fstatat(::dirfd(links.get()), link->d_name, &device, 0) == 0)
            identifiers[device.st_rdev] = QString::fromLatin1(link->d_name);
    }
    return identifiers;
}

QString keyOf(const Mount &mount, const QHash<dev_t, QString> &identifiers)
{
    const QString part = mount.root == "/" ? QString() : u':' + FileNames::fromBytes(mount.root);
    // Some file systems have a device number of their own, which changes from start to start.
    struct stat source;
    const bool isDevice = mount.source.startsWith("/dev/") && ::stat(mount.source.constData(), &source) == 0;
    const QString identifier =
        identifiers.value(mount.device, isDevice ? identifiers.value(source.st_rdev) : QString());
    if (!identifier.isEmpty())
        return identifier + part;
    struct statfs info;
    const bool hasOwnNumber = mount.type.startsWith("ext") || mount.type == "btrfs";
    if (hasOwnNumber && ::statfs(FileNames::toBytes(mount.point).constData(), &info) == 0) {
        const auto *id = reinterpret_cast<const quint32 *>(&info.f_fsid);
        return QStringLiteral("%1%2").arg(id[1], 8, 16, QChar(u'0')).arg(id[0], 8, 16, QChar(u'0')) + part;
    }
    // A share is known by its server and path, anything else by its place.
    const bool isShare = mount.source.contains(':') || mount.source.startsWith("//");
    return FileNames::fromBytes(mount.type) + u':' + (isShare ? FileNames::fromBytes(mount.source) : mount.point) +
           part;
}
} // namespace

MountTable::MountTable(const QList<Volume> &volumes, const QSet<QString> &mountPoints)
    : m_volumes(volumes), m_mountPoints(mountPoints)
{
    for (int index = 0; index < volumes.size(); ++index) {
        m_byMount[volumes[index].mount] = index;
        m_mountPoints << volumes[index].mount;
    }
}

MountTable MountTable::now()
{
    const QHash<dev_t, QString> identifiers = readIdentifiers();
    QHash<QString, Mount> visible; // a later one hides what was mounted in the same place
    QStringList order;
    for (const Mount &mount : readMounts()) {
        if (!visible.contains(mount.point))
            order << mount.point;
        visible[mount.point] = mount;
    }
    QList<Volume> volumes;
    QSet<QString> keys;
    for (const QString &point : order) {
        const Mount &mount = visible[point];
        if (mount.type == "fuse.gvfsd-fuse")
            volumes += openedByFileManager(point);
        if (withoutFiles.contains(mount.type) || (mayHang(mount) && HangingDrives::instance()->contains(point)))
            continue;
        QString key = keyOf(mount, identifiers);
        if (keys.contains(key)) // in two places at once
            key += u'@' + point;
        keys << key;
        const QString name = FileNames::nameOf(point);
        volumes.append({key, name.isEmpty() ? point : name, point});
    }
    return MountTable(volumes, QSet<QString>(order.begin(), order.end()));
}

const Volume *MountTable::withKey(const QString &key) const
{
    const auto found = std::find_if(m_volumes.begin(), m_volumes.end(), [&](const Volume &v) { return v.key == key; });
    return found == m_volumes.end() ? nullptr : &*found;
}

const Volume *MountTable::holding(const QString &path) const
{
    for (QString folder = path;; folder = FileNames::folderOf(folder)) {
        if (const auto found = m_byMount.constFind(folder); found != m_byMount.constEnd())
            return &m_volumes[*found];
        if (folder.size() <= 1 || isMountPoint(folder))
            return nullptr;
    }
}

QString MountTable::relative(const QString &path, const QString &mount)
{
    if (path == mount)
        return {};
    const QString start = mount.endsWith(u'/') ? mount : mount + u'/';
    return path.startsWith(start) ? path.mid(start.size()) : path;
}

QString MountTable::absolute(const QString &mount, const QString &relative)
{
    return relative.isEmpty() ? mount : FileNames::join(mount, relative);
}
