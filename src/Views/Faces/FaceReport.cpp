/*
 * Describes the faces of the selected photo for QML and fetches their crops. update() runs when
 * the selection's photo changes: it sorts the faces into subjects and background, words what was
 * measured, and then calls load(). That takes cached crops or requests them, and cropsChanged
 * announces both the emptied or cached state and the later answer. Going on or off line, or an
 * invalidated image, calls load() again without touching the lists.
 */
#include "Views/Faces/FaceReport.h"

#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/Selection.h"
#include "Photos/BurstSelection.h"
#include "Photos/FaceLevels.h"

namespace
{
double area(const Face &face)
{
    return face.rect.width() * face.rect.height();
}

QString name(Level level)
{
    // Indexed by the enum's value, so the order here must match that of Level.
    static const char *const names[] = {"unknown", "good", "warn", "bad"};
    return QString::fromLatin1(names[int(level)]);
}

int percent(double share)
{
    // Clamped first, so that a value slightly out of range can't show as more than 100: 0.876
    // gives 88, 1.02 gives 100.
    return int(std::lround(std::clamp(share, 0.0, 1.0) * 100));
}

// What was measured, a line each.
QString details(const Face &face, bool inBackground)
{
    QStringList lines;
    lines.append(face.eyesOpen ? FaceReport::tr("Eyes: %1 (%2% open)")
                                     .arg(FaceLevels::eyesLabel(face).text.toLower())
                                     .arg(percent(*face.eyesOpen))
                               : FaceReport::tr("Eyes: couldn't be read"));
    lines.append(face.sharpness ? FaceReport::tr("Focus: %1 (%2)")
                                      .arg(FaceLevels::sharpnessLabel(face).text.toLower())
                                      .arg(percent(*face.sharpness))
                                : FaceReport::tr("Focus: face too small to judge"));
    if (face.smile)
        lines.append(FaceReport::tr("Smile %1%").arg(percent(*face.smile)));
    if (inBackground)
        lines.append(FaceReport::tr("Small or background face: barely counts in the photo's scores"));
    return lines.join(u'\n');
}
} // namespace

void FaceReport::setLibrary(Library *library)
{
    if (m_library == library)
        return;
    m_library = library;
    connect(library->selection(), &Selection::photoChanged, this, &FaceReport::update);
    const auto retry = [this](const QString &path) {
        // An empty path stands for a general change and concerns only a failed photo; otherwise
        // the path must be that of the photo on show.
        if (path.isEmpty() ? m_failed : path == m_photo.path)
            load();
    };
    connect(library->loading(), &Loading::offlineChanged, this, [retry] { retry({}); });
    if (const ImagePipeline *pipeline = library->services().pipeline)
        connect(pipeline, &ImagePipeline::invalidated, this, retry);
    update();
}

void FaceReport::update()
{
    const Photo photo = m_library->selection()->photo();
    // Other changes to the photo leave the lists and crops alone.
    if (m_key == photo.facesKey() && m_photo.faces == photo.faces)
        return;
    m_key = photo.facesKey();
    m_subjects.clear();
    m_background.clear();
    double largest = 0;
    for (const Face &face : photo.faces)
        largest = std::max(largest, area(face));
    int position = 0;
    for (const Face &face : photo.faces) {
        // Background is a face below a quarter of the largest one's area, or one with little
        // weight by its size. With a largest area of 1000, a face of 240 goes to the background,
        // and one of 250 stays a subject if its weight is at least 0.25. Even a single face can
        // thus be background.
        const bool inBackground = area(face) < largest / 4 || BurstSelection::sizeWeight(face) < 0.25;
        (inBackground ? m_background : m_subjects)
            .append(QVariantMap{{QStringLiteral("face"), position++},
                                {QStringLiteral("level"), name(FaceLevels::overall(face))},
                                {QStringLiteral("eyes"), name(FaceLevels::eyes(face))},
                                {QStringLiteral("eyesSymbol"), FaceLevels::eyesLabel(face).symbol},
                                {QStringLiteral("focus"), name(FaceLevels::sharpness(face))},
                                {QStringLiteral("details"), details(face, inBackground)}});
    }
    // Stored before load(), which reads the path, rotation and faces from it.
    m_photo = photo;
    load();
    Q_EMIT changed();
}

void FaceReport::load()
{
    QList<QRectF> places;
    for (const Face &face : std::as_const(m_photo.faces))
        places.append(face.rect);
    FaceCropper *cropper = m_library->services().faces;
    // A late answer for the previous photo would otherwise replace the crops of this one.
    m_request.cancel();
    m_failed = false;
    m_crops = cropper ? cropper->cached(m_photo.path, places, m_photo.rotation) : FaceCropper::Crops();
    // A photo without faces has empty crops too, but that is no failure and needs no request.
    if (m_crops.isEmpty() && !places.isEmpty() && cropper) {
        m_request = cropper->crops(m_photo.path, places, m_photo.rotation, [this](const FaceCropper::Crops &crops) {
            m_crops = crops;
            m_failed = crops.isEmpty();
            Q_EMIT cropsChanged();
        });
    }
    Q_EMIT cropsChanged();
}
