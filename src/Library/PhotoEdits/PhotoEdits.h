#pragma once

#include "Files/Metadata/MetadataWriter.h"
#include "Library/PhotoEdits/EditStorage.h"

class Loading;
class PhotoStore;
class RenamedPhotos;
class StatusNotes;
class UndoHistory;

// The edits of the open photos: shown at once, stored soon after, and undone like decisions. A photo without a stored
// edit has the one that its file holds. Belongs to the main thread.
class PhotoEdits : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool enabled READ isEnabled NOTIFY enabledChanged)
    Q_PROPERTY(QString adjustingID READ adjustingID NOTIFY adjustingChanged)
public:
    using Edit = std::optional<PhotoEdit>;
    using Edits = QHash<QString, PhotoEdit>; // by photo id

    struct Parts {
        PhotoStore *photos;
        FolderSources *sources;
        UndoHistory *undoHistory;
        StatusNotes *status;
        Loading *loading;
        DatabaseWriter *databases;
        std::shared_ptr<Lending> lending;
    };
    explicit PhotoEdits(const Parts &parts, QObject *parent = nullptr);

    // Whoever reads the photo files says which edit they hold, whether that is known yet, and whether this program
    // wrote it.
    using FileEdit = std::function<Edit(const Photo &photo)>;
    using AskFile = std::function<bool(const Photo &photo)>;
    void setFileEdit(
        const FileEdit &fileEdit, const AskFile &isFileRead = [](const Photo &) { return true; },
        const AskFile &isOurs = [](const Photo &) { return false; })
    {
        m_fileEdit = fileEdit;
        m_isFileRead = isFileRead;
        m_isOurs = isOurs;
    }
    // From when the edits go into the files until it is known what these hold then.
    void setBeingWritten(bool isBeingWritten) { m_isBeingWritten = isBeingWritten; }
    // Tells that the photo has another edit, or its file.
    void announce(const QString &photoID);

    // While editing is off, no photo has an edit here. The databases keep them.
    bool isEnabled() const { return m_isEnabled; }
    void setEnabled(bool enabled);
    // Whether edits can change now: not before they are read, or a new one would take the place of the photo's own.
    // Tells the user when the photos' drive is away.
    bool canEdit() const;
    // The same for one photo: it may have come just now, another program may keep its edit from being read, or its file
    // is slow.
    bool canEdit(const Photo &photo) const;

    const Edits &all() const { return m_edits; }
    Edit stored(const QString &photoID) const;
    // The stored edit or the file's, as it is at this moment of a drag.
    Edit edit(const Photo &photo) const;
    // The same from before the drag, for pictures that don't follow it.
    Edit settledEdit(const Photo &photo) const;
    // Whether a photo's edit isn't the one that its file holds, if any. Workers ask that of whole folders: what they
    // get here goes by the edits of this moment.
    using IsUnsaved = std::function<bool(const Photo &photo, const MetadataWriter::Current &file)>;
    IsUnsaved isUnsaved() const;

    // A drag on one photo: its edit changes at once and as often as wanted, until endGesture() stores it as one step
    // that can be undone. A drag on another photo ends the one before.
    void change(const Photo &photo, const PhotoEdit &edit);
    Q_INVOKABLE void endGesture(const QString &label);
    // Ends the drag as if it had never begun.
    void dropGesture();
    // Stores a drag that nobody will end, without a step: before its photo goes.
    void finish();
    // The photo that is being dragged on, else empty.
    QString adjustingID() const { return m_gesture ? m_gesture->id : QString(); }

    // Stores edits as one step that can be undone. The answer is its number in the undo history, 0 when nothing
    // changed.
    quint64 perform(const QString &label, const Edits &edits);
    // The photo was measured for what its edit promises: stored without a step of its own. Undo and redo lead to the
    // same, and an edit that doesn't promise it any more stays as it is.
    void keepPromise(const Photo &photo, const PromisedAuto &promised, const AutoAdjustment &found);
    // The same for whatever else was measured better since it was stored.
    void refine(const Photo &photo, const std::function<void(PhotoEdit &)> &change);
    // A promise for a photo of a folder that was left meanwhile.
    void keepPromiseElsewhere(const QString &path, const PromisedAuto &promised, const AutoAdjustment &found)
    {
        m_storage->keepPromise(path, promised, found);
    }
    // What an area could become was measured: part of the photo's edit in this session, until the next change of it
    // stores it along. A photo that is only looked at has no edit of its own.
    void keep(const Photo &photo, LocalArea area, const AreaIntent &intent);

    // Reads the stored edits of the photos on show anew.
    void load();
    bool isLoading() const { return m_loading.isRunning(); }
    // Folders whose databases couldn't take the newest edits so far.
    QStringList refused() const { return m_storage->refused(); }
    // Called before photos take their new rotations, with the clockwise turns that they gain, by photo id.
    void turn(const QHash<QString, int> &turns);

