#pragma once

#include "Engine/Analysis/NativeAnalyzer.h"
#include "Engine/Measuring/NativeStore.h"

#include <QElapsedTimer>

// One photo that the analysis has to look at.
struct PhotoTask {
    QString name;
    int rotation = 0;    // by which the user has turned it
    FileStamp file = {}; // as it was listed
};

// Measures photos on all processors and stores them in the order of the list, while later ones are still in work.
class MeasuringStep
{
public:
    // Scores what is stored so far.
    using Score = std::function<Result<void>()>;

    MeasuringStep(NativeStore &store, PhotoMeasurer &measurer, bool withPhotoModel, Score score)
        : m_store(store), m_measurer(measurer), m_withPhotoModel(withPhotoModel), m_score(std::move(score))
    {
    }

    // Whether every photo had its turn before the stop; a failure when the results can't be stored.
    Result<bool> run(const QList<PhotoTask> &photos, const std::stop_token &stop, const NativeAnalyzer::Sink &emit);
    qint64 failed() const { return m_failed; }

private:
    struct Outcome {
        std::optional<NativeStore::Measured> measured;
        QString failure;
        FileStatus file;
    };
    Outcome measure(const PhotoTask &photo) const;
    Result<void> store(const QList<Outcome> &outcomes);
    Result<void> scoreWhenWorthwhile(qint64 done, const NativeAnalyzer::Sink &emit);
    void log(const NativeMeasurement &photo);

    NativeStore &m_store;
    PhotoMeasurer &m_measurer;
    const bool m_withPhotoModel;
    const Score m_score;
    qint64 m_failed = 0;
    QElapsedTimer m_sinceScores;
    qint64 m_scoresCost = 0; // milliseconds
};
