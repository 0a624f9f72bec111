/*
 * Checks how a taste model is saved, loaded, refused and weighed. It lives in a folder as a file
 * of raw floats with a JSON report beside it; an older NumPy archive can be read as well. The
 * helpers build such files byte by byte, so that damaged ones can be put in place of good ones.
 * Loading needs both a usable report and sound coefficients, so the tests spoil one while the
 * other is good.
 */
#include "Engine/Taste/TasteModel.h"

#include "Engine/Taste/TasteInfo.h"
#include "Platform/System/Files.h"

#include <QTemporaryDir>
#include <QtEndian>
#include <gtest/gtest.h>

namespace
{
// The labels just reach the minimum, so one less must be refused. The weight of 9 is there to be
// ignored: the loaded one follows from the accuracy.
const QJsonObject Report = {{"status", "ok"}, {"labels", 50}, {"accuracy", 0.6}, {"weight", 9}, {"min_labels", 50}};

QByteArray bytes(const QList<float> &values)
{
    return QByteArray(reinterpret_cast<const char *>(values.constData()), values.size() * 4);
}

// As NumPy writes it, behind the head of an archive.
QByteArray archive(int version, const QByteArray &kind, const QByteArray &shape, const QByteArray &values)
{
    const QByteArray header = "{'descr': '" + kind + "', 'fortran_order': False, 'shape': " + shape + ", }\n";
    // Version 1 of the format has a length of two bytes, version 2 one of four, lowest byte first.
    // Only the lowest is filled in, so the header must stay below 256 characters.
    QByteArray length(version == 1 ? 2 : 4, '\0');
    length[0] = char(header.size());
    return "PK..coef.npy" + QByteArray("\x93NUMPY") + char(version) + '\0' + length + header + values + "PK";
}

struct TasteModelTest : testing::Test {
    QTemporaryDir directory;
    // Built from directory, which therefore has to be declared first.
    QString path = directory.path() + QStringLiteral("/taste");

    void put(const QString &name, const QByteArray &content)
    {
        ASSERT_TRUE(Files::writeAtomically(path + u'/' + name, content));
    }
};
} // namespace

TEST_F(TasteModelTest, ComesBackAsSaved)
{
    EXPECT_EQ(TasteModel::stamp(path), "-,-,-");
    ASSERT_TRUE(TasteModel::save(path, QList<float>{0.5F, -2, 7}, Report));
    const auto model = TasteModel::load(path);
    ASSERT_TRUE(model);
    EXPECT_EQ(model->coef, (QList<float>{0.5F, -2}));
    // An accuracy of 0.6 is a fifth of the way from 0.55 to 0.8, and so gets a fifth of the full
    // weight of 0.3.
    EXPECT_NEAR(model->weight, 0.06, 1e-12);
    EXPECT_EQ(model->rawStd, 1);
    // 0.5 * 2 - 2 * 1. The last number saved, 7, is neither in coef nor in this value.
    EXPECT_EQ(model->rawValue({2, 1}), -1);
    EXPECT_FALSE(model->rawValue({2, 1, 3}));
    EXPECT_EQ(TasteInfo::read(path)->accuracy, 0.6);
    const QString stamp = TasteModel::stamp(path);
    // Three floats make 12 bytes. The middle file isn't written by save and stays a dash.
    EXPECT_TRUE(stamp.startsWith(QStringLiteral("12:")) && stamp.contains(QStringLiteral(",-,")))
        << stamp.toStdString();

    // Saving without coefficients also takes away the earlier ones, so no old model goes on beside
    // a new report.
    ASSERT_TRUE(TasteModel::save(path, {}, Report));
    EXPECT_FALSE(TasteModel::load(path));
    EXPECT_TRUE(TasteModel::stamp(path).startsWith(QStringLiteral("-,-,")));
}

TEST_F(TasteModelTest, RefusesWhatIsNoModel)
{
    ASSERT_TRUE(TasteModel::save(path, QList<float>{1, 2}, Report));
    for (const auto &[key, value] : {std::pair{"labels", QJsonValue(49)}, {"status", "not_enough_labels"}}) {
        QJsonObject report = Report;
        report[QLatin1StringView(key)] = value;
        ASSERT_TRUE(TasteModel::save(path, QList<float>{1, 2}, report));
        EXPECT_FALSE(TasteModel::load(path)) << key;
    }
    // The loop left a report that is refused. With a good one back, the failures below come from
    // the coefficients alone.
    ASSERT_TRUE(TasteModel::save(path, QList<float>{1, 2}, Report));
    put(QStringLiteral("model.f32"), "abc");
    EXPECT_FALSE(TasteModel::load(path));
    put(QStringLiteral("model.f32"), bytes({1, std::numeric_limits<float>::infinity(), 1}));
    EXPECT_FALSE(TasteModel::load(path));
}

TEST_F(TasteModelTest, ReadsOldArchivesWithinTheirBounds)
{
    ASSERT_TRUE(Files::makeFolder(path));
    const QByteArray values = bytes({1, 2, 3});
    const std::optional<QList<float>> all = QList<float>{1, 2, 3};
    // Four times 4611686018427387905 is 2^64 + 4, which wraps to 4 in 64 bits and would seem to
    // fit, so the count has to be checked before it is multiplied. The next number doesn't fit
    // into 64 bits at all. Thirty bytes end inside the header, and the replaced bytes make its
    // length reach far beyond the file.
    const struct {
        QByteArray file;
        std::optional<QList<float>> coefficients;
    } cases[] = {
        {archive(1, "<f4", "(3,)", values), all},
        {archive(2, "<f4", "(3,)", values), all},
        {archive(1, "<f8", "(3,)", values), {}},
        {archive(1, "<f4", "(1, 3)", values), {}},
        {archive(1, "<f4", "(4,)", values), {}},
        {archive(1, "<f4", "(4611686018427387905,)", values), {}},
        {archive(1, "<f4", "(99999999999999999999,)", values), {}},
        {archive(2, "<f4", "(3,)", values).first(30), {}},
        {archive(2, "<f4", "(3,)", values).replace(QByteArray("\0\0\0{", 4), "\xFF\xFF\xFF{"), {}},
        {"no archive", {}},
        {"\x93NUMPY", {}},
    };
    for (const auto &test : cases) {
        put(QStringLiteral("model.npz"), test.file);
        EXPECT_EQ(TasteModel::readCoef(path), test.coefficients) << test.file.toPercentEncoding().constData();
    }
}

TEST(TasteModel, WeighsByAccuracy)
{
    EXPECT_EQ(TasteModel::weightFor({}), 0);
    EXPECT_EQ(TasteModel::weightFor(0.55), 0);
    EXPECT_DOUBLE_EQ(TasteModel::weightFor(0.8), 0.3);
    // Beyond 0.8 the weight grows no further.
    EXPECT_DOUBLE_EQ(TasteModel::weightFor(0.95), 0.3);
}
