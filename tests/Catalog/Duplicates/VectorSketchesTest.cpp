#include "Catalog/Duplicates/VectorSketches.h"

#include "Photos/DotProduct.h"

#include <QRandomGenerator>
#include <gtest/gtest.h>

TEST(VectorSketchesTest, NeverSayLessAndSeldomMuchMore)
{
    constexpr int Count = 300, Length = 200, Themes = 30;
    QRandomGenerator random(5);
    const auto any = [&](int length) {
        QList<float> vector;
        for (int i = 0; i < length; ++i)
            vector << float(random.generateDouble() - 0.5);
        return vector;
    };
    QList<QList<float>> themes, vectors;
    for (int i = 0; i < Themes; ++i)
        themes << any(Length);
    for (int i = 0; i < Count; ++i) {
        const QList<float> shares = any(Themes);
        QList<float> vector = any(Length);
        for (int k = 0; k < Length; ++k) {
            for (int theme = 0; theme < Themes; ++theme)
                vector[k] += shares[theme] * themes[theme][k];
        }
        vectors << normalized(vector);
    }
    FaceMatrix::Rows rows;
    for (const QList<float> &vector : std::as_const(vectors))
        rows.push_back(vector.constData());
    const VectorSketches sketches(rows, Length);
    double more = 0;
    for (int a = 0; a < Count; ++a) {
        for (int b = 0; b < Count; ++b) {
            const float own = dotProduct(vectors[a], vectors[b]), sketched = sketches.all().product(a, b);
            ASSERT_GE(sketched, own);
            more += sketched - own;
        }
    }
    EXPECT_LT(more / (Count * Count), 0.2);
}

TEST(VectorSketchesTest, FewVectorsOrEqualOnesHaveSketchesToo)
{
    const QList<float> one{1, 0}, other{0, 1};
    const VectorSketches sketches({one.constData(), one.constData(), other.constData()}, 2);
    EXPECT_NEAR(sketches.all().product(0, 1), 1, 0.01);
    EXPECT_NEAR(sketches.all().product(0, 2), 0, 0.01);
}
