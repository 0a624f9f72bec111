#pragma once

#include <QImage>
#include <vector>

// Scales pictures in whole numbers with weights of 22 fractional bits, so that every computer gives the same bytes.
namespace NativeImage
{
enum class Filter { Bilinear, Bicubic };

// Any format of four bytes a pixel; the fourth is scaled like the others.
QImage resample(const QImage &image, int width, int height, Filter filter);

// Which input pixels make each output pixel along one axis.
struct Coefficients {
    struct Span {
        int first, count;
        const int *weights;
    };
    std::vector<Span> spans;
    std::vector<int> weights;
};
Coefficients coefficients(int inSize, int outSize, Filter filter);

// Scales a picture whose rows arrive one after the other, so that it never lies in memory whole. The result is the same
// to the last bit as that of a picture which was first turned upright, then scaled across and then down.
class RowScaler
{
public:
    // Both sizes as the picture is stored; `orientation` is EXIF's 1 to 8.
    RowScaler(const QSize &from, const QSize &to, int orientation, Filter filter, QImage::Format format);
    void add(const uchar *row);
    // Upright, once all rows have come.
    QImage takeImage();

private:
    uchar *kept(int row);
    void turn();

    const int m_orientation;
    const bool m_downFirst;
    const Coefficients m_columns, m_rows;
    const int m_depth;  // rows that one output row needs at most
    const int m_length; // bytes of a kept row
    std::vector<uchar> m_kept, m_line;
    void (*const m_across)(const uchar *in, uchar *out, const std::vector<Coefficients::Span> &spans);
    std::vector<const uchar *> m_inputs;
    int m_received = 0;
    int m_finished = 0;
    QImage m_turning; // the last rows of a picture that doesn't stand upright: a second whole one would be large
    QImage m_result;
};
} // namespace NativeImage
