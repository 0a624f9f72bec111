#include "Engine/Scoring/PhotoScores.h"

#include "Engine/Measuring/Exposure.h"
#include "Engine/Measuring/Focus.h"
#include "Photos/BurstSelection.h"
#include "Photos/Reason.h"

#include <algorithm>
#include <cmath>

namespace
{
using namespace PhotoScores;

// Folders with fewer photos say too little about what is usual in them.
constexpr qsizetype FewValues = 7;

// log10 of 300, the sharpness of a photo that is hardly sharp, and of 50, the factor up to a perfectly sharp one.
constexpr double LeastSharp = 2.4771212547196626;
constexpr double SharpRange = 1.6989700043360187;

// Lower scores mean a fault that is told to the user.
constexpr double Blurred = 25;
constexpr double WrongExposure = 40;

double limited(double score)
{
    return std::max(0.0, std::min(100.0, score));
}

// The faces that the photo is about, each with the weight that its size gives it.
struct Subject {
    FaceRow face;
    double weight;
};

QList<Subject> subjects(const QList<FaceRow> &faces)
{
    QList<Subject> result;
    for (const FaceRow &face : faces) {
        if (face.area >= 0.25 * faces.first().area)
            result.append({face, BurstSelection::sizeWeight(face.area)});
    }
    return result;
}

// The mean of a measure over the faces that have it, each value times a factor.
std::optional<double> mean(const QList<Subject> &subjects, std::optional<double> FaceRow::*measure, double factor)
{
    double sum = 0;
    double weights = 0;
    for (const Subject &subject : subjects) {
        if (const auto value = subject.face.*measure) {
            sum += subject.weight * (factor * *value);
            weights += subject.weight;
        }
    }
    return weights > 0 ? std::optional(sum / weights) : std::nullopt;
}

// The measure of contrast takes smooth things for blurred ones, and the edges along a movement for sharp ones.
double corrected(double score, double focus)
{
    if (focus < NativeQuality::blurredFocus)
        return std::min(score, 0.99 * Blurred * focus / NativeQuality::blurredFocus);
    if (focus >= NativeQuality::sharpFocus)
        return std::max(score, Blurred + 100 * (focus - NativeQuality::sharpFocus));
    return score;
}

std::optional<double> sharpness(const Measures &photo, std::optional<double> faces, double strength)
{
    std::optional<double> whole;
    if (photo.sharpGlobal && *photo.sharpGlobal > 0)
        whole = limited(100 * (std::log10(*photo.sharpGlobal) - LeastSharp) / SharpRange);
    if (whole && photo.focus)
        whole = corrected(*whole, *photo.focus);
    if (whole && faces)
        return (1 - strength) * *whole + strength * *faces;
    return whole ? whole : faces;
}

// The least open pair of eyes decides; those of a small face count as nearly open.
std::optional<double> eyes(const QList<Subject> &subjects, double strength)
{
    std::optional<double> least;
    for (const Subject &subject : subjects) {
        if (subject.face.eyesOpen) {
            const double open = 1 - subject.weight * (1 - *subject.face.eyesOpen);
            least = std::min(least.value_or(open), open);
        }
    }
    return least && strength > 0 ? std::optional(limited(100 * *least)) : std::nullopt;
}

std::optional<double> aesthetic(std::optional<double> raw, const QList<double> &all)
{
    if (!raw)
        return std::nullopt;
    return all.size() > FewValues ? percentile(*raw, all) : limited(100 * (*raw - 4) / 2.5);
}

std::optional<double> tasteScore(std::optional<double> raw, const Folder &folder)
{
    if (!raw || !folder.taste)
        return std::nullopt;
    if (folder.tastes.size() > FewValues)
        return percentile(*raw, folder.tastes);
    return limited(50 + 25 * (*raw - folder.taste->rawMean) / folder.taste->rawStd);
}

double weightedMean(const Scores &scores, double strength, double tasteWeight)
{
    const std::pair<std::optional<double>, double> parts[] = {
        {scores.sharpness, 0.3}, {scores.eyes, 0.25 * strength}, {scores.smile, 0.1 * strength},
        {scores.aesthetic, 0.3}, {scores.taste, tasteWeight},    {scores.exposure, 0.05},
    };
    double sum = 0;
    double weights = 0;
    for (const auto &[score, weight] : parts) {
        if (score && weight > 0) {
            sum += *score * weight;
            weights += weight;
        }
    }
    return sum / weights;
}

enum class Light { Right, TooLittle, TooMuch };

// A face that is lit well speaks for the photo, whatever surrounds it.
Light light(const Measures &photo, std::optional<double> face)
{
    if (photo.expTop && *photo.expTop < NativeQuality::darkestTop && face.value_or(0) < 0.35)
        return Light::TooLittle;
    if (photo.expBlown && *photo.expBlown > NativeQuality::mostBlown && photo.expClipHigh > NativeQuality::leastWhite &&
        face.value_or(1) > 0.7)
        return Light::TooMuch;
    return Light::Right;
}

void penalize(Base &base, bool isBright)
{
    const auto lower = [&](double factor, const Reason::Text &reason) {
        *base.scores.overall *= factor;
        base.reasons.append(reason);
    };
    if (base.subjectSharp && base.subject >= 0.5 && *base.subjectSharp < Blurred)
        lower(0.5, Reason::faceOutOfFocus);
    else if (base.scores.sharpness && *base.scores.sharpness < Blurred)
        lower(0.6, Reason::blurry);
    if (base.scores.eyes && *base.scores.eyes < 35)
        lower(0.6, Reason::eyesClosed);
    if (*base.scores.exposure < WrongExposure)
        lower(0.8, isBright ? Reason::overexposed : Reason::underexposed);
}

// Nobody throws away a photo that nothing is wrong with: a kite in a wide sky has little detail and wins no prize for
// its light, but is sharp. Among themselves such photos keep their order. Only the user's taste may speak against one,
// as far as it is known: the surer the model, the more photos are disliked.
void spareFaultless(Base &base, const Measures &photo, double tasteWeight)
{
    constexpr double LeastFaultless = 36, Squeezed = 0.1; // just above what is suggested for rejection
    const bool isDisliked = base.scores.taste.value_or(100) < 100 * tasteWeight;
    if (photo.focus && base.reasons.isEmpty() && !isDisliked)
        base.scores.overall = std::max(*base.scores.overall, LeastFaultless + Squeezed * *base.scores.overall);
}
} // namespace

