#pragma once

#include <QColorSpace>
#include <QImage>
#include <QRectF>
#include <QString>
#include <functional>
#include <memory>
#include <optional>

class ByteSource;

// Which pixels of a file may make the picture.
enum class DecodeMode {
    Standard, // raw photos: the preview stored in the file, or the sensor's data without a fit one; others: all of it
    PreferEmbedded, // the thumbnail stored in the file, the full image without one
    EmbeddedOnly,   // the thumbnail stored in the file or nothing: quick
    FullDecode      // always the full image; for raw photos the sensor's data
};

// One photo file, opened by what its bytes say and not by its name. Opening reads the header only.
// An object serves one thread at a time; different objects of the same file may work at once.
class ImageFile
{
public:
    enum class Type { Jpeg, Heif, Raw };
    // A file that claims more than this is no photo. Panoramas may come close: they are shown reduced.
    static constexpr qint64 MostStoredPixels = 1'500'000'000;
    static constexpr qint64 MostDecodedPixels = 250'000'000;

    // Nothing when the file can't be read or is no photo.
    static std::unique_ptr<ImageFile> open(const QString &path);
    static std::unique_ptr<ImageFile> fromBytes(const QByteArray &bytes);
    virtual ~ImageFile() = default;

    Type type() const { return m_type; }
    // As the pixels lie in the file, before the orientation.
    QSize storedSize() const { return m_storedSize; }
    // How much of what the sensor of a raw photo saw that is, in shares.
    virtual QRectF framedPart() const { return {0, 0, 1, 1}; }
    // EXIF's 1 to 8; 1 when the file says nothing.
    int orientation() const { return m_orientation; }
    // As the photo is looked at.
    QSize pixelSize() const { return m_orientation > 4 ? m_storedSize.transposed() : m_storedSize; }

    // Upright, in the photo's own colour space, the longest side at most maxPixels and never enlarged.
    // A null image when the file is damaged, cut off or has no such pixels.
    QImage decode(int maxPixels, DecodeMode mode = DecodeMode::Standard) const;

    // The full picture row by row as it is stored, in the layout of Format_RGBX8888, without ever holding it whole.
    // Gives its colour space; nothing when this file can't be read that way, or not to its end: what came is then worth
    // nothing.
    virtual std::optional<QColorSpace> readRows(const std::function<void(const uchar *row)> &receive) const;

    // Whether that takes the raw data of a sensor: ten times the memory and time of other decodes.
    virtual bool readsSensor(int /*maxPixels*/, DecodeMode) const { return false; }

protected:
    ImageFile(Type type, const QSize &storedSize, int orientation)
        : m_type(type), m_storedSize(storedSize), m_orientation(orientation)
    {
    }

    // Both give the pixels as they are stored, not yet turned, and about as large as asked, never smaller.
    virtual QImage decodeFull(int maxPixels, DecodeMode mode) const = 0;
    virtual QImage decodeEmbedded(int maxPixels) const = 0;

private:
    static std::unique_ptr<ImageFile> open(const ByteSource &source);

    const Type m_type;
    const QSize m_storedSize;
    const int m_orientation;
};
