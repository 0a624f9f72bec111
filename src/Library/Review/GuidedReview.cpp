#include "Library/Review/GuidedReview.h"

#include "Library/Decisions/DecisionChanges.h"
#include "Library/Decisions/Suggestions.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/ViewState.h"
#include "Library/StatusNotes.h"
#include "Library/UndoHistory.h"
#include "Library/UserPrompts.h"
#include "Photos/ReviewQuestions.h"

#include <algorithm>

namespace
{
auto isOfStep(quint64 step)
{
    return [step](const ReviewSession::Answer &answer) { return answer.undoStep == step; };
}
} // namespace

GuidedReview::GuidedReview(const Parts &parts, QObject *parent)
    : QObject(parent), m_parts(parts), m_outlook(new ReviewOutlook(parts.photos, parts.taste, this))
{
    connect(parts.loading, &Loading::leaving, this, &GuidedReview::endReview);
    connect(parts.undoHistory, &UndoHistory::undone, this, &GuidedReview::undone);
    connect(parts.undoHistory, &UndoHistory::forgotten, this, &GuidedReview::undone);
    connect(parts.undoHistory, &UndoHistory::redone, this, &GuidedReview::redone);
    connect(parts.undoHistory, &UndoHistory::emptyForgotten, this, &GuidedReview::changedNothing);
    parts.view->setFrames(ViewState::Screen::Review, [this] { return shots(); });
    connect(this, &GuidedReview::changed, parts.view,
            [this] { m_parts.view->setOpen(ViewState::Screen::Review, isRunning()); });
    connect(m_outlook, &ReviewOutlook::countChanged, this, &GuidedReview::questionCountChanged);
    connect(parts.photos, &PhotoStore::renamed, this, &GuidedReview::followNames);
    connect(parts.photos, &PhotoStore::published, this, &GuidedReview::passGonePhotos);
    connect(this, &GuidedReview::changed, this, &GuidedReview::questionCountChanged);
}

void GuidedReview::endReview()
{
    m_outlook->cancel();
    m_session.reset();
    m_paused.reset();
    m_answers.clear();
    m_undone.clear();
    Q_EMIT changed();
}

const Photo *GuidedReview::photo(const QString &id) const
{
    return m_parts.photos->photo(id);
}

QList<Photo> GuidedReview::shots() const
{
    const QStringList rest = m_session && m_session->restOpen ? QStringList{*m_session->restOpen} : QStringList();
    QList<Photo> shots;
    for (const QString &id : currentStep() ? currentStep()->photoIDs : rest) {
        if (const Photo *shot = photo(id))
            shots.append(*shot);
    }
    return shots;
}

int GuidedReview::questionsLeft() const
{
    if (!m_paused)
        return m_outlook->count();
    const auto isOpen = [this](const ReviewStep &step) { return !m_paused->answered.contains(step.id); };
    return static_cast<int>(std::count_if(m_paused->steps.begin() + m_paused->index, m_paused->steps.end(), isOpen));
}

const ReviewStep *GuidedReview::nextStep() const
{
    for (qsizetype i = m_session ? m_session->index + 1 : 0; m_session && i < m_session->steps.size(); ++i) {
        if (!isSettled(m_session->steps[i]))
            return &m_session->steps[i];
    }
    return nullptr;
}

// Who goes back and answers once more has answered one question.
QHash<QUuid, ReviewSession::Answer> GuidedReview::standingAnswers() const
{
    QHash<QUuid, ReviewSession::Answer> answers;
    for (const ReviewSession::Answer &answer : m_answers) {
        if (m_session && m_session->answered.contains(answer.stepID))
            answers.insert(answer.stepID, answer);
    }
    return answers;
}

int GuidedReview::answeredCount() const
{
    return int(standingAnswers().size());
}

QMap<int, int> GuidedReview::given() const
{
    QMap<int, int> given;
    for (const ReviewSession::Answer &answer : standingAnswers()) {
        for (const int stars : answer.stars)
            ++given[stars];
    }
    return given;
}

