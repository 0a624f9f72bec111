#include "Library/Shown/PhotoStore.h"

const Photo *PhotoStore::photo(const QString &id) const
{
    const int at = position(id);
    return at < 0 ? nullptr : &m_photos[at];
}

Photo PhotoStore::find(const QString &id) const
{
    const Photo *found = photo(id);
    return found ? *found : Photo();
}

QList<Photo> PhotoStore::members(qint64 group) const
{
    QList<Photo> result;
    for (const int at : m_indexes.members.value(group))
        result << m_photos[at];
    return result;
}

QString PhotoStore::burstKey(const QList<Photo> &photos)
{
    QStringList ids;
    for (const Photo &photo : photos)
        ids << photo.id;
    ids.sort();
    return ids.join(u'\n');
}

QList<int> PhotoStore::filterCounts() const
{
    QList<int> result;
    for (const Filter filter : Filter::all())
        result << m_indexes.counts[filter];
    return result;
}

void PhotoStore::patch(int position, const std::function<void(Photo &)> &change)
{
    const Photo before = m_photos[position];
    Photo after = before;
    change(after);
    if (after == before)
        return;
    Q_ASSERT(after.id == before.id && after.groupID == before.groupID && after.groupRank == before.groupRank);
    const FilterCounts counts = m_indexes.counts;
    m_photos.edit(position) = std::move(after);
    m_indexes.update(position, m_photos[position]);
    ++m_revision;
    ++m_decisionsRevision;
    Q_EMIT changed(position, before);
    if (counts != m_indexes.counts)
        Q_EMIT filterCountsChanged();
    Q_EMIT decisionsRevisionChanged();
}

void PhotoStore::changeMany(std::function<void(PhotoList &)> work, std::function<void()> done,
                            std::function<void()> ready)
{
    add({std::move(work), std::move(done), std::move(ready)});
}

void PhotoStore::rename(const RenamedPhotos &renamed, std::function<void()> done)
{
    const auto work = [renamed](PhotoList &photos) {
        const QList<QString> names = renamed.ids().values();
        const QSet<QString> taken(names.begin(), names.end());
        PhotoList result;
        for (Photo photo : photos) {
            // A reading may have been quicker, and shows the photo under its new name beside the old one.
            if (taken.contains(photo.id) && !renamed.ids().contains(photo.id))
                continue;
            renamed.follow(photo.id, photo.path);
            photo.filename = FileNames::nameOf(photo.path);
            if (!photo.id.isEmpty())
                result.append(std::move(photo));
        }
        photos = result;
    };
    add({work, std::move(done), {}, renamed});
}

void PhotoStore::add(const Job &job)
{
    m_jobs << job;
    if (m_jobs.size() == 1)
        runNext();
}

void PhotoStore::runNext()
{
    // Whoever hears of one job's end may have started the next: its work must not run twice at a time.
    if (m_jobs.isEmpty() || m_task.isRunning())
        return;
    m_task.start(
        Threads::pool(Urgency::User),
        [before = m_photos, job = m_jobs.first()](std::stop_token) {
            PhotoList photos = before;
            job.work(photos);
            return prepare(std::move(photos), before, job.renamed);
        },
        [this, revision = m_revision](Prepared &&prepared) { finish(revision, prepared); });
}

void PhotoStore::finish(int revision, Prepared &prepared)
{
    if (revision == m_revision) {
        const Job job = m_jobs.takeFirst();
        if (job.ready)
            job.ready();
        if (!prepared.changed.isEmpty() || !prepared.renamed.isEmpty())
            publish(std::move(prepared));
        if (job.done)
            job.done();
    }
    runNext();
}

void PhotoStore::Prepared::patch(int position, const std::function<void(Photo &)> &change)
{
    change(photos.edit(position));
    indexes.update(position, photos[position]);
    changed << position;
}

PhotoStore::Prepared PhotoStore::prepare(PhotoList photos, const PhotoList &before, const RenamedPhotos &renamed)
{
    Prepared result;
    result.renamed = renamed;
    result.photos = std::move(photos);
    result.indexes = PhotoIndexes::of(result.photos);
    result.moved.reserve(before.size());
    QList<bool> isTaken(result.photos.size(), false);
    for (const Photo &old : before) {
        QString id = old.id;
        renamed.follow(id);
        int at = result.indexes.positions.value(id, -1);
        if (at >= 0 && std::exchange(isTaken[at], true))
            at = -1; // a renamed photo that was there under both names
        result.moved << at;
        if (at >= 0 && &result.photos[at] != &old && result.photos[at] != old)
            result.changed << at;
    }
    return result;
}

void PhotoStore::publish(Prepared prepared)
{
    Q_ASSERT(prepared.moved.size() == m_photos.size());
    ++m_listRevision;
    Q_EMIT aboutToPublish(prepared);
    PhotoList photosBefore = std::exchange(m_photos, std::move(prepared.photos));
    PhotoIndexes before = std::exchange(m_indexes, std::move(prepared.indexes));
    ++m_revision;
    ++m_decisionsRevision;
    if (!prepared.renamed.isEmpty())
        Q_EMIT renamed(prepared.renamed);
    Q_EMIT published(prepared.moved, prepared.changed);

    const bool otherCount = m_photos.size() != photosBefore.size();
    if (otherCount)
        Q_EMIT countChanged();
    if (before.counts != m_indexes.counts)
        Q_EMIT filterCountsChanged();
    if (before.analyzed != m_indexes.analyzed || otherCount)
        Q_EMIT analyzedChanged();
    if (before.groups != m_indexes.groups || before.multiGroups != m_indexes.multiGroups)
        Q_EMIT groupsChanged();
    Q_EMIT decisionsRevisionChanged();
    Threads::dispose(std::make_pair(std::move(photosBefore), std::move(before)));
}

void PhotoStore::clear()
{
    m_task.cancel();
    m_jobs.clear();
    if (!m_photos.isEmpty())
        publish(Prepared{.moved = QList<int>(m_photos.size(), -1)});
}
