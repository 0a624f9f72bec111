#pragma once

#include "Catalog/CatalogListing.h"
#include "Files/DatabaseWriter.h"
#include "Files/Identity/RowNames.h"

#include <QHash>
#include <QObject>
#include <QSet>

class FolderHistory;
struct Photo;

// One folder of the open photos. Its database belongs to it.
struct FolderSource {
    QString path;
    QString prefix;            // starts the ids of its photos: empty, or the folder relative to the listing and "/"
    bool hasDatabase = false;  // as far as is known
    bool isUnreadable = false; // it has a database, which couldn't be read: nothing may overwrite what it holds

    bool operator==(const FolderSource &) const = default;
};

// The folders that the open photos lie in, and the one way to write into their databases. Belongs to the main thread;
// the writes happen elsewhere, in their order.
class FolderSources : public QObject
{
    Q_OBJECT
public:
    FolderSources(DatabaseWriter *writer, FolderHistory *history, QObject *parent = nullptr);

    // A photo's source is a position in this list.
    const QList<FolderSource> &list() const { return m_sources; }
    int count() const { return int(m_sources.size()); }
    QStringList paths() const;
    // -1 when no folder has the prefix.
    int index(const QString &prefix) const { return m_index.value(prefix, -1); }
    // The id that a photo of these folders has; empty for any other.
    QString photoID(const QString &path) const;
    void set(QList<FolderSource> sources);
    // Positions of the folders whose databases couldn't be read.
    QSet<int> unreadable() const;
    // One source for each folder of the listing, its own folder first, with what is known of those that are there.
    QList<FolderSource> sourcesOf(const CatalogListing &listing) const;

    // Whoever looks at the files says what the one of a photo on show is like now. May be asked later, on any thread.
    using Seen = std::function<SeenPhoto(const QString &photoID, const QString &path)>;
    void setSeen(const std::function<Seen()> &seen) { m_seen = seen; }
    Seen seen() const { return m_seen(); }
    // Work on the rows of this photo, whatever their name is by then.
    using PhotoWork = std::function<void(SQLiteDB::Transaction &transaction, const QString &name)>;
    DatabaseWriter::Work workOn(const Photo &photo, PhotoWork work) const;

    // Folders, open or not, for which something waits because another program keeps their database locked.
    QStringList locked() const { return m_writer->locked(); }
    // While the drive is away nothing is written.
    void setOffline(bool offline) { m_offline = offline; }

    // What to do when the folder has no database yet.
    enum class Missing { Create, Skip };
    // Writes into the folder's database, soon. False when that can't be: offline, no such source, no database.
    // The answer comes on the main thread, whatever folder is open then.
    bool writeDB(int source, Missing missing, DatabaseWriter::Work work, DatabaseWriter::Answer answer = {});
    // Everything that body writes goes into as few transactions as is good for others who wait for the database.
    void batched(const std::function<void()> &body);
    // When something is still to be written into these folders: waits for it, on a worker. Else nothing.
    std::function<void()> barrier(const QList<FolderSource> &sources) const;

Q_SIGNALS:
    void changed();

private:
    struct Write {
        DatabaseWriter::Work work;
        DatabaseWriter::Answer answer;
    };
    void write(const QString &folder, const QList<Write> &writes);
    void written(const QString &folder, const Result<void> &result);

    DatabaseWriter *m_writer;
    FolderHistory *m_history;
    QList<FolderSource> m_sources;
    QHash<QString, int> m_index;
    std::function<Seen()> m_seen = [] { return [](const QString &, const QString &path) { return SeenPhoto{path}; }; };
    bool m_offline = false;
    int m_batches = 0;
    QHash<QString, QList<Write>> m_batch; // by folder
    QHash<QString, int> m_pending;        // transactions on their way, by folder
};
