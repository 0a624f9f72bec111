#pragma once

#include "Images/ImagePipeline.h"

#include <QHash>
#include <QRectF>

// Square crops of the faces in a photo, for the faces panel and for comparing bursts.
class FaceCropper
{
public:
    // The square around a face, against the face.
    static constexpr double Room = 1.6;
    static constexpr int Side = 512; // of the crops, in pixels

    // One for each face, in the order of the faces; a null image where a face couldn't be cut out.
    using Crops = QList<QImage>;
    using Answer = std::function<void(const Crops &)>;

    explicit FaceCropper(ImagePipeline *pipeline);

    // Faces are fractions of the turned photo. The answer is empty when the photo can't be read.
    [[nodiscard]] Request crops(const QString &path, const QList<QRectF> &faces, int turns, Answer answer);
    // What memory holds, at once; empty when it holds nothing.
    Crops cached(const QString &path, const QList<QRectF> &faces, int turns);
    void clear();

    // From a picture that is already turned.
    static Crops cut(const QImage &image, const QList<QRectF> &faces);
    // From the file, decoded as large as the smallest face needs for a crop of that side. Not for the main thread.
    static Crops make(const QString &path, const QList<QRectF> &faces, int turns, int side = Side);

private:
    QString keyOf(const QString &path, const QList<QRectF> &faces, int turns) const;
    Crops best(const QString &path, const QList<QRectF> &faces, int turns) const;

    ImagePipeline *const m_pipeline;
    QHash<QString, int> m_changes; // how often a photo's file was another one, by path
    QObject m_listener;
    MemoryCache<Crops> m_cache{160'000'000, 40};
    RequestScheduler<Crops> m_requests{QStringLiteral("facecrops"), 3};
};
