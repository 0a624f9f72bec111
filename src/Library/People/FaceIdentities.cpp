/*
 * Fills two caches by photo id, prints from the folder databases and people from the index, and
 * lays them over copies of photos on request. load() asks the index first, then queues a request
 * for the missing prints, and the queue is read one request at a time on a worker. Both caches
 * hold an entry for each face in the order of photo.faces, so they are used just when the counts
 * agree. Opening another folder empties caches and queue.
 */
#include "Library/People/FaceIdentities.h"

#include "Files/Tables/FaceTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Library/People/PersonNames.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Photos/FacePlace.h"
#include "Photos/Setting.h"

#include <QPointer>

FaceIdentities::FaceIdentities(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    connect(parts.reloading, &Reloading::loaded, this, &FaceIdentities::clear);
    connect(parts.loading, &Loading::opening, this, &FaceIdentities::clear);
    connect(parts.catalog, &CatalogNeighbour::partsChanged, this, [this](CatalogNeighbour::Parts parts) {
        if (!parts.testFlag(CatalogNeighbour::People))
            return;
        // Somebody was named, or a face moved: whoever shows people asks again.
        m_people.clear();
        Q_EMIT changed();
    });
}

void FaceIdentities::clear()
{
    // A running peopleOf() isn't cancelled, so its answer compares this number and is dropped when
    // it has risen. Waiting requests go without a call to their done.
    ++m_generation;
    m_reading.cancel();
    m_requests.clear();
    m_prints.clear();
    m_people.clear();
}

QList<Photo> FaceIdentities::withIdentities(QList<Photo> photos) const
{
    for (Photo &photo : photos) {
        // What was read for other faces than these is no use.
        const auto prints = m_prints.value(photo.id);
        const auto people = m_people.value(photo.id);
        for (qsizetype i = 0; i < photo.faces.size(); ++i) {
            // With three faces and two prints it is open which print belongs where, so the photo
            // keeps what it had.
            if (prints.size() == photo.faces.size())
                photo.faces[i].identity = prints[i];
            if (people.size() == photo.faces.size())
                photo.faces[i].people = people[i];
        }
    }
    return photos;
}

void FaceIdentities::load(const QList<Photo> &photos, std::function<void()> done)
{
    loadPeople(photos, [this, photos, done = std::move(done)] {
        if (missing(photos).isEmpty()) {
            if (done)
                done();
            return;
        }
        m_requests.append({photos, done});
        // With more than one request a reading is under way, and its end calls readNext() for the
        // rest.
        if (m_requests.size() == 1)
            readNext();
    });
}

void FaceIdentities::readNext()
{
    if (m_requests.isEmpty())
        return;
    // What is missing is worked out anew, since the request before may have read some of the same
    // photos. If nothing is left, read() gets an empty list and done still follows.
    m_reading.start(
        Threads::pool(Urgency::User),
        [folders = missing(m_requests.first().photos)](std::stop_token) { return read(folders); },
        [this](const QHash<QString, QList<Print>> &prints) {
            m_prints.insert(prints);
            const auto done = m_requests.takeFirst().done;
            if (!prints.isEmpty())
                Q_EMIT changed();
            if (done)
                done();
            readNext();
        });
}

QList<FaceIdentities::Rows> FaceIdentities::missing(const QList<Photo> &photos) const
{
    QMap<int, Rows> bySource;
    for (const Photo &photo : photos) {
        const bool complete = std::all_of(photo.faces.begin(), photo.faces.end(),
                                          [](const Face &face) { return face.identity.has_value(); });
        const auto row = m_parts.reloading->rowID(photo.id);
        // A photo without faces counts as complete, and one in m_prints was read already, even if
        // its list is empty.
        if (complete || m_prints.contains(photo.id) || !row || photo.source >= m_parts.sources->count())
            continue;
        Rows &rows = bySource[photo.source];
        rows.folder = m_parts.sources->list().at(photo.source).path;
        rows.photos.insert(*row, photo.id);
    }
    return bySource.values();
}

