/*
 * Starts from the frame with the highest quality and goes on adding the one with the largest sum
 * of quality and bonus, until no frame has anything new to show. Whenever a frame is kept, keep()
 * gathers its faces and compares the open candidates with its expressions and framing;
 * contribution() then reads the bonus off that. A frame's bonus can therefore change from round to
 * round, for example when another one shows the same thing first.
 */
#include "Photos/BurstSelection.h"

#include "Photos/DotProduct.h"
#include "Photos/FaceLikeness.h"
#include "Photos/Reason.h"

#include <cmath>

namespace
{
constexpr double LargestBonus = 12;

bool isSamePerson(const Face &a, const Face &b)
{
    // Person numbers settle it when both faces have one. Otherwise the likeness has to pass on its
    // own before nearness in the picture can help it over the total.
    if (a.selectionPerson && b.selectionPerson)
        return *a.selectionPerson == *b.selectionPerson;
    if (!a.identity || !b.identity)
        return false;
    const auto score = FaceLikeness::identityScore(*a.identity, *b.identity);
    return score && *score >= FaceLikeness::sameScore &&
           *score + FaceLikeness::placeCredit(a.rect.center(), b.rect.center()) >= FaceLikeness::sameTotal;
}

// Their prints lie so far apart that no doubt is left: without names, that has to do.
bool isStranger(const Face &a, const Face &b)
{
    constexpr float Apart = 0.12f; // below what one person's prints reach at least
    // Not the opposite of isSamePerson(): with a score between the two limits, or none at all, two
    // faces are neither the same person nor strangers.
    if (a.selectionPerson && b.selectionPerson)
        return *a.selectionPerson != *b.selectionPerson;
    const auto score = a.identity && b.identity ? FaceLikeness::identityScore(*a.identity, *b.identity) : std::nullopt;
    return score && *score < FaceLikeness::sameScore - Apart;
}

// Without a smile value there is nothing to compare, while unknown eyes count as open.
bool showsExpression(const Face &face)
{
    return face.smile && face.eyesOpen.value_or(1) >= 0.55;
}

// A frame that may still be kept, with all that the kept frames have shown about it so far.
struct Candidate {
    // The pointer leads into Candidate::faces. Copies of a candidate share that list's data, so it
    // holds as long as nobody changes the list; candidate() walks it as const for the same reason.
    struct Subject {
        const Face *face;
        bool seen = false;   // a kept frame has the same person
        bool another = true; // with another expression, in every kept frame
    };

    BurstSelection::Member member;
    QList<Face> faces;
    QList<Subject> subjects; // among the faces
    QList<float> embedding;
    float length = 0;    // squared
    double closest = -2; // largest cosine with a kept frame
    bool comparable = false;
    bool kept = false;
};

Candidate candidate(const Photo &photo, const BurstSelection::Member &member, const PhotoVectors &vectors)
{
    Candidate result{.member = member, .faces = vectors.faces(photo), .embedding = vectors.embedding(photo)};
    result.length = dotProduct(result.embedding, result.embedding);
    result.comparable = result.length > 0;
    for (const Face &face : std::as_const(result.faces)) {
        // A subject covers at least 0.275 % of the photo. Sharpness or eyes that were not measured
        // don't count against it.
        if (BurstSelection::sizeWeight(face) >= 0.5 && face.sharpness.value_or(1) >= 0.35 &&
            face.eyesOpen.value_or(1) >= 0.45)
            result.subjects.append({&face});
    }
    return result;
}

// What is to be seen on the frames kept so far.
struct Kept {
    int faces = 0;
    bool allNamed = true;
    QSet<int> persons;
    QList<Face> shown;
};

void compareFaces(Candidate &candidate, const Face &kept)
{
    for (Candidate::Subject &subject : candidate.subjects) {
        if (!subject.another || !showsExpression(*subject.face) || !isSamePerson(*subject.face, kept))
            continue;
        subject.seen = true;
        // One like expression settles it for good: for a smile of 0.2, a kept 0.6 leaves this
        // true, and a later 0.4 makes it false. A kept face of that person without a readable
        // expression makes it false too.
        subject.another = showsExpression(kept) && std::abs(*kept.smile - *subject.face->smile) >= 0.3;
    }
}

void compareFraming(Candidate &candidate, const Candidate &kept)
{
    const double lengths = double(candidate.length) * kept.length;
    // One kept frame without a matching embedding rules framing out for the rest of the selection.
    // The lengths are squared, so the root of their product turns the dot product into a cosine.
    candidate.comparable = candidate.comparable && candidate.embedding.size() == kept.embedding.size() && lengths > 0;
    if (candidate.comparable)
        candidate.closest =
            std::max(candidate.closest, dotProduct(candidate.embedding, kept.embedding) / std::sqrt(lengths));
}

void keep(Candidate &chosen, QList<Candidate> &candidates, Kept &kept)
{
    // Set first, so that the loops below don't compare the frame with itself.
    chosen.kept = true;
    for (const Face &face : std::as_const(chosen.faces)) {
        if (BurstSelection::sizeWeight(face) < 0.25)
            continue;
        ++kept.faces;
        // A single face without a number is enough: being absent from persons then proves nothing,
        // and contribution() goes by likeness instead.
        kept.allNamed = kept.allNamed && face.selectionPerson;
        if (face.selectionPerson)
            kept.persons.insert(*face.selectionPerson);
        kept.shown.append(face);
        for (Candidate &other : candidates) {
            if (!other.kept)
                compareFaces(other, face);
        }
    }
    for (Candidate &other : candidates) {
        if (!other.kept)
            compareFraming(other, chosen);
    }
}

struct Contribution {
    double bonus = 0;
    QStringList reasons;
};

Contribution contribution(const Candidate &candidate, const Kept &kept)
{
    const auto isNew = [&](const Candidate::Subject &subject) {
        if (kept.allNamed && subject.face->selectionPerson)
            return !kept.persons.contains(*subject.face->selectionPerson);
        return std::ranges::all_of(kept.shown, [&](const Face &face) { return isStranger(face, *subject.face); });
    };
    const auto changed = [](const Candidate::Subject &subject) { return subject.seen && subject.another; };
    const auto &subjects = candidate.subjects;
    Contribution result;
    // With no face kept, all_of over an empty list would call every subject new, hence the check.
    if (kept.faces > 0 && std::any_of(subjects.begin(), subjects.end(), isNew)) {
        result.bonus += 10;
        result.reasons.append(Reason::anotherFace);
    }
    if (std::any_of(subjects.begin(), subjects.end(), changed)) {
        result.bonus += 6;
        result.reasons.append(Reason::anotherExpression);
    }
    // A closest cosine of 0.965 gives 0, one of 0.935 gives 0.5 and so 4 points, and from 0.905
    // down it is the full 8.
    const double difference = (1 - candidate.closest - 0.035) / 0.06;
    if (candidate.comparable && difference >= 0.5) {
        result.bonus += 8 * std::min(difference, 1.0);
        result.reasons.append(Reason::anotherFraming);
    }
    // Another face and another expression together would make 16.
    result.bonus = std::min(result.bonus, LargestBonus);
    return result;
}
} // namespace

