#pragma once

#include <QByteArray>
#include <QString>

struct dirent;

// File names on Linux are bytes. As text, bytes that aren't UTF-8 become lone surrogates (U+DC80 to U+DCFF),
// so that every name survives the way to text and back. All paths go through these functions.
namespace FileNames
{
QByteArray toBytes(const QString &path);
QString fromBytes(QByteArrayView bytes);

// Absolute, without "." and "..", no slash at the end; symbolic links stay.
QString standardized(const QString &path);
// The same with symbolic links resolved; a path that doesn't exist comes back standardized.
QString resolved(const QString &path);

// Composed Unicode form, for comparing names that other systems have stored.
QString composed(const QString &name);
// Whether path is folder itself or lies anywhere below it. Both are standardized.
bool isInside(const QString &path, const QString &folder);
QString join(const QString &folder, const QString &name);
QString folderOf(const QString &path);
QString nameOf(const QString &path);
// Of an entry of a folder.
QString nameOf(const dirent &entry);
// Lower-case text behind the last full stop, empty when there is none.
QString extensionOf(const QString &path);
// The name without its extension, as the text stands.
QString stemOf(const QString &path);
} // namespace FileNames