QHash<QString, QList<FaceIdentities::Print>> FaceIdentities::read(const QList<Rows> &folders)
{
    QHash<QString, QList<Print>> prints;
    for (const Rows &rows : folders) {
        const auto db = FolderDatabase::openExisting(rows.folder);
        // Photos of a folder that can't be opened get no entry, so a later load() tries them
        // again.
        if (!db || !*db)
            continue;
        QStringList ids;
        for (auto row = rows.photos.cbegin(); row != rows.photos.cend(); ++row) {
            ids.append(QString::number(row.key()));
            prints.insert(*row, {}); // also without faces: asked once is enough
        }
        // In the order in which the photo's own faces were read.
        using FaceRow = FaceTable::Row;
        const bool complete = FaceTable::table().read(
            **db, {&FaceRow::photoId, &FaceRow::embedding},
            QStringLiteral("WHERE photo_id IN (%1) ORDER BY photo_id, area DESC, id").arg(ids.join(u',')), {},
            [&](const FaceRow &row) {
                const auto photo = rows.photos.constFind(row.photoId);
                if (photo != rows.photos.cend())
                    prints[*photo].append(row.embedding);
            });
        for (const QString &photo : rows.photos) {
            // Part of a list would pass for the whole answer; without an entry the photos stay
            // missing and are read next time.
            if (!complete)
                prints.remove(photo);
        }
    }
    return prints;
}

void FaceIdentities::loadPeople(const QList<Photo> &photos, std::function<void()> done)
{
    QStringList paths;
    QList<Photo> asked;
    for (const Photo &photo : photos) {
        if (photo.faces.isEmpty() || m_people.contains(photo.id))
            continue;
        paths.append(photo.path);
        asked.append(photo);
    }
    // With people switched off nothing is stored, so the index can still be asked once the setting
    // is on.
    if (asked.isEmpty() || !m_parts.settings->get(Setting::peopleEnabled))
        return done();
    const QPointer<FaceIdentities> self(this);
    const int generation = m_generation;
    m_parts.catalog->peopleOf(paths, [=](const QHash<QString, QList<CatalogNeighbour::IndexedFace>> &found) {
        if (!self || self->m_generation != generation)
            return;
        bool news = false;
        for (const Photo &photo : asked) {
            // The places change in a copy, but the order stays, so that match i belongs to
            // photo.faces[i].
            QList<Face> faces = photo.faces;
            for (Face &face : faces)
                face.rect = PersonNames::placeOf(face, photo);
            const auto matches = match(faces, found.value(photo.path));
            news = news ||
                   std::any_of(matches.begin(), matches.end(), [](const auto &match) { return match.has_value(); });
            // Stored without any match as well, so that the index isn't asked again.
            self->m_people.insert(photo.id, matches);
        }
        if (news)
            Q_EMIT self->changed();
        done();
    });
}

void FaceIdentities::reloadPeople(const QList<Photo> &photos)
{
    for (const Photo &photo : photos)
        m_people.remove(photo.id);
    // Emitted even when no face has a match now, since one that had a person before may have lost
    // it.
    loadPeople(photos, [this] { Q_EMIT changed(); });
}

QList<std::optional<PeopleMatch>> FaceIdentities::match(const QList<Face> &faces,
                                                        const QList<CatalogNeighbour::IndexedFace> &found)
{
    QList<QRectF> boxes;
    for (const auto &candidate : found)
        boxes.append(candidate.rect);
    QList<std::optional<PeopleMatch>> matches;
    for (const Face &face : faces) {
        // Faces choose in turn, so an earlier one takes its box first. A taken box is emptied and
        // not removed: place 2 in boxes must stay place 2 in found.
        const int place = FacePlace::find(face.rect, boxes);
        matches.append(std::nullopt);
        if (place < 0)
            continue;
        boxes[place] = {}; // nobody is there twice
        const auto &here = found[place];
        // A face filed as unknown still gets a match, but without a person and not as named; a
        // name of blanks doesn't count as one either.
        matches.last() = PeopleMatch{here.face, here.unknown ? std::nullopt : here.person,
                                     !here.unknown && !here.personName.trimmed().isEmpty(), here.print};
    }
    return matches;
}
