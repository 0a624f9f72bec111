#include "Library/Reading/FolderEmbeddings.h"

#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Platform/System/Threads.h"

#include <QThread>
#include <algorithm>
#include <malloc.h>

namespace
{
constexpr qsizetype PhotosPerPart = 2500; // read over one connection
constexpr qsizetype ManyPhotos = 20000;   // take a hundred megabytes

struct Row {
    qint64 id = 0;
    QString photoID;
    QList<float> embedding;
};

// Rows of one folder, in their order.
struct Part {
    QString folder;
    QList<Row> rows;
    PhotoTable::Embedding embedding; // the same for the whole folder
    bool isRead = false;

    void read();
};

void Part::read()
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db)
        return;
    isRead = !*db;
    if (isRead)
        return;
    using PhotoRow = PhotoTable::Row;
    auto next = rows.begin();
    isRead = PhotoTable::table().read(**db, {&PhotoRow::id, embedding},
                                      QStringLiteral("WHERE id BETWEEN ? AND ? ORDER BY id"),
                                      {rows.first().id, rows.last().id}, [&](const PhotoRow &row) {
                                          while (next != rows.end() && next->id < row.id)
                                              ++next;
                                          if (next != rows.end() && next->id == row.id)
                                              next->embedding = (row.*embedding).value_or(QList<float>());
                                      });
}

QList<Part> partsOf(const QString &folder, QList<Row> rows)
{
    if (rows.isEmpty())
        return {};
    const auto db = FolderDatabase::openExisting(folder);
    const auto embedding = db && *db ? PhotoTable::comparedEmbedding(**db) : &PhotoTable::Row::embedding;
    std::sort(rows.begin(), rows.end(), [](const Row &a, const Row &b) { return a.id < b.id; });
    QList<Part> parts;
    for (qsizetype first = 0; first < rows.size(); first += PhotosPerPart)
        parts << Part{folder, rows.mid(first, PhotosPerPart), embedding};
    return parts;
}
} // namespace

std::optional<Embeddings> FolderEmbeddings::read()
{
    const QMutexLocker locker(&m_lock);
    if (m_read)
        return m_read;
    QHash<QString, QList<Row>> rows; // by the prefix of the photos' folder
    for (auto row = m_rowIDs.cbegin(); row != m_rowIDs.cend(); ++row)
        rows[row.key().left(row.key().lastIndexOf(u'/') + 1)] << Row{*row, row.key()};
    QList<Part> parts;
    for (const FolderSource &source : m_sources)
        parts << partsOf(source.path, rows.take(source.prefix));

    Part *const part = parts.data();
    Threads::parallel(int(parts.size()), QThread::idealThreadCount(), [part](int number) { part[number].read(); });
    if (!std::all_of(parts.cbegin(), parts.cend(), [](const Part &each) { return each.isRead; }))
        return {};
    Embeddings all;
    all.reserve(m_rowIDs.size());
    for (Part &each : parts) {
        for (Row &row : each.rows) {
            if (!row.embedding.isEmpty())
                all.insert(row.photoID, std::move(row.embedding));
        }
    }
    m_read = all;
    return m_read;
}

void FolderEmbeddings::makeRoom()
{
    const QMutexLocker locker(&m_lock);
    m_read.reset();
}

void FolderEmbeddings::forget()
{
    const QMutexLocker locker(&m_lock);
    if (!m_read && m_rowIDs.size() < ManyPhotos)
        return;
    m_read.reset();
    // Thousands of small pieces, which the system would never see again; also of the photos that the last reading
    // replaced.
    ::malloc_trim(0);
}
