#pragma once

#include "Engine/Taste/TasteFit.h"

#include <QJsonObject>
#include <stop_token>

// Learns the user's taste from his own picks, rejects and stars.
class NativeTaste
{
public:
    struct Settings {
        double crossShare = 0.6;      // weight of pairs from different bursts, against those within them
        bool redundantRejects = true; // leave out rejects whose burst holds something better
    };

    // The folder of the model's files.
    explicit NativeTaste(const QString &modelFolder) : NativeTaste(modelFolder, Settings()) {}
    NativeTaste(const QString &modelFolder, const Settings &settings) : m_folder(modelFolder), m_settings(settings) {}

    // Answers the report that is also kept beside the model. With save, the model takes effect at the next scoring.
    // Stopped, it keeps the old one and answers nothing.
    QJsonObject train(const QStringList &folders, bool save, const std::stop_token &stop = {}) const;

private:
    using Samples = TasteFit::Samples;
    using Indices = TasteFit::Indices;
    struct Validation {
        TasteFit::Accuracy folder, group;
    };
    Validation validate(const Samples &samples, const Indices &indices, int folds, const std::stop_token &stop) const;
    double bestC(const Samples &samples, const Indices &indices, int folds, const std::stop_token &stop) const;

    const QString m_folder;
    const Settings m_settings;
};
