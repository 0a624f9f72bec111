#pragma once

#include "Catalog/CatalogNeighbour.h"
#include "Catalog/Database/CatalogDatabase.h"
#include "Catalog/People/CatalogPerson.h"
#include "Platform/System/MountTable.h"

// Who and what is on the catalog's photos, as the databases of people and topics beside it say. One thread at a time,
// never the main one. Nothing while these databases aren't there.
class SubjectReader
{
public:
    // Where to cut a face out of its photo's small picture.
    struct FacePlace {
        qint64 photo = 0;
        QString volume;
        QRectF rect; // as a share of the picture, turned
        int turns = 0;
        int upright = 0; // further turns of what was cut out
        QString path;    // of the photo, empty while its drive is away
    };

    SubjectReader(const QString &directory, std::function<MountTable()> mounts)
        : m_directory(directory), m_mounts(std::move(mounts))
    {
    }

    // Everybody to choose from. Nothing when they can't be read now; without a people index there is nobody.
    std::optional<PeopleLists> lists();
    // The person's largest face in each photo, by the photo's path.
    QHash<QString, CatalogNeighbour::PersonFace> facesOf(qint64 person);
    // The faces of a photo, largest first, those of nobody worth knowing last.
    QList<CatalogNeighbour::IndexedFace> people(qint64 photo);
    // The surest first.
    QStringList topics(qint64 photo);
    std::optional<FacePlace> place(qint64 face);

private:
    bool open(const QString &file, const QString &schema);
    void addMerged(QList<CatalogPerson> &people);

    const QString m_directory;
    const std::function<MountTable()> m_mounts;
    std::shared_ptr<CatalogDatabase> m_db;
    QHash<QString, quint64> m_attached; // files by their inodes: a mended one takes the other's place
};
