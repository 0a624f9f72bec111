#pragma once

#include "Catalog/CatalogPictures.h"
#include "Catalog/Database/SubjectReader.h"
#include "Catalog/FaceImages.h"

// Cuts the faces that the people index knows out of the catalog's small pictures: also of photos whose drive is away.
class CatalogFaces : public FaceImages
{
    Q_OBJECT
public:
    CatalogFaces(const QString &directory, std::function<MountTable()> mounts,
                 std::shared_ptr<CatalogPictures> pictures, QObject *parent = nullptr);

    QImage cached(qint64 face) override;
    [[nodiscard]] Request image(qint64 face, std::function<void(const QImage &)> answer) override;

    // A square around the face, inside the picture.
    static QImage cut(const QImage &picture, const QRectF &face);

private:
    QImage make(qint64 face);

    const std::shared_ptr<CatalogPictures> m_pictures;
    MemoryCache<QImage> m_images{100'000'000, 600};
    QMutex m_lock; // for the reader
    SubjectReader m_reader;
    RequestScheduler<QImage> m_requests{QStringLiteral("catalog.faces"), 2};
};
