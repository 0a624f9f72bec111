/*
 * Turns a list of photo ids into a table of people by shots that QML can read. update() fetches
 * the photos and, if anything about their faces differs, calls follow(), which rebuilds the rows
 * in m_people from identities and merges, requests the crops, fills the shot labels and asks the
 * catalog for names. The names arrive later and go through nameRows() again, and mergeKnown() may
 * then join rows. Signals from the library lead back into update() or follow(). Rows are addressed
 * by their index in m_people, so m_names, m_rowNames and m_known hold only for the m_people they
 * were made from.
 */
#include "Views/Faces/BurstFaces.h"

#include "Library/Library.h"
#include "Library/People/BurstMerges.h"
#include "Library/People/FaceIdentities.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/People/SamePerson.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/FaceZoom.h"
#include "Library/Shown/PhotoStore.h"
#include "Photos/FaceLevels.h"
#include "Photos/Setting.h"
#include "Platform/System/SettingsStore.h"
#include "Views/Faces/BurstCrops.h"

#include <QPointer>

BurstFaces::BurstFaces(QObject *parent) : QObject(parent)
{
    // Either size property changing ends up here, without the rows being rebuilt.
    connect(this, &BurstFaces::pixelsChanged, this, &BurstFaces::showCrops);
}

void BurstFaces::setLibrary(Library *library)
{
    // A null library is ignored, so that once one is set the other methods can count on m_library
    // and m_crops.
    if (m_library == library || !library)
        return;
    m_library = library;
    m_crops = new BurstCrops(library, this);
    connect(m_crops, &BurstCrops::changed, this,
            [this](const QString &id) { Q_EMIT picturesChanged(int(m_photoIDs.indexOf(id))); });
    connect(library->photos(), &PhotoStore::published, this, &BurstFaces::update);
    connect(library->photos(), &PhotoStore::changed, this, [this](int position) {
        if (m_photoIDs.contains(m_library->photos()->list().at(position).id))
            update();
    });
    connect(library->identities(), &FaceIdentities::changed, this, &BurstFaces::follow);
    // A change to people needs just their assignment read again, other changes go through a load
    // of the identities. Neither rebuilds the rows here: that happens when FaceIdentities::changed
    // calls follow().
    connect(library->catalog(), &CatalogNeighbour::partsChanged, this, [this](CatalogNeighbour::Parts parts) {
        if (parts & CatalogNeighbour::People)
            m_library->identities()->reloadPeople(m_photos);
        else
            m_library->identities()->load(m_photos);
    });
    connect(library->burstMerges(), &BurstMerges::mergesChanged, this, [this](const QString &burst) {
        // Merges are kept by burst, so a change to another burst's merges leaves these rows alone.
        if (burst == PhotoStore::burstKey(m_photos))
            follow();
    });
    Q_EMIT libraryChanged();
    update();
}

void BurstFaces::setPhotoIDs(const QStringList &ids)
{
    if (m_photoIDs == ids)
        return;
    m_photoIDs = ids;
    Q_EMIT photoIDsChanged();
    update();
}

void BurstFaces::update()
{
    if (!m_library)
        return;
    QList<Photo> photos;
    for (const QString &id : std::as_const(m_photoIDs)) {
        // An id that the store doesn't know is skipped, so m_photos can be shorter than
        // m_photoIDs.
        if (const Photo *photo = m_library->photos()->photo(id))
            photos.append(*photo);
    }
    if (photos == m_photos)
        return;
    const auto sameFaces = [](const Photo &a, const Photo &b) {
        return a.id == b.id && a.path == b.path && a.rotation == b.rotation && a.groupRank == b.groupRank &&
               a.groupSize == b.groupSize && a.faces == b.faces;
    };
    // Photos can differ in ways that don't matter to the rows. Then QML gets the new photos
    // through photosChanged, but the people, names and crops stay as they are. Rank and group size
    // count as a difference because the shots' labels and the best mark are derived from them.
    const bool same = std::equal(photos.begin(), photos.end(), m_photos.begin(), m_photos.end(), sameFaces);
    m_photos = photos;
    m_photoValues.clear();
    for (const Photo &photo : std::as_const(m_photos))
        m_photoValues.append(QVariant::fromValue(photo));
    Q_EMIT photosChanged();
    if (same)
        return;
    // The rows are built at once from the identities known so far; load() comes after, and its
    // changed signal brings follow() back with more.
    follow();
    m_library->identities()->load(m_photos);
}

