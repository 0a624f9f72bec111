#include "Platform/Vision/FaceReader.h"

#include "Platform/Vision/Calibration.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>
#include <numeric>

namespace
{
// Points of the mesh, around each part of the face.
constexpr int Outline[] = {10,  338, 297, 332, 284, 251, 389, 356, 454, 323, 361, 288, 397, 365, 379, 378, 400, 377,
                           152, 148, 176, 149, 150, 136, 172, 58,  132, 93,  234, 127, 162, 21,  54,  103, 67,  109};
constexpr int OuterLips[] = {61, 146, 91, 181, 84, 17, 314, 405, 321, 375, 291, 409, 270, 269, 267, 0, 37, 39, 40, 185};
constexpr int InnerLips[] = {78, 95, 88, 178, 87, 14, 317, 402, 318, 324, 308, 415, 310, 311, 312, 13, 82, 81, 80, 191};
constexpr int RightEye[] = {33, 7, 163, 144, 145, 153, 154, 155, 133, 173, 157, 158, 159, 160, 161, 246};
constexpr int LeftEye[] = {263, 249, 390, 373, 374, 380, 381, 382, 362, 398, 384, 385, 386, 387, 388, 466};
constexpr int RightBrow[] = {70, 63, 105, 66, 107, 55, 65, 52, 53, 46};
constexpr int LeftBrow[] = {300, 293, 334, 296, 336, 285, 295, 282, 283, 276};
constexpr int OuterCorners[] = {33, 263}; // of the right eye and the left one
constexpr int MouthCorners[] = {61, 291};
constexpr int UpperLip = 0, NoseTip = 1, Forehead = 10, Chin = 152;

template <typename Indices>
QPolygonF part(const std::vector<QPointF> &points, const Indices &indices)
{
    QPolygonF result;
    for (const int index : indices)
        result.append(points[size_t(index)]);
    return result;
}

QPointF middle(const QPolygonF &points)
{
    return std::accumulate(points.begin(), points.end(), QPointF()) / double(points.size());
}

QPointF middle(const std::vector<QPointF> &points, std::initializer_list<int> indices)
{
    return middle(part(points, indices));
}

double length(QPointF vector)
{
    return std::hypot(vector.x(), vector.y());
}

// A square window around a point of the picture, in which `right` points to the right.
QTransform level(QPointF centre, QPointF right, double width, int pixels)
{
    QTransform result = QTransform::fromTranslate(-centre.x(), -centre.y());
    result *= QTransform().rotateRadians(-std::atan2(right.y(), right.x()));
    const double scale = pixels / std::max(width, 1.);
    return result * QTransform::fromScale(scale, scale) * QTransform::fromTranslate(pixels / 2., pixels / 2.);
}

// What the mesh's network wants to see of a face.
constexpr int MeshSide = 192;

QTransform meshWindow(const QRectF &extent, QPointF centre, QPointF right)
{
    return level(centre, right, 1.5 * std::max(extent.width(), extent.height()), MeshSide);
}

void setOutlines(FoundFace &face, const std::vector<QPointF> &mesh)
{
    face.outline = part(mesh, Outline);
    face.leftEye = part(mesh, LeftEye);
    face.rightEye = part(mesh, RightEye);
    face.leftBrow = part(mesh, LeftBrow);
    face.rightBrow = part(mesh, RightBrow);
    face.outerLips = part(mesh, OuterLips);
    face.innerLips = part(mesh, InnerLips);
}

// How far the two networks lie apart about eyes, nose and mouth, in distances between the eyes. On a hand or a cat each
// sees what it likes.
double disagreement(const FoundFace &face, const std::vector<QPointF> &mesh)
{
    const QPointF left = middle(face.leftEye), right = middle(face.rightEye);
    const double apart = length(left - face.leftPupil) + length(right - face.rightPupil) +
                         length(mesh[MouthCorners[0]] - face.rightMouthCorner) +
                         length(mesh[MouthCorners[1]] - face.leftMouthCorner) + length(mesh[NoseTip] - face.noseTip);
    return apart / 5 / std::max(length(left - right), 1.);
}
} // namespace

FaceReader::FaceReader(const std::function<QString(const char *)> &file)
    : m_points(file("face_points")), m_mesh(file("face_mesh")), m_eyes(file("eyes")), m_opening(file("eye_opening"))
{
}

Result<void> FaceReader::prepare()
{
    for (Network *network : {&m_points, &m_mesh, &m_eyes}) {
        if (const auto ready = network->prepare(); !ready)
            return ready;
    }
    return {};
}

FaceReader::Points FaceReader::points(const PicturePyramid &picture, const FaceCandidate &candidate)
{
    constexpr int Side = 64;
    const QRectF box = candidate.box;
    const QTransform toWindow = candidate.toView * level(box.center(), {1, 0}, box.height(), Side);
    const QImage window = picture.window(toWindow, {Side, Side}, PicturePyramid::Outside::Repeat);
    const auto result = m_points.run(Planes::grey(window, 1 / 256.f), {QStringLiteral("output")});
    if (!result || result->front().size() != 136)
        return {};
    const QTransform back = QTransform::fromScale(Side, Side) * toWindow.inverted();
    Points found;
    for (size_t i = 0; i < 136; i += 2)
        found.push_back(back.map(QPointF(result->front()[i], result->front()[i + 1])));
    return found;
}

