#include "DuplicateFinder.h"

#include "Catalog/Database/PhotoFacts.h"
#include "Catalog/Duplicates/CopyRules.h"
#include "Catalog/Duplicates/DuplicateMerits.h"
#include "Catalog/Duplicates/FileContent.h"
#include "Catalog/Duplicates/PhotoFingerprint.h"
#include "Catalog/Duplicates/SameShot.h"
#include "Images/ImageDecoder.h"
#include "Photos/InterfaceLocale.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/Threads.h"

#include <QElapsedTimer>
#include <QThread>
#include <cmath>

namespace
{
void inParallel(const QList<int> &which, const std::stop_token &stop, const std::function<void(int)> &work)
{
    Threads::parallel(int(which.size()), QThread::idealThreadCount(), [&](int i) {
        if (!stop.stop_requested())
            work(which[i]);
    });
}

// A small picture may have been made with black edges, or of a part: then it says nothing of its photo.
bool fits(const QImage &small, const DuplicateFile &file)
{
    DuplicateFile shape;
    shape.width = small.width();
    shape.height = small.height();
    return CopyRules::isSameFraming(shape, file);
}

QImage quickly(const DuplicateFile &file, int side)
{
    const QImage image = ImageDecoder::image(file.path, side, DecodeMode::PreferEmbedded);
    return fits(image, file) ? image : ImageDecoder::image(file.path, side);
}
} // namespace

DuplicateFinder::DuplicateFinder(DuplicateInput input, DuplicateCache &cache, std::stop_token stop)
    : m_input(std::move(input)), m_cache(cache), m_stop(std::move(stop)), m_prints(m_files.size()),
      m_hashes(m_files.size()), m_isAlias(m_files.size()), m_copies(m_files.size()), m_versions(m_files.size())
{
}

DuplicateReport DuplicateFinder::find(const Place &place, const Progress &progress, std::stop_token stop)
{
    QElapsedTimer timer;
    timer.start();
    const auto catalog = CatalogDatabase::open(place.directory);
    auto input = catalog ? DuplicateInput::read(**catalog, place.mounts()) : std::nullopt;
    DuplicateReport report;
    report.isUnreadable = !input && Files::exists(CatalogDatabase::path(place.directory));
    if (!input)
        return report;
    report.compared = int(input->files.size());
    const auto cache = report.compared > 1 ? DuplicateCache::open(place.directory) : Failure();
    if (!cache)
        return report;
    report.analyzed = input->analyzed;
    DuplicateFinder finder(*std::move(input), **cache, stop);
    finder.readPrints(place.directory, progress);
    progress(tr("Comparing %Ln photo(s)…", nullptr, report.compared));
    finder.findIdentical();
    finder.findResized(progress);
    if (report.analyzed > 1) {
        progress(tr("Looking for retouched versions…"));
        finder.findVersions(progress);
    }
    if (stop.stop_requested())
        return {};
    report.duplicates = finder.copies();
    report.edited = finder.versions();
    DuplicateMerits::read(place.directory, place.mounts(), {&report.duplicates, &report.edited});
    report.seconds = double(timer.nsecsElapsed()) / 1e9;
    return report;
}

void DuplicateFinder::readPrints(const QString &directory, const Progress &progress)
{
    QList<int> missing;
    const auto marks = m_cache.marks(m_files);
    for (int i = 0; i < m_files.size(); ++i) {
        const DuplicateCache::Marks known = marks.value(m_files[i].id);
        m_prints[i] = known.print;
        m_hashes[i] = known.sha;
        if (!known.print)
            missing << i;
    }
    if (missing.isEmpty())
        return;
    progress(tr("Fingerprinting %Ln photo(s)…", nullptr, int(missing.size())));
    // In parts: the small pictures of a whole library don't fit into memory, and a search that is broken off goes on
    // from here.
    constexpr qsizetype Part = 2000;
    for (qsizetype begin = 0; begin < missing.size() && !m_stop.stop_requested(); begin += Part) {
        const QList<int> some = missing.mid(begin, Part);
        printSome(some, directory);
        if (!m_stop.stop_requested())
            m_cache.storePrints(m_files, m_prints, some);
    }
}

