#pragma once

#include "Catalog/Database/CatalogDatabase.h"
#include "Files/Identity/NotedFile.h"
#include "Platform/System/MountTable.h"

#include <QSet>

// Finds photos of the whole library by their numbers, by who is on them and by when they were taken. One thread at a
// time, never the main one. What can't be read is a failure, never "no photos".
class PhotoLookup
{
public:
    struct Photo {
        qint64 id = 0;
        QString folder;
        QString name;
        std::optional<double> time; // when it was taken; for a photo without a date, its name or file tells
        std::optional<double> width, height;
    };
    struct Photos {
        QList<Photo> photos;
        QSet<qint64> away; // these are on drives that aren't connected
    };
    // A photo as somebody else remembers it.
    struct Known {
        qint64 id = 0;
        QString path;
        std::optional<double> time;
    };
    // Persons with the area of their largest face, for each photo.
    using Areas = QHash<qint64, QHash<qint64, double>>;

    PhotoLookup(const QString &directory, std::function<MountTable()> mounts)
        : m_directory(directory), m_mounts(std::move(mounts))
    {
    }

    // Without those that were moved aside as rejected. `ids` are the only ones that count, all when there are none.
    // From `from` on and before `to`; a photo that nobody can date is in no such period.
    Result<Photos> photos(const std::optional<QList<qint64>> &ids, std::optional<double> from = {},
                          std::optional<double> to = {});
    // The catalog may have been made anew since: the numbers that photos have now, by those that it never gave. Found
    // by their places, or else by their names and the moments when they were taken. Photos that are gone from where
    // they were have the numbers of their copies: a move to another drive is a copy first.
    Result<QHash<qint64, qint64>> newNumbers(const QList<Known> &photos);
    // Those whose files are other photos by now: the next card's, as a rule.
    Result<QSet<qint64>> replaced(const QList<Known> &photos);
    // Files with the same content, as far as the catalog can tell, that can be read now instead of these.
    Result<QHash<qint64, QString>> copiesOf(const QList<qint64> &ids);
    // Photos of any of these persons.
    Result<Areas> withPeople(const QList<qint64> &persons);

    // Numbers for a statement of any length, as one value: json_each() takes them apart.
    static QString listOf(const QList<qint64> &numbers);

private:
    struct Home {
        QString path;
        bool isAway = false;
    };
    // A number that no photo has now, with what the file was like if the catalog has seen it go; or that of a file
    // which may be another photo by now, with its size.
    struct Lost {
        std::optional<QString> name;
        FileStamp stamp;
        qint64 imprint = 0; // of its picture, if that was read
    };
    class Search;
    Result<void> open();
    Result<QHash<qint64, Home>> homes();
    Result<QHash<qint64, Lost>> lost(const QList<Known> &photos);
    // Their files as the catalog has seen them last, wherever that was.
    Result<QHash<qint64, NotedFile>> noted(const QList<Known> &photos);

    const QString m_directory;
    const std::function<MountTable()> m_mounts;
    std::shared_ptr<CatalogDatabase> m_db;
};
