#include "Engine/Taste/NativeTaste.h"
#include "Engine/Taste/TasteInfo.h"
#include "Engine/Taste/TasteModel.h"
#include "Files/DatabaseWriter.h"
#include "Platform/System/Files.h"

#include <QTemporaryDir>
#include <cmath>
#include <gtest/gtest.h>
#include <numeric>
#include <random>

namespace
{
using namespace TasteFit;
using Sample = TasteSamples::Sample;

Sample sample(int folder, int burst, int flag, int rating, const QList<float> &embedding = {1, 0})
{
    return {embedding, 10 * flag + rating, flag, rating, {folder, burst, -1}};
}

Indices indicesOf(const Samples &samples)
{
    Indices all(samples.size());
    std::iota(all.begin(), all.end(), 0);
    return all;
}

// Photos with many bright first numbers please; bursts of four, some flagged, some with stars.
Samples madeUp(int count, int length, unsigned seed = 3)
{
    std::mt19937 random(seed);
    std::normal_distribution<float> normal;
    Samples samples;
    for (int i = 0; i < count; ++i) {
        QList<float> embedding(length);
        for (float &value : embedding)
            value = normal(random) * 0.3F;
        const float liking = embedding[0] + embedding[1] + 0.1F * normal(random);
        const int flag = i % 3 ? 0 : liking > 0 ? 1 : -1;
        samples << sample(i % 2, i / 4, flag, flag ? 0 : std::clamp(3 + int(liking * 4), 1, 5), embedding);
    }
    return samples;
}

// The slope of the loss, row by row as the rules state it: it vanishes only at the best coefficients.
double slope(const Samples &samples, const QList<double> &w, double C, double crossShare)
{
    struct Row {
        QList<double> x;
        int label;
        double weight;
    };
    const QList<Pair> near = pairs(samples, indicesOf(samples));
    const QList<Pair> far = crossPairs(samples, indicesOf(samples));
    const int singles = int(std::count_if(samples.begin(), samples.end(), [](const Sample &s) { return s.flag; }));
    const double single = 0.5 / singles;
    const double pair = 0.5 / double(near.size());
    const double cross = double(near.size()) * pair * crossShare / double(far.size());
    QList<Row> rows;
    const auto addPair = [&](const Pair &p, double weight) {
        Row row{{}, 1, weight / 2}, opposite{{}, 0, weight / 2};
        for (int i = 0; i < samples[0].embedding.size(); ++i) {
            row.x << double(samples[p.better].embedding[i]) - double(samples[p.worse].embedding[i]);
            opposite.x << -row.x.last();
        }
        rows << Row{row.x << 0, 1, weight / 2} << Row{opposite.x << 0, 0, weight / 2};
    };
    for (const Pair &p : near)
        addPair(p, pair);
    for (const Pair &p : far)
        addPair(p, cross);
    for (const Sample &s : samples) {
        if (s.flag)
            rows << Row{QList<double>(s.embedding.begin(), s.embedding.end()) << 1, s.flag > 0, single};
    }
    QList<double> gradient;
    for (double value : w)
        gradient << value / C;
    for (const Row &row : rows) {
        const double z = std::inner_product(row.x.begin(), row.x.end(), w.begin(), 0.0);
        const double pull = (1 / (1 + std::exp(-z)) - row.label) * row.weight * double(rows.size());
        for (int i = 0; i < w.size(); ++i)
            gradient[i] += pull * row.x[i];
    }
    return std::sqrt(std::inner_product(gradient.begin(), gradient.end(), gradient.begin(), 0.0));
}
} // namespace

TEST(TasteFit, FindsTheBestCoefficients)
{
    const Samples samples = madeUp(700, 5);
    for (double C : {0.1, 10.0}) {
        const auto w = Problem(samples, indicesOf(samples), 0.6).fit(C);
        ASSERT_TRUE(w);
        EXPECT_LT(slope(samples, *w, C, 0.6), 1e-3) << C;
        EXPECT_GT(w->at(0), std::abs(w->at(3)) * 3);
    }
    const Samples liked = {sample(0, 1, 1, 0), sample(0, 2, 1, 0)};
    EXPECT_FALSE(Problem(liked, indicesOf(liked), 0.6).fit(1));
}

