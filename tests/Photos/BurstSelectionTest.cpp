/*
 * BurstSelection is compared with a slow, plain version of its rules on thousands of random
 * bursts. plainAdditions() keeps the best frame and then adds one at a time, asking offer() what
 * each remaining frame would bring to those kept; offer() uses samePerson() to find the same face
 * again. The limits are written out here a second time, so a change of the rules has to be made in
 * both places. The last two tests check the effect on scores through Grouper and the recognition
 * of people without names.
 */
#include "Photos/BurstSelection.h"

#include "Photos/DotProduct.h"
#include "Photos/Grouper.h"

#include <cmath>
#include <gtest/gtest.h>
#include <random>

namespace
{
using Pick = BurstSelection::Pick;
using Member = BurstSelection::Member;

bool samePerson(const Face &a, const Face &b)
{
    if (a.selectionPerson && b.selectionPerson)
        return *a.selectionPerson == *b.selectionPerson;
    if (!a.identity || !b.identity || a.identity->isEmpty() || a.identity->size() != b.identity->size())
        return false;
    // Place adds up to 0.25 and counts for nothing from a distance of 0.3. A product of 0.44 gives
    // 0.42, which is enough on its own for the first limit but needs 0.03 from the place for the
    // second, so the faces may be about 0.26 apart.
    const float score = dotProduct(*a.identity, *b.identity) - 0.02F;
    const QPointF d = a.rect.center() - b.rect.center();
    return score >= 0.4 && score + 0.25 * std::max(0.0, 1 - std::hypot(d.x(), d.y()) / 0.3) >= 0.45;
}

// The rules in their plainest form: every candidate against all kept frames, anew in each pass.
Pick offer(const PhotoList &photos, const Member &member, const QList<int> &kept, const Embeddings &embeddings)
{
    Pick pick{.index = member.index};
    const Photo &photo = photos[member.index];
    // A face has to be large, sharp and open-eyed to speak for a new frame, but half that weight
    // is enough to count as already shown. Values that were not measured pass.
    QList<Face> subjects, shown;
    for (const Face &face : photo.faces) {
        if (BurstSelection::sizeWeight(face) >= 0.5 && face.sharpness.value_or(1) >= 0.35 &&
            face.eyesOpen.value_or(1) >= 0.45)
            subjects << face;
    }
    for (int frame : kept) {
        for (const Face &face : photos[frame].faces) {
            if (BurstSelection::sizeWeight(face) >= 0.25)
                shown << face;
        }
    }
    const auto named = [](const Face &face) { return face.selectionPerson.has_value(); };
    const auto isNew = [&](const Face &face) {
        return named(face) && std::none_of(shown.begin(), shown.end(), [&](const Face &other) {
                   return other.selectionPerson == face.selectionPerson;
               });
    };
    // A single shown face without a name rules this bonus out, since it might be the person who
    // seems new.
    if (!shown.isEmpty() && std::all_of(shown.begin(), shown.end(), named) &&
        std::any_of(subjects.begin(), subjects.end(), isNew)) {
        pick.bonus += 10;
        pick.reasons << QStringLiteral("adds another clear face");
    }
    for (const Face &face : subjects) {
        int same = 0, other = 0;
        for (const Face &known : shown) {
            if (!samePerson(face, known))
                continue;
            ++same;
            other += known.smile && known.eyesOpen.value_or(1) >= 0.55 && face.smile &&
                     std::abs(*known.smile - *face.smile) >= 0.3;
        }
        // The smile must differ from every appearance of the person in the kept frames: 1.0
        // against 0.5 and 0.0 counts, but one more at 0.75 spoils it. The bonus is given once per
        // frame, however many faces qualify.
        if (face.smile && face.eyesOpen.value_or(1) >= 0.55 && same > 0 && same == other) {
            pick.bonus += 6;
            pick.reasons << QStringLiteral("adds a different expression");
            break;
        }
    }
    double largest = -2;
    bool all = true;
    const QList<float> own = embeddings.value(photo.id);
    for (int frame : kept) {
        const QList<float> other = embeddings.value(photos[frame].id);
        const double lengths = double(dotProduct(own, own)) * dotProduct(other, other);
        // One kept frame that can't be compared, for want of a vector, by its size or by zero
        // length, rules out the framing bonus altogether. The sizes are checked before the two
        // vectors are multiplied.
        all = all && own.size() == other.size() && lengths > 0;
        if (all)
            largest = std::max(largest, dotProduct(own, other) / std::sqrt(lengths));
    }
    // The closest kept frame counts. A cosine of 0.95 gives 0.25 and no bonus, 0.93 gives about
    // 0.58 and a bonus of 4.7, and from 0.905 down it is the full 8.
    const double d = (1 - largest - 0.035) / 0.06;
    if (all && d >= 0.5) {
        pick.bonus += 8 * std::min(d, 1.0);
        pick.reasons << QStringLiteral("adds a different framing or viewpoint");
    }
    // Another face and another expression would make 16, but 12 is the limit.
    pick.bonus = std::min(pick.bonus, 12.0);
    return pick;
}

// Needs at least one member. The best is kept even if it has reasons against it, and the picks are
// returned in the order they were chosen.
QList<Pick> plainAdditions(const PhotoList &photos, QList<Member> members, const Embeddings &embeddings)
{
    std::stable_sort(members.begin(), members.end(),
                     [](const Member &a, const Member &b) { return a.quality > b.quality; });
    const double top = members.first().quality;
    QList<int> kept = {members.takeFirst().index};
    QList<Pick> picks;
    while (true) {
        int best = -1;
        Pick chosen;
        for (int i = 0; i < members.size(); ++i) {
            // With a top of 90 a frame needs 65 to be offered and 75 to be recommended. With a top
            // of 65 the fixed limits of 45 and 60 take over.
            if (members[i].quality < std::max(45.0, top - 25) || members[i].hasReasons)
                continue;
            Pick pick = offer(photos, members[i], kept, embeddings);
            pick.recommended = members[i].quality >= std::max(60.0, top - 15) && pick.bonus >= 8;
            // On a tie the earlier one stays, which is the one of higher quality or, if that is
            // equal too, the one given first.
            if (pick.bonus >= 4 &&
                (best < 0 || members[i].quality + pick.bonus > members[best].quality + chosen.bonus)) {
                best = i;
                chosen = pick;
            }
        }
        if (best < 0)
            return picks;
        picks << chosen;
        // The kept frame changes what the others would add, so all bonuses are worked out again in
        // the next pass. Each pass takes a member away, which ends the loop.
        kept << members.takeAt(best).index;
    }
}

struct Burst {
    PhotoList photos;
    QList<Member> members;
    Embeddings embeddings;
};

// Few persons, few grades of everything, so that ties and thresholds are met often.
Burst randomBurst(std::mt19937 &random)
{
    const auto pick = [&](int count) { return int(random() % count); };
    Burst burst;
    for (int i = 0, count = 2 + pick(9); i < count; ++i) {
        Photo photo;
        photo.id = QString::number(i);
        for (int f = pick(4); f > 0; --f) {
            const int person = pick(4);
            Face face{.rect = QRectF(pick(10) / 10.0, 0.2, 0.05, pick(3) ? 0.1 : 0.04)};
            // Smiles come in steps of 0.25, so two steps are needed to pass 0.3. Eyes run from 0.4
            // to 0.8 and fall on both sides of 0.45 and 0.55.
            face.smile = pick(6) ? std::optional(pick(5) / 4.0) : std::nullopt;
            face.eyesOpen = pick(3) ? std::optional(0.4 + pick(5) / 10.0) : std::nullopt;
            face.selectionPerson = pick(3) ? std::optional(person) : std::nullopt;
            // Persons 2 and 3 have equal prints, and those of 0 and 1 have a product of 0.6, so
            // without names each pair passes as one person. Across the pairs the product is 0.39,
            // too little for a match.
            face.identity = QList<float>{person == 0 ? 1.F : 0.3F, person == 1 ? 1.F : 0.3F, person > 1 ? 0.9F : 0.F};
            photo.faces << face;
        }
        if (pick(8)) {
            // Three steps apart the cosine is 0.955, which is no new framing; four steps give
            // 0.921, which is. One photo in eight has no vector.
            const double angle = pick(12) * 0.1;
            burst.embeddings.insert(photo.id, {float(std::cos(angle)), float(std::sin(angle))});
        }
        burst.photos.append(photo);
        // Qualities go from 50 to 85 in fives, so they often lie exactly 15 or 25 below the top.
        burst.members << Member{i, 50.0 + 5 * pick(8), pick(6) == 0};
    }
    return burst;
}
} // namespace

