#include "Platform/Vision/Vision.h"

#include "Platform/Image/Raster.h"
#include "Platform/System/FileNames.h"
#include "Platform/Vision/FaceReader.h"
#include "Platform/Vision/PersonMask.h"

#include <algorithm>

static const QString PhotoModel = QStringLiteral("photo_embedding");

struct Vision::Networks {
    explicit Networks(const QStringList &folders)
        : folders(folders), detector(file("faces")), reader([this](const char *name) { return file(name); }),
          identity(file("identity")), mask(file("person_mask")), photo(ModelFiles::find(PhotoModel, folders))
    {
    }
    QString file(const char *name) const { return ModelFiles::find(QLatin1String(name), folders); }

    const QStringList folders;
    FaceDetector detector;
    FaceReader reader;
    Network identity;
    PersonMask mask;
    Network photo;
};

Vision::Vision(const QStringList &folders) : m_networks(new Networks(folders)) {}
Vision::~Vision() = default;

bool Vision::canFindFaces() const
{
    return m_networks->detector.isReady() && m_networks->reader.isReady();
}

bool Vision::canIdentify() const
{
    return m_networks->identity.isReady();
}

QList<FoundFace> Vision::faces(const QImage &image, int turns) const
{
    if (image.isNull() || !canFindFaces())
        return {};
    const PicturePyramid picture(Raster::turned(image, turns));
    std::vector<FaceReader::Reading> readings;
    for (const FaceCandidate &candidate : m_networks->detector.find(picture)) {
        if (const auto reading = m_networks->reader.read(picture, candidate))
            readings.push_back(*reading);
    }
    // A face that was seen in two turns is the one that reads best.
    std::ranges::stable_sort(readings, {}, &FaceReader::Reading::doubt);
    QList<FoundFace> found;
    for (const auto &reading : readings) {
        const QRectF &box = reading.face.box;
        if (std::ranges::none_of(found,
                                 [&](const FoundFace &face) { return FaceCandidate::overlap(face.box, box) > 0.3; }))
            found.append(reading.face);
    }
    std::ranges::stable_sort(found, std::greater(), &FoundFace::confidence);
    return found;
}

QList<float> Vision::identity(const QImage &aligned) const
{
    if (aligned.size() != QSize(112, 112))
        return {};
    const NetworkInput input = Planes::colours(aligned.convertToFormat(QImage::Format_RGBX8888), -127, 1 / 128.f, true);
    const auto result = m_networks->identity.run(input, {QStringLiteral("output")});
    return result ? QList<float>(result->front().begin(), result->front().end()) : QList<float>();
}

QImage Vision::people(const QImage &image, const QList<FoundFace> &faces) const
{
    return m_networks->mask.people(image, faces);
}

Result<void> Vision::preparePhotoModel() const
{
    if (ModelFiles::find(PhotoModel, m_networks->folders).isEmpty()) {
        return Failure{QStringLiteral("%1.onnx isn't in %2")
                           .arg(PhotoModel, m_networks->folders.join(QStringLiteral(", nor in ")))};
    }
    return m_networks->photo.prepare();
}

Result<PhotoPrint> Vision::describe(const QList<float> &planes) const
{
    constexpr int Side = 224;
    if (planes.size() != 3 * Side * Side)
        return Failure{QStringLiteral("unexpected model input")};
    const NetworkInput input{3, Side, Side, {planes.begin(), planes.end()}};
    const auto result = m_networks->photo.run(input, {QStringLiteral("embedding"), QStringLiteral("aesthetic")});
    if (!result)
        return result.failure();
    const auto &[embedding, aesthetic] = std::tie((*result)[0], (*result)[1]);
    if (embedding.empty() || aesthetic.empty())
        return Failure{QStringLiteral("unexpected model outputs")};
    return PhotoPrint{{embedding.begin(), embedding.end()}, aesthetic.front()};
}

void Vision::release()
{
    m_networks->detector.release();
    m_networks->reader.release();
    m_networks->identity.release();
    m_networks->mask.release();
    m_networks->photo.release();
}