void GuidedReview::startReview()
{
    Q_EMIT starting();
    if (m_session)
        return;
    if (m_paused) {
        m_session = std::exchange(m_paused, std::nullopt);
        m_session->picked = {.focusedShot = m_session->picked.focusedShot};
        // The time away says nothing of the user's pace.
        m_session->started = m_session->started.addMSecs(m_session->left.msecsTo(QDateTime::currentDateTime()));
        m_session->answerTimes.clear();
        m_parts.view->setLoupeZoomed(false);
        skipSettledSteps();
        Q_EMIT changed();
        return;
    }
    m_parts.suggestions->refreshSuggestions(
        [this](int) { m_outlook->build([this](const auto &questions) { begin(questions); }); });
}

void GuidedReview::begin(const ReviewOutlook::Questions &questions)
{
    if (m_session) // asked for twice, while the questions were being found
        return;
    if (!questions.steps.isEmpty() || questions.hasRest) {
        m_parts.view->setLoupeZoomed(false);
        m_session = ReviewSession{.steps = questions.steps};
        m_answers.clear();
        m_undone.clear();
        Q_EMIT changed();
    } else if (UserPrompts *prompts = m_parts.prompts) {
        const QString info = m_parts.photos->isAnalyzed() ? tr("Every rating in this folder is yours or confirmed.")
                                                          : tr("The photos must be analyzed first.");
        prompts->ask({.message = tr("Nothing to review"), .info = info}, [](const Answer &) {});
    }
}

void GuidedReview::exitReview()
{
    if (!m_session)
        return;
    if (m_session->current()) {
        m_paused = m_session;
        m_paused->left = QDateTime::currentDateTime();
    }
    m_session.reset();
    Q_EMIT changed();
}

void GuidedReview::reviewSkippedAgain()
{
    if (!m_session)
        return;
    QList<ReviewStep> again = m_session->steps;
    again.removeIf(
        [this](const ReviewStep &step) { return !m_session->skipped.contains(step.id) || !hasPhotos(step); });
    m_session.reset();
    if (!again.isEmpty())
        m_session = ReviewSession{.steps = again, .asksConfirmed = true};
    m_answers.clear();
    m_undone.clear();
    Q_EMIT changed();
}

std::optional<quint64> GuidedReview::reviewSetStars(const Stars &stars)
{
    return m_parts.changes->undoable(tr("Guided Review"), stars.keys(), [stars](Photo &photo) {
        photo.rating = stars.value(photo.id);
        photo.ratingAuto = false;
        photo.ratingConfirmed = false;
    });
}

bool GuidedReview::answer(const Stars &stars, const QString &note, const QList<int> &given)
{
    const ReviewStep step = *currentStep();
    const auto undoStep = reviewSetStars(stars);
    if (!undoStep)
        return false;
    ReviewSession::Answer answer{.stepIndex = m_session->index,
                                 .stepID = step.id,
                                 .text = note,
                                 .at = QDateTime::currentDateTime(),
                                 .undoStep = *undoStep,
                                 .newest = m_parts.undoHistory->newest()};
    for (const int count : given)
        answer.stars.append(areRejection(count) ? 0 : count);
    if (*undoStep != 0) // else those taken back can still be given again
        m_undone.clear();
    record(answer);
    return true;
}

// One star takes a photo away that was suggested as a reject, unless the user's own flag keeps it.
bool GuidedReview::areRejection(int stars) const
{
    const ReviewStep *step = currentStep();
    const Photo *shot = step && step->kind == ReviewStep::Kind::Reject ? photo(step->photoIDs.value(0)) : nullptr;
    return shot && ReviewQuestions::areRejection(*shot, stars);
}

void GuidedReview::record(const ReviewSession::Answer &answer)
{
    ReviewSession &session = openSession();
    session.lastAnswer = answer;
    session.answerTimes.append(answer.at);
    m_answers.append(answer);
    session.answered.insert(answer.stepID);
    session.skipped.remove(answer.stepID);
    session.index = answer.stepIndex + 1;
    if (m_session)
        settle();
}

