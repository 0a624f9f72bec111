#include "Engine/Measuring/NativeFaces.h"

#include "Engine/Measuring/FaceIdentity.h"
#include "Engine/Measuring/Focus.h"
#include "Engine/Measuring/Sharpness.h"
#include "Photos/DotProduct.h"
#include "Platform/Vision/Calibration.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

static QPointF middle(const QPolygonF &points)
{
    return std::accumulate(points.begin(), points.end(), QPointF()) / double(points.size());
}

// How far a value lies on the way from one end to the other.
static double share(double value, double none, double all)
{
    return std::clamp((value - none) / (all - none), 0., 1.);
}

// Softness that doesn't show while the whole photo is looked at is no fault: 0.35 spares four laughing faces in a dim
// room, and hides 3 of 76 photos whose faces are blurred by 0.3 % of the width or more.
static bool isInFocus(const QImage &image, const QRect &head)
{
    constexpr double PlainlySharp = 0.35;
    const NativeQuality::Plane face = NativeQuality::grey(image, head);
    const int shown = std::max(head.width(), head.height()) * NativeQuality::focusSide /
                      std::max({image.width(), image.height(), NativeQuality::focusSide});
    return NativeQuality::faceFocus(face) >= NativeQuality::blurredFocus ||
           NativeQuality::faceFocus(NativeQuality::fitted(face, shown)) >= PlainlySharp;
}

// The measure of contrast takes smooth skin for a blurred one.
static std::optional<double> sharpness(const QImage &image, const QRect &head)
{
    constexpr double Unsure = 0.35;
    const auto byContrast = NativeQuality::faceSharpness(image, head);
    return byContrast && *byContrast < Unsure && isInFocus(image, head) ? Unsure : byContrast;
}

std::optional<double> NativeFaces::sharpness(const QImage &image, const QRectF &head)
{
    const QRectF box(head.x() * image.width(), head.y() * image.height(), head.width() * image.width(),
                     head.height() * image.height());
    const QRect pixels = QRect(box.topLeft().toPoint(), box.size().toSize()) & image.rect();
    return pixels.isEmpty() ? std::nullopt : ::sharpness(image, pixels);
}

static double brightness(const QImage &image, const QRect &box)
{
    qint64 sum = 0;
    for (int y = box.top(); y <= box.bottom(); ++y) {
        const uchar *pixel = image.constScanLine(y) + qsizetype(box.left()) * 4;
        for (int x = 0; x < box.width(); ++x, pixel += 4)
            sum += pixel[0] + pixel[1] + pixel[2];
    }
    return double(sum) / std::max(1., 3. * box.width() * box.height()) / 255;
}

// Empty for a face that is too small. Nothing when it belongs to no person: a cat's, or what looks like one.
static std::optional<QList<float>> identity(const Vision &vision, const QImage &image, const FoundFace &face)
{
    const double side = std::max(face.box.width(), face.box.height()) * 1.2;
    const QRectF around(face.box.center() - QPointF(side, side) / 2, QSizeF(side, side));
    const QRect part = around.toAlignedRect() & image.rect();
    if (std::min(part.width(), part.height()) < 16)
        return QList<float>();
    const QList<float> print = vision.identity(FaceIdentity::align(image, FaceIdentity::points(face)));
    if (!print.isEmpty() && std::sqrt(dotProduct(print, print)) < Calibration::shortestPrint)
        return {};
    return normalized(print);
}

static std::optional<NativeFace> measured(const QImage &image, const FoundFace &face, const QList<float> &print)
{
    const int x0 = int(std::max(0., face.box.left())), y0 = int(std::max(0., face.box.top()));
    const int x1 = int(std::min(face.box.right(), double(image.width())));
    const int y1 = int(std::min(face.box.bottom(), double(image.height())));
    if (x0 >= x1 || y0 >= y1)
        return {};
    const QRect head(x0, y0, x1 - x0, y1 - y0);
    const double width = image.width(), height = image.height();
    NativeFace result;
    result.box = {x0 / width, y0 / height, head.width() / width, head.height() / height};
    result.detScore = face.confidence;
    result.area = double(head.width()) * head.height() / (width * height);
    result.eyeRatio = face.eyesOpen;
    result.mouthRatio = face.smile;
    if (face.box.height() >= Calibration::smallestEyes && !face.eyesHidden) {
        result.eyesOpen = face.eyesOpen;
        result.eyeOpening = face.eyeOpening;
    }
    result.smile = share(face.smile, Calibration::noSmile, Calibration::fullSmile);
    result.sharpness = sharpness(image, head);
    result.brightness = brightness(image, head);
    result.embedding = print;
    return result;
}

NativeFaces::Analysis NativeFaces::analyzeWithHint(const Vision &vision, const QImage &image)
{
    Analysis analysis;
    QList<FoundFace> persons;
    for (const FoundFace &face : vision.faces(image)) {
        const auto print = identity(vision, image, face);
        if (!print)
            continue;
        persons.append(face);
        if (const auto result = measured(image, face, *print))
            analysis.faces.append(*result);
    }
    analysis.rotationHint = orientationHint(vision, image, persons);
    analysis.facesTurns = turnsOf(persons, image.size());
    std::ranges::stable_sort(analysis.faces, std::greater(), &NativeFace::area);
    return analysis;
}

// Clockwise quarter turns that bring the eyes above the mouth.
static int turnsToUpright(const FoundFace &face)
{
    const QPointF down = middle(face.outerLips) - (middle(face.leftEye) + middle(face.rightEye)) / 2;
    if (std::abs(down.y()) >= std::abs(down.x()))
        return down.y() > 0 ? 0 : 2;
    return down.x() < 0 ? 3 : 1;
}

namespace
{
struct Evidence {
    double weight;
    int turns;
};
QList<Evidence> clearFaces(const QList<FoundFace> &faces, const QSize &size, double leastConfidence)
{
    QList<Evidence> evidence;
    for (const FoundFace &face : faces) {
        const double area = face.box.width() * face.box.height() / (double(size.width()) * size.height());
        if (face.confidence >= leastConfidence && area >= 0.002)
            evidence.append({area * face.confidence, turnsToUpright(face)});
    }
    return evidence;
}

std::array<double, 4> weightsOfTurns(const QList<Evidence> &evidence)
{
    std::array<double, 4> weights = {};
    for (const Evidence &face : evidence)
        weights[size_t(face.turns)] += face.weight;
    return weights;
}
} // namespace

int NativeFaces::turnsOf(const QList<FoundFace> &faces, const QSize &picture)
{
    const auto weights = weightsOfTurns(clearFaces(faces, picture, 0.6));
    return int(std::ranges::max_element(weights) - weights.begin());
}

int NativeFaces::orientationHint(const Vision &vision, const QImage &image, const QList<FoundFace> &faces)
{
    const QList<Evidence> evidence = clearFaces(faces, image.size(), 0.6);
    const auto weights = weightsOfTurns(evidence);
    if (evidence.isEmpty() || weights[0] > 0)
        return 0;
    std::array order = {1, 2, 3};
    std::ranges::stable_sort(order, std::greater(), [&](int turns) { return weights[size_t(turns)]; });
    for (const int turns : order) {
        if (weights[size_t(turns)] == 0)
            break;
        // One face may be somebody lying down; the turned photo must show at least two that stand.
        const auto turned =
            clearFaces(vision.faces(image, turns), turns & 1 ? image.size().transposed() : image.size(), 0.7);
        const auto upright = std::ranges::count(turned, 0, &Evidence::turns);
        if (upright >= std::max(qsizetype(2), evidence.size()))
            return turns;
    }
    return 0;
}
