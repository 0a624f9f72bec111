#pragma once

#include <QList>
#include <QObject>
#include <QRectF>
#include <optional>

// The face of the people index that a detected face was recognised as.
struct PeopleMatch {
    qint64 face = 0;
    std::optional<qint64> person;
    bool named = false;
    std::optional<QList<float>> print;

    bool operator==(const PeopleMatch &) const = default;
};

// One detected face of a photo.
struct Face {
    Q_GADGET
    Q_PROPERTY(QRectF rect MEMBER rect)

public:
    QRectF rect;                          // as a share of the photo's width and height
    std::optional<double> eyesOpen;       // 0 to 1
    std::optional<double> smile;          // 0 to 1
    std::optional<double> sharpness;      // 0 to 1
    std::optional<QList<float>> identity; // read for bursts only
    std::optional<int> selectionPerson;   // the burst person that scoring saw in it
    std::optional<PeopleMatch> people;

    bool operator==(const Face &) const = default;

    // The box after clockwise quarter turns of the photo.
    static QRectF turned(const QRectF &rect, int turns);
};
