#pragma once

#include <QString>

// Why a photo was judged as it was. These phrases are stored in the databases and compared by their exact text; what
// the user reads is made from them.
namespace Reason
{
using Text = QLatin1StringView;

// Found on the photo itself.
inline constexpr Text faceOutOfFocus("face out of focus");
inline constexpr Text blurry("blurry");
inline constexpr Text eyesClosed("eyes closed");
inline constexpr Text overexposed("overexposed");
inline constexpr Text underexposed("underexposed");

inline bool isFault(const QString &reason)
{
    return reason == faceOutOfFocus || reason == blurry || reason == eyesClosed || reason == overexposed ||
           reason == underexposed;
}

// Eyes may be closed and a mood dark on purpose: alone, such a photo is left to the user.
inline bool mayBeMeant(const QString &reason)
{
    return reason == eyesClosed || reason == overexposed || reason == underexposed;
}

// Found by comparing it with the other shots of its burst.
inline constexpr Text softer("softer than similar shots");
inline constexpr Text noFace("no face visible, unlike similar shots");
inline constexpr Text lowScore("low overall score");
inline constexpr Text bestOf("best of "); // and the size of the burst
inline constexpr Text beaten("clearly beaten by a similar shot");

// Why another frame of a burst is worth keeping.
inline constexpr Text alternative("worthwhile burst alternative");
inline constexpr Text keeper("recommended burst keeper");
inline constexpr Text anotherFace("adds another clear face");
inline constexpr Text anotherExpression("adds a different expression");
inline constexpr Text anotherFraming("adds a different framing or viewpoint");

inline bool speaksForKeeping(const QString &reason)
{
    return reason == alternative || reason == keeper || reason == anotherFace || reason == anotherExpression ||
           reason == anotherFraming;
}
} // namespace Reason
