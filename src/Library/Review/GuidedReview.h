#pragma once

#include "Library/Review/ReviewOutlook.h"
#include "Photos/PhotoList.h"

class DecisionChanges;
class Loading;
class PhotoStore;
class StatusNotes;
class Suggestions;
class TasteStatus;
class UndoHistory;
class UserPrompts;
class ViewState;

// Asks about the suggested stars that are in doubt, one question after the other. Each answer is one step of the undo
// history; taking that step back, by whatever road, opens its question again.
class GuidedReview : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool running READ isRunning NOTIFY changed)
    Q_PROPERTY(bool paused READ isPaused NOTIFY changed)
    Q_PROPERTY(int questionsLeft READ questionsLeft NOTIFY questionCountChanged)
public:
    struct Parts {
        PhotoStore *photos;
        ViewState *view;
        UndoHistory *undoHistory;
        StatusNotes *status;
        Loading *loading;
        DecisionChanges *changes;
        Suggestions *suggestions;
        const TasteStatus *taste;
        UserPrompts *prompts; // may be null
    };
    explicit GuidedReview(const Parts &parts, QObject *parent = nullptr);

    const std::optional<ReviewSession> &session() const { return m_session; }
    const ReviewStep *currentStep() const { return m_session ? m_session->current() : nullptr; }
    // The question that will most likely follow the current one. Null at the end.
    const ReviewStep *nextStep() const;
    // The questions that the user answered in this review, not those that were settled already.
    int answeredCount() const;
    // How many of these answers gave 0 to 5 stars; 0 are rejected photos.
    QMap<int, int> given() const;
    bool isRunning() const { return m_session.has_value(); }
    bool isPaused() const { return m_paused.has_value(); }
    // What is still to be asked, by the review that was left for a while or by a new one. Follows the decisions a
    // moment later.
    int questionsLeft() const;

    // Goes on where the user left, or builds new questions and then starts.
    Q_INVOKABLE void startReview();
    // Out of the review, to come back later.
    Q_INVOKABLE void exitReview();
    Q_INVOKABLE void endReview();
    Q_INVOKABLE void reviewSkippedAgain();

    Q_INVOKABLE void reviewAnswer(int stars);
    Q_INVOKABLE void reviewAccept();
    Q_INVOKABLE void reviewSkip();
    Q_INVOKABLE void reviewBack();
    bool canGoBack() const;
    // Takes back the newest step of the undo history, the last answer when that is it.
    Q_INVOKABLE void reviewUndoLast();
    // Whether that is the last answer.
    bool undoesLastAnswer() const;

    // For the rest of the review, see GroupQuestions and ConfidentRest. Changes the session, if one runs.
    void change(const std::function<void(ReviewSession &)> &change);
    using Stars = QHash<QString, int>; // by photo id
    // Nothing when the ratings can't be written now.
    std::optional<quint64> reviewSetStars(const Stars &stars);
    // Answers the open question. False when that can't be now.
    bool answer(const Stars &stars, const QString &note, const QList<int> &given);
    void leaveZoom();

Q_SIGNALS:
    // The user begins or goes on.
    void starting();
    // The user agrees with what is suggested for the burst in question.
    void groupAccepted();
    void changed();
    void questionCountChanged();

private:
    void begin(const ReviewOutlook::Questions &questions);
    const Photo *photo(const QString &id) const;
    QList<Photo> shots() const; // that are on show

    bool areRejection(int stars) const;
    void record(const ReviewSession::Answer &answer);
    QHash<QUuid, ReviewSession::Answer> standingAnswers() const;
    int previousIndex() const;
    void settle();
    void skipSettledSteps();
    bool isSettled(const ReviewStep &step) const;
    bool hasPhotos(const ReviewStep &step) const;
    void followNames(const RenamedPhotos &renamed);
    void passGonePhotos();
    void clearGroupPicks();
    void undone(quint64 step);
    void redone(quint64 step);
    void changedNothing(quint64 step);
    ReviewSession &openSession();
    void reopen(ReviewSession::Answer answer);

    const Parts m_parts;
    ReviewOutlook *m_outlook;
    std::optional<ReviewSession> m_session;
    std::optional<ReviewSession> m_paused;
    QList<ReviewSession::Answer> m_answers; // of the session, the last one last
    QList<ReviewSession::Answer> m_undone;  // those taken back, which may be given again
};
