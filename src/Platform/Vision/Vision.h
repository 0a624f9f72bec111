#pragma once

#include "Platform/System/Result.h"
#include "Platform/Vision/FoundFace.h"
#include "Platform/Vision/ModelFiles.h"
#include "Platform/Vision/SoftMap.h"

#include <QImage>
#include <QList>
#include <future>
#include <memory>

// What a photo is like: photos of the same moment have a cosine of 0.86 and more.
struct PhotoPrint {
    QList<float> embedding;
    double aesthetic = 0; // about 4 to 6.5
};

// Which things a photo shows as a whole, and how likely that is.
struct SeenThings {
    QList<float> classes; // the thousand things that networks are usually taught, by their usual numbers; together 1
    // Each from 0 to 1.
    float building = 0, people = 0, water = 0, underwater = 0, flower = 0;

    bool isNull() const { return classes.isEmpty(); }
};

class Networks;

// Looks at pictures with small networks, on this computer. Every operation may run on several threads at once. A
// network is loaded when it is first needed; where its model isn't installed, nothing is found. The library that runs
// them waits for the first need too: it takes longer to load than the rest of the program.
class Vision
{
public:
    explicit Vision(const QStringList &folders = ModelFiles::folders());
    ~Vision();

    bool canFindFaces() const;
    bool canIdentify() const;
    // The picture is first turned clockwise by quarter turns. The surest faces come first. A failure may pass; without
    // the models there are no faces.
    Result<QList<FoundFace>> findFaces(const QImage &image, int turns = 0) const;
    // For those who can do without them when looking fails.
    QList<FoundFace> faces(const QImage &image, int turns = 0) const;
    // A face of this picture with finer outlines, for masks.
    FoundFace refined(const QImage &image, const FoundFace &face) const;
    // The print of a face that was aligned to 112 x 112 pixels, not yet of unit length; empty without the model.
    QList<float> identity(const QImage &aligned) const;

    // The areas of a picture. A failure may pass; a null map says that the model isn't installed.
    // People, in the size of the picture. The faces help to find the small ones.
    Result<SoftMap> people(const QImage &image, const QList<FoundFace> &faces) const;
    // Whatever stands out, in a square.
    Result<SoftMap> subject(const QImage &image) const;
    Result<Scenery> scenery(const QImage &image) const;
    // The sky of a dark picture, which the one above mostly misses; a null map for a bright one.
    Result<SoftMap> nightSky(const QImage &image) const;
    // The skin of a face in this square of the picture, which is twice as large as the face and may reach over the
    // edge.
    Result<SoftMap> faceSkin(const QImage &image, const QRectF &square) const;

    // Nothing without the model. A failure may pass.
    Result<SeenThings> things(const QImage &image) const;
    bool canNameThings() const;

    // Whether the photo model can be used; a failure names the file and where to put it.
    Result<void> preparePhotoModel() const;
    // Planes of 224 x 224 red, green and blue values; the embedding isn't yet of unit length.
    Result<PhotoPrint> describe(const QList<float> &planes) const;

    // Whether any network in this file can run here.
    Result<void> tryModel(const QString &file) const;

    // Gives the memory of all networks back; the next call loads again.
    void release();

private:
    const QStringList m_folders;
    const std::shared_future<std::unique_ptr<Networks>> m_networks;
};
