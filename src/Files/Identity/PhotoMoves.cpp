#include "Files/Identity/PhotoMoves.h"

#include "Files/Databases/FolderWriter.h"
#include "Files/Identity/GonePhotos.h"
#include "Files/Identity/KeptWork.h"
#include "Files/Identity/PhotoPlaces.h"
#include "Files/Identity/PhotoRows.h"
#include "Files/Identity/RenamedFiles.h"
#include "Files/Identity/RowCarrier.h"
#include "Files/Tables/FolderDatabase.h"

namespace
{
constexpr qsizetype NamesAtOnce = 32; // so that no lock is held for long

// One search for the former places of new files.
class Search
{
public:
    Search(const QHash<QString, FileStamp> &files, const QString &folder, FolderWriter &writer)
        : m_files(files), m_folder(folder), m_imprints(PhotoPlaces::imprints(files, folder)), m_writer(writer)
    {
    }

    // Untold: folders whose photos aren't among the known places, as these couldn't be written.
    void findPlaces(const QStringList &untold);
    void lookInFolders();
    void choose();
    PhotoMoves::Adoption carry();

private:
    // What a folder's database has of a photo.
    struct Rows {
        NotedFile photo;
        bool isAside = false;
        bool isThere = false; // the new file is a copy, as far as one can see
    };
    using Spot = std::pair<QString, QString>; // an old folder, and the new name of a photo from there

    QList<std::pair<QString, NotedFile>> matches(const QStringList &names, SQLiteDB &db, const QString &table) const;
    void lookIn(const QString &other, const QStringList &names);
    bool isHere(const QString &other);
    bool isConnected(const PhotoPlace &place);
    bool isCopy(const PhotoPlace &place, const QString &name);
    bool gives(const PhotoPlace &place, const QString &name);
    void carryRows();
    void giveKept();
    void forgetLeft();

