#include "Engine/Measuring/Resampler.h"

#include "Platform/Image/PictureMemory.h"
#include "Platform/Image/Raster.h"

#include <QColorSpace>
#include <algorithm>
#include <cmath>

#ifdef __x86_64__
#include <immintrin.h>
#endif

static constexpr int FractionBits = 22;
static constexpr int Half = 1 << (FractionBits - 1);

static double kernel(NativeImage::Filter filter, double x)
{
    if (filter == NativeImage::Filter::Bilinear)
        return x < 1 ? 1 - x : 0;
    if (x < 1)
        return (1.5 * x - 2.5) * x * x + 1;
    return x < 2 ? -0.5 * (((x - 5) * x + 8) * x - 4) : 0;
}

NativeImage::Coefficients NativeImage::coefficients(int inSize, int outSize, Filter filter)
{
    Coefficients result;
    const double scale = double(inSize) / outSize;
    const double filterScale = std::max(1., scale);
    const double support = (filter == Filter::Bilinear ? 1 : 2) * filterScale;
    const double inverse = 1 / filterScale;
    const int most = int(support) * 2 + 3;
    result.weights.reserve(size_t(outSize) * size_t(most)); // the spans point into it
    std::vector<double> values;
    for (int i = 0; i < outSize; ++i) {
        const double center = (i + 0.5) * scale;
        const int first = std::max(0, int(center - support + 0.5));
        const int last = std::min(inSize, int(center + support + 0.5));
        values.clear();
        double sum = 0;
        for (int j = first; j < last; ++j) {
            values.push_back(kernel(filter, std::abs((j - center + 0.5) * inverse)));
            sum += values.back();
        }
        result.spans.push_back({first, last - first, result.weights.data() + result.weights.size()});
        for (double value : values) {
            if (sum != 0)
                value /= sum;
            result.weights.push_back(int(value * (1 << FractionBits) + (value < 0 ? -0.5 : 0.5)));
        }
    }
    return result;
}

