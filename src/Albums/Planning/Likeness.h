#pragma once

struct AlbumCandidate;

// How alike two photos look, for a book that shows nothing twice.
namespace Likeness
{
constexpr float samePicture = 0.999f; // in another file
constexpr float sameShot = 0.94f;
constexpr float littleNew = 0.9f; // too alike for one book, unless it can't be filled otherwise
constexpr double copySize = 0.8;  // of the pixels of the original, at most

// 1 for the same picture; 0 when they can't be compared.
float between(const AlbumCandidate &a, const AlbumCandidate &b);
// A smaller picture of the same shot, such as one for the web.
bool isCopy(const AlbumCandidate &photo, const AlbumCandidate &original);
// A second look at the same subject. Photos of other persons at one place are as alike as that, so faces are asked too.
bool showSameSubject(const AlbumCandidate &a, const AlbumCandidate &b);
} // namespace Likeness
