#pragma once

#include <QList>
#include <functional>
#include <span>
#include <vector>

// Identity prints of one length. Their products say how alike two faces are: 1 for the same picture.
class FaceMatrix
{
public:
    using Rows = std::vector<const float *>;

    FaceMatrix() = default;
    explicit FaceMatrix(qsizetype length);

    // Without a length, the first print sets it. One of another length, or with numbers that aren't finite, isn't
    // taken.
    bool append(const QList<float> &print);
    void reserve(qsizetype count) { m_values.reserve(size_t(count * m_stride)); }
    qsizetype length() const { return m_length; }
    int count() const { return m_stride ? int(m_values.size() / m_stride) : 0; }
    const float *row(int index) const { return m_values.data() + qsizetype(index) * m_stride; }
    float product(int a, int b) const;

    // Valid until the next append().
    Rows rows() const;
    // Multiplies each row of `a` with all of `b`, and hands the products on in pieces: those with b[first] and the
    // next ones. A row's pieces come in order and on one thread, those of other rows may come at the same time.
    using Piece = std::function<void(int row, int first, std::span<const float> products)>;
    void dots(const Rows &a, const Rows &b, const Piece &piece) const;

private:
    qsizetype m_length = 0;
    qsizetype m_stride = 0; // with zeros at the end, for whole vector instructions
    std::vector<float> m_values;
};
