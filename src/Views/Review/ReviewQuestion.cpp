#include "Views/Review/ReviewQuestion.h"

#include "Library/Library.h"
#include "Library/People/BurstMerges.h"
#include "Library/People/FaceIdentities.h"
#include "Library/Review/GroupQuestions.h"
#include "Library/Review/GuidedReview.h"
#include "Library/Shown/PhotoStore.h"
#include "Photos/BurstPeople.h"
#include "Photos/ReviewQuestions.h"

#include <QGuiApplication>
#include <QPointer>
#include <QStyleHints>
#include <algorithm>
#include <cmath>

ReviewQuestion::ReviewQuestion(Library *library, const ReviewStep &step, QObject *parent)
    : QObject(parent), m_library(library), m_step(step), m_leaders(new ReviewShots(photos(), 0, 2, this)),
      m_others(new ReviewShots(photos(), 2, -1, this))
{
    connect(library->photos(), &PhotoStore::renamed, this,
            [this](const RenamedPhotos &renamed) { renamed.follow(m_step.photoIDs); });
    update();
    if (isGroup())
        countPeople();
}

void ReviewQuestion::countPeople()
{
    constexpr qsizetype manyShots = 5;
    constexpr qsizetype manyPeople = 3;
    m_library->identities()->load(photos(), [question = QPointer<ReviewQuestion>(this)] {
        if (!question)
            return;
        const QList<Photo> shots = question->photos();
        const BurstPeople burst(question->m_library->identities()->withIdentities(shots),
                                question->m_library->burstMerges()->merges(PhotoStore::burstKey(shots)));
        const qsizetype people = burst.people().size();
        question->m_isCrowded = people >= manyPeople || (people > 0 && shots.size() >= manyShots);
        Q_EMIT question->crowdedChanged();
    });
}

// The review, while it asks this question.
const ReviewSession *ReviewQuestion::session() const
{
    const ReviewStep *current = m_library->review()->currentStep();
    return current && current->id == m_step.id ? &*m_library->review()->session() : nullptr;
}

void ReviewQuestion::setPlace(Place place)
{
    if (place == m_place)
        return;
    m_place = place;
    m_choice.cancel();
    update();
    Q_EMIT placeChanged();
}

ReviewQuestion::Place ReviewQuestion::placeAfterAnswer() const
{
    if (isGroup())
        return Left;
    const Photo photo = m_library->photos()->find(m_photo.id);
    if (photo.flag == Flag::Reject || photo.rating < 2)
        return Dropped;
    return photo.rating < 4 ? Aside : Lifted;
}

void ReviewQuestion::update()
{
    // A page that leaves goes as it was.
    if (m_place > Asked)
        return;
    m_leaders->update(photos(), session());
    m_others->update(photos(), session());
    // A photo that is gone stays on show until its question gives way.
    if (const Photo *photo = m_library->photos()->photo(m_step.photoIDs.value(0)))
        m_photo = *photo;
    if (isReject())
        findBetter();
    Q_EMIT changed();
}

QList<Photo> ReviewQuestion::photos() const
{
    QList<Photo> photos;
    for (const QString &id : m_step.photoIDs) {
        if (const Photo *photo = m_library->photos()->photo(id))
            photos.append(*photo);
    }
    return photos;
}

void ReviewQuestion::findBetter()
{
    m_better = {};
    if (m_photo.groupSize < 2 || !m_photo.groupID)
        return;
    for (const Photo &shot : m_library->photos()->members(*m_photo.groupID)) {
        if (shot.groupRank == 1 && shot.id != m_photo.id)
            m_better = shot;
    }
}

ReviewQuestion::Stage ReviewQuestion::stage() const
{
    return session() ? static_cast<Stage>(session()->stage()) : Best;
}

QStringList ReviewQuestion::shotIDs() const
{
    QStringList ids;
    for (const Photo &photo : photos())
        ids.append(photo.id);
    return ids;
}

QString ReviewQuestion::bestID() const
{
    return session() ? session()->picked.best.value_or(QString()) : QString();
}

QString ReviewQuestion::markedID() const
{
    return session() ? session()->picked.focusedShot.value_or(QString()) : QString();
}

int ReviewQuestion::bestNumber() const
{
    return m_library->groupQuestions()->shotNumber(bestID());
}

QString ReviewQuestion::question() const
{
    if (!isGroup())
        return isReject() ? tr("Reject it, or keep it?") : tr("How many stars?");
    switch (stage()) {
    case Best:
        break;
    case Stars:
        return session()->picked.bothBest ? tr("How many stars for both?")
                                          : tr("How many stars for #%1?").arg(bestNumber());
    case Second:
        return tr("And the second best?");
    }
    return tr("Which is the best shot?");
}

