#include "Likeness.h"

#include "Albums/Planning/AlbumCandidate.h"
#include "Photos/DotProduct.h"
#include "Platform/Vision/Calibration.h"

namespace
{
constexpr float OtherPerson = 0.6f; // the most that photos of different persons are alike

bool showDifferentPersons(const AlbumCandidate &a, const AlbumCandidate &b)
{
    return !a.face.isEmpty() && a.face.size() == b.face.size() && dotProduct(a.face, b.face) < Calibration::samePerson;
}
} // namespace

float Likeness::between(const AlbumCandidate &a, const AlbumCandidate &b)
{
    if (a.embedding.isEmpty() || a.embedding.size() != b.embedding.size())
        return 0;
    const float alike = dotProduct(a.embedding, b.embedding);
    return alike > OtherPerson && showDifferentPersons(a, b) ? OtherPerson : alike;
}
