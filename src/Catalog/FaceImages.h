#pragma once

#include "Images/RequestScheduler.h"

#include <QImage>
#include <QObject>

// Upright crops of the faces that the catalog knows, by their ids. Asked on the main thread and answered there, with a
// null image when a face can't be cut out.
class FaceImages : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;

    // What memory holds, at once.
    virtual QImage cached(qint64 face) = 0;
    [[nodiscard]] virtual Request image(qint64 face, std::function<void(const QImage &)> answer) = 0;
    // The same face from the photo itself, about that wide, for where it is shown large. A null image while the photo
    // can't be reached.
    [[nodiscard]] virtual Request sharpImage(qint64 face, int side, std::function<void(const QImage &)> answer) = 0;

Q_SIGNALS:
    // There is a picture now, maybe of a face that had none before; 0 stands for any.
    void came(qint64 face);
    // All of them may look different now.
    void renewed();
};