std::pair<FaceReader::Points, double> FaceReader::mesh(const PicturePyramid &picture, const QTransform &toWindow)
{
    const QImage window = picture.window(toWindow, {MeshSide, MeshSide}, PicturePyramid::Outside::Repeat);
    const auto result =
        m_mesh.run(Planes::colours(window, 0, 1 / 255.f), {QStringLiteral("mesh"), QStringLiteral("face")});
    if (!result || (*result)[0].size() != 468 * 3 || (*result)[1].empty())
        return {};
    const QTransform back = toWindow.inverted();
    Points found;
    for (size_t i = 0; i < 468 * 3; i += 3)
        found.push_back(back.map(QPointF((*result)[0][i], (*result)[0][i + 1])));
    return {found, (*result)[1].front()};
}

void FaceReader::readEyes(const PicturePyramid &picture, const Points &mesh, FoundFace &face)
{
    constexpr int Side = 24;
    const QPointF across = mesh[OuterCorners[1]] - mesh[OuterCorners[0]];
    double open = 0, opening = 0;
    int count = 0;
    face.eyesOpen = 0.5;
    for (const auto &[centre, width] : {std::pair(middle(mesh, {160, 158, 153, 144}), length(mesh[133] - mesh[33])),
                                        std::pair(middle(mesh, {385, 387, 373, 380}), length(mesh[263] - mesh[362]))}) {
        for (const double margin : Calibration::eyeWindows) {
            const QTransform toWindow = level(centre, across, margin * width, Side);
            const QImage window = picture.window(toWindow, {Side, Side}, PicturePyramid::Outside::Repeat);
            const NetworkInput input = Planes::grey(window, 1 / 255.f);
            const auto result = m_eyes.run(input, {QStringLiteral("output")});
            if (!result || result->front().size() != 2)
                return;
            open += 1 / (1 + std::exp(result->front()[0] - result->front()[1]));
            const auto further = m_opening.run(input, {QStringLiteral("opening")});
            opening += further && further->front().size() == 1 ? double(further->front()[0]) : std::nan("");
            ++count;
        }
    }
    face.eyesOpen = open / count;
    if (std::isfinite(opening))
        face.eyeOpening = opening / count;
}

double FaceReader::eyesAgainstCheeks(const PicturePyramid &picture, const Points &mesh)
{
    constexpr int Side = 12;
    const QPointF across = mesh[OuterCorners[1]] - mesh[OuterCorners[0]];
    // The brightness that a share of the pixels around the point exceeds.
    const auto brightness = [&](QPointF centre, double width, double share) {
        const QImage window =
            picture.window(level(centre, across, width, Side), {Side, Side}, PicturePyramid::Outside::Repeat);
        auto values = Planes::grey(window, 1 / 255.f).values;
        const auto place = values.begin() + std::ptrdiff_t((1 - share) * double(values.size() - 1));
        std::ranges::nth_element(values, place);
        return double(*place);
    };
    double lightest = 0;
    for (const auto &[outer, inner, cheek] : {std::array{33, 133, 50}, std::array{263, 362, 280}}) {
        const double width = length(mesh[size_t(inner)] - mesh[size_t(outer)]);
        const QPointF eye = (mesh[size_t(inner)] + mesh[size_t(outer)]) / 2;
        lightest = std::max(lightest, brightness(eye, 1.2 * width, 0.35) /
                                          std::max(brightness(mesh[size_t(cheek)], 0.5 * width, 0.5), 0.02));
    }
    return lightest;
}

std::optional<FaceReader::Reading> FaceReader::read(const PicturePyramid &picture, const FaceCandidate &candidate)
{
    const Points rough = points(picture, candidate);
    if (rough.empty())
        return {};
    const QTransform &toView = candidate.toView;
    const QRectF extent = toView.map(QPolygonF(QList<QPointF>(rough.begin(), rough.end()))).boundingRect();
    const auto [fine, certainty] =
        mesh(picture, toView * meshWindow(extent, extent.center(), toView.map(rough[45]) - toView.map(rough[36])));
    if (fine.empty())
        return {};
    FoundFace face;
    face.box = candidate.inPicture();
    face.confidence = candidate.score;
    setOutlines(face, fine);
    face.rightPupil = middle(rough, {37, 38, 40, 41});
    face.leftPupil = middle(rough, {43, 44, 46, 47});
    face.noseTip = rough[30];
    face.rightMouthCorner = middle(rough, {48, 60});
    face.leftMouthCorner = middle(rough, {54, 64});
    const double doubt = disagreement(face, fine) / certainty;
    if (!(doubt <= Calibration::mostDoubt))
        return {};
    readEyes(picture, fine, face);
    face.eyesHidden = eyesAgainstCheeks(picture, fine) < Calibration::darkGlasses;

    const QPointF upwards = (fine[Forehead] - fine[Chin]) / std::max(length(fine[Forehead] - fine[Chin]), 1e-6);
    const QPointF raised = middle(fine, {MouthCorners[0], MouthCorners[1]}) - fine[UpperLip];
    const double mouth = length(fine[MouthCorners[0]] - fine[MouthCorners[1]]);
    const double eyes = std::max(length(fine[OuterCorners[0]] - fine[OuterCorners[1]]), 1e-6);
    face.smile = (mouth + 0.5 * QPointF::dotProduct(raised, upwards)) / eyes;
    return Reading{face, doubt};
}

FoundFace FaceReader::refined(const PicturePyramid &picture, const FoundFace &face)
{
    if (face.outline.isEmpty() || face.leftEye.isEmpty() || face.rightEye.isEmpty())
        return face;
    const QPointF right = middle(face.leftEye) - middle(face.rightEye);
    const QTransform upright = QTransform().rotateRadians(-std::atan2(right.y(), right.x()));
    const QRectF extent = upright.map(face.outline).boundingRect();
    const auto [fine, certainty] = mesh(picture, meshWindow(extent, upright.inverted().map(extent.center()), right));
    FoundFace result = face;
    if (!fine.empty())
        setOutlines(result, fine);
    return result;
}
