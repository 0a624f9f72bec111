#include "NewFile.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/FileWriting.h"

#include <QUuid>
#include <cstdio>
#include <fcntl.h>
#include <unistd.h>

namespace
{
// With the target's extension, by which other programs know what it is.
QString hiddenName(const QString &target)
{
    return QStringLiteral(".pickframe-%1.%2")
        .arg(QUuid::createUuid().toString(QUuid::WithoutBraces).toUpper(), FileNames::extensionOf(target));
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
    m_named = ::rename(m_name.constData(), m_target.constData()) != 0;
    return !m_named;
}
