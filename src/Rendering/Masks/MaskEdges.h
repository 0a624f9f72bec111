#pragma once

#include "Rendering/Masks/MaskRaster.h"

// A network sees blocks of ten pixels. Here each pixel near the edge of its area is told apart by the colours that lie
// on both sides, so that the edge follows twigs, hair and roofs. Where both sides look alike, the network's word stays.
namespace MaskEdges
{
struct Rules {
    float radius;          // how far the colours of a side are gathered, as a share of the longest side
    float clear, distinct; // from which distance of the two colours on they count, and count fully
    int passes;            // each one reaches a little further into twigs
};
MaskMap followed(const MaskRaster &photo, const MaskMap &map, const Rules &rules);
} // namespace MaskEdges
