/*
 * Keeps two parallel lists for each burst, its merges and the callbacks that undo their side
 * effects, so both have to grow and shrink at the same index. Merges by hand and by autoMerge() go
 * through merge(). clear() is silent and leaves bursts barred from automatic merging as they are.
 */
#include "Library/People/BurstMerges.h"

void BurstMerges::clear()
{
    m_merges.clear();
    m_effects.clear();
}

void BurstMerges::merge(const QString &burst, const QString &keep, const QString &absorb,
                        std::function<void()> takeBack)
{
    m_merges[burst] << Merge(keep, absorb);
    m_effects[burst] << std::move(takeBack);
    Q_EMIT mergesChanged(burst);
}

void BurstMerges::unmerge(const QString &burst, const QString &keep, const QString &absorb)
{
    const auto merges = m_merges.find(burst);
    const qsizetype last = merges == m_merges.end() ? -1 : merges->lastIndexOf(Merge(keep, absorb));
    if (last < 0)
        return;
    merges->removeAt(last);
    m_effects[burst].removeAt(last);
    Q_EMIT mergesChanged(burst);
}

void BurstMerges::resetMerges(const QString &burst)
{
    m_merges.remove(burst);
    m_noAutoMerge << burst;
    QList<std::function<void()>> effects = m_effects.take(burst);
    // Latest first, so that each effect is undone on the state that it left.
    while (!effects.isEmpty()) {
        if (const auto takeBack = effects.takeLast())
            takeBack();
    }
    Q_EMIT mergesChanged(burst);
}

void BurstMerges::autoMerge(const QString &burst, const QList<Row> &rows)
{
    if (m_noAutoMerge.contains(burst))
        return;
    // The first row of each person gathers the frames merged into it: of {1, 2}, {3} and {2, 3}
    // the second merges, the third doesn't.
    QHash<qint64, Row> kept;
    for (const Row &row : rows) {
        const auto first = kept.find(row.person);
        if (first == kept.end()) {
            kept[row.person] = row;
        } else if (!first->frames.intersects(row.frames)) {
            // The same rows come each time the burst is shown.
            if (!m_merges.value(burst).contains(Merge(first->anchor, row.anchor)))
                merge(burst, first->anchor, row.anchor);
            first->frames += row.frames;
        }
    }
}
