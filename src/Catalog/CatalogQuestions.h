#pragma once

#include "Catalog/Database/CatalogReader.h"
#include "Catalog/Database/SubjectReader.h"
#include "Platform/System/Threads.h"

class CatalogPictures;

// What others want to know of the catalog's photos, one question after the other on a thread of its own. Asked on the
// main thread and answered there, also when nobody knows.
class CatalogQuestions
{
public:
    template <typename T>
    using Answer = std::function<void(T)>;

    CatalogQuestions(const QString &directory, const std::function<MountTable()> &mounts,
                     std::shared_ptr<CatalogPictures> pictures);

    // isDamaged says that the catalog's file has to be mended. Photos in folders that are missing are in no collection.
    void listing(const CatalogNeighbour::Request &request, const CatalogPlaces &missing,
                 std::function<void(std::optional<CatalogListing>, bool isDamaged)> answer);
    void facesOfPerson(qint64 person, Answer<QHash<QString, CatalogNeighbour::PersonFace>> answer);
    void peopleOf(const QStringList &paths, Answer<QHash<QString, QList<CatalogNeighbour::IndexedFace>>> answer);
    void topicsOf(const QString &path, Answer<QStringList> answer);

private:
    // find() runs on the thread.
    template <typename Find, typename T>
    void ask(Find find, Answer<T> answer);

    const std::shared_ptr<CatalogPictures> m_pictures;
    CatalogReader m_photos;
    SubjectReader m_subjects;
    SerialQueue m_queue{QStringLiteral("catalog.read")};
};
