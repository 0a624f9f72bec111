#pragma once

struct AlbumCandidate;

// How alike two photos look, for a book that shows nothing twice.
namespace Likeness
{
constexpr float sameShot = 0.94f;
// A second look at the same subject. Photos of other persons at one place are as alike as that, so faces are asked too.
constexpr float sameSubject = 0.84f;

// 1 for the same picture; 0 when they can't be compared.
float between(const AlbumCandidate &a, const AlbumCandidate &b);
} // namespace Likeness
