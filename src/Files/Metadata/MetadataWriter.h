#pragma once

#include "Edits/PhotoEdit.h"
#include "Edits/StoredPicture.h"
#include "Files/Metadata/Sidecars.h"
#include "Photos/Flag.h"
#include "Platform/Metadata/PhotoMetadata.h"

#include <QSet>
#include <QStringList>
#include <memory>

// Carries decisions into photo files and back, in the form that other photo programs read: star rating, colour label,
// keyword, orientation and develop settings. Raw photos are never written, they get a sidecar. Callable from every
// thread but the main one, as it waits for the disk.
class MetadataWriter
{
public:
    // An edit that a file holds. Most hold none, and that takes no more than a pointer for each photo on show.
    class FileEdit
    {
    public:
        FileEdit() = default;
        FileEdit(const PhotoEdit &edit) : m_edit(std::make_shared<const PhotoEdit>(edit)) {}
        FileEdit(const std::optional<PhotoEdit> &edit) : FileEdit(edit ? FileEdit(*edit) : FileEdit()) {}
        explicit operator bool() const { return m_edit != nullptr; }
        const PhotoEdit &operator*() const { return *m_edit; }
        const PhotoEdit *operator->() const { return m_edit.get(); }
        bool operator==(const FileEdit &other) const
        {
            return m_edit == other.m_edit || (m_edit && other.m_edit && *m_edit == *other.m_edit);
        }

    private:
        std::shared_ptr<const PhotoEdit> m_edit;
    };

    // What a photo file says now.
    struct Current {
        std::optional<qint64> rating;
        std::optional<QString> label;
        QStringList keywords;
        FileEdit edit;                     // of the photo as displayed; read only on request
        FileEdit written;                  // the same as this program wrote it last
        int orientation = 1;               // 1 to 8; 1 when not read
        std::optional<int> rawOrientation; // of a raw photo's own file
        bool hasOurFlag = false;           // written for this photo since the program was started

        bool operator==(const Current &) const = default;
        // The edit for the photo as it is displayed once the user has turned it by so many quarter turns.
        std::optional<PhotoEdit> editAfter(int rotation) const { return turned(edit, rotation); }
        // Whether the user's edit has yet to be written. What another program made of it since stays.
        bool misses(const PhotoEdit &wanted, int rotation) const;
        // The file has taken these turns over.
        void turn(int turns);

    private:
        std::optional<PhotoEdit> turned(const FileEdit &one, int rotation) const;
    };

    // What it should say.
    struct Desired {
        std::optional<Flag> flag;
        int rating = 0;                // 0: none to give, the file keeps its own
        int rotation = 0;              // quarter turns clockwise, on top of the picture's own orientation
        std::optional<PhotoEdit> edit; // absent: develop settings aren't touched
        bool isDecided = true;         // the user's word, which also takes back what others said
        bool isTurned = true; // the same for the rotation: without it, a raw photo keeps the one another program noted
        bool isFlagChosen = true; // else it only follows the stars, and gives way to another program's label
    };

    struct Outcome {
        enum class Kind { Written, Unchanged, Failed };

        Kind kind = Kind::Unchanged;
        qint64 size = 0; // of the photo's own file after a write
        double modified = 0;
        QString reason;     // of a failure
        quint64 number = 0; // the inode, which stays when the file is renamed
    };

    // Nothing when the file is no photo or can't be read.
    std::optional<Current> read(const QString &path, bool withEdits = false) const;
    Outcome sync(const Desired &desired, const QString &path) const;

    // The decision that a file's metadata expresses.
    static Desired decision(const Current &current);
    // What the file should say once the decision is laid over it; different from `current` when it is behind.
    static Current merged(const Current &current, const Desired &desired);

private:
    struct Sidecar;

    using Pixels = std::function<StoredPicture::Pixels()>;

    Current read(const QString &path, const PhotoMetadata &metadata, const Pixels &pixels, bool withEdits) const;
    void noteFlag(const QString &path, bool isFlagged) const;
    Sidecar readSidecar(const QString &path, const PhotoMetadata &raw, bool withEdits) const;
    Outcome syncSidecar(const Desired &desired, const QString &path, const ByteSource &source,
                        PhotoMetadata &raw) const;
    Outcome syncInPlace(const Desired &desired, const QString &path, const ByteSource &source,
                        PhotoMetadata &metadata) const;

    mutable Sidecars m_sidecars;
    mutable QMutex m_lock;
    mutable QSet<QString> m_flagged; // photos that got their flag here, under the lock
};