void BurstFaces::follow()
{
    m_people = BurstPeople(m_library->identities()->withIdentities(m_photos),
                           m_library->burstMerges()->merges(PhotoStore::burstKey(m_photos)));
    // The names are keyed by row, and the rows have just been rebuilt. Old entries would put a
    // name on the wrong person, so the rows are called Person 1, Person 2 and so on until
    // findNames() has its answer.
    m_names.clear();
    showCrops();
    describe();
    findNames();
}

void BurstFaces::showCrops()
{
    if (m_crops)
        m_crops->show(m_photos, m_cellPixels, m_enlargedPixels);
}

void BurstFaces::findNames()
{
    // Counted up even if nothing is asked for below, so that an answer still on its way for
    // earlier rows is dropped.
    const int request = ++m_namesRequest;
    const bool wanted = m_library->services().settings->get(Setting::peopleEnabled);
    if (!wanted || m_people.people().isEmpty())
        return;
    QStringList paths;
    for (const Photo &photo : std::as_const(m_photos))
        paths.append(photo.path);
    m_library->catalog()->peopleOf(paths,
                                   [self = QPointer(this), request](const QHash<QString, PersonNames::Faces> &found) {
                                       // The answer may come after this object is gone or after
                                       // follow() has rebuilt the rows; its row numbers would then
                                       // fit nothing here.
                                       if (!self || self->m_namesRequest != request)
                                           return;
                                       self->m_names = PersonNames::of(self->m_people, found);
                                       if (self->m_names.isEmpty())
                                           return;
                                       self->nameRows();
                                       // Named first, merged second: the rows have their names
                                       // even when there is nothing to merge.
                                       self->mergeKnown();
                                   });
}

// Two rows that the people index knows as one person are one row.
void BurstFaces::mergeKnown()
{
    QList<BurstMerges::Row> rows;
    QSet<qint64> persons;
    for (auto name = m_names.cbegin(); name != m_names.cend(); ++name) {
        const BurstPeople::Person &person = m_people.people()[name.key()];
        const QStringList frames = person.faces.keys();
        rows.append({person.anchor(), QSet<QString>(frames.begin(), frames.end()), name->id});
        persons.insert(name->id);
    }
    // Fewer persons than rows means that somebody has two. Rows known as 7, 9 and 7 give three
    // rows but two persons, so they are handed over for merging; 7 and 9 alone are not. Rows
    // without a known name take no part.
    if (persons.size() < rows.size())
        m_library->burstMerges()->autoMerge(PhotoStore::burstKey(m_photos), rows);
}

void BurstFaces::describe()
{
    m_shots.clear();
    for (const Photo &photo : std::as_const(m_photos)) {
        Photo numbered = photo;
        // Without a rank the number below falls back to the position: the third shot, ranked 1, is
        // number 3 here but 1 when ranks are used. The best mark reads the untouched photo and so
        // still follows the rank.
        if (m_numbersInOrder)
            numbered.groupRank.reset();
        m_shots.append(QVariantMap{{QStringLiteral("label"), m_people.label(numbered)},
                                   {QStringLiteral("number"), numbered.groupRank.value_or(int(m_shots.size()) + 1)},
                                   {QStringLiteral("best"), photo.groupSize > 1 && photo.groupRank == 1},
                                   {QStringLiteral("good"), m_people.problems(photo).isEmpty()}});
    }
    nameRows();
}

