#include "Photos/Eyes.h"

#include "Platform/Vision/Calibration.h"

#include <algorithm>

std::optional<double> Eyes::open(std::optional<double> said, std::optional<double> opening)
{
    constexpr double Unsure = 0.5;
    return said && opening.value_or(0) >= Calibration::plainlyOpen ? std::max(*said, Unsure) : said;
}

double Eyes::openBeside(double open, double opening, QList<double> others)
{
    constexpr double HalfClosed = 0.4, Range = 0.3;
    if (others.isEmpty())
        return opening < Calibration::plainlyShut ? open : std::max(open, HalfClosed);
    // The usual one, when the person takes care: some of the others may blink, too.
    const auto usual = others.begin() + others.size() / 4;
    std::nth_element(others.begin(), usual, others.end(), std::greater());
    const double missing = (*usual - opening - Calibration::sameOpening) / Range;
    return missing > 0 ? std::min(open, 1 - (1 - HalfClosed) * std::min(missing, 1.)) : std::max(open, HalfClosed);
}
