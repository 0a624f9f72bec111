#include "Engine/TasteSamples.h"

#include "Engine/TasteModel.h"
#include "Files/DecisionTable.h"
#include "Files/FolderDatabase.h"
#include "Files/PhotoTable.h"
#include "Platform/System/HangingDrives.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace
{
using Sample = TasteSamples::Sample;

bool isUsable(const QList<float> &embedding, const QList<Sample> &others)
{
    return !embedding.isEmpty() && (others.isEmpty() || others.first().embedding.size() == embedding.size()) &&
           std::all_of(embedding.cbegin(), embedding.cend(), [](float value) { return std::isfinite(value); });
}

// Only what the user said himself counts.
QHash<QString, Sample> ownDecisions(SQLiteDB &db, bool &isRead)
{
    using Row = DecisionTable::Row;
    const DecisionTable::Members members{&Row::filename, &Row::flag, &Row::rating, &Row::source, &Row::ratingSource};
    QHash<QString, Sample> samples;
    isRead = DecisionTable::table().read(db, members, {}, {}, [&](const Row &row) {
        const auto flag = row.isOwnFlag() ? row.decision().decision.flag : std::nullopt;
        const int rating = row.areOwnStars() ? row.stars() : 0;
        const int sign = int(flag == Flag::Pick) - int(flag == Flag::Reject);
        if ((row.isOwnFlag() && row.flag) || rating > 0)
            samples.insert(row.filename, {.preference = 10 * sign + rating, .flag = sign, .rating = rating});
    });
    return samples;
}

bool readDecisions(SQLiteDB &db, int folder, QList<Sample> &samples)
{
    using Row = PhotoTable::Row;
    bool isRead = false;
    const QHash<QString, Sample> decisions = ownDecisions(db, isRead);
    if (decisions.isEmpty())
        return isRead;
    return PhotoTable::table().read(
        db, {&Row::filename, &Row::embedding, &Row::groupId},
        QStringLiteral("JOIN decisions ON decisions.filename = photos.filename WHERE analyzed = 1"), {},
        [&](const Row &row) {
            const auto decision = decisions.constFind(row.filename);
            const QList<float> embedding = row.embedding.value_or(QList<float>()).mid(0, TasteModel::embeddingLength);
            if (decision == decisions.cend() || !isUsable(embedding, samples))
                return;
            Sample sample = *decision;
            sample.embedding = embedding;
            sample.group = {folder, row.groupId.value_or(0), row.groupId ? -1 : samples.size()};
            samples.append(sample);
        });
}
} // namespace

TasteSamples TasteSamples::collect(const QStringList &folders)
{
    TasteSamples result;
    for (int i = 0; i < folders.size(); ++i) {
        const bool isHanging = HangingDrives::instance()->contains(folders[i]);
        const auto db = isHanging ? std::shared_ptr<SQLiteDB>() : FolderDatabase::openExisting(folders[i]);
        if (!db || !*db || !readDecisions(**db, i, result.samples))
            ++result.unreadable;
    }
    return result;
}

void TasteSamples::markRedundantRejects()
{
    // The best that speaks against each burst's rejects: a pick, or else the stars of an unflagged photo.
    constexpr int Pick = 6;
    std::map<Group, int> best;
    for (const Sample &sample : std::as_const(samples)) {
        int &known = best.try_emplace(sample.group, -1).first->second;
        if (sample.flag >= 0)
            known = std::max(known, sample.flag > 0 ? Pick : sample.rating);
    }
    for (Sample &sample : samples) {
        if (sample.flag < 0 && best[sample.group] > sample.rating)
            sample.flag = 0;
    }
}
