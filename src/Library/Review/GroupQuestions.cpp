// The guided review's questions about a burst, and the confident rest that it doesn't ask about.
#include "Library/Review/GuidedReview.h"

#include "Library/Decisions/DecisionChanges.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Photos/ReviewQuestions.h"

#include <algorithm>

namespace
{
// Up to this many shots, the best one's stars settle the others too.
constexpr int smallBurst = 4;

int clamped(int stars)
{
    return std::clamp(stars, 1, 5);
}
} // namespace

void GuidedReview::reviewPickBest(const QString &id)
{
    if (!isShot(id) || currentStep()->kind != ReviewStep::Kind::Group)
        return;
    m_session->picked.best = id;
    m_session->picked.bothBest = false;
    Q_EMIT changed();
}

void GuidedReview::reviewUnpickBest()
{
    if (!m_session)
        return;
    m_session->picked.best.reset();
    m_session->picked.stars.reset();
    m_session->picked.bothBest = false;
    Q_EMIT changed();
}

void GuidedReview::reviewBothBest()
{
    const ReviewStep *step = currentStep();
    if (!step || step->kind != ReviewStep::Kind::Group || step->photoIDs.size() != 2)
        return;
    const auto score = [this](const QString &id) { return photo(id) ? photo(id)->scores.overall.value_or(0) : 0; };
    const bool second = score(step->photoIDs[1]) > score(step->photoIDs[0]);
    m_session->picked.best = step->photoIDs[second ? 1 : 0];
    m_session->picked.bothBest = true;
    Q_EMIT changed();
}

int GuidedReview::reviewSuggestedTopStars() const
{
    constexpr int usual = 4;
    if (!currentStep() || !m_session->picked.best)
        return usual;
    int highest = usual;
    for (const QString &id :
         m_session->picked.bothBest ? currentStep()->photoIDs : QStringList{*m_session->picked.best}) {
        if (photo(id))
            highest = std::max(highest, photo(id)->rating);
    }
    return highest;
}

void GuidedReview::reviewGroupStars(int stars)
{
    if (!currentStep() || !m_session->picked.best)
        return;
    m_session->picked.stars = stars;
    const QStringList &shots = currentStep()->photoIDs;
    const bool othersLeft = std::any_of(shots.begin(), shots.end(), [this](const QString &id) {
        return id != m_session->picked.best && photo(id) && !ReviewQuestions::hasOwnStars(*photo(id));
    });
    if (shots.size() <= smallBurst || !othersLeft)
        finishGroup({});
    else
        Q_EMIT changed();
}

void GuidedReview::reviewRate(const QString &id, int stars)
{
    if (!isShot(id))
        return;
    if (id == m_session->picked.best && !m_session->picked.stars)
        return reviewGroupStars(stars);
    if (!reviewSetStars({{id, stars}}))
        return;
    m_session->picked.manualStars.insert(id);
    Q_EMIT changed();
}

void GuidedReview::reviewPickSecond(const QString &id)
{
    if (currentStep() && m_session->picked.best && id != m_session->picked.best && (id.isEmpty() || isShot(id)))
        finishGroup(id);
}

void GuidedReview::finishGroup(const QString &second)
{
    const auto picked = m_session->picked;
    if (!picked.best || !picked.stars)
        return;
    const QStringList shots = currentStep()->photoIDs;
    const int top = *picked.stars;
    const int others = shots.size() <= smallBurst ? top - 1 : top - 2;
    Stars stars;
    for (const QString &id : shots) {
        const Photo *shot = photo(id);
        const bool isBest = id == picked.best;
        const bool isChosen = isBest || picked.bothBest || id == second;
        if (!isBest && picked.manualStars.contains(id))
            continue;
        // What the user has decided before stays, and so does what is to go.
        if (!isChosen && shot && (ReviewQuestions::hasOwnStars(*shot) || ReviewQuestions::isSuggestedReject(*shot)))
            continue;
        stars.insert(id, clamped(isBest || picked.bothBest ? top : id == second ? top - 1 : others));
    }
    const QString note = picked.bothBest ? tr("Close call: both rated %1★").arg(top)
                                         : tr("Close call: #%1 rated %2★").arg(shotNumber(*picked.best)).arg(top);
    if (answer(stars, note, picked.bothBest ? QList<int>{top, top} : QList<int>{top}))
        return;
    m_session->picked.stars.reset(); // to be given once the ratings can be written
    Q_EMIT changed();
}

