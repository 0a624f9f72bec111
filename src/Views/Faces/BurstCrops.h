#pragma once

#include "Images/FaceCropper.h"
#include "Photos/Photo.h"
#include "Platform/System/Threads.h"

#include <QObject>
#include <map>

class Library;

// The pictures of all faces in a burst, in the two sizes in which the screen shows them: in a cell, and enlarged. They
// are scaled beforehand, so that drawing any number of them costs nothing.
class BurstCrops : public QObject
{
    Q_OBJECT
public:
    explicit BurstCrops(Library *library, QObject *parent);

    // From now on these photos' faces are wanted, in cells of so many pixels.
    void show(const QList<Photo> &photos, int cellPixels, int enlargedPixels);

    // Null until it is there.
    QImage cell(const QString &photoID, int face) const;
    QImage enlarged(const QString &photoID, int face) const;
    // The photo can't be read: there will be no pictures until that changes.
    bool hasFailed(const QString &photoID) const;

Q_SIGNALS:
    void changed(const QString &photoID);

private:
    using Crops = FaceCropper::Crops;
    struct Shot {
        QString key; // of its faces
        QString path;
        QList<QRectF> faces;
        int turns = 0;
        int pixels = 0; // of a cell, as asked for last
        bool failed = false;
        Request request;
        Task scaling;
        Crops cells, enlarged;
    };

    void load(const QString &photoID, Shot &shot);
    void scale(const QString &photoID, Shot &shot, const Crops &crops);
    void retry(const QString &path);

    Library *m_library;
    int m_cellPixels = 0;
    int m_enlargedPixels = 0;
    std::map<QString, Shot> m_shots; // by photo id
};
