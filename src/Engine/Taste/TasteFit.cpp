/*
 * Learns which photos are preferred by fitting a logistic regression to pairs and flags, and
 * measures how well coefficients order photos. Samples are sorted into bursts, which give the near
 * pairs, the folds and the order in which a Problem lays out its photos. A Problem turns what
 * there is to learn into weighted rows once, and each fit() has a Newton object of its own that
 * improves the coefficients step by step. There the photos' values must change together with the
 * coefficients, as loss, gradient and curvature are worked out from them. The last coefficient is
 * a constant.
 */
#include "Engine/Taste/TasteFit.h"

#include "Photos/DotProduct.h"

#include <Eigen/Cholesky>
#include <Eigen/Dense>
#include <QHash>
#include <array>
#include <cmath>
#include <map>
#include <numeric>

namespace
{
using namespace TasteFit;
using Matrix = Eigen::Matrix<double, Eigen::Dynamic, Eigen::Dynamic, Eigen::RowMajor>;
using Vector = Eigen::VectorXd;
using Group = TasteSamples::Group;

constexpr int None = -1;
constexpr qsizetype MostCrossPairs = 1500;
constexpr qsizetype MostPairsOfBurst = 50'000; // a burst of 300 photos; then an even choice
constexpr int BlockSize = 256;

std::map<Group, Indices> byGroup(const Samples &samples, const Indices &indices)
{
    std::map<Group, Indices> groups;
    for (int i : indices)
        groups[samples[i].group].append(i);
    return groups;
}

// Takes evenly spaced entries: 120,000 pairs for 50,000 places give a step of 2.4 and keep numbers
// 0, 2, 4, 7, 9, 12 and so on.
QList<Pair> thinned(const QList<Pair> &pairs, qsizetype most)
{
    if (pairs.size() <= most)
        return pairs;
    const double step = double(pairs.size()) / double(most);
    QList<Pair> kept;
    for (qsizetype i = 0; i < most; ++i)
        kept.append(pairs[qsizetype(double(i) * step)]);
    return kept;
}

// A folder's photos with stars, to be compared across bursts.
struct Folder {
    struct Member {
        int sample;
        int rating;
        int burst; // from 0

        // At least two stars apart: 5 stands above 3, but 4 does not. countBelow() must count
        // exactly what this lets through, as crossPairs() relies on it.
        bool isAbove(const Member &other) const { return rating - other.rating >= 2 && burst != other.burst; }
    };
    using Counts = std::array<qint64, 6>; // of photos with so many stars or fewer

    void add(int index, const TasteSamples::Sample &sample)
    {
        const int burst = numbers.try_emplace(sample.group, int(numbers.size())).first->second;
        bursts.resize(std::max<size_t>(bursts.size(), size_t(burst) + 1));
        members.append({index, sample.rating, burst});
        // The counts are running totals: a photo with three stars raises entries 3, 4 and 5, for
        // the folder and for its burst.
        for (Counts *counts : {&all, &bursts[size_t(burst)]}) {
            for (size_t stars = size_t(sample.rating); stars < counts->size(); ++stars)
                ++(*counts)[stars];
        }
    }
    qint64 countBelow(const Member &member) const
    {
        // For 5 stars, the photos with up to 3 in the folder, less those in the same burst. Below
        // 2 stars the index would wrap around, so it isn't used then.
        const auto below = size_t(member.rating - 2);
        return member.rating < 2 ? 0 : all[below] - bursts[size_t(member.burst)][below];
    }

    QList<Member> members;
    std::map<Group, int> numbers;
    std::vector<Counts> bursts;
    Counts all = {};
};

double softplus(double x)
{
    // Both forms are log(1 + e^x), written so that the exponent is never positive: for 1000, e^x
    // would overflow, while the first form gives 1000.
    return x > 0 ? x + std::log1p(std::exp(-x)) : std::log1p(std::exp(x));
}

// The next number of a fixed sequence.
quint64 draw(quint64 &state)
{
    quint64 z = state;
    z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
    z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
    state += 0x9E3779B97F4A7C15;
    return z ^ (z >> 31);
}
} // namespace

QList<Pair> TasteFit::pairs(const Samples &samples, const Indices &indices)
{
    QList<Pair> all;
    for (const auto &[group, members] : byGroup(samples, indices)) {
        QList<Pair> own;
        for (int a : members) {
            for (int b : members) {
                // Strictly lower, so equals make no pair: preferences of 2, 1 and 1 give two
                // pairs.
                if (samples[b].preference < samples[a].preference)
                    own.append({a, b});
            }
        }
        all += thinned(own, MostPairsOfBurst);
    }
    return all;
}

// Counts in full, whereas pairs() keeps at most 50,000 of a burst.
qint64 TasteFit::countPairs(const Samples &samples, const Indices &indices)
{
    // Any coefficients do: only their order would tell right from wrong.
    return pairAccuracy(samples, {0}, indices, Within::Group).all;
}

