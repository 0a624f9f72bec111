#pragma once

#include "Platform/System/Threads.h"

#include <QObject>
#include <memory>

class CatalogPictures;
class FaceCropper;
class ImagePipeline;

// What is freed stays in the pool that it came from, and each thread would get a pool of its own: an hour's work left
// gigabytes there. To be called before there are threads.
void limitMemoryPools();

// Gives the pictures in memory back while the user works elsewhere for a while.
class MemoryTrim : public QObject
{
public:
    MemoryTrim(ImagePipeline *pipeline, FaceCropper *faces, std::shared_ptr<CatalogPictures> catalogued);

private:
    DelayedCall m_pause;
};
