#pragma once

#include "Catalog/People/FaceMatrix.h"

// Short stand-ins for long vectors of length 1. The product of two is never less than that of the vectors themselves,
// and mostly little more: so it tells quickly which of many pairs can't be alike.
class VectorSketches
{
public:
    // All as long as this.
    explicit VectorSketches(const FaceMatrix::Rows &vectors, qsizetype length);

    const FaceMatrix &all() const { return m_sketches; }

private:
    static constexpr int Directions = 63; // and one value for all that lies aside from them
    void findDirections(const FaceMatrix::Rows &vectors, qsizetype length);

    std::vector<std::vector<float>> m_directions;
    FaceMatrix m_sketches{Directions + 1};
};
