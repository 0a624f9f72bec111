/*
 * Translates a photo edit into named develop settings as Lightroom knows them, and such settings
 * back into an edit. xmpValues() collects tone, crop, black and white and colour grade in a list;
 * fromXMP() asks a lookup for the sliders and the crop. A crop passes through three frames on its
 * way out: the photo as displayed, the picture as stored, and the file's full area of which that
 * picture may be a part. Reading takes the same steps in reverse, so a change to one direction
 * needs its counterpart in the other.
 */
#include "DevelopSettings.h"

#include "Edits/OKLab.h"

#include <algorithm>
#include <cmath>

namespace
{
QString whole(double value)
{
    return QString::number(qint64(std::round(value)));
}

void addTone(QList<DevelopSettings::Value> &list, const Tone &tone, double depth)
{
    // A clarity of 20 with depth 50 is written as 20 + 30 = 50. Reading doesn't take them apart
    // again: all of it becomes clarity.
    for (const AdjustmentInfo &info : AdjustmentInfo::all()) {
        double value = tone.*info.value;
        // Nobody else has depth; clarity comes closest to it.
        if (info.adjustment == Adjustment::Clarity && depth != 0)
            value = std::min(value + 0.6 * depth, 100.0);
        list.emplaceBack(info.developSetting, info.format(value));
    }
    // A single one of the two sliders off zero makes the white balance a custom one.
    const bool isShot = tone.temperature == 0 && tone.tint == 0;
    list.emplaceBack("WhiteBalance", isShot ? QStringLiteral("As Shot") : QStringLiteral("Custom"));
}

// Where two opposite corners of a frame lie, in shares of the picture. Other programs turn anticlockwise.
struct Corners {
    QPointF first;
    QPointF last;
    double angle = 0;
};

// An unknown size becomes a square of 1 by 1. That does for the corners, which depend on the ratio
// of the sides and not on their length, but a turned crop then comes out as on a square picture.
QSizeF pixelsOf(const StoredPicture &picture)
{
    const QSizeF size = picture.pixels ? picture.pixels().size : QSizeF();
    return size.isEmpty() ? QSizeF(1, 1) : size;
}

// Where the picture lies in the file's full area, in shares of that area; all of it when nothing
// is known.
QRectF partOf(const StoredPicture &picture)
{
    return picture.pixels ? picture.pixels().part : QRectF(0, 0, 1, 1);
}

Corners cornersOf(const Crop &stored, const StoredPicture &picture)
{
    // Without a turn the corners are simply those of the rectangle, and the pixels needn't be
    // asked for. In an upright frame the rectangle also stays unturned, and the angle keeps its
    // sign.
    if (stored.angle == 0 || picture.frame == StoredPicture::Frame::Upright)
        return {stored.rect.topLeft(), stored.rect.bottomRight(), stored.angle};
    const QSizeF size = pixelsOf(picture);
    const auto corners = stored.corners(size);
    const auto share = [&](const QPointF &point) {
        return QPointF(point.x() / size.width(), point.y() / size.height());
    };
    // Top left and bottom right of the frame after its turn, so the second may well lie left of or
    // above the first.
    return {share(corners[0]), share(corners[2]), -stored.angle};
}

// Undoes cornersOf(), with the same two cases.
Crop cropWith(const Corners &corners, const StoredPicture &picture)
{
    if (corners.angle == 0 || picture.frame == StoredPicture::Frame::Upright)
        return {QRectF(corners.first, corners.last), corners.angle};
    // The way from one corner to the other, measured along the sides of the frame.
    const QSizeF size = pixelsOf(picture);
    const QPointF way = corners.last - corners.first;
    const double x = way.x() * size.width();
    const double y = way.y() * size.height();
    const double turn = corners.angle * M_PI / 180;
    // The diagonal is projected onto the sides of the turned frame, in pixels, and becomes shares
    // again. At 90 degrees a way of (-30, 40) pixels gives a frame 40 wide and 30 high.
    QRectF rect(0, 0, (x * std::cos(turn) + y * std::sin(turn)) / size.width(),
                (y * std::cos(turn) - x * std::sin(turn)) / size.height());
    // A turn about the middle leaves it in place, so it is halfway between the corners at any
    // angle.
    rect.moveCenter((corners.first + corners.last) / 2);
    return {rect, -corners.angle};
}

void addCrop(QList<DevelopSettings::Value> &list, const std::optional<Crop> &crop, const StoredPicture &picture)
{
    if (!crop || crop->isFull()) {
        // No crop is spelled out as the whole frame, so the list names the edges either way.
        list.append({{"HasCrop", "False"}, {"CropTop", "0"}, {"CropLeft", "0"}});
        list.append({{"CropBottom", "1"}, {"CropRight", "1"}, {"CropAngle", "0"}});
        return;
    }
    // First back to the stored orientation, as the corners and the part refer to the pixels in the
    // file.
    const Corners corners = cornersOf(crop->stored(picture.orientation), picture);
    const QRectF part = partOf(picture);
    // Corners of a fitting frame may lie up to half a pixel outside; the file gets no share below
    // 0 or above 1.
    const auto edge = [](double value) { return QString::number(std::clamp(value, 0.0, 1.0), 'f', 6); };
    // With a part that starts at 0.1 and is 0.8 wide, a corner at 0.25 is written as 0.3. cropIn()
    // gets 0.25 back from it.
    const auto x = [&](const QPointF &corner) { return edge(part.x() + corner.x() * part.width()); };
    const auto y = [&](const QPointF &corner) { return edge(part.y() + corner.y() * part.height()); };
    list.emplaceBack("HasCrop", "True");
    list.emplaceBack("CropTop", y(corners.first));
    list.emplaceBack("CropLeft", x(corners.first));
    list.emplaceBack("CropBottom", y(corners.last));
    list.emplaceBack("CropRight", x(corners.last));
    list.emplaceBack("CropAngle", QString::number(corners.angle, 'f', 2));
    list.emplaceBack("CropConstrainToWarp", "0");
}

void addBlackWhite(QList<DevelopSettings::Value> &list, const BlackWhite &look)
{
    // In the order of BlackWhite::bands(), as the index of a band picks the name.
    static constexpr const char *names[] = {"GrayMixerRed",  "GrayMixerOrange", "GrayMixerYellow", "GrayMixerGreen",
                                            "GrayMixerAqua", "GrayMixerBlue",   "GrayMixerPurple", "GrayMixerMagenta"};
    list.emplaceBack("ConvertToGrayscale", "True");
    // Filter, amount and manual values are already joined here, so 0.56 for a band is written as
    // 56.
    const BlackWhite::Mix mix = look.mix();
    for (std::size_t band = 0; band < mix.size(); ++band)
        list.emplaceBack(names[band], whole(100 * mix[band]));
}

void addGrade(QList<DevelopSettings::Value> &list, const ColorGrade &grade)
{
    const std::pair<QByteArray, const Tint &> tints[] = {
        {"Shadow", grade.shadows}, {"Midtone", grade.midtones}, {"Highlight", grade.highlights}};
    for (const auto &[name, tint] : tints) {
        list.emplaceBack("ColorGrade" + name + "Hue", whole(DevelopSettings::lightroomHue(tint.hue)));
        // Intensity has no entry of its own and goes into the saturation: amount 0.5 gives 30 at
        // intensity 1 and 60 at intensity 2.
        list.emplaceBack("ColorGrade" + name + "Sat", whole(std::min(tint.amount * grade.intensity * 60, 100.0)));
    }
    list.emplaceBack("ColorGradeBlending", "50");
    list.emplaceBack("ColorGradeBalance", whole(100 * grade.balance));
}

bool isTrue(const std::optional<QString> &text)
{
    return text && text->toLower() == QLatin1String("true");
}

std::optional<Crop> cropIn(const StoredPicture &picture, const DevelopSettings::Lookup &lookup)
{
    using DevelopSettings::number;
    const auto top = number(lookup("CropTop"));
    const auto left = number(lookup("CropLeft"));
    const auto bottom = number(lookup("CropBottom"));
    const auto right = number(lookup("CropRight"));
    // All four edges have to be numbers; a missing angle merely counts as 0.
    if (!isTrue(lookup("HasCrop")) || !top || !left || !bottom || !right)
        return {};
    const double angle = number(lookup("CropAngle")).value_or(0);
    const QRectF part = partOf(picture);
    const auto corner = [&](double x, double y) {
        return QPointF((x - part.x()) / part.width(), (y - part.y()) / part.height());
    };
    const Crop crop = cropWith({corner(*left, *top), corner(*right, *bottom), angle}, picture);
    // Corners in the wrong order give a negative width or height, and count as no crop.
    return crop.rect.width() > 0 && crop.rect.height() > 0 ? std::optional(crop) : std::nullopt;
}
} // namespace