TEST(TasteFit, PairsAndFoldsKeepToBursts)
{
    const Samples samples = {sample(0, 1, 1, 4), sample(0, 1, 0, 2), sample(0, 2, 0, 4), sample(0, 2, -1, 3),
                             sample(1, 2, 0, 1)};
    const Indices all = indicesOf(samples);
    EXPECT_EQ(pairs(samples, all), (QList<Pair>{{0, 1}, {2, 3}}));
    EXPECT_EQ(crossPairs(samples, all), (QList<Pair>{{2, 1}}));

    Samples seven;
    for (int burst = 0; burst < 7; ++burst)
        seven << sample(0, burst, 1, 0) << sample(0, burst, 0, 0);
    // The bursts are shuffled to 6 3 1 5 4 0 2.
    EXPECT_EQ(makeFolds(seven, indicesOf(seven), 3),
              (QList<Indices>{{2, 3, 6, 7, 12, 13}, {8, 9, 10, 11}, {0, 1, 4, 5}}));
}

TEST(TasteFit, ThinsCrossPairsEvenly)
{
    // 3001 pairs: one photo with five stars and one burst of 3001 with one star.
    Samples samples = {sample(0, 1, 0, 5)};
    for (int i = 0; i < 3001; ++i)
        samples << sample(0, 2, 0, 1);
    const QList<Pair> pairs = crossPairs(samples, indicesOf(samples));
    ASSERT_EQ(pairs.size(), 1500);
    for (int i = 0; i < 1500; ++i)
        ASSERT_EQ(pairs[i].worse, 1 + int(i * (3001 / 1500.0)));
}

