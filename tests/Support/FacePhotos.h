#pragma once

#include <QDir>
#include <QImage>

// Photos of people that a Debian package brings as examples.
namespace FacePhotos
{
inline QDir folder()
{
    return QDir(QStringLiteral("/usr/share/doc/libdlib19.1/examples"));
}
inline bool areThere()
{
    return folder().exists(QStringLiteral("johns"));
}
// Three people beside each other, all with open eyes.
inline QImage group()
{
    return QImage(folder().filePath(QStringLiteral("faces/2008_002506.jpg")));
}
// Four portraits of one person.
inline QList<QImage> portraits(int person)
{
    const QDir persons(folder().filePath(QStringLiteral("johns")));
    const QDir one(persons.filePath(persons.entryList(QDir::Dirs | QDir::NoDotAndDotDot, QDir::Name).at(person)));
    QList<QImage> images;
    for (const QString &name : one.entryList({QStringLiteral("*.jpg")}, QDir::Files, QDir::Name).first(4))
        images.append(QImage(one.filePath(name)));
    return images;
}
} // namespace FacePhotos