void GuidedReview::settle()
{
    skipSettledSteps();
    clearGroupPicks();
    Q_EMIT changed();
}

// Photos that are gone ask nothing any more, and a single shot isn't compared with itself.
bool GuidedReview::hasPhotos(const ReviewStep &step) const
{
    const auto there = std::count_if(step.photoIDs.begin(), step.photoIDs.end(),
                                     [this](const QString &id) { return photo(id) != nullptr; });
    return there >= (step.kind == ReviewStep::Kind::Group ? 2 : 1);
}

void GuidedReview::followNames(const RenamedPhotos &renamed)
{
    for (std::optional<ReviewSession> *session : {&m_session, &m_paused}) {
        if (*session)
            (*session)->followNames(renamed);
    }
}

void GuidedReview::passGonePhotos()
{
    if (m_session && m_session->restOpen && !photo(*m_session->restOpen))
        change([](ReviewSession &session) { session.restOpen.reset(); });
    if (!currentStep())
        return;
    auto &picked = m_session->picked;
    if (picked.focusedShot && !photo(*picked.focusedShot))
        picked.focusedShot.reset();
    if (picked.best && !photo(*picked.best))
        picked = {};
    if (!hasPhotos(*currentStep())) {
        m_parts.status->flash(tr("The photo in question is gone: on to the next one"));
        return settle();
    }
    Q_EMIT changed();
}

bool GuidedReview::isSettled(const ReviewStep &step) const
{
    const bool asksConfirmed = m_session && m_session->asksConfirmed;
    return !hasPhotos(step) || std::all_of(step.photoIDs.begin(), step.photoIDs.end(), [&](const QString &id) {
        const Photo *shot = photo(id);
        return !shot || (step.kind == ReviewStep::Kind::Group && ReviewQuestions::isSuggestedReject(*shot)) ||
               ReviewQuestions::hasOwnStars(*shot) || (shot->ratingConfirmed && !asksConfirmed);
    });
}

void GuidedReview::skipSettledSteps()
{
    while (const ReviewStep *step = currentStep()) {
        if (!isSettled(*step))
            return;
        m_session->answered.insert(step->id);
        m_session->skipped.remove(step->id);
        ++m_session->index;
        m_session->picked = {};
    }
}

void GuidedReview::change(const std::function<void(ReviewSession &)> &change)
{
    if (!m_session)
        return;
    change(*m_session);
    Q_EMIT changed();
}

void GuidedReview::leaveZoom()
{
    m_parts.view->setLoupeZoomed(false);
    m_parts.view->clearZoomFocus();
}

// Another question is on show: no key is for a shot, or a photo of the rest, that was chosen before.
void GuidedReview::clearGroupPicks()
{
    if (m_session) {
        m_session->picked = {};
        m_session->restOpen.reset();
    }
    leaveZoom();
}

void GuidedReview::reviewAnswer(int stars)
{
    if (!currentStep())
        return;
    answer({{currentStep()->photoIDs.first(), stars}},
           areRejection(stars) ? tr("Rejected") : tr("Rated %1★").arg(stars), {stars});
}

void GuidedReview::reviewAccept()
{
    const ReviewStep *step = currentStep();
    if (!step)
        return;
    if (step->kind == ReviewStep::Kind::Group)
        return Q_EMIT groupAccepted();
    const Photo *shot = photo(step->photoIDs.first());
    if (shot && ReviewQuestions::isRejectedByHand(*shot)) { // its stars stay a suggestion
        answer({}, tr("Rejected"), {0});
        return;
    }
    const int stars = shot ? std::max(shot->rating, 1) : 1;
    answer({{step->photoIDs.first(), stars}}, areRejection(stars) ? tr("Rejected") : tr("Kept %1★").arg(stars),
           {stars});
}