TEST(BurstSelection, ChoosesLikeThePlainRules)
{
    std::mt19937 random(1);
    int chosen = 0;
    for (int round = 0; round < 3000; ++round) {
        const Burst burst = randomBurst(random);
        const auto expected = plainAdditions(burst.photos, burst.members, burst.embeddings);
        const auto actual = BurstSelection::additions(burst.photos, burst.members, LoadedVectors(burst.embeddings));
        ASSERT_EQ(actual.size(), expected.size()) << round;
        for (int i = 0; i < actual.size(); ++i) {
            EXPECT_EQ(actual[i].index, expected[i].index) << round;
            EXPECT_DOUBLE_EQ(actual[i].bonus, expected[i].bonus) << round;
            EXPECT_EQ(actual[i].reasons, expected[i].reasons) << round;
            EXPECT_EQ(actual[i].recommended, expected[i].recommended) << round;
        }
        chosen += int(actual.size());
    }
    // Makes sure that the comparison didn't pass on empty results.
    EXPECT_GT(chosen, 1000);
}

TEST(BurstSelection, RaisesKeepersBelowTheBestAndSparesThem)
{
    PhotoList photos;
    Embeddings embeddings;
    // The third frame shows a second person beside the first.
    const QList<QList<int>> persons = {{1}, {1}, {1, 2}, {1}};
    // Against 90 the third frame passes the limit of 65 and gains 10 for its second person: 69.5 +
    // 10 = 79.5. It stays below the 75 needed for a recommendation, so it becomes a Maybe. The
    // others show nobody new.
    const QList<double> scores = {90, 68, 69.5, 65};
    for (int i = 0; i < persons.size(); ++i) {
        Photo photo;
        photo.id = QString::number(i);
        photo.analyzed = true;
        photo.baseScore = scores[i];
        for (int person : persons[i])
            photo.faces << Face{.rect = QRectF(person / 10.0, 0, 0.1, 0.1), .selectionPerson = person};
        // Equal vectors keep the framing bonus out of this test.
        embeddings.insert(photo.id, {1, 0});
        photos.append(photo);
    }
    Grouper::apply(photos, embeddings, {}, true);
    EXPECT_EQ(photos[2].scores.overall, 79.5);
    EXPECT_EQ(photos[2].category, Category::Maybe);
    EXPECT_EQ(photos[2].reasons,
              (QStringList{QStringLiteral("worthwhile burst alternative"), QStringLiteral("adds another clear face")}));
    EXPECT_EQ(photos[1].reasons, QStringList{QStringLiteral("clearly beaten by a similar shot")});
}

