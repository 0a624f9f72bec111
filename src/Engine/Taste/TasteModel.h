#pragma once

#include "Platform/System/Result.h"

#include <QJsonObject>
#include <QList>
#include <optional>

// What the program learned from the user's own decisions: how much each number of a photo's embedding pleases.
struct TasteModel {
    QList<float> coef;
    std::optional<double> accuracy; // how often it ordered unseen pairs as the user did
    double weight = 0;              // of taste in a photo's score
    double rawMean = 0;             // of the raw values of the photos it learned from
    double rawStd = 1;

    // Only the first numbers of an embedding say what a photo shows; the others say where.
    static constexpr qsizetype embeddingLength = 240;
    static constexpr int leastLabels = 50; // decisions that a model needs
    static double weightFor(std::optional<double> accuracy);

    // Nothing for an embedding of another network.
    std::optional<double> rawValue(const QList<float> &embedding) const;

    // The model's folder: a report as "model.json", and the coefficients with the bias last as "model.f32".
    static std::optional<TasteModel> load(const QString &directory);
    // Empty when there is none.
    static QJsonObject readReport(const QString &directory);
    static std::optional<QList<float>> readCoef(const QString &directory);
    // Without coefficients the old ones go. The old files stay whole when writing fails.
    static Result<void> save(const QString &directory, const std::optional<QList<float>> &coefficients,
                             const QJsonObject &report);
    // Another text whenever one of the files has changed.
    static QString stamp(const QString &directory);
};
