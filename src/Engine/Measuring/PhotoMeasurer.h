#pragma once

#include "Engine/Measuring/NativeMeasurement.h"

#include <atomic>

// What the analysis asks about a photo file. Every operation may run on several threads at once.
class PhotoMeasurer
{
public:
    virtual ~PhotoMeasurer() = default;

    // Loads the photo model, unless it is loaded already; a failure names the file that is missing.
    virtual Result<void> prepare() = 0;
    virtual bool isReady() const = 0;
    // Without them every photo would seem to show nobody.
    virtual bool hasFaceModels() const { return true; }
    virtual Result<NativeMeasurement> measure(const QString &path, int rotation, bool withPhotoModel) = 0;
    // Clockwise quarter turns that would make the photo upright, turned as the user wants it; 0 when there is no
    // telling.
    virtual int orientationHint(const QString &path, int rotation) = 0;
    // For a photo whose other measurements are there already; nothing when it can't be read. `heads` are its faces'
    // boxes, as shares of the picture.
    virtual std::optional<PhotoCorrections> corrections(const QString &path, int rotation, const QList<QRectF> &heads,
                                                        bool withEmbedding) = 0;
    // About a hundred pixels wide; null when it can't be read.
    virtual QImage thumbnail(const QString &path, int rotation) = 0;
    // Gives back the memory that the models take.
    virtual void release() = 0;
};

// Measures with the program's networks.
class VisionMeasurer : public PhotoMeasurer
{
public:
    explicit VisionMeasurer(Vision &vision) : m_vision(vision) {}

    Result<void> prepare() override;
    bool isReady() const override { return m_ready; }
    bool hasFaceModels() const override { return m_vision.canFindFaces() && m_vision.canIdentify(); }
    Result<NativeMeasurement> measure(const QString &path, int rotation, bool withPhotoModel) override;
    int orientationHint(const QString &path, int rotation) override;
    std::optional<PhotoCorrections> corrections(const QString &path, int rotation, const QList<QRectF> &heads,
                                                bool withEmbedding) override;
    QImage thumbnail(const QString &path, int rotation) override;
    void release() override;

private:
    Vision &m_vision;
    std::atomic_bool m_ready = false;
};