QList<DevelopSettings::Value> DevelopSettings::xmpValues(const PhotoEdit &edit, const StoredPicture &picture)
{
    QList<Value> list{{"ProcessVersion", "11.0"}, {"HasSettings", "True"}};
    addTone(list, edit.globalTone(), edit.depth.value_or(0));
    addCrop(list, edit.crop, picture);
    if (edit.blackWhite)
        addBlackWhite(list, *edit.blackWhite);
    // A grade that changes nothing leaves no entries.
    if (edit.grade && edit.grade->isInEffect())
        addGrade(list, *edit.grade);
    if (edit.upright)
        list.append({{"UprightVersion", "151388160"}, {"PerspectiveUpright", "4"}});
    return list;
}

double DevelopSettings::lightroomHue(double hue)
{
    // OKLab and RGB count their degrees differently, so the hue goes through a sample colour,
    // whose hue is then read from red, green and blue.
    const auto [r, g, b] = OKLab::swatch(hue);
    const double most = std::max({r, g, b});
    const double range = most - std::min({r, g, b});
    // Grey has no hue, and the division below would be one by zero.
    if (range <= 0.000001)
        return 0;
    // The strongest channel picks the third of the circle. Red 0.8, green 0.4 and blue 0.6 give
    // -0.2 / 0.4 = -0.5, so -30 degrees, which become 330.
    const double sixth = r == most ? (g - b) / range : g == most ? (b - r) / range + 2 : (r - g) / range + 4;
    return 60 * sixth + (sixth < 0 ? 360 : 0);
}

