#include "Engine/Scoring/OddFrames.h"

#include "Engine/InOrder.h"
#include "Engine/Measuring/PhotoMeasurer.h"
#include "Engine/Scoring/SceneMatch.h"
#include "Files/Tables/PhotoTable.h"
#include "Photos/DotProduct.h"

namespace
{
constexpr double LongestPause = 5;  // seconds between two frames of a series
constexpr double OtherLight = 0.04; // difference in mean brightness that half a stop makes at least
constexpr double RightLight = 0.45;

using Frame = PhotoTable::Row;

// Frames in a row that are similar enough for one burst as they are.
struct Part {
    qsizetype first, last;
};

class Frames
{
public:
    Frames(SQLiteDB &db, const GroupingParams &params) : m_db(db), m_params(params) {}

    bool read();
    const Frame &operator[](qsizetype i) const { return m_frames[i]; }
    // Those that are too unlike the next one for a burst, perhaps only because of their light or because one lies on
    // its side.
    QList<qsizetype> doubtful();
    // Joins each of these with the next one, as both show the same: the odd ones get a neighbour's embedding. Answers
    // which frames have changed.
    QList<qsizetype> join(const QList<qsizetype> &links);

private:
    const QList<float> &embedding(qsizetype i);
    bool isLikeNext(qsizetype i);
    QList<Part> partsAround(qsizetype link, const QList<qsizetype> &links);
    bool isOdder(const Part &a, const Part &b) const;
    qsizetype clearest(const Part &part, qsizetype end);

