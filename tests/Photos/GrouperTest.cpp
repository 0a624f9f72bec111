#include "Photos/Grouper.h"

#include <cmath>
#include <gmock/gmock.h>

namespace
{
constexpr GroupingParams Usual;

struct Shot {
    double score = 70;
    std::optional<double> time = 0;
    double angle = 0; // of its embedding: neighbours are similar when their angles are
    std::optional<double> sharpness = 80;
    QStringList reasons = {};
    std::optional<double> subject = {}; // sharpness of a clear face
    int person = 0;                     // whose portrait it is
};

PhotoList judged(const QList<Shot> &shots, bool diversity = true, const GroupingParams &params = Usual)
{
    PhotoList photos;
    Embeddings embeddings;
    for (const Shot &shot : shots) {
        Photo photo;
        photo.id = QString::number(photos.size());
        photo.analyzed = true;
        photo.baseScore = shot.score;
        photo.capturedAt = shot.time;
        photo.scores.sharpness = shot.sharpness;
        photo.baseReasons = shot.reasons;
        photo.subjectStrength = shot.subject ? 1 : 0;
        photo.subjectSharpness = shot.subject;
        if (!std::isnan(shot.angle))
            embeddings.insert(photo.id, {float(std::cos(shot.angle)), float(std::sin(shot.angle))});
        if (shot.person) {
            Face face;
            face.rect = {0.4, 0.4, 0.2, 0.2};
            face.identity = QList<float>(8);
            (*face.identity)[shot.person] = 1;
            photo.faces = {face};
        }
        photos.append(photo);
    }
    Grouper::apply(photos, embeddings, params, diversity);
    return photos;
}

QList<qint64> groups(const PhotoList &photos)
{
    QList<qint64> numbers;
    for (const Photo &photo : photos)
        numbers << photo.groupID.value_or(0);
    return numbers;
}

QString verdict(const Photo &photo)
{
    return photo.categoryText() + u' ' + QString::number(photo.groupRank.value_or(0)) + u' ' + photo.reasons.join(u',');
}
} // namespace

TEST(Grouper, EndsABurstWhereTimeOrLikenessBreaks)
{
    const double none = NAN;
    const double cut = std::acos(0.86);
    struct Case {
        const char *what;
        QList<Shot> shots;
        QList<qint64> groups;
    };
    const Case cases[] = {
        {"20 seconds join, more don't", {{.time = 0}, {.time = 20}, {.time = 40.5}}, {1, 1, 2}},
        {"without a time, likeness alone counts", {{.time = 0}, {.time = {}}, {.time = 900}}, {1, 1, 1}},
        {"unlike neighbours part", {{.angle = 0}, {.angle = cut - 0.001}, {.angle = 2 * cut + 0.01}}, {1, 1, 2}},
        {"a slow drift is cut", {{.angle = 0}, {.angle = .5}, {.angle = 1}, {.angle = 1.5}}, {1, 1, 2, 2}},
        {"no embedding: alone, and so is the next", {{}, {.angle = none}, {}, {}}, {1, 2, 3, 3}},
    };
    for (const Case &test : cases)
        EXPECT_EQ(groups(judged(test.shots)), test.groups) << test.what;
}

