#pragma once

#include <QPolygonF>
#include <QRectF>
#include <optional>

// One face, its points in pixels of the picture as it was looked at, from the top left corner, at any tilt of the head.
// Left and right are the person's own.
struct FoundFace {
    QRectF box;            // from the hairline to the chin, along the edges of the picture
    double confidence = 0; // 0 to 1
    QPolygonF outline;     // closed, all around the face
    QPolygonF leftEye, rightEye, leftBrow, rightBrow, outerLips, innerLips;
    QPointF leftPupil, rightPupil, noseTip, leftMouthCorner, rightMouthCorner;
    double eyesOpen = 0;              // 0 to 1, as the network says
    std::optional<double> eyeOpening; // about 0 when closed, 1 when wide open; finer than eyesOpen
    bool eyesHidden = false;          // behind dark glasses: eyesOpen means nothing
    double smile = 0;                 // how wide and raised the mouth is against the distance of the eyes
};
