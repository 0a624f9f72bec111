#pragma once

#include "Catalog/Database/AnalyzedPhotos.h"

#include <stop_token>

// Takes the faces of analysed photos over from the databases of their folders into people.db. What is known of a face
// stays when its photo changes; when the photo goes, its print is remembered as long as it tells who somebody is.
class FaceImport
{
public:
    FaceImport(SQLiteDB &people, AnalyzedPhotos &photos) : m_people(people), m_photos(photos) {}

    // Answers whether anything changed. The progress counts photos.
    Result<bool> run(const std::function<void(int done, int total)> &progress, const std::stop_token &stop);

private:
    struct Scan {
        FileStamp stamp;
        double measured = 0; // stands for where the faces are, so that a new analysis is noticed
    };
    struct Photo {
        qint64 row = 0; // in the folder's database
        qint64 file = 0;
        int turns = 0;
        Scan scan;
    };

    // What a folder was like when it was looked through.
    struct Look {
        double analysis = 0;
        qint64 files = 0;

        static Look at(const AnalyzedPhotos::Folder &folder);
        bool operator==(const Look &) const = default;
    };

    bool readKnown();
    bool forgetLooks(const QList<AnalyzedPhotos::Folder> &folders);
    Result<bool> forget(const QSet<qint64> &files);
    Result<bool> readFolder(const AnalyzedPhotos::Folder &folder);
    std::optional<QList<Photo>> changed(SQLiteDB &db, const AnalyzedPhotos::Folder &folder) const;
    // False when the folder's database can't be read now.
    bool readPhoto(SQLiteDB::Transaction &transaction, SQLiteDB &db, const Photo &photo);

    SQLiteDB &m_people;
    AnalyzedPhotos &m_photos;
    QHash<qint64, Scan> m_scanned;
    QHash<qint64, Look> m_looks; // by folder
};