namespace
{
using Span = NativeImage::Coefficients::Span;
using Across = void (*)(const uchar *in, uchar *out, const std::vector<Span> &spans);

void acrossPlain(const uchar *in, uchar *out, const std::vector<Span> &spans)
{
    for (const auto &[first, count, weights] : spans) {
        for (int channel = 0; channel < 4; ++channel) {
            int sum = Half;
            for (int j = 0; j < count; ++j)
                sum += in[(first + j) * 4 + channel] * weights[j];
            *out++ = uchar(std::clamp(sum >> FractionBits, 0, 255));
        }
    }
}

void downFrom(int x, const uchar *const *rows, uchar *out, int length, const Span &span)
{
    for (; x < length; ++x) {
        int sum = Half;
        for (int j = 0; j < span.count; ++j)
            sum += rows[j][x] * span.weights[j];
        out[x] = uchar(std::clamp(sum >> FractionBits, 0, 255));
    }
}

void downPlain(const uchar *const *rows, uchar *out, int length, const Span &span)
{
    downFrom(0, rows, out, length, span);
}

#ifdef __x86_64__
// Two neighbouring pixels, eight values, at a time; all spans have as many pairs of them, 0 says any number.
template <int Pairs>
__attribute__((target("avx2"))) void acrossFast(const uchar *in, uchar *out, const std::vector<Span> &spans)
{
    const __m256i twice = _mm256_setr_epi32(0, 0, 0, 0, 1, 1, 1, 1);
    const int pairs = Pairs > 0 ? Pairs : spans.front().count / 2;
    const auto sum = [&](const Span &span) __attribute__((target("avx2"), always_inline))
    {
        const auto *pixels = reinterpret_cast<const qint64 *>(in + qsizetype(span.first) * 4);
        const auto *weights = reinterpret_cast<const qint64 *>(span.weights);
        __m256i sums = _mm256_setzero_si256();
        for (int j = 0; j < pairs; ++j) {
            const __m256i values = _mm256_cvtepu8_epi32(_mm_loadu_si64(pixels + j));
            const __m256i pair = _mm256_castsi128_si256(_mm_loadu_si64(weights + j));
            sums = _mm256_add_epi32(sums, _mm256_mullo_epi32(values, _mm256_permutevar8x32_epi32(pair, twice)));
        }
        const __m128i both = _mm_add_epi32(_mm256_castsi256_si128(sums), _mm256_extracti128_si256(sums, 1));
        return _mm_srai_epi32(_mm_add_epi32(both, _mm_set1_epi32(Half)), FractionBits);
    };
    const size_t whole = spans.size() / 4 * 4;
    for (size_t i = 0; i < whole; i += 4, out += 16) {
        const __m128i first = _mm_packs_epi32(sum(spans[i]), sum(spans[i + 1]));
        const __m128i second = _mm_packs_epi32(sum(spans[i + 2]), sum(spans[i + 3]));
        _mm_storeu_si128(reinterpret_cast<__m128i *>(out), _mm_packus_epi16(first, second));
    }
    for (size_t i = whole; i < spans.size(); ++i, out += 4) {
        const __m128i one = _mm_packs_epi32(sum(spans[i]), _mm_setzero_si128());
        _mm_storeu_si32(out, _mm_packus_epi16(one, one));
    }
}

__attribute__((target("avx2"))) void downFast(const uchar *const *rows, uchar *out, int length, const Span &span)
{
    int x = 0;
    for (; x + 16 <= length; x += 16) {
        __m256i low = _mm256_set1_epi32(Half), high = low;
        for (int j = 0; j < span.count; ++j) {
            const __m128i values = _mm_loadu_si128(reinterpret_cast<const __m128i *>(rows[j] + x));
            const __m256i weight = _mm256_set1_epi32(span.weights[j]);
            low = _mm256_add_epi32(low, _mm256_mullo_epi32(_mm256_cvtepu8_epi32(values), weight));
            high = _mm256_add_epi32(
                high, _mm256_mullo_epi32(_mm256_cvtepu8_epi32(_mm_unpackhi_epi64(values, values)), weight));
        }
        const __m256i both =
            _mm256_packs_epi32(_mm256_srai_epi32(low, FractionBits), _mm256_srai_epi32(high, FractionBits));
        const __m256i ordered = _mm256_permute4x64_epi64(both, 0b11011000);
        _mm_storeu_si128(reinterpret_cast<__m128i *>(out + x),
                         _mm_packus_epi16(_mm256_castsi256_si128(ordered), _mm256_extracti128_si256(ordered, 1)));
    }
    downFrom(x, rows, out, length, span);
}

const bool isFast = __builtin_cpu_supports("avx2");
const auto down = isFast ? downFast : downPlain;

Across acrossWith(const std::vector<Span> &spans)
{
    const auto isLikeFirst = [&](const Span &span) { return span.count == spans.front().count; };
    if (!isFast || spans.front().count % 2 != 0 || !std::ranges::all_of(spans, isLikeFirst))
        return acrossPlain;
    static constexpr Across ways[] = {acrossFast<0>, acrossFast<1>, acrossFast<2>,
                                      acrossFast<3>, acrossFast<4>, acrossFast<5>};
    const auto pairs = size_t(spans.front().count) / 2;
    return ways[pairs < std::size(ways) ? pairs : 0];
}
#else
const auto down = downPlain;

Across acrossWith(const std::vector<Span> &)
{
    return acrossPlain;
}
#endif
} // namespace

