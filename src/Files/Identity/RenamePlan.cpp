#include "Files/Identity/RenamePlan.h"

#include "Files/Identity/GonePhotos.h"
#include "Files/Identity/PhotoPlaces.h"
#include "Files/Identity/PhotoRows.h"
#include "Files/Identity/SamePhoto.h"
#include "Files/Identity/SeenPhoto.h"
#include "Files/Tables/PhotoTable.h"
#include "Photos/Photo.h"
#include "Platform/System/Threads.h"

#include <set>

namespace
{
// A photo whose name has no file any more, or perhaps another photo's.
struct Missing {
    NotedFile photo;
    bool isAside = false; // its rows were put away
    bool isFound = false;
};

// Several at once: on a network drive each look takes its time. None when one of them can't be looked at: what can't be
// read isn't gone.
QHash<QString, FileStamp> photoFiles(const QString &folder)
{
    constexpr int lookers = 8;
    QStringList names;
    if (const auto all = Files::regularNames(folder))
        std::copy_if(all->begin(), all->end(), std::back_inserter(names), &Photo::isPhotoName);
    QList<FileStamp> stamps(names.size());
    Threads::parallel(int(names.size()), lookers,
                      [&folder, &names = std::as_const(names), stamp = stamps.data()](int i) {
                          stamp[i] = SeenPhoto::now(FileNames::join(folder, names[i])).file;
                      });
    QHash<QString, FileStamp> files;
    files.reserve(names.size());
    for (qsizetype i = 0; i < names.size(); ++i) {
        if (stamps[i].size > 0) // else somebody is just copying it
            files.insert(names[i], stamps[i]);
        else if (stamps[i].size < 0 && !Files::isGone(FileNames::join(folder, names[i])))
            return {};
    }
    return files;
}

// Tells one photo after the other where it is. What is surer comes first, and whoever is found is out of the question
// for all others.
class Planner
{
public:
    Planner(const QString &folder, SQLiteDB &db, const RenamePlan::Renames &seen)
        : m_folder(folder), m_files(photoFiles(folder)), m_seen(seen)
    {
        compare(db);
        const bool isAnyMissing = !m_missing.isEmpty();
        for (const NotedFile &photo : GonePhotos::read(db)) {
            m_missing.append({photo, true});
            m_plan.isAnyOld |= photo.fileName() == photo.name;
        }
        const QHash<QString, FileStamp> news = filesOf(m_news);
        if (!m_missing.isEmpty() && (isAnyMissing || !news.isEmpty()))
            findAll();
        const bool isDecided = !news.isEmpty() && !PhotoRows::namesWithWork(db).isEmpty();
        for (auto file = news.cbegin(); file != news.cend() && isDecided; ++file) {
            if (!m_taken.contains(file.key()))
                m_plan.unnoted.insert(file.key(), *file);
        }
    }
    const RenamePlan &plan() const { return m_plan; }

private:
    // Which files are as somebody has noted them.
    void compare(SQLiteDB &db)
    {
        QList<NotedFile> noted = NotedFile::read(db, PhotoTable::table().name());
        m_news = QSet<QString>(m_files.keyBegin(), m_files.keyEnd());
        if (!m_seen.isEmpty()) { // photos that were only decided on, by earlier versions
            QSet<QString> unnoted = PhotoRows::namesWithWork(db);
            for (const NotedFile &photo : std::as_const(noted))
                unnoted.remove(photo.name);
            for (const QString &name : std::as_const(unnoted)) {
                if (m_seen.contains(name))
                    noted.append({name});
            }
        }
        for (const NotedFile &photo : std::as_const(noted)) {
            const auto file = m_files.constFind(photo.name);
            if (file == m_files.cend() || !photo.isLike(*file) || m_seen.contains(photo.name)) {
                m_missing.append({photo});
            } else {
                m_settled.insert(photo.name, photo);
                m_news.remove(photo.name);
            }
        }
    }

    void findAll()
    {
        takeSeenOfOneSize();
        readImprints();
        for (Missing &photo : m_missing)
            takeSeen(photo);
        for (Missing &photo : m_missing) { // written anew
            if (photo.photo.imprint && m_imprints.value(photo.photo.name) == photo.photo.imprint)
                take(photo, photo.photo.name);
        }
        readCaptures();
        takeRetouched();
        takeByPicture(m_news);
        const auto like = photosLike();
        for (auto photo = like.cbegin(); photo != like.cend(); ++photo) {
            if (!photo.value()->photo.imprint)
                take(**photo, photo.key());
        }
        takeByPicture(decidedJustNow());
        for (Missing &photo : m_missing)
            takeOrReplace(photo);
    }

