#pragma once

#include "Photos/Photo.h"
#include "Photos/ReviewSession.h"
#include "Platform/System/Threads.h"
#include "Views/Review/ReviewShots.h"

#include <QVariantList>

class Library;

// One question as its page shows it, in words, photos and measures. The page of the next one is made while the user
// still thinks about this one.
class ReviewQuestion : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("ReviewPages makes them")
    Q_PROPERTY(bool isGroup READ isGroup CONSTANT)
    Q_PROPERTY(bool isReject READ isReject CONSTANT)
    Q_PROPERTY(Place place READ place NOTIFY placeChanged)
    Q_PROPERTY(QString question READ question NOTIFY changed)
    Q_PROPERTY(QString detail READ detail NOTIFY changed)
    // The measures behind the question: label, value, and its tone, 1 for good, -1 for bad.
    Q_PROPERTY(QVariantList chips READ chips CONSTANT)

    Q_PROPERTY(bool hasFaces READ hasFaces NOTIFY changed)
    // A single photo, and for a borderline reject the best shot of the same moment; one without an id when there is
    // none. Their measures, beside each other.
    Q_PROPERTY(Photo photo MEMBER m_photo NOTIFY changed)
    Q_PROPERTY(Photo better MEMBER m_better NOTIFY changed)
    Q_PROPERTY(QVariantList photoScores READ photoScores NOTIFY changed)
    Q_PROPERTY(QVariantList betterScores READ betterScores NOTIFY changed)

    // A burst.
    Q_PROPERTY(ReviewShots *leaders MEMBER m_leaders CONSTANT) // the two best
    Q_PROPERTY(ReviewShots *others MEMBER m_others CONSTANT)
    Q_PROPERTY(QStringList shotIDs READ shotIDs NOTIFY changed)
    Q_PROPERTY(QString bestID READ bestID NOTIFY changed)     // chosen so far
    Q_PROPERTY(QString markedID READ markedID NOTIFY changed) // the keyboard is on it
    // Many shots or many people: they are easier to compare as faces.
    Q_PROPERTY(bool crowded READ isCrowded NOTIFY crowdedChanged)
    Q_PROPERTY(Stage stage READ stage NOTIFY changed)
    Q_PROPERTY(bool mayBothBeBest READ mayBothBeBest NOTIFY changed)

    // What Return does, and the stars that it would give.
    Q_PROPERTY(QString acceptText READ acceptText NOTIFY changed)
    Q_PROPERTY(int suggestedStars READ suggestedStars NOTIFY changed)
    // One star is called "Reject", because that is what it does.
    Q_PROPERTY(bool mayReject READ mayReject NOTIFY changed)
public:
    enum Place {
        Ahead,   // made ready, not seen yet
        Asked,   // on show
        Dropped, // answered: falls away, is lifted up or moves aside, as the photo was rated
        Lifted,
        Aside,
        Left // gives way without a word
    };
    Q_ENUM(Place)
    enum Stage { Best, Stars, Second };
    Q_ENUM(Stage)

    ReviewQuestion(Library *library, const ReviewStep &step, QObject *parent);

    const ReviewStep &step() const { return m_step; }
    // Those that are still there.
    QList<Photo> photos() const;
    bool isGroup() const { return m_step.kind == ReviewStep::Kind::Group; }
    bool isReject() const { return m_step.kind == ReviewStep::Kind::Reject; }
    Place place() const { return m_place; }
    void setPlace(Place place);
    // How its photo leaves once the user has answered.
    Place placeAfterAnswer() const;
    // Takes over what the photos and the review are like now.
    void update();

    QString question() const;
    QString detail() const;
    QVariantList chips() const;
    bool hasFaces() const;
    QVariantList photoScores() const { return scores(m_photo, m_better); }
    QVariantList betterScores() const { return scores(m_better, m_photo); }
    Stage stage() const;
    QStringList shotIDs() const;
    QString bestID() const;
    QString markedID() const;
    bool isCrowded() const { return m_isCrowded; }
    bool mayBothBeBest() const { return stage() == Best && m_step.photoIDs.size() == 2; }
    QString acceptText() const;
    int suggestedStars() const;
    bool mayReject() const;

    // A click on a shot: chooses it, or takes the choice back. The choice that ends the question waits for a moment,
    // because a double click means to look closer.
    Q_INVOKABLE void choose(const QString &photoID);

Q_SIGNALS:
    void placeChanged();
    void changed();
    void crowdedChanged();

private:
    const ReviewSession *session() const;
    int bestNumber() const;
    void findBetter();
    void countPeople();
    static QVariantList scores(const Photo &photo, const Photo &other);

    Library *m_library;
    ReviewStep m_step;
    Place m_place = Ahead;
    bool m_isCrowded = false;
    Photo m_photo;
    Photo m_better;
    ReviewShots *m_leaders;
    ReviewShots *m_others;
    DelayedCall m_choice;
    QString m_chosen;
};
