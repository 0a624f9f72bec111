#pragma once

// Numbers that belong to the networks we ship, each with the way it was found. Another network needs new ones.
namespace Calibration
{
// Cosine of two identity prints from which on they show the same person. 55 portraits of 5 persons: the same person at
// least 0.53, others at most 0.33; 101 pairs of strangers in group photos: one above 0.42, none above 0.45.
constexpr float samePerson = 0.42f;
} // namespace Calibration
