#pragma once

#include "Catalog/Duplicates/UserWork.h"
#include "Files/Tables/FileStamp.h"
#include "Photos/DecisionSnapshot.h"

#include <QList>
#include <QSet>
#include <QString>
#include <optional>

// One of several files that show the same photo.
struct DuplicateFile {
    qint64 id = 0; // the catalog's
    QString name;
    QString path;
    QString folder;
    bool online = false; // its drive is connected
    QString volume;
    bool isAtHome = false; // on the drive with the user's own folder, which stays with the computer
    qint64 size = 0;
    double mtime = 0;
    std::optional<double> capturedAt;
    std::optional<qint64> width, height;
    int rating = 0;
    bool isSuggested = false; // the program's own stars, which nobody confirmed
    bool isDecided = false;   // here, and not only in the photo itself
    UserWork work;
    // How sure it is that a camera made it as it is. Later ones are worth more.
    enum Origin { Unknown, Camera, Untouched, Heic } origin = Unknown;
    bool analyzed = false;

    FileStamp stamp() const { return {size, mtime}; }
    void setDecision(const StoredDecision &stored);
    // The user's own: what the program suggests is none.
    bool hasDecision() const { return work.isThere(); }
    // 0 when unknown.
    qint64 pixels() const { return width.value_or(0) * height.value_or(0); }
    bool hasSizeOf(const DuplicateFile &other) const { return width == other.width && height == other.height; }
    bool operator==(const DuplicateFile &) const = default;
};

struct DuplicateGroup {
    enum class Kind {
        Identical, // byte for byte
        Resized,   // saved again, perhaps in another size
        Edited     // retouched or cropped
    };

    DuplicateGroup() = default;
    // Suggests which file to keep.
    DuplicateGroup(Kind kind, const QList<DuplicateFile> &files);

    // The same at every search, as long as its first file is there.
    qint64 id = 0;
    Kind kind = Kind::Identical;
    QList<DuplicateFile> files;
    qint64 keep = 0;

    // Null when it isn't one of these.
    const DuplicateFile *file(qint64 wanted) const;
    // What may go when this one is kept: reachable copies that have nothing more than it, neither pixels nor anything
    // that the user did, nor are they what the camera made when it isn't. None when the kept one can't be reached
    // itself.
    QList<DuplicateFile> others(qint64 kept) const;
    // The group without these files, its id unchanged; nothing when fewer than two are left.
    std::optional<DuplicateGroup> without(const QSet<qint64> &gone) const;
};

// What a search through the whole catalog found.
struct DuplicateReport {
    QList<DuplicateGroup> duplicates;
    QList<DuplicateGroup> edited;
    int compared = 0;
    int analyzed = 0; // photos of which retouched versions can be found
    double seconds = 0;
    bool isUnreadable = false; // the catalog can't be read now: nothing was searched
};
