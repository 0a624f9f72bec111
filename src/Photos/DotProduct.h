#pragma once

#include <QList>
#include <algorithm>
#include <cmath>

// Over the shorter of the two lengths. Eight sums side by side let the compiler use vector instructions.
inline float dotProduct(const float *a, const float *b, qsizetype count)
{
    constexpr int Lanes = 8;
    float sums[Lanes] = {};
    qsizetype i = 0;
    for (; i + Lanes <= count; i += Lanes) {
        for (int lane = 0; lane < Lanes; ++lane)
            sums[lane] += a[i + lane] * b[i + lane];
    }
    for (; i < count; ++i)
        sums[0] += a[i] * b[i];
    return ((sums[0] + sums[1]) + (sums[2] + sums[3])) + ((sums[4] + sums[5]) + (sums[6] + sums[7]));
}

inline float dotProduct(const QList<float> &a, const QList<float> &b)
{
    return dotProduct(a.constData(), b.constData(), std::min(a.size(), b.size()));
}

// The same direction with length 1; all zeros stay as they are.
inline QList<float> normalized(QList<float> vector)
{
    const float squares = dotProduct(vector, vector);
    if (squares > 0) {
        const float length = std::sqrt(squares);
        for (float &value : vector)
            value /= length;
    }
    return vector;
}
