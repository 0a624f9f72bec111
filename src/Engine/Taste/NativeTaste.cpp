/*
 * Trains the taste model from the decisions in a set of folders and reports how well it orders
 * photos. train() gathers the samples, hands back the old report if too much is unreadable, and
 * otherwise measures, chooses and fits. The measuring is nested: validate() holds back bursts and
 * has bestC() choose a strength from the rest by holding back bursts again, so no accuracy comes
 * from photos that shaped the model. The model to be saved is then fitted to everything. A stop
 * request reaches each fit and is checked before anything is written.
 */
#include "Engine/Taste/NativeTaste.h"

#include "Engine/Taste/TasteModel.h"
#include "Photos/DotProduct.h"
#include "Platform/System/Threads.h"

#include <QDateTime>
#include <QElapsedTimer>
#include <QSet>
#include <QThread>
#include <algorithm>
#include <cmath>
#include <numeric>

namespace
{
using TasteFit::Accuracy;

// Rising, so that bestC(), which keeps the first of equals, prefers the smallest C: the one that
// holds the coefficients closest to zero.
constexpr double Strengths[] = {0.1, 0.3, 1, 3, 10}; // values of C that are tried
constexpr int StrengthCount = std::size(Strengths);

TasteFit::Indices without(const TasteFit::Indices &all, const TasteFit::Indices &fold)
{
    const QSet<int> left(fold.cbegin(), fold.cend());
    TasteFit::Indices rest;
    for (int i : all) {
        if (!left.contains(i))
            rest.append(i);
    }
    return rest;
}

// Adds up counts instead of averaging shares, so a fold weighs as much as it has pairs: 8 of 10
// and 1 of 2 make 9 of 12, which is 0.75 and not 0.65.
void add(Accuracy &sum, const Accuracy &more)
{
    sum.correct += more.correct;
    sum.all += more.all;
}

// Nothing compared is no accuracy at all, which differs from 0; json() turns it into null for the
// report.
std::optional<double> share(const Accuracy &accuracy)
{
    return accuracy.all > 0 ? std::optional(double(accuracy.correct) / double(accuracy.all)) : std::nullopt;
}

QJsonValue json(std::optional<double> value)
{
    return value ? QJsonValue(*value) : QJsonValue();
}

// The report of a model that knows more than can be learned now, because drives with decisions are missing.
std::optional<QJsonObject> keptModel(const QString &folder, const TasteSamples &decisions, qsizetype folders)
{
    if (decisions.unreadable == 0)
        return std::nullopt;
    const QJsonObject report = TasteModel::readReport(folder);
    // A report without a count gives -1, which any number of samples reaches, so the first
    // training isn't held up.
    const qint64 labels = report.value(QStringLiteral("labels")).toInteger(-1);
    if (decisions.samples.size() >= labels)
        return std::nullopt;
    qInfo("Taste: %d of %d folders unreadable, %d labels vs %d: model kept", decisions.unreadable, int(folders),
          int(decisions.samples.size()), int(labels));
    return report;
}

QJsonObject countsOf(const TasteFit::Samples &samples, qint64 groupPairs)
{
    const auto flagged = [&](int flag) {
        return qint64(std::count_if(samples.cbegin(), samples.cend(), [&](const auto &s) { return s.flag == flag; }));
    };
    QSet<int> folders;
    for (const auto &sample : samples)
        folders.insert(sample.group.folder);
    return {{QStringLiteral("labels"), qint64(samples.size())},
            {QStringLiteral("picks"), flagged(1)},
            {QStringLiteral("rejects"), flagged(-1)},
            {QStringLiteral("group_pairs"), groupPairs},
            {QStringLiteral("folders"), qint64(folders.size())},
            {QStringLiteral("min_labels"), TasteModel::leastLabels}};
}

// Something must be liked better than something else: within a burst, by flags, or by stars from burst to burst.
bool isEnough(const QJsonObject &counts, qsizetype starPairs)
{
    const auto count = [&](const char *key) { return counts.value(QLatin1StringView(key)).toInteger(); };
    return count("labels") >= TasteModel::leastLabels &&
           (count("group_pairs") > 0 || starPairs > 0 || (count("picks") > 0 && count("rejects") > 0));
}

// Mean and spread of the raw taste values that scoring will see.
void describeValues(QJsonObject &report, const TasteFit::Samples &samples, const QList<float> &weights)
{
    QList<double> values;
    for (const auto &sample : samples)
        values.append(dotProduct(sample.embedding, weights));
    const double count = double(values.size());
    const double mean = std::accumulate(values.cbegin(), values.cend(), 0.0) / count;
    const double squares = std::accumulate(values.cbegin(), values.cend(), 0.0, [&](double sum, double value) {
        return sum + (value - mean) * (value - mean);
    });
    const double spread = std::sqrt(squares / count);
    report.insert(QStringLiteral("raw_mean"), mean);
    // Equal values have no spread; 1 is stored instead, so the number stays above zero.
    report.insert(QStringLiteral("raw_std"), spread > 0 ? spread : 1.0);
}
} // namespace

