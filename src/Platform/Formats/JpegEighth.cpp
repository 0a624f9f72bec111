#include "JpegEighth.h"

#include "Platform/Formats/HuffmanSkipper.h"
#include "Platform/Image/ColorProfile.h"
#include "Platform/Metadata/ByteReader.h"
#include "Platform/Metadata/JpegSegments.h"

#include <optional>

namespace
{
constexpr qint64 LargestFile = 256 * 1024 * 1024;
constexpr qint64 LongestHeader = 512 * 1024;

enum Marker : uchar {
    Baseline = 0xC0,
    Extended = 0xC1,
    Progressive = 0xC2,
    HuffmanTables = 0xC4,
    Start = 0xD8,
    Scan = 0xDA,
    QuantTables = 0xDB,
    RestartInterval = 0xDD,
    Profile = JpegSegments::App2,
    Adobe = 0xEE
};

// One of those that make up the colours.
struct Component {
    int id = 0;
    int across = 1; // blocks in each group of blocks
    int down = 1;
    int quant = 0;
    int table = 0;
    int details = 0;
    int mean = 0; // of the block before
    int width = 0;
    std::vector<quint8> values;
};

class Decoder
{
public:
    explicit Decoder(const ByteSource &file) : m_file(file) {}
    QImage decode();

private:
    bool readHeader();
    bool readSegment(uchar marker, ByteReader &body);
    bool readFrame(ByteReader &body);
    bool readTables(ByteReader &body);
    bool readQuants(ByteReader &body);
    bool readScan(ByteReader &body);
    bool readBlocks();
    bool readGroup(BitReader &bits, int group);
    bool readBlock(BitReader &bits, Component &component, int x, int y);
    QImage picture() const;

