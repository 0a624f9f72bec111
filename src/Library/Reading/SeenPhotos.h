#pragma once

#include "Library/Reading/FolderReading.h"
#include "Photos/RenamedPhotos.h"

#include <memory>

// What the photo files of what is open were like when somebody last looked at them all. A file that has another name
// since then is known again.
class SeenPhotos
{
public:
    using Shared = std::shared_ptr<const SeenPhotos>;

    // Looks at those that nobody has looked at. What is gone by now keeps no stamp.
    static void look(QList<PhotoFile> &files);
    explicit SeenPhotos(const QList<PhotoFile> &files);

    // Whether some photo has left its name.
    bool isMissing(const QList<PhotoFile> &files) const;
    RenamedPhotos renamed(const SeenPhotos &now) const;
    bool isMissing(const SeenPhotos &now) const;
    FileStamp stamp(const QString &photoID) const { return m_files.value(photoID).stamp; }
    // Whether this isn't the file that was seen: another photo may have the name now. To be asked before a file is
    // written or moved.
    bool isChanged(const QString &photoID, const FileStamp &file) const;
    // The same with files that this program wrote since.
    SeenPhotos with(const QList<PhotoFile> &written) const;

private:
    QHash<QString, PhotoFile> m_files; // by photo id
};

// Two such looks at the same photos, and what other programs did to their names in between.
struct FileLook {
    SeenPhotos::Shared before, now; // nothing before the first look
    RenamedPhotos renamed;
    bool isAnyMissing = false; // a name that was there before; maybe its photo is just getting another one

    static FileLook compare(const SeenPhotos::Shared &before, const QList<PhotoFile> &files);
};