QJsonObject NativeTaste::train(const QStringList &folders, bool save, const std::stop_token &stop) const
{
    QElapsedTimer clock;
    clock.start();
    TasteSamples decisions = TasteSamples::collect(folders);
    // The old report goes back before anything is trained or written, even if save is set.
    if (const auto kept = keptModel(m_folder, decisions, folders.size()))
        return *kept;
    if (m_settings.redundantRejects)
        decisions.markRedundantRejects();
    const Samples &samples = decisions.samples;
    Indices all(samples.size());
    std::iota(all.begin(), all.end(), 0);

    QJsonObject report = countsOf(samples, TasteFit::countPairs(samples, all));
    std::optional<QList<double>> model;
    // Without a share the fit leaves out pairs between bursts, so they mustn't count as something
    // to learn from either.
    const qsizetype starPairs = m_settings.crossShare > 0 ? TasteFit::crossPairs(samples, all).size() : 0;
    if (isEnough(report, starPairs)) {
        // A single burst gives one fold with nothing left to train on: validate() then compares
        // nothing, the accuracy is null and C falls to 0.1.
        const int folds = std::min(5, TasteFit::groupCount(samples, all));
        const Validation found = validate(samples, all, folds, stop);
        const double C = bestC(samples, all, folds, stop);
        model = TasteFit::Problem(samples, all, m_settings.crossShare).fit(C, stop);
        report.insert(QStringLiteral("accuracy"), json(share(found.folder)));
        report.insert(QStringLiteral("accuracy_pairs"), found.folder.all);
        report.insert(QStringLiteral("group_accuracy"), json(share(found.group)));
        report.insert(QStringLiteral("group_accuracy_pairs"), found.group.all);
        report.insert(QStringLiteral("C"), C);
        report.insert(QStringLiteral("weight"), TasteModel::weightFor(share(found.folder)));
    }
    // Has to come before the model is looked at: a stopped fit gives none either and would be
    // written down as too few labels.
    if (stop.stop_requested())
        return {};

    std::optional<QList<float>> coefficients;
    if (model) {
        coefficients = QList<float>(model->cbegin(), model->cend());
        // The last coefficient is the constant added to each photo; the raw values do without it.
        describeValues(report, samples, coefficients->first(coefficients->size() - 1));
        report.insert(QStringLiteral("status"), QStringLiteral("ok"));
        report.insert(QStringLiteral("trained_at"), double(QDateTime::currentMSecsSinceEpoch()) / 1000);
        // Counted from before the folders were read, in hundredths: 12,344 ms become 1234 and then
        // 12.34.
        report.insert(QStringLiteral("seconds"), std::round(double(clock.elapsed()) / 10) / 100);
    } else {
        // Starts again from the counts, so no accuracy or C stays in; the pairs are taken over
        // rather than counted twice.
        report = countsOf(samples, report.value(QStringLiteral("group_pairs")).toInteger());
        report.insert(QStringLiteral("status"), QStringLiteral("not_enough_labels"));
        report.insert(QStringLiteral("accuracy"), QJsonValue());
        report.insert(QStringLiteral("weight"), 0.0);
    }
    if (save) {
        if (const Result<void> saved = TasteModel::save(m_folder, coefficients, report); !saved)
            qWarning("Taste: the model can't be saved: %s", qUtf8Printable(saved.reason()));
    }
    return report;
}

// How well models order the photos of bursts that they haven't seen.
NativeTaste::Validation NativeTaste::validate(const Samples &samples, const Indices &indices, int folds,
                                              const std::stop_token &stop) const
{
    Validation result;
    for (const Indices &fold : TasteFit::makeFolds(samples, indices, folds)) {
        const Indices rest = without(indices, fold);
        const int inner = std::min(4, TasteFit::groupCount(samples, rest));
        // Choosing a strength takes two bursts, one to learn from and one to test. So it needs
        // three in all: of two, each fold leaves one, and both folds are passed over.
        if (inner < 2 || stop.stop_requested())
            continue;
        const double C = bestC(samples, rest, inner, stop);
        if (const auto model = TasteFit::Problem(samples, rest, m_settings.crossShare).fit(C, stop)) {
            add(result.folder, pairAccuracy(samples, *model, fold, TasteFit::Within::Folder));
            add(result.group, pairAccuracy(samples, *model, fold, TasteFit::Within::Group));
        }
    }
    return result;
}

double NativeTaste::bestC(const Samples &samples, const Indices &indices, int folds, const std::stop_token &stop) const
{
    const QList<Indices> parts = TasteFit::makeFolds(samples, indices, folds);
    QList<TasteFit::Problem> problems;
    for (const Indices &part : parts)
        problems.append(TasteFit::Problem(samples, without(indices, part), m_settings.crossShare));
    std::vector<Accuracy> found(size_t(folds * StrengthCount));
    // One task for each part and strength: task 13 is part 2 with strength 3, a C of 3. Each
    // writes to its own place, so no lock is needed, and a fit that gives nothing leaves zeros
    // there.
    Threads::parallel(int(found.size()), QThread::idealThreadCount(), [&](int i) {
        const int part = i / StrengthCount;
        const auto model = problems.at(part).fit(Strengths[i % StrengthCount], stop);
        if (model)
            found[size_t(i)] = pairAccuracy(samples, *model, parts.at(part), TasteFit::Within::Folder);
    });

    double best = -1;
    double choice = Strengths[0];
    for (int strength = 0; strength < StrengthCount; ++strength) {
        Accuracy sum;
        for (int part = 0; part < folds; ++part)
            add(sum, found[size_t(part * StrengthCount + strength)]);
        // Without anything to compare, the first strength stands.
        if (share(sum).value_or(0) > best) {
            best = share(sum).value_or(0);
            choice = Strengths[strength];
        }
    }
    return choice;
}
