#pragma once

#include "Photos/DotProduct.h"

#include <QList>
#include <cmath>
#include <random>

// Made-up people whose identity prints lie as far apart as those of real ones.
class Crowd
{
public:
    explicit Crowd(unsigned seed, int length = 64) : m_random(seed), m_length(length) {}

    QList<float> anyone()
    {
        QList<float> print(m_length);
        for (float &value : print)
            value = m_normal(m_random);
        return normalized(print);
    }
    // Another picture of the same face: the likeness of two such pictures is the square of `near`.
    QList<float> again(const QList<float> &face, float near = 0.9f)
    {
        QList<float> print = anyone();
        const float along = dotProduct(print, face);
        for (qsizetype i = 0; i < print.size(); ++i)
            print[i] -= along * face[i];
        print = normalized(print);
        for (qsizetype i = 0; i < print.size(); ++i)
            print[i] = near * face[i] + std::sqrt(1 - near * near) * print[i];
        return print;
    }
    int pick(int count) { return int(m_random() % unsigned(count)); }
    std::mt19937 &random() { return m_random; }

private:
    std::mt19937 m_random;
    std::normal_distribution<float> m_normal;
    const int m_length;
};