    // Decisions wait while this folder's pictures are read: not for photos that were seen to change their names, where
    // no other file is as large.
    void takeSeenOfOneSize()
    {
        if (m_seen.isEmpty())
            return;
        QHash<qint64, int> sizes;
        for (const FileStamp &file : m_files)
            ++sizes[file.size];
        for (Missing &photo : m_missing) {
            const QString now = m_seen.value(photo.photo.name);
            const FileStamp file = m_files.value(now);
            if (sizes.value(file.size) == 1 && photo.photo.isLike(file))
                take(photo, now);
        }
    }

    // Of all files that aren't as somebody has noted them; and where a photo is missing, of those that look like it.
    void readImprints()
    {
        std::set<std::pair<qint64, double>> missing; // sizes and times
        for (const Missing &photo : std::as_const(m_missing)) {
            if (!photo.isAside && !photo.isFound)
                missing.emplace(photo.photo.last.size, photo.photo.last.mtime);
        }
        const auto isLikeMissing = [&](const FileStamp &file) {
            constexpr double cutOff = 2; // seconds, on memory cards
            const auto next = missing.lower_bound({file.size, file.mtime - cutOff});
            return next != missing.end() && *next <= std::pair(file.size, file.mtime + cutOff);
        };
        using PhotoPlaces::Reading;
        m_imprints =
            PhotoPlaces::imprints(filesOf(m_news), m_folder, m_seen.isEmpty() ? Reading::Once : Reading::Again);
        for (const QString &name : m_settled.keys()) {
            const NotedFile photo = m_settled[name];
            auto imprint = photo.imprint;
            if (isLikeMissing(photo.last) || (!imprint && !photo.isMeasured))
                imprint = SeenPhoto::now(FileNames::join(m_folder, name)).imprint();
            if (imprint)
                m_imprints.insert(name, *imprint);
            if (photo.imprint && photo.imprint != imprint) {
                m_missing.append({photo});
                m_news << name;
                m_settled.remove(name);
            }
        }
    }

    // If the picture agrees; where nobody has read it, the file's size and exact time. Somebody else may have carried
    // the rows already.
    void takeSeen(Missing &photo)
    {
        const NotedFile &noted = photo.photo;
        const QString now = m_seen.value(noted.name);
        const FileStamp file = m_files.value(now);
        const bool isIt = noted.imprint
                              ? noted.imprint == m_imprints.value(now)
                              : noted.first.size < 0 || noted.first.isExactly(file) || noted.last.isExactly(file);
        take(photo, isIt ? now : QString());
    }

    // Of files with the names of missing photos. At once: on a network drive, each opening takes its time, and the
    // former photos' stars are shown until then.
    void readCaptures()
    {
        constexpr int readers = 8;
        QStringList names;
        for (const Missing &photo : std::as_const(m_missing)) {
            if (!photo.isFound && m_news.contains(photo.photo.fileName()))
                names << photo.photo.fileName();
        }
        names.removeDuplicates();
        QList<std::optional<double>> captures(names.size());
        Threads::parallel(int(names.size()), readers,
                          [&, &names = std::as_const(names), capture = captures.data()](int i) {
                              capture[i] = SamePhoto::captureTime(FileNames::join(m_folder, names[i]));
                          });
        for (qsizetype i = 0; i < names.size(); ++i)
            m_captures.insert(names[i], captures[i]);
    }

    // Retouched photos keep their names and dates. A copy of what they were may lie beside them.
    void takeRetouched()
    {
        QSet<qint64> missing;
        for (const Missing &photo : std::as_const(m_missing)) {
            if (!photo.isFound && photo.photo.imprint)
                missing << *photo.photo.imprint;
        }
        const auto like = photosLike(); // the next one of a burst has the same date
        for (Missing &photo : m_missing) {
            const QString name = photo.photo.fileName();
            if (!photo.isFound && m_news.contains(name) && !missing.contains(m_imprints.value(name)) &&
                like.value(name, &photo) == &photo && photo.photo.capturedAt &&
                photo.photo.capturedAt == m_captures.value(name))
                take(photo, name);
        }
    }

