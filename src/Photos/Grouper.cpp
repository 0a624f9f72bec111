#include "Photos/Grouper.h"

#include "Photos/BurstSelection.h"
#include "Photos/DotProduct.h"
#include "Photos/Reason.h"

#include <algorithm>
#include <cmath>

namespace
{
constexpr double LeastBest = 55;
constexpr double LeastMaybe = 35;

// A photo while it is judged.
struct Candidate {
    int index = 0; // position among the photos
    double score = 0;
    QStringList reasons;
    bool keeper = false;
};
using Group = QList<Candidate>;

bool isSoft(const QString &reason)
{
    return reason == Reason::softer || reason == Reason::noFace || Reason::speaksForKeeping(reason);
}

// Whether the next photo continues the burst: soon after the last one, similar to it, and similar to the burst as a
// whole, so that a slow drift ends it.
bool continues(const Photo &last, const Photo &next, const QList<float> &before, const QList<float> &embedding,
               const QList<float> &sum, const GroupingParams &params)
{
    if (last.capturedAt && next.capturedAt && !(std::abs(*next.capturedAt - *last.capturedAt) <= params.maxGap))
        return false;
    if (embedding.isEmpty() || before.isEmpty() || sum.isEmpty())
        return false;
    const double length = std::sqrt(double(dotProduct(sum, sum)));
    return dotProduct(embedding, before) >= params.similarity &&
           dotProduct(embedding, sum) / length >= params.similarity - 0.03;
}

void add(QList<float> &sum, const QList<float> &embedding)
{
    float *values = sum.data();
    for (qsizetype i = 0; i < std::min(sum.size(), embedding.size()); ++i)
        values[i] += embedding[i];
}

bool showsSomebody(const Photo &photo)
{
    return photo.subjectStrength >= 0.5;
}

bool showsNobody(const Photo &photo)
{
    return photo.subjectStrength < 0.2;
}

// A face is never as sharp as the surroundings, which are all that is measured where none is found.
void markSofter(const PhotoList &photos, Group &group)
{
    double sharpest = -1, sharpestFace = -1;
    for (const Candidate &member : std::as_const(group)) {
        const Photo &photo = photos[member.index];
        const double sharpness = photo.scores.sharpness.value_or(-1);
        sharpest = std::max(sharpest, sharpness);
        if (showsSomebody(photo))
            sharpestFace = std::max(sharpestFace, sharpness);
    }
    for (Candidate &member : group) {
        const Photo &photo = photos[member.index];
        const auto sharpness = photo.scores.sharpness;
        const double most = showsSomebody(photo) ? sharpestFace : sharpest;
        if (sharpness && *sharpness < 50 && most - *sharpness >= 30 &&
            !member.reasons.contains(Reason::faceOutOfFocus) && !member.reasons.contains(Reason::blurry)) {
            member.score *= 0.8;
            member.reasons.append(Reason::softer);
        }
    }
}

void markFaceless(const PhotoList &photos, Group &group)
{
    const bool faceShown = std::any_of(group.cbegin(), group.cend(), [&](const Candidate &member) {
        const Photo &photo = photos[member.index];
        return showsSomebody(photo) && photo.subjectSharpness.value_or(0) >= 50 &&
               !member.reasons.contains(Reason::eyesClosed);
    });
    for (Candidate &member : group) {
        if (faceShown && showsNobody(photos[member.index])) {
            member.score *= 0.9;
            member.reasons.append(Reason::noFace);
        }
    }
}

// Where most frames show somebody, one without a face has lost it: the focus went past it, or something is in the way.
// It mustn't win by its surroundings.
void holdBackFaceless(const PhotoList &photos, Group &group)
{
    qsizetype shown = 0;
    double best = 0; // of the faultless ones
    for (const Candidate &member : std::as_const(group)) {
        if (!showsSomebody(photos[member.index]))
            continue;
        ++shown;
        if (member.reasons.isEmpty())
            best = std::max(best, member.score);
    }
    if (2 * shown <= group.size() || best == 0)
        return;
    for (Candidate &member : group) {
        const Photo &photo = photos[member.index];
        if (!showsSomebody(photo))
            member.score = std::min(member.score, best - 0.1);
        if (showsNobody(photo))
            member.reasons.append(Reason::noFace);
    }
}

double topScore(const Group &group)
{
    return std::max_element(group.cbegin(), group.cend(),
                            [](const Candidate &a, const Candidate &b) { return a.score < b.score; })
        ->score;
}

void raiseKeepers(const PhotoList &photos, const PhotoVectors &vectors, Group &group)
{
    const double top = topScore(group);
    QList<BurstSelection::Member> members;
    for (const Candidate &member : std::as_const(group))
        members.append({member.index, member.score, !member.reasons.isEmpty()});
    for (const BurstSelection::Pick &pick : BurstSelection::additions(photos, members, vectors)) {
        Candidate &member = *std::find_if(group.begin(), group.end(),
                                          [&](const Candidate &other) { return other.index == pick.index; });
        member.keeper = true;
        member.score = std::min(member.score + pick.bonus, top - 0.1);
        member.reasons << Reason::alternative << pick.reasons;
        if (pick.recommended)
            member.reasons << Reason::keeper;
    }
}

// What the best photo of a burst must reach: the middle of all bursts' best, but never too little.
double barForBest(const QList<Group> &groups)
{
    QList<double> tops;
    for (const Group &group : groups)
        tops.append(topScore(group));
    if (tops.isEmpty())
        return LeastBest;
    std::sort(tops.begin(), tops.end());
    const qsizetype half = tops.size() / 2;
    return std::max(tops.size() % 2 ? tops[half] : (tops[half - 1] + tops[half]) / 2, LeastBest);
}

bool isFaulty(const Candidate &member)
{
    return !std::all_of(member.reasons.cbegin(), member.reasons.cend(), isSoft);
}

// Whether it only has faults that the best one has, too, and that may be meant: a lake at dusk is dark in every frame.
bool isAsMeant(const Group &group, const Candidate &member)
{
    return std::ranges::all_of(member.reasons, [&](const QString &reason) {
        return Reason::mayBeMeant(reason) && group.first().reasons.contains(reason);
    });
}

// The category of the member at a rank (0 for the first); it may add the reason.
Category categoryOf(const Group &group, qsizetype rank, Candidate &member, double bar, bool allFaulty)
{
    if (isFaulty(member))
        return allFaulty && isAsMeant(group, member) ? Category::Maybe : Category::Worst;
    if (member.score < LeastMaybe) {
        if (member.reasons.isEmpty())
            member.reasons.append(Reason::lowScore);
        return Category::Worst;
    }
    if (rank == 0 && member.score >= bar) {
        if (group.size() >= 2)
            member.reasons.append(Reason::bestOf + QString::number(group.size()));
        return Category::Best;
    }
    if (rank > 0 && member.reasons.contains(Reason::softer))
        return Category::Worst;
    if (group.size() >= 3 && member.score < group.first().score - 20 && !member.keeper) {
        member.reasons.append(Reason::beaten);
        return Category::Worst;
    }
    return Category::Maybe;
}

void write(PhotoList &photos, Group &group, qint64 number, double bar)
{
    std::sort(group.begin(), group.end(), [](const Candidate &a, const Candidate &b) {
        return a.score != b.score ? a.score > b.score : a.index < b.index;
    });
    const bool allFaulty = std::ranges::all_of(std::as_const(group), isFaulty);
    bool isMomentKept = group.size() == 1;
    for (qsizetype rank = group.size(); rank-- > 0;) {
        Candidate &member = group[rank];
        Photo &photo = photos.edit(member.index);
        // No moment goes unseen because its best shot has a fault.
        const bool isLast = rank == 0 && !isMomentKept && isFaulty(member);
        photo.category = categoryOf(group, rank, member, bar, allFaulty);
        if (isLast)
            photo.category = Category::Maybe;
        isMomentKept = isMomentKept || photo.category != Category::Worst;
        if (photo.category != Category::Worst)
            member.score = std::max(member.score, LeastMaybe);
        photo.groupID = number;
        photo.groupRank = int(rank) + 1;
        photo.groupSize = int(group.size());
        photo.reasons = member.reasons;
        photo.scores.overall = member.score;
    }
}

// Portraits that are taken in a row look alike: nobody's only good shot is rejected for that of somebody else.
void keepEverybody(PhotoList &photos, const PhotoVectors &vectors, const Group &group)
{
    const auto isRejected = [&](const Candidate &member) { return photos[member.index].category == Category::Worst; };
    const auto isOnlyBeaten = [&](const Candidate &member) {
        return isRejected(member) && !photos[member.index].faces.isEmpty() &&
               std::ranges::all_of(member.reasons, [](const QString &reason) {
                   return isSoft(reason) || reason == Reason::beaten || Reason::mayBeMeant(reason);
               });
    };
    if (std::ranges::none_of(group, isOnlyBeaten))
        return;
    QList<Face> shown;
    for (const Candidate &member : group) {
        if (!isRejected(member))
            shown += vectors.faces(photos[member.index]);
    }
    for (const Candidate &member : group) {
        const QList<Face> faces = isOnlyBeaten(member) ? vectors.faces(photos[member.index]) : QList<Face>();
        if (!BurstSelection::areStrangers(faces, shown))
            continue;
        Photo &photo = photos.edit(member.index);
        photo.category = Category::Maybe;
        photo.scores.overall = std::max(member.score, LeastMaybe);
        photo.reasons.removeAll(Reason::beaten);
        shown += faces;
    }
}
} // namespace