void GuidedReview::reviewMoveFocus(int step)
{
    if (!currentStep() || currentStep()->kind != ReviewStep::Kind::Group)
        return;
    QStringList shots;
    for (const Photo &shot : this->shots())
        shots.append(shot.id);
    if (shots.isEmpty())
        return;
    const qsizetype focused = shots.indexOf(m_session->picked.focusedShot.value_or(QString()));
    const qsizetype next = focused >= 0 ? focused + step : step < 1 ? shots.size() - 1 : 0;
    reviewFocusShot(shots[(next % shots.size() + shots.size()) % shots.size()]);
}

void GuidedReview::reviewFocusShot(const QString &id)
{
    if (!m_session)
        return;
    m_session->picked.focusedShot = id.isEmpty() ? std::nullopt : std::optional(id);
    Q_EMIT changed();
}

void GuidedReview::reviewAccept()
{
    if (!currentStep())
        return;
    if (m_session->picked.best) {
        if (m_session->picked.stars)
            reviewPickSecond({});
        else
            reviewGroupStars(reviewSuggestedTopStars());
        return;
    }
    Stars stars;
    QList<int> given;
    for (const QString &id : currentStep()->photoIDs) {
        if (!photo(id))
            continue;
        given.append(std::max(photo(id)->rating, 1));
        stars.insert(id, given.last());
    }
    const int highest = given.isEmpty() ? 1 : *std::max_element(given.begin(), given.end());
    QString note = tr("Kept %1★").arg(highest);
    if (currentStep()->kind == ReviewStep::Kind::Group)
        note = tr("Kept the suggested ratings");
    else if (areRejection(highest))
        note = tr("Rejected");
    answer(stars, note, given);
}

QList<Photo> GuidedReview::reviewRest() const
{
    QList<Photo> rest;
    const PhotoList &photos = m_parts.photos->list();
    std::copy_if(photos.begin(), photos.end(), std::back_inserter(rest), ReviewQuestions::isRest);
    std::stable_sort(rest.begin(), rest.end(), [](const Photo &a, const Photo &b) {
        const double x = a.capturedAt.value_or(0);
        const double y = b.capturedAt.value_or(0);
        return x != y ? x < y : a.id < b.id;
    });
    return rest;
}

bool GuidedReview::isRestOpen() const
{
    const PhotoList &photos = m_parts.photos->list();
    return std::any_of(photos.begin(), photos.end(), ReviewQuestions::isRest);
}

void GuidedReview::reviewApplyRest(const QStringList &ids)
{
    QStringList open = ids;
    open.removeIf([this](const QString &id) { return !photo(id) || !photo(id)->ratingAuto; });
    const auto stored = m_parts.changes->undoable(tr("Guided Review"), open, [](Photo &photo) {
        photo.ratingAuto = false;
        photo.ratingConfirmed = true;
    });
    if (!stored)
        return;
    if (m_session) {
        m_session->restChecked = true;
        m_session->restStep = *stored;
    }
    m_restMemory.remove(m_parts.loading->folder());
    Q_EMIT changed();
}

void GuidedReview::reviewKeepRest()
{
    if (!m_session)
        return;
    m_session->restChecked = true;
    Q_EMIT changed();
}

void GuidedReview::reviewRateRest(const QString &id, int stars)
{
    if (photo(id))
        (void)reviewSetStars({{id, clamped(stars)}});
}

void GuidedReview::reviewOpenRest(const QString &id)
{
    leaveZoom();
    if (!id.isEmpty())
        m_parts.selection->setSelectedID(id);
    if (m_session)
        m_session->restOpen = id.isEmpty() ? std::nullopt : std::optional(id);
    Q_EMIT changed();
}

GuidedReview::RestMemory GuidedReview::restMemory() const
{
    return m_restMemory.value(m_parts.loading->folder());
}

void GuidedReview::setRestMemory(const RestMemory &memory)
{
    // Photos of a year or a person have no folder in common: each such list would come back in the next one's place.
    if (const QString folder = m_parts.loading->folder(); !folder.isEmpty())
        m_restMemory.insert(folder, memory);
}