    // Copies are told by their sizes and times, as far as these are the same.
    void takeByPicture(const QSet<QString> &names)
    {
        constexpr qsizetype manyCopies = 100;                        // of which each can't be compared with each
        const auto isCopy = [](const QString &a, const QString &b) { // as "IMG_7 (2).JPG" is
            return std::pair(a.size(), a) > std::pair(b.size(), b);
        };
        QHash<qint64, QStringList> files;
        for (const QString &name : names)
            files[m_imprints.value(name)] << name;
        for (QStringList &same : files)
            std::sort(same.begin(), same.end(), isCopy);
        for (const bool isExact : {true, false}) {
            for (Missing &photo : m_missing) {
                if (photo.isFound || !photo.photo.imprint || !files.contains(*photo.photo.imprint))
                    continue;
                QStringList &same = files[*photo.photo.imprint];
                const auto end = same.rbegin() + std::min(same.size(), manyCopies);
                const auto file = std::find_if(same.rbegin(), end, [&](const QString &name) {
                    return !isExact || photo.photo.isLike(m_files[name]);
                });
                if (file == end)
                    continue;
                take(photo, *file);
                same.erase(std::next(file).base());
            }
        }
    }

    // Which photos the files were by size and time alone: earlier versions noted no pictures. Neighbours in a burst may
    // be equally large and nearly as old: only those count that can be but one photo.
    QHash<QString, Missing *> photosLike()
    {
        struct Look {
            FileStamp stamp;
            QString file;
            Missing *photo; // else
        };
        QList<Look> looks;
        for (const QString &name : std::as_const(m_news))
            looks.append({m_files[name], name, nullptr});
        for (Missing &photo : m_missing) {
            if (!photo.isFound)
                looks.append({photo.photo.last, {}, &photo});
        }
        std::sort(looks.begin(), looks.end(), [](const Look &a, const Look &b) {
            return std::pair(a.stamp.size, a.stamp.mtime) < std::pair(b.stamp.size, b.stamp.mtime);
        });
        QHash<QString, Missing *> photos;
        for (auto first = looks.cbegin(); first != looks.cend();) {
            const auto end = std::find_if(first + 1, looks.cend(),
                                          [&](const Look &look) { return !look.stamp.isExactly(first->stamp); });
            const Look &last = *std::prev(end);
            if (end - first == 2 && bool(first->photo) != bool(last.photo))
                photos.insert(first->file + last.file, first->photo ? first->photo : last.photo);
            first = end;
        }
        return photos;
    }

    // Somebody decided on these before their rows had their new names.
    QSet<QString> decidedJustNow() const
    {
        QSet<QString> decided;
        for (const NotedFile &photo : m_settled) {
            if (!photo.isMeasured && !photo.imprint)
                decided << photo.name;
        }
        return decided;
    }

    // For a photo that is found nowhere else: the file of its name is the same one, changed, or the next photo.
    void takeOrReplace(Missing &photo)
    {
        const QString &name = photo.photo.name;
        if (photo.isFound || photo.isAside || !m_files.contains(name))
            return;
        const bool isTaken = !m_news.contains(name);
        if (isTaken ||
            SamePhoto::isAnother(photo.photo, FileNames::join(m_folder, name), imprintOf(name), m_captures.value(name)))
            m_plan.replaced << name;
        else
            take(photo, name);
    }

    void take(Missing &photo, const QString &name)
    {
        if (photo.isFound || !(m_settled.contains(name) || m_news.contains(name)))
            return;
        photo.isFound = true;
        m_news.remove(name);
        m_settled.remove(name);
        m_taken << name;
        m_plan.steps.append({photo.photo, photo.isAside, name, m_files[name], imprintOf(name)});
    }

    std::optional<qint64> imprintOf(const QString &name) const
    {
        const auto imprint = m_imprints.constFind(name);
        return imprint == m_imprints.cend() ? std::nullopt : std::optional(*imprint);
    }

    QHash<QString, FileStamp> filesOf(const QSet<QString> &names) const
    {
        QHash<QString, FileStamp> files;
        for (const QString &name : names)
            files.insert(name, m_files[name]);
        return files;
    }

    const QString m_folder;
    const QHash<QString, FileStamp> m_files;
    const RenamePlan::Renames m_seen;
    QHash<QString, NotedFile> m_settled; // files that are as they were
    QList<Missing> m_missing;
    QSet<QString> m_news; // files whose photos are looked for
    QSet<QString> m_taken;
    QHash<QString, qint64> m_imprints;
    QHash<QString, std::optional<double>> m_captures;
    RenamePlan m_plan;
};
} // namespace

RenamePlan RenamePlan::make(const QString &folder, SQLiteDB &db, const Renames &seen)
{
    return Planner(folder, db, seen).plan();
}
