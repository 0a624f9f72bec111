#pragma once

#include "Platform/System/Threads.h"

#include <QObject>
#include <memory>

class CatalogPictures;
class FaceCropper;
class ImagePipeline;

// Gives the pictures in memory back while the user works elsewhere for a while.
class MemoryTrim : public QObject
{
public:
    MemoryTrim(ImagePipeline *pipeline, FaceCropper *faces, std::shared_ptr<CatalogPictures> catalogued);

private:
    DelayedCall m_pause;
};
