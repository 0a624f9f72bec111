#pragma once

#include "Engine/Measuring/NativeMeasurement.h"
#include "Files/DatabaseWriter.h"
#include "Platform/System/Files.h"

// What the analysis keeps of one folder, in the folder's database. It reads over a connection of its own, for one
// thread at a time, and writes in steps of a few milliseconds, so that the user's decisions never wait.
class NativeStore
{
public:
    struct Measured {
        NativeMeasurement photo;
        FileStatus file;        // as it was before the photo was read
        bool isAsListed = true; // else another photo may have got this name since the folder was listed
        std::optional<qint64> imprint = {};
    };

    // The folder's database is made when missing.
    static Result<std::shared_ptr<NativeStore>> open(const QString &folder, DatabaseWriter &writer);
    // The photo files directly inside the folder, by name; a failure when the folder can't be read.
    static Result<QList<FolderEntry>> listPhotos(const QString &folder);

    const QString &folder() const { return m_folder; }
    SQLiteDB &db() { return *m_db; }
    // A failure when the folder's drive was taken out meanwhile. Its empty mount point may look like a folder still.
    Result<void> check() const;

    // Sets the rows of all other photos aside and answers how many there were.
    Result<int> pruneMissing(const QSet<QString> &present);
    // Whether the stored measurements are those that this version makes; so they are when there are none.
    bool analysisIsCurrent();
    Result<void> markAnalysisCurrent();
    // The user's clockwise quarter turns, 0 to 3, of all photos that have some.
    QHash<QString, int> rotations();
    Result<void> save(const QList<Measured> &photos);
    // They stay as they are until their files change, or the user asks for another analysis.
    Result<void> noteUnreadable(const QList<FolderEntry> &photos);

    std::optional<QString> meta(const QString &key);
    // Without a value the key goes.
    Result<void> setMeta(const QString &key, const std::optional<QString> &value);

    // Calls write(transaction, i) for 0 to count - 1, in as many transactions as keep each one short.
    Result<void> writeEach(qsizetype count, const std::function<void(SQLiteDB::Transaction &, qsizetype)> &write);

private:
    NativeStore(const QString &folder, DatabaseWriter &writer, std::shared_ptr<SQLiteDB> db)
        : m_folder(folder), m_drive(driveOf(folder)), m_writer(writer), m_db(std::move(db))
    {
    }

    Result<void> takeOverSpelling(const QSet<QString> &present);
    static std::optional<quint64> driveOf(const QString &folder);

    const QString m_folder;
    const std::optional<quint64> m_drive;
    DatabaseWriter &m_writer;
    const std::shared_ptr<SQLiteDB> m_db;
};
