#include "ReviewQuestions.h"

#include "Photos/Reason.h"
#include "Photos/SuggestedStars.h"
#include "Photos/Words.h"

#include <QCoreApplication>
#include <algorithm>
#include <cmath>

namespace
{
using Tone = ReviewSignal::Tone;

// Scores, from 0 to 100.
constexpr double tasteGap = 25;    // between the scores and the taste model
constexpr double nearBoundary = 3; // of the suggested stars
constexpr double closeCall = 5;    // between the two best shots of a burst
constexpr double nearCut = 30;     // worth a second look before it goes
constexpr double cut = 35;

struct Texts {
    Q_DECLARE_TR_FUNCTIONS(ReviewQuestions)
};

int rounded(double score)
{
    return static_cast<int>(std::lround(score));
}

QString shown(double score)
{
    return QString::number(rounded(score));
}

double overall(const Photo &photo)
{
    return photo.scores.overall.value_or(0);
}

bool isCandidate(const Photo &photo)
{
    return photo.analyzed && photo.category;
}

std::optional<double> lowestBest(const PhotoList &photos)
{
    std::optional<double> lowest;
    for (const Photo &photo : photos) {
        if (isCandidate(photo) && photo.category == Category::Best && photo.scores.overall)
            lowest = std::min(lowest.value_or(100), *photo.scores.overall);
    }
    return lowest;
}

// Why a photo that scores like the best, or nearly so, isn't among them. Closed eyes are told of every photo.
QString missesTheBest(const Photo &photo, std::optional<double> lowestBest)
{
    if (!lowestBest || photo.category == Category::Best || overall(photo) < *lowestBest - nearBoundary)
        return {};
    if (overall(photo) >= *lowestBest && std::any_of(photo.reasons.begin(), photo.reasons.end(), Reason::isFault))
        return photo.reasons.contains(Reason::eyesClosed) ? QString()
                                                          : Texts::tr("its light keeps it from the best photos (4★)");
    return Texts::tr("it's just under the bar for the best photos (4★)");
}

std::optional<ReviewStep> solo(const Photo &photo, double median, std::optional<double> lowestBest, double tasteWeight)
{
    if (photo.groupSize > 1 || photo.category == Category::Worst || !photo.ratingAuto ||
        ReviewQuestions::isRejectedByHand(photo))
        return {};
    const double score = overall(photo);
    QStringList reasons;
    QList<ReviewSignal> chips;
    if (const auto taste = photo.scores.taste; taste && tasteWeight > 0 && std::abs(score - *taste) >= tasteGap) {
        const bool likes = *taste > score;
        reasons.append(likes ? Texts::tr("your taste likes it much more than the scores do")
                             : Texts::tr("the scores like it much more than your taste does"));
        chips = {{Texts::tr("Score"), shown(score), likes ? Tone::Low : Tone::High},
                 {Texts::tr("Your taste"), shown(*taste), likes ? Tone::High : Tone::Low}};
    }
    if (std::abs(score - median) <= nearBoundary)
        reasons.append(Texts::tr("it sits right between 2★ and 3★"));
    if (const QString reason = missesTheBest(photo, lowestBest); !reason.isEmpty())
        reasons.append(reason);
    if (photo.reasons.contains(Reason::eyesClosed))
        reasons.append(Texts::tr("someone may have blinked"));
    if (reasons.isEmpty())
        return {};
    if (chips.isEmpty())
        chips.append({Texts::tr("Score"), shown(score), Tone::Neutral});
    for (const QString &reason : photo.reasons) {
        if (Reason::mayBeMeant(reason))
            chips.append({Words::capitalized(Words::reason(reason)), {}, Tone::Low});
    }
    return ReviewStep{.kind = ReviewStep::Kind::Solo,
                      .photoIDs = {photo.id},
                      .why = Texts::tr("Unsure because %1.").arg(Words::list(reasons)),
                      .chips = chips};
}

QString faults(const Photo &photo)
{
    QStringList words;
    for (const QString &reason : photo.reasons) {
        if (Reason::isFault(reason))
            words.append(Words::reason(reason));
    }
    return words.join(QStringLiteral(", "));
}

std::optional<ReviewStep> group(const PhotoList &photos, const QList<int> &members)
{
    const auto isOpen = [&](int position) {
        const Photo &photo = photos[position];
        return photo.ratingAuto && !ReviewQuestions::isSuggestedReject(photo) &&
               !ReviewQuestions::isRejectedByHand(photo);
    };
    if (members.size() < 2 || std::none_of(members.begin(), members.end(), isOpen))
        return {};
    ReviewStep step{.kind = ReviewStep::Kind::Group};
    for (const int position : members)
        step.photoIDs.append(photos[position].id);
    const Photo &top = photos[members[0]];
    if (const QString known = faults(top); top.category == Category::Maybe && !known.isEmpty()) {
        step.why = Texts::tr("Even the best shot has a fault (%1).").arg(known);
        return step;
    }
    const auto first = top.scores.overall;
    const auto second = photos[members[1]].scores.overall;
    if (!first || !second || *first - *second > closeCall)
        return {};
    const int apart = rounded(*first - *second);
    step.why = apart == 0 ? Texts::tr("The top shots score the same.")
                          : Texts::tr("The top two shots are only %n point(s) apart.", nullptr, apart);
    return step;
}

// Only because of the other shots of its burst.
bool isSoft(const QStringList &reasons)
{
    const auto fromBurst = [](const QString &reason) {
        return reason == Reason::softer || reason == Reason::beaten || reason == Reason::lowScore;
    };
    return !reasons.isEmpty() && std::all_of(reasons.begin(), reasons.end(), fromBurst);
}

std::optional<ReviewStep> reject(const Photo &photo)
{
    const double score = overall(photo);
    const bool soft = isSoft(photo.reasons);
    const bool hasBetter = soft && photo.groupRank != 1;
    if (photo.category != Category::Worst || photo.rating > 1 || !photo.ratingAuto ||
        ReviewQuestions::isRejectedByHand(photo) || (!soft && score < nearCut))
        return {};
    QStringList reasons;
    for (const QString &reason : photo.reasons)
        reasons.append(Words::reason(reason));
    const QString words = reasons.isEmpty() ? Texts::tr("it scores low") : reasons.join(QStringLiteral(", "));
    const QString why =
        hasBetter && score >= cut
            ? Texts::tr("Suggested as a reject only because a similar shot is better (%1); on its own it scores %2.")
            : Texts::tr("Suggested as a reject (%1), but it scores %2, close to the cut.");
    ReviewStep step{.kind = ReviewStep::Kind::Reject, .photoIDs = {photo.id}, .why = why.arg(words, shown(score))};
    step.chips = {{Texts::tr("Score"), shown(score), score < cut ? Tone::Neutral : Tone::High},
                  {Texts::tr("Reject below"), shown(cut), Tone::Neutral}};
    if (hasBetter)
        step.chips.append({Texts::tr("A similar shot is better"), {}, Tone::Low});
    for (const QString &reason : hasBetter ? QStringList() : reasons.mid(0, 2))
        step.chips.append({Words::capitalized(reason), {}, Tone::Low});
    return step;
}
} // namespace