    const ByteSource &m_file;
    qint64 m_at = 0; // where the picture data begins
    QSize m_size;
    bool m_progressive = false;
    int m_shift = 0; // progressive files send the means without their lowest bits first
    int m_restart = 0;
    std::vector<Component> m_components;
    std::array<int, 4> m_quants{};
    std::array<std::optional<HuffmanSkipper>, 4> m_means;
    std::array<std::optional<HuffmanSkipper>, 4> m_details;
    QByteArray m_profile;
    int m_groupsAcross = 0;
    int m_groupsDown = 0;
};

QImage Decoder::decode()
{
    return readHeader() && readBlocks() ? ColorProfile::tagged(picture(), m_profile) : QImage();
}

bool Decoder::readHeader()
{
    const auto start = m_file.read(0, std::min(m_file.size(), LongestHeader));
    if (!start)
        return false;
    ByteReader reader(*start);
    if (reader.number(2) != (0xFF00 | Start))
        return false;
    while (reader.ok()) {
        const quint64 marker = reader.number(2);
        if (marker >> 8 != 0xFF)
            return false;
        ByteReader body(reader.take(qsizetype(reader.number(2)) - 2));
        if (!reader.ok() || !readSegment(uchar(marker), body))
            return false;
        if (uchar(marker) == Scan) {
            m_at = reader.position();
            return true;
        }
    }
    return false;
}

bool Decoder::readSegment(uchar marker, ByteReader &body)
{
    switch (marker) {
    case Baseline:
    case Extended:
    case Progressive:
        m_progressive = marker == Progressive;
        return readFrame(body);
    case HuffmanTables:
        return readTables(body);
    case QuantTables:
        return readQuants(body);
    case RestartInterval:
        m_restart = int(body.number(2));
        return body.ok();
    case Scan:
        return readScan(body);
    case Adobe:
        return !body.rest().startsWith("Adobe") || body.rest().endsWith('\1'); // other colours than usual
    case Profile:
        if (body.rest().startsWith(JpegSegments::ProfileIdentifier)) {
            // One in several pieces is a rare and large one.
            if (!body.rest().sliced(12).startsWith(QByteArrayView("\1\1", 2)))
                return false;
            m_profile = body.rest().sliced(14).toByteArray();
        }
        return true;
    default:
        return marker >= 0xE0 || marker > Scan; // other kinds of coding stand below
    }
}

bool Decoder::readFrame(ByteReader &body)
{
    const bool isPlain = body.number(1) == 8 && m_components.empty();
    m_size.setHeight(int(body.number(2)));
    m_size.setWidth(int(body.number(2)));
    const int count = int(body.number(1));
    if (!isPlain || m_size.isEmpty() || (count != 1 && count != 3))
        return false;
    for (int i = 0; i < count; ++i) {
        Component component;
        component.id = int(body.number(1));
        const int factors = int(body.number(1));
        component.across = count == 1 ? 1 : factors >> 4;
        component.down = count == 1 ? 1 : factors & 15;
        component.quant = int(body.number(1));
        if (component.across < 1 || component.down < 1 || component.across > 4 || component.down > 4 ||
            component.quant > 3)
            return false;
        m_components.push_back(component);
    }
    const Component &light = m_components.front();
    const bool isRgb = count == 3 && light.id == 'R' && m_components[1].id == 'G';
    for (const Component &component : m_components) {
        if (light.across % component.across != 0 || light.down % component.down != 0)
            return false;
    }
    m_groupsAcross = (m_size.width() + 8 * light.across - 1) / (8 * light.across);
    m_groupsDown = (m_size.height() + 8 * light.down - 1) / (8 * light.down);
    return body.ok() && !isRgb;
}

bool Decoder::readTables(ByteReader &body)
{
    while (!body.atEnd()) {
        const int place = int(body.number(1));
        const QByteArrayView counts = body.take(16);
        int sum = 0;
        for (const char count : counts)
            sum += uchar(count);
        const QByteArrayView symbols = body.take(sum);
        HuffmanSkipper table;
        if (!body.ok() || (place & 15) > 3 || place >> 4 > 1 || !table.build(counts, symbols))
            return false;
        (place >> 4 ? m_details : m_means)[place & 15] = std::move(table);
    }
    return body.ok();
}

bool Decoder::readQuants(ByteReader &body)
{
    while (!body.atEnd()) {
        const int place = int(body.number(1));
        const int width = place >> 4 ? 2 : 1;
        const int first = int(body.number(width));
        body.take(63 * width);
        if ((place & 15) > 3)
            return false;
        m_quants[place & 15] = first;
    }
    return body.ok();
}

bool Decoder::readScan(ByteReader &body)
{
    if (m_components.empty() || body.number(1) != m_components.size())
        return false;
    for (Component &component : m_components) {
        const int id = int(body.number(1));
        const int tables = int(body.number(1));
        component.table = tables >> 4;
        component.details = tables & 15;
        if (id != component.id || component.table > 3 || component.details > 3 || !m_means[component.table] ||
            (!m_progressive && !m_details[component.details]))
            return false;
        component.width = m_groupsAcross * component.across;
        component.values.resize(size_t(component.width) * m_groupsDown * component.down);
    }
    const quint64 first = body.number(1);
    const quint64 last = body.number(1);
    const quint64 bits = body.number(1);
    m_shift = m_progressive ? int(bits & 15) : 0;
    return body.ok() && first == 0 && last == (m_progressive ? 0 : 63) && bits >> 4 == 0 && m_shift < 14;
}

bool Decoder::readBlocks()
{
    const int groups = m_groupsAcross * m_groupsDown;
    const int stretch = m_restart > 0 ? m_restart : groups;
    ScanBits scan(m_file, m_at);
    for (int group = 0; group < groups; ++group) {
        if (group % stretch == 0) {
            if (!scan.startStretch())
                return false;
            for (Component &component : m_components)
                component.mean = 0;
        }
        if (!scan.supply() || !readGroup(scan.bits(), group))
            return false;
    }
    return !scan.isPastEnd();
}

bool Decoder::readGroup(BitReader &bits, int group)
{
    const int column = group % m_groupsAcross;
    const int row = group / m_groupsAcross;
    for (Component &component : m_components) {
        for (int y = 0; y < component.down; ++y) {
            for (int x = 0; x < component.across; ++x) {
                if (!readBlock(bits, component, column * component.across + x, row * component.down + y))
                    return false;
            }
        }
    }
    return true;
}

bool Decoder::readBlock(BitReader &bits, Component &component, int x, int y)
{
    int difference = 0;
    if (!m_means[component.table]->readDifference(bits, difference))
        return false;
    component.mean = qint16(component.mean + difference);
    const int value = component.mean * (1 << m_shift) * m_quants[component.quant];
    component.values[size_t(y) * component.width + x] = quint8(std::clamp((value + 4 + 1024) >> 3, 0, 255));
    return m_progressive || m_details[component.details]->skipDetails(bits);
}

QImage Decoder::picture() const
{
    const QSize size((m_size.width() + 7) / 8, (m_size.height() + 7) / 8);
    const Component &light = m_components.front();
    const bool grey = m_components.size() == 1;
    QImage image(size, grey ? QImage::Format_Grayscale8 : QImage::Format_RGB32);
    for (int y = 0; y < size.height(); ++y) {
        const quint8 *lights = &light.values[size_t(y) * light.width];
        if (grey) {
            std::memcpy(image.scanLine(y), lights, size_t(size.width()));
            continue;
        }
        const Component &blue = m_components[1];
        const Component &red = m_components[2];
        const quint8 *blues = &blue.values[size_t(y * blue.down / light.down) * blue.width];
        const quint8 *reds = &red.values[size_t(y * red.down / light.down) * red.width];
        auto *pixels = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < size.width(); ++x) {
            const int l = lights[x] << 16 | 1 << 15;
            const int b = blues[x * blue.across / light.across] - 128;
            const int r = reds[x * red.across / light.across] - 128;
            const auto bounded = [](int value) { return std::clamp(value >> 16, 0, 255); };
            pixels[x] = qRgb(bounded(l + 91881 * r), bounded(l - 22554 * b - 46802 * r), bounded(l + 116130 * b));
        }
    }
    return image;
}
} // namespace

QImage JpegEighth::decode(const ByteSource &source)
{
    return source.size() <= LargestFile ? Decoder(source).decode() : QImage();
}
