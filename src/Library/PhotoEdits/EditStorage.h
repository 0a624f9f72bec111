#pragma once

#include "Edits/PhotoEdit.h"
#include "Library/Reading/FolderSources.h"
#include "Photos/PhotoList.h"
#include "Photos/RenamedPhotos.h"
#include "Platform/System/Threads.h"

// Keeps edits in the databases of their folders. What couldn't be written is tried again until it could.
class EditStorage : public QObject
{
    Q_OBJECT
public:
    EditStorage(FolderSources *sources, DatabaseWriter *writer, QObject *parent = nullptr);
    // Tries once more what couldn't be written so far.
    ~EditStorage() override;

    // What the databases hold of these photos, by photo id. Reads files: not for the main thread.
    struct Stored {
        QHash<QString, PhotoEdit> edits;
        QHash<QString, QString> unreadable; // as they stand there
        QSet<QString> known;                // photos of which it is known whether they have one
        QSet<int> unread;                   // positions of folders whose edits can't be read now
    };
    static Stored read(const QList<FolderSource> &sources, const PhotoList &photos);

    void save(const Photo &photo, const PhotoEdit &edit);
    void remove(const Photo &photo);
    // Puts back what read() couldn't make sense of.
    void saveText(const Photo &photo, const QString &text);
    // Turns what the database holds: another computer's edit may be newer than the one on show, which is turned
    // already.
    void turn(const Photo &photo, int turns, const std::optional<PhotoEdit> &shown);
    // What the databases don't hold yet, by path; null for an edit that is to go.
    using Edit = std::shared_ptr<const PhotoEdit>;
    QHash<QString, Edit> waiting() const;
    // Other programs gave the open photos these names.
    void followNames(const RenamedPhotos &renamed);
    // Folders with edits that couldn't be written so far.
    QStringList refused() const;
    // Changes an edit there, when it still promises that.
    void keepPromise(const QString &path, const PromisedAuto &promised, const AutoAdjustment &found);

Q_SIGNALS:
    void failed(const QString &reason);
    // An edit is in this folder's database.
    void stored(const QString &folder);
    // The databases hold all edits.
    void finished();

private:
    struct Write {
        QString path; // of the photo, whatever its name is by now
        QString folder;
        DatabaseWriter::Work work;
        Edit edit;
    };
    using WritePointer = std::shared_ptr<Write>; // shared, since writes are copied on their way
    void write(const Photo &photo, FolderSources::PhotoWork work, const Edit &edit = {});
    void answered(const WritePointer &write, const Result<void> &result);
    DatabaseWriter::Answer answerFor(const WritePointer &write);
    void tryAgain();

    FolderSources *m_sources;
    DatabaseWriter *m_writer;
    QHash<QString, WritePointer> m_latest; // the newest write of each photo, by path, until it has succeeded
    QSet<QString> m_failed;                // of them
    DelayedCall m_later;
};
