#include "FaceMatrix.h"

#include "Photos/DotProduct.h"
#include "Platform/System/ProcessorVersions.h"
#include "Platform/System/Threads.h"

#include <cmath>
#include <cstring>
#include <thread>

namespace
{
constexpr int Lanes = 8;
using Vector = float __attribute__((vector_size(Lanes * sizeof(float))));
// What fits the registers, and what fits the nearest caches.
constexpr int RowsAtOnce = 3;
constexpr int ColumnsAtOnce = 4;
constexpr int RowsInPiece = 256;
constexpr int ColumnsInPiece = 256;
constexpr int MostThreads = 4;       // the others are for whoever uses the program
constexpr double WorthAThread = 5e7; // multiplications: a few milliseconds

FOR_EACH_PROCESSOR void multiplyPiece(const float *const *a, int rows, const float *const *b, int columns,
                                      qsizetype length, float *products)
{
    for (int column = 0; column < columns; column += ColumnsAtOnce) {
        const float *right[ColumnsAtOnce];
        for (int j = 0; j < ColumnsAtOnce; ++j)
            right[j] = b[std::min(column + j, columns - 1)];
        for (int row = 0; row < rows; row += RowsAtOnce) {
            const float *left[RowsAtOnce];
            for (int i = 0; i < RowsAtOnce; ++i)
                left[i] = a[std::min(row + i, rows - 1)];
            Vector sums[RowsAtOnce][ColumnsAtOnce] = {};
            for (qsizetype k = 0; k < length; k += Lanes) {
                Vector x[RowsAtOnce];
#pragma GCC unroll 3
                for (int i = 0; i < RowsAtOnce; ++i)
                    std::memcpy(&x[i], left[i] + k, sizeof(Vector));
#pragma GCC unroll 4
                for (int j = 0; j < ColumnsAtOnce; ++j) {
                    Vector y;
                    std::memcpy(&y, right[j] + k, sizeof(Vector));
#pragma GCC unroll 3
                    for (int i = 0; i < RowsAtOnce; ++i)
                        sums[i][j] += x[i] * y;
                }
            }
            for (int i = 0; i < std::min(RowsAtOnce, rows - row); ++i) {
                for (int j = 0; j < std::min(ColumnsAtOnce, columns - column); ++j) {
                    const Vector &sum = sums[i][j];
                    products[(row + i) * ColumnsInPiece + column + j] =
                        ((sum[0] + sum[4]) + (sum[1] + sum[5])) + ((sum[2] + sum[6]) + (sum[3] + sum[7]));
                }
            }
        }
    }
}
} // namespace

FaceMatrix::FaceMatrix(qsizetype length) : m_length(length), m_stride((length + Lanes - 1) / Lanes * Lanes) {}

bool FaceMatrix::append(const QList<float> &print)
{
    if (m_length == 0)
        *this = FaceMatrix(print.size());
    const bool isSound = std::all_of(print.begin(), print.end(), [](float value) { return std::abs(value) <= 1000; });
    if (print.isEmpty() || print.size() != m_length || !isSound)
        return false;
    m_values.insert(m_values.end(), print.begin(), print.end());
    m_values.resize(m_values.size() + size_t(m_stride - m_length));
    return true;
}

float FaceMatrix::product(int a, int b) const
{
    return dotProduct(row(a), row(b), m_stride);
}

FaceMatrix::Rows FaceMatrix::rows() const
{
    Rows rows;
    for (int i = 0; i < count(); ++i)
        rows.push_back(row(i));
    return rows;
}

void FaceMatrix::dots(const Rows &a, const Rows &b, const Piece &piece) const
{
    if (a.empty() || b.empty())
        return;
    const double work = double(a.size()) * double(b.size()) * double(m_stride);
    const int threads =
        work < WorthAThread ? 1 : std::clamp(int(std::thread::hardware_concurrency()) / 2, 1, MostThreads);
    // Few rows are shared out too.
    const int height = std::clamp(int(a.size()) / threads + 1, 1, RowsInPiece);
    const int pieces = (int(a.size()) + height - 1) / height;
    Threads::parallel(pieces, threads, [&](int index) {
        const int first = index * height;
        const int rows = std::min(height, int(a.size()) - first);
        std::vector<float> products(size_t(rows) * ColumnsInPiece);
        for (int column = 0; column < int(b.size()); column += ColumnsInPiece) {
            const int columns = std::min(ColumnsInPiece, int(b.size()) - column);
            multiplyPiece(&a[size_t(first)], rows, &b[size_t(column)], columns, m_stride, products.data());
            for (int row = 0; row < rows; ++row)
                piece(first + row, column, {&products[size_t(row) * ColumnsInPiece], size_t(columns)});
        }
    });
}
