#include "Platform/Vision/FaceDetector.h"

#include "Platform/Vision/Calibration.h"

#include <algorithm>
#include <cmath>

namespace
{
// The network's own table: a grid for each level, with boxes of these sizes around each of its points.
struct Level {
    int step;
    std::vector<float> sizes;
};
const Level Levels[] = {{8, {10, 16, 24}}, {16, {32, 48}}, {32, {64, 96}}, {64, {128, 192, 256}}};

const QStringList &outputNames()
{
    static const QStringList names = {"faces0", "places0", "faces1", "places1",
                                      "faces2", "places2", "faces3", "places3"};
    return names;
}

// The picture's turned view, its top left corner at 0, 0.
QTransform turnedView(const QSize &size, int turns)
{
    QTransform view;
    view.rotate(90 * turns);
    const QRectF place = view.mapRect(QRectF(QPointF(), size));
    return view * QTransform::fromTranslate(-place.x(), -place.y());
}

// All of the picture in a window whose sides are whole steps of the coarsest grid.
struct Overview {
    QSize window;
    QTransform toWindow;
};
Overview overview(const QSizeF &view, int longest)
{
    const double scale = longest / std::max(view.width(), view.height());
    const auto whole = [](double length) { return std::max(1, int(std::lround(length / 64 + 0.2))) * 64; };
    const QSize window(whole(view.width() * scale), whole(view.height() * scale));
    const double fits = std::min(window.width() / view.width(), window.height() / view.height());
    return {window, QTransform::fromScale(fits, fits)};
}
} // namespace

double FaceCandidate::overlap(const QRectF &a, const QRectF &b)
{
    const QRectF both = a & b;
    return both.width() * both.height() / std::min(a.width() * a.height(), b.width() * b.height());
}

Result<QList<FaceCandidate>> FaceDetector::look(const PicturePyramid &picture, const QTransform &toView,
                                                const QTransform &toWindow, const QSize &window, float least)
{
    const QImage shown = picture.window(toView * toWindow, window, PicturePyramid::Outside::Grey);
    Network &network = window.width() * window.height() < 512 * 512 ? m_network : m_largeNetwork;
    const auto results = network.run(Planes::colours(shown, -127, 1 / 128.f), outputNames());
    if (!results)
        return results.failure();
    QList<FaceCandidate> found;
    const QTransform back = toWindow.inverted();
    const float certain = std::log(least / (1 - least));
    for (size_t level = 0; level < std::size(Levels); ++level) {
        const auto &[step, sizes] = Levels[level];
        const int columns = (window.width() + step - 1) / step;
        const int cells = columns * ((window.height() + step - 1) / step);
        const std::vector<float> &faces = (*results)[2 * level];
        const std::vector<float> &places = (*results)[2 * level + 1];
        if (faces.size() != sizes.size() * 2 * size_t(cells) || places.size() != sizes.size() * 4 * size_t(cells))
            return Failure{QStringLiteral("unexpected model outputs")};
        for (size_t kind = 0; kind < sizes.size(); ++kind) {
            for (int cell = 0; cell < cells; ++cell) {
                const float score = faces[(2 * kind + 1) * cells + cell] - faces[2 * kind * cells + cell];
                if (!(score > certain))
                    continue;
                const auto value = [&](size_t i) { return places[(4 * kind + i) * cells + cell]; };
                const QPointF middle((cell % columns + 0.5) * step + 0.1 * value(0) * sizes[kind],
                                     (cell / columns + 0.5) * step + 0.1 * value(1) * sizes[kind]);
                const QSizeF size(sizes[kind] * std::exp(std::min(0.2f * value(2), 3.f)),
                                  sizes[kind] * std::exp(std::min(0.2f * value(3), 3.f)));
                const QRectF box(middle - QPointF(size.width(), size.height()) / 2, size);
                found.append({1 / (1 + std::exp(-score)), back.mapRect(box), toView});
            }
        }
    }
    return found;
}

Result<std::optional<FaceCandidate>> FaceDetector::lookAgain(const PicturePyramid &picture,
                                                             const FaceCandidate &candidate)
{
    const QSize window(Calibration::closeWindow, Calibration::closeWindow);
    const QPointF middle = candidate.box.center();
    const double scale = Calibration::closeFace / candidate.box.height();
    const QTransform toWindow = QTransform::fromTranslate(-middle.x(), -middle.y()) *
                                QTransform::fromScale(scale, scale) *
                                QTransform::fromTranslate(window.width() / 2., window.height() / 2.);
    const auto all = look(picture, candidate.toView, toWindow, window, Calibration::sureFace);
    if (!all)
        return all.failure();
    std::optional<FaceCandidate> best;
    for (const FaceCandidate &seen : *all) {
        const double growth = seen.box.height() / candidate.box.height();
        if (seen.box.contains(middle) && growth > 0.6 && growth < 1.7 && (!best || seen.score > best->score))
            best = seen;
    }
    return best;
}

Result<QList<FaceCandidate>> FaceDetector::find(const PicturePyramid &picture)
{
    QList<FaceCandidate> candidates;
    Result<void> outcome;
    const auto add = [&](int turns, int longest, double lowest, double highest) {
        const QTransform view = turnedView(picture.size(), turns);
        const Overview all = overview(view.mapRect(QRectF(QPointF(), picture.size())).size(), longest);
        const double scale = all.toWindow.m11();
        const auto found = look(picture, view, all.toWindow, all.window, Calibration::possibleFace);
        if (!found) {
            outcome = found.failure();
            return;
        }
        for (const FaceCandidate &seen : *found) {
            if (const double height = seen.box.height() * scale; height >= lowest && height <= highest)
                candidates.append(seen);
        }
    };
    for (int turns = 0; turns < 4; ++turns) {
        add(turns, Calibration::tightLook, Calibration::smallestTightFace, 1e9);
        add(turns, Calibration::quickLook, Calibration::smallestQuickFace, 1e9);
    }
    m_closeLooks.acquire();
    add(0, Calibration::closeLook, Calibration::smallestFace, Calibration::largestSmallFace);
    m_closeLooks.release();
    if (!outcome)
        return outcome.failure();

    // Once for each face and turn: a tilted head is seen in two, and only reading the face tells which is right.
    const auto isKnown = [](const QList<FaceCandidate> &known, const FaceCandidate &candidate) {
        return std::ranges::any_of(known, [&](const FaceCandidate &other) {
            return other.toView == candidate.toView && FaceCandidate::overlap(other.box, candidate.box) > 0.3;
        });
    };
    std::ranges::stable_sort(candidates, std::greater(), &FaceCandidate::score);
    QList<FaceCandidate> tried, faces;
    for (const FaceCandidate &candidate : candidates) {
        if (isKnown(tried, candidate))
            continue;
        tried.append(candidate);
        const auto closer = lookAgain(picture, candidate);
        if (!closer)
            return closer.failure();
        if (const auto &sure = *closer; sure && !isKnown(faces, *sure))
            faces.append(*sure);
    }
    std::ranges::stable_sort(faces, std::greater(), &FaceCandidate::score);
    return faces;
}