void BurstFaces::nameRows()
{
    QMap<int, QString> names;
    for (auto name = m_names.cbegin(); name != m_names.cend(); ++name)
        names.insert(name.key(), name->name);
    // Set before verdict() is called, so that it is worded with the names just found.
    m_people.setNames(names);
    m_verdict = m_people.verdict();
    m_rowNames.clear();
    m_known.clear();
    const int count = int(m_people.people().size());
    for (int person = 0; person < count; ++person) {
        const auto known = m_names.constFind(person);
        // A name from the people index comes first. Failing that, a lone person is the subject,
        // and several are counted from 1, so row 0 becomes Person 1.
        m_rowNames.append(known != m_names.cend() ? known->name
                          : count == 1            ? tr("Subject")
                                                  : tr("Person %1").arg(person + 1));
        m_known.append(known != m_names.cend());
    }
    Q_EMIT peopleChanged();
}

bool BurstFaces::isMerged() const
{
    return m_library && !m_library->burstMerges()->merges(PhotoStore::burstKey(m_photos)).isEmpty();
}

int BurstFaces::faceIndex(int shot, int person) const
{
    const auto &people = m_people.people();
    if (shot < 0 || shot >= m_photos.size() || person < 0 || person >= people.size())
        return -1;
    // A person who isn't in this photo gives -1. The check against the photo's own face count
    // matters while photosChanged is emitted, since m_photos is then already new but m_people
    // still describes the earlier photos.
    const int face = people[person].faces.value(m_photos[shot].id, -1);
    return face < m_photos[shot].faces.size() ? face : -1;
}

const Face *BurstFaces::face(int shot, int person) const
{
    const int face = faceIndex(shot, person);
    return face < 0 ? nullptr : &m_photos[shot].faces[face];
}

QImage BurstFaces::picture(int shot, int person, bool enlarged) const
{
    const int face = faceIndex(shot, person);
    if (face < 0 || !m_crops)
        return {};
    const QString id = m_photos[shot].id;
    return enlarged ? m_crops->enlarged(id, face) : m_crops->cell(id, face);
}

QString BurstFaces::details(int shot, int person) const
{
    const Face *seen = face(shot, person);
    if (!seen)
        return tr("Not visible in this frame (turned away, hidden or out of the shot)");
    const QString text =
        tr("Eyes: %1 · Focus: %2")
            .arg(FaceLevels::eyesLabel(*seen).text.toLower(), FaceLevels::sharpnessLabel(*seen).text.toLower());
    return m_crops && m_crops->hasFailed(m_photos[shot].id) ? text + u'\n' + tr("This photo can't be read") : text;
}

void BurstFaces::zoomOn(int shot, int person)
{
    if (!face(shot, person))
        return;
    m_library->faceZoom()->zoomOnPerson(m_photos[shot].id, m_people.centers(person));
}

void BurstFaces::samePerson(int keep, int absorb)
{
    const qsizetype count = m_people.people().size();
    if (keep == absorb || keep < 0 || absorb < 0 || keep >= count || absorb >= count)
        return;
    const BurstPeople::Person &kept = m_people.people()[keep];
    const auto known = m_names.constFind(keep);
    // The identity to keep is chosen in order: the person found by findNames(), then the one the
    // row is named as, then its group. It may be empty if the row has none of them.
    const std::optional<qint64> person = known != m_names.cend() ? known->id : kept.named ? kept.named : kept.group;
    const SamePerson correction{m_people, keep, absorb, person, m_rowNames.at(keep)};
    correction.make({m_library->burstMerges(), m_library->people(), m_library->peopleIndex(), m_library->identities(),
                     m_library->undoHistory()});
}

void BurstFaces::undoMerges()
{
    m_library->burstMerges()->resetMerges(PhotoStore::burstKey(m_photos));
}

void BurstFaces::openPhotosOf(int person)
{
    const auto known = m_names.constFind(person);
    if (known == m_names.cend())
        return;
    const PersonNames::Person who = *known; // opening empties what is shown here
    m_library->loading()->openCollection(
        {.kind = LibraryCollection::Person, .key = QString::number(who.id), .title = who.name});
}