void DuplicateFinder::printSome(const QList<int> &some, const QString &directory)
{
    QHash<QString, QList<qint64>> wanted;
    for (const int i : some)
        wanted[m_files[i].volume] << m_files[i].id;
    QHash<qint64, QByteArray> small;
    for (auto volume = wanted.cbegin(); volume != wanted.cend(); ++volume)
        small.insert(PhotoFacts::smallPictures(directory, volume.key(), *volume));
    constexpr int Enough = 32;
    std::optional<quint64> *prints = m_prints.data();
    inParallel(some, m_stop, [&](int i) {
        const DuplicateFile &file = m_files[i];
        const QByteArray jpeg = small.value(file.id);
        const auto stored = jpeg.isEmpty() ? nullptr : ImageFile::fromBytes(jpeg);
        QImage image = stored && fits(QImage(stored->pixelSize(), QImage::Format_Mono), file)
                           ? ImageDecoder::image(*stored, Enough)
                           : QImage();
        if (image.isNull() && file.online)
            image = quickly(file, Enough);
        prints[i] = PhotoFingerprint::of(image);
    });
}

// Files of one size that were taken in one moment: a camera's raw files may all be as large, and reading them takes
// long. Where the catalog hasn't read the header yet, the print tells them apart.
QList<int> DuplicateFinder::perhapsIdentical() const
{
    QHash<std::pair<qint64, quint64>, QList<int>> alike;
    for (int i = 0; i < m_files.size(); ++i) {
        const DuplicateFile &file = m_files[i];
        const bool isRead = file.capturedAt || file.pixels() > 0;
        if (file.size > 0)
            alike[{file.size, isRead ? quint64(CopyRules::momentOf(file)) : m_prints[i].value_or(0)}] << i;
    }
    QList<int> candidates;
    for (const QList<int> &files : std::as_const(alike)) {
        if (files.size() > 1)
            candidates << files;
    }
    std::sort(candidates.begin(), candidates.end());
    return candidates;
}

void DuplicateFinder::findIdentical()
{
    const QList<int> candidates = perhapsIdentical();
    QList<int> unread;
    QHash<std::pair<quint64, quint64>, int> seen;
    for (const int i : candidates) {
        const auto status =
            m_files[i].online && !m_stop.stop_requested() ? Files::status(m_files[i].path) : std::nullopt;
        if (!status)
            continue;
        const std::pair place(status->device, status->inode);
        m_isAlias[i] = seen.contains(place);
        seen.insert(place, i);
        if (m_hashes[i].isEmpty() && !m_isAlias[i] && status->size == m_files[i].size)
            unread << i;
    }
    QString *hashes = m_hashes.data();
    inParallel(unread, m_stop, [&](int i) { hashes[i] = FileContent::hash(m_files[i].path, m_stop); });
    m_cache.storeHashes(m_files, m_hashes, unread);
    QHash<QString, int> first;
    for (const int i : candidates) {
        if (m_hashes[i].isEmpty() || m_isAlias[i])
            continue;
        if (const auto known = first.constFind(m_hashes[i]); known != first.cend())
            m_copies.join(*known, i);
        else
            first.insert(m_hashes[i], i);
    }
}

QList<std::pair<int, int>> DuplicateFinder::likePairs() const
{
    QList<CopyRules::Name> names;
    for (const DuplicateFile &file : m_files)
        names << CopyRules::Name::of(file.name);
    // Of identical files one stands for all, if possible one that can be looked at.
    QHash<int, int> standing;
    for (int i = 0; i < m_files.size(); ++i) {
        const int root = m_copies.root(i), before = standing.value(root, i);
        standing[root] = m_files[before].online || !m_files[i].online ? before : i;
    }
    auto prints = m_prints;
    for (int i = 0; i < m_files.size(); ++i) {
        if (m_isAlias[i] || standing[m_copies.root(i)] != i)
            prints[i].reset();
    }
    auto pairs = PhotoFingerprint::alike(prints, [&](const PhotoFingerprint::Pair &pair) {
        const DuplicateFile &a = m_files[pair.a], &b = m_files[pair.b];
        return CopyRules::areCloseEnough(a, b, pair.bits) && CopyRules::isSameTime(a, b) &&
               CopyRules::isSameFraming(a, b) && !CopyRules::areApart(names[pair.a], names[pair.b]);
    });
    std::sort(pairs.begin(), pairs.end(),
              [](const auto &x, const auto &y) { return std::tie(x.bits, x.a, x.b) < std::tie(y.bits, y.a, y.b); });
    QList<std::pair<int, int>> places;
    for (const PhotoFingerprint::Pair &pair : std::as_const(pairs))
        places.append({pair.a, pair.b});
    return places;
}

