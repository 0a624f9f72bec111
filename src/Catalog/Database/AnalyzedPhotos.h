#pragma once

#include "Catalog/Database/CatalogDatabase.h"
#include "Files/Tables/FileStamp.h"

// The catalog's photos as those who look into them need them: what has been analysed, and where it is now.
class AnalyzedPhotos
{
public:
    struct File {
        qint64 id = 0;
        FileStamp stamp;
    };
    struct Folder {
        qint64 id = 0;
        double analysis = 0; // another number whenever the folder's database has changed
        QString path;
        QHash<QString, File> files; // by name
    };

    AnalyzedPhotos(CatalogDatabase &db, const MountTable &mounts) : m_db(db), m_mounts(mounts) {}

    // Nothing when they can't all be read: never take a missing one for gone.
    std::optional<QSet<qint64>> allFiles();
    // On connected drives.
    std::optional<QList<Folder>> folders();
    // In one folder, by name; also while its drive is away.
    QHash<QString, File> files(const QString &folder);
    // Where these files are; those on drives that are away are left out.
    struct Place {
        QString path;
        QString volume;
        FileStamp stamp;
    };
    QHash<qint64, Place> places(const QSet<qint64> &files);
    // Nothing also while another photo has its name: ask right before its file is read, as a pass may take hours.
    std::optional<Place> place(qint64 file);

private:
    CatalogDatabase &m_db;
    const MountTable m_mounts;
};
