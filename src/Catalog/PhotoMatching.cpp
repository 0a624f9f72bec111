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

void PhotoMatching::match()
{
    if (missing.isEmpty() || found.isEmpty())
        return;
    matchBy({.sameInode = true, .sameName = true, .onlyOne = false});
    // Raw files of a burst may have one size and time: their names tell more than their numbers.
    matchBy({.sameInode = true, .sameName = false, .onlyOne = false, .withoutBursts = true});
    // Copied to another drive, or on one that numbers its files anew each time.
    matchBy({.sameInode = false, .sameName = true, .onlyOne = false});
    matchBy({.sameInode = true, .sameName = false, .onlyOne = false});
    matchBy({.sameInode = false, .sameName = false, .onlyOne = true});
    // What is left in its own place was written anew there.
    for (Found &photo : found) {
        if (photo.match >= 0 || photo.before < 0 || missing[photo.before].match >= 0)
            continue;
        photo.match = photo.before;
        missing[photo.before].match = &photo - found.constData();
    }
    matchInRenamedFolders();
}

// Other programs may have written into some photos of a folder that was renamed: these have kept their names.
void PhotoMatching::matchInRenamedFolders()
{
    QHash<qint64, QSet<const Home *>> homes; // where the others of each folder are; null for one that was there before
    for (const Found &photo : std::as_const(found)) {
        if (photo.match >= 0)
            homes[missing[photo.match].folder] << (photo.file.folder ? nullptr : photo.home.get());
    }
    QHash<std::pair<const Home *, QString>, qsizetype> waiting;
    for (qsizetype i = 0; i < missing.size(); ++i) {
        const auto places = missing[i].match < 0 ? homes.constFind(missing[i].folder) : homes.cend();
        if (places != homes.cend() && places->size() == 1 && *places->begin())
            waiting.insert({*places->begin(), missing[i].row.name}, i);
    }
    for (qsizetype i = 0; i < found.size() && !waiting.isEmpty(); ++i) {
        const auto before =
            found[i].match < 0 ? waiting.constFind({found[i].home.get(), found[i].file.name}) : waiting.constEnd();
        if (before == waiting.constEnd() || missing[*before].match >= 0)
            continue;
        found[i].match = *before;
        missing[*before].match = i;
    }
}

bool PhotoMatching::hasRest() const
{
    const auto isLeft = [](const auto &photo) { return photo.match < 0; };
    return std::any_of(missing.begin(), missing.end(), isLeft) || std::any_of(found.begin(), found.end(), isLeft);
}

void PhotoMatching::drop(const QSet<qint64> &volumes)
{
    const auto isLost = [&](const Found &photo) { return volumes.contains(photo.home->root.volume); };
    found.removeIf(isLost);
    changed.removeIf([&](const auto &photo) { return isLost(photo.second); });
    for (Missing &photo : missing) {
        if (volumes.contains(photo.volume))
            photo.match = std::numeric_limits<qsizetype>::max(); // as good as found
    }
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
        const auto &[row, volume, folder, isReplaced, mayStay, match] = missing[i];
        if (match < 0 && (rule.sameInode || !isReplaced) && together.value({row.size, row.mtime}) <= 1)
            waiting[print(volume, row.inode, row.size, row.mtime, row.name)].append(i);
    }
    QHash<Print, int> alike;
    const auto printOf = [&](const Found &photo) {
        return print(photo.home->root.volume, photo.file.inode, photo.file.size, photo.file.mtime, photo.file.name);
    };
    for (const Found &photo : std::as_const(found)) {
        if (rule.onlyOne && photo.match < 0)
            ++alike[printOf(photo)];
    }
    for (qsizetype i = 0; i < found.size(); ++i) {
        if (found[i].match >= 0)
            continue;
        const Print wanted = printOf(found[i]);
        const auto candidates = waiting.find(wanted);
        if (candidates == waiting.end() || candidates->isEmpty() ||
            (rule.onlyOne && (candidates->size() > 1 || alike[wanted] > 1)))
            continue;
        found[i].match = candidates->takeLast();
        missing[found[i].match].match = i;
    }
}
