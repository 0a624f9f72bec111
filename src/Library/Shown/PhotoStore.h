#pragma once

#include "Library/Shown/PhotoIndexes.h"
#include "Photos/RenamedPhotos.h"
#include "Platform/System/Threads.h"

#include <QObject>
#include <functional>

// The photos of the open folder or collection, and the only way to change them. Belongs to the main thread, and no call
// of it takes longer the more photos there are: long lists are worked out elsewhere and then put in place.
class PhotoStore : public QObject
{
    Q_OBJECT
    Q_PROPERTY(int count READ count NOTIFY countChanged)
    Q_PROPERTY(QList<int> filterCounts READ filterCounts NOTIFY filterCountsChanged)
    Q_PROPERTY(bool isAnalyzed READ isAnalyzed NOTIFY analyzedChanged)
    Q_PROPERTY(int unanalyzedCount READ unanalyzedCount NOTIFY analyzedChanged)
    Q_PROPERTY(int groupCount READ groupCount NOTIFY groupsChanged)
    Q_PROPERTY(int multiGroupCount READ multiGroupCount NOTIFY groupsChanged)
    Q_PROPERTY(int decisionsRevision READ decisionsRevision NOTIFY decisionsRevisionChanged)
public:
    using QObject::QObject;

    // In the order of their capture. Copying the list costs next to nothing: hand copies to other threads.
    const PhotoList &list() const { return m_photos; }
    const PhotoIndexes &indexes() const { return m_indexes; }
    int count() const { return int(m_photos.size()); }
    // -1 when there is no such photo.
    int position(const QString &id) const { return m_indexes.positions.value(id, -1); }
    // Null when there is no such photo; valid until the photos change.
    const Photo *photo(const QString &id) const;
    // The photo for QML, one without an id when there is none.
    Q_INVOKABLE Photo find(const QString &id) const;
    // The burst's photos, best first.
    QList<Photo> members(qint64 group) const;
    // Names a set of photos, whatever their order.
    static QString burstKey(const QList<Photo> &photos);

    // How many photos each filter matches, whatever is on show; in QML by Filter kind.
    const FilterCounts &counts() const { return m_indexes.counts; }
    QList<int> filterCounts() const;
    bool isAnalyzed() const { return m_indexes.analyzed > 0; }
    int unanalyzedCount() const { return count() - m_indexes.analyzed; }
    int groupCount() const { return m_indexes.groups; }
    int multiGroupCount() const { return m_indexes.multiGroups; }
    // Rises with every change of a decision.
    int decisionsRevision() const { return m_decisionsRevision; }
    // Rises with every change at all: a result worked out for an older one is out of date.
    int revision() const { return m_revision; }
    // The same for whole lists: what was prepared for an older one can't be published.
    int listRevision() const { return m_listRevision; }

    // Changes one photo at once: its decision, rotation or faces, never its id, burst or rank.
    void patch(int position, const std::function<void(Photo &)> &change);

    // Changes any number of photos without holding up the screen. The work gets a copy of the list on a worker thread;
    // if the photos change meanwhile, it runs once more on the newer ones. On the main thread, ready() comes right
    // before the result shows and done() right after. Opening another folder drops all of them.
    void changeMany(std::function<void(PhotoList &)> work, std::function<void()> done = {},
                    std::function<void()> ready = {});
    // The same photos under other names. Those that have gone leave.
    void rename(const RenamedPhotos &renamed, std::function<void()> done);

    // A list with all that is derived from it.
    struct Prepared {
        PhotoList photos;
        PhotoIndexes indexes;
        QList<int> moved;   // where each photo of the list before stands now, -1 when it is gone
        QList<int> changed; // new positions of the photos that were there and look different
        RenamedPhotos renamed;

        void patch(int position, const std::function<void(Photo &)> &change);
    };
    // On any thread; `before` is what the result will replace.
    static Prepared prepare(PhotoList photos, const PhotoList &before, const RenamedPhotos &renamed = {});
    // Puts the list in place. It must have been prepared for the current one.
    void publish(Prepared prepared);
    // Nothing is open any more, or something else.
    void clear();

Q_SIGNALS:
    // One photo changed in place.
    void changed(int position, const Photo &before);
    // Around a whole new list: the first while the old photos are still there, the second tells of each of them where
    // it stands now (-1: gone), and which of those that stay look different.
    void aboutToPublish(const PhotoStore::Prepared &prepared);
    // In between, when the photos are there under their new names: whoever knows photos by their ids lets these follow,
    // and says nothing before published().
    void renamed(const RenamedPhotos &renamed);
    void published(const QList<int> &moved, const QList<int> &changed);

    void countChanged();
    void filterCountsChanged();
    void analyzedChanged();
    void groupsChanged();
    void decisionsRevisionChanged();

private:
    struct Job {
        std::function<void(PhotoList &)> work;
        std::function<void()> done;
        std::function<void()> ready;
        RenamedPhotos renamed = {};
    };
    void add(const Job &job);
    void runNext();
    void finish(int revision, Prepared &prepared);

    PhotoList m_photos;
    PhotoIndexes m_indexes;
    int m_revision = 0;
    int m_listRevision = 0;
    int m_decisionsRevision = 0;
    QList<Job> m_jobs; // the first one runs
    Task m_task;
};
