#include "Likeness.h"

#include "Albums/Planning/AlbumCandidate.h"
#include "Photos/DotProduct.h"
#include "Platform/Vision/Calibration.h"

namespace
{
constexpr float OtherPerson = 0.6f; // the most that photos of different persons are alike
constexpr double Hour = 3600;

float lookAlike(const AlbumCandidate &a, const AlbumCandidate &b)
{
    return a.embedding.size() == b.embedding.size() ? dotProduct(a.embedding, b.embedding) : 0;
}

bool showDifferentPersons(const AlbumCandidate &a, const AlbumCandidate &b)
{
    return !a.face.isEmpty() && a.face.size() == b.face.size() && dotProduct(a.face, b.face) < Calibration::samePerson;
}

// The likeness from which on two photos show one subject. Seen from near and from far within minutes it needs less.
double sameSubject(const AlbumPhoto &a, const AlbumPhoto &b)
{
    const double gap = a.time && b.time ? std::abs(*a.time - *b.time) : Hour;
    return 0.7 + 0.14 * std::min(1.0, gap / Hour);
}
} // namespace

float Likeness::between(const AlbumCandidate &a, const AlbumCandidate &b)
{
    const float alike = lookAlike(a, b);
    // The largest face of a group is another one from shot to shot.
    return alike > OtherPerson && alike < 0.96f && showDifferentPersons(a, b) ? OtherPerson : alike;
}

bool Likeness::isCopy(const AlbumCandidate &photo, const AlbumCandidate &original)
{
    return photo.pixels < copySize * original.pixels && lookAlike(photo, original) >= sameShot;
}

bool Likeness::showSameSubject(const AlbumCandidate &a, const AlbumCandidate &b)
{
    return between(a, b) >= sameSubject(a.photo, b.photo);
}
