#pragma once

#include "Photos/DotProduct.h"

#include <QImage>
#include <array>
#include <optional>
#include <vector>

// A grey picture in numbers, to find out how alike two are.
struct DetailField {
    int width = 0;
    int height = 0;
    std::vector<float> values;

    DetailField(int width, int height) : width(width), height(height), values(size_t(width) * size_t(height)) {}
    // The picture scaled to that size.
    static DetailField grey(const QImage &image, const QSize &size);

    float *row(int y) { return values.data() + size_t(y) * size_t(width); }
    const float *row(int y) const { return values.data() + size_t(y) * size_t(width); }
    // Between four pixels, which must exist.
    float at(float x, float y) const
    {
        const int column = int(x), line = int(y);
        const float right = x - float(column), down = y - float(line);
        const float *upper = row(line) + column, *lower = upper + width;
        return (upper[0] * (1 - right) + upper[1] * right) * (1 - down) +
               (lower[0] * (1 - right) + lower[1] * right) * down;
    }

    // The weighted sum of each value and its neighbours, first in columns, then in rows. Beyond an edge the picture
    // goes on as in a mirror.
    DetailField filtered(const std::vector<float> &weights) const;
    DetailField blurred(double sigma) const;
    // What is finer than one blur and broader than the other.
    DetailField detail(double fine, double broad) const;
    // As strong in every area, except where there is hardly anything.
    DetailField evened(double around, float noise) const;
};

// The values that fit many weighted equations best.
template <int Count>
class Equations
{
public:
    void add(const std::array<float, Count> &factors, float result, float weight)
    {
        for (int i = 0; i < Count; ++i) {
            for (int j = 0; j <= i; ++j)
                m_factors[i][j] += weight * factors[i] * factors[j];
            m_results[i] += weight * factors[i] * result;
        }
    }
    // Nothing when they don't say enough.
    std::optional<std::array<double, Count>> solution() const
    {
        // Cholesky's way.
        std::array<std::array<double, Count>, Count> l{};
        std::array<double, Count> x{};
        for (int i = 0; i < Count; ++i) {
            for (int j = 0; j <= i; ++j) {
                double rest = m_factors[i][j] * (i == j ? 1.001 : 1); // lines alone don't tell a place along them
                for (int k = 0; k < j; ++k)
                    rest -= l[i][k] * l[j][k];
                if (i == j && rest <= 1e-9 * m_factors[i][i])
                    return {};
                l[i][j] = i == j ? std::sqrt(rest) : rest / l[j][j];
            }
            x[i] = m_results[i];
            for (int k = 0; k < i; ++k)
                x[i] -= l[i][k] * x[k];
            x[i] /= l[i][i];
        }
        for (int i = Count - 1; i >= 0; --i) {
            for (int k = i + 1; k < Count; ++k)
                x[i] -= l[k][i] * x[k];
            x[i] /= l[i][i];
        }
        return x;
    }

private:
    std::array<std::array<float, Count>, Count> m_factors{};
    std::array<float, Count> m_results{};
};
