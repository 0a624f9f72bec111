#pragma once

#include "Platform/Vision/Vision.h"

// What Vision has from the module of the networks. Without that module this is all there is: it fails, as the next
// start may have the module.
class Networks
{
public:
    virtual ~Networks() = default;

    virtual bool canFindFaces() { return false; }
    virtual bool canIdentify() { return false; }
    virtual Result<QList<FoundFace>> findFaces(const QImage &, int) { return missing(); }
    virtual FoundFace refined(const QImage &, const FoundFace &face) { return face; }
    virtual QList<float> identity(const QImage &) { return {}; }
    virtual Result<SoftMap> people(const QImage &, const QList<FoundFace> &) { return missing(); }
    virtual Result<SoftMap> subject(const QImage &) { return missing(); }
    virtual Result<Scenery> scenery(const QImage &) { return missing(); }
    virtual Result<SoftMap> nightSky(const QImage &) { return missing(); }
    virtual Result<SoftMap> faceSkin(const QImage &, const QRectF &) { return missing(); }
    virtual Result<SeenThings> things(const QImage &) { return missing(); }
    virtual Result<void> preparePhotoModel() { return missing(); }
    virtual Result<PhotoPrint> describe(const QList<float> &) { return missing(); }
    virtual Result<void> tryModel(const QString &) { return missing(); }
    virtual void release() {}

private:
    static Failure missing() { return {QStringLiteral("Quirn's module for looking at photos can't be loaded")}; }
};