    const QHash<QString, FileStamp> m_files;
    const QString m_folder;
    const QHash<QString, qint64> m_imprints;
    FolderWriter &m_writer;
    QHash<QString, QList<PhotoPlace>> m_places; // by new name
    QHash<Spot, Rows> m_known;
    QSet<QString> m_doubtful;                             // somebody may be deciding on them where they were
    QHash<QString, bool> m_connected, m_here;             // by folder
    QHash<std::pair<QString, bool>, QStringList> m_moves; // by old folder, and whether it has put them away
    QList<std::pair<QString, PhotoPlace>> m_kept;         // where no database tells it any more
    QSet<QString> m_taken;
    PhotoMoves::Adoption m_adoption;
};

void Search::findPlaces(const QStringList &untold)
{
    m_places = PhotoPlaces::of(m_files, m_imprints);
    for (const QString &other : untold) {
        const auto source = FolderDatabase::openExisting(other);
        for (const QString &table : {PhotoTable::table().name(), GonePhotos::Photos}) {
            for (const auto &[name, photo] :
                 source &&*source ? matches(m_files.keys(), **source, table) : QList<std::pair<QString, NotedFile>>())
                m_places[name] << PhotoPlace{
                    .folder = FileNames::standardized(other), .name = photo.fileName(), .file = photo.last};
        }
    }
}

// The rows that may be those of these files.
QList<std::pair<QString, NotedFile>> Search::matches(const QStringList &names, SQLiteDB &db, const QString &table) const
{
    constexpr qsizetype manyCopies = 100; // of which each can't be compared with each
    QMultiHash<qint64, QString> pictures;
    const QSet<QString> wanted(names.begin(), names.end());
    for (const QString &name : names) {
        if (const auto imprint = m_imprints.constFind(name); imprint != m_imprints.cend())
            pictures.insert(*imprint, name);
    }
    QList<std::pair<QString, NotedFile>> matches;
    for (const NotedFile &photo : db.tableExists(table) ? NotedFile::read(db, table) : QList<NotedFile>()) {
        const QString own = photo.fileName();
        const QStringList same = photo.imprint ? pictures.values(*photo.imprint) : QStringList();
        for (const QString &name : same) {
            if (same.size() < manyCopies || name == own)
                matches.append({name, photo});
        }
        if (!photo.imprint && wanted.contains(own) && photo.isLike(m_files[own]))
            matches.append({own, photo});
    }
    return matches;
}

void Search::lookInFolders()
{
    QHash<QString, QStringList> names; // by folder
    for (auto photo = m_places.cbegin(); photo != m_places.cend(); ++photo) {
        for (const PhotoPlace &place : *photo) {
            QStringList &there = names[place.folder];
            if (there.isEmpty() || there.last() != photo.key())
                there << photo.key();
        }
    }
    for (auto other = names.cbegin(); other != names.cend(); ++other)
        lookIn(other.key(), *other);
}

void Search::lookIn(const QString &other, const QStringList &names)
{
    const bool isBusy = !isHere(other) && m_writer.isLocked(other); // what waits there may be about these photos
    if (!isHere(other) && !isBusy)
        RenamedFiles::settle(other, m_writer);
    const auto source = FolderDatabase::openExisting(other);
    if (isBusy || !source)
        m_doubtful += QSet<QString>(names.begin(), names.end());
    if (!source || !*source)
        return;
    const auto isThere = [&](const NotedFile &photo) { // or might be
        const QString path = FileNames::join(other, photo.fileName());
        const FileStamp file = SeenPhoto::now(path).file;
        return file.size >= 0 ? photo.isLike(file) : !Files::isGone(path);
    };
    for (const bool isAside : {false, true}) {
        const QString &table = isAside ? GonePhotos::Photos : PhotoTable::table().name();
        for (const auto &[name, photo] : matches(names, **source, table)) {
            Rows &best = m_known[{other, name}];
            const auto like = [&, name = name](const NotedFile &each) {
                return likeness({each.fileName(), each.last}, {name, m_files[name]});
            };
            if (best.photo.name.isEmpty() || like(photo) > like(best.photo))
                best = {photo, isAside, !isAside && !isHere(other) && isThere(photo)};
        }
    }
}

// By whatever path.
bool Search::isHere(const QString &other)
{
    if (!m_here.contains(other))
        m_here.insert(other, FileNames::resolved(other) == FileNames::resolved(m_folder));
    return m_here[other];
}

bool Search::isConnected(const PhotoPlace &place)
{
    if (!m_connected.contains(place.folder))
        m_connected.insert(place.folder, place.hasGone().has_value());
    return m_connected[place.folder];
}

bool Search::isCopy(const PhotoPlace &place, const QString &name)
{
    if (const auto known = m_known.constFind({place.folder, name}); known != m_known.cend())
        return known->isThere;
    const FileStamp there = SeenPhoto::now(FileNames::join(place.folder, place.name)).file;
    return there.isSame(place.file) && !(isHere(place.folder) && place.name == name);
}

bool Search::gives(const PhotoPlace &place, const QString &name)
{
    const bool isKnown = m_known.contains({place.folder, name});
    return !isCopy(place, name) && (isKnown ? !isHere(place.folder) : !place.isNothing() && isConnected(place));
}

// From where each photo takes what is known of it: a place where somebody did something with it, if there is one.
void Search::choose()
{
    for (auto photo = m_places.cbegin(); photo != m_places.cend(); ++photo) {
        const QString &name = photo.key();
        const bool isDoubtful = m_doubtful.contains(name);
        if (isDoubtful ||
            std::any_of(photo->begin(), photo->end(), [&](const PhotoPlace &place) { return isCopy(place, name); }))
            m_adoption.waiting.insert(name);
        const PhotoPlace *from = nullptr;
        for (const PhotoPlace &place : *photo) {
            const bool isBetter = !from || (from->isNothing() && !place.isNothing());
            if (!isDoubtful && isBetter && gives(place, name))
                from = &place;
        }
        if (!from)
            continue;
        if (const auto rows = m_known.constFind({from->folder, name}); rows != m_known.cend())
            m_moves[{from->folder, rows->isAside}] << name;
        else
            m_kept.append({name, *from});
    }
}

PhotoMoves::Adoption Search::carry()
{
    carryRows();
    m_adoption.count = int(m_taken.size());
    giveKept();
    forgetLeft();
    m_adoption.waiting -= m_taken;
    return m_adoption;
}

void Search::carryRows()
{
    for (auto some = m_moves.cbegin(); some != m_moves.cend(); ++some) {
        const auto &[other, isAside] = some.key();
        const auto source = FolderDatabase::openExisting(other);
        if (!source || !*source)
            continue;
        RowCarrier carrier(**source, isAside, other, m_folder, m_writer);
        for (qsizetype first = 0; first < some->size(); first += NamesAtOnce) {
            QList<RowCarrier::Move> moves;
            for (const QString &name : some->mid(first, NamesAtOnce)) {
                const auto imprint = m_imprints.constFind(name);
                moves.append({m_known[{other, name}].photo, name, m_files[name],
                              imprint == m_imprints.cend() ? std::nullopt : std::optional(*imprint)});
                m_adoption.waiting.insert(name); // until they have their rows
            }
            for (const QString &name : carrier.carry(moves)) {
                m_adoption.givers.insert(other);
                m_taken.insert(name);
            }
        }
    }
}

void Search::giveKept()
{
    for (qsizetype first = 0; first < m_kept.size(); first += NamesAtOnce) {
        int news = 0;
        const auto some = m_kept.mid(first, NamesAtOnce);
        const auto give = [&](SQLiteDB::Transaction &transaction) {
            news = 0;
            for (const auto &[name, place] : some) {
                const SeenPhoto photo{FileNames::join(m_folder, name), m_files[name]};
                news += PhotoRows::give(transaction, photo,
                                        place.isDecided() ? std::optional(place.decision) : std::nullopt, place.edit);
                if (m_imprints.contains(name))
                    PhotoTable::setImprint(transaction, name, m_imprints[name], photo.file);
            }
        };
        if (!m_writer.writeAndWait(m_folder, give))
            continue;
        m_adoption.count += news;
        for (const auto &[name, place] : some)
            m_taken.insert(name);
    }
}

// The former places: a decision that somebody takes back from now on would return from there.
void Search::forgetLeft()
{
    QList<PhotoPlace> left;
    for (const QString &name : std::as_const(m_taken)) {
        for (const PhotoPlace &place : std::as_const(m_places[name])) {
            const FileStamp there = SeenPhoto::now(FileNames::join(place.folder, place.name)).file;
            if (!isHere(place.folder) && !there.isSame(place.file) && isConnected(place))
                left << place;
        }
    }
    PhotoPlaces::forget(left);
}
} // namespace

PhotoMoves::Adoption PhotoMoves::adopt(const QHash<QString, FileStamp> &files, const QString &folder,
                                       const QStringList &others, FolderWriter &writer)
{
    if (files.isEmpty())
        return {};
    const QStringList untold = KeptWork::learn(others);
    Search search(files, folder, writer);
    search.findPlaces(untold);
    search.lookInFolders();
    search.choose();
    return search.carry();
}
