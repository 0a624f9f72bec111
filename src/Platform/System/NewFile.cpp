#include "NewFile.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/FileWriting.h"
#include "Platform/System/Files.h"

#include <QCryptographicHash>
#include <QSet>
#include <QUuid>
#include <cerrno>
#include <cstdio>
#include <ctime>
#include <dirent.h>
#include <fcntl.h>
#include <memory>
#include <sys/stat.h>
#include <sys/vfs.h>
#include <unistd.h>

namespace
{
const QString start = QStringLiteral(".pickframe-");
constexpr qsizetype length = 36; // of the number that follows
constexpr qsizetype half = 19;

// The second half of the number tells whose copy it is.
QString mark(const QString &target)
{
    const QString name = FileNames::composed(FileNames::nameOf(target));
    const QByteArray hash = QCryptographicHash::hash(FileNames::toBytes(name), QCryptographicHash::Sha256);
    QByteArray bytes = QUuid().toRfc4122().first(8) + hash.first(8);
    bytes[8] = char((bytes[8] & 0x3F) | 0x80); // as in every random number of this kind
    return QUuid::fromRfc4122(bytes).toString(QUuid::WithoutBraces).toUpper().sliced(half);
}

// Keeps the whole name of the file, so that it can return after a crash.
QByteArray nameAside(const QByteArray &target)
{
    const QString path = FileNames::fromBytes(target);
    const QString name = NewFile::hiddenName(path).first(start.size() + length + 1) + FileNames::nameOf(path);
    return FileNames::toBytes(FileNames::join(FileNames::folderOf(path), name));
}

bool isOnWindowsShare(int file)
{
    struct statfs info;
    if (::fstatfs(file, &info) != 0)
        return false;
    const auto type = static_cast<quint32>(info.f_type);
    return type == 0xFE534D42 || type == 0xFF534D42 || type == 0x517B;
}

QStringList hiddenCopies(const QString &folder)
{
    QStringList copies;
    const std::unique_ptr<DIR, int (*)(DIR *)> directory(::opendir(FileNames::toBytes(folder).constData()), ::closedir);
    while (const dirent *entry = directory ? ::readdir(directory.get()) : nullptr) {
        const QString name = FileNames::nameOf(*entry);
        const qsizetype end = start.size() + length;
        if (name.startsWith(start) && name.size() > end && name[end] == u'.')
            copies.append(name);
    }
    return copies;
}

bool isUntouched(const QString &path, std::chrono::seconds age)
{
    struct stat info;
    return ::lstat(FileNames::toBytes(path).constData(), &info) == 0 && S_ISREG(info.st_mode) &&
           info.st_ctime <= ::time(nullptr) - age.count();
}
} // namespace

NewFile::NewFile(const QString &target, mode_t mode)
    : m_target(FileNames::toBytes(target)),
      m_name(FileNames::toBytes(FileNames::join(FileNames::folderOf(target), hiddenName(target))))
{
    const QByteArray folder = FileNames::toBytes(FileNames::folderOf(target));
    m_file = ::open(folder.constData(), O_TMPFILE | O_RDWR | O_CLOEXEC, mode);
    if (m_file >= 0)
        return;
    m_file = ::open(m_name.constData(), O_RDWR | O_CREAT | O_EXCL | O_CLOEXEC | O_NOFOLLOW, mode);
    m_named = m_file >= 0;
}

NewFile::~NewFile()
{
    if (m_file >= 0)
        ::close(m_file);
    if (m_named)
        ::unlink(m_name.constData());
}

// With the target's extension, by which other programs know what it is.
QString NewFile::hiddenName(const QString &target)
{
    const QString number = QUuid::createUuid().toString(QUuid::WithoutBraces).toUpper();
    return start + number.first(half) + mark(target) + u'.' + FileNames::extensionOf(target);
}

void NewFile::removeLeftovers(const QString &folder, std::chrono::seconds age)
{
    constexpr std::chrono::seconds longestStep(5);
    const QStringList leftovers = hiddenCopies(folder);
    const auto names = leftovers.isEmpty() ? Result<QStringList>(leftovers) : Files::regularNames(folder);
    QSet<QString> marks;
    for (const QString &name : names ? *names : QStringList())
        marks.insert(mark(name));
    for (const QString &name : std::as_const(leftovers)) {
        const QString path = FileNames::join(folder, name);
        const QString owner = name.sliced(start.size() + half, length - half);
        const QString own = name.sliced(start.size() + length + 1);
        if (marks.contains(owner) && isUntouched(path, age))
            (void)Files::remove(path);
        else if (!marks.contains(owner) && mark(own) == owner && isUntouched(path, std::min(age, longestStep)))
            (void)Files::moveWithoutReplacing(path, FileNames::join(folder, own));
    }
}

QString NewFile::path() const
{
    return QStringLiteral("/proc/self/fd/%1").arg(m_file);
}

bool NewFile::link(const QByteArray &name) const
{
    return ::linkat(AT_FDCWD, path().toLatin1().constData(), AT_FDCWD, name.constData(), AT_SYMLINK_FOLLOW) == 0;
}

bool NewFile::settle()
{
    if (!m_named)
        return link(m_target);
    m_named = !FileWriting::renameWithoutReplacing(m_name.constData(), m_target.constData());
    return !m_named;
}

bool NewFile::replace()
{
    if (!m_named && !link(m_name))
        return false;
    m_named = !(isOnWindowsShare(m_file) ? replaceByStep() : ::rename(m_name.constData(), m_target.constData()) == 0);
    return !m_named;
}

// When somebody has the old file open, such a share refuses the new one, and the system deletes the old one all the
// same. So that one steps aside first.
bool NewFile::replaceByStep() const
{
    const QByteArray aside = nameAside(m_target);
    if (!FileWriting::renameWithoutReplacing(m_target.constData(), aside.constData()) && errno != ENOENT)
        return false;
    if (FileWriting::renameWithoutReplacing(m_name.constData(), m_target.constData())) {
        ::unlink(aside.constData());
        return true;
    }
    const int reason = errno;
    (void)FileWriting::renameWithoutReplacing(aside.constData(), m_target.constData());
    errno = reason;
    return false;
}
