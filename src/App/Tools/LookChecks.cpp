/*
 * Tries looks and the upright correction on photos and saves the results next to the original, as
 * one JPEG sheet for each photo. The first name of the command is the folder for the sheets, the
 * others are the photos, and one renderer serves them all. A photo is decoded at a limited size,
 * measured, turned into edits and rendered; then its line of numbers is printed and the sheet is
 * written. A photo that fails is reported and passed over, without a change to the exit code.
 */
#include "App/Tools/PhotoChecks.h"

#include "App/Tools/PlainText.h"
#include "Images/ImageDecoder.h"
#include "Platform/Formats/JpegWriter.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/Vision/Vision.h"
#include "Rendering/EditRenderer.h"
#include "Rendering/Geometry/EdgeField.h"
#include "Rendering/Geometry/PlumbLines.h"
#include "Rendering/Looks/PhotoLooks.h"
#include "Rendering/Masks/MaskMaker.h"

#include <QPainter>
#include <QtMath>

namespace
{
constexpr int LookSide = 1200;
constexpr int MeasuredSide = 1024;
const QString UsualGrade = QStringLiteral("warm");

// Needs at least one image. The first one sets the size of a cell, and the others are scaled into
// theirs: four images with a first one of 1200 × 800 make a sheet of 4800 × 800.
QImage sideBySide(const QList<QImage> &images)
{
    const QSize size = images[0].size();
    QImage sheet(size.width() * int(images.size()), size.height(), QImage::Format_RGB32);
    sheet.fill(Qt::black);
    QPainter painter(&sheet);
    for (qsizetype i = 0; i < images.size(); ++i)
        painter.drawImage(QRect({int(i) * size.width(), 0}, size), images[i]);
    // The painter has to let go of the sheet before the sheet is changed and returned.
    painter.end();
    // A new image has no colour space, so the sheet takes over that of the first one.
    sheet.setColorSpace(images[0].colorSpace());
    return sheet;
}

void save(const QImage &sheet, const QString &folder, const QString &photo, const char *suffix, double quality)
{
    const QString file = FileNames::join(folder, FileNames::stemOf(photo) + QLatin1StringView(suffix));
    if (const auto saved = Files::writeAtomically(file, JpegWriter::encode(sheet, quality)); !saved)
        PlainText::complain(QStringLiteral("cannot write %1: %2").arg(file, saved.reason()));
}

QList<QRectF> facesOf(const QImage &photo, const Vision &vision)
{
    // Boxes become shares of the photo's width and height, which hold at any size of it: in a
    // photo 1200 wide, a box that starts at 300 and is 240 wide gets 0.25 and 0.2.
    const QTransform toShares = QTransform::fromScale(1. / photo.width(), 1. / photo.height());
    QList<QRectF> faces;
    for (const FoundFace &face : vision.faces(photo))
        faces.append(toShares.mapRect(face.box));
    return faces;
}

QString textOf(const BlackWhite::Mix &mix)
{
    QStringList values;
    // The sign is printed for positive values too, so 0.5 reads +0.50.
    for (const double value : mix)
        values.append(QString::asprintf("%+.2f", value));
    return values.join(QStringLiteral(", "));
}

void checkLooks(const QString &path, const QString &folder, const Vision &vision, const EditRenderer &renderer)
{
    const QImage photo = ImageDecoder::image(path, LookSide);
    if (photo.isNull())
        return PlainText::complain(QStringLiteral("cannot read ") + path);
    // The masks come from a smaller copy; should that one not decode, the larger one takes its
    // place.
    const QImage small = ImageDecoder::image(path, MeasuredSide);
    const PhotoMasks masks = MaskMaker(vision).compute(small.isNull() ? photo : small);
    const QList<QRectF> faces = facesOf(photo, vision);
    // The first suggestion wins, and an empty list gives the usual grade.
    const QString grade = ColorGrade::suggestions(PhotoLooks::palette(photo, faces), false).value(0, UsualGrade);

    PhotoEdit plain, deep, graded;
    plain.blackWhite = PhotoLooks::blackWhite(photo, masks.sky ? masks.sky->image : QImage(), faces);
    // Differs from the plain edit in depth alone, so the two cells show what depth adds.
    deep.blackWhite = plain.blackWhite;
    deep.depth = 60;
    if (const ColorGrade::Named *preset = ColorGrade::named(grade))
        graded.grade = preset->grade;
    QList<QImage> images{photo};
    // The cells follow this order after the original. A rendering that fails is left out, and
    // those behind it move one cell to the left.
    for (const PhotoEdit &edit : {plain, deep, graded}) {
        const QImage image = renderer.renderNow({.image = photo, .edit = edit, .masks = EditMasks::of(masks, faces)});
        if (!image.isNull())
            images.append(image);
    }
    const BlackWhite &look = *plain.blackWhite;
    PlainText::say(QStringLiteral("%1: sky %2, faces %3, mix [%4], points %5, grade %6")
                       .arg(FileNames::nameOf(path), masks.sky ? QStringLiteral("true") : QStringLiteral("false"),
                            QString::number(faces.size()), textOf(look.autoMix),
                            QString::asprintf("%.2f–%.2f", look.black, look.white), grade));
    save(sideBySide(images), folder, path, "-look.jpg", 0.85);
}

void checkUpright(const QString &path, const QString &folder, const EditRenderer &renderer)
{
    const QImage photo = ImageDecoder::image(path, MeasuredSide);
    if (photo.isNull())
        return PlainText::say(QStringLiteral("cannot read ") + path);
    const auto upright = UprightCorrection::measure(EdgeField(photo));
    if (!upright)
        return PlainText::say(FileNames::nameOf(path) + QStringLiteral(": nothing to correct"));
    // The lean is worked out as a slope: a convergence of 0.1 at an aspect of 1.5 gives 0.075,
    // printed as 4.3°. Its direction is dropped, while the tilt keeps its sign.
    const double aspect = double(photo.width()) / photo.height();
    PlainText::say(FileNames::nameOf(path) +
                   QString::asprintf(": edge lean %.1f°, tilt %+.1f°",
                                     qRadiansToDegrees(std::atan(std::abs(upright->convergence) * aspect * 0.5)),
                                     qRadiansToDegrees(std::atan(upright->tilt))));
    PhotoEdit edit;
    edit.upright = upright;
    const QImage corrected = renderer.renderNow({.image = photo, .edit = edit});
    // Without a rendering the original fills both halves, so the sheet keeps its width.
    QImage sheet = sideBySide({photo, corrected.isNull() ? photo : corrected});
    QPainter painter(&sheet);
    painter.setPen(QPen(Qt::red, 1));
    // On a sheet 2048 wide the lines stand at 512, 1024 and 1536: the middle of each half and the
    // border between them.
    for (const double place : {0.25, 0.5, 0.75}) { // of the sheet: an upright line to compare with in each half
        const int x = int(place * sheet.width());
        painter.drawLine(x, 0, x, sheet.height());
    }
    painter.end();
    save(sheet, folder, path, "-upright.jpg", 0.8);
}
} // namespace

int PhotoChecks::looks(const Command &command)
{
    // The folder is required, but photos are not: a folder alone is made and the run ends well.
    if (command.files.isEmpty())
        return Command::Usage;
    const Vision vision;
    const EditRenderer renderer;
    (void)Files::makeFolder(command.files[0]);
    for (const QString &photo : command.files.mid(1))
        checkLooks(photo, command.files[0], vision, renderer);
    return Command::Fine;
}

int PhotoChecks::uprights(const Command &command)
{
    if (command.files.isEmpty())
        return Command::Usage;
    const EditRenderer renderer;
    (void)Files::makeFolder(command.files[0]);
    for (const QString &photo : command.files.mid(1))
        checkUpright(photo, command.files[0], renderer);
    return Command::Fine;
}
