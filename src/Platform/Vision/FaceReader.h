#pragma once

#include "Platform/Vision/FaceDetector.h"
#include "Platform/Vision/FoundFace.h"

// Reads a detected face: where its parts are, whether the eyes are open, how much it smiles. Safe from every thread.
class FaceReader
{
public:
    explicit FaceReader(const std::function<QString(const char *)> &file);

    bool isInstalled() const { return m_points.isInstalled() && m_mesh.isInstalled() && m_eyes.isInstalled(); }
    Result<void> prepare();
    bool isReady() { return bool(prepare()); }
    struct Reading {
        FoundFace face;
        double doubt = 0; // large when the networks disagree: no face, or one in another turn
    };
    // Nothing when a closer look shows no face.
    std::optional<Reading> read(const PicturePyramid &picture, const FaceCandidate &candidate);
    // The same face with finer outlines: knowing where they lie, the network gets the view that it likes best.
    FoundFace refined(const PicturePyramid &picture, const FoundFace &face);
    std::vector<Network *> networks() { return {&m_points, &m_mesh, &m_eyes, &m_opening}; }

private:
    using Points = std::vector<QPointF>; // in pixels of the picture
    Points points(const PicturePyramid &picture, const FaceCandidate &candidate);
    // With how sure the network is that it sees a face, 0 to 1.
    std::pair<Points, double> mesh(const PicturePyramid &picture, const QTransform &toWindow);
    void readEyes(const PicturePyramid &picture, const Points &mesh, FoundFace &face);
    // How dark the eyes with all around them are against the cheeks: dark glasses look like closed eyes.
    static double eyesAgainstCheeks(const PicturePyramid &picture, const Points &mesh);

    Network m_points, m_mesh, m_eyes, m_opening;
};
