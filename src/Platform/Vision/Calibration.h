#pragma once

// Numbers that belong to the networks we ship, each with the way it was found. Another network needs new ones.
namespace Calibration
{
// Cosine of two identity prints from which on they show the same person. 55 portraits of 5 persons: the same person at
// least 0.53, others at most 0.33; 101 pairs of strangers in group photos: one above 0.42, none above 0.45.
constexpr float samePerson = 0.42f;

// The detector sees the whole picture in four turns with its longest side this long, and once more larger for small
// faces. Lengths are in pixels of those views, heights of the face's box.
constexpr int quickLook = 512;
constexpr int closeLook = 960;
constexpr double smallestQuickFace = 16;
constexpr double smallestFace = 12;
constexpr double largestSmallFace = 96;
constexpr float possibleFace = 0.65f;
// Each candidate is looked at once more alone, this high in a square window.
constexpr double closeFace = 96;
constexpr int closeWindow = 256;
constexpr float sureFace = 0.8f;
// How sure the mesh network must at least be.
constexpr float leastMesh = 0.05f;

// Where the eyes count as closed and as wide open, and the mouth as serious and as laughing.
constexpr double eyesClosed = 0.0;
constexpr double eyesWideOpen = 1.0;
constexpr double noSmile = 0.5;
constexpr double fullSmile = 0.75;
} // namespace Calibration