Q_SIGNALS:
    void enabledChanged();
    void adjustingChanged();
    // The photo's edit changed, maybe in a drag.
    void changed(const QString &photoID);
    // The same without the steps of a drag.
    void settled(const QString &photoID);
    // Any photo's edit may have changed.
    void replaced();
    // The stored edits were read, or there are none to read.
    void loaded();
    // The user has changed these photos' edits, or taken that back.
    void edited(const QStringList &photoIDs);
    // Undo or redo has changed this photo alone.
    void restored(const QString &photoID);
    // The databases hold all edits: whoever reads them there finds what was changed.
    void written();
    // This folder's database has a new edit.
    void storedIn(const QString &folder);

private:
    struct Change {
        QString id;
        QString path;
        Edit before;
        Edit after;
        std::shared_ptr<const PhotoEdit> file = {}; // the one that its file held before, if any
        int turns = 0;                              // of the photo, as it lay then
    };
    using Step = std::shared_ptr<QHash<QString, Change>>; // by path

    // Changes the edits of so many photos: many are told and stored together.
    void changeAll(qsizetype photos, const std::function<void()> &change);
    void take(EditStorage::Stored &stored);
    void put(const QString &photoID, const Edit &edit);
    void putAll(const Edits &edits);
    void save(const Photo &photo);
    void replace(const Photo &photo, const PhotoEdit &edit);
    quint64 remember(const QString &label, const Step &step);
    void restore(const Step &step, bool before);
    // Whether this program may have written what the photo's file holds.
    bool isOurs(const Photo &photo) const { return m_isBeingWritten || m_isOurs(photo); }
    // Nothing for an edit that leads back to the photo without one.
    Edit own(const Photo &photo, const Edit &before, const PhotoEdit &edit) const;
    const Photo *find(const Change &change) const;
    Edit withIntents(const QString &photoID, Edit edit) const;
    // What undo brings back must lie as the photo lies now.
    void follow(Change &change) const;
    void followNames(const RenamedPhotos &renamed);
    // Changes what undo and redo know of a photo.
    void changeSteps(const QString &path, const std::function<void(PhotoEdit &)> &change);

    const Parts m_parts;
    FileEdit m_fileEdit = [](const Photo &) { return Edit(); };
    AskFile m_isFileRead = [](const Photo &) { return true; };
    AskFile m_isOurs = [](const Photo &) { return false; };
    bool m_isBeingWritten = false;
    EditStorage *m_storage;
    bool m_isEnabled = false;
    bool m_isRead = false; // the stored edits of the open photos
    Edits m_edits;
    QHash<QString, QMap<LocalArea, AreaIntent>> m_intents; // that were measured, by photo id
    QHash<QString, QString> m_unreadable;                  // stored texts that are no edits, by photo id
    std::optional<Change> m_gesture;
    QList<std::weak_ptr<Step::element_type>> m_steps; // those that undo and redo still know, the newest last
    QHash<QString, int> m_turns;                      // that photos have gained since their folder was opened, by path
    QSet<QString> m_changedWhileLoading;
    QSet<QString> m_known;   // photos whose edits were read; others may have come since
    bool m_tellsEach = true; // change by change; else replaced() follows
    Task m_loading;
    DelayedCall m_again;
};