// In between it grows evenly: 0.275 % gives 0.5.
double BurstSelection::sizeWeight(double area)
{
    return std::clamp((area - 0.0005) / 0.0045, 0.0, 1.0);
}

double BurstSelection::sizeWeight(const Face &face)
{
    return sizeWeight(face.rect.width() * face.rect.height());
}

// Faces too small to be a subject neither help nor hinder, but one subject is needed. With nothing
// shown yet, the answer is false.
bool BurstSelection::areStrangers(const QList<Face> &faces, const QList<Face> &shown)
{
    const auto isSubject = [](const Face &face) { return sizeWeight(face) >= 0.5; };
    const auto isNew = [&](const Face &face) {
        return !isSubject(face) ||
               std::ranges::all_of(shown, [&](const Face &other) { return isStranger(other, face); });
    };
    return !shown.isEmpty() && std::ranges::any_of(faces, isSubject) && std::ranges::all_of(faces, isNew);
}

QList<BurstSelection::Pick> BurstSelection::additions(const PhotoList &photos, QList<Member> members,
                                                      const PhotoVectors &vectors)
{
    if (members.size() < 2)
        return {};
    std::sort(members.begin(), members.end(), [](const Member &a, const Member &b) {
        return a.quality != b.quality ? a.quality > b.quality : a.index < b.index;
    });
    const double top = members.first().quality;
    // With a best of 80 the floor is 55; with a best of 60 it is 45, not 35.
    const double floor = std::max(45.0, top - 25);
    QList<Candidate> candidates;
    for (const Member &member : std::as_const(members)) {
        // The best frame gets in whatever its quality or reasons, so there is always a first
        // candidate to start from.
        if (candidates.isEmpty() || (member.quality >= floor && !member.hasReasons))
            candidates.append(candidate(photos[member.index], member, vectors));
    }

    Kept kept;
    QList<Pick> picks;
    // The best frame is not among the picks: it sets what the others are measured against.
    keep(candidates.first(), candidates, kept);
    while (true) {
        Candidate *best = nullptr;
        Contribution brings;
        for (Candidate &candidate : candidates) {
            if (candidate.kept)
                continue;
            Contribution offer = contribution(candidate, kept);
            // A single reason brings at least 4, so this turns away frames that have none. A
            // quality of 66 with a bonus of 12 beats 70 with 6; equal sums go to the earlier
            // candidate, whose quality is no lower.
            if (offer.bonus >= 4 &&
                (!best || candidate.member.quality + offer.bonus > best->member.quality + brings.bonus)) {
                best = &candidate;
                brings = std::move(offer);
            }
        }
        if (!best)
            return picks;
        const Member &chosen = best->member;
        // With a best of 80, a recommended frame needs a quality of 65. Another expression alone
        // brings 6, too little for it.
        picks.append({chosen.index, brings.bonus, brings.reasons,
                      chosen.quality >= std::max(60.0, top - 15) && brings.bonus >= 8});
        keep(*best, candidates, kept);
    }
}
