#pragma once

#include "Engine/Taste/TasteSamples.h"

#include <optional>
#include <stop_token>

// Learns from pairs of photos which the user likes better: a weighted logistic regression over their embeddings, the
// same on every run.
namespace TasteFit
{
using Samples = QList<TasteSamples::Sample>;
using Indices = QList<int>; // of samples
struct Pair {
    int better, worse;
    bool operator==(const Pair &) const = default;
};

// Pairs of unequal preference within bursts; a huge burst gives an even choice of them.
QList<Pair> pairs(const Samples &samples, const Indices &indices);
// How many there are before any choice.
qint64 countPairs(const Samples &samples, const Indices &indices);
// Pairs of a folder's different bursts that lie two stars or more apart, thinned evenly to 1500.
QList<Pair> crossPairs(const Samples &samples, const Indices &indices);
// Parts of about equal size that never split a burst.
QList<Indices> makeFolds(const Samples &samples, const Indices &indices, int count);
int groupCount(const Samples &samples, const Indices &indices);

// What a model is fitted to. C comes with each fit: the larger it is, the closer the model follows these decisions,
// chance included.
class Problem
{
public:
    // crossShare: the weight of pairs across bursts, against that of pairs within them.
    Problem(const Samples &samples, const Indices &indices, double crossShare);
    // One coefficient for each number of the embedding and the bias last; nothing unless there is a better and a worse,
    // or when it is stopped.
    std::optional<QList<double>> fit(double C, const std::stop_token &stop = {}) const;

private:
    struct Row {
        int better, worse; // positions in m_order; a photo judged by itself has no other
        bool liked;        // which of the two labels a single photo has
        double weight;
    };
    struct Newton;

    Samples m_samples;
    Indices m_order;     // burst by burst
    QList<int> m_blocks; // where in m_order a few whole bursts begin, and its end
    QList<Row> m_near;   // pairs within a block and single photos, in the order of the blocks
    QList<Row> m_far;    // pairs across bursts
    bool m_hasBoth = false;
};

struct Accuracy {
    qint64 correct = 0;
    qint64 all = 0;
};
enum class Within { Group, Folder };
// How many pairs of unequal preference the coefficients put in order. Equal values are wrong.
Accuracy pairAccuracy(const Samples &samples, const QList<double> &coefficients, const Indices &indices, Within within);
} // namespace TasteFit
