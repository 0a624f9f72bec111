#pragma once

#include <QCoreApplication>
#include <QDateTime>
#include <QStringList>
#include <optional>

// What the inspector says about a photo's file and how it was taken. Read on demand from the file, kept nowhere.
struct PhotoInfo {
    Q_DECLARE_TR_FUNCTIONS(PhotoInfo)

public:
    QString format;
    std::optional<qint64> fileSize;
    std::optional<int> width; // upright
    std::optional<int> height;
    std::optional<QDateTime> modified;
    std::optional<QString> camera;
    std::optional<QString> lens;
    std::optional<double> focalLength; // millimetres
    std::optional<int> focalLength35;
    std::optional<double> aperture;
    std::optional<double> exposureTime; // seconds
    std::optional<int> iso;
    bool flashFired = false;
    std::optional<double> latitude; // degrees, negative in the south and in the west
    std::optional<double> longitude;

    bool operator==(const PhotoInfo &) const = default;

    // Nothing when the file is gone. Waits for the disk: not for the main thread.
    static std::optional<PhotoInfo> read(const QString &path);
    // The pieces of the line that describes the exposure, always with a full stop in numbers.
    QStringList exposureParts() const;
    // The name of a file's format, by its extension.
    static QString formatOf(const QString &path);
};