bool ReviewQuestions::isSuggestedReject(const Photo &photo)
{
    return photo.category == Category::Worst && photo.ratingAuto && photo.rating < 2;
}

bool ReviewQuestions::isRejectedByHand(const Photo &photo)
{
    return photo.flag == Flag::Reject && !photo.flagFollowsStars;
}

bool ReviewQuestions::isRest(const Photo &photo)
{
    return photo.analyzed && SuggestedStars::areUnconfirmed(photo);
}

bool ReviewQuestions::hasOwnStars(const Photo &photo)
{
    return photo.rating > 0 && !photo.ratingAuto && !photo.ratingConfirmed;
}

bool ReviewQuestions::areRejection(const Photo &photo, int stars)
{
    return stars == 1 && (photo.flagFollowsStars || photo.flag == Flag::Reject);
}

QList<ReviewStep> ReviewQuestions::build(const PhotoList &photos, const QHash<qint64, QList<int>> &bursts,
                                         const QHash<int, double> &medians, double tasteWeight)
{
    const auto bar = lowestBest(photos);
    QList<ReviewStep> solos;
    QList<ReviewStep> groups;
    QList<ReviewStep> rejects;
    QSet<qint64> seen;
    const auto add = [](QList<ReviewStep> &steps, const std::optional<ReviewStep> &step) {
        if (step)
            steps.append(*step);
    };
    for (const Photo &photo : photos) {
        if (isCandidate(photo)) {
            add(solos, solo(photo, medians.value(photo.source), bar, tasteWeight));
            add(rejects, reject(photo));
        }
        if (photo.groupSize > 1 && photo.groupID && !seen.contains(*photo.groupID)) {
            seen.insert(*photo.groupID);
            add(groups, group(photos, bursts.value(*photo.groupID)));
        }
    }
    return solos + groups + rejects;
}
