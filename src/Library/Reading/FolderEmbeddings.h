#pragma once

#include "Library/Reading/FolderSources.h"
#include "Photos/Embeddings.h"

#include <QMutex>
#include <optional>

// The image embeddings of some folders' photos. They are long, and only wanted while photos are compared: until
// somebody asks, they stay in the folders' databases. For workers: every call may wait for a disk.
class FolderEmbeddings
{
public:
    FolderEmbeddings() = default;
    // With the row of each photo in its folder's database, by photo id.
    FolderEmbeddings(const QList<FolderSource> &sources, const QHash<QString, qint64> &rowIDs)
        : m_sources(sources), m_rowIDs(rowIDs)
    {
    }

    // Nothing when a database can't be read now.
    std::optional<Embeddings> read();
    // Gives the memory back; the next reading starts anew.
    void forget();
    // The same for somebody who needs it at once: the system gets none of it.
    void makeRoom();

private:
    const QList<FolderSource> m_sources;
    const QHash<QString, qint64> m_rowIDs;
    QMutex m_lock;
    std::optional<Embeddings> m_read;
};