    SQLiteDB &m_db;
    const GroupingParams m_params;
    QList<Frame> m_frames; // in capture order; embeddings are read when they are needed
};

bool Frames::read()
{
    return PhotoTable::table().read(m_db,
                                    {&Frame::id, &Frame::filename, &Frame::capturedAt, &Frame::width, &Frame::height,
                                     &Frame::expMean, &Frame::rotation},
                                    PhotoTable::Analyzed +
                                        QStringLiteral(" AND captured_at IS NOT NULL ORDER BY captured_at, id"),
                                    {}, [&](const Frame &frame) { m_frames.append(frame); });
}

const QList<float> &Frames::embedding(qsizetype i)
{
    Frame &frame = m_frames[i];
    if (!frame.uprightEmbedding) {
        frame.uprightEmbedding.emplace();
        (void)PhotoTable::table().read(
            m_db, {&Frame::uprightEmbedding}, QStringLiteral("WHERE id = ?"), {frame.id},
            [&](const Frame &row) { frame.uprightEmbedding = row.uprightEmbedding.value_or(QList<float>()); });
    }
    return *frame.uprightEmbedding;
}

// As the bursts are made.
bool Frames::isLikeNext(qsizetype i)
{
    return i + 1 < m_frames.size() && *m_frames[i + 1].capturedAt - *m_frames[i].capturedAt <= m_params.maxGap &&
           dotProduct(embedding(i), embedding(i + 1)) >= m_params.similarity;
}

QList<qsizetype> Frames::doubtful()
{
    const auto isUpright = [](const Frame &frame) { return frame.height > frame.width; };
    QList<qsizetype> found;
    for (qsizetype i = 0; i + 1 < m_frames.size(); ++i) {
        const Frame &a = m_frames[i], &b = m_frames[i + 1];
        const bool differs =
            isUpright(a) != isUpright(b) || std::abs(a.expMean.value_or(0) - b.expMean.value_or(0)) >= OtherLight;
        if (differs && *b.capturedAt - *a.capturedAt <= std::min(LongestPause, m_params.maxGap) && !isLikeNext(i) &&
            !embedding(i).isEmpty() && !embedding(i + 1).isEmpty())
            found.append(i);
    }
    return found;
}

// The parts that this link holds together, with those that further links add behind them.
QList<Part> Frames::partsAround(qsizetype link, const QList<qsizetype> &links)
{
    qsizetype first = link;
    while (first > 0 && isLikeNext(first - 1))
        --first;
    QList<Part> parts;
    for (qsizetype last = first;; ++last) {
        if (isLikeNext(last))
            continue;
        parts.append({first, last});
        if (!std::ranges::binary_search(links, last))
            return parts;
        first = last + 1;
    }
}

// Few frames are odd rather than many; of as many, those with too much or too little light.
bool Frames::isOdder(const Part &a, const Part &b) const
{
    const auto oddness = [&](const Part &part) {
        return std::pair(part.first - part.last, std::abs(m_frames[part.first].expMean.value_or(0) - RightLight));
    };
    return oddness(a) > oddness(b);
}

// The frame whose embedding odd neighbours get: of those that look like the part's end, the one in the best light. The
// end itself may be much too dark, and with its embedding they would be too unlike the burst's lighter frames.
qsizetype Frames::clearest(const Part &part, qsizetype end)
{
    const auto oddness = [&](qsizetype i) { return std::abs(m_frames[i].expMean.value_or(0) - RightLight); };
    qsizetype best = end;
    for (qsizetype i = part.first; i <= part.last; ++i) {
        if (oddness(i) < oddness(best) && dotProduct(embedding(i), embedding(end)) >= m_params.similarity)
            best = i;
    }
    return best;
}

QList<qsizetype> Frames::join(const QList<qsizetype> &links)
{
    QList<qsizetype> changed;
    QList<float> beside, shown;
    const auto start = [&](const Part &part, qsizetype end) {
        beside = embedding(end);
        shown = embedding(clearest(part, end));
    };
    const auto follow = [&](const Part &part, qsizetype near, qsizetype far) {
        if (dotProduct(beside, embedding(near)) >= m_params.similarity) {
            start(part, far);
            return;
        }
        for (qsizetype i = part.first; i <= part.last; ++i) {
            m_frames[i].uprightEmbedding = shown;
            changed.append(i);
        }
        beside = shown;
    };
    qsizetype joined = 0;
    for (const qsizetype link : links) {
        if (link < joined)
            continue;
        const QList<Part> parts = partsAround(link, links);
        joined = parts.last().last;
        const auto best = std::ranges::max_element(parts, [&](auto &a, auto &b) { return isOdder(a, b); });
        start(*best, best->last);
        for (auto part = best + 1; part != parts.end(); ++part)
            follow(*part, part->first, part->last);
        start(*best, best->first);
        for (auto part = best; part-- != parts.begin();)
            follow(*part, part->last, part->first);
    }
    return changed;
}
} // namespace

Result<bool> OddFrames::settle(NativeStore &store, PhotoMeasurer &measurer, const GroupingParams &params,
                               const std::stop_token &stop)
{
    if (PhotoTable::comparedEmbedding(store.db()) != &Frame::uprightEmbedding)
        return true;
    Frames frames(store.db(), params);
    if (!frames.read())
        return Failure{store.db().lastError()};
    const QList<qsizetype> doubtful = frames.doubtful();
    const auto picture = [&](const Frame &frame) {
        return measurer.thumbnail(FileNames::join(store.folder(), frame.filename), int(frame.rotation.value_or(0)));
    };
    InOrder<bool> work(
        doubtful.size(),
        [&](qsizetype i) { return SceneMatch::isSame(picture(frames[doubtful[i]]), picture(frames[doubtful[i] + 1])); },
        stop);
    QList<qsizetype> links;
    qsizetype done = 0;
    for (auto isSame = work.take(1); !isSame.isEmpty(); isSame = work.take(1), ++done) {
        if (isSame.first())
            links.append(doubtful[done]);
    }
    if (done < doubtful.size())
        return false;
    const QList<qsizetype> changed = frames.join(links);
    static const auto save = PhotoTable::table().update(&Frame::id, {&Frame::uprightEmbedding});
    const Result<void> written = store.writeEach(changed.size(), [&](SQLiteDB::Transaction &transaction, qsizetype i) {
        save(transaction, frames[changed[i]]);
    });
    return written ? Result(true) : written.failure();
}
