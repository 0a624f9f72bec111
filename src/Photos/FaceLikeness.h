#pragma once

#include <QList>
#include <QPointF>
#include <optional>

// How two faces in the shots of one burst are compared: by identity print and by place.
namespace FaceLikeness
{
// At least `sameScore` for two prints of one person; nothing when they can't be compared.
constexpr float sameScore = 0.4f;
std::optional<float> identityScore(const QList<float> &a, const QList<float> &b);

// What being at the same place adds to it, up to 0.25; both together must reach `sameTotal`.
constexpr double sameTotal = 0.45;
double placeCredit(QPointF a, QPointF b);

// The sum of both as a unit vector; of two that can't be added, the newer one.
QList<float> mean(const QList<float> &old, const QList<float> &added);
} // namespace FaceLikeness
