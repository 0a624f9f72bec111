#include "Development.h"

#include "Platform/System/FrameThreads.h"

#include <cmath>

namespace Drawing
{
using Kernels::Row;

namespace
{
const uint32_t *pixels(const QImage &image, int y)
{
    return reinterpret_cast<const uint32_t *>(image.constBits() + qsizetype(y) * image.bytesPerLine());
}

// Short rows end before the processor has seen that they are read one after another.
void prefetch(const uint32_t *pixels, int count)
{
    for (int i = 0; i < count; i += 16)
        __builtin_prefetch(pixels + i);
}

// Of a row or column of pixels: those that each one of a smaller copy covers, and their shares of it.
struct Covered {
    int count; // for each
    std::vector<int> first;
    std::vector<float> shares;

    Covered(int from, int to) : count(std::min(from, int(std::ceil(double(from) / to)) + 1))
    {
        const double size = double(from) / to;
        for (int i = 0; i < to; ++i) {
            const double begin = i * size;
            first.push_back(std::min(int(begin), from - count));
            for (int at = first.back(); at < first.back() + count; ++at)
                shares.push_back(
                    float(std::max(0., std::min(begin + size, at + 1.) - std::max(begin, double(at))) / size));
        }
    }
    const float *sharesOf(int i) const { return &shares[size_t(i) * size_t(count)]; }
};

void average(const float *values, const Covered &covered, float *out, int count)
{
    for (int x = 0; x < count; ++x) {
        const float *const first = values + covered.first[size_t(x)];
        const float *const shares = covered.sharesOf(x);
        float sum = 0;
        for (int i = 0; i < covered.count; ++i)
            sum += shares[i] * first[i];
        out[x] = sum;
    }
}

// Averages the pixels that each small one covers.
SmallCopy reduced(const QImage &photo, SmallCopy::Size size, double detail)
{
    const double scale = std::min(1., detail * double(size) / std::max(photo.width(), photo.height()));
    const int width = std::max(2, int(std::lround(photo.width() * scale)));
    const int height = std::max(2, int(std::lround(photo.height() * scale)));
    const Covered across(photo.width(), width);
    const Covered down(photo.height(), height);
    SmallCopy copy{size, {Channel(width, height), Channel(width, height), Channel(width, height)}};
    FrameThreads::bands(height, 4, [&](int begin, int end) {
        const auto length = size_t(photo.width());
        PictureMemory::Values<float> sums(3 * length);
        for (int y = begin; y < end; ++y) {
            std::fill(sums.begin(), sums.end(), 0.f);
            for (int x = 0; x < photo.width(); x += Piece) {
                float *const sum = &sums[size_t(x)];
                const Row row{sum, sum + length, sum + 2 * length, std::min(Piece, photo.width() - x)};
                for (int i = 0; i < down.count; ++i) {
                    const int from = down.first[size_t(y)] + i;
                    prefetch(pixels(photo, std::min(from + 1, photo.height() - 1)) + x, row.count);
                    Kernels::addLight(row, pixels(photo, from) + x, down.sharesOf(y)[i]);
                }
            }
            for (size_t c = 0; c < 3; ++c)
                average(&sums[c * length], across, copy.channels[c].row(y), width);
        }
    });
    return copy;
}

void change(const Step &step, Row row, int x, int y)
{
    GuideSpace space[6];
    const float *guides[6] = {};
    for (size_t i = 0; i < step.guides.size(); ++i)
        guides[i] = step.guides[i].row(x, y, row.count, space[i]);
    step.change(row, guides);
}

void change(const Adjustment &adjustment, Row row, int x, int y)
{
    const auto runSteps = [&] {
        for (const auto &step : adjustment.steps)
            change(*step, row, x, y);
    };
    if (adjustment.mask.isEverywhere())
        return runSteps();

    GuideSpace space;
    const float *const mask = adjustment.mask.row(x, y, row.count, space);
    if (std::all_of(mask, mask + row.count, [](float share) { return share <= 0; }))
        return;
    float before[3][Piece];
    std::copy_n(row.r, row.count, before[0]);
    std::copy_n(row.g, row.count, before[1]);
    std::copy_n(row.b, row.count, before[2]);
    runSteps();
    Kernels::blend(row, {before[0], before[1], before[2], row.count}, mask);
}

template <typename Work>
void eachPiece(const QRect &area, Work work)
{
    FrameThreads::bands(area.height(), 8, [&](int begin, int end) {
        for (int y = area.y() + begin; y < area.y() + end; ++y) {
            for (int x = area.x(); x < area.x() + area.width(); x += Piece)
                work(x, y, std::min(Piece, area.x() + area.width() - x));
        }
    });
}

void fit(Adjustments &adjustments, int width, int height)
{
    for (Adjustment &adjustment : adjustments) {
        adjustment.mask.fit(width, height);
        for (auto &step : adjustment.steps) {
            for (Guide &guide : step->guides)
                guide.fit(width, height);
        }
    }
}

SmallCopy copied(const SmallCopy &from)
{
    const int width = from.width();
    const int height = from.height();
    SmallCopy copy{from.size, {Channel(width, height), Channel(width, height), Channel(width, height)}};
    FrameThreads::bands(height, 32, [&](int begin, int end) {
        for (size_t c = 0; c < 3; ++c)
            std::copy_n(from.channels[c].row(begin), (end - begin) * width, copy.channels[c].row(begin));
    });
    return copy;
}

SmallCopy smallCopy(const QImage &photo, const SmallCopies *copies, SmallCopy::Size size)
{
    if (!copies)
        return reduced(photo, size, 1);
    return copied(size == SmallCopy::Broad ? copies->broad : copies->fine);
}

// Runs the chain on a small copy, so that each step measures what the steps before it made.
void measure(Adjustments &adjustments, const QImage &photo, const SmallCopies *copies, SmallCopy::Size size)
{
    qsizetype left = 0;
    for (const Adjustment &adjustment : adjustments)
        left += std::ranges::count_if(adjustment.steps, [&](const auto &step) { return step->needs(size); });
    if (left == 0)
        return;

    SmallCopy copy = smallCopy(photo, copies, size);
    const QRect all(0, 0, copy.width(), copy.height());
    fit(adjustments, all.width(), all.height());
    for (Adjustment &adjustment : adjustments) {
        const bool isMasked = !adjustment.mask.isEverywhere();
        SmallCopy before = isMasked ? copied(copy) : SmallCopy{copy.size, {}};
        std::vector<const Step *> waiting; // until their result is needed: all of them then take one round
        const auto catchUp = [&] {
            if (waiting.empty())
                return;
            eachPiece(all, [&](int x, int y, int count) {
                for (const Step *step : waiting)
                    change(*step, copy.row(x, y, count), x, y);
            });
            waiting.clear();
        };
        for (auto &step : adjustment.steps) {
            if (step->needs(copy.size)) {
                catchUp();
                step->measure(copy);
                if (--left == 0)
                    return;
                for (Guide &guide : step->guides)
                    guide.fit(all.width(), all.height());
            }
            waiting.push_back(step.get());
        }
        catchUp();
        if (isMasked) {
            eachPiece(all, [&](int x, int y, int count) {
                GuideSpace space;
                Kernels::blend(copy.row(x, y, count), before.row(x, y, count), adjustment.mask.row(x, y, count, space));
            });
        }
    }
}

// An area of the photo with everything applied, pixel by pixel.
QImage developed(QImage photo, Adjustments &adjustments, const QRect &area)
{
    fit(adjustments, photo.width(), photo.height());
    // Each pixel is read before it is written, and never again: the photo's own memory can take the result.
    const bool isDrawnOver = photo.isDetached() && area == photo.rect();
    QImage result = isDrawnOver ? std::move(photo) : PictureMemory::image(area.size(), QImage::Format_RGB32);
    auto *const out = reinterpret_cast<uint32_t *>(result.bits());
    const qsizetype stride = result.bytesPerLine() / qsizetype(sizeof(uint32_t));
    const QImage &source = isDrawnOver ? result : photo;
    eachPiece(area, [&](int x, int y, int count) {
        float r[Piece], g[Piece], b[Piece];
        const Row row{r, g, b, count};
        prefetch(pixels(source, std::min(y + 1, source.height() - 1)) + x, count);
        Kernels::load(row, pixels(source, y) + x);
        for (const Adjustment &adjustment : adjustments)
            change(adjustment, row, x, y);
        Kernels::store(row, out + (y - area.y()) * stride + x - area.x());
    });
    return result;
}

// The same through a warp.
QImage developedFinely(const QImage &photo, Adjustments &adjustments, const Warp &warp)
{
    fit(adjustments, photo.width(), photo.height());
    return warpedFinely(photo.size(), warp, [&](Row row, int x, int y) {
        if (adjustments.empty())
            return Kernels::loadLevels(row, pixels(photo, y) + x);
        prefetch(pixels(photo, std::min(y + 2, photo.height() - 1)) + x, row.count);
        Kernels::load(row, pixels(photo, y) + x);
        for (const Adjustment &adjustment : adjustments)
            change(adjustment, row, x, y);
        Kernels::toLevels(row);
    });
}
} // namespace

SmallCopies::SmallCopies(const QImage &photo, double detail)
    : broad(reduced(photo, SmallCopy::Broad, detail)), fine(reduced(photo, SmallCopy::Fine, detail))
{
}

QImage develop(QImage photo, std::shared_ptr<const SmallCopies> copies, Adjustments &adjustments, const Warp &warp)
{
    measure(adjustments, photo, copies.get(), SmallCopy::Broad);
    measure(adjustments, photo, copies.get(), SmallCopy::Fine);
    copies.reset(); // as large as the guides that were made from them
    const QSize size = photo.size();
    const bool isPlain = warp.isPlain(size);
    if (warp.isFine && !isPlain)
        return developedFinely(photo, adjustments, warp);
    const QImage part = developed(std::move(photo), adjustments, warp.part(size));
    return isPlain ? part : warped(part, size, warp);
}
} // namespace Drawing
