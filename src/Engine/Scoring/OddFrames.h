#pragma once

#include "Engine/Measuring/NativeStore.h"
#include "Photos/GroupingParams.h"

#include <stop_token>

class PhotoMeasurer;

// Frames of a burst that the photo model takes for something else: exposed so differently that light or shadow is lost
// in them, or lying on their side although nothing says so.
namespace OddFrames
{
// Finds those of a measured folder, and from then on compares them by what their neighbours show. Only neighbours that
// were taken within seconds, and differ in that way, are looked at again. Answers whether all were before the stop.
Result<bool> settle(NativeStore &store, PhotoMeasurer &measurer, const GroupingParams &params,
                    const std::stop_token &stop);
} // namespace OddFrames
