#include "Files/PhotoRenames.h"

#include "Files/DatabaseWriter.h"
#include "Files/DecisionTable.h"
#include "Files/FolderDatabase.h"
#include "Files/GonePhotos.h"
#include "Files/MetaTable.h"
#include "Files/PhotoMoves.h"
#include "Files/RewrittenPhotos.h"
#include "Files/StampNotes.h"

#include <QCryptographicHash>
#include <algorithm>
#include <cmath>
#include <functional>

namespace
{
constexpr qsizetype NamesAtOnce = 32; // so that no lock is held for long
const QString LastFollowed = QStringLiteral("followed_renames");

// Databases keep fewer digits of the time, and other file systems cut them off.
using Print = std::pair<qint64, qint64>;
Print printOf(const FileStamp &stamp)
{
    return {stamp.size, qint64(std::floor(stamp.mtime * 100 + 0.01))};
}

// Uncompressed raw photos are all equally large, and memory cards keep their times to two seconds: then a neighbour in
// the same burst, which nobody has measured or rated yet, looks like the photo that has gone. Of thousands of others, a
// few are equally large by chance, but not in the same burst.
bool isTelling(const Print &print, const QString &name, const QHash<qint64, int> &sizes)
{
    constexpr int two = 2; // the new file and the row of the one that has gone
    return print.second % 100 != 0 || sizes.value(print.first) <= two ||
           !Photo::rawExtensions().contains(FileNames::extensionOf(name));
}

struct Renamed : PhotoRenames::Rename {
    bool isAside = false;  // its row was put away already
    bool isTaken = false;  // another photo has the name from before now
    bool isHome = false;   // its rows have its new name already
    FileStamp was = stamp; // another program may have written into it since its rows were
    QString path = {};     // unless it was seen all the time
};

// Files that weren't measured under their names, and names that their photos have left: most of these are gone, others
// were given on to the next photo.
struct Search {
    QHash<Print, QStringList> news;
    QHash<Print, QSet<QString>> gone, aside;
    QSet<Print> others;       // of photos that are still where they were
    QSet<QString> passedOn;   // names that have gone to other photos
    QHash<qint64, int> sizes; // how many photos have each

