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
    [[nodiscard]] Request sharpImage(qint64 face, int side, std::function<void(const QImage &)> answer) override;
    // Has those at hand with whom menus and lists begin, one after the other.
    void prefetch(const QList<CatalogPerson> &people);
    // Photos were turned or changed.
    void renew();
    // Photos that had no small picture may have one now.
    void lookAgain();

    // A square around the face, inside the picture.
    static QImage cut(const QImage &picture, const QRectF &face);

private:
    QImage make(qint64 face);
    QImage makeSharp(qint64 face, int side);
    std::optional<SubjectReader::FacePlace> place(qint64 face);
    bool canRead(const SubjectReader::FacePlace &place) const;
    void prefetchAll();
    void prefetchNext();

    const std::shared_ptr<CatalogPictures> m_pictures;
    MemoryCache<QImage> m_images{100'000'000, 600};
    MemoryCache<QImage> m_sharp{100'000'000, 400};
    QMutex m_lock; // for the reader
    SubjectReader m_reader;
    QList<qint64> m_wanted;
    QList<qint64> m_ahead; // of those, still to come
    RequestScheduler<QImage> m_requests{QStringLiteral("catalog.faces"), 2};
    RequestScheduler<QImage> m_sharpRequests{QStringLiteral("catalog.faces.sharp"), 3};
    Request m_prefetching;
};
