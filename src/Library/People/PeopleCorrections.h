#pragma once

#include "Catalog/CatalogNeighbour.h"
#include "Catalog/PeopleNeighbour.h"

#include <QList>
#include <functional>

class Loading;
class PhotoStore;
class Selection;
class SettingsStore;
class StatusNotes;
class VisiblePhotos;

// What the window shows of the people in the photos while the people index catches up: a person's photos and their
// order, who was moved elsewhere, and what a correction did.
class PeopleCorrections : public QObject
{
    Q_OBJECT
    Q_PROPERTY(PersonSort personSort READ personSort WRITE setPersonSort NOTIFY personSortChanged)
    Q_PROPERTY(bool showFaces READ showFaces WRITE setShowFaces NOTIFY showFacesChanged)
    // Which face of each photo is the open person's.
    Q_PROPERTY(bool hasFaces READ hasFaces NOTIFY facesChanged)
    Q_PROPERTY(int working READ working NOTIFY workingChanged)
    Q_PROPERTY(QString workingFor READ workingFor NOTIFY workingChanged)
    Q_PROPERTY(bool hasNote READ hasNote NOTIFY noteChanged)
    Q_PROPERTY(QString noteText READ noteText NOTIFY noteChanged)
    Q_PROPERTY(int possible READ possible NOTIFY noteChanged)
    Q_PROPERTY(QString noteReview READ noteReview NOTIFY noteChanged)
    Q_PROPERTY(bool canUndoNote READ canUndoNote NOTIFY noteChanged)
    // Whose look-alike faces the user looks through now; 0 and empty for nobody.
    Q_PROPERTY(double reviewed READ reviewed NOTIFY reviewChanged) // as QML knows no larger integers
    Q_PROPERTY(QString reviewedName READ reviewedName NOTIFY reviewChanged)
public:
    enum class PersonSort { Date, Confidence };
    Q_ENUM(PersonSort)

    // A person whose look-alike faces the user may look through.
    struct LookAlikeReview {
        qint64 id = 0;
        QString name;
        bool operator==(const LookAlikeReview &) const = default;
    };
    using Move = PeopleNeighbour::Move;
    // What the last correction did, and how to take it back.
    struct Note {
        int id = 0;
        QString text;
        QList<Move> moves; // faces that followed the user's own correction
        std::optional<LookAlikeReview> review;
        QList<Move> restore;         // faces to give back when a review is undone
        std::optional<int> possible; // look-alike faces still to review
        std::function<void()> undo;  // of what was done to a person as a whole
    };
    struct Parts {
        PhotoStore *photos;
        VisiblePhotos *visible;
        Selection *selection;
        StatusNotes *status;
        Loading *loading;
        CatalogNeighbour *catalog;
        PeopleNeighbour *index;
        SettingsStore *settings;
    };
    explicit PeopleCorrections(const Parts &parts, QObject *parent = nullptr);

    // The people index may call somebody otherwise now.
    void peopleChanged();

    PersonSort personSort() const { return m_sort; }
    void setPersonSort(PersonSort sort);
    // The grid shows a person's face in place of the photo.
    bool showFaces() const { return m_showFaces; }
    void setShowFaces(bool on);

    // In a person's photos, by photo path.
    void setFaces(const QHash<QString, CatalogNeighbour::PersonFace> &faces);
    // As the people index has them now: photos may have come to this person, or come back.
    void updateFaces(QHash<QString, CatalogNeighbour::PersonFace> faces);
    bool hasFaces() const { return !m_faces.isEmpty(); }
    std::optional<qint64> faceOf(const QString &path) const;
    // To whom the photo went, empty when it is still this person's.
    Q_INVOKABLE QString movedTo(const QString &photoID) const { return m_movedOut.value(photoID); }
    void movedOut(const QStringList &photoIDs, const QString &name);
    // They are still this person's after all.
    void keep(const QStringList &photoIDs);
    // The same, for as long as the people index can store it: who gives it these moves back passes on the answer.
    std::function<void(bool)> keepIfStored(const QList<Move> &moves, QStringList photoIDs = {});
    void sayNotStored();
    // The photos, each with the person's face, that a command on the clicked one applies to.
    QList<std::pair<QString, qint64>> personTargets(const QString &clicked) const;

    void correctionStarted(const QString &name);
    void correctionSaved();
    int working() const { return m_working; }
    QString workingFor() const { return m_workingFor; }
    // After a correction. Without a name the person is new; checked: the index looked for further faces.
    void notePeopleMoved(const QList<Move> &moves, const QString &name, bool checked,
                         const std::optional<LookAlikeReview> &review);
    void noteReviewed(const QList<Move> &accepted, const QList<Move> &rejected, const QString &name);
    // After a person as a whole was merged, hidden or filed as nobody worth knowing.
    void notePersonChanged(const QString &text, std::function<void()> undo);
    const std::optional<Note> &note() const { return m_note; }
    bool hasNote() const { return m_note.has_value(); }
    QString noteText() const { return m_note ? m_note->text : QString(); }
    // How many more faces may be the person that the note speaks of; -1 while they are being counted.
    int possible() const { return m_note ? m_note->possible.value_or(-1) : 0; }
    // The name of that person, empty when there is nobody to look for.
    QString noteReview() const { return m_note && m_note->review ? m_note->review->name : QString(); }
    bool canUndoNote() const;
    Q_INVOKABLE void undoNote();
    Q_INVOKABLE void clearNote();

    // The look-alikes of a person are looked through, until stopReview().
    Q_INVOKABLE void review(double person, const QString &name);
    // Those that the note speaks of.
    Q_INVOKABLE void reviewNoted();
    Q_INVOKABLE void stopReview();
    double reviewed() const { return m_review ? double(m_review->id) : 0; }
    QString reviewedName() const { return m_review ? m_review->name : QString(); }

Q_SIGNALS:
    void personSortChanged();
    void showFacesChanged();
    void facesChanged();
    void movedOutChanged();
    void workingChanged();
    void noteChanged();
    void reviewChanged();

private:
    void reset();
    void readFaces();
    void updateOrder();
    QStringList photosOf(const QList<Move> &moves) const;
    void setNote(const std::optional<Note> &note);
    void countPossible();

    const Parts m_parts;
    PersonSort m_sort;
    bool m_showFaces;
    QHash<QString, CatalogNeighbour::PersonFace> m_faces;
    QHash<QString, QString> m_movedOut;
    int m_working = 0;
    QString m_workingFor;
    std::optional<Note> m_note;
    int m_noteNumber = 0;
    std::optional<LookAlikeReview> m_review;
};
