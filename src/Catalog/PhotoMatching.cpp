#include "PhotoMatching.h"

namespace
{
// What makes a file recognisable. Size and time alone tell photos apart in practice: no two are written at once.
struct Print {
    qint64 volume = 0;
    qint64 inode = 0;
    qint64 size = 0;
    double mtime = 0;
    QString name;

    bool operator==(const Print &) const = default;
};

size_t qHash(const Print &print, size_t seed = 0)
{
    return qHashMulti(seed, print.volume, print.inode, print.size, print.mtime, print.name);
}
} // namespace

bool PhotoMatching::recall(CatalogDatabase &db)
{
    QHash<qint64, Missing *> photos;
    QSet<qint64> folders;
    for (Missing &photo : missing) {
        photos[photo.row.id] = &photo;
        folders << photo.folder;
    }
    const auto fill = [&](const CatalogDatabase::PhotoRow &row) {
        if (Missing *photo = photos.value(row.id)) {
            photo->capturedAt = row.capturedAt;
            photo->imprint = row.imprint;
        }
    };
    return std::all_of(folders.begin(), folders.end(), [&](qint64 folder) { return db.photos(fill, folder); });
}

void PhotoMatching::match()
{
    if (missing.isEmpty() || found.isEmpty())
        return;
    matchBy({.sameInode = true, .sameName = true, .withDoubtful = true});
    // Raw files of a burst may have one size and time: their names tell more than their numbers.
    matchBy({.sameInode = true, .withDoubtful = true, .withoutBursts = true});
    // Copied to another drive, or on one that numbers its files anew each time.
    matchBy({.sameName = true});
    // The rest is told by pictures, as far as these were read.
    matchBy({.sameInode = true, .withoutImprint = true});
    matchBy({.withoutImprint = true, .onlyOne = true});
    for (Found &photo : found) {
        if (photo.isInDoubt() && missing[photo.before].isFound)
            release(photo);
    }
}

void PhotoMatching::expectInRenamedFolders()
{
    if (std::all_of(missing.begin(), missing.end(), [](const Missing &photo) { return photo.isFound; }))
        return;
    QHash<qint64, QSet<const Home *>> homes; // where the others of each folder are; null for one that was there before
    for (const Found &photo : std::as_const(found)) {
        if (photo.match >= 0)
            homes[missing[photo.match].folder] << (photo.file.folder ? nullptr : photo.home.get());
    }
    QHash<std::pair<const Home *, QString>, qsizetype> waiting;
    for (qsizetype i = 0; i < missing.size(); ++i) {
        const auto places = missing[i].isFound ? homes.cend() : homes.constFind(missing[i].folder);
        if (places != homes.cend() && places->size() == 1 && *places->begin())
            waiting.insert({*places->begin(), missing[i].row.name}, i);
    }
    for (Found &photo : found) {
        const auto before = waiting.constFind({photo.home.get(), photo.file.name});
        if (before == waiting.cend() || photo.match >= 0)
            continue;
        photo.before = *before;
        missing[*before].isInDoubt = true;
    }
}

bool PhotoMatching::hasRest() const
{
    return std::any_of(missing.begin(), missing.end(),
                       [](const Missing &photo) { return !photo.isFound && !photo.isInDoubt; }) ||
           std::any_of(found.begin(), found.end(),
                       [](const Found &photo) { return photo.match < 0 && photo.before < 0; });
}

void PhotoMatching::drop(const QSet<qint64> &volumes)
{
    found.removeIf([&](const Found &photo) { return volumes.contains(photo.home->root.volume); });
    for (Missing &photo : missing)
        photo.isFound |= volumes.contains(photo.volume); // as good as that
}

void PhotoMatching::take(Found &photo, qsizetype match)
{
    if (photo.before != match)
        release(photo);
    photo.match = match;
    missing[match].isFound = true;
}

void PhotoMatching::release(Found &photo)
{
    if (photo.before >= 0)
        missing[photo.before].isInDoubt = false;
    photo.other = std::exchange(photo.before, -1);
}

void PhotoMatching::matchBy(const Rule &rule)
{
    const auto print = [&](qint64 volume, qint64 inode, qint64 size, double mtime, const QString &name) {
        return Print{rule.sameInode ? volume : 0, rule.sameInode ? inode : 0, size, mtime,
                     rule.sameName ? name : QString()};
    };
    QHash<std::pair<qint64, double>, int> together;
    for (const Missing &photo : rule.withoutBursts ? missing : QList<Missing>())
        ++together[{photo.row.size, photo.row.mtime}];
    QHash<Print, QList<qsizetype>> waiting;
    for (qsizetype i = missing.size() - 1; i >= 0; --i) {
        const Missing &photo = missing[i];
        const CatalogDatabase::FileRow &row = photo.row;
        if (!photo.isFound && (rule.withDoubtful || !photo.isInDoubt) && !(rule.withoutImprint && photo.imprint) &&
            together.value({row.size, row.mtime}) <= 1)
            waiting[print(photo.volume, row.inode, row.size, row.mtime, row.name)].append(i);
    }
    QHash<Print, int> alike;
    const auto printOf = [&](const Found &photo) {
        return print(photo.home->root.volume, photo.file.inode, photo.file.size, photo.file.mtime, photo.file.name);
    };
    for (const Found &photo : std::as_const(found)) {
        if (rule.onlyOne && photo.match < 0)
            ++alike[printOf(photo)];
    }
    for (Found &photo : found) {
        if (photo.match >= 0 || (photo.isInDoubt() && !rule.withDoubtful))
            continue;
        const Print wanted = printOf(photo);
        const auto candidates = waiting.find(wanted);
        if (candidates == waiting.end() || candidates->isEmpty() || candidates->last() == photo.other ||
            (rule.onlyOne && (candidates->size() > 1 || alike[wanted] > 1)))
            continue;
        take(photo, candidates->takeLast());
    }
}