QList<Pair> TasteFit::crossPairs(const Samples &samples, const Indices &indices)
{
    std::map<int, Folder> folders;
    for (int i : indices) {
        if (samples[i].rating > 0)
            folders[samples[i].group.folder].add(i, samples[i]);
    }
    qint64 count = 0;
    for (const auto &[number, folder] : folders) {
        for (const Folder::Member &member : folder.members)
            count += folder.countBelow(member);
    }
    // The pairs are numbered photo by photo, and only those that are kept are looked up: a large folder has billions.
    const double step = std::max(1.0, double(count) / double(MostCrossPairs));
    const qint64 most = std::min<qint64>(count, MostCrossPairs);
    QList<Pair> kept;
    qint64 first = 0; // pair of this photo
    for (const auto &[number, folder] : folders) {
        for (const Folder::Member &better : folder.members) {
            const qint64 end = first + folder.countBelow(better);
            // The number of the next pair to keep: with 6,000 pairs the step is 4 and the numbers
            // are 0, 4, 8 and so on. Once enough are kept it equals the end, which closes the
            // loop.
            const auto next = [&] { return kept.size() < most ? qint64(double(kept.size()) * step) : end; };
            // Needs no check for the end of the members: while the wanted number lies before end,
            // the pair with that number is still to come. This holds because countBelow() and
            // isAbove() agree.
            for (auto worse = folder.members.cbegin(); next() < end; ++worse) {
                if (better.isAbove(*worse) && first++ == next())
                    kept.append({better.sample, worse->sample});
            }
            first = end;
        }
    }
    return kept;
}

int TasteFit::groupCount(const Samples &samples, const Indices &indices)
{
    return int(byGroup(samples, indices).size());
}

// Deals out whole bursts, so that photos of one never stand on both sides of a test. The shuffle
// starts from a fixed state and gives the same folds for the same bursts.
QList<Indices> TasteFit::makeFolds(const Samples &samples, const Indices &indices, int count)
{
    QList<Group> groups;
    for (const auto &[group, members] : byGroup(samples, indices))
        groups.append(group);
    quint64 state = 0x9E3779B97F4A7C15;
    for (qsizetype i = groups.size() - 1; i > 0; --i)
        groups.swapItemsAt(i, qsizetype(draw(state) % quint64(i + 1)));

    std::map<Group, int> foldOf;
    qsizetype next = 0;
    for (int fold = 0; fold < count; ++fold) {
        // The first folds take what is left over: 7 bursts in 3 folds make 3, 2 and 2.
        const qsizetype size = groups.size() / count + (fold < groups.size() % count ? 1 : 0);
        for (qsizetype i = 0; i < size; ++i)
            foldOf[groups[next++]] = fold;
    }
    QList<Indices> folds(count);
    for (int i : indices) {
        if (count > 0)
            folds[foldOf[samples[i].group]].append(i);
    }
    return folds;
}

TasteFit::Problem::Problem(const Samples &samples, const Indices &indices, double crossShare) : m_samples(samples)
{
    const QList<Pair> near = pairs(samples, indices);
    const QList<Pair> far = crossShare > 0 ? crossPairs(samples, indices) : QList<Pair>();
    Indices singles;
    int likes = 0;
    for (int i : indices) {
        if (samples[i].flag != 0) {
            singles.append(i);
            likes += samples[i].flag > 0;
        }
    }
    // A pair is enough by itself, as it stands for its opposite too; flags alone need a like and a
    // dislike.
    m_hasBoth = !near.isEmpty() || !far.isEmpty() || (likes > 0 && likes < singles.size());

    // Flags and near pairs share the weight equally, or one kind gets it all; far pairs get
    // crossShare of the near ones' sum, or of a half without any. With 20 flags, 100 near and 300
    // far pairs and a share of 0.6, a row weighs 0.025, 0.005 and 0.001. Times 820 rows, the sums
    // are 410, 410 and 246.
    const double single = (near.isEmpty() ? 1 : 0.5) / double(std::max<qsizetype>(singles.size(), 1));
    const double pair = (singles.isEmpty() ? 1 : 0.5) / double(std::max<qsizetype>(near.size(), 1));
    const double across =
        (near.isEmpty() ? 0.5 : double(near.size()) * pair) * crossShare / double(std::max<qsizetype>(far.size(), 1));
    // A pair stands for two rows, the difference and its opposite, of half its weight each.
    const double rows = double(2 * (near.size() + far.size()) + singles.size());

    QHash<int, int> position;
    for (const auto &[group, members] : byGroup(samples, indices)) {
        // A block ends only between bursts, so both photos of a near pair lie in the same one.
        // Bursts of 200, 100 and 50 make a block of 300 and one of 50.
        if (m_blocks.isEmpty() || m_order.size() - m_blocks.last() >= BlockSize)
            m_blocks.append(int(m_order.size()));
        for (int i : members) {
            position.insert(i, int(m_order.size()));
            m_order.append(i);
        }
    }
    m_blocks.append(int(m_order.size()));
    for (const Pair &p : near)
        m_near.append({position[p.better], position[p.worse], true, pair * rows});
    for (int i : std::as_const(singles))
        m_near.append({position[i], None, samples[i].flag > 0, single * rows});
    // hessian() goes through these rows once, block by block, and would miss some if they were out
    // of order.
    std::stable_sort(m_near.begin(), m_near.end(), [](const Row &a, const Row &b) { return a.better < b.better; });
    for (const Pair &p : far)
        m_far.append({position[p.better], position[p.worse], true, across * rows});
}