// The likeliest pairs come first, and no file is in two looks at a time: what they show saves most of the others.
void DuplicateFinder::findResized(const Progress &progress)
{
    auto pairs = likePairs();
    const auto known = m_cache.looks(m_files);
    QHash<int, int> failures;
    while (!pairs.isEmpty() && !m_stop.stop_requested()) {
        QList<DuplicateCache::Look> looks = takeLooks(pairs, failures);
        QList<int> fresh;
        for (int i = 0; i < looks.size(); ++i) {
            if (const auto verdict = known.constFind({looks[i].a, looks[i].b}); verdict != known.cend())
                looks[i].verdict = *verdict;
            else
                fresh << i;
        }
        constexpr int Many = 100; // take a while
        if (fresh.size() > Many)
            progress(tr("Looking closer at %1 possible copies…").arg(interfaceLocale().toString(fresh.size())));
        look(looks, fresh);
        for (const DuplicateCache::Look &look : std::as_const(looks)) {
            if (look.verdict == SecondLook::Verdict::Copy)
                m_copies.join(look.a, look.b);
            else if (look.verdict == SecondLook::Verdict::Retouched)
                m_versions.join(look.a, look.b);
            else
                ++failures[look.a], ++failures[look.b];
        }
    }
}

QList<DuplicateCache::Look> DuplicateFinder::takeLooks(QList<std::pair<int, int>> &pairs,
                                                       const QHash<int, int> &failures) const
{
    constexpr int MostFailures = 8; // a plain picture looks like thousands
    QList<DuplicateCache::Look> looks;
    QList<std::pair<int, int>> later;
    QSet<int> busy;
    for (const auto &[a, b] : std::as_const(pairs)) {
        const int first = m_copies.root(a), second = m_copies.root(b);
        if (first == second || failures.value(a) >= MostFailures || failures.value(b) >= MostFailures)
            continue;
        if (busy.contains(first) || busy.contains(second)) {
            later.append({a, b});
            continue;
        }
        busy << first << second;
        looks.append({a, b});
    }
    pairs = later;
    return looks;
}

void DuplicateFinder::look(QList<DuplicateCache::Look> &looks, const QList<int> &which)
{
    DuplicateCache::Look *results = looks.data();
    inParallel(which, m_stop, [&](int i) { results[i].verdict = look(results[i].a, results[i].b); });
    if (m_stop.stop_requested())
        return;
    QList<DuplicateCache::Look> seen;
    for (const int i : which) {
        if (isHere(looks[i].a) && isHere(looks[i].b))
            seen << looks[i];
    }
    m_cache.storeLooks(m_files, seen);
}

SecondLook::Verdict DuplicateFinder::look(int a, int b) const
{
    const DuplicateFile &first = m_files[a], &second = m_files[b];
    // Two that are both away can be shown as copies by their fingerprints alone: neither can be thrown away now.
    if (!first.online || !second.online)
        return first.online || second.online ? SecondLook::Verdict::Different : SecondLook::Verdict::Copy;
    const auto x = ExifReader::read(first.path), y = ExifReader::read(second.path);
    const auto part = [](const auto &exif) {
        return exif && exif->subSecTimeOriginal ? exif->subSecTimeOriginal->trimmed() : QString();
    };
    const bool areDated = first.capturedAt && second.capturedAt && !part(x).isEmpty() && !part(y).isEmpty();
    if (areDated && part(x) != part(y))
        return SecondLook::Verdict::Different;
    // The files themselves: what is stored in them for previews may show what was there before.
    return SecondLook::compare(ImageDecoder::image(first.path, SecondLook::Side),
                               ImageDecoder::image(second.path, SecondLook::Side));
}

// A drive that went away meanwhile says nothing of its photos.
bool DuplicateFinder::isHere(int file) const
{
    return m_files[file].online && FileContent::isReadable(m_files[file].path);
}

