/*
 * Puts questions about the catalog's photos into one serial queue and brings the answers back to
 * the main thread. Questions with a single result go through ask(), while listing() has a job of
 * its own because its answer takes two values. The readers are used from the queue alone, so that
 * no two questions meet in them.
 */
#include "CatalogQuestions.h"

#include "Catalog/CatalogPictures.h"

CatalogQuestions::CatalogQuestions(const QString &directory, const std::function<MountTable()> &mounts,
                                   std::shared_ptr<CatalogPictures> pictures)
    : m_pictures(std::move(pictures)), m_photos(directory, mounts), m_subjects(directory, mounts)
{
}

template <typename Find, typename T>
void CatalogQuestions::ask(Find find, Answer<T> answer)
{
    m_queue.async([find = std::move(find), answer = std::move(answer)] {
        // find() runs while the capture is being made, so still on the queue's thread; only the
        // answer runs on the main thread.
        Threads::onMain([answer, found = find()] { answer(found); });
    });
}

void CatalogQuestions::listing(const CatalogNeighbour::Request &request, const CatalogPlaces &missing,
                               std::function<void(std::optional<CatalogListing>, bool)> answer)
{
    m_queue.async([this, request, missing, answer = std::move(answer)] {
        const auto listing = m_photos.listing(request, missing);
        // No listing may just mean an unknown folder, so the reader is asked about damage too, in
        // the same job, before another question can use it.
        const bool isDamaged = !listing && m_photos.leavesDamaged();
        Threads::onMain([answer, listing, isDamaged] { answer(listing, isDamaged); });
    });
}

void CatalogQuestions::facesOfPerson(qint64 person, Answer<QHash<QString, CatalogNeighbour::PersonFace>> answer)
{
    ask([this, person] { return m_subjects.facesOf(person); }, std::move(answer));
}

void CatalogQuestions::peopleOf(const QStringList &paths,
                                Answer<QHash<QString, QList<CatalogNeighbour::IndexedFace>>> answer)
{
    const auto find = [this, paths] {
        QHash<QString, QList<CatalogNeighbour::IndexedFace>> people;
        for (const QString &path : paths) {
            // A photo without a number gets no entry at all, whereas a known one without faces has
            // an empty list.
            if (const auto photo = m_pictures->number(path))
                people[path] = m_subjects.people(*photo);
        }
        return people;
    };
    ask(find, std::move(answer));
}

void CatalogQuestions::topicsOf(const QString &path, Answer<QStringList> answer)
{
    const auto find = [this, path] {
        const auto photo = m_pictures->number(path);
        return photo ? m_subjects.topics(*photo) : QStringList();
    };
    ask(find, std::move(answer));
}
