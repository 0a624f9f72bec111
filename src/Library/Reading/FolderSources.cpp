#include "Library/Reading/FolderSources.h"

#include "Files/FolderHistory.h"
#include "Photos/Photo.h"

#include <QPointer>

namespace
{
constexpr qsizetype MostWrites = 200; // in one transaction, so that it ends within a few milliseconds
}

FolderSources::FolderSources(DatabaseWriter *writer, FolderHistory *history, QObject *parent)
    : QObject(parent), m_writer(writer), m_history(history)
{
}

void FolderSources::set(QList<FolderSource> sources)
{
    // The first decision may have made a database after a reading found none.
    for (FolderSource &source : sources) {
        const int known = index(source.prefix);
        source.hasDatabase |= known >= 0 && m_sources[known].path == source.path && m_sources[known].hasDatabase;
    }
    if (m_sources == sources)
        return;
    m_sources = sources;
    m_index.clear();
    for (int source = 0; source < count(); ++source)
        m_index[m_sources[source].prefix] = source;
    Q_EMIT changed();
}

QString FolderSources::photoID(const QString &path) const
{
    const QString folder = path.isEmpty() ? QString() : FileNames::folderOf(path);
    for (const FolderSource &source : m_sources) {
        if (!folder.isEmpty() && source.path == folder)
            return source.prefix + FileNames::nameOf(path);
    }
    return {};
}

QStringList FolderSources::paths() const
{
    QStringList paths;
    for (const FolderSource &source : m_sources)
        paths << source.path;
    return paths;
}

QSet<int> FolderSources::unreadable() const
{
    QSet<int> positions;
    for (int source = 0; source < count(); ++source) {
        if (m_sources[source].isUnreadable)
            positions << source;
    }
    return positions;
}

QList<FolderSource> FolderSources::sourcesOf(const CatalogListing &listing) const
{
    QList<FolderSource> sources{{listing.path, {}}};
    QSet<QString> prefixes{QString()};
    for (const CatalogListing::Entry &entry : listing.entries) {
        const QString prefix = entry.prefix();
        if (prefixes.contains(prefix))
            continue;
        prefixes << prefix;
        sources << FolderSource{FileNames::join(listing.path, entry.dir), prefix};
    }
    for (FolderSource &source : sources) {
        const int known = index(source.prefix);
        if (known >= 0 && m_sources[known].path == source.path)
            source = m_sources[known];
    }
    return sources;
}

DatabaseWriter::Work FolderSources::workOn(const Photo &photo, PhotoWork work) const
{
    return [seen = seen(), id = photo.id, path = photo.path, work = std::move(work)](
               SQLiteDB::Transaction &transaction) { work(transaction, RowNames(transaction).claim(seen(id, path))); };
}

bool FolderSources::writeDB(int source, Missing missing, DatabaseWriter::Work work, DatabaseWriter::Answer answer)
{
    if (m_offline || source < 0 || source >= count())
        return false;
    const FolderSource &folder = m_sources[source];
    const bool isBeingMade = m_pending.contains(folder.path) || m_batch.contains(folder.path);
    if (missing == Missing::Skip && !folder.hasDatabase && !isBeingMade)
        return false;
    m_batch[folder.path] << Write{std::move(work), std::move(answer)};
    if (m_batches == 0)
        batched([] {});
    return true;
}

void FolderSources::batched(const std::function<void()> &body)
{
    ++m_batches;
    body();
    if (--m_batches > 0)
        return;
    auto batch = std::exchange(m_batch, {});
    for (auto folder = batch.begin(); folder != batch.end(); ++folder) {
        for (auto first = folder->begin(); first != folder->end();) {
            const auto next = first + std::min(MostWrites, folder->end() - first);
            write(folder.key(), {std::make_move_iterator(first), std::make_move_iterator(next)});
            first = next;
        }
    }
}

void FolderSources::write(const QString &folder, const QList<Write> &writes)
{
    const auto work = [writes](SQLiteDB::Transaction &transaction) {
        for (const Write &write : writes)
            write.work(transaction);
    };
    ++m_pending[folder];
    m_writer->write(folder, work, [self = QPointer<FolderSources>(this), folder, writes](const Result<void> &result) {
        if (self)
            self->written(folder, result);
        for (const Write &write : writes) {
            if (write.answer)
                write.answer(result);
        }
    });
}

void FolderSources::written(const QString &folder, const Result<void> &result)
{
    if (--m_pending[folder] == 0)
        m_pending.remove(folder);
    for (FolderSource &source : m_sources) {
        if (!result || source.path != folder)
            continue;
        source.hasDatabase = true;
        if (!source.prefix.isEmpty() && m_history)
            m_history->remember(folder); // also one that had a database before
    }
}

std::function<void()> FolderSources::barrier(const QList<FolderSource> &sources) const
{
    QStringList folders;
    for (const FolderSource &source : sources) {
        if (m_pending.contains(source.path))
            folders << source.path;
    }
    return folders.isEmpty() ? std::function<void()>() : [writer = m_writer, folders] { writer->wait(folders); };
}
