/*
 * Takes one photo through decoding, masks, automatic adjustment and rendering, saves pictures of
 * the settings and says the figures. run() sets the order: findAreas makes the masks that the
 * later steps use, and judge finds the adjustment and the geometry that go into the drawings and
 * the final edit. Most pictures are drawn from a reduced copy, while the photo-view path and the
 * timing also use the full image. Once the photo is decoded, the exit status comes from
 * writeAndReadBack alone.
 */
#include "App/Tools/EditCheck.h"

#include "App/Tools/EditRoundTrip.h"
#include "App/Tools/PlainText.h"
#include "Edits/LocalAreas.h"
#include "Images/ImageDecoder.h"
#include "Platform/Formats/JpegWriter.h"
#include "Platform/Image/Raster.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/Vision/Vision.h"
#include "Rendering/Automatic/AutoAdjust.h"
#include "Rendering/EditRenderer.h"
#include "Rendering/Geometry/GeometrySuggestions.h"
#include "Rendering/Looks/ToneCube.h"
#include "Rendering/Masks/MaskMaker.h"

#include <QCoreApplication>

using PlainText::milliseconds;
using PlainText::say;

namespace
{
constexpr int Whole = 100'000;
constexpr int Shown = 1600; // pixels of the written pictures
constexpr int MaskSide = 2048;
constexpr int GeometrySide = 1024;
constexpr int ThumbnailSide = 420;

QString number(double value, int digits)
{
    return QString::number(value, 'f', digits);
}

// A negative number brings its own sign, so only the others get one: with one digit 1.5 becomes
// "+1.5", 0 becomes "+0.0" and -1.5 stays "-1.5".
QString signedNumber(double value, int digits)
{
    return (value < 0 ? QString() : QStringLiteral("+")) + number(value, digits);
}

QList<QRectF> facesIn(const QString &text)
{
    QList<QRectF> faces;
    for (const QString &piece : text.split(u';', Qt::SkipEmptyParts)) {
        QList<double> numbers;
        for (const QString &part : piece.split(u',')) {
            bool isNumber = false;
            const double value = part.toDouble(&isNumber);
            if (isNumber)
                numbers.append(value);
        }
        if (numbers.size() == 4)
            faces.append(QRectF(numbers[0], numbers[1], numbers[2], numbers[3]).normalized());
    }
    return faces;
}

// At most so long, and never without a pixel.
QImage scaled(const QImage &image, int side)
{
    // The longer side decides: 3200×2400 with a side of 1600 gives a factor of 0.5 and 1600×1200.
    // A strip of 6400×2 would come to 1600×0 and is raised to 1600×1. From a factor of 1 on the
    // image is returned as it is, not enlarged. It must not be null, because its longer side is
    // the divisor.
    const double factor = double(side) / std::max(image.width(), image.height());
    const QSize size(int(image.width() * factor), int(image.height() * factor));
    return factor >= 1 ? image : Raster::scaled(image, size.expandedTo({1, 1}));
}

PhotoEdit toneEdit(const Tone &tone)
{
    PhotoEdit edit;
    edit.manual = tone;
    return edit;
}

class EditCheck
{
public:
    EditCheck(const QString &folder, const QString &path, const QList<QRectF> &faces)
        : m_folder(folder), m_path(path), m_name(FileNames::stemOf(path)), m_faces(faces)
    {
    }

    int run()
    {
        (void)Files::makeFolder(m_folder);
        // The small picture is decoded from the file on its own, not scaled from the full one.
        // Later steps rely on both: the small one is what AutoAdjust analyses and what stands in
        // when another size can't be decoded, so the check ends with 1 if either is null.
        m_full = ImageDecoder::image(m_path, Whole);
        m_small = ImageDecoder::image(m_path, ThumbnailSide);
        if (m_full.isNull() || m_small.isNull()) {
            say(QStringLiteral("cannot decode ") + m_path);
            return 1;
        }
        m_shown = scaled(m_full, Shown);
        say(QStringLiteral("%1: %2×%3, %4 face(s)")
                .arg(m_name)
                .arg(m_full.width())
                .arg(m_full.height())
                .arg(m_faces.size()));
        findAreas();
        judge();
        drawSettings();
        drawIntents();
        drawMasks();
        drawAsViewsDo();
        measureSpeed();
        return writeAndReadBack();
    }

private:
    QImage decoded(int side) const
    {
        // Falls back to the thumbnail, which run() has made sure of, so that the callers get a
        // picture even when this size fails.
        const QImage image = ImageDecoder::image(m_path, side);
        return image.isNull() ? m_small : image;
    }
    // A null image is skipped and the result of the write is dropped, so a picture that is missing
    // doesn't change the exit status.
    void save(const QImage &image, const QString &suffix) const
    {
        if (!image.isNull())
            (void)Files::writeAtomically(m_folder + u'/' + m_name + u'-' + suffix + QStringLiteral(".jpg"),
                                         JpegWriter::encode(image, 0.85));
    }
    // The masks are the ones found once in findAreas, so these pictures differ only by their edit
    // and overlay.
    void draw(const PhotoEdit &edit, const QString &suffix, std::optional<LocalArea> overlay = {}) const
    {
        save(m_renderer.renderNow({.image = m_shown, .edit = edit, .masks = m_masks, .overlay = overlay}), suffix);
    }