std::optional<double> DevelopSettings::number(const std::optional<QString> &text)
{
    bool isNumber = false;
    const double value = text ? text->toDouble(&isNumber) : 0;
    // Text such as "inf" or "nan" parses as a number, but no slider can hold it.
    return isNumber && std::isfinite(value) ? std::optional(value) : std::nullopt;
}

bool DevelopSettings::isApplied(const Lookup &lookup)
{
    return isTrue(lookup("AlreadyApplied"));
}

std::optional<PhotoEdit> DevelopSettings::fromXMP(const StoredPicture &picture, const Lookup &lookup)
{
    // Such settings are in the pixels already and would take effect twice.
    if (isApplied(lookup))
        return {};
    PhotoEdit edit;
    bool isFound = false;
    for (const AdjustmentInfo &info : AdjustmentInfo::all()) {
        if (const auto value = number(lookup(info.developSetting))) {
            edit.manual.*info.value = info.quantized(*value);
            // A zero counts as found too, so settings that are all neutral give a neutral edit and
            // not none.
            isFound = true;
        }
    }
    if (const auto stored = cropIn(picture, lookup)) {
        // Turned to the displayed photo before it is cut to size. A crop that leaves the whole
        // photo is dropped, though the settings still count as found.
        edit.crop = stored->reoriented(picture.orientation).withinPhoto();
        if (edit.crop && edit.crop->isFull())
            edit.crop.reset();
        isFound = true;
    }
    return isFound ? std::optional(edit.quantized()) : std::nullopt;
}
