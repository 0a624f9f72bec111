#pragma once

#include "Platform/Vision/PicturePyramid.h"

#include <QRectF>
#include <semaphore>

// Where a face is, in a view of the picture in which it stands about upright.
struct FaceCandidate {
    float score = 0;
    QRectF box;        // in the turned view
    QTransform toView; // from the picture to the turned view
    QRectF inPicture() const { return toView.inverted().mapRect(box); }
    // The shared area, as a share of the smaller box.
    static double overlap(const QRectF &a, const QRectF &b);
};

// Finds faces at any tilt of the head by looking at the picture in four turns. Safe from every thread.
class FaceDetector
{
public:
    explicit FaceDetector(const QString &file) : m_network(file), m_largeNetwork(file) {}

    bool isInstalled() const { return m_network.isInstalled(); }
    bool isReady() { return m_network.isReady(); }
    // The surest first. A tilted face may be there once for each turn in which it was seen.
    Result<QList<FaceCandidate>> find(const PicturePyramid &picture);
    std::vector<Network *> networks() { return {&m_network, &m_largeNetwork}; }

private:
    Result<QList<FaceCandidate>> look(const PicturePyramid &picture, const QTransform &toView,
                                      const QTransform &toWindow, const QSize &window, float least);
    Result<std::optional<FaceCandidate>> lookAgain(const PicturePyramid &picture, const FaceCandidate &candidate);

    Network m_network;
    Network m_largeNetwork; // the same for large views: their memory isn't laid out anew for each photo
    // Each takes 50 megabytes, but only a tenth of the time that a photo takes: nobody waits for long.
    std::counting_semaphore<> m_closeLooks{2};
};