QString ReviewQuestion::detail() const
{
    if (!isGroup() || stage() == Best)
        return m_step.why;
    if (stage() == Second)
        return tr("It gets one star less than #%1, the others two less.").arg(bestNumber());
    if (session()->picked.bothBest)
        return tr("Both shots get the same stars.");
    const QList<Photo> shots = photos();
    const bool byHand = std::any_of(shots.begin(), shots.end(), [this](const Photo &shot) {
        return shot.id != bestID() && ReviewQuestions::hasOwnStars(shot);
    });
    if (shots.size() > 4)
        return byHand ? tr("The second best will get one star less, the others two less, except the ones you starred "
                           "yourself.")
                      : tr("The second best will get one star less, the others two less.");
    return byHand ? tr("The other shots will get one star less, except the ones you starred yourself.")
                  : tr("The other shots will get one star less.");
}

QVariantList ReviewQuestion::chips() const
{
    QVariantList chips;
    for (const ReviewSignal &chip : m_step.chips) {
        const int tone = chip.tone == ReviewSignal::Tone::High ? 1 : chip.tone == ReviewSignal::Tone::Low ? -1 : 0;
        chips.append(QVariantMap{{QStringLiteral("label"), chip.label},
                                 {QStringLiteral("value"), chip.value},
                                 {QStringLiteral("tone"), tone}});
    }
    return chips;
}

bool ReviewQuestion::hasFaces() const
{
    const QList<Photo> shown = photos();
    return std::any_of(shown.begin(), shown.end(), [](const Photo &photo) { return !photo.faces.isEmpty(); });
}

QVariantList ReviewQuestion::scores(const Photo &photo, const Photo &other)
{
    constexpr double telling = 10; // smaller differences have no colour
    const std::pair<QString, std::optional<double> Scores::*> measures[] = {{tr("Sharpness"), &Scores::sharpness},
                                                                            {tr("Eyes open"), &Scores::eyes},
                                                                            {tr("Smile"), &Scores::smile},
                                                                            {tr("Aesthetic"), &Scores::aesthetic},
                                                                            {tr("Exposure"), &Scores::exposure}};
    QVariantList scores;
    for (const auto &[label, measure] : measures) {
        const auto own = photo.scores.*measure;
        const auto others = other.scores.*measure;
        const double ahead = own && others ? *own - *others : 0;
        scores.append(
            QVariantMap{{QStringLiteral("label"), label},
                        {QStringLiteral("value"), own ? QString::number(std::lround(*own)) : QStringLiteral("–")},
                        {QStringLiteral("tone"), ahead >= telling    ? 1
                                                 : ahead <= -telling ? -1
                                                                     : 0}});
    }
    return scores;
}

int ReviewQuestion::suggestedStars() const
{
    return isGroup() ? m_library->groupQuestions()->reviewSuggestedTopStars() : m_photo.rating;
}

bool ReviewQuestion::mayReject() const
{
    return isReject() && ReviewQuestions::areRejection(m_photo, 1);
}

QString ReviewQuestion::acceptText() const
{
    if (isGroup() && stage() == Best)
        return session() && !session()->picked.manualStars.isEmpty() ? tr("Save These Ratings")
                                                                     : tr("Keep Suggested Ratings");
    if (isGroup() && stage() == Second)
        return tr("None Stands Out");
    // "Keep" would say the opposite of what happens.
    if ((!isGroup() && ReviewQuestions::isRejectedByHand(m_photo)) || (mayReject() && suggestedStars() < 2))
        return tr("Reject");
    return suggestedStars() == 0 ? tr("Keep") : tr("Keep %1★").arg(suggestedStars());
}

void ReviewQuestion::choose(const QString &photoID)
{
    GroupQuestions *burst = m_library->groupQuestions();
    if (!session())
        return;
    // The keys are for the question again, not for the shot that they had marked.
    if (!markedID().isEmpty())
        burst->reviewFocusShot({});
    const bool isBest = session()->picked.best == photoID;
    const auto apply = [=] { isBest ? burst->reviewUnpickBest() : burst->reviewPickSecond(photoID); };
    switch (stage()) {
    case Best:
        return burst->reviewPickBest(photoID);
    case Stars:
        if (isBest)
            burst->reviewUnpickBest();
        return;
    case Second:
        if (m_choice.isWaiting() && m_chosen == photoID)
            return m_choice.cancel();
        m_chosen = photoID;
        m_choice.after(std::chrono::milliseconds(QGuiApplication::styleHints()->mouseDoubleClickInterval()), apply);
    }
}
