#include "Platform/Vision/Networks.h"

#include "Platform/Image/Raster.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Threads.h"
#include "Platform/Vision/AreaFinder.h"
#include "Platform/Vision/Calibration.h"
#include "Platform/Vision/FaceReader.h"
#include "Platform/Vision/PersonMask.h"

#include <algorithm>
#include <future>
#include <opencv2/core.hpp>

static const QString PhotoModel = QStringLiteral("photo_embedding");

namespace
{
class ModelNetworks : public Networks
{
public:
    explicit ModelNetworks(const QStringList &folders)
        : m_folders(folders), m_detector(file("faces")), m_reader([this](const char *name) { return file(name); }),
          m_identity(file("identity")), m_mask(file("person_mask")), m_areas(file("areas"), file("subject")),
          m_things(file("topics")), m_photo(ModelFiles::find(PhotoModel, folders))
    {
    }

    bool canFindFaces() override { return m_detector.isReady() && m_reader.isReady(); }
    bool canIdentify() override { return m_identity.isReady(); }
    Result<QList<FoundFace>> findFaces(const QImage &image, int turns) override;
    FoundFace refined(const QImage &image, const FoundFace &face) override
    {
        return m_reader.refined(PicturePyramid(image), face);
    }
    QList<float> identity(const QImage &aligned) override;
    Result<SoftMap> people(const QImage &image, const QList<FoundFace> &faces) override
    {
        return m_mask.people(image, faces);
    }
    Result<SoftMap> subject(const QImage &image) override { return m_areas.subject(image); }
    Result<Scenery> scenery(const QImage &image) override { return m_areas.scenery(image); }
    Result<SoftMap> nightSky(const QImage &image) override { return m_areas.nightSky(image); }
    Result<SoftMap> faceSkin(const QImage &image, const QRectF &square) override
    {
        return m_areas.faceSkin(PicturePyramid(image), square);
    }
    Result<SeenThings> things(const QImage &image) override;
    Result<void> preparePhotoModel() override;
    Result<PhotoPrint> describe(const QList<float> &planes) override;
    Result<void> tryModel(const QString &file) override { return Network(file).prepare(); }
    void release() override;

private:
    QString file(const char *name) const { return ModelFiles::find(QLatin1String(name), m_folders); }
    std::vector<Network *> forFaces();

    const QStringList m_folders;
    FaceDetector m_detector;
    FaceReader m_reader;
    Network m_identity;
    PersonMask m_mask;
    AreaFinder m_areas;
    Network m_things;
    Network m_photo;
};

std::vector<Network *> ModelNetworks::forFaces()
{
    std::vector<Network *> networks = m_detector.networks();
    std::ranges::copy(m_reader.networks(), std::back_inserter(networks));
    networks.push_back(&m_identity);
    return networks;
}

Result<QList<FoundFace>> ModelNetworks::findFaces(const QImage &image, int turns)
{
    if (image.isNull() || !m_detector.isInstalled() || !m_reader.isInstalled())
        return QList<FoundFace>();
    if (const auto ready = m_reader.prepare(); !ready)
        return ready.failure();
    const PicturePyramid picture(Raster::turned(image, turns));
    const auto candidates = m_detector.find(picture);
    if (!candidates)
        return candidates.failure();
    std::vector<FaceReader::Reading> readings;
    for (const FaceCandidate &candidate : *candidates) {
        // Most faces are seen in two or three turns; once one reads well, the others can't do better.
        const bool isRead = std::ranges::any_of(readings, [&](const FaceReader::Reading &known) {
            return known.doubt < Calibration::littleDoubt &&
                   FaceCandidate::overlap(known.face.box, candidate.inPicture()) > 0.3;
        });
        if (isRead)
            continue;
        if (const auto reading = m_reader.read(picture, candidate))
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

QList<float> ModelNetworks::identity(const QImage &aligned)
{
    if (aligned.size() != QSize(112, 112))
        return {};
    const NetworkInput input = Planes::colours(aligned.convertToFormat(QImage::Format_RGBX8888), -127, 1 / 128.f, true);
    const auto result = m_identity.run(input, {QStringLiteral("output")});
    return result ? QList<float>(result->front().begin(), result->front().end()) : QList<float>();
}

Result<SeenThings> ModelNetworks::things(const QImage &image)
{
    constexpr int Side = 224;
    constexpr size_t Classes = 1000, More = 5;
    if (image.isNull() || !m_things.isInstalled())
        return SeenThings();
    const auto result = m_things.run(Planes::colours(Planes::squeezed(image, Side), 0, 1 / 255.f),
                                     {QStringLiteral("classes"), QStringLiteral("more")});
    if (!result)
        return result.failure();
    const auto &[classes, more] = std::tie((*result)[0], (*result)[1]);
    if (classes.size() != Classes || more.size() != More)
        return Failure{QStringLiteral("unexpected model outputs")};
    return SeenThings{{classes.begin(), classes.end()}, more[0], more[1], more[2], more[3], more[4]};
}

Result<void> ModelNetworks::preparePhotoModel()
{
    if (ModelFiles::find(PhotoModel, m_folders).isEmpty()) {
        return Failure{
            QStringLiteral("%1.onnx isn't in %2").arg(PhotoModel, m_folders.join(QStringLiteral(", nor in ")))};
    }
    // The analysis needs those for faces with its first photo: side by side, all take no longer than the largest.
    std::vector<std::future<void>> others; // their end is waited for
    for (Network *network : forFaces()) {
        others.push_back(std::async(std::launch::async, [network] {
            Threads::stepBack(Urgency::Background);
            static_cast<void>(network->prepare()); // whoever runs it hears of a failure
        }));
    }
    return m_photo.prepare();
}

Result<PhotoPrint> ModelNetworks::describe(const QList<float> &planes)
{
    constexpr int Side = 224;
    if (planes.size() != 3 * Side * Side)
        return Failure{QStringLiteral("unexpected model input")};
    const NetworkInput input{3, Side, Side, {planes.begin(), planes.end()}};
    const auto result = m_photo.run(input, {QStringLiteral("embedding"), QStringLiteral("aesthetic")});
    if (!result)
        return result.failure();
    const auto &[embedding, aesthetic] = std::tie((*result)[0], (*result)[1]);
    if (embedding.empty() || aesthetic.empty())
        return Failure{QStringLiteral("unexpected model outputs")};
    return PhotoPrint{{embedding.begin(), embedding.end()}, aesthetic.front()};
}

void ModelNetworks::release()
{
    for (Network *network : forFaces())
        network->release();
    m_mask.release();
    m_areas.release();
    m_things.release();
    m_photo.release();
}
} // namespace

extern "C" Q_DECL_EXPORT Networks *makeNetworks(const QStringList &folders)
{
    cv::setNumThreads(1); // every photo has a thread of its own
    return new ModelNetworks(folders);
}