TEST(Grouper, JudgesByBurstRankAndReasons)
{
    struct Case {
        const char *what;
        QList<Shot> shots;
        QStringList verdicts;
    };
    const QString blurry = QStringLiteral("blurry");
    const Case cases[] = {
        {"alone", {{.score = 55}}, {QStringLiteral("best 1 ")}},
        {"alone, too weak for best", {{.score = 54.9}}, {QStringLiteral("maybe 1 ")}},
        {"alone, weak", {{.score = 34.9}}, {QStringLiteral("worst 1 low overall score")}},
        {"a reason speaks louder than the score",
         {{.score = 90, .reasons = {blurry}}, {.score = 60}},
         {QStringLiteral("worst 1 blurry"), QStringLiteral("maybe 2 ")}},
        {"a moment without a faultless shot is left to the user",
         {{.score = 20, .reasons = {blurry}}, {.score = 30, .reasons = {blurry}}},
         {QStringLiteral("worst 2 blurry"), QStringLiteral("maybe 1 blurry")}},
        {"so is what may be meant, alone",
         {{.score = 30, .reasons = {"eyes closed"}}, {.time = 100, .reasons = {"underexposed"}}},
         {QStringLiteral("maybe 1 eyes closed"), QStringLiteral("maybe 1 underexposed")}},
        {"and in all frames of a burst",
         {{.score = 30, .reasons = {"underexposed"}},
          {.score = 29, .reasons = {"underexposed"}},
          {.score = 20, .reasons = {blurry, "underexposed"}}},
         {{"maybe 1 underexposed"}, {"maybe 2 underexposed"}, {"worst 3 blurry,underexposed"}}},
        {"but not where another frame does without",
         {{.score = 80, .reasons = {"underexposed"}}, {.score = 70, .reasons = {"underexposed"}}, {.score = 65}},
         {{"worst 1 underexposed"}, {"worst 2 underexposed"}, {"maybe 3 "}}},
        {"nor do the others lose against one that is rejected",
         {{.score = 80, .reasons = {"eyes closed"}}, {.score = 60, .sharpness = 40}, {.score = 50}},
         {{"maybe 1 eyes closed"},
          {"worst 3 softer than similar shots"},
          {"worst 2 clearly beaten by a similar shot"}}},
        {"but no blur", {{.reasons = {blurry}}}, {QStringLiteral("worst 1 blurry")}},
        {"20 points behind is still maybe",
         {{.score = 60}, {.score = 80}, {.score = 59.9}},
         {QStringLiteral("maybe 2 "), QStringLiteral("best 1 best of 3"),
          QStringLiteral("worst 3 clearly beaten by a similar shot")}},
        {"the best stays the best when it beats all others",
         {{.score = 80}, {.score = 50}, {.score = 50}},
         {{"best 1 best of 3"},
          {"worst 2 clearly beaten by a similar shot"},
          {"worst 3 clearly beaten by a similar shot"}}},
        {"two are too few to be beaten", {{.score = 80}, {.score = 40}}, {{"best 1 best of 2"}, {"maybe 2 "}}},
        {"equal scores keep their order", {{.score = 70}, {.score = 70}}, {{"best 1 best of 2"}, {"maybe 2 "}}},
        {"softer than the sharpest by 30",
         {{.sharpness = 80}, {.score = 69, .sharpness = 49.9}, {.score = 69, .sharpness = 50}},
         {{"best 1 best of 3"}, {"worst 3 softer than similar shots"}, {"maybe 2 "}}},
        {"not softer by less",
         {{.sharpness = 74}, {.score = 69, .sharpness = 45}},
         {{"best 1 best of 2"}, {"maybe 2 "}}},
        {"a sharp background doesn't beat a face",
         {{.score = 60, .sharpness = 35, .subject = 35},
          {.score = 90, .sharpness = 95},
          {.score = 62, .sharpness = 36, .subject = 36}},
         {{"maybe 3 "}, {"maybe 2 no face visible, unlike similar shots"}, {"best 1 best of 3"}}},
        {"the bar is the middle of all bursts' best",
         {{.score = 70, .time = 0}, {.score = 65, .time = 100}, {.score = 72, .time = 200}},
         {{"best 1 "}, {"maybe 1 "}, {"best 1 "}}},
    };
    for (const Case &test : cases) {
        QStringList verdicts;
        for (const Photo &photo : judged(test.shots))
            verdicts << verdict(photo);
        EXPECT_EQ(verdicts, test.verdicts) << test.what;
    }
}

TEST(Grouper, KeepsAShotOfEachPersonInARowOfPortraits)
{
    const PhotoList row = judged({{.score = 90, .person = 1},
                                  {.score = 40, .person = 1},
                                  {.score = 45, .person = 2},
                                  {.score = 40, .person = 2},
                                  {.score = 20, .reasons = {"eyes closed"}, .person = 3},
                                  {.score = 20, .reasons = {"blurry"}, .person = 4}});
    QString categories;
    for (const Photo &photo : row)
        categories += photo.categoryText().front();
    EXPECT_EQ(categories, QStringLiteral("bwmwmw"));
    EXPECT_EQ(verdict(row[2]), QStringLiteral("maybe 2 "));
}

TEST(Grouper, MissesAFaceOnlyWithoutDiversity)
{
    const QList<Shot> shots = {{.subject = 60}, {.score = 69}};
    EXPECT_EQ(judged(shots, true)[1].scores.overall, 69);
    const PhotoList plain = judged(shots, false);
    EXPECT_DOUBLE_EQ(*plain[1].scores.overall, 69 * 0.9);
    EXPECT_EQ(verdict(plain[1]), QStringLiteral("maybe 2 no face visible, unlike similar shots"));
}

TEST(Grouper, LeavesOthersAloneAndRepeatsItself)
{
    PhotoList photos = judged({{.score = 80}, {.score = 50}});
    Photo unseen;
    unseen.id = QStringLiteral("new");
    unseen.groupID = 7;
    unseen.reasons = {QStringLiteral("kept")};
    photos.append(unseen);
    const Embeddings embeddings = {{QStringLiteral("0"), {1, 0}}, {QStringLiteral("1"), {1, 0}}};
    Grouper::apply(photos, embeddings, Usual, true);
    Grouper::apply(photos, embeddings, Usual, true);
    EXPECT_EQ(groups(photos), (QList<qint64>{1, 1, 7}));
    EXPECT_EQ(photos[2].reasons, QStringList{QStringLiteral("kept")});
    EXPECT_EQ(verdict(photos[0]), QStringLiteral("best 1 best of 2"));
}
