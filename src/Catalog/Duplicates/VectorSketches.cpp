#include "VectorSketches.h"

#include "Photos/DotProduct.h"
#include "Platform/System/Threads.h"

#include <QThread>

namespace
{
using Vector = std::vector<float>;

void add(Vector &sum, const float *vector, float factor)
{
    for (size_t i = 0; i < sum.size(); ++i)
        sum[i] += factor * vector[i];
}

// Each at right angles to those before it. Directions that add nothing are left out.
void straighten(std::vector<Vector> &directions)
{
    std::vector<Vector> straight;
    for (Vector &direction : directions) {
        const auto squares = [&] {
            return dotProduct(direction.data(), direction.data(), qsizetype(direction.size()));
        };
        const float before = squares();
        for (int twice = 0; twice < 2; ++twice) { // what rounding left of the others
            for (const Vector &other : straight)
                add(direction, other.data(), -dotProduct(direction.data(), other.data(), qsizetype(direction.size())));
        }
        const float length = std::sqrt(squares());
        if (length * length <= 1e-6f * before)
            continue;
        for (float &value : direction)
            value /= length;
        straight.push_back(std::move(direction));
    }
    directions = std::move(straight);
}
} // namespace

VectorSketches::VectorSketches(const FaceMatrix::Rows &vectors, qsizetype length)
{
    findDirections(vectors, length);
    std::vector<QList<float>> sketches(vectors.size(), QList<float>(Directions + 1));
    Threads::parallel(int(vectors.size()), QThread::idealThreadCount(), [&](int i) {
        const float *vector = vectors[size_t(i)];
        float *sketch = sketches[size_t(i)].data();
        float rest = dotProduct(vector, vector, length);
        for (size_t k = 0; k < m_directions.size(); ++k) {
            sketch[k] = dotProduct(vector, m_directions[k].data(), length);
            rest -= sketch[k] * sketch[k];
        }
        sketch[Directions] = std::sqrt(std::max(0.f, rest) + 1e-4f); // never too little, for all rounding
    });
    m_sketches.reserve(qsizetype(vectors.size()));
    for (const QList<float> &sketch : sketches)
        m_sketches.append(sketch);
}

// Any would do. Those in which the vectors differ most leave the least aside: found by sending some directions through
// a sample again and again.
void VectorSketches::findDirections(const FaceMatrix::Rows &vectors, qsizetype length)
{
    constexpr size_t Sample = 1500, Rounds = 3;
    const size_t step = vectors.size() / Sample + 1;
    FaceMatrix::Rows sample;
    for (size_t i = 0; i < vectors.size(); i += step)
        sample.push_back(vectors[i]);
    for (size_t i = 0; i < Directions && i < sample.size(); ++i) {
        const float *vector = sample[i * sample.size() / std::min<size_t>(Directions, sample.size())];
        m_directions.emplace_back(vector, vector + length);
    }
    straighten(m_directions);
    for (size_t round = 0; round < Rounds; ++round) {
        Threads::parallel(int(m_directions.size()), QThread::idealThreadCount(), [&](int k) {
            Vector next(size_t(length), 0.f);
            for (const float *vector : sample)
                add(next, vector, dotProduct(vector, m_directions[size_t(k)].data(), length));
            m_directions[size_t(k)] = std::move(next);
        });
        straighten(m_directions);
    }
}
