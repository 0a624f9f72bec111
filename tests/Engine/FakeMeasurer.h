#pragma once

#include "Engine/Measuring/PhotoMeasurer.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QMutex>
#include <QSet>
#include <QThread>

// Makes up the measurements from the file's text: "broken" can't be decoded, anything else is a sharp photo.
class FakeMeasurer : public PhotoMeasurer
{
public:
    Result<void> prepare() override
    {
        if (!missingModel.isEmpty())
            return Failure{missingModel};
        m_ready = true;
        return {};
    }
    bool isReady() const override { return m_ready; }
    bool hasFaceModels() const override { return findsFaces; }
    void release() override { m_ready = false; }
    std::optional<PhotoCorrections> corrections(const QString &path, int, const QList<QRectF> &heads,
                                                bool withEmbedding) override
    {
        if (onMeasure)
            onMeasure(FileNames::nameOf(path));
        const QMutexLocker lock(&m_lock);
        m_corrected.append(FileNames::nameOf(path));
        const auto content = Files::read(path);
        if (!content || *content == "broken")
            return {};
        return PhotoCorrections{.focus = 0.4,
                                .lights = {0.9, double(content->size()) / 10000},
                                .uprightEmbedding = QList<float>(withEmbedding ? embeddingLength : 0, 1),
                                .faceSharpness = QList<std::optional<double>>(heads.size(), 0.7)};
    }
    QImage thumbnail(const QString &, int) override { return {}; }
    int orientationHint(const QString &, int rotation) override { return rotation == 1 ? 0 : 1; }

    Result<NativeMeasurement> measure(const QString &path, int rotation, bool withPhotoModel) override
    {
        const QString name = FileNames::nameOf(path);
        const auto content = Files::read(path);
        if (onMeasure)
            onMeasure(name);
        // Photos end in another order than they begin.
        QThread::usleep(qHash(name) % 3000);
        {
            const QMutexLocker lock(&m_lock);
            m_measured.append(name);
        }
        if (!content || *content == "broken")
            return Failure{QStringLiteral("cannot decode ") + name};
        NativeMeasurement photo{.path = path, .width = 30, .height = 20, .sharpGlobal = 9000, .exposure = {0.45, 0, 0}};
        photo.rotation = rotation;
        if (const auto file = datesByFile ? Files::status(path) : std::nullopt)
            photo.capturedAt = file->modified;
        photo.corrections.focus = 0.4;
        photo.corrections.lights = {0.9, double(content->size()) / 10000};
        if (withPhotoModel) {
            photo.aesthetic = 5;
            photo.embedding = QList<float>(embeddingLength, float(content->size()));
            photo.corrections.uprightEmbedding = photo.embedding;
        }
        photo.faces.append({.box = QRectF(0.4, 0.4, 0.2, 0.2), .detScore = 0.9, .area = 0.04, .brightness = 0.5});
        photo.faces.append({.box = QRectF(0.1, 0.1, 0.1, 0.2), .area = 0.02, .eyesOpen = 1, .sharpness = 0.8});
        return photo;
    }

    // Every photo that was looked at since the last question.
    QStringList takeMeasured()
    {
        const QMutexLocker lock(&m_lock);
        QStringList names = std::exchange(m_measured, {});
        names.sort();
        return names;
    }

    QStringList takeCorrected()
    {
        const QMutexLocker lock(&m_lock);
        return std::exchange(m_corrected, {});
    }

    QString missingModel;
    bool findsFaces = true;
    bool datesByFile = false; // as for photos that carry none
    int embeddingLength = 3;
    std::function<void(const QString &name)> onMeasure;

private:
    QMutex m_lock;
    QStringList m_measured;
    QStringList m_corrected;
    std::atomic_bool m_ready = false;
};
