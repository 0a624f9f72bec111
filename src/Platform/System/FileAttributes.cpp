#include "FileAttributes.h"

#include "Platform/System/FileNames.h"

#include <sys/xattr.h>

QByteArray FileAttributes::read(const QString &path, const char *name)
{
    const QByteArray file = FileNames::toBytes(path);
    QByteArray value(std::max<ssize_t>(::getxattr(file.constData(), name, nullptr, 0), 0), Qt::Uninitialized);
    const ssize_t size = ::getxattr(file.constData(), name, value.data(), size_t(value.size()));
    return size == value.size() ? value : QByteArray();
}