// One fit under way. Every photo has a value under the coefficients w; all that the rows need follows from these.
struct TasteFit::Problem::Newton {
    // Needs a photo to take the length from; fit() sees to that by checking m_hasBoth first. Zero
    // coefficients and zero values belong together.
    Newton(const Problem &problem, double C)
        : problem(problem), C(C), length(problem.m_samples[problem.m_order.first()].embedding.size()),
          w(Vector::Zero(length + 1)), values(Vector::Zero(problem.m_order.size()))
    {
    }

    Eigen::Map<const Eigen::VectorXf> embedding(int position) const
    {
        return {problem.m_samples[problem.m_order[position]].embedding.constData(), length};
    }

    Vector valuesOf(const Vector &coefficients) const
    {
        Vector result(values.size());
        for (int i = 0; i < result.size(); ++i)
            result[i] = embedding(i).cast<double>().dot(coefficients.head(length)) + coefficients[length];
        return result;
    }

    // How far the row is on the right side.
    static double margin(const Row &row, const Vector &values)
    {
        // The constant cancels out here, so pairs teach it nothing; flags do.
        if (row.worse != None)
            return values[row.better] - values[row.worse];
        return row.liked ? values[row.better] : -values[row.better];
    }

    double loss(const Vector &coefficients, const Vector &values) const
    {
        double sum = coefficients.squaredNorm() / (2 * C);
        for (const QList<Row> *rows : {&problem.m_near, &problem.m_far}) {
            for (const Row &row : *rows)
                sum += row.weight * softplus(-margin(row, values));
        }
        return sum;
    }

    static double probability(const Row &row, const Vector &values) { return 1 / (1 + std::exp(-margin(row, values))); }

    Vector gradient() const
    {
        Vector share = Vector::Zero(values.size());
        for (const QList<Row> *rows : {&problem.m_near, &problem.m_far}) {
            for (const Row &row : *rows) {
                // The slope of the row's loss along its margin, from minus the weight up to 0. At
                // the start each probability is 0.5, so a weight of 4.1 pulls by -2.05: the better
                // photo gets that, the worse one the opposite.
                const double pull = (probability(row, values) - 1) * row.weight;
                share[row.better] += row.worse != None || row.liked ? pull : -pull;
                if (row.worse != None)
                    share[row.worse] -= pull;
            }
        }
        Vector result = w / C;
        for (int i = 0; i < share.size(); ++i)
            result.head(length) += share[i] * embedding(i).cast<double>();
        result[length] += share.sum();
        return result;
    }

    // The lower half. The pairs of a burst share their photos: adding them up by photo first saves most of the work.
    Matrix hessian() const
    {
        Matrix result = Matrix::Identity(length + 1, length + 1) / C;
        auto row = problem.m_near.cbegin();
        for (qsizetype block = 0; block + 1 < problem.m_blocks.size(); ++block) {
            const int first = problem.m_blocks[block];
            const int count = problem.m_blocks[block + 1] - first;
            Matrix photos(count, length + 1);
            for (int i = 0; i < count; ++i)
                photos.row(i) << embedding(first + i).cast<double>().transpose(), 1;
            Matrix sums = Matrix::Zero(count, length + 1);
            for (; row != problem.m_near.cend() && row->better < first + count; ++row) {
                const double p = probability(*row, values);
                const double curve = row->weight * p * (1 - p);
                const int better = row->better - first;
                if (row->worse == None) {
                    sums.row(better) += curve * photos.row(better);
                    continue;
                }
                const int worse = row->worse - first;
                // Gathers for each photo the weighted differences of its rows. Multiplied by the
                // photos below, they give the same as adding up each difference times itself.
                sums.row(better) += curve * (photos.row(better) - photos.row(worse));
                sums.row(worse) -= curve * (photos.row(better) - photos.row(worse));
            }
            result.triangularView<Eigen::Lower>() += photos.transpose() * sums;
        }
        addFar(result);
        return result;
    }