// Somebody else is known by a print that lies far from all that were shown; a doubtful one may be the same person.
TEST(BurstSelection, KnowsAnotherPersonWithoutNames)
{
    // Both prints have length 1, so the likeness is their cosine. offer() has no rule for new
    // people without names, and the random prints don't get this far apart, so the case is tested
    // here.
    for (const auto &[likeness, isAnother] : {std::pair(0.1f, true), {0.35f, false}, {0.8f, false}}) {
        PhotoList photos;
        Embeddings embeddings;
        for (int i = 0; i < 2; ++i) {
            Photo photo;
            photo.id = QString::number(i);
            photo.analyzed = true;
            photo.baseScore = 90 - i;
            // The middles of the faces are 0.6 apart, so place can't add to the likeness.
            photo.faces << Face{.rect = QRectF(0.1 + 0.6 * i, 0, 0.2, 0.2),
                                .identity = i ? QList<float>{likeness, std::sqrt(1 - likeness * likeness)}
                                              : QList<float>{1, 0}};
            embeddings.insert(photo.id, {1, 0});
            photos.append(photo);
        }
        const auto picks = BurstSelection::additions(photos, {{.index = 0, .quality = 90}, {.index = 1, .quality = 89}},
                                                     LoadedVectors(embeddings));
        const bool isOffered = std::ranges::any_of(
            picks, [](const Pick &pick) { return pick.reasons.contains(QStringLiteral("adds another clear face")); });
        EXPECT_EQ(isOffered, isAnother) << likeness;
    }
}
