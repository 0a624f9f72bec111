#pragma once

#include "Files/Metadata/MetadataWriter.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Reading/FolderReading.h"
#include "Platform/System/Threads.h"

#include <QSet>

class Loading;
class PhotoStore;
class RenamedPhotos;
class Rescan;
class Selection;

// What the files of the open photos hold, and which photos have a decision, a rotation or an edit that isn't in their
// file yet. Belongs to the main thread; the files are read elsewhere.
class FileState : public QObject
{
    Q_OBJECT
    Q_PROPERTY(int unsavedCount READ unsavedCount NOTIFY unsavedChanged)
public:
    using Metadata = QHash<QString, MetadataWriter::Current>;

    struct Parts {
        PhotoStore *photos;
        Selection *selection;
        PhotoEdits *edits;
        Loading *loading;
        Rescan *rescan;
        MetadataWriter *metadata; // may be null
        std::shared_ptr<Lending> lending;
    };
    explicit FileState(const Parts &parts, QObject *parent = nullptr);

    // By photo id. A photo whose file was never read has no entry, and is never unsaved.
    const Metadata &fileMeta() const { return m_known.metadata; }
    // When these files had been changed last.
    const QHash<QString, double> &fileDates() const { return m_known.dates; }
    const QSet<QString> &unsavedIDs() const { return m_unsaved; }
    int unsavedCount() const { return int(m_unsaved.size()); }
    // Files are being read, or will be.
    bool isReading() const { return m_isReading || m_next < m_waiting.size(); }
    Q_INVOKABLE bool isUnsavedID(const QString &photoID) const { return m_unsaved.contains(photoID); }

    // Reads the files anew, soon.
    void refreshFileMeta(const QList<PhotoFile> &files);
    // A file has taken these turns of its photo over. It is read later, when all are written.
    void takeTurns(const QString &photoID, int turns);
    // Reads all files anew: what is to be known of them is more than before.
    void readAgain();

    // What the photo's file should say.
    static MetadataWriter::Desired desired(const Photo &photo);
    // Whether the photo has a decision or a rotation that this file doesn't.
    static bool isBehind(const MetadataWriter::Current &file, const Photo &photo);

Q_SIGNALS:
    // Files were read.
    void refreshed();
    // Photos became unsaved or saved.
    void unsavedChanged();

private:
    struct Known {
        Metadata metadata;
        QHash<QString, double> dates; // modification times of the files that were read

        bool isUnsaved(const Photo &photo, const PhotoEdits::IsUnsaved &isEditUnsaved) const;
    };
    struct Answer {
        Known known;
        QSet<QString> unsaved;
        bool isOther = false; // than the unsaved photos before
        bool hasNews = false;
    };
    // The photos to compare with their files.
    struct Shown {
        PhotoList photos;
        QHash<QString, int> positions;
        QSet<QString> unsaved;
        PhotoEdits::IsUnsaved isEditUnsaved;
        bool isOutdated = false; // that set; else only photos whose files are read now can differ from it
    };
    // Whatever is being read will be read again.
    void stop();
    void clear();
    // Begins anew with the files that nobody has read.
    void readRest();
    void followNames(const RenamedPhotos &renamed);
    // Whether it is known what the photo's file says.
    bool isRead(const Photo &photo) const;
    // Null when it isn't known, or nothing.
    const MetadataWriter::Current *file(const Photo &photo) const;
    void readSelected();
    void next();
    void take(Answer &answer);
    bool look(const QString &photoID);
    void update(const QString &photoID);
    using Read = std::function<std::optional<MetadataWriter::Current>(const QString &path)>;
    Read reader() const;
    static Answer look(const Read &read, const QList<PhotoFile> &files, Known known, const Shown &shown,
                       const std::stop_token &stop);

    const Parts m_parts;
    Known m_known;
    QSet<QString> m_unsaved;
    QList<PhotoFile> m_waiting; // to be read, from m_next on
    qsizetype m_next = 0;
    bool m_isReading = false;  // a worker reads some
    bool m_isOutdated = false; // the photos changed, so that m_unsaved must be worked out anew
    QSet<QString> m_changed;   // photos that changed while a worker looked at the older ones
    Task m_task;
    Metadata m_early; // of selected photos, read before it was their turn
    Task m_earlyTask;
};
