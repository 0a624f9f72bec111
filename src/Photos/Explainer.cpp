#include "Explainer.h"

#include "Photos/Reason.h"
#include "Photos/Words.h"

#include <QCoreApplication>
#include <algorithm>
#include <cmath>

namespace
{
using Explainer::Explanation;
using Score = std::optional<double> Scores::*;

struct Texts {
    Q_DECLARE_TR_FUNCTIONS(Explainer)
};

// One thing that an explanation can talk about.
struct Dimension {
    Score score;
    double weight;
    const char *best;
    const char *good;
    const char *weak;
    const char *lacking;
};

// In the order that decides between equal weights.
constexpr Dimension measured[] = {
    {&Scores::sharpness, 0.3, QT_TRANSLATE_NOOP("Explainer", "Sharpest shot in this group"),
     QT_TRANSLATE_NOOP("Explainer", "it's sharp"), QT_TRANSLATE_NOOP("Explainer", "the focus is a bit soft"),
     QT_TRANSLATE_NOOP("Explainer", "sharper focus")},
    {&Scores::eyes, 0.25, QT_TRANSLATE_NOOP("Explainer", "Most open eyes"),
     QT_TRANSLATE_NOOP("Explainer", "everyone's eyes are open"),
     QT_TRANSLATE_NOOP("Explainer", "someone's eyes are half-closed"),
     QT_TRANSLATE_NOOP("Explainer", "more open eyes")},
    {&Scores::aesthetic, 0.3, QT_TRANSLATE_NOOP("Explainer", "Strongest light and colour"),
     QT_TRANSLATE_NOOP("Explainer", "its light and colour rank among the best of this folder"),
     QT_TRANSLATE_NOOP("Explainer", "its light and colour rate in the lower half of this folder"),
     QT_TRANSLATE_NOOP("Explainer", "more pleasing light and colour")},
    {&Scores::smile, 0.1, QT_TRANSLATE_NOOP("Explainer", "Biggest smiles"),
     QT_TRANSLATE_NOOP("Explainer", "people are smiling"), QT_TRANSLATE_NOOP("Explainer", "there are few smiles"),
     QT_TRANSLATE_NOOP("Explainer", "bigger smiles")},
    {&Scores::exposure, 0.05, QT_TRANSLATE_NOOP("Explainer", "Best exposure"),
     QT_TRANSLATE_NOOP("Explainer", "it's well exposed"), QT_TRANSLATE_NOOP("Explainer", "the exposure is off"),
     QT_TRANSLATE_NOOP("Explainer", "better exposure")},
};

constexpr Dimension taste = {&Scores::taste,
                             0,
                             QT_TRANSLATE_NOOP("Explainer", "Closest match to your usual picks"),
                             QT_TRANSLATE_NOOP("Explainer", "it looks like the photos you usually pick"),
                             QT_TRANSLATE_NOOP("Explainer", "it's less like the photos you usually pick"),
                             QT_TRANSLATE_NOOP("Explainer", "a look closer to the photos you usually pick")};

constexpr struct {
    Reason::Text code;
    const char *phrase;
} rejections[] = {
    {Reason::blurry, QT_TRANSLATE_NOOP("Explainer", "the photo is blurry")},
    {Reason::faceOutOfFocus, QT_TRANSLATE_NOOP("Explainer", "the main subject's face is out of focus")},
    {Reason::eyesClosed, QT_TRANSLATE_NOOP("Explainer", "someone has their eyes closed")},
    {Reason::overexposed, QT_TRANSLATE_NOOP("Explainer", "it's overexposed")},
    {Reason::underexposed, QT_TRANSLATE_NOOP("Explainer", "it's underexposed")},
    {Reason::softer, QT_TRANSLATE_NOOP("Explainer", "it's noticeably softer than the similar shots")},
    {Reason::beaten, QT_TRANSLATE_NOOP("Explainer", "a similar shot is clearly better")},
    {Reason::lowScore, QT_TRANSLATE_NOOP("Explainer", "it scores low overall on sharpness, expression and light")},
    {Reason::noFace, QT_TRANSLATE_NOOP("Explainer", "no face is visible, while a similar shot shows one clearly")},
};

QList<Dimension> dimensions(double tasteWeight)
{
    QList<Dimension> all(std::begin(measured), std::end(measured));
    if (tasteWeight > 0) {
        all.append(taste);
        all.last().weight = tasteWeight;
    }
    return all;
}

int rounded(std::optional<double> score)
{
    return static_cast<int>(std::lround(score.value_or(0)));
}

// Phrases with what they count for; the first `most` in falling order.
QStringList strongest(QList<std::pair<const char *, double>> phrases, int most)
{
    std::stable_sort(phrases.begin(), phrases.end(), [](const auto &a, const auto &b) { return a.second > b.second; });
    QStringList texts;
    for (const auto &[phrase, strength] : phrases.mid(0, most))
        texts.append(Texts::tr(phrase));
    return texts;
}

QStringList capitalized(QStringList texts)
{
    std::transform(texts.begin(), texts.end(), texts.begin(), Words::capitalized);
    return texts;
}

// What is wrong with the photo itself.
QStringList faultsOf(const Photo &photo)
{
    QStringList texts;
    for (const auto &[code, phrase] : rejections) {
        if (Reason::isFault(code) && photo.reasons.contains(code))
            texts.append(Texts::tr(phrase));
    }
    return capitalized(texts);
}

template <typename Passes>
QStringList ranked(const Photo &photo, const QList<Dimension> &all, const char *Dimension::*phrase, Passes passes)
{
    QList<std::pair<const char *, double>> found;
    for (const Dimension &dimension : all) {
        const auto score = photo.scores.*dimension.score;
        if (score && passes(*score))
            found.append({dimension.*phrase, dimension.weight});
    }
    return capitalized(strongest(found, 3));
}

Explanation single(const Photo &photo, const QList<Dimension> &all)
{
    const int own = rounded(photo.scores.overall);
    if (photo.category == Category::Best) {
        return {Texts::tr("Picked as Best"),
                Texts::tr("No similar shots; its score of %1 is among the strongest in this folder.").arg(own),
                ranked(photo, all, &Dimension::good, [](double score) { return score >= 70; })};
    }
    // It isn't the score that keeps a photo with a fault from the best.
    if (const QStringList faults = faultsOf(photo); !faults.isEmpty())
        return {Texts::tr("A possible keeper"), {}, faults};
    return {Texts::tr("A possible keeper"),
            Texts::tr("Its score of %1 is below this folder's threshold for Best.").arg(own),
            ranked(photo, all, &Dimension::weak, [](double score) { return score < 50; })};
}

// Where the photo is at least as good as every other, and clearly above their mean.
QStringList leads(const Photo &photo, const QList<Photo> &others, const QList<Dimension> &all)
{
    QList<std::pair<const char *, double>> found;
    for (const Dimension &dimension : all) {
        const auto own = photo.scores.*dimension.score;
        double sum = 0;
        double highest = 0;
        int count = 0;
        for (const Photo &other : others) {
            if (const auto score = other.scores.*dimension.score) {
                highest = count == 0 ? *score : std::max(highest, *score);
                sum += *score;
                ++count;
            }
        }
        if (!own || count == 0 || *own < highest)
            continue;
        if (const double lead = *own - sum / count; lead >= 5)
            found.append({dimension.best, dimension.weight * lead});
    }
    return strongest(found, 3);
}

bool hasAny(const Photo &photo, std::initializer_list<Reason::Text> codes)
{
    return std::any_of(codes.begin(), codes.end(), [&](Reason::Text code) { return photo.reasons.contains(code); });
}

QString margin(const Photo &photo, const QList<Photo> &others)
{
    const auto runnerUp = std::max_element(others.begin(), others.end(), [](const Photo &a, const Photo &b) {
        return a.scores.overall.value_or(0) < b.scores.overall.value_or(0);
    });
    if (!runnerUp->scores.overall)
        return {};
    const int own = rounded(photo.scores.overall);
    const int theirs = rounded(runnerUp->scores.overall);
    if (own - theirs > 3)
        return Texts::tr("%n point(s) ahead of the runner-up", nullptr, own - theirs);
    return Texts::tr("The runner-up is almost as good (%1 vs %2), worth a look.").arg(theirs).arg(own);
}

Explanation winner(const Photo &photo, const QList<Photo> &others, const QList<Dimension> &all)
{
    const int count = static_cast<int>(others.size());
    const QStringList faults = faultsOf(photo);
    Explanation result{
        Texts::tr("Best of %n similar shots", nullptr, count + 1), {}, faults + leads(photo, others, all)};
    if (photo.category != Category::Best && faults.isEmpty())
        result.subtitle = Texts::tr("Your strongest shot in this group, but below this folder's threshold for Best.");
    if (result.lines.isEmpty())
        result.lines.append(Texts::tr("The shots are very close; it edges ahead on the overall balance of sharpness, "
                                      "expression and light."));

    const auto blinking =
        std::count_if(others.begin(), others.end(), [](const Photo &p) { return hasAny(p, {Reason::eyesClosed}); });
    if (blinking > 0)
        result.lines.append(count == 1 ? Texts::tr("The other shot has someone blinking")
                                       : Texts::tr("%n other shot(s) have someone blinking", nullptr, blinking));
    const auto soft = std::count_if(others.begin(), others.end(), [](const Photo &p) {
        return hasAny(p, {Reason::blurry, Reason::faceOutOfFocus, Reason::softer});
    });
    if (soft > 0)
        result.lines.append(count == 1 ? Texts::tr("The other shot is out of focus or softer")
                                       : Texts::tr("%n other shot(s) are out of focus or softer", nullptr, soft));
    if (const QString line = margin(photo, others); !line.isEmpty())
        result.lines.append(line);
    return result;
}

Explanation burstKeeper(const Photo &photo)
{
    Explanation result{hasAny(photo, {Reason::keeper}) ? Texts::tr("Also worth keeping")
                                                       : Texts::tr("Interesting alternative"),
                       Texts::tr("Adds something different from the other selected shots."),
                       {}};
    for (const QString &reason : photo.reasons) {
        const bool marksOnly = reason == Reason::alternative || reason == Reason::keeper;
        if (!marksOnly && Reason::speaksForKeeping(reason))
            result.lines.append(Words::capitalized(Words::reason(reason)));
    }
    return result;
}

Explanation runnerUp(const Photo &photo, const QList<Photo> &group, const QList<Dimension> &all)
{
    if (hasAny(photo, {Reason::alternative}))
        return burstKeeper(photo);
    Explanation result{Texts::tr("Ranked %1 of %2 similar shots").arg(photo.groupRank.value_or(0)).arg(group.size()),
                       {},
                       faultsOf(photo)};
    if (hasAny(photo, {Reason::noFace}))
        result.lines.append(
            Texts::tr("No face is visible here, while a similar shot shows one clearly, sharp and with open eyes."));
    const auto top = std::find_if(group.begin(), group.end(), [](const Photo &p) { return p.groupRank == 1; });
    if (top == group.end())
        return result;

    QList<std::pair<const char *, double>> gaps;
    for (const Dimension &dimension : all) {
        const auto theirs = top->scores.*dimension.score;
        const auto own = photo.scores.*dimension.score;
        if (theirs && own && *theirs - *own >= 5)
            gaps.append({dimension.lacking, dimension.weight * (*theirs - *own)});
    }
    for (const QString &lacking : strongest(gaps, 2))
        result.lines.append(Texts::tr("The top pick has %1").arg(lacking));
    if (gaps.isEmpty()) {
        result.subtitle =
            Texts::tr("It's nearly as good as the top pick (%1 vs %2); keep it if you prefer this moment.")
                .arg(rounded(photo.scores.overall))
                .arg(rounded(top->scores.overall));
    }
    return result;
}

Explanation rejected(const Photo &photo, const QList<Photo> &others)
{
    Explanation result{Texts::tr("Suggested for rejection"), {}, {}};
    for (const QString &reason : photo.reasons) {
        for (const auto &[code, phrase] : rejections) {
            if (reason == code)
                result.lines.append(Words::capitalized(Texts::tr(phrase)));
        }
    }
    if (result.lines.isEmpty())
        result.lines.append(Words::capitalized(Texts::tr("it scores low overall")));
    const auto top = std::find_if(others.begin(), others.end(), [](const Photo &p) { return p.groupRank == 1; });
    const bool isTop = photo.groupSize >= 2 && photo.groupRank == 1;
    // A top shot that is itself suggested for rejection is no advice.
    if (!others.isEmpty() && !isTop && (top == others.end() || top->category != Category::Worst))
        result.subtitle = Texts::tr("The top pick of this series (marked with a crown) is the one to keep.");
    return result;
}
} // namespace

QString Explainer::Explanation::text() const
{
    QStringList all{title};
    if (!subtitle.isEmpty())
        all.append(subtitle);
    return (all + lines).join(u'\n');
}

std::optional<Explainer::Explanation> Explainer::explanation(const Photo &photo, const QList<Photo> &group,
                                                             double tasteWeight)
{
    if (!photo.analyzed || !photo.scores.overall)
        return {};
    const QList<Dimension> all = dimensions(tasteWeight);
    QList<Photo> others;
    std::copy_if(group.begin(), group.end(), std::back_inserter(others),
                 [&](const Photo &other) { return other.id != photo.id; });
    if (photo.category == Category::Worst)
        return rejected(photo, others);
    if (others.isEmpty())
        return single(photo, all);
    return photo.groupRank == 1 ? winner(photo, others, all) : runnerUp(photo, group, all);
}