void Grouper::apply(PhotoList &photos, const Embeddings &embeddings, const GroupingParams &params, bool diversity)
{
    apply(photos, LoadedVectors(embeddings), params, diversity);
}

void Grouper::apply(PhotoList &photos, const PhotoVectors &vectors, const GroupingParams &params, bool diversity)
{
    judge(photos, bursts(photos, vectors, params), vectors, diversity);
}

Grouper::Bursts Grouper::bursts(const PhotoList &photos, const PhotoVectors &vectors, const GroupingParams &params)
{
    Bursts bursts;
    const Photo *last = nullptr;
    QList<float> before;
    QList<float> sum;
    for (int i = 0; i < photos.size(); ++i) {
        const Photo &photo = photos[i];
        if (!photo.analyzed || !photo.baseScore)
            continue;
        const QList<float> embedding = vectors.embedding(photo);
        if (last && continues(*last, photo, before, embedding, sum, params)) {
            add(sum, embedding);
        } else {
            bursts.append(QList<int>());
            sum = embedding;
        }
        bursts.last().append(i);
        last = &photo;
        before = embedding;
    }
    return bursts;
}

void Grouper::judge(PhotoList &photos, const Bursts &bursts, const PhotoVectors &vectors, bool diversity)
{
    QList<Group> groups;
    for (const QList<int> &burst : bursts) {
        groups.append(Group());
        for (const int i : burst)
            groups.last().append({i, photos[i].baseScore.value_or(0), photos[i].baseReasons});
    }
    for (Group &group : groups) {
        if (group.size() >= 2)
            markSofter(photos, group);
        if (!diversity) {
            markFaceless(photos, group);
        } else if (group.size() >= 2) {
            holdBackFaceless(photos, group);
            raiseKeepers(photos, vectors, group);
        }
    }
    const double bar = barForBest(groups);
    for (qsizetype i = 0; i < groups.size(); ++i) {
        write(photos, groups[i], i + 1, bar);
        if (diversity && groups[i].size() >= 2)
            keepEverybody(photos, vectors, groups[i]);
    }
}
