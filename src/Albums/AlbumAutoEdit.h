#pragma once

#include "Albums/BookServices.h"
#include "Albums/FolderInfo.h"
#include "Files/Identity/RowNames.h"

class DatabaseWriter;
class MetadataWriter;

// Edits all photos of an album as the program would, on top of what the user did to them, and takes that off again.
// Edits lie where the photo editor keeps them: in the databases of the photos' folders. Only for workers.
class AlbumAutoEdit
{
public:
    using Outcome = BookServices::Edited;

    AlbumAutoEdit(DatabaseWriter *databases, const MetadataWriter *files, FolderInfo *info)
        : m_databases(databases), m_files(files), m_info(info)
    {
    }

    // Nothing is written before every photo was looked at, and nothing at all when it is stopped until then. The
    // progress is told after each photo, from any thread but in order.
    Outcome run(const QList<AlbumPhoto> &photos, const BookServices::Progress &progress,
                const std::stop_token &stop) const;
    // From how many photos something was taken off.
    int remove(const QList<AlbumPhoto> &photos) const;

private:
    // The edit that the photo's file holds, and what is laid over the photo's own.
    struct Finding {
        SeenPhoto photo;
        std::optional<PhotoEdit> fileEdit;
        AutoAdjustment found = {};
    };
    std::optional<Finding> look(const AlbumPhoto &photo, const std::stop_token &stop) const;
    std::optional<PhotoEdit> fileEdit(const AlbumPhoto &photo) const;
    int write(const QString &folder, const QList<Finding> &findings) const;

    DatabaseWriter *const m_databases;
    const MetadataWriter *const m_files;
    FolderInfo *const m_info;
};