TEST(TasteFit, FindsCrossPairsWithoutComparingAllPhotos)
{
    Samples samples = madeUp(300, 2);
    QList<Pair> all;
    for (int folder : {0, 1}) {
        for (int a = 0; a < samples.size(); ++a) {
            for (int b = 0; b < samples.size(); ++b) {
                const Sample &better = samples[a];
                const Sample &worse = samples[b];
                if (better.group.folder == folder && worse.group.folder == folder && better.group != worse.group &&
                    worse.rating > 0 && better.rating - worse.rating >= 2)
                    all << Pair{a, b};
            }
        }
    }
    const QList<Pair> found = crossPairs(samples, indicesOf(samples));
    ASSERT_EQ(found.size(), 1500);
    for (qsizetype i = 0; i < found.size(); ++i)
        ASSERT_EQ(found[i], all[qsizetype(double(i) * (double(all.size()) / 1500))]);

    while (samples.size() < 100'000) // a minute's work for who compares all
        samples += samples;
    EXPECT_EQ(crossPairs(samples, indicesOf(samples)).size(), 1500);
}

TEST(TasteFit, AccuracyCountsEveryPairOfAFolder)
{
    Samples samples = madeUp(300, 3);
    for (int i = 0; i < 300; i += 5)
        samples[i].embedding = samples[0].embedding; // equal values are wrong
    const QList<double> w = {1, 0.5, -0.2, 3};
    for (const Within within : {Within::Group, Within::Folder}) {
        Accuracy plain;
        for (const Sample &a : samples) {
            for (const Sample &b : samples) {
                const bool together = within == Within::Group ? a.group == b.group : a.group.folder == b.group.folder;
                if (!together || a.preference <= b.preference)
                    continue;
                const auto value = [](const Sample &s) {
                    return s.embedding[0] + 0.5F * s.embedding[1] - 0.2F * s.embedding[2];
                };
                ++plain.all;
                plain.correct += a.embedding != b.embedding && value(a) > value(b);
            }
        }
        const Accuracy quick = pairAccuracy(samples, w, indicesOf(samples), within);
        EXPECT_EQ(quick.all, plain.all);
        EXPECT_EQ(quick.correct, plain.correct);
    }
}

TEST(TasteSamples, RejectsBesideSomethingBetterAreRedundant)
{
    TasteSamples decisions{{sample(0, 1, -1, 0), sample(0, 1, 1, 0), sample(0, 2, -1, 1), sample(0, 2, 0, 2),
                            sample(0, 3, -1, 1), sample(0, 3, 0, 1), sample(0, 4, -1, 0), sample(0, 4, -1, 3)}};
    decisions.markRedundantRejects();
    QList<int> flags;
    for (const Sample &s : std::as_const(decisions.samples))
        flags << s.flag;
    EXPECT_EQ(flags, (QList<int>{0, 1, 0, 0, -1, 0, -1, -1}));
}

namespace
{
struct Training : testing::Test {
    QTemporaryDir home;
    DatabaseWriter databases;
    QString folder = home.path() + QStringLiteral("/photos");
    QString models = home.path() + QStringLiteral("/taste");

    void store(const Samples &samples, const QString &source = QStringLiteral("user"))
    {
        ASSERT_TRUE(Files::makeFolder(folder));
        const auto write = [&](SQLiteDB::Transaction &transaction) {
            for (const Sample &s : samples) {
                const QString name = source + QString::number(number++);
                transaction.exec(QStringLiteral("INSERT INTO photos (filename, analyzed, embedding, group_id) "
                                                "VALUES (?, 1, ?, ?)"),
                                 {name, s.embedding, s.group.burst});
                const QString flag = s.flag > 0 ? QStringLiteral("pick") : QStringLiteral("reject");
                transaction.exec(QStringLiteral("INSERT INTO decisions (filename, flag, rating, source, rating_source) "
                                                "VALUES (?, ?, ?, ?, ?)"),
                                 {name, s.flag ? SQLiteDB::Value(flag) : SQLiteDB::Value(), s.rating, source, source});
            }
        };
        ASSERT_TRUE(databases.writeAndWait(folder, write));
    }
    int number = 0;
};
} // namespace

TEST_F(Training, LearnsTheSameModelEveryTime)
{
    store(madeUp(300, 30));
    store(madeUp(40, 30), QStringLiteral("suggested"));
    store({sample(0, 900, 1, 0, {1, 2}), sample(0, 901, 1, 0, QList<float>(30, NAN))}); // of another model
    QJsonObject report = NativeTaste(models).train({folder}, true);
    EXPECT_EQ(report["status"], "ok");
    EXPECT_EQ(report["labels"], 300);
    EXPECT_GT(report["accuracy"].toDouble(), 0.8);
    EXPECT_EQ(TasteInfo::read(models)->weight, 0.3);
    const auto coefficients = TasteModel::readCoef(models);
    ASSERT_EQ(coefficients->size(), 31);

    QJsonObject again = NativeTaste(models).train({folder}, true);
    EXPECT_EQ(TasteModel::readCoef(models), coefficients);
    for (const QString &key : {QStringLiteral("trained_at"), QStringLiteral("seconds")}) {
        report.remove(key);
        again.remove(key);
    }
    EXPECT_EQ(again, report);
    const NativeTaste::Settings plain{.crossShare = 0, .redundantRejects = false};
    EXPECT_GT(NativeTaste(models, plain).train({folder}, false)["rejects"].toInt(), report["rejects"].toInt());
}

TEST_F(Training, LearnsFromStarsAlone)
{
    Samples rated = madeUp(60, 6);
    for (int i = 0; i < rated.size(); ++i) {
        const int stars = std::clamp(3 + int((rated[i].embedding[0] + rated[i].embedding[1]) * 4), 1, 5);
        rated[i] = sample(0, i, 0, stars, rated[i].embedding); // no two photos of one burst
    }
    store(rated);
    const QJsonObject report = NativeTaste(models).train({folder}, true);
    EXPECT_EQ(report["status"], "ok");
    EXPECT_GT(report["accuracy"].toDouble(), 0.75);
}

TEST_F(Training, APictureInSeveralFoldersWasDecidedOnOnce)
{
    const QStringList folders{folder, home.path() + QStringLiteral("/backup"), home.path() + QStringLiteral("/copies")};
    const Samples own = madeUp(60, 4);
    Samples confirmed;
    for (const Sample &made : madeUp(40, 4, 5))
        confirmed << sample(0, made.group.burst, 0, std::max(made.rating, 1), made.embedding);
    store(own);
    store(confirmed, QStringLiteral("confirmed"));
    folder = folders[1];
    store(own);
    folder = folders[2];
    store(confirmed); // as their files tell
    EXPECT_EQ(NativeTaste(models).train(folders, false)["labels"], 60);
    EXPECT_EQ(NativeTaste(models).train({folders[1]}, false)["labels"], 60);
}

TEST_F(Training, KeepsALargerModelWhileADriveIsAway)
{
    store(madeUp(60, 4));
    NativeTaste(models).train({folder}, true);
    const QString stamp = TasteModel::stamp(models);
    const QString away = home.path() + QStringLiteral("/away");
    const QString kept = folder;
    folder = home.path() + QStringLiteral("/few");
    store(madeUp(55, 4, 5));
    EXPECT_EQ(NativeTaste(models).train({folder, away}, true)["labels"], 60);
    EXPECT_EQ(TasteModel::stamp(models), stamp);
    EXPECT_EQ(NativeTaste(models).train({kept, folder, away}, true)["labels"], 115);

    // Without a folder away, fewer labels count.
    folder = home.path() + QStringLiteral("/fewer");
    store(madeUp(49, 4));
    const QJsonObject report = NativeTaste(models).train({folder}, true);
    EXPECT_EQ(report["status"], "not_enough_labels");
    EXPECT_EQ(report.size(), 9);
    EXPECT_FALSE(TasteModel::load(models));
}
