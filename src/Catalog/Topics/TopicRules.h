#pragma once

#include "Platform/Vision/Vision.h"

#include <QImage>

struct FoundTopic {
    QString id;
    double confidence = 0; // 0 to 1

    bool operator==(const FoundTopic &) const = default;
};

// From what networks see in a photo to the topics that are worth telling, the surest first.
namespace TopicRules
{
// Dark enough for a landscape at night.
bool mayBeNight(const QImage &image);
QList<FoundTopic> topics(const SeenThings &things, const Scenery &scenery, const QImage &image);
} // namespace TopicRules