void GuidedReview::reviewSkip()
{
    if (!currentStep())
        return;
    m_session->lastAnswer.reset();
    // It may have been settled beside the review, and opened again since.
    m_session->answered.remove(currentStep()->id);
    m_session->skipped.insert(currentStep()->id);
    ++m_session->index;
    settle();
}

void GuidedReview::reviewBack()
{
    if (!m_session)
        return;
    if (m_session->picked.stars) {
        m_session->picked.stars.reset();
    } else if (m_session->picked.best) {
        m_session->picked.best.reset();
        m_session->picked.bothBest = false;
    } else if (previousIndex() >= 0) {
        m_session->lastAnswer.reset();
        m_session->index = previousIndex();
        clearGroupPicks();
        m_session->answered.remove(currentStep()->id);
        m_session->skipped.remove(currentStep()->id);
    }
    Q_EMIT changed();
}

// Photos that were moved away since then ask nothing any more.
int GuidedReview::previousIndex() const
{
    int index = m_session->index - 1;
    while (index >= 0 && !hasPhotos(m_session->steps[index]))
        --index;
    return index;
}

bool GuidedReview::canGoBack() const
{
    return m_session && (m_session->picked.best || previousIndex() >= 0);
}

bool GuidedReview::undoesLastAnswer() const
{
    return m_session && m_session->lastAnswer && m_session->lastAnswer->newest == m_parts.undoHistory->newest();
}

void GuidedReview::reviewUndoLast()
{
    // An answer that changed no stars has no step of its own: nothing but its question comes back.
    if (undoesLastAnswer() && m_session->lastAnswer->undoStep == 0)
        reopen(m_answers.last());
    else
        m_parts.undoHistory->undo();
}

void GuidedReview::undone(quint64 step)
{
    // Shots of the open question that were rated by hand may have their suggested stars again.
    if (m_session)
        m_session->picked.manualStars.removeIf(
            [this](const QString &id) { return !photo(id) || photo(id)->ratingAuto; });
    if (m_session && m_session->restStep == step)
        m_session->restChecked = false;
    const auto answer = std::find_if(m_answers.begin(), m_answers.end(), isOfStep(step));
    if (answer != m_answers.end() && (m_session || m_paused))
        reopen(*answer);
    else if (m_session)
        Q_EMIT changed();
}

void GuidedReview::redone(quint64 step)
{
    const auto answer = std::find_if(m_undone.begin(), m_undone.end(), isOfStep(step));
    if (answer != m_undone.end() && (m_session || m_paused)) {
        const ReviewSession::Answer again = *answer;
        m_undone.erase(answer);
        return record(again);
    }
    if (!m_session)
        return;
    if (m_session->restStep == step)
        m_session->restChecked = true;
    skipSettledSteps();
    Q_EMIT changed();
}

// What was worked out a moment later left the stars as they were: the answer holds, without a step of its own.
void GuidedReview::changedNothing(quint64 step)
{
    const auto answer = std::find_if(m_answers.begin(), m_answers.end(), isOfStep(step));
    if (answer == m_answers.end() || (!m_session && !m_paused))
        return;
    std::optional<ReviewSession::Answer> &last = openSession().lastAnswer;
    const bool isLast = last == *answer;
    answer->undoStep = 0;
    answer->newest = m_parts.undoHistory->newest();
    if (isLast)
        last = *answer;
    Q_EMIT changed();
}

// Answers are taken back and given again also while the review is left for a while.
ReviewSession &GuidedReview::openSession()
{
    return m_session ? *m_session : *m_paused;
}

void GuidedReview::reopen(ReviewSession::Answer answer)
{
    ReviewSession &session = openSession();
    if (hasPhotos(session.steps[answer.stepIndex])) {
        session.index = answer.stepIndex;
        session.answered.remove(answer.stepID);
    }
    session.answerTimes.removeOne(answer.at);
    session.lastAnswer.reset();
    m_answers.removeOne(answer);
    m_undone.append(std::move(answer));
    if (m_session)
        clearGroupPicks();
    Q_EMIT changed();
}
