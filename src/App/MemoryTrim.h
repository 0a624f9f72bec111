#pragma once

#include "Platform/System/Threads.h"

#include <QObject>

class FaceCropper;
class ImagePipeline;

// Gives the pictures in memory back while the user works elsewhere for a while.
class MemoryTrim : public QObject
{
public:
    MemoryTrim(ImagePipeline *pipeline, FaceCropper *faces);

private:
    DelayedCall m_pause;
};
