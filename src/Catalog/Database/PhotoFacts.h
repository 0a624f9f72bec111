#pragma once

#include <QHash>
#include <QSet>
#include <QStringList>

// What the library's databases know of all photos at once, for those who compare with all of them. What can't be read
// is missing. `directory` is the catalog's.
namespace PhotoFacts
{
struct Photos {
    QHash<QString, qint64> ids;      // by path
    QHash<QString, double> captured; // where a date is known, by path
    QStringList analyzedFolders;
};
// Of the volumes that are named here by their keys, with the folders where they begin.
Photos photos(const QString &directory, const QHash<QString, QString> &volumes);
QHash<qint64, QSet<qint64>> persons(const QString &directory); // by photo
QHash<qint64, QString> personNames(const QString &directory);
// How surely each topic was seen, by photo.
QHash<qint64, QHash<QString, float>> topics(const QString &directory);
// The JPEG files of the pictures that the catalog keeps of these photos.
QHash<qint64, QByteArray> smallPictures(const QString &directory, const QString &volume, const QList<qint64> &photos);
} // namespace PhotoFacts