namespace NativeImage
{
// The same for an axis that is stored the other way round.
static Coefficients reversed(const Coefficients &upright, int inSize)
{
    Coefficients result;
    result.weights.reserve(upright.weights.size());
    for (auto span = upright.spans.rbegin(); span != upright.spans.rend(); ++span) {
        const int *const weights = result.weights.data() + result.weights.size();
        result.spans.push_back({inSize - span->first - span->count, span->count, weights});
        for (int j = span->count - 1; j >= 0; --j)
            result.weights.push_back(span->weights[j]);
    }
    return result;
}

// With zeros until all spans have the same even length, if that many pixels are there.
static Coefficients even(Coefficients some, int inSize)
{
    const int most = std::ranges::max(some.spans, {}, &Coefficients::Span::count).count;
    const int length = most + most % 2;
    if (length > inSize)
        return some; // moved: the spans point into it
    Coefficients result;
    result.weights.resize(size_t(length) * some.spans.size());
    int *weights = result.weights.data();
    for (const Coefficients::Span &span : some.spans) {
        const int first = std::min(span.first, inSize - length);
        std::copy_n(span.weights, span.count, weights + span.first - first);
        result.spans.push_back({first, length, weights});
        weights += length;
    }
    return result;
}

static Coefficients along(int inSize, int outSize, Filter filter, bool isReversed)
{
    Coefficients upright = coefficients(inSize, outSize, filter);
    return isReversed ? reversed(upright, inSize) : std::move(upright);
}

static bool isOneOf(int orientation, std::initializer_list<int> several)
{
    return std::ranges::find(several, orientation) != several.end();
}

RowScaler::RowScaler(const QSize &from, const QSize &to, int orientation, Filter filter, QImage::Format format)
    : m_orientation(orientation), m_downFirst(orientation > 4),
      m_columns(even(along(from.width(), to.width(), filter, isOneOf(orientation, {2, 3, 7, 8})), from.width())),
      m_rows(along(from.height(), to.height(), filter, isOneOf(orientation, {3, 4, 6, 7}))),
      m_depth(std::ranges::max(m_rows.spans, {}, &Coefficients::Span::count).count),
      m_length((m_downFirst ? from.width() : to.width()) * 4), m_kept(size_t(m_depth) * size_t(m_length)),
      m_line(static_cast<size_t>(m_length)), m_across(acrossWith(m_columns.spans)),
      m_inputs(static_cast<size_t>(m_depth)),
      m_result(PictureMemory::image(orientation > 4 ? to.transposed() : to, format))
{
    constexpr int rows = 32; // that the processor's cache has room for
    if (orientation > 1)
        m_turning = PictureMemory::image({to.width(), std::min(rows, to.height())}, format);
}

uchar *RowScaler::kept(int row)
{
    return m_kept.data() + size_t(row % m_depth) * size_t(m_length);
}

void RowScaler::add(const uchar *row)
{
    if (m_downFirst)
        std::copy_n(row, m_length, kept(m_received));
    else
        m_across(row, kept(m_received), m_columns.spans);
    ++m_received;
    while (m_finished < int(m_rows.spans.size())) {
        const Coefficients::Span &span = m_rows.spans[size_t(m_finished)];
        if (span.first + span.count > m_received)
            return;
        for (int j = 0; j < span.count; ++j)
            m_inputs[size_t(j)] = kept(span.first + j);
        uchar *const out =
            m_turning.isNull() ? m_result.scanLine(m_finished) : m_turning.scanLine(m_finished % m_turning.height());
        down(m_inputs.data(), m_downFirst ? m_line.data() : out, m_length, span);
        if (m_downFirst)
            m_across(m_line.data(), out, m_columns.spans);
        ++m_finished;
        turn();
    }
}

void RowScaler::turn()
{
    const int most = m_turning.height();
    if (most == 0 || (m_finished % most != 0 && m_finished < int(m_rows.spans.size())))
        return;
    const int count = (m_finished - 1) % most + 1;
    const QImage rows(m_turning.constBits(), m_turning.width(), count, m_turning.bytesPerLine(), m_turning.format());
    Raster::place(rows, m_finished - count, m_result, m_orientation);
}

QImage RowScaler::takeImage()
{
    return std::exchange(m_result, QImage());
}

QImage resample(const QImage &image, int width, int height, Filter filter)
{
    RowScaler scaler(image.size(), {width, height}, 1, filter, image.format());
    for (int y = 0; y < image.height(); ++y)
        scaler.add(image.constScanLine(y));
    QImage result = scaler.takeImage();
    result.setColorSpace(image.colorSpace());
    return result;
}
} // namespace NativeImage
