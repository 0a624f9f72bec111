#pragma once

// Numbers that belong to the networks we ship, each with the way it was found. Another network needs new ones.
namespace Calibration
{
// Cosine of two identity prints from which on they show the same person. 55 portraits of 5 persons: the same person at
// least 0.53, others at most 0.33; 101 pairs of strangers in group photos: one above 0.42, none above 0.45.
constexpr float samePerson = 0.42f;
// The longer a print (before it is brought to length 1), the surer the network is that it sees a person. Of 600 faces
// in 340 photos, many of them out of focus, one is shorter than 2.2 (1.96); a cat has 1.73, drawings 1.84, the round
// cover of an engine 2.05.
constexpr float shortestPrint = 2.1f;

// The detector sees the whole picture in four turns, in two sizes (length of the longest side), and once more larger
// for small faces. Heights are those of a face's box in that view. 43 labelled faces in 9 group photos, enlarged to
// 2048 pixels: all found in each turn, 40 at 45 degrees. Tiled until a face is 53 pixels high, 225 of
// 226; at 43 pixels 312 of 355. 55 of 55 portraits, for which the smallest view is needed.
constexpr int tightLook = 192;
constexpr int quickLook = 384;
constexpr int closeLook = 960;
constexpr double smallestTightFace = 48;
constexpr double smallestQuickFace = 16;
constexpr double smallestFace = 12;
constexpr double largestSmallFace = 96;
constexpr float possibleFace = 0.65f;
// Each candidate is looked at once more alone, this high in a square window.
constexpr double closeFace = 96;
constexpr int closeWindow = 192;
constexpr float sureFace = 0.8f;
// Two networks read each face: how far they lie apart about eyes, nose and mouth (in distances between the eyes),
// divided by how sure the second one is that it sees a face. 490 faces read in the right turn stay below 0.30; moss
// reaches 0.38, hands, cats, headlights and faces read in a wrong turn 0.54 and more.
constexpr double mostDoubt = 0.33;
// A face that reads this well isn't read again in the other turns in which it was seen: 321 faces stayed as they were.
constexpr double littleDoubt = 0.1;

// Windows for the eye network, in widths of the eye; the mean of all counts. 55 portraits with open eyes: 2 below 0.35
// and 50 above 0.6; with lids painted over them all below 0.35. One window of 1.6 widths missed a third of those.
constexpr double eyeWindows[] = {1.2, 1.3, 1.4};
// Lower faces (pixels) say too little about the eyes: of 26 in group photos 4 were called closed by mistake.
constexpr double smallestEyes = 60;

// How far eyes are open, as the other eye network says. Of 17 real faces that were called closed, 6 really closed or
// lowered pairs stay below 0.47 and 7 open ones reach 0.63.
constexpr double plainlyOpen = 0.6;
// Of 9 more faces with shut eyes that were called closed, 7 stay below 0.16 and two reach 0.3. So do lowered eyes and
// dark glasses, but only 3 of 9 stay below 0.2. Laughing ones begin at 0.35.
constexpr double plainlyShut = 0.2;
// 44 bursts of five frames each: with the lids half down in one of them, 34 fall behind the others by more than this,
// but 3 of 178 frames with open eyes.
constexpr double sameOpening = 0.25;

// How bright the eyes with all around them are against the cheeks. 125 faces: none below 0.58; 54 portraits with dark
// glasses painted on: none above 0.38.
constexpr double darkGlasses = 0.48;

// The shape of a serious mouth and of a laughing one; the same portraits in this order go from stern to beaming, with
// the first smiles half way.
constexpr double noSmile = 0.5;
constexpr double fullSmile = 0.74;
} // namespace Calibration