    // Far pairs can join photos of different blocks, so they go in as differences, a batch at a
    // time. Each carries the root of its curvature, which the product with itself makes whole; the
    // last column stays 0 because the constant cancels out.
    void addFar(Matrix &result) const
    {
        const QList<Row> &rows = problem.m_far;
        for (int first = 0; first < rows.size(); first += BlockSize) {
            const int count = int(std::min<qsizetype>(BlockSize, rows.size() - first));
            Matrix differences = Matrix::Zero(count, length + 1);
            for (int i = 0; i < count; ++i) {
                const Row &row = rows[first + i];
                const double p = probability(row, values);
                differences.row(i).head(length) =
                    std::sqrt(row.weight * p * (1 - p)) *
                    (embedding(row.better).cast<double>() - embedding(row.worse).cast<double>()).transpose();
            }
            result.selfadjointView<Eigen::Lower>().rankUpdate(differences.transpose());
        }
    }

    // One step towards the best coefficients; answers whether another one is worth it.
    bool step()
    {
        // The identity divided by C keeps the matrix positive definite. If the numbers still spoil
        // the solution, the step ends with w untouched.
        const Eigen::LLT<Matrix, Eigen::Lower> solver(hessian());
        const Vector change = solver.solve(gradient());
        if (solver.info() != Eigen::Success || !change.allFinite())
            return false;
        // Values are linear in the coefficients, so the shorter steps tried below needn't go
        // through the embeddings again.
        const Vector valueChange = valuesOf(change);
        const double before = loss(w, values);
        double t = 1;
        double after = loss(w - change, values - valueChange);
        // Halves the step while it makes the loss worse, 19 times at most.
        while (after > before && t / 2 > 1e-6) {
            t /= 2;
            after = loss(w - t * change, values - t * valueChange);
        }
        w -= t * change;
        values -= t * valueChange;
        // Going on takes a move of at least 1e-7 and a loss that falls by 1e-10 of itself, or of 1
        // if it is smaller: at 500, by 5e-8.
        return t * change.norm() >= 1e-7 && before - after >= std::max(std::abs(after), 1.0) * 1e-10;
    }

    const Problem &problem;
    const double C;
    const Eigen::Index length; // of an embedding
    Vector w;
    Vector values;
};

std::optional<QList<double>> TasteFit::Problem::fit(double C, const std::stop_token &stop) const
{
    if (!m_hasBoth)
        return std::nullopt;
    Newton newton(*this, C);
    for (int i = 0; i < 50 && !stop.stop_requested() && newton.step(); ++i) {
    }
    if (stop.stop_requested())
        return std::nullopt;
    return QList<double>(newton.w.begin(), newton.w.end());
}

Accuracy TasteFit::pairAccuracy(const Samples &samples, const QList<double> &coefficients, const Indices &indices,
                                Within within)
{
    // Leaves out the constant, which adds the same to each photo and changes no order.
    const QList<float> weights(coefficients.cbegin(), coefficients.cend() - 1);
    struct Value {
        float value;
        int preference; // from 0
    };
    std::map<Group, QList<Value>> buckets;
    for (int i : indices) {
        // With just the folder set, its bursts share a bucket and photos are compared across them
        // too.
        const Group bucket = within == Within::Group ? samples[i].group : Group{samples[i].group.folder};
        // Absurd embeddings of a damaged database can come to no number, which nothing can be compared with.
        const float value = dotProduct(samples[i].embedding, weights);
        // Moves the preference to a place in the 26 counters below, so it has to lie between -10
        // and 15.
        buckets[bucket].append({std::isfinite(value) ? value : 0, samples[i].preference + 10});
    }
    // In rising order, each photo is ahead of all that came before it with a lower preference.
    Accuracy result;
    for (auto &[bucket, values] : buckets) {
        std::sort(values.begin(), values.end(), [](const Value &a, const Value &b) { return a.value < b.value; });
        qint64 lower[26] = {}; // by preference, of lower value
        for (auto value = values.cbegin(); value != values.cend();) {
            const auto end =
                std::find_if(value, values.cend(), [&](const Value &v) { return v.value != value->value; });
            // Photos of equal value are counted before they are entered, so a tie is never
            // correct. Values of 0.2, 0.5 and 0.5 with places 10, 12 and 11 get 2 of 3 pairs
            // right.
            for (auto i = value; i != end; ++i)
                result.correct += std::accumulate(lower, lower + i->preference, qint64(0));
            for (; value != end; ++value)
                ++lower[value->preference];
        }
        const qint64 size = values.size();
        // Pairs of different preference: the squares take out those that are alike. Three photos
        // that all differ give (9 - 3) / 2 = 3.
        result.all += (size * size - std::inner_product(lower, std::end(lower), lower, qint64(0))) / 2;
    }
    return result;
}
