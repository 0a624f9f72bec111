#include "Engine/Taste/TasteSamples.h"

#include "Engine/Taste/TasteModel.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Platform/System/HangingDrives.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace
{
using Sample = TasteSamples::Sample;

struct Decision {
    Sample sample;
    bool isOwn = false; // else a suggestion that was confirmed with many others
};

bool isUsable(const QList<float> &embedding, const QList<Decision> &others)
{
    return !embedding.isEmpty() && (others.isEmpty() || others.first().sample.embedding.size() == embedding.size()) &&
           std::all_of(embedding.cbegin(), embedding.cend(), [](float value) { return std::isfinite(value); });
}

// Only what the user said himself counts.
QHash<QString, Decision> decisionsIn(SQLiteDB &db, bool &isRead)
{
    using Row = DecisionTable::Row;
    const DecisionTable::Members members{&Row::filename, &Row::flag, &Row::rating, &Row::source, &Row::ratingSource};
    QHash<QString, Decision> decisions;
    isRead = DecisionTable::table().read(db, members, {}, {}, [&](const Row &row) {
        const DecisionSnapshot decision = row.decision().decision;
        const bool isConfirmed = decision.ratingConfirmed && !row.isOwnFlag();
        const auto flag = row.isOwnFlag() || isConfirmed ? decision.flag : std::nullopt;
        const int rating = row.areOwnStars() || isConfirmed ? row.stars() : 0;
        const int sign = int(flag == Flag::Pick) - int(flag == Flag::Reject);
        if ((row.isOwnFlag() && row.flag) || rating > 0)
            decisions.insert(row.filename,
                             {{.preference = 10 * sign + rating, .flag = sign, .rating = rating}, !isConfirmed});
    });
    return decisions;
}

bool readDecisions(SQLiteDB &db, int folder, QList<Decision> &decisions)
{
    using Row = PhotoTable::Row;
    bool isRead = false;
    const QHash<QString, Decision> known = decisionsIn(db, isRead);
    if (known.isEmpty())
        return isRead;
    return PhotoTable::table().read(
        db, {&Row::filename, &Row::embedding, &Row::groupId},
        QStringLiteral("JOIN decisions ON decisions.filename = photos.filename WHERE analyzed = 1"), {},
        [&](const Row &row) {
            const auto found = known.constFind(row.filename);
            const QList<float> embedding = row.embedding.value_or(QList<float>()).mid(0, TasteModel::embeddingLength);
            if (found == known.cend() || !isUsable(embedding, decisions))
                return;
            Decision decision = *found;
            decision.sample.embedding = embedding;
            decision.sample.group = {folder, row.groupId.value_or(0), row.groupId ? -1 : decisions.size()};
            decisions.append(decision);
        });
}

// A picture may lie in several folders, such as a backup with its database: it was decided on once. And confirmed
// suggestions were written into files, whose copies tell them as if somebody had weighed them.
QList<Sample> withoutCopies(const QList<Decision> &decisions)
{
    const auto pictureOf = [](const Sample &sample) {
        return qHashBits(sample.embedding.constData(), size_t(sample.embedding.size()) * sizeof(float));
    };
    QSet<std::pair<size_t, int>> confirmed; // pictures with what was decided
    for (const Decision &decision : decisions) {
        if (!decision.isOwn)
            confirmed.insert({pictureOf(decision.sample), decision.sample.preference});
    }
    QList<Sample> samples;
    QHash<size_t, int> folders;
    for (const Decision &decision : decisions) {
        const Sample &sample = decision.sample;
        const size_t picture = pictureOf(sample);
        if (!decision.isOwn || confirmed.contains({picture, sample.preference}))
            continue;
        if (folders.value(picture, sample.group.folder) != sample.group.folder)
            continue;
        folders.insert(picture, sample.group.folder);
        samples.append(sample);
    }
    return samples;
}
} // namespace

TasteSamples TasteSamples::collect(const QStringList &folders)
{
    TasteSamples result;
    QList<Decision> decisions;
    for (int i = 0; i < folders.size(); ++i) {
        const bool isHanging = HangingDrives::instance()->contains(folders[i]);
        const auto db = isHanging ? std::shared_ptr<SQLiteDB>() : FolderDatabase::openExisting(folders[i]);
        if (!db || !*db || !readDecisions(**db, i, decisions))
            ++result.unreadable;
    }
    result.samples = withoutCopies(decisions);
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