    Search(const QHash<QString, FileStamp> &files, const QString &folder, SQLiteDB &db)
    {
        const QList<NotedFile> photos = NotedFile::read(db, QStringLiteral("photos"));
        QSet<QString> measured;
        for (const NotedFile &photo : photos) {
            const auto file = files.constFind(photo.name);
            if (file == files.cend())
                continue;
            if (!photo.isLike(*file))
                passedOn << photo.name;
            else if (photo.isMeasured)
                measured << photo.name;
        }
        for (auto file = files.cbegin(); file != files.cend(); ++file) {
            ++sizes[file->size];
            if (!measured.contains(file.key()))
                news[printOf(*file)] << file.key();
        }
        FormerNames names(folder);
        const auto isGone = [&](const QString &name) { return names.isGone(name); };
        add(photos, gone,
            [&](const QString &name) { return files.contains(name) ? passedOn.contains(name) : isGone(name); });
        add(GonePhotos::read(db), aside, isGone);
    }

private:
    template <typename HasLeft>
    void add(const QList<NotedFile> &photos, QHash<Print, QSet<QString>> &left, const HasLeft &hasLeft)
    {
        for (const NotedFile &photo : photos) {
            for (const qint64 size : QSet{photo.first.size, photo.last.size})
                ++sizes[size];
            for (const Print &print : {printOf(photo.isOfNext() ? photo.last : photo.first), printOf(photo.last)}) {
                if (print.first < 0 || !news.contains(print))
                    continue;
                if (hasLeft(photo.name))
                    left[print].insert(photo.name);
                else if (&left == &gone && print == printOf(photo.last) && !news[print].contains(photo.name))
                    others.insert(print); // one that was put away has another row since it came back
            }
        }
    }
};

QList<Renamed> find(const QHash<QString, FileStamp> &files, const QString &folder, SQLiteDB &db)
{
    const Search search(files, folder, db);
    QMultiHash<QString, Renamed> found; // by the name before
    for (auto one = search.news.cbegin(); one != search.news.cend(); ++one) {
        const QSet<QString> before = search.gone.value(one.key(), search.aside.value(one.key()));
        if (one->size() != 1 || before.size() != 1 || search.others.contains(one.key()) ||
            !isTelling(one.key(), one->first(), search.sizes))
            continue;
        const QString &name = *before.begin();
        const bool isAside = !search.gone.value(one.key()).contains(name);
        const bool isTaken = files.contains(name);
        // A file that has left since it was listed is gone itself: its rows wait for the folder where it went.
        if (name != one->first() && !(isAside && isTaken))
            found.insert(name, {{name, one->first(), files[one->first()]}, isAside, isTaken});
    }
    QList<Renamed> renamed;
    QSet<QString> now;
    for (const QString &before : found.uniqueKeys()) {
        if (found.count(before) != 1)
            continue;
        renamed.append(found.value(before));
        now.insert(renamed.last().now);
    }
    // A photo that was changed beside a copy of what it was hasn't left its name.
    renamed.removeIf([&](const Renamed &photo) {
        return photo.isTaken && !now.contains(photo.before) && !search.passedOn.contains(photo.now);
    });
    return renamed;
}

// Makes room for the photo that has its name now. No file can be called like this.
void stepAside(SQLiteDB::Transaction &transaction, Renamed &photo)
{
    const QString before = std::exchange(photo.before, u'/' + photo.before);
    PhotoNames::rename(transaction, before, photo.before);
}

// What was decided under the new name stays: it is newer, unless it is another photo's. An analysis may have been
// quicker as well.
void take(SQLiteDB::Transaction &transaction, const Renamed &photo, bool wasSeen)
{
    SQLiteDB &db = transaction.database();
    const auto there = PhotoNames(transaction).find(photo.now);
    if (!there)
        GonePhotos::makeRoom(photo.now, photo.stamp, transaction);
    const bool isAnothers = photo.isReplacing || (there && !there->isLike(photo.stamp));
    if (isAnothers && there)
        GonePhotos::putAway(photo.now, transaction);
    if (isAnothers || (wasSeen && !there))
        PhotoNames::forgetWork(transaction, photo.now);
    if (isAnothers) // which has gone, maybe out of a burst
        MetaTable::set(transaction, MetaTable::ScoredWith, std::nullopt);
    const bool isMeasured = there && (there->isMeasuredAs(photo.stamp) || there->isMeasuredAs(photo.was));
    if (isAnothers || !isMeasured) {
        PhotoTable::remove(transaction, photo.now);
        photo.isAside ? GonePhotos::bringBack(photo.before, photo.now, transaction)
                      : PhotoTable::rename(transaction, photo.before, photo.now);
    }
    const auto own = DecisionTable::find(db, photo.now);
    const auto before = DecisionTable::find(db, photo.before);
    // Who rejects a copy and throws it away keeps the photo that was there beside it.
    const bool isCopy = !wasSeen && there && !isAnothers && (!own || own->isOnlySuggested());
    if (!isCopy || !before || before->decision().decision.flag != Flag::Reject) {
        if (own && before)
            DecisionTable::put(transaction, photo.path.isEmpty() ? own->over(*before)
                                                                 : PhotoMoves::merged(*own, *before, photo.path));
        PhotoNames::renameWork(transaction, photo.before, photo.now);
    }
    // What is left there would go to the next photo of that name.
    PhotoNames::forgetWork(transaction, photo.before);
    PhotoTable::remove(transaction, photo.before);
    PhotoTable::noteFile(transaction, photo.now, photo.stamp);
    if (!photo.was.isSame(photo.stamp) && !PhotoNames(transaction).isOf(photo.now, photo.stamp))
        ChangedFiles.note(transaction, photo.now, photo.stamp);
}

// Photos that pass their names on must do so once, or all would go on by one more. A second window sees the same
// renames, and so does another computer: it may have followed all of them already, or some, or half of the way. The
// files tell where the rows are, and where files are alike, as in a burst, what was followed last.
void findRows(SQLiteDB::Transaction &transaction, QList<Renamed> &renamed)
{
    QStringList texts;
    for (const Renamed &photo : std::as_const(renamed))
        texts.append(photo.before + u'/' + photo.now + u'/' + QString::number(photo.stamp.mtime, 'f', 3));
    texts.sort();
    const QByteArray hash = QCryptographicHash::hash(texts.join(u'/').toUtf8(), QCryptographicHash::Sha1);
    const QString followed = QString::fromLatin1(hash.toHex());
    const bool areSame = MetaTable::value(transaction.database(), LastFollowed) == followed;

    PhotoNames names(transaction);
    if (renamed.size() > NamesAtOnce)
        names.readAll();
    QSet<QString> known;
    for (Renamed &photo : renamed) {
        const QString before = photo.isAside ? photo.before : names.nameOf(photo.before, photo.was);
        photo.isHome = before == photo.now || (areSame && names.isOf(photo.now, photo.was));
        photo.isReplacing &= !photo.isHome;
        if (!photo.isHome)
            photo.before = before;
        if (names.isOf(before, photo.was))
            known << before;
    }
    renamed.removeIf([&](const Renamed &photo) {
        const bool isAnothers = names.isAnothers(photo.before, photo.was);
        return photo.isHome ? photo.isTaken || isAnothers : isAnothers && known.contains(photo.before);
    });
    QSet<QString> now;
    for (const Renamed &photo : std::as_const(renamed))
        now << photo.now;
    bool isChain = false;
    for (Renamed &photo : renamed) {
        photo.isTaken = now.contains(photo.before);
        isChain |= photo.isTaken;
    }
    if (isChain)
        MetaTable::set(transaction, LastFollowed, followed);
}

// Together, or one would get what belongs to the next.
void takeAll(SQLiteDB::Transaction &transaction, QList<Renamed> renamed, bool wereSeen)
{
    findRows(transaction, renamed);
    for (Renamed &photo : renamed) {
        if (photo.isTaken)
            stepAside(transaction, photo);
    }
    for (const Renamed &photo : std::as_const(renamed))
        take(transaction, photo, wereSeen);
}

// Answers with the new names of those that are stored.
QSet<QString> carryRows(QList<Renamed> renamed, const QString &folder, DatabaseWriter &writer)
{
    for (Renamed &photo : renamed)
        photo.path = FileNames::join(folder, photo.now);
    QSet<QString> followed;
    const bool isChain = std::any_of(renamed.begin(), renamed.end(), std::mem_fn(&Renamed::isTaken));
    const qsizetype atOnce = isChain ? renamed.size() : NamesAtOnce;
    for (qsizetype first = 0; first < renamed.size(); first += atOnce) {
        const QList<Renamed> some = renamed.mid(first, atOnce);
        const Result<void> stored =
            writer.writeAndWait(folder, [&](SQLiteDB::Transaction &transaction) { takeAll(transaction, some, false); });
        if (!stored) {
            qWarning("Renamed photos: %s", qPrintable(stored.reason()));
            break;
        }
        for (const Renamed &photo : some)
            followed << photo.now;
    }
    return followed;
}
} // namespace

QSet<QString> PhotoRenames::follow(const QHash<QString, FileStamp> &files, const QString &folder,
                                   DatabaseWriter &writer)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db || !(*db)->tableExists(QStringLiteral("photos")))
        return {};
    const QSet<QString> followed = carryRows(find(files, folder, **db), folder, writer);
    QList<Renamed> rewritten;
    for (const RewrittenPhotos::Match &photo : RewrittenPhotos::find(folder, **db))
        rewritten.append({{photo.before, photo.now, photo.file}, photo.isAside, false, false, photo.was});
    return followed + carryRows(rewritten, folder, writer);
}

void PhotoRenames::carry(const QList<Rename> &renames, SQLiteDB::Transaction &transaction)
{
    QSet<QString> names;
    for (const Rename &photo : renames)
        names.insert(photo.now);
    QList<Renamed> renamed;
    for (const Rename &photo : renames)
        renamed.append({photo, false, names.contains(photo.before)});
    takeAll(transaction, renamed, true);
}
