#pragma once

#include "Edits/PhotoEdit.h"
#include "Photos/Photo.h"

#include <QObject>
#include <chrono>
#include <functional>

class Library;
class PhotoEdits;

// The edit of the selected photo, and the two ways to change it: step by step while a control is dragged, and at once.
// Every part of the editor changes photos through here.
class CurrentEdit : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString photoID READ photoID NOTIFY photoChanged)
    Q_PROPERTY(bool hasFaces READ hasFaces NOTIFY photoChanged)
    Q_PROPERTY(bool isEdited READ isEdited NOTIFY changed)
    Q_PROPERTY(bool isAdjusting READ isAdjusting NOTIFY adjustingChanged)
public:
    explicit CurrentEdit(Library *library, QObject *parent = nullptr);

    // A photo that is selected for less time is only passed by: looking at it closely would be in vain.
    static constexpr std::chrono::milliseconds Glance{600};

    // Null when no photo is selected or editing is off; valid until the photos change.
    const Photo *photo() const;
    QString photoID() const { return m_photoID; }
    bool hasFaces() const { return photo() && !photo()->faces.isEmpty(); }
    // The photo as it lies: another one, or the same after a turn, has another key.
    QString key() const { return m_key; }
    static QString keyOf(const Photo &photo);
    // However it lies.
    static QStringList keysOf(const QString &path);
    // The neutral edit when there is none.
    const PhotoEdit &edit() const { return m_edit; }
    bool isEdited() const { return !m_edit.isNeutral(); }
    bool isAdjusting() const;

    using Change = std::function<void(PhotoEdit &)>;
    // While a control is dragged: shown at once, stored by endGesture() as one step that can be undone.
    void adjust(const Change &change);
    // Whoever dragged calls it when letting go, with the name of the step.
    Q_INVOKABLE void endGesture(const QString &label);
    // Shown, stored and undone as one step.
    void perform(const QString &label, const Change &change);
    // The same for a photo that was looked at meanwhile, wherever the selection is by now and whatever way the photo
    // lies. Nothing happens when it is gone.
    void perform(const QString &label, const Photo &measured, const Change &change);
    // The photo was measured better since: belongs to the step that is there.
    void refine(const Photo &measured, const Change &change);
    // The photo as it is now, maybe turned since. Null when it is gone, or belongs to another folder.
    const Photo *find(const Photo &measured) const;

    Q_INVOKABLE void resetAll();

Q_SIGNALS:
    // Another photo was selected, or this one was turned.
    void photoChanged();
    // The edit is another one, also of another photo.
    void changed();
    void adjustingChanged();

private:
    void follow();

    Library *m_library;
    PhotoEdits *m_edits;
    QString m_photoID;
    QString m_key;
    PhotoEdit m_edit;
};
