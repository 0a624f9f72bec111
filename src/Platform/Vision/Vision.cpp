#include "Platform/Vision/Vision.h"

#include "Platform/System/Module.h"
#include "Platform/Vision/Networks.h"

using namespace std::chrono_literals;

static std::unique_ptr<Networks> load(const QStringList &folders)
{
    const auto make = Module::findOrWarn<Networks *(const QStringList &)>(QStringLiteral("networks"), "makeNetworks");
    return std::unique_ptr<Networks>(make ? make(folders) : new Networks);
}

Vision::Vision(const QStringList &folders)
    : m_folders(folders), m_networks(std::async(std::launch::deferred, load, folders))
{
}
Vision::~Vision() = default;

bool Vision::canFindFaces() const
{
    return m_networks.get()->canFindFaces();
}

bool Vision::canIdentify() const
{
    return m_networks.get()->canIdentify();
}

Result<QList<FoundFace>> Vision::findFaces(const QImage &image, int turns) const
{
    return m_networks.get()->findFaces(image, turns);
}

QList<FoundFace> Vision::faces(const QImage &image, int turns) const
{
    const auto found = findFaces(image, turns);
    return found ? *found : QList<FoundFace>();
}

FoundFace Vision::refined(const QImage &image, const FoundFace &face) const
{
    return m_networks.get()->refined(image, face);
}

QList<float> Vision::identity(const QImage &aligned) const
{
    return m_networks.get()->identity(aligned);
}

Result<void> Vision::tryModel(const QString &file) const
{
    return m_networks.get()->tryModel(file);
}

Result<SoftMap> Vision::people(const QImage &image, const QList<FoundFace> &faces) const
{
    return m_networks.get()->people(image, faces);
}

Result<SoftMap> Vision::subject(const QImage &image) const
{
    return m_networks.get()->subject(image);
}

Result<Scenery> Vision::scenery(const QImage &image) const
{
    return m_networks.get()->scenery(image);
}

Result<SoftMap> Vision::nightSky(const QImage &image) const
{
    return m_networks.get()->nightSky(image);
}

Result<SoftMap> Vision::faceSkin(const QImage &image, const QRectF &square) const
{
    return m_networks.get()->faceSkin(image, square);
}

Result<SeenThings> Vision::things(const QImage &image) const
{
    return m_networks.get()->things(image);
}

bool Vision::canNameThings() const
{
    return !ModelFiles::find(QStringLiteral("topics"), m_folders).isEmpty();
}

Result<void> Vision::preparePhotoModel() const
{
    return m_networks.get()->preparePhotoModel();
}

Result<PhotoPrint> Vision::describe(const QList<float> &planes) const
{
    return m_networks.get()->describe(planes);
}

void Vision::release()
{
    if (m_networks.wait_for(0s) == std::future_status::ready)
        m_networks.get()->release();
}