Base PhotoScores::base(const Measures &photo, const QList<FaceRow> &faces, const Folder &folder)
{
    const QList<Subject> shown = subjects(faces);
    Base base;
    for (const Subject &subject : shown)
        base.subject = std::max(base.subject, subject.weight);
    base.subjectSharp = mean(shown, &FaceRow::sharpness, 100);
    // Where nothing in the photo is sharp, no face is: edges along a movement pass for sharp ones there, too.
    if (base.subjectSharp && photo.focus && *photo.focus < NativeQuality::blurredFocus)
        base.subjectSharp = std::min(*base.subjectSharp, 0.8 * Blurred);
    const auto faceBrightness = base.subject >= 0.5 ? shown.first().face.brightness : std::nullopt;

    Scores &scores = base.scores;
    scores.sharpness = sharpness(photo, base.subjectSharp, base.subject);
    scores.eyes = eyes(shown, base.subject);
    if (const auto smile = mean(shown, &FaceRow::smile, 1))
        scores.smile = limited(100 * *smile);
    scores.exposure = exposureScore(photo.expMean, photo.expClipHigh, photo.expClipLow, faceBrightness);
    const Light light = ::light(photo, faceBrightness);
    if (light != Light::Right)
        scores.exposure = std::min(*scores.exposure, WrongExposure - 10);
    else if (photo.expTop && !faceBrightness) // the moon in a black sky
        scores.exposure = std::max(*scores.exposure, WrongExposure);
    scores.aesthetic = aesthetic(photo.aesthetic, folder.aesthetics);
    scores.taste = tasteScore(photo.taste, folder);
    const double tasteWeight = folder.taste ? folder.taste->weight : 0;
    scores.overall = weightedMean(scores, base.subject, tasteWeight);
    penalize(base, light == Light::Right ? faceBrightness.value_or(photo.expMean) > 0.5 : light == Light::TooMuch);
    spareFaultless(base, photo, tasteWeight);
    return base;
}

double PhotoScores::exposureScore(double mean, double clipHigh, double clipLow, std::optional<double> faceBrightness)
{
    if (faceBrightness)
        return limited(100 - 300 * std::max(0.0, std::abs(*faceBrightness - 0.5) - 0.25));
    return limited(100 - (150 * std::max(0.0, clipLow - 0.1) + 200 * std::max(0.0, clipHigh - 0.05) +
                          250 * std::max(0.0, std::abs(mean - 0.45) - 0.28)));
}

double PhotoScores::percentile(double value, const QList<double> &ascending)
{
    const auto [low, high] = std::equal_range(ascending.cbegin(), ascending.cend(), value);
    const double rank = double((low - ascending.cbegin()) + (high - ascending.cbegin()) - 1) * 0.5;
    return limited(rank / double(ascending.size() - 1) * 100);
}