void DuplicateFinder::findVersions(const Progress &progress)
{
    const auto look = [&](const QList<VersionFinder::Pair> &pairs) {
        const auto known = m_cache.shots(m_files);
        QList<double> all(pairs.size());
        double *results = all.data();
        QList<int> fresh;
        for (int i = 0; i < pairs.size(); ++i) {
            all[i] = known.value({pairs[i].a, pairs[i].b}, -1);
            if (all[i] < 0)
                fresh << i;
        }
        // In parts: a search that is broken off goes on from here.
        constexpr qsizetype Part = 500;
        for (qsizetype begin = 0; begin < fresh.size() && !m_stop.stop_requested(); begin += Part) {
            if (fresh.size() > Part)
                progress(
                    tr("Looking closer at %1 possible copies…").arg(interfaceLocale().toString(fresh.size() - begin)));
            const QList<int> some = fresh.mid(begin, Part);
            inParallel(some, m_stop, [&](int i) { results[i] = likeness(pairs[i]); });
            QList<DuplicateCache::Shot> seen;
            for (const int i : some) {
                if (!m_stop.stop_requested() && isHere(pairs[i].a) && isHere(pairs[i].b))
                    seen.append({pairs[i].a, pairs[i].b, results[i]});
            }
            m_cache.storeShots(m_files, seen);
        }
        return all;
    };
    VersionFinder(m_input, m_copies, m_versions).find(look, m_stop);
}

double DuplicateFinder::likeness(const VersionFinder::Pair &pair) const
{
    const DuplicateFile &a = m_files[pair.a], &b = m_files[pair.b];
    if (!a.online || !b.online ||
        !SameShot::isPossible(quickly(a, SameShot::SmallSide), quickly(b, SameShot::SmallSide)))
        return 0;
    // No other shot was taken in the same hundredth of a second, and the frames of a series have one size.
    constexpr float AlmostSame = 0.97f;
    const auto isExact = [](double time) { return time != std::floor(time); };
    const bool mayHideParts = a.capturedAt && b.capturedAt
                                  ? !a.hasSizeOf(b) || (isExact(*a.capturedAt) && isExact(*b.capturedAt))
                                  : !a.hasSizeOf(b) && pair.likeness >= AlmostSame;
    return SameShot::likeness(ImageDecoder::image(a.path, SameShot::Side), ImageDecoder::image(b.path, SameShot::Side),
                              mayHideParts);
}

DuplicateGroup DuplicateFinder::group(DuplicateGroup::Kind kind, const QList<int> &members) const
{
    QList<DuplicateFile> files;
    for (const int i : members)
        files << m_files[i];
    return {kind, files};
}

static QList<DuplicateGroup> inOrder(QList<DuplicateGroup> groups)
{
    const auto begin = [](const DuplicateGroup &group) {
        double first = std::numeric_limits<double>::infinity();
        for (const DuplicateFile &file : group.files)
            first = std::min(first, file.capturedAt.value_or(first));
        return first;
    };
    std::stable_sort(groups.begin(), groups.end(),
                     [&](const DuplicateGroup &a, const DuplicateGroup &b) { return begin(a) < begin(b); });
    return groups;
}

QList<DuplicateGroup> DuplicateFinder::copies() const
{
    QList<DuplicateGroup> groups;
    for (const QList<int> &members : m_copies.sets()) {
        const QString &hash = m_hashes[members.first()];
        const bool isIdentical =
            !hash.isEmpty() && std::all_of(members.begin(), members.end(), [&](int i) { return m_hashes[i] == hash; });
        groups << group(isIdentical ? DuplicateGroup::Kind::Identical : DuplicateGroup::Kind::Resized, members);
    }
    return inOrder(groups);
}

// Each version comes with its copies. Versions that turned out to be copies of each other stand among those.
QList<DuplicateGroup> DuplicateFinder::versions() const
{
    QHash<int, QList<int>> copies;
    for (const QList<int> &members : m_copies.sets())
        copies[members.first()] = members;
    QList<DuplicateGroup> groups;
    for (const QList<int> &members : m_versions.sets()) {
        QSet<int> all, photos;
        for (const int i : members) {
            const int photo = m_copies.root(i);
            const QList<int> same = copies.value(photo, {i});
            all.unite(QSet<int>(same.begin(), same.end()));
            photos << photo;
        }
        QList<int> places = all.values();
        std::sort(places.begin(), places.end());
        if (photos.size() > 1)
            groups << group(DuplicateGroup::Kind::Edited, places);
    }
    return inOrder(groups);
}
