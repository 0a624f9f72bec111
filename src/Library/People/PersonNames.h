#pragma once

#include "Catalog/CatalogNeighbour.h"
#include "Photos/BurstPeople.h"

// Finds the names of people on photos by where the people index saw their faces.
namespace PersonNames
{
struct Person {
    qint64 id = 0;
    QString name;

    bool operator==(const Person &) const = default;
};
using Faces = QList<CatalogNeighbour::IndexedFace>;

// Where the people index has a face of the photo, which may have been turned since it was analysed.
QRectF placeOf(const Face &face, const Photo &photo);
// The person with a name whose face is at this place.
std::optional<Person> at(const Faces &found, const QRectF &face);
// Counts who was seen how often; of those seen equally often, the one with the smallest id.
class Votes
{
public:
    void add(const std::optional<Person> &person);
    std::optional<Person> winner() const;

private:
    QMap<qint64, std::pair<int, QString>> m_votes;
};
// Who the people of a burst are, by their position; `found` is by the photos' paths.
QMap<int, Person> of(const BurstPeople &burst, const QHash<QString, Faces> &found);
} // namespace PersonNames
