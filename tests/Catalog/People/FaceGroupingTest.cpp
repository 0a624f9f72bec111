#include "Catalog/People/FaceGrouping.h"
#include "Catalog/People/Crowd.h"

#include <QMap>
#include <gtest/gtest.h>

namespace
{
using Face = FaceGrouping::Face;

struct Case {
    QList<QList<float>> prints;
    std::vector<Face> faces;
};

std::vector<Face> grouped(const Case &test, float limit = 0.42f)
{
    FaceMatrix prints;
    for (const QList<float> &print : test.prints)
        EXPECT_TRUE(prints.append(print));
    FaceGrouping grouping(prints, test.faces, limit);
    EXPECT_TRUE(grouping.run());
    return grouping.faces();
}

QList<int> personsOf(const std::vector<Face> &faces)
{
    QMap<int, int> names; // counted in the order in which they come
    QList<int> persons;
    for (const Face &face : faces)
        persons << *names.insert(face.person, names.value(face.person, int(names.size()) + 1));
    return persons;
}

// Seven faces of which one more or less joins the others, depending on the limit.
const Case Seven{{{1, 0, 0}, {.8f, .6f, 0}, {1, 0, 0}, {0, 1, 0}, {.6f, .8f, 0}, {0, 0, 1}, {.5f, 0, .8660254f}},
                 {{1, .10}, {2, .09}, {1, .08}, {3, .07}, {4, .06}, {5, .05}, {6, .04}}};
} // namespace

TEST(FaceGrouping, LargestFacesComeFirstAndNobodyIsInAPhotoTwice)
{
    const auto faces = grouped(Seven);
    EXPECT_EQ(personsOf(faces), (QList<int>{1, 1, 2, 3, 3, 4, 4}));
    const QList<float> confidence{1, .8f, 1, 1, .8f, 1, .866f};
    for (int i = 0; i < 7; ++i)
        EXPECT_NEAR(faces[size_t(i)].confidence, confidence[i], 0.001);
    const auto generous = grouped(Seven, .29f);
    EXPECT_EQ(generous[3].person, generous[0].person);
}

TEST(FaceGrouping, AFaceJoinsFromTheLimitOn)
{
    const float limit = 0.5f;
    for (const auto &[product, joins] : {std::pair(0.5f, true), std::pair(0.49f, false)}) {
        const auto faces = grouped({{{1, 0}, {product, std::sqrt(1 - product * product)}}, {{1, .2}, {2, .1}}}, limit);
        EXPECT_EQ(faces[0].person == faces[1].person, joins) << product;
    }
}

TEST(FaceGrouping, WhatTheUserSaidStays)
{
    // The second one looks like the first, but was given to somebody else.
    Case test{{{1, 0, 0}, {1, 0, 0}, {.99f, .141f, 0}}, {{1, .3, 0, true}, {2, .2, 1, true}, {3, .1, 1, false}}};
    const auto faces = grouped(test);
    EXPECT_EQ(faces[0].person, 0);
    EXPECT_EQ(faces[1].person, 1);
    EXPECT_EQ(faces[2].person, 0) << "persons with few faces are looked at again";
}

TEST(FaceGrouping, APhotoWithFacesThatHaveNoPrintCounts)
{
    FaceMatrix prints;
    ASSERT_TRUE(prints.append({1, 0}) && prints.append({1, 0}));
    FaceGrouping grouping(prints, {{1, .2, 0, true}, {2, .1}}, 0.42f);
    grouping.note(2, 0);
    ASSERT_TRUE(grouping.run());
    EXPECT_NE(grouping.faces()[1].person, 0);
}

// A crowd in several blocks, that comes at once and in ten imports.
TEST(FaceGrouping, FindsThePeopleOfACrowd)
{
    for (const int imports : {1, 10}) {
        Crowd crowd(7);
        QList<QList<float>> people;
        for (int i = 0; i < 80; ++i)
            people << crowd.anyone();
        Case test;
        QList<int> truth;
        for (int photo = 1; photo <= 1600; ++photo) {
            truth << crowd.pick(int(people.size()));
            test.prints << crowd.again(people[truth.last()]);
            test.faces.push_back({photo, double(crowd.pick(1000))});
        }
        // The rest waits for its import.
        std::vector<Face> faces;
        for (int part = 1; part <= imports; ++part) {
            const size_t count = test.faces.size() * size_t(part) / size_t(imports);
            for (size_t i = faces.size(); i < count; ++i)
                faces.push_back(test.faces[i]);
            faces = grouped({test.prints.first(qsizetype(count)), faces});
        }
        QMap<std::pair<int, int>, int> pairs;
        for (qsizetype i = 0; i < truth.size(); ++i)
            ++pairs[{truth[i], faces[size_t(i)].person}];
        EXPECT_LE(pairs.size(), people.size() + 2) << imports;
    }
}

TEST(FaceGrouping, StopsWhenAsked)
{
    FaceMatrix prints;
    ASSERT_TRUE(prints.append({1, 0}));
    FaceGrouping grouping(prints, {{1, .2}}, 0.42f);
    std::stop_source stop;
    stop.request_stop();
    EXPECT_FALSE(grouping.run(stop.get_token()));
}

TEST(FaceMatrix, MultipliesAllWithAllAndTakesOnlySoundPrints)
{
    Crowd crowd(3, 13);
    FaceMatrix matrix;
    for (int i = 0; i < 517; ++i)
        ASSERT_TRUE(matrix.append(crowd.anyone()));
    EXPECT_FALSE(matrix.append({1, 2}));
    EXPECT_FALSE(matrix.append(QList<float>(13, std::numeric_limits<float>::quiet_NaN())));
    const FaceMatrix::Rows all = matrix.rows(), some(all.begin() + 3, all.begin() + 20);
    std::vector<int> seen(some.size());
    matrix.dots(some, all, [&](int row, int first, std::span<const float> products) {
        EXPECT_EQ(seen[size_t(row)], first);
        for (size_t i = 0; i < products.size(); ++i)
            EXPECT_NEAR(products[i], matrix.product(row + 3, first + int(i)), 1e-5);
        seen[size_t(row)] += int(products.size());
    });
    EXPECT_EQ(seen, std::vector<int>(some.size(), 517));
}
