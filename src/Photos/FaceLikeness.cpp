#include "FaceLikeness.h"

#include "Photos/DotProduct.h"
#include "Platform/Vision/Calibration.h"

#include <cmath>

std::optional<float> FaceLikeness::identityScore(const QList<float> &a, const QList<float> &b)
{
    if (a.isEmpty() || a.size() != b.size())
        return {};
    return dotProduct(a, b) - Calibration::samePerson + sameScore;
}

double FaceLikeness::placeCredit(QPointF a, QPointF b)
{
    return 0.25 * std::max(0.0, 1 - std::hypot(a.x() - b.x(), a.y() - b.y()) / 0.3);
}

QList<float> FaceLikeness::mean(const QList<float> &old, const QList<float> &added)
{
    if (added.isEmpty())
        return old;
    if (old.size() != added.size())
        return added;
    QList<float> sum(old);
    for (qsizetype i = 0; i < sum.size(); ++i)
        sum[i] += added[i];
    return normalized(std::move(sum));
}
