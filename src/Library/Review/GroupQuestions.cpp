#include "Library/Review/GroupQuestions.h"

#include "Library/Review/GuidedReview.h"
#include "Library/Shown/PhotoStore.h"
#include "Photos/ReviewQuestions.h"

#include <algorithm>

namespace
{
// Up to this many shots, the best one's stars settle the others too.
constexpr int smallBurst = 4;
} // namespace

GroupQuestions::GroupQuestions(GuidedReview *review, PhotoStore *photos, QObject *parent)
    : QObject(parent), m_review(review), m_photos(photos)
{
    connect(review, &GuidedReview::groupAccepted, this, &GroupQuestions::accept);
}

bool GroupQuestions::isOpen() const
{
    return m_review->currentStep() && m_review->currentStep()->kind == ReviewStep::Kind::Group;
}

bool GroupQuestions::isShot(const QString &id) const
{
    return m_review->currentStep() && m_review->currentStep()->photoIDs.contains(id);
}

const Photo *GroupQuestions::photo(const QString &id) const
{
    return m_photos->photo(id);
}

QStringList GroupQuestions::shots() const
{
    QStringList shots = m_review->currentStep() ? m_review->currentStep()->photoIDs : QStringList();
    shots.removeIf([this](const QString &id) { return !photo(id); });
    return shots;
}

int GroupQuestions::shotNumber(const QString &id) const
{
    return int(std::max<qsizetype>(shots().indexOf(id), 0)) + 1;
}

void GroupQuestions::reviewPickBest(const QString &id)
{
    if (!isOpen() || !isShot(id))
        return;
    m_review->change([&](ReviewSession &session) {
        session.picked.best = id;
        session.picked.bothBest = false;
    });
}

void GroupQuestions::reviewUnpickBest()
{
    m_review->change([](ReviewSession &session) {
        session.picked.best.reset();
        session.picked.stars.reset();
        session.picked.bothBest = false;
    });
}

void GroupQuestions::reviewBothBest()
{
    if (!isOpen() || m_review->currentStep()->photoIDs.size() != 2)
        return;
    const QStringList shots = m_review->currentStep()->photoIDs;
    const auto score = [this](const QString &id) { return photo(id) ? photo(id)->scores.overall.value_or(0) : 0; };
    m_review->change([&](ReviewSession &session) {
        session.picked.best = shots[score(shots[1]) > score(shots[0]) ? 1 : 0];
        session.picked.bothBest = true;
        session.picked.focusedShot.reset(); // or the stars would be for that shot alone
    });
}

int GroupQuestions::reviewSuggestedTopStars() const
{
    constexpr int usual = 4;
    const ReviewStep *step = m_review->currentStep();
    if (!step || !m_review->session()->picked.best)
        return usual;
    const ReviewSession::Picks &picked = m_review->session()->picked;
    int highest = usual;
    for (const QString &id : picked.bothBest ? step->photoIDs : QStringList{*picked.best}) {
        if (photo(id))
            highest = std::max(highest, photo(id)->rating);
    }
    return highest;
}

void GroupQuestions::reviewGroupStars(int stars)
{
    const ReviewStep *step = m_review->currentStep();
    if (!step || !m_review->session()->picked.best)
        return;
    ReviewSession::Picks picked = m_review->session()->picked;
    picked.stars = stars;
    const QStringList &shots = step->photoIDs;
    const bool othersLeft = std::any_of(shots.begin(), shots.end(), [&](const QString &id) {
        return id != picked.best && photo(id) && !ReviewQuestions::hasOwnStars(*photo(id));
    });
    if (shots.size() <= smallBurst || !othersLeft)
        finishGroup(picked, {});
    else
        m_review->change([&](ReviewSession &session) { session.picked = picked; });
}

void GroupQuestions::reviewRate(const QString &id, int stars)
{
    if (!isShot(id))
        return;
    const ReviewSession::Picks &picked = m_review->session()->picked;
    if (id == picked.best && !picked.stars)
        return reviewGroupStars(stars);
    if (m_review->reviewSetStars({{id, stars}}))
        m_review->change([&](ReviewSession &session) { session.picked.manualStars.insert(id); });
}

void GroupQuestions::reviewPickSecond(const QString &id)
{
    if (!m_review->currentStep())
        return;
    const ReviewSession::Picks picked = m_review->session()->picked;
    if (picked.best && picked.stars && id != picked.best && (id.isEmpty() || isShot(id)))
        finishGroup(picked, id);
}

void GroupQuestions::finishGroup(const ReviewSession::Picks &picked, const QString &second)
{
    const QStringList shots = m_review->currentStep()->photoIDs;
    const int top = *picked.stars;
    const int others = shots.size() <= smallBurst ? top - 1 : top - 2;
    GuidedReview::Stars stars;
    for (const QString &id : shots) {
        const Photo *shot = photo(id);
        const bool isBest = id == picked.best;
        const bool isChosen = isBest || picked.bothBest || id == second;
        if (!isChosen && picked.manualStars.contains(id))
            continue;
        // What the user has decided before stays, and so does what is to go.
        if (!isChosen && shot &&
            (ReviewQuestions::hasOwnStars(*shot) || ReviewQuestions::isSuggestedReject(*shot) ||
             ReviewQuestions::isRejectedByHand(*shot)))
            continue;
        stars.insert(id, std::clamp(isBest || picked.bothBest ? top : id == second ? top - 1 : others, 1, 5));
    }
    const QString note = picked.bothBest ? tr("Close call: both rated %1★").arg(top)
                                         : tr("Close call: #%1 rated %2★").arg(shotNumber(*picked.best)).arg(top);
    if (!m_review->answer(stars, note, picked.bothBest ? QList<int>{top, top} : QList<int>{top})) // to be given later
        m_review->change([](ReviewSession &session) { session.picked.stars.reset(); });
}

void GroupQuestions::reviewMoveFocus(int step)
{
    if (!isOpen())
        return;
    const QStringList shots = this->shots();
    if (shots.isEmpty())
        return;
    const qsizetype focused = shots.indexOf(m_review->session()->picked.focusedShot.value_or(QString()));
    const qsizetype next = focused >= 0 ? focused + step : step < 1 ? shots.size() - 1 : 0;
    reviewFocusShot(shots[(next % shots.size() + shots.size()) % shots.size()]);
}

void GroupQuestions::reviewFocusShot(const QString &id)
{
    m_review->change(
        [&](ReviewSession &session) { session.picked.focusedShot = id.isEmpty() ? std::nullopt : std::optional(id); });
}

void GroupQuestions::accept()
{
    const ReviewSession::Picks picked = m_review->session()->picked;
    if (picked.best)
        return picked.stars ? reviewPickSecond({}) : reviewGroupStars(reviewSuggestedTopStars());
    GuidedReview::Stars stars;
    QList<int> given;
    for (const QString &id : m_review->currentStep()->photoIDs) {
        // The stars of a reject stay a suggestion.
        const Photo *shot = photo(id);
        if (!shot || ReviewQuestions::isRejectedByHand(*shot))
            continue;
        const int kept = std::max(shot->rating, 1);
        const bool isReject = ReviewQuestions::isSuggestedReject(*shot) && ReviewQuestions::areRejection(*shot, kept);
        given.append(isReject ? 0 : kept);
        stars.insert(id, kept);
    }
    m_review->answer(stars, tr("Kept the suggested ratings"), given);
}