    void findAreas();
    void judge();
    void drawSettings() const;
    void drawIntents() const;
    void drawMasks() const;
    void drawAsViewsDo();
    void measureSpeed() const;
    int writeAndReadBack() const;
    PhotoEdit autoEdit(double amount, bool withAreas) const;
    PhotoEdit everySlider() const;
    // The whole frame turned by 8 degrees, then shrunk to fit the proportions of the full photo.
    // The crop is in shares of the picture, so it serves the reduced copies as well.
    Crop straightened() const { return Crop{{0, 0, 1, 1}, 8}.shrunkToFit(m_full.size()); }

    const QString m_folder, m_path, m_name;
    const QList<QRectF> m_faces;
    EditRenderer m_renderer;
    QImage m_full, m_small, m_shown;
    PhotoMasks m_areas;
    EditMasks m_masks;
    std::optional<AutoAdjustment> m_found;
    GeometrySuggestions m_geometry;
};

void EditCheck::findAreas()
{
    const Vision vision;
    // The time covers decoding the photo to this size as well as finding the areas.
    const double time = milliseconds([&] { m_areas = MaskMaker(vision).compute(decoded(MaskSide)); });
    QStringList parts;
    // Coverage is a share, said in whole percent: 0.25 becomes 25%. A dash stands for an area
    // without a mask.
    for (const LocalArea area : LocalAreas::all()) {
        const auto mask = m_areas.mask(area);
        parts.append(LocalAreas::nameOf(area) +
                     (mask ? QStringLiteral(" %1%").arg(mask->coverage * 100, 0, 'f', 0) : QStringLiteral(" -")));
    }
    say(QStringLiteral("masks (%1 ms): %2").arg(number(time, 0), parts.join(QStringLiteral(", "))));
    m_masks = EditMasks::of(m_areas, m_faces);
    // Emptied after of() has taken the faces, so the renders of this check get no face regions.
    // The boxes still reach AutoAdjust and GeometrySuggestions through m_faces.
    m_masks.faceRegions.clear();
}

void EditCheck::judge()
{
    double time = milliseconds([&] { m_found = AutoAdjust::analyze(m_small, m_faces, &m_areas, 1); });
    say(QStringLiteral("auto (%1 ms, faces used: %2):")
            .arg(number(time, 1), m_found && m_found->usedFaces ? QStringLiteral("yes") : QStringLiteral("no")));
    if (m_found) {
        say(QStringLiteral("   ") + PlainText::of(m_found->tone));
        for (auto area = m_found->areas.cbegin(); area != m_found->areas.cend(); ++area)
            say(QStringLiteral("   %1: %2").arg(LocalAreas::nameOf(area.key()), PlainText::of(*area)));
    }
    // Points into m_areas, which stays as it is after findAreas; null when no subject was found.
    const AreaMask *subject = m_areas.subject ? &*m_areas.subject : nullptr;
    time = milliseconds([&] { m_geometry = GeometrySuggestions::find(decoded(GeometrySide), m_faces, subject); });
    // Bound by position, so the names have to follow the order of the fields in
    // GeometrySuggestions.
    const auto &[horizon, crop, upright, suggestUpright] = m_geometry;
    const QString side = crop ? QStringLiteral("x %1 y %2 side %3")
                                    .arg(number(crop->x(), 3), number(crop->y(), 3), number(crop->width(), 3))
                              : QStringLiteral("none");
    say(QStringLiteral("suggestions (%1 ms): horizon %2, crop %3")
            .arg(number(time, 1), horizon ? signedNumber(*horizon, 1) + u'°' : QStringLiteral("none"), side));
}

// Needs m_found, so callers check it first. Without areas the loop ends before its first turn and
// only the tone for the whole photo is set.
PhotoEdit EditCheck::autoEdit(double amount, bool withAreas) const
{
    PhotoEdit edit;
    edit.automatic = m_found->tone;
    edit.autoAmount = amount;
    for (auto area = m_found->areas.cbegin(); withAreas && area != m_found->areas.cend(); ++area)
        edit.areas[area.key()].automatic = *area;
    return edit;
}

void EditCheck::drawSettings() const
{
    if (m_found) {
        draw(autoEdit(1, true), QStringLiteral("auto100"));
        draw(autoEdit(1, false), QStringLiteral("auto100-noareas"));
        draw(autoEdit(0.5, true), QStringLiteral("auto50"));
    }
    // Each entry sets one or two sliders and leaves the others at their defaults, so that a
    // picture shows the effect of these alone. The name becomes the end of the file's name.
    const std::pair<const char *, Tone> tones[] = {
        {"exposure+1", {.exposure = 1}},
        {"contrast+60", {.contrast = 60}},
        {"highlights-80_shadows+60", {.highlights = -80, .shadows = 60}},
        {"whites+50_blacks-50", {.whites = 50, .blacks = -50}},
        {"temp+50", {.temperature = 50}},
        {"temp-50", {.temperature = -50}},
        {"tint+50", {.tint = 50}},
        {"vibrance+80", {.vibrance = 80}},
        {"saturation-100", {.saturation = -100}},
        {"clarity+80", {.clarity = 80}},
        {"texture+80", {.texture = 80}},
        {"dehaze+60", {.dehaze = 60}},
    };
    for (const auto &[name, tone] : tones)
        draw(toneEdit(tone), QString::fromLatin1(name));
    PhotoEdit edit;
    edit.crop = straightened();
    draw(edit, QStringLiteral("straighten8"));
    if (m_geometry.crop) {
        // Replaces the straightened crop in the same edit, with an angle of 0, so that this
        // picture shows the suggested frame without the turn.
        edit.crop = Crop{*m_geometry.crop, 0};
        draw(edit, QStringLiteral("suggestedcrop"));
    }
}

void EditCheck::drawIntents() const
{
    // Analysed again into a local, with 0 instead of 1 as the last argument: the intents are read
    // from this one, while m_found keeps the adjustment for the final edit.
    const auto found = AutoAdjust::analyze(m_small, m_faces, &m_areas, 0);
    if (!found)
        return;
    for (auto entry = found->intents.cbegin(); entry != found->intents.cend(); ++entry) {
        const AreaIntent &intent = *entry;
        const QString name = LocalAreas::nameOf(entry.key());
        const auto [left, right] = LocalAreas::intentsOf(entry.key());
        say(QStringLiteral("   %1 (pick %2): %3 [%4] ← → %5 [%6]")
                .arg(name, signedNumber(intent.pick * 100, 0), left, PlainText::of(intent.left), right,
                     PlainText::of(intent.right)));
        // Three pictures for each area: both ends and the level that the analysis picked. A pick
        // of -0.3 is said as -30 and drawn at -0.3, between left at -1 and right at 1.
        const std::pair<const char *, double> levels[] = {{"left", -1}, {"pick", intent.pick}, {"right", 1}};
        for (const auto &[level, value] : levels) {
            PhotoEdit edit;
            edit.areas[entry.key()] = {.intent = intent, .level = value};
            draw(edit, QStringLiteral("area-%1-%2").arg(name, QString::fromLatin1(level)));
        }
    }
}

void EditCheck::drawMasks() const
{
    // The edit is empty, so the overlay is all that is added to the photo. Areas without a mask
    // are drawn too.
    for (const LocalArea area : LocalAreas::all())
        draw({}, QStringLiteral("mask-") + LocalAreas::nameOf(area), area);
}

void EditCheck::drawAsViewsDo()
{
    EditJob job{.image = m_full, .masks = m_masks, .proxy = true};
    // Only the sky is changed, so the picture shows whether its mask took effect on this path.
    job.edit.areas[LocalArea::Sky].manual = {.exposure = -1, .saturation = 60};
    const QObject receiver;
    // Empty until the callback has run. That tells "not yet" from a null image, which would end
    // the waiting too and is said as "nil".
    std::optional<QImage> result;
    m_renderer.render(job, QStringLiteral("check"), &receiver, [&](const QImage &image) { result = image; });
    // The callback writes into a local, so the function must not leave before it has been called.
    // Waiting for events lets the thread sleep in between instead of spinning.
    while (!result)
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    save(*result, QStringLiteral("loupe-skyonly"));
    const QString size =
        result->isNull() ? QStringLiteral("nil") : QStringLiteral("%1×%2").arg(result->width()).arg(result->height());
    const bool hasSky = m_masks.areas.contains(LocalArea::Sky);
    say(QStringLiteral("photo-view path: %1, sky mask: %2")
            .arg(size, hasSky ? QStringLiteral("true") : QStringLiteral("false")));

    PhotoEdit edit;
    edit.crop = straightened();
    // The same crop as in straighten8, drawn in the other mode, so that the two pictures can be
    // compared.
    save(m_renderer.renderNow({.image = m_shown, .edit = edit, .mode = EditMode::Straightened}),
         QStringLiteral("straighten8-tool"));
    save(m_shown, QStringLiteral("original"));
}

PhotoEdit EditCheck::everySlider() const
{
    // Given by position, thirteen values in the order of Tone's fields. None is 0, so each slider
    // has something to do when the speed is measured.
    PhotoEdit edit = toneEdit({0.4, 20, -40, 30, 10, -10, 10, 5, 20, 5, 10, 15, 10});
    edit.crop = straightened();
    return edit;
}

void EditCheck::measureSpeed() const
{
    const QImage proxy = scaled(m_full, EditRenderer::ProxySide);
    PhotoEdit edit = everySlider();
    // The renderer needs the same one, and it is kept.
    const double cube = milliseconds([&] { (void)ToneCube::data(edit.manual); });
    const auto times = [&](const QImage &image) {
        std::vector<double> result;
        // The exposure moves from 0.4 to 0.65 in steps of 0.05, so no two of the six renders ask
        // for the same tone and a kept result can't serve them all.
        for (int i = 0; i < 6; ++i) {
            edit.manual.exposure = 0.4 + 0.05 * i;
            result.push_back(milliseconds([&] { (void)m_renderer.renderNow({.image = image, .edit = edit}); }));
        }
        std::ranges::sort(result);
        return result;
    };
    (void)m_renderer.renderNow({.image = proxy, .edit = edit});
    for (const auto &[name, image] : {std::pair(QStringLiteral("proxy"), proxy), {QStringLiteral("full"), m_full}}) {
        const std::vector<double> sorted = times(image);
        // The times are sorted, and of six the fourth is taken as the median: 12, 14, 15, 17, 20
        // and 30 ms give 17.
        say(QStringLiteral("render %1 %2px, every slider on: median %3 ms (min %4, max %5)")
                .arg(name)
                .arg(image.width())
                .arg(number(sorted[3], 0), number(sorted.front(), 0), number(sorted.back(), 0)));
    }
    say(QStringLiteral("render grid thumbnail %1px: median %2 ms")
            .arg(std::max(m_small.width(), m_small.height()))
            .arg(number(times(m_small)[3], 1)));
    say(QStringLiteral("tone cube: %1 ms").arg(number(cube, 1)));
}

int EditCheck::writeAndReadBack() const
{
    PhotoEdit edit = everySlider();
    edit.manual.exposure = 0.65;
    if (m_found) {
        edit.automatic = m_found->tone;
        edit.autoAmount = 0.6;
        // The automatic part for the sky is there only if one was found; the manual part below is
        // set for any photo, so the round trip has area settings to carry in either case.
        if (m_found->areas.contains(LocalArea::Sky))
            edit.areas[LocalArea::Sky].automatic = m_found->areas[LocalArea::Sky];
    }
    edit.areas[LocalArea::Sky].manual = {.exposure = -0.2, .contrast = 8, .highlights = -25, .dehaze = 12};
    edit.areas[LocalArea::Faces].manual.texture = -12;
    edit.areas[LocalArea::Subject].manual = {.exposure = 0.15, .clarity = 6};
    edit.areas[LocalArea::Background].manual.exposure = -0.1;
    edit.areas[LocalArea::People].manual.temperature = 5;
    // Quantized before it is handed on, because the round trip compares what it reads with this
    // very edit, and finer fractions might not survive the file.
    return editRoundTrip(m_path, m_folder, edit.quantized());
}
} // namespace

int editCheck(const QStringList &arguments)
{
    const qsizetype place = arguments.indexOf(QStringLiteral("--edit-check"));
    // Two values must follow the option: when it stands at 1, the photo is at 3 and the list needs
    // at least four entries.
    if (place < 0 || place + 2 >= arguments.size()) {
        say(QStringLiteral("usage: Pickframe --edit-check <out-dir> <photo> [x,y,w,h;...]"));
        return 2;
    }
    // The boxes may be left out: value() then gives an empty string, of which facesIn makes an
    // empty list.
    return EditCheck(FileNames::standardized(arguments[place + 1]), FileNames::standardized(arguments[place + 2]),
                     facesIn(arguments.value(place + 3)))
        .run();
}
