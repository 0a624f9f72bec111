#pragma once

#include <QByteArray>
#include <QString>
#include <optional>

// What the last training of the taste model has to say for itself.
struct TasteInfo {
    QString status; // "ok", or "not_enough_labels"
    qint64 labels = 0;
    qint64 minLabels = 0;
    std::optional<double> accuracy;
    std::optional<double> groupAccuracy;
    double weight = 0;
    std::optional<double> trainedAt; // seconds since 1970

    // Where the model's files lie; the folder may not exist yet.
    static QString directory();
    // Nothing when no model was ever trained or its report can't be read.
    static std::optional<TasteInfo> read(const QString &directory);
    static std::optional<TasteInfo> fromJson(const QByteArray &json);
};
