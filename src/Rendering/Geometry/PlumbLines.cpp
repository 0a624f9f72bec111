/*
 * Fits slope = convergence * u + tilt to the nearly upright edges, where slope is the sideways
 * shift per height. PlumbLines::of takes the samples, refuses too few or one-sided ones and
 * repeats the fit with outliers weakened. UprightCorrection::measure then judges whether the
 * convergence is worth correcting. The entries of angles and weights belong together by index.
 */
#include "PlumbLines.h"

#include <cmath>
#include <cstdio>
#include <numbers>

namespace
{
constexpr double Degree = std::numbers::pi / 180;
constexpr int LeastSamples = 200;

struct Sample {
    double u; // from the middle of the photo, in heights
    double slope;
    double weight;
};

std::vector<Sample> samplesOf(const EdgeField &field)
{
    std::vector<Sample> samples;
    for (const auto &edge : field.edges) {
        if (std::abs(edge.angle) <= 70)
            continue;
        // An edge at 88 degrees gives 2 and one at -88 gives -2, so slopes pass smoothly through 0
        // at the vertical, where the angle itself jumps.
        const double deviation = (edge.angle > 0 ? 90 : -90) - edge.angle;
        samples.push_back({(edge.x - field.width / 2.) / field.height, std::tan(deviation * Degree), edge.weight});
    }
    return samples;
}

// From one side alone, convergence and tilt can hardly be told apart. The lighter side needs more
// than 15% of the weight outside the middle strip: 20 against 80 will do, 10 against 90 won't.
bool isOnBothSides(const std::vector<Sample> &samples)
{
    double left = 0;
    double right = 0;
    for (const Sample &sample : samples) {
        left += sample.u < -0.08 ? sample.weight : 0;
        right += sample.u > 0.08 ? sample.weight : 0;
    }
    return std::min(left, right) > 0.15 * (left + right);
}

// The straight line through the slopes, by least squares.
std::optional<Upright> fitted(const std::vector<Sample> &samples, const std::vector<double> &weights)
{
    double s = 0, su = 0, suu = 0, ss = 0, sus = 0;
    for (size_t i = 0; i < samples.size(); ++i) {
        const auto &[u, slope, unused] = samples[i];
        const double b = weights[i];
        s += b;
        su += b * u;
        suu += b * u * u;
        ss += b * slope;
        sus += b * u * slope;
    }
    // This is 0 when all the weight lies at one u, where no line is defined.
    const double det = suu * s - su * su;
    if (s <= 0 || det <= 1e-12)
        return {};
    const double convergence = (sus * s - su * ss) / det;
    return Upright{convergence, (ss - su * convergence) / s};
}
} // namespace

std::optional<PlumbLines> PlumbLines::of(const EdgeField &field)
{
    const std::vector<Sample> samples = samplesOf(field);
    if (samples.size() <= LeastSamples || !isOnBothSides(samples))
        return {};
    PlumbLines lines;
    double all = 0;
    for (const Sample &sample : samples) {
        lines.weights.push_back(sample.weight);
        all += sample.weight;
    }
    // Again and again without those that lean another way.
    std::vector<double> weights = lines.weights;
    for (int pass = 0; pass < 4; ++pass) {
        if (pass > 0) {
            for (size_t i = 0; i < samples.size(); ++i) {
                const double away = samples[i].slope - samples[i].u * lines.lean.convergence - lines.lean.tilt;
                // Each pass starts from the samples' own weights, so a line dropped earlier can
                // come back. One that is 1.5 degrees away keeps about 0.56 of its weight, one at
                // about 3 degrees or more nothing.
                const double share = std::pow(away / std::tan(3 * Degree), 2);
                weights[i] = share < 1 ? samples[i].weight * (1 - share) * (1 - share) : 0;
            }
        }
        const auto fit = fitted(samples, weights);
        if (!fit)
            return {};
        lines.lean = *fit;
    }
    for (size_t i = 0; i < samples.size(); ++i) {
        // fitted has refused weights that add up to 0, so the division is possible. The tilt is
        // left in the angles: lines that follow the fit gather at -atan(tilt).
        lines.kept += weights[i] / all;
        lines.angles.push_back(-std::atan(samples[i].slope - samples[i].u * lines.lean.convergence) / Degree);
    }
    return lines;
}

double PlumbLines::near(double angle) const
{
    double sum = 0;
    for (size_t i = 0; i < angles.size(); ++i)
        sum += std::abs(angles[i] - angle) < 0.5 ? weights[i] : 0;
    return sum;
}

std::optional<Upright> UprightCorrection::measure(const EdgeField &field)
{
    const auto lines = PlumbLines::of(field);
    if (!lines)
        return {};
    const double convergence = lines->lean.convergence;
    // At the side of the photo u is half the aspect: a convergence of 0.1 in a 3:2 photo gives
    // atan(0.075), about 4.3 degrees.
    const double lean = std::atan(std::abs(convergence) * field.width / field.height / 2) / Degree;
    if (qEnvironmentVariableIsSet("PICKFRAME_EDIT_DEBUG"))
        printf("   upright: convergence %+.3f (edge lean %.1f°), tilt %+.2f°, kept %.0f%% of %d plumb edges\n",
               convergence, lean, std::atan(lines->lean.tilt) / Degree, lines->kept * 100, int(lines->angles.size()));
    if (lines->kept <= 0.35)
        return {};
    // Less is hardly visible. Below 0 the camera looked down, and above 0.4 the correction would cut heads off.
    const bool isWorthwhile = lean >= 2 && lean <= 25 && convergence > 0 && convergence <= 0.4;
    return isWorthwhile ? std::optional(lines->lean) : std::nullopt;
}
