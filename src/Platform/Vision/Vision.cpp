#include "Platform/Vision/Vision.h"

struct Vision::Networks {
    QStringList folders;
};

Vision::Vision(const QStringList &folders) : m_networks(new Networks{folders}) {}
Vision::~Vision() = default;

bool Vision::canFindFaces() const
{
    return false;
}

bool Vision::canIdentify() const
{
    return false;
}

QList<FoundFace> Vision::faces(const QImage &, int) const
{
    return {};
}

QList<float> Vision::identity(const QImage &) const
{
    return {};
}

QImage Vision::people(const QImage &, const QList<FoundFace> &) const
{
    return {};
}

Result<void> Vision::preparePhotoModel() const
{
    return Failure{
        QStringLiteral("photo_embedding.onnx is missing in %1").arg(m_networks->folders.join(QStringLiteral(", ")))};
}

Result<PhotoPrint> Vision::describe(const QList<float> &) const
{
    return preparePhotoModel().failure();
}

void Vision::release() {}
