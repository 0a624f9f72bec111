#pragma once

#include "Photos/Embeddings.h"
#include "Photos/GroupingParams.h"
#include "Photos/PhotoList.h"

class PhotoVectors;

// Splits the analysed photos of one folder into bursts of similar shots, ranks each burst, and says of every photo
// whether it is best, maybe or worst, with the reasons.
namespace Grouper
{
// The photos come in capture order. It starts from their base scores and base reasons and writes group, rank, size,
// category, reasons and overall score; photos without a base score stay as they are. With diversity, a burst may keep
// further frames that add something.
void apply(PhotoList &photos, const Embeddings &embeddings, const GroupingParams &params, bool diversity);
void apply(PhotoList &photos, const PhotoVectors &vectors, const GroupingParams &params, bool diversity);

// The same in two steps, for those who look at the bursts before they are judged: the positions of the photos in each.
using Bursts = QList<QList<int>>;
Bursts bursts(const PhotoList &photos, const PhotoVectors &vectors, const GroupingParams &params);
void judge(PhotoList &photos, const Bursts &bursts, const PhotoVectors &vectors, bool diversity);
} // namespace Grouper
